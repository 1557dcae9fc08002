/*
 * Tells whether a bar game is in play, settles its stake against world.cash with a toast for the
 * result, and steps the camera that the bar games look through.
 */
#include "places/bar/games.h"

#include "engine/room.h"
#include "frame/dt.h"
#include "places/bar/toasts.h"
#include "places/state.h"
#include "race/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<camera_dardos> kind{"camera_dardos"};

}  // namespace

bool bar_game_runs() { return !places.dardos_info && !places.flip_info && !frontend.esc && race.lose == still_playing; }

void settle_stake(bool won) {
    // A lost stake of 100 takes 100 from the cash; at 99 the cash stays as it is, but the toast
    // still appears.
    if (places.dardos_value >= least_stake) world.cash += won ? places.dardos_value : -places.dardos_value;
    show_toast(won ? dardos_info_3::won : dardos_info_3::lost);
}

void camera_dardos::step() {
    ease(x, xstart, 0.1);
    ease(y, ystart, 0.1);
    view.x = x - view.width / 2;
    view.y = y - view.height / 2;
    jitter();
}

void DardosShake(double length, double time) {
    if (first<camera_dardos>()) ScreenShake(length, time);
}

}  // namespace tavrelo
