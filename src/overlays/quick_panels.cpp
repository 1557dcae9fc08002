// Every change goes into the car's record at once: APPLY only closes the panel. Nothing here saves.
#include "overlays/quick_panels.h"

#include <fmt/format.h>

#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/input_lock.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/question.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/words.h"
#include "player/display.h"
#include "player/state.h"
#include "save/bindings.h"
#include "save/state.h"
#include "world/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

constexpr text8 titles[] = {
    // by quick_panel
    {"Ajuste de RPM", "RPM Adjustment", "Ajuste de RPM", "Regolazione RPM", "Réglage du Régime", "转速调节",
     "Настройка оборотов", "回転数調整"},
    {"Ajuste do Carburador", "Carburetor Adjustment", "Ajuste del Carburador", "Regolazione Carburatore",
     "Réglage du Carburateur", "化油器调节", "Настройка карбюратора", "キャブレター調整"},
    {"Ajuste do Turbo", "Turbo Adjustment", "Ajuste del Turbo", "Regolazione Turbo", "Réglage du Turbo", "涡轮调节",
     "Настройка турбины", "ターボ調整"},
    {"Ajuste do Nitro", "Nitro Adjustment", "Ajuste del Nitro", "Regolazione Nitro", "Réglage du Nitro", "氮气调节",
     "Настройка нитро", "ニトロ調整"},
};
constexpr text8 turbo_bears{"Seu turbo suporta",     "Your turbo supports",  "Tu turbo soporta",
                            "Il tuo turbo regge",    "Votre turbo supporte", "涡轮可承受",
                            "Ваша турбина выдержит", "ターボの許容値"};
constexpr text8 refill_label{"RECARREGAR NITRO", "REFILL NITRO", "RECARGAR NITRO",  "RICARICA NITRO",
                             "RECHARGER NITRO",  "补充氮气",     "ЗАПРАВИТЬ НИТРО", "ニトロ補充"};

struct setting {
    double CarData::*field;
    value_range range;
    text8 label;
    const char* unit;
    color fill;
};
constexpr color warm = tomato, cold = azure;
// Its range stays empty because it depends on the engine: edit recognises this setting by its
// address and asks rev_limits instead. A copy of it would not be treated as the rev limit.
constexpr setting rev_limit{
    &CarData::rpm,
    {},
    {"Rotação máxima do motor", "Maximum engine rotation", "Régimen máximo del motor", "Regime massimo del motore",
     "Régime maximal du moteur", "发动机最高转速", "Максимальные обороты", "最高回転数"},
    "RPM",
    gold};
constexpr setting main_jet{&CarData::gicle,
                           {0, 100, 1},
                           {"Ajuste do giclê", "Jet adjustment", "Ajuste del chiclé", "Regolazione getto",
                            "Réglage du gicleur", "量孔调节", "Настройка жиклёра", "ジェット調整"},
                           "%",
                           warm};
constexpr setting second_jet{
    &CarData::gicle_2nd,
    {0, 100, 1},
    {"Ajuste do 2º giclê", "Throttle Adjustment", "Ajuste del 2.º chiclé", "Regolazione 2º getto",
     "Réglage du 2e gicleur", "副量孔调节", "Настройка 2-го жиклёра", "セカンダリージェット"},
    "%",
    warm};
constexpr setting boost{&CarData::turbo_max,
                        {0, 4, 0.05},
                        {"Pressão do turbo", "Turbo pressure", "Presión del turbo", "Pressione turbo",
                         "Pression de turbo", "涡轮压力", "Давление наддува", "ブースト圧"},
                        "kg",
                        warm};
constexpr setting nitrous{&CarData::nitro_charge,
                          {0, 2, 0.05},
                          {"Pressão do nitro", "Nitro pressure", "Presión del nitro", "Pressione nitro",
                           "Pression de nitro", "氮气压力", "Давление нитро", "ニトロ圧"},
                          "psi",
                          cold};

constexpr double dual_body = 3;  // carburettors from this one on have a second jet

// The settings stand on the left of the plate, the picture on its right. From its middle, px.
constexpr double settings_x = -170, picture_x = 250;
constexpr double above_gauges = 85;  // px by which it stands higher while the car runs on the rollers

// The car has read them by now.
void leave_the_car_its_keys() {
    // Taking every bound button and ignoring the answer uses up the presses, so that a key of the
    // car does not also move a slider or close the panel. It has to run before the panel reads
    // keys.
    for (const bindings& device : {controls, gamepad_controls})
        for (button each : device) take(each);
}

// One plate serves all four panels, and overlays.ajust says which is on it. step looks after
// closing and the input lock; draw shows the rows and also handles their input, so values change
// while drawing.
struct quick_panels : world_part {
    panel plate;
    value_row rows[2];
    press_guard refilling;
    int keyed = 0;  // the row that keys and pad change

    void step() override {
        // Without a selected car the panel closes here, which is what lets draw dereference
        // save.selected_car() once it has seen that overlays.ajust is set.
        if (!save.selected_car()) overlays.ajust = no_quick_panel;
        plate.step(overlays.ajust);
        if (overlays.ajust) return count_down_lock();
        // Reached only with no panel open: an unfinished entry is dropped and the keys return to
        // row 0, so the next panel starts fresh, whichever it is.
        for (value_row& row : rows) row.entry.cancel();
        keyed = 0;
    }

    void draw() override {
        auto [x, y] = middle_of_view();
        if (on_rollers()) y -= above_gauges;
        plate.draw(x, y, 1, 0, !on_rollers());
        // The plate is still drawn while it closes, but by then overlays.ajust is 0 and would
        // index titles at -1.
        if (!plate.ready() || !overlays.ajust) return;
        if (on_rollers() && !typing_now()) leave_the_car_its_keys();
        CarData& car = *save.selected_car();
        draw_text_in({x - 270, y - 235, x + 270, y - 165}, titles[overlays.ajust - 1](), amber, 1,
                     {.face = &by_language(Montserrat_Italic2)});
        point left{x + settings_x, y}, right{x + picture_x, y + 15};
        if (overlays.ajust == rev_limit_panel) show_rev_limit(car, left, right);
        if (overlays.ajust == jets_panel) show_jets(car, left, right);
        if (overlays.ajust == boost_panel) show_boost(car, left, right);
        if (overlays.ajust == nitrous_panel) show_nitrous(car, left, right);

        bool applied = panel_button(left.x, y + 170, apply_label(), button_look::selected, 240);
        // This comes after the rows and the button, which get the first chance at a click. One
        // that is left over ends the typing, and the lock set by stop_typing keeps it from doing
        // more.
        if (typing_now() && take(key::left_click)) stop_typing();
        if (typing_now() || input_locked()) return;
        applied |= on_rollers() && take(pad::start);  // A, B and Y are the car's there
        if (!applied && !take_any({key::enter, key::space, pad::a}) && !take_back()) return;
        overlays.ajust = no_quick_panel;
        lock_input();
        play_audio("snd_ui_close");
    }

    bool typing_now() const { return rows[0].entry.active() || rows[1].entry.active(); }
    void stop_typing() {
        for (value_row& row : rows) row.entry.cancel();
        lock_input();
    }

    // Typed input is read first, then keys, and only then is the row drawn, so it shows this
    // frame's value. Keys go to the row in keyed and rest while either row is being typed into.
    // one_of_two lets the keyed row be marked, which would say nothing on a panel with a single
    // row.
    void edit(int row, const setting& what, CarData& car, point at, bool one_of_two = false) {
        value_range range = &what == &rev_limit ? rev_limits(driving.max_rpm) : what.range;
        rows[row].read_typing(range, car.*what.field);
        if (keyed == row && !typing_now()) step_by_keys(range, car.*what.field);
        value_row::caption caption{what.label(), what.unit, &what == &rev_limit ? 0 : 2, what.fill};
        bool clicked = rows[row].show(caption, range, car.*what.field, at, one_of_two && keyed == row);
        if (clicked || rows[row].handle.is_held()) {
            keyed = row;
            // With rows 0 and 1, !row is the other one. Cancelling its entry keeps two rows from
            // being typed into at once.
            rows[!row].entry.cancel();
        }
        if (clicked) rows[row].entry.begin(&what == &rev_limit);
    }

    void show_rev_limit(CarData& car, point left, point right) {
        edit(0, rev_limit, car, {left.x, left.y + 20});
        constexpr double full_scale = 12000, sweep = 240;  // rev/min, degrees
        draw_sprite("spr_ajust_rpm", 0, right.x, right.y);
        // The dial is symmetrical about 0 degrees: 0 rev/min turns the needle to 120, 6000 to 0
        // and 12000 to -120. min holds it there for anything higher.
        draw_sprite("spr_ajust_needle", 0, right.x, right.y,
                    {.xscale = 1.4, .yscale = 1.4, .angle = sweep * (0.5 - std::min(car.rpm / full_scale, 1.0))});
    }

    void show_jets(CarData& car, point left, point right) {
        bool two = car.carburador >= dual_body;
        // The single | makes sure that both presses are taken; || would leave a down press unread
        // whenever up came with it. With two rows, either direction simply means the other row.
        if (two && !typing_now() && (take_up() | take_down())) keyed = !keyed;
        edit(0, main_jet, car, {left.x, left.y + (two ? -55 : 20)}, two);
        if (two) edit(1, second_jet, car, {left.x, left.y + 70}, two);
        draw_sprite("spr_ajust_carb", two, right.x, right.y);
    }

    void show_boost(CarData& car, point left, point right) {
        edit(0, boost, car, {left.x, left.y - 15});
        draw_text_outline_transformed(left.x, left.y + 55, labelled(turbo_bears(), number_text(driving.turbo_max_perm)),
                                      ink, gold, 2, 1.1, 1.1, {.width = 480});
        constexpr double lead = 21;  // px that the screw goes in for each kg
        // 1.25 kg gives frame 13, as 12.5 rounds up, and puts the screw 26.25 px lower than at 0.
        // At the range's end of 4 kg it is frame 40 and 84 px.
        draw_sprite("spr_ajust_screw", round_half_up(10 * car.turbo_max), right.x,
                    right.y - 150 + lead * car.turbo_max);
        draw_sprite("spr_ajust_valve", 0, right.x, right.y + 70);
    }

    void show_nitrous(CarData& car, point left, point right) {
        bool refillable = car.nitro_capacity < 100;
        edit(0, nitrous, car, {left.x, left.y + (refillable ? -40 : 20)});
        point gauge{right.x + 58, right.y - 60};
        draw_sprite("spr_ajust_bottle", 0, right.x, right.y);
        draw_sprite("spr_ajust_gauge", 0, gauge.x, gauge.y);
        // No charge turns the needle to 83 degrees, 1 to 0 and the full 2 to -83.
        draw_sprite("spr_ajust_needle", 0, gauge.x, gauge.y, {.angle = 83 - 83 * car.nitro_charge});
        if (refillable) offer_refill(car, {left.x - 55, left.y + 60});
    }

    // Each missing point of nitro_capacity costs 40: at 25 the other 75 cost 3000. Called only
    // below 100, so the price is above zero.
    void offer_refill(CarData& car, point at) {
        constexpr double width = 260;
        double price = (100 - car.nitro_capacity) * 40;
        bool affordable = world.cash >= price, hovered = button_area(at.x, at.y, width).contains(pointer());
        auto how = !affordable ? button_look::disabled : lit_if(hovered);
        bool clicked = panel_button(at.x, at.y, refill_label(), how, width, refilling.clarity());
        draw_pad_hint("spr_quad", {at.x - width / 2 - 18, at.y});
        draw_text_outline_transformed(at.x + width / 2 + 12, at.y, dollars(price), ink, affordable ? mint : coral, 2,
                                      0.62, 0.62, {.face = &Montserrat_Italic2, .h = halign::left});
        // The key is asked before clicked, so it is taken even when the button was clicked too.
        // The guard comes before the money, so it is told of each frame's press, payable or not.
        if (!refilling.accepts(take_any({'R', pad::x}) || clicked) || !affordable) return;
        world.cash -= price;
        car.nitro_capacity = 100;
        play_audio("snd_money");
    }
};
const world_part_kind<quick_panels> kind{turn::quick_panels};
const screen_flag is_open{overlays.ajust, holds::room | holds::pause_key};

}  // namespace

// The lock keeps the press that opened the panel from acting inside it as well. step counts it
// down while the panel is open.
void open_quick_panel(quick_panel which) {
    overlays.ajust = which;
    lock_input();
    play_audio("snd_ui_open");
}

// The lower end is half of max_rpm. The upper end is a quarter above it, or 11000 once one and a
// half times max_rpm would pass that. 6000 gives 3000 to 7500 in steps of 90; 8000 gives 4000 to
// 11000 in steps of 140. The range has 50 steps in either case.
value_range rev_limits(double max_rpm) {
    constexpr double highest = 11000;
    double least = max_rpm / 2, most = max_rpm * 1.5 > highest ? highest : max_rpm * 1.25;
    return {least, most, (most - least) / 50};
}

}  // namespace tavrelo
