/*
 * Fills a car_state with the figures of a computer-driven model. GetCarIA looks the number up in a
 * constant table, with any_car to fall back on, and joins two sources: weight, drag and engine
 * come from the row here, while picture and driven wheels come from find_car_model under the id of
 * that row. Optional figures that a row leaves at 0 do not touch the car, so what the car_state
 * held before the call still matters afterwards.
 */
#include "catalogue/ai_cars.h"

#include "catalogue/car_models.h"
#include "catalogue/tables.h"

namespace tavrelo {

namespace {

// A 0 for an area, valves or a camshaft: not given.
struct ai_row {
    // Ties the row to car_models.cpp: GetCarIA hands this id to find_car_model, so a new row here
    // needs one with the same number there to get its own picture and drive. The rows name their
    // fields, and C++ wants those names in the order of this struct, so moving a field stops the
    // table from compiling. A field without a default that a row forgets becomes 0, which need not
    // raise an error.
    int id;
    // 1.505 means 1505 kg. GetCarIA copies it without a test for 0, so each new row has to give
    // it.
    double weight;     // tonnes
    // Independent of the cx in car_models.cpp: model 35 has 0.42 here and 0.6 there. Changing one
    // leaves the other as it is.
    double cx;         // drag coefficient
    // Row 100 and any_car leave it out, and their cars keep the area_frontal they came with.
    double area = 0;   // frontal, m²
    // A row that says nothing has four. Model 31 gives 3, model 22 gives 5, and the bigger engines
    // give 6 or 8.
    int piston = 4;    // cylinders
    double litros;     // displacement
    // Counts the whole engine, not one cylinder: 8 for model 1 makes two for each of its 4
    // cylinders, and 20 for model 22 makes four for each of its 5.
    int valvulas = 0;  // all valves together
    // Because 0 means missing, a constant such as ohv or dohc has to be nonzero to get past the
    // test in GetCarIA.
    int comando = 0;   // camshaft
    double torque;     // peak, Nm
    double hp;         // peak
    double max_rpm;
    // Rows 2 to 5 raise it to 1000; the others keep this value.
    double min_rpm = 800;       // idle speed
    // Set for models 3, 4 and 5. GetCarIA then puts build.fuel to 0; for the others it leaves the
    // fuel of the car alone.
    bool no_fuel_kind = false;  // gets no bonus for its fuel until one is chosen
    // First gear comes first, and the length of the list is the only place that tells how many
    // gears there are: four for model 1, seven for model 55. The numbers sit in an array that
    // lives as long as the row it was written in. For these constexpr tables that is the whole
    // program, but a row made as a local variable would lose its ratios at the end of its scope.
    std::initializer_list<double> gears;
    // The position picks the band, so the order matters. Model 1 goes from 0.0035 below 90 °C to
    // 0.15 above it, about 43 times as much. A row with fewer than four values would get 0 for the
    // hottest bands, and one with more would not compile.
    double cooling[4];  // °C a frame: below 90, above 90, above 100, above 115 °C
};

// clang-format off
constexpr ai_row cars[] = {
    {.id = 1, .weight = 0.796, .cx = 0.35, .area = 1.8, .litros = 1.6, .valvulas = 8, .comando = ohv, .torque = 120,
     .hp = 58, .max_rpm = 5000, .gears = {9, 6.1, 3.7, 2.4}, .cooling = {0.0035, 0.15, 0.25, 0.35}},
    {.id = 2, .weight = 1.025, .cx = 0.42, .area = 2, .litros = 2, .valvulas = 8, .comando = sohc, .torque = 150,
     .hp = 112, .max_rpm = 6300, .min_rpm = 1000, .gears = {9, 6.1, 3.7, 2.4, 1.9},
     .cooling = {0.0055, 0.25, 0.45, 0.55}},
    {.id = 3, .weight = 1.505, .cx = 0.4, .area = 2.2, .piston = 6, .litros = 4.1, .valvulas = 12, .comando = ohv,
     .torque = 240, .hp = 168, .max_rpm = 5000, .min_rpm = 1000, .no_fuel_kind = true, .gears = {7, 4.4, 2.8, 2, 1.5},
     .cooling = {0.0075, 0.35, 0.45, 0.6}},
    {.id = 4, .weight = 1.172, .cx = 0.45, .area = 2.2, .piston = 6, .litros = 4.1, .valvulas = 12, .comando = ohv,
     .torque = 312, .hp = 171, .max_rpm = 4800, .min_rpm = 1000, .no_fuel_kind = true, .gears = {7, 4.4, 2.5, 1.35},
     .cooling = {0.0095, 0.55, 0.65, 0.85}},
    {.id = 5, .weight = 1.39, .cx = 0.5, .area = 2.3, .piston = 8, .litros = 5, .valvulas = 16, .comando = ohv,
     .torque = 392, .hp = 197, .max_rpm = 4600, .min_rpm = 1000, .no_fuel_kind = true, .gears = {7, 4.4, 2.5, 1.4},
     .cooling = {0.009, 0.5, 0.6, 0.8}},
    {.id = 6, .weight = 0.89, .cx = 0.5, .area = 2.1, .litros = 1.6, .valvulas = 8, .comando = ohv, .torque = 120,
     .hp = 65, .max_rpm = 5000, .gears = {9, 6.1, 3.7, 2.2}, .cooling = {0.004, 0.2, 0.3, 0.4}},
    {.id = 7, .weight = 0.91, .cx = 0.45, .area = 1.9, .litros = 1.6, .valvulas = 8, .comando = ohc, .torque = 128,
     .hp = 73, .max_rpm = 5500, .gears = {7, 4.5, 3.1, 2.6, 2}, .cooling = {0.008, 0.25, 0.4, 0.55}},
    {.id = 8, .weight = 1.08, .cx = 0.4, .area = 2.1, .litros = 2, .valvulas = 8, .comando = sohc, .torque = 150,
     .hp = 105, .max_rpm = 5800, .gears = {9, 6.1, 3.6, 2.5, 1.9}, .cooling = {0.0055, 0.25, 0.45, 0.55}},
    {.id = 9, .weight = 1.115, .cx = 0.35, .area = 2.1, .litros = 2, .valvulas = 8, .comando = sohc, .torque = 240,
     .hp = 115, .max_rpm = 6000, .gears = {7, 4.5, 3, 2.3, 1.7}, .cooling = {0.0075, 0.45, 0.55, 0.65}},
    {.id = 10, .weight = 1.75, .cx = 0.48, .area = 3.5, .piston = 8, .litros = 4.5, .valvulas = 16, .comando = ohv,
     .torque = 400, .hp = 168, .max_rpm = 5000, .gears = {7, 4.4, 2.5, 1.6}, .cooling = {0.0095, 0.55, 0.65, 0.85}},
    {.id = 11, .weight = 1.25, .cx = 0.5, .area = 2.3, .piston = 6, .litros = 4.1, .valvulas = 12, .comando = ohv,
     .torque = 312, .hp = 171, .max_rpm = 4800, .gears = {7, 4.4, 2.5, 1.35}, .cooling = {0.0095, 0.55, 0.65, 0.85}},
    {.id = 12, .weight = 0.89, .cx = 0.4, .area = 1.85, .litros = 1.7, .valvulas = 8, .comando = ohv, .torque = 140,
     .hp = 75, .max_rpm = 5000, .gears = {8, 5, 3, 1.8}, .cooling = {0.006, 0.4, 0.35, 0.45}},
    {.id = 13, .weight = 1.119, .cx = 0.38, .area = 2, .litros = 2, .valvulas = 16, .comando = sohc, .torque = 140,
     .hp = 141, .max_rpm = 6250, .gears = {9, 6.1, 3.6, 2.5, 1.9}, .cooling = {0.0065, 0.35, 0.55, 0.65}},
    {.id = 14, .weight = 1.115, .cx = 0.37, .area = 2, .litros = 2, .valvulas = 16, .comando = sohc, .torque = 140,
     .hp = 145, .max_rpm = 6250, .gears = {9, 6.1, 3.6, 2.5, 1.9}, .cooling = {0.0065, 0.35, 0.55, 0.65}},
    {.id = 15, .weight = 0.961, .cx = 0.38, .area = 2, .litros = 1, .valvulas = 16, .comando = sohc, .torque = 140,
     .hp = 71, .max_rpm = 5750, .gears = {9, 6.1, 3.7, 2.6, 2}, .cooling = {0.0065, 0.35, 0.55, 0.65}},
    {.id = 16, .weight = 0.845, .cx = 0.35, .area = 2, .litros = 1, .valvulas = 8, .comando = sohc, .torque = 130,
     .hp = 50, .max_rpm = 5800, .gears = {9, 6.1, 3.7, 2.6, 2}, .cooling = {0.0065, 0.35, 0.55, 0.65}},
    {.id = 17, .weight = 0.845, .cx = 0.35, .area = 1.9, .litros = 1, .valvulas = 8, .comando = sohc, .torque = 93,
     .hp = 60, .max_rpm = 6000, .gears = {9, 6.1, 3.7, 2.6, 2}, .cooling = {0.0065, 0.35, 0.55, 0.65}},
    {.id = 18, .weight = 0.923, .cx = 0.36, .area = 2, .litros = 1.6, .valvulas = 8, .comando = sohc, .torque = 124,
     .hp = 67, .max_rpm = 5750, .gears = {9, 6.1, 3.7, 2.6, 1.9}, .cooling = {0.0065, 0.35, 0.55, 0.65}},
    {.id = 19, .weight = 0.923, .cx = 0.32, .area = 2.2, .litros = 2, .valvulas = 8, .comando = sohc, .torque = 170,
     .hp = 67, .max_rpm = 5200, .gears = {9, 6.1, 3.5, 2.4, 1.8}, .cooling = {0.0065, 0.35, 0.55, 0.65}},
    {.id = 20, .weight = 0.923, .cx = 0.4, .area = 1.9, .litros = 1.4, .valvulas = 8, .comando = ohc, .torque = 128,
     .hp = 68, .max_rpm = 5800, .gears = {9, 6.1, 3.7, 2.2}, .cooling = {0.0065, 0.35, 0.55, 0.65}},
    {.id = 21, .weight = 1.007, .cx = 0.32, .area = 2, .litros = 1.4, .valvulas = 8, .comando = sohc, .torque = 124,
     .hp = 88, .max_rpm = 6500, .gears = {9.5, 5.9, 3.3, 2.5, 2}, .cooling = {0.0065, 0.35, 0.55, 0.65}},
    {.id = 22, .weight = 1.335, .cx = 0.45, .area = 1.7, .piston = 5, .litros = 2.4, .valvulas = 20, .comando = dohc,
     .torque = 280, .hp = 160, .max_rpm = 7000, .gears = {9.35, 5.9, 3.3, 2.35, 1.8},
     .cooling = {0.0065, 0.35, 0.55, 0.65}},
    {.id = 23, .weight = 0.985, .cx = 0.4, .area = 2, .litros = 1.6, .valvulas = 8, .comando = sohc, .torque = 140,
     .hp = 92, .max_rpm = 6250, .gears = {9, 5.8, 3.4, 2.6, 1.95}, .cooling = {0.0065, 0.35, 0.55, 0.65}},
    {.id = 24, .weight = 1.37, .cx = 0.45, .area = 2.2, .piston = 6, .litros = 4.1, .valvulas = 12, .comando = ohv,
     .torque = 280, .hp = 135, .max_rpm = 5000, .gears = {7, 5, 2.5, 1.65}, .cooling = {0.0065, 0.35, 0.55, 0.65}},
    {.id = 25, .weight = 1.47, .cx = 0.47, .area = 2.2, .piston = 6, .litros = 4.1, .valvulas = 12, .comando = ohv,
     .torque = 280, .hp = 135, .max_rpm = 5000, .gears = {7, 5, 2.5, 1.65}, .cooling = {0.0065, 0.35, 0.55, 0.65}},
    {.id = 26, .weight = 1.15, .cx = 0.37, .area = 2, .litros = 2, .valvulas = 8, .comando = sohc, .torque = 170,
     .hp = 127, .max_rpm = 6400, .gears = {9, 5, 3.3, 2.3, 1.75}, .cooling = {0.0065, 0.35, 0.55, 0.65}},
    {.id = 27, .weight = 1.032, .cx = 0.38, .area = 2.2, .litros = 1, .valvulas = 8, .comando = sohc, .torque = 146,
     .hp = 66, .max_rpm = 5750, .gears = {9, 5, 3.6, 2.6, 2.1}, .cooling = {0.006, 0.3, 0.5, 0.6}},
    {.id = 28, .weight = 1.279, .cx = 0.5, .area = 1.7, .litros = 1.8, .valvulas = 20, .comando = dohc, .torque = 210,
     .hp = 180, .max_rpm = 6000, .gears = {8, 4.15, 3, 2.15, 1.55}, .cooling = {0.0085, 0.55, 0.65, 0.75}},
    {.id = 29, .weight = 1.317, .cx = 0.31, .area = 2.2, .litros = 2, .valvulas = 16, .comando = dohc, .torque = 357,
     .hp = 230, .max_rpm = 6500, .gears = {9.35, 6, 3.5, 2.5, 1.8, 1.6}, .cooling = {0.0095, 0.75, 0.85, 1}},
    {.id = 30, .weight = 1.327, .cx = 0.32, .area = 2.2, .litros = 2, .valvulas = 16, .comando = dohc, .torque = 190,
     .hp = 145, .max_rpm = 6250, .gears = {8, 4.15, 3, 2.15, 1.8}, .cooling = {0.0085, 0.55, 0.65, 0.75}},
    {.id = 31, .weight = 0.951, .cx = 0.36, .area = 2, .piston = 3, .litros = 1, .valvulas = 3, .comando = dohc,
     .torque = 165, .hp = 105, .max_rpm = 6500, .gears = {8, 4.15, 3.5, 2.6, 2.2},
     .cooling = {0.0085, 0.55, 0.65, 0.75}},
    {.id = 32, .weight = 1.22, .cx = 0.45, .area = 2.2, .litros = 2, .valvulas = 16, .comando = dohc, .torque = 210,
     .hp = 180, .max_rpm = 6500, .gears = {8, 4.15, 3.2, 2.6, 1.9}, .cooling = {0.0085, 0.55, 0.65, 0.75}},
    {.id = 33, .weight = 1.278, .cx = 0.4, .area = 2, .litros = 1.6, .valvulas = 16, .comando = sohc, .torque = 145,
     .hp = 127, .max_rpm = 6800, .gears = {8, 4.15, 3.5, 2.6, 2.15}, .cooling = {0.0085, 0.55, 0.65, 0.75}},
    {.id = 34, .weight = 1.263, .cx = 0.38, .area = 2.2, .litros = 1.4, .valvulas = 16, .comando = dohc, .torque = 206,
     .hp = 152, .max_rpm = 6000, .gears = {8, 4.15, 3, 2.15, 1.65}, .cooling = {0.0085, 0.55, 0.65, 0.75}},
    {.id = 35, .weight = 1.64, .cx = 0.42, .area = 2.4, .piston = 6, .litros = 3.3, .valvulas = 24, .comando = dohc,
     .torque = 310, .hp = 245, .max_rpm = 7000, .gears = {9.35, 6, 3.5, 2.5, 1.8, 1.75},
     .cooling = {0.0095, 0.65, 0.75, 0.85}},
    {.id = 36, .weight = 1.281, .cx = 0.38, .area = 2.1, .litros = 2, .valvulas = 16, .comando = dohc, .torque = 205,
     .hp = 150, .max_rpm = 6250, .gears = {9.35, 6, 3.7, 2.7, 2.2, 1.8}, .cooling = {0.0085, 0.55, 0.65, 0.75}},
    {.id = 37, .weight = 1.1, .cx = 0.33, .area = 1.8, .litros = 1.4, .valvulas = 8, .comando = sohc, .torque = 147,
     .hp = 110, .max_rpm = 6500, .gears = {8, 4.15, 3.3, 2.6, 2.1}, .cooling = {0.0085, 0.55, 0.65, 0.75}},
    {.id = 38, .weight = 1.17, .cx = 0.4, .area = 1.9, .litros = 1, .valvulas = 8, .comando = sohc, .torque = 124,
     .hp = 86, .max_rpm = 6250, .gears = {8, 4.15, 3, 2.15, 1.65}, .cooling = {0.0085, 0.55, 0.65, 0.75}},
    {.id = 39, .weight = 1.59, .cx = 0.45, .area = 2, .litros = 2, .valvulas = 16, .comando = dohc, .torque = 366,
     .hp = 295, .max_rpm = 7600, .gears = {9.35, 6, 3.8, 2.9, 2.2, 1.85}, .cooling = {0.0095, 0.75, 0.85, 1}},
    {.id = 40, .weight = 1.522, .cx = 0.5, .area = 2.2, .litros = 2, .valvulas = 16, .comando = dohc, .torque = 230,
     .hp = 200, .max_rpm = 8400, .gears = {9, 5.9, 4, 3, 2.5, 2}, .cooling = {0.0095, 0.7, 0.85, 1}},
    {.id = 41, .weight = 1.1, .cx = 0.4, .area = 1.9, .litros = 2, .valvulas = 8, .comando = sohc, .torque = 170,
     .hp = 121, .max_rpm = 6500, .gears = {7, 4.4, 3, 2.5, 1.8}, .cooling = {0.0095, 0.7, 0.85, 1}},
    {.id = 42, .weight = 1.05, .cx = 0.41, .area = 1.8, .litros = 1.8, .valvulas = 8, .comando = ohc, .torque = 147,
     .hp = 98, .max_rpm = 5600, .gears = {9, 6.1, 3.7, 2.5, 1.9}, .cooling = {0.0095, 0.7, 0.85, 1}},
    {.id = 43, .weight = 1.345, .cx = 0.37, .area = 2, .litros = 2.2, .valvulas = 16, .comando = dohc, .torque = 188,
     .hp = 136, .max_rpm = 6800, .gears = {9, 6.1, 3.5, 2.4, 1.85}, .cooling = {0.0095, 0.7, 0.85, 1}},
    {.id = 44, .weight = 1.08, .cx = 0.36, .area = 1.9, .litros = 1.6, .valvulas = 16, .comando = dohc, .torque = 150,
     .hp = 160, .max_rpm = 8000, .gears = {9, 6.1, 3.5, 2.4, 1.85}, .cooling = {0.0095, 0.7, 0.85, 1}},
    {.id = 45, .weight = 1.476, .cx = 0.45, .area = 2, .litros = 2, .valvulas = 16, .comando = dohc, .torque = 260,
     .hp = 230, .max_rpm = 6500, .gears = {9.35, 6, 3.6, 2.7, 2.15, 1.85}, .cooling = {0.0095, 0.7, 0.85, 1}},
    {.id = 46, .weight = 2.09, .cx = 0.6, .area = 2.2, .piston = 8, .litros = 6.2, .valvulas = 16, .comando = ohv,
     .torque = 580, .hp = 432, .max_rpm = 6600, .gears = {9.35, 6, 3.7, 2.7, 2, 1.8},
     .cooling = {0.0095, 0.7, 0.85, 1}},
    {.id = 47, .weight = 1.32, .cx = 0.4, .area = 2, .litros = 2, .valvulas = 16, .comando = dohc, .torque = 210,
     .hp = 180, .max_rpm = 6500, .gears = {8, 4.15, 3, 2.15, 1.7}, .cooling = {0.0095, 0.7, 0.85, 1}},
    {.id = 48, .weight = 1.32, .cx = 0.37, .area = 2, .litros = 1.6, .valvulas = 16, .comando = dohc, .torque = 148,
     .hp = 110, .max_rpm = 6500, .gears = {9.35, 6, 3.7, 2.7, 2.2, 1.8}, .cooling = {0.0095, 0.7, 0.85, 1}},
    {.id = 49, .weight = 1.365, .cx = 0.42, .area = 2, .piston = 6, .litros = 1.6, .valvulas = 16, .comando = dohc,
     .torque = 245, .hp = 192, .max_rpm = 6500, .gears = {9.35, 6, 3.7, 2.7, 2, 1.8},
     .cooling = {0.0095, 0.7, 0.85, 1}},
    {.id = 50, .weight = 1.092, .cx = 0.44, .area = 1.9, .litros = 1.6, .valvulas = 8, .comando = ohv, .torque = 122,
     .hp = 69, .max_rpm = 5500, .gears = {9, 6, 3.7, 2.7, 2}, .cooling = {0.0085, 0.55, 0.65, 0.75}},
    {.id = 51, .weight = 1.125, .cx = 0.42, .area = 1.9, .litros = 1.8, .valvulas = 8, .comando = ohc, .torque = 153,
     .hp = 106, .max_rpm = 6000, .gears = {9, 6, 3.7, 2.7, 2}, .cooling = {0.008, 0.5, 0.6, 0.7}},
    {.id = 52, .weight = 0.8, .cx = 0.45, .area = 1.7, .litros = 1.3, .valvulas = 8, .comando = sohc, .torque = 106,
     .hp = 72, .max_rpm = 6500, .gears = {9, 6, 3.7, 2.38}, .cooling = {0.0085, 0.55, 0.65, 0.75}},
    {.id = 53, .weight = 1, .cx = 0.4, .area = 1.9, .litros = 1, .valvulas = 8, .comando = sohc, .torque = 124,
     .hp = 86, .max_rpm = 6250, .gears = {8, 4.15, 3, 2.15, 1.65}, .cooling = {0.0085, 0.55, 0.65, 0.75}},
    {.id = 54, .weight = 1.323, .cx = 0.5, .area = 1.9, .piston = 8, .litros = 4.7, .valvulas = 16, .comando = ohv,
     .torque = 382, .hp = 200, .max_rpm = 5500, .gears = {9, 6, 3.7, 2.4}, .cooling = {0.009, 0.6, 0.7, 0.9}},
    {.id = 55, .weight = 1.42, .cx = 0.35, .area = 2.2, .litros = 2, .valvulas = 16, .comando = dohc, .torque = 270,
     .hp = 184, .max_rpm = 7000, .gears = {9.35, 7, 5.5, 3, 2.5, 2.3, 1.9}, .cooling = {0.008, 0.5, 0.6, 0.7}},
    {.id = 56, .weight = 1.295, .cx = 0.32, .area = 1.9, .litros = 2, .valvulas = 16, .comando = dohc, .torque = 290,
     .hp = 213, .max_rpm = 7500, .gears = {9.35, 7, 5.5, 3, 2.4}, .cooling = {0.008, 0.5, 0.6, 0.7}},
    {.id = 57, .weight = 1.295, .cx = 0.38, .area = 1.8, .litros = 1.6, .valvulas = 16, .comando = dohc, .torque = 220,
     .hp = 165, .max_rpm = 6800, .gears = {9.35, 6, 3.7, 2.7, 2.2, 1.8}, .cooling = {0.0085, 0.55, 0.65, 0.75}},
    {.id = 58, .weight = 1.317, .cx = 0.31, .area = 2.2, .litros = 2, .valvulas = 16, .comando = dohc, .torque = 357,
     .hp = 230, .max_rpm = 6500, .gears = {9.35, 6, 3.5, 2.5, 1.8, 1.6}, .cooling = {0.0095, 0.75, 0.85, 1}},
    {.id = 59, .weight = 1.359, .cx = 0.5, .area = 2.2, .litros = 2.4, .valvulas = 16, .comando = dohc, .torque = 230,
     .hp = 200, .max_rpm = 8200, .gears = {9, 5.9, 4, 3, 2.5, 2}, .cooling = {0.0095, 0.7, 0.85, 1}},
    {.id = 60, .weight = 2.104, .cx = 0.5, .area = 2.4, .piston = 6, .litros = 3.6, .valvulas = 24, .comando = dohc,
     .torque = 350, .hp = 277, .max_rpm = 7150, .gears = {9.35, 6, 4.6, 3.5, 2.7, 1.8},
     .cooling = {0.0095, 0.7, 0.85, 1}},
    {.id = 100, .weight = 0.85, .cx = 0.35, .litros = 2, .valvulas = 8, .comando = sohc, .torque = 64, .hp = 115,
     .max_rpm = 6000, .gears = {7, 4.5, 3.3, 2.4, 1.8}, .cooling = {0.0075, 0.45, 0.55, 0.65}},
    {.id = 102, .weight = 1.196, .cx = 0.4, .area = 2.2, .litros = 1.7, .valvulas = 8, .comando = ohv, .torque = 130,
     .hp = 65, .max_rpm = 5000, .gears = {9, 6.1, 3.7, 2.4}, .cooling = {0.0055, 0.25, 0.35, 0.45}},
};

// Stands in for a model without a row, such as 101. It has the weight, drag, power, gears and
// cooling of row 1 but a torque of 77 instead of 120, and it gives no area, valves or camshaft, so
// those stay as the car had them. Its id of 0 has no row in car_models.cpp either, which makes
// find_car_model fall back on any_model in turn.
constexpr ai_row any_car{.id = 0, .weight = 0.796, .cx = 0.35, .litros = 1.6, .torque = 77, .hp = 58, .max_rpm = 5000,
    .gears = {9, 6.1, 3.7, 2.4}, .cooling = {0.0035, 0.15, 0.25, 0.35}};
// clang-format on

}  // namespace

// Overwrites the car in place and reports nothing, not even when the model is unknown. It does not
// itself assign tank, espaco_litros, autorized_blower, dazauto or _aderencia, which GetCar does,
// so a car_state that is used again for a rival can still carry those from the car it was before.
void GetCarIA(car_state& car, int model) {
    // A reference is enough, as the rows and any_car are constants that outlive the call.
    const ai_row& row = find_row(cars, model, any_car);
    // Asks with row.id and not with model, so that body and figures belong together. For model 101
    // the row is any_car, the id is 0, and the car gets the picture and drive of any_model,
    // although car_models.cpp does have a row 101 with a picture of its own.
    const car_model& body = find_car_model(row.id);
    car.picture = body.picture;
    // Driven wheels are kept only in car_models.cpp, so a change there reaches both the player's
    // cars and the computer's. calculate_wheelie depends on it too, as can_lift wants rear_drive.
    car.drive = body.drive;
    car.weight = row.weight;
    car.cx = row.cx;
    // A car that was model 10 with 3.5 m² and now becomes model 100 keeps 3.5, since row 100 gives
    // no area. Set area_frontal before the call where that matters.
    if (row.area) car.area_frontal = row.area;
    // Gets the whole row. Torque, hp, the rev limits, gears and cooling are read by no other line
    // here, so this call is their only way into the car.
    set_engine_figures(car, row);
    // Valves and camshaft come after the engine figures, so a value from the row is the one that
    // stays. With any_car both tests fail and neither is written here.
    if (row.valvulas) car.valvulas = row.valvulas;
    if (row.comando) car.comando_type = row.comando;
    // Put back to 0 for each model, as GetCar does, so nothing is left from an earlier car.
    car.ef = 0;
    // The same for every model; the table has no field for it.
    car.value_clutch = 1.5;
    // Comes last, so the 0 holds whatever the steps above did. It changes the build inside the
    // car, which means that a fuel chosen before this call is lost for models 3, 4 and 5 and has
    // to be chosen after it.
    if (row.no_fuel_kind) car.build.fuel = 0;
}

}  // namespace tavrelo
