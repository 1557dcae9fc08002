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
// The game lies on the disk twice: as these files, and as last.tvrlsave, a package of them. Each copy has a seal with
// the number of the save and a checksum of its files. A start reads everything once and takes the latest copy that is
// whole; from then on the owners read from memory.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/files.h"
#include "save/package.h"

namespace tavrelo {

struct saved_file {
    std::string name;
    std::string (*content)();                  // what the file is to hold now
    bool (*can_read)(std::string_view bytes);  // false for damaged content
};
bool register_saved_file(const saved_file& file);
const std::vector<saved_file>& saved_files();

// Reads the disk anew: completes a save that was interrupted, and mends one copy from the other. Runs by itself before
// the first file is read.
void settle_saved_files();
// No copy of the last save was whole. What is left stays as it is until the next save, and then in a folder of its own.
bool saved_game_is_damaged();
bool saved_game_exists();
// Another running copy of the game has saved since this one loaded. Until it loads again, this one cannot save.
bool saved_elsewhere();

file_content read_saved_file(const std::string& name);  // as it was last loaded or saved
bool can_be_loaded(const saved_file& file, std::string_view bytes);

// All of them, as their owners have them now or as given. False, and a line in the log, when that was not possible;
// then the saved game is as it was before.
bool write_saved_files();
bool write_saved_files(std::vector<named_bytes> files);

}  // namespace tavrelo
