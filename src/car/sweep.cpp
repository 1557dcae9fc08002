#include "car/sweep.h"

#include <cmath>

#include "car/physics.h"
#include "engine/numbers.h"
#include "engine/system.h"
#include "frame/dt.h"
#include "frame/transition.h"

namespace tavrelo {

namespace {

// Cars are not heard beyond the curtain.
double faded(double now, double gain) {
    if (leaving_room()) gain = 0;
    glide(now, gain, 0.2);
    return gain == 0 && now < 0.001 ? 0 : now;
}

}  // namespace

void sound_loop::fade_to(double gain) { set_gain(voice_, faded(gain_of(voice_), gain)); }

sweep::sweep(sound what, direction way)
    : voices_{sound_loop{what}, sound_loop{what}}, length_{what.length()}, way_{way} {}

void sweep::follow(double speed) {
    constexpr double every = 125;   // ms
    constexpr double spare = 0.25;  // s at the fast end
    if (last_seek_time_ && now_ms() - last_seek_time_ < every) return;
    // At a steady speed, the same place over and over would beat like a drum.
    double place = std::pow(share(speed), 0.8) * (length_ - spare) * random_real(0.995, 1.005);
    if (way_ == falling) place = length_ - place;
    voice next = voices_[1 - current_channel_].playing();
    if (std::abs(position_of(next) - place) > 0.1) {
        // A jump that is heard clicks: it waits a frame.
        if (second_ != current_channel_) return void(second_ = current_channel_);
        set_position(next, place);
    }
    last_seek_time_ = now_ms();
    current_channel_ = 1 - current_channel_;
    if (gain_ == 0) second_ = current_channel_;
}

// What the voices play differs, so it is their powers that must add up to the same. A short change leaves them little
// time to blur each other.
void sweep::fade_to(double gain) {
    constexpr double change = 3;  // sixtieths of a second
    constexpr double loud = 0.77;
    gain_ = faded(gain_, gain);
    second_ = approach(second_, current_channel_, frame.dt / change);
    set_gain(voices_[0].playing(), loud * gain_ * std::sqrt(1 - second_));
    set_gain(voices_[1].playing(), loud * gain_ * std::sqrt(second_));
}

void sweep::set_pitch(double pitch) {
    for (sound_loop& each : voices_) tavrelo::set_pitch(each.playing(), pitch);
}

double heard_rpm::follow(double rpm, double limit) {
    if (rpm >= limit) {
        corte_timer_ += frame.dt;
        if (corte_timer_ >= 6) corte_timer_ = 0, corte_toggle_ = !corte_toggle_;
        glide(rpm_, corte_toggle_ ? limit : 0.87 * limit, 0.2);
    } else {
        corte_timer_ = 0;
        glide(rpm_, bounded(rpm, 1000, limit), 0.07);
    }
    return share(rpm_ / limit);
}

double sound_limit(double rev_limit) { return rev_limit - 350; }

}  // namespace tavrelo
