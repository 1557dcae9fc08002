// How much air an engine wants with its fuel, and the maps that say how much fuel it gets.
#pragma once
#include <span>

namespace tavrelo {

// Between rich and lean.
struct mixture_window {
    double low, high;

    double middle() const { return (low + high) / 2; }
    bool holds(double value) const { return value >= low && value <= high; }
};
enum class engine_load { idling, boosted, pulling };

// A fuel that there is not counts as gasoline.
const mixture_window& lambda_window(double fuel, engine_load load);
const mixture_window& afr_window(double fuel, engine_load load);  // parts of air to one of fuel

struct carburettor {
    double best_jet, sensitivity;
};
// By level, from 1.
inline constexpr carburettor carburettors[] = {{38, 0.018}, {42, 0.022}, {46, 0.026}, {48, 0.03},
                                               {50, 0.034}, {53, 0.038}, {56, 0.042}, {60, 0.048}};
constexpr int first_with_two_bodies = 3;

// The points of a map lie evenly from one end of its axis to the other; beyond them it stays level.
double interpolar_mapa_linear(std::span<const double> map, double at, double from, double to);
inline double at_rpm(std::span<const double> map, double rpm) { return interpolar_mapa_linear(map, rpm, 800, 8000); }
inline double at_boost(std::span<const double> map, double bar) { return interpolar_mapa_linear(map, bar, -0.8, 4); }

// Percent that the record's maps ask of the smallest injectors: the main map alone, and with its corrections.
struct CarData;
double base_injection(const CarData& record, double rpm, double boost);
double mapped_injection(const CarData& record, double rpm, double boost);

}  // namespace tavrelo
