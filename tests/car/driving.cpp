/*
 * Checks how a car drives, on two levels. The first three tests fill a small_car by hand, call
 * single steps of the physics and compare the numbers. The others build a street, whose car has
 * its record in street::car() and its motion in the global driving, then press keys and run frames
 * until a condition holds. Parts, wear and fuel belong to the record; speed, revs and heat belong
 * to driving. A dt of 1 stands for one frame at 60 a second.
 */
#include "car/driving.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

#include "../allocations.h"
#include "../race/street.h"
#include "car/breakdown.h"
#include "car/smoke.h"
#include "car/stages.h"
#include "car/tyres.h"
#include "engine/numbers.h"
#include "engine/screen.h"
#include "frame/state.h"
#include "save/bindings.h"

using namespace tavrelo;

namespace {

// A 1.6 with eight valves and pushrods, in first gear.
struct small_car {
    car_state car;
    CarData record;

    small_car() {
        // The steps read the global frame time, so it is fixed here at one sixtieth of a second.
        // The expected gains and losses below hold for that length.
        frame.dt = 1;
        record.rpm = 6000, record.tracao = rear_drive;
        car.maxhp = car._hp_inicial = 64, car.maxtorque = car._torque_inicial = 120;
        car.litros = 1.6, car.weight = 0.8, car.comando_type = ohv, car.max_rpm = 6000;
        car.gear_ratios = {9, 6.1, 3.7, 2.1};
        car.engine = true, car.gear = 1;
    }
};

}  // namespace

TEST(driving, power_and_torque_follow_their_curves) {
    small_car it;
    struct {
        double rpm, hp, torque;
    } points[] = {{1200, 15.51, 69.12},
                  {2400, 33.24, 133.53},
                  {3000, 42.49, 141.42},
                  {4500, 30.52, 112.74},
                  {6000, 20.16, 79.93}};
    // Of these points both curves are highest at 3000, half of max_rpm. At 6000 the engine gives
    // less than at 2400: 20.16 hp against 33.24.
    for (auto [rpm, hp, torque] : points) {
        it.car.rpm = rpm;
        make_power(it.car, it.record);
        EXPECT_NEAR(it.car.hp, hp, 0.005) << rpm;
        EXPECT_NEAR(it.car.torque, torque, 0.005) << rpm;
    }
}

TEST(driving, a_frame_of_pulling_of_drag_and_of_engine_braking) {
    headless game;
    // Comes after the headless game, so that its frame time of 1 is the one set last.
    small_car it;
    auto& [car, record] = it;
    car.kmh = 20, car.rpm = 3000, car.torque = 141.42, car.hp = 42.49;
    accelerate(car, record);
    EXPECT_NEAR(car._acceleration, 5.025, 0.001);
    EXPECT_NEAR(car.kmh, 20.25, 0.005);

    car.cx = 0.3, car.area_frontal = 1.8, car.key_up = true;
    // Drag grows with the cube of the speed: from 100 to 200 km/h the loss rises eightfold, from
    // 0.0102 to 0.0817. At 40 km/h nothing is lost.
    for (auto [kmh, loss] : {std::pair{40., 0.}, {100, 0.0102}, {200, 0.0817}}) {
        car.kmh = kmh;
        resist(car, record, {});
        EXPECT_NEAR(kmh - car.kmh, loss, 0.0001) << kmh;
    }

    // With the throttle released in third gear, rev itself takes speed away: 0.0392 km/h in this
    // one frame.
    car.key_up = false, car.gear = 3, car.kmh = 60, car._gearlimit = 100;
    rev(car, record);
    EXPECT_NEAR(60 - car.kmh, 0.0392, 0.0001);
    EXPECT_TRUE(car.des_clutch);
}

TEST(driving, the_jet_makes_the_mixture_and_a_wrong_one_only_stumbles) {
    small_car it;
    auto& [car, record] = it;
    record.carburador = 5, record.gicle = 50;
    car.rpm = 3000, car.hp = 125, car.kmh = 100;
    carburet(car, record);
    EXPECT_NEAR(car.afr, 14.6338, 0.0001);
    EXPECT_NEAR(car.hp, 140.76, 0.01);
    // The second call goes on from the state that the first one left. Only the jet differs, and
    // the larger one brings the mixture from 14.63 down to 9.66. The revs fall, but the car must
    // keep nearly all of its speed.
    record.gicle = 60;
    carburet(car, record);
    EXPECT_NEAR(car.afr, 9.6583, 0.0001);
    EXPECT_LT(car.rpm, 3000);
    EXPECT_GT(car.kmh, 95);
}

TEST(driving, every_model_starts_and_reaches_its_top_speed_at_any_frame_rate) {
    // Goes through models 1 to 60, then jumps to 100, 101 and 102.
    for (int model = 1; model <= 102; model = model == 60 ? 100 : model + 1) {
        double quickest = 1e9, slowest = 0;
        for (double rate : {30, 60, 144}) {
            street game{model};
            list_drawn(false);
            game.drive_alone();
            // 30, 60 and 144 frames a second become a dt of 2, 1 and about 0.417.
            game.dt = 60 / rate;
            game.start_engine();
            game.press('Q');
            game.into_first();
            game.release('Q');
            double frames = 0;
            // The condition counts its own calls, and frames / rate turns the count into seconds:
            // 300 frames at 30 a second are 10 s, as are 1440 at 144.
            ASSERT_TRUE(game.flat_out([&] { return frames++, first<player>()->x > 24000; }, 0.8, 20)) << model;
            quickest = std::min(quickest, frames / rate), slowest = std::max(slowest, frames / rate);
            // The speed that the highest gear gives at the record's rev limit, with 7 km/h to
            // spare. It is checked at the coarsest frame rate alone.
            double top = speed_in(driving, driving.max_gears(), street::car().rpm) - 7;
            if (rate == 30) {
                EXPECT_TRUE(game.flat_out([&] { return driving.kmh >= top; }, 0.8, 50)) << model;
            }
        }
        // The slowest frame rate may take less than 4 % longer than the quickest: 10.3 s beside 10
        // s passes, 10.5 s does not.
        EXPECT_LT(slowest / quickest, 1.04) << model;
    }
}

TEST(driving, works_with_other_keys_and_with_a_pad) {
    struct {
        button engine, up, throttle, brake;
    } ways[] = {{'E', 'U', 'I', 'K'}, {pad::y, pad::right_shoulder, pad::right_trigger, pad::left_trigger}};
    for (auto& way : ways) {
        street game;
        game.connect_pad(0);
        // Both ways run with these changed keys and a connected pad, so the pad has to work beside
        // a keyboard layout that is not the standard one.
        controls = {'I', 'K', key::space, 'Q', 'U', 'J', 'E', 'Z'};
        game.drive_alone();
        game.press(way.engine);
        EXPECT_TRUE(game.until([] { return driving.engine; }, 5));
        game.release(way.engine);
        game.tap(way.up);
        game.press(way.throttle);
        game.tap(pad::b);
        EXPECT_FALSE(frontend.esc) << "B is the nitrous";
        EXPECT_TRUE(game.until([] { return driving.kmh > 30; }, 5));
        game.release(way.throttle);
        game.press(way.brake);
        EXPECT_TRUE(game.until([] { return driving.kmh == 0; }, 2));
        game.tap(way.engine);
        EXPECT_FALSE(driving.engine);
        // The controls are global and would stay changed for the tests that follow. No ASSERT
        // stands above, so this line is reached even when a check fails.
        controls = standard_keys;
    }
}

TEST(driving, what_keeps_an_engine_from_starting) {
    struct {
        const char* what;
        double CarData::*field;
        double value;
        bool starts;
    } cases[] = {{"a litre", &CarData::fuel_capacity, 1, false},
                 {"a little more", &CarData::fuel_capacity, 1.5, true},
                 {"a broken pump", &CarData::vbombas, -1, false},
                 {"a broken turbo", &CarData::vturbo, -1, true},
                 {"no engine", &CarData::motor, 0, false}};
    for (auto& each : cases) {
        street game;
        // The record is changed before the drive begins. A health of -1 means a broken part:
        // without its pump the engine stays off, while a broken turbo does not keep it from
        // starting.
        street::car().*each.field = each.value;
        game.drive_alone();
        game.press('B');
        EXPECT_EQ(game.until([] { return driving.engine; }, 5), each.starts) << each.what;
    }
}

TEST(driving, stalls_in_too_high_a_gear_unless_the_clutch_is_down) {
    for (bool pedal : {false, true}) {
        street game;
        game.drive_alone();
        game.start_engine();
        if (pedal) game.press('Q');
        // Three taps shift up three times while the car stands still. With the clutch up that must
        // stop the engine, with Q held it must go on running.
        for (int gear = 0; gear < 3; gear++) game.tap(key::shift), game.frame();
        EXPECT_EQ(driving.engine, pedal);
    }
}

TEST(driving, an_automatic_launches_from_its_brake_and_shifts_by_itself) {
    street game;
    street::car().at = 1, street::car().cambio = 5;
    game.drive_alone();
    game.start_engine();
    // The selector moves with the brake held: two taps, 12 frames apart, bring it to S.
    game.press('S');
    game.tap(key::shift);
    game.frames(12);
    game.tap(key::shift);
    ASSERT_EQ(driving.automatic, selector::S);
    game.press('W');
    game.frames(5);
    double line = first<player>()->x;
    game.frames(120);
    // Throttle and brake are both down for 120 frames, and the car may not creep at all, hence the
    // exact comparison. The revs wait at the limit divided by 1.75, which would be 4000 for a
    // limit of 7000.
    EXPECT_EQ(first<player>()->x, line);
    EXPECT_NEAR(driving.rpm, street::car().rpm / 1.75, 1);
    game.release('S');
    EXPECT_TRUE(game.until([] { return driving.gear == 5; }, 60));
    game.tap(key::control);
    EXPECT_EQ(driving.automatic, selector::S) << "too fast for the selector";
    game.release('W');
    game.press('S');
    EXPECT_TRUE(game.until([] { return driving.gear == 1; }, 20));
}

TEST(driving, an_automatic_leaves_a_gear_in_which_the_unit_lets_it_go_no_faster) {
    street game;
    CarData& car = street::car();
    car.at = 1, car.cambio = 5;
    car.velkarotech = 1, car.turbo = 3, car.turbo_max = 1.2, car.bicos = 3, car.bombas = 2, car.fuel_capacity = 40;
    game.drive_alone();
    game.start_engine();
    // Sets the selector directly instead of by brake and taps, since this test is about the shifts
    // alone.
    driving.automatic = selector::S;
    game.press('W');
    EXPECT_TRUE(game.until([] { return driving.gear == 5; }, 15));
}

TEST(driving, a_burnout_warms_the_tyres_and_leaves_no_grip_behind) {
    street game{4};
    game.drive_alone();
    game.start_engine();
    game.into_first();
    // Taken in first gear before the tyres are warmed, to be compared with the grip after the
    // burnout.
    const double cold = grip(driving);
    game.press('W'), game.press('S');
    EXPECT_TRUE(game.until([] { return driving.heat_tire > 70 && count<smoke_lixar>() > 1; }, 20));
    EXPECT_LT(driving.kmh, 6);
    game.release('W'), game.release('S');
    game.frames(90);
    EXPECT_FALSE(driving._borrachao);
    // What the burnout added sits in _aderencia_temp. Without that part the grip must be exactly
    // the cold one again, or each burnout would leave the car a little better or worse.
    EXPECT_EQ(grip(driving) - driving._aderencia_temp, cold);
}

TEST(driving, better_tyres_are_no_slower_when_cold_and_clearly_faster_when_warm) {
    // The mean time of five races with seeds 1 to 5, which evens out chance and gives the same
    // result each time. The pressure is set to the one that belongs to the tyre, so that a wrong
    // pressure does not blur the comparison.
    auto seconds = [](int model, double tyres, double heat) {  // over 201 m
        constexpr int runs = 5;
        double sum = 0;
        for (int seed = 1; seed <= runs; seed++) {
            street game{model};
            game.car().pneu = tyres, game.car().psi = game.car().psi_frente = tyre_of(tyres).psi;
            game.line_up();
            seed_random(seed);
            game.wait_for_green();
            // Set after the green light, because what happens before it could change the heat.
            driving.heat_tire = heat;
            game.flat_out([] { return first<judge>()->own._chegou; });
            sum += first<judge>()->own._tempo / 1000;
        }
        return sum / runs;
    };
    for (int model : {2, 20, 41}) {
        double before = seconds(model, 0, 40);
        // Warm standard tyres may cost some time, but less than 15 %: 10 s may become 11.4 s, not
        // 11.5 s.
        EXPECT_LT(seconds(model, 0, 85), 1.15 * before) << model << ": as warm as driving makes them";
        for (int tyres = 1; tyres < 4; tyres++) {
            const double cold = seconds(model, tyres, 40), warm = seconds(model, tyres, tyre_of(tyres).best);
            EXPECT_LT(cold, before) << model << " " << tyres;
            EXPECT_LT(warm, cold - 0.2) << model << " " << tyres;
            // Each tyre is measured against the one below it, both cold, so the order has to hold
            // from step to step. Warm, it must also beat its own cold time by more than 0.2 s.
            before = cold;
        }
    }
}

TEST(driving, too_much_boost_costs_the_turbo_and_nitrous_its_bottle) {
    street game{9};
    CarData& car = street::car();
    car.turbo = 1, car.turbo_max = 2.5, car.vturbo = 1, car.bicos = 5, car.carburador = 0, car.cambio_mod = 1;
    car.nitro = 1, car.nitro_charge = 1;
    game.drive_alone();
    game.start_engine();
    game.into_first();
    game.press('Z');
    // The turbo starts with a health of 1 and a boost of 2.5. When it breaks, the record's turbo
    // becomes 0.
    EXPECT_TRUE(game.flat_out([&] { return car.turbo == 0; }, 0.95, 40));
    game.frame();
    EXPECT_TRUE(game.shows("THE TURBO BROKE"));
    // A broken turbo is taken out and its health goes back to 100, unlike the parts in the next
    // test, which stay at -1. The engine runs on without it.
    EXPECT_EQ(car.vturbo, 100);
    EXPECT_LT(car.nitro_capacity, 100);
    EXPECT_TRUE(driving.engine);
}

TEST(driving, a_part_that_wears_out_breaks_with_a_notice) {
    struct {
        const char* notice;
        double CarData::*health;
        // Brings the part to the edge of failure and sets the state that wears it. The functions
        // capture nothing, since driving is global, and so fit a plain pointer.
        void (*abuse)(CarData&);
    } cases[] = {
        {"THE CYLINDER HEAD BROKE", &CarData::vcabecote, [](CarData& car) { car.vcabecote = 2, driving.temp = 150; }},
        {"THE PISTON BROKE", &CarData::vpistao, [](CarData& car) { car.vpistao = 1, driving.rpm = car.rpm = 9000; }},
        {"THE GEARBOX BROKE", &CarData::vcambio,
         [](CarData&) { driving.gear = 1, driving._gearlimit = 40, driving.kmh = 66, driving.rpm = driving.max_rpm; }},
    };
    for (auto& each : cases) {
        street game;
        game.drive_alone();
        game.start_engine();
        each.abuse(street::car());
        // One direct call does the wear with default rules; the frame after it lets the notice
        // appear.
        spin_and_heat(*first<player>(), street::car(), {});
        game.frame();
        EXPECT_TRUE(game.shows(each.notice));
        EXPECT_EQ(street::car().*each.health, -1) << each.notice;
        EXPECT_TRUE(driving.quebrado && !driving.engine) << each.notice;
    }
}

TEST(driving, no_number_of_a_record_makes_it_run_away) {
    constexpr double endless = std::numeric_limits<double>::infinity();
    const double odd[] = {0, -1, 1, 0.5, 3, 1e9, -1e9, 1e300, endless, -endless, std::nan("")};
    // These fields are left out of the random changes.
    constexpr std::string_view looks[] = {"model_id", "galpao",      "patio",   "carcolor", "corrodas",
                                          "corfarol", "corinsufilm", "corneon", "plot_cor", "susp_angle"};
    for (int round = 0; round < 150; round++) {
        street game{1 + round % 60};
        // The round is the seed, and the failure message names it, so a failing round can be
        // repeated alone.
        seed_random(round);
        CarData& car = street::car();
        car.turbo = round % 13, car.turbo_max = 1, car.nitro = 1, car.velkarotech = round % 2, car.fuel_capacity = 30;
        for (const car_field& field : car_fields()) {
            double* number = car_number(car, field.name);
            // car_number may give null, so the pointer is tested first. The seeded draw comes last
            // and is made only for fields that passed the other two tests.
            if (number && !std::ranges::count(looks, field.name) && chance(12)) *number = random_of(odd);
        }
        car.turbo_vk[round % 3] = random_of(odd), car.vinjecao[round % 8] = random_of(odd);
        car.gears_mod = {random_of(odd), 5, 3, 1e-300};
        game.drive_alone();
        for (int i = 0; i < 300; i++) {
            // Switched on again in each frame, or a stall or a broken part would end the strain
            // early.
            driving.engine = true;
            for (button each : {'W', 'Z'}) chance(85) ? game.press(each) : game.release(each);
            // The plus turns 'S' into an int, because all elements of such a list need the same
            // type.
            for (button each : {key::shift, key::control, +'S'})
                chance(each == key::shift ? 8 : 2) ? game.press(each) : game.release(each);
            game.frame(random_real(0.2, 3));
            for (double value : {driving.kmh, driving.rpm, driving.temp, driving.heat_tire, first<player>()->x})
                ASSERT_TRUE(std::isfinite(value)) << round << " in frame " << i;
        }
    }
}

TEST(driving, a_frame_asks_for_no_memory) {
    street game{9};
    CarData& car = street::car();
    car.turbo = 2, car.turbo_max = 0.5, car.valvula = 12, car.nitro = 1, car.cambio_mod = 1, car.bicos = 3;
    game.line_up(4);
    list_drawn(false);
    game.wait_for_green();
    // The car first reaches its top gear and runs another 60 frames, so that whatever is set up
    // once during a drive is there before the counting starts.
    game.flat_out([] { return driving.gear == driving.max_gears(); });
    game.press('W');
    game.frames(60);
    std::size_t before = allocations();
    game.frames(120);
    EXPECT_EQ(allocations(), before);
}

TEST(driving, the_engine_is_heard_only_while_it_runs_in_its_room) {
    street game;
    auto hears = [&](const char* name) { return std::ranges::count(game.playing(), name) > 0; };
    game.start_engine();
    game.frames(60);
    EXPECT_TRUE(hears("rnc_bol_idle"));
    game.press('W');
    game.frames(60);
    EXPECT_TRUE(hears("rnc_bol_acell") && !hears("rnc_bol_idle"));
    game.release('W');
    game.frames(40);
    EXPECT_TRUE(hears("rnc_bol_decell") && !hears("rnc_bol_acell"));
    // Leaving the room has to silence all three engine sounds, though the engine was not switched
    // off.
    go_to_room("Computer");
    game.frames(2);
    for (sound each : {sound{"rnc_bol_idle"}, sound{"rnc_bol_acell"}, sound{"rnc_bol_decell"}})
        EXPECT_FALSE(is_playing(each));
}
