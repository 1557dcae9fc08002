/*
 * Paints the dials from the driving state and the car's record. draw() moves the needles first, so
 * that the dials show this frame's values, then draws panel, tachometer, speedometer and small
 * gauges, the later ones over the earlier. Between frames it keeps just the trailing needle values
 * and whether they were ever set. Each call moves the needles a step, so a second call in a frame
 * would make them faster.
 */
#include "player/cluster.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "car/physics.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/text.h"
#include "frontend/state.h"
#include "player/display.h"
#include "player/state.h"

namespace tavrelo {

namespace {

constexpr point tachometer{543, 631}, speedometer{732, 631};
constexpr double large = 0.4, medium = 0.25, small = 0.14;  // scales of the dials
constexpr double hot = 110;                                 // °C

void draw_at(sprite picture, double frame, point at, double scale, double angle = 0) {
    draw_sprite(picture, frame, at.x, at.y, {.xscale = scale, .yscale = scale, .angle = angle});
}
void draw_lamp(sprite lamp, point at, double scale) { draw_at(lamp, 1, at, scale); }
void draw_needle(point hub, double scale, double angle) {
    // The needle's frame changes with the same switch that lights the spr_hud_light lamp.
    draw_at("spr_modern_hud_point", driving.farol, hub, scale, angle);
}
void write(point at, std::string_view text, double scale, color fill = white) {
    draw_text_t_color(at.x, at.y, text, scale, scale, 0, fill, {.face = &Montserrat_Italic});
}

// Degrees that the needle has come: the last 40 °C take as much room as the first 90.
double heat_sweep() {
    double temp = bounded(driving.temp, 0, temp_max);
    // At 110 °C this gives 90 + 2.25 * 20 = 135 degrees.
    return temp <= 90 ? temp : 90 + 2.25 * (temp - 90);
}

void draw_panel(const CarData& record) {
    bool carburettor = record.carburador > 0;
    if (carburettor) {
        draw_sprite("spr_hud_afr", 0, 640, 605, {.xscale = 0.25, .yscale = 0.2});
        write({638, 575}, "AFR", 0.5);
        write({638, 589}, fmt::format("{:.1f}", driving.afr), 0.7);
    }
    // Drawn after the air-fuel reading, so it lies over it; frame 0 is the one for cars with a
    // carburettor.
    draw_sprite("spr_molde2", !carburettor, 645, 660, {.yscale = 1.2});
}

void draw_lamps(const CarData& record) {
    bool suffers = driving.engine && (driving.rpm > driving.max_rpm - 100 || driving.temp > temp_max);
    if (suffers || (driving.quebrado && !in_room("Garage"))) draw_lamp("spr_hud_engine", {732, 585}, 0.2);
    // The engine lamp above may also burn for a broken car whose engine is off. The lamps below
    // need it running.
    if (!driving.engine) return;
    if (driving.key_brake) draw_lamp("spr_hud_warn", {498, 631}, 0.3);
    if (driving.farol) draw_lamp("spr_hud_light", {697, 631}, 0.2);
    if (driving.key_up && (pump_too_weak(record) || record.fuel_capacity < 5))
        draw_lamp("spr_fuel_hud", {762, 631}, 0.1);
}

}  // namespace

void cluster::draw(const CarData& record) {
    driving.velocimetro = 0;
    move_needles();
    draw_panel(record);
    draw_tachometer(record);
    draw_speedometer(record);
    draw_small_dials(record);
    // The amount is rounded down first, as the format alone would show a remaining 0.6 as 1.
    if (record.nitro != 0 && record.nitro_capacity > 0)
        draw_text_outline_transformed(638, 695, fmt::format("N2O: {:.0f}", std::floor(record.nitro_capacity)), black,
                                      white, 1, 0.6, 0.6, {.face = &Montserrat_Italic});
}

void cluster::move_needles() {
    auto follow = [&](double& value, double goal, double share) {
        // The first call uses a share of 1, so the needles start at the true values instead of
        // sweeping up from 0.
        value = lerp(value, goal, shown_before_ ? share : 1);
    };
    follow(_valuerpm, driving.rpm, 0.35);
    // A second step in the same frame: a needle 1000 rpm behind is 650 behind after the first and
    // 292.5 after this one.
    if (driving._maquina_rpm) follow(_valuerpm, driving.rpm, 0.55);
    follow(_valuekmh, shown_speed(), 0.35);
    // Pressure below zero leaves the needle at zero.
    follow(_valueturbo, std::max(driving.turbo_pressure, 0.0), 0.15);
    shown_before_ = true;
}

void cluster::draw_tachometer(const CarData& record) const {
    // The comparisons add up to the frame: 6000 gives 0, 7000 gives 1, 8500 gives 2 and 10000
    // gives 3.
    draw_at("spr_hud_rpm", (record.rpm >= 6001) + (record.rpm >= 8000) + (record.rpm >= 10000), tachometer, large);
    fill_box({553, 590, 568, 610}, rgb(17, 18, 19), 1, 4);
    write({533, 600}, record.at == 1 ? "AT" : "MT", 0.9);
    if (record.at == 1 && driving.launchcontrol) draw_lamp("spr_launch", {568, 631}, 0.23);
    char gear = shown_gear(record);
    // A single char has no terminator, so its length is passed along.
    write({560, 600}, {&gear, 1}, 0.75, amber);
    draw_sprite("spr_bg_odd", 0, 543, 663, {.xscale = 0.3, .yscale = 0.2});
    write({543, 663}, number_text(record.odd), 0.45);

    // 0 at idle and 1 at the maximum; the lower bound of 1 avoids a division by zero when both are
    // equal.
    double revs = (_valuerpm - driving.min_rpm) / std::max(driving.max_rpm - driving.min_rpm, 1.0);
    // The sweep is 28 degrees for every 1000 of the maximum. With an idle of 1000 and a maximum of
    // 8000, 4500 rpm is half of 224 degrees, so the needle stands at 154 - 112 = 42.
    draw_needle(tachometer, large, (driving.engine ? 154 : 155) - revs * 28 * driving.max_rpm / 1000);
}

void cluster::draw_speedometer(const CarData& record) const {
    draw_at("spr_hud_kmh", !frontend.mph, speedometer, large);
    draw_lamps(record);
    if (time_to_shift() && driving.temp < temp_max && driving.rpm < driving.max_rpm)
        draw_text_outline_transformed(732, 580, "SHIFT", ink, rgb(255, 255, 0), 2, 0.8, 0.8,
                                      {.face = &LM, .v = valign::top});
    write({732, 668}, speed_unit(), 0.6, coral);
    // The dial spans 330 degrees for 300 of either unit, as move_needles() has already converted
    // the speed: 150 gives 15 degrees.
    double angle = 180 - _valuekmh / 300 * 330;
    // In reverse the speed is below zero: -20 gives 202 degrees, and negated that is the same
    // place as 158, where +20 stands going forward.
    draw_needle(speedometer, large, driving.gear == -1 ? -angle : angle);
}

// The boost gauge takes the place of the fuel, which then shares that of the temperature.
void cluster::draw_small_dials(const CarData& record) const {
    // The needles below turn opposite ways for it: with boost a full tank gives 0 degrees and an
    // empty one 180, without boost -90 and 90.
    double fuel = share(record.fuel_capacity / driving.tank);
    if (record.turbo != 0) {
        draw_at("spr_hud_temp_N", driving.temp >= hot, {435, 685}, small);
        draw_needle({435, 685}, small, heat_sweep() - 180);
        draw_at("spr_hud_gas", record.fuel_capacity <= 10, {375, 685}, small);
        draw_needle({375, 685}, small, 180 * (1 - fuel));
        draw_at("spr_hud_turbo", driving.turbo_pressure > driving.turbo_max_perm, {895, 665}, medium);
        // No boost gives 83 degrees, a pressure of 1 gives 0, and 2 gives -83.
        draw_needle({895, 665}, medium, 83 - 83 * _valueturbo);
    } else {
        draw_at("spr_hud_temp", driving.temp >= hot, {385, 665}, medium);
        draw_needle({385, 660}, medium, 90 - heat_sweep());
        draw_at("spr_hud_gas_2", record.fuel_capacity < 5, {895, 665}, medium);
        draw_needle({895, 660}, medium, 90 - 180 * fuel);
    }
}

}  // namespace tavrelo
