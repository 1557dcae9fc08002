// A piece of music as it is written down, and the notes it asks for.
#pragma once
#include <map>
#include <string>
#include <vector>

#include "recipe.h"

namespace tavrelo::sound_maker {

struct chord {
    int root = 0;            // 0 C .. 11 B
    std::vector<int> tones;  // semitones above the root: third, fifth, seventh, colour
};

struct part {
    std::vector<chord> halves;                 // two a bar
    std::map<std::string, source_line> lines;  // what each instrument plays
    int steps() const { return int(halves.size()) * 8; }
};

struct instrument {
    std::string kind;    // drum, bass, chords, strum, arpeggio or melody
    double program = 0;  // of General MIDI; below 0 a bass lower than any string
    double key = 38;     // a drum's
    double loud = -26;   // LUFS
    double pan = 0;      // -1 left .. 1 right
    double echo = 0.15;
    double cut = 25, top = 18000;  // Hz
    double drive = 0;
    double late = 0;       // ms behind the beat
    double duck = 0;       // how much it makes room for the kick
    double from = 0;       // the lowest key of basses and chords, 0 the usual one
    double length = 0.95;  // share of a note that sounds
};

struct score {
    double tempo = 100;               // quarters a minute
    double swing = 0;                 // how late the off-beats come, in sixteenths
    double tape = 0;                  // 0 none .. 1 a worn cassette
    double hall = 1.2;                // s of echo
    double skip = 0;                  // s that are cut off at the start
    double loop = 0;                  // 1: it has no end
    double noise = -20;               // LUFS of the noises
    std::vector<source_line> noises;  // layers like those of an effect, from the first moment that is heard
    std::map<std::string, instrument> band;
    std::map<std::string, part> parts;
    std::vector<std::string> form;  // the parts in the order in which they are played
    std::string text;

    double step_seconds() const { return 15 / tempo; }
    double seconds() const;
};

score read_score(const std::string& folder, const std::string& source);

struct note {
    double start, seconds;
    int key;
    int force;  // 1..127
};
std::vector<note> notes_of(const score& piece, const std::string& instrument);

}  // namespace tavrelo::sound_maker
