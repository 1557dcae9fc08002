// The end of the prologue: the police close the street from both sides, and the hero wakes up in a cell.
#include "ai/police_car.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/menu_input.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/transition.h"
#include "frontend/state.h"
#include "player/cam.h"
#include "story/prologue.h"
#include "story/story_car.h"

namespace tavrelo {

namespace {

bool hunted() { return in_room("History_Rua") && in_prologue() && races_are_run(); }
const screen_flag no_way_out{hunted, holds::pause_menu, {}};

struct story_police : ai_car {
    bool _invert = false;  // it comes from the right
    double flashing = 0;   // frames

    void created() override {
        become(police_model);
        dress_as_police(*this);
        car.farol = true;
    }

    void step() override {
        constexpr pull_up from_behind{.mark = -250, .share = 0.004, .slowest = 12, .fastest = 20};
        constexpr pull_up from_ahead{.mark = 1050, .share = 0.01, .slowest = 3, .fastest = 20};
        (_invert ? from_ahead : from_behind).move(x, car.angle);
        fall();
        flashing += frame.dt;
        if (_invert) return;
        if (x < from_behind.mark) close_in();
        else arrest();
    }

    void close_in() {
        loop_while(!frontend.esc, "snd_sirene");
        first<cam>()->cam_target = this;
    }

    // Once the other one is in sight, the screen goes dark.
    void arrest() {
        constexpr double long_enough = 30;
        stop("snd_sirene");
        first<cam>()->cam_target = first<story_car>();
        story.h_gogogo = 1;
        for (const story_police* each : all<story_police>())
            if (each->x > view.x + view.width + 500) return;
        story.h_delay = approach(story.h_delay, long_enough, 0.05 * frame.dt);
        if (story.h_delay < long_enough || leaving_room()) return;
        play_audio("snd_cela");
        change_room("History_Cutsene");
    }

    void draw() override {
        car._scale = _invert ? -1 : 1;
        draw_car_ia_HISTORY({_invert ? 601 : carro, car.build, car, x, y});
        const double beat = flashing + 12 * _invert;
        draw_roof_light({x, y - 150}, 1.3 * car._scale, beat);
        draw_roof_light({x + 100 * car._scale, y - 150}, 5 * car._scale, beat, 0.5);  // in the fog
    }

    void removed() override { stop("snd_sirene"); }
};

// It sends them when the street is entered with all races run.
struct police_trap : object {
    void room_started() override {
        if (!hunted()) return;
        create<story_police>(-3000, 473, "Player");
        create<story_police>(8000, 473, "Player")._invert = true;
    }
};
const object_kind<police_trap> trap_kind{"police_trap"};

// The cellmate has nothing to say yet.
struct dorvo : object {
    static constexpr double _anim_fps = 2;

    void created() override { picture = "spr_dorvo_speak"; }
    void step() override { image = std::fmod(image + _anim_fps / 60 * frame.dt, picture.frames()); }
};

// After a while, or at a press, the hero may go home.
struct cell : object {
    double h_alpha = 1;  // of the dark
    double served = 0;   // frames

    void room_started() override {
        if (in_prologue() && races_are_run()) create<dorvo>(640, 360, "Player");
    }

    void step() override {
        constexpr double at_least = 90, at_most = 480;
        if (frontend.esc || frame.transition_active != curtain_open) return;
        h_alpha = approach(h_alpha, 0, 0.05 * frame.dt);
        served += frame.dt;
        if (served >= at_most || (served >= at_least && take_any_button())) change_room("Garage");
    }

    void draw_screen() override {
        if (h_alpha > 0 && !frontend.esc) fill_box(whole_canvas, black, h_alpha);
    }
};
const object_kind<cell> cell_kind{"cell"};

}  // namespace

}  // namespace tavrelo
