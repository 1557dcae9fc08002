// A ranked race. The server says when it starts and who has won; the client counts down, tells where the player is, and
// moves the opponent.
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/files.h"
#include "engine/game.h"
#include "engine/input.h"
#include "engine/log.h"
#include "engine/numbers.h"
#include "engine/system.h"
#include "frame/text8.h"
#include "frame/transition.h"
#include "online/dialogs.h"
#include "online/opponent.h"
#include "online/ranked/online_net.h"
#include "online/rooms.h"
#include "online/widgets.h"
#include "player/driven_car.h"
#include "player/state.h"
#include "race/clock.h"
#include "race/distances.h"
#include "race/judge.h"
#include "race/prizes.h"
#include "race/state.h"
#include "save/game_data.h"
#include "save/state.h"

namespace tavrelo {

namespace {

// One text in eight languages, in the fixed order Portuguese, English, Spanish, Italian, French,
// Chinese, Russian, Japanese. Calling the object, as corrida_gui() does, yields one of them, so a
// new text must keep this order.
constexpr text8 you_jumped{"VOCÊ QUEIMOU A LARGADA!",
                           "YOU JUMPED THE START!",
                           "¡HICISTE SALIDA EN FALSO!",
                           "HAI FATTO FALSA PARTENZA!",
                           "VOUS AVEZ FAIT UN FAUX DÉPART !",
                           "你抢跑了！",
                           "У ВАС ФАЛЬСТАРТ!",
                           "フライング！"};
constexpr text8 he_jumped{"O OPONENTE QUEIMOU A LARGADA!",  "YOUR OPPONENT JUMPED THE START!",
                          "¡SALIDA EN FALSO DEL OPONENTE!", "FALSA PARTENZA DELL'AVVERSARIO!",
                          "FAUX DÉPART DE L'ADVERSAIRE !",  "对手抢跑了！",
                          "ФАЛЬСТАРТ СОПЕРНИКА!",           "相手がフライング！"};
constexpr text8 called_off{"A partida foi encerrada.\nO oponente pode ter saído.",
                           "The match is over.\nYour opponent may have left.",
                           "La partida ha terminado.\nPuede que tu oponente se haya ido.",
                           "La partita è terminata.\nForse l'avversario è uscito.",
                           "La partie est terminée.\nVotre adversaire est peut-être parti.",
                           "比赛已结束。\n对手可能已离开。",
                           "Матч завершён.\nВозможно, соперник вышел.",
                           "対戦は終了しました。\n相手が退出したようです。"};

// Telemetry goes out at most once in 66 ms, and goes on for four seconds after the finish, so that
// the car does not freeze at the line on the opponent's screen.
constexpr double telemetry_ms = 66, telemetry_after_finish_ms = 4000;
// The time constant of move_opponent(): a frame of 16 ms closes a fifth of the gap, since 16000 /
// 80000 = 0.2.
constexpr double smoothing_us = 80000;
constexpr double farthest_start_ms = 60000;

// corr_fase is set in start_match() before the room changes, so for a while there is a phase but
// no judge and no cars. Whoever dereferences first<...>() in the race asks here beforehand.
bool race_is_there() {
    return in_online_race_room() && first<judge>() && first<driven_car>() && first<online_opponent>();
}

// A defeat costs nothing but points.
void premio_online(judge& director, outcome r) {
    // A draw pays nothing either. corrida_resultado() calls this once for a match and before
    // SaveGame().
    if (r != outcome::win) return;
    director._phone_money = win_money();
    director.patro_ganho = please_sponsor();
    director._phone_moral = win_followers();
}

// The race as the judge sees it. The verdict comes from the server through
// online_net::corrida_resultado(), so the judge's own decision is switched off here.
struct ranked_race : online_race {
    void set_up(judge& director) override {
        director.set_distance(online.partida->drag_option);
        // The distance is set before this line and before the base class sets up the race, so that
        // both find the one the server chose. An empty name from the server leaves the opponent
        // the name he has.
        log_info("JUDGE: distancia {}m", distance_now().metres);
        if (auto* other = first<online_opponent>(); other && !online.partida->oponente.empty())
            other->opponent_name = online.partida->oponente;
        online_race::set_up(director);
    }

    const char* awaited() const override { return waiting_for_opponent(); }
    bool is_judged_here() const override { return false; }
    // Who cannot drive on has nothing to give up, and must not pay for a result that the server leaves out.
    bool has_stakes() const override {
        // The stakes last from start_match(), which fills online.partida, until a result is in or
        // partida_sair() clears the match. The player's car is dereferenced unchecked, so it must
        // exist once there is a match.
        const auto* net = first<online_net>();
        return net && online.partida && !net->res && !first<driven_car>()->is_out();
    }
    // Empty on purpose: victories, defeats and prizes are booked in corrida_resultado(), and
    // booking them here too would count them twice.
    void won(judge&, decided) override {}
    void lost(judge&, decided) override {}

    // The way back goes through partida_sair(), so that the server hears of it and the match state
    // is cleared, and not just the room changed.
    way_on way_back() const override {
        way_on way = way_to("Online"_room);
        way.before = [] {
            if (auto* net = first<online_net>()) net->partida_sair();
        };
        return way;
    }
};
// online.partida tells a ranked race from another race in the same rooms, which is why
// start_match() fills it before it changes the room.
const race_kind_entry<ranked_race> entry{[] { return in_online_race_room() && online.partida.has_value(); }};

}  // namespace

// --- What the server says.

void online_net::partida_enviar(int op, const json& payload) {
    // The payload travels as JSON text in base64 inside the outer message. Without an open socket
    // ws_enviar() drops it.
    ws_enviar("match_data_send",
              {{"match_id", match_id}, {"op_code", op}, {"data", to_base64(json_text(payload))}, {"reliable", true}});
}

// Sorts the match messages by op code. Several of them are obeyed in one phase only, so that a
// repeated or late message does not start a step again.
void online_net::partida_dados(const json& message) {
    const std::string named = text_in(message, "match_id");
    // With no match id yet, messages count only while a join is under way. Later a message without
    // an id passes, but one that names another match is dropped: with "a" stored, "b" is ignored.
    if (match_id.empty() ? !joining : !named.empty() && named != match_id) return;
    if (!named.empty()) match_id = named;  // messages may come before the answer to the join
    const json payload = data_of(message);
    switch (op_code_of(message)) {
        case op_match:
            // A second start message during a match would reset a race that is being driven.
            if (corr_fase != phase::none) return;
            return start_match(payload);
        case op_start_time:
            return take_start_time(payload);
        case op_opponent: {
            // A value that is missing or that number_in() refuses for its range becomes 0, so the
            // opponent's car does not get absurd numbers.
            auto value = [&](const char* key, double least, double most) {
                return number_in(payload, key, least, most).value_or(0);
            };
            // The newest report replaces the last one whole. move_opponent() reads it every frame,
            // whether or not a new one has come.
            tele_ia = {value("d", -5000, 2e5), value("rpm", 0, 20000),  value("kmh", -200, 1000),
                       value("hp", 0, 1e5),    value("torque", 0, 1e5), flag_in(payload, "engine")};
            return;
        }
        case op_result:
            return corrida_resultado(payload);
        case op_end:
            return break_off(called_off());
        case op_false_start:
            // This picks the text for corrida_gui() and nothing else; the verdict still comes with
            // op_result.
            queimou_msg = flag_in(payload, "eu") ? player_jumped : opponent_jumped;
    }
}

// Wipes what the last match left behind, then changes the room. The phase stays at carregando
// until corrida_step() finds the judge and both cars.
void online_net::start_match(const json& payload) {
    online.partida = read_match_start(payload);
    online.online_race = online.online_pre = true;
    corr_fase = phase::carregando;
    res.reset(), fim_ms.reset();
    queimou_msg = nobody;
    // A tgo of 0 means that no start time is known, which move_opponent() relies on.
    tgo = ia_d = tele_acc = 0;
    tele_ia = {};
    go_to_room(online_race_room(online.partida->speedway));
}

void online_net::take_start_time(const json& payload) {
    const auto time = number_in(payload, "tgo", srv_agora() - farthest_start_ms, srv_agora() + farthest_start_ms);
    // The time is taken once, after op_ready has been sent: the phase moves on below, so a repeat
    // is ignored. A refused time leaves the phase at pronto, and a later good one is still
    // accepted.
    if (corr_fase != phase::pronto || !race_is_there()) return;
    if (!time) return complain("tgo a mais de 60 s do relogio", payload);
    tgo = *time;
    corrida_aplicar(member(payload, "cosm"));
    // Read after corrida_aplicar(), which has just put the opponent on the line. Read earlier, it
    // would be the origin of another place.
    ia_x0 = first<online_opponent>()->x;
    corr_fase = phase::contagem;
    log_info("ONLINE: largada em {}ms", round_half_up(tgo - srv_agora()));
}

// Dresses the opponent's car from the server's data. The looks are brought into range after they
// have been taken over, and the car is placed last, when its model is known.
void online_net::corrida_aplicar(const json& cosmetics) {
    online_opponent& other = *first<online_opponent>();
    other.show_model(whole_in(cosmetics, "carro", 1, 999));
    take_cosmetics(cosmetics, other.car.build);
    other.keep_looks_in_range();
    other.car.farol = driving.farol;
    other.put_hub_at(online_race::start_line(*first<judge>()));
}

// Who is on his way out has had his defeat already, if he gave up.
void online_net::corrida_resultado(const json& payload) {
    // res is assigned last, when the other conditions hold, and an unreadable payload leaves it
    // empty for a later message. Once it is set, repeats stop here, so victories and prizes are
    // booked once.
    if (res || corr_fase == phase::none || !race_is_there() || leaving_room() || !(res = read_result(payload))) return;
    corr_fase = phase::fim;
    judge& director = *first<judge>();
    director.rival._chegou = race.stopnow = true;
    // on_race_clock() is fed microseconds throughout, so op_et is in milliseconds: 12500 becomes
    // 12,500,000, or 12.5 seconds.
    director.rival._tempo = on_race_clock(res->op_et * 1000);
    director.rival._kmh = res->op_kmh;
    race.lose = res->r == outcome::defeat;
    if (race.showtime == before_start) race.showtime = finished;  // decided on the line: there is nothing to drive for
    if (res->r == outcome::win) count_victory();
    if (res->r == outcome::defeat) race.derrotas++;
    premio_online(director, res->r);
    // Saved after the counters and the prizes, so that they are in the save even if the player
    // quits on the result screen.
    SaveGame();
    log_info("ONLINE: resultado {}", without_secrets(json_text(payload)));
}

// Ends the match from any phase and may be called twice: the id and the phase are emptied as they
// are read, so the server is told once and the room changes once.
void online_net::partida_sair() {
    if (!match_id.empty()) ws_enviar("match_leave", {{"match_id", std::exchange(match_id, "")}});
    if (std::exchange(corr_fase, phase::none) != phase::none) go_to_room("Online");  // else he is still there
    // With no id and joining false, partida_dados() drops whatever still arrives from this match,
    // and a late answer to the join is ignored as well.
    joining = online.online_race = online.online_pre = false;
    online.partida.reset();
    res.reset();
    perfil_carregar();
}

// Who has his result may look at it, and leaves by himself.
void online_net::break_off(const std::string& why) {
    // Without an id and without a phase there is no match to break off, so a dropped line in the
    // idle hub shows no message.
    if (res || leaving_room() || (match_id.empty() && corr_fase == phase::none)) return;
    show_message(why);
    partida_sair();
}

// --- Every frame.

void online_net::step() {
    // Escape leaves while the player waits for the opponent or looks at the result. During the
    // countdown and the race the key is left alone here.
    const bool may_leave = !match_id.empty() && corr_fase != phase::contagem && corr_fase != phase::corrida;
    if (may_leave && screen_listens() && take(key::escape)) return partida_sair();
    if (corr_fase != phase::none && race_is_there()) corrida_step();
}

// One frame of the race. Loading turns into readiness first, then the finish is checked, and
// count_down() runs before telemetry and movement, so the frame of the start already counts as
// racing.
void online_net::corrida_step() {
    judge& director = *first<judge>();
    driven_car& own = *first<driven_car>();
    if (corr_fase == phase::carregando) {
        corr_fase = phase::pronto;
        // The clock is measured afresh before the server names a start time, since tgo is worth no
        // more than the offset it is compared with.
        sync_iniciar();
        partida_enviar(op_ready, {{"cosm", cosmetics_of(save.carro, *own.record())}});
    }
    if (frontend.esc && race._show_time == 0) director._timer += on_race_clock(frame_time_us());  // nobody waits
    // Until the car is released it is put back on the line every frame, and x0 follows it. The
    // last value is the origin of the distance that is sent.
    if (online.online_pre) online_race::put_player_on_line(director), x0 = own.x;
    // fim_ms makes this happen once. The front of the car counts, not its origin.
    if (!fim_ms && race.showtime == racing && own.stance().front.x > director.x) {
        fim_ms = now_ms();
        const auto now = std::int64_t(srv_agora());
        // With tgo 1000000 and now 1012345 the timer gets 12345 ms, passed on as 12,345,000
        // microseconds. now is cut to whole milliseconds beforehand, so the screen and op_finish
        // rest on the same number.
        director._timer = on_race_clock((now - tgo) * 1000);  // as the server has it
        // If the result came before the player reached the line, the phase is fim and there is
        // nothing left to report.
        if (corr_fase == phase::corrida) partida_enviar(op_finish, {{"t", now}});
        director.player_crosses();
    }
    if (corr_fase == phase::pronto) return;
    if (corr_fase == phase::contagem) count_down();
    tele_acc += frame_time_us() / 1000;
    if (tele_acc >= telemetry_ms && (!fim_ms || now_ms() - *fim_ms < telemetry_after_finish_ms)) corrida_tele();
    move_opponent();
}

void online_net::count_down() {
    // Rounded up: 2300 ms before the start shows 3, and 0 appears no sooner than the start itself.
    // A start far off stays at waiting_at_line.
    const int shown = int(std::clamp(std::ceil((tgo - srv_agora()) / 1000), 0.0, double(waiting_at_line)));
    // The new number is stored and compared with the old one in one go, so the sound comes once
    // per number, and neither on the line nor at 0.
    if (std::exchange(race._show_time, shown) != shown && shown > 0 && shown < waiting_at_line)
        judge::sound_countdown();
    // The car is released two seconds before the start, when 2 appears, which is what makes a
    // false start possible. Once false, it stays false for this race.
    online.online_pre = online.online_pre && shown >= 3;
    if (shown == 0) corr_fase = phase::corrida, race.showtime = racing;
}

void online_net::corrida_tele() {
    // Set to zero rather than reduced by 66, so the rest is lost: with frames of 16.7 ms, every
    // fourth one sends.
    tele_acc = 0;
    partida_enviar(op_telemetry, {{"t", std::int64_t(srv_agora())},
                                  {"d", first<driven_car>()->x - x0},
                                  {"rpm", driving.rpm},
                                  {"kmh", driving.kmh},
                                  {"hp", driving.hp},
                                  {"torque", driving.torque},
                                  {"engine", int(driving.engine)}});
}

void online_net::move_opponent() {
    if (tgo == 0) return;  // decided before there was a start
    online_opponent& other = *first<online_opponent>();
    // With the target 100 px ahead, a frame of 16 ms moves the car 20 px and the next one 16. The
    // limit of 1 makes a frame longer than 80 ms land on the target instead of beyond it.
    ia_d = lerp(ia_d, tele_ia.d, std::min(1.0, frame_time_us() / smoothing_us));
    other.x = ia_x0 + ia_d;
    car_state& car = other.car;
    // These are taken over unsmoothed; the position alone would show a jump between two messages.
    car.kmh = tele_ia.kmh, car.rpm = tele_ia.rpm, car.hp = tele_ia.hp, car.torque = tele_ia.torque,
    car.engine = tele_ia.engine;
}

// --- Drawing.

void online_net::draw_end() {
    if (!online.partida || !race_is_there() || frontend.esc || driving.phone) return;
    const object &own = *first<driven_car>(), &other = *first<online_opponent>();
    // His over his tail, since the countdown stands above his roof; the player's under his sill, since above his roof
    // drives the other.
    draw_nome_online(other.x - 150, other.y - 150, first<online_opponent>()->opponent_name);
    if (!online.nome.empty()) draw_nome_online(own.x, own.y + 76, online.nome);
}

void online_net::draw_screen() {
    if (online.partida && !frontend.esc) corrida_gui();
}

// Who leaves the result screen before the server has spoken gets no result.
void online_net::corrida_gui() const {
    const auto [x, y] = place_of_outcome();
    // The notice stays up beside the result, since queimou_msg is not cleared before the next
    // start_match().
    if (queimou_msg != nobody)
        draw_heading(x, driving.phone ? 400 : 150, queimou_msg == player_jumped ? you_jumped() : he_jumped(), 0.8, 560,
                     coral);
    if (!res && driving.phone) draw_heading(x, y, online_race::waiting_for_opponent(), 0.7, 560, cream);
    if (!res) return;
    draw_outcome(res->r);
    // The sign is always written: 12 reads "+12 pts" and -8 reads "-8 pts".
    if (res->ranked && res->r != outcome::draw)
        draw_heading(driving.phone ? x + 380 : x, driving.phone ? y : y + 70, fmt::format("{:+} pts", res->delta), 0.8,
                     300, white);
}

}  // namespace tavrelo
