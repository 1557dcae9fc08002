// How loud the real mix is.
#include <gtest/gtest.h>

#include <chrono>
#include <cmath>
#include <thread>

#include "../race/street.h"
#include "frame/sounds.h"

using namespace tavrelo;

namespace {

struct level {
    double rms, peak;  // dBFS
};

// A frame of step 6 is a tenth of a second, so ten make one. The mean square is a power and takes
// 10 times the logarithm, the peak is an amplitude and takes 20. Silence gives minus infinity.
level listen(street& game, int seconds) {
    double sum = 0, count = 0, peak = 0;
    for (int i = 0; i < 10 * seconds; i++) {
        game.frame(6);
        for (double sample : heard_sound()) sum += sample * sample, count++, peak = std::max(peak, std::abs(sample));
    }
    return {10 * std::log10(sum / count), 20 * std::log10(peak)};
}

// Ten seconds at a steady speed.
struct cruise {
    double rms;      // dBFS
    double flutter;  // how far the levels of its twentieths of a second lie apart, as a share of them

    // Each of the 200 rounds is three frames, a twentieth of a second. flutter is the standard
    // deviation of their levels divided by the mean: levels of 1 and 3 in turn have mean 2, mean
    // square 5, deviation 1 and so a flutter of 0.5.
    cruise(street& game, double rpm) {
        double sum = 0, squares = 0;
        for (int i = 0; i < 200; i++) {
            double power = 0;
            for (int frame = 0; frame < 3; frame++) {
                // Set again before each frame, so that the car's own motion cannot shift the
                // engine's pitch.
                driving.rpm = rpm, driving.kmh = 60;
                game.frame();
                for (double sample : heard_sound()) power += sample * sample / 4800;
            }
            sum += std::sqrt(power) / 200, squares += power / 200;
        }
        rms = 10 * std::log10(squares), flutter = std::sqrt(squares - sum * sum) / sum;
    }
};

}  // namespace

TEST(levels, are_those_of_other_programs_and_never_clip) {
    street game;
    start_audio_in_memory(asset_path("sounds"));
    frontend.audio = 0.5, frontend.music = 0.35;  // as they come
    for (const char* room : {"Bar", "Oficina", "Garage"}) {
        go_to_room(room);
        // The first seconds are thrown away, to keep the change of room out of the measurement.
        listen(game, 3);
        EXPECT_NEAR(listen(game, 10).rms, -22, 3) << room;
    }

    frontend.audio = frontend.music = 1;
    listen(game, 2);
    // Four voices on top of the music at full volume are the loud case; a peak of 0 dBFS is an
    // amplitude of 1.
    for (int line = 1; line <= 4; line++) play_audio(numbered_sound("snd_pipoco_", line), 2);
    const level loudest = listen(game, 2);
    EXPECT_GT(loudest.rms, -18);
    EXPECT_LE(loudest.peak, 0);
}

TEST(levels, an_engine_is_steady_at_a_steady_speed_and_follows_the_option) {
    street game;
    start_audio_in_memory(asset_path("sounds"));
    frontend.music = 0;
    game.drive_alone();
    game.start_engine();
    game.into_first();
    game.press('W');
    // The number of tries is bounded, so a sound that never comes cannot hang the test.
    for (int tries = 0; tries < 1000 && cruise{game, 3000}.rms < -30; tries++)  // it is decoded in the background
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    double flutter = 0;
    for (double rpm : {2000, 3000, 4000, 5000}) flutter += cruise{game, rpm}.flutter / 4;
    EXPECT_LT(flutter, 0.1);

    for (double exhaust : {0, 3}) {
        street::car().escape = exhaust;
        double levels[2] = {};
        for (int turned_down : {0, 1}) {
            // 0.5 is ten times 0.05, and 20 * log10(10) makes that 20 dB.
            frontend.audio = turned_down ? 0.05 : 0.5;
            game.frames(60);
            levels[turned_down] = cruise{game, 3000}.rms;
        }
        EXPECT_NEAR(levels[0] - levels[1], 20, 1) << exhaust;
    }
}
