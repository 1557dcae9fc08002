/*
 * Fills a computer-driven or parked car with its model's data, passes its build and place to a
 * drawing function, and plays the street's one music track as loud as the nearest parked car
 * allows. become() replaces the whole car state, so parts and paint must be set after it. The
 * stance returned by a draw is kept and handed out until the next draw.
 */
#include "ai/ai_car.h"

#include <algorithm>
#include <cmath>

#include "ai/state.h"
#include "car/physics.h"
#include "catalogue/ai_cars.h"
#include "engine/audio.h"
#include "engine/numbers.h"
#include "frontend/state.h"
#include "player/cam.h"
#include "player/driven_car.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<street_music> music_kind{"street_music"};

constexpr sound street_track = "msc_diduzuz_1";

}  // namespace

void ai_car::become(int model) {
    car = {};
    GetCarIA(car, carro = model);
    picture = car.picture;
    car.build.model_id = model;
    car.build.tracao = car.drive;
    car.build.rpm = car.max_rpm;
    car.build.fuel = 2;
    // Picked by the driven wheels, so it has to follow GetCarIA(), which fills car.drive. cruise()
    // adds it to the pull.
    car._others_aderencia = by_level({0., 0.65, 1.5, 2.55}, car.drive);
    car._scale = car_scale_ia(model);
}

double ai_car::front_hub() const { return x + get_car_config_ia(carro, 0).front_wheel.x; }

void ai_car::draw_car_with(car_stance (*way)(const shown_car&), sprite other_driver) {
    occupant driver{"spr_driver_ia", double(character)};
    if (other_driver) driver = {other_driver};
    if (world.evento_natal) driver.picture = "spr_papainoel", driver.size = 0.25;
    drawn_ = way({carro, car.build, car, x, y, {&driver, character ? 1u : 0u}});
}

void street_music::step() {
    constexpr double reach = 1000;  // px
    // He hears what the camera shows him: the parked cars stand far from his own.
    const cam* camera = first<cam>();
    const object* listener = camera && camera->framed ? camera->framed.get() : first<driven_car>();
    // A car 250 px away counts 0.75; one beyond 1000 px goes negative and loses to this 0. With
    // frontend.esc set it stays 0 and the music fades out.
    double loudest = 0;
    for (const ai_car* each : all<ai_car>())
        if (listener && each != ai.rival.get() && !frontend.esc)
            loudest = std::max(loudest, 1 - std::hypot(each->x - listener->x, each->y - listener->y) / reach);
    music_vol_atual = approach(music_vol_atual, loudest * frontend.music, 0.005);
    if (music_vol_atual <= 0.001) return stop(street_track);
    set_gain(street_track, music_vol_atual);
    if (!is_playing(street_track)) play(street_track, {.loop = true, .priority = 10});
}

void street_music::removed() { stop(street_track); }

}  // namespace tavrelo
