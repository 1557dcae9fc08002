/*
 * Works out where each part of a car goes and paints the parts in the order its configuration
 * gives. A stance is made first, by own_stance for the player's car and inside draw_other for the
 * rest, and car_drawer then only reads it; the car_style passed along decides shadow, light and
 * effects. Making a stance also writes scale, ride height and angle back into the car_state, so
 * drawing is not free of side effects. Cars drawn by draw_other also share render.sprite_body_ia,
 * the body width left by the one before, which makes the order of drawing matter for their
 * shadows.
 */
#include "render/car.h"

#include <algorithm>
#include <cmath>

#include "car/exhaust.h"
#include "car/road.h"
#include "catalogue/car_models.h"
#include "catalogue/codes.h"
#include "catalogue/wraps.h"
#include "computer/state.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "engine/sprite_fetch.h"
#include "frame/colours.h"
#include "frame/light.h"
#include "frame/weather.h"
#include "garage/state.h"
#include "render/state.h"
#include "workshop/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// What tells the ways apart in which cars are shown.
struct car_style {
    bool own;                       // the player's
    double ground;                  // px from the place of the car down to the road
    double shadow_x, shadow_y;      // its scales, without what the width of the body adds
    double body_widths;             // px of width that add 1 to both
    double alpha_day, alpha_night;  // of the shadow
    bool weather;                   // the sun moves the shadow, the wet road mirrors the car
    bool enchanted = false;         // the console's words make it a ghost or a rainbow
};
constexpr car_style own_car{true, 100, 0.8, 1.5, 2000, 0.35, 0.25, true, true};
constexpr car_style pictured_car{true, 100, 0.8, 1.5, 2000, 0.35, 0.25, true};
// The alphas stay 0, so the common shadow is invisible here and draw_car_wash paints another.
// body_widths is a divisor and must not be left at 0.
constexpr car_style washed_car{.ground = 100, .body_widths = 1};  // has a shadow of its own
constexpr car_style small_car{false, 90, 0.4, 0.7, 1500, 0.25, 0.12, true};
constexpr car_style large_car{false, 90, 0.4, 0.7, 1500, 0.25, 0.12, false};

// Works on a copy of the look, so one placed part can be painted several times with different
// tints, as the windows and the rims are.
void paint(sprite picture, double frame, const placed_part& at, color tint = white, double alpha = 1) {
    look how = at.how;
    how.tint = tint, how.alpha = alpha;
    draw_sprite(picture, frame, at.x, at.y, how);
}

// Some body kits have windows of their own shape.
sprite windows_of(int model, const CarData& build, const CarConfig& config) {
    bool other = (model == 1 && build.carroceria == 3) || (model == 7 && build.carroceria >= 6) || model == 100;
    return other ? sprite{"spr_busca_vidros_sem"} : config.vidros_sprite;
}

double heading(const placed_part& body) { return body.how.xscale < 0 ? -1 : 1; }  // -1 left

// A place that moves with the body, and one that turns with it too.
placed_part beside(const placed_part& body, const point& place, double scale = 1) {
    // x is mirrored for a car that faces left. The offset itself is in px and does not grow with
    // the scale of the body; only the size of the part does.
    return {body.x + place.x * heading(body),
            body.y + place.y,
            {body.how.xscale * scale, body.how.yscale * scale, body.how.angle}};
}
placed_part on_body(const placed_part& body, const point& place, double scale = 1) {
    // The turn is mirrored along with the heading, since beside flips x afterwards. Without it
    // parts of a car facing left would move against the slope of its body.
    return beside(body, rotate_offset(place, body.how.angle * heading(body)), scale);
}

placed_part lamp_on(const placed_part& body, const CarConfig& config, const point& lamp) {
    // hang_body has taken auxiliar_y off the height of the body, and this puts it back. With susp
    // 10 and auxiliar_y 4 the body hangs at 6, and a lamp on a level car is still measured from
    // 10.
    return on_body(body, {lamp.x, lamp.y + config.auxiliar_y});
}

// --- The layers.

class car_drawer {
  public:
    // Keeps references to all it is given, the configuration inside the stance included, so these
    // must live until draw has returned.
    car_drawer(const shown_car& shown, const car_stance& at, const car_style& style)
        : shown_{shown}, build_{shown.build}, at_{at}, config_{at.config}, style_{style} {}

    std::span<const coating> over_paint;

    void draw() {
        lit by_day{room_light()};
        shadow();
        neon();
        // An empty draw order means that there is no car to show, and then its lights stay off
        // too; shadow and neon are drawn all the same.
        bool shines = shown_.car.farol && !config_.draw_order.empty();
        // The player's beams lie under his car, those of other cars are laid over it after the
        // layers.
        if (shines && style_.own) beams();
        for (car_layer each : config_.draw_order)
            if (!style_.enchanted || !desktop.invisible || each == car_layer::wheels) layer(each);
        if (shines && !style_.own) beams();
        if (shines) lamps();
    }

  private:
    const shown_car& shown_;
    const CarData& build_;
    const car_stance& at_;
    const CarConfig& config_;
    const car_style& style_;
    const color coat_ = style_.enchanted && desktop.carrorgb ? color(world.carrorgb_color) : color(build_.carcolor);

    void body(sprite picture, double frame, color tint = white, double alpha = 1) const {
        paint(picture, frame, at_.body, tint, alpha);
    }

    void on_ground(sprite picture, double x, double y, double xscale, double yscale, color tint, double alpha) const {
        // Other cars take the width of the one that was drawn before them.
        double width = style_.own ? config_.body_sprite.width() : render.sprite_body_ia;
        // A wider body widens the shadow: 1000 px at body_widths 2000 add 0.5, so scales of 0.8
        // and 1.5 become 1.3 and 2. A negative width counts as 0.
        double more = std::max(width, 0.0) / style_.body_widths;
        draw_sprite(picture, 0, shown_.x + x, shown_.y + y, {xscale + more, yscale + more, 0, tint, alpha});
    }

    void shadow() const {
        if (style_.own && in_room("Dinamometro")) return;  // it stays on the floor, and the lift draws it
        double alpha = world.night ? style_.alpha_night : style_.alpha_day, aside = 0;
        if (style_.weather) alpha = weather_shadow_alpha(alpha), aside = weather_shadow_dx();
        if (build_.wheeliebar && on_road())
            on_ground("spr_shadow_car", config_.wheeliebar_x + aside, 90 + config_.wheeliebar_y, 0.05, 0.3, white,
                      alpha);
        on_ground("spr_shadow_car", aside, style_.ground, style_.shadow_x, style_.shadow_y, white, alpha);
        if (on_road() || in_any_room({"Posto", "FerroVelho"})) dark_between_wheels();
    }

    // The soft shadow alone is lost under the open sky, and the car would float.
    void dark_between_wheels() const {
        constexpr sprite oval = "spr_shadow_car";
        const double wheelbase = std::abs(at_.front.x - at_.rear.x);
        // Dividing by the width of the picture makes the oval 1.9 wheelbases wide whatever that
        // width is: wheels 200 px apart get 380 px.
        draw_sprite(oval, 0, (at_.front.x + at_.rear.x) / 2, shown_.y + style_.ground - 2,
                    {.xscale = 1.9 * wheelbase / oval.width(), .yscale = 0.7, .alpha = 0.45});
    }

    void neon() const {
        // The value is switch and strength in one: 0 or less is no neon, anything above is its
        // alpha.
        if (build_.neon <= 0) return;
        lit from_itself{white};
        on_ground("spr_neon", 0, style_.ground, 0.7, 1.4, color(build_.corneon), build_.neon);
    }

    // What the lamps throw on the road. They keep to the ride height, whatever lifts the body of the model.
    void beams() const {
        double scale = style_.own ? 2 * at_.body.how.xscale : 1.5;
        shine("spr_front_light", config_.front_light, scale, color(build_.corfarol), config_.front_light.alpha);
        shine("spr_rear_light", config_.rear_light, scale, white, config_.rear_light.alpha);
    }

    // The lamps themselves, bright however dark the car is.
    void lamps() const {
        blend light{blend_mode::add};
        lit from_itself{white};
        paint("spr_front_bright", 0, lamp_on(at_.body, config_, config_.front_bright), color(build_.corfarol), 0.75);
        paint("spr_rear_bright", 0, lamp_on(at_.body, config_, config_.rear_bright), white, 0.75);
    }

    void shine(sprite picture, const beam_place& place, double scale, color tint, double alpha) const {
        lit from_itself{white};
        // Other cars throw their beams by the slope of the car alone, without the rake or wheelie
        // that _angle_car adds for the body.
        double angle = style_.own ? at_.body.how.angle : shown_.car._angle, side = heading(at_.body);
        point at = rotate_offset({place.x, place.y}, angle * side);
        draw_sprite(picture, 0, shown_.x + at.x * side, shown_.y + build_.susp + at.y,
                    {scale * side, scale, angle, tint, alpha});
    }

    void layer(car_layer which) const {
        switch (which) {
            case car_layer::misc2:
                if (style_.weather) reflection();
                // Its foot reaches down behind the wheel.
                if (build_.visual_blower && find_car_model(shown_.model).blower && config_.blower)
                    paint("spr_blower", shown_.car.rpm, on_body(at_.body, *config_.blower));
                body(config_.misc2_sprite, 0);
                if (build_.wheeliebar && on_road()) wheelie_bar();
                break;
            case car_layer::susp:
                body(config_.susp_sprite, 0);
                break;
            case car_layer::exaust:
                // The exhaust belongs to one of two layers. Pipes that run along the body wait for
                // the aero layer, so that the body does not cover them, and the same test there
                // keeps them from being painted twice.
                if (!runs_along_body(build_.escape)) exhaust();
                break;
            case car_layer::wheels:
                wheel(at_.rear, build_.roda, drives(rear_drive));
                // A negative front design means that none was chosen for that axle, and the front
                // wheel takes the rear one.
                wheel(at_.front, build_.roda_dian < 0 ? build_.roda : build_.roda_dian, drives(front_drive));
                break;
            case car_layer::seat:
                paint("spr_car_seat", 0, beside(at_.body, config_.seat));
                break;
            case car_layer::charac:
                for (const occupant& each : shown_.inside)
                    paint(each.picture, each.frame,
                          beside(at_.body, {config_.seat.x + each.x, config_.seat.y + each.y}, each.size));
                break;
            case car_layer::body:
                body(config_.body_sprite, build_.carroceria, coat_);
                // Coatings lie over the paint in the order of the span, but under whatever layers
                // follow, such as wrap or windows.
                for (auto [tint, alpha] : over_paint) body(config_.body_sprite, build_.carroceria, tint, alpha);
                break;
            case car_layer::plot:
                if (build_.plot_index && build_.plot_alpha > 0) wrap();
                break;
            case car_layer::vidros:
                // First the glass, then the film over it in its own tint and strength. Only what
                // the film has above 0.5 is added as a reflection: 0.8 gives 0.3.
                body(windows(), 1);
                body(windows(), 0, color(build_.corinsufilm), build_.a_insufilm);
                if (build_.a_insufilm > 0.5) {  // the denser the film, the more it mirrors
                    blend light{blend_mode::add};
                    body(windows(), 1, white, build_.a_insufilm - 0.5);
                }
                break;
            case car_layer::misc:
                body(config_.misc_sprite, build_.carroceria);
                break;
            case car_layer::aero:
                // One aero part of one model is painted white, which leaves its picture in its own
                // colours instead of those of the car.
                body(config_.aero_sprite, build_.aero, shown_.model == 18 && build_.aero == 3 ? white : coat_);
                if (runs_along_body(build_.escape)) exhaust();
                if (being_chosen(vude_page::exhaust)) mark_exhaust();
                if (build_.visual_inter && config_.inter)
                    paint("spr_intercooler", 0, on_body(at_.body, *config_.inter));
                break;
        }
    }

    void reflection() const {
        auto wheel = [](const placed_part& at) { return mirrored_wheel{at.x, at.y, at.how.xscale}; };
        weather_draw_reflection({
            .ground_y = shown_.y + style_.ground,
            .x = at_.body.x,
            .y = at_.body.y,
            .angle = at_.body.how.angle,
            .scale = at_.body.how.xscale,
            .body = config_.body_sprite,
            .frame = build_.carroceria,
            .paint = coat_,
            .overlay = config_.misc_sprite,
            .rear = wheel(at_.rear),
            .front = wheel(at_.front),
            .wheel = "spr_pneus_og",
            .wheel_frame = 0,
        });
    }

    void wheelie_bar() const {
        placed_part bar = beside(at_.body, {config_.wheeliebar_x, 50 + config_.wheeliebar_y});
        bar.how.angle += 5 + config_.wheeliebar_angle;
        paint("spr_wheelbar", 0, bar);
    }

    void exhaust() const { paint("spr_escape", build_.escape, at_.exhaust); }

    // A record that names no driven wheels has those of its model.
    bool drives(int axle) const {
        // -1 stands for no entry in the build. all_drive answers yes for either axle.
        double drive = build_.tracao == -1 ? shown_.car.drive : build_.tracao;
        return drive == axle || drive == all_drive;
    }

    void wheel(const placed_part& at, double design, bool driven) const {
        // A negative design is the wheel of the model itself. Models count from 1 and frames from
        // 0, hence the - 1 below.
        bool stock = design < 0;
        sprite rim = stock ? sprite{"spr_wheels"} : sprite{"spr_mod_wheels"};
        turning(rim, stock ? shown_.model - 1 : design, at);
        paint("spr_pneus_og", 0, at);
        // With traciona set, slicks or drag tyres are seen on the driven axle only; otherwise on
        // both. The ordinary tyre is already painted beneath them.
        if (build_.traciona && !driven) return;
        if (build_.pneu == slicks) paint("spr_pneus_slick", 0, at);
        if (build_.pneu == drag_tyres) paint("spr_pneu_drag", build_.pneu_texto, at);
    }

    // From 75 km/h on a rim leaves faint copies of itself to both sides.
    void turning(sprite rim, double design, const placed_part& at) const {
        color tint = color(build_.corrodas);
        paint(rim, design, at, tint);
        // Other cars get 0 and so no copies. At 150 km/h speed is 0.5 and there are two pairs:
        // turned by 4 and 8 degrees, enlarged to 1.03 and 1.06, with alpha 0.05 and 0.02.
        double speed = style_.own ? std::clamp(shown_.car.kmh / 300, 0.0, 1.0) : 0;
        int copies = int(4 * speed);
        if (!copies) return;
        blend light{blend_mode::add};
        for (int i = 1; i <= copies; i++)
            for (double turn : {8 * speed * i, -8 * speed * i}) {
                placed_part copy = at;
                copy.how.xscale *= 1 + 0.06 * i * speed, copy.how.yscale *= 1 + 0.06 * i * speed;
                copy.how.angle += turn;
                paint(rim, design, copy, tint, lerp(0.08, 0.02, double(i) / copies));
            }
    }

    // The mechanic's pages show what the player moves.
    bool being_chosen(vude_page::which page) const {
        return style_.own && in_room("Oficina") && workshop.vude_peca == page;
    }

    void mark_exhaust() const {
        // On the mechanic's page the gold mark shows which of the two the player is moving, the
        // pipe or the place of the smoke.
        if (!workshop.ajust_smoke) paint("spr_escape", build_.escape, at_.exhaust, gold, hub.alpha_box);
        else draw_sprite("spr_smoke", 1, at_.smoke.x, at_.smoke.y, {.tint = gold, .alpha = hub.alpha_box});
    }

    // Nothing of a wrap is seen beyond the body, but for a red shade while it is being placed.
    void wrap() const {
        placed_part at = on_body(at_.body, {build_.plot_x, build_.plot_y}, build_.plot_scale);
        at.how.angle += build_.plot_angle;
        // Drawn before the mask exists, as the mask would cut off the very part that shows how far
        // the wrap hangs over.
        if (being_chosen(vude_page::decals)) {
            look shade{at.how.xscale * 1.02, at.how.yscale * 1.02, at.how.angle, rgb(255, 0, 0), 0.4};
            draw_silhouette(plot_sprite(build_), build_.plot_index, at.x, at.y, shade);
        }
        // Cut with the same body frame that the paint uses, so the wrap fits the kit on the car.
        // It holds until the end of the function.
        mask paintwork{[&] { body(config_.body_sprite, build_.carroceria); }};
        paint(plot_sprite(build_), build_.plot_index, at, color(build_.plot_cor), build_.plot_alpha);
    }

    sprite windows() const { return windows_of(shown_.model, build_, config_); }
};

// --- Where everything is.

placed_part hang_body(const shown_car& shown, const CarConfig& config, double yscale) {
    // Writes the height and angle into the car_state as well as returning them. A wheelie of 10
    // degrees lifts the body by 20 px, in whichever direction it leans.
    car_state& car = shown.car;
    car._susp = shown.build.susp - config.auxiliar_y;
    car._angle_car = car._angle + shown.build.susp_angle + car.wheelie_angle;
    return {shown.x, shown.y + car._susp - 2 * std::abs(car.wheelie_angle), {car._scale, yscale, car._angle_car}};
}

placed_part put_wheel(const shown_car& shown, const wheel_place& at, double scale) {
    return {shown.x + at.x, shown.y + at.y, {scale + at.scale_mod, scale + at.scale_mod, at.angle}};
}

constexpr double pipe_scale = 1 / 1.5;

car_stance draw_other(const shown_car& shown, const CarConfig& config, const car_style& style, double yscale,
                      double wheel_scale) {
    double rake = shown.build.susp_angle;
    car_stance at{.config = config};
    at.body = hang_body(shown, config, yscale);
    at.rear = put_wheel(shown, config.rear_wheel, wheel_scale);
    at.front = put_wheel(shown, config.front_wheel, wheel_scale);
    // Pipe and smoke share one place here, and the rake is added to it in px. beside is used and
    // not on_body, so the offset does not turn with the body.
    at.exhaust = at.smoke = beside(at.body, {config.exaust.x + rake, config.exaust.y + rake}, pipe_scale);
    car_drawer{shown, at, style}.draw();
    // Returns before the width is stored and smoke is made, so a car that was not shown leaves the
    // next one the width of the last that was.
    if (config.draw_order.empty()) return at;
    render.sprite_body_ia = config.body_sprite.width();
    smoke_behind(shown.car, at.smoke);
    return at;
}

// Models that have their full size at once when they come into a near lane; the others grow.
void take_near_size(const shown_car& shown) {
    constexpr int models[] = {3, 7, 8, 10, 17, 18, 22, 23};
    if (std::ranges::count(models, shown.model)) shown.car._scale = car_scale(shown.model);
}

}  // namespace

bool fetch_car(int model, const CarData& build) {
    // Only the pictures are wanted here, so any angle will do. The windows go through windows_of,
    // as in drawing, or a kit with other glass would be shown before that was fetched.
    const CarConfig config = get_car_config_ia(model, 0);
    bool all = true;
    // &= and not &&, so that each picture is asked for even when an earlier one is not there yet.
    // The result is true when all three calls say so.
    for (sprite each : {config.body_sprite, windows_of(model, build, config), config.aero_sprite})
        all &= fetch_group_of(each);
    return all;
}

// Angles are in degrees and turn against the clock on a canvas whose y runs down: {10, 0} at 90
// becomes {0, -10}, which is straight up.
point rotate_offset(const point& place, double angle) {
    double turn = radians(angle), cosine = std::cos(turn), sine = std::sin(turn);
    return {place.x * cosine + place.y * sine, place.y * cosine - place.x * sine};
}

// Sets car._scale first, since the body and the wheels are sized by it. Calling this changes the
// car_state even if nothing is drawn.
car_stance own_stance(const shown_car& shown) {
    const CarData& build = shown.build;
    car_state& car = shown.car;
    car._scale = car_scale(shown.model);
    car_stance at{.config = get_car_config(shown.model, car, build.carroceria)};
    at.body = hang_body(shown, at.config, car._scale);

    // Wheels stay on the ground: only a wheelie lifts them, the front one far more.
    double lift = -2 * std::abs(car.wheelie_angle), rake = build.susp_angle, size = car._scale + build.roda_tam;
    // Each wheel is sized by its own tyre pressure, so the two can differ on one car.
    at.rear = put_wheel(shown, at.config.rear_wheel, size + build.psi / 500);
    at.front = put_wheel(shown, at.config.front_wheel, size + build.psi_frente / 500);
    // At a wheelie of 10 lift is -20: the rear wheel ends at -20 + 5 = -15 and the front one at
    // -20 - 22.5 = -42.5.
    at.rear.x += rake, at.rear.y += lift + 0.5 * car.wheelie_angle;
    at.front.x += rake, at.front.y += lift - 2.25 * car.wheelie_angle;

    at.headlight = lamp_on(at.body, at.config, at.config.front_bright);

    constexpr double never_placed = -999;
    // Only x is tested against the mark for a place not set. Smoke without a place of its own
    // comes from the pipe, so it follows a pipe that has been moved.
    bool stock_place = build.escape_x == never_placed;
    point pipe = stock_place ? at.config.exaust : point{build.escape_x, build.escape_y};
    point smoke = build.smoke_x == never_placed ? pipe : point{build.smoke_x, build.smoke_y};
    // Both are placed on the turned body first; the rake and the angle of the pipe come on top,
    // for pipe and smoke alike.
    at.exhaust = on_body(at.body, pipe, pipe_scale), at.smoke = on_body(at.body, smoke);
    for (placed_part* each : {&at.exhaust, &at.smoke})
        each->x += rake, each->y += rake, each->how.angle += build.escape_angle;
    return at;
}

car_stance draw_car(const shown_car& shown) {
    car_stance at = own_stance(shown);
    car_drawer{shown, at, own_car}.draw();
    return at;
}

// The stance is a temporary that the drawer refers to. It lasts to the end of this one expression,
// so draw must not be split off into a second statement.
void draw_car_picture(const shown_car& shown) { car_drawer{shown, own_stance(shown), pictured_car}.draw(); }

void draw_car_wash(const shown_car& shown, std::span<const coating> over_paint) {
    // Painted before the drawer runs, so that it lies beneath the car.
    draw_sprite("spr_car_sombra", 0, shown.x, shown.y + washed_car.ground, {.xscale = 2, .yscale = 2, .alpha = 0.25});
    const car_stance at = own_stance(shown);
    car_drawer drawer{shown, at, washed_car};
    drawer.over_paint = over_paint;
    drawer.draw();
}

car_stance draw_car_ia(const shown_car& shown) {
    return draw_other(shown, get_car_config_ia(shown.model, shown.car.angle), small_car, shown.car._scale, 0.75);
}

car_stance draw_car_ia_RODOVIA(const shown_car& shown) {
    // Must come before _scale is read below, or a model that skips the growing would be drawn once
    // in its old size.
    take_near_size(shown);
    double scale = shown.car._scale;
    return draw_other(shown, get_car_config_RODOVIA(shown.model, shown.car.angle), large_car, scale, scale);
}

car_stance draw_car_ia_HISTORY(const shown_car& shown) {
    take_near_size(shown);
    // Height and wheels are fixed here, so of _scale only the width of the body still depends on
    // it.
    return draw_other(shown, get_car_config_HISTORY(shown.model, shown.car.angle), large_car, 1, 1.12);
}

}  // namespace tavrelo
