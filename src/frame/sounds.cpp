/*
 * Plays sounds at the volume in frontend.audio, fades and loops them, and lets people speak one
 * line at a time. Single lines are found by prefix and number; a person asks all of its own
 * whether one is playing before it begins another.
 */
#include "frame/sounds.h"

#include <fmt/format.h>

#include <algorithm>

#include "ecu/state.h"
#include "engine/numbers.h"
#include "frontend/state.h"

namespace tavrelo {

void play_audio(sound what, double gain) {
    set_gain(what, frontend.audio);
    play(what, {.gain = gain});
}

void play_audio_old(sound what) { play(what, {.gain = frontend.audio}); }

void play_audio_vk(sound what) {
    if (ecu.menuvk <= 0) play_audio(what);
}

void fade_away(sound what, double ms) {
    if (!is_playing(what)) return;
    set_gain(what, 0, ms);
    // This is why it must be called every frame: a single call would turn the sound down but leave
    // it playing unheard.
    if (gain_of(what) <= 0.01) stop(what);
}

void loop_while(bool wanted, sound what) {
    if (!wanted) return fade_away(what, 150);
    // Set in every frame, so a loop wanted again in the middle of its fade comes back without
    // starting over.
    set_gain(what, frontend.audio);
    if (!is_playing(what)) play(what, {.loop = true});
}

sound numbered_sound(std::string_view prefix, int number) {
    char name[64];
    // Prefix and number together are cut off at 64 characters. The text is not terminated; its end
    // is given instead.
    return sound::named({name, fmt::format_to_n(name, sizeof name, "{}{}", prefix, number).out});
}

void play_one_of(std::string_view prefix, int count) { play_audio(numbered_sound(prefix, random_int(1, count))); }

void person::operator()(sound line) {
    constexpr double over_the_music = 1.4;
    // A line that comes while another is playing is dropped, not kept for later.
    if (!speaking()) play_audio(line, over_the_music);
}

void person::one_of(int first, int last) { (*this)(numbered_sound(prefix_, random_int(first, last))); }

const std::vector<sound>& person::lines() {
    // Filled at first need and not in the constructor, since the people are globals. A line with a
    // number beyond count_ would not be noticed by speaking().
    if (all_.empty())
        for (int line = 1; line <= count_; line++) all_.push_back(numbered_sound(prefix_, line));
    return all_;
}

bool person::speaking() {
    return std::ranges::any_of(lines(), [](sound line) { return is_playing(line); });
}

void person::fade_away() {
    // The namespace is needed, as the member of the same name hides the function.
    for (sound line : lines()) tavrelo::fade_away(line, 800);
}

}  // namespace tavrelo
