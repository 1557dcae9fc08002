/*
 * Reads, writes and lists files through POSIX calls and std::filesystem, and turns their bytes
 * into base64, zlib streams, JSON and ini sections and back. Failures come back as values: a
 * file_state, false, an empty optional or the caller's default. write_file() rests on move_file(),
 * sync_folder() and remove_file() to replace a file in one step. The folder chosen first by
 * save_folder() or set_save_folder() is kept for the whole process, and downloads_folder() reads
 * the desktop's settings with read_file() and ini_file.
 */
#include "engine/files.h"

#include <SDL.h>
#include <fcntl.h>
#include <fmt/format.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>
#include <zlib.h>

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <filesystem>
#include <nlohmann/json.hpp>

#include "engine/log.h"
#include "engine/numbers.h"

namespace tavrelo {

namespace {

namespace fs = std::filesystem;

std::string chosen_folder;
// Sends downloads_folder() into the save folder, so that tests leave the player's own downloads
// alone.
bool chosen_by_test = false;

// Owns a descriptor and closes it at the end of the scope; a copy would close the same number
// twice.
class open_file {
  public:
    // The mode 0644 counts only when O_CREAL makes a new file.
    open_file(const std::string& path, int flags) : number_{::open(path.c_str(), flags | O_CLOEXEC, 0644)} {}
    ~open_file() {
        if (number_ >= 0) ::close(number_);
    }
    open_file(const open_file&) = delete;
    explicit operator bool() const { return number_ >= 0; }
    operator int() const { return number_; }

  private:
    int number_;
};

// write() may take only a part, so the rest is offered again until nothing is left; a signal in
// between is no failure.
bool write_all(int file, std::string_view bytes) {
    while (!bytes.empty()) {
        ssize_t written = ::write(file, bytes.data(), bytes.size());
        if (written < 0 && errno == EINTR) continue;
        if (written <= 0) return false;
        bytes.remove_prefix(std::size_t(written));
    }
    return true;
}

// Takes off one pair of quotes. The size check keeps a lone quote from counting as both its first
// and its last.
std::string_view unquoted(std::string_view text) {
    return text.size() >= 2 && text.front() == '"' && text.back() == '"' ? text.substr(1, text.size() - 2) : text;
}

// So that a small hostile file cannot ask for much memory or a deep stack.
bool modest_json(std::string_view text) {
    // Brackets opened and commas are counted together, without building anything: [1,2,3] counts
    // 3, one bracket and two commas. Depth 64 passes, 65 does not.
    constexpr int most_depth = 64, most_values = 1'250'000;
    int depth = 0, values = 0;
    bool quoted = false;
    for (std::size_t i = 0; i < text.size(); i++) {
        char letter = text[i];
        if (quoted) {
            // Skips the escaped character, so that \" does not end the string. Brackets and commas
            // within strings do not count.
            if (letter == '\\') i++;
            if (letter == '"') quoted = false;
        } else if (letter == '"') {
            quoted = true;
        } else if (letter == '[' || letter == '{') {
            if (++depth > most_depth || ++values > most_values) return false;
        } else if (letter == ']' || letter == '}') {
            depth--;
        } else if (letter == ',' && ++values > most_values) {
            return false;
        }
    }
    return true;
}

}  // namespace

const std::string& save_folder() {
    if (chosen_folder.empty()) {
        // SDL makes the folder, ends the path with a separator and leaves the string to us to
        // free. Without one the current folder serves.
        char* path = SDL_GetPrefPath(nullptr, "Tavrelo");
        chosen_folder = path ? path : "./";
        SDL_free(path);
    }
    return chosen_folder;
}

void set_save_folder(std::string folder) {
    if (!folder.empty() && folder.back() != '/') folder += '/';
    chosen_folder = std::move(folder);
    chosen_by_test = true;
}

std::string downloads_folder() {
    const char *home = std::getenv("HOME"), *config = std::getenv("XDG_CONFIG_HOME");
    if (chosen_by_test || !home) return save_folder() + "Downloads/";
    std::string settings = config ? config : home + std::string{"/.config"};
    // These lines stand under no section header, so the key is found in the unnamed section.
    ini_file folders{read_file(settings + "/user-dirs.dirs").bytes};  // lines such as XDG_DOWNLOAD_DIR="$HOME/Baixados"
    std::string folder = folders.text("", "XDG_DOWNLOAD_DIR", "$HOME/Downloads");
    // With HOME as /home/ana, $HOME/Baixados becomes /home/ana/Baixados. The default takes the
    // same way.
    if (folder.starts_with("$HOME")) folder.replace(0, 5, home);
    return folder + "/";
}

std::string asset_path(std::string_view name) {
    // Asked of SDL once, at the first call, and kept.
    static const std::string base = [] {
        char* path = SDL_GetBasePath();
        std::string folder = path ? path : "./";
        SDL_free(path);
        return folder + "assets/";
    }();
    return base + std::string{name};
}

file_content read_file(const std::string& path, std::size_t most) {
    open_file file{path, O_RDONLY | O_NONBLOCK};  // a pipe of that name must not hold the game up
    if (!file) return {errno == ENOENT ? file_state::missing : file_state::unreadable, {}};
    struct stat facts {};
    // Asks about the opened file, not the path, so the answer holds for what is read below. A
    // folder can be opened, too, but is refused here.
    if (::fstat(file, &facts) || !S_ISREG(facts.st_mode)) return {file_state::unreadable, {}};
    if (std::uint64_t(facts.st_size) > most) return {file_state::too_large, {}};

    std::string bytes(std::size_t(facts.st_size), '\0');
    std::size_t done = 0;
    while (done < bytes.size()) {
        ssize_t got = ::read(file, bytes.data() + done, bytes.size() - done);
        if (got < 0 && errno == EINTR) continue;
        if (got < 0) return {file_state::unreadable, {}};
        // The file became shorter since its size was taken; the resize below cuts off the zeros
        // that were not filled.
        if (got == 0) break;
        done += std::size_t(got);
    }
    bytes.resize(done);
    return {file_state::read, std::move(bytes)};
}

bool write_file(const std::string& path, std::string_view bytes, bool wait_for_disk) {
    std::string fresh = path + ".new";
    auto written = [&] {
        // The file is closed when the lambda returns, before it is moved. Its content must reach
        // the disk before the new name does, or a power cut could leave the name with nothing
        // behind it.
        open_file file{fresh, O_WRONLY | O_CREAT | O_TRUNC};
        return file && write_all(file, bytes) && (!wait_for_disk || ::fsync(file) == 0);
    };
    if (written() && move_file(fresh, path)) {
        if (wait_for_disk) sync_folder(fs::path{path}.parent_path().string());
        return true;
    }
    log_error("{} could not be written: {}", path, std::strerror(errno));
    // Clears away a half-written file; that there may be none is no problem for remove_file().
    remove_file(fresh);
    return false;
}

bool remove_file(const std::string& path) { return ::unlink(path.c_str()) == 0 || errno == ENOENT; }

bool file_exists(const std::string& path) {
    std::error_code error;
    return fs::is_regular_file(path, error);
}

// Each try starts from the given path again: map.txt, map-2.txt, map-3.txt, and not map-2-3.txt.
std::string free_path(const std::string& path) {
    std::string free = path;
    for (int number = 2; file_exists(free); number++)
        free = fmt::format("{}-{}{}", path.substr(0, path.rfind('.')), number, path.substr(path.rfind('.')));
    return free;
}

// rename() works only within one file system; write_file() keeps to that by putting its new file
// beside the old one.
bool move_file(const std::string& from, const std::string& to) { return ::rename(from.c_str(), to.c_str()) == 0; }
bool is_locked(const std::string& path) {
    // Opened for writing, but neither made nor cut, so the content stays as it is. A missing file
    // gives ENOENT and is not locked.
    open_file file{path, O_WRONLY | O_NONBLOCK};
    return !file && (errno == EACCES || errno == EPERM || errno == EROFS);
}

bool make_folder(const std::string& path) {
    std::error_code error;
    fs::create_directories(path, error);
    // Asks for the result, because create_directories() also returns false when the folder was
    // there already.
    return fs::is_directory(path, error);
}

bool remove_folder(const std::string& path) {
    std::error_code error;
    fs::remove_all(path, error);
    return !error;
}

void sync_folder(const std::string& path) {
    // An empty path comes from a file name without a folder and means the current one.
    open_file folder{path.empty() ? "." : path, O_RDONLY | O_DIRECTORY};
    if (folder) ::fsync(folder);  // some file systems refuse; there is nothing better to do
}

folder_lock::folder_lock(const std::string& path) : file_{::open(path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)} {
    // The lock is on the folder itself, which must exist already, and needs no extra file. A
    // signal can break off the wait, which then begins again.
    while (file_ >= 0 && ::flock(file_, LOCK_EX) && errno == EINTR) {}
}
folder_lock::~folder_lock() {
    // Closing the descriptor gives up the lock.
    if (file_ >= 0) ::close(file_);
}

std::vector<std::string> list_files(const std::string& folder, std::string_view ending) {
    std::vector<std::string> names;
    std::error_code error;
    for (fs::directory_iterator entry{folder, error}, end; !error && entry != end; entry.increment(error)) {
        std::string name = entry->path().filename().string();
        // An error of its own: one entry that cannot be examined is left out without ending the
        // loop. A folder that cannot be opened gives an empty list.
        std::error_code no_matter;
        if (name.ends_with(ending) && entry->is_regular_file(no_matter)) names.push_back(std::move(name));
    }
    std::sort(names.begin(), names.end());
    return names;
}

constexpr std::string_view base64_digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

std::string to_base64(std::string_view bytes) {
    std::string text;
    // Every three bytes, and a rest of one or two, become four characters.
    text.reserve((bytes.size() + 2) / 3 * 4);
    for (std::size_t i = 0; i < bytes.size(); i += 3) {
        std::uint32_t three = 0;
        for (std::size_t j = 0; j < 3; j++)
            three = three << 8 | (i + j < bytes.size() ? std::uint8_t(bytes[i + j]) : 0);
        // A rest of n bytes fills n + 1 digits: "Ma" gives T, W and E, then one = to make "TWE=".
        for (std::size_t j = 0; j < 4; j++)
            text += i + j <= bytes.size() ? base64_digits[three >> (18 - 6 * j) & 63] : '=';
    }
    return text;
}

std::optional<std::string> from_base64(std::string_view text) {
    if (text.size() % 4) return {};
    std::size_t padding = text.ends_with("==") ? 2 : text.ends_with("=") ? 1 : 0;
    std::string bytes;
    bytes.reserve(text.size() / 4 * 3);
    std::uint32_t bits = 0;
    for (std::size_t i = 0; i < text.size() - padding; i++) {
        // An = before the padding is not among the digits, so it makes the whole text invalid.
        auto digit = base64_digits.find(text[i]);
        if (digit == base64_digits.npos) return {};
        bits = bits << 6 | std::uint32_t(digit);
        // Each digit after the first of four completes a byte. For "TWE=" the bits are 1238 after
        // W, and 1238 >> 4 is 77, "M"; after E, 79236 >> 2 ends in the byte 97, "a". Older bits
        // above the lowest eight fall away in the cast.
        if (i % 4) bytes += char(bits >> (6 - 2 * (i % 4)));
    }
    return bytes;
}

std::string deflate(std::string_view bytes) {
    // The most that the packed bytes can need; compress() then replaces it with the length used.
    uLongf size = compressBound(bytes.size());
    std::string packed(size, '\0');
    compress(reinterpret_cast<Bytef*>(packed.data()), &size, reinterpret_cast<const Bytef*>(bytes.data()),
             bytes.size());
    packed.resize(size);
    return packed;
}

std::optional<std::string> inflate(std::string_view bytes, std::size_t most) {
    z_stream stream{};
    if (inflateInit(&stream) != Z_OK) return {};
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
    stream.avail_in = uInt(bytes.size());
    std::string text;
    int result = Z_OK;
    while (result == Z_OK && text.size() <= most) {
        // The room grows by 4096, 4096, 8192 and so on, doubling the text, so long content needs
        // few rounds.
        std::size_t done = text.size(), more = std::max<std::size_t>(4096, done);
        text.resize(done + more);
        stream.next_out = reinterpret_cast<Bytef*>(text.data() + done);
        stream.avail_out = uInt(more);
        result = ::inflate(&stream, Z_NO_FLUSH);
        // Keeps only what was filled, so that the size can be compared with the limit.
        text.resize(text.size() - stream.avail_out);
    }
    inflateEnd(&stream);
    // Only Z_STREAM_END means a complete stream with a matching checksum. Input that breaks off
    // ends the loop with another result.
    if (result != Z_STREAM_END || text.size() > most) return {};
    return text;
}

std::optional<nlohmann::json> parse_json(std::string_view text) {
    // Has to come before parse(), which builds the whole tree in memory.
    if (!modest_json(text)) return {};
    nlohmann::json document = nlohmann::json::parse(text, nullptr, false);
    if (document.is_discarded()) return {};
    return document;
}

ini_file::ini_file(std::string_view text) {
    // Takes the keys before the first header. The pointer stays good while sections are added, as
    // a std::map does not move its entries.
    section* current = &sections_[""];
    while (!text.empty()) {
        // The last line may lack its line end; both limits then stop at the end of the text.
        auto end = std::min(text.find('\n'), text.size());
        std::string_view line = trimmed(text.substr(0, end));
        text.remove_prefix(std::min(end + 1, text.size()));
        // Comments and blank lines are not kept, so str() does not write them again.
        if (line.empty() || line[0] == ';' || line[0] == '#') continue;
        // A section that comes twice is continued, and of equal keys the last one counts. Only the
        // first = divides a line, so a value may contain more.
        if (line.front() == '[' && line.back() == ']')
            current = &sections_[std::string{trimmed(line.substr(1, line.size() - 2))}];
        else if (auto equals = line.find('='); equals != line.npos)
            (*current)[std::string{trimmed(line.substr(0, equals))}] = trimmed(line.substr(equals + 1));
    }
}

const std::string* ini_file::find(std::string_view section, std::string_view key) const {
    auto part = sections_.find(section);
    if (part == sections_.end()) return nullptr;
    auto entry = part->second.find(key);
    return entry == part->second.end() ? nullptr : &entry->second;
}

bool ini_file::has(std::string_view section) const { return sections_.contains(section); }
bool ini_file::has(std::string_view section, std::string_view key) const { return find(section, key); }

double ini_file::number(std::string_view section, std::string_view key, double otherwise) const {
    const std::string* value = find(section, key);
    if (!value) return otherwise;
    // Accepts a number in quotes, too; what cannot be read as one gives the caller's default.
    return to_number(trimmed(unquoted(*value))).value_or(otherwise);
}

std::string ini_file::text(std::string_view section, std::string_view key, std::string_view otherwise) const {
    const std::string* value = find(section, key);
    return std::string{value ? unquoted(*value) : otherwise};
}

void ini_file::set(std::string_view section, std::string_view key, double value) {
    // fmt writes the shortest digits that read back as the same double, whatever the locale.
    sections_[std::string{section}][std::string{key}] = fmt::format("{}", value);
}

void ini_file::set(std::string_view section, std::string_view key, std::string_view value) {
    // The quotes keep blanks at both ends from being trimmed on reading. Quotes inside need no
    // escape, since unquoted() takes off the outer pair only.
    std::string line = fmt::format("\"{}\"", value);
    // A line end would split the value into two lines of the file.
    std::replace(line.begin(), line.end(), '\n', ' ');
    sections_[std::string{section}][std::string{key}] = std::move(line);
}

std::string ini_file::str() const {
    std::string text;
    // The unnamed section sorts before all others, so its keys, written without a header, cannot
    // fall under another section.
    for (auto& [name, entries] : sections_) {
        if (!name.empty()) text += fmt::format("[{}]\n", name);
        for (auto& [key, value] : entries) text += fmt::format("{}={}\n", key, value);
    }
    return text;
}

}  // namespace tavrelo
