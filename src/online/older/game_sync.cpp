// Reads the packets of a race of the older lobby. It only ever learnt to tell of them.
#include "engine/log.h"
#include "engine/room.h"
#include "online/lobby/packets.h"
#include "online/net/bytes.h"
#include "online/platform/service.h"

namespace tavrelo {

namespace {

// Counting on from the given values, others_input is 11, position 12 and spawn_self 98.
enum { own_input = 10, others_input, position, spawn_other = 97, spawn_self };

// Beyond leaving for the lobby's room when there is no lobby, this object changes nothing in the
// game: step empties the queue of packets and read writes to the log.
struct game_sync : object {
    void created() override {
        if (online.is_in_lobby) return log_info("✓ Game Sync ativado!");
        log_warning("⚠️ Não está em lobby, voltando para menu...");
        go_to_room("Online_Lobby");
    }

    void step() override {
        // Packets from strangers are taken out too and dropped, so they do not pile up in front of
        // the members' ones.
        while (auto packet = platform().take_packet())
            if (platform().is_member(packet->sender)) read(packet->bytes, packet->sender == platform().owner());
    }

    void draw() override {}
    void removed() override { log_info("✓ Game Sync limpo!"); }

    static void read(std::string_view packet, bool from_owner) {
        const int type = type_of(packet);
        if (type == player_list_packet) {
            if (auto players = decode_player_list(packet); players && from_owner)
                log_info("Sync recebido: {} jogadores", players->size());
        } else if (type == spawn_other || type == spawn_self) {
            // Skips the type byte. The coordinates are read in the order x, y; spawn_other carries
            // a user number after them, which is read just to get past it before whole() is asked.
            byte_reader in{packet.substr(1)};
            const int x = in.get<std::uint16_t>(), y = in.get<std::uint16_t>();
            if (type == spawn_other) in.get<user_number>();
            if (in.whole() && from_owner)
                log_info("Spawn {} em {},{}", type == spawn_self ? "self" : "outro jogador", x, y);
        } else if (type != own_input && type != others_input && type != position) {
            log_info("Pacote desconhecido: {}", type);
        }
    }
};
const object_kind<game_sync> kind{"game_sync"};

}  // namespace

}  // namespace tavrelo
