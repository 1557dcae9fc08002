/*
 * Shows the workshop's flyers and the page that one of them opens, and handles the way from one to
 * the other. workshop.vude_menu decides whether anything is drawn, and workshop.vude_peca whether
 * it is the flyers or a page. All pages work on the same fitting, which open() resets to the owned
 * car, and the car drawn on the stage is the one tried on. Input is handled while drawing: a page
 * gets its turn at the presses before the way back is asked for.
 */
#include "workshop/counter.h"

#include "engine/room.h"
#include "frame/cash_box.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "player/player.h"
#include "player/state.h"
#include "render/car.h"
#include "workshop/purchase_flash.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<vude_counter> kind{"vude_counter"};
const screen_flag is_open{[] { return workshop.vude_menu != vude_flyer::none; }, holds::everything,
                          [] { workshop.vude_menu = vude_flyer::none, workshop.vude_peca = vude_page::none; }};

}  // namespace

void vude_counter::created() {
    workshop.ajust_smoke = false;
    if (room_layer* dusk = find_layer("Night")) dusk->visible = world.night;
}

void vude_counter::draw() {
    // Runs down without a menu too. From 1 it reaches 0 once frame.dt has added up to 10.
    car.vude_delay = approach(car.vude_delay, 0, 0.1 * frame.dt);
    if (!workshop.vude_menu) return;
    if (workshop.vude_peca == vude_page::none) {
        if (auto page = _flyers.run(car); page != vude_page::none) open(page);
    } else {
        draw_stage();
        if (_catalogue) run_catalogue_page();
        else run_other_page();
    }
    // What is covered is not drawn.
    if (room_layer* room = find_layer("Room")) room->visible = !workshop.vude_menu;
}

void vude_counter::answered(const answer& picked) { decal_page::take_in(picked); }

void vude_counter::open(vude_page::which page) {
    if (page == vude_page::exhaust) exhaust_editor::place_tip();
    if (page == vude_page::decals) _decals.open();
    // Must be set before _colours.open(), which finds the colour's field by it.
    workshop.vude_peca = page;
    car.shown = car.owned();
    car.vude_delay = 1;
    if (colour_shop::sells(page)) _colours.open(car);
    if (vude_pecas::sells(page)) _catalogue.emplace(car, page);
    play_audio("snd_paper_alt");
}

void vude_counter::leave() {
    // Asked before vude_peca is cleared, or the colour shop would not be closed.
    if (colour_shop::sells(workshop.vude_peca)) _colours.close();
    _catalogue.reset();
    workshop.vude_peca = vude_page::none;
}

// The room's player is never seen: the car that is tried on stands in his place.
void vude_counter::draw_stage() const {
    draw_sprite("spr_vude_prev", 0, 640, 360);
    if (const player* place = first<player>()) draw_car({save.carro, car.shown, driving, place->x, place->y});
}

// The button is asked first, so it is drawn even while the car is not ready; only its click is
// then ignored.
bool vude_counter::exit_clicked() const { return page_exit_button() && car.ready(); }

void vude_counter::run_catalogue_page() {
    vude_page::which page = workshop.vude_peca;
    vude_pecas& catalogue = *_catalogue;
    bool browsing = !(page == vude_page::decals && _decals.shows_imported());
    catalogue.count_down();
    if (browsing) catalogue.read_keys(), catalogue.draw();
    if (browsing || !frontend.sandbox) draw_cash_box();
    // Until the catalogue is idle the page's tools and the exit are withheld. Only the decals can
    // be left.
    if (!catalogue.idle()) {
        // leave() destroys what `catalogue` refers to, so it must not be used after this.
        if (page == vude_page::decals && take_page_back()) leave();
        return;
    }

    if (page == vude_page::body_kit) _switches.run_for_body(car);
    if (page == vude_page::wheels) _switches.run_for_wheels(car, catalogue);
    if (page == vude_page::exhaust && catalogue.can_be_placed()) _exhaust.run(car);
    if (page == vude_page::decals) _decals.run(car, catalogue.can_be_placed(), *this);

    bool clicked = exit_clicked();
    if (browsing) catalogue.follow_pointer();  // last: it takes every press that is left
    if (!clicked && !take_page_back()) return;
    leave();
    car.vude_delay = 1;
}

void vude_counter::run_other_page() {
    // While a purchase message is up the page's controls are neither drawn nor run, but the player
    // can still leave.
    if (!first<dinheiro_insu>()) {
        if (workshop.vude_peca == vude_page::suspension) _suspension.run(car);
        else _colours.run(car);
    }
    if (!frontend.sandbox) draw_cash_box();
    if (exit_clicked()) {
        leave();
        car.vude_delay = 1;
    } else if (take_page_back()) {
        leave();
    }
}

}  // namespace tavrelo
