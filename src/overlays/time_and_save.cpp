// The garage's two small menus, side by side: one lets time pass, the other saves the game. overlays.savemenu opens
// them.
#include <fmt/format.h>

#include "catalogue/labels.h"
#include "engine/input.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/input_lock.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/words.h"
#include "frontend/state.h"
#include "garage/hub.h"
#include "overlays/state.h"
#include "save/backup.h"
#include "world/clock.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

constexpr text8 skip_hour{"PULAR 1 HORA",   "SKIP 1 HOUR", "SALTAR 1 HORA",    "SALTA 1 ORA",
                          "PASSER 1 HEURE", "跳过1小时",   "ПРОПУСТИТЬ 1 ЧАС", "1時間スキップ"};
constexpr text8 skip_day{"PULAR 1 DIA",   "SKIP 1 DAY", "SALTAR 1 DÍA",      "SALTA 1 GIORNO",
                         "PASSER 1 JOUR", "跳过1天",    "ПРОПУСТИТЬ 1 ДЕНЬ", "1日スキップ"};
constexpr text8 save_game{"SALVAR JOGO",           "SAVE GAME", "GUARDAR PARTIDA", "SALVA PARTITA",
                          "ENREGISTRER LA PARTIE", "保存游戏",  "СОХРАНИТЬ ИГРУ",  "ゲームを保存"};
constexpr text8 export_progress{"EXPORTAR PROGRESSO", "EXPORT PROGRESS",         "EXPORTAR PROGRESO",
                                "ESPORTA PROGRESSI",  "EXPORTER LA PROGRESSION", "导出进度",
                                "ЭКСПОРТ ПРОГРЕССА",  "進行状況をエクスポート"};
constexpr text8 what_now{"O que você gostaria de fazer?", "What would you like to do?",
                         "¿Qué te gustaría hacer?",       "Che cosa vuoi fare?",
                         "Que voulez-vous faire ?",       "你想做什么？",
                         "Что вы хотите сделать?",        "何をしますか？"};

// overlays.savemenu says which menu is wanted, and shown says which is drawn. They differ while
// the plate closes, when shown still holds the last menu, and for the rest of a frame in which
// turn_over has switched.
struct time_and_save : world_part {
    panel plate;
    garage_menu shown = time_menu;             // also while it closes
    int selected_time = 0, selected_save = 0;  // button, from above

    void step() override {
        plate.step(overlays.savemenu != no_garage_menu);
        if (overlays.savemenu != no_garage_menu) shown = overlays.savemenu;
        if (overlays.savemenu != no_garage_menu && !plate.ready()) count_down_lock();
    }

    void draw() override {
        auto [x, y] = middle_of_view();
        plate.draw(x, y);
        if (!plate.ready()) return;
        std::string title =
            shown == time_menu ? fmt::format("{}, {} {}", world.day, State(), ConvertTime(world.hour)) : what_now();
        draw_text_in(panel::part(x, y, -210, -140), title, amber, 0.85, {.face = &by_language(Montserrat_Italic2)});

        if (!frontend.sandbox) turn_over(x, y);
        int& selected = shown == time_menu ? selected_time : selected_save;
        // take_down and take_up count as 0 or 1 here. Adding 3 keeps the sum from going below
        // zero, where % would give a negative index: up from 0 gives 2, down from 2 gives 0.
        selected = (selected + take_down() - take_up() + 3) % 3;
        const char* labels[] = {shown == time_menu ? skip_hour() : save_game(),
                                shown == time_menu ? skip_day() : export_progress(), close_label()};
        constexpr double heights[] = {-80, 40, 165}, width = 400;
        bool chosen = false;
        for (int i = 0; i < 3; i++) {
            if (points_at(button_area(x, y + heights[i], width))) selected = i;
            auto how = lit_if(i == selected);
            // A click sets selected as well as chosen, because choose is told only the selection.
            if (panel_button(x, y + heights[i], labels[i], how, width)) selected = i, chosen = true;
        }
        // The buttons are drawn before this, so they stay visible while the input is locked, but a
        // click on them then chooses nothing.
        if (input_locked() || editing_value()) return;
        // Back comes before confirm, so if both are pressed in one frame the menu closes and
        // nothing is chosen.
        if (take_back()) return close();
        if (chosen || take_confirm()) choose(selected);
    }

    // From one menu to the other.
    void turn_over(double x, double y) {
        sprite arrow = "spr_garagem_arrow";
        bool left = icon_button(arrow, x - 400, y + 40, {.xscale = -0.5, .yscale = 0.5});
        bool right = icon_button(arrow, x + 400, y + 40, {.xscale = 0.5, .yscale = 0.5});
        // With | every source is asked, so a second press is not left over when the first has
        // already answered. Both directions do the same, as there are just two menus.
        if (!(left | right | take_left() | take_right())) return;
        // shown follows in the next step, so the rest of this frame still draws and chooses from
        // the old menu.
        overlays.savemenu = shown == time_menu ? save_menu : time_menu;
        play_audio("snd_feedback_ui");
    }

    // Index 2 is the close button in both menus. The other choices leave the menu open, so an hour
    // can be skipped several times in a row.
    void choose(int selected) const {
        if (selected == 2) return close();
        if (shown == time_menu) {
            // world.hour is in seconds: 3600 is one hour, and 28800 is eight in the morning.
            if (selected == 0) world.hour += 3600;
            else begin_day(28800);
            play_audio("snd_clock");
        } else if (selected == 0) {
            save_progress();
        } else {
            backup_export();
        }
    }

    static void close() {
        overlays.savemenu = no_garage_menu;
        play_audio("snd_ui_close");
    }
};
const world_part_kind<time_and_save> kind{turn::time_and_save};
const screen_flag is_open{overlays.savemenu, holds::everything};

}  // namespace

}  // namespace tavrelo
