/*
 * Builds a waiting rival's car once, in created(), and afterwards moves it in step() only where
 * the room calls for it. Model, parts and fitting all follow the one rule set parked, and
 * parked_rival() finds a rival again by his place.
 */
#include "ai/ia_opponent.h"

#include "ai/builder.h"
#include "ai/cruising.h"
#include "engine/room.h"
#include "frontend/state.h"
#include "highway/dodging.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<ia_opponent> kind{"ia_opponent", {{"_type", &ia_opponent::_type}}};

constexpr int weak[] = {50, 51, 52, 53}, middle[] = {50, 51, 55, 56, 57, 58, 59}, strong[] = {54, 55, 56, 59};
constexpr build_rules parked{
    .more_weak = weak, .more_middle = middle, .more_strong = strong, .minds_all_wheels = false, .bet_percent = 40};

}  // namespace

void ia_opponent::created() {
    become(pick_model(parked));
    dress(*this);
    // Only the bet flag is kept from the result; apply_parts then works on the same car under the
    // same rules.
    _apostado = draw_parts(car, parked)._apostado;
    apply_parts(car, parked);
    car.farol = world.night;
    if (in_room("Avenida")) join_traffic(*this);
}

// At the speedway they warm up where they stand.
void ia_opponent::step() {
    // A pause stops both kinds of movement.
    if (!frontend.esc && !in_any_room({"Rua", "Praia"})) cruise(car);
    if (!frontend.esc && in_room("Avenida")) roll_with_traffic(*this);
}

ia_opponent* parked_rival(int place) {
    for (ia_opponent* each : all<ia_opponent>())
        if (each->_type == place) return each;
    return nullptr;
}

}  // namespace tavrelo
