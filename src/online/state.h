// Online races, and the lobby in which friends meet for them.
#pragma once
#include <string>
#include <vector>

namespace tavrelo {

struct lobby_player {
    std::string user_id;
    std::string username;
    bool avatar_loaded = false;
};

struct online_state {
    int online = 0;               // the online profile; 0 until the game-server client exists
    bool online_race = false;     // a game-server match is running
    int online_pre = 0;           // a match countdown is showing 3 s or more
    int lobby_id = -1;            // lobby the player is in, -1 none
    int online_track = 0;         // track of the lobby race
    double race_distance = 5501;  // finish x of the lobby race, room px

    std::string user_id, persona_name;  // the player's account on the platform
    bool is_in_lobby = false;
    bool is_lobby_owner = false;
    bool searching_lobbies = false;
    std::vector<lobby_player> lobby_players;
    std::vector<std::string> lobby_list;  // found by the search
};

inline online_state online;

}  // namespace tavrelo
