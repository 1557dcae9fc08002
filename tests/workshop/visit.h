// A player who has come to the workshop with one car.
#pragma once
#include "../patience.h"
#include "catalogue/original_engines.h"
#include "engine/testing.h"
#include "frontend/state.h"
#include "save/cars.h"
#include "workshop/counter.h"
#include "world/state.h"

namespace tavrelo {

// Sets up the same start for each test, with 10000 in cash that the expected sums count from. The
// car has to be added before it can be selected, and selected before the room is entered.
struct workshop_visit : headless {
    explicit workshop_visit(int model = 1, bool pixels = false) : headless{"Garage", pixels} {
        frontend.criou_personagem = 1;
        frontend.anony = 0;
        frontend.idioma = 1;
        world.hour = 36000;
        world.cash = 10000;
        AddNewCar(model);
        InitializeMissingEngines();
        select_car(0);
        connect_pad(0);
        enter();
    }

    // dyno_visit has its own enter(), but this constructor runs this one, so a dyno visit passes
    // through the workshop first.
    void enter() {
        go_to_room("Oficina");
        frames(50);
    }

    // By the keys, from wherever the flyers' highlight stands.
    void open(vude_page::which page) {
        bool parts = page <= vude_page::suspension;
        // Starts on the opposite flyer, because turning to the wanted one puts the highlight on
        // its first service. The loop can then count from there: a page two after paint takes two
        // presses down.
        workshop.vude_menu = parts ? vude_flyer::paint : vude_flyer::parts;
        frames(11);
        keys({parts ? key::left : key::right});
        for (int i = parts ? vude_page::body_kit : vude_page::paint; i < page; i++) keys({key::down});
        frames(11);
        keys({key::enter});
        frames(until_read);
    }

    void keys(std::initializer_list<button> which) {
        for (button each : which) tap(each), frames(5);
    }
    void say_yes(button with = key::enter) { frames(until_read), keys({key::left, with}); }  // to a question
    void hold(button which, int count) { press(which), frames(count), release(which), frame(); }
    void clicks(std::initializer_list<point> where) {
        for (point each : where) click(each.x, each.y), frames(10);
    }

    static CarData& owned() { return fitting::owned(); }
    // The preview lives in the counter object, so this needs a room that has one.
    static CarData& shown() { return first<vude_counter>()->car.shown; }
};

}  // namespace tavrelo
