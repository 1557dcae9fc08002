#include "frame/sounds.h"

#include <fmt/format.h>

#include <algorithm>

#include "ecu/state.h"
#include "engine/numbers.h"
#include "frontend/state.h"

namespace tavrelo {

void play_audio(sound what) {
    set_gain(what, frontend.audio);
    play(what);
}

void play_audio_old(sound what) { play(what, {.gain = frontend.audio}); }

void play_audio_vk(sound what) {
    if (ecu.menuvk <= 0) play_audio(what);
}

void play_one_of(std::string_view prefix, int count) {
    play_audio(sound::named(fmt::format("{}{}", prefix, random_int(1, count))));
}

void person::operator()(sound line) {
    if (!speaking()) play_audio(line);
}

bool person::speaking() {
    if (all_.empty())
        for (int line = 1; line <= lines_; line++) all_.push_back(sound::named(fmt::format("{}{}", prefix_, line)));
    return std::any_of(all_.begin(), all_.end(), [](sound line) { return is_playing(line); });
}

}  // namespace tavrelo
