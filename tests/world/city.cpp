/*
 * Walks through the town: which places are open at which hour, which need a car, how keys, pad and
 * pointer select them, and where the menus lead. The in_town fixture enters the room, and
 * come_back() enters it afresh so that one attempt does not inherit the notice or menu of the
 * last. Tests pick a place with confirm() or touch_place(), go on in its menu with choose(), and
 * compare the short text that outcome() makes of the resulting state.
 */
#include "world/city.h"

#include <gtest/gtest.h>

#include <set>

#include "../garage/home.h"
#include "../readable.h"
#include "engine/system.h"
#include "frame/state.h"
#include "frame/transition.h"
#include "garage/garagem.h"
#include "garage/state.h"
#include "overlays/state.h"
#include "race/state.h"
#include "team/state.h"
#include "world/banners.h"
#include "world/championships.h"

using namespace tavrelo;

namespace {

struct in_town : home {
    explicit in_town(std::initializer_list<int> models = {1}) : home{models} {
        // choose() steers the menus by pad, so one has to be connected first.
        connect_pad(0);
        come_back();
    }

    void come_back() {
        go_to_room("Cidade");
        frames(16, 3);
    }
    // Sets the selection directly and presses Enter, while touch_place() taps the place's own
    // object. The two take different paths through the game and can give different answers.
    void confirm(int place) {
        world.city_selected = place;
        tap(key::enter);
    }
    void touch_place(int place) {
        for (city* each : all<city>())
            if (each->_city == place) tap(each->x, each->y);
    }
    // The entry that many steps right of the way back.
    void choose(int entry) {
        // Entry 0 is the way back, so choose(2) presses right twice and then A. The frame after
        // each step keeps it apart from the next press.
        frames(8, 3);
        for (int i = 0; i < entry; i++) tap(pad::right), frame();
        tap(pad::a);
    }
};

// The order decides what is reported: a notice comes before a change of room, and the menu number
// is what remains. "menu 0" therefore means that there is no notice, no room change under way and
// no menu.
std::string outcome() {
    if (overlays.ntc) return "no car";
    if (overlays.fechado) return "closed " + std::to_string(overlays.fechado);
    if (leaving_room()) return frame.transition_destiny;
    return "menu " + std::to_string(world.city_menu);
}

}  // namespace

TEST(city, lies_behind_the_gate_of_the_garage_and_leads_home_again) {
    home game{1};
    hub.garage_selected = garagem::city;
    game.tap(key::enter);
    game.frames(70);
    ASSERT_TRUE(in_room("Cidade"));
    game.click(280, 420);
    // The click has already begun the way home, so these presses must not change where it leads.
    game.tap(key::left), game.tap(key::enter);  // too late
    game.frames(70);
    EXPECT_TRUE(in_room("Garage"));
}

TEST(city, places_keep_their_hours) {
    // The hours are whole hours of the day, and the number after "closed" is the one in
    // overlays.fechado. The bar opens at 17 and closes at 3, so its hours run across midnight.
    struct {
        int place, opens, closes;
        const char *open, *closed;
    } cases[] = {{city::speedway, 8, 24, "menu 1", "closed 3"},
                 {city::gas_station, 8, 18, "Posto", "closed 5"},
                 {city::junkyard, 8, 18, "FerroVelho", "closed 6"},
                 {city::workshop, 8, 18, "Oficina", "closed 1"},
                 {city::bar, 17, 3, "Bar", "closed 2"},
                 {city::jobs, 7, 17, "menu 5", "closed 4"}};
    in_town game;
    for (auto& each : cases) {
        auto at = [&](int second) {
            game.come_back();
            // The speedway closes at 24, which is second 86400 and wraps to 0, while its last open
            // second is 86399.
            world.hour = second % 86400;
            game.touch_place(each.place);
            return outcome();
        };
        // The opening second is already open and the closing second already closed. For the gas
        // station, 28799 is closed, 28800 and 64799 are open, and 64800 is closed.
        EXPECT_EQ(at(each.opens * 3600 - 1), each.closed);
        EXPECT_EQ(at(each.opens * 3600), each.open);
        EXPECT_EQ(at(each.closes * 3600 - 1), each.open);
        EXPECT_EQ(at(each.closes * 3600), each.closed);
    }
}

TEST(city, some_places_need_a_car_that_the_player_may_drive) {
    using row = std::vector<std::string>;
    auto tour = [](in_town& game) {
        row seen;
        for (int place = 1; place <= 10; place++) game.come_back(), game.confirm(place), seen.push_back(outcome());
        return seen;
    };
    // Place n stands at index n - 1. The bar answers "closed 2" because of the hour, not because
    // of the missing car.
    row on_foot{"no car", "no car",   "no car", "no car", "FerroVelho",
                "no car", "closed 2", "menu 5", "Garage", "no car"};
    {
        in_town game({});
        EXPECT_EQ(tour(game), on_foot);
    }
    in_town game;
    team.emp_owned = warehouse_bought;  // without a team, a lent car comes back
    // With a car that is merely away, place 2 leads to a room instead of asking for a car; the
    // other nine answers stay as they are on foot.
    on_foot[1] = "Quorbin";
    // Each of the two ways to be without the car is tried alone, so the field goes back to 0
    // before the next round.
    for (auto away : {&CarData::patio, &CarData::galpao}) {
        save.selected_car()->*away = 1;
        EXPECT_EQ(tour(game), on_foot);
        save.selected_car()->*away = 0;
    }
    save.selected_car()->patio = 1;
    // Two reasons to refuse hold at once here, a seized car and a gas station that closed at 18.
    // Enter reports the hour, a tap reports the car.
    world.hour = 19 * 3600;
    game.come_back(), game.confirm(city::gas_station);
    EXPECT_EQ(outcome(), "closed 5");
    game.come_back(), game.touch_place(city::gas_station);
    EXPECT_EQ(outcome(), "no car");
    game.frames(30);
    EXPECT_TRUE(game.shows("This vehicle has been seized!"));
}

TEST(city, keys_and_arrows_go_round_and_a_resting_pointer_lets_them) {
    in_town game;
    game.move(1108, 436), game.frame();
    EXPECT_EQ(world.city_selected, city::speedway);
    std::set<int> reached, shown;
    for (city* each : all<city>()) shown.insert(each->_city);
    // The pointer still rests on the speedway, and must not pull the selection back during these
    // three frames. The set is sorted, so rbegin() is the highest place number, reached by
    // wrapping round.
    game.tap('D'), game.frames(3);
    EXPECT_EQ(world.city_selected, *shown.rbegin()) << "the last place";
    // This arrow undoes the step just made, from the last place back to the speedway.
    game.click(860, 620);
    EXPECT_EQ(world.city_selected, city::speedway);
    // As many presses as there are places make one full round. Equal sets show that no place is
    // skipped and that no stop lacks a hotspot.
    for (std::size_t i = 0; i < shown.size(); i++) game.tap('D'), game.frame(), reached.insert(world.city_selected);
    EXPECT_EQ(reached, shown) << "a place without a hotspot";
    game.click(1020, 620);
    EXPECT_TRUE(frontend.esc);
}

TEST(city, the_press_that_closes_a_notice_does_not_open_it_again) {
    in_town game;
    game.confirm(city::bar);
    game.frames(until_read);
    // The bar is still selected, so if this press were seen again after closing the notice, it
    // would confirm the bar once more.
    game.tap(key::enter);
    game.frames(2);
    EXPECT_EQ(outcome(), "menu 0");
}

TEST(city, menus_lead_to_their_rooms_and_back) {
    in_town game;
    for (int mode = 0; mode < 4; mode++) {
        // Modes 0 to 3 stand at entries 1 to 4, behind the way back.
        game.come_back(), game.confirm(city::highway), game.choose(mode + 1);
        EXPECT_EQ(outcome(), "Avenida");
        EXPECT_EQ(int(world.rodovia_mode), mode);
    }
    game.come_back(), game.confirm(city::jobs), game.choose(1);
    EXPECT_EQ(outcome(), "LavaRapido");

    game.come_back(), game.confirm(city::street), game.frames(30);
    // The menu has to use up Escape itself, or the same press would pause the game as well.
    game.tap(key::escape), game.frames(60);
    EXPECT_EQ(outcome(), "menu 0");
    EXPECT_FALSE(frontend.esc);

    game.confirm(city::street), game.choose(1), game.frames(30);
    ASSERT_TRUE(in_room("Rua"));
    EXPECT_EQ(world.city_menu, no_city_menu) << "or Escape would be dead here";
}

TEST(city, offers_the_christmas_race_from_the_twentieth_until_it_is_won) {
    // January 25 fails by its month although its day is past the twentieth, and December 31 only
    // because the race is won. The offered case comes last and leaves evento_natal at 1, so the
    // return to town after the loop has something to clear.
    struct {
        calendar_date date;
        int won;
        bool offered;
    } cases[] = {
        {{2026, 12, 19}, 0, false}, {{2027, 1, 25}, 0, false}, {{2026, 12, 31}, 1, false}, {{2026, 12, 20}, 0, true}};
    in_town game;
    for (auto& each : cases) {
        set_today(each.date);
        race.carro_noel_2025 = each.won;
        game.come_back(), game.confirm(city::street), game.choose(2);
        EXPECT_EQ(world.evento_natal == 1, each.offered) << each.date.day;
    }
    game.come_back();
    EXPECT_EQ(world.evento_natal, 0);
}

TEST(city, a_championship_is_entered_on_its_day_with_the_right_car_only) {
    // Row n belongs to championships[n]. Each row has its day and whether a car with a turbo, and
    // one without, may start.
    constexpr struct {
        int day;
        bool with_turbo, without;
    } rules[] = {{6, 1, 0},  {12, 0, 1}, {28, 1, 1}, {3, 1, 0}, {25, 0, 1},
                 {16, 1, 0}, {10, 0, 1}, {22, 1, 0}, {27, 0, 1}};
    in_town game;
    for (int id = 0; id < 9; id++) {
        // Gives 0 when the race was entered, else the banner's error. It also checks that the
        // state agrees: with a banner no championship is running and the menu stays, without one
        // this id is running and the way leads to the Autodromo.
        auto refusal = [&](int day, bool turbo) {
            game.come_back();
            world.day = day, save.selected_car()->turbo = turbo;
            // The second choose(1) takes the first championship listed. That is the one under
            // test, because the earlier ones are marked as raced by then.
            game.confirm(city::speedway), game.choose(1), game.choose(1);
            auto* banner = first<alert_camp>();
            EXPECT_EQ(world.camp_correndo, banner ? -1 : id);
            EXPECT_EQ(outcome(), banner ? "menu 1" : "Autodromo");
            return banner ? banner->_error : 0;
        };
        world.*championships[id].registration = camp_entered;
        // For id 0 the day is 6: day 5 is not_today, day 6 with a turbo is accepted, and day 6
        // without one is wrong_car.
        EXPECT_EQ(refusal(rules[id].day - 1, false), alert_camp::not_today) << id;
        EXPECT_EQ(refusal(rules[id].day, true), rules[id].with_turbo ? 0 : alert_camp::wrong_car) << id;
        EXPECT_EQ(refusal(rules[id].day, false), rules[id].without ? 0 : alert_camp::wrong_car) << id;
        world.*championships[id].registration = camp_raced;  // is listed no more
    }
    game.come_back(), game.confirm(city::speedway), game.choose(1), game.frame();
    game.tap(key::escape), game.frames(60);
    EXPECT_EQ(outcome(), "menu 1") << "one step back";
    EXPECT_FALSE(world.city_camp_ui);
}

TEST(city, can_be_read_in_every_language) {
    in_town game;
    // The language option is itself the loop counter, so the places are entered and drawn anew in
    // each language.
    for (frontend.idioma = 0; frontend.idioma < tongue::count; frontend.idioma++)
        for (int place : {city::speedway, city::highway, city::jobs, city::street}) {
            game.come_back(), game.confirm(place), game.frames(20, 3);
            expect_readable(game, "place " + std::to_string(place));
        }
}
