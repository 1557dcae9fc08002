#include "save/saved_files.h"

#include <algorithm>
#include <utility>

#include "engine/log.h"

namespace tavrelo {

namespace {

// Folders beside the files. A save is written into the first and is complete once that has become the second; from
// there each file goes to its place, and the one that stood there into the third.
constexpr std::string_view writing = "saving/", complete = "saved/", previous = "previous/";

constexpr std::size_t most_bytes = 16 << 20;

std::vector<saved_file>& registered() {
    static std::vector<saved_file> files;
    return files;
}

std::string settled_folder;
std::string_view source;           // "previous/" while the disk is read-only and the save damaged
std::vector<std::string> damaged;  // files in their place that nobody can read
save_trouble trouble = save_trouble::none;

std::string path_of(std::string_view folder, std::string_view name = {}) {
    return save_folder() + std::string{folder} + std::string{name};
}

bool put_in_place() {
    auto names = list_files(path_of(complete), "");
    if (names.empty()) return true;
    sync_folder(save_folder());  // file systems keep the order of what follows
    make_folder(path_of(previous));
    for (auto& name : names) {
        move_file(path_of(name), path_of(previous, name));
        if (!move_file(path_of(complete, name), path_of(name))) return false;
    }
    return remove_folder(path_of(complete));
}

// Files that this build cannot read may come from a newer one, or be mended by hand.
void keep_damaged() {
    for (int number = 1; number < 1000; number++) {
        std::string folder = path_of(fmt::format("damaged-{}", number));
        if (!move_file(path_of(previous), folder)) continue;
        log_warning("What could not be read is kept in {}", folder);
        return;
    }
}

// Of the last complete save, also when the disk is read-only and not all of its files are in their places.
file_content read_present(const std::string& name) {
    file_content waiting = read_file(path_of(complete, name), most_bytes);
    return waiting.state == file_state::missing ? read_file(path_of(source, name), most_bytes) : waiting;
}

bool readable(const saved_file& file, const file_content& content) {
    return content.state == file_state::read && file.can_read(content.bytes);
}

std::vector<named_bytes> previous_save() {
    std::vector<named_bytes> files;
    for (auto& file : registered()) {
        file_content content = read_file(path_of(previous, file.name), most_bytes);
        if (content.state == file_state::missing && !file_exists(path_of(file.name))) continue;
        if (!readable(file, content)) return {};
        files.push_back({file.name, std::move(content.bytes)});
    }
    return files;
}

void settle_once() {
    if (settled_folder != save_folder()) settle_saved_files();
}

}  // namespace

bool register_saved_file(const saved_file& file) {
    registered().push_back(file);
    return true;
}

const std::vector<saved_file>& saved_files() { return registered(); }

void settle_saved_files() {
    settled_folder = save_folder();
    source = {};
    damaged.clear();
    std::vector<named_bytes> before;
    {
        folder_lock alone{save_folder()};
        put_in_place();
        for (auto& file : registered()) {
            file_content content = read_present(file.name);
            if (content.state == file_state::missing || readable(file, content)) continue;
            log_error("{} is damaged", path_of(file.name));
            damaged.push_back(file.name);
        }
        if (damaged.empty()) return;
        before = previous_save();
    }
    trouble = before.empty() ? save_trouble::unreadable : save_trouble::went_back;
    if (before.empty()) return;
    log_warning("The save before the last one takes the place of the damaged one");
    if (!write_saved_files(before)) source = previous;
}

save_trouble take_save_trouble() { return std::exchange(trouble, save_trouble::none); }

file_content read_saved_file(const std::string& name) {
    settle_once();
    folder_lock alone{save_folder()};
    return read_present(name);
}

bool write_saved_file(const std::string& name, std::string_view bytes) {
    settle_once();
    if (std::count(damaged.begin(), damaged.end(), name)) return write_saved_files({{name, std::string{bytes}}});
    return write_file(path_of(name), bytes);
}

bool write_saved_files(const std::vector<named_bytes>& files) {
    settle_once();
    auto failed = [](std::string_view name, const char* reason) {
        log_error("Nothing was saved: {} {}", path_of(name), reason);
        remove_folder(path_of(writing));
        return false;
    };
    make_folder(save_folder());
    folder_lock alone{save_folder()};
    remove_folder(path_of(writing));
    if (!make_folder(path_of(writing))) return failed(writing, "cannot be made");
    for (auto& file : files) {
        if (is_locked(path_of(file.name))) return failed(file.name, "is locked");
        if (!write_new_file(path_of(writing, file.name), file.bytes)) return failed(file.name, "cannot be written");
    }
    sync_folder(path_of(writing));
    if (!put_in_place() || !move_file(path_of(writing), path_of(complete)) || !put_in_place())
        return failed(complete, "cannot be put in its place");

    auto replaced = [&](const std::string& name) {
        return std::any_of(files.begin(), files.end(), [&](auto& file) { return file.name == name; });
    };
    if (std::erase_if(damaged, replaced)) keep_damaged();
    source = {};
    return true;
}

bool write_saved_files() {
    std::vector<named_bytes> files;
    for (auto& file : registered()) {
        files.push_back({file.name, file.content()});
        if (files.back().bytes.size() <= most_bytes && file.can_read(files.back().bytes)) continue;
        log_error("Nothing was saved: {} could not be read again", file.name);
        return false;
    }
    return write_saved_files(files);
}

void forget_previous_save() { remove_folder(path_of(previous)); }

}  // namespace tavrelo
