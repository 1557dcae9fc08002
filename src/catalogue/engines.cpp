/*
 * Holds the factory figures of the engines and puts them into a car. The public functions look an
 * engine number up through row_of, which falls back to any_engine, so an unknown number gives
 * usable figures instead of a failure. GetEngine writes to the car: it hands the row to
 * set_engine_figures, then copies more of it and works out the strength of four parts from the
 * peak power. stock_carburettor and injectors_a_cylinder only read the row. Rows are constant and
 * shared by all cars, so whatever changes in a single car has to be kept in its car_state.
 */
#include "catalogue/engines.h"

#include "catalogue/tables.h"

namespace tavrelo {

namespace {

// Rows name their members, and C++ wants those names in the order of declaration, so moving a
// member here stops the table from compiling. A member without a default that a row leaves out
// becomes 0. The type is local to this file, so set_engine_figures cannot know it by name and
// depends on the members being called what they are.
struct engine_row {
    // The lists in classifieds.cpp name engines by this number, so renumbering a row changes what
    // used cars come with. No row has 0, which any_engine keeps for itself. Numbers that are
    // missing from those lists, such as 61 and 71, are original in no model and cost a sold car a
    // quarter of its worth.
    int id;
    const char* nome;
    // Four-cylinder rows leave it out; PO10 has 3, BOMBAT24 has 5 and SL3 has 8. stock_carburettor
    // chooses by it, so a changed count can change the carburettor too.
    int piston = 4;     // cylinders
    // A row that leaves it out gets in_line, so boxer and vee engines have to say what they are.
    int arq = in_line;  // how the cylinders stand
    double litros;      // displacement
    // For the engine and not for a cylinder: BOMBAT24 has 20 for 5 cylinders, 4 each, while OP18T
    // has 20 for 4 cylinders, 5 each. It does not follow piston by itself, so the two have to be
    // changed together.
    int valvulas;       // all valves together
    // One of the codes from ohv to dohc and not a count of camshafts: ohc is 2, sohc is 3.
    int comando;        // camshaft
    double torque;      // peak, Nm
    // The strength factors below are multiplied by this, so more power in a row also makes its
    // parts stronger. With a factor of 2.1 a block gets 189 at 90 hp and 210 at 100 hp. To raise
    // the power and keep the parts as they are, the factors have to go down.
    double hp;          // peak
    double max_rpm;
    // Engines 6 to 12 raise it to 1000.
    double min_rpm = 800;      // idle speed
    // While this is false, stock_carburettor answers -1 whatever the number of cylinders.
    bool carburettor = false;  // it leaves the factory with one
    // Engines with a carburettor keep the default of 1 as well. AE112, AE888 and ILG20 have 2,
    // which makes 8 for their 4 cylinders.
    int injectors = 1;         // a cylinder
    // Highest ratio first. The length of the list is the number of gears, from 4 in AAR1300 to 7
    // in 20N. The list only refers to its numbers and does not own them: those of the constant
    // rows last as long as the program, but a row built as a local variable would lose them at the
    // end of its function.
    std::initializer_list<double> gears;
    // The big step is the one at 90 °C: AAR1300 goes from 0.0055 to 0.25, about 45 times as much.
    // A row with fewer than four numbers would get 0 for the rest, an engine that loses no heat
    // just when it is hottest.
    double cooling[4];   // °C a frame: below 90, above 90, above 100, above 115 °C
    // GetEngine picks these by position, so their order matters. A factor says little without the
    // power: SL3 has only 1.6 for its block, but 432 * 1.6 = 691.2, while AAR1300 has 2.2 and gets
    // 45 * 2.2 = 99.
    double strength[4];  // of pistons, rods, crankshaft and block, times the peak power
};

// clang-format off
constexpr engine_row engines[] = {
    {.id = 1, .nome = "AAR1300", .arq = boxer, .litros = 1.3, .valvulas = 8, .comando = ohv, .torque = 91, .hp = 45,
     .max_rpm = 5500, .carburettor = true, .gears = {9, 6.1, 3.7, 2.4}, .cooling = {0.0055, 0.25, 0.35, 0.45},
     .strength = {3.2, 3.45, 3.2, 2.2}},
    {.id = 2, .nome = "AAR1500", .arq = boxer, .litros = 1.5, .valvulas = 8, .comando = ohv, .torque = 103, .hp = 51,
     .max_rpm = 5500, .carburettor = true, .gears = {9, 6.1, 3.7, 2.4}, .cooling = {0.0055, 0.25, 0.35, 0.45},
     .strength = {3.1, 3.35, 2.1, 2.1}},
    {.id = 3, .nome = "AAR1600", .arq = boxer, .litros = 1.6, .valvulas = 8, .comando = ohv, .torque = 120, .hp = 64,
     .max_rpm = 5500, .carburettor = true, .gears = {9, 6.1, 3.7, 2.4}, .cooling = {0.0055, 0.25, 0.35, 0.45},
     .strength = {2.1, 3.25, 3, 2.1}},
    {.id = 4, .nome = "OP16", .litros = 1.6, .valvulas = 8, .comando = ohc, .torque = 130, .hp = 90, .max_rpm = 6500,
     .carburettor = true, .gears = {9, 6.1, 3.7, 2.6, 2}, .cooling = {0.0055, 0.25, 0.45, 0.55},
     .strength = {3.45, 3.35, 3.2, 2.1}},
    {.id = 5, .nome = "OP18", .litros = 1.8, .valvulas = 8, .comando = ohc, .torque = 150, .hp = 99, .max_rpm = 6500,
     .gears = {9, 6.1, 3.7, 2.5, 1.9}, .cooling = {0.0055, 0.25, 0.45, 0.55}, .strength = {3.3, 3.215, 3.05, 2}},
    {.id = 6, .nome = "PODER22", .litros = 2.2, .valvulas = 8, .comando = ohc, .torque = 193, .hp = 116,
     .max_rpm = 5200, .min_rpm = 1000, .gears = {7, 4.4, 2.8, 2, 1.5}, .cooling = {0.0075, 0.35, 0.45, 0.6},
     .strength = {2.9, 2.7, 2.7, 2.2}},
    {.id = 7, .nome = "PODER30", .piston = 6, .litros = 3, .valvulas = 12, .comando = ohc, .torque = 240, .hp = 177,
     .max_rpm = 5800, .min_rpm = 1000, .gears = {7, 4.4, 2.8, 2, 1.5}, .cooling = {0.0075, 0.35, 0.45, 0.6},
     .strength = {2.8, 2.6, 2.6, 4}},
    {.id = 8, .nome = "PODER41", .piston = 6, .litros = 4.1, .valvulas = 12, .comando = ohv, .torque = 285, .hp = 168,
     .max_rpm = 4500, .min_rpm = 1000, .gears = {7, 4.4, 2.8, 2, 1.5}, .cooling = {0.0075, 0.35, 0.45, 0.6},
     .strength = {2.7, 2.5, 2, 4}},
    {.id = 9, .nome = "S052", .piston = 6, .litros = 4.1, .valvulas = 12, .comando = ohv, .torque = 312, .hp = 171,
     .max_rpm = 5000, .min_rpm = 1000, .carburettor = true, .gears = {7, 5, 2.5, 1.6},
     .cooling = {0.0095, 0.65, 0.75, 0.95}, .strength = {3, 3, 2.8, 2.1}},
    {.id = 10, .nome = "S115", .litros = 2.5, .valvulas = 8, .comando = ohv, .torque = 190, .hp = 98, .max_rpm = 4800,
     .min_rpm = 1000, .carburettor = true, .gears = {7, 5, 2.5, 1.6}, .cooling = {0.0095, 0.65, 0.75, 0.95},
     .strength = {3.2, 3.2, 3, 5}},
    {.id = 11, .nome = "50V8", .piston = 8, .arq = vee, .litros = 5, .valvulas = 16, .comando = ohv, .torque = 392,
     .hp = 199, .max_rpm = 6000, .min_rpm = 1000, .carburettor = true, .gears = {7, 4.4, 2.7, 1.7},
     .cooling = {0.009, 0.5, 0.6, 0.8}, .strength = {3, 3.2, 2, 2}},
    {.id = 12, .nome = "23I4", .litros = 2.3, .valvulas = 8, .comando = sohc, .torque = 172, .hp = 100, .max_rpm = 5500,
     .min_rpm = 1000, .carburettor = true, .gears = {7, 4.4, 2.7, 1.7}, .cooling = {0.009, 0.5, 0.6, 0.8},
     .strength = {3.2, 3.4, 3.4, 5.2}},
    {.id = 13, .nome = "OLDMG16", .litros = 1.6, .valvulas = 8, .comando = ohc, .torque = 128, .hp = 81,
     .max_rpm = 6000, .carburettor = true, .gears = {7, 4.5, 3, 2.4, 1.9}, .cooling = {0.008, 0.25, 0.4, 0.55},
     .strength = {3.63, 3.5, 2, 3.43}},
    {.id = 14, .nome = "OLDMG14", .litros = 1.4, .valvulas = 8, .comando = ohc, .torque = 98, .hp = 68, .max_rpm = 6200,
     .carburettor = true, .gears = {7, 4.5, 3, 2.4, 1.9}, .cooling = {0.008, 0.25, 0.4, 0.55},
     .strength = {3.83, 3.7, 3.85, 3.63}},
    {.id = 15, .nome = "KM3OP18", .litros = 1.8, .valvulas = 8, .comando = ohc, .torque = 149, .hp = 90,
     .max_rpm = 5600, .carburettor = true, .gears = {7, 4.5, 3.3, 2.4, 1.8}, .cooling = {0.0075, 0.45, 0.55, 0.65},
     .strength = {3.7, 3.45, 3.95, 3.2}},
    {.id = 16, .nome = "KM3OP20", .litros = 2, .valvulas = 8, .comando = ohc, .torque = 173, .hp = 116, .max_rpm = 5600,
     .gears = {7, 4.5, 3.3, 2.4, 1.8}, .cooling = {0.0075, 0.45, 0.55, 0.65}, .strength = {3.5, 3.25, 3.75, 3}},
    {.id = 17, .nome = "KM3RV6", .piston = 6, .litros = 2.8, .valvulas = 12, .comando = sohc, .torque = 240, .hp = 174,
     .max_rpm = 6000, .gears = {7, 4.5, 3.3, 2.4, 1.8}, .cooling = {0.0075, 0.45, 0.55, 0.65},
     .strength = {3.3, 3.05, 3.55, 2.8}},
    {.id = 18, .nome = "V8203F", .piston = 8, .arq = vee, .litros = 5, .valvulas = 16, .comando = ohv, .torque = 400,
     .hp = 200, .max_rpm = 6000, .carburettor = true, .gears = {7, 4.4, 2.5, 1.8},
     .cooling = {0.0095, 0.55, 0.65, 0.85}, .strength = {3, 3.25, 2, 2}},
    {.id = 19, .nome = "AAR1700", .arq = boxer, .litros = 1.7, .valvulas = 8, .comando = ohv, .torque = 140, .hp = 75,
     .max_rpm = 5500, .carburettor = true, .gears = {7, 4.9, 3, 2}, .cooling = {0.006, 0.4, 0.35, 0.45},
     .strength = {3, 3, 2, 2}},
    {.id = 20, .nome = "AE10", .litros = 1, .valvulas = 8, .comando = sohc, .torque = 95, .hp = 72, .max_rpm = 6500,
     .gears = {9, 6, 3.5, 2.4, 2.1}, .cooling = {0.0065, 0.35, 0.55, 0.65}, .strength = {3.2, 3.2, 3.2, 3.45}},
    {.id = 21, .nome = "OP16B", .litros = 1.6, .valvulas = 8, .comando = sohc, .torque = 140, .hp = 101,
     .max_rpm = 6500, .gears = {9, 6, 3.5, 2.4, 2.1}, .cooling = {0.0065, 0.35, 0.55, 0.65},
     .strength = {3, 3, 3, 3.25}},
    {.id = 22, .nome = "MG10", .litros = 1, .valvulas = 8, .comando = sohc, .torque = 88, .hp = 60, .max_rpm = 6500,
     .gears = {9, 6, 3.6, 2.5, 2}, .cooling = {0.0065, 0.35, 0.55, 0.65}, .strength = {3.2, 3.2, 3.2, 3.45}},
    {.id = 23, .nome = "MG16", .litros = 1.6, .valvulas = 8, .comando = sohc, .torque = 130, .hp = 92, .max_rpm = 6500,
     .gears = {9, 6, 3.6, 2.5, 2}, .cooling = {0.0065, 0.35, 0.55, 0.65}, .strength = {3, 3, 3, 3.25}},
    {.id = 24, .nome = "CHV10", .litros = 1, .valvulas = 8, .comando = sohc, .torque = 93, .hp = 70, .max_rpm = 6500,
     .gears = {9, 6, 3.6, 2.5, 2}, .cooling = {0.0065, 0.35, 0.55, 0.65}, .strength = {3, 3, 3, 3.25}},
    {.id = 25, .nome = "ERIF10", .litros = 1, .valvulas = 8, .comando = sohc, .torque = 90, .hp = 65, .max_rpm = 6500,
     .gears = {9, 6.1, 3.7, 2.6, 1.9}, .cooling = {0.0065, 0.35, 0.55, 0.65}, .strength = {3.2, 3.2, 3.2, 3.45}},
    {.id = 26, .nome = "ERIF15", .litros = 1.5, .valvulas = 8, .comando = ohv, .torque = 122, .hp = 85, .max_rpm = 6000,
     .gears = {9, 6.1, 3.7, 2.6, 1.9}, .cooling = {0.0065, 0.35, 0.55, 0.65}, .strength = {3, 3, 3, 3.25}},
    {.id = 27, .nome = "ERIF14", .litros = 1.4, .valvulas = 8, .comando = ohv, .torque = 124, .hp = 86, .max_rpm = 6500,
     .gears = {9, 6.1, 3.7, 2.6, 1.9}, .cooling = {0.0065, 0.35, 0.55, 0.65}, .strength = {3, 3, 3, 3.25}},
    {.id = 28, .nome = "MG20", .litros = 2, .valvulas = 8, .comando = sohc, .torque = 170, .hp = 116, .max_rpm = 6500,
     .gears = {9, 6.1, 3.7, 2.6, 1.9}, .cooling = {0.0065, 0.35, 0.55, 0.65}, .strength = {3, 3, 3, 3.25}},
    {.id = 29, .nome = "BOMBAT24", .piston = 5, .litros = 2.4, .valvulas = 20, .comando = dohc, .torque = 280,
     .hp = 182, .max_rpm = 7000, .gears = {9.35, 6, 3.5, 2.5, 1.95}, .cooling = {0.0065, 0.35, 0.55, 0.65},
     .strength = {2.15, 2.3, 2.05, 2}},
    {.id = 30, .nome = "FIE10", .litros = 1, .valvulas = 8, .comando = sohc, .torque = 89, .hp = 66, .max_rpm = 6500,
     .gears = {9, 5, 3.6, 2.6, 2.1}, .cooling = {0.006, 0.3, 0.5, 0.6}, .strength = {2.7, 2.4, 2.9, 2.45}},
    {.id = 31, .nome = "FIE16", .litros = 1.6, .valvulas = 8, .comando = sohc, .torque = 146, .hp = 105,
     .max_rpm = 6500, .gears = {9, 5, 3.6, 2.6, 2.1}, .cooling = {0.006, 0.3, 0.5, 0.6},
     .strength = {2.5, 2.2, 2.7, 2.25}},
    {.id = 32, .nome = "AE16B4", .litros = 1.6, .valvulas = 8, .comando = sohc, .torque = 145, .hp = 101,
     .max_rpm = 6500, .gears = {8, 4.15, 3, 2.15, 1.7}, .cooling = {0.0085, 0.55, 0.65, 0.75},
     .strength = {2.7, 2.45, 2.75, 2.2}},
    {.id = 33, .nome = "OP18T", .litros = 1.8, .valvulas = 20, .comando = dohc, .torque = 210, .hp = 180,
     .max_rpm = 6500, .gears = {8, 4.15, 3, 2.15, 1.7}, .cooling = {0.0085, 0.55, 0.65, 0.75},
     .strength = {2.5, 2.25, 2.55, 2}},
    {.id = 34, .nome = "AE112", .litros = 1.4, .valvulas = 16, .comando = dohc, .torque = 255, .hp = 140,
     .max_rpm = 6500, .injectors = 2, .gears = {9.35, 6, 3.6, 2.7, 2.15, 1.8}, .cooling = {0.0095, 0.75, 0.85, 1},
     .strength = {2.5, 2.25, 2.55, 2}},
    {.id = 35, .nome = "AE888", .litros = 2, .valvulas = 16, .comando = dohc, .torque = 357, .hp = 230, .max_rpm = 6800,
     .injectors = 2, .gears = {9.35, 6, 3.6, 2.7, 2.15, 1.8}, .cooling = {0.0095, 0.75, 0.85, 1},
     .strength = {2.3, 2.05, 2.35, 1.8}},
    {.id = 36, .nome = "YH20", .litros = 2, .valvulas = 16, .comando = dohc, .torque = 190, .hp = 145, .max_rpm = 6500,
     .gears = {8, 4.15, 3, 2.15, 1.8}, .cooling = {0.0085, 0.55, 0.65, 0.75}, .strength = {2.5, 2.25, 2.55, 2}},
    {.id = 37, .nome = "PO10", .piston = 3, .litros = 1, .valvulas = 12, .comando = dohc, .torque = 105, .hp = 82,
     .max_rpm = 6500, .gears = {8, 4.15, 3.5, 2.6, 2.2}, .cooling = {0.0085, 0.55, 0.65, 0.75},
     .strength = {2.7, 2.45, 2.75, 2.2}},
    {.id = 38, .nome = "PO10T", .piston = 3, .litros = 1, .valvulas = 12, .comando = dohc, .torque = 165, .hp = 105,
     .max_rpm = 6500, .gears = {8, 4.15, 3.5, 2.6, 2.2}, .cooling = {0.0085, 0.55, 0.65, 0.75},
     .strength = {2.5, 2.25, 2.55, 2}},
    {.id = 39, .nome = "NOH16", .litros = 1.6, .valvulas = 16, .comando = dohc, .torque = 145, .hp = 127,
     .max_rpm = 7000, .gears = {8, 4.15, 3.5, 2.6, 2.15}, .cooling = {0.0085, 0.55, 0.65, 0.75},
     .strength = {2.5, 2.25, 2.55, 2}},
    {.id = 40, .nome = "JT14", .litros = 1.4, .valvulas = 16, .comando = dohc, .torque = 206, .hp = 152,
     .max_rpm = 6500, .gears = {8, 4.15, 3, 2.15, 1.85}, .cooling = {0.0085, 0.55, 0.65, 0.75},
     .strength = {2.5, 2.25, 2.55, 2}},
    {.id = 41, .nome = "ZA33V6", .piston = 6, .arq = vee, .litros = 3.3, .valvulas = 24, .comando = dohc, .torque = 310,
     .hp = 245, .max_rpm = 6500, .gears = {9.35, 6, 3.7, 2.7, 2, 1.8}, .cooling = {0.0095, 0.65, 0.75, 0.85},
     .strength = {1.5, 1.3, 1.6, 1.7}},
    {.id = 42, .nome = "PAN16", .litros = 1.6, .valvulas = 8, .comando = sohc, .torque = 148, .hp = 106,
     .max_rpm = 6500, .gears = {9.35, 6, 3.7, 2.7, 2.2, 1.8}, .cooling = {0.0085, 0.55, 0.65, 0.75},
     .strength = {2.7, 2.45, 2.75, 2.2}},
    {.id = 43, .nome = "PRS20", .litros = 2, .valvulas = 16, .comando = dohc, .torque = 205, .hp = 150, .max_rpm = 7000,
     .gears = {9.35, 6, 3.7, 2.7, 2.2, 1.8}, .cooling = {0.0085, 0.55, 0.65, 0.75}, .strength = {2.5, 2.25, 2.55, 2}},
    {.id = 44, .nome = "BOMBA16", .litros = 1.6, .valvulas = 16, .comando = dohc, .torque = 147, .hp = 110,
     .max_rpm = 6500, .gears = {8, 4.15, 3.3, 2.6, 2.1}, .cooling = {0.0085, 0.55, 0.65, 0.75},
     .strength = {2.5, 2.25, 2.55, 2}},
    {.id = 45, .nome = "20OVE", .litros = 2, .valvulas = 16, .comando = dohc, .torque = 197, .hp = 160, .max_rpm = 7000,
     .gears = {9.35, 6, 3.8, 2.9, 2.2, 1.85}, .cooling = {0.0095, 0.75, 0.85, 1}, .strength = {2.5, 2.25, 2.55, 2}},
    {.id = 46, .nome = "20K", .litros = 2, .valvulas = 16, .comando = dohc, .torque = 188, .hp = 192, .max_rpm = 8000,
     .gears = {9, 5.9, 4, 3, 2.5, 2}, .cooling = {0.0095, 0.7, 0.85, 1}, .strength = {2.5, 2, 2.55, 2}},
    {.id = 47, .nome = "24K", .litros = 2.4, .valvulas = 16, .comando = dohc, .torque = 236, .hp = 205, .max_rpm = 7200,
     .gears = {9, 5.9, 4, 3, 2.5, 1.9}, .cooling = {0.0095, 0.7, 0.85, 1}, .strength = {2.3, 1.8, 2.35, 1.8}},
    {.id = 48, .nome = "12H20S", .litros = 2, .valvulas = 8, .comando = sohc, .torque = 170, .hp = 121, .max_rpm = 6500,
     .carburettor = true, .gears = {7, 4.4, 3.2, 2.5, 2}, .cooling = {0.0065, 0.35, 0.55, 0.65},
     .strength = {3, 2.8, 2.8, 2}},
    {.id = 49, .nome = "EHT10", .litros = 1, .valvulas = 8, .comando = ohv, .torque = 73, .hp = 48, .max_rpm = 5600,
     .carburettor = true, .gears = {9, 6.1, 3.7, 2.4}, .cooling = {0.008, 0.25, 0.4, 0.55},
     .strength = {3.4, 3.6, 3.4, 3}},
    {.id = 50, .nome = "OP18SK", .litros = 1.8, .valvulas = 8, .comando = ohc, .torque = 147, .hp = 98, .max_rpm = 5600,
     .gears = {9, 6.1, 3.7, 2.5, 1.9}, .cooling = {0.0065, 0.35, 0.55, 0.65}, .strength = {3.3, 3.215, 3.05, 2}},
    {.id = 51, .nome = "VEC20", .litros = 2, .valvulas = 8, .comando = sohc, .torque = 170, .hp = 116, .max_rpm = 6500,
     .gears = {9, 6.1, 3.5, 2.4, 1.8}, .cooling = {0.0065, 0.35, 0.55, 0.65}, .strength = {3, 3, 3, 3.25}},
    {.id = 52, .nome = "VEC22", .litros = 2.2, .valvulas = 16, .comando = dohc, .torque = 188, .hp = 136,
     .max_rpm = 6800, .gears = {9, 6.1, 3.5, 2.4, 1.8}, .cooling = {0.0065, 0.35, 0.55, 0.65},
     .strength = {2.8, 2.8, 2.8, 2.55}},
    {.id = 53, .nome = "16B", .litros = 1.6, .valvulas = 16, .comando = dohc, .torque = 150, .hp = 160, .max_rpm = 8000,
     .gears = {9, 5.9, 4, 3, 2.2}, .cooling = {0.0095, 0.7, 0.85, 1}, .strength = {2.5, 2, 2.55, 1.9}},
    {.id = 54, .nome = "16D", .litros = 1.6, .valvulas = 16, .comando = sohc, .torque = 144, .hp = 125, .max_rpm = 7000,
     .gears = {9, 5.9, 4, 3, 2.2}, .cooling = {0.0095, 0.7, 0.85, 1}, .strength = {2.5, 2.25, 2.55, 2}},
    {.id = 55, .nome = "ILG20", .litros = 2, .valvulas = 16, .comando = dohc, .torque = 350, .hp = 230, .max_rpm = 6500,
     .injectors = 2, .gears = {9.35, 6, 3.6, 2.7, 2.15, 1.7}, .cooling = {0.0085, 0.55, 0.65, 0.75},
     .strength = {2.3, 2.05, 2.35, 1.8}},
    {.id = 56, .nome = "SL3", .piston = 8, .arq = vee, .litros = 6.2, .valvulas = 16, .comando = ohv, .torque = 580,
     .hp = 432, .max_rpm = 6600, .gears = {9.35, 6, 3.7, 2.7, 2, 1.8}, .cooling = {0.0095, 0.65, 0.75, 0.95},
     .strength = {1.8, 2, 1.6, 1.6}},
    {.id = 57, .nome = "LL3", .piston = 6, .arq = vee, .litros = 3.6, .valvulas = 24, .comando = dohc, .torque = 377,
     .hp = 312, .max_rpm = 7000, .gears = {9.35, 6, 3.7, 2.7, 2, 1.8}, .cooling = {0.0095, 0.65, 0.75, 0.95},
     .strength = {2, 2.2, 1.9, 1.9}},
    {.id = 58, .nome = "OIL16", .litros = 1.6, .valvulas = 16, .comando = dohc, .torque = 148, .hp = 110,
     .max_rpm = 6500, .gears = {9.35, 6, 3.7, 2.7, 2.2, 1.8}, .cooling = {0.0085, 0.55, 0.65, 0.75},
     .strength = {2.5, 2.25, 2.55, 2}},
    {.id = 59, .nome = "OIL10", .litros = 1, .valvulas = 8, .comando = sohc, .torque = 88, .hp = 65, .max_rpm = 6500,
     .gears = {9.35, 6, 3.7, 2.7, 2.2, 1.8}, .cooling = {0.0085, 0.55, 0.65, 0.75}, .strength = {2.7, 2.45, 2.75, 2.2}},
    {.id = 60, .nome = "BGD25", .piston = 6, .litros = 2.5, .valvulas = 24, .comando = dohc, .torque = 245, .hp = 192,
     .max_rpm = 6500, .gears = {9.35, 6, 3.7, 2.7, 2, 1.8}, .cooling = {0.0095, 0.65, 0.75, 0.85},
     .strength = {2, 2.2, 2.1, 2.4}},
    {.id = 61, .nome = "BGD30", .piston = 6, .litros = 3, .valvulas = 24, .comando = dohc, .torque = 300, .hp = 231,
     .max_rpm = 6500, .gears = {9.35, 6, 3.7, 2.7, 2, 1.8}, .cooling = {0.0095, 0.65, 0.75, 0.85},
     .strength = {1.8, 2, 1.9, 2.2}},
    {.id = 62, .nome = "EHT16", .litros = 1.6, .valvulas = 8, .comando = ohv, .torque = 122, .hp = 69, .max_rpm = 5500,
     .gears = {9, 6, 3.8, 2.8, 2.2}, .cooling = {0.0085, 0.55, 0.65, 0.75}, .strength = {1.8, 2, 1.9, 2.2}},
    {.id = 63, .nome = "MG18 SR", .litros = 1.8, .valvulas = 8, .comando = ohc, .torque = 153, .hp = 106,
     .max_rpm = 6000, .gears = {9, 6, 3.7, 2.7, 2}, .cooling = {0.008, 0.5, 0.6, 0.7}, .strength = {3, 3, 3, 3.25}},
    {.id = 64, .nome = "FIA10", .litros = 1, .valvulas = 8, .comando = sohc, .torque = 78, .hp = 55, .max_rpm = 6500,
     .gears = {9, 6, 3.7, 2.7}, .cooling = {0.008, 0.5, 0.6, 0.7}, .strength = {3, 3, 3, 3.25}},
    {.id = 65, .nome = "FIA13 RALLY", .litros = 1.3, .valvulas = 8, .comando = sohc, .torque = 106, .hp = 72,
     .max_rpm = 6500, .gears = {9, 6, 3.7, 2.5}, .cooling = {0.0085, 0.55, 0.65, 0.75}, .strength = {3, 3, 3, 3.25}},
    {.id = 66, .nome = "200I6", .piston = 6, .arq = vee, .litros = 3.2, .valvulas = 12, .comando = ohv, .torque = 258,
     .hp = 120, .max_rpm = 5000, .gears = {9, 6, 3.5, 2.25}, .cooling = {0.009, 0.6, 0.7, 0.9},
     .strength = {3, 3, 3, 3.25}},
    {.id = 67, .nome = "289v8", .piston = 8, .arq = vee, .litros = 4.7, .valvulas = 16, .comando = ohv, .torque = 382,
     .hp = 200, .max_rpm = 5000, .gears = {9, 6, 3.5, 2}, .cooling = {0.009, 0.6, 0.7, 0.9},
     .strength = {1.5, 1.5, 1.75, 2}},
    {.id = 68, .nome = "20N", .litros = 2, .valvulas = 16, .comando = dohc, .torque = 270, .hp = 184, .max_rpm = 7000,
     .gears = {9.35, 7, 5.5, 3, 2.5, 2.3, 1.85}, .cooling = {0.008, 0.5, 0.6, 0.7}, .strength = {1.85, 1.85, 2.1, 2}},
    {.id = 69, .nome = "63G4", .litros = 2, .valvulas = 16, .comando = dohc, .torque = 290, .hp = 213, .max_rpm = 7500,
     .gears = {9.35, 7, 5.5, 3, 2.25}, .cooling = {0.008, 0.5, 0.6, 0.7}, .strength = {2.85, 2.85, 2.6, 3}},
    {.id = 70, .nome = "PHT16", .litros = 1.6, .valvulas = 16, .comando = dohc, .torque = 220, .hp = 165,
     .max_rpm = 6800, .gears = {9.35, 6, 3.7, 2.7, 2.2, 1.8}, .cooling = {0.0085, 0.55, 0.65, 0.75},
     .strength = {2.5, 2.25, 2.55, 2}},
    {.id = 71, .nome = "XFLV6", .piston = 6, .arq = vee, .litros = 3.6, .valvulas = 24, .comando = dohc, .torque = 357,
     .hp = 277, .max_rpm = 7150, .gears = {9.35, 6, 4.8, 3.8, 3, 2.4}, .cooling = {0.0085, 0.55, 0.65, 0.75},
     .strength = {2.5, 2.25, 2.55, 2}},
};

// Answers for any number that no row has, 0 included, so a car without an engine still gets
// figures; whether it has one must be told from its motor, as ValorFinalCarro does. Name, torque
// and power are those of engine 3, but pistons and block have higher factors: the block gets 64 *
// 3.5 = 224 instead of 64 * 2.1 = 134.4. The carburettor stays at false, so stock_carburettor
// answers -1.
constexpr engine_row any_engine{.id = 0, .nome = "AAR1600", .arq = boxer, .litros = 1.6, .valvulas = 8, .comando = ohv,
    .torque = 120, .hp = 64, .max_rpm = 5500, .gears = {9, 6.1, 3.7, 2.4}, .cooling = {0.0055, 0.25, 0.35, 0.45},
    .strength = {3, 3.25, 3, 3.5}};
// clang-format on

const engine_row& row_of(double engine) { return find_row(engines, engine, any_engine); }

}  // namespace

// Goes by the row of the engine and not by a car, so it makes no difference to the answer what has
// been fitted since.
int stock_carburettor(double engine) {
    const engine_row& row = row_of(engine);
    // The carburettor has to be tested first, or OP18 would get 1 for its 4 cylinders although its
    // row has none. OP16 gets 1 and the six-cylinder S052 gets 3. Other counts get -1, as 50V8
    // does with its 8 cylinders, so -1 alone does not prove that a row has no carburettor.
    return !row.carburettor ? -1 : row.piston == 4 ? 1 : row.piston == 6 ? 3 : -1;
}
// Answers 1 for an engine with a carburettor too, such as OP16, so the result does not tell
// whether the engine is injected. For a total, multiply by the cylinders: 2 * 4 = 8 for AE888.
int injectors_a_cylinder(double engine) { return row_of(engine).injectors; }

// Overwrites the engine figures that the car had. Changes to the strengths, for upgrades or wear,
// have to come after this call, or they are lost. The engine is chosen by the number passed in and
// car.build.motor is not looked at here, so the caller has to keep the two in step.
void GetEngine(car_state& car, double engine) {
    const engine_row& row = row_of(engine);
    // Gets the whole row, including displacement, torque, engine speeds and cooling, which the
    // lines below do not touch. It runs first, so if both write the same field, the lines below
    // win.
    set_engine_figures(car, row);
    car.motor_nome = row.nome;
    car.motor_arq = row.arq;
    car.valvulas = row.valvulas;
    car.comando_type = row.comando;
    // Replaces the whole set, so the number of gears can change: going from 20N to AAR1300 leaves
    // 4 ratios instead of 7. A gear chosen before the call may then lie past the end.
    car.original_ratios = row.gears;
    // Assignments run from right to left: _base_pistao is set first and _resistence_pistao takes
    // its value, so both start out equal. The power is that of the factory row, not what the car
    // makes by now. OP16 gets 90 * 3.45 = 310.5.
    car._resistence_pistao = car._base_pistao = row.hp * row.strength[0];
    // For OP16 this is 90 * 3.35 = 301.5, a little less than its pistons get.
    car._resistence_bielas = car._base_bielas = row.hp * row.strength[1];
    // The parts of one engine can lie far apart: PODER41 gets 168 * 2 = 336 here, against 453.6
    // for its pistons and 672 for its block.
    car._resistence_vira = car._base_vira = row.hp * row.strength[2];
    // The block need not be the strongest part: OP16 gets 90 * 2.1 = 189, the lowest of its four
    // values.
    car._resistence_bloco = car._base_bloco = row.hp * row.strength[3];
}

}  // namespace tavrelo
