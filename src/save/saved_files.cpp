#include "save/saved_files.h"

#include <fmt/ranges.h>
#include <zlib.h>

#include <algorithm>
#include <array>
#include <charconv>
#include <cstdint>
#include <filesystem>

#include "engine/log.h"

namespace tavrelo {

namespace {

// A save begins as the first package. Once that is whole, it counts, whatever happens: each file in it goes to its
// place, and the package becomes the second.
constexpr const char *fresh = "new.tvrlsave", *last = "last.tvrlsave";
constexpr const char* seal_name = "seal.txt";

constexpr std::size_t most_bytes = 16 << 20;

using packed_files = std::vector<named_bytes>;

std::vector<saved_file>& registered() {
    static std::vector<saved_file> files;
    return files;
}

std::vector<std::string> file_names() {
    std::vector<std::string> names;
    for (auto& file : registered()) names.push_back(file.name);
    std::ranges::sort(names);
    names.push_back(seal_name);
    return names;
}

std::string path_of(std::string_view name) { return save_folder() + std::string{name}; }

bool is_there(const std::string& path) {
    std::error_code no_matter;
    return std::filesystem::exists(path, no_matter);
}

// What this program has loaded or saved last.
struct {
    std::string folder;
    packed_files files;
    std::uint64_t number = 0;          // of the latest save that it knows of
    std::vector<std::string> strange;  // what lies on the disk and is no part of it
    packed_files remains;              // of a damaged save: they were loaded, and are kept as they were all the same
    bool damaged = false;
} held;

// --- The seal: the number of the save, a checksum of its files, and one of these two.

unsigned long checksum(std::string_view bytes, unsigned long before = 0) {
    return crc32_z(before, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size());
}

std::string seal_of(const packed_files& files, std::uint64_t number) {
    unsigned long sum = 0;
    for (auto& name : file_names())
        if (const std::string* bytes = find_packed(files, name); bytes && name != seal_name)
            sum = checksum(*bytes, checksum(name, sum));
    std::string line = fmt::format("{} {:08x} ", number, sum);
    return fmt::format("{}{:08x}\n", line, checksum(line));
}

// 0 when the seal itself is damaged.
std::uint64_t number_on(std::string_view seal) {
    std::string_view line = seal.substr(0, seal.rfind(' ') + 1);
    std::uint64_t number = 0;
    if (seal == fmt::format("{}{:08x}\n", line, checksum(line)))
        std::from_chars(line.data(), line.data() + line.size(), number);
    return number;
}

// --- The copies on the disk.

struct copy {
    const char* package = nullptr;  // its name; nullptr for the single files
    packed_files files;
    std::vector<std::string> unread;  // there, but to no avail

    bool exists() const { return !files.empty() || !unread.empty(); }
    const std::string* seal() const { return find_packed(files, seal_name); }
    std::uint64_t number() const { return seal() ? number_on(*seal()) : 0; }

    // Earlier builds sealed nothing.
    bool intact() const { return exists() && unread.empty() && (!seal() || *seal() == seal_of(files, number())); }
};

copy read_package(const char* name) {
    copy found{name};
    file_content package = read_file(path_of(name), 5 * most_bytes);
    packed_files files = unpack_files(package.bytes).value_or(packed_files{});
    for (auto& each : file_names())
        if (const std::string* bytes = find_packed(files, each)) found.files.push_back({each, *bytes});
    // Earlier builds packed the touch buttons, too. Any other name is a spoilt one, perhaps the seal's.
    bool all_known = found.files.size() + bool(find_packed(files, "controlsmobile.ini")) == files.size();
    if (package.state != file_state::missing && (found.files.empty() || !all_known)) found.unread = {name};
    return found;
}

copy read_single_files() {
    copy found;
    for (auto& name : file_names()) {
        file_content file = read_file(path_of(name), most_bytes);
        if (file.state == file_state::read) found.files.push_back({name, std::move(file.bytes)});
        else if (file.state != file_state::missing) found.unread.push_back(name);
    }
    return found;
}

// Of two with the same number the first is the better.
std::array<copy, 3> read_copies() { return {read_package(fresh), read_package(last), read_single_files()}; }

bool is_loadable(const named_bytes& file) {
    auto owner = std::ranges::find(registered(), file.name, &saved_file::name);
    return owner == registered().end() || can_be_loaded(*owner, file.bytes);
}

bool is_whole(const copy& each) { return each.intact() && std::ranges::all_of(each.files, is_loadable); }

bool later_save_exists() {
    return std::ranges::any_of(read_copies(), [](auto& each) { return each.number() > held.number && each.intact(); });
}

// --- Writing. The folder is locked.

// Files that this build cannot use may come from a newer one, or be mended by hand.
bool set_aside() {
    if (held.strange.empty() && held.remains.empty()) return true;
    std::string folder;
    int number = 1;
    do folder = path_of(fmt::format("damaged-{}/", number++));
    while (is_there(folder));
    make_folder(folder);
    for (auto& [name, bytes] : held.remains)
        if (!write_file(folder + name, bytes)) return false;
    held.remains.clear();
    log_warning("Kept in {}: {}", folder, fmt::join(held.strange, ", "));
    std::erase_if(held.strange, [&](const std::string& name) {
        return move_file(path_of(name), folder + name) || !is_there(path_of(name));
    });
    return held.strange.empty();
}

// What fails here is done at the next start.
void put_in_place(bool from_fresh) {
    for (auto& [name, bytes] : held.files)
        if (!write_file(path_of(name), bytes, false)) return;
    if (from_fresh) move_file(path_of(fresh), path_of(last));
}

// --- Loading. The folder is locked.

// Single files that differ from the package are only behind it while a save is under way.
void mend_from(const copy& package, const copy& single) {
    bool under_way = package.package == fresh;
    for (auto& name : single.unread) held.strange.push_back(name);
    bool differs = single.files.size() != package.files.size();
    for (auto& file : single.files) {
        const std::string* packed = find_packed(package.files, file.name);
        if (packed && *packed == file.bytes) continue;
        differs = true;
        if (!under_way || !packed || !is_loadable(file)) held.strange.push_back(file.name);
    }
    if (held.damaged || (!differs && !under_way && single.unread.empty())) return;
    if (!under_way) log_error("The files take their places again as they were last saved");
    if (set_aside()) put_in_place(under_way);
}

void take_what_is_left(const copy& single) {
    for (auto& name : single.unread) held.strange.push_back(name);
    for (auto& file : single.files)
        if (is_loadable(file)) held.files.push_back(file);
        else held.strange.push_back(file.name);
    held.remains = held.files;
}

void settle_once() {
    if (held.folder != save_folder()) settle_saved_files();
}

}  // namespace

bool register_saved_file(const saved_file& file) {
    registered().push_back(file);
    return true;
}

const std::vector<saved_file>& saved_files() { return registered(); }

bool can_be_loaded(const saved_file& file, std::string_view bytes) {
    return bytes.size() <= most_bytes && file.can_read(bytes);
}

void settle_saved_files() {
    held = {.folder = save_folder()};
    folder_lock alone{save_folder()};
    const auto copies = read_copies();
    const copy &fresh_package = copies.front(), &single = copies.back();
    const copy* best = nullptr;
    for (const copy& each : copies) {
        held.number = std::max(held.number, each.number());
        bool better = !best || each.number() > best->number();
        if (better && is_whole(each)) best = &each;
        else if (each.package && each.exists() && (better || !each.intact())) held.strange.push_back(each.package);
    }

    // Without a seal, single files cannot show that none of them is missing.
    bool package_failed = !held.strange.empty();
    if (best == &single && !single.seal() && package_failed) best = nullptr;
    bool later_one_lost = best && best->seal() && (best->number() < held.number || !fresh_package.unread.empty());
    held.damaged = later_one_lost || (!best && (package_failed || single.exists()));
    if (held.damaged) log_error("No copy of the last save is whole");

    if (!best) return take_what_is_left(single);
    held.files = best->files;
    if (best != &single) mend_from(*best, single);
}

bool saved_game_is_damaged() { return held.damaged; }

bool saved_game_exists() {
    for (const char* name : {last, fresh, "gamedata.vaulk"})
        if (file_exists(path_of(name))) return true;
    return false;
}

bool saved_elsewhere() {
    settle_once();
    folder_lock alone{save_folder()};
    return later_save_exists();
}

file_content read_saved_file(const std::string& name) {
    if (!std::ranges::count(registered(), name, &saved_file::name)) return read_file(path_of(name), most_bytes);
    settle_once();
    const std::string* bytes = find_packed(held.files, name);
    return bytes ? file_content{file_state::read, *bytes} : file_content{};
}

bool write_saved_files() {
    packed_files files;
    for (auto& file : registered()) {
        files.push_back({file.name, file.content()});
        if (can_be_loaded(file, files.back().bytes)) continue;
        log_error("Nothing was saved: {} could not be read again", file.name);
        return false;
    }
    return write_saved_files(std::move(files));
}

bool write_saved_files(packed_files files) {
    auto refused = [](std::string_view reason) {
        log_error("Nothing was saved: {}", reason);
        return false;
    };
    settle_once();
    make_folder(save_folder());
    folder_lock alone{save_folder()};
    for (auto& file : files)
        if (!std::ranges::count(held.strange, file.name) && is_locked(path_of(file.name)))
            return refused(path_of(file.name) + " is locked");
    if (later_save_exists()) return refused("another copy of the game has saved since this one loaded");
    if (!set_aside()) return refused("damaged files could not be kept");

    files.push_back({seal_name, seal_of(files, held.number + 1)});
    if (!write_file(path_of(fresh), pack_files(files))) return false;
    held.files = std::move(files);
    held.number++;
    held.damaged = false;
    put_in_place(true);
    return true;
}

}  // namespace tavrelo
