/*
 * Shows the settings as a row of icons driven by one table, entries, whose functions read, change
 * and confirm each setting. step serves keys and wheel, draw serves the pointer, and both call the
 * functions of the selected entry, which write straight into frontend or open another screen.
 * frontend.options says whether the row is open; covered keeps it from acting and from being drawn
 * while something else lies on top.
 */
#include "frontend/options.h"

#include <fmt/format.h>

#include <algorithm>
#include <span>

#include "engine/game.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/panel.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/words.h"
#include "frontend/state.h"
#include "frontend/touch_editor.h"
#include "overlays/state.h"

namespace tavrelo {

namespace {

const object_kind<options_object> kind{"options_object"};
const screen_flag is_open{frontend.options, holds::nothing};

void close() {
    frontend.options = 0;
    if (in_any_room({"Menu", "Garage"})) frontend.esc = 0;  // elsewhere the pause menu lies below
}

std::string on_or_off(int value) { return value ? "ON" : "OFF"; }
// Steps of 0.05 have no exact binary form, so a volume may end up just under its value. Without
// the tolerance, 0.5499999 would be cut to 54 instead of 55.
std::string percent(double value) { return fmt::format("{}", int(value * 100 + tolerance)); }
void turn_louder(double& volume, int steps) { volume = std::clamp(volume + 0.05 * steps, 0.0, 1.0); }
void next_language(int steps, bool round) {
    int next = frontend.idioma + steps;
    // From the last of eight languages, one step up leads to 0 when round is set and otherwise
    // stays at 7.
    frontend.idioma = round ? (next + tongue::count) % tongue::count : std::clamp(next, 0, tongue::count - 1);
}

void next_frame_rate(int steps, bool) {
    std::vector rates{30, 60};
    // A faster screen adds its own rate: at 144 Hz the choice is 30, 60 and 144.
    if (device_get_screen_hz() > 60) rates.push_back(device_get_screen_hz());
    auto now = std::ranges::find(rates, frontend.game_fps);
    // A rate that is not in the list, perhaps chosen on another screen, counts as the first, so
    // one step up from it gives 60.
    int at = now == rates.end() ? 0 : int(now - rates.begin());
    // The size is added before the remainder is taken, so that a step down from the first of three
    // gives (0 - 1 + 3) % 3 = 2, the last. This wraps for keys and pointer alike.
    frontend.game_fps = rates[(at + steps + rates.size()) % rates.size()];
    set_frame_rate(frontend.game_fps);
}

// One icon of the row. A null function means that the entry has nothing to show, change or
// confirm, so each must be tested before it is called.
struct entry {
    sprite icon;
    double scale = 1;
    text8 label;
    std::string (*value)() = nullptr;                 // written after the label
    void (*change)(int steps, bool round) = nullptr;  // up and down
    void (*confirm)() = nullptr;
};

constexpr sprite kilometres = "spr_menu_unidade_kmh";  // miles have their own
// The order here is the order of the row. The credits must stay last, because entries_here leaves
// them out by cutting off the end.
const entry entries[] = {
    {.icon = "spr_menu_return", .label = back_label, .confirm = close},
    {.icon = "spr_menu_audio",
     .label = {"Áudio: ", "Audio: ", "Audio: ", "Audio: ", "Audio : ", "音频: ", "Аудио: ", "オーディオ: "},
     .value = [] { return percent(frontend.audio); },
     .change = [](int steps, bool) { turn_louder(frontend.audio, steps); }},
    {.icon = "spr_menu_music",
     .label = {"Música: ", "Music: ", "Música: ", "Musica: ", "Musique : ", "音乐: ", "Музыка: ", "音楽: "},
     .value = [] { return percent(frontend.music); },
     .change = [](int steps, bool) { turn_louder(frontend.music, steps); }},
    {.icon = "spr_idioma",
     .scale = 0.7,
     .label = {"Idioma: PT-BR", "Language: EN-US", "Idioma: Español", "Lingua: Italiano", "Langue : Français",
               "语言: 中文", "Язык: Русский", "言語: 日本語"},
     .change = next_language,
     .confirm = [] { next_language(1, true); }},
    {.icon = kilometres,
     .scale = 1.3,
     .label = {"Medida: ", "Units: ", "Medida: ", "Unità: ", "Unités : ", "单位: ", "Единицы: ", "単位: "},
     .value = [] { return std::string{frontend.mph ? "MPH" : "KMH"}; },
     .confirm = [] { frontend.mph = !frontend.mph; }},
    {.icon = "spr_menu_shake",
     .scale = 0.7,
     .label = {"Treme Tela: ", "Screen Shake: ", "Vibrar Pantalla: ", "Scuotimento Schermo: ", "Secousse Écran : ",
               "屏幕震动: ", "Тряска Экрана: ", "画面揺れ: "},
     .value = [] { return on_or_off(frontend.shake); },
     .confirm = [] { frontend.shake = !frontend.shake; }},
    {.icon = "spr_controls",
     .scale = 1.2,
     .label = {"Controles", "Controls", "Controles", "Controlli", "Commandes", "控制", "Управление", "操作"},
     .confirm = open_touch_editor},
    {.icon = "spr_menu_keys",
     .label = {"Teclas", "Keys", "Teclas", "Tasti", "Touches", "按键", "Клавиши", "キー"},
     .confirm = [] { overlays.edit_controls = true; }},
    {.icon = "spr_star_options",
     .scale = 1.5,
     .label = {"Efeito do\nBalacobaco: ", "Cool Effect: ", "Efecto Genial: ", "Effetto\nFantastico: ", "Effet Sympa : ",
               "酷炫效果: ", "Крутой эффект: ", "かっこいい効果: "},
     .value = [] { return on_or_off(frontend.cool_effect); },
     .confirm = [] { frontend.cool_effect = !frontend.cool_effect; }},
    {.icon = "spr_fps",
     .label = {"FPS: ", "FPS: ", "FPS: ", "FPS: ", "FPS : ", "FPS: ", "FPS: ", "FPS: "},
     .value = [] { return fmt::format("{}", frontend.game_fps); },
     .change = next_frame_rate},
    // On the title only.
    {.icon = "spr_menu_info",
     .scale = 0.8,
     .label = {"Créditos", "Credits", "Créditos", "Crediti", "Crédits", "制作人员", "Авторы", "クレジット"},
     .confirm = [] { overlays.credits_menu = 1; }},
};

// The bool counts as 0 or 1: all 11 entries in "Menu", the first 10 elsewhere.
std::span<const entry> entries_here() { return std::span{entries}.first(std::size(entries) - !in_room("Menu")); }

bool covered() {
    return overlays.credits_menu || overlays.edit_controls || first<control_editor>() ||
           (in_room("Garage") && !frontend.criou_personagem);
}

}  // namespace

void open_options() {
    frontend.esc = frontend.options = 1;
    if (auto* screen = first<options_object>()) screen->row.fan_out();
}

// A new room begins with the settings closed, even if they were open when the last one was left.
void options_object::created() { frontend.options = 0; }

void options_object::step() {
    if (covered()) return;
    // Runs while the settings are closed too, unlike the keys below.
    row.count_down();
    if (!frontend.options) return;
    auto entries = entries_here();
    row.turn_by_keys(int(entries.size()));
    const entry& selected = entries[row.selected_option];
    // Gives 1, 0 or -1: key and wheel together still make one step, and up and down in the same
    // frame cancel out.
    int steps = (take_up() || wheel() > 0) - (take_down() || wheel() < 0);
    // Keys and wheel stop at the last language, whereas the arrows in draw_arrows pass true and go
    // round.
    if (steps && selected.change) selected.change(steps, false);
    if (take_confirm() && selected.confirm) selected.confirm();
    if (take_back()) close();
}

// For the pointer: above and below the selected entry, when it has a value to change.
void options_object::draw_arrows(double x, double y) {
    constexpr sprite arrow = "spr_garagem_arrow";
    for (int step : {1, -1}) {
        // Step 1 lies 128 px above y and step -1 as far below; the angle turns the same picture to
        // suit.
        double place = y - 128 * step;
        box area = box::around(x, place, 90, 60);
        draw_sprite(arrow, area.contains(pointer()), x, place,
                    {.xscale = 0.5, .yscale = 0.5, .angle = 90.0 * step, .alpha = 0.9});
        if (!take_click(area)) continue;
        entries_here()[row.selected_option].change(step, true);
        play_audio("snd_feedback_esc");
    }
}

void options_object::draw() {
    bool open = frontend.options && !covered();
    // open counts as 0 or 1, so the band takes nine frames at a dt of 1 to come or go. It fades on
    // after closing, while the row itself disappears at once through the return below.
    _shown = approach(_shown, open, 0.12 * frame.dt);
    auto [x, y] = middle_of_view();
    if (_shown > 0 && in_any_room({"Menu", "Garage"})) {
        darken_view(0.5 * _shown);
        draw_band(x, y, 500, _shown);
    }
    if (!open) return;
    std::vector<carousel_item> items;
    for (const entry& each : entries_here()) {
        bool miles = each.icon == kilometres && frontend.mph;
        items.push_back({miles ? "spr_menu_unidade_mph" : each.icon, each.scale, each.label()});
        // Values are read anew each frame, so a label such as "Audio: " becomes "Audio: 55"
        // without anything being stored.
        if (each.value) items.back().label += each.value();
    }
    const entry& selected = entries_here()[row.selected_option];
    // The labels are already built, so a value changed by an arrow shows in the row from the next
    // frame on.
    if (selected.change) draw_arrows(x + row.place(row.selected_option), y);
    // selected was fetched before this call, so the entry confirmed is the one that was selected
    // before the row was drawn.
    if (row.draw(x, y + 30, 500, items) && selected.confirm) selected.confirm();
}

}  // namespace tavrelo
