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
// Colours are red + 256 x green + 65536 x blue.
struct CarData {
    double model_id = 0;  // the same as the car's entry in save.vehicles, which every rule reads

    // Drivetrain identity.
    double motor = -1;  // engine id 1..71 of the fitted engine; 0 no engine; -1 not yet assigned
    // gearbox fitted: -1 the model's own; 1, 2, 3 manual with 4, 5, 6 gears; 4, 5, 6 automatic with 4, 5, 6 gears; 7
    // the six-gear GSD gearbox
    double cambio = -1;
    double tracao = -1;  // drivetrain: -1 the model's own; 1 front, 2 rear, 3 four-wheel drive

    // Engine internals: levels.
    double pistao = 0;  // pistons, level 0..3
    // cylinder count of the fitted engine; 0 until the player car has been created with this record, which then writes
    // the engine's count
    double n_pistao = 0;
    double bielas = 0;  // connecting rods, level 0..4
    double cabecote = 0;  // cylinder head, level 0..4
    double comando = 0;  // camshaft, level 0..3
    double vira = 0;  // crankshaft, level 0..4
    double bloco = 0;  // engine block, level 0..2

    // Health of parts.
    double vpistao = 100;  // piston health
    double vbielas = 100;  // connecting-rod health
    double vcabecote = 100;  // cylinder-head health
    double vcomando = 100;  // camshaft health
    double vvira = 100;  // crankshaft health
    double vbloco = 100;  // engine-block health; with an engine swap it travels with the engine
    double vturbo = 100;  // health of the turbo or supercharger
    double vbombas = 100;  // fuel-pump health
    double vcambio = 100;  // gearbox health; -1 after the gearbox has broken

    // Forced induction.
    double turbo = 0;  // boost device: 0 none; 1..6 single turbochargers; 7..9 superchargers; 10..12 twin turbochargers
    // boost pressure target in bar (the boost never rises above it); the quick adjust sets it within 0..4 (step 0.05)
    double turbo_max = 0;
    // boost limit in bar per gear, gears 1 to 10, of the engine-management unit: with the unit fitted, the boost in
    // each gear is also held at or below this value (in neutral, the first entry); editable within 0..5
    std::array<double, 10> turbo_vk{1, 1, 1, 1, 1, 1, 1, 1, 1, 1};

    // External parts: levels.
    // intake, level 0..4 (0 stock; 1, 2 plenum on one or two banks; 3, 4 individual throttle bodies on one or two
    // banks)
    double admissao = 0;
    double filtro = 0;  // air filter, level 0..3
    double intercooler = 0;  // intercooler, level 0..3 (0 none)
    double pipe = 0;  // exhaust manifold, level 0..2
    double embreagem = 0;  // clutch, level 0..3
    double pneu = 0;  // tyres, level 0..3 (3 drag tyres)
    double transmissao = 0;  // transmission, level 0..2
    double radiador = 0;  // radiator, level 0..2
    double oleo = 0;  // oil cooler, level 0..2 (0 none)
    double nitro = 0;  // nitrous kit, level 0..2 (0 none)
    double nitro_charge = 0;  // nitrous charge (shot size), set in the quick adjust within 0..2 (step 0.05)

    // Paint.
    double carcolor = 16777215;  // body colour

    // Engine-management unit and fuel.
    double velkarotech = 0;  // engine-management unit fitted: 0 no, 1 yes
    double shutdown = 0;  // launch control (two-step) armed: 0 off, 1 on; acts only with the unit fitted
    double shiftlight = 0;  // the unit's shift light: 0 off, 1 on
    double fuel = 1;  // fuel in the tank: 1 gasoline, 2 alcohol, 3 methanol, 4 nitromethane
    double flex = 0;  // flex-fuel flag; copied to the driving values and read by no rule
    // injection map: one value per manifold-pressure point, evenly spaced from -0.8 to 4 bar (0.2 bar apart); editable
    // within 0..110
    std::array<double, 25> vinjecao{7.73, 5.92, 4.25, 8.32, 37.12, 47.6, 58.23, 67.84, 77.11, 86.96, 94, 98.8, 98.42, 98.59,
                                   100, 100, 100, 100, 100, 100, 100, 100, 100, 100, 100};
    // ignition advance in degrees: one value per engine-speed point, evenly spaced from 800 to 8000 rev/min (400
    // apart); editable within -60..60
    std::array<double, 19> vignicao{16.03, 16.98, 20.05, 23.43, 26.98, 29.81, 31.97, 34.48, 36.64, 37.65,
                                   38.79, 39.98, 40.01, 40.33, 40.51, 40.87, 41.04, 41.16, 30.76};
    // ignition compensation in degrees per manifold-pressure point (axis as vinjecao); editable within -60..60
    std::array<double, 25> compensacao_map{};
    // injection compensation in percent per engine-speed point (axis as vignicao); editable within -100..100
    std::array<double, 19> compensacao_rpm{};
    double ajuste_ignicao = 0;  // overall ignition trim added to the map, -100..100
    double ajuste_injecao = 0;  // overall injection trim added to the map, -100..100

    // Fuel system.
    double bicos = 0;  // injectors, level 0..5 (0 stock, then 90, 120, 240, 360 and 480 lb/h)
    // number of injectors; -1 not yet known: while the player car stands in the garage it becomes the cylinder count,
    // or twice it for engines 34, 35 and 55 and for intake levels 2 and 4; the injector mini-game writes it
    double qtd_bicos = -1;
    double bombas = 0;  // fuel pump: 0 gasoline, 1 alcohol, 2 methanol, 3 nitromethane pump
    double valvula = 0;  // blow-off valve sound: 0 none, 1..19 one of nineteen sounds; no screen of the game changes it

    // Looks.
    double carroceria = 0;  // body kit: frame of the model's body sprite
    double escape = 0;  // exhaust tip: frame of the exhaust sprite
    double corfarol = 16777215;  // headlight colour
    double corinsufilm = 0;  // window-tint colour
    double a_insufilm = 0.5;  // window-tint opacity (fraction); the workshop sets 0.25..1
    double roda = -1;  // rear wheels: -1 the model's stock wheel; 0 and up a frame of the custom wheel sheet
    double roda_dian = -1;  // front wheels, as roda; -1 is replaced by the value of roda at every synchronisation
    double aero = 0;  // spoiler: frame of the model's spoiler sprite
    double susp = 0;  // ride-height offset in pixels; the workshop sets -8..15
    double susp_angle = 0;  // body rake in degrees; the workshop sets -2..3
    double roda_tam = 0;  // wheel-size offset added to the wheels' drawing scale; the workshop sets -0.1..0.1

    // Mileage.
    double odd = 0;  // odometer in km; driving adds to it; it lowers the car's value

    // Gearbox, rev limits and wins.
    double at = 0;  // automatic gearbox: 0 manual, 1 automatic
    // rev limit in rev/min; while it is 1000 or less, the next creation of the player car sets it to the engine's
    // limit; the engine-management unit edits it, never below 2000
    double rpm = 0;
    double traciona = 1;  // tyre choice applies 1 only to the driven wheels, 0 to all wheels (workshop toggle)
    double pneu_texto = 0;  // 1 shows the tyres without sidewall lettering
    // wins with this car: it grows by one wherever the player's win count vitorias does, for the selected car
    double vitoria_car = 0;
    double cambio_mod = 0;  // 1 when the gearbox has custom ratios (the mechanic's gearbox modification), 0 otherwise
    std::vector<double> gears_mod;  // the custom gear ratios, one per gear, used while cambio_mod is 1
    double twostep_rpm = 2000;  // launch-control engine speed, rev/min, 2000..9000
    double twostep_ign = 20;  // launch-control ignition in degrees, -20..50

    // Exhaust placement.
    // exhaust-tip position, x offset from the car in pixels; -999 not placed yet (the workshop starts from the model's
    // exhaust position)
    double escape_x = -999;
    double escape_y = -999;  // exhaust-tip position, y offset
    double escape_angle = 0;  // exhaust-tip angle in degrees
    double smoke_x = -999;  // exhaust-smoke origin, x offset; -999 the smoke leaves at the exhaust tip
    double smoke_y = -999;  // exhaust-smoke origin, y offset

    // Plate and extras.
    std::string plate;  // licence plate; empty: none yet
    double wheeliebar = 0;  // wheelie bar fitted: 0 no, 1 yes
    double neon = 0;  // neon underglow strength (opacity), 0 off; the workshop sets 0..0.8
    double corneon = 16777215;  // neon colour
    double psi = 30;  // rear tyre pressure in psi, 0..50 (step 0.5)
    double psi_frente = 30;  // front tyre pressure in psi, 0..50 (step 0.5)
    double nitro_capacity = 100;  // nitrous left in the bottle, percent (100 full)
    double avisos = 1;  // the unit's warnings shown: 0 off, 1 on
    double fuel_capacity = 10;  // fuel in the tank, litres; never more than the model's tank
    double corrodas = 16777215;  // wheel colour
    // wrap chosen: 0 none; 1 and up a frame of the built-in sheet; -1 the imported image named by plot_filename
    double plot_index = 0;
    double plot_x = 0;  // wrap offset x, pixels
    double plot_y = 0;  // wrap offset y, pixels
    double plot_angle = 0;  // wrap angle, degrees
    double plot_scale = 1;  // wrap scale, -1..1
    double plot_cor = 16777215;  // wrap tint colour
    double plot_alpha = 1;  // wrap opacity; the workshop sets 0.25..1
    std::string plot_filename;  // file name of the imported wrap image in the wrap folder; empty: none

    // Carburettor.
    // carburettor: -1 none (fuel injection); 1..8 the carburettor kind (1, 2 single body; 3..8 dual body); for some
    // engines with stock injectors the player car fits kind 1 or 3 by itself in the garage
    double carburador = -1;
    double gicle = 50;  // main jet size, 0..100 (step 1)
    double gicle_2nd = 0;  // jet of the second body, 0..100, used with carburettor kinds 3 and up

    // Status.
    double ferrovelho = 0;  // 1 for a car that came from the junkyard (it changes the car's value and its garage card)
    double visual_inter = 0;  // 1 shows an intercooler on the body
    double visual_blower = 0;  // 1 shows a blower on the body
    double galpao = 0;  // 1 while the car belongs to the racing team's warehouse
    // impound: 0 free; n ≥ 1 impounded, n counting the days (each new day adds 1; the release fee grows with it)
    double patio = 0;

    // Engine-management settings.
    // overrun fuel cut: 0 off, 1 on (with the unit fitted, no fuel is used while the throttle is released)
    double cut_off = 0;
    double minrpm = 800;  // idle speed in rev/min, 300..3000
    double nitrovk = 0;  // the unit's nitrous control: 0 off, 1 on
    // lowest engine speed at which the unit fires the nitrous, from 1000 to the rev limit minus 500
    double nitrovk_rpmmin = 3000;
    // highest engine speed at which the unit fires the nitrous, from 2000 to the rev limit
    double nitrovk_rpmmax = 8000;
    // nitrous charge per gear, gears 1 to 10, used instead of nitro_charge while the unit's nitrous control is on;
    // editable within 0..2
    std::array<double, 10> nitrovk_gear{};

    std::string more = "{}";  // members that this build does not know, as a JSON object; they are saved again
};

// A new record, with a random mileage.
CarData GetDefaultCarData();

// Items, fittings and saves name the fields by text.
struct car_field {
    std::string_view name;
    std::variant<double CarData::*, std::string CarData::*, std::vector<double> CarData::*,
                 std::array<double, 10> CarData::*, std::array<double, 19> CarData::*, std::array<double, 25> CarData::*>
        member;
};
std::span<const car_field> car_fields();

// The number called name in the record, or nullptr when there is no such number.
double* car_number(CarData& car, std::string_view name);

}  // namespace tavrelo
