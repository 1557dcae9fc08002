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
// Colours are red + 256 x green + 65536 x blue. "The unit" is the engine-management unit, velkarotech.
struct CarData {
    double model_id = 0;  // the same as the car's entry in save.vehicles, which every rule reads

    double motor = -1;   // engine 1..71, 0 none, -1 not yet assigned
    double cambio = -1;  // gearbox: -1 the model's own; 1..3 manual, 4..6 automatic with 4..6 gears; 7 six-gear GSD
    double tracao = -1;  // driven_wheels, -1 the model's own

    // Inside the engine: levels.
    double pistao = 0;    // pistons, 0..3
    double n_pistao = 0;  // cylinders; 0 until the car has been driven
    double bielas = 0;    // connecting rods, 0..4
    double cabecote = 0;  // cylinder head, 0..4
    double comando = 0;   // camshaft, 0..3
    double vira = 0;      // crankshaft, 0..4
    double bloco = 0;     // engine block, 0..2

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

    // Boost, in bar.
    double turbo = 0;      // 0 none, 1..6 one turbo, 7..9 supercharger, 10..12 two turbos
    double turbo_max = 0;  // what the driver asks for, 0..4
    std::array<double, 10> turbo_vk{1, 1, 1, 1, 1, 1, 1, 1, 1, 1};  // the unit's limit in each gear, 0..5

    // Around the engine and under the car: levels.
    double admissao = 0;      // intake: 1, 2 plenum on one or two banks; 3, 4 throttle bodies on one or two banks
    double filtro = 0;        // air filter, 0..3
    double intercooler = 0;   // 0..3, 0 none
    double pipe = 0;          // exhaust manifold, 0..2
    double embreagem = 0;     // clutch, 0..3
    double pneu = 0;          // tyres, 0..3
    double transmissao = 0;   // 0..2
    double radiador = 0;      // 0..2
    double oleo = 0;          // oil cooler, 0..2, 0 none
    double nitro = 0;         // nitrous kit, 0..2, 0 none
    double nitro_charge = 0;  // size of a shot, 0..2

    double carcolor = 16777215;

    // The unit and what it sets.
    double velkarotech = 0;  // 1 fitted
    double shutdown = 0;     // 1 launch control armed
    double shiftlight = 0;   // 1 on
    double fuel = 1;         // in the tank: 1 gasoline, 2 alcohol, 3 methanol, 4 nitromethane
    double flex = 0;         // 1 burns gasoline and alcohol alike; no rule reads it
    // Injection in percent, 0..110, at each manifold pressure from -0.8 to 4 bar, 0.2 bar apart.
    std::array<double, 25> vinjecao{7.73,  5.92, 4.25, 8.32, 37.12, 47.6, 58.23, 67.84, 77.11, 86.96, 94,  98.8, 98.42,
                                    98.59, 100,  100,  100,  100,   100,  100,   100,   100,   100,   100, 100};
    // Ignition advance in degrees, -60..60, at each engine speed from 800 to 8000 rev/min, 400 apart.
    std::array<double, 19> vignicao{16.03, 16.98, 20.05, 23.43, 26.98, 29.81, 31.97, 34.48, 36.64, 37.65,
                                    38.79, 39.98, 40.01, 40.33, 40.51, 40.87, 41.04, 41.16, 30.76};
    std::array<double, 25> compensacao_map{};  // degrees added to the ignition at each pressure, -60..60
    std::array<double, 19> compensacao_rpm{};  // percent added to the injection at each engine speed, -100..100
    double ajuste_ignicao = 0;                 // added to the whole map, -100..100
    double ajuste_injecao = 0;

    // Fuel system.
    double bicos = 0;       // injectors, level 0..5
    double qtd_bicos = -1;  // how many; -1 until the car has stood in the garage
    double bombas = 0;      // pump for: 0 gasoline, 1 alcohol, 2 methanol, 3 nitromethane
    double valvula = 0;     // sound of the blow-off valve, 1..19, 0 none

    // Looks. Kits, tips, wheels and spoilers are frames of their pictures.
    double carroceria = 0;       // body kit
    double escape = 0;           // exhaust tip
    double corfarol = 16777215;  // headlights
    double corinsufilm = 0;      // window tint
    double a_insufilm = 0.5;     // its opacity, 0.25..1
    double roda = -1;            // rear wheels, -1 the model's own
    double roda_dian = -1;       // front wheels; -1 becomes the same as the rear
    double aero = 0;             // spoiler
    double susp = 0;             // ride height, px, -8..15
    double susp_angle = 0;       // rake, degrees, -2..3
    double roda_tam = 0;         // added to the wheels' scale, -0.1..0.1

    double odd = 0;  // mileage, km

    double at = 0;           // 1 the gearbox shifts by itself
    double rpm = 0;          // rev limit; up to 1000 it becomes the engine's when the car is next driven
    double traciona = 1;     // the choice of tyres goes for: 1 the driven wheels, 0 all
    double pneu_texto = 0;   // 1 no letters on the tyres
    double vitoria_car = 0;  // races won with this car
    double cambio_mod = 0;   // 1 the gears have the ratios of gears_mod
    std::vector<double> gears_mod;
    double twostep_rpm = 2000;  // launch control: engine speed, 2000..9000
    double twostep_ign = 20;    // and ignition, degrees, -20..50

    // Where the exhaust tip sits and its smoke leaves, px from the car; -999 the model's own place, and the tip's.
    double escape_x = -999;
    double escape_y = -999;
    double escape_angle = 0;  // degrees
    double smoke_x = -999;
    double smoke_y = -999;

    std::string plate;  // "ABC-1234"; empty until it gets one

    double wheeliebar = 0;  // 1 fitted
    double neon = 0;        // opacity of the light under the car, 0..0.8
    double corneon = 16777215;
    double psi = 30;              // rear tyre pressure, 0..50
    double psi_frente = 30;       // front
    double nitro_capacity = 100;  // left in the bottle, percent
    double avisos = 1;            // 1 the unit shows its warnings
    double fuel_capacity = 10;    // in the tank, litres
    double corrodas = 16777215;   // wheels

    // Wrap.
    double plot_index = 0;  // 0 none, from 1 a frame of the built-in ones, -1 the player's own picture
    double plot_x = 0;      // px
    double plot_y = 0;
    double plot_angle = 0;  // degrees
    double plot_scale = 1;  // -1..1
    double plot_cor = 16777215;
    double plot_alpha = 1;      // 0.25..1
    std::string plot_filename;  // of the player's picture, without a folder

    // Carburettor.
    double carburador = -1;  // -1 none; 1, 2 one body; 3..8 two
    double gicle = 50;       // main jet, 0..100
    double gicle_2nd = 0;    // jet of the second body

    double ferrovelho = 0;     // 1 it came from the junkyard
    double visual_inter = 0;   // 1 an intercooler shows
    double visual_blower = 0;  // 1 a blower shows
    double galpao = 0;         // 1 the racing team has it
    double patio = 0;          // days in the impound, 0 free

    // More settings of the unit.
    double cut_off = 0;            // 1 no fuel while the throttle is released
    double minrpm = 800;           // idle speed, 300..3000
    double nitrovk = 0;            // 1 the unit fires the nitrous
    double nitrovk_rpmmin = 3000;  // between these engine speeds
    double nitrovk_rpmmax = 8000;
    std::array<double, 10> nitrovk_gear{};  // with a shot of this size in each gear, 0..2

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
