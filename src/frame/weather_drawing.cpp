// What seems random here is a hash of a place or a number, so that the picture stands still from frame to frame.
#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/weather.h"
#include "frontend/state.h"
#include "player/state.h"
#include "story/rooms.h"
#include "world/clock.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// Draws the weather levels in sky.fx as layers over the screen, or over the window panes in the
// garage. weather_draw_area stacks them from the season's tint up to the lightning, and the fog
// and rain share two helpers: one cuts a soft-edged bank into strips, the other fills each strip
// with tiles. Puddles are drawn apart, from a place computed anew on each call, so that car
// reflections find them without a stored list. Levels are only read here, except for the fog
// drift, which is wrapped while drawing.
constexpr color season_tint[] = {rgb(190, 235, 170), rgb(255, 200, 90), rgb(230, 130, 50), rgb(140, 180, 255)};
constexpr sprite spr_fx_fog = "spr_fx_fog";
constexpr sprite spr_fx_rain = "spr_fx_rain";

double share(double value) { return std::clamp(value, 0.0, 1.0); }
// Unlike fmod, the result stays in 0..by for a negative value too: modulo(-1, 1024) is 1023, where
// fmod gives -1. Tiles left of their origin rely on this.
double modulo(double value, double by) { return value - std::floor(value / by) * by; }
double speed() { return frontend.esc ? 0 : driving.kmh; }

// The part of the day from 6 to 18 o'clock that has passed.
double daylight() { return in_story() ? 1 : share((hour_of_sky() / 3600 - 6) / 12); }

// Gates the shadows and reflections: in the garage the weather is only a view through the window
// and must not touch the car inside.
bool weather_room_active() { return sky.started && !in_room("Garage") && first<weather_object>(); }

// Narrows area in place, even when the answer is false. Boxes that merely touch do not overlap.
bool overlap(box& area, const box& other) {
    area = common_part(area, other);
    return area.width() > 0 && area.height() > 0;
}

// A picture repeated over an area, shown inside visible only.
struct tiling {
    sprite picture;
    int frame = -1;  // -1: another one for each tile
    // Shifts the choice of frames, so two layers of one picture do not show the same pattern.
    // Without effect when frame is set.
    double seed = 0;
    double x, y;  // where tile 0, 0 begins
    double alpha;
    double xscale = 1;
};

// Starts at the tile that covers the left or top edge, however far the origin has drifted. With
// tiles 200 px wide from x = 50 and an area from 0, floor(-50 / 200) gives column -1, which spans
// -150 to 50.
void fx_draw_tiled(const tiling& tiles, box visible, const box& area) {
    if (!tiles.picture.exists() || !overlap(visible, area)) return;
    double width = tiles.picture.width() * tiles.xscale, height = tiles.picture.height();
    int last = tiles.picture.frames() - 1;
    for (double column = std::floor((visible.left - tiles.x) / width); tiles.x + column * width < visible.right;
         column++)
        for (double row = std::floor((visible.top - tiles.y) / height); tiles.y + row * height < visible.bottom;
             row++) {
            double left = tiles.x + column * width, top = tiles.y + row * height;
            box part{left, top, left + width, top + height};
            if (!overlap(part, visible)) continue;
            int frame = tiles.frame;
            // The column counts modulo 1024, so the pattern repeats after 1024 tiles;
            // weather_draw_fog wraps its drift by just that width.
            if (frame < 0)
                frame =
                    int(hashed_share(modulo(column, 1024) * 1.37 + modulo(row, 64) * 5.11 + tiles.seed) * (last + 1));
            // The cut-off part is measured on the screen, but the source rectangle is in unscaled
            // picture pixels, hence the division by xscale. The frame is capped for a picture with
            // fewer frames than asked for.
            draw_sprite_part(tiles.picture, std::min(frame, last), (part.left - left) / tiles.xscale, part.top - top,
                             part.width() / tiles.xscale, part.height(), part.left, part.top,
                             {.xscale = tiles.xscale, .alpha = tiles.alpha});
        }
}

// Calls draw(from, to, strength) for a bank from l to r within a..b: its core at once, its soft edges in strips.
template <class Draw>
void in_soft_strips(double l, double r, double soft, double a, double b, double strip, Draw&& draw) {
    double from = std::max(a, l), to = std::min(b, r);
    // A bank narrower than twice soft has no core: core_from is then not below core_to, and the
    // whole of it is drawn as edge strips.
    double core_from = std::clamp(l + soft, a, b), core_to = std::clamp(r - soft, a, b);
    auto edge = [&](double begin, double end) {
        // strip must be above 0 or this loop never ends; both callers set a least size. The last
        // strip is cut short at end.
        for (double at = begin; at < end; at += strip) {
            double next = std::min(at + strip, end), middle = (at + next) / 2;
            double strength = std::min(share((middle - l) / soft), share((r - middle) / soft));
            if (strength > 0.01) draw(at, next, strength);
        }
    };
    if (core_from < core_to) {
        edge(from, core_from);
        draw(core_from, core_to, 1.0);
        edge(core_to, to);
    } else {
        edge(from, to);
    }
}

// A band with soft edges, full height.
void fx_draw_band(double l, double r, double soft, const box& area, color fill, double most) {
    if (r <= area.left || l >= area.right) return;
    // At least 1, because the alpha below divides by it, and at most half the band, so the two
    // slopes never cross.
    double edge = std::max(1.0, std::min(soft, (r - l) / 2));
    // A narrow band is fainter too, so it does not pop up at full strength: with soft 300 and a
    // width of 300 the peak is half of most.
    double peak = most * std::min(1.0, (r - l) / std::max(1.0, 2 * soft));
    vertex corners[8];
    double points[] = {l, l + edge, r - edge, r};
    for (int i = 0; i < 4; i++) {
        double x = std::clamp(points[i], area.left, area.right);
        // Alpha is taken at the clamped x, so a band cut by the area's side keeps its slope there
        // instead of fading anew.
        double alpha = peak * std::min(share((x - l) / edge), share((r - x) / edge));
        corners[2 * i] = {x, area.top, fill, alpha};
        corners[2 * i + 1] = {x, area.bottom, fill, alpha};
    }
    fill_strip(corners);
}

void weather_draw_beams(const box& area, double strength, color warm) {
    const WeatherFx& fx = sky.fx;
    double width = area.width(), top = area.top - 100, length = area.bottom - top;
    double tilt = fx.beam_tilt * length, widest = 0.09 * width;
    // The margin holds the tilt and the widest foot, so a beam is out of sight when it wraps from
    // one side to the other.
    double margin = std::abs(tilt) + widest, span = width + 2 * margin;
    for (int i = 0; i < 4; i++) {
        double raw = (i + 0.5) / 4 * span + fx.beam_off * (0.7 + 0.6 * hashed_share(3.7 * i + 1.1));
        // Each crossing counts as a new cycle and gives the beam another width and brightness.
        // With a width of 1000 and no tilt, span is 1180; raw 1300 is then cycle 1, and the beam
        // stands at -90 + 120 = 30.
        double cycle = std::floor(raw / span), round = modulo(cycle, 997);
        double from = area.left - margin + (raw - cycle * span), to = from + tilt;
        double r1 = hashed_share(3.7 * i + 13.1 * round + 1.1), r2 = hashed_share(5.3 * i + 7.7 * round + 2.2);
        double foot = widest * (0.4 + 0.6 * r2), head = 0.3 * foot;
        double pulse = 0.6 + 0.4 * std::sin(fx.scroll * (0.4 + 0.3 * r1) + 2.1 * i);
        double light = 0.16 * strength * pulse * (0.6 + 0.4 * r1);
        // Black adds nothing in the additive mode set by draw_sun, so the beam fades out towards
        // both sides.
        vertex corners[] = {{from - head, top, black},
                            {to - foot, area.bottom, black},
                            {from, top, mix(black, warm, light)},
                            {to, area.bottom, mix(black, warm, 0.15 * light)},
                            {from + head, top, black},
                            {to + foot, area.bottom, black}};
        fill_strip(corners);
    }
}

void draw_sun(const box& area, bool beams) {
    double height = std::sin(std::numbers::pi * daylight());
    // Full strength is reached once height passes 1/3, at about 7:18, and lost again at about
    // 16:42. In the story daylight() is 1, so height is practically 0 and no sun is drawn.
    double strength = sky.fx.sun * share(3 * height);
    if (strength <= 0.01) return;
    color warm = mix(rgb(255, 160, 80), rgb(255, 240, 190), height);
    fill_box(area, warm, 0.03 * strength);
    blend light{blend_mode::add};
    if (beams) weather_draw_beams(area, strength, warm);
    else fill_gradient(area, mix(black, warm, 0.22 * strength), black);
}

void weather_draw_fog(const box& area) {
    WeatherFx& fx = sky.fx;
    double width = area.width(), soft = std::max(1.0, 0.3 * width);
    double l = area.left + fx.fog_l * width, r = area.left + fx.fog_r * width;
    // Wrapped where the choice of the tiles' frames begins anew, so the pattern never jumps.
    if (double period = spr_fx_fog.width() * 1024; period > 0) {
        // fmod keeps the sign, which is fine for a drift to the left, as the tile choice handles
        // negative columns. The far layer's tiles are 1.6 times as wide, and so is its period.
        fx.fog_x1 = std::fmod(fx.fog_x1, period);
        fx.fog_x2 = std::fmod(fx.fog_x2, period * 1.6);
    }
    lit by_night{world.night ? rgb(140, 136, 170) : white};
    fx_draw_band(l, r, soft, area, world.night ? rgb(96, 96, 136) : rgb(215, 220, 225), 0.22);
    // Driving thickens the fog: at 125 km/h fast is 0.5, and the near layer's alpha rises from 0.4
    // to 0.45.
    double fast = share(std::abs(speed()) / 250);
    in_soft_strips(l, r, soft, area.left, area.right, std::max(8.0, std::floor(width / 40)),
                   [&](double from, double to, double strength) {
                       box columns{from, area.top, to, area.bottom};
                       fx_draw_tiled({.picture = spr_fx_fog,
                                      .x = area.left + fx.fog_x1,
                                      .y = area.top,
                                      .alpha = (0.4 + 0.1 * fast) * strength},
                                     columns, area);
                       fx_draw_tiled({.picture = spr_fx_fog,
                                      .seed = 50,
                                      .x = area.left + fx.fog_x2,
                                      .y = area.top + 90,
                                      .alpha = (0.25 + 0.2 * fast) * strength,
                                      .xscale = 1.6},
                                     columns, area);
                   });
}

void weather_draw_rain(const box& area) {
    const WeatherFx& fx = sky.fx;
    double height = area.height(), soft = std::max(1.0, 0.12 * height);
    // The same strips as for the fog, but laid as rows, since the rain curtain moves up and down.
    in_soft_strips(area.top + fx.rain_top * height, area.top + fx.rain_bot * height, soft, area.top, area.bottom,
                   std::max(6.0, std::floor(height / 30)), [&](double from, double to, double strength) {
                       box rows{area.left, from, area.right, to};
                       // The offset grows without wrapping. That makes no jump, because all tiles
                       // show the one frame for rain_level.
                       fx_draw_tiled({.picture = spr_fx_rain,
                                      .frame = fx.rain_level,
                                      .x = area.left - 160 * fx.scroll,
                                      .y = area.top + 900 * fx.scroll,
                                      .alpha = 0.55 * strength},
                                     rows, area);
                       fx_draw_tiled({.picture = spr_fx_rain,
                                      .frame = fx.rain_level,
                                      .x = area.left - 260 * fx.scroll,
                                      .y = area.top + 1300 * fx.scroll + 77,
                                      .alpha = 0.35 * strength},
                                     rows, area);
                   });
}

// A colour over everything. Two that lie right on each other are drawn as one: every layer of that size is slow.
struct veil {
    color fill = black;
    double alpha = 0;

    // This veil lies on top of below. Alpha 0.2 over 0.1 gives 0.2 + 0.1 * 0.8 = 0.28, with 0.2 /
    // 0.28 = 71% of the colour from the upper one.
    veil over(const veil& below) const {
        double both = alpha + below.alpha * (1 - alpha);
        return {mix(below.fill, fill, both > 0 ? alpha / both : 0), both};
    }
    void draw(const box& area) const {
        if (alpha > 0) fill_box(area, fill, alpha);
    }
};

void weather_draw_area(const box& area, bool beams) {
    const WeatherFx& fx = sky.fx;
    double most = std::max({fx.sun, fx.fog, fx.rain});
    // Judged by the edges, not the level, so a bank still drifting out is drawn to its end.
    bool fog_shows = fx.fog_r > 0 && fx.fog_l < 1;
    bool rain_shows = fx.rain_top < fx.rain_bot && fx.rain_top < 1;
    if (most < 0.005 && !fog_shows && !rain_shows && fx.flash < 0.01) return;
    constexpr double darkness[] = {0.2, 0.28, 0.36};
    veil tint{season_tint[std::clamp(world.state, 1, 4) - 1], most > 0.005 ? 0.1 * most : 0};
    veil gloom{rgb(30, 40, 60), fx.rain > 0.01 ? darkness[fx.rain_level] * fx.rain : 0};
    // Sun and fog belong between tint and gloom, so the tint is drawn now and left empty; over()
    // then returns the gloom unchanged. With neither showing, the two merge into one layer below.
    if (fx.sun > 0.01 || fog_shows) std::exchange(tint, {}).draw(area);
    if (fx.sun > 0.01) draw_sun(area, beams);
    if (fog_shows) weather_draw_fog(area);
    gloom.over(tint).draw(area);
    if (rain_shows) weather_draw_rain(area);
    if (fx.flash > 0.01) fill_box(area, white, 0.8 * fx.flash);
}

// The road is cut into cells, most of which have a puddle; every day they lie elsewhere.
constexpr double cell_width = 650;  // px
constexpr double kerb = -60;        // px from the ground line; no puddle lies higher, against the houses

struct puddle {
    bool there;
    double x, width;
    double below;  // px from the ground line
};

// The same cell, day and state always give the same puddle, which weather_draw_ground and
// weather_puddle_cover depend on. Its middle lies 120 to 530 px into the cell and its width is up
// to 400, so it can reach into a neighbouring cell.
puddle puddle_in(double cell) {
    double seed = 7.31 * cell + 3.17 * world.day + 11.7 * world.state;
    return {hashed_share(seed) < 0.65, cell_width * cell + 120 + 410 * hashed_share(seed + 1.7),
            160 + 240 * hashed_share(seed + 3.1), std::max(kerb, lerp(-100, 50, hashed_share(seed + 5.9)))};
}

void weather_draw_ground() {
    const WeatherFx& fx = sky.fx;
    double ground = weather_ground_y(), wet = fx.wet;
    if (ground < 0 || wet < 0.05) return;
    double grow = wet * wet * (3 - 2 * wet);
    double last = std::floor((view.x + view.width + 250) / cell_width);
    // 250 px is more than a puddle or its rings reach from the middle (at most about 242), so none
    // vanishes while partly in view.
    for (double cell = std::floor((view.x - 250) / cell_width); cell <= last; cell++) {
        puddle here = puddle_in(cell);
        // Puddles lower on the screen are nearer and larger: 300 px wide at below = -25 on a fully
        // wet road gives 150 * 0.9 = 135.
        double rx = here.width / 2 * grow * lerp(0.65, 1.15, (here.below + 100) / 150);
        if (!here.there || rx < 4) continue;
        double x = here.x, y = ground + here.below, ry = std::max(3.0, 0.09 * rx);
        fill_ellipse(x, y, rx, ry, rgb(35, 50, 70), 0.6 * wet);
        fill_ellipse(x, y - 0.3 * ry, 0.85 * rx, 0.45 * ry, rgb(150, 180, 210), 0.4 * wet);
        fill_ellipse(x - 0.1 * rx, y - 0.425 * ry, 0.4 * rx, 0.125 * ry, white, 0.35 * wet);
        for (int ring = 0; fx.rain > 0.2 && ring < 2; ring++) {
            double age = modulo(0.9 * fx.scroll + 4 * hashed_share(5.3 * cell + 1.9 * ring), 1);
            double away = (hashed_share(9.1 * cell + 3.7 * ring) - 0.5) * 1.2 * rx;
            // The ring has faded to nothing at age 1, so its restart at age 0 is not seen.
            draw_ellipse(x + away, y, age * 0.45 * rx, age * 0.45 * ry, white, (1 - age) * 0.5 * fx.rain);
        }
    }
}

double weather_puddle_cover(double x) {
    double cover = 0, cell = std::floor(x / cell_width);
    for (double near_by = cell - 1; near_by <= cell + 1; near_by++) {
        puddle here = puddle_in(near_by);
        if (!here.there) continue;
        // 0 in the middle of the puddle and 1 at 150 px beyond its edge. As that reaches up to 350
        // px, the neighbouring cells are searched too.
        double distance = std::abs(x - here.x) / (here.width / 2 + 150);
        // Puddles far from the ground line count less: halfway out and 30 px off it, the cover is
        // 0.5 * 0.5 = 0.25.
        cover = std::max(cover, share(1 - distance) * share(1 - std::abs(here.below) / 60));
    }
    return cover;
}

}  // namespace

double weather_ground_y() {
    if (in_any_room({"Rua", "Online_Rua", "Praia"}) || in_story()) return 600;
    if (in_any_room({"Autodromo", "Online_Autodromo"})) return 625;
    return -1;
}

double weather_shadow_alpha(double alpha) {
    const WeatherFx& fx = sky.fx;
    return weather_room_active() ? alpha * (1 + 0.5 * fx.sun) * (1 - 0.6 * fx.rain) * (1 - 0.4 * fx.fog) : alpha;
}

// With full sun 60 px at 6 o'clock, 0 at noon and -60 at 18.
double weather_shadow_dx() { return weather_room_active() ? sky.fx.sun * (0.5 - daylight()) * 120 : 0; }

void weather_draw_reflection(const mirrored_car& car) {
    if (weather_ground_y() < 0 || sky.fx.wet < 0.05 || !weather_room_active()) return;
    double alpha = sky.fx.wet * lerp(0.05, 0.18, weather_puddle_cover(car.x));
    // Mirrored at the ground line: with ground 600, a car at y 560 is reflected at 640. The
    // flipped yscale needs the opposite angle as well.
    double y = 2 * car.ground_y - car.y;
    look mirrored{.xscale = car.scale, .yscale = -car.scale, .angle = -car.angle, .tint = car.paint, .alpha = alpha};
    draw_sprite(car.body, car.frame, car.x, y, mirrored);
    mirrored.tint = white;
    draw_sprite(car.overlay, car.frame, car.x, y, mirrored);
    for (const mirrored_wheel& wheel : {car.rear, car.front})
        draw_sprite(car.wheel, car.wheel_frame, wheel.x, 2 * car.ground_y - wheel.y,
                    {.xscale = wheel.scale, .yscale = -wheel.scale, .alpha = alpha});
}

void weather_puddles::draw() { weather_draw_ground(); }

void weather_draw_screen() {
    if (!in_room("Garage")) weather_draw_area(whole_canvas, true);
}

void weather_draw_world(const weather_object& window) {
    if (!in_room("Garage")) return;
    // The window's own picture is the shape of the mask, which must live until the area is drawn,
    // or the weather would cover the whole box.
    mask panes{[&] { window.draw_self(); }};
    weather_draw_area(window.bounds(), false);
}

}  // namespace tavrelo
