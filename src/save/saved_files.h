// The files of a saved game. They are written together or not at all, so that no crash, full disk or power cut can
// double a part or lose the money for it.
//
// Game code that moves money or goods calls SaveGame() (save/game_data.h), and at the end of the frame every owner is
// asked for its file's content. An owner registers its file once and reads it by name:
//
//     const bool registered = register_saved_file({"orders.ini", orders_text, can_read_orders});
//     ...
//     file_content file = read_saved_file("orders.ini");
//
// Beside the files lies last.tvrlsave, a package with all of them as they were last saved. It takes the place of files
// that are damaged.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/files.h"

namespace tavrelo {

struct saved_file {
    std::string name;
    std::string (*content)();                  // what the file is to hold now
    bool (*can_read)(std::string_view bytes);  // false for damaged content
};
bool register_saved_file(const saved_file& file);
const std::vector<saved_file>& saved_files();

file_content read_saved_file(const std::string& name);

// One file alone. Only for what no other file depends on, such as the place of the touch buttons.
bool write_saved_file(const std::string& name, std::string_view bytes);

// All of them, as their owners have them now or as given. False, and a line in the log, when that was not possible;
// then everything is as it was before.
struct named_bytes {
    std::string name, bytes;
};
bool write_saved_files();
bool write_saved_files(const std::vector<named_bytes>& files);

// At the start of the game: completes a save that was interrupted and mends damaged files. Runs by itself before the
// first file is read.
void settle_saved_files();
// What could not be mended. It stays there until the next save, and then in a folder of its own.
const std::vector<std::string>& damaged_files();

// A package: a 32-bit count, and for each file its name, a zero, its size in 32 bits and its bytes. Little-endian.
std::string pack_files(const std::vector<named_bytes>& files);
std::optional<std::vector<named_bytes>> unpack_files(std::string_view package);  // nothing when it is none

}  // namespace tavrelo
