// The client's life, its login, and the server's procedures.
#include <fcntl.h>
#include <unistd.h>

#include <nlohmann/json.hpp>
#include <utility>

#include "engine/files.h"
#include "engine/input.h"
#include "engine/log.h"
#include "engine/numbers.h"
#include "engine/system.h"
#include "frame/screens.h"
#include "online/ranked/online_net.h"
#include "online/rooms.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<online_net> kind{"online_net"};

// The session is renewed every 25 minutes, well apart from the 5 s ping and the 1 s tick; a
// ranking is reused for a minute.
constexpr double refresh_ms = 1500000, ping_ms = 5000, tick_ms = 1000, ranking_lasts_ms = 60000;
constexpr int most_complaints = 20;  // in one visit
constexpr button f9 = key::f1 + 8;

// The next time follows from the planned one, so late frames add no drift: due at 1000 and seen at
// 1016, it is next due at 2000. After a long halt it does not run once for each missed period:
// seen at 5000, it is due once more at once, then at 6000.
bool is_due(double& when, double period) {
    if (now_ms() < when) return false;
    when = std::max(when + period, now_ms());
    return true;
}

// It goes into a header and an address as it stands.
bool is_token(const std::string& text) { return text.size() <= 2048 && is_word(text, "-_.="); }

// The id is all that it takes to be this player, so only he may read it: write_file() keeps the rights of the file that
// it fills.
void write_private(const std::string& path, std::string_view text) {
    // O_EXCL below refuses a file that exists, so a leftover from an interrupted write has to go
    // first.
    remove_file(path + ".new");
    // The file is made empty and with the owner's rights alone before the id is in it, so at no
    // moment can others read it.
    if (int file = ::open((path + ".new").c_str(), O_WRONLY | O_CREAT | O_EXCL, 0600); file >= 0) ::close(file);
    write_file(path, text);
}

}  // namespace

// --- Its life.

void online_net::created() {
    persistent = true;
    // Only the profile part of the global state is reset; the lobby fields of the same object keep
    // their values.
    static_cast<OnlineProfile&>(online) = {};
    online.online_ready = online.online_race = online.online_pre = false;
    server = load_network_settings().server;
    web.emplace(server);
    next_refresh = now_ms() + refresh_ms, next_ping = now_ms() + ping_ms, next_tick = now_ms() + tick_ms;
    // Last, because a login may call the server at once and needs web and server in place.
    login_inicio();
}

// Being persistent, it outlives a change of room and has to end itself. The lobby's room is not
// among those that keep it.
void online_net::room_started() {
    if (!in_room("Online") && !in_online_race_room()) remove();
}

// The global state outlives this object, so flags that promise a login, a match or a search must
// be taken back here.
void online_net::removed() {
    ws.reset();
    online.online_ready = online.online_race = online.online_pre = online.buscando = false;
    online.partida.reset();
}

void online_net::begin_step() {
    // Replies come before the timers, so a token that has just arrived is the one that this step's
    // calls use.
    for (const web_client::reply& each : web->poll()) take_reply(each);
    follow_socket();
    if (is_due(next_refresh, refresh_ms)) sessao_renovar();
    if (is_due(next_ping, ping_ms)) medir_ping();
    if (is_due(next_tick, tick_ms)) mm_tick();
    if (sync_at && now_ms() >= *sync_at) sync_passo();
    read_developer_keys();
}

void online_net::read_developer_keys() {
    // While a value is being typed, N is a letter and not a command.
    if (!world.dev || editing_value()) return;
    if (take(f9)) dev_stats();
    if (!take('N')) return;
    nick_definir("Velkaro", [](const json* reply) {
        if (reply && flag_in(*reply, "ok")) online.nome = name_in(*reply, "nome");
        log_info("NICK: {}", reply ? clean_text(json_text(*reply), 200) : "");
    });
}

// --- Calls.

void online_net::call(PendingCall request) {
    // Without a token the server key has to do, even for calls that did not ask for it.
    const bool by_key = request.basic || token.empty();
    const int id =
        web->request(request.path, by_key ? "Basic " + to_base64(server.key + ":") : "Bearer " + token, request.body);
    // The request waits here under its id until take_reply() hands it the answer. It is moved
    // last, as the lines above still read it.
    reqs[id] = std::move(request);
}

void online_net::take_reply(const web_client::reply& reply) {
    // Every reply must belong to an id stored by call(). The request leaves the map before its
    // handler runs, because the handler may make new calls.
    PendingCall request = std::move(reqs.extract(reply.id).mapped());
    last_http_status = reply.status;
    // An expired token is no failure yet: the call waits in fila_401 while the session is renewed
    // and is sent again with tent at 1. A second 401 then falls through to the handler as a
    // failure, which ends the round.
    if (reply.status == 401 && !request.basic && request.tent == 0 && !refresh.empty()) {
        fila_401.push_back(std::move(request));
        return sessao_renovar();
    }
    std::optional<json> result;
    // An empty body with status 200 is a success without content, so it is read as an empty
    // record.
    if (reply.status == 200) result = parse_json(reply.body.empty() ? "{}" : reply.body);
    else log_warning("ONLINE: HTTP {} | {}", reply.status, without_secrets(reply.body));
    if (result && request.rpc) result = payload_of(*result);
    if (reply.status == 200 && !result) log_warning("ONLINE: a resposta de {} nao e JSON", request.path);
    // A null pointer stands for every kind of failure: another status, garbled JSON or a garbled
    // payload.
    request.cb(result ? &*result : nullptr);
}

// A server may repeat what it was sent.
std::string online_net::without_secrets(std::string text) const {
    // The short cut to 200 comes only after the secrets are replaced. Made first, it could leave
    // half a token, which the search would no longer find.
    text = clean_text(text, 4096);
    for (const std::string& secret : {token, refresh, device_id, server.key, to_base64(server.key + ":")})
        for (std::size_t at = 0; !secret.empty() && (at = text.find(secret, at)) != text.npos; at++)
            text.replace(at, secret.size(), "*");
    return clean_text(text, 200);
}

// The twentieth complaint is still logged, followed by a notice; after that it returns at once.
void online_net::complain(std::string_view what, const json& sent) {
    if (complaints == most_complaints) return;
    log_warning("ONLINE: {} {}", what, without_secrets(json_text(sent)));
    if (++complaints == most_complaints) log_warning("ONLINE: erros demais, os proximos ficam fora do log");
}

online_net::PendingCall online_net::procedure_call(const std::string& id, const json& payload, reply_handler cb) {
    // The body is a JSON text that itself holds JSON, hence json_text() twice: {"v":1} is sent as
    // "{\"v\":1}".
    return {.path = "/v2/rpc/" + id, .body = json_text(json_text(payload)), .cb = std::move(cb), .rpc = true};
}

void online_net::rpc(const std::string& id, const json& payload, reply_handler cb) {
    call(procedure_call(id, payload, std::move(cb)));
}

// --- The login.

std::string online_net::identity_path() const {
    return save_folder() + (login_steam_on ? "online.ini" : "online2.ini");
}

void online_net::login_inicio() { login_steam_on ? login_steam() : login_dev(); }

void online_net::login_dev() {
    const file_content stored = read_file(identity_path(), 1 << 16);
    if (stored.state == file_state::unreadable) return sessao_ok(nullptr);  // a new id would lose the account
    ini_file identity{stored.bytes};
    device_id = identity.text("dev", "id", "");
    // The first login makes the id, "dev" and 32 hex digits, and stores it before it is used, so
    // that the next start finds the same account.
    if (device_id.empty()) {
        identity.set("dev", "id", device_id = "dev" + to_hex(secret_bytes(16)));
        write_private(identity_path(), identity.str());
    }
    call({.path = "/v2/account/authenticate/device?create=true",
          .body = json_text({{"id", device_id}}),
          .cb = [this](const json* session) { sessao_ok(session); },
          .basic = true});
}

// The game's own lobby platform vouches for nobody: it has no tickets to give.
void online_net::login_steam() {
    log_warning("ONLINE: nao foi possivel pedir o ticket da Steam");
    status = link::refused;
}

void online_net::login_steam_ticket(const std::string& hex_ticket) {
    call({.path = "/v2/account/authenticate/custom?create=true",
          .body = json_text({{"id", "steam-login"}, {"vars", {{"ticket", hex_ticket}}}}),
          .cb = [this](const json* session) { sessao_ok(session); },
          .basic = true});
}

// Both tokens stay as they were when the answer is no good. The refresh token may be empty; then
// nothing can be renewed and a 401 goes straight to the handler.
bool online_net::take_tokens(const json* session) {
    if (!session || !is_token(text_in(*session, "token"))) return false;
    token = text_in(*session, "token");
    refresh = text_in(*session, "refresh_token");
    return true;
}

void online_net::sessao_ok(const json* session) {
    if (!take_tokens(session)) {
        // An open socket keeps its status in spite of a failed login. Status 0 means that no HTTP
        // answer came at all.
        if (!ws_ok) status = last_http_status ? link::refused : link::no_server;
        return log_warning("ONLINE: falha no login{}", session ? ", a resposta nao tem token valido" : "");
    }
    log_info("ONLINE: logado");
    // Among the calls that get no further chance, or a server that refuses its own tokens would be asked without end.
    if (std::exchange(online.online_ready, true)) fila_401.push_back(profile_call());
    else perfil_carregar();
    // A socket that exists is kept through a renewed login.
    if (!ws) ws_conectar();
    sessao_reenviar();
}

void online_net::sessao_renovar() {
    // Several calls may get a 401 together; the first starts the renewal and the others just wait
    // in the queue.
    if (renovando || refresh.empty()) return;
    renovando = true;
    auto renewed = [this](const json* session) {
        renovando = false;
        // When the refresh token is refused too, the queue is kept for sessao_ok(), which sends it
        // after the full login.
        if (take_tokens(session)) return sessao_reenviar();
        log_info("ONLINE: sessão expirou, entrando de novo");
        login_inicio();
    };
    call(
        {.path = "/v2/account/session/refresh", .body = json_text({{"token", refresh}}), .cb = renewed, .basic = true});
}

void online_net::sessao_reenviar() {
    // The queue is emptied before anything is sent, so a call queued meanwhile goes into a new
    // list and not into the one being walked.
    for (PendingCall& each : std::exchange(fila_401, {})) {
        each.tent = 1;
        call(std::move(each));
    }
}

// --- The procedures.

void online_net::perfil_carregar() { call(profile_call()); }

online_net::PendingCall online_net::profile_call() {
    return procedure_call("perfil_obter", json::object(), [](const json* reply) {
        if (!reply) return log_warning("ONLINE: falha ao carregar perfil");
        merge_profile(*reply, online);
        log_info("ONLINE: perfil carregado");
    });
}

void online_net::nick_definir(const std::string& nick, reply_handler cb) {
    rpc("nick_definir", {{"nick", nick}}, std::move(cb));
}

void online_net::conta_apagar() {
    rpc("conta_apagar", json::object(), [this](const json* reply) {
        // Nothing local is deleted until the server confirms that the account is gone.
        if (!reply || !flag_in(*reply, "ok")) return;
        token.clear(), refresh.clear();
        online.online_ready = false;
        ws_fechar();
        status = link::connecting;
        // This has to precede login_inicio(), or login_dev() would read the old id and create the
        // deleted account again.
        remove_file(identity_path());
        online.nome.clear(), online.rank.clear();
        online.pts = online.v = online.d = 0;
        online.nick_definido = false;
        login_inicio();
    });
}

void online_net::rank_carregar(const std::string& tipo, bool force) {
    auto known = online.rank.find(tipo);
    if (!force && known != online.rank.end() && now_ms() - known->second.t < ranking_lasts_ms) return;
    rpc("rank_obter", {{"tipo", tipo}}, [](const json* reply) {
        // The reply names its own kind, as another request may have been made since. It must be
        // one of rank_tipos, so unknown names add no entries; after a failure the old ranking
        // stays.
        const std::string named = reply ? text_in(*reply, "tipo") : "";
        if (std::ranges::count(rank_tipos, named)) (online.rank[named] = read_ranking(*reply)).t = now_ms();
    });
}

void online_net::dev_stats() {
    rpc("dev_stats", {{"pts", random_int(300, 4200)}, {"v", random_int(10, 400)}, {"d", random_int(10, 300)}},
        [this](const json*) { perfil_carregar(); });
}

}  // namespace tavrelo
