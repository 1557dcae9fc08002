// The team without its screens.
#include <cmath>
#include <map>

#include "boss.h"
#include "catalogue/original_engines.h"
#include "computer/car_deals.h"
#include "engine/numbers.h"
#include "frame/state.h"
#include "save/game_data.h"
#include "save/vaulk.h"
#include "team/contract.h"
#include "team/employees.h"
#include "team/preparation.h"
#include "team/races.h"
#include "team/saved_team.h"
#include "world/clock.h"

using namespace tavrelo;

TEST(team, pay_follows_skill_and_fame_draws_better_candidates) {
    // Equal skills make the average plain. Up to 15 a point is worth 12, as in 150 + 10 * 12 =
    // 270; from 95 to 100 it is worth 700.
    for (auto [skill, pay] :
         {std::pair{0, 150}, {10, 270}, {15, 330}, {30, 500}, {40, 1250}, {95, 11500}, {100, 15000}})
        EXPECT_EQ(qrbn_calc_pay({"", false, skill, skill, skill}), pay) << skill;

    headless game;
    for (auto [fame, least, most] : {std::array{0, 15, 55}, {2500, 35, 100}}) {
        team.emp_moral = fame;
        std::set<int> skills;
        for (int day = 0; day < 2000; day++) {
            qrbn_generate_candidates();
            for (auto& racer : team.qrbn_func_candidates) skills.insert(racer.emp_func_analise);
        }
        // The ends must be met exactly: 2000 days are there so that the rarest values are drawn
        // too, not just kept within bounds.
        EXPECT_EQ(*skills.begin(), least);
        EXPECT_EQ(*skills.rbegin(), most);
    }
}

TEST(team, a_car_is_judged_by_its_record) {
    // Fields that a row leaves out keep the defaults of CarData, so each row shows what its few
    // changes do to the untouched car of the first. The same turbo with vturbo at 0, for example,
    // halves q and brings its risk from 0.175 down to 0.
    const struct {
        CarData car;
        double q, factor;
        engine_part part{};
        double risk = 0;
    } cases[] = {
        {{}, 1, 1.035},
        {{.carburador = 1}, 0.456, 0.496},
        {{.carburador = 3}, 0, 0.045},
        {{.turbo = 1, .turbo_max = 1.5}, 1, 1.164, part_turbo, 0.175},
        {{.vturbo = 0, .turbo = 1, .turbo_max = 1.5}, 0.5, 0.54, part_turbo, 0},
        {{.turbo = 8, .turbo_max = 4}, 1, 1.38, part_piston, 0.19},
        {{.rpm = 6000, .bicos = 1, .turbo = 2, .turbo_max = 1}, 0.15, 0.21, part_head, 0.08},
        {{.rpm = 6000, .bicos = 2, .velkarotech = 1}, 0.430, 0.471},
    };
    for (auto& each : cases) {
        const CarPrep prep = qrbn_car_prep_safe(each.car);
        EXPECT_NEAR(prep.q, each.q, 0.002) << &each - cases;
        EXPECT_NEAR(qrbn_prep_mult(prep), each.factor, 0.002) << &each - cases;
        EXPECT_NEAR(prep.rk[each.part], each.risk, 0.002) << &each - cases;
    }
}

TEST(team, races_run_on_their_timers_in_other_rooms) {
    boss game;
    game.found_team(3);
    team.emp_func[1].emp_func_dist = 1600;
    team.emp_func[2].emp_func_car = no_car;
    // At 3 a frame, 599 frames come to 1797 and two more to 1803, on either side of the 1800 that
    // make half a minute.
    game.frames(599, 3);
    EXPECT_EQ(game.races_run(), 0);
    game.frames(2, 3);
    EXPECT_EQ(game.races_run(), 2);
    EXPECT_NEAR(team.emp_func[1].qrbn_sim_timer, 90, 0.1);
    // Without a car his timer does not even start to run down.
    EXPECT_EQ(team.emp_func[2].qrbn_sim_timer, 30);
    // Three things hold the races back: the pause, an inactive team and the menu. Each is tried
    // with the other two out of the way, for 700 * 3 = 2100, longer than the first races took.
    frontend.esc = 1;
    game.frames(700, 3);
    frontend.esc = team.emp_active = 0;
    game.frames(700, 3);
    team.emp_active = 1;
    game.enter("Menu"), game.frames(700, 3);
    EXPECT_EQ(game.races_run(), 2);
}

TEST(team, gets_no_seized_car) {
    boss game;
    game.found_team(1);
    // One of the two is already with the team and the other is not, so both the lending and the
    // keeping of a seized car are tried.
    save.car_data[0].patio = save.car_data[1].patio = 1;
    EXPECT_EQ(qrbn_car_available_list(), std::vector{2});
    // The visit does the clearing: the car leaves the team's list, loses its mark and is taken
    // from its racer.
    game.enter("Quorbin");
    EXPECT_TRUE(team.emp_cars.empty() && !save.car_data[0].galpao);
    EXPECT_EQ(team.emp_func[0].emp_func_car, no_car);
}

TEST(team, finds_no_modified_parts_in_a_car_as_it_was_sold) {
    boss game{{}};
    for (int model = 1; model < 60; model++) {
        world.cash = 1e9;
        const double engine = GetCarDefaultEngines(model).front();
        ASSERT_TRUE(buy_car({.model = model, .odd = 50000, .motor = int(engine)}));
        select_car(int(save.vehicles.size()) - 1);
        go_to_room("Garage"), game.frames(3);
        EXPECT_EQ(qrbn_car_mod_count(save.vehicles_array), 0) << model;
        // The counter must also be able to find something, or the zero above would prove nothing.
        save.selected_car()->pneu = save.selected_car()->bombas = 3;
        EXPECT_EQ(qrbn_car_mod_count(save.vehicles_array), 2) << model;
    }
}

TEST(team, what_a_race_can_end_in) {
    boss game;
    game.found_team(1);
    TeamEmployee& racer = team.emp_func[0];
    CarData& car = save.car_data[0];
    // Each case starts from a whole new record with 40 in the tank, and the racer is put back into
    // the car, since the case before may have taken it from him. The dice are used up in the order
    // in which the race draws them, so a draw added or moved in the race shifts the meaning of all
    // that follow.
    auto race_with = [&](const CarData& changed, std::initializer_list<double> dice) {
        car = changed, car.fuel_capacity = 40;
        racer.emp_func_car = 0;
        queue_random(dice);
        qrbn_sim_resolve_race(racer);
    };

    qrbn_sim_resolve_race(racer, race_outcome::won);
    EXPECT_EQ(team.emp_cash, 339);
    EXPECT_GE(team.emp_moral, 150);

    // A car with a broken part is not raced at all: the racer loses it, but no defeat is counted.
    race_with({.vbombas = -1}, {});
    EXPECT_EQ(racer.emp_func_car, no_car);
    EXPECT_EQ(team.emp_derrotas, 0);

    race_with({.turbo = 8, .turbo_max = 4}, {0, 0});
    EXPECT_EQ(game.last_line(), "Racer 0 suffered a failure: Piston, Engine block");
    EXPECT_EQ(car.vbloco, -1);

    race_with({.cambio_mod = 1, .gears_mod = {3}}, {0, 0, 0, 0, 0, 0, 0, 0.1});
    EXPECT_TRUE(car.gears_mod.empty());
    EXPECT_EQ(racer.emp_func_car, no_car);
    // The failure before this one counted as a defeat too, hence 2.
    EXPECT_EQ(team.emp_derrotas, 2);

    racer.emp_run = on_the_track, world.day = 13;
    race_with({.turbo = 1}, {0, 0, 0, 0, 0, 0, 0, 0, 0.2, 0});
    EXPECT_EQ(game.last_line(), "Racer 0 won the championship A. dos Largados - $20000");
    EXPECT_EQ(team.emp_trophy, std::vector{0});

    // The record is still the one of the championship. Filling up goes to the car's own 41, not to
    // the 40 that the cases above put in.
    car.fuel_capacity = 5, world.gasolina = 6;
    qrbn_sim_resolve_race(racer, race_outcome::lost);
    EXPECT_EQ(car.fuel_capacity, 41) << "its own tank";
    EXPECT_EQ(team.emp_cash, 339 + 20000 - 300 - team.emp_total_lcash);
}

TEST(team, sponsors_come_and_go) {
    boss game;
    game.found_team(0);
    for (int fame : {999, 3500}) {
        team.emp_moral = fame;
        for (int day = 0; day < 50; day++) qrbn_generate_proposals();
        // The sum is the same whichever of the two offers stands first.
        EXPECT_EQ(team.emp_patrop1 + team.emp_patrop2, fame == 999 ? 0 : 1 + 2);
    }
    sign_contract(2);
    show_to_sponsor({.plot_index = 15});
    show_to_sponsor({.plot_index = 15});
    show_to_sponsor({.plot_index = 14});
    EXPECT_EQ(team.emp_patro_happy, 80);
    break_contract();
    // The team had no money, so the price of leaving goes below zero instead of being refused.
    EXPECT_EQ(team.emp_cash, -2500);

    // The limits are tried from both sides. In season 1 a sponsor leaves at 116 and stays at 117.
    // In season 4 one that was asked to renew wants 350, and the request is used up either way,
    // while one that was not asked stays at 117.
    const struct {
        int season, asked, happy, stays, still_asked;
    } reviews[] = {{1, 0, 116, 0, 0}, {1, 1, 117, 2, 1}, {4, 0, 117, 2, 0}, {4, 1, 349, 0, 0}, {4, 1, 350, 2, 0}};
    for (auto& each : reviews) {
        team.emp_patro = 2, world.state = each.season, team.emp_patro_renov = each.asked;
        team.emp_patro_happy = each.happy;
        qrbn_sim_check_sponsor();
        EXPECT_EQ(team.emp_patro, each.stays) << each.happy;
        EXPECT_EQ(team.emp_patro_renov, each.still_asked) << each.happy;
    }
    // The season is still the 4 of the last row.
    EXPECT_EQ(qrbn_break_contract_cost(8), 0) << "in winter";
}

TEST(team, rent_and_salaries_are_paid_once_when_the_player_looks_in) {
    boss game;
    world.day = 25;
    game.found_team(2, warehouse_rented);
    deposit_in_team(12000);
    // Two salaries of 500 are due once a day and 10000 of rent once a week. Day 25 asked twice
    // pays once, day 3 is six days on and costs salaries alone, and day 4 completes the week:
    // 10000 - 1000 - 10000 = -1000. The twenty days up to day 24 are charged as one visit, with
    // one rent.
    for (auto [day, cash] : {std::pair{25, 11000}, {25, 11000}, {3, 10000}, {4, -1000}, {24, -12000}}) {
        world.day = day;
        do_daily_business();
        EXPECT_EQ(team.emp_cash, cash) << day;
        EXPECT_EQ(team.emp_active, cash >= 0);
    }
    EXPECT_EQ(withdraw_from_team(500), 0);
    // More than he has is cut to what he has: 600000 less the first rent of 10000 and the 12000
    // put in before.
    EXPECT_EQ(deposit_in_team(1e9), 578000);
}

TEST(team, nobody_gets_another_car_when_one_goes) {
    boss game{{}};
    for (int round = 0; round < 200; round++) {
        save = {}, team = {.emp_owned = warehouse_bought};
        for (int model = 1; model <= 8; model++) AddNewCar(model);
        // Places in the list shift when a car goes, so the plate is what tells whether a racer
        // still has the same car.
        std::map<std::string, std::string> plate_of;
        for (int i = 0; i < 6; i++) {
            qrbn_car_add(random_of(qrbn_car_available_list()));
            team.emp_func.push_back({.nome = std::to_string(i), .emp_func_car = i});
            plate_of[std::to_string(i)] = car_of(team.emp_func[i])->plate;
        }
        // Five changes to six team cars and six racers leave at least one of each, so the random
        // picks below always have a range.
        for (int change = 0; change < 5; change++) {
            std::string gone;
            if (int what = random_int(0, 2); what == 0) {
                select_car(random_int(0, int(save.vehicles.size()) - 1));
                gone = save.selected_car()->plate;
                DeleteCurrentCar();
            } else if (what == 1) {
                int team_car = random_int(0, int(team.emp_cars.size()) - 1);
                gone = save.car_data[team.emp_cars[team_car]].plate;
                qrbn_car_remove(team_car);
            } else {
                qrbn_func_fire(random_int(0, int(team.emp_func.size()) - 1));
            }
            for (auto& racer : team.emp_func) {
                // The racer of the car that went must have none, and must not slide onto its
                // neighbour.
                if (plate_of[racer.nome] == gone) plate_of[racer.nome] = "";
                ASSERT_EQ(car_of(racer) ? car_of(racer)->plate : "", plate_of[racer.nome]);
            }
        }
    }
}

TEST(team, a_damaged_entry_of_a_save_costs_only_itself) {
    boss game{{1, 2, 3, 4}};
    team.emp_owned = warehouse_bought;
    for (int place : {0, 2, 3}) save.car_data[place].galpao = 1;
    Vaulk store{"gamedata", Vaulk::scrambled};
    add_team_lists(store);
    store.set("emp_cars", R"(["x", 2, 77, 0, 1])");
    store.set(
        "emp_func",
        R"([{"nome":"Ana","spr":"spr_mulher"}, 5, {"nome":7}, {"nome":"Kevin","spr":"spr_mulher"}, {"nome":"Di"}])");
    // These count places in the saved emp_cars, bad entries included: Ana's 3 is car 0 and the
    // third entry's 1 is car 2. Kevin asks for car 2 as well and gets none, and Di's 4 is car 1,
    // which was never lent.
    store.set("emp_func_car", "[3, 0, 1, 1, 4]");
    store.set("emp_run", R"([2, 1, 1e300, null])");
    store.set("emp_func_pay", "[-5, 0, 900]");
    store.set("emp_func_dist", "[804, 0, 803]");
    store.set("emp_tactic", R"({"a":1})");
    store.set("emp_trophy", R"([8, 9, -1, "a", 2])");
    store.set("emp_history", R"([3, {"txt":"kept","color":[]}, {"txt":1}])");
    take_team_lists(store);
    game.enter("Garage");

    std::string staff;
    for (auto& racer : team.emp_func)
        staff += fmt::format("{} {} {} {} {} {}; ", racer.nome, racer.woman, place_of_car(racer), int(racer.emp_run),
                             racer.emp_func_pay, racer.emp_func_dist);
    // The 5 among the staff is dropped, but its place still counts, so the next racer takes the
    // third value of each list. His 1e300 is cut to 3 and his unknown distance 803 becomes 201.
    // Ana's pay of -5 becomes 0, and values that are missing fall back to 1, 150 and 201.
    EXPECT_EQ(staff, "Ana true 0 2 0 804; ? false 2 3 900 201; Kevin false -1 1 150 201; Di false -1 1 150 201; ");
    EXPECT_EQ(team.emp_cars, (std::vector{2, 0, 3})) << "the last one was lent, but not listed";
    EXPECT_EQ(team.emp_trophy, (std::vector{8, 2}));
    ASSERT_EQ(team.emp_history.size(), 1u);
    EXPECT_EQ(game.last_line(), "kept");
}

// The accountant has only the log to go by.
TEST(team, a_year_with_restarts_accounts_for_every_dollar) {
    boss game{{1, 2, 3, 4, 5, 6}};
    game.found_team(6, warehouse_rented);
    for (int i = 0; i < 6; i++) {
        team.emp_func[i].emp_run = workplace(1 + i % 3);
        // 201, 402 and 804, as % binds before the shift.
        team.emp_func[i].emp_func_dist = 201 << i % 3;
    }
    save.car_data[1].turbo = 1, save.car_data[1].turbo_max = 0.9;
    // Player and team are counted together, so deposits and withdrawals cancel out and need no
    // entry.
    double books = world.cash;
    std::map<std::string, int> seen;
    auto audit = [&] {
        for (auto& line : team.emp_history) {
            for (auto [word, sign] : {std::pair{" WON $", 1},
                                      {" - $", 1},
                                      {" LOST $", -1},
                                      {" spent $", -1},
                                      {"Salary Payment $", -1},
                                      {"Rent Payment $", -1}}) {
                auto at = line.txt.find(word);
                if (at == line.txt.npos) continue;
                std::string amount = line.txt.substr(at + strlen(word));
                // std::stod would stop at the comma and read 1,250 as 1.
                std::erase(amount, ',');
                books += sign * std::stod(amount), seen[word]++;
            }
        }
        // Emptied each time, so that no line is booked twice.
        team.emp_history.clear();
    };
    for (int day = 0; day < 4 * 28; day++) {
        do_daily_business();
        team.emp_cash < 20000 ? deposit_in_team(20000) : withdraw_from_team(5000);
        team.emp_active = 1;
        // Races wear turbos out and take cars away; without this the team would soon stand still.
        for (int i = 0; i < 6; i++) save.car_data[i].vturbo = 100, team.emp_func[i].emp_func_car = i;
        for (int half_minute = 0; half_minute < 48; half_minute++) {
            frame.dt = 1800;
            qrbn_sim_step();
            // The lines of the last half minute wait for the audit below, so on every ninth day
            // they have to survive saving and loading to be booked.
            if (half_minute < 47) audit();
        }
        if (day % 9 == 0) {
            ASSERT_TRUE(save_now());
            game.restart();
            load_whole_game();
        }
        audit();
        // Exact equality of doubles works because sums stay in whole dollars, which the next check
        // demands.
        ASSERT_EQ(world.cash + team.emp_cash, books) << day;
        ASSERT_EQ(team.emp_cash, std::floor(team.emp_cash));
        begin_day(0);
    }
    EXPECT_EQ(seen.size(), 6u);
    // The first week was paid at founding, so rent falls due on days 7, 14 and so on up to 105,
    // which is 15 times in 112 days.
    EXPECT_EQ(seen["Rent Payment $"], 15);
    EXPECT_EQ(seen["Salary Payment $"], 112);
    EXPECT_EQ(seen[" - $"], int(team.emp_trophy.size()));
}
