// What a platform's game services do for a game: an account, its achievements and its saved games. Here the account
// is a folder among the player's files.
#pragma once
#include <string>
#include <string_view>

namespace tavrelo {

class object;

bool sign_in();  // false when the account cannot be had; the game needs none

// Kept with the day on which it was first reached. True only that first time.
bool unlock_achievement(std::string_view id);
bool is_unlocked(std::string_view id);

// A saved game is a slot with a name and a text. Answers come to the object, as JSON, and are empty after a failure.
constexpr std::string_view saved_games_listed = "saved games", saved_game_opened = "saved game";
int list_saved_games(object& who);                          // {"snapshots": [{"uniqueName": ...}, ...]}
int open_saved_game(object& who, const std::string& name);  // {"snapshotMetadata": {"uniqueName": ...}, "data": ...}
bool store_saved_game(const std::string& name, std::string_view text);

}  // namespace tavrelo
