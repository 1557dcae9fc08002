// The dynamometer: it is paid for by the day, and then records power and torque while the player drives on the rollers.
#include "car/stages.h"
#include "ecu/state.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/input_lock.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/question.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "places/bar/toasts.h"
#include "player/state.h"
#include "save/state.h"
#include "workshop/dyno/plot.h"
#include "workshop/dyno/room.h"
#include "world/sponsors.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr text8 want_a_run{"VOCÊ DESEJA PASSAR\nSEU CARRO NO DINAMÔMETRO?",
                           "DO YOU WANT TO RUN\nYOUR CAR ON THE DYNAMOMETER?",
                           "¿DESEAS PASAR TU COCHE\nPOR EL DINAMÓMETRO?",
                           "VUOI METTERE LA TUA AUTO\nAL BANCO DI PROVA?",
                           "VOULEZ-VOUS PASSER VOTRE VOITURE\nAU BANC DE PUISSANCE ?",
                           "你想把你的车放到\n测功机上吗？",
                           "ВЫ ХОТИТЕ ПРОГНАТЬ СВОЮ МАШИНУ\nНА ДИНАМОМЕТРЕ?",
                           "あなたの車を\nダイナモメーターにかけますか？"};
// The amount is fixed in the words, so it must change together with price_of_a_day(). A sponsored
// player, who pays 0, is not shown it.
constexpr text8 cost{"ESSA AÇÃO CUSTARÁ R$1.000,00",        "THIS ACTION WILL COST $1,000.00",
                     "ESTA ACCIÓN COSTARÁ $1,000.00",       "QUESTA AZIONE COSTERÀ $1.000,00",
                     "CETTE ACTION COÛTERA 1 000,00 $",     "此操作将花费 $1,000.00",
                     "ЭТО ДЕЙСТВИЕ БУДЕТ СТОИТЬ $1 000,00", "この操作には $1,000.00 かかります"};
constexpr text8 reset_label{"RESETAR",       "RESET", "RESTABLECER", "RIPRISTINA",
                            "RÉINITIALISER", "重置",  "СБРОС",       "リセット"};
constexpr text8 exit_label{"SAIR", "EXIT", "SALIR", "ESCI", "QUITTER", "退出", "ВЫХОД", "終了"};

// The plot keeps clear of the screen's edge: the band numbers stand 4 px below it, and the label
// over a power peak 16 px above the curve.
constexpr box tv_screen{416, 92, 824, 262}, plot_area{446, 126, 794, 236};

// The pause key is held for the offer alone; during a run begin_step() gets at the shared keys
// first.
const screen_flag offers{[] { return workshop.dyna_show == dyno_offer; }, holds::room | holds::pause_key, {}};
const screen_flag is_open{workshop.dyna_show, holds::room};

double price_of_a_day() { return sponsored_by(sponsor::vadi_workshop) ? 0 : 1000; }

// View opens the engine-management unit, where the car has one.
bool view_is_free() { return save.selected_car()->velkarotech != 1; }

// Both together, so that the two curves come from the same driving.
void forget_curves() { workshop.dyna_hp_arr = workshop.dyna_torque_arr = {}; }

void buy_day() {
    // On refusal dyna_show stays at the offer, which is how make_offer() notices. A free day
    // passes whatever the cash is.
    if (price_of_a_day() > 0 && world.cash < price_of_a_day()) return show_toast(dardos_info_3::no_money);
    world.cash -= price_of_a_day();
    workshop.comprou_dina = 1;
    workshop.dyna_show = dyno_run_screen;
    forget_curves();
    play_audio("snd_money");
}

// They stand on the left: the buttons that drive the car have the other corner.
bool run_button(sprite icon, double scale, point at, const text8& label, std::string_view key,
                std::string_view on_pad) {
    bool clicked = icon_button(icon, at.x, at.y, {.xscale = scale, .yscale = scale});
    draw_text_outline_transformed(at.x + 44, at.y - 9, label(), ink, cream, 2, 0.55, 0.55,
                                  {.face = &Montserrat_Italic2, .h = halign::left});
    // Fingers have no key to be told of.
    if (last_device() == played_with::fingers) return clicked;
    const std::string_view name = last_device() == played_with::gamepad ? on_pad : key;
    draw_text_outline_transformed(at.x + 44, at.y + 15, name, ink, amber, 2, 0.7, 0.7,
                                  {.face = &Montserrat_Italic, .h = halign::left});
    return clicked;
}

// The offer and the run of the dyno in one object, with workshop.dyna_show saying which is up.
// begin_step() takes the keys of a run, step() moves the offer's panel, and draw() does the rest:
// it records samples, and takes clicks and the answer to the offer.
struct new_dyna : object {
    panel _base;
    question _wanted;
    double _just_recorded = 0;  // frames in which R is still meant to stop that

    static bool runs() { return workshop.dyna_show == dyno_run_screen; }
    static bool is_offered() { return workshop.dyna_show == dyno_offer && !dyno_screens_wait(); }

    // Before the pause menu, which knows the same keys.
    void begin_step() override {
        // The R that ends a recording must not also wipe the curves, so the guard is held full
        // while recording and runs down afterwards. It comes before the return, to go on running
        // down under a menu.
        _just_recorded = ecu.rec ? press_guard::moment : approach(_just_recorded, 0, frame.dt);
        if (!runs() || dyno_screens_wait() || ecu.menuvk) return;
        // Whether View is free is tested first: where it opens the unit, its press is left alone.
        if (take(pad::left_stick) || (view_is_free() && take(pad::select))) forget_curves();
        // While recording, R is left untouched; during the guard it is taken but does nothing.
        if (!ecu.rec && take('R') && _just_recorded == 0) forget_curves();
        if (take_any({key::backspace, pad::start})) close_dyno_screen();
    }

    void step() override { _base.step(is_offered()); }

    void draw() override {
        // Drawn first, so the panel and the offer lie over it.
        if (runs()) show_run();
        auto [x, y] = middle_of_view();
        _base.draw(x, y);
        if (is_offered()) make_offer(x, y);
    }

    void make_offer(double x, double y) {
        if (_base.ready()) {
            draw_text_in(panel::part(x, y, -165, -45), want_a_run(), amber, 0.9,
                         {.face = &by_language(Montserrat_Italic2)});
            if (price_of_a_day() > 0) draw_text_in(panel::part(x, y, -30, 20), cost(), coral, 1.3);
        }
        // Space never buys, and Enter closes the offer whatever came of it.
        const bool closes = _base.ready() && take(key::space), by_enter = pressed(key::enter);
        _wanted.open();
        reply said = _wanted.ask({x - 110, y + 100}, {x + 110, y + 100}, {.shown = _base.ready()});
        if (said == reply::yes) buy_day();
        // Any answer blocks input for a while, so the same press does not reach what comes next.
        if (said != reply::none) lock_input(0.5);
        // With too little money, a yes by Enter closes the offer, while a yes by other means
        // leaves it standing. After a purchase runs() is true, and neither branch applies to that
        // yes.
        if (closes || said == reply::no || (said == reply::yes && by_enter && !runs())) close_dyno_screen();
        else if (said == reply::yes && !runs()) _wanted.open(reply::yes);
    }

    static void show_run() {
        // Only a moving car is measured, and before the drawing, so a new peak shows in the same
        // frame.
        if (driving.kmh > 0) {
            record_sample(workshop.dyna_hp_arr, driving.rpm, driving.hp);
            record_sample(workshop.dyna_torque_arr, driving.rpm, driving.torque);
        }
        fill_gradient(tv_screen, rgb(18, 20, 58), night);
        draw_dyno_plot(plot_area, workshop.dyna_hp_arr, workshop.dyna_torque_arr);
        // The plot stays visible under a menu; the buttons go, and with them their clicks, as one
        // call draws and tests each.
        if (dyno_screens_wait() || ecu.menuvk || world.print_mode) return;
        if (run_button("spr_menu_exit", 0.9, {48, 46}, exit_label, "Backspace", "Start")) close_dyno_screen();
        // The same choice as in begin_step(): L3 is named where View opens the unit.
        if (run_button("spr_menu_retry", 0.52, {236, 46}, reset_label, "R", view_is_free() ? "View" : "L3"))
            forget_curves();
    }
};
const object_kind<new_dyna> kind{"new_dyna"};

}  // namespace

// Serves the offer and the run alike, so the engine is stopped only if it is on.
void close_dyno_screen() {
    workshop.dyna_show = no_dyno_screen;
    ecu.menuvk = {};
    if (driving.engine) stop_engine(driving, *save.selected_car());
    // Leaves the car standing in neutral with no key down, so nothing of the run carries on behind
    // the closed screen.
    driving.kmh = driving.rpm = driving.turbo_pressure = driving._angle = 0;
    driving.gear = 0;
    driving.automatic = selector::N;
    driving.starting_engine = driving.key_up = driving.key_nitrous = false;
}

}  // namespace tavrelo
