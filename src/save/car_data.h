// One car of the player's: its engine and gearbox, the level and health of every part, its maps, looks and mileage.
#pragma once
#include <array>
#include <span>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace tavrelo {

// Levels count from 0, the stock part. Health runs from 100 down; -0.1 or less is broken.
// Colours are red + 256 x green + 65536 x blue. "The unit" is the engine-management unit.
struct CarData {
    // The car and its life.
    double model_id = 0;     // the same as the car's entry in save.vehicles, which every rule reads
    std::string plate;       // "ABC-1234"; empty until it gets one
    double odd = 0;          // mileage, km
    double vitoria_car = 0;  // races won with it
    double ferrovelho = 0;   // 1 it came from the junkyard
    double galpao = 0;       // 1 the racing team has it
    double patio = 0;        // days in the impound, 0 free

    // What drives it.
    double motor = -1;      // engine 1..71, 0 none, -1 not yet assigned
    double cambio = -1;     // gearbox: -1 the model's own; 1..3 manual, 4..6 automatic with 4..6 gears; 7 six-gear GSD
    double tracao = -1;     // driven wheels, -1 the model's own
    double at = 0;          // 1 the gearbox shifts by itself
    double cambio_mod = 0;  // 1 the gears have the ratios of gears_mod
    std::vector<double> gears_mod;
    double rpm = 0;  // rev limit; up to 1000 it becomes the engine's when the car is next driven

    // Levels inside the engine.
    double pistao = 0;    // pistons, 0..3
    double n_pistao = 0;  // no level but the cylinders; 0 until the car has been driven
    double bielas = 0;    // connecting rods, 0..4
    double cabecote = 0;  // cylinder head, 0..4
    double comando = 0;   // camshaft, 0..3
    double vira = 0;      // crankshaft, 0..4
    double bloco = 0;     // engine block, 0..2

    // Levels around the engine and under the car.
    double admissao = 0;     // intake: 1, 2 plenum on one or two banks; 3, 4 throttle bodies on one or two banks
    double filtro = 0;       // air filter, 0..3
    double intercooler = 0;  // 0..3, 0 none
    double pipe = 0;         // exhaust manifold, 0..2
    double radiador = 0;     // 0..2
    double oleo = 0;         // oil cooler, 0..2, 0 none
    double embreagem = 0;    // clutch, 0..3
    double transmissao = 0;  // 0..2
    double wheeliebar = 0;   // 1 fitted

    // Health.
    double vpistao = 100;
    double vbielas = 100;
    double vcabecote = 100;
    double vcomando = 100;
    double vvira = 100;
    double vbloco = 100;   // goes with the engine when it is swapped
    double vturbo = 100;   // of a supercharger too
    double vbombas = 100;  // fuel pump
    double vcambio = 100;  // gearbox; -1 once it has broken

    // Fuel.
    double fuel = 1;            // in the tank: 1 gasoline, 2 alcohol, 3 methanol, 4 nitromethane
    double fuel_capacity = 10;  // so many litres of it
    double flex = 0;            // 1 burns gasoline and alcohol alike; no rule reads it
    double bombas = 0;          // pump for: 0 gasoline, 1 alcohol, 2 methanol, 3 nitromethane
    double bicos = 0;           // injectors, level 0..5
    double qtd_bicos = -1;      // how many; -1 until the car has stood in the garage with an engine
    double carburador = -1;     // -1 none; 1, 2 one body; 3..8 two
    double gicle = 50;          // its main jet, 0..100
    double gicle_2nd = 0;       // and that of its second body

    // Boost in bar, and nitrous.
    double turbo = 0;             // 0 none, 1..6 one turbo, 7..9 supercharger, 10..12 two turbos
    double turbo_max = 0;         // what the driver asks for, 0..4
    double valvula = 0;           // sound of the blow-off valve, 1..19, 0 none
    double nitro = 0;             // kit, 0..2, 0 none
    double nitro_charge = 0;      // size of a shot, 0..2
    double nitro_capacity = 100;  // left in the bottle, percent

    // The unit, and what it sets.
    double velkarotech = 0;        // 1 fitted
    double avisos = 1;             // 1 it shows its warnings
    double shiftlight = 0;         // 1 on
    double minrpm = 800;           // idle speed, 300..3000
    double cut_off = 0;            // 1 no fuel while the throttle is released
    double shutdown = 0;           // 1 launch control armed,
    double twostep_rpm = 2000;     // which holds this engine speed, 2000..9000,
    double twostep_ign = 20;       // with this ignition, degrees, -20..50
    double nitrovk = 0;            // 1 it fires the nitrous,
    double nitrovk_rpmmin = 3000;  // between these engine speeds,
    double nitrovk_rpmmax = 8000;
    std::array<double, 10> nitrovk_gear{};                          // with a shot of this size in each gear, 0..2
    std::array<double, 10> turbo_vk{1, 1, 1, 1, 1, 1, 1, 1, 1, 1};  // most boost in each gear, 0..5
    // Injection in percent, 0..110, at each manifold pressure from -0.8 to 4 bar, 0.2 bar apart.
    std::array<double, 25> vinjecao{7.73,  5.92, 4.25, 8.32, 37.12, 47.6, 58.23, 67.84, 77.11, 86.96, 94,  98.8, 98.42,
                                    98.59, 100,  100,  100,  100,   100,  100,   100,   100,   100,   100, 100};
    // Ignition advance in degrees, -60..60, at each engine speed from 800 to 8000 rev/min, 400 apart.
    std::array<double, 19> vignicao{16.03, 16.98, 20.05, 23.43, 26.98, 29.81, 31.97, 34.48, 36.64, 37.65,
                                    38.79, 39.98, 40.01, 40.33, 40.51, 40.87, 41.04, 41.16, 30.76};
    std::array<double, 25> compensacao_map{};  // degrees added to the ignition at each pressure, -60..60
    std::array<double, 19> compensacao_rpm{};  // percent added to the injection at each engine speed, -100..100
    double ajuste_injecao = 0;                 // added to the whole map, -100..100
    double ajuste_ignicao = 0;

    // Wheels and suspension.
    double roda = -1;            // rear wheels, -1 the model's own
    double roda_dian = -1;       // front wheels; -1 becomes the same as the rear
    double roda_tam = 0;         // added to their scale, -0.1..0.1
    double corrodas = 0xffffff;  // their colour
    double pneu = 0;             // tyres, level 0..3
    double traciona = 1;         // which are on: 1 the driven wheels, 0 all
    double pneu_texto = 0;       // 1 no letters on them
    double psi = 30;             // pressure of the rear tyres, 0..50
    double psi_frente = 30;      // and of the front tyres
    double susp = 0;             // ride height, px, -8..15
    double susp_angle = 0;       // rake, degrees, -2..3

    // Looks. Kits, exhaust tips and spoilers are frames of their pictures.
    double carcolor = 0xffffff;
    double carroceria = 0;       // body kit
    double aero = 0;             // spoiler
    double corfarol = 0xffffff;  // headlights
    double corinsufilm = 0;      // window tint
    double a_insufilm = 0.5;     // its opacity, 0.25..1
    double neon = 0;             // opacity of the light under the car, 0..0.8
    double corneon = 0xffffff;   // its colour
    double visual_inter = 0;     // 1 an intercooler shows
    double visual_blower = 0;    // 1 a blower shows

    // The exhaust tip, where it sits and where its smoke leaves: px from the car; -999 the model's own place, and the
    // tip's.
    double escape = 0;
    double escape_x = -999;
    double escape_y = -999;
    double escape_angle = 0;  // degrees
    double smoke_x = -999;
    double smoke_y = -999;

    // Wrap.
    double plot_index = 0;      // 0 none, from 1 a frame of the built-in ones, -1 the player's own picture
    std::string plot_filename;  // of that picture, without a folder
    double plot_x = 0;          // px
    double plot_y = 0;
    double plot_angle = 0;  // degrees
    double plot_scale = 1;  // -1..1
    double plot_cor = 0xffffff;
    double plot_alpha = 1;  // 0.25..1

    std::string more = "{}";  // members that this build does not know, as a JSON object; they are saved again
};

// A new record, with a random mileage.
CarData GetDefaultCarData();

// Items, fittings and saves name the fields by text. A number outside its range can only come from a damaged or
// foreign file.
struct car_field {
    std::string_view name;
    std::variant<double CarData::*, std::string CarData::*, std::vector<double> CarData::*,
                 std::array<double, 10> CarData::*, std::array<double, 19> CarData::*,
                 std::array<double, 25> CarData::*>
        member;
    double least = -1e9;
    double most = 1e9;
};
std::span<const car_field> car_fields();

// The number called name in the record, or nullptr when there is no such number.
double* car_number(CarData& car, std::string_view name);
inline const double* car_number(const CarData& car, std::string_view name) {
    return car_number(const_cast<CarData&>(car), name);
}

}  // namespace tavrelo
