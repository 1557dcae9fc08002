#include "car/sweep.h"

#include <cmath>

#include "car/physics.h"
#include "engine/numbers.h"
#include "engine/system.h"
#include "frame/dt.h"
#include "frame/transition.h"

namespace tavrelo {

// Cars are not heard beyond the curtain.
void sound_loop::fade_to(double gain) {
    double now = gain_of(voice_);
    if (leaving_room()) gain = 0;
    glide(now, gain, 0.2);
    set_gain(voice_, gain == 0 && now < 0.001 ? 0 : now);
}

sweep::sweep(sound what, direction way)
    : voices_{sound_loop{what}, sound_loop{what}}, length_{what.length()}, way_{way} {}

void sweep::follow(double speed) {
    constexpr double every = 125;   // ms
    constexpr double spare = 0.25;  // s at the fast end
    if (last_seek_time_ && now_ms() - last_seek_time_ < every) return;
    double place = std::pow(share(speed), 0.8) * (length_ - spare);
    if (way_ == falling) place = length_ - place;
    voice next = voices_[1 - current_channel_].playing();
    if (std::abs(position_of(next) - place) > 0.2) {
        if (gain_of(next) > 0) return set_gain(next, 0);  // a jump that is heard clicks: it waits a frame
        set_position(next, place);
    }
    last_seek_time_ = now_ms();
    volumes_[current_channel_] = 0;
    current_channel_ = 1 - current_channel_;
    volumes_[current_channel_] = 1;
}

void sweep::quieten(double factor) {
    for (double& volume : volumes_) volume *= factor;
}

void sweep::fade(double gain) {
    for (int each : {0, 1}) voices_[each].fade_to(volumes_[each] * gain);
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
