// The air pump of the dyno room: the pressure of front and rear tyres. It is free, and every change counts at once.
#include "frame/colours.h"
#include "frame/input_lock.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/value_bar.h"
#include "frame/words.h"
#include "player/state.h"
#include "save/state.h"
#include "workshop/dyno/room.h"
#include "workshop/page_controls.h"
#include "workshop/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

constexpr text8 title{"Ajuste de PSI",   "PSI Adjustment", "Ajuste de PSI", "Regolazione PSI",
                      "Réglage des PSI", "胎压调节",       "Настройка PSI", "空気圧調整"};
constexpr text8 pressure{"Pressão do pneu",    "Tire pressure", "Presión del neumático", "Pressione pneumatici",
                         "Pression des pneus", "胎压",          "Давление в шинах",      "タイヤ空気圧"};

// One entry for each axle, so that drawing, input and editing share the same code. The side is a
// factor for the offsets from the middle of the tabs: at -1 the front's tab lies 100 px to the
// left and its pad hint 215 px.
constexpr struct {
    // A pointer to the member that holds this axle's pressure; the rear one is plain psi.
    double CarData::*field;
    text8 name;
    button on_pad, on_keys;
    sprite hint;
    double side;
} axles[] = {
    // by tyre_tab
    {&CarData::psi_frente,
     {"FRENTE", "FRONT", "DELANTE", "DAVANTI", "AVANT", "前轮", "ПЕРЕД", "フロント"},
     pad::left_shoulder,
     key::up,
     "spr_l1",
     -1},
    {&CarData::psi,
     {"TRÁS", "REAR", "DETRÁS", "DIETRO", "ARRIÈRE", "后轮", "ЗАД", "リア"},
     pad::right_shoulder,
     key::down,
     "spr_r1",
     1},
};

// Least, most and step, in PSI.
constexpr value_range range{0, 50, 0.5};

struct tyre_panel : world_part {
    panel plate;
    value_row row;

    void step() override {
        // A running engine or another dyno screen hides the plate without clearing psi_ui, so it
        // comes back when they are gone.
        plate.step(workshop.psi_ui && !driving.engine && !dyno_screens_wait());
        if (workshop.psi_ui) count_down_lock();
        // A number half typed is dropped as soon as the plate is not fully there.
        if (!plate.ready()) row.entry.cancel();
    }

    void draw() override {
        auto [x, y] = middle_of_view();
        plate.draw(x, y);
        if (!plate.ready()) return;
        draw_text_in({x - 270, y - 235, x + 270, y - 165}, title(), amber, 1,
                     {.face = &by_language(Montserrat_Italic2)});
        double left = x - 140;
        // Chosen before the value is looked up, so that a change of tab already counts for the
        // rest of this frame.
        choose_axle({left, y - 105});

        // A reference into the player's own record, not a copy: each change below is final, and
        // closing has nothing to write or undo.
        double& value = save.selected_car()->*axles[workshop.psi_aba].field;
        row.read_typing(range, value);
        // The keys may not step the value while a number is being typed.
        if (!row.entry.active()) step_by_keys(range, value);
        if (row.show({pressure(), "PSI", 1, gold}, range, value, {left, y + 50})) row.entry.begin();
        draw_gauge({x + 265, y + 10}, range.share_of(value));

        bool applied = panel_button(left, y + 170, apply_label(), button_look::selected, 240);
        // A click during typing only ends the typing. The lock makes the next line return, or the
        // same frame could go on to close the panel.
        if (row.entry.active() && take(key::left_click)) row.entry.cancel(), lock_input();
        if (row.entry.active() || input_locked() || !(applied || take_confirm() || take_back())) return;
        workshop.psi_ui = 0;
        lock_input();
        play_audio("snd_ui_close");
    }

    void choose_axle(point at) const {
        for (int i = 0; i < int(std::size(axles)); i++) {
            auto& axle = axles[i];
            const box area = box::around(at.x + 100 * axle.side, at.y, 180, 58);
            draw_page_tab(area, axle.name(), i == workshop.psi_aba);
            // While typing, the click is not taken here, which leaves it for draw() to end the
            // typing with. The pad and the arrow keys change the axle even then.
            const bool clicked = !row.entry.active() && take_click(area);
            draw_pad_hint(axle.hint, {at.x + 215 * axle.side, at.y});
            if (!clicked && !take_any({axle.on_pad, axle.on_keys})) continue;
            workshop.psi_aba = tyre_tab(i);
            play_audio("snd_bar_ui");
        }
    }

    static void draw_gauge(point at, double share) {
        constexpr double sweep = 240;  // degrees
        draw_sprite("spr_psi_gauge", 0, at.x, at.y);
        // The needle stands upright at half the range. At 0 PSI it is turned by 120 degrees, at 50
        // by -120, and at 30, a share of 0.6, by -24.
        draw_sprite("spr_psi_needle", 0, at.x, at.y - 50, {.angle = sweep * (0.5 - share)});
    }
};
const world_part_kind<tyre_panel> kind{turn::tyre_pressure};
const screen_flag is_open{workshop.psi_ui, holds::room | holds::pause_key};

}  // namespace

}  // namespace tavrelo
