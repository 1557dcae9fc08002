// A can of fuel is held over a funnel and tilted. Three drops of ten must go in; the rest may be spilt.
#include <fmt/format.h>

#include <cmath>
#include <vector>

#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/panel.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/words.h"
#include "minigames/assembly.h"
#include "minigames/fitting.h"
#include "minigames/state.h"
#include "parts/item_db.h"
#include "save/state.h"

namespace tavrelo {

namespace {

// Simulates pouring: the can's tilt releases drops, the drops fall under gravity, and those that
// reach the funnel raise the progress. Each step takes the input first, then lets a drop out, then
// moves the drops, and only then looks for a result. Litres left in the can and progress are
// counted apart, since a spilt drop lowers the one without raising the other. The car's tank is
// not touched here; after a loss the host asks share_used() how much of the can went in.
constexpr text8 instruction{
    "Abasteça o tanque!",        "Fill the tank!", "¡Llena el depósito!", "Riempi il serbatoio!",
    "Remplissez le réservoir !", "给油箱加油！",   "Заправьте бак!",      "タンクに給油！"};
constexpr text8 filled{"Abastecido!",         "Fueled up!", "¡Repostado!", "Rifornimento fatto!",
                       "Le plein est fait !", "加油完成！", "Заправлено!", "給油完了！"};
constexpr text8 wasted{"Combustível desperdiçado!", "Fuel wasted!", "¡Combustible derramado!", "Carburante sprecato!",
                       "Carburant gaspillé !",      "燃油浪费了！", "Топливо пролито!",        "燃料がこぼれた！"};

constexpr color fuel_colours[] = {gold, rgb(0, 128, 0), red, rgb(0, 255, 255)};  // as the frames of the can

constexpr point funnel{870, 360};
constexpr double funnel_radius = 70;
constexpr double most_tilt = 120, pours_from = 20;  // degrees, clockwise

struct drop {
    point at, speed;   // px, px a frame
    double life = 90;  // frames
};

struct fuelling : fitting_game {
    // The can's picture index also picks the colour of the drops and the bar, so it must lie
    // within fuel_colours, 0 to 3.
    int fuel = inventory_get_item_data(minigames.minigame_slot_struct.item_id)->image_index;
    color paint = color(save.selected_car()->carcolor);
    // Asked once, at the start. fit_item() changes the car's fuel to that of the can, after which
    // drains_tank() would say no and the warning would vanish during the flash of the result.
    const bool drains = drains_tank(minigames.minigame_slot_struct);
    double total = minigames.minigame_slot_struct.value, remaining = total;  // litres
    double progress = 0;                                                     // percent

    loose_part can{"spr_galao", {384, 324}};
    hand fingers;
    double tilt = 0;
    bool tilting = false;    // the pointer has the can's upper half,
    double tilted_from = 0;  // since it was at this x

    std::vector<drop> drops;
    double drop_timer = 0;

    // At a dt of 1 a drop leaves every second frame and lives for 90, so about 45 are in the air
    // at most and the list need not grow.
    fuelling() { drops.reserve(128); }

    double share_used() const override { return progress / 100; }
    bool on_mat() const override { return false; }

    void step() override {
        hold_by_pointer();
        if (frame.gamepad_id >= 0) hold_by_pad();
        pour();
        let_drops_fall();
        // Winning is tested first, so the very last drop can still fill the bar. An empty can
        // loses only once no drop is left in the air, because those may yet go in.
        if (progress >= 100) win(filled);
        else if (remaining <= 0 && drops.empty()) lose(wasted);
    }

    // The upper half tilts it, the lower one moves it, both where they are while it stands upright.
    void hold_by_pointer() {
        point at = canvas_pointer();
        box upper = can.bounds();
        upper.bottom = upper.middle().y;
        // take() runs only if the pointer is on the upper half, so a press elsewhere is left for
        // the hand below.
        if (upper.contains(at) && take(key::left_click)) tilting = true, tilted_from = at.x;
        tilting = tilting && held(key::left_click);
        // 200 px to the right of the press give the full 120 degrees; to the left of it the can
        // stays upright.
        if (tilting) tilt = std::clamp((at.x - tilted_from) * 0.6, 0.0, most_tilt);
        fingers.pick(can);
        fingers.carry();
    }

    void hold_by_pad() {
        can.steer(left_stick);
        double lean = std::abs(axis(pad::right_x)) > dead_zone ? axis(pad::right_x) : 0;
        bool more = held(pad::right_shoulder), less = held(pad::left_shoulder);
        // The shoulder buttons count as 0 or 1, so each shifts the tilt by 3 degrees a step, as a
        // full lean of the stick does, and both together cancel out.
        tilt = std::clamp(tilt + 3 * (lean + more - less), 0.0, most_tilt);
        // With nothing pressed on the pad and no pointer tilting, the can rights itself by a tenth
        // of its tilt each step: 60 becomes 54.
        if (!lean && !more && !less && !tilting) tilt = lerp(tilt, 0, 0.1);
    }

    void pour() {
        bool pours = tilt > pours_from && remaining > 0;
        // Reaches 3 after two frames at a dt of 1. It starts from 0 again whenever the pouring
        // stops, so short dips of the can do not add up to a drop.
        drop_timer = pours ? drop_timer + 1.5 * frame.dt : 0;
        if (drop_timer < 3 - tolerance) return;
        drop_timer = 0;
        play_audio("snd_fuel");
        double right = can.picture.width() / 2, up = can.picture.height() / 2;  // the spout
        double cos = std::cos(radians(tilt)), sin = std::sin(radians(tilt));
        // Level when pouring begins at 20 degrees and straight down at 110; the vertical speed is
        // negated below because y grows downwards.
        double speed = random_real(4, 6), direction = radians(pours_from - tilt);
        // The upper right corner of the picture, turned clockwise about can.at: at 0 degrees it is
        // (right, -up) from there, at 90 it is (up, right).
        drops.push_back({{can.at.x + right * cos + up * sin, can.at.y + right * sin - up * cos},
                         {speed * std::cos(direction), -speed * std::sin(direction)}});
        remaining = approach(remaining, 0, 0.1 * frame.dt);
    }

    void let_drops_fall() {
        for (drop& each : drops) {
            each.speed.y += 0.4 * frame.dt;
            each.at = {each.at.x + each.speed.x * frame.dt, each.at.y + each.speed.y * frame.dt};
            each.life -= frame.dt;
            if (std::hypot(each.at.x - funnel.x, each.at.y - funnel.y) > funnel_radius) continue;
            each.life = 0;
            // Comes to 100 / (3 * total) for each drop. A can of 20 litres lets out about 200
            // drops at a dt of 1 and needs 60 of them in the funnel. total cannot be 0 here, since
            // an empty can lets no drop out.
            progress = std::min(progress + 100 / (total / 0.2 * 0.6), 100.0);
            play_audio("snd_fuel_to_funil");
        }
        // Caught and expired drops are only marked in the loop and removed here, as erasing inside
        // it would break the iteration.
        std::erase_if(drops, [](const drop& each) { return each.life <= 0; });
    }

    void draw() const override {
        auto draw_car = [](int layer, color tint, double alpha) {
            draw_sprite("spr_mg_fuel_base", layer, 832, 470, {.xscale = -1, .tint = tint, .alpha = alpha});
        };
        draw_sprite("spr_mg_floor", 0, 0, 0);
        draw_car(0, paint, 1);
        draw_car(1, white, 1);
        draw_sprite(can.picture, fuel, can.at.x, can.at.y, {.angle = -tilt});
        // Drawn before the drops, and the other funnel picture after them, so that they fall
        // between the two.
        draw_sprite("spr_funil_fundo", 0, funnel.x, funnel.y, {.angle = 45});
        for (const drop& each : drops) {
            fill_circle(each.at.x, each.at.y, 5, fuel_colours[fuel], std::min(each.life / 30, 1.0));
            fill_circle(each.at.x + 1, each.at.y - 2, 2, cream, std::min(each.life / 30, 0.8));
        }
        draw_sprite("spr_funil", 1, funnel.x, funnel.y, {.angle = 45});
        draw_car(2, paint, 0.7);
        // The exact comparison holds until the first drop, because both start from the same value
        // and only pour() lowers remaining.
        if (remaining == total) draw_grips();
        draw_progress();
        if (drains) draw_text_outline(500, 566, discard_warning(), ink, coral, 2);
    }

    // How the can is held, until it pours.
    void draw_grips() const {
        box area = can.bounds();
        draw_sprite("spr_mg_grip", 0, area.left + 26, area.top + 72);
        draw_sprite("spr_mg_grip", 1, area.left + 26, area.bottom - 30);
        draw_pad_hint(right_stick.hint, {area.left - 26, area.top + 72});
        draw_pad_hint(left_stick.hint, {area.left - 26, area.bottom - 30});
    }

    void draw_progress() const {
        constexpr box bar{308, 590, 692, 612};
        fill_box(bar.grown(8), night, 0.92, 10);
        fill_box(bar, track_fill, 1, 4);
        if (progress > 0)
            fill_box({bar.left, bar.top, lerp(bar.left, bar.right, progress / 100), bar.bottom}, fuel_colours[fuel], 1,
                     4);
        draw_box(bar, track_edge, 1, 2, 4);
        draw_text_outline(bar.middle().x, bar.middle().y, fmt::format("{}%", int(progress)), ink, white, 2,
                          {.face = &Montserrat_Italic});
    }
};
const game_kind kind{"abastecimento", instruction, make_game<fuelling>};

}  // namespace

}  // namespace tavrelo
