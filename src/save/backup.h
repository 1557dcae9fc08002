// Carrying a game to another device: all its files in one package, "tvrl_backup.tvrlsave".
#pragma once
#include <string>

#include "engine/object.h"
#include "save/package.h"

namespace tavrelo {

// The game is saved, and goes to the player's downloads; a notice tells where, or that it failed.
void backup_export();
bool save_backup_export(const std::string& path);

// Asks for a package. The answer comes to the object: type "filepicker", result the path for the next two.
void backup_import_prompt(object& who);
// Both tell the player when there is no game in it.
bool can_import(const std::string& path);
// Takes over the whole package and loads the game from it, or changes nothing and returns false.
bool save_backup_import(const std::string& path);
// The same for files that came another way.
bool take_over_game(const std::vector<named_bytes>& offered, int notice_if_unfit);

}  // namespace tavrelo
