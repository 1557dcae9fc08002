// car_pictures OUT [MODEL...]: every car model as the game draws it, two sheets each: the player's own car, and the
// small and large ones of others. As bought and with everything fitted, by day, by night and in the rain.
#include <fmt/format.h>

#include <algorithm>
#include <filesystem>
#include <functional>

#include "catalogue/car_models.h"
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
    CarData car = as_bought(model + 1);
    car.carroceria = 1 + model % std::max(1, config.body_sprite.frames() - 1);
    car.aero = 1 + model % std::max(1, config.aero_sprite.frames() - 1);
    car.roda = car.roda_dian = model;
    car.escape = 1 + model % 24;
    car.plot_index = 1 + model % 21;
    car.neon = 0.6, car.corneon = rgb(60, 220, 255);
    car.wheeliebar = car.visual_inter = car.visual_blower = 1;
    car.pneu = 2 + model % 2;
    car.susp = 6;
    return car;
}

enum weather { day, night, rain };

struct car_sheet : object {
    int model = 1;
    bool own = true;

    void end_step() override { view = {0, 0, 1600, 900}; }

    void draw() override {
        if (own) {
            show_own(0, "as bought", day, as_bought(model));
            show_own(1, "everything fitted, at 160 km/h", day, fully_fitted(model), 160);
            show_own(2, "by night", night, as_bought(model));
            show_own(3, "in the rain", rain, fully_fitted(model));
        } else {
            CarData lowered = as_bought(model), fitted = fully_fitted(model);
            lowered.susp = fitted.susp = 15;
            fitted.neon = fitted.plot_index = fitted.wheeliebar = fitted.visual_inter = fitted.visual_blower = 0;
            show_other(0, "small, by day", day, fitted, draw_car_ia, car_scale_ia(model), "spr_driver_ia");
            show_other(1, "small, by night", night, lowered, draw_car_ia, car_scale_ia(model), "spr_driver_ia");
            show_other(2, "large, by day", day, fitted, draw_car_ia_RODOVIA, car_scale(model), "spr_homem_cap2");
            show_other(3, "large, by night", night, lowered, draw_car_ia_RODOVIA, car_scale(model), "spr_homem_cap2");
        }
        sky.fx = {};
    }

  private:
    void show_own(int place, const char* label, weather sky, const CarData& build, double kmh = 0) {
        car_state car{.autorized_blower = find_car_model(model).blower, .kmh = kmh, .farol = sky == night};
        occupant driver{"spr_homem_cap", 1};
        show(place, label, sky, [&](double x, double road) {
            placed_part smoke = draw_car({model, build, car, x, road - 100, {&driver, 1}}).smoke;
            draw_sprite("spr_smoke", 2, smoke.x, smoke.y, {.alpha = 0.5});
        });
    }

    void show_other(int place, const char* label, weather sky, const CarData& build,
                    car_stance (*draw_it)(const shown_car&), double scale, sprite who) {
        car_state car{._scale = scale, .farol = sky == night};
        occupant driver{who, 1};
        show(place, label, sky, [&](double x, double road) {
            placed_part smoke = draw_it({model, build, car, x, road - 90, {&driver, 1}}).smoke;
            draw_sprite("spr_smoke", 2, smoke.x, smoke.y, {0.5, 0.5, 0, white, 0.5});
        });
    }

    // On a quarter of the sheet, a little smaller than in the game, so that the lights have room.
    void show(int place, const char* label, weather now, const std::function<void(double x, double road)>& car) {
        double width = view.width / 2, height = view.height / 2;
        double left = place % 2 * width, top = place / 2 * height, road = top + 340;
        world.night = now == night;
        sky.fx = {.rain = now == rain ? 1. : 0., .wet = now == rain ? 1. : 0.};
        clip quarter{{left, top, left + width, top + height}};
        draw_sprite("rua_ceu", now == night, left, top);
        draw_sprite("rua_abandonada", now == night, left, road - 170);
        car(left + width / 2, road);
        draw_text_outline(left + 8, top + 6, fmt::format("{}  {}", model, label), black, white, 1,
                          {.h = halign::left, .v = valign::top});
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
        if (get_car_config(sheet.model, {}).draw_order.empty()) continue;
        if (!wanted.empty() && !std::ranges::count(wanted, sheet.model)) continue;
        for (bool own : {true, false}) {
            sheet.own = own;
            game.frame();
            game.screenshot(fmt::format("{}/car-{:03}{}.png", out, sheet.model, own ? "" : "-other"));
        }
    }
}
