// Online races: ranked ones on the game server, and the lobby in which friends meet.
#pragma once
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace tavrelo {

// --- The game server.

struct RankReply {
    struct row {
        std::string nome;
        int valor = 0;    // points or wins
        bool eu = false;  // the player's own
    };
    bool em_breve = false;  // this ranking is not offered yet
    std::vector<row> lista;
    int minha_pos = 0;  // from 1; 0 not in the list
    double t = 0;       // now_ms() when it came
};

struct online_team {
    std::string nome;
    int pts = 0, v = 0, d = 0;
};

struct match_start {
    int drag_option = 1;    // the distance
    bool speedway = false;  // else the street
    std::string oponente;
};

struct OnlineProfile {
    std::string nome;
    int pts = 0;
    int v = 0, d = 0;  // wins and defeats
    int avatar = -1;   // a frame of spr_avatars, -1 none
    std::optional<online_team> team;
    std::optional<bool> nick_definido;  // the player has chosen a nick, if the server says
    int online = 512;                   // players
    int ping = -1;                      // ms, -1 not measured
    int dist = 0;                       // the player's choice: 0 402 m, 1 804 m
    bool buscando = false;              // an opponent is searched,
    int mm_t = 0;                       // for so many seconds
    std::optional<match_start> partida;
    std::map<std::string, RankReply> rank;  // by kind
};

// --- Lobbies.

using user_number = std::uint64_t;  // 63 bits, 0 nobody
constexpr int no_lobby = -1;
enum lobby_track { speedway_track, street_track };

struct LobbyMember {
    user_number steam_id = 0;
    std::string username;
};

struct LobbyListEntry {
    int lobby_id = 0;
    std::string name, creator;
    bool password = false;  // it has one
};

struct online_state : OnlineProfile {
    bool online_ready = false;  // logged in
    bool online_race = false;   // a game-server match is running
    bool online_pre = false;    // and holds the car: its countdown shows 3 s or more

    user_number user_id = 0;  // the player on the lobby platform, once he has been there
    std::string persona_name;
    int lobby_id = no_lobby;
    std::vector<LobbyMember> lobby_players;
    int online_track = speedway_track;
    double race_distance = 5501;       // finish x of the lobby race, room px; any but the four known ones means 201 m
    std::optional<double> hosts_hour;  // while the player is a guest: it gives the light, and his own clock stands
    bool race_started = false;         // the player has followed the lobby's last start
    int host_contagem = 5;             // the host's countdown, as he sends it
    int client_showtime = 0;           // and as it has last arrived
    double delay_exit = 0;             // falls from 1 after something was left; the room cannot be left meanwhile

    // Of the older lobby, which no room places.
    bool is_in_lobby = false;
    bool is_lobby_owner = false;
    bool searching_lobbies = false;
    std::vector<LobbyListEntry> lobby_list;
    int players_online = 0;
};

inline online_state online;

}  // namespace tavrelo
