// Makes every sound of the game and the index that lists them.
//
//   sounds SOURCE_FOLDER OUT_FOLDER
//
// What was made before comes from the cache, so this takes a moment when little has changed.
#include <fmt/format.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>
#include <sstream>
#include <stdexcept>

#include "cache.h"
#include "for_all.h"
#include "recipe.h"

namespace tavrelo::sound_maker {

namespace {

// A file that cannot be opened reads as an empty string. make_one relies on this for a sound not
// yet written: the comparison fails and the file is made.
std::string content_of(const std::filesystem::path& path) {
    std::ostringstream content;
    content << std::ifstream(path, std::ios::binary).rdbuf();
    return content.str();
}

struct made_sound {
    recipe how;
    cache_key key;
    double seconds = 0;
};

// A change in the program that makes a kind of sound makes all of that kind again.
std::map<std::string, made_sound> read_sources(const std::string& folder) {
    // The contents of the listed files begin the cache keys of that kind. A new file that shapes
    // its sounds has to be listed too, or a change in it would leave old sounds in use.
    const struct {
        std::vector<const char*> program;
        std::vector<recipe> (*read)(const std::string&);
    } kinds[] = {{{"engine.cpp"}, engine_recipes},
                 {{"effect.cpp", "speech.cpp"}, effect_recipes},
                 {{"speech.cpp"}, speech_recipes},
                 {{"music.cpp", "score.cpp", "effect.cpp"}, music_recipes}};
    std::map<std::string, made_sound> sounds;
    for (const auto& kind : kinds) {
        cache_key program;
        const auto add = [&](const char* file) {
            program.add(content_of(std::filesystem::path(PROGRAM_FOLDER) / file));
        };
        for (const char* file : {"samples.h", "samples.cpp"}) add(file);
        for (const char* file : kind.program) add(file);
        for (recipe& how : kind.read(folder)) {
            // Starts from a copy, so that the recipes of a kind share the program's part of the
            // key but not each other's names and texts.
            cache_key key = program;
            key.add(how.name).add(how.text);
            // Copied first because how is moved from below, even when the name is already taken,
            // and the message still needs both.
            const std::string name = how.name, source = how.source;
            const auto [place, added] = sounds.try_emplace(name, made_sound{std::move(how), key});
            if (!added)
                throw std::runtime_error(
                    fmt::format("{} stands in {} and in {}", name, place->second.how.source, source));
        }
    }
    return sounds;
}

// A known key skips the synthesis. The cache is filled only after encoding has succeeded, so a
// failed sound is tried again next time.
std::string ogg_of(const made_sound& sound) try {
    if (auto known = load_from_cache(sound.key)) return *known;
    const recording made = sound.how.make();
    std::string ogg = to_ogg(made.data, made.channels, made.quality);
    save_to_cache(sound.key, ogg);
    return ogg;
} catch (const std::exception& fault) {
    throw std::runtime_error(fmt::format("sound/{}: {}: {}", sound.how.source, sound.how.name, fault.what()));
}

void make_one(made_sound& sound, const std::string& folder) {
    const std::string ogg = ogg_of(sound);
    // Set before the early return below, because the index needs the length of unchanged sounds
    // too.
    sound.seconds = ogg_seconds(ogg);
    const std::string path = fmt::format("{}/{}.ogg", folder, sound.how.name);
    if (content_of(path) == ogg) return;
    std::ofstream file(path, std::ios::binary);
    // Flushing here brings a full disk to light while it can still be reported; the destructor
    // would swallow the error.
    if (!file.write(ogg.data(), std::streamsize(ogg.size())).flush()) throw std::runtime_error("cannot write " + path);
}

// Needs the seconds that make_one fills in. The map keeps the lines sorted by name, and loop is
// written as 0 or 1.
void write_index(const std::map<std::string, made_sound>& sounds, const std::string& folder) {
    std::ofstream index(folder + "/index");
    index << "# name\tgroup\tseconds\tloop\tsource\n";
    for (const auto& [name, sound] : sounds)
        index << fmt::format("{}\t{}\t{:.4f}\t{:d}\tsound/{}\n", name, sound.how.group, sound.seconds, sound.how.loop,
                             sound.how.source);
    if (!index.flush()) throw std::runtime_error("cannot write " + folder + "/index");
}

}  // namespace

}  // namespace tavrelo::sound_maker

int main(int count, char** words) try {
    using namespace tavrelo::sound_maker;
    if (count != 3) throw std::runtime_error("usage: sounds SOURCE_FOLDER OUT_FOLDER");
    const std::string from = words[1], to = words[2];
    std::filesystem::create_directories(to);
    auto sounds = read_sources(from);
    std::vector<made_sound*> all;
    // Pointers give for_all something to index; they stay valid because the map no longer changes.
    for (auto& [name, sound] : sounds) all.push_back(&sound);
    // A failure ends the program before old sounds are removed and the index is rewritten.
    if (!tavrelo::for_all(all.size(), [&](std::size_t i) { make_one(*all[i], to); })) return 1;
    // Removes sounds whose recipe is gone or renamed. The index has no .ogg extension and so
    // stays.
    for (const auto& entry : std::filesystem::directory_iterator(to))
        if (entry.path().extension() == ".ogg" && !sounds.contains(entry.path().stem())) std::filesystem::remove(entry);
    write_index(sounds, to);
} catch (const std::exception& fault) {
    std::cerr << fault.what() << '\n';
    return 1;
}
