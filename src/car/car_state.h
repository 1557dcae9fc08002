// A car that can drive: the player's, a rival's, one in traffic, the story's.
//
// The tables of the catalogue write its stock figures, the fitted parts change them, then it drives. A new one holds
// what a car has before any table was read; a table leaves alone what it says nothing about.
#pragma once
#include <string>
#include <vector>

#include "catalogue/codes.h"
#include "engine/sprite.h"
#include "save/car_data.h"

namespace tavrelo {

enum class selector { R = -1, N, D, S };  // of an automatic gearbox: D shifts early, S late

// What it is, and can do.
struct car_figures {
    // What is fitted, how it looks and how it is tuned. The player's car holds a copy of its record in save.car_data,
    // as it was when the car was made ready; wear and the shops change the record itself.
    CarData build;

    // Body.
    sprite picture;                 // the bare body; its shape is the car's in collisions
    int drive = front_drive;        // driven wheels of the model
    double weight = 0;              // tonnes, parts and fuel included
    double cx = 0;                  // drag coefficient
    double area_frontal = 2;        // m²
    double tank = 10;               // litres
    double espaco_litros = 0;       // room for an engine, litres
    bool autorized_blower = false;  // a supercharger may stick out of the bonnet
    int dazauto = 0;                // which of two remarks the mechanic makes about the model
    double _aderencia = 0;          // grip of the bare car

    // Engine.
    std::string motor_nome;
    int piston = 4;              // cylinders
    double litros = 0;           // displacement, litres
    int valvulas = 8;            // all valves together
    int comando_type = sohc;     // camshaft
    int motor_arq = 0;           // how the cylinders stand
    double _torque_inicial = 0;  // peak torque of the stock engine, Nm; parts add shares of it
    double _hp_inicial = 0;      // peak power of the stock engine, hp; parts add shares of it
    double maxtorque = 0;        // peak torque as fitted, Nm
    double maxhp = 0;            // peak power as fitted, hp
    double max_rpm = 9999;       // rev/min that the engine bears
    double min_rpm = 1000;       // idle speed, rev/min

    // Power in hp that a part bears before it wears: of the stock part, and as fitted.
    double _base_pistao = 0, _base_bielas = 0, _base_vira = 0, _base_bloco = 0;
    double _resistence_pistao = 0, _resistence_bielas = 0, _resistence_vira = 0, _resistence_bloco = 0;

    // Gearbox. In a gear of ratio r an engine speed of n rev/min is a road speed of n / r * 60 / 1000 km/h.
    std::vector<double> gear_ratios;      // first gear first
    std::vector<double> original_ratios;  // of the gearbox as it was built
    int max_gears() const { return int(gear_ratios.size()); }
    double value_clutch = 1.5;  // how long a gear change cuts the drive

    // Cooling, °C a frame in each band of engine temperature: below 90, above 90, above 100, above 115 °C.
    double _tempmenor90 = 0.0055, _tempmaior90 = 0.25, _tempmaior100 = 0.35, _tempmaior115 = 0.45;
    double ef = 0;                  // cooling points of the fitted parts
    double cooling_efficiency = 1;  // multiplies the cooling

    // Boost, bar.
    double turbo_max_perm = 0;       // what the fitted turbo bears
    double turbo_max_pressure = 0;   // what the driver asks for
    double turbo_efficiency = 0.15;  // how fast it builds up

    double brake_power = 100;      // takes a hundredth of it off the speed each frame, km/h
    double _others_aderencia = 0;  // grip of tyres and drivetrain
    double _consumo_nitro = 0;     // how fast the nitrous runs out
    int qtd_bicos = 4;             // injectors that the engine needs
    double _pressao_maxima = 0;    // bar that the injectors can feed, as the tuner reckons
};

// And what it is doing.
struct car_state : car_figures {
    // What the driver does: a player with his keys, or a program.
    double key_throttle = 0;                // 0..1
    bool key_up = false, key_down = false;  // accelerator, brake
    bool key_brake = false;                 // handbrake
    bool key_next = false, key_prev = false;
    bool key_clutch = false;   // the pedal, or the engine brakes in gear
    bool key_clutch2 = false;  // the pedal alone; an automatic has none
    bool key_nitrous = false;
    bool key_engine = false, key_engine2 = false;  // the ignition key is held; it has just been turned

    // Engine.
    bool engine = false;           // running
    bool starting_engine = false;  // the starter turns
    bool _starting_sound = false;  // and has been heard
    bool shutdown_engine = false;  // the key must be let go before it turns again
    bool quebrado = false;         // a part is broken: the engine cannot start
    double rpm = 0;                // engine speed, rev/min
    double hp = 0;                 // present power
    double torque = 0;             // present torque, Nm
    double corte_giro_lock = 0;    // time left in which the rev cut only holds the engine
    bool _maquina_rpm = false;     // the wheels pull the engine up to their speed
    bool lenta_falhando = false;   // it misfires at idle
    double temp = 45;              // °C
    double temp_cooling_rate = 0.02;
    double turbo_pressure = 0;    // bar, below 0 vacuum
    double afr = 0;               // mixture of a carburettor, parts of air to one of fuel
    double fuel_consumed_ml = 0;  // since the car was made ready

    // Ignition and injection, as the engine-management unit sets and measures them.
    double ignicao = 10, ignicao_anterior = 0;  // advance, degrees; that of the frame before
    double injecao = 50, injecao_anterior = 0;  // duty of the injectors, percent
    double pressao = 3;                         // of the fuel, bar
    double lambda = 0;
    double iat = 25;        // air at the intake, °C
    bool two_step = false;  // the unit holds the engine for the start
    bool vk_nitro = false;  // it asks for nitrous
    double vk_warn = 0;     // frames left of its warning
    std::string vk_name;    // which says this

    // Gearbox and brakes.
    int gear = 0;           // -1 reverse, 0 neutral
    double _gearlimit = 0;  // road speed at which this gear reaches the rev limit, km/h
    selector automatic = selector::N;
    double input_cooldown = 0;        // frames until the selector can be moved again
    double clutch = 0;                // time left of a gear change; no drive while above 0
    bool des_clutch = false;          // the engine brakes
    int old_gear = 0;                 // the gear that the turbo saw last,
    double old_rpm_before_shift = 0;  // and the engine speed when it came
    bool handbrake = false;
    double _delay_handbrake = 0;  // it is silent while this is above 0
    bool launchcontrol = false;   // an automatic is ready to launch,
    bool launch_activ = false;    // and stands on its brake

    // On the road.
    double kmh = 0;                // negative in reverse
    double hspd = 0, vspd = 0;     // px a frame
    double _acceleration = 0;      // km/h by which the speed aimed at lies above kmh, 0..20
    double _mod_points = 0;        // how far from stock the car is; first counted above 20 km/h
    double heat_tire = 40;         // of the tyres, °C, never below this
    bool _borrachao = false;       // a burnout
    bool criar_borrachao = false;  // a tyre has left rubber on the road
    int rodovia_pos = 4;           // lane of the highway, 1 the farthest
    double rodovia_delay = 0;      // falls from 1 to 0 while the car changes its lane

    // What adds to _others_aderencia for a while; see grip() in car/physics.h.
    double turbo_bonus_aderencia = 0, nitro_bonus_aderencia = 0;
    bool _nitrous_verify = false;  // the share of the nitrous has been given
    double _aderencia_temp = 0;    // of warm tyres

    // Pose. Angles in degrees.
    double _scale = 1;                        // at which the car is drawn
    double _susp = 0;                         // how far the body sits below its place, px
    double _angle = 0;                        // of the body, from driving
    double _angle_car = 0;                    // of the body as drawn: driving, rake and wheelie together
    double wheelie_angle = 0;                 // front lift
    double wheelie_vel = 0;                   // its change a frame
    double wheelie_accel_s = 0;               // _acceleration, smoothed
    bool wheelie_active = false;              // so high that it costs 5 of grip
    double angle = 0;                         // how far the driven wheels have turned; falls while rolling forward
    double angle_frente = 0;                  // the same of the other wheels
    bool farol = false;                       // headlights on
    double pos_farol_x = 0, pos_farol_y = 0;  // where they were last drawn
};

}  // namespace tavrelo
