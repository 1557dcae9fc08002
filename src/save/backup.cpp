/*
 * Packs the saved files into one package in the downloads folder, and puts such a package in the
 * place of this device's game. Both ways pass through game_from, which decides whether a set of
 * files makes a game that can be loaded. An import writes the files first and loads the game from
 * them afterwards.
 */
#include "save/backup.h"

#include <algorithm>
#include <numeric>

#include "engine/game.h"
#include "engine/log.h"
#include "frame/sounds.h"
#include "frame/text8.h"
#include "save/game_data.h"
#include "save/notices.h"
#include "save/saved_files.h"

namespace tavrelo {

namespace {

constexpr const char* package_name = "tvrl_backup.tvrlsave";
constexpr std::size_t most_bytes = 64 << 20;

constexpr text8 picker_title{"Escolha um jogo exportado",      "Choose an exported game",
                             "Elige una partida exportada",    "Scegli una partita esportata",
                             "Choisissez une partie exportée", "选择导出的存档",
                             "Выберите экспортированную игру", "エクスポートしたデータを選択"};

// For the log: whoever compares two devices sees whether the files are the same.
std::uint32_t buffer_checksum(std::string_view bytes) {
    // A plain sum that wraps at 32 bits: bytes 1, 2 and 255 give 258 in any order. Without the
    // cast, a signed char would count 255 as -1.
    return std::accumulate(bytes.begin(), bytes.end(), 0u,
                           [](std::uint32_t sum, char byte) { return sum + std::uint8_t(byte); });
}

// The game that these files make of this device's: what they lack stays as it is. Nothing when they are no good.
std::optional<std::vector<named_bytes>> game_from(const std::vector<named_bytes>& packed) {
    std::vector<named_bytes> files;
    bool any = false;
    // Goes by this device's list, so unknown names in the package are ignored. An empty entry
    // counts as lacking, but a single one that cannot be loaded refuses the whole package.
    for (auto& each : saved_files()) {
        if (const std::string* bytes = find_packed(packed, each.name); bytes && !bytes->empty()) {
            if (!can_be_loaded(each, *bytes)) return {};
            files.push_back({each.name, *bytes});
            any = true;
        } else if (file_content own = read_saved_file(each.name); own.state == file_state::read) {
            files.push_back({each.name, std::move(own.bytes)});
        }
    }
    // The device's own files alone do not count as an import.
    return any ? std::optional{std::move(files)} : std::nullopt;
}

std::vector<named_bytes> files_in(const std::string& path) {
    // A package that cannot be unpacked becomes an empty list, which game_from turns down like any
    // other unfit one.
    log_info("IMPORT >> arquivo: {}", path);
    return unpack_files(read_file(path, most_bytes).bytes).value_or(std::vector<named_bytes>{});
}

bool not_taken(std::string_view reason, int notice) {
    log_error("IMPORT >> {}", reason);
    show_save_notice(notice);
    return false;
}

}  // namespace

void backup_export() {
    make_folder(downloads_folder());
    std::string path = free_path(downloads_folder() + package_name);  // the last one may be the only copy of a career
    if (save_backup_export(path)) show_save_notice(alert_save::exported, path);
    else show_save_notice(alert_save::not_exported);
    play_audio("snd_computer_buy");
}

bool save_backup_export(const std::string& path) {
    // The export reads the files, not the running game, so that has to be saved first.
    if (!save_now()) return false;
    std::vector<named_bytes> files;
    for (auto& each : saved_files()) {
        files.push_back({each.name, read_saved_file(each.name).bytes});
        log_info("EXPORT >> {}: {} bytes, soma {}", each.name, files.back().bytes.size(),
                 buffer_checksum(files.back().bytes));
    }
    std::ranges::sort(files, {}, &named_bytes::name);
    std::string package = pack_files(files);
    // The same test as on import, made before anything is written to the path.
    if (!game_from(files)) {
        log_error("EXPORT >> there is no game that could be imported");
        return false;
    }
    if (!write_file(path, package)) return false;
    log_info("EXPORT >> tamanho real usado: {} | arquivo salvo: {}", package.size(), path);
    return true;
}

void backup_import_prompt(object& who) { ask_for_file(who, picker_title(), {"*"}); }

// Changes no saved file, but shows the notice on failure. save_backup_import reads and tests the
// file again.
bool can_import(const std::string& path) {
    return game_from(files_in(path)) || not_taken("no game that can be loaded", alert_save::not_imported);
}

bool save_backup_import(const std::string& path) { return take_over_game(files_in(path), alert_save::not_imported); }

bool take_over_game(const std::vector<named_bytes>& offered, int notice_if_unfit) {
    catch_up();
    auto files = game_from(offered);
    if (!files) return not_taken("no game that can be loaded", notice_if_unfit);
    for (auto& [name, bytes] : *files)
        log_info("IMPORT >> {}: {} bytes, soma {}", name, bytes.size(), buffer_checksum(bytes));
    // The list is moved away here, so the log has to come before. If writing fails, the game is
    // not loaded anew, and the notice is not the one for unfit files.
    if (!write_saved_files(std::move(*files))) return not_taken("could not be written", alert_save::not_saved);
    load_whole_game();
    return true;
}

}  // namespace tavrelo
