#include "frame/effects.h"

#include <algorithm>

#include "engine/room.h"
#include "frontend/state.h"
#include "player/camera.h"
#include "player/state.h"

namespace tavrelo {

namespace {

const object_kind<background_blur_controller> kind{"background_blur_controller"};

struct blurred_layer {
    const char* room;
    const char* layer;
};
constexpr blurred_layer blurred_layers[] = {
    {"Avenida", "Rua"},     {"Avenida", "ArvoresF"}, {"Avenida", "ArvoresF_1"},
    {"Avenida", "Arvores"}, {"Rua", "City"},         {"Autodromo", "AutodromoFundo"},
};

constexpr double blur_from = 50;  // km/h

void shade_layers(std::string_view shader, double strength) {
    for (auto& each : blurred_layers) {
        room_layer* layer = in_room(each.room) ? find_layer(each.layer) : nullptr;
        if (!layer) continue;
        layer->shader = shader;
        layer->uniforms.assign(1, {"u_intensity", float(strength)});
    }
}

}  // namespace

void ScreenShake(double length, double time) {
    if (frontend.shake) IntroShake(length, time);
}

void IntroShake(double length, double time) {
    if (auto* view = first<camera>()) view->shake(length, time);
}

double speed_blur(double most) { return std::clamp((driving.kmh - blur_from) / 150, 0.0, most); }

void DrawSelfWithMotionBlur(const object& scenery, double most) {
    if (driving.kmh < blur_from) return scenery.draw_self();
    shade blur{"shd_motion_blur", {{"u_intensity", float(speed_blur(most))}}};
    scenery.draw_self();
}

void background_blur_controller::draw_begin() {
    if (driving.kmh >= blur_from) shade_layers("shd_background_blur", speed_blur());
}

void background_blur_controller::draw_end() { shade_layers("", 0); }

}  // namespace tavrelo
