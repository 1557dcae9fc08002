// The side of the lobby platform that strangers see: its port, searches and invitations.
#include <enet/enet.h>

#include <algorithm>
#include <utility>

#include "engine/system.h"
#include "online/net/outside.h"
#include "online/platform/lobby_platform.h"

namespace tavrelo {

namespace {

// Number of successive ports tried from settings.port. open and search must use the same span, or
// a copy that settled on a later port would not be found.
constexpr int ports = 8;
// Upper limit of answers kept per search. Further ones are dropped, so a flood of answers cannot
// grow the list.
constexpr std::size_t most_found = 64;
constexpr double search_ms = 500, peace_ms = 3000;

}  // namespace

std::string lobby_platform::found_copy::value(std::string_view key) const {
    auto found = data.find(key);
    // A missing key reads as an empty text, so a filter with an empty value also matches lobbies
    // that lack the key.
    return found == data.end() ? "" : found->second;
}

// Binds the first free port of the range and returns whether there is a host. If one is open
// already it stays on its port, though settings_ has been replaced.
bool lobby_platform::open(const lobby_settings& settings) {
    // A static local is initialised once, so reopening does not start ENet again.
    [[maybe_unused]] static const int started = enet_initialize();
    settings_ = settings;
    ENetAddress own{};
    if (host_ || enet_address_set_host_ip(&own, settings.bind.c_str()) != 0) return host_;
    // The cap keeps the number within 16 bits: from 65530, only the six ports up to 65535 are
    // tried.
    for (int port = settings.port; !host_ && port < std::min(settings.port + ports, 65536); port++) {
        own.port = enet_uint16(port);
        host_ = enet_host_create(&own, 2 * most_members, 1, 0, 0);
    }
    if (!host_) return false;
    host_->maximumPacketSize = largest_packet;
    host_->maximumWaitingData = 8 * largest_packet;
    return true;
}

void lobby_platform::close() {
    if (!host_) return;
    // Leaving comes first, while the host still exists.
    leave_lobby();
    enet_host_destroy(std::exchange(host_, nullptr));
    // Events that have not been fetched yet are lost here.
    events_.clear();
    search_ends_.reset(), filter_.reset(), invited_.reset();
}

// Goes out through the host's own socket, so the receiver sees the port on which this copy listens
// and can answer to it.
void lobby_platform::send_datagram(address to, const datagram& what) {
    if (!host_) return;
    std::string bytes = encode(what);
    const ENetAddress place{to.host, to.port};
    const ENetBuffer buffer{bytes.data(), bytes.size()};
    enet_socket_send(host_->socket, &place, &buffer, 1);
}

void lobby_platform::request_lobby_list(std::string_view key, std::string_view value) {
    filter_.emplace(key, value);
    search();
}

void lobby_platform::request_players() {
    counts_players_ = true;
    search();
}

// One that runs serves the new request too.
void lobby_platform::search() {
    // The running search keeps its end, so a request made 400 ms into it is answered after about
    // 100 ms more.
    if (searching()) return;
    // A fresh number lets take_datagram drop late answers to an earlier search.
    search_ = secret_number();
    search_ends_ = now_ms() + search_ms;
    answers_.clear();
    for (const std::string& each : settings_.search) {
        ENetAddress there{};
        if (enet_address_set_host_ip(&there, each.c_str()) != 0) continue;
        // Another copy may have bound any port of the range, so each one is called.
        for (int port = settings_.port; port < std::min(settings_.port + ports, 65536); port++)
            send_datagram({there.host, std::uint16_t(port)}, search_call{search_});
    }
}

void lobby_platform::end_search() {
    search_ends_.reset();
    // players_ outlives the next search's clearing of answers_, and invite finds its addresses
    // there.
    players_ = answers_;
    if (std::exchange(counts_players_, false))
        events_.push_back({.event_type = lobby_event::number_of_current_players, .players = int(players_.size()) + 1});
    if (!filter_) return;
    lobbies_.clear();
    for (const found_copy& each : answers_) {
        bool listed = std::ranges::count(lobbies_, each.lobby_id, &found_copy::lobby_id);
        // Answers without a joinable lobby have the number 0 and are left out, as are repeats of a
        // lobby already listed.
        if (each.lobby_id && !listed && each.value(filter_->first) == filter_->second) lobbies_.push_back(each);
    }
    std::ranges::sort(lobbies_, {}, &found_copy::lobby_id);
    filter_.reset();
    events_.push_back({lobby_event::lobby_list});
}

void lobby_platform::take_datagram(address from, const datagram& what) {
    if (auto* call = std::get_if<search_call>(&what)) {
        search_answer answer{call->search, self_};
        if (owns_lobby() && type_ == lobby_type::open_to_all && has_room())
            answer.lobby_id = lobby_id_, answer.data = state_.data;
        // A call sent to a whole network also comes back to its sender. Its number is the one in
        // search_, so this copy does not answer itself.
        if (call->search != search_) send_datagram(from, answer);
    } else if (auto* answer = std::get_if<search_answer>(&what)) {
        // One answer per user number is kept, the first to arrive.
        bool known =
            std::ranges::any_of(answers_, [&](auto& one) { return one.user.steam_id == answer->user.steam_id; });
        if (searching() && answer->search == search_ && !known && answers_.size() < most_found)
            answers_.push_back({answer->user, answer->lobby_id, answer->data, from});
    } else if (auto* offer = std::get_if<invitation>(&what)) {
        // Only one invitation is held at a time. Others are ignored until it is cleared, and for
        // peace_ms after a refusal.
        if (offer->guest == self_.steam_id && offer->lobby_id != lobby() && !invited_ && now_ms() >= deaf_until_)
            invited_ = {*offer, from, now_ms()};
    }
}

// Reaches only players found by the last finished search. Without one, or without owning a lobby,
// nothing is sent.
void lobby_platform::invite(user_number guest) {
    for (const found_copy& each : players_)
        if (owns_lobby() && each.user.steam_id == guest)
            send_datagram(each.place, invitation{guest, self_, lobby_id_, code_});
}

void lobby_platform::answer_invitation(bool accepted) {
    // Taking the invitation out makes a second answer do nothing and frees the place for the next
    // one.
    auto answered = std::exchange(invited_, {});
    if (!answered) return;
    if (!accepted) return void(deaf_until_ = now_ms() + peace_ms);
    accepted_invitation_ = answered;
    events_.push_back({lobby_event::lobby_join_requested, answered->what.lobby_id, answered->what.host});
}

}  // namespace tavrelo
