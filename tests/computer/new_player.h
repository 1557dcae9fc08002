// A player who has just come home for the first time, and works everything with one device.
#pragma once
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

#include "catalogue/state.h"
#include "engine/testing.h"
#include "frontend/state.h"
#include "garage/garagem.h"
#include "garage/state.h"
#include "save/state.h"
#include "startup.h"

namespace tavrelo {

// The order matters: everything below gamepad points directly at a place, and name_of_device uses
// the value as an index.
enum device { mouse, finger, gamepad, keyboard };

class new_player : public testing::TestWithParam<device> {
  protected:
    headless game;

    void come_home() {
        start_up();
        go_to_room("Garage");
        game.frames(80);  // until the curtain is open
    }

    void SetUp() override {
        come_home();
        frontend.criou_personagem = 1;
        if (GetParam() == gamepad) game.connect_pad(0);
        game.frames(40);
    }

    // Presses what is written there, as soon as the screen listens.
    void press(std::string_view label) {
        // The wait comes before the lookup, so the label is sought on the page that has settled. A
        // failed ASSERT leaves only this method; the calling test runs on.
        game.frames(100);
        auto place = game.place_of(label);
        ASSERT_TRUE(place) << label << " is not among" << all_texts();
        press(*place);
    }

    std::string all_texts() const {
        std::string all;
        for (auto& each : game.texts()) all += " '" + each.text + "'";
        return all;
    }

    // Mouse and finger hit the point itself. The other two have to bring the canvas pointer there
    // first and then confirm.
    void press(point at) {
        if (GetParam() == mouse) return game.click(at.x, at.y);
        if (GetParam() == finger) return game.tap(at.x, at.y);
        steer(at);
        game.tap(GetParam() == gamepad ? pad::a : key::enter);
    }

    // With the stick, as fast as it goes and then slower, or with short presses of the arrow keys.
    void steer(point goal) {
        // Less than 3 units away counts as arrived, and from 9 units on the tilt is full. So 4.5
        // gives 0.5, -20 gives -1 and 2 gives 0.
        auto tilt = [](double way) { return std::abs(way) < 3 ? 0 : std::clamp(way / 9, -1.0, 1.0); };
        // Both start at 1 only to enter the loop; 300 frames are the limit if the pointer never
        // arrives.
        double right = 1, down = 1;
        for (int i = 0; i < 300 && (right || down); i++) {
            right = tilt(goal.x - canvas_pointer().x), down = tilt(goal.y - canvas_pointer().y);
            if (GetParam() == gamepad) {
                game.tilt(pad::left_x, right), game.tilt(pad::left_y, down);
            } else {
                // Arrow keys know only the sign of the tilt. On arrival both are zero, and this
                // pass still releases all four keys before the loop ends.
                hold(key::left, right < 0), hold(key::right, right > 0);
                hold(key::up, down < 0), hold(key::down, down > 0);
            }
            game.frame();
        }
    }
    void hold(button arrow, bool down) { down ? game.press(arrow) : game.release(arrow); }

    // The place serves mouse and finger, the stop serves pad and keyboard, which step to the right
    // until the garage has selected it, five steps at most.
    void choose_in_garage(int stop, point place) {
        if (GetParam() < gamepad) return press(place);
        bool by_pad = GetParam() == gamepad;
        for (int i = 0; hub.garage_selected != stop && i < 5; i++) game.tap(by_pad ? pad::right : key::right);
        game.tap(by_pad ? pad::a : key::enter);
    }

    void sit_down_at_the_computer() {
        choose_in_garage(garagem::computer, {948, 411});
        game.frames(120);
        ASSERT_TRUE(in_room("Computer"));
    }

    void look_at_the_card() {
        choose_in_garage(garagem::car, {580, 478});
        game.frames(60);
        // The plate is the sign that the card is open, so it has to be gone again once the card is
        // closed.
        EXPECT_TRUE(game.shows(save.car_data[0].plate));
        if (GetParam() < gamepad) press(point{1230, 40});
        else game.tap(GetParam() == gamepad ? pad::b : key::escape);
        game.frames(60);
        EXPECT_FALSE(game.shows(save.car_data[0].plate));
    }

    void stand_up() {
        press("Start");
        press("Stop");
        game.frames(120);
        ASSERT_TRUE(in_room("Garage"));
    }

    // The player is new and has little money.
    static void advertise(int model, int km) {
        // Overwrites the fifth advertisement in place, so a test knows model, distance and wheels
        // of what it buys.
        catalogue._zev_ad[4] = {.model = model, .odd = km, .carcolor = rgb(200, 40, 40), .roda = 7, .motor = 4};
    }
};

inline std::string name_of_device(const testing::TestParamInfo<device>& info) {
    constexpr const char* names[] = {"mouse", "finger", "gamepad", "keyboard"};
    return names[info.param];
}

}  // namespace tavrelo
