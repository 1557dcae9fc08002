/*
 * Writes the team's lists into the saved game as JSON texts and reads them back, mending what does
 * not fit. The table `columns` drives all three public functions: add_team_lists makes the empty
 * texts, store_team_lists fills them from the shared team, and take_team_lists replaces the team's
 * lists with what they hold. An employee is put together from one row across many lists, so rows
 * must never shift against each other. Cars are read before employees, whose car numbers are
 * checked against them.
 */
#include "team/saved_team.h"

#include <algorithm>
#include <variant>

#include "engine/files.h"
#include "frame/npc.h"
#include "frame/text_entry.h"
#include "race/distances.h"
#include "save/vaulk.h"
#include "team/employees.h"
#include "team/team_cars.h"
#include "world/championships.h"

namespace tavrelo {

namespace {

using nlohmann::json;
using racer = TeamEmployee;

// The names are keys in the saved game: under a new name, what was stored under the old one is not
// found.
constexpr struct {
    const char* name;
    std::variant<int racer::*, double racer::*, workplace racer::*, strategy racer::*> member;
    // Both ends are allowed. For the enums they also keep the cast in take_employees to values
    // that have a name.
    double least, most;
} columns[] = {
    {"emp_func_car", &racer::emp_func_car, no_car, team_size},  // the last is no car either
    {"emp_run", &racer::emp_run, on_the_street, on_the_highway},
    {"emp_tactic", &racer::emp_tactic, drives_safely, drives_alternating},
    {"emp_func_pay", &racer::emp_func_pay, 0, 1e9},
    {"emp_func_conducao", &racer::emp_func_conducao, 0, 100},
    {"emp_func_cuidados", &racer::emp_func_cuidados, 0, 100},
    {"emp_func_analise", &racer::emp_func_analise, 0, 100},
    {"emp_func_preference", &racer::emp_func_preference, on_the_street, on_the_highway},
    {"emp_func_dist", &racer::emp_func_dist, 0, 1e4},
};
constexpr std::size_t longest_log = 100;

// A text that is no JSON array counts as an empty list, so damage to one list leaves the others
// readable.
json qrbn_safe_array(const Vaulk& store, const char* name) {
    auto list = parse_json(store.get(name).get_ref<const std::string&>());
    return list && list->is_array() ? std::move(*list) : json::array();
}

// Clamps while the number is still a double, since turning one too large for an int into an int is
// undefined. With a most of 1e9, 1e12 becomes 1e9; 2.9 is cut to 2.
int whole(const json& value, double least, double most, double otherwise) {
    return int(value.is_number() ? std::clamp(value.get<double>(), least, most) : otherwise);
}

std::string words(const json& value, int most_letters, const char* otherwise) {
    std::string text = value.is_string() ? value.get<std::string>() : otherwise;
    keep_letters(text, most_letters);
    return text;
}

// A wrong entry keeps its place until the cars are known: employees count on the places behind it.
void take_cars(const Vaulk& store) {
    team.emp_cars.clear();
    for (const json& place : qrbn_safe_array(store, "emp_cars"))
        if (team.emp_cars.size() < team_size) team.emp_cars.push_back(whole(place, no_car, 1e9, no_car));
}

void take_employees(const Vaulk& store) {
    // Not const: on a missing key, [] then adds a null, which the checks below turn into the usual
    // value. On a const object that would be undefined.
    json people = qrbn_safe_array(store, "emp_func");
    std::vector<json> lists;
    for (auto& column : columns) lists.push_back(qrbn_safe_array(store, column.name));

    team.emp_func.clear();
    for (std::size_t row = 0; row < people.size() && team.emp_func.size() < team_size; row++) {
        // The row still counts, so those behind it keep their places in the other lists.
        if (!people[row].is_object()) continue;
        racer read{.nome = words(people[row]["nome"], 30, "?")};
        read.woman = is_womans_name(read.nome, people[row]["spr"] == "spr_mulher");
        for (std::size_t i = 0; i < lists.size(); i++) {
            auto take = [&]<class Value>(Value racer::*member) {
                read.*member = Value(whole(lists[i][row], columns[i].least, columns[i].most, read.*member));
            };
            // A shorter list leaves the member at the default of TeamEmployee.
            if (row < lists[i].size()) std::visit(take, columns[i].member);
        }
        // Whatever length was saved becomes that of a distance that is really raced.
        read.emp_func_dist = distances[qrbn_dist_tier(read.emp_func_dist)].metres;
        // He is not in emp_func yet, so driver_of sees only those before him: if two claim car 1,
        // the first keeps it. The cast to int matters, as no_car would be huge when compared with
        // an unsigned size.
        if (read.emp_func_car >= int(team.emp_cars.size()) || driver_of(read.emp_func_car)) read.emp_func_car = no_car;
        team.emp_func.push_back(std::move(read));
    }
}

void take_trophies(const Vaulk& store) {
    team.emp_trophy.clear();
    // A wrong number is dropped, not moved to the nearest, which would hand the team a cup it
    // never won.
    for (const json& entry : qrbn_safe_array(store, "emp_trophy"))
        if (int cup = whole(entry, -1, 1e9, -1); cup >= 0 && cup < int(championships.size()))
            team.emp_trophy.push_back(cup);
}

void take_log(const Vaulk& store) {
    team.emp_history.clear();
    for (json& line : qrbn_safe_array(store, "emp_history")) {
        // is_object() comes first because [] with a key throws on other types. The newest lines
        // stand in front, so a full log loses its oldest.
        if (!line.is_object() || !line["txt"].is_string() || team.emp_history.size() == longest_log) continue;
        team.emp_history.push_back({.txt = words(line["txt"], 200, ""),
                                    .day = whole(line["day"], 1, 28, 1),
                                    .color = std::uint32_t(whole(line["color"], 0, 0xffffff, 0xffffff)),
                                    .val = double(whole(line["val"], 0, 1e9, 0))});
    }
}

}  // namespace

void add_team_lists(Vaulk& store) {
    for (const char* name : {"emp_cars", "emp_func", "emp_trophy", "emp_history"})
        store.add_value(name, Vaulk::text, "[]");
    for (auto& column : columns) store.add_value(column.name, Vaulk::text, "[]");
}

void store_team_lists(Vaulk& store) {
    auto put = [&](const char* name, const json& list) {
        // By default dump() throws on text that is not valid UTF-8; `replace` puts a substitute
        // character there, and saving goes on.
        store.set(name, list.dump(-1, ' ', false, json::error_handler_t::replace));
    };
    put("emp_cars", team.emp_cars);
    put("emp_trophy", team.emp_trophy);

    json people = json::array(), log = json::array();
    for (const racer& each : team.emp_func)
        people.push_back({{"nome", each.nome}, {"spr", each.woman ? "spr_mulher" : "spr_homem"}});
    put("emp_func", people);
    for (auto& column : columns) {
        json list = json::array();
        // Enums and pay alike go out as whole numbers: a pay of 150.7 is saved as 150.
        for (const racer& each : team.emp_func)
            std::visit([&](auto member) { list.push_back(std::int64_t(each.*member)); }, column.member);
        put(column.name, list);
    }

    for (const TeamHistoryEntry& line : team.emp_history) {
        log.push_back({{"txt", line.txt}, {"day", line.day}, {"color", line.color}});
        // Left out when 0, which is also what take_log assumes when it is missing.
        if (line.val) log.back()["val"] = line.val;
    }
    put("emp_history", log);
}

// The name must be in the team already, as it is only shortened here.
void take_team_lists(const Vaulk& store) {
    take_cars(store);
    take_employees(store);
    take_trophies(store);
    take_log(store);
    keep_letters(team.emp_nome, longest_team_name);
}

}  // namespace tavrelo
