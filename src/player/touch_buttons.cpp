// The buttons on the screen that drive the car. One object is all of them: it stands before the player's car in every
// room in which he drives, and in the garage its own place is that of the engine's button. In a room without a car
// only the pause button shows.
//
// They are also how a player with keys or a pad learns to drive: each bears the name of its key, and the one that comes
// next says so until the car moves.
#include <cmath>

#include "ecu/state.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/control.h"
#include "frame/screens.h"
#include "frame/text.h"
#include "frontend/pause_menu.h"
#include "garage/state.h"
#include "minigames/state.h"
#include "overlays/state.h"
#include "player/advice.h"
#include "player/display.h"
#include "player/highway.h"
#include "player/pad_help.h"
#include "player/state.h"
#include "race/state.h"
#include "save/bindings.h"
#include "save/touch_layout.h"
#include "story/state.h"
#include "team/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

using flags = driving_state::touch_buttons;
struct driving_button {
    touch_button place;
    enum { while_held, when_touched } acts;
    bool flags::*flag = nullptr;       // without one it does something itself
    action::name key = action::count;  // which does the same
};
constexpr driving_button buttons[] = {
    {touch_accelerator, driving_button::while_held, &flags::mobile_key_up, action::accelerator},
    {touch_brake, driving_button::while_held, &flags::mobile_key_down, action::brake},
    {touch_clutch, driving_button::while_held, &flags::mobile_key_clutch, action::clutch},
    {touch_gear_up, driving_button::when_touched, &flags::mobile_key_next, action::shift_up},
    {touch_gear_down, driving_button::when_touched, &flags::mobile_key_prev, action::shift_down},
    {touch_engine, driving_button::while_held, &flags::mobile_key_engine, action::engine_toggle},
    {touch_pause, driving_button::while_held},
    {touch_unit, driving_button::when_touched},
    {touch_nitro, driving_button::while_held, &flags::mobile_key_nitrous, action::nitro},
    {touch_lane_up, driving_button::when_touched},
    {touch_lane_down, driving_button::when_touched},
};

// There the car only revs, and its buttons come with the engine, which covers the room like any screen.
bool belongs_in_garage(touch_button which, const CarData* record) {
    if (driving.engine)
        return which != touch_brake && which != touch_clutch && which != touch_gear_up && which != touch_gear_down;
    if (room_covered() || held_back(holds::pause_key)) return false;
    return which == touch_pause || (which == touch_engine && record && !record->galpao && !record->patio);
}

// What opens beside a running engine, in the garage or on the rollers. There the jets leave what it takes to drive.
bool under_a_screen(touch_button which) {
    const bool drives = which != touch_engine && which != touch_pause && which != touch_unit;
    if (overlays.ajust && !(drives && on_rollers())) return true;
    return hub.inventory_ui || !minigames.minigame.empty() || overlays.garage_configs;
}

bool is_there(touch_button which) {
    const CarData* record = driven_record();
    if (run_interrupted() || team.emp_watch || world.print_mode || under_a_screen(which)) return false;
    if (in_room("Garage") && !belongs_in_garage(which, record)) return false;
    if (which == touch_pause) return !held_back(holds::pause_menu);
    if (!record || in_room("Cutsene_Rua")) return false;
    if (which == touch_unit) return record->velkarotech != 0 && !story.h_mission;
    if (ecu.menuvk == unit_page::log_viewer) return false;  // it needs the whole screen
    if (which == touch_clutch) return record->at != 1;
    if (which == touch_nitro) return record->nitro > 0 && record->nitro_capacity > 0;
    return (which != touch_lane_up && which != touch_lane_down) || in_room("Avenida");
}

void act(touch_button which) {
    if (which == touch_pause) ecu.menuvk = unit_page::closed, open_pause_menu();
    if (which == touch_unit) ecu.menuvk = ecu.menuvk ? unit_page::closed : unit_page::menu;
    if (which == touch_lane_up) steer(-1, true);
    if (which == touch_lane_down) steer(1, true);
}

// On its lower edge.
void draw_key(const TouchButton& button, std::string_view name) {
    constexpr double scale = 0.62;
    const font& face = by_language(LM);
    double width = std::max(22.0, 14 + text_width(name, {.face = &face, .xscale = scale, .yscale = scale}));
    double edge = std::min(button.y + button.picture.height() * button.scale / 2, canvas_height - 10);
    box cap = box::around(button.x, edge - 6, width, 20);
    fill_box({cap.left - 2, cap.top - 2, cap.right + 2, cap.bottom + 4}, ink, frontend.alpha_ctrl, 6);
    fill_box(cap, cream, frontend.alpha_ctrl, 4);
    draw_text_t_color(button.x, cap.middle().y, name, scale, scale, 0, ink,
                      {.face = &face, .alpha = frontend.alpha_ctrl});
}

// Beside it, towards the middle of the screen, and a little lower than the tyres' temperature; below one in the top
// row, above one in the bottom row.
void draw_advice(const TouchButton& button, std::string_view words) {
    constexpr double scale = 0.8;
    const font& face = by_language(LM);
    double width = 24 + text_width(words, {.face = &face, .xscale = scale, .yscale = scale}), reach = button.radius();
    double below = button.y <= 2 * reach ? 1 : button.y >= canvas_height - 2 * reach ? -1 : 0;
    double aside = (button.x > canvas_width / 2 ? -1 : 1) * (reach + 8 + width / 2);
    double x = std::clamp(button.x + (below ? 0 : aside), width / 2 + 4, canvas_width - width / 2 - 4);
    box plate = box::around(x, button.y + (below ? below * (reach + 28) : 38), width, 30);
    fill_box(plate, night, 0.9, 10);
    draw_box(plate, amber, 0.65 + 0.35 * std::sin(now_ms() / 200), 2, 10);
    draw_text_t_color(x, plate.middle().y, words, scale, scale, 0, amber, {.face = &face});
}

struct touch_buttons : object {
    bool by_pointer = false;  // then no key has to be named

    std::string name_of(action::name key) const {
        return last_device() == played_with::gamepad ? gamepad_button_name(gamepad_controls[key])
                                                     : get_key_name_translated(controls[key], language());
    }

    // The keys for the lanes cannot be changed.
    std::string key_on(const driving_button& each) const {
        if (each.key != action::count) return name_of(each.key);
        if (each.place != touch_lane_up && each.place != touch_lane_down) return "";
        const bool up = each.place == touch_lane_up;
        return last_device() == played_with::gamepad ? gamepad_button_name(up ? pad::up : pad::down) : up ? "A" : "D";
    }

    TouchButton placed(touch_button which) const {
        TouchButton button = controls_mobile[which];
        if (!in_room("Garage")) return button;
        if (which == touch_engine) button.x = x, button.y = y;
        // The corner is the clock's there, until the engine runs.
        if (which == touch_pause && !driving.engine) button.x = x + 2.2 * button.radius(), button.y = y;
        return button;
    }
    bool shows(touch_button which) const {
        return is_there(which) && !pad_help_covers({placed(which).x, placed(which).y});
    }

    // A finger that started the engine does not also stop it.
    bool is_down(const driving_button& each) const {
        // A lost race, too, is driven to its end: a stalled engine starts again.
        if (race.lose && (each.place == touch_unit || (each.place == touch_engine && driving.engine))) return false;
        bool holds = each.acts == driving_button::while_held && !(each.place == touch_engine && driving.engine);
        const TouchButton button = placed(each.place);
        bool down = false;
        for (int touch : holds ? toque_mult() : toque_press()) {
            point at = touch_at(touch);
            if (std::hypot(at.x - button.x, at.y - button.y) > button.radius()) continue;
            take_touch(touch);
            down = true;
        }
        return down;
    }

    void step() override {
        if (pressed_key() || pressed_pad()) by_pointer = false;
        for (auto& each : buttons) {
            bool down = shows(each.place) && is_down(each);
            if (each.flag) driving.touch.*each.flag = down;
            if (down && each.place == touch_accelerator) by_pointer = true;
            if (down) act(each.place);
        }
    }

    void draw() override {}
    void draw_screen() override {
        for (auto& each : buttons) {
            if (!shows(each.place)) continue;
            const TouchButton button = placed(each.place);
            draw_sprite(button.picture, 0, button.x, button.y,
                        {.xscale = button.scale, .yscale = button.scale, .alpha = frontend.alpha_ctrl});
            if (std::string name = key_on(each); !by_pointer && last_device() != played_with::fingers && !name.empty())
                draw_key(button, name);
        }
        for (auto& each : buttons) {
            const text8* advice = is_there(each.place) ? advice_for(each.place) : nullptr;
            if (!advice) continue;
            std::string words = (*advice)();
            const bool under_list = !shows(each.place);  // the pad's
            if (under_list && last_device() != played_with::fingers) words += " (" + name_of(each.key) + ")";
            draw_advice(placed(each.place), words);
        }
    }
};
const object_kind<touch_buttons> kind{"touch_buttons"};

}  // namespace

}  // namespace tavrelo
