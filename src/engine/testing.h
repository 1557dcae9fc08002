// Playing the game without a window, a sound card or waiting.
//
//     headless game{"Garage"};
//     game.frames(30);
//     game.tap(key::enter);
//     EXPECT_TRUE(game.shows("GARAGE"));
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/audio.h"
#include "engine/game.h"
#include "engine/input.h"
#include "engine/object.h"
#include "engine/room.h"

namespace tavrelo {

struct drawn_text {
    std::string text;
    double x, y, width, height;  // its box on the canvas
    const font* face;
    color fill;
    double alpha;
};
struct drawn_sprite {
    sprite picture;
    int frame;
    double x, y;  // on the canvas
    look how;
};

class headless {
  public:
    // A fresh game with an empty save folder; time, date, language and chance are the same in every run. Without a
    // room's name it begins in an empty room. A name that ends with ".tmj" is the path of a room's file. pixels: also
    // render, for screenshots. Without it no GL context is made.
    explicit headless(std::string_view room = "", bool pixels = false);
    ~headless();
    headless(const headless&) = delete;
    void restart(std::string_view room = "");  // on the same machine: files, date and language stay

    void frame(double dt = 1);              // dt in sixtieths of a second
    void unseen_frame(double dt = 1);       // much quicker with pixels: no screenshot will be taken of it
    void frames(int count, double dt = 1);  // all but the last unseen
    bool running() const { return running_; }

    void press(button which);  // stays down
    void release(button which);
    void tap(button which);  // down for one frame, which is run, then up
    void type(std::string_view text);
    void move(double x, double y);   // pointer, on the canvas
    void click(double x, double y);  // moves, then taps the left button
    void tap(double x, double y);    // a finger, for one frame
    void touch(int finger, double x, double y);  // any number: the last one down is the pointer
    void lift(int finger);
    void connect_pad(int slot, std::string description = "Test pad");
    void disconnect_pad(int slot);
    void tilt(button axis, double value);
    void hide_screen_keyboard();  // from now on the device has one; the player puts it away
    void turn_wheel(int notches);
    void choose_file(std::string path);  // the answer to the next file picker; without it the player cancels

    // Of the last frame.
    const std::vector<drawn_text>& texts() const;
    const std::vector<drawn_sprite>& sprites() const;
    bool shows(std::string_view text) const;  // some text drawn contains it
    bool shows(const char* text) const { return find(text); }
    bool shows(sprite picture) const;
    const drawn_text* find(std::string_view text) const;
    std::optional<point> place_of(std::string_view whole_text) const;  // its middle, where a click would hit it

    std::vector<std::string> playing() const;        // names of the sounds that can be heard now
    bool screenshot(const std::string& path) const;  // PNG; needs pixels

  private:
    void start(std::string_view room);
    void end();

    std::string folder_;
    bool running_ = false;
};

}  // namespace tavrelo
