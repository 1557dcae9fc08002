// What must hold whatever is pressed.
#include <fmt/format.h>

#include <cctype>
#include <cmath>
#include <limits>

#include "engine/log.h"
#include "monkey.h"
#include "parts/state.h"
#include "save/game_values.h"

namespace tavrelo {

namespace {

constexpr double endless = std::numeric_limits<double>::max();

// The bounds default to the largest finite doubles, so a plain check(name, value) asks only that
// the value is finite.
void check(std::string_view name, double value, double least = -endless, double most = endless) {
    // Written as a negation because NaN fails both comparisons; value < least || value > most
    // would let it through.
    if (!(value >= least && value <= most)) throw fault{fmt::format("{} is {}", name, value)};
}

// Outside its range a number would be changed by loading.
void check_record(const CarData& car) {
    for (const car_field& field : car_fields())
        std::visit(
            [&]<class Value>(Value CarData::*member) {
                // Strings are skipped, a double is checked itself, and a field of another type is
                // walked as a list whose elements all share the field's range.
                if constexpr (std::is_same_v<Value, double>) check(field.name, car.*member, field.least, field.most);
                else if constexpr (!std::is_same_v<Value, std::string>)
                    for (double each : car.*member) check(field.name, each, field.least, field.most);
            },
            field.member);
}

bool has_word(std::string_view text, std::string_view word) {
    // For a word at the very start, at - 1 wraps to the largest size_t and counts as no letter.
    // Bytes from 0x80 up, parts of UTF-8 letters, count as letters.
    auto is_letter = [&](std::size_t at) { return at < text.size() && (text[at] & 0x80 || std::isalpha(text[at])); };
    const std::size_t at = text.find(word);
    // "finance" passes because nan stands between letters there; "nan km/h" does not.
    return at != text.npos && !is_letter(at - 1) && !is_letter(at + word.size());
}

}  // namespace

void check_frame(const headless& game) {
    for (const log_line& line : log_lines())
        if (line.level == log_level::error) throw fault{"logged: " + line.text};
    for (const drawn_text& each : game.texts()) {
        if (has_word(each.text, "nan") || has_word(each.text, "inf")) throw fault{"the screen says " + each.text};
        // One sum serves for both terms: a NaN or an infinity in either makes the sum NaN or
        // infinite.
        check(each.text, each.x + each.y);
    }
    for (const drawn_sprite& each : game.sprites()) check(each.picture.name(), each.x + each.y + each.how.angle);
    check("the view", view.x + view.y + view.width + view.angle);
    check("kmh", driving.kmh), check("rpm", driving.rpm), check("hp", driving.hp), check("torque", driving.torque);
    check("temp", driving.temp), check("turbo_pressure", driving.turbo_pressure), check("afr", driving.afr);
    check("lambda", driving.lambda), check("heat_tire", driving.heat_tire), check("weight", driving.weight);
}

void check_career() {
    for (const saved_number& each : saved_numbers)
        std::visit([&](auto* value) { check(each.name, *value); }, each.value);
    if (save.vehicles.size() != save.car_data.size()) throw fault{"the two lists of cars differ in length"};
    for (const CarData& car : save.car_data) check_record(car);
    check_record(driving.build);
    for (const InventorySlot& slot : parts.inventory) check(slot.item_id, slot.value + slot.vida.value_or(0));
}

}  // namespace tavrelo
