/*
 * Draws the bar's short messages and lets them fade. Each one starts at full opacity, loses some
 * in every step() and removes itself at 0, while its draw_screen() chooses words, colour and size
 * and leaves the drawing to write(). Stake and target are read from places on each draw, so they
 * must keep their values while a toast shows.
 */
#include "places/bar/toasts.h"

#include <fmt/format.h>

#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/state.h"
#include "frame/text.h"
#include "places/bar/games.h"
#include "places/state.h"

namespace tavrelo {

namespace {

constexpr text8 your_turn_label{"SUA VEZ", "YOUR TURN", "TU TURNO", "TOCCA A TE",
                                "À VOUS",  "轮到你了",  "ВАШ ХОД",  "自分の番"};
constexpr text8 opponents_turn_label{"VEZ DO OPONENTE", "OPPONENT'S TURN", "TURNO DEL OPONENTE", "TOCCA ALL'AVVERSARIO",
                                     "À L'ADVERSAIRE",  "轮到对手",        "ХОД СОПЕРНИКА",      "相手の番"};
constexpr text8 won_label{"VOCÊ GANHOU!",      "YOU WON!", "¡GANASTE!",    "HAI VINTO!",
                          "VOUS AVEZ GAGNÉ !", "你赢了！", "ВЫ ПОБЕДИЛИ!", "勝利！"};
constexpr text8 lost_label{"VOCÊ PERDEU!",      "YOU LOST!", "¡PERDISTE!",    "HAI PERSO!",
                           "VOUS AVEZ PERDU !", "你输了！",  "ВЫ ПРОИГРАЛИ!", "敗北！"};
// Each language needs its own {}, where the points to beat go. The wording is chosen at run time,
// hence fmt::runtime at the call.
constexpr text8 beat_label{"SUPERE {}\nPONTOS",   "BEAT {}\nPOINTS", "SUPERA {}\nPUNTOS",         "SUPERA {}\nPUNTI",
                           "DÉPASSEZ {}\nPOINTS", "超过{}\n分",      "НАБЕРИТЕ БОЛЬШЕ\n{} ОЧКОВ", "{}点を\n超えろ"};
constexpr text8 no_money_label{
    "SALDO INSUFICIENTE!",  "INSUFFICIENT FUNDS!", "¡FONDOS INSUFICIENTES!", "FONDI INSUFFICIENTI!",
    "FONDS INSUFFISANTS !", "资金不足！",          "НЕДОСТАТОЧНО СРЕДСТВ!",  "残高不足！"};

constexpr double normal = 0.9, small = 0.7;

}  // namespace

void fading_words::step() {
    // A fade of 0.025 lasts 40 units of frame.dt, one of 0.01 lasts 100.
    _alphaalert = approach(_alphaalert, 0, _fade * frame.dt);
    if (_alphaalert == 0) remove();
}

void fading_words::write(point at, std::string_view text, color fill, double scale) const {
    draw_text_outline_transformed(at.x, at.y, text, ink, fill, 2.5, scale, scale,
                                  {.face = &by_language(Montserrat_Italic2), .alpha = _alphaalert, .width = 370});
}

void dardos_info_object::step() {
    // Over its 40 units of life the number climbs 40 in y.
    y -= frame.dt;
    fading_words::step();
}

void dardos_info_object::draw_screen() { write({x, y}, number_text(_number), rgb(255, 255, 0), normal); }

void dardos_info_2::draw_screen() {
    bool yours = _type == your_turn;
    write({1080, 660}, yours ? your_turn_label() : opponents_turn_label(), yours ? amber : coral, normal);
}

void dardos_info_3::draw_screen() {
    constexpr point corner{1075, 660};
    auto result = [&](const char* words, color fill) {
        // Without a stake that counts there is no sum to show. A stake of 250 gives "YOU WON!
        // $250", in the smaller size to make room.
        if (places.dardos_value < least_stake) return write(corner, words, fill, normal);
        write(corner, fmt::format("{} ${}", words, places.dardos_value), fill, small);
    };
    switch (_type) {
        case won:
            return result(won_label(), mint);
        case lost:
            return result(lost_label(), coral);
        case goal:
            return write(corner, fmt::format(fmt::runtime(beat_label()), places.flip_target), white, small);
        // Shares the wording of a loss, but in white and without a sum.
        case practice_over:
            return write(corner, lost_label(), white, normal);
        case no_money:
            return write({1060, 660}, no_money_label(), white, small);
    }
}

// The position does not matter, since draw_screen() uses fixed corners.
void show_toast(dardos_info_3::message what) { create<dardos_info_3>(0, 0, "System")._type = what; }

}  // namespace tavrelo
