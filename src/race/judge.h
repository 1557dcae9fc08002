// The race director. One stands in every room where drag races are run, at the finish line: it holds the cars until the
// race is set up, counts down, times both cars and says who has won. What that is worth is up to the kind of race.
#pragma once
#include <memory>
#include <string>

#include "car/car_state.h"
#include "engine/object.h"
#include "race/race_kind.h"
#include "race/result_screen.h"

namespace tavrelo {

// Of one car, by the race clock; 0 not recorded.
struct run_times {
    bool _chegou = false;  // it has crossed the line,
    double _tempo = 0;     // then,
    double _kmh = 0;       // so fast
    double _react = 0;
    double _60pes = 0, _330pes = 0;
    double _0a[4] = {};              // up to 100, 200, 300 and 400 km/h
    double _100a200 = 0;             // spent between those speeds
    bool _100a200_register = false;  // 200 km/h have been reached
};

struct judge : object {
    std::unique_ptr<race_kind> kind;
    std::string _name;  // the rival's
    double race_start_x = 0;
    double _timer = 0;  // the race clock: it counts one for every 850 µs, and is shown as milliseconds
    run_times own, rival;

    // What the race has brought, for the result screen; below 0 what it has cost.
    double _phone_money = 0, _phone_moral = 0;
    double patro_ganho = 0;

    void created() override;
    void room_started() override;
    void step() override;
    void draw() override;
    void draw_screen() override;

    void set_distance(int option);  // 1..4
    void release_cars();            // the race is set up: both engines run, and the countdown can be started
    static bool wheels_level(double px = 5);
    static void start_countdown();  // if they are
    static void sound_countdown();  // one step of it
    void player_crosses();

  private:
    void count_down();
    void wait_for_start();
    void take_times(run_times& times, const car_state& car, bool exactly) const;
    void watch_finish();
    void rival_crosses();
    void draw_display();
    void draw_tyre_heat();

    double _contagem_timer = 64;  // frames until the next step of the countdown; it runs all the time
    double drag_delay = 0;        // the start keys wait for it
    bool enter_is_down = false;   // pressed for the start; it starts when it comes up
    double _alpha_show = 1;       // of "GO!"
    double tire_temp_alpha = 0;
    result_screen results;
};

}  // namespace tavrelo
