/*
 * Runs a two-player lobby on top of platform(): free functions start an action, and its outcome
 * arrives later as an event in hear(). What the screens read is kept in the shared online record,
 * which the events fill and SairLobby() clears. A new lobby passes through CriarLobby(),
 * lobby_created and joined() before it is named and open to others. The owner steers his guest
 * through lobby data: a map, a start or a kick is an entry that follow_data() reads.
 */
#include "online/older/network_manager.h"

#include <utility>

#include "engine/log.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "engine/system.h"
#include "frame/transition.h"
#include "online/dialogs.h"
#include "online/lobby/invitations.h"

namespace tavrelo {

namespace {

const object_kind<network_manager> kind{"network_manager"};

constexpr std::string_view marker = "isTavreloTest";
constexpr const char* track_rooms[] = {"Online_Autodromo"_room, "Online_Avenida"_room, "Online_Rua"_room};
constexpr int tracks = int(std::size(track_rooms));

std::string kick_key(user_number who) { return fmt::format("kicked_{}", who); }

void AtualizarListaJogadores() {
    if (!online.is_in_lobby) return;
    online.lobby_players = platform().members();
    for (std::size_t i = 0; i < online.lobby_players.size(); i++)
        if (std::string& name = online.lobby_players[i].username; name.empty()) name = fmt::format("Jogador {}", i + 1);
    // On the owner's side a new count queues one more data update, which leads back here through
    // follow_data(). The count is then unchanged, nothing more is queued, and the round ends.
    platform().set_data("member_count", std::to_string(online.lobby_players.size()));
}

void list_lobbies() {
    online.searching_lobbies = false;
    online.lobby_list.clear();
    for (const auto& each : platform().lobbies()) {
        const std::string name = each.value("name"), creator = each.value("Creator");
        // The password entry holds the salt that set_password() published, so its mere presence
        // marks a protected lobby.
        online.lobby_list.push_back(
            {each.lobby_id, name.empty() ? creator : name, creator, !each.value("password").empty()});
    }
}

void follow_data() {
    if (!online.is_in_lobby) return;
    // The map is read before the start, so that a start in the same update opens the right room. A
    // number outside 0 to 2 is ignored and the last track stays.
    if (auto map = to_number(platform().data("map")); map && *map >= 0 && *map < tracks)
        online.online_track = int(*map);
    if (!platform().data("start").empty() && !online.race_started) {
        // The start entry stays in the data, so without this flag every later update would change
        // the room again.
        online.race_started = true;
        if (in_room("Online_Lobby")) change_room(GetRoomFromTrack(online.online_track));
    }
    // A kick is carried out by the one who is kicked: he finds his own key and leaves. The entry
    // stays in the lobby's data, so he is put out again if he comes back.
    if (platform().data(kick_key(online.user_id)) == "1") {
        show_message("Você foi expulso!");
        SairLobby();
        change_room("Online_Lobby");
    }
    AtualizarListaJogadores();
}

}  // namespace

const char* GetRoomFromTrack(int track) { return track_rooms[track >= 0 && track < tracks ? track : 0]; }

// --- What the screen asks for.

bool CriarLobby(const std::string& name, const std::string& password, bool is_protected) {
    network_manager* manager = first<network_manager>();
    if (!manager || !platform().is_open()) return log_warning("ERRO: Steam não inicializado"), false;
    if (name.empty()) return log_warning("ERRO: Nome vazio"), false;
    manager->temp_lobby_name = name;
    manager->temp_lobby_pass = is_protected ? password : "";
    if (!platform().create_lobby(lobby_type::open_to_all, lobby_max_players)) return false;
    platform().set_joinable(false);  // until it has its password
    return true;
}

bool BuscarLobbies() {
    if (!platform().is_open()) return false;
    if (online.searching_lobbies) return log_info("Já buscando..."), false;
    online.lobby_list.clear();
    online.searching_lobbies = true;
    platform().request_lobby_list(marker, "true");
    return true;
}

bool EntrarLobby(int lobby, bool is_protected) {
    if (!platform().is_open()) return false;
    auto join = [lobby](const std::string& password) {
        SairLobby();
        platform().join_lobby(lobby, password);
    };
    if (is_protected) ask_text("Senha:", 30, join, true);
    else join("");
    return true;
}

void SairLobby() {
    if (online.is_in_lobby) platform().leave_lobby();
    online.is_in_lobby = online.is_lobby_owner = online.race_started = false;
    online.lobby_id = no_lobby;
    online.lobby_players.clear();
}

void KickPlayer(user_number who) {
    if (platform().set_data(kick_key(who), "1")) log_info("Kick: {}", who);
}

void StartRace() {
    if (!online.is_lobby_owner) return;
    if (online.lobby_players.size() < 2) return show_message("Aguarde outro jogador!");
    // follow_data() tests only that this entry is not empty; the time in it is not read there. Map
    // and start are both set before the platform next tells its members, so they arrive together.
    platform().set_data("start", number_text(round_half_up(now_ms())));
    platform().set_data("map", number_text(online.online_track));
    platform().set_joinable(false);
    online.race_started = true;
}

void AlterarMapa() {
    if (!online.is_lobby_owner) return;
    // Wraps around: with three tracks, 2 is followed by (2 + 1) % 3 = 0.
    online.online_track = (online.online_track + 1) % tracks;
    platform().set_data("map", number_text(online.online_track));
}

// --- The manager.

void network_manager::created() {
    // An extra manager goes before it reaches SairLobby() below, which would end the lobby that
    // the first one is running.
    if (count<network_manager>() > 1) return remove();
    persistent = true;
    if (!platform().is_open()) return log_warning("ERRO: Steam não inicializado!");
    log_info("Steam OK - ID: {}", online.user_id);
    log_info("Nome: {}", online.persona_name);
    SairLobby();
    online.lobby_list.clear();
    online.searching_lobbies = false;
    online.players_online = 0;
    platform().request_players();
}

void network_manager::step() { ask_about_invitation(); }

void network_manager::hear(const lobby_event& event) {
    switch (event.event_type) {
        case lobby_event::lobby_created:
            log_info("Lobby created: {}", event.lobby_id);
            // The creator is in his lobby already, so the platform just answers with lobby_joined,
            // and joined() serves owner and guest alike.
            return platform().join_lobby(event.lobby_id);
        case lobby_event::lobby_joined:
            return joined(event.result);
        case lobby_event::lobby_list:
            return list_lobbies();
        case lobby_event::lobby_chat_update:
            log_info("Player {}: {}", event.change_flags & lobby_event::left ? "Left" : "Joined", event.user.username);
            // The platform keeps its lobby until the queued events are handled, so owner() still
            // gives the number of an owner who has just gone.
            if (event.change_flags & lobby_event::left && event.user.steam_id == platform().owner()) return SairLobby();
            return AtualizarListaJogadores();
        case lobby_event::lobby_data_update:
            return follow_data();
        case lobby_event::lobby_join_requested:
            SairLobby();
            return platform().join_lobby(event.lobby_id);
        case lobby_event::p2p_session_request:
            log_info("P2P request de: {}", event.user.steam_id);
            return platform().accept(event.user.steam_id);
        case lobby_event::number_of_current_players:
            online.players_online = event.players;
    }
}

void network_manager::joined(join_result result) {
    if (result == join_result::wrong_password) return show_message("Senha incorreta.");
    if (result != join_result::joined) return show_message("Não foi possível entrar na sala.");
    online.lobby_id = platform().lobby();
    online.is_in_lobby = true;
    online.is_lobby_owner = platform().owns_lobby();
    if (online.is_lobby_owner) {
        // CriarLobby() left the lobby closed. It is opened last, once name and password are set,
        // so that no guest slips in before the password holds.
        platform().set_data(marker, "true");
        platform().set_data("Creator", online.persona_name);
        platform().set_data("name", std::exchange(temp_lobby_name, ""));
        platform().set_password(std::exchange(temp_lobby_pass, ""));
        platform().set_joinable(true);
    }
    AtualizarListaJogadores();
}

}  // namespace tavrelo
