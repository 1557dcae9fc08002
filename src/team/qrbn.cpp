#include "team/qrbn.h"

#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/menu_input.h"
#include "frame/sounds.h"
#include "frame/transition.h"
#include "frontend/state.h"
#include "places/roadside.h"
#include "team/business.h"
#include "team/races.h"
#include "world/clock.h"

namespace tavrelo {

namespace {

const object_kind<qrbn> kind{"qrbn"};

bool has_use_for_escape() {
    const qrbn* base = first<qrbn>();
    return base && (team.emp_inside || base->emp_menu_del.is_open() || base->qrbn_digitando_nome.active());
}
const screen_flag is_open{has_use_for_escape, holds::pause_menu, {}};

// The warehouse from outside.
struct qrbn_fundo_garage : backdrop {
    void draw() override {
        if (!team.emp_inside) draw_self();
    }
};
const object_kind<qrbn_fundo_garage> front_kind{"qrbn_fundo_garage"};

// The player may stay for hours: here the day passes while he looks.
void show_inside() {
    room_layer& scene = *find_layer("BG_Principal");
    scene.background = "spr_qrbn_bg";
    scene.frame = world.night = is_night();
}

// Its door rolls up into the wall, and lets the player in.
struct qrbn_portao_object : backdrop {
    void step() override {
        if (team.emp_inside) return remove();
        if (first<qrbn>()->qrbn_portao) y -= 4 * frame.dt;
        if (ystart - y <= 175) return;
        team.emp_inside = 1;
        show_inside();
        play_audio("snd_bar_ui");
    }
    void draw() override {
        if (team.emp_inside) return;
        clip opening{rect(xstart, ystart, picture.width(), picture.height())};
        draw_self();
    }
};
const object_kind<qrbn_portao_object> door_kind{"qrbn_portao_object"};

}  // namespace

// Only who comes back from watching a race is inside already.
void qrbn::created() {
    if (!team.emp_inside) return;
    show_inside();
    open(watch_page());
}

// At the door Escape pauses, but B leaves.
void qrbn::begin_step() {
    if (!frontend.esc && !has_use_for_escape() && take(pad::b)) go_back();
}

void qrbn::step() {
    qrbn_buy_alpha = approach(qrbn_buy_alpha, 0, 0.05 * frame.dt);
    if (!past_the_door()) return;
    qrbn_sim_step();
    do_daily_business();
}

void qrbn::draw() {
    if (frontend.esc) return;
    ui.qrbn_pad_mode_update();

    // The focus keeps off the exit while something is open, and does not get stuck on it while the door rises.
    const bool busy = qrbn_menu || (past_the_door() && !team.emp_inside);
    if (!team.emp_owned) offer_founding();
    else if (emp_menu_del.is_open()) ask_about_deleting();
    else if (qrbn_menu) qrbn_menu->draw(*this);
    else if (team.emp_inside) draw_dashboard();
    else if (!qrbn_portao) welcome();
    if (team.emp_inside) show_inside();

    if (busy) qrbn_btn_exit.draw(!ui.qrbn_pad && qrbn_btn_exit.area.contains(pointer()));
    if (qrbn_menu && !editing_value()) draw_exit_hint();
    const bool exits = (!busy && ui.icon(qrbn_btn_exit)) || take_click(qrbn_btn_exit.area);
    if (exits || (has_use_for_escape() && !editing_value() && take_back())) go_back();

    ui.qrbn_pad_step();
    if (qrbn_buy_alpha > 0) fill_box(whole_canvas, rgb(0, 128, 0), qrbn_buy_alpha);
}

void qrbn::open(std::unique_ptr<team_page> page) {
    qrbn_menu = std::move(page);
    ui.guard();
    ui.qrbn_rh_scroll_reset();
}

void qrbn::go_back() {
    if (emp_menu_del.is_open()) {
        emp_menu_del.close();
    } else if (!qrbn_menu) {
        qrbn_digitando_nome.end();
        change_room("Cidade");
        play_audio("snd_door_1");
    } else if (!qrbn_menu->back()) {
        qrbn_menu.reset();
        ui.guard(0);
    }
}

}  // namespace tavrelo
