/*
 * Plays tones of known pitch and strength through the audio engine and measures what comes out,
 * without needing a loudspeaker. The suite writes its sound files and their index once; each test
 * then starts the engine itself, with listen() when the samples matter, and TearDown ends it. Time
 * moves only with update_audio, after which heard_sound holds the stereo samples that strength()
 * and the seam test examine.
 */
#include "engine/audio.h"

#include <gtest/gtest.h>
#include <sndfile.h>

#include <cmath>
#include <filesystem>
#include <fstream>
#include <numbers>
#include <thread>

#include "../errors.h"
#include "engine/log.h"

namespace tavrelo {
namespace {

constexpr int rate = 48000;
// At 48000 samples a second one wave takes exactly 100, so every file holds whole waves and its
// end joins its beginning.
constexpr double hertz = 480;

constexpr sound snd_short = "snd_short";          // 0.5 s
constexpr sound snd_medium = "snd_medium";        // 5 s: decoded in the background
constexpr sound snd_long = "snd_long";            // 26 s: streamed
constexpr sound snd_broken = "snd_broken";        // no sound file at all
constexpr sound snd_forgotten = "snd_forgotten";  // in the index only

// Sounds of one steady tone with an amplitude of 0.5. Turned down out of the limiter's way, each speaker gets 0.3.
struct audio : testing::Test {
    static inline const std::string folder = testing::TempDir() + "/sounds";

    static void SetUpTestSuite() {
        std::filesystem::create_directories(folder);
        write_tone("snd_short", 0.5);
        write_tone("snd_medium", 5);
        write_tone("snd_long", 26);
        // It starts like a real Ogg file, so the failure comes from what follows.
        std::ofstream{folder + "/snd_broken.ogg"} << "OggS and then nothing of the kind";
        std::ofstream{folder + "/index"} << "# name group seconds loop source\n"
                                            "snd_short shared 0.5 0 x\n"
                                            "snd_medium bar 5 1 x\n"
                                            "snd_long music 26 1 x\n"
                                            "snd_broken shared 1 0 x\n"
                                            "snd_forgotten shared 1 0 x\n";
    }
    static void write_tone(const std::string& name, double seconds) {
        SF_INFO info{.samplerate = rate, .channels = 1, .format = SF_FORMAT_OGG | SF_FORMAT_VORBIS};
        SNDFILE* file = sf_open((folder + "/" + name + ".ogg").c_str(), SFM_WRITE, &info);
        for (int i = 0; i < int(seconds * rate); ++i) {
            float value = float(0.5 * std::sin(2 * std::numbers::pi * hertz * i / rate));
            sf_write_float(file, &value, 1);
        }
        sf_close(file);
    }
    static constexpr double turned_down = 0.36;
    static void listen() {
        start_audio_in_memory(folder);
        for (sound each : {snd_short, snd_medium, snd_long}) set_gain(each, turned_down);
    }
    void TearDown() override { end_audio(); }

    // The tone's strength in the last tenth of a second that was heard.
    static double strength(double after = 0.2) {
        update_audio(after);
        auto& heard = heard_sound();
        // The left speaker is compared with a sine and a cosine over 4800 samples, which is 48
        // whole waves, and combining both makes the phase irrelevant. A tone of 0.3 sums to 0.3 *
        // 4800 / 2 = 720, and 2 * 720 / 4800 gives 0.3 again.
        double sine = 0, cosine = 0, count = rate / 10.0;
        for (std::size_t i = heard.size() / 2 - std::size_t(count); i < heard.size() / 2; ++i) {
            sine += heard[2 * i] * std::sin(2 * std::numbers::pi * hertz * double(i) / rate);
            cosine += heard[2 * i] * std::cos(2 * std::numbers::pi * hertz * double(i) / rate);
        }
        return 2 * std::hypot(sine, cosine) / count;
    }
};

TEST_F(audio, keeps_time_with_and_without_a_device) {
    for (bool silent : {true, false}) {
        silent ? start_audio(true, folder) : listen();
        voice once = play(snd_short, {.pitch = 0.5}), round = play(snd_short, {.loop = true});
        EXPECT_EQ(play("snd_unknown"), -1);
        // 57 frames are 0.95 s. At half pitch that is 0.475 s into the sound, while the loop of
        // 0.5 s has gone round once and stands at 0.45. Six frames more make 0.525 s, past the end
        // of the first.
        for (int frame = 0; frame < 57; ++frame) update_audio(1 / 60.0);
        EXPECT_TRUE(is_playing(once));
        EXPECT_NEAR(position_of(once), 0.475, 0.001);
        EXPECT_NEAR(position_of(round), 0.45, 0.001);
        for (int frame = 0; frame < 6; ++frame) update_audio(1 / 60.0);
        EXPECT_FALSE(is_playing(once));
        EXPECT_TRUE(is_playing(snd_short));
        // A voice without gain keeps running but no longer counts as audible.
        set_gain(round, 0);
        EXPECT_TRUE(is_playing(round));
        EXPECT_TRUE(audible_sounds().empty());
        stop(snd_short);
        EXPECT_FALSE(is_playing(snd_short));
    }
}

TEST_F(audio, gains_multiply_glide_and_may_pass_one) {
    listen();
    voice tone = play(snd_short, {.loop = true});
    double plain = strength();
    EXPECT_NEAR(plain, 0.3, 0.01);
    set_gain(snd_short, 0.5 * turned_down);
    // The gains of sound and voice multiply: 0.5 * 3 = 1.5 times the plain tone.
    set_gain(tone, 3);
    EXPECT_NEAR(strength() / plain, 1.5, 0.01);
    // The glide takes 1000 ms from 3 to 1, so it passes 2 halfway.
    set_gain(tone, 1, 1000);
    update_audio(0.5);
    EXPECT_NEAR(gain_of(tone), 2, 0.001);
    // Had this begun a new glide from 2, the gain would be 1.5 after the next half second instead
    // of 1.
    set_gain(tone, 1, 1000);  // the same goal: the glide goes on
    update_audio(0.5);
    EXPECT_EQ(gain_of(tone), 1);
    EXPECT_NEAR(strength() / plain, 0.5, 0.01);
}

TEST_F(audio, loops_and_streams_without_a_seam) {
    for (sound what : {snd_short, snd_long}) {
        listen();
        voice tone = play(what, {.loop = true});
        set_position(tone, what.length() / 4);  // the decoder does not find a place near a file's end exactly
        while (position_of(tone) < what.length() - 0.25) update_audio(0.105);
        double worst = 0;  // of what a pure tone obeys: next = 2 cos(step) x this - the one before
        for (int frame = 0; frame < 60; ++frame) {
            update_audio(1 / 60.0);
            auto& heard = heard_sound();
            // Samples of both speakers alternate, so i - 2 and i - 4 are the two earlier ones of
            // the same speaker. A click or gap breaks the rule of the pure tone and shows up as a
            // large remainder.
            for (std::size_t i = 4; i < heard.size(); i += 2)
                worst = std::max(worst, std::abs(heard[i] + heard[i - 4] -
                                                 2 * std::cos(2 * std::numbers::pi * hertz / rate) * heard[i - 2]));
        }
        EXPECT_LT(worst, 0.01) << what.name();
        EXPECT_GT(strength(), 0.25) << what.name();
    }
}

TEST_F(audio, names_a_bad_file_and_goes_on) {
    listen();
    for (sound bad : {snd_broken, snd_forgotten}) {
        // A file that cannot be read still gives a voice that runs in silence, so the caller need
        // not treat it differently; the log names the file.
        voice silent = play(bad);
        update_audio(0.5);
        EXPECT_TRUE(is_playing(silent));
        EXPECT_TRUE(logged_error(std::string(bad.name()) + ".ogg: "));
    }
    play(snd_short, {.loop = true});
    EXPECT_GT(strength(), 0.25);
}

TEST_F(audio, the_least_important_sound_makes_room) {
    start_audio(true, folder);
    voice rain = play(snd_long, {.loop = true, .priority = 10}), first = play(snd_short);
    // With the rain and the first sound this asks for 101 voices, and the first has to go because
    // its priority is the lowest. After that, another of the same low priority finds nobody to
    // displace and gets -1.
    for (int i = 0; i < 99; ++i) play(snd_short, {.priority = 1});
    EXPECT_TRUE(is_playing(rain));
    EXPECT_FALSE(is_playing(first));
    EXPECT_EQ(play(snd_short), -1);
}

TEST_F(audio, decodes_long_sounds_behind_the_game) {
    listen();
    play(snd_medium, {.loop = true});
    // The decoding needs real time, which update_audio does not provide, hence the sleep between
    // tries; after 1000 of them the test gives up.
    for (int i = 0; i < 1000 && strength() < 0.25; ++i) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    EXPECT_GT(strength(), 0.25);
}

}  // namespace
}  // namespace tavrelo
