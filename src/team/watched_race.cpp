// A drag race that the player only watches: his employee picks the rival and starts, and nothing is paid to the player.
#include <algorithm>
#include <utility>

#include "ai/ia_opponent.h"
#include "engine/numbers.h"
#include "frame/state.h"
#include "frame/transition.h"
#include "race/judge.h"
#include "race/set_up.h"
#include "race/state.h"
#include "team/employees.h"
#include "team/texts.h"
#include "team/watch.h"

namespace tavrelo {

namespace {

// The smallest engine, 0 when nobody is there.
int weakest_rival() {
    const ia_opponent* weakest = nullptr;
    for (const ia_opponent* rival : all<ia_opponent>())
        if (!weakest || rival->car.litros < weakest->car.litros) weakest = rival;
    return weakest ? weakest->_type : 0;
}

// He looks at one or another before he decides. A good analyst knows whom he wants, and looks less.
struct employees_pick : race_set_up {
    enum { thinking, looking_around, decided } _watch_phase = thinking;
    double _delay_watch = 40;  // frames
    int _watch_steps = 0, _watch_target = 1;

    void step() override {
        race_set_up::step();
        _delay_watch = approach(_delay_watch, 0, frame.dt);
        if (_delay_watch > 0) return;
        if (_watch_phase == thinking) think();
        else if (_watch_phase == looking_around) look_around();
        else if (!parked_rival(rival_selected) && first<ia_opponent>()) _watch_phase = thinking, _delay_watch = 20;
        else confirm(qrbn_dist_tier(team.watched()->emp_func_dist) + 1);
    }
    void draw_screen() override { draw_title(team.watched()->nome + qrbn_txt::chooses_rival()); }

    void think() {
        const int analysis = team.watched()->emp_func_analise;
        const bool knows = analysis >= 75 || (analysis >= 50 && chance(50));
        _watch_target = knows && weakest_rival() ? weakest_rival() : random_int(1, 3);
        _watch_steps = knows ? random_int(0, 1) : random_int(1, 3);
        _watch_phase = looking_around, _delay_watch = 20;
    }
    void look_around() {
        if (_watch_steps-- > 0) rival_selected = (rival_selected - 1 + random_int(1, 2)) % 3 + 1;
        else rival_selected = _watch_target, _watch_phase = decided;
        _delay_watch = 60;
    }
};

struct watched_race : race_kind {
    static constexpr double result_shows = 700;  // frames
    double delay_judge = 40;                     // frames that the cars stand before the countdown
    double _delay_finish = result_shows;
    bool crossed = false;

    void set_up(judge&) override { create<employees_pick>(0, 0, "System"); }

    void step(judge& director) override {
        if (race.rua_selecionou != set_up_done) return;
        delay_judge = approach(delay_judge, 0, frame.dt);
        if (delay_judge == 0 && race._show_time == waiting_at_line) race._show_time--;

        // A loser has his time to see the line, too.
        if (director.own._chegou && !std::exchange(crossed, true)) _delay_finish = result_shows;
        if (crossed || race.lose) _delay_finish = approach(_delay_finish, 0, frame.dt);
        if (_delay_finish == 0 && !leaving_room()) change_room(team.emp_watch_next);
    }

    void won(judge&, decided) override { qrbn_watch_finish(true); }
    void lost(judge&, decided) override { qrbn_watch_finish(false); }
    bool has_stakes() const override { return false; }

    result_look result(const judge& director) const override {
        return {.heading = performance_over_distance(),
                .rival_heading = director._name + ":",
                .driver = team.watched()->nome,
                .all_times = true};
    }
};
const race_kind_entry<watched_race> entry{[] { return team.watched() != nullptr; }};

}  // namespace

}  // namespace tavrelo
