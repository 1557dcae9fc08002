/*
 * Steers two kinds of driver through traffic with the same lane_driver that the highway's cars
 * use. dodge_traffic works on the player's own lane and speed and leaves its verdict in the
 * employee's _recuo, the frames for which he holds back. For a waiting rival, join_traffic sets
 * speed, lights and horn once, and roll_with_traffic then moves him against the player in every
 * frame, slowing him behind others.
 */
#include "highway/dodging.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "ai/state.h"
#include "engine/numbers.h"
#include "frame/state.h"
#include "highway/ia_car_TOUGE.h"
#include "player/driven_car.h"
#include "player/state.h"
#include "world/state.h"

namespace tavrelo {

// He looks twice in a frame: for a way past, and then whether he has to brake.
void dodge_traffic(object& car, autopilot& employee) {
    const lane_driver driver{car, driving.rodovia_pos, employee._lane_cd};
    auto may_change = [&] { return employee._lane_cd <= 0; };
    // Not a mere question: npc_desviar tries to change lane, and the result is true only if that
    // fails. The order matters, as no change is tried unless he is closing in.
    auto stuck_behind_rival = [&] {
        const ia_car_TOUGE* rival = first<ia_car_TOUGE>();
        return may_change() && rival && closing_in(car, driving.kmh, *rival, rival->car.kmh) &&
               !driver.npc_desviar(350);
    };
    const highway_car* ahead = npc_carro_frente(car, 900);

    employee._lane_cd = approach(employee._lane_cd, 0, frame.dt);
    if (stuck_behind_rival()) employee._recuo = 45;
    if (may_change() && ahead && !driver.npc_desviar(500)) employee._recuo = 45;
    employee._recuo = approach(employee._recuo, 0, frame.dt);

    // Each look takes its own step off the cooldown, so it runs down by two frame.dt in a frame.
    employee._lane_cd = approach(employee._lane_cd, 0, frame.dt);
    if (ahead && !(may_change() && driver.npc_desviar(500)) &&
        driving.kmh > npc_kmh_seguro(ahead->x - car.x, ahead->car.kmh))
        employee._recuo = 10;
    if (stuck_behind_rival()) employee._recuo = 10;
}

void join_traffic(ia_opponent& rival) {
    constexpr struct {
        double y, kmh, rpm;
    } starts[] = {{410, 150, 5000}, {500, 70, 3000}, {590, 50, 5000}, {715, 60, 5000}};
    // Rows are matched exactly: a y of 500 starts at 70 km/h and 3000 rpm, and any other y keeps
    // the speed it had.
    for (auto& start : starts)
        if (rival.y == start.y) rival.car.kmh = start.kmh, rival.car.rpm = start.rpm;
    rival.car.farol = true;
    rival._buzina = random_int(1, 3);
}

void roll_with_traffic(ia_opponent& rival) {
    const object* own = first<driven_car>();
    if (!own || (world.rodovia_mode == highway_mode::speed_camera && ai.radar_multa)) return;
    car_state& car = rival.car;
    car.hspd = car.kmh / 3.5;
    car.angle -= car.hspd * 2.5;
    // Only the difference moves him on screen: 140 km/h against the player's 70 gives 40 - 20 = 20
    // px.
    rival.x += car.hspd - driving.kmh / 3.5;
    constexpr double limits[] = {300, 150, 80};
    if (int lane = npc_lane(rival); lane <= 3 && rival.y == npc_lane_y(lane))
        car.kmh = std::min(car.kmh, limits[lane - 1]);

    // A fresh zero in every call, so no cooldown holds back his lane changes.
    double no_wait = 0;
    const lane_driver driver{rival, rival._rodovia_pos, no_wait};
    auto honk_once = [&] {
        if (!std::exchange(rival._tocou_buzina, true)) sound_horn(rival._buzina);
    };
    const double ahead = own->x - rival.x, aside = std::abs(own->y - rival.y);
    if (car.kmh <= 5 && std::abs(ahead) < 150 && aside <= 30) {
        if (driver.npc_desviar(400)) honk_once();
    } else if (aside > 20) {
        rival._tocou_buzina = false;
    }
    // The squared limit is a distance of about 707 px.
    if (aside <= 20 && ahead > 0 && ahead * ahead + aside * aside <= 500000) {
        car.kmh -= 0.45;
        // The horn's flag also limits the swerve to one try, until he is more than 20 px aside
        // again.
        if (!driving.phone && !rival._tocou_buzina) honk_once(), driver.npc_desviar(400);
    }
    const object* duel = first<ia_car_TOUGE>();
    if (duel && std::abs(duel->y - rival.y) <= 20 && duel->x > rival.x && duel->x - rival.x < 600) {
        car.kmh -= 0.6;
        driver.npc_desviar(500);
    }
}

}  // namespace tavrelo
