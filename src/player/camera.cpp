/*
 * Eases this object after its target, then lays a view of the room's size times the zoom around
 * it.
 */
#include "player/camera.h"

#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/dt.h"

namespace tavrelo {

namespace {

const object_kind<eixo> eixo_kind{"eixo"};
const object_kind<camera> camera_kind{"camera"};

}  // namespace

void camera::created() {
    width_ = view.width;
    height_ = view.height;
    if (in_room("Cutsene_Rua")) return;
    if (auto* anchor = first<eixo>()) {
        target_ = anchor;
        x = anchor->x;
        y = anchor->y;
    }
}

void camera::step() {
    object* target = target_.get();
    if (!target) return;
    way_.follow(*this, *target, {target->x, target->y - height_ / value}, 0.1);
    zoom_current_ = lerp(zoom_current_, zoom_target_, dt_lerp_factor(0.08));
    view.width = width_ * zoom_current_;
    view.height = height_ * zoom_current_;
    view.x = x - view.width / 2;
    // Dividing by 2.3 instead of 2 puts the focus above the middle: 313 px from the top of a view
    // 720 px high.
    view.y = y - view.height / 2.3;
    jitter();
}

}  // namespace tavrelo
