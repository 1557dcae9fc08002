/*
 * Matches parts of the garage to the time of day and the weather, and shows a fading notice of a
 * sold car. The day, night and clear-sky objects set their own look in every step, while the city
 * sign chooses its picture once.
 */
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
    {"Cidade ->", "City ->", "Ciudad ->", "Città ->", "Ville ->", "城市 ->", "Город ->", "都市 ->"},
    {"<- Cidade", "<- City", "<- Ciudad", "<- Città", "<- Ville", "<- 城市", "<- Город", "<- 都市"},
};

}  // namespace

void garage_day::step() { how.alpha = is_night() ? 0 : 1; }
void garage_night::step() { how.alpha = is_night() ? 0.8 : 0; }
void garage_clear::step() {
    image = is_night();
    // The stronger of the two counts, not their sum: rain 0.3 and fog 0.6 leave 0.4.
    how.alpha = 1 - std::max(sky.fx.rain, sky.fx.fog);
}

void plate_object::created() {
    picture = "spr_plate_city";
    // Read at creation, so nightfall does not change a sign that already stands.
    image = is_night();
}

void plate_object::draw() {
    draw_self();
    // _thisis picks the row, so its values must match the order of city_sign.
    draw_text_outline_transformed(x, y - 40, city_sign[_thisis](), black, black, 0, 1.7, 1.7);
}

void delcar_popup::step() {
    _alpha_delcar = approach(_alpha_delcar, 0, 0.05);
    // Once the notice has faded out completely, the object removes itself.
    if (_alpha_delcar == 0) remove();
}

void delcar_popup::draw_screen() {
    draw_text_outline_transformed(1200, 690, "VEÍCULO VENDIDO\nVOCÊ RECEBEU ", black, white, 2, 0.5, 0.5,
                                  {.face = &Montserrat_Italic2, .alpha = _alpha_delcar, .width = 150});
}

}  // namespace tavrelo
