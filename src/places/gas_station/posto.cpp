// The gas station's forecourt: two pumps, the board with today's prices, and the sign back to the city.
#include <fmt/format.h>

#include "frame/input_lock.h"
#include "frame/menu_input.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/words.h"
#include "places/roadside.h"
#include "places/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// The numbers matter: second_pump is the last stop and, counted from 1, also how many there are,
// which the wrap-around in step() relies on.
enum stop { city_sign = 1, first_pump, second_pump };  // from left to right

struct posto : painted_stop {
    posto() : painted_stop{places.posto_selected} {}

    void created() override {
        places.posto_selected = city_sign;
        lock_input(0);
    }

    void step() override {
        // All the stops share one selection, so only the sign reads the keys; otherwise each
        // object would compete for the same press.
        if (_type != city_sign || !listening()) return;
        // Works from 0 inside the brackets and adds a full round, so that a step left never goes
        // negative: left from 1 gives (0 - 1 + 3) % 3 + 1 = 3, right from 3 gives 1.
        if (int steps = take_right() - take_left())
            select_stop(places.posto_selected, (places.posto_selected - 1 + steps + second_pump) % second_pump + 1);
    }

    void draw() override {
        if (chosen()) act();
        if (!room_covered()) glow();
        if (_type == city_sign) draw_text_t_color(x + 10, y - 40, city_label(), 1.25, 1.25, 0, black);
        // One pump draws the board for both, or it would be painted twice.
        if (_type == first_pump) draw_prices(x + 320, y - 170);
    }

    void draw_end() override {
        if (_type != city_sign) draw_label(0, _type == first_pump ? alcohol_label : gasoline_label);
    }

  private:
    void act() const {
        if (_type == city_sign) return drive_to_city();
        // The attendant goes by this value, too: he comes from the right end for ethanol and from
        // the left for gasoline.
        places.posto_menu = _type == first_pump ? ethanol_pump : gasoline_pump;
        play_audio("snd_ui_open");
        play_frentista.one_of(1, 4);
    }

    void glow() {
        constexpr sprite sign_light = "spr_posto_plate_2", pump_light = "spr_bombas2";
        pulse(0.75);
        blend light{blend_mode::add};
        draw_sprite(_type == city_sign ? sign_light : picture, image, x, y, {.alpha = 0.6 * _alpha});
        // A steady second layer on top of the pulsing one, so the selected stop stays lit when the
        // pulse is at its lowest.
        if (selected()) draw_sprite(_type == city_sign ? sign_light : pump_light, image, x, y, {.alpha = 0.6});
    }

    static void draw_prices(double x, double y) {
        auto line = [&](double at, const text8& fuel, double price) {
            draw_text_outline(x, at, labelled(fuel(), fmt::format("${:.2f}", price)), black, white, 2);
        };
        draw_sprite("spr_posto_preco", 0, x, y);
        line(y - 20, alcohol_label, world.alcool);
        line(y + 20, gasoline_label, world.gasolina);
    }
};
const object_kind<posto> kind{"posto", {{"_type", &posto::_type, city_sign, second_pump}}};

}  // namespace

}  // namespace tavrelo
