/*
 * Keeps one lobby at a time over ENet, as its owner or as a member. poll() sets the order of a
 * frame: serve() reads the network, time_out() ends what took too long, queued events go to the
 * handler, and tell_changes() sends the owner's state. Joining runs from join_lobby() through
 * connected() to admit() on the owner's side, whose state comes back to follow(). role_ decides
 * which messages count, and leave_lobby() is the common way back to the start.
 */
#include "online/platform/lobby_platform.h"

#include <enet/enet.h>
#include <openssl/sha.h>

#include <algorithm>
#include <utility>

#include "engine/system.h"
#include "online/net/outside.h"

namespace tavrelo {

namespace {

constexpr int patience_ms = 5000;  // with a join, and with somebody who has fallen silent
constexpr double invitation_ms = 30000;
constexpr std::size_t most_waiting = 256;
constexpr int most_a_frame = 256;  // of datagrams and ENet's events together

// The joiner builds this from the salt in the listed lobby and what he typed, and admit() compares
// it with the owner's own, so a join request carries the hash and not the password.
std::string proof_of(std::string_view salt, std::string_view password) {
    const std::string text = std::string{salt} + std::string{password};
    unsigned char digest[SHA256_DIGEST_LENGTH];
    SHA256(reinterpret_cast<const unsigned char*>(text.data()), text.size(), digest);
    return to_hex({reinterpret_cast<const char*>(digest), sizeof digest});
}

bool send_on(ENetPeer* peer, const line_message& message, bool reliable = true) {
    const std::string bytes = encode(message);
    ENetPacket* packet = enet_packet_create(bytes.data(), bytes.size(), reliable ? ENET_PACKET_FLAG_RELIABLE : 0);
    if (enet_peer_send(peer, 0, packet) == 0) return true;
    // ENet takes over a packet only when the send succeeds; after a failure it is still ours to
    // free.
    enet_packet_destroy(packet);
    return false;
}

bool lists(const std::vector<LobbyMember>& members, user_number user) {
    return std::ranges::count(members, user, &LobbyMember::steam_id);
}

}  // namespace

lobby_platform::lobby_platform(std::string_view name) : self_{secret_number(), clean_text(name, longest_name)} {}

std::string lobby_platform::name_of(user_number user) const {
    auto found = std::ranges::find(state_.members, user, &LobbyMember::steam_id);
    return found == state_.members.end() ? "" : found->username;
}

bool lobby_platform::is_member(user_number user) const { return lists(state_.members, user); }

std::string_view lobby_platform::data(std::string_view key) const {
    auto found = state_.data.find(key);
    // The view points into state_.data, so it must not be kept across set_data() or poll(), which
    // can replace the map.
    return found == state_.data.end() ? std::string_view{} : found->second;
}

// --- What the game asks for.

bool lobby_platform::create_lobby(lobby_type type, int size) {
    if (!host_) return false;
    leave_lobby();
    role_ = role::owner;
    // Gives 100000 to 999999, and so never 0, which lobby() returns for no lobby.
    lobby_id_ = int(100000 + secret_number() % 900000);
    state_.members = {self_};
    type_ = type, size_ = std::min(std::size_t(size), most_members), joinable_ = true;
    code_ = secret_number();
    events_.push_back({lobby_event::lobby_created, lobby_id_});
    return true;
}

void lobby_platform::join_lobby(int id, std::string_view password) {
    // Answers the owner's join of the lobby he has just created; without it, leave_lobby() below
    // would close that lobby.
    if (lobby() == id && id) return events_.push_back({lobby_event::lobby_joined, id});
    leave_lobby();
    role_ = role::joining;
    lobby_id_ = id;
    std::optional<address> place;
    if (auto listed = std::ranges::find(lobbies_, id, &found_copy::lobby_id); listed != lobbies_.end())
        place = listed->place, proof_ = proof_of(listed->value("password"), password);
    // Comes after the search result on purpose: an accepted invitation replaces the address and
    // adds the code that lets admit() pass over the password.
    if (accepted_invitation_ && accepted_invitation_->what.lobby_id == id)
        place = accepted_invitation_->from, code_ = accepted_invitation_->what.code;
    if (!place || !host_) return fail_to_join(join_result::unreachable);
    const ENetAddress there{place->host, place->port};
    // This only begins to connect. The join request goes out in connected(), and time_out() gives
    // up if no state has come within patience_ms.
    ENetPeer* peer = enet_host_connect(host_, &there, 1, 0);
    if (peer) lines_.push_back({peer, 0, now_ms()});
    else fail_to_join(join_result::unreachable);
}

void lobby_platform::leave_lobby() {
    // hang_up() cuts a line at once and drops what is still queued on it, so the last packets have
    // to go out first.
    if (host_) enet_host_flush(host_);
    while (!lines_.empty()) hang_up(lines_.back().peer, join_result::refused);
    // Must run before role_ is reset, because busy() would then be false and stale events would
    // stay. lobby_id_ itself is not cleared: fail_to_join() still puts it into its event.
    std::erase_if(events_, [&](const lobby_event& each) { return busy() && each.lobby_id == lobby_id_; });
    role_ = role::none;
    state_ = {};
    changed_ = owner_left_ = false;
    code_ = 0;
    proof_.clear(), waiting_.clear(), accepted_.clear(), announced_.clear();
}

void lobby_platform::fail_to_join(join_result reason) {
    leave_lobby();
    events_.push_back({.event_type = lobby_event::lobby_joined, .lobby_id = lobby_id_, .result = reason});
}

bool lobby_platform::set_data(std::string_view key, std::string_view value) {
    if (!owns_lobby()) return false;
    // The change is tried on a copy, so a refusal leaves the lobby as it was. The whole state has
    // to fit one packet, and for_members keeps space for those who enter later.
    lobby_state wanted = state_;
    wanted.data[clean_text(key, longest_key)] = clean_text(value, longest_value);
    constexpr std::size_t for_members = most_members * (9 + 4 * longest_name);
    if (wanted.data.size() > most_keys || encode(line_message{wanted}).size() + for_members > largest_packet)
        return false;
    // Writing the same value again succeeds without an event, so a handler that writes data on a
    // data update does not go round forever.
    if (wanted.data == state_.data) return true;
    state_ = std::move(wanted);
    changed_ = true;
    events_.push_back({lobby_event::lobby_data_update, lobby_id_});
    return true;
}

void lobby_platform::set_password(std::string_view password) {
    const std::string salt = to_hex(secret_bytes(8));
    // The data get just the salt. An empty password changes nothing, and proof_ stays as it was if
    // set_data() refuses.
    if (!password.empty() && set_data("password", salt)) proof_ = proof_of(salt, password);
}

void lobby_platform::accept(user_number sender) {
    if (is_member(sender)) accepted_.insert(sender);
}

bool lobby_platform::send(user_number to, std::string_view bytes, bool reliable) {
    auto found = std::ranges::find(lines_, to, &line::user);
    // Lines not yet admitted carry user 0, so without the first test a send to 0 would pick one of
    // them.
    if (!to || found == lines_.end()) return false;
    tell_changes();  // a new member hears of the lobby first
    bool sent = send_on(found->peer, game_packet{std::string{bytes}}, reliable);
    enet_host_flush(host_);
    return sent;
}

std::optional<lobby_platform::packet> lobby_platform::take_packet() {
    // Takes the oldest packet of an accepted sender and passes over the others, which wait until
    // accept() is called for them.
    auto found = std::ranges::find_if(waiting_, [&](const packet& each) { return accepted_.contains(each.sender); });
    if (found == waiting_.end()) return {};
    packet taken = std::move(*found);
    waiting_.erase(found);
    return taken;
}

// --- What the others say.

void lobby_platform::poll(const std::function<void(const lobby_event&)>& handle) {
    if (host_) serve();
    time_out();
    // What a handler brings about is told in the next frame; what he makes void is not told at all.
    for (std::size_t due = events_.size(); due > 0 && !events_.empty(); due--) {
        // Copied and removed before the call, because the handler may leave the lobby or start
        // something, and both alter the queue.
        const lobby_event next = events_.front();
        events_.pop_front();
        handle(next);
    }
    // Left until the handlers have run, so that they can still ask for the owner and the members
    // of the lobby that ends.
    if (owner_left_) leave_lobby();
    tell_changes();
    if (host_) enet_host_flush(host_);
}

void lobby_platform::serve() {
    static lobby_platform* serving;  // ENet's hook is told nothing of ours
    static int left;                 // the hook counts too: for one event ENet may read hundreds of datagrams
    serving = this;
    host_->intercept = [](ENetHost* host, ENetEvent*) {
        left--;
        std::string_view bytes{reinterpret_cast<const char*>(host->receivedData), host->receivedDataLength};
        if (!is_datagram(bytes)) return 0;
        serving->take_datagram({host->receivedAddress.host, host->receivedAddress.port}, decode_datagram(bytes));
        // 1 tells ENet that the datagram is dealt with; 0 above lets it go on as ENet's own
        // traffic.
        return 1;
    };
    ENetEvent event;
    // Hook and loop draw on the same 256: an event for which ENet read 10 datagrams costs 11. What
    // is left over waits for the next poll.
    for (left = most_a_frame; left > 0 && enet_host_service(host_, &event, 0) > 0; left--) {
        if (event.type == ENET_EVENT_TYPE_CONNECT) connected(event.peer);
        if (event.type == ENET_EVENT_TYPE_DISCONNECT) disconnected(event.peer, event.data);
        if (event.type != ENET_EVENT_TYPE_RECEIVE) continue;
        line_message message = decode_message({reinterpret_cast<char*>(event.packet->data), event.packet->dataLength});
        enet_packet_destroy(event.packet);
        if (line* from = line_of(event.peer)) received(*from, std::move(message));
    }
}

lobby_platform::line* lobby_platform::line_of(const ENetPeer* peer) {
    auto found = std::ranges::find(lines_, peer, &line::peer);
    return found == lines_.end() ? nullptr : &*found;
}

void lobby_platform::connected(ENetPeer* peer) {
    enet_peer_timeout(peer, 0, patience_ms, patience_ms);
    enet_peer_throttle_configure(peer, ENET_PEER_PACKET_THROTTLE_INTERVAL, 2, 0);  // a slow frame is no bad line
    // The owner notes a stranger with user 0 until admit() accepts him. Anyone else knows just the
    // line he opened himself, and turns other callers away.
    if (owns_lobby()) lines_.push_back({peer, 0, now_ms()});
    else if (line_of(peer)) send_on(peer, join_request{lobby_id_, self_, code_, proof_});
    else hang_up(peer, join_result::refused);
}

// Role and line decide what counts: a join request reaches the owner from a line not yet admitted,
// a state reaches those who do not own, and a game packet needs an admitted sender. The rest is
// dropped silently.
void lobby_platform::received(line& from, line_message message) {
    if (auto* request = std::get_if<join_request>(&message); request && owns_lobby() && !from.user)
        admit(from, *request);
    else if (auto* state = std::get_if<lobby_state>(&message); state && !owns_lobby()) follow(*state);
    else if (auto* sent = std::get_if<game_packet>(&message); sent && from.user) keep_packet(from.user, sent->bytes);
}

void lobby_platform::admit(line& from, const join_request& request) {
    // The code replaces the password and opens a friends_only lobby, but a full or closed lobby
    // refuses invited players too. hang_up() erases the line behind from, so nothing may use it
    // afterwards.
    const bool invited = request.code == code_;
    if (request.lobby_id != lobby_id_ || !has_room() || is_member(request.user.steam_id) ||
        (type_ == lobby_type::friends_only && !invited))
        return hang_up(from.peer, join_result::refused);
    if (!proof_.empty() && request.proof != proof_ && !invited) return hang_up(from.peer, join_result::wrong_password);
    // From here tell_changes() includes him, and the state it sends is the answer that lets him
    // in.
    from.user = request.user.steam_id;
    state_.members.push_back(request.user);
    changed_ = true;
    events_.push_back({lobby_event::lobby_chat_update, lobby_id_, request.user, lobby_event::entered});
}

// The owner cannot become somebody else, least of all the player, nor give the player another name.
void lobby_platform::follow(const lobby_state& state) {
    // The owner is the first member, so the list must not be empty.
    const user_number claimed = state.members[0].steam_id;
    if (claimed == self_.steam_id || !lists(state.members, self_.steam_id) || (lobby() && claimed != owner())) return;
    const lobby_state before = std::exchange(state_, state);
    *std::ranges::find(state_.members, self_.steam_id, &LobbyMember::steam_id) = self_;
    if (role_ == role::joining) {
        role_ = role::member;
        // While joining there is one line, the one to the owner. With his number on it, send()
        // finds it and his packets are taken.
        lines_[0].user = claimed;
        events_.push_back({lobby_event::lobby_joined, lobby_id_});
    } else {
        for (auto& each : before.members)
            if (!is_member(each.steam_id))
                events_.push_back({lobby_event::lobby_chat_update, lobby_id_, each, lobby_event::left});
        for (auto& each : state.members)
            if (!lists(before.members, each.steam_id))
                events_.push_back({lobby_event::lobby_chat_update, lobby_id_, each, lobby_event::entered});
    }
    if (before.data != state.data) events_.push_back({lobby_event::lobby_data_update, lobby_id_});
}

void lobby_platform::keep_packet(user_number sender, std::string bytes) {
    // Asks once for each sender, however many packets he sends before he is accepted.
    if (!accepted_.contains(sender) && announced_.insert(sender).second)
        events_.push_back({lobby_event::p2p_session_request, lobby_id_, {sender, name_of(sender)}});
    // When 256 packets wait, the oldest gives way, whoever sent it.
    if (waiting_.size() == most_waiting) waiting_.pop_front();
    waiting_.push_back({sender, std::move(bytes)});
}

void lobby_platform::disconnected(ENetPeer* peer, std::uint32_t reason) {
    const line* ended = line_of(peer);
    if (!ended) return;
    // Copied first, since the next statement erases the line that ended points to.
    const LobbyMember gone{ended->user, name_of(ended->user)};
    std::erase_if(lines_, [&](const line& each) { return each.peer == peer; });
    if (role_ == role::joining) {
        for (join_result said : {join_result::refused, join_result::wrong_password})
            if (reason == std::uint32_t(said)) return fail_to_join(said);
        // Any other reason, such as a line that timed out, counts as unreachable.
        return fail_to_join(join_result::unreachable);
    }
    if (!gone.steam_id) return;
    events_.push_back({lobby_event::lobby_chat_update, lobby_id_, gone, lobby_event::left});
    // A member's one line led to the owner, so the lobby is over; poll() leaves it after the event
    // has been handled.
    if (!owns_lobby()) return void(owner_left_ = true);
    std::erase_if(state_.members, [&](const LobbyMember& each) { return each.steam_id == gone.steam_id; });
    std::erase_if(waiting_, [&](const packet& each) { return each.sender == gone.steam_id; });
    // If he returns, he is announced and has to be accepted afresh.
    accepted_.erase(gone.steam_id), announced_.erase(gone.steam_id);
    changed_ = true;
}

void lobby_platform::hang_up(ENetPeer* peer, join_result reason) {
    std::erase_if(lines_, [&](const line& each) { return each.peer == peer; });
    // ENet reports no event here for a line cut this way, which is why the line is erased by hand.
    enet_peer_disconnect_now(peer, enet_uint32(reason));
}

void lobby_platform::tell_changes() {
    if (!std::exchange(changed_, false)) return;
    for (const line& each : lines_)
        if (each.user) send_on(each.peer, state_);
}

void lobby_platform::time_out() {
    const double now = now_ms();
    if (search_ends_ && now >= *search_ends_) end_search();
    if (invited_ && now - invited_->since > invitation_ms) invited_.reset();
    // Looks for lines still without a user; for admitted ones ENet's own timeout applies. One is
    // ended per call, as that changes lines_, and the next follows a frame later.
    auto late = std::ranges::find_if(lines_, [&](line& each) { return !each.user && now - each.since > patience_ms; });
    if (late == lines_.end()) return;
    if (owns_lobby()) hang_up(late->peer, join_result::refused);
    else fail_to_join(join_result::unreachable);
}

}  // namespace tavrelo
