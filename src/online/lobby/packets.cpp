/*
 * Turns the state of a car, a chat line and the player list into bytes and back. Nothing in a
 * packet names its fields, so a decoder must read them in the order and widths that the encoder
 * wrote. Decoders read on without checking each field, since a failed byte_reader gives zeros, and
 * ask whole() before they give a result.
 */
#include "online/lobby/packets.h"

#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/numbers.h"
#include "online/net/bytes.h"
#include "online/opponent.h"
#include "online/platform/wire.h"

namespace tavrelo {

namespace {

using u8 = std::uint8_t;
using i8 = std::int8_t;
using u16 = std::uint16_t;
using i16 = std::int16_t;
using i32 = std::int32_t;

// A roda of -1 is written as one byte, 0xFF, so it is read as 255 and has to be turned back into
// -1.
constexpr int stock_wheel = 255;

// Cuts towards zero: 3.9 gives 3 and -3.9 gives -3. Casting a double beyond the range of int64 is
// undefined, so huge values give 0, and so does NaN, for which the comparison is false.
std::int64_t whole(double value) { return std::abs(value) < 1e18 ? std::int64_t(value) : 0; }

// A wrong type or an empty packet leaves the reader failed and drained, so later fields read as
// zero and whole() stays false.
byte_reader behind_type(std::string_view packet, packet_type type) {
    byte_reader in{packet};
    if (in.get<u8>() != type) in.fail();
    return in;
}

color get_colour(byte_reader& in) {
    const color red_and_green = in.get<u16>();
    return red_and_green | color(in.get<u8>()) << 16;
}

}  // namespace

std::string encode(const CarStatePacket& car) {
    byte_writer out;
    out.put<u8>(car_state_packet).put<i32>(whole(car.x)).put<i8>(car.countdown).put<u8>(car.carro);
    // The field has no sign: without max(), -1 would travel as 65535 and be read as 20000.
    out.put<u16>(whole(std::max(car.rpm, 0.0)));
    // A colour takes three bytes, the lowest first: 0x112233 travels as 33 22 11, and get_colour()
    // joins 0x2233 with 0x11 << 16.
    for (color each : {car.carcolor, car.corinsufilm, car.corfarol}) out.put<u16>(each).put<u8>(each >> 16);
    out.put<u8>(car.farol).put<u8>(whole(car.roda)).put<u8>(whole(car.carroceria)).put<u8>(whole(car.aero));
    out.put<i8>(whole(car.susp)).put<u16>(whole(car.max_rpm)).put<i8>(whole(round_half_up(100 * car.a_insufilm)));
    out.put<i16>(whole(car.angle)).put<i16>(whole(car.kmh)).put<i8>(car.traciona).put<i8>(car.pneu_texto);
    return out.bytes;
}

std::optional<CarStatePacket> decode_car_state(std::string_view packet) {
    byte_reader in = behind_type(packet, car_state_packet);
    CarStatePacket car;
    car.x = in.get<i32>();
    car.countdown = in.get<i8>();
    car.carro = in.get<u8>();
    car.rpm = std::min<int>(in.get<u16>(), 20000);
    for (color* each : {&car.carcolor, &car.corinsufilm, &car.corfarol}) *each = get_colour(in);
    car.farol = in.get<u8>();
    car.roda = in.get<u8>();
    if (car.roda == stock_wheel) car.roda = -1;
    car.carroceria = in.get<u8>();
    car.aero = in.get<u8>();
    car.susp = std::clamp<int>(in.get<i8>(), -20, 30);
    car.max_rpm = std::clamp<int>(in.get<u16>(), 1000, 20000);
    car.a_insufilm = std::clamp<int>(in.get<i8>(), 0, 100) / 100.0;
    car.angle = in.get<i16>();
    car.kmh = std::clamp<int>(in.get<i16>(), -200, 1000);
    car.traciona = in.get<i8>();
    car.pneu_texto = in.get<i8>();
    // These fields are judged, not clamped: a countdown of 6 voids the packet, where an rpm of
    // 30000 is only cut to 20000.
    const bool possible = is_car_model(car.carro) && car.countdown >= 0 && car.countdown <= 5 && std::abs(car.x) <= 2e5;
    if (in.whole() && possible) return car;
    return {};
}

std::string encode(const chat_line& line) {
    return byte_writer{}.put<u8>(chat_packet).text(line.sender).text(line.text).bytes;
}

std::optional<chat_line> decode_chat(std::string_view packet) {
    byte_reader in = behind_type(packet, chat_packet);
    // Braces evaluate from left to right, so the sender is read before the text, as encode() wrote
    // them.
    chat_line line{in.text(longest_name), in.text(longest_chat_line)};
    if (in.whole()) return line;
    return {};
}

std::string shrink_player_list(const std::vector<PeerRecord>& players) {
    json list = json::array();
    for (const PeerRecord& each : players)
        list.push_back({{"steamID", each.steamID},
                        {"steamName", each.steamName},
                        {"character", nullptr},
                        {"startPos", each.startPos},
                        {"lobbyMemberID", each.lobbyMemberID ? json(*each.lobbyMemberID) : json()}});
    return json_text(list);
}

std::string encode(const std::vector<PeerRecord>& players) {
    return byte_writer{}.put<u8>(player_list_packet).text(shrink_player_list(players)).bytes;
}

std::optional<std::vector<PeerRecord>> decode_player_list(std::string_view packet) {
    byte_reader in = behind_type(packet, player_list_packet);
    const std::optional<json> list = parse_json(in.text(int(largest_packet)));
    if (!in.whole() || !list || !list->is_array() || list->size() > most_members) return {};
    std::vector<PeerRecord> players;
    for (const json& each : *list) {
        const json& id = member(each, "steamID");
        // One entry without a whole, non-negative id voids the entire list.
        if (!id.is_number_unsigned()) return {};
        players.push_back(
            {id.get<user_number>(), name_in(each, "steamName"), whole_in(each, "startPos", 0, most_members)});
        if (auto place = number_in(each, "lobbyMemberID", 0, most_members)) players.back().lobbyMemberID = int(*place);
    }
    return players;
}

}  // namespace tavrelo
