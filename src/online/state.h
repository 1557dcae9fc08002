// Online races.
#pragma once
namespace tavrelo {

struct online_state {
    int online = 0;  // the online profile; 0 until the game-server client exists
    bool online_race = false;  // a game-server match is running
    int online_pre = 0;  // a match countdown is showing 3 s or more
    int lobby_id = -1;  // lobby the player is in, -1 none
    int online_track = 0;  // track of the lobby race
    double race_distance = 5501;  // finish x of the lobby race, room px
};

inline online_state online;

}  // namespace tavrelo
