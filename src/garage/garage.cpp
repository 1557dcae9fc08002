/*
 * Decides when the next parcel is put on the floor, and draws the clock and the bar along the
 * lower edge. A parcel is looked for whenever hub._refresh_encomendas is set, be it by created(),
 * by the timer that a leaving parcel starts, or from elsewhere. step() also moves hub.alpha_box,
 * the one pulse that draw_garage_box() reads, so boxes drawn with it glow in time with each other.
 * draw() moves _shown, which both fades the display and slides the bar.
 */
#include "garage/garage.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "catalogue/labels.h"
#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/transition.h"
#include "garage/encomenda.h"
#include "garage/hub.h"
#include "garage/inventory_window.h"
#include "garage/state.h"
#include "overlays/state.h"
#include "parts/engine_shop.h"
#include "parts/orders.h"
#include "save/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<garage> kind{"garage"};

constexpr text8 model{"VEÍCULO", "VEHICLE", "VEHÍCULO", "VEICOLO", "VÉHICULE", "车辆", "ТРАНСПОРТ", "車両"};
constexpr text8 body{"TIPO", "TYPE", "TIPO", "TIPO", "TYPE", "类型", "ТИП", "タイプ"};
constexpr text8 engine{"MOTOR", "ENGINE", "MOTOR", "MOTORE", "MOTEUR", "发动机", "ДВИГАТЕЛЬ", "エンジン"};
constexpr text8 health{"SAÚDE", "HEALTH", "SALUD", "SALUTE", "SANTÉ", "健康", "СОСТОЯНИЕ", "健康"};
constexpr text8 drive{"TRAÇÃO", "TRACTION", "TRACCIÓN", "TRAZIONE", "TRACTION", "驱动", "ПРИВОД", "駆動"};

// Needs a selected car, as the pointer is followed unchecked; garage::draw() tests it before it
// calls draw_bar().
std::string about_the_car() {
    const CarData& car = *save.selected_car();
    return fmt::format("{}   |   {}   |   {}   |   {}   |   {}", labelled(model(), Names()), labelled(body(), Types()),
                       labelled(engine(), GetEngineDisplayName(car.motor)), labelled(health(), GetHealthEngine()),
                       labelled(drive(), N_Traction()));
}

}  // namespace

void draw_garage_box(const box& area, double alpha) {
    constexpr double radius = 10;
    fill_box(area, night, alpha, radius);
    // hub.alpha_box swings between 0 and 5 but counts only up to 1 here, so the border stays
    // bright for most of the swing and dims briefly around 0.
    draw_box(area, amber, 0.9 * std::min(hub.alpha_box, 1.0) * alpha, 2, radius);
}

void bag_button(const box& area, double alpha) {
    // The button reacts 15 px beyond its box on either side.
    box reach{area.left - 15, area.top, area.right + 15, area.bottom};
    bool hovered = reach.contains(pointer());
    // The click is taken last, so while something covers the room it is left for that screen.
    if (!room_covered() && !overlays.ntc && take_click(reach)) open_inventory();
    draw_garage_box(area, alpha);
    if (hovered) draw_box(area, amber, alpha, 4, 10);
    auto [x, y] = area.middle();
    draw_sprite("spr_bag", hovered, x, y, {.xscale = 0.5, .yscale = 0.5, .alpha = alpha});
    if (last_device() == played_with::gamepad)
        draw_sprite("spr_quad", world.control_view, x + 41, y - 10, {.xscale = 0.25, .yscale = 0.25, .alpha = alpha});
}

void garage::created() {
    hub._refresh_encomendas = true;
    hub.alpha_box = 3;
}

void garage::step() {
    double goal = _alphatype == fainter ? 0 : 5;
    // At dt 1 a full way from 0 to 5 takes 200 frames. The turn relies on approach() landing
    // exactly on the goal.
    hub.alpha_box = approach(hub.alpha_box, goal, 0.025 * frame.dt);
    if (hub.alpha_box == goal) _alphatype = _alphatype == fainter ? stronger : fainter;

    // Counts steps, not dt, and fires only on the change from 1 to 0; a timer at rest on 0 asks
    // for nothing.
    if (_next_box_timer > 0 && --_next_box_timer == 0) hub._refresh_encomendas = true;
    // The flag is cleared whether or not a parcel is placed, so one request means one look.
    if (std::exchange(hub._refresh_encomendas, false)) show_parcel();
}

void garage::show_parcel() const {
    auto arrived = DeliveryGetArrived();
    // While a parcel object exists the request is dropped, not kept. The next look then comes from
    // the timer that encomenda::leave() sets.
    if (arrived.empty() || first<encomenda>()) return;
    // The number is given after creation; until then order_id is -1 and the parcel does not count
    // as waiting.
    create<encomenda>(950, 566, "Player").order_id = arrived[0].order_id;
    play_audio("snd_apply_menu");
}

void garage::draw() {
    bool wanted = !room_covered() && !overlays.ntc && !leaving_room();
    _shown = approach(_shown, wanted, 0.1 * frame.dt);
    if (_shown == 0) return;
    if (!hub.menu_vehicles)
        draw_text_outline_transformed(1127, 36, ConvertTime(world.hour), black, white, 2, 0.4, 0.4,
                                      {.face = &Montserrat_Italic2, .h = halign::left, .alpha = _shown});
    if (save.selected_car()) draw_bar();
}

// It slides in from below.
void garage::draw_bar() {
    // At _shown 0 the bar lies 100 px lower than its place, at 1 it has arrived at 625.
    double top = 625 + 100 * (1 - _shown), bottom = top + 70;
    lettering centred{.alpha = _shown};
    std::string cash = dollars(world.cash, "$ "), followers = "@ " + FormatarValor(world.moral);
    text_look measure{.face = &by_language(Montserrat_Italic)};
    // The box grows with the longer of the two texts: one of 220 px gives a width of 260, so it
    // spans 255 to 515 and the running text's box starts at 535. Without money, in the sandbox,
    // this width still places that box.
    double width = std::max(200.0, 40 + std::max(text_width(cash, measure), text_width(followers, measure)));
    box money{385 - width / 2, top, 385 + width / 2, bottom};
    if (!frontend.sandbox) {
        draw_garage_box(money, _shown);
        draw_text_outline_transformed(385, top + 20, cash, black, mint, 2, 1, 1, centred);
        draw_text_outline_transformed(385, top + 50, followers, black, amber, 2, 1, 1, centred);
    }
    draw_ticker({money.right + 20, top, 900, bottom});
    bag_button({920, top, 1040, bottom}, _shown);
}

// About the selected car, running from right to left.
void garage::draw_ticker(const box& area) {
    constexpr double edge = 15, fading = 100;  // px
    double left = area.left + edge, right = area.right - edge, middle = area.middle().y;
    std::string text = about_the_car();
    text_look how{.face = &by_language(Montserrat_Italic), .alpha = _shown, .v = valign::middle};
    texto_x -= frame.dt;
    // The text starts again at the right edge only when its end has passed the left one, so it is
    // never cut off in mid-run, however long it is.
    if (texto_x + text_width(text, how) < left) texto_x = right;

    draw_garage_box(area, _shown);
    {
        clip window{{left, area.top, right, area.bottom}};
        draw_text(texto_x, middle, text, how);
    }
    // The text fades at both ends: the box covers it again.
    auto cover = [&](double from, double to) {
        // Two opaque corners at from, two clear ones at to. Swapping the direction, as the second
        // call does with right - fading, gives the mirrored fade.
        vertex corners[] = {{from, area.top + edge, night, _shown},
                            {from, area.bottom - edge, night, _shown},
                            {to, area.top + edge, night, 0},
                            {to, area.bottom - edge, night, 0}};
        fill_strip(corners);
    };
    cover(left, left + fading);
    cover(right, right - fading);
}

}  // namespace tavrelo
