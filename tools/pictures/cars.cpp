// car_pictures OUT [MODEL...]: every car model as the game draws it, by day, by night and in the rain. One sheet has
// the player's own car, as bought and with everything fitted; another one the small and large cars of others; a third
// one all body kits and spoilers, by day.
#include <fmt/format.h>

#include <algorithm>
#include <filesystem>

#include "engine/testing.h"
#include "frame/text.h"
#include "frame/weather.h"
#include "render/car.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

CarData as_bought(int number) {
    constexpr color paints[] = {rgb(255, 255, 255), rgb(232, 186, 32), rgb(30, 80, 190), rgb(190, 35, 40)};
    CarData car;
    car.carcolor = paints[number % 4];
    return car;
}

// Another choice for each model.
CarData fully_fitted(int model) {
    CarConfig config = get_car_config(model, {});
    // One number further on gives the fitted car another paint than the bought one beside it:
    // model 5 is bought in paint 1 and fitted in paint 2.
    CarData car = as_bought(model + 1);
    // Frame 0 is left out, so with 5 frames model 6 gets 1 + 6 % 4 = 3. The max() keeps the
    // divisor from being 0 when there is just one frame.
    car.carroceria = 1 + model % std::max(1, config.body_sprite.frames() - 1);
    car.aero = 1 + model % std::max(1, config.aero_sprite.frames() - 1);
    car.roda = car.roda_dian = model;
    // The remainder plus 1 runs from 1 to 24, and from 1 to 21 on the next line, so neither is
    // ever 0.
    car.escape = 1 + model % 24;
    car.plot_index = 1 + model % 21;
    car.neon = 0.6, car.corneon = rgb(60, 220, 255);
    car.wheeliebar = car.visual_inter = car.visual_blower = 1;
    car.pneu = 2 + model % 2;
    car.susp = 6;
    return car;
}

// Rivals and traffic wear kits and spoilers, but nothing that only the player can fit.
CarData of_somebody(int model) {
    CarData car = fully_fitted(model);
    car.neon = car.plot_index = car.wheeliebar = car.visual_inter = car.visual_blower = 0;
    car.susp = 10;
    return car;
}

enum class sheet_of { own, others, kits };

// One object draws all the sheets. main() sets model and shown and then runs a frame, in which
// end_step() sizes the view and draw() fills it.
struct car_sheet : object {
    int model = 1;
    sheet_of shown = sheet_of::own;

    void end_step() override {
        double size = shown == sheet_of::kits ? 1.75 : 1.25;  // so that spoilers and lights have room
        // The layout below is worked out from view.width and view.height, so it follows the size
        // chosen here.
        view = {0, 0, size * canvas_width, size * canvas_height};
    }

    void draw() override { shown == sheet_of::kits ? draw_kits() : draw_times(); }

  private:
    void draw_kits() const {
        constexpr color paints[] = {rgb(244, 242, 238), rgb(255, 198, 58), rgb(47, 98, 176)};
        world.night = 0;
        fill_box({0, 0, view.width, view.height}, rgb(153, 163, 168));
        for (int kit = 0; kit < 4; kit++)
            for (int column = 0; column < 3; column++) {
                CarData build;
                build.carcolor = paints[column];
                // Kit and spoiler share one number, so the four rows show 0 to 3 of both, each in
                // three paints.
                build.carroceria = build.aero = kit;
                car_state car;
                // Adding a half puts each car in the middle of its column, at 1/6, 3/6 and 5/6 of
                // the width.
                draw_car({model, build, car, view.width * (column + 0.5) / 3, view.height * (kit + 1) / 4 - 115, {}});
            }
    }

    void draw_times() const {
        constexpr const char* times[] = {"by day", "by night", "in the rain"};
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 2; column++) {
                double width = view.width / 2, height = view.height / 3;
                double left = column * width, top = row * height, road = top + height - 46;
                bool night = row == 1, rain = row == 2;
                // Night and weather have to be set before anything in the cell is drawn; show()
                // also reads world.night to switch on the headlights.
                world.night = night;
                sky.fx = {.rain = rain ? 1. : 0., .wet = rain ? 1. : 0.};
                // Keeps the sky and the street from running into the neighbouring cells.
                clip part{{left, top, left + width, top + height}};
                draw_sprite("rua_ceu", night, left, top - 100);
                draw_sprite("rua_abandonada", night, left, road - 170);
                const char* what = show(column, left + width / 2, road);
                draw_text_outline(left + 8, top + 6, fmt::format("{}  {}, {}", model, what, times[row]), black, white,
                                  1, {.h = halign::left, .v = valign::top});
            }
        // The last row leaves the rain on, so it is taken back here. world.night needs no such
        // step, as that row is by day.
        sky.fx = {};
    }

    // Draws the car of one cell and returns the words for its caption, which the caller then
    // writes on top. For the player's own car the column chooses between bought and fitted; for
    // others the build is the same and only the size and the way of drawing differ.
    const char* show(int column, double x, double road) const {
        bool own = shown == sheet_of::own;
        CarData build = !own ? of_somebody(model) : column ? fully_fitted(model) : as_bought(model);
        car_state car;
        car.farol = world.night != 0;
        occupant driver{own ? sprite{"spr_homem_cap"} : sprite{"spr_homem_cap2"}, 1};
        if (own) {
            // Column 0 stands still and column 1 runs at 160, as the captions say.
            car.kmh = 160 * column;
            // draw_car() returns where the smoke belongs on this car, so the smoke can only be
            // drawn after it.
            smoke(draw_car({model, build, car, x, road - 100, {&driver, 1}}), 1);
            return column ? "everything fitted, at 160 km/h" : "as bought";
        }
        if (model == 60) {  // the police cars of the story's street
            // These values replace the kit, paint and suspension from of_somebody(). The second
            // column takes number 601 and a scale of -1, and both return before any smoke is
            // drawn.
            build.carroceria = 1, build.carcolor = white, build.susp = 8, car._scale = column ? -1 : 1;
            draw_car_ia_HISTORY({column ? 601 : 60, build, car, x, road - 90});
            return "police";
        }
        // The scale and the drawing function belong together, so both are chosen by the same
        // column.
        car._scale = column ? car_scale(model) : car_scale_ia(model);
        auto draw_it = column ? draw_car_ia_RODOVIA : draw_car_ia;
        smoke(draw_it({model, build, car, x, road - 90, {&driver, 1}}), 0.5);
        return column ? "large" : "small";
    }

    static void smoke(const car_stance& at, double size) {
        draw_sprite("spr_smoke", 2, at.smoke.x, at.smoke.y, {size, size, 0, white, 0.5});
    }
};

}  // namespace

int main(int count, char** arguments) {
    if (count < 2) return 2;
    std::string out = arguments[1];
    std::filesystem::create_directories(out);
    std::vector<int> wanted;
    for (int i = 2; i < count; i++) wanted.push_back(std::stoi(arguments[i]));

    headless game{"Rua", true};
    auto& sheet = create<car_sheet>();
    game.frames(120);  // until the curtain has opened
    for (sheet.model = 1; sheet.model <= 102; sheet.model++) {
        // Numbers without anything to draw are gaps in the range and get no sheets.
        if (get_car_config(sheet.model, {}).draw_order.empty()) continue;
        // An empty list means that all models are wanted.
        if (!wanted.empty() && !std::ranges::count(wanted, sheet.model)) continue;
        for (auto [shown, name] :
             {std::pair{sheet_of::own, ""}, {sheet_of::others, "-other"}, {sheet_of::kits, "-kits"}}) {
            sheet.shown = shown;
            // The new model and sheet show only after a frame has been drawn, so this has to come
            // before the screenshot.
            game.frame();
            // Three digits keep the files in order of model, as in car-007-kits.png.
            game.screenshot(fmt::format("{}/car-{:03}{}.png", out, sheet.model, name));
        }
    }
}
