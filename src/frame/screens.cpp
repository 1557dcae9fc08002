/*
 * Keeps the list of all screens that can be open, and counts who is typing. Each screen_flag adds
 * its entry when it is constructed; others then ask the list what is held back, or close
 * everything at once.
 */
#include "frame/screens.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/input.h"

namespace tavrelo {

namespace {

struct screen {
    std::function<bool()> is_open;
    holds::what back;
    std::function<void()> close;
};
std::vector<screen>& screens() {
    // Inside a function, so that it exists as soon as the first flag of any file needs it, in
    // whatever order the files' globals are built.
    static std::vector<screen> all;
    return all;
}

int typists = 0;

}  // namespace

screen_flag::screen_flag(std::function<bool()> is_open, holds::what back, std::function<void()> close) {
    // Entries are not removed, so a flag that is registered by reference must live as long as the
    // program.
    screens().push_back({std::move(is_open), back, std::move(close)});
}

bool held_back(holds::what what) {
    // One screen must hold back all that is asked for: one with pause_key (2) does not hold
    // pause_menu (6), but one with pause_menu does hold pause_key.
    return std::ranges::any_of(screens(),
                               [=](const screen& each) { return (each.back & what) == what && each.is_open(); });
}

std::vector<bool> open_screens() {
    std::vector<bool> open;
    for (const screen& each : screens()) open.push_back(each.is_open());
    return open;
}

void close_screens() {
    for (const screen& each : screens())
        if (each.close) each.close();
}

void typing::begin(bool digits) {
    // Beginning again while it holds the keyboard does not count twice; end() takes off only one.
    typists += !holds_;
    holds_ = true;
    show(true, digits);
    accept_text(true, digits);
}

void typing::place(const box& field) const {
    if (holds_) place_text(field);
}

void typing::show(bool shown, bool digits) {
    // Forgotten, so that a keyboard hidden from here is not taken for one the player put away.
    seen_ = false;
    show_keyboard(shown, digits);
}

// A keyboard takes a moment to come up: only one that has been seen can be gone.
bool typing::put_away() {
    bool was_there = std::exchange(seen_, keyboard_shown());
    return holds_ && was_there && !seen_;
}

void typing::end() {
    if (!holds_) return;
    holds_ = false;
    // The keyboard goes only with the last holder.
    if (--typists == 0) show_keyboard(false), accept_text(false);
}

bool editing_value() { return typists > 0; }

}  // namespace tavrelo
