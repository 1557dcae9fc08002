/*
 * Moves, places and draws a car relative to the player's, which stands still on screen. Derived
 * cars call the protected helpers for speed, overtaking and bumps; at the end of the step take_row
 * turns the lane into an exact y and chooses near or far size. Drawing uses a gliding copy of y,
 * while the rules compare y itself.
 */
#include "highway/highway_car.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "car/physics.h"
#include "car/smoke.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/dt.h"
#include "frame/sounds.h"
#include "frontend/state.h"
#include "player/driven_car.h"
#include "player/state.h"
#include "render/car.h"

namespace tavrelo {

namespace {

constexpr int between_puffs = 15;  // frames
constexpr sound crashes[][2] = {
    {"snd_batida_1", "snd_engine_broke"}, {"snd_batida_2", "snd_engine_broke2"}, {"snd_batida_3", "snd_engine_broke3"}};

double half_length(vehicle& car) { return car.bounds().width() / 2 * car.state()._scale; }

}  // namespace

void highway_car::created() {
    _buzina = random_int(1, 3);
    // Starts on its row, or the first frames would show it gliding in from 0.
    shown_y_ = y;
    alarms[1] = between_puffs;
}

void highway_car::alarm(int which) {
    // Set again even while the menu is open, so that the smoke resumes afterwards.
    set_alarm(*this, which, between_puffs);
    if (!frontend.esc) smoke();
}

void highway_car::smoke() {
    if (carro <= 2 && car.temp >= 120) let_off_steam(*this, carro);
}

void highway_car::move(double kmh_for_a_pixel_here) {
    car.hspd = car.kmh / kmh_for_a_pixel_here;
    car.angle -= car.hspd * 2.5 * frame.dt;
    // With a divisor of 5, 150 km/h against 100 gives 30 - 20 = 10 px a frame at a dt of 1.
    x += (car.hspd - driving.kmh / kmh_for_a_pixel_here) * frame.dt;
}

void highway_car::find_a_way_past(bool may_honk) {
    const object& own = *first<driven_car>();
    if (may_honk && !driving.phone && own.x > x && own.x - x <= 1200 && same_band(y, own.y)) sound_horn(_buzina);
    // npc_desviar comes last because it tries the change itself; only a failed try makes the car
    // hold back.
    if (_lane_cd <= 0 && closing_in(*this, car.kmh, own, driving.kmh) && !driver().npc_desviar(350)) _recuo = 45;
    if (_lane_cd <= 0 && npc_carro_frente(*this, 900) && !driver().npc_desviar(500)) _recuo = 45;
}

double highway_car::limit_of_row(double first, double second, double third) const {
    // Matches far rows exactly, so a car on a near row gets top_speed.
    return y == npc_lane_y(1) ? first : y == npc_lane_y(2) ? second : y == npc_lane_y(3) ? third : top_speed;
}

void highway_car::run_into(vehicle& other, double rows_apart, double from_kmh) {
    if (other.x > x && other.x - x <= 500 && car.kmh > from_kmh && in_contact(*this, other, rows_apart))
        car.kmh = bounded(car.kmh - lost_in_bump(driving.kmh), 0, top_speed);
}

// Runs after the step, when the lane for this frame is settled.
void highway_car::end_step() { take_row(); }

// Near or far is asked of the near row alone: asked of y, a car beside the player would jump between the two.
void highway_car::take_row(bool at_once) {
    const object* own = first<driven_car>();
    const bool has_lane = _rodovia_pos >= 1 && _rodovia_pos <= 3;
    // In lane 2 the near row is 500, so the car counts as near while the player's y is at most
    // 550.
    is_near_ = own && own->y <= (has_lane ? near_row(_rodovia_pos) : y) + 50;
    if (has_lane) y = is_near_ ? near_row(_rodovia_pos) : npc_lane_y(_rodovia_pos);
    glide(car._scale, is_near_ ? car_scale(carro) : car_scale_ia(carro), at_once ? 1 : 0.25);
    glide(shown_y_, y, at_once ? 1 : 0.25);
}

void highway_car::draw() {
    constexpr double reach = 900;  // px, with its beams
    // Out of view it is not drawn, but its pictures are still requested, to be ready when it
    // returns.
    if (x < view.x - reach || x > view.x + view.width + reach) return void(fetch_car(carro, car.build));
    // y is lent to the drawing and put back, since lanes are recognised by its exact value.
    const double row = std::exchange(y, shown_y_);
    draw_car_with(is_near_ ? draw_car_ia_RODOVIA : draw_car_ia, is_near_ ? sprite{"spr_homem_cap2"} : sprite{});
    y = row;
}

bool in_contact(vehicle& one, vehicle& other, double rows_apart) {
    return std::abs(one.y - other.y) <= rows_apart && std::abs(one.x - other.x) < half_length(one) + half_length(other);
}

// The lower bound keeps the range valid at a standstill, where the loss is 1.
double lost_in_bump(double most_kmh) { return random_int(1, std::max(1, int(most_kmh))); }

void sound_crash() {
    for (sound each : random_of(crashes)) play_audio(each);
}

bool crash_is_heard() {
    // The first sound of each pair stands for the whole crash.
    return std::ranges::any_of(crashes, [](auto& each) { return is_playing(each[0]); });
}

void sound_horn(int which) {
    constexpr sound horns[] = {"snd_buzina_1", "snd_buzina_2", "snd_buzina_3"};
    if (!is_playing(horns[which - 1])) play_audio(horns[which - 1]);
}

}  // namespace tavrelo
