/*
 * Moves the view through a race. In each step zoom() sets the size of the view first, because the
 * placing that follows depends on it. Then the camera goes to a chosen target, frames the rival
 * until the set-up is done, or follows the driven car with lag, look-ahead and shake. x and y hold
 * the camera's own place; look_at_car() turns them into the corner of the view and blends in the
 * corner left over from framing the rival.
 */
#include "player/cam.h"

#include <algorithm>
#include <cmath>

#include "ai/state.h"
#include "car/physics.h"
#include "car/road.h"
#include "ecu/state.h"
#include "engine/numbers.h"
#include "frame/state.h"
#include "frontend/state.h"
#include "player/driven_car.h"
#include "player/highway.h"
#include "player/state.h"
#include "race/state.h"
#include "story/rooms.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<cam> kind{"cam", {{"above", &cam::above}, {"wide", &cam::wide}}};

double speed_share() { return share(driving.kmh / 320); }
double focus_y(const object& car) { return car.y / (in_room("Avenida") ? 2.25 : 1.5); }
bool watches() { return !frontend.esc && !ecu.menuvk; }

double boost_share(const CarData& record) {
    // With velkarotech at 1 the full boost depends on the gear. A full boost of 0 gives 0 instead
    // of a division by zero.
    double full = record.velkarotech == 1 ? by_gear(record.turbo_vk, driving.gear) : record.turbo_max;
    return full > 0 ? share(driving.turbo_pressure / full) : 0;
}

// The last of the boost comes as a kick.
double kick(double boost) { return std::pow(share((boost - 0.7) / 0.3), 2); }

}  // namespace

void cam::created() { width = view.width, height = view.height; }

void cam::room_started() {
    // The widening goes into width and height too, since zoom() works out the view from them and
    // would otherwise undo it.
    view.width = width *= wide, view.height = height *= wide;
    const object* car = first<driven_car>();
    if (!car) return;
    x = car->x, y = focus_y(*car);
    look_at_car();
}

void cam::step() {
    if (driven_car::is_paused() && race.showtime != finished) return;  // after the line the car rolls on
    zoom();
    if (rests) return;
    if (cam_target) return glide_to(*cam_target.get());
    if (race.rua_selecionou != set_up_done) {
        if (const object* rival = framed.get()) frame_rival(*rival);
        return;
    }
    driven_car* car = first<driven_car>();
    if (!car || !car->record()) return;
    double boost = boost_share(*car->record());
    // Follows a rising boost slowly and a falling one fast; lag and shake both use this smoothed
    // value.
    glide(turbo_smooth, boost, boost > turbo_smooth ? 0.04 : 0.18);
    follow(*car);
    shake(*car->record());
    look_at_car();
}

void cam::frame_rival(const object& rival) {
    glide(x, rival.x, 0.1), glide(y, rival.y, 0.1);
    view.x = x - view.width / 2 + shake_x, view.y = y - view.height / 2.2 + shake_y;
    // Remembers the corner and marks the view as wholly on the rival, so that look_at_car() can
    // set out from here.
    left_ = {view.x, view.y};
    way_to_car = 1;
}

void cam::glide_to(const object& subject) {
    way_.follow(*this, subject, {subject.x, focus_y(subject)}, 0.06);
    glide(shake_x, 0, 0.15), glide(shake_y, 0, 0.15);
    look_at_car();
}

void cam::look_at_car() {
    view.x = lerp(x - view.width / 2 + shake_x, left_.x, way_to_car);
    // Uses the unzoomed height, unlike the line for x: a zoom widens the view evenly to both sides
    // but leaves its top edge in place.
    view.y = lerp(y - height / 3.5 - above + shake_y, left_.y, way_to_car);
}

void cam::zoom() {
    // A new target starts from the size reached so far, so a change in the middle of a zoom does
    // not jump.
    if (zoom_target_ != zoom_last_target_)
        zoom_start_ = zoom_current_, zoom_last_target_ = zoom_target_, zoom_transition_time_ = 0;
    double frames = zoom_target_ > zoom_start_ ? 46 : 21;
    zoom_transition_time_ = std::min(zoom_transition_time_ + frame.dt, frames);
    double done = zoom_transition_time_ / frames;
    // Eases in and out: a quarter of the time gives 0.16 of the way, half gives 0.5.
    done *= done * (3 - 2 * done);
    zoom_current_ = lerp(zoom_start_, zoom_target_, done);
    // The swing from rival to car keeps pace with the zoom and, thanks to min, never turns back.
    // With no zoom under way done is 1, and the view is on the car at once.
    way_to_car = std::min(way_to_car, 1 - done);
    view.width = width * zoom_current_, view.height = height * zoom_current_;
}

double cam::look_ahead() {
    if (!in_room("Avenida")) return 0;
    glide(_rodovia_value, watches() && driving.kmh >= 15 && !driving.phone ? highway_look_ahead : 0, 0.1);
    return watches() ? _rodovia_value : 0;
}

double cam::lean_to_rival(const object& car) {
    const object* rival = ai.rival.get();
    double side = 0;
    if (rival && !in_story() && watches() && race.showtime != finished && !race.drag_ui && driving.kmh > 5) {
        double ahead = rival->x - car.x;
        // Reverse looks back. A rival within 150 px needs no shift, one further ahead pulls the
        // view 400 px forward, and one behind leaves 25.
        side = driving.gear == -1 ? -100 : std::abs(ahead) < 150 ? 0 : ahead > 0 ? 400 : 25;
    }
    glide(cam_side_offset, side, 0.06);
    return cam_side_offset;
}

// In the low gears it trails while the boost builds, and catches up with the kick.
void cam::follow(const object& car) {
    if (driving.kmh > 5) {
        double lag = lerp(0.04, 0.45, speed_share());
        // At 64 km/h the base is 0.122. In second gear a boost of 0.7 takes 0.12 off, and the
        // clamp lifts the result to 0.02; full boost adds 0.18 instead and gives 0.302.
        if (driving.gear <= 2 && driving.kmh <= 100)
            lag += lerp(-0.12 * std::pow(share((turbo_smooth - 0.3) / 0.4), 1.5), 0.18, kick(turbo_smooth));
        lag = std::clamp(lag, 0.02, 0.65);
        glide(smooth_lag, lag, lag > smooth_lag ? 0.06 : 0.02);
    } else {
        smooth_lag = 0.02;
    }
    // During the swing from the rival the share is 1, as way_to_car already does the smoothing.
    // With the ecu menu open a lag of 0.02 becomes 0.118, so the camera closes in faster.
    const double share = way_to_car > 0 ? 1 : ecu.menuvk ? 1 - (1 - smooth_lag) * 0.9 : smooth_lag;
    way_.follow(*this, car, {car.x + look_ahead() + lean_to_rival(car), focus_y(car)}, share);
}

void cam::shake(const CarData& record) {
    // Lets the shake die away instead of cutting it off, which would make the picture jump.
    if (!frontend.shake || !watches() || ai.radar_multa) return glide(shake_x, 0, 0.15), glide(shake_y, 0, 0.15);
    shake_time += lerp(0.05, 0.22, speed_share()) * frame.dt;
    auto waves = [&](double first_share, double first, double second) {
        return first_share * std::sin(first * shake_time) + (1 - first_share) * std::sin(second * shake_time);
    };
    const double revs = share(driving.rpm / rev_limit(record)), by_revs = lerp(0.4, 1.2, std::pow(revs, 1.8));

    // Nothing up to 15 km/h, the full 25 at 400, scaled by the revs. Off the throttle 0.3 to 0.6
    // of it remains, more at higher speed.
    double road = 25 * share((driving.kmh - 15) / 385) * by_revs * (driving.key_up ? 1 : lerp(0.3, 0.6, speed_share()));
    // Sets in at three quarters of the rev limit and grows to its full strength at the limit.
    double redline = waves(0.6, 31, 47) * share((revs - 0.75) / 0.25) * 10 * by_revs;
    point by{waves(0.6, 7.3, 11.7) * road * 0.4 + redline, waves(0.7, 11.7, 5.1) * road + 0.5 * std::abs(redline)};
    if (turbo_smooth > 0.25 && driving.kmh > 30) {
        double boost = std::pow(turbo_smooth, 1.8) * 5;
        by.x += waves(0.5, 6.1, 9.3) * boost * 0.35;
        by.y += waves(0.6, 9.3, 4.7) * boost * 0.7 + std::sin(3.5 * shake_time) * kick(turbo_smooth) * 2.5;
    }
    if (driving.kmh > 30 && driving.key_nitrous && record.nitro_capacity > 0 && record.nitro > 0) {
        double nitrous = std::pow(share(record.nitro_charge / 2), 1.5) * 12 * by_revs;
        by.x += waves(0.5, 17.3, 13.9) * nitrous * 0.6;
        by.y += waves(0.8, 13.9, 17.3) * nitrous;
    }
    glide(shake_x, by.x, 0.45), glide(shake_y, by.y, 0.45);
    // A second glide towards zero on top of the one above calms the picture as the car comes to a
    // stop.
    if (driving.kmh <= 15) glide(shake_x, 0, 0.18), glide(shake_y, 0, 0.18);
}

void cam::draw_screen() {
    if (in_story() || (world.night && !race.drag_ui && on_road()))
        draw_sprite("spr_night_vinheta", 0, 640, 360, {.alpha = 0.7});
    if (!frontend.esc && !rests) air.blow(driving.kmh);
}

}  // namespace tavrelo
