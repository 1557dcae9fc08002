// Carrying a game to another device: all its files in one package, "tvrl_backup.tvrlsave".
//
// A 32-bit count, and for each file its name, a zero, its size in 32 bits and its bytes. Little-endian.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/object.h"
#include "save/saved_files.h"

namespace tavrelo {

// The last save goes to the player's downloads; a notice tells where, or that it failed.
void backup_export();
bool save_backup_export(const std::string& path);

// Asks for a package. The answer comes to the object: type "filepicker", result the path for save_backup_import().
void backup_import_prompt(object& who);
// Takes over the whole package and loads the game from it, or changes nothing, tells the player and returns false.
bool save_backup_import(const std::string& path);

std::string pack_files(const std::vector<named_bytes>& files);
std::optional<std::vector<named_bytes>> unpack_files(std::string_view package);  // nothing when it is no package

}  // namespace tavrelo
