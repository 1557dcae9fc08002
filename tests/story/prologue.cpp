/*
 * Plays the prologue from the garage through the talk and three story races back to the garage.
 * The fixture sets the money and followers that are compared at the end, and its helpers press
 * buttons and wait for a room, a prompt or a result. Progress is read from the global story, race
 * and driving state, and what the player sees from the drawn texts. Further tests cover early
 * presses, giving up, the police and a chapter in which the scene must not start.
 */
#include "story/prologue.h"

#include <gtest/gtest.h>

#include "../race/street.h"
#include "../readable.h"
#include "frame/transition.h"
#include "story/dialogue.h"
#include "story/story_car.h"

namespace tavrelo {
namespace {

struct night_out : street {
    explicit night_out(bool owns_car = true) {
        if (!owns_car) DeleteCurrentCar();
        world.dev = 1, world.cash = 5000, world.moral = 2000;
        go_to_room("Garage");
        frames(until_curtain_is_open);
    }
    // The name of the room is not enough: the curtain must be open too before a test goes on.
    bool comes_to(const char* room) {
        return until([=] { return in_room(room) && is_open(); }, 30);
    }
    void to_the_line(int mission) {
        story.h_mission = mission;
        go_to_room("History_Rua");
        frames(60);
    }
    // An ASSERT in a helper leaves only the helper, so after a failed wait the calling test still
    // runs on.
    void to_the_talk() {
        tap('9'), frames(2 * until_curtain_is_open), tap('0');
        ASSERT_TRUE(until([] { return story.cutsene == scene::first_line; }, 40));
    }
    void wait_for_prompt() {
        ASSERT_TRUE(until([&] { return shows("( "); }, 10));
    }

    // Against a rival who is held back, or with a foot off the pedal until he is through.
    void run(bool to_win) {
        frames(30);
        wait_for_green();
        if (to_win) first<ia_car>()->car.engine = false;
        else ASSERT_TRUE(until([] { return race.lose; }));
        ASSERT_TRUE(flat_out([] { return driving.phone == 1; }));
        frames(until_result_is_read);
        EXPECT_TRUE(shows("Diduzuz:") && shows("402m"));
        EXPECT_EQ(race.lose, !to_win);
        tap(key::enter);
        // The next race is in a room of the same name, so the leaving must be over before comes_to
        // asks for it.
        until([] { return !leaving_room(); });
    }

  private:
    static bool is_open() { return tavrelo::frame.transition_active == curtain_open; }
};

// All cars in one flat list, so that a single comparison finds a changed number as well as a car
// added or lost. Fields for which car_number gives null are passed over.
std::vector<double> numbers_of_cars() {
    std::vector<double> numbers;
    for (const CarData& car : save.car_data)
        for (auto& field : car_fields())
            if (const double* number = car_number(car, field.name)) numbers.push_back(*number);
    return numbers;
}

TEST(prologue, plays_to_the_garage_and_leaves_cars_and_money_alone) {
    for (bool owns_car : {true, false}) {
        night_out game{owns_car};
        const auto cars = numbers_of_cars();
        game.to_the_talk();
        EXPECT_EQ(first<story_car>()->x, 22000);
        EXPECT_TRUE(world.night && frame.weather == fog_weather);
        for (button press : {button{'K'}, key::left_click, pad::b, key::enter}) {
            if (press == pad::b) game.connect_pad(0);
            game.wait_for_prompt();
            game.tap(press);
        }
        for (int run = 0; run < story_races; run++) {
            ASSERT_TRUE(game.comes_to("History_Rua"));
            EXPECT_TRUE(game.shows("WIN THE STREET RACE (" + std::to_string(run) + "/3)"));
            // With a car only the middle race is won, without one the first and the last. That
            // gives the 1 win and 2 defeats, or 2 and 1, checked below, and shows that the heading
            // counts races run and not races won.
            game.run((run == 1) == owns_car);
        }
        ASSERT_TRUE(game.comes_to("History_Cutsene"));
        EXPECT_TRUE(game.shows(sprite{"spr_dorvo_speak"}));
        ASSERT_TRUE(game.comes_to("Garage"));

        EXPECT_EQ(numbers_of_cars(), cars);
        EXPECT_EQ(world.cash, 5000);
        EXPECT_EQ(world.moral, 2000);
        EXPECT_EQ(race.vitorias, owns_car ? 1 : 2);
        EXPECT_EQ(race.derrotas, owns_car ? 2 : 1);
        EXPECT_EQ(story.h_mission, 0);
    }
}

TEST(prologue, a_line_is_typed_to_its_end_in_every_language_before_a_press_counts) {
    night_out game;
    game.to_the_talk();
    // Too early, as the prompt is not there yet: the talk must stay on its first line.
    game.tap('K');
    EXPECT_EQ(story.cutsene, scene::first_line);
    for (int line = scene::first_line; line <= scene::last_line; line++) {
        for (int language = 0; language < tongue::count; language++) {
            frontend.idioma = language;
            game.frame();
            game.wait_for_prompt();
            EXPECT_TRUE(game.shows(dialogues_cutsene()) && game.shows(line % 2 ? "Diduzuz" : "Cabeludo"));
            expect_readable(game, std::string{dialogues_cutsene()});
        }
        // The last line gets no press, so that it is still there for the pause to hide.
        if (line < scene::last_line) game.tap(640.0, 300.0);
    }
    game.tap(key::escape);
    EXPECT_TRUE(frontend.esc && story.cutsene == scene::last_line && !game.shows("Cabeludo"));
}

TEST(prologue, the_story_car_is_quick_on_its_own_nitrous_and_giving_up_costs_nothing) {
    night_out game;
    // The player's own bottle is empty, so the nitrous that is spent can only be the story car's.
    game.car().nitro_capacity = 0;
    game.to_the_line(1);
    const CarData& own = *first<story_car>()->record();
    EXPECT_EQ(own.fuel_capacity, 41);
    game.wait_for_green();
    ASSERT_TRUE(game.flat_out([] { return driving.kmh > 150; }, 0.9, 8));
    EXPECT_LT(own.nitro_capacity, 100);

    game.tap(key::escape);
    game.frames(60);
    game.tap(key::right);
    game.frames(30);
    game.tap(key::enter);
    game.frames(60);
    EXPECT_EQ(race.derrotas, 1);
    EXPECT_EQ(world.cash, 5000);
    // Some of it was spent above, so 100 means that the bottle was filled again after giving up.
    EXPECT_EQ(first<story_car>()->record()->nitro_capacity, 100);
}

TEST(prologue, nobody_escapes_the_police_but_diduzuz) {
    night_out game;
    game.tap('X');
    game.frames(60);
    const double stands_at = first<story_car>()->x;
    // None of these may pause the scene or move the car, and the pedal stays down through the
    // whole wait.
    game.tap(key::escape), game.tap(key::enter), game.tap(key::shift);
    game.press('W');
    ASSERT_TRUE(game.until([] { return story.h_delay > 25; }, 30));
    EXPECT_FALSE(frontend.esc);
    EXPECT_EQ(first<story_car>()->x, stands_at);
    EXPECT_GT(first<ia_car>()->x, 3900);
}

TEST(prologue, in_another_chapter_nothing_happens_and_the_pause_menu_leads_out) {
    for (button door : {'9', 'X'}) {
        night_out game;
        story.h_chapter = 3;
        game.tap(door);
        game.frames(600);
        // A talk that had started would have the story car at 22000.
        EXPECT_TRUE(story.cutsene == 0 && !story.h_gogogo && first<story_car>()->x < 1000);
        game.tap(key::escape);
        EXPECT_TRUE(frontend.esc);
    }
}

}  // namespace
}  // namespace tavrelo
