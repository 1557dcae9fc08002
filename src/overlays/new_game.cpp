/*
 * Puts a question between the wish to replace the current game and the deed. ask_to_replace_game()
 * keeps the callback and raises overlays.reset_menu, which brings in the plate. draw() then asks
 * until there is an answer, and only yes runs the callback. There is room for one callback, so a
 * later request takes the place of an earlier one.
 */
#include "overlays/new_game.h"

#include <utility>

#include "frame/panel.h"
#include "frame/question.h"
#include "frame/sounds.h"
#include "frame/text8.h"
#include "overlays/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

constexpr text8 loss{"O PROGRESSO ATUAL SERÁ PERDIDO",      "CURRENT PROGRESS WILL BE LOST",
                     "PERDERÁS EL PROGRESO ACTUAL",         "I PROGRESSI ATTUALI ANDRANNO PERSI",
                     "LA PROGRESSION ACTUELLE SERA PERDUE", "当前进度将会丢失",
                     "ТЕКУЩИЙ ПРОГРЕСС БУДЕТ ПОТЕРЯН",      "現在の進行状況は失われます"};
constexpr text8 warning{"ESSA AÇÃO É IRREVERSÍVEL!",          "THIS ACTION CANNOT BE UNDONE!",
                        "¡ESTA ACCIÓN NO SE PUEDE DESHACER!", "NON SI PUÒ TORNARE INDIETRO!",
                        "CETTE ACTION EST IRRÉVERSIBLE !",    "此操作无法撤销！",
                        "ЭТО ДЕЙСТВИЕ НЕЛЬЗЯ ОТМЕНИТЬ!",      "この操作は取り消せません！"};

// Must hold something callable by the time of a yes, since calling an empty std::function throws.
std::function<void()> replace;

struct new_game_question : world_part {
    panel plate;
    question sure;

    void step() override { plate.step(overlays.reset_menu); }

    void draw() override {
        if (overlays.reset_menu) sure.open();
        reply said = are_you_sure(sure, plate, loss(), warning());
        if (said == reply::none) return;
        // Lowered for either answer, and before the callback runs, so the question is already
        // closed whatever the callback does.
        overlays.reset_menu = 0;
        if (said == reply::yes) replace();
    }
};
const world_part_kind<new_game_question> kind{turn::new_game_question};

}  // namespace

void ask_to_replace_game(std::function<void()> by) {
    replace = std::move(by);
    overlays.reset_menu = 1;
    play_audio("snd_warn");
}

}  // namespace tavrelo
