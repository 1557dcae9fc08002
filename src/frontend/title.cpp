/*
 * Runs the title from the sleeping player to the choice of what to do next. menu_object waits for
 * a press, and wake() sets _open, which lets the hotspots be drawn and read through row_is_live().
 * The hotspots and the cloud share one selection, frontend.menu_selected. The television's hotspot
 * reads the input for its neighbours, whereas the cloud is drawn and answered by menu_object
 * itself. A choice leads to the play menu, the options, the closing room or the import of a saved
 * game, whose file comes back through answered().
 */
#include "frontend/title.h"

#include <algorithm>
#include <cmath>

#include "engine/log.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/menu_input.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/transition.h"
#include "frame/words.h"
#include "frontend/games.h"
#include "frontend/options.h"
#include "frontend/play_menu.h"
#include "frontend/state.h"
#include "overlays/new_game.h"
#include "overlays/state.h"
#include "save/backup.h"
#include "save/notices.h"
#include "save/state.h"

namespace tavrelo {

namespace {

const object_kind<menu_object> title_kind{"menu_object"};
const object_kind<menu_options_object> hotspot_kind{
    "menu_options_object", {{"_type", &menu_options_object::_type, title_stop::television, title_stop::light_switch}}};

using namespace title_stop;

constexpr text8 prompt{
    "pressione qualquer tecla (exceto de desligar)", "press any key (except power button)",
    "presione cualquier tecla (excepto apagar)",     "premi un tasto qualsiasi (tranne spegnimento)",
    "appuyez sur une touche (sauf éteindre)",        "按任意键（除电源键外）",
    "нажмите любую клавишу (кроме кнопки питания)",  "任意のキーを押してください（電源ボタンを除く）"};

struct hotspot_name {
    text8 text;
    double right, down;  // px from the hotspot's place
};
constexpr hotspot_name names[] = {
    // by _type, from 1
    {{"Jogar", "Play", "Jugar", "Gioca", "Jouer", "开始", "Играть", "プレイ"}, 7, 0},
    {options_label, 0, 85},
    {leave_game_label, 0, 66},
};

constexpr sprite spr_cloud_save = "spr_cloud_save", spr_menun_dorminhoco = "spr_menun_dorminhoco",
                 spr_menun_logo = "spr_menun_logo";
constexpr point cloud_place{1225, 40};
constexpr box cloud_area{1185, 0, 1245, 60};
constexpr sound snd_ronco = "snd_ronco", snd_bocejo = "snd_bocejo", snd_door_1 = "snd_door_1";

// The light switch asks for this destination; from then on the room is darkened and face() goes
// back to breathing.
bool lights_out() { return frame.transition_destiny == end_of_game; }

bool row_is_live() {
    auto* title = first<menu_object>();
    // An open play menu is not among these conditions, so the hotspots go on being drawn and read
    // beside it.
    return title && title->_open && !frontend.esc && !frame.transition_active && !overlays.reset_menu;
}

}  // namespace

void menu_object::wake() {
    // From here on step() no longer starts snd_ronco again, so lowering its gain below is enough
    // to end it.
    _open = 1;
    save.told_of_damage = false;  // again, now that he chooses what to play
    frame.transition_active = curtain_opening;
    play_audio(snd_bocejo);
    play_audio("snd_alarm");
    set_gain(snd_ronco, 0, 500);
}

void menu_object::step() {
    if (!_open) {
        if (!is_playing(snd_ronco)) play_audio(snd_ronco);
        // The single | evaluates all three takes, so a key, a click and a pad button pressed
        // together are used up at once; with || the later ones could still act on the menu that
        // has just come alive. Nothing is taken before the black has gone, after 1 / 0.025 = 40
        // frames.
        if (_alpha_inicio == 0 && (take(pressed_key()) | take(pressed_click()) | take(pressed_pad()))) wake();
    } else {
        _alpha_menu = approach(_alpha_menu, 0, 0.05 * frame.dt);
        ease(_y, 750, 0.05);
    }
    _alpha_inicio = approach(_alpha_inicio, 0, 0.025 * frame.dt);
}

void menu_object::draw() {
    draw_sprite(spr_menun_dorminhoco, face(), 700, 356);
    draw_cloud();
    if (lights_out()) fill_box(whole_canvas, night, 0.7);
}

// He yawns, and then lies looking about and blinking, until the light goes out again.
int menu_object::face() {
    enum { breathing_in, breathing_out, yawning, looking, blinking };
    _awake += _open * frame.dt;
    if (!_open || lights_out()) return std::fmod(_awake, 80) < 40 ? breathing_in : breathing_out;
    if (_awake < 120) return yawning;
    // The yawn ends at frame 120, so the first blink comes at 210, lasts 8 frames and returns at
    // 420, 630 and so on.
    return std::fmod(_awake, 210) < 8 ? blinking : looking;
}

void menu_object::draw_cloud() {
    if (!_open) return;
    bool selected = frontend.menu_selected == cloud && row_is_live();
    bool pointed = cloud_area.contains(pointer());
    draw_sprite(spr_cloud_save, selected || pointed, cloud_place.x, cloud_place.y, {.xscale = 0.7, .yscale = 0.7});
    // Confirm is taken here just while the cloud is selected, and read_input() leaves it alone in
    // that case, so the two never compete for one press.
    if (!take_click(cloud_area) && !(selected && take_confirm())) return;
    backup_import_prompt(*this);
    play_audio("snd_apply_menu");
}

void menu_object::draw_screen() {
    if (_alpha_menu > 0) _dream.draw(_alpha_menu);
    for (int letter = 0; letter < spr_menun_logo.frames(); letter++) {
        // Each letter trails the one before by 0.8 radians, which makes the wave run along the
        // name. A full swing of 5 px either way takes 2 * pi * 16, about 100 frames.
        double wave = letter ? 5 * std::sin(_dream.frames() / 16 - letter * 0.8) : 0;  // the first frame lies below all
        // A growing _y lifts the name and lowers the prompt. At 750 they are at -540 and 1120,
        // both beyond the canvas.
        draw_sprite(spr_menun_logo, letter, 640, 210 - _y + wave, {.alpha = _alpha_menu});
    }
    draw_text_outline_transformed(640, 370 + _y, prompt(), ink, white, 2, 0.8, 0.8, {.alpha = _alpha_menu});
    fill_box({-10, -10, 1290, 730}, black, _alpha_inicio);
}

void menu_object::answered(const answer& reply) {
    if (reply.type == "no filepicker") show_save_notice(alert_save::no_picker);
    if (reply.type != "filepicker") return;
    // The empty path is sorted out first, so can_import() is asked about a real choice.
    if (reply.result.empty() || !can_import(reply.result)) return log_info("Falha ao importar o save.");
    // The path is copied into the callback because reply is a reference that need not outlive this
    // call, while the question is answered later.
    if (has_saved_game()) ask_to_replace_game([path = reply.result] { import_game(path); });
    else import_game(reply.result);
}

void menu_options_object::created() {
    frontend.menu_selected = television;
    frontend.play_ui = 0;
}

void menu_options_object::pointer_entered() {
    if (frontend.esc || overlays.reset_menu) return;
    auto* title = first<menu_object>();
    // The sound marks a change of selection and is kept back while he sleeps, but the selection
    // itself is set either way.
    if (frontend.menu_selected != _type && title && title->_open) play_audio("snd_feedback_ui");
    frontend.menu_selected = _type;
    // The play menu belongs to the television: pointing at that leaves it open, pointing at
    // another hotspot closes it.
    if (_type == television) return;
    if (auto* menu = first<menu_jogar>()) menu->remove();
    frontend.play_ui = 0;
}

void menu_options_object::act(bool by_click) {
    // At 0.25 a frame this blocks confirm for 20 frames. A click is not held up by it.
    _delay = 5;
    // The switch goes by the shared selection and not by _type, since the television's hotspot
    // calls this for whichever one is selected. That is also why x and y below are the
    // television's place.
    switch (frontend.menu_selected) {
        case television:
            play_audio("snd_feedback_esc");
            if (auto* menu = first<menu_jogar>()) menu->remove();
            else create<menu_jogar>(x, y, "System");
            frontend.play_ui = count<menu_jogar>();
            break;
        case locker:
            open_options();
            if (!is_playing(snd_door_1)) play_audio_old(snd_door_1);
            break;
        case light_switch:
            change_room(end_of_game);
            play_audio("snd_interruptor");
            if (!by_click && !is_playing(snd_bocejo)) play_audio(snd_bocejo);
            break;
    }
}

// The first of them listens for all.
void menu_options_object::read_input() {
    int& selected = frontend.menu_selected;
    int before = selected;
    if (!frontend.play_ui) {
        // Left and right go round the three hotspots: left from 1 gives 3, right from 3 gives 1.
        // From the cloud, which is 4, left gives 3 and right gives 1.
        if (take_left()) selected = selected == television ? light_switch : selected - 1;
        if (take_right()) selected = selected >= light_switch ? television : selected + 1;
        if (take_up()) selected = cloud;
        if (take_down() && selected == cloud) selected = light_switch;
    }
    if (selected != before) play_audio("snd_feedback_ui");
    _delay = approach(_delay, 0, 0.25 * frame.dt);
    if (_delay == 0 && selected != cloud && take_confirm()) return act(false);
    point at = pointer();
    // The place is tested before the click is taken, so a click beside the selected hotspot is
    // left for others.
    for (auto* each : all<menu_options_object>())
        if (each->_type == selected && each->holds(at) && take(key::left_click)) return act(true);
}

void menu_options_object::draw() {
    if (!row_is_live()) return;
    // Read before selected is worked out, so the television shows a changed selection in the same
    // frame.
    if (_type == television) read_input();
    bool selected = frontend.menu_selected == _type;
    pulse(1);
    shine(_alpha);
    if (selected) shine(0.8);
    if (_type == television) ease(_zone, first<menu_jogar>() ? -40 : 0, 0.1);
    const hotspot_name& name = names[_type - 1];
    // The name fades faster than it rises: at -7.5 px it is half clear, at -15 it is gone, well
    // before the lift ends at -40.
    draw_name(name.right, name.down + _zone, name.text(), selected, std::max(0.0, 1 + _zone / 15));
}

}  // namespace tavrelo
