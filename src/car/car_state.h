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

struct car_state {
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
    double _gearlimit = 0;      // road speed at which the present gear reaches the rev limit, km/h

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

    // What the driver does: a player with his keys, or a program.
    bool key_up = false, key_down = false;  // accelerator, brake
    bool key_brake = false;                 // handbrake
    bool key_next = false, key_prev = false;
    bool key_clutch = false;  // the pedal, or the engine brakes in gear
    bool key_nitrous = false;

    // Driving.
    bool engine = false;           // running
    double rpm = 0;                // engine speed, rev/min
    double kmh = 0;                // road speed, negative in reverse
    int gear = 0;                  // -1 reverse, 0 neutral
    int automatic = 0;             // its selector: -1 R, 0 N, 1 D, 2 S
    double clutch = 0;             // time left of a gear change; no drive while above 0
    double hp = 0;                 // present power
    double torque = 0;             // present torque, Nm
    double _acceleration = 0;      // of this frame, 0..20
    double turbo_pressure = 0;     // bar, below 0 vacuum
    double temp = 45;              // of the engine, °C
    double heat_tire = 40;         // of the tyres, °C, never below this
    double lambda = 0;             // mixture as the engine-management unit measures it
    double afr = 0;                // mixture of a carburettor, parts of air to one of fuel
    bool two_step = false;         // the unit holds the engine for the start
    int quebrado = 0;              // a part is broken: the engine cannot start
    double fuel_consumed_ml = 0;   // since the car was made ready
    int rodovia_pos = 4;           // lane of the highway, 1 the farthest
    bool criar_borrachao = false;  // a tyre has left rubber on the road

    // Pose. Angles in degrees.
    double _scale = 1;            // at which the car is drawn
    double _susp = 0;             // how far the body sits below its place, px
    double _angle = 0;            // of the body, from driving
    double _angle_car = 0;        // of the body as drawn: driving, rake and wheelie together
    double wheelie_angle = 0;     // front lift
    double wheelie_vel = 0;       // its change a frame
    double wheelie_accel_s = 0;   // _acceleration, smoothed
    bool wheelie_active = false;  // so high that it costs 5 of grip
    double angle = 0;             // how far the driven wheels have turned; falls while rolling forward
    double angle_frente = 0;      // the same of the other wheels
    bool farol = false;           // headlights on
};

}  // namespace tavrelo
