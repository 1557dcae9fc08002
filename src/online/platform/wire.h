// What the copies of the game say to each other to find, join and keep a lobby.
#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "online/state.h"

namespace tavrelo {

constexpr std::size_t largest_packet = 8 << 10;  // bytes
constexpr std::size_t most_members = 8, most_keys = 64;
constexpr int longest_key = 32, longest_value = 64;  // letters

using lobby_data = std::map<std::string, std::string, std::less<>>;

// --- Single datagrams, between strangers. They begin with FF FF, as nothing of ENet's own does here.

// As long as the longest answer: nobody gets more than he has sent.
struct search_call {
    std::uint64_t search = 0;
};
struct search_answer {
    std::uint64_t search = 0;
    LobbyMember user;
    int lobby_id = 0;  // 0: he has none that anybody may join
    lobby_data data;   // as much as fits
};
struct invitation {
    user_number guest = 0;
    LobbyMember host;
    int lobby_id = 0;
    std::uint64_t code = 0;
};
using datagram = std::variant<std::monostate, search_call, search_answer, invitation>;

bool is_datagram(std::string_view bytes);
std::string encode(const datagram& what);
datagram decode_datagram(std::string_view bytes);  // std::monostate for all that is not sound

// --- On the line between a member and the owner.

struct join_request {
    int lobby_id = 0;
    LobbyMember user;
    std::uint64_t code = 0;  // of his invitation
    std::string proof;       // that he knows the password
};
// All of it, after every change.
struct lobby_state {
    std::vector<LobbyMember> members;  // the owner first
    lobby_data data;
};
struct game_packet {
    std::string bytes;
};
using line_message = std::variant<std::monostate, join_request, lobby_state, game_packet>;

std::string encode(const line_message& what);
line_message decode_message(std::string_view bytes);

}  // namespace tavrelo
