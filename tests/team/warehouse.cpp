// The team's screens.
#include "../readable.h"
#include "boss.h"
#include "frame/screens.h"
#include "save/game_data.h"
#include "team/contract.h"
#include "team/texts.h"

using namespace tavrelo;

namespace {

// The order matters: what comes before gamepad points at things, the rest goes to them step by
// step.
enum device { mouse_device, finger, gamepad, keyboard };

// Lets one script be played with any device: a step names both the place to point at and the way
// to get there, and the device decides which of them is used.
struct hands : boss {
    device with;

    explicit hands(device held) : with{held} {
        if (with == gamepad) connect_pad(0);
    }
    // A finger or a mouse presses the keyboard's button here. Callers give 0 for a side that is
    // not meant to be used.
    void hit(button on_pad, button on_keyboard) {
        tap(with == gamepad ? on_pad : on_keyboard);
        frames(until_read);
    }
    // By pointing at it, or by going there: "rrd" is twice to the right and once down.
    void choose(point at, std::string_view way = "") {
        if (with == mouse_device) click(at.x, at.y);
        if (with == finger) tap(at.x, at.y);
        if (with < gamepad) return frames(until_read);
        for (char step : way) {
            // The place of the letter picks the button for both devices, so this string, the pad's
            // array and the keyboard's codes from key::left on must keep the same order: d is 3,
            // which is pad::down and key::left + 3.
            auto which = std::string_view{"lurd"}.find(step);
            hit(std::array{pad::left, pad::up, pad::right, pad::down}[which], key::left + int(which));
        }
        hit(pad::a, key::enter);
    }
    // The text must be on the screen for keys and pad too, though they then follow the way alone.
    void choose(std::string_view text, std::string_view way = "") {
        const drawn_text* found = find(text);
        ASSERT_TRUE(found) << text;
        choose({found->x + found->width / 2, found->y + found->height / 2}, way);
    }
    void back(int levels = 1) {
        while (levels--) with < gamepad ? choose({1225, 655}) : hit(pad::b, key::escape);
    }
    template <class Reached>
    bool until(Reached reached) {
        // 6000 frames of 2 are 200 seconds of play, enough for a race to come round.
        for (int left = 6000; left > 0 && !reached(); left--) frame(2);
        return reached();
    }
};

struct warehouse_by : testing::TestWithParam<device> {};

}  // namespace

TEST(warehouse, a_pause_gives_way_to_the_door_that_rises_under_it) {
    boss game;
    game.found_team(1);
    game.enter("Quorbin");
    game.tap_on("ENTER SHED"), game.tap(key::escape);
    ASSERT_TRUE(frontend.esc);
    // The door goes on rising during the pause. By the end of these frames it has ended the pause,
    // so the next escape is the one that leads out to the city.
    game.frames(90);
    game.tap(key::escape), game.frames(60);
    EXPECT_TRUE(in_room("Cidade"));
}

TEST_P(warehouse_by, a_team_from_founding_to_deleting) {
    hands game{GetParam()};
    game.enter("Quorbin");
    game.choose("Team name", "u");
    // The pad has no letters, so it turns the first one up to A. Both ways must end in the same
    // name.
    if (game.with == gamepad) game.hit(pad::up, 0);
    else game.type("A");
    game.hit(pad::a, key::enter);
    game.choose("RENT WAREHOUSE", "dr");
    game.frames(50);
    ASSERT_TRUE(team.emp_inside);
    EXPECT_EQ(team.emp_nome, "A");

    game.choose("Wins", "r");
    game.choose("DEPOSIT MONEY", "r");
    // The x is typed on purpose: a letter in an amount is dropped, and 10000 remains.
    game.with == gamepad    ? game.hit(pad::right_shoulder, 0)
    : game.with == keyboard ? game.type("10x000")
                            : game.choose("+10000");
    game.choose("ACCEPT");
    EXPECT_EQ(team.emp_cash, 10000);
    // 600000 less 10000 for the first rent and 10000 for the deposit.
    EXPECT_EQ(world.cash, 580000);
    game.back();

    game.choose("HR ROOM", "d");
    game.choose("HIRE RACER (0/10)");
    // Noted before the hiring, while he is still on the list of candidates.
    const std::string second = team.qrbn_func_candidates.at(1).nome;
    game.choose({640, 310}, "d");
    game.choose("ACCEPT", "l");
    ASSERT_EQ(team.emp_func.size(), 1u);
    TeamEmployee& racer = team.emp_func[0];
    EXPECT_EQ(racer.nome, second);
    game.back(2);

    game.choose("MANAGE", "dr");
    game.choose("ADD CAR (0/10)");
    // Pointing devices turn to the next car first; the others get there with the r of the next
    // step.
    if (game.with < gamepad) game.choose({1150, 530});
    game.choose({640, 236}, "r");
    game.choose("YES", "l");
    EXPECT_EQ(team.emp_cars, std::vector{1});
    game.back();
    game.choose("ASSIGN CAR", "d");
    game.choose(racer.nome);
    game.choose({640, 236});
    EXPECT_EQ(place_of_car(racer), 1);
    game.back(3);

    // Set by hand, as offers otherwise come at random. Taking the second must clear the first as
    // well.
    team.emp_patrop1 = 1, team.emp_patrop2 = 3;
    game.choose("Sponsor: None");
    game.choose("Zerev's Team", "d");
    EXPECT_EQ(team.emp_patro, 3);
    EXPECT_EQ(team.emp_patrop1, 0);
    game.back();

    game.choose({88, 658}, "ddl");
    ASSERT_TRUE(team.emp_active);
    game.choose({223, 658}, "r");
    for (const char* room : {"Rua", "Autodromo", "Avenida"}) {
        game.choose(racer.nome + " - ", "u");
        ASSERT_TRUE(game.until([&] { return in_room(room); })) << room;
        game.frames(60);
        // Watching a race borrows the player's selection for the team's car, and going back must
        // restore it.
        EXPECT_EQ(save.vehicles_array, 1);
        game.back();
        game.frames(50);
        ASSERT_TRUE(in_room("Quorbin"));
        EXPECT_EQ(save.vehicles_array, 0);
        // Moves him on from 1 to 2 to 3, in the order of the rooms in the loop.
        racer.emp_run = workplace(racer.emp_run % 3 + 1);
    }
    EXPECT_EQ(game.races_run(), 0) << "his first is not due yet";

    game.back(2);
    game.frames(30);
    ASSERT_TRUE(in_room("Cidade"));
    game.enter("Quorbin");
    // Read before the team is gone, because deleting it pays this sum back to the player. A zero
    // here would let the last check pass without any refund.
    const double cash = team.emp_cash;
    game.choose("DELETE TEAM", "l");
    game.choose("ACCEPT", "l");
    EXPECT_EQ(team.emp_owned, no_team);
    EXPECT_TRUE(team.emp_func.empty());
    EXPECT_EQ(save.car_data[1].galpao, 0);
    EXPECT_GT(cash, 0);
    EXPECT_EQ(world.cash, 580000 + cash);
}
INSTANTIATE_TEST_SUITE_P(team, warehouse_by, testing::Values(mouse_device, finger, gamepad, keyboard));

TEST(team, an_amount_counts_when_the_screens_keyboard_is_put_away) {
    hands game{finger};
    game.hide_screen_keyboard();
    game.found_team(0);
    game.go_inside();
    game.frames(30);
    game.choose("Wins");
    game.choose("DEPOSIT MONEY");
    game.type("700");
    game.frames(20);
    // Typing alone moves no money: the amount waits until the keyboard on the screen goes away.
    EXPECT_EQ(team.emp_cash, 0);
    game.hide_screen_keyboard();
    game.frames(3);
    EXPECT_EQ(team.emp_cash, 700);
    EXPECT_FALSE(editing_value());
}

TEST(team, a_warehouse_costs_its_price_and_brings_it_back) {
    hands game{mouse_device};
    game.enter("Quorbin");
    game.choose("BUY WAREHOUSE");
    EXPECT_EQ(team.emp_owned, no_team) << "without a name";
    game.choose("Team name"), game.hit(0, key::enter);
    EXPECT_EQ(team.emp_nome, "Team USER") << "for who has nothing to type with";
    team.emp_nome.clear(), game.frame();
    game.choose("Team name");
    game.type("Scuderia Fumo e Fogo Ltda");
    // One dollar short and then exactly the price, so that the limit itself is enough.
    for (double cash : {499999, 500000}) {
        world.cash = cash;
        game.choose("BUY WAREHOUSE");
        EXPECT_EQ(team.emp_inside, cash == 500000);
    }
    // Names are cut after 18 characters.
    EXPECT_EQ(team.emp_nome, "Scuderia Fumo e Fo");
    EXPECT_EQ(world.cash, 0);

    game.enter("Quorbin");
    game.choose("DELETE TEAM");
    // Escape answers the question with no, and the same press must not open the pause menu as
    // well.
    game.hit(0, key::escape);
    EXPECT_TRUE(game.shows("Welcome back, Boss!") && !frontend.esc);
    game.choose("DELETE TEAM");
    game.hit(0, key::left), game.hit(0, key::enter);
    EXPECT_EQ(world.cash, 500000);
}

TEST(team, the_last_of_ten_is_reached_and_set_up_with_every_device) {
    for (device with : {mouse_device, finger, gamepad}) {
        hands game{with};
        game.found_team(0);
        for (int i = 0; i < team_size; i++) team.emp_func.push_back({.nome = "Racer " + std::to_string(i)});
        game.go_inside();
        game.choose("HR ROOM", "d");
        game.choose("SET STRATEGIES", "d");
        if (with == mouse_device) game.turn_wheel(-5);
        // Drags the list up in steps of 20, with a frame after each so that the movement is seen.
        // For the other devices the loop ends before it starts.
        for (int y = 530; with == finger && y > 200; y -= 20) game.touch(0, 640, y), game.frame();
        game.lift(0);
        game.frames(40);
        // After scrolling the tenth row lies here; from the first row the pad needs nine steps
        // down.
        game.choose({640, 512}, "ddddddddd");
        game.choose("Highway", "rr");
        game.choose("1600m", "ddr");
        game.choose({302, 496}, "lllll");
        const TeamEmployee& last = team.emp_func[9];
        EXPECT_EQ(fmt::format("{} {} {}", int(last.emp_run), last.emp_func_dist, last.emp_func_pay), "3 1600 50")
            << with;
        EXPECT_TRUE(game.shows("Satisfaction: 10%"));
    }
}

TEST(team, a_broken_turbo_is_told_with_the_car) {
    hands game{mouse_device};
    game.found_team(1);
    // The minus one marks it as broken; a turbo worn to 0 would be another case.
    save.car_data[0].turbo = 1, save.car_data[0].vturbo = -1;
    game.go_inside();
    game.choose("MANAGE"), game.choose("VIEW CARS");
    EXPECT_TRUE(game.shows("1 damaged part(s)"));
}

TEST(team, a_double_press_fires_nobody_and_breaks_no_contract) {
    for (device with : {finger, gamepad}) {
        hands game{with};
        game.found_team(0);
        team.emp_func.resize(5);
        game.go_inside();
        team.emp_patrop1 = 8;
        // Presses twice in the same place, without looking at what the first press has brought
        // there.
        auto twice = [&](point at, int frames_between) {
            for (int press = 0; press < 2; press++) {
                with == finger ? game.tap(at.x, at.y) : game.tap(pad::a);
                game.frames(frames_between);
            }
        };
        if (with == gamepad) game.hit(pad::up, 0);
        game.choose("Sponsor: None");
        // The first press signs the contract. The second falls on the page that follows and must
        // not break it again.
        twice({830, 320}, with == finger ? 15 : 40);
        EXPECT_EQ(team.emp_patro, 8) << with;
        game.back();

        game.choose("HR ROOM", "d");
        game.choose("VIEW EMPLOYEES", "r");
        ASSERT_TRUE(game.shows("EMPLOYEES 5/10"));
        twice({500, 505}, 6);  // ACCEPT comes to lie on the fifth row
        EXPECT_EQ(team.emp_func.size(), 5u);
    }
}

TEST(team, a_new_day_ends_the_question_about_yesterdays_candidate) {
    hands game{mouse_device};
    game.found_team(0);
    game.go_inside();
    game.choose("HR ROOM");
    game.choose("HIRE RACER");
    game.choose({640, 250});
    ASSERT_TRUE(game.shows("ACCEPT"));
    // A new day brings new candidates, so an open question would be about somebody who is no
    // longer there.
    world.day++;
    game.frames(2);
    EXPECT_FALSE(game.shows("ACCEPT"));
}

TEST(team, every_page_can_be_read_in_every_language) {
    for (int language = 0; language < tongue::count; language++) {
        hands game{mouse_device};
        frontend.idioma = language;
        // Goes to a page and checks it at once, so a text that does not fit is reported with its
        // language and the point that led to it.
        auto look_at = [&](point at) {
            game.choose(at);
            expect_readable(game, fmt::format("{} at {} {}", language, at.x, at.y));
        };
        game.enter("Quorbin");
        look_at({0, 0});
        game.found_team(2, warehouse_rented);
        sign_contract(2);
        // Large figures make the longest texts that the pages have to hold.
        team.emp_patro_happy = 1000, team.emp_cash = 12345678;
        game.go_inside();
        const point first_row{640, 250}, left_tile{400, 250}, right_tile{870, 250}, low_tile{640, 450}, out{1225, 655};
        const point action{640, 236};
        // A walk through the pages in which each out goes back one level. The points only make
        // sense in this order, as the same place leads elsewhere on another page.
        for (point at : {{200, 80},
                         out,
                         {600, 80},
                         {470, 510},
                         out,
                         out,  // sponsor, money
                         {200, 300},
                         left_tile,
                         first_row,
                         out,
                         out,
                         right_tile,
                         first_row,
                         out,
                         out,
                         low_tile,
                         first_row,
                         out,
                         out,
                         out,
                         {600, 300},
                         left_tile,
                         action,
                         out,
                         out,
                         right_tile,
                         action,
                         out,
                         out,
                         low_tile,
                         first_row,
                         out,
                         out,
                         out,
                         point{223, 658}})
            look_at(at);
        // The last point must have reached this page, which shows that the walk did not lose its
        // way.
        EXPECT_TRUE(game.shows(qrbn_txt::watch_race()));
    }
}

TEST(team, the_dashboard_saves_the_game_unless_it_is_a_free_one) {
    for (int free_mode : {0, 1}) {
        hands game{finger};
        frontend.sandbox = free_mode;
        game.found_team(2);
        game.go_inside();
        game.choose({1217, 82});
        // What is in memory is gone after this, so the staff can come only from the save. In a
        // free game none was written, and the team is empty.
        game.restart();
        load_whole_game();
        EXPECT_EQ(team.emp_func.size(), free_mode ? 0u : 2u);
    }
}
