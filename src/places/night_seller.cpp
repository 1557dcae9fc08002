// Diduzuz, who sells nitromethane out of his car just behind the street's start line, from midnight until dawn.
#include "ai/ai_car.h"
#include "ai/builder.h"
#include "engine/input.h"
#include "frame/bearing.h"
#include "frame/screens.h"
#include "frame/speaker.h"
#include "frame/text.h"
#include "frame/transition.h"
#include "frame/words.h"
#include "places/state.h"
#include "player/player.h"
#include "race/judge.h"
#include "race/state.h"
#include "save/bindings.h"
#include "world/state.h"

namespace tavrelo {

namespace {

bool his_hours() { return world.hour < 6 * 3600; }

struct diduzuz_car : ai_car {
    void created() override {
        if (!his_hours()) return remove();
        become(36);
        dress(*this);
        character = 0;
        CarData& looks = car.build;
        looks.carcolor = rgb(255, 69, 0);
        looks.roda = 67;
        looks.corinsufilm = black, looks.a_insufilm = 1;
        looks.susp = 8.87;
    }

    // Before the race director, for whom Enter starts the countdown.
    void begin_step() override {
        if (!deals()) return;
        bool on_car = box::around(x, y, 374, 200).contains(pointer());
        if (!take_any({key::enter, pad::select}) && !(on_car && take(key::left_click))) return;
        places.posto_menu = nitromethane_pump;
        play_diduzuz.one_of(1, 4);
    }

    void draw_end() override {
        if (!is_open()) return;
        const std::string prompt = !deals()                                ? nitromethane_label()
                                   : last_device() == played_with::gamepad ? gamepad_button_name(pad::select)
                                                                           : "ENTER/CLICK";
        const point over_bonnet{x + 130, y - 120};  // all that is seen of the car from the line
        const text_look letters{.face = &by_language(Montserrat_Italic)};
        box plate =
            box::around(over_bonnet.x, over_bonnet.y, text_width(prompt, letters), text_height(prompt, letters));
        fill_box(plate.grown(8), black, 0.7, 8);
        draw_text_outline(over_bonnet.x, over_bonnet.y, prompt, black, white, 2);
        if (world.dev) draw_box(box::around(x, y, 374, 200), rgb(255, 0, 0));
    }

  private:
    // For somebody who has no race on his mind.
    static bool is_open() {
        bool racing = race.drag_ui || race.showtime != before_start || race._show_time != waiting_at_line;
        return !racing && !room_covered() && !leaving_room();
    }

    // Not with somebody at the line, though a long car reaches so far back: his Enter starts the countdown.
    bool deals() const {
        const player* customer = first<player>();
        return customer && distance_between(*this, *customer) <= 500 && is_open() && !judge::wheels_level();
    }
};

// He stands beside the fuel panel, and is off as soon as the fuel runs.
struct diduzuz : speaker {
    diduzuz() : speaker{play_diduzuz, "spr_diduzuz_idle", "spr_diduzuz_speak"} {}

    void created() override {
        visible = false;
        if (!his_hours()) remove();
    }

    void step() override {
        visible = places.posto_menu == nitromethane_pump;
        if (places._abastecendo) x += 35;
        else if (const player* customer = first<player>()) x = customer->x, y = customer->y;
        speaker::step();
    }
};

const object_kind<diduzuz_car> car_kind{"diduzuz_car"};
const object_kind<diduzuz> kind{"diduzuz"};

}  // namespace

}  // namespace tavrelo
