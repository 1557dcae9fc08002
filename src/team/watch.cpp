/*
 * Puts the player at the wheel of a racer's car for one race, and keeps the team's simulation
 * going outside the warehouse. qrbn_watch_start notes the player's own car and the damage so far,
 * then changes room; qrbn_watch_finish books at most one result for that watch. qrbn_watch_abort
 * just leaves: the cleanup comes when team_elsewhere is built in a room other than the race's, and
 * end_watch gives the player his car back.
 */
#include "team/watch.h"

#include <algorithm>

#include "engine/room.h"
#include "frame/menu_input.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/transition.h"
#include "save/cars.h"
#include "save/state.h"
#include "team/controls.h"
#include "team/races.h"
#include "team/team_cars.h"
#include "team/texts.h"
#include "world/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

const screen_flag has_its_own_exit{[] { return team.emp_watch != 0; }, holds::pause_menu, {}};

constexpr const char* race_rooms[] = {"Rua"_room, "Autodromo"_room, "Avenida"_room};  // by workplace

void take_wheel_of(int place) {
    select_car(place);
    ApplyLoadedCarData(place);
}

void end_watch() {
    take_wheel_of(team.emp_watch_prev.arr);
    // Once a race is booked, the timer is raised to at least one interval: with an interval of 60,
    // 45 becomes 60 and 80 stays.
    if (TeamEmployee* racer = team.watched(); racer && team.emp_watch_done)
        racer->qrbn_sim_timer = std::max(racer->qrbn_sim_timer, seconds_between_races(*racer));
    team.emp_watch = 0;
    team.emp_watch_idx = -1;
}

// The way back from the race.
struct watch_hud : object {
    team_icon exit = exit_icon();

    void draw() override {}
    void draw_screen() override {
        exit.draw(exit.area.contains(canvas_pointer()));
        draw_exit_hint();
        if (take_click(exit.area) || take_back()) qrbn_watch_abort();
    }
};

// The team goes on wherever the player is. At the warehouse `qrbn` says when.
struct team_elsewhere : world_part {
    const bool at_warehouse = in_room("Quorbin");

    team_elsewhere() {
        if (!team.emp_watch) team.emp_inside = 0;
        else if (!in_room(team.emp_watch_next)) end_watch();
        qrbn_car_sync_arrays();
        qrbn_car_repair_orphans();
    }
    void step() override {
        if (at_warehouse) return;
        if (team.emp_watch && !first<watch_hud>()) create<watch_hud>(0, 0, "System");
        qrbn_sim_step();
    }
};
const world_part_kind<team_elsewhere> kind{turn::team};

}  // namespace

void qrbn_watch_start(int employee) {
    const TeamEmployee& racer = team.emp_func[employee];
    const CarData* car = car_of(racer);
    if (!car) return;
    team.emp_watch = 1;
    team.emp_watch_idx = employee;
    team.emp_watch_done = false;
    team.emp_watch_next = race_rooms[racer.emp_run - on_the_street];
    // Must come before take_wheel_of, which selects another car. Old damage must not count as new:
    // with 1 broken part here, it takes 2 at the finish to make a breakdown.
    team.emp_watch_prev = {.arr = save.vehicles_array, .eng = qrbn_car_broken_count(*car), .gear = car->vcambio < 0};
    take_wheel_of(place_of_car(racer));
    if (racer.emp_run == on_the_highway) world.rodovia_mode = highway_mode::duel;
    change_room(team.emp_watch_next);
    play_audio("snd_door_1");
}

void qrbn_watch_finish(bool won) {
    TeamEmployee* racer = team.watched();
    if (!racer || team.emp_watch_done) return;
    const double interval = seconds_between_races(*racer);
    if (racer->qrbn_sim_timer > interval) return;  // his next race has been run already
    racer->qrbn_sim_timer += interval;
    team.emp_watch_done = true;
    const CarData* car = car_of(*racer);
    if (!car) return;
    // Fresh damage outweighs the result: a racer who won but broke his gearbox drops out.
    if (car->vcambio < 0 && !team.emp_watch_prev.gear) drop_out(*racer, qrbn_txt::broke_gearbox());
    else if (qrbn_car_broken_count(*car) > team.emp_watch_prev.eng) drop_out(*racer, qrbn_txt::broke_engine());
    else qrbn_sim_resolve_race(*racer, won ? race_outcome::won : race_outcome::lost);
}

void qrbn_watch_abort() {
    if (!team.watched()) return;
    go_to_room("Quorbin");
    play_audio("snd_door_2");
}

}  // namespace tavrelo
