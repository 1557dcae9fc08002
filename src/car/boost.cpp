// Turbos, superchargers and nitrous.
#include <algorithm>
#include <cmath>

#include "car/breakdown.h"
#include "car/stages.h"
#include "frame/state.h"

namespace tavrelo {

namespace {

bool under_load(const car_state& car) { return car.key_up && car.clutch == 0; }

// A single turbo needs exhaust to get going; the others blow from idle on.
void spool(car_state& car, double limit, const driving_rules& rules) {
    double& pressure = car.turbo_pressure;
    const double kind = car.build.turbo;
    const bool single = is_turbocharger(kind);
    // Below this speed a turbocharger loses pressure even with the pedal down: with a limit of
    // 7800 that is under 3000 rev/min.
    if (single && car.rpm < limit / 2.6) pressure -= bleed_rate(car) * frame.dt;
    if (under_load(car)) {
        // The graduated cam delays the build-up: with a limit of 7800 it starts near 3390 instead
        // of 3000.
        double wakes_at = limit / (rules.whims && car.build.comando == graduated_cam ? 2.3 : 2.6);
        // Only ignition behind 0 helps the turbo: -10 degrees makes it build up 1.5 times as fast,
        // any advance leaves it at 1.
        double by_late_ignition = 1 + std::max(-car.ignicao, 0.0) / 20;
        if (!single || car.rpm >= wakes_at) pressure += spool_rate(car, limit, 1.5) * by_late_ignition * frame.dt;
    } else {
        if (car.rpm >= 1250) pressure = bounded(pressure, 0, car.turbo_max_pressure);
        // A supercharger is tied to the engine, so off load it glides to its share of the revs,
        // half the pressure at half the limit. A turbocharger just bleeds.
        if (is_supercharger(kind)) glide(pressure, car.rpm / limit * car.turbo_max_pressure, 0.15);
        else pressure -= bleed_rate(car) * frame.dt;
    }
    // Changing up too early costs two thirds of the boost: with a limit of 7800, at 6000 rev/min
    // or less, 1.2 bar falls to 0.4.
    if (single && car.key_next && car.key_clutch && car.gear > 1 && car.rpm <= limit / 1.3) pressure /= 3;
}

// Once for each notice.
void harm_turbo(car_state& car, CarData& record) {
    double excess = car.turbo_pressure - car.turbo_max_perm;
    // Heat lowers what the turbo takes. One that bears 1 bar suffers above 1.2 bar once the engine
    // is over 115 °C, but only above 1.5 bar when it is cooler.
    bool too_much = (excess > 0.2 && car.temp > 115) || car.turbo_pressure > car.turbo_max_perm * 1.5;
    if (!too_much || first<alert_turbo>()) return;
    auto& notice = create<alert_turbo>(0, 0, "System");
    // While health is left, the turbo wears by the excess and sheds a tenth of its pressure. It
    // breaks at the next overload after health has run out.
    if (record.vturbo > 0) {
        notice._type = alert_turbo::overloaded;
        wear(record.vturbo, excess);
        car.turbo_pressure *= 0.9;
        return;
    }
    notice._type = alert_turbo::broken;
    // build is a copy of the record, so both are cleared: the record to make the loss last, the
    // copy so that boost() takes the path without a turbo from the next frame on.
    record.turbo = record.turbo_max = car.build.turbo = 0;
    record.vturbo = 100;  // for the next one
    car.turbo_pressure = car.turbo_max_pressure = 0;
}

// The unit has a limit for each gear.
void limit_pressure(car_state& car, const CarData& record) {
    double& pressure = car.turbo_pressure;
    if (std::abs(pressure - car.turbo_max_pressure) <= 0.01) pressure = car.turbo_max_pressure;
    // Only an idling, almost standing car may hold a vacuum under the unit; otherwise the floor is
    // 0.
    bool idles = car.rpm <= car.min_rpm && std::abs(car.kmh) < 1;
    if (record.velkarotech != 1) pressure = bounded(pressure, -0.8, car.turbo_max_pressure);
    else if (car.gear < 0) pressure = 0;
    else pressure = bounded(pressure, idles ? -0.65 : 0, by_gear(record.turbo_vk, car.gear));
}

void charge(car_state& car, CarData& record, const driving_rules& rules) {
    const double limit = rev_limit(record);
    if (car.turbo_pressure >= 0.5 && !under_load(car)) blow_off(record, 1);
    note_gear_change(car);
    spool(car, limit, rules);
    // Runs before limit_pressure(), so the turbo is judged by the pressure it really built and not
    // by the trimmed one.
    if (rules.wears) harm_turbo(car, record);
    if (double excess = car.turbo_pressure - car.turbo_max_perm; excess > 0.1) car.temp += excess * 0.05 * frame.dt;
    limit_pressure(car, record);
    if (car.turbo_pressure > 0) {
        add_boost(car, 0.8, 1.2);
        // Given only when it stands at 0. boost() clears it off load, so it is fixed once for each
        // stretch on the accelerator.
        if (car.key_up && car.turbo_bonus_aderencia == 0) car.turbo_bonus_aderencia = car.turbo_max_pressure / 2;
        // Above 1 bar a supercharger heats more than a turbo: at 1.6 bar the factor is 0.08
        // instead of 0.05.
        double heat = is_supercharger(car.build.turbo) ? car.turbo_max_pressure / 20 : 0.05;
        car.temp += car.turbo_pressure / car.weight * heat * frame.dt;
    }
    if (is_turbocharger(car.build.turbo) && car.key_up && !car.key_clutch) bleed_when_lugging(car, limit);
}

void breathe(car_state& car, double limit) {
    double change = car.rpm / limit / 60 * car.piston * frame.dt;
    // Off load above 1250 rev/min neither branch applies and the pressure holds.
    if (under_load(car)) car.turbo_pressure += change;
    else if (car.rpm <= 1250) car.turbo_pressure -= change;
    car.turbo_pressure = bounded(car.turbo_pressure, -0.6, 0);
    // After harm_turbo() has taken the turbo away the car breathes here, and for as long as the
    // notice shows, any vacuum shrinks by 15% a frame.
    if (auto* notice = first<alert_turbo>(); notice && notice->_type == alert_turbo::broken) car.turbo_pressure *= 0.85;
}

bool unit_has_nitrous(const car_state& car, const CarData& record) {
    return record.velkarotech == 1 && record.nitrovk == 1 && car.gear > 0;
}

}  // namespace

void boost(car_state& car, CarData& record, const driving_rules& rules) {
    if (car.build.turbo != 0) charge(car, record, rules);
    else breathe(car, rev_limit(record));
    // Follows charge(), which looks at the pedal alone and may have given the bonus during a gear
    // change.
    if (!under_load(car)) car.turbo_bonus_aderencia = 0;
    if (car.key_up) car.turbo_pressure = std::max(car.turbo_pressure, 0.0);
}

void fire_nitrous(car_state& car, CarData& record) {
    // A reference: the unit's share for this gear replaces the charge in build and stays there for
    // later readers.
    double& shot = car.build.nitro_charge;
    if (unit_has_nitrous(car, record)) shot = by_gear(record.nitrovk_gear, car.gear);
    if (record.nitro == 0) return;
    if (car.engine && car.key_nitrous && car.clutch == 0 && record.nitro_capacity > 0) {
        // Torque gains more than power: a shot of 0.5 gives 1.2 times the power and 1.3 times the
        // torque.
        car.hp *= 1 + shot * 0.4;
        car.torque *= 1 + shot * 0.6;
        record.nitro_capacity = std::max(0.0, record.nitro_capacity - car._consumo_nitro * shot / 3.5 * frame.dt);
        car.temp -= shot / car.weight * car.rpm / 40000 * frame.dt;  // the gas is cold
    }
    if (!car.key_nitrous || record.nitro_capacity <= 0) {
        car.nitro_bonus_aderencia = 0, car._nitrous_verify = false;
    } else if (car.engine && !car._nitrous_verify) {
        // Set once for each press. The flag keeps the bonus as it is, even if the unit changes the
        // shot with the gear, until the button is released or the bottle is empty.
        car.nitro_bonus_aderencia = shot * by_level({0., 0.8, 1.5, 2.5}, record.tracao), car._nitrous_verify = true;
    }
}

// In the next frame it is as if the driver held the button.
void ask_for_nitrous(car_state& car, const CarData& record) {
    // Both ends of the rev range count as inside, and a gear whose share is 0 asks for nothing.
    car.vk_nitro = car.engine && car.key_up && unit_has_nitrous(car, record) && car.rpm >= record.nitrovk_rpmmin &&
                   car.rpm <= record.nitrovk_rpmmax && by_gear(record.nitrovk_gear, car.gear) != 0;
}

}  // namespace tavrelo
