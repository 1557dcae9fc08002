/*
 * Draws and runs a workshop page with three tabs, on which a slider changes a car's suspension
 * height, its angle or the size of its wheels. Each call of run() settles the tab first, then lets
 * the slider write straight into car.shown, and prices the result afterwards. Buying and
 * cancelling work on all three settings together, whichever tab is open.
 */
#include "workshop/suspension_page.h"

#include <fmt/format.h>

#include <cmath>

#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/sounds.h"
#include "frame/words.h"
#include "workshop/purchase_flash.h"
#include "workshop/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

struct setting {
    look_field field;
    value_range range;
    int price;
    text8 tab, title;
};
// In the order of the enum height, rake, wheel_size, which counts from 1: a tab reads the row at
// its number less one.
constexpr setting settings[] = {
    {&CarData::susp,
     in_twenty_steps(-8, 15),
     775,
     {"GERAL", "GENERAL", "GENERAL", "GENERALE", "GÉNÉRAL", "总体", "ОБЩАЯ", "全般"},
     {"Altura da Suspensão (GERAL)", "Suspension Height (GENERAL)", "Altura de la Suspensión (GENERAL)",
      "Altezza della Sospensione (GENERALE)", "Hauteur de la Suspension (GÉNÉRAL)", "悬挂高度（总体）",
      "Высота Подвески (ОБЩАЯ)", "サスペンションの高さ（全般）"}},
    {&CarData::susp_angle,
     in_twenty_steps(-2, 3),
     775,
     {"ÂNGULO", "ANGLE", "ÁNGULO", "ANGOLO", "ANGLE", "角度", "УГОЛ", "角度"},
     {"Ângulo da Suspensão", "Suspension Angle", "Ángulo de la Suspensión", "Angolo della Sospensione",
      "Angle de la Suspension", "悬挂角度", "Угол Подвески", "サスペンションの角度"}},
    {&CarData::roda_tam,
     in_twenty_steps(-0.1, 0.1),
     1625,
     {"TAMANHO", "SIZE", "TAMAÑO", "DIMENSIONE", "TAILLE", "尺寸", "РАЗМЕР", "サイズ"},
     {"Tamanho das Rodas", "Wheel Size", "Tamaño de las Ruedas", "Dimensione delle Ruote", "Taille des Roues",
      "车轮尺寸", "Размер Колес", "ホイールサイズ"}},
};
constexpr text8 total_cost{"CUSTO TOTAL: $", "TOTAL COST: $", "COSTO TOTAL: $",     "COSTO TOTALE: $",
                           "COÛT TOTAL : $", "总费用: $",     "ОБЩАЯ СТОИМОСТЬ: $", "合計費用: $"};

// A changed setting costs its full price however far it was moved: height and wheels together come
// to 775 + 1625 = 2400.
int total_of(const fitting& car) {
    int total = 0;
    for (const setting& each : settings) total += car.changed(each.field) * each.price;
    return total;
}

// The cash is checked before anything is kept, so a refusal keeps and charges nothing. Cash equal
// to the total is enough.
void buy(const fitting& car) {
    constexpr double scrapes_from = 10;
    int total = total_of(car);
    // The confirm input is not tied to a total, so a call can come with nothing changed.
    if (total == 0) return;
    if (world.cash < total) return refuse_with_flash();
    if (car.changed(&CarData::susp) && car.shown.susp >= scrapes_from) play_vude("snd_vude_fala_19");
    for (const setting& each : settings) car.keep({each.field});
    charge_with_flash(total, dinheiro_insu::bought);
}

}  // namespace

void suspension_page::run(fitting& car) {
    draw_page_plate({200, 70, 1080, 382});
    int steps = take_any({'E', pad::right_shoulder}) - take_any({'Q', pad::left_shoulder});
    // Wraps within 1 to 3: a step on from 3 gives (3 + 1 + 3 - 1) % 3 + 1 = 1. The added
    // wheel_size keeps a step back from 1 from going negative, and it lands on 3.
    suspensao_mode = (suspensao_mode + steps + wheel_size - 1) % wheel_size + 1;
    for (int tab = height; tab <= wheel_size; tab++)
        if (page_tab(box::around(380 + 190 * tab, 120, 180, 40), settings[tab - 1].tab(), tab == suspensao_mode))
            suspensao_mode = tab;
    draw_hint({458, 120}, "(Q)", "spr_l1"), draw_hint({1059, 120}, "(E)", "spr_r1");

    const setting& active = settings[suspensao_mode - 1];
    double& value = car.shown.*active.field;
    _slider.run({250, 100, 290, 300}, active.range, value, take_down() - take_up());
    // A value such as -0.003 would print as "-0.00", so anything that rounds to nothing is shown
    // as 0. The setting itself is left alone.
    draw_page_label({270, 335}, fmt::format("{:.2f}", std::abs(value) < 0.005 ? 0 : value), cream, 1.2, 120);
    draw_sprite("spr_vude_pecas", vude_page::suspension, 392, 200, {.xscale = 0.36, .yscale = 0.36});
    draw_page_label({760, 190}, active.title(), cream, 1.25, 560);
    draw_page_label({760, 230}, fmt::format("${}", active.price), amber, 1.25, 560);
    int total = total_of(car);
    if (total) draw_page_label({760, 285}, fmt::format("{}{}", total_cost(), total), mint, 1.1, 560);

    // The single | calls both sides, so the confirm input is taken even in a frame when the button
    // was clicked.
    const bool applied =
        page_button({500, 330, 655, 370}, apply_label(), total, _buying.clarity()) | take_page_confirm();
    if (_buying.accepts(applied) && car.ready()) buy(car);
    if (page_button({800, 330, 955, 370}, cancel_label(), total))
        for (const setting& each : settings) car.undo({each.field});
}

}  // namespace tavrelo
