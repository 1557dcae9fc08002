/*
 * Fetches three saved games from the player's account and puts them in place of the local ones.
 * CloudLoad asks for the list; the answers come back through answered, first the list, then one
 * for each slot that was opened. Nothing is written until all three have arrived, and a failure on
 * the way ends in a notice.
 */
#include "world/cloud_restore.h"

#include <algorithm>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/game_services.h"
#include "engine/log.h"
#include "engine/room.h"
#include "save/backup.h"
#include "save/notices.h"
#include "save/touch_layout.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

using json = nlohmann::json;

constexpr struct {
    const char *name, *file;
} slots[] = {{"slot_cars", "cars.vaulk"}, {"slot_gamedata", "gamedata.vaulk"}, {"slot_controls", layout_file}};

// Empty where there is none.
std::string text_at(const json& in, const char* path) {
    // A missing path or a value that is not a string gives an empty text instead of an exception.
    json::json_pointer place{path};
    return in.contains(place) && in[place].is_string() ? in[place].get<std::string>() : "";
}

struct cloud_restore : world_part {
    void answered(const answer& reply) override {
        if (reply.type != saved_games_listed && reply.type != saved_game_opened) return;
        json result = parse_json(reply.result).value_or(json{});
        // After a refusal, answers still under way find _awaited false and are dropped.
        if (reply.type == saved_games_listed) open_slots(result);
        else if (_awaited) take_slot(result);
    }

  private:
    bool _awaited = false;
    std::map<std::string, std::string> _arrived;  // by the name of their file

    void open_slots(const json& list) {
        const json snapshots = list.contains("snapshots") ? list["snapshots"] : json::array();
        auto is_listed = [&](auto& slot) {
            return std::ranges::any_of(snapshots,
                                       [&](const json& each) { return text_at(each, "/uniqueName") == slot.name; });
        };
        // One missing slot is enough to stop, since a game made of only some of its files would
        // not fit together.
        if (!std::ranges::all_of(slots, is_listed)) {
            log_info(">> Nenhum save na nuvem encontrado!");
            show_save_notice(alert_save::none_in_cloud);
            return;
        }
        log_info(">> Save na nuvem encontrado! Carregando...");
        _awaited = true;
        // Leftovers of an earlier attempt would count towards the three files and could be mixed
        // with new ones.
        _arrived.clear();
        for (auto& slot : slots) open_saved_game(*first<velkaro>(), slot.name);
    }

    void take_slot(const json& opened) {
        auto bytes = from_base64(text_at(opened, "/data"));
        if (!bytes || bytes->empty()) return refuse();
        for (auto& slot : slots)
            if (text_at(opened, "/snapshotMetadata/uniqueName") == slot.name) _arrived[slot.file] = *bytes;
        // The map is keyed by file, so a slot that is answered twice still counts once.
        if (_arrived.size() == std::size(slots)) restore();
    }

    void refuse() {
        _awaited = false;
        log_error(">> CloudLoad: a slot holds nothing that can be loaded");
        show_save_notice(alert_save::unreadable);
    }

    // The touch buttons go first, as they alone can be put back.
    void restore() {
        // Checked before anything is written, so a bad layout costs the player nothing.
        if (!is_layout(_arrived[layout_file])) return refuse();
        _awaited = false;
        std::string old_layout = stored_layout();
        if (!store_layout(_arrived[layout_file])) return void(show_save_notice(alert_save::not_saved));
        std::vector<named_bytes> files;
        for (auto& [name, bytes] : _arrived) files.push_back({name, bytes});
        // If the game cannot be taken over, the layout stored a moment ago is replaced by the old
        // one, so the two still belong together.
        if (!take_over_game(files, alert_save::unreadable)) return void(store_layout(old_layout));
        controls_init();
        for (auto& slot : slots) log_info(">> CloudLoad: {} restaurado!", slot.file);
        log_info(">> Todos restaurados! Recarregando jogo...");
        restart_room();  // the cars that stand in it belong to the game before
    }
};
const world_part_kind<cloud_restore> kind{turn::cloud_restore};

}  // namespace

void CloudLoad() {
    if (auto* director = first<velkaro>()) list_saved_games(*director);
}

}  // namespace tavrelo
