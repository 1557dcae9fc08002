// One sound of the game, as its source describes it.
#pragma once
#include <functional>
#include <iosfwd>
#include <map>
#include <string>
#include <vector>

#include "samples.h"

namespace tavrelo::sound_maker {

struct recording {
    samples data;
    int channels = 1;
    double quality = 0.5;  // of Ogg Vorbis, 0..1
};

struct recipe {
    std::string name;
    std::string group;   // loaded together: a place, "shared", an engine's family
    std::string source;  // file below sound/
    bool loop = false;
    std::string text;  // all that its source says of it: when this is the same, the sound is the same
    std::function<recording()> make;
};

// Each reads its sources below the folder sound/ and throws std::runtime_error naming the file and the line that is
// wrong.
std::vector<recipe> engine_recipes(const std::string& folder);
std::vector<recipe> effect_recipes(const std::string& folder);
std::vector<recipe> speech_recipes(const std::string& folder);
std::vector<recipe> music_recipes(const std::string& folder);

// The lines of a text file without comments (from "#" after a blank or at the start) and empty lines.
struct source_line {
    std::string place;  // "sound/bar.txt:12"
    std::string text;
};
std::vector<source_line> read_source(const std::string& folder, const std::string& name);
// Reads "pitch=108 size=1.06" into the fields of those names.
void read_fields(std::istream& words, const std::string& place, std::string_view owner,
                 const std::map<std::string, double*>& fields);

std::vector<std::string> list_sources(const std::string& folder, const std::string& subfolder);  // "effects/bar.txt"

// Layers in the words of an effect, without loudness.
samples make_layers(const std::vector<source_line>& layers);

}  // namespace tavrelo::sound_maker
