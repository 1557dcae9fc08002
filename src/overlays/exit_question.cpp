// "Are you sure?" before the player leaves for the title, or a championship that he could still win.
// overlays.temcerteza asks it.
#include "engine/room.h"
#include "frame/input_lock.h"
#include "frame/panel.h"
#include "frame/question.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/text8.h"
#include "frame/transition.h"
#include "frontend/state.h"
#include "overlays/state.h"
#include "race/prizes.h"
#include "race/state.h"
#include "save/game_data.h"
#include "world/championships.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

// Asks before the player leaves and says what it will cost him. overlays.temcerteza holds where he
// wants to go: step slides the plate by it, what_happens picks the warning from it and from the
// state of the race, and leave acts on a yes. A no sets it back to staying.
constexpr text8 saved{"O jogo será salvo antes.",
                      "The game will be saved first.",
                      "Antes se guardará la partida.",
                      "Prima verrà salvata la partita.",
                      "La partie sera d'abord enregistrée.",
                      "游戏会先保存。",
                      "Сначала игра будет сохранена.",
                      "先にゲームを保存します。"};
constexpr text8 race_lost{"A corrida contará como perdida.",        "The race will count as lost.",
                          "La carrera contará como perdida.",       "La gara conterà come persa.",
                          "La course comptera comme perdue.",       "本场比赛将算作失败。",
                          "Гонка будет засчитана как проигранная.", "レースは負けになります。"};
constexpr text8 championship_lost{"Você estará fora do campeonato.", "You will be out of the championship.",
                                  "Quedarás fuera del campeonato.",  "Sarai fuori dal campionato.",
                                  "Vous serez hors du championnat.", "你将失去锦标赛资格。",
                                  "Вы выбудете из чемпионата.",      "選手権は失格になります。"};
constexpr text8 wins_lost{"As corridas vencidas não contarão.",     "The races that you have won will not count.",
                          "Las carreras ganadas no contarán.",      "Le gare vinte non conteranno.",
                          "Les courses gagnées ne compteront pas.", "已赢下的比赛将不计入。",
                          "Выигранные заезды не засчитают.",        "勝ったレースは無効になります。"};
constexpr text8 free_mode{"O modo livre não é salvo.",           "Sandbox mode is not saved.",
                          "El modo libre no se guarda.",         "La modalità libera non viene salvata.",
                          "Le mode libre n'est pas enregistré.", "自由模式不会保存。",
                          "Свободный режим не сохраняется.",     "フリーモードは保存されません。"};
// Until midnight.
bool may_begin_again() {
    // The test for a negative index must stay in front, since it guards the look into
    // championships.
    return world.camp_correndo >= 0 && world.*championships[world.camp_correndo].registration == camp_entered;
}

// The first match wins, so the order matters: a championship is named before the single race, and
// saving only when nothing is at stake. It returns the table itself because draw compares
// addresses; a copy would make even the saved text count as irreversible.
const text8& what_happens() {
    if (overlays.temcerteza == away_between_stages && may_begin_again()) return wins_lost;
    if (championship_is_on()) return championship_lost;
    if (race_is_open()) return race_lost;
    return frontend.sandbox ? free_mode : saved;
}

struct exit_question : world_part {
    panel plate;
    question sure;
    bool could_not_save = false;

    void step() override {
        plate.step(overlays.temcerteza);
        if (in_room("Garage") || frontend.esc) count_down_lock();
    }

    void draw() override {
        // Opened on every frame while an answer is due, so a yes that could not be carried out
        // brings the question back. Once the room is being left it stays shut.
        if (overlays.temcerteza && !leaving_room()) sure.open();
        const text8& price = what_happens();
        reply said = are_you_sure(sure, plate, price(), &price == &saved ? "" : irreversible_label());
        // Forgetting the failed save here means that the next attempt to leave tries to save
        // again.
        if (said == reply::no) overlays.temcerteza = staying, could_not_save = false;
        if (said == reply::yes) leave();
    }

    void leave() {
        if (overlays.temcerteza == to_title) return leave_for_title();
        // Between stages nothing is abandoned; the player just goes to the garage.
        if (overlays.temcerteza == out_of_championship) abandon_race();
        change_room("Garage");
        play_audio("snd_car_door");
    }

    // When the game could not be saved, the player is told and asked again; the race is lost only when he goes.
    void leave_for_title() {
        // The first yes tries to save; if that fails, the flag is set and he stays. A second yes
        // finds the flag set, skips save_now and goes on, so a failing save can't lock him in.
        could_not_save = !could_not_save && !save_now();
        if (could_not_save) return;
        abandon_race();
        // The second save comes after the race has been given up, so that the loss is part of it.
        SaveGame();
        // From the rooms with the bar's games the way out leads to the bar, not to the title.
        change_room(in_any_room({"Sinuca", "Dardos", "Fliperama"}) ? "Bar" : "Menu");
    }
};
const world_part_kind<exit_question> kind{turn::exit_question};
const screen_flag is_open{overlays.temcerteza, holds::everything};

}  // namespace

}  // namespace tavrelo
