/*
 * Keeps the state of the one room that is played and swaps it for the next. A request made during
 * a frame is only noted in `wished`. change_room() takes up that note, reads the plan of the new
 * room and, once it has one, ends the old room and fills the new one from the plan. The types of
 * the objects that live on are gathered first, so that place() can pass over theirs.
 */
#include "engine/room.h"

#include <algorithm>
#include <set>
#include <utility>

#include "engine/log.h"
#include "engine/room_file.h"
#include "engine/sprite_store.h"
#include "engine/stage.h"
#include "engine/system.h"

namespace tavrelo {

namespace {

struct room_state {
    std::string name;
    double width = canvas_width, height = canvas_height;
    std::deque<room_layer> layers;
    std::set<std::string> missing_layers;  // asked for by objects that were made on them
};
room_state room;

enum class wish { none, other_room, end };
wish wished = wish::none;
std::string wished_room;

std::optional<room_plan> plan_of(const std::string& name) { return name.empty() ? room_plan{} : read_room(name); }

void place(const placed_object& placed, const std::set<std::type_index>& already_there) {
    auto made = placed.kind->make();
    // A persistent object stands in every room that needs it, and lives on when it came from another one.
    if (already_there.contains(typeid(*made))) return;
    object& added = actors.add(std::move(made), placed.x, placed.y, placed.layer);
    // Values are set in the order of the plan, so a later one for the same field wins. A field
    // that the kind itself does not take is tried on the kind "object".
    for (auto& [field, value] : placed.values) {
        if (!added.alive()) return;
        if (!placed.kind->set(added, field, value) && !find_kind("object")->set(added, field, value))
            log_error("{}: cannot set {} to {}", placed.place, field, value_text(value));
    }
    if (!added.alive() || !placed.kind->fault) return;
    if (std::string fault = placed.kind->fault(added); !fault.empty()) {
        log_error("{}: is left out, its {}", placed.place, fault);
        added.remove();
    }
}

void fill_room(const std::string& name, const room_plan& plan) {
    room = {
        .name = name, .width = plan.width, .height = plan.height, .layers = {plan.layers.begin(), plan.layers.end()}};
    view = {};
    // Gathered before the first object is placed: a plan with two objects of one kind gets both,
    // while a kind that lived on from the room before is not made again.
    std::set<std::type_index> already_there;
    for (object* each : all<object>()) already_there.insert(typeid(*each));
    for (auto& each : plan.objects) place(each, already_there);
    actors.tidy();
    actors.start_room();
}

}  // namespace

const std::string& room_name() { return room.name; }
bool in_room(std::string_view name) { return room.name == name; }
bool in_any_room(std::initializer_list<std::string_view> names) {
    return std::ranges::find(names, room.name) != names.end();
}
double room_width() { return room.width; }
double room_height() { return room.height; }

void go_to_room(std::string_view name) {
    // The end of the game outranks a change of room that is asked for after it.
    if (wished == wish::end) return;
    wished = wish::other_room;
    wished_room = name;
}
void restart_room() { go_to_room(room.name); }
void end_game() { wished = wish::end; }

std::deque<room_layer>& room_layers() { return room.layers; }

room_layer* find_layer(std::string_view name) {
    auto found = std::ranges::find(room.layers, name, &room_layer::name);
    return found == room.layers.end() ? nullptr : &*found;
}

// For a missing layer this is the number of layers, one past the last. fill_room() empties
// `missing_layers`, so the warning comes once a room for each name.
std::size_t find_layer_place(const std::string& name) {
    auto place = std::size_t(std::ranges::find(room.layers, name, &room_layer::name) - room.layers.begin());
    if (place == room.layers.size() && !name.empty() && room.missing_layers.insert(name).second)
        log_warning("room {} has no layer {}: its objects lie above all layers", room.name, name);
    return place;
}

// A deque that grows at its end moves none of its layers, so pointers from find_layer() stay
// valid.
room_layer& add_layer(std::string_view name, double depth) {
    return room.layers.emplace_back(room_layer{.name = std::string{name}, .depth = depth});
}

bool enter_first_room(const std::string& name) {
    wished = wish::none;
    auto plan = plan_of(name);
    fill_room(name, plan.value_or(room_plan{}));
    return plan.has_value();
}

// False only when the game was asked to end. The plan is read before the old room is touched: if
// neither the wished room nor the present one can be read, play goes on as it was.
bool change_room() {
    auto request = std::exchange(wished, wish::none);
    if (request == wish::end) actors.end_game();
    if (request != wish::other_room) return request == wish::none;
    auto plan = plan_of(wished_room);
    // A room that cannot be entered must not leave the player behind a closed curtain: this one begins anew.
    if (!plan) plan = plan_of(wished_room = room.name);
    if (!plan) return true;
    actors.end_room();
    leave_groups_behind();
    give_heap_back();
    fill_room(wished_room, *plan);
    return true;
}

}  // namespace tavrelo
