/*
 * Shakes the camera and blurs scenery by driving.kmh. Shakes go to the first camera of the room
 * and end by its alarm 0. Blur reaches single objects through a shader around their own drawing,
 * and background layers through a shader set in draw_begin() and cleared in draw_end().
 */
#include "frame/effects.h"

#include <algorithm>

#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/state.h"
#include "frontend/state.h"
#include "player/state.h"

namespace tavrelo {

namespace {

const object_kind<background_blur_controller> kind{"background_blur_controller"};

struct blurred_layer {
    const char* room;
    const char* layer;
};
constexpr blurred_layer blurred_layers[] = {
    {"Avenida"_room, "Rua"},        {"Avenida"_room, "ArvoresF"},
    {"Avenida"_room, "ArvoresF_1"}, {"Avenida"_room, "Arvores"},
    {"Rua"_room, "City"},           {"Autodromo"_room, "AutodromoFundo"},
    {"Online_Rua"_room, "City"},    {"Online_Autodromo"_room, "AutodromoFundo"},
};

constexpr double blur_from = 50;  // km/h

void shade_layers(std::string_view shader, double strength) {
    for (auto& each : blurred_layers) {
        // Layer names repeat between rooms, as "City" does, so the room is checked before the
        // layer is looked up.
        room_layer* layer = in_room(each.room) ? find_layer(each.layer) : nullptr;
        if (!layer) continue;
        layer->shader = shader;
        // Replaces the whole list with one entry, so it does not grow from frame to frame.
        layer->uniforms.assign(1, {"u_intensity", float(strength)});
    }
}

}  // namespace

// A new shake replaces the running one, even a stronger one, and sets its end anew.
void shaking_camera::shake(double length, double time) {
    shake_length = length;
    shake_time = time;
    alarms[0] = int(time);
}

void shaking_camera::jitter() {
    if (shake_length <= 0) return;
    x += random_real(-shake_length, shake_length) * frame.dt;
    y += random_real(-shake_length, shake_length) * frame.dt;
}

void ScreenShake(double length, double time) {
    if (frontend.shake) IntroShake(length, time);
}

void IntroShake(double length, double time) {
    if (auto* view = first<shaking_camera>()) view->shake(length, time);
}

// At 125 km/h this is 75 / 150 = 0.5, or less if most is lower. most must not be negative, as
// clamp needs ordered bounds.
double speed_blur(double most) { return std::clamp((driving.kmh - blur_from) / 150, 0.0, most); }

void DrawSelfWithMotionBlur(const object& scenery, double most) {
    if (driving.kmh < blur_from || most == 0) return scenery.draw_self();
    shade blur{"shd_motion_blur", {{"u_intensity", float(speed_blur(most))}}};
    scenery.draw_self();
}

void background_blur_controller::draw_begin() {
    if (driving.kmh >= blur_from) shade_layers("shd_background_blur", speed_blur());
}

// Runs at any speed, so no layer keeps its blur after the car has slowed below 50 km/h.
void background_blur_controller::draw_end() { shade_layers("", 0); }

}  // namespace tavrelo
