#include "save/saved_files.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <cstdint>

#include "engine/log.h"

namespace tavrelo {

namespace {

// A save begins as the first package. Once that is whole, it counts, whatever happens: each file in it goes to its
// place, and the package becomes the second.
constexpr const char *fresh = "new.tvrlsave", *last = "last.tvrlsave";

constexpr std::size_t most_bytes = 16 << 20, most_files = 100;

using packed_files = std::vector<named_bytes>;

std::vector<saved_file>& registered() {
    static std::vector<saved_file> files;
    return files;
}

std::string settled_folder;
std::vector<std::string> damaged;
packed_files waiting;  // saved files whose places cannot be written now

std::string path_of(std::string_view name) { return save_folder() + std::string{name}; }

const std::string* find(const packed_files& files, std::string_view name) {
    auto found = std::ranges::find(files, name, &named_bytes::name);
    return found == files.end() ? nullptr : &found->bytes;
}

packed_files read_package(const char* name) {
    auto files = unpack_files(read_file(path_of(name), 5 * most_bytes).bytes).value_or(packed_files{});
    std::erase_if(files, [](auto& file) { return !std::ranges::count(registered(), file.name, &saved_file::name); });
    return files;
}

file_content read_present(const std::string& name) {
    if (const std::string* bytes = find(waiting, name)) return {file_state::read, *bytes};
    return read_file(path_of(name), most_bytes);
}

// Files that this build cannot read may come from a newer one, or be mended by hand.
void set_aside(const std::string& name) {
    if (!std::erase(damaged, name)) return;
    std::string folder;
    int number = 1;
    do folder = path_of(fmt::format("damaged-{}/", number++));
    while (file_exists(folder + name));
    make_folder(folder);
    move_file(path_of(name), folder + name);
    log_warning("The damaged {} is kept in {}", name, folder);
}

bool put_in_place(packed_files files) {
    for (auto& [name, bytes] : files) {
        set_aside(name);
        if (write_file(path_of(name), bytes, false)) continue;
        waiting = std::move(files);
        return false;
    }
    waiting.clear();
    return move_file(path_of(fresh), path_of(last));
}

bool readable(const saved_file& file, std::string_view bytes) {
    return bytes.size() <= most_bytes && file.can_read(bytes);
}

void settle_once() {
    if (settled_folder != save_folder()) settle_saved_files();
}

void append_number(std::string& bytes, std::size_t number) {
    for (int shift = 0; shift < 32; shift += 8) bytes += char(number >> shift);
}

std::optional<std::uint32_t> take_number(std::string_view& bytes) {
    if (bytes.size() < 4) return {};
    std::uint32_t number = 0;
    for (int i = 3; i >= 0; i--) number = number << 8 | std::uint8_t(bytes[i]);
    bytes.remove_prefix(4);
    return number;
}

}  // namespace

bool register_saved_file(const saved_file& file) {
    registered().push_back(file);
    return true;
}

const std::vector<saved_file>& saved_files() { return registered(); }
const std::vector<std::string>& damaged_files() { return damaged; }

void settle_saved_files() {
    settled_folder = save_folder();
    damaged.clear();
    waiting.clear();
    folder_lock alone{save_folder()};
    if (auto files = read_package(fresh); !files.empty()) put_in_place(std::move(files));

    for (auto& file : registered()) {
        file_content content = read_present(file.name);
        if (content.state == file_state::missing) continue;
        if (content.state != file_state::read || !readable(file, content.bytes)) damaged.push_back(file.name);
    }
    if (damaged.empty()) return;
    log_error("Damaged: {}", fmt::join(damaged, ", "));
    packed_files files = read_package(last);
    auto mends = [&](const saved_file& file) {
        const std::string* bytes = find(files, file.name);
        return bytes ? readable(file, *bytes) : !std::ranges::count(damaged, file.name);
    };
    if (!std::ranges::all_of(registered(), mends)) return;
    log_warning("The files take their places again as they were last saved");
    move_file(path_of(last), path_of(fresh));
    put_in_place(std::move(files));
}

file_content read_saved_file(const std::string& name) {
    settle_once();
    folder_lock alone{save_folder()};
    return read_present(name);
}

bool write_saved_file(const std::string& name, std::string_view bytes) {
    settle_once();
    folder_lock alone{save_folder()};
    if (!waiting.empty() && !put_in_place(waiting)) return false;
    set_aside(name);
    return write_file(path_of(name), bytes);
}

bool write_saved_files() {
    packed_files files;
    for (auto& file : registered()) {
        files.push_back({file.name, file.content()});
        if (readable(file, files.back().bytes)) continue;
        log_error("Nothing was saved: {} could not be read again", file.name);
        return false;
    }
    return write_saved_files(files);
}

bool write_saved_files(const packed_files& files) {
    settle_once();
    make_folder(save_folder());
    folder_lock alone{save_folder()};
    for (auto& file : files) {
        if (!is_locked(path_of(file.name))) continue;
        log_error("Nothing was saved: {} is locked", path_of(file.name));
        return false;
    }
    if (!write_file(path_of(fresh), pack_files(files))) return false;
    put_in_place(files);
    return true;
}

std::string pack_files(const std::vector<named_bytes>& files) {
    std::string package;
    append_number(package, files.size());
    for (auto& [name, bytes] : files) {
        package += name;
        package += '\0';
        append_number(package, bytes.size());
        package += bytes;
    }
    return package;
}

std::optional<std::vector<named_bytes>> unpack_files(std::string_view package) {
    std::vector<named_bytes> files;
    auto count = take_number(package);
    if (!count || *count == 0 || *count > most_files) return {};
    for (std::uint32_t i = 0; i < *count; i++) {
        auto end = package.find('\0');
        if (end == package.npos) return {};
        std::string name{package.substr(0, end)};
        package.remove_prefix(end + 1);
        auto size = take_number(package);
        if (!size || *size > package.size()) return {};
        files.push_back({std::move(name), std::string{package.substr(0, *size)}});
        package.remove_prefix(*size);
    }
    if (!package.empty()) return {};
    return files;
}

}  // namespace tavrelo
