// Which screens are open. Each says so itself, in one line of its own file, with what it holds back meanwhile:
//
//     const screen_flag is_open{hub.calendar, holds::room | holds::pause_menu};
//
// Whoever wants to know asks here, and a new room closes them all.
#pragma once
#include <functional>
#include <vector>

#include "engine/geometry.h"

namespace tavrelo {

namespace holds {
enum what : unsigned {
    nothing = 0,
    room = 1,                    // what can be clicked in the room is gone, and so is the room's display
    pause_key = 2,               // Escape and Start belong to the screen
    pause_menu = 4 | pause_key,  // the pause menu neither shows nor listens
    everything = room | pause_menu,
};
constexpr what operator|(what a, what b) { return what(unsigned(a) | unsigned(b)); }
}  // namespace holds

struct screen_flag {
    // Open while the flag is not 0; a new room makes it 0.
    template <class Flag>
    screen_flag(Flag& flag, holds::what back)
        : screen_flag{[&flag] { return flag != Flag{}; }, back, [&flag] { flag = Flag{}; }} {}

    // For one that is no flag. One that is an object needs no closing: it goes with its room.
    screen_flag(std::function<bool()> is_open, holds::what back, std::function<void()> close);
};

bool held_back(holds::what what);  // by some screen that is open
inline bool room_covered() { return held_back(holds::room); }

std::vector<bool> open_screens();  // of all there are, in one order

void close_screens();

// The keyboard, while somebody types on it: its keys mean nothing else meanwhile. It is free again when its holder
// goes, as with a change of room. Devices that have a keyboard on the screen show it.
class typing {
  public:
    typing() = default;
    typing(const typing&) = delete;
    ~typing() { end(); }

    void begin(bool digits = false);
    void end();
    explicit operator bool() const { return holds_; }

    void place(const box& field) const;          // where the text shows, as drawn now: call it in every frame
    void show(bool shown, bool digits = false);  // the keyboard on the screen; typing goes on without it
    bool put_away();                             // by the player, just now: that counts as Enter. Ask in every frame.

  private:
    bool holds_ = false, seen_ = false;
};
bool editing_value();  // is somebody typing?

}  // namespace tavrelo
