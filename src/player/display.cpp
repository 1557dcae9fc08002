/*
 * Decides when the player's gauges are seen and draws them, along with tints over the whole
 * canvas. One world part fades the nitrous tint; another fetches pictures ahead in step() and
 * draws either the dials or the unit's dash in draw_screen(). The functions at the end answer
 * questions about the global state for both the gauges and other code. display_hidden() includes
 * run_interrupted(), so whatever interrupts the run also hides the gauges.
 */
#include "player/display.h"

#include <cmath>

#include "ai/state.h"
#include "car/physics.h"
#include "car/road.h"
#include "ecu/dash.h"
#include "ecu/state.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "engine/sprite_fetch.h"
#include "frame/state.h"
#include "frontend/state.h"
#include "overlays/state.h"
#include "places/state.h"
#include "player/cluster.h"
#include "player/driven_car.h"
#include "player/state.h"
#include "race/state.h"
#include "story/state.h"
#include "team/state.h"
#include "workshop/state.h"
#include "world/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

void draw_over_all(sprite picture, double alpha) {
    if (alpha > 0) draw_sprite(picture, 0, canvas_width / 2, canvas_height / 2, {.alpha = alpha});
}

struct nitrous_tint : world_part {
    double _nitrous_alpha = 0;

    void draw_screen() override {
        const CarData* record = driven_record();
        if (!record) return;
        bool over = race.showtime == finished;
        bool fires = driving.key_nitrous && record->nitro != 0 && record->nitro_capacity > 0 && driving.engine;
        // Once the race is over the tint heads for 0 at twice the usual step, whatever key is
        // still held.
        _nitrous_alpha = approach(_nitrous_alpha, fires && !over ? 0.35 : 0, over ? 0.05 : 0.025);
        draw_over_all("spr_nitrous_ui", _nitrous_alpha);
    }
};
const world_part_kind<nitrous_tint> tint_kind{turn::nitrous_tint};

// The story's street goes dark once the police have stopped the car.
void draw_story_fade() {
    // The fade sets in with a step: just past 5 it is already a third black, and at 15 it is full.
    if (in_room("History_Rua") && story.h_gogogo && story.h_delay > 5)
        fill_box(whole_canvas, black, share(story.h_delay / 15));
}

// Two bars on the beach throw their light on whoever passes by night.
void draw_beach_glows(const object& car) {
    constexpr struct {
        sprite glow;
        double x;
    } bars[] = {{"spr_vinheta_azul", 17790}, {"spr_vinheta_rosa", 19550}};
    if (!in_room("Praia") || !world.night) return;
    // The glow is 0.5 at the bar, 0.25 at 750 px and gone at 1500 px. The bars are 1760 px apart,
    // so between them both tints can lie over each other.
    for (auto& bar : bars) draw_over_all(bar.glow, 0.5 * share(1 - std::abs(car.x - bar.x) / 1500));
}

bool has_gauges() {
    // In the garage the gauges come and go with the engine.
    if (in_room("Garage")) return driving.engine;
    return (on_road() || in_room("Dinamometro")) && !team.emp_watch;
}

struct driving_display : world_part {
    cluster dials;
    driving_dash dash;  // of the unit

    // Their pictures are there before they are first seen, and so are those of the phone that shows the result.
    void step() override {
        const CarData* record = driven_record();
        // In the garage the engine key sets off the fetch, before the engine runs and the gauges
        // appear.
        if (!record || !(on_road() || in_any_room({"History_Rua", "Dinamometro"}) || driving.key_engine)) return;
        fetch_group_of("spr_hud_rpm"), fetch_group_of("spr_phone");
        if (record->velkarotech == 1) fetch_group_of("spr_velkarotech");
    }

    void draw_screen() override {
        // Drawn before the check below, so the street darkens even while the gauges are hidden.
        draw_story_fade();
        if (display_hidden()) return;
        // Neither pointer is checked here: display_hidden() has returned true already if there is
        // no car or no record. It must stay ahead of these lines.
        const driven_car& car = *first<driven_car>();
        const CarData& record = *driven_record();
        bool in_story = in_room("History_Rua");
        if (has_gauges() && record.velkarotech != 1) dials.draw(record);
        // On the story's street only the unit's dash is shown; a car without the unit has no dials
        // there.
        if ((has_gauges() || in_story) && record.velkarotech == 1 && !ecu.menuvk) dash.draw(record, in_story);
        draw_beach_glows(car);
    }
};
const world_part_kind<driving_display> display_kind{turn::driving_display};

}  // namespace

const CarData* driven_record() {
    driven_car* car = first<driven_car>();
    return car ? car->record() : nullptr;
}

bool on_rollers() { return workshop.dyna_show == dyno_run_screen; }

bool run_interrupted() {
    // In the dyno's room a run counts as not begun until the rollers' screen is up.
    bool not_begun = race.drag_ui || race.rua_selecionou != set_up_done || (in_room("Dinamometro") && !on_rollers());
    bool over = race.showtime == finished || ai.radar_multa || driving.phone;
    return frontend.esc || places.posto_menu || not_begun || over;
}

bool display_hidden() {
    return !driven_record() || run_interrupted() || in_room("Oficina") || world.print_mode || overlays.garage_configs ||
           (overlays.ajust && !on_rollers()) || frame.transition_active != curtain_open;
}

double shown_speed() { return driving.kmh * (frontend.mph ? 0.62 : 1); }
const char* speed_unit() { return frontend.mph ? "MPH" : "KMH"; }

char shown_gear(const CarData& record) {
    // The letters are picked by distance from selector::R, so the selector's values must follow
    // each other in the order R, N, D, S.
    if (record.at == 1) return "RNDS"[int(driving.automatic) - int(selector::R)];
    // The remainder keeps it to one character: a tenth gear would show as 0.
    return driving.gear < 0 ? 'R' : driving.gear == 0 ? 'N' : char('0' + driving.gear % 10);
}

bool time_to_shift() {
    // With a gear limit of 80 the hint starts at 70 km/h. Neutral, reverse and the top gear never
    // give it.
    return driving.gear >= 1 && driving.gear < driving.max_gears() && driving.kmh >= driving._gearlimit - 10;
}

// A pump one step below the fuel still does: for fuel 3 a pump of 2 is enough, and one of 1 is too
// weak.
bool pump_too_weak(const CarData& record) { return record.bombas < record.fuel - 1; }

}  // namespace tavrelo
