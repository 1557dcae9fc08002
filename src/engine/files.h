// Files: the player's, which must survive everything, and the game's own.
#pragma once
#include <cstddef>
#include <functional>
#include <map>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace tavrelo {

// The platform's place for the player's files, with a slash at its end. Made when first asked for.
const std::string& save_folder();
void set_save_folder(std::string folder);       // for tests
std::string downloads_folder();                 // the player's own, with a slash; in tests it lies in the save folder
std::string asset_path(std::string_view name);  // below the game's own assets

enum class file_state { read, missing, unreadable, too_large };
struct file_content {
    file_state state = file_state::missing;
    std::string bytes;
};
file_content read_file(const std::string& path, std::size_t most = 64 << 20);

// All or nothing: after a crash or a full disk the file holds the old content or the new one, whole. False, and a line
// in the log, when it could not be written. Without waiting for the disk a power cut may leave it empty: only for what
// is elsewhere, too.
bool write_file(const std::string& path, std::string_view bytes, bool wait_for_disk = true);
bool remove_file(const std::string& path);  // true also when there was none
bool file_exists(const std::string& path);
std::string free_path(const std::string& path);  // this one or, while there is something, with a number: "map-2.txt"
bool move_file(const std::string& from, const std::string& to);  // or a folder; replaces what is there in one step
bool is_locked(const std::string& path);                         // exists, and must not be written
bool make_folder(const std::string& path);
bool remove_folder(const std::string& path);  // with all that is in it
void sync_folder(const std::string& path);    // what was moved here stays moved after a power cut

// Until the scope ends, other running copies of the game that want the same folder wait.
class folder_lock {
  public:
    explicit folder_lock(const std::string& path);
    ~folder_lock();
    folder_lock(const folder_lock&) = delete;

  private:
    int file_;
};

std::vector<std::string> list_files(const std::string& folder, std::string_view ending);  // bare names, sorted

std::string to_base64(std::string_view bytes);
std::optional<std::string> from_base64(std::string_view text);
std::string deflate(std::string_view bytes);
std::optional<std::string> inflate(std::string_view bytes, std::size_t most);  // nothing when damaged or larger

// Never throws; nothing when the text is no JSON, nests deeper than 64 or holds more than 1,250,000 values.
std::optional<nlohmann::json> parse_json(std::string_view text);

// "[section]" and "key=value" lines. Unknown sections and keys live on; numbers keep full precision and a point.
class ini_file {
  public:
    ini_file() = default;
    explicit ini_file(std::string_view text);

    bool has(std::string_view section) const;
    bool has(std::string_view section, std::string_view key) const;
    double number(std::string_view section, std::string_view key, double otherwise) const;
    std::string text(std::string_view section, std::string_view key, std::string_view otherwise) const;
    void set(std::string_view section, std::string_view key, double value);
    void set(std::string_view section, std::string_view key, std::string_view value);
    std::string str() const;

  private:
    using section = std::map<std::string, std::string, std::less<>>;  // values as they stand in the file
    std::map<std::string, section, std::less<>> sections_;
    const std::string* find(std::string_view section, std::string_view key) const;
};

}  // namespace tavrelo
