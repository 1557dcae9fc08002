// What the game says about its own picture: that it does not fill the screen, and how many frames it draws.
#include <fmt/format.h>

#include <cmath>

#include "car/road.h"
#include "computer/state.h"
#include "engine/game.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "player/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

// Each translation holds one {} for the seconds. As the text is chosen at run time, fmt checks it
// only then, and a placeholder too many would throw while drawing. The same goes for wrong_size.
constexpr text8 windowed{"MODO JANELA ({}s)\n(caso queira tela cheia, use ALT + ENTER)",
                         "WINDOW MODE ({}s)\n(to enable fullscreen, press ALT + ENTER)",
                         "MODO VENTANA ({}s)\n(para pantalla completa, usa ALT + ENTER)",
                         "MODALITÀ FINESTRA ({}s)\n(per schermo intero, usa ALT + ENTER)",
                         "MODE FENÊTRÉ ({}s)\n(pour le plein écran, utilisez ALT + ENTER)",
                         "窗口模式 ({}s)\n(如需全屏，请按 ALT + ENTER)",
                         "ОКОННЫЙ РЕЖИМ ({}s)\n(для полного экрана нажмите ALT + ENTER)",
                         "ウィンドウモード ({}s)\n(全画面にするには ALT + ENTER)"};
constexpr text8 wrong_size{
    "APERTE: ALT + ENTER ({}s)\nPARA CORRIGIR A TELA",        "PRESS: ALT + ENTER ({}s)\nTO FIX THE SCREEN",
    "PRESIONE: ALT + ENTER ({}s)\nPARA CORREGIR LA PANTALLA", "PREMI: ALT + ENTER ({}s)\nPER CORREGGERE LO SCHERMO",
    "APPUYEZ : ALT + ENTER ({}s)\nPOUR CORRIGER L'ÉCRAN",     "按下：ALT + ENTER ({}s)\n以修复画面",
    "НАЖМИТЕ: ALT + ENTER ({}s)\nЧТОБЫ ИСПРАВИТЬ ЭКРАН",      "ALT + ENTER ({}s)\n画面を修正してください"};

// A player who has used Alt + Enter knows the way.
struct window_notice : world_part {
    // Holds the state from the start and is not updated: a switch away from it, in either
    // direction, sets the timer to 0, which ends the notice.
    bool was_full = full_screen();

    void draw_screen() override {
        if (full_screen() != was_full) driving.aviso_timer = 0;
        if (driving.aviso_timer <= 0) return;
        window_fit fit = fit_of_window();
        if (fit == window_fit::fills_screen) return;
        bool in_window = fit == window_fit::windowed;
        fmt::memory_buffer text;
        fmt::format_to(fmt::appender{text}, fmt::runtime(in_window ? windowed() : wrong_size()),
                       int(std::ceil(driving.aviso_timer)));
        // Only reached while the notice is on screen, so the countdown stands still otherwise.
        // frame.dt is counted in sixtieths of a second, which makes the timer seconds. The text
        // was made before this, and ceil turns 4.2 into 5, so it never says 0.
        driving.aviso_timer -= frame.dt / 60;
        point at = in_window ? point{10, 10} : whole_canvas.middle();
        lettering how =
            in_window ? lettering{.h = halign::left, .v = valign::top, .alpha = 0.7} : lettering{.alpha = 0.8};
        draw_text_outline(at.x, at.y, {text.data(), text.size()}, black, white, 2, how);
    }
};
const world_part_kind<window_notice> window_kind{turn::notices};

// Counts frames even while the display is off, so that a measured figure is at hand when it is
// switched on.
struct frame_counter : world_part {
    double since = now_ms();
    int counted = 0;
    int last_second = 0;  // 0 until one has passed

    void draw_screen() override {
        counted++;
        if (double passed = now_ms() - since; passed >= 1000) {
            // Dividing by the time that really passed evens out a late frame: 62 frames in 1033 ms
            // give 60. since then moves on by the same amount, to the moment just read.
            last_second = int(std::round(counted * 1000 / passed));
            since += passed, counted = 0;
        }
        if (!desktop.show_fps && !frontend.options) return;
        const bool corner_is_taken = on_road() || in_room("Dinamometro");
        draw_text_outline(15, corner_is_taken ? 152 : 15,
                          fmt::format("FPS: {:.0f}", last_second ? last_second : frames_per_second()), black, white, 1,
                          {.face = &Montserrat_Italic, .h = halign::left});
    }
};
const world_part_kind<frame_counter> counter_kind{turn::notices};

}  // namespace

}  // namespace tavrelo
