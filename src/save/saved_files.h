// The files of a saved game. They are written together or not at all, so that no crash, full disk or power cut can
// double a part or lose the money for it.
//
// Game code that moves money or goods calls SaveGame() (save/game_data.h), and at the end of the frame every owner is
// asked for its file's content. An owner registers its file once and reads it by name:
//
//     const bool registered = register_saved_file({"orders.ini", orders_text, can_read_orders});
//     ...
//     file_content file = read_saved_file("orders.ini");
#pragma once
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

// All of them; what is not written afterwards is as it was before. False when that is so, with a line in the log.
struct named_bytes {
    std::string name, bytes;
};
bool write_saved_files(const std::vector<named_bytes>& files);
bool write_saved_files();  // what their owners hold now

// At the start of the game: completes a save that was interrupted, and goes back to the save before the last one when a
// file is damaged. Damaged files are kept in a folder of their own. Runs by itself before the first file is read.
void settle_saved_files();
void forget_previous_save();

enum class save_trouble { none, went_back, unreadable };
save_trouble take_save_trouble();  // what was found then, for the player; only once

}  // namespace tavrelo
