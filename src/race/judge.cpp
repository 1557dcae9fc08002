/*
 * Runs a race from the held start to the result. When the room starts, the judge picks a race kind
 * from a list that other code fills through register_race_kind, and the kind must call
 * release_cars before the player can start. Each step then moves the clock and the countdown, lets
 * the kind act, and, once the start is given, takes times and watches the line. The outcome goes
 * to the kind's won or lost, which work out the stakes. Progress is shared through the global race
 * state, mainly _show_time for the countdown and showtime for the phase.
 */
#include "race/judge.h"

#include <cmath>
#include <vector>

#include "ai/ia_car.h"
#include "ai/state.h"
#include "car/engine_sounds.h"
#include "car/road.h"
#include "engine/game.h"
#include "engine/input.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/npc.h"
#include "frame/sounds.h"
#include "frame/transition.h"
#include "frontend/state.h"
#include "overlays/state.h"
#include "places/state.h"
#include "player/cam.h"
#include "player/driven_car.h"
#include "player/state.h"
#include "race/clock.h"
#include "race/distances.h"

namespace tavrelo {

namespace {

const object_kind<judge> kind{"judge"};

struct known_kind {
    bool (*applies)();
    std::function<std::unique_ptr<race_kind>()> make;
};
// The list is built on first use, because race_kind_entry objects in other files register during
// static initialisation, possibly before this file's own globals exist.
std::vector<known_kind>& race_kinds() {
    static std::vector<known_kind> all;
    return all;
}

double race_time_of_frame() { return frontend.esc ? 0 : on_race_clock(frame_time_us()); }

// Keeps the first moment only. As 0 means not recorded, a mark reached at clock 0 is taken again
// in the next step.
void note(double& time, bool reached, double clock) {
    if (reached && time == 0) time = clock;
}

void cross(run_times& times, double clock, double kmh) { times._chegou = true, times._tempo = clock, times._kmh = kmh; }

}  // namespace

void register_race_kind(bool (*applies)(), std::function<std::unique_ptr<race_kind>()> make) {
    race_kinds().push_back({applies, std::move(make)});
}

std::unique_ptr<race_kind> kind_of_race() {
    // The first match wins, and registration order across source files is not fixed, so the
    // conditions of two kinds should not both hold in one room.
    for (const known_kind& each : race_kinds())
        if (each.applies()) return each.make();
    return std::make_unique<free_race>();
}

// --- Before the start.

void judge::created() {
    race.rua_selecionou = set_up_done;
    race.apostou_carro = 0;
    _name = RandomNpcName();
    race_start_x = at_speedway() ? 707 : in_room("Praia") ? 344 : 452;
    set_distance(1);
}

void judge::room_started() {
    driven_car* car = first<driven_car>();
    if (!car || !car->record()) return remove();  // nobody races on foot
    race.drag_ui = true;
    kind = kind_of_race();
    kind->set_up(*this);
}

void judge::set_distance(int option) {
    race.drag_option = option;
    // The judge's own x is the finish line that watch_finish compares with. An option outside 1 to
    // 4 is clamped for the lookup, so 7 gives the line at 90000.
    x = distance_now().finish;
}

void judge::release_cars() {
    race.drag_ui = false;
    race.rua_selecionou = set_up_done;
    // Falls by 0.025 per unit of frame.dt, so the start keys are dead for about 20 units.
    drag_delay = 0.5;
    if (auto* camera = first<cam>()) camera->zoom_target_ = 1;
    if (auto* other = first<ia_car>()) other->car.engine = true;

    driven_car* car = first<driven_car>();
    const CarData* record = car ? car->record() : nullptr;
    // The player's engine is left alone if it runs already, is broken or is not there at all.
    if (!record || driving.engine || is_broken(*record) || record->motor == 0) return;
    driving.engine = true;
    if (sound catches = GetStart(record->motor); !is_playing(catches)) play_audio(catches);
}

bool judge::wheels_level(double px) { return std::abs(driving.wheel_x - ai.ia_wheel_x) <= px; }

void judge::start_countdown() {
    if (race._show_time == waiting_at_line && wheels_level()) race._show_time--, race.x_alert = false;
}

void judge::step() {
    drag_delay = approach(drag_delay, 0, 0.025 * frame.dt);
    // Stands before count_down, so the step in which the count reaches 0 adds no time and the
    // clock sets off from 0.
    if (race._show_time == 0) _timer += race_time_of_frame();
    if (!kind->awaited()) count_down();
    kind->step(*this);
    if (race.showtime == before_start) wait_for_start();
    if (race.showtime == before_start) return;

    take_times(own, driving, true);
    if (const ia_car* other = first<ia_car>()) take_times(rival, other->car, false);
    if (kind->is_judged_here()) watch_finish();
    _alpha_show = approach(_alpha_show, 0, 0.025 * frame.dt);
}

// Who creeps forward begins again.
void judge::count_down() {
    // The timer also runs while the cars wait, so the first step after the start key may come
    // anywhere within 64 units.
    _contagem_timer -= frame.dt;
    if (_contagem_timer > 0) return;
    _contagem_timer = 64;
    if (frontend.esc || race._show_time == 0 || race._show_time == waiting_at_line) return;
    // Wider than the 5 px needed to begin: 6 px apart cannot start a countdown, but does not undo
    // a running one.
    if (!wheels_level(8)) return void(race._show_time = waiting_at_line);
    race._show_time--;
    sound_countdown();
}

void judge::sound_countdown() { play_audio(at_speedway() ? sound{"snd_blip"} : sound{"snd_buzina_car"}); }

void judge::wait_for_start() {
    if (race._show_time == 0) return void(race.showtime = racing);
    if (race._show_time == waiting_at_line && !kind->awaited()) {
        race.x_alert = ai.ia_wheel_x && !wheels_level();  // not before both have been drawn in their places
        bool listens = !frontend.esc && !race.drag_ui && !places.posto_menu && !leaving_room();
        // The key has to go down while the judge listens, so an Enter still held from a menu
        // starts nothing when released.
        enter_is_down = listens && (enter_is_down || pressed(key::enter));
        if (listens && drag_delay == 0 && ((enter_is_down && released(key::enter)) || take(pad::select)))
            start_countdown();
        if (!held(key::enter)) enter_is_down = false;
    }
    const object* car = first<driven_car>();
    if (car && (car->x > 105000 || car->x < -2800) && !frame.transition_active) {  // he has driven away
        change_room("Cidade");
        play_audio("snd_buzina_car");
    }
}

// --- The race.

// The player's speeds are only taken within 3 km/h of the mark.
void judge::take_times(run_times& times, const car_state& car, bool exactly) const {
    note(times._react, car.kmh > 8, _timer);
    for (int mark = 0; mark < 4; mark++) {
        double beyond = car.kmh - 100 * (mark + 1);
        // Index 0 stands for 100 km/h. The player's mark counts from 100 to 103, the rival's at
        // anything above 100.
        note(times._0a[mark], exactly ? beyond >= 0 && beyond <= 3 : beyond > 0, _timer);
    }
    if (at_speedway() || times._100a200_register) return;
    if (car.kmh >= 200) times._100a200_register = true;
    else if (car.kmh >= 100) times._100a200 += race_time_of_frame();
}

// The front wheels count, as at the start. Side by side, the player has won.
void judge::watch_finish() {
    driven_car* car = first<driven_car>();
    const ia_car* other = first<ia_car>();
    if (!car || !other) return;
    const double own_hub = car->stance().front.x, rival_hub = other->front_hub();
    // Holds only while nobody has crossed. The car further ahead then wins, and equal positions go
    // to the rival.
    const bool both_out = !own._chegou && !rival._chegou && car->is_out() && other->is_out();
    const decided how = both_out ? decided::both_broken : decided::at_the_line;

    if (!own._chegou && (both_out ? car->x > other->x : own_hub >= x)) {
        player_crosses();
        if (!rival._chegou) kind->won(*this, how);
    }
    // Tested after the player, so when both reach the line in one step, won has been called and
    // lost is not.
    if (!rival._chegou && (both_out ? !own._chegou : rival_hub >= x)) {
        rival_crosses();
        if (!own._chegou) race.lose = 1, kind->lost(*this, how);
    }
}

void judge::player_crosses() {
    cross(own, _timer, driving.kmh);
    race.showtime = finished;
    results.flash();
}

void judge::rival_crosses() {
    const ia_car& other = *first<ia_car>();
    cross(rival, _timer, other.is_out() ? 0 : other.car.kmh);
    race.stopnow = true;
}

void judge::draw() {
    if (!frontend.esc) draw_tyre_heat();
}

void judge::draw_screen() {
    if (frontend.esc || overlays.temcerteza) return;
    draw_display();
    results.draw(*this);
}

}  // namespace tavrelo
