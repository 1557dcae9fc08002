/*
 * Checks how text recipes are read and what sound they make. The helper writes one text into an
 * otherwise empty source folder and hands that folder to the reader under test. The tests then
 * look either at the error it throws or at the samples that make() returns.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "sound/recipe.h"

using namespace tavrelo::sound_maker;

namespace {

// Shared by all the tests here and emptied at each call of recipes, so nothing may rely on a file
// from an earlier call.
const std::string folder = testing::TempDir() + "sound_sources";

// The recipes of one text.
std::vector<recipe> recipes(std::vector<recipe> (*read)(const std::string&), const std::string& name,
                            const std::string& text) {
    // Leftovers would be read along with the new text. The subfolders are made first because an
    // ofstream creates none.
    std::filesystem::remove_all(folder);
    for (const char* kind : {"/effects", "/voices", "/music"}) std::filesystem::create_directories(folder + kind);
    std::ofstream{folder + "/" + name} << text;
    return read(folder);
}

}  // namespace

TEST(sounds, name_the_line_of_a_mistake) {
    const struct {
        std::vector<recipe> (*read)(const std::string&);
        const char *name, *text, *fault;
    } cases[] = {
        {effect_recipes, "effects/bar.txt", "# a bell\nsnd_a loud=-20\n  bell f=300",
         "sound/effects/bar.txt:3: no layer is called bell"},
        {effect_recipes, "effects/bar.txt", "snd_a\n  ring size=3", "sound/effects/bar.txt:2: ring has no size"},
        {engine_recipes, "engines.txt", "bol i4 1.7 800", "sound/engines.txt:1: not an engine's row"},
        {speech_recipes, "voices/vude.txt", "snd_a merry Oi!",
         "sound/voices/vude.txt:1: expected a name, a mood and a text"},
        {music_recipes, "music/msc_a.txt", "a drum key=36\npart p: C\n  a x..x\nform p",
         "sound/music/msc_a.txt:3: 4 signs are no whole bars"},
        {music_recipes, "music/msc_a.txt", "a melody\npart p: C\n  a c5:4 h5:12\nform p",
         "sound/music/msc_a.txt:3: h5:12 is no note"},
    };
    // The try block is the loop's whole body, so each case catches its own error and the next one
    // still runs. A reader that throws nothing goes on to ADD_FAILURE.
    for (const auto& each : cases) try {
            recipes(each.read, each.name, each.text);
            ADD_FAILURE() << each.fault;
        } catch (const std::runtime_error& fault) { EXPECT_STREQ(fault.what(), each.fault); }
}

TEST(sounds, go_round_without_a_seam) {
    // Both sounds outlast their loop of one second: the tone holds for 1.3 s, and the ring begins
    // at 0.9 s with a decay of 1.
    for (const char* text : {"snd_a loud=-20\n  tone f=333 hold=1.3 decay=0.2\n  loop seconds=1 fold=0.2",
                             "snd_a loud=-20\n  ring at=0.9 f=333 decay=1\n  loop seconds=1\n  room size=9"}) {
        const samples round = recipes(effect_recipes, "effects/bar.txt", text).at(0).make().data;
        ASSERT_EQ(round.size(), samples_in(1));
        // The largest step between neighbouring samples is the measure: the jump from the last
        // sample back to the first may not exceed it, or the loop would click.
        double steepest = 0;
        for (std::size_t i = 1; i < round.size(); ++i)
            steepest = std::max<double>(steepest, std::abs(round[i] - round[i - 1]));
        EXPECT_LE(std::abs(round.front() - round.back()), steepest) << text;
    }
}

TEST(sounds, come_as_loud_as_they_are_written) {
    for (double loud : {-33.0, -24.0, -20.0}) {
        const auto made = recipes(effect_recipes, "effects/bar.txt",
                                  "snd_a loud=" + std::to_string(loud) + "\n  band f=900 decay=0.8\n  room size=4");
        EXPECT_NEAR(loudness(made.at(0).make().data), loud, 0.1);
    }
}
