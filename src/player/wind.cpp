/*
 * Keeps two fixed pools of specks, long lines and small dots, and blows them from right to left
 * over the canvas. Each call of blow first lets fly move, fade, free and refill the slots of both
 * pools, then draws whatever is visible. The car's speed becomes one force value, which sets how
 * many specks fly, how fast, how large and how bright.
 */
#include "player/wind.h"

#include <cmath>
#include <span>

#include "car/physics.h"
#include "engine/draw.h"
#include "engine/numbers.h"
#include "frame/state.h"

namespace tavrelo {

namespace {

struct range {
    double from, to;

    double at(double share) const { return lerp(from, to, share); }
    double any() const { return random_real(from, to); }
};

// Ranges go from a breeze to the fastest wind, but for own_speed, which is chance's.
struct speck_kind {
    double rarity;  // the higher, the longer few of them fly
    double alpha, fade_in, fade_out;
    double birth;  // chance of a frame
    range wind_speed, own_speed, size;
    double size_spread, margin;
};
constexpr speck_kind lines{1.3, 0.75, 0.2, 0.15, 0.15, {18, 90}, {18, 32}, {60, 180}, 20, 10};
constexpr speck_kind dots{1.5, 0.6, 0.25, 0.2, 0.12, {10, 55}, {10, 22}, {1, 3.5}, 0.5, 5};

void fly(std::span<wind::speck> specks, const speck_kind& kind, double kmh) {
    // Force is 0 at 40 km/h and 1 at 380. At 210 it is 0.5, which gives the lines int(40 *
    // 0.5^1.3) = 16 places.
    const double force = share((kmh - 40) / 340);
    int room = int(double(specks.size()) * std::pow(force, kind.rarity));
    for (wind::speck& each : specks) {
        if (force == 0) {
            // The speck fades where it stands and stays active, so it flies on from there once the
            // force returns.
            glide(each.alpha, 0, 0.1);
        } else if (each.active) {
            // Specks in flight use up room without being checked against it: when the car slows,
            // none is cut off, but fewer new ones start.
            room--;
            each.x -= (kind.wind_speed.at(force) + each.speed) * frame.dt;
            bool seen = each.x > -each.size;
            glide(each.alpha, seen ? kind.alpha * force : 0, seen ? kind.fade_in : kind.fade_out);
            // A speck past the left edge keeps its slot until it has faded out.
            each.active = seen || each.alpha >= 0.01;
        } else if (room > 0 && happens(kind.birth)) {
            room--;
            // Alpha is not given and so starts at 0, which makes the new speck fade in.
            each = {.x = canvas_width + random_real(0, 8 * kind.margin),
                    .y = random_real(kind.margin, canvas_height - kind.margin),
                    .speed = kind.own_speed.any(),
                    .size = kind.size.at(force) + random_real(-kind.size_spread, kind.size_spread),
                    .active = true};
        }
    }
}

}  // namespace

void wind::blow(double kmh) {
    constexpr color grey = rgb(180, 180, 180);
    fly(wind_lines, lines, kmh);
    fly(wind_dots, dots, kmh);
    for (const speck& line : wind_lines) {
        if (line.alpha < 0.01) continue;
        draw_line(line.x, line.y, line.x + line.size, line.y, grey, line.alpha);
        // The leading 15 percent is drawn once more, so the front of the streak stands out.
        draw_line(line.x, line.y, line.x + 0.15 * line.size, line.y, grey, 0.6 * line.alpha, 2);
    }
    for (const speck& dot : wind_dots) {
        if (dot.alpha < 0.01) continue;
        fill_circle(dot.x, dot.y, dot.size + 1, grey, 0.4 * dot.alpha);
        fill_circle(dot.x, dot.y, dot.size, grey, dot.alpha);
    }
}

}  // namespace tavrelo
