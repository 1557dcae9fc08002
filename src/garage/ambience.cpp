#include "garage/ambience.h"

#include <algorithm>

#include "engine/numbers.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/weather.h"
#include "world/clock.h"

namespace tavrelo {

namespace {

const object_kind<garage_day> day_kind{"garage_day"};
const object_kind<garage_night> night_kind{"garage_night"};
const object_kind<garage_clear> clear_kind{"garage_clear"};
const object_kind<delcar_popup> popup_kind{"delcar_popup"};
const object_kind<plate_object> sign_kind{
    "plate_object", {{"_thisis", &plate_object::_thisis, plate_object::to_the_right, plate_object::to_the_left}}};

constexpr text8 city_sign[] = {
    {"Cidade ->", "City ->", "Ciudad ->", "Città ->", "Ville ->", "城市 ->", "Город ->", "街 ->"},
    {"<- Cidade", "<- City", "<- Ciudad", "<- Città", "<- Ville", "<- 城市", "<- Город", "<- 街"},
};

}  // namespace

void garage_day::step() { how.alpha = 1 - world.night; }
void garage_night::step() { how.alpha = 0.8 * world.night; }
void garage_clear::draw() {
    const double clear = 1 - std::max(sky.fx.rain, sky.fx.fog);
    draw_sprite(picture, 0, x, y, {.alpha = clear * (1 - world.night)});
    draw_sprite(picture, 1, x, y, {.alpha = clear * world.night});
}

void plate_object::created() {
    picture = "spr_plate_city";
    image = is_night();
}

void plate_object::draw() {
    draw_self();
    draw_text_outline_transformed(x, y - 40, city_sign[_thisis](), black, black, 0, 1.7, 1.7);
}

void delcar_popup::step() {
    _alpha_delcar = approach(_alpha_delcar, 0, 0.05);
    if (_alpha_delcar == 0) remove();
}

void delcar_popup::draw_screen() {
    draw_text_outline_transformed(1200, 690, "VEÍCULO VENDIDO\nVOCÊ RECEBEU ", black, white, 2, 0.5, 0.5,
                                  {.face = &Montserrat_Italic2, .alpha = _alpha_delcar, .width = 150});
}

}  // namespace tavrelo
