/*
 * Draws power and torque against rpm as the car is driven, and marks points along them with dots.
 * draw() keeps the last point of each curve in previous_hp and previous_torque, and alarm() sets
 * its dots at those points, so no dot appears until draw() has recorded one. Coming close to the
 * redline sets dyna, which ends both.
 */
#include "workshop/dyno/older_graph.h"

#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/text.h"
#include "frontend/state.h"
#include "player/state.h"

namespace tavrelo {

namespace {

const object_kind<player_dina> car_kind{"player_dina", {{"max_rpm", &player_dina::max_rpm}}};
const object_kind<dyna_object> graph_kind{"dyna_object"};

constexpr box graph{850, 50, 1250, 250};
constexpr color power_colour = rgb(0, 0, 255), torque_colour = rgb(255, 0, 0);

// Trips 50 rpm early: with a limit of 7000 it is true from 6950.
bool at_redline(const player_dina& car) { return driving.rpm >= car.max_rpm - 50; }

// Without boost or nitrous the stock peak reaches a third of the graph's height: 300 of 300 gives
// 300 / 900 * 200, about 67 px. While there is no last point yet, the new one is kept but no line
// is drawn.
void extend(std::optional<point>& last, double x, double value, double stock_peak, color line) {
    double boost = driving.turbo_max_pressure > 0 ? driving.turbo_max_pressure : 1;
    double nitrous = driving.key_nitrous && driving.build.nitro_charge > 0 ? driving.build.nitro_charge : 1;
    point now{x, graph.bottom - value / std::max(stock_peak * boost * 3 * nitrous, 1.0) * graph.height()};
    if (last) draw_line(last->x, last->y, now.x, now.y, line);
    last = now;
}

void leave_dot(const std::optional<point>& at, double down, dyna_register::curve type, double value) {
    if (!at) return;
    auto& dot = create<dyna_register>(at->x, at->y + down, "Dyna");
    dot._type = type, dot._value = value;
}

void write(double x, double y, std::string_view text, double scale = 1) {
    draw_text_t_color(x, y, text, scale, scale, 0, white, {.face = &Montserrat});
}

}  // namespace

void dyna_object::alarm(int) {
    // Set again before the returns below, or the first of them would end the dots for good.
    alarms[0] = 2;
    const player_dina* car = first<player_dina>();
    if (!car || dyna || frontend.esc || driving.rpm <= 1000 || at_redline(*car)) return;
    leave_dot(previous_hp, -25, dyna_register::power, driving.hp);
    leave_dot(previous_torque, 5, dyna_register::torque, driving.torque);
}

void dyna_object::draw() {
    const player_dina* car = first<player_dina>();
    if (!car) return;
    fill_box(graph, rgb(64, 64, 64));
    draw_line(graph.left, graph.bottom, graph.right, graph.bottom, white);
    draw_line(graph.left, graph.top, graph.left, graph.bottom, white);

    dyna = dyna || at_redline(*car);
    if (!dyna && held('W') && driving.rpm > 1000) {
        // The axis runs 2000 rpm past the limit: 7000 of 9000 lies 311 px along the 400.
        double along = graph.left + driving.rpm / (car->max_rpm + 2000) * graph.width();
        extend(previous_torque, along, driving.torque, driving.maxtorque, torque_colour);
        extend(previous_hp, along, driving.hp, driving.maxhp, power_colour);
    }

    write(790, 50, "Torque\n(Nm)");
    fill_circle(810, 110, 10, torque_colour);
    write(800, 250, "HP");
    fill_circle(810, 220, 10, power_colour);
    write(1050, 270, "RPM");
}

void dyna_register::draw() {
    fill_circle(x, y, 3, _type == power ? power_colour : torque_colour);
    // Only a strictly higher dot hides a label, so equal ones both keep theirs.
    for (const dyna_register* other : all<dyna_register>())
        if (other->_type == _type && other->_value > _value) return;
    write(x, y - 15, number_text(_value), 0.5);
}

}  // namespace tavrelo
