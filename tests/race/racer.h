// A new player who drives out and races, with one device, and does only what the screen tells him.
#pragma once
#include "../computer/new_player.h"
#include "../patience.h"
#include "ai/ia_car.h"
#include "pedals.h"
#include "player/state.h"
#include "race/state.h"
#include "world/city.h"
#include "world/state.h"

namespace tavrelo {

class racer : public new_player {
  protected:
    // Each pedal has a finger of its own, so the clutch and the gas can stay down during a shift;
    // both shift buttons share finger 3. The frame at the end lets the game notice the change
    // before the next one.
    void work(const pedal& which, bool held) {
        const TouchButton& place = controls_mobile[which.place];
        if (GetParam() == finger) held ? game.touch(which.finger, place.x, place.y) : game.lift(which.finger);
        else hold(GetParam() == gamepad ? gamepad_controls[which.what] : controls[which.what], held);
        game.frame();
    }
    void shift(const pedal& way) { work(way, true), work(way, false); }

    template <class Reached>
    bool until(Reached reached) {
        // Gives up after 3600 frames, a minute at 60 a second. The condition is asked once more at
        // the end, so one that comes true on the last frame still counts.
        for (int left = 60 * 60; left > 0 && !reached(); left--) game.frame();
        return reached();
    }

    // The button with that label, so many steps right of the one that is selected.
    void choose(std::string_view label, int steps = 0) {
        // A finger goes by the label and ignores the steps; keys and pad go by the steps and
        // ignore the label, which is why choose_place can pass an empty one.
        if (GetParam() == finger) return press(label);
        game.frames(until_result_is_read);
        for (int i = 0; i < steps; i++) game.tap(GetParam() == gamepad ? pad::right : key::right), game.frame();
        game.tap(GetParam() == gamepad ? pad::a : key::enter);
    }

    void open_the_gate() {
        choose_in_garage(garagem::city, {1156, 293});
        game.frames(120);
        ASSERT_TRUE(in_room("Cidade"));
    }

    // In the city, by keys or pad.
    void choose_place(int place) {
        for (int i = 0; i < 10 && world.city_selected != place; i++)
            game.tap(GetParam() == gamepad ? pad::right : key::right), game.frames(15);
        choose("");
    }

    void drive_to_the_street() {
        ASSERT_NO_FATAL_FAILURE(open_the_gate());
        if (GetParam() == finger) {
            for (city* each : all<city>())
                if (each->_city == city::street) game.tap(each->x, each->y);
            for (int taps = 0; taps < 2; taps++) {  // the first brings it to the middle
                game.frames(60);
                // Searched anew for each tap, because the flag moves when the first tap brings it
                // to the middle.
                auto flag = std::ranges::find(game.sprites(), sprite{"spr_city_flag"}, &drawn_sprite::picture);
                if (flag != game.sprites().end()) game.tap(flag->x, flag->y);
            }
        } else {
            choose_place(city::street), choose("Normal Race", 1);
        }
        game.frames(120);
        ASSERT_TRUE(in_room("Rua"));
    }

    void launch() {
        game.frames(60);
        ASSERT_TRUE(game.shows("HOLD THE CLUTCH") && !game.shows("PUT IT IN GEAR"));
        // The gear goes in only with the clutch down. It stays down until race_on lets it go, so
        // the gas can already be held before the start without moving off.
        work(pedals::clutch, true);
        ASSERT_TRUE(game.shows("PUT IT IN GEAR"));
        shift(pedals::up);
        if (GetParam() == finger) press("START");
        else game.tap(GetParam() == gamepad ? pad::select : key::enter);
        game.frames(2);
        work(pedals::gas, true);
        ASSERT_TRUE(until([] { return race.showtime == racing; }));
    }

    // Who wants to lose waits until the rival is through.
    void race_on(bool to_win) {
        // A rival held to 2000 rpm is easily beaten. To lose, the driver keeps the clutch down
        // until the rival has won.
        if (to_win) first<ia_car>()->car.max_rpm = 2000;
        else ASSERT_TRUE(until([] { return race.lose; }));
        work(pedals::clutch, false);
        ASSERT_TRUE(until([&] {
            // Shifts at 60 percent of the gear's limit, and only with the clutch at 0, so that one
            // shift is over before the next begins.
            if (driving.clutch == 0 && driving.kmh > 0.6 * driving._gearlimit) shift(pedals::up);
            return driving.phone;
        }));
        work(pedals::gas, false);
    }
};

}  // namespace tavrelo
