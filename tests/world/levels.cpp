// How loud the real mix is.
#include <gtest/gtest.h>

#include <cmath>

#include "../race/street.h"
#include "frame/sounds.h"

using namespace tavrelo;

namespace {

struct level {
    double rms, peak;  // dBFS
};

level listen(street& game, int seconds) {
    double sum = 0, count = 0, peak = 0;
    for (int i = 0; i < 10 * seconds; i++) {
        game.frame(6);
        for (double sample : heard_sound()) sum += sample * sample, count++, peak = std::max(peak, std::abs(sample));
    }
    return {10 * std::log10(sum / count), 20 * std::log10(peak)};
}

}  // namespace

TEST(levels, are_those_of_other_programs_and_never_clip) {
    street game;
    start_audio_in_memory(asset_path("sounds"));
    frontend.audio = 0.5, frontend.music = 0.35;  // as they come
    for (const char* room : {"Bar", "Oficina", "Garage"}) {
        go_to_room(room);
        listen(game, 3);
        EXPECT_NEAR(listen(game, 10).rms, -22, 3) << room;
    }

    frontend.audio = frontend.music = 1;
    listen(game, 2);
    for (int line = 1; line <= 4; line++) play_audio(numbered_sound("snd_pipoco_", line), 2);
    const level loudest = listen(game, 2);
    EXPECT_GT(loudest.rms, -18);
    EXPECT_LE(loudest.peak, 0);
}
