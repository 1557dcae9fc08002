// A player with a car of his own in the street, and the hands to drive it.
#pragma once
#include "../patience.h"
#include "ai/ia_car.h"
#include "catalogue/original_engines.h"
#include "engine/testing.h"
#include "frontend/state.h"
#include "player/player.h"
#include "player/state.h"
#include "race/judge.h"
#include "race/state.h"
#include "save/cars.h"
#include "save/state.h"
#include "world/state.h"

namespace tavrelo {

struct street : headless {
    // Ticks per frame, 60 to the second. The driving helpers below step by it, so a derived game
    // can run coarser.
    double dt = 1;

    // In his garage, where a new car gets what it lacks.
    explicit street(int model = 2, bool pixels = false) : headless{"", pixels} {
        frontend.criou_personagem = 1;
        frontend.anony = 0;
        world.hour = 12 * 3600;
        select_car(AddNewCar(model));
        // The car must be added and selected before this, and the room comes last so that it opens
        // on a complete car.
        InitializeMissingEngines();
        go_to_room("Garage");
        frames(3);
    }
    static CarData& car() { return *save.selected_car(); }

    // The rivals wait to be picked.
    void arrive() {
        go_to_room("Rua");
        frames(60);
    }
    void pick_rival(int option) {
        arrive();
        tap(key::enter);
        frames(15);
        // Set between the two Enter presses, so that the second one confirms the rival with this
        // option.
        race.drag_option = option;
        tap(key::enter);
        frames(25);
    }
    // At the line, with the engine running.
    void line_up(int option = 1) {
        // Written before arrive(), so that the room already finds them when it opens.
        race.race_config = 1, race.dist_prev = option;
        arrive();
    }
    // Nobody else is there, and the engine is off.
    void drive_alone() {
        line_up();
        // The loop after this looks for a first ai_car again after each removal and ends when
        // there is none.
        first<judge>()->remove();
        while (auto* other = first<ai_car>()) other->remove();
        driving.engine = false;
        frames(30);
    }

    template <class Reached>
    bool until(Reached reached, double seconds = 120) {
        // The time limit is in game seconds: 120 are 7200 ticks, which is 2400 frames at dt 3. The
        // condition is asked once more at the end, so success on the last frame counts.
        for (double left = seconds * 60; left > 0 && !reached(); left -= dt) unseen_frame(dt);
        return reached();
    }
    void hit(button which) {
        press(which);
        frame(dt);
        release(which);
    }

    void start_engine() {
        // Held until the engine runs, for 10 seconds at most. The frame after the release lets the
        // game see the key go up.
        press('B');
        until([] { return driving.engine; }, 10);
        release('B');
        frame(dt);
    }
    void into_first() {
        hit(key::shift);
        until([] { return driving.clutch == 0; });
    }
    void wait_for_green() {
        // Held from before first gear until the race is on, and let go only then.
        press('Q');
        into_first();
        tap(key::enter);
        until([] { return race.showtime == racing; }, 10);
        release('Q');
    }
    // Shifts at this share of each gear's speed.
    template <class Reached>
    bool flat_out(Reached reached, double shift_at = 0.8, double seconds = 120) {
        press('W');
        bool got_there = until(
            [&] {
                // Waits for the last shift to finish, then shifts above the share: with a limit of
                // 100 and 0.8, beyond 80.
                bool shifts = driving.clutch == 0 && driving.kmh > shift_at * driving._gearlimit && car_has_gears();
                // Released on the next call, so every shift is a fresh key press.
                if (shifts && !held(key::shift)) press(key::shift);
                else release(key::shift);
                return reached();
            },
            seconds);
        release('W');
        // Must follow until(), whose last look at the condition may have pressed the key again.
        release(key::shift);
        return got_there;
    }
    bool refuses_restart() {
        tap(key::escape), frames(15);
        tap(key::right), frames(until_read), tap(key::enter), frames(5);
        const bool refused = shows("OPTION NOT AVAILABLE");
        if (refused) tap(key::escape);
        frames(60 + until_read);
        return refused;
    }
    bool race_to_the_end(double shift_at = 0.8) {
        wait_for_green();
        return flat_out([] { return driving.phone == 1; }, shift_at);
    }

  private:
    static bool car_has_gears() { return driving.build.at == 0 && driving.gear < driving.max_gears(); }
};

// From the green light straight to the end.
inline void decide(street& game, bool won) {
    // Both cars wait for the green light; then the chosen winner is put at the judge's place. The
    // cast gives the two pointers a common type.
    game.wait_for_green();
    (won ? static_cast<object*>(first<player>()) : first<ia_car>())->x = first<judge>()->x;
    // Lets the winner be noted before a losing player is put there too.
    game.frames(2);
    // A beaten player must also finish, or the race would stay open; one who has lost his car is
    // left where he is.
    if (!won && !race.perdeu_carro) first<player>()->x = first<judge>()->x;
    game.press('S');
    game.until([] { return driving.phone; }, 10);
    game.release('S');
    game.frames(until_result_is_read);
}

}  // namespace tavrelo
