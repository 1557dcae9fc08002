// What the player washes with: the pressure gun with its jets, and the sponge.
#include <algorithm>
#include <cmath>
#include <optional>

#include "car/smoke.h"
#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/bearing.h"
#include "frame/dt.h"
#include "frame/effects.h"
#include "frame/light.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frontend/state.h"
#include "places/car_wash/car_wash.h"
#include "places/state.h"

namespace tavrelo {

namespace {

car_wash& customer() { return *first<car_wash>(); }
bool works_with(wash_tool tool) { return !frontend.esc && !places.wash_completed && customer().stage_wash == tool; }

// The pointer is down, and not for choosing a tool.
bool presses_on_car() {
    point at = canvas_pointer();
    return held(key::left_click) && !car_wash_gui::gun_button.contains(at) && !car_wash_gui::sponge_button.contains(at);
}

// A pad aims by itself: at mud, then at foam, and at the car as long as that is not clean.
std::optional<point> aim_of_pad(const object& from) {
    if (!held(pad::a)) return {};
    if (const dirty* spot = nearest<dirty>(from.x, from.y)) return spot->bounds().middle();
    if (const espuma* foam = nearest<espuma>(from.x, from.y)) return foam->bounds().middle();
    if (customer()._dirty > 0) return customer().bounds().middle();
    return {};
}

struct bubble : object {
    void created() override {
        picture = "spr_bubble";
        how.xscale = how.yscale = 0.5;
    }

    void step() override {
        y -= 3 * frame.dt;
        x += random_int(-3, 3) * frame.dt;
        how.xscale = how.yscale = approach(how.xscale, 0, 0.05 * frame.dt);
        if (how.xscale == 0) remove();
    }
};

struct water : object {
    bool _limpou = false;  // it has taken its share of the film of dirt

    void created() override {
        picture = "spr_water";
        how.xscale = how.yscale = 0.5;
    }

    void step() override {
        speed = 15 * std::max(frame.dt, 1.0);  // slow frames must not keep it from the far side of the car
        how.xscale = how.yscale = approach(how.xscale, 0, 0.01 * frame.dt);
        if (how.xscale == 0) remove();
    }

    void end_step() override {
        if (frontend.esc) return;
        if (meets(customer())) wash(customer());
        if (dirty* spot = met<dirty>(); spot && spot->how.alpha > 0) {
            spot->how.alpha -= random_int(3, 7) / 100.0;
            create<smoke>(x, y, "Bolhas").how.alpha = 0.5;
            remove();
        } else if (espuma* foam = met<espuma>()) {
            foam->remove();
            remove();
        }
    }

    // Its tail never reaches back behind the nozzle.
    void draw() override {
        look jet = how;
        jet.xscale = std::min(how.xscale, distance_between(point{xstart, ystart}, *this) / picture.origin_x());
        draw_sprite(picture, 0, x, y, jet);
    }

  private:
    void wash(car_wash& car) {
        if (!car.wet()) {
            car._molhado += random_int(1, 2);
        } else if (car._dirty > 0 && !_limpou) {
            car._dirty = std::max(0, car._dirty - random_int(1, 2));
            _limpou = true;
        }
    }
};

// It is held from one corner, and swings over to the other when it aims well into that half. Its place is its nozzle.
struct gun_wash : object {
    struct side {
        point nozzle, grip;
        double facing;
    };
    static constexpr side left{{290, 542}, {152, 631}, 1}, right{{974, 544}, {1120, 631}, -1};
    static constexpr sound motor = "snd_lavadora";

    const side* _pos = &left;
    double swung = 0;          // 0 in the left corner, 1 in the right one
    double _gun_cooldown = 0;  // 1 after a shot
    point _shake;

    void created() override { swing(); }
    void removed() override { stop(motor); }

    void step() override {
        bool in_hand = works_with(pressure_gun), by_pointer = in_hand && presses_on_car();
        loop_while(by_pointer, motor);
        _shake = {};
        if (!in_hand) return;

        swing();
        if (auto aim = by_pointer ? pointer() : aim_of_pad(*this)) {
            constexpr double overreach = 120;  // px beyond the middle
            if (std::abs(aim->x - canvas_width / 2) > overreach) _pos = aim->x < canvas_width / 2 ? &left : &right;
            _shake = {random_real(-5, 5), random_real(-2.5, 2.5)};
            if (_gun_cooldown == 0) shoot(direction_to(*this, *aim));
        }
        _gun_cooldown = approach(_gun_cooldown, 0, 0.15 * frame.dt);
    }

    void draw() override {
        if (!works_with(pressure_gun)) return;
        lit by_day{room_light()};
        draw_sprite("spr_gun_water", 0, lerp(left.grip.x, right.grip.x, swung) + _shake.x, _pos->grip.y + _shake.y,
                    {.xscale = lerp(left.facing, right.facing, swung)});
    }

  private:
    void swing() {
        swung = approach(swung, _pos == &right, 0.06 * frame.dt);
        x = lerp(left.nozzle.x, right.nozzle.x, swung), y = _pos->nozzle.y;
    }

    void shoot(double weapon_dir) {
        _gun_cooldown = 1;
        create<bubble>(x, y, "Bolhas");
        water& jet = create<water>(x, y, "Bolhas");
        jet.direction = jet.how.angle = weapon_dir;
        play_audio("snd_bolha");
        ScreenShake(3, 30);
    }
};

// The sponge takes a spot of mud at one stroke, but of the film of dirt only the worst.
struct bucha : object {
    static constexpr int thick_dirt = 35;

    // Until the next stroke counts; both fall by 0.05 a frame.
    double _delay_dirty = 0;  // on the body
    double _delay_suj = 0;    // on a spot

    void created() override {
        picture = "spr_bucha";
        how.xscale = how.yscale = 0.15;
    }

    void step() override {
        visible = !places.wash_completed && customer().stage_wash == sponge;
        if (!works_with(sponge)) return;
        _delay_dirty = approach(_delay_dirty, 0, 0.05);
        _delay_suj = approach(_delay_suj, 0, 0.05);
        if (!follow_hand()) return;

        if (_delay_dirty == 0 && customer()._dirty >= thick_dirt && meets(customer())) {
            customer()._dirty -= random_int(2, 3);
            _delay_dirty = 1;
            lather();
        }
        if (dirty* spot = _delay_suj == 0 ? met<dirty>() : nullptr) {
            spot->how.alpha = 0;
            _delay_suj = 1.5;
            lather();
        }
    }

  private:
    // True while it scrubs.
    bool follow_hand() {
        if (auto aim = aim_of_pad(*this)) {
            ease(x, aim->x, 0.2), ease(y, aim->y, 0.2);
            return true;
        }
        if (frame.gamepad_id < 0 || frame.pointer_moved) x = pointer().x, y = pointer().y;
        return presses_on_car();
    }

    void lather() const {
        create<espuma>(x, y, "Player");
        play_one_of("snd_bucha_", 4);
    }
};

const object_kind<gun_wash> gun_kind{"gun_wash"};
const object_kind<bucha> sponge_kind{"bucha"};

}  // namespace

}  // namespace tavrelo
