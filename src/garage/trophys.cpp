// The cups on the shelf of the garage: one for each championship that the player has ever won.
#include "engine/object.h"
#include "frame/light.h"
#include "world/championships.h"

namespace tavrelo {

namespace {

struct trophys : object {
    int _identify = -1;  // its place in shelf_order

    void room_started() override {
        if (_identify < 0 || _identify >= int(shelf_order.size())) return;
        if (world.*championships[shelf_order[_identify]].wins == 0) return remove();
        picture = "spr_garage_trophys";
        image = _identify;
    }

    void draw() override {
        how.tint = room_light();
        draw_sprite("spr_shadow_car", 0, x, y + 20, {.xscale = 0.05, .yscale = 0.2, .alpha = 0.2});
        draw_self();
        if (world.trophy_alpha <= 0) return;
        blend glint{blend_mode::add};
        look lit = how;
        lit.alpha = world.trophy_alpha;
        draw_sprite(picture, image, x, y, lit);
    }
};
const object_kind<trophys> kind{"trophys", {{"_identify", &trophys::_identify}}};

}  // namespace

}  // namespace tavrelo
