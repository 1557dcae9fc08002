// What holds for every car, whoever drives it. The player's model (car/driving.h) and those of the computer's cars
// (ai/) are made of these pieces, each with numbers of its own.
//
// Amounts are for a frame of 1/60 s. Some constants read as if weights were kilograms, while they are tonnes: the cars
// have been balanced with them as they are.
#pragma once
#include <array>
#include <span>

#include "car/car_state.h"

namespace tavrelo {

constexpr double top_speed = 400;        // km/h
constexpr double kmh_for_a_pixel = 2.7;  // a frame
constexpr double temp_max = 130;         // °C; an engine can get 20 hotter
constexpr double temp_rise_rate = 0.025;

// Like std::clamp, for numbers that come from a file: what is no number becomes the least, and the bounds may cross.
constexpr double bounded(double value, double least, double most) {
    return value > least ? (value < most ? value : most) : least;
}
constexpr double share(double value) { return bounded(value, 0, 1); }

// A row of a table by a level from 0. A level that there is not has the first row.
template <std::size_t size, class Value>
constexpr const Value& by_level(const Value (&values)[size], double level) {
    return values[level > 0 && level < size ? std::size_t(level) : 0];
}
// By the gear, from the first. The last value holds for all further gears.
double by_gear(std::span<const double> values, int gear);

void glide(double& value, double goal, double f);  // by the share f of the way in each 60-fps frame
bool happens(double share);                        // in this share of all cases

constexpr bool has_fuel_to_start(const CarData& record) { return record.fuel_capacity > 1; }

constexpr bool is_turbocharger(double kind) { return kind >= 1 && kind <= 6; }  // a single one
constexpr bool is_supercharger(double kind) { return kind >= 7 && kind <= 9; }

// --- Engine and gearbox. `limit` is the rev limit.

double rev_limit(const CarData& record);
double speed_in(const car_state& car, int gear, double limit);  // km/h at which that gear reaches it
double road_rpm(const car_state& car, double limit);            // what the wheels ask of the engine in this gear
double peak_rpm(double camshaft, double limit);                 // where that camshaft pulls best

// How the curves of an engine are bent.
struct curve_rules {
    bool character = true;                       // whether it matters where the camshaft lies
    double below_half = 0.9, from_half = 1.05;   // factors of the graduated camshaft, by the engine speed
    double most_power = 1.2, most_torque = 1.2;  // shares of the peaks
};
constexpr int graduated_cam = 3;
// Sets hp and torque for the present engine speed; sharp camshafts make heat.
void follow_curves(car_state& car, double limit, double camshaft, const curve_rules& rules = {});
void switch_to_high_cam(car_state& car, double limit, bool pulling);  // some engines do, above 5000 rev/min
void follow_road(car_state& car, double limit);  // pulling in gear, the engine comes to the speed of the wheels
void rev_in_gear(car_state& car, std::span<const double> by_gears, double throttle = 1);
constexpr std::array<double, 7> racing_revs{1, 0.4, 0.25, 0.15, 0.1, 0.09, 0.05};
void hit_limiter(car_state& car, double limit, int least_drop = 250, int most_drop = 550);
double limiter_begins(const car_state& car, double limit);
void heat_at_limiter(car_state& car, double limit);
void lose_boost_in_shift(car_state& car, double limit);
void let_clutch_in(car_state& car, double pace);

// --- Resistance.

struct mod_scoring {
    double smallest_turbo = 1;  // that counts
    double all_wheels = 0.8;
    double fuels[5] = {0, 0, 1, 2.5, 4.5};
};
double mod_points(const CarData& build, double tracao, const mod_scoring& scoring = {});
double air_drag(const car_state& car);                           // km/h, before the speed's own factor
double drag_factor(const car_state& car, bool may_push = true);  // that factor for racing cars
double rolling_drag(const car_state& car);
double drag_in_gear(const car_state& car);  // while the engine does not pull

// --- Acceleration: pull() times what the driver's tables say, plus grip(), is _acceleration.

struct pull_rules {
    double aspirated = 0.6;  // what the factor of an engine without boost begins with
    double weight = 750;     // divides, with the weight
};
double pull(const car_state& car, const pull_rules& rules = {});
double power_band(const car_state& car, double limit, double least);  // 1 near the camshaft's peak

// By the driven wheels, front first.
struct traction_table {
    double by_speed[3][6];  // below 60, 100, 140, 180, 220 km/h, and above
    struct step {
        double above, factor;  // Nm
    } launch[3][4];
};
double traction(const car_state& car, double tracao, const traction_table& table);  // of a tuned car; else 1

double grip(const car_state& car);  // tyres, drivetrain, boost and nitrous, less wheelspin and wheelie: -10..20
void gather_speed(car_state& car);  // by _acceleration, as far as the gear goes

// --- Boost.

void note_gear_change(car_state& car);
double spool_rate(const car_state& car, double limit, double displacement_base);  // bar
double bleed_rate(const car_state& car);                                          // bar
void add_boost(car_state& car, double power_base, double torque_base);            // to hp and torque
void bleed_when_lugging(car_state& car, double limit);
void blow_off(const CarData& build, double gain);  // the valve's sound

// --- Heat and wear.

double engine_heat(const car_state& car, double limit, double by_power = 0.2);  // °C
struct cooling_rules {
    double slow, fast, fastest, by_speed;  // up to 50 km/h, up to 150, above; and there for each 100 km/h
    bool band_of_115;
};
void cool(car_state& car, const cooling_rules& rules);
void scale_output(car_state& car, double factor);
void weaken_by_wear(car_state& car, const CarData& health, double limit);  // pistons and camshaft
double rods_knock(const CarData& health);                                  // how loud, 0 in most frames
void shake_by_crankshaft(car_state& car, const CarData& health, double limit, double time);

// --- The body.

void turn_wheels(car_state& car, double by);  // sets hspd, and turns them by so many degrees for a pixel
enum class leaning { back, forward, level };
void pitch(car_state& car, leaning how);

}  // namespace tavrelo
