/*
 * Moves a sign towards the player with the road and calls passed while his car is under it in the
 * right lane. Creating a gate rolls the lane into the shared highway state, where the display and
 * the marks on the asphalt read it. The camera compares speeds, ends the run and settles fine and
 * followers; the exit changes the room.
 */
#include "highway/gates.h"

#include <cmath>

#include "ai/state.h"
#include "car/physics.h"
#include "car/road.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/transition.h"
#include "frontend/state.h"
#include "highway/lanes.h"
#include "highway/state.h"
#include "player/driven_car.h"
#include "player/state.h"
#include "race/prizes.h"
#include "world/achievements.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr double roadside = 452;                    // y at which the post stands
constexpr double lane_middles[] = {498, 590, 688};  // y on the asphalt
constexpr double mark_length = 420, marks = 8;      // px; so many lead up to it

bool in_view(double x) { return x > view.x - 600 && x < view.x + view.width + 600; }

}  // namespace

void gate::created() {
    highway.radar_faixa = random_int(1, 3);
    image = world.night;
}

void gate::step() {
    // Moves before the early return, so the sign stays with the road even after the run has ended.
    x -= road_speed() * frame.dt;
    const object* own = first<driven_car>();
    if (!own || ai.radar_multa || frontend.esc) return;
    const box car = own->bounds().grown(16);
    if (x >= car.left && x <= car.right && driving.rodovia_pos == highway.radar_faixa) passed();
    // Only a gate left behind is removed; a new one starts far beyond the view and has to survive.
    if (x < 0 && beyond_the_ends(*this)) remove();
}

void gate::draw() {
    // The marks run from the sign back towards the player, the last at 7 * 420 = 2940 px, fading
    // from 0.85 to 0.29.
    for (int each = 0; each < marks; each++)
        if (double at = x - each * mark_length; in_view(at))
            draw_sprite("spr_rodovia_seta", 0, at, lane_middles[highway.radar_faixa - 1],
                        {.tint = how.tint, .alpha = 0.85 - 0.08 * each});
    if (in_view(x)) draw_sprite(picture, image, x, roadside);
}

void colision_RADAR::created() {
    // Replaces the target of the camera before; aim_speed_camera lowers it if the car can't reach
    // it.
    highway.radar_alvo = random_int(100, 350);
    gate::created();
    picture = "spr_rodovia_radar", how.tint = amber;
}

void colision_RADAR::draw() {
    gate::draw();
    if (!in_view(x)) return;
    draw_text_t_color(x - 150, roadside - 182, number_text(highway.radar_alvo), 1, 1, 0, ink,
                      {.face = &Montserrat_Italic2});
}

void colision_RADAR::passed() {
    constexpr double price_of_a_litre[] = {0, 6.28, 4.47, 13.75, 120};  // by the kind of fuel
    // Too slow leaves everything as it is, and a later frame under the sign may still succeed.
    if (driving.kmh < highway.radar_alvo) return;
    driving.radar_feedback = 1;
    // gate::step stops at this flag, so fine and followers are counted once.
    ai.radar_multa = highway.scored = true;
    ai.fuga = 0;
    play_audio("snd_photo");
    // Millilitres become litres: 2500 ml at 6.28 cost 15.70.
    highway._total_fuel = driving.fuel_consumed_ml / 1000 * by_level(price_of_a_litre, driving.build.fuel);
    highway.radar_kmh = driving.kmh;
    count_victory();
    if (driving.kmh >= 250) grant(achievement::speed_photo);
    highway._phone_money = -pay_speeding_fine(highway.radar_alvo);
    highway._phone_moral = win_photo_followers(highway.radar_alvo);
}

void colision_PRAIA::created() {
    gate::created();
    picture = "spr_rodovia_saida", how.tint = mint;
}

void colision_PRAIA::passed() {
    // Called in each frame under the sign, so a change already under way must not be started
    // again.
    if (!leaving_room()) change_room("Praia");
}

}  // namespace tavrelo
