/*
 * Plays a whole game server inside the test's own thread: nothing happens until a test calls poll,
 * which moves the clock, accepts connections, reads each one, pairs waiting tickets and only then
 * writes out what was queued. A connection starts as HTTP, where sessions are issued and
 * procedures called, and becomes a websocket once it upgrades with a live token. From then on its
 * messages go through read_message, which files tickets and feeds the one match there can be at a
 * time. Replies are only queued while messages are handled, so their order on the wire is the
 * order of the calls. Closing works the same way: a flag is set, and poll does the rest.
 */
#include "stand_in.h"

#include <fmt/format.h>
#include <netinet/tcp.h>

#include <sstream>

#include "engine/files.h"
#include "loopback.h"
#include "online/ranked/replies.h"

namespace tavrelo {

namespace {

constexpr const char* the_match = "m-1.node";

json failure(const char* message) { return {{"code", 3}, {"message", message}}; }

// "+properties.dist:d402 +properties.pts:>=750 ..."
bool fits(const json& request, const json& other) {
    std::istringstream terms{text_in(request, "query")};
    for (std::string term; terms >> term;) {
        const std::size_t dot = term.find('.'), colon = term.find(':');
        const std::string name = term.substr(dot + 1, colon - dot - 1), wanted = term.substr(colon + 1);
        const double value = other["numeric_properties"].value(name, 0.0);
        if (wanted.starts_with(">=")   ? value < std::stod(wanted.substr(2))
            : wanted.starts_with("<=") ? value > std::stod(wanted.substr(2))
                                       : text_in(other["string_properties"], name) != wanted)
            return false;
    }
    return true;
}

}  // namespace

// port is declared before listener_, so it is already initialised when bound_socket takes it.
stand_in::stand_in() : listener_{bound_socket(SOCK_STREAM, port)} { listen(listener_, 16); }

stand_in::~stand_in() {
    for (client& each : clients_) close(each.socket);
    close(listener_);
}

void stand_in::poll(double ms) {
    clock += ms;
    // SOCK_NONBLOCK applies to the accepted socket, not to the listener. The loop ends when
    // accept4 fails, so listener_ itself must not block when nobody is waiting.
    for (int made, yes = 1; (made = accept4(listener_, nullptr, nullptr, SOCK_NONBLOCK)) >= 0;) {
        // Small frames go out at once instead of waiting to be joined with later ones.
        setsockopt(made, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
        // Tickets and racers keep pointers to clients, which stay valid because a std::list never
        // moves its elements.
        clients_.push_back({made});
    }
    for (client& each : clients_) serve(each);
    pair_tickets();
    clients_.remove_if([&](client& each) {
        // The upgrade answer is put in unsent directly and frames are appended here, so the
        // handshake always precedes the first frame.
        if (each.frames) each.unsent += std::exchange(each.frames->outgoing, {});
        // MSG_NOSIGNAL turns a vanished peer into an error result instead of a signal that would
        // end the test process.
        const ssize_t sent = ::send(each.socket, each.unsent.data(), each.unsent.size(), MSG_NOSIGNAL);
        // A failed send returns -1 and removes nothing. After a partial one the rest stays for the
        // next poll: of 1500 bytes with 1000 sent, 500 remain.
        each.unsent.erase(0, std::max<ssize_t>(sent, 0));
        // The send above comes first, so a client that is being closed still gets one attempt at
        // its last words, such as the 401 answer.
        if (!each.closing) return false;
        // The match and the tickets must let go of this client before it is destroyed, or they
        // would keep a dangling pointer.
        leave(each);
        std::erase_if(tickets_, [&](const ticket& one) { return one.owner == &each; });
        return close(each.socket), true;
    });
}

void stand_in::serve(client& from) {
    char bytes[16384];
    const ssize_t count = recv(from.socket, bytes, sizeof bytes, 0);
    // 0 means that the peer has closed its side; -1 is the usual result when nothing has arrived,
    // and leaves the client alone.
    if (count == 0) from.closing = true;
    // Ticket answers queued in one poll leave in the next at the earliest. pair_tickets runs in
    // between, so a client can hear that it was matched before it learns its ticket's id. With
    // holds_tickets_back they wait until the flag is cleared.
    if (!holds_tickets_back)
        for (const json& each : std::exchange(from.held_back, {})) send(from, each);
    if (count <= 0) return;
    if (!from.frames) return from.received.append(bytes, count), read_request(from);
    for (const std::string& text : from.frames->read({bytes, std::size_t(count)})) {
        // A message of more than 4096 bytes costs the client its connection and is not parsed.
        if (text.size() > 4096) from.closing = true;
        else read_message(from, json::parse(text));
    }
}

// --- HTTP.

void stand_in::read_request(client& from) {
    const std::size_t end = from.received.find("\r\n\r\n");
    if (end == std::string::npos) return;
    const std::string head = from.received.substr(0, end), body = from.received.substr(end + 4);
    // The leading "0" does not change a number, and makes a missing length count as 0 instead of
    // throwing. Until the whole body is there, the bytes stay in received and the next read tries
    // again.
    if (body.size() < std::stoul("0" + header_in(head, "content-length"))) return;
    from.received.clear();
    std::string method, path;
    std::istringstream{head} >> method >> path;
    if (path.starts_with("/ws?token=")) {
        // The prefix is 10 characters long. Without an '&' the count becomes huge, and substr
        // stops at the end of the path.
        from.user = user_of(path.substr(10, path.find('&') - 10));
        from.closing = from.user.empty();
        if (from.closing) return void(from.unsent = "HTTP/1.1 401 Unauthorized\r\n\r\nMissing or invalid token");
        from.unsent = fmt::format("HTTP/1.1 101 Switching Protocols\r\nSec-WebSocket-Accept: {}\r\n\r\n",
                                  websocket_accept(header_in(head, "sec-websocket-key")));
        // From here on serve hands this client's bytes to the frames instead of to read_request.
        from.frames = std::make_unique<websocket_frames>(websocket_frames::server);
        return;
    }
    auto [status, reply] = answer(path, header_in(head, "authorization"), body);
    log.push_back(fmt::format("{} {}", status, path));
    from.unsent +=
        fmt::format("HTTP/1.1 {} -\r\nContent-Length: {}\r\n\r\n{}", status, reply.dump().size(), reply.dump());
}

std::pair<int, json> stand_in::answer(const std::string& path, const std::string& authorization,
                                      const std::string& body) {
    const json sent = parse_json(body).value_or(json{});
    if (path == "/healthcheck") return {200, json::object()};
    if (path.starts_with("/v2/account/")) {
        // Basic authorization with the key as user name and an empty password, hence the colon at
        // the end.
        if (authorization != "Basic " + to_base64(key + ":"))
            return {401, failure(("No such key: " + authorization).c_str())};
        if (path == "/v2/account/authenticate/device?create=true") return {200, session_for(text_in(sent, "id"))};
        if (path == "/v2/account/authenticate/custom?create=true")
            return {200, session_for(text_in(sent["vars"], "ticket"))};
        if (path != "/v2/account/session/refresh") return {404, failure("Not found")};
        // With takes_refresh off the user stays empty, so even a live token is refused with 401.
        const std::string user = takes_refresh ? user_of(text_in(sent, "token")) : "";
        return user.empty() ? std::pair{401, failure("Refresh token invalid")} : std::pair{200, session_for(user)};
    }
    if (!path.starts_with("/v2/rpc/")) return {404, failure("Not found")};
    const std::string user = authorization.starts_with("Bearer ") ? user_of(authorization.substr(7)) : "";
    if (user.empty()) return {401, failure("Auth token invalid")};
    // The body is JSON twice over: a JSON string whose text is the JSON payload. An object sent
    // directly gets 400.
    if (!sent.is_string()) return {400, failure("The payload must be a string")};
    const auto result = procedure(user, path.substr(8), json::parse(sent.get<std::string>()));
    // No result means an unknown procedure. A null result is one that succeeded with nothing to
    // say, and becomes an empty payload.
    if (!result) return {404, failure("RPC function not found")};
    return {200, {{"payload", result->is_null() ? "" : result->dump()}}};
}

json stand_in::session_for(const std::string& user) {
    // Leaves an existing account untouched, so logging in again keeps its points and name.
    accounts.try_emplace(user);
    const std::string token = fmt::format("access.{}", ++made_), refresh = fmt::format("refresh.{}", made_);
    // Expiry is fixed when the token is made, on the server's own clock: changing token_life
    // affects later sessions only, and a poll of 60000 ms outlives a default access token. The
    // refresh token lasts an hour.
    tokens_[token] = {user, clock + token_life}, tokens_[refresh] = {user, clock + 3600000};
    return {{"token", token}, {"refresh_token", refresh}};
}

std::string stand_in::user_of(const std::string& token) const {
    auto found = tokens_.find(token);
    return found != tokens_.end() && clock < found->second.second ? found->second.first : "";
}

std::optional<json> stand_in::procedure(const std::string& user, const std::string& id, const json& payload) {
    // Creates the account if there is none, so a token that outlives conta_apagar starts again
    // with a fresh one.
    account& own = accounts[user];
    if (id == "tempo") return json{{"t", std::int64_t(clock)}};
    if (id == "perfil_obter")
        return json{
            {"nome", own.nome}, {"pts", own.pts}, {"v", own.v}, {"d", own.d}, {"nick_definido", own.nick_definido}};
    if (id == "dev_stats") return own.pts = payload["pts"], own.v = payload["v"], own.d = payload["d"], json{};
    if (id == "conta_apagar") {
        accounts.erase(user);
        // own refers to the erased account and must not be used after this. The user's sockets
        // close at the end of the poll; HTTP connections have no user, so the answer to this call
        // still goes out.
        for (client& each : clients_) each.closing |= each.user == user;
        return json{{"ok", true}};
    }
    if (id == "nick_definir") {
        const std::string nick = text_in(payload, "nick");
        // The order matters: the search for a taken name includes the caller's own account, so
        // keeping one's name has to be found first to be "igual" and not "em_uso".
        const char* fault = nick.size() < 3 || nick.size() > 16 || !is_word(nick, "_") ? "invalido"
                            : nick == own.nome                                         ? "igual"
                            : std::ranges::any_of(accounts, [&](auto& each) { return each.second.nome == nick; })
                                ? "em_uso"
                                : nullptr;
        if (fault) return json{{"ok", false}, {"erro", fault}};
        own.nick_definido = true;
        return json{{"ok", true}, {"nome", own.nome = nick}};
    }
    if (id != "rank_obter") return {};
    const std::string tipo = text_in(payload, "tipo");
    // Here lista is an empty object, while the finished rankings below give an array.
    if (tipo.starts_with("e_")) return json{{"tipo", tipo}, {"em_breve", true}, {"lista", json::object()}};
    std::vector<json> rows;
    for (auto& [device, each] : accounts)
        rows.push_back({{"nome", each.nome}, {"valor", tipo == "j_pts" ? each.pts : each.v}, {"eu", device == user}});
    // Equal values keep the order of the account ids, so places do not change between calls.
    std::ranges::stable_sort(rows, [](const json& a, const json& b) { return a["valor"] > b["valor"]; });
    // Places count from 1. The caller's row is always found, since his account exists from the top
    // of this function on.
    const auto place =
        std::ranges::find_if(rows, [](const json& row) { return flag_in(row, "eu"); }) - rows.begin() + 1;
    return json{{"tipo", tipo}, {"lista", rows}, {"minha_pos", place}};
}

// --- The socket.

void stand_in::send(client& to, const json& message) { to.frames->write(message.dump()); }

// A racer who has left has a null line, and is skipped here so that callers need not check. The op
// code travels as a string and the payload in base64; a null payload leaves out the data field
// altogether.
void stand_in::send_op(client* to, int op, const json& payload) {
    if (!to) return;
    json data{{"match_id", the_match}, {"op_code", std::to_string(op)}};
    if (!payload.is_null()) data["data"] = to_base64(payload.dump());
    send(*to, {{"match_data", data}});
}

void stand_in::tell(const json& message) {
    for (client& each : clients_)
        if (each.frames) send(each, message);
}

void stand_in::tell_op(int op, const json& payload) {
    for (client& each : clients_)
        if (each.frames) send_op(&each, op, payload);
}

void stand_in::drop_sockets() {
    // Only connections that have upgraded are marked, and they close in the next poll after their
    // queue is flushed.
    for (client& each : clients_) each.closing |= bool(each.frames);
}

void stand_in::read_message(client& from, const json& message) {
    const json& cid = member(message, "cid");
    auto reply = [&](const char* name, json content) { return json{{"cid", cid}, {name, std::move(content)}}; };
    const int seat = seat_of(from);
    // A cid must be a string; a client that sends a number is disconnected.
    if (cid.is_number()) {
        from.closing = true;
    } else if (member(message, "ping").is_object()) {
        send(from, reply("pong", json::object()));
    } else if (message.contains("rpc")) {
        const std::string id = text_in(message["rpc"], "id");
        send(from, reply("rpc", {{"id", id}, {"payload", procedure(from.user, id, {}).value().dump()}}));
    } else if (message.contains("matchmaker_add")) {
        // Three tickets at once are allowed for each connection, and the fourth gets an error.
        if (std::ranges::count(tickets_, &from, &ticket::owner) == 3)
            return send(from, reply("error", failure("Too many tickets")));
        tickets_.push_back({fmt::format("ticket-{}", ++made_), &from, message["matchmaker_add"]});
        queries.push_back(text_in(tickets_.back().request, "query"));
        from.held_back.push_back(reply("matchmaker_ticket", {{"ticket", tickets_.back().id}}));
    } else if (message.contains("matchmaker_remove")) {
        std::erase_if(tickets_,
                      [&](const ticket& each) { return each.id == text_in(message["matchmaker_remove"], "ticket"); });
        send(from, json::object());
    } else if (message.contains("match_join")) {
        if (seat >= 0) match_[seat].joined = true;
        // Only the second to join sets this off. Both then get op_match, which reaches the second
        // one ahead of the answer to his own join.
        if (seat >= 0 && match_[1 - seat].joined)  // before the answer
            for (int each : {0, 1})
                send_op(
                    match_[each].line, op_match,
                    {{"dist", dist_}, {"mapa", mapa}, {"oponente", {{"nome", accounts[match_[1 - each].user].nome}}}});
        send(from, reply("match", {{"match_id", the_match}}));
    } else if (message.contains("match_data_send")) {
        const json& data = message["match_data_send"];
        // Data from somebody without a seat, or for another match id, is dropped without an
        // answer.
        if (seat >= 0 && text_in(data, "match_id") == the_match) play(seat, op_code_of(data), data_of(data));
    } else if (message.contains("match_leave")) {
        log.push_back("match_leave");
        leave(from);
        send(from, json::object());
    } else {
        from.closing = true;
    }
}

// --- The match.

void stand_in::pair_tickets() {
    if (tickets_.size() < 2) return;
    // Copies, because both tickets are removed from the vector before they are used. Only the
    // oldest and the newest are compared, and it is enough that one query accepts the other.
    const ticket first = tickets_.front(), last = tickets_.back();
    if (first.owner == last.owner || !(fits(first.request, last.request) || fits(last.request, first.request))) return;
    tickets_.pop_back(), tickets_.erase(tickets_.begin());
    match_ = {{first.owner, first.owner->user}, {last.owner, last.owner->user}};
    // Drops the letter in front: "d402" gives 402. The older ticket decides.
    dist_ = std::stoi(text_in(first.request["string_properties"], "dist").substr(1));
    tgo_ = 0, decided_ = false;
    for (const ticket& each : {first, last})
        send(*each.owner, {{"matchmaker_matched", {{"ticket", each.id}, {"match_id", the_match}}}});
}

// A racer who has left has no line any more, so his client gets -1 like one that never had a seat.
int stand_in::seat_of(const client& who) const {
    auto found = std::ranges::find(match_, &who, &racer::line);
    return found == match_.end() ? -1 : int(found - match_.begin());
}

void stand_in::play(int seat, int op, const json& payload) {
    racer &own = match_[seat], &other = match_[1 - seat];
    if (op == op_ready) {
        own.cosm = payload["cosm"];
        // A non-null cosm doubles as the sign that a racer is ready; the start is set when the
        // second one is in.
        if (other.cosm.is_null()) return;
        // The start lies six seconds ahead on the server's clock, and telemetry and finish times
        // are compared with it.
        tgo_ = std::floor(clock) + 6000;
        for (int each : {0, 1})
            send_op(match_[each].line, op_start_time, {{"tgo", tgo_}, {"cosm", match_[1 - each].cosm}});
    } else if (op == op_telemetry) {
        send_op(other.line, op_opponent, payload);
        // The speed freezes at its last value before the finish.
        if (own.time == 0) own.kmh = payload["kmh"];
        // A false start is having covered 20 or more before tgo_. While tgo_ is still 0, no t from
        // the clock lies before it.
        if (decided_ || payload["t"] >= tgo_ || payload["d"] < 20) return;
        for (int each : {0, 1}) send_op(match_[each].line, op_false_start, {{"eu", each == seat}});
        decide(1 - seat);
    } else if (op == op_finish) {
        // A finish at tgo_ + 12000 is stored as 12000. 0 stands for not finished, so the first to
        // arrive waits for the other. On equal times the one who reported first wins.
        own.time = payload["t"].get<double>() - tgo_;
        if (other.time != 0 && !decided_) decide(own.time < other.time ? seat : 1 - seat);
    }
}

void stand_in::decide(int winner) {
    // Set first of all: it keeps a later finish, false start or departure from paying out twice.
    // From 1000 points the winner goes to 1025 and the loser to 988.
    decided_ = true;
    for (int seat : {0, 1}) {
        const bool won = seat == winner;
        const int delta = won ? 25 : -12;
        account& own = accounts[match_[seat].user];
        own.pts += delta, (won ? own.v : own.d)++;
        const racer& other = match_[1 - seat];
        send_op(match_[seat].line, op_result,
                {{"r", int(won)},
                 {"op_et", other.time},
                 {"op_kmh", other.time ? other.kmh : 0},
                 {"ranked", true},
                 {"delta", delta}});
    }
}

// Who has finished may go: the other has to beat his time.
void stand_in::leave(client& who) {
    const int seat = seat_of(who);
    if (seat < 0) return;
    // Cleared before the match is settled, so nothing more is sent to him. Before the start is set
    // the match is dissolved without points; afterwards leaving unfinished is a defeat.
    match_[seat].line = nullptr;
    if (decided_) return;
    if (tgo_ == 0) send_op(match_[1 - seat].line, op_end, nullptr), match_.clear();
    else if (match_[seat].time == 0) decide(1 - seat);
}

}  // namespace tavrelo
