// The client's socket, the server's clock, and the search for an opponent.
#include <nlohmann/json.hpp>
#include <utility>

#include "car/car_state.h"
#include "catalogue/engines.h"
#include "engine/files.h"
#include "engine/log.h"
#include "engine/numbers.h"
#include "engine/system.h"
#include "frame/text8.h"
#include "online/ranked/online_net.h"
#include "save/state.h"

namespace tavrelo {

namespace {

constexpr text8 line_dropped{"A conexão com o servidor caiu.",
                             "The connection to the server was lost.",
                             "Se perdió la conexión con el servidor.",
                             "Connessione al server persa.",
                             "La connexion au serveur est perdue.",
                             "与服务器的连接已断开。",
                             "Связь с сервером потеряна.",
                             "サーバーとの接続が切れました。"};
constexpr text8 race_is_off{"A corrida foi cancelada.", "The race is off.",       "La carrera se ha cancelado.",
                            "La gara è annullata.",     "La course est annulée.", "比赛已取消。",
                            "Гонка отменена.",          "レースは中止です。"};
constexpr text8 race_is_lost{"A corrida conta como derrota.",       "The race counts as a defeat.",
                             "La carrera cuenta como derrota.",     "La gara vale come sconfitta.",
                             "La course compte comme une défaite.", "本场比赛记为失败。",
                             "Гонка засчитана как поражение.",      "レースは敗北として記録されます。"};

constexpr int sync_steps = 6;
constexpr double sync_pause_ms = 150;

// The longer the search lasts, the less alike the opponent need be. In the last stage anybody will do.
constexpr struct {
    // With 1000 points and 2.0 litres, the first stage takes opponents from 750 to 1250 points and
    // from 1.0 to 3.0 litres. A points value of 0 means no limits at all, for the litres too.
    int from;  // seconds
    int points;
    double litres;
} stages[] = {{0, 250, 1}, {10, 750, 2}, {25, 0, 0}};

// Without a selected car the result is whatever a fresh car_state holds.
double litres_of_car() {
    car_state car;
    if (const CarData* record = save.selected_car()) GetEngine(car, record->motor);
    return car.litros;
}

double in_hundredths(double value) { return round_half_up(value * 100) / 100; }

}  // namespace

// --- The socket.

void online_net::ws_conectar() {
    // The token becomes part of the address, so the login must have filled it before this call. An
    // earlier socket is replaced.
    status = link::connecting;
    ws.emplace(server, "/ws?token=" + token + "&format=json");
}

void online_net::ws_fechar() {
    ws.reset();
    ws_ok = joining = false;
    // Whoever still waits for an answer will not be called any more. online.buscando is left as it
    // is, so the search screen can show the state of the line until the player cancels.
    ws_cb.clear();
    ticket.clear();
}

// Texts that came in before the socket closed are handled before the closing is, so a result that
// arrived just in time still counts and break_off() then leaves it alone.
void online_net::follow_socket() {
    if (!ws) return;
    const std::vector<std::string> texts = ws->poll();
    // ws_ok is set as it is tested, so this runs once per connection.
    if (ws->now() == websocket::open && !std::exchange(ws_ok, true)) {
        status = link::connected;
        log_info("ONLINE: socket conectado");
        sync_iniciar();
    }
    for (const std::string& each : texts) ws_receber(each);
    if (ws->now() != websocket::closed) return;
    log_warning("ONLINE: socket {} | {}", ws_ok ? "caiu" : "falhou", without_secrets(ws->reason()));
    // ws_ok tells a line that dropped from one that never stood. It must be read before
    // ws_fechar() clears it.
    status = ws_ok ? link::lost : link::no_server;
    ws_fechar();
    // Of who has crossed the line, only the server knows how he has done.
    const char* meaning = corr_fase < phase::contagem ? race_is_off() : fim_ms ? "" : race_is_lost();
    break_off(fmt::format("{}\n{}", line_dropped(), meaning));
}

// With no open socket the message is dropped and cb is not called, so no caller may count on an
// answer.
void online_net::ws_enviar(const char* key, const json& content, message_handler cb) {
    if (!ws_ok) return;
    json message{{key, content}};
    if (cb) {
        // The server repeats the cid in its answer, and ws_receber() finds the handler by it.
        // Messages sent without a handler carry none.
        message["cid"] = std::to_string(++cid);
        ws_cb[std::to_string(cid)] = std::move(cb);
    }
    ws->send(json_text(message));
}

void online_net::ws_receber(std::string_view text) {
    const json message = parse_json(text).value_or(json{});
    if (message.contains("error")) complain("erro do servidor", message["error"]);
    // The handler is taken out of the map before it runs, so it runs once and may send messages of
    // its own. An answer that carries an error gets here too, and handlers must cope with the
    // missing fields.
    if (auto waiting = ws_cb.extract(text_in(message, "cid"))) waiting.mapped()(message);
    else if (message.contains("matchmaker_matched")) mm_achou(message["matchmaker_matched"]);
    else if (message.contains("match_data")) partida_dados(message["match_data"]);
}

void online_net::medir_ping() {
    // The start time is stored in the lambda, so overlapping measurements do not mix. A failed
    // call notes -1, which the hub shows as dashes.
    auto note = [ping_ini = now_ms()](bool answered) {
        online.ping = answered ? int(round_half_up(now_ms() - ping_ini)) : -1;
    };
    if (ws_ok) ws_enviar("ping", json::object(), [note](const json&) { note(true); });
    else call({.path = "/healthcheck", .cb = [note](const json* reply) { note(reply); }});
}

// --- The clock. The quickest of six answers tells it best.

double online_net::srv_agora() const { return now_ms() + off; }

void online_net::sync_iniciar() {
    // off is kept, so srv_agora() goes on with the old offset until the first new answer arrives.
    sync_n = 0, sync_best.reset();
    sync_passo();
}

void online_net::sync_passo() {
    sync_at.reset();
    ws_enviar("rpc", {{"id", "tempo"}, {"payload", "{}"}}, [this, sync_t0 = now_ms()](const json& reply) {
        const auto time = number_in(payload_of(member(reply, "rpc")).value_or(json{}), "t", 0, 1e15);
        // The server's time is taken to belong to the middle of the round trip. Sent at 1000 and
        // answered at 1080 with t = 5050, the trip is 80 and off becomes 5050 - 1040 = 4010.
        // Slower answers do not change it.
        if (time && (!sync_best || now_ms() - sync_t0 < *sync_best))
            sync_best = now_ms() - sync_t0, off = *time - (sync_t0 + now_ms()) / 2;
        // An answer without a time counts as a step as well, so a server that does not know the
        // call is asked six times and no more.
        if (++sync_n < sync_steps) sync_at = now_ms() + sync_pause_ms;
        else if (sync_best) log_info("ONLINE: relogio sincronizado, rtt {}ms", round_half_up(*sync_best));
        else log_warning("ONLINE: relogio nao sincronizado, tempo nao respondeu com t");
    });
}

// --- The search. A ticket that is forgotten would pair the player again, so every one is taken back.

void online_net::mm_iniciar() {
    // One search at a time, and none during a match, since a second opponent could be found while
    // the first is waiting.
    if (!ws_ok || online.buscando || corr_fase != phase::none) return;
    if (!match_id.empty()) ws_enviar("match_leave", {{"match_id", std::exchange(match_id, "")}});  // it never began
    online.buscando = true;
    online.mm_t = mm_estagio = 0;
    mm_enviar();
}

void online_net::mm_enviar() {
    const std::string dist = online.dist ? "d804" : "d402";
    const double litres = litres_of_car();
    std::string query = "+properties.dist:" + dist;
    // The distance is required in every stage; points and litres are added as limits while the
    // stage has any.
    if (const auto& stage = stages[mm_estagio]; stage.points)
        query +=
            fmt::format(" +properties.pts:>={} +properties.pts:<={} +properties.litros:>={} +properties.litros:<={}",
                        online.pts - stage.points, online.pts + stage.points, in_hundredths(litres - stage.litres),
                        in_hundredths(litres + stage.litres));
    const json request{{"min_count", 2},
                       {"max_count", 2},
                       {"query", query},
                       {"string_properties", {{"dist", dist}}},
                       {"numeric_properties", {{"pts", online.pts}, {"litros", in_hundredths(litres)}}}};
    // Each request carries its number. If a newer one has gone out or the search has ended before
    // the answer comes, the ticket is given back at once.
    ws_enviar("matchmaker_add", request, [this, asked = ++tickets_asked](const json& reply) {
        const std::string given = text_in(member(reply, "matchmaker_ticket"), "ticket");
        if (given.empty()) return;
        if (asked == tickets_asked && online.buscando) ticket = given;
        else ws_enviar("matchmaker_remove", {{"ticket", given}});
    });
}

void online_net::drop_ticket() {
    if (!ticket.empty()) ws_enviar("matchmaker_remove", {{"ticket", std::exchange(ticket, "")}});
}

void online_net::mm_tick() {
    if (!online.buscando) return;
    // Counts its own calls; the stages and the hub read the number as seconds, so it has to be
    // called once a second.
    online.mm_t++;
    // The last stage has no successor and lasts until a match or a cancel. The others change when
    // mm_t reaches 10 and 25.
    if (mm_estagio + 1 == int(std::size(stages)) || online.mm_t < stages[mm_estagio + 1].from) return;
    mm_estagio++;
    // The old ticket goes before the new request, so that the player is not in the pool twice. If
    // its answer is still under way, the number in mm_enviar() takes care of it.
    drop_ticket();
    mm_enviar();
}

void online_net::mm_cancelar() {
    drop_ticket();
    online.buscando = false;
}

void online_net::mm_achou(const json& matched) {
    if (!online.buscando) return;
    // The ticket that made the match must not be taken back. If an earlier one did, the current
    // ticket stays set and mm_cancelar() below removes it.
    if (text_in(matched, "ticket") == ticket) ticket.clear();  // used up; an earlier one may have been
    mm_cancelar();
    // From here on partida_dados() accepts messages although no match id is known, because they
    // can overtake the answer to the join.
    joining = true;
    const char* key = text_in(matched, "token").empty() ? "match_id" : "token";
    ws_enviar("match_join", {{key, text_in(matched, key)}}, [this](const json& reply) {
        const std::string joined = text_in(member(reply, "match"), "match_id");
        if (joined.empty()) log_warning("ONLINE: falha ao entrar na partida");
        // If joining has been cleared meanwhile, by partida_sair() or a closed socket, the id is
        // not stored and the player is not drawn back into a match he has left.
        if (std::exchange(joining, false) && !joined.empty()) match_id = joined;
    });
}

}  // namespace tavrelo
