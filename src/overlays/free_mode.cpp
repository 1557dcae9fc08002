// Free mode is never saved: the screen says so, lest anybody forgets it.
#include "engine/room.h"
#include "frame/screens.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frontend/state.h"
#include "garage/state.h"
#include "world/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

// The eight texts stand in the fixed order of text8, and the \n in each one splits it into two
// lines.
constexpr text8 warning{"ATENÇÃO: VOCÊ ESTÁ JOGANDO O ''MODO LIVRE''\nESTE MODO DE JOGO NÃO SALVA O PROGRESSO",
                        "WARNING: YOU ARE PLAYING ''FREE MODE''\nTHIS GAME MODE DOES NOT SAVE PROGRESS",
                        "ATENCIÓN: ESTÁS JUGANDO EL ''MODO LIBRE''\nESTE MODO DE JUEGO NO GUARDA EL PROGRESO",
                        "ATTENZIONE: STAI GIOCANDO IN ''MODALITÀ LIBERA''\nQUESTA MODALITÀ NON SALVA I PROGRESSI",
                        "ATTENTION : VOUS JOUEZ EN ''MODE LIBRE''\nCE MODE DE JEU NE SAUVEGARDE PAS LA PROGRESSION",
                        "注意：你正在进行“自由模式”\n该模式下无法保存游戏进度",
                        "ВНИМАНИЕ: ВЫ ИГРАЕТЕ В ''СВОБОДНЫЙ РЕЖИМ''\nЭТОТ РЕЖИМ НЕ СОХРАНЯЕТ ПРОГРЕСС",
                        "注意：「フリーモード」をプレイ中です\nこのモードでは進行状況は保存されません"};

struct free_mode_notice : world_part {
    void draw_screen() override {
        // The tag needs free mode, and it stays away in development mode and on the title itself.
        if (!frontend.sandbox || world.dev || in_room("Menu")) return;
        draw_text_outline(1270, 705, language() == tongue::pt ? "MODO LIVRE" : "SANDBOX", black, rgb(255, 0, 0), 1,
                          {.face = &Montserrat_Italic, .h = halign::right, .alpha = 0.5});
        // The long warning is for the plain view of the garage. An open vehicle menu or a covered
        // room hides it, while the tag drawn above stays.
        if (in_room("Garage") && !hub.menu_vehicles && !room_covered())
            draw_text_outline(625, 50, warning(), black, white, 1);
    }
};
const world_part_kind<free_mode_notice> kind{turn::notices};

// Its money stays behind when the player is back on the title.
struct free_mode_cash : world_part {
    void step() override {
        // Waiting for curtain_open keeps the sum from changing while a transition is still
        // running.
        bool on_title = in_room("Menu") && frame.transition_active == curtain_open;
        // Only a sum above 9999999 is replaced: 9999999 itself stays, 10000000 becomes the cash
        // that a newly made world_state starts with.
        if (on_title && frontend.sandbox && world.cash > 9999999) world.cash = world_state{}.cash;
    }
};
const world_part_kind<free_mode_cash> cash_kind{turn::calendar_days};

}  // namespace

}  // namespace tavrelo
