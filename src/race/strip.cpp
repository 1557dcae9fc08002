// What stands along a strip: the start lights, the boards where times are taken, the finish.
#include <cmath>

#include "ai/ia_car.h"
#include "engine/room.h"
#include "frame/effects.h"
#include "frame/light.h"
#include "frame/screens.h"
#include "player/driven_car.h"
#include "player/state.h"
#include "race/judge.h"
#include "race/state.h"

namespace tavrelo {

namespace {

// The post takes the light of the room, while the lamps are drawn after that light has ended and
// so are not dimmed at night. They depend on both cars: without either, none is lit.
struct semaforo : object {
    enum lamp { staged = 1, second_last, last, go, too_far };

    void draw() override {
        {
            lit by_day{room_light()};
            draw_sprite("spr_semaforo", 0, x, y);
        }
        draw_lamps();
    }

    // Rain and fog may dull anything but what the start hangs on.
    void draw_end() override {
        // Painted a second time, over whatever has been drawn since.
        if (!room_covered()) draw_lamps();
    }

    void draw_lamps() const {
        auto light = [&](lamp which, bool on) {
            if (on) draw_sprite("spr_semaforo", which, x, y);
        };
        const object *own = first<driven_car>(), *rival = first<ia_car>();
        if (!own || !rival) return;
        light(staged, race.showtime == before_start && judge::wheels_level());
        // These two tests use <=, so lamps add up as the count falls: at 2 one is lit, at 1 two,
        // at 0 both and go.
        light(second_last, race._show_time <= 2);
        light(last, race._show_time <= 1);
        light(go, race._show_time == 0);
        // x_alert tells only that the wheels are not level; the comparison picks the case where
        // the player is the one in front.
        light(too_far, race.x_alert && driving.wheel_x > first<ia_car>()->front_hub());
    }
};
const object_kind<semaforo> lights_kind{"semaforo"};

struct strip_prop : object {
    void created() override { how.tint = room_light(); }
    void draw() override {
        if (std::abs(x - view.x) < 2 * view.width) DrawSelfWithMotionBlur(*this);
    }
};
const object_kind<strip_prop> prop_kind{"strip_prop"};

// One marker serves both distances: time names the member of run_times that it fills and frame its
// picture.
template <double run_times::*time, int frame>
struct split_marker : strip_prop {
    void created() override {
        strip_prop::created();
        picture = "spr_split_marker", image = frame;
    }
    void step() override {
        judge* director = first<judge>();
        const ia_car* rival = first<ia_car>();
        if (!director || !rival) return;
        // 0 means not taken yet, so the first step at or beyond the marker writes the timer and
        // later steps leave it alone.
        if (director->own.*time == 0 && driving.wheel_x >= x) director->own.*time = director->_timer;
        if (director->rival.*time == 0 && rival->front_hub() >= x) director->rival.*time = director->_timer;
    }
};
const object_kind<split_marker<&run_times::_60pes, 0>> near_kind{"60pes"};
const object_kind<split_marker<&run_times::_330pes, 1>> far_kind{"330pes"};

// It stands wherever the race ends.
struct finish_line : strip_prop {
    void created() override {
        strip_prop::created();
        picture = "spr_finish_line";
    }
    void step() override {
        // Followed each step, because the race set-up may change the distance after this has been
        // created.
        if (const judge* director = first<judge>()) x = director->x;
    }
};
const object_kind<finish_line> finish_kind{"finish_line"};

}  // namespace

}  // namespace tavrelo
