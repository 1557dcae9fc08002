// The first scene of the prologue: the Busca drives up to the meeting by itself, the two friends get out and walk past
// the parked cars to Diduzuz.
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/effects.h"
#include "frame/light.h"
#include "frame/sounds.h"
#include "frame/transition.h"
#include "frame/weather.h"
#include "frontend/state.h"
#include "player/cam.h"
#include "player/camera.h"
#include "player/state.h"
#include "story/dialogue.h"
#include "story/looks.h"
#include "story/prologue.h"
#include "story/story_car.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// --- The drive in.

// What Cabeludo says between two places, unless he is still talking.
constexpr struct {
    sound line;
    double from, to;
} remarks[] = {{"snd_cbldo_1", 0, 7000}, {"snd_cbldo_2", 7000, 10000}, {"snd_cbldo_3", 17000, 18500}};

struct arriving_car : story_car {
    std::size_t _audio_cbldo = 0;  // remarks made
    double _drop_car = 0;          // frames that it has stood

    void step() override {
        if (frontend.esc || !in_prologue()) return;
        if (frame.weather != fog_weather) weather_force(fog_weather);
        drive_in();
        chat();
        if (!driving.engine) get_out();
    }

    void drive_in() {
        constexpr pull_up kerb{.mark = 22000, .share = 0.01, .slowest = 3, .fastest = 20};
        constexpr double kmh_a_step = 5, pace = 1 + kmh_a_step / 2.7;  // it covers its speed on top of each step
        const double from = x, step = kerb.speed_at(x);
        kerb.move(x, driving.angle, pace);
        driving.engine = step > 0, driving.key_up = step == kerb.fastest;
        driving.kmh = step * kmh_a_step, driving.hspd = frame.dt > 0 ? (x - from) / frame.dt : 0;
        driving.rpm = step > 0 ? revs_at(step) : 0, driving.gear = step > 0 ? 3 : 0;
    }

    void chat() {
        if (_audio_cbldo == std::size(remarks)) return;
        const auto& next = remarks[_audio_cbldo];
        if (x < next.from || x >= next.to || (_audio_cbldo > 0 && is_playing(remarks[_audio_cbldo - 1].line))) return;
        play_audio(next.line);
        _audio_cbldo++;
    }

    // Behind the curtain, which closes for a moment.
    void get_out() {
        if (story.cutsene == scene::parked && !leaving_room()) story.cutsene = scene::walking;
        _drop_car += frame.dt;
        if (_drop_car < 10 || story.cutsene != scene::driving_in || leaving_room()) return;
        story.cutsene = scene::parked;
        driving.farol = false;
        first<cam>()->rests = true;
        play_audio("snd_car_door");
        change_room(same_room);
        first<transicao>()->_speed = 15;
    }

    void draw() override {
        occupant both[] = {{"spr_player_c", 1, 25, 5}, {"spr_cabeludo_c", 0, 15, 10}};
        if (world.evento_natal) both[0].picture = "spr_papainoel", both[0].size = both[1].size = 0.25;
        draw_with({both, story.cutsene == scene::driving_in ? 2u : 0u});
    }
};
const object_kind<arriving_car> car_kind{"arriving_car"};

// --- The people.

// His y is that of his belt.
struct actor : object {
    static constexpr double to_feet = 120;  // px

    void draw() override {
        draw_sprite("spr_actor_shadow", 0, x, y + to_feet, {.alpha = how.alpha});
        lit by_bulbs{room_light()};
        draw_figure();
    }
    virtual void draw_figure() const { draw_self(); }
};

// Frame 0 of his picture stands, the others are two steps.
struct walker : actor {
    void created() override { how = {.xscale = 0.4, .yscale = 0.4, .alpha = 0}; }

    // False once he is there.
    bool walk(double mark, double pace) {
        constexpr double px_a_frame = 17;  // of the picture, so that his feet do not slide
        how.alpha = 1;
        x = approach(x, mark, pace * frame.dt);
        image = x == mark ? 0 : 1 + std::fmod((x - xstart) / px_a_frame, picture.frames() - 1);
        return x != mark;
    }
    static bool acts() { return !frontend.esc && story.cutsene >= scene::walking; }
};

// The hero.
struct npc_cutsene : walker {
    void step() override {
        picture = "spr_hero_walk";
        if (acts()) walk(23240, 2);
    }
};
const object_kind<npc_cutsene> hero_kind{"npc_cutsene"};

// Cabeludo. The camera goes with him.
struct c_cutsene : walker {
    double _anim_index = 0;

    void step() override {
        if (!acts()) return;
        first<camera>()->target_ = this;
        if (story.cutsene == scene::walking) stroll();
        else if (story.cutsene < scene::last_line) argue();
        else picture = "spr_cabeludo_walk", image = 0, how.xscale = -0.4;  // he turns to his friend
    }

    void stroll() {
        picture = "spr_cabeludo_walk";
        if (!walk(23333, 2.2)) next_line();
        call("snd_fiufiu", 22600, 22650);
        call("snd_psiu", 23250, 23275);
    }

    void call(sound what, double from, double to) const {
        if (x >= from && x <= to && !is_playing(what)) play_audio(what);
    }

    // Two frames listen, two talk.
    void argue() {
        const bool talks = is_talking(cabeludo);
        picture = "spr_cabeludo_top";
        _anim_index += (talks ? 8 : 2) / 60. * frame.dt;
        image = 2 * talks + std::fmod(_anim_index, 2);
    }
};
const object_kind<c_cutsene> cabeludo_kind{"c_cutsene"};

// Diduzuz, who waits at his car.
struct challenger : actor {
    void step() override {
        if (frontend.esc) return;
        const bool talks = is_talking(diduzuz);
        how.xscale = how.yscale = 0.6;
        picture = talks ? sprite{"spr_diduzuz_speak"} : sprite{"spr_diduzuz_idle"};
        image = std::fmod(image + (talks ? 8 : 2) / 60. * frame.dt, picture.frames());
    }

    // His pictures have their origin beside him.
    void draw_figure() const override { draw_sprite(picture, image, x - 210, y - 34, how); }
};
const object_kind<challenger> diduzuz_kind{"challenger"};

// --- The place.

// Drawn as it looks by night. A second frame shows what is left when the police come.
struct meeting_prop : object {
    void created() override { image = in_room("History_Rua") && races_are_run(); }
    void draw() override {
        if (x < view.x + view.width && x + picture.width() > view.x) DrawSelfWithMotionBlur(*this);
    }
};
const object_kind<meeting_prop> prop_kind{"meeting_prop"};

// --- The cars that are there already.

struct meeting_car : ai_car {
    int _chosen = grey_car;

    void room_started() override {
        _chosen = std::clamp<int>(_chosen, visitors_car, leaving_car);
        become(2);
        dress_for(story_role(_chosen), *this);
        car.farol = _chosen >= red_car;
    }

    // One makes way for the friends.
    void step() override {
        const object* hero = first<npc_cutsene>();
        if (_chosen != leaving_car || frontend.esc || !hero || hero->x < 22050) return;
        x += 5 * frame.dt;
        car.angle -= 18.9 * frame.dt;
    }

    void draw() override {
        const occupant driver{_chosen == leaving_car ? sprite{"spr_homem_cap"} : sprite{"spr_et"}};
        const bool driven = _chosen == visitors_car || _chosen == leaving_car;
        const shown_car shown{carro, car.build, car, x, y, {&driver, driven ? 1u : 0u}};
        if (_chosen == leaving_car) draw_car_ia_RODOVIA(shown);
        else draw_car_ia(shown);
    }
};
const object_kind<meeting_car> parked_kind{"meeting_car", {{"_chosen", &meeting_car::_chosen}}};

}  // namespace

}  // namespace tavrelo
