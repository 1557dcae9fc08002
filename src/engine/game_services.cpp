/*
 * Keeps achievements and saved games as files in one account folder, which sign_in makes when
 * needed. Achievements share one ini file, changed under a folder lock; each saved game is a file
 * of its own. Listing and opening do their work at once but answer through send_answer, so the
 * object hears the result later, under the returned number.
 */
#include "engine/game_services.h"

#include <fmt/format.h>

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/object.h"
#include "engine/system.h"

namespace tavrelo {

namespace {

using json = nlohmann::json;

constexpr std::string_view slot_ending = ".slot", unlocked = "unlocked";

std::string account() { return save_folder() + "account/"; }
std::string achievements_file() { return account() + "achievements.ini"; }

// Such a name holds neither dots nor slashes, so it stays a file directly in the account folder.
// The unsigned char matters: std::isalnum is undefined for negative values.
bool is_slot_name(std::string_view name) {
    return !name.empty() && std::ranges::all_of(name, [](unsigned char c) { return std::isalnum(c) || c == '_'; });
}
std::string slot_file(const std::string& name) { return fmt::format("{}{}{}", account(), name, slot_ending); }

int reply(object& who, std::string_view type, const json& result) {
    int id = new_request();
    // A null result, which is what {} makes, becomes an empty text. Bytes that are no valid UTF-8
    // are replaced, where dump would otherwise throw.
    std::string text = result.is_null() ? "" : result.dump(-1, ' ', false, json::error_handler_t::replace);
    send_answer(&who, {std::string{type}, std::move(text), id});
    return id;
}

}  // namespace

bool sign_in() { return make_folder(account()); }

bool is_unlocked(std::string_view id) { return ini_file{read_file(achievements_file()).bytes}.has(unlocked, id); }

bool unlock_achievement(std::string_view id) {
    if (!sign_in()) return false;
    // Held from the reading to the writing, so that no entry stored in between by another holder
    // of the lock is overwritten.
    folder_lock others_wait{account()};
    file_content stored = read_file(achievements_file());
    if (stored.state != file_state::read && stored.state != file_state::missing) return false;  // keep what is there
    ini_file file{stored.bytes};
    if (file.has(unlocked, id)) return false;
    auto [year, month, day] = today();
    file.set(unlocked, id, fmt::format("{}-{:02}-{:02}", year, month, day));
    return write_file(achievements_file(), file.str());
}

int list_saved_games(object& who) {
    if (!sign_in()) return reply(who, saved_games_listed, {});
    json snapshots = json::array();
    for (const std::string& file : list_files(account(), slot_ending))
        snapshots.push_back({{"uniqueName", file.substr(0, file.size() - slot_ending.size())}});
    return reply(who, saved_games_listed, {{"snapshots", snapshots}});
}

int open_saved_game(object& who, const std::string& name) {
    file_content slot = is_slot_name(name) ? read_file(slot_file(name)) : file_content{};
    // A slot with an empty text still answers with JSON; only a failure answers with nothing.
    if (slot.state != file_state::read) return reply(who, saved_game_opened, {});
    return reply(who, saved_game_opened, {{"snapshotMetadata", {{"uniqueName", name}}}, {"data", slot.bytes}});
}

bool store_saved_game(const std::string& name, std::string_view text) {
    return is_slot_name(name) && sign_in() && write_file(slot_file(name), text);
}

}  // namespace tavrelo
