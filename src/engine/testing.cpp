/*
 * Plays the game one frame at a time for a test, with clock, date, language and random seed fixed.
 * The constructor sets up what outlasts a restart: save folder, date, language, screen and the
 * lists of what is drawn. start and end enclose a single run of the game. Input calls change the
 * engine's input state at once, but the game reacts only when frame moves the clock and runs it.
 * All this state is global to the process, so only one such object should live at a time.
 */
#include "engine/testing.h"

#include <fmt/format.h>
#include <unistd.h>

#include <algorithm>
#include <filesystem>

#include "engine/devices.h"
#include "engine/files.h"
#include "engine/gpu.h"
#include "engine/numbers.h"
#include "engine/screen.h"
#include "engine/stage.h"
#include "engine/system.h"

namespace tavrelo {

headless::headless(std::string_view room, bool pixels) {
    // The process id keeps test programs that run side by side out of each other's folders.
    folder_ = std::filesystem::temp_directory_path() / fmt::format("tavrelo-{}", getpid());
    std::filesystem::remove_all(folder_);
    std::filesystem::create_directories(folder_);
    set_save_folder(folder_ + "/");
    set_today({2025, 6, 15});
    set_system_language("en");
    open_screen(pixels ? screen_kind::memory : screen_kind::none);
    list_drawn(true);
    start(room);
}

headless::~headless() {
    end();
    list_drawn(false);
    close_screen();
    std::filesystem::remove_all(folder_);
}

void headless::start(std::string_view room) {
    // Seed, clock and input are reset before the room is entered, so that its objects already find
    // them in place when they are created.
    seed_random(1);
    set_now(0);
    forget_input();
    replace_file_picker("");
    start_audio(true);
    if (the_game().reset) the_game().reset();
    enter_first_room(std::string{room});
    running_ = true;
}

void headless::end() {
    // When the last frame has reported the end of the game, running_ is already false and this
    // call is skipped.
    if (running_) actors.end_game();
    running_ = false;
    end_audio();
    replace_file_picker({});
    replace_screen_keyboard({});
    // A value below 0 lets the real clock run again.
    set_now(-1);
}

void headless::restart(std::string_view room) {
    end();
    start(room);
}

void headless::frame(double dt) {
    if (!running_) return;
    // A dt of 1 gives 1e6 / 60, about 16667 microseconds. The clock moves before the frame runs,
    // so code that asks for the time sees the new one.
    double microseconds = dt * 1e6 / 60;
    set_now(now_us() + microseconds);
    running_ = run_frame(microseconds);
}

void headless::unseen_frame(double dt) {
    canvas_is_watched = false;
    frame(dt);
    canvas_is_watched = true;
}

void headless::frames(int count, double dt) {
    // Counting from 1 leaves the last frame for the watched call below: 30 gives 29 unseen and one
    // seen, 0 or less runs none.
    for (int i = 1; i < count; i++) unseen_frame(dt);
    if (count > 0) frame(dt);
}

void headless::press(button which) {
    // Buttons from pad::a upwards go to the active pad. release has to divide them in the same
    // way, or a pressed button would stay down.
    if (which >= pad::a) move_pad_button(active_pad(), which, true);
    else move_button(which, true);
}

void headless::release(button which) {
    if (which >= pad::a) move_pad_button(active_pad(), which, false);
    else move_button(which, false);
}

void headless::tap(button which) {
    press(which);
    frame();
    // This comes after the frame, so the game meets the release only in the next one.
    release(which);
}

void headless::hide_screen_keyboard() { replace_screen_keyboard(false); }
void headless::type(std::string_view text) { type_text(text); }
void headless::move(double x, double y) { move_pointer({x, y}); }

void headless::click(double x, double y) {
    move(x, y);
    tap(key::left_click);
}

void headless::tap(double x, double y) {
    touch(0, x, y);
    frame();
    lift(0);
}

void headless::touch(int finger, double x, double y) { move_finger(finger, {x, y}, true); }
void headless::lift(int finger) { lift_finger(finger); }
void headless::connect_pad(int slot, std::string description) { plug_pad(slot, std::move(description)); }
void headless::disconnect_pad(int slot) { unplug_pad(slot); }
void headless::tilt(button axis, double value) { move_pad_axis(active_pad(), axis, value); }
void headless::turn_wheel(int notches) { turn_wheel_by(notches); }
void headless::choose_file(std::string path) { replace_file_picker(std::move(path)); }

const std::vector<drawn_text>& headless::texts() const { return drawn_texts(); }
const std::vector<drawn_sprite>& headless::sprites() const { return drawn_sprites(); }

const drawn_text* headless::find(std::string_view text) const {
    auto found = std::ranges::find_if(texts(), [&](auto& each) { return each.text.find(text) != each.text.npos; });
    return found == texts().end() ? nullptr : &*found;
}
std::optional<point> headless::place_of(std::string_view whole_text) const {
    // Only the whole text matches here, while find is content with a part of it.
    auto found = std::ranges::find(texts(), whole_text, &drawn_text::text);
    if (found == texts().end()) return {};
    return point{found->x + found->width / 2, found->y + found->height / 2};
}
bool headless::shows(std::string_view text) const { return find(text); }
bool headless::shows(sprite picture) const {
    return std::ranges::find(sprites(), picture, &drawn_sprite::picture) != sprites().end();
}

std::vector<std::string> headless::playing() const { return audible_sounds(); }
bool headless::screenshot(const std::string& path) const { return save_screenshot(path); }

}  // namespace tavrelo
