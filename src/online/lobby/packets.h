// What the two games of a lobby race send each other. The first byte of a packet is its type.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw.h"
#include "online/state.h"

namespace tavrelo {

enum packet_type { car_state_packet = 20, chat_packet = 30, player_list_packet = 99 };
inline int type_of(std::string_view packet) { return packet.empty() ? -1 : std::uint8_t(packet[0]); }

// 32 bytes; the numbers lose their fractions.
struct CarStatePacket {
    double x = 0;
    int countdown = 5;
    int carro = 1;
    double rpm = 0;
    color carcolor = white, corinsufilm = black, corfarol = white;
    bool farol = false;
    double roda = -1, carroceria = 0, aero = 0, susp = 0;
    double max_rpm = 6000;
    double a_insufilm = 0.5;  // travels as percent
    double angle = 0, kmh = 0;
    bool traciona = true, pneu_texto = false;
};

constexpr int longest_chat_line = 25;  // letters
struct chat_line {
    std::string sender, text;
};

struct PeerRecord {
    user_number steamID = 0;
    std::string steamName;
    int startPos = 0;
    std::optional<int> lobbyMemberID;  // the place in the host's list
};

std::string encode(const CarStatePacket& state);
std::string encode(const chat_line& line);
std::string shrink_player_list(const std::vector<PeerRecord>& players);  // as JSON
std::string encode(const std::vector<PeerRecord>& players);

// Nothing for a packet that is cut short or says what cannot be.
std::optional<CarStatePacket> decode_car_state(std::string_view packet);
std::optional<chat_line> decode_chat(std::string_view packet);
std::optional<std::vector<PeerRecord>> decode_player_list(std::string_view packet);

}  // namespace tavrelo
