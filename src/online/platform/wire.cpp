/*
 * Turns the platform's messages into bytes and back. Each message starts with its index in its
 * variant, and datagrams carry a mark before that. The encoders write the fields in the order in
 * which the decoders read them, so both must change together. The small get_ helpers check ranges
 * and mark the reader as failed, and the decoders then return an empty variant instead of a
 * half-read message.
 */
#include "online/platform/wire.h"

#include <algorithm>

#include "online/net/bytes.h"

namespace tavrelo {

namespace {

constexpr std::string_view datagram_mark = "\xff\xffTVRL1";  // the last letter is the version
constexpr std::size_t datagram_size = 1200;

using u8 = std::uint8_t;
using i32 = std::int32_t;
using u64 = std::uint64_t;

void put(byte_writer& out, const LobbyMember& user) { out.put<u64>(user.steam_id).text(user.username); }

LobbyMember get_user(byte_reader& in) {
    // Members in braces are initialised from left to right, so the number is read before the name.
    LobbyMember user{in.get<u64>(), in.text(longest_name)};
    // Zero and numbers with the top bit set are refused; the latter would turn negative as a
    // signed 64-bit value.
    if (user.steam_id == 0 || user.steam_id >> 63) in.fail();
    return user;
}

// Lobby numbers start at 1. A search answer passes 0 as the least, since there 0 means no open
// lobby.
int get_lobby(byte_reader& in, int least = 1) {
    int id = in.get<i32>();
    if (id < least) in.fail();
    return id;
}

// It comes last.
void put(byte_writer& out, const lobby_data& data, std::size_t room = SIZE_MAX) {
    // A pair that would pass the limit is skipped, but a shorter one after it may still go in.
    for (auto& [key, value] : data)
        if (out.bytes.size() + key.size() + value.size() + 2 <= room) out.text(key).text(value);
}

lobby_data get_data(byte_reader& in) {
    lobby_data data;
    for (std::size_t keys = 0; !in.rest().empty(); keys++) {
        // Counts pairs read, not distinct keys, so repeated keys use up the limit too.
        if (keys == most_keys) in.fail();
        // The key needs its own statement: in an assignment the right side is evaluated first, so
        // reading both in one would take the value before the key.
        std::string key = in.text(longest_key);
        data[key] = in.text(longest_value);
    }
    return data;
}

lobby_state get_state(byte_reader& in) {
    lobby_state state;
    const std::size_t count = in.get<u8>();
    // A state without members has no owner and is refused.
    if (count == 0 || count > most_members) in.fail();
    // Stops at the first failed read instead of going on for the announced count.
    while (state.members.size() < count && in.whole()) {
        LobbyMember user = get_user(in);
        // The same user number twice makes the whole state invalid.
        if (std::ranges::count(state.members, user.steam_id, &LobbyMember::steam_id)) in.fail();
        state.members.push_back(user);
    }
    state.data = get_data(in);
    return state;
}

// A message begins with its place in its variant.
enum { call_code = 1, answer_code, invitation_code };
// These follow the order of the variant's alternatives, with 0 left to std::monostate. Reordering
// the variant without them would make encode and decode disagree.
enum { request_code = 1, state_code, packet_code };

}  // namespace

// Looks at the first two bytes alone, so a datagram of another version is still recognised here
// and then refused by decode_datagram.
bool is_datagram(std::string_view bytes) { return bytes.starts_with(datagram_mark.substr(0, 2)); }

std::string encode(const datagram& what) {
    byte_writer out{std::string{datagram_mark}};
    out.put<u8>(what.index());
    if (auto* call = std::get_if<search_call>(&what)) {
        // Zeros fill the call up to datagram_size; decode_datagram ignores a call of any other
        // length.
        out.put<u64>(call->search).bytes.resize(datagram_size);
    } else if (auto* answer = std::get_if<search_answer>(&what)) {
        put(out.put<u64>(answer->search), answer->user);
        put(out.put<i32>(answer->lobby_id), answer->data, datagram_size);
    } else if (auto* invited = std::get_if<invitation>(&what)) {
        put(out.put<u64>(invited->guest), invited->host);
        out.put<i32>(invited->lobby_id).put<u64>(invited->code);
    }
    return out.bytes;
}

datagram decode_datagram(std::string_view bytes) {
    if (!bytes.starts_with(datagram_mark) || bytes.size() > datagram_size) return {};
    byte_reader in{bytes.substr(datagram_mark.size())};
    datagram what;
    switch (in.get<u8>()) {
        case call_code:
            if (bytes.size() == datagram_size) what = search_call{in.get<u64>()};
            break;
        case answer_code:
            // The braces fix the reading order from left to right. Plain function arguments would
            // not.
            what = search_answer{in.get<u64>(), get_user(in), get_lobby(in, 0), get_data(in)};
            break;
        case invitation_code:
            what = invitation{in.get<u64>(), get_user(in), get_lobby(in), in.get<u64>()};
            break;
    }
    return in.whole() ? what : datagram{};
}

std::string encode(const line_message& what) {
    byte_writer out;
    out.put<u8>(what.index());
    if (auto* request = std::get_if<join_request>(&what)) {
        put(out.put<i32>(request->lobby_id), request->user);
        out.put<u64>(request->code).text(request->proof);
    } else if (auto* state = std::get_if<lobby_state>(&what)) {
        out.put<u8>(state->members.size());
        for (auto& each : state->members) put(out, each);
        // Written without a limit, unlike in a search answer. The receiver refuses the message if
        // it is over largest_packet in all.
        put(out, state->data);
    } else if (auto* packet = std::get_if<game_packet>(&what)) {
        out.bytes += packet->bytes;
    }
    return out.bytes;
}

line_message decode_message(std::string_view bytes) {
    if (bytes.size() > largest_packet) return {};
    byte_reader in{bytes};
    line_message what;
    switch (in.get<u8>()) {
        case request_code:
            what = join_request{get_lobby(in), get_user(in), in.get<u64>(), in.text(longest_value)};
            break;
        case state_code:
            what = get_state(in);
            break;
        case packet_code:
            // An empty packet counts as no message.
            if (!in.rest().empty()) what = game_packet{std::string{in.rest()}};
            break;
    }
    return in.whole() ? what : line_message{};
}

}  // namespace tavrelo
