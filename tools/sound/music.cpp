// Plays the scores sound/music/*.txt. sound/README.md tells how to read and write them.
//
// Each instrument is recorded alone, brought to its loudness, and laid into the mix.
#include <fluidsynth.h>
#include <fmt/format.h>

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <set>
#include <sstream>
#include <stdexcept>

#include "recipe.h"

namespace tavrelo::sound_maker {
namespace {

constexpr const char* soundfont = "/usr/share/sounds/sf3/MuseScore_General_Lite.sf3";
constexpr int steps_in_bar = 16;  // sixteenths

// --- The score.

struct chord {
    int root = 0;            // 0 C .. 11 B
    std::vector<int> tones;  // semitones above the root: third, fifth, seventh, colour
};

struct line {
    std::string place, text;
};

struct part {
    std::vector<chord> halves;          // two a bar
    std::map<std::string, line> lines;  // by instrument
    int steps() const { return int(halves.size()) * steps_in_bar / 2; }
};

struct instrument {
    std::string kind;
    std::map<std::string, double> values;
    double get(const std::string& key, double otherwise) const {
        auto found = values.find(key);
        return found == values.end() ? otherwise : found->second;
    }
};

struct score {
    double tempo = 100;               // quarters a minute
    double swing = 0;                 // how late the off-beats come, in sixteenths
    double tape = 0;                  // 0 none .. 1 a worn cassette
    double hall = 1.2;                // s of echo
    double skip = 0;                  // s that are cut off at the start
    double noise = -20;               // LUFS of the noises
    std::vector<source_line> noises;  // layers like those of an effect, from the first moment that is heard
    bool loop = false;
    std::map<std::string, instrument> band;
    std::map<std::string, part> parts;
    std::vector<std::string> form;

    double step_seconds() const { return 15 / tempo; }
};

int read_pitch(const std::string& text, std::size_t& at, const std::string& place) {
    static const std::map<char, int> letters{{'c', 0}, {'d', 2}, {'e', 4}, {'f', 5}, {'g', 7}, {'a', 9}, {'b', 11}};
    const auto letter = letters.find(char(std::tolower(at < text.size() ? text[at] : ' ')));
    if (letter == letters.end()) throw std::runtime_error(fmt::format("{}: {} is no note", place, text));
    int pitch = letter->second;
    for (++at; at < text.size() && (text[at] == '#' || text[at] == 'b'); ++at) pitch += text[at] == '#' ? 1 : -1;
    return pitch;
}

chord read_chord(const std::string& name, const std::string& place) {
    static const std::map<std::string, std::vector<int>> kinds{
        {"", {4, 7, 12, 16}},     {"m", {3, 7, 12, 15}},   {"maj7", {4, 7, 11, 14}}, {"m7", {3, 7, 10, 14}},
        {"m9", {3, 7, 10, 14}},   {"7", {4, 7, 10, 12}},   {"9", {4, 7, 10, 14}},    {"13", {4, 9, 10, 14}},
        {"7#9", {4, 7, 10, 15}},  {"7b9", {4, 7, 10, 13}}, {"m7b5", {3, 6, 10, 12}}, {"6", {4, 7, 9, 14}},
        {"sus", {5, 7, 10, 14}},  {"m6", {3, 7, 9, 14}},   {"dim", {3, 6, 9, 12}},   {"5", {0, 7, 12, 19}},
        {"add9", {4, 7, 14, 19}}, {"m11", {3, 5, 10, 14}}};
    std::size_t at = 0;
    const int root = read_pitch(name, at, place);
    const auto kind = kinds.find(name.substr(at));
    if (kind == kinds.end()) throw std::runtime_error(fmt::format("{}: {} is no chord", place, name));
    return {root, kind->second};
}

void read_values(std::istringstream& words, std::map<std::string, double>& values, const std::string& place) {
    static const std::set<std::string> known{"program", "bank",  "key",  "loud", "pan",  "echo", "cut",
                                             "top",     "drive", "late", "duck", "from", "long", "up"};
    for (std::string pair; words >> pair;) {
        const std::size_t equals = pair.find('=');
        if (equals == pair.npos || !known.contains(pair.substr(0, equals)))
            throw std::runtime_error(fmt::format("{}: an instrument has no {}", place, pair));
        values[pair.substr(0, equals)] = std::strtod(pair.c_str() + equals + 1, nullptr);
    }
}

score read_score(const std::string& folder, const std::string& source, std::string& text) {
    score piece;
    part* now = nullptr;
    for (const source_line& at : read_source(folder, source)) {
        text += at.text + "\n";
        std::istringstream words(at.text);
        std::string word;
        words >> word;
        if (at.text[0] == ' ') {  // what an instrument plays in this part
            if (!now) throw std::runtime_error(at.place + ": there is no part yet");
            const bool silent = word.starts_with('-');
            if (silent) word.erase(0, 1);
            if (!piece.band.contains(word))
                throw std::runtime_error(fmt::format("{}: {} is not in the band", at.place, word));
            std::string notes;
            std::getline(words, notes);
            now->lines[word] = {at.place, silent ? "" : notes};
        } else if (word == "+") {
            piece.noises.push_back({at.place, at.text.substr(2)});
        } else if (word == "piece") {
            const std::map<std::string, double*> fields{{"tempo", &piece.tempo}, {"swing", &piece.swing},
                                                        {"tape", &piece.tape},   {"hall", &piece.hall},
                                                        {"skip", &piece.skip},   {"noise", &piece.noise}};
            for (std::string pair; words >> pair;) {
                if (pair == "loop") {
                    piece.loop = true;
                    continue;
                }
                const std::size_t equals = pair.find('=');
                const auto field = fields.find(pair.substr(0, equals));
                if (field == fields.end())
                    throw std::runtime_error(fmt::format("{}: a piece has no {}", at.place, pair));
                *field->second = std::strtod(pair.c_str() + equals + 1, nullptr);
            }
        } else if (word == "part") {  // part NAME [like OTHER] [: chords]
            words >> word;
            const bool chords = word.ends_with(':');
            if (chords) word.pop_back();
            now = &piece.parts[word];
            std::string more = chords ? ":" : "", other;
            if (!chords) words >> more;
            if (more == "like") {
                words >> other;
                const bool new_chords = other.ends_with(':');
                if (new_chords) other.pop_back();
                if (!piece.parts.contains(other))
                    throw std::runtime_error(fmt::format("{}: there is no part {}", at.place, other));
                *now = piece.parts[other];
                if (new_chords) now->halves.clear();
            }
            while (words >> word) {
                const std::size_t comma = word.find(',');
                now->halves.push_back(read_chord(word.substr(0, comma), at.place));
                now->halves.push_back(comma == word.npos ? now->halves.back()
                                                         : read_chord(word.substr(comma + 1), at.place));
            }
        } else if (word == "form") {
            while (words >> word) {
                if (!piece.parts.contains(word))
                    throw std::runtime_error(fmt::format("{}: there is no part {}", at.place, word));
                piece.form.push_back(word);
            }
        } else {
            instrument& one = piece.band[word];
            words >> one.kind;
            read_values(words, one.values, at.place);
        }
    }
    if (piece.form.empty()) throw std::runtime_error("sound/" + source + ": the form is missing");
    return piece;
}

// --- From signs to notes.

struct note {
    double start, seconds;
    int key;
    int force;  // 1..127
};

class player {
  public:
    player(const score& piece, const std::string& name)
        : piece_{piece}, name_{name}, one_{piece.band.at(name)}, chance_{seed_of(name)} {}

    std::vector<note> play() {
        for (const std::string& name : piece_.form) {
            const part& now = piece_.parts.at(name);
            if (auto found = now.lines.find(name_); found != now.lines.end() && !found->second.text.empty())
                play(now, found->second);
            start_ += now.steps();
        }
        return std::move(notes_);
    }

  private:
    void play(const part& now, const line& what) {
        if (one_.kind == "melody") return play_melody(now, what);
        std::string grid;  // one sign a sixteenth, repeated to the end of the part
        std::istringstream words(what.text);
        for (std::string word; words >> word;) grid += word;
        std::erase(grid, '|');
        if (grid.empty() || grid.size() % steps_in_bar)
            throw std::runtime_error(fmt::format("{}: {} signs are no whole bars", what.place, grid.size()));
        const auto sign = [&](int step) { return grid[std::size_t(step) % grid.size()]; };
        for (int step = 0; step < now.steps(); ++step) {
            const char c = sign(step);
            if (c == '.' || c == '-') continue;
            int steps = 1;
            while (step + steps < now.steps() && sign(step + steps) == '-') ++steps;
            const chord& harmony = now.halves[std::size_t(step) / 8];
            const double force = c == 'X' ? 1.15 : c == 'o' ? 0.55 : 0.9;
            if (one_.kind == "drum") {
                add(step, 1, int(one_.get("key", 38)), force);
            } else if (one_.kind == "bass") {
                add(step, steps, bass_key(harmony, c, what.place), step % steps_in_bar == 0 ? 1.05 : 0.92);
            } else if (one_.kind == "arpeggio") {
                const std::vector<int> keys = voicing(harmony);
                const int which = c - '1';
                if (which < 0 || which > 7)
                    throw std::runtime_error(fmt::format("{}: {} is no tone of a chord", what.place, c));
                add(step, steps, keys[std::size_t(which) % keys.size()] + 12 * (which / int(keys.size())), 0.85);
            } else {  // chords; a strummed one is drawn out, downwards on the beat
                const std::vector<int> keys = voicing(harmony);
                for (std::size_t i = 0; i < keys.size(); ++i) {
                    const std::size_t order = step % 4 == 0 ? i : keys.size() - 1 - i;
                    add(step, steps, keys[i], force * 0.85, one_.kind == "strum" ? 0.011 * double(order) : 0);
                }
            }
        }
    }

    // e5:4 = the note e5 for four sixteenths, .:2 = a rest, "|" only helps the eye: a bar must be full there.
    void play_melody(const part& now, const line& what) {
        std::istringstream words(what.text);
        int step = 0;
        for (std::string word; words >> word;) {
            if (word == "|") {
                if (step % steps_in_bar)
                    throw std::runtime_error(
                        fmt::format("{}: a bar has {} sixteenths too many", what.place, step % steps_in_bar));
                continue;
            }
            const std::size_t colon = word.find(':');
            const int steps = colon == word.npos ? 0 : std::atoi(word.c_str() + colon + 1);
            if (steps <= 0) throw std::runtime_error(fmt::format("{}: {} has no length", what.place, word));
            if (word[0] != '.') {
                std::size_t at = 0;
                const int pitch = read_pitch(word, at, what.place);
                add(step, steps, pitch + 12 * (word[at] - '0' + 1 + int(one_.get("up", 0))),
                    step % 4 == 0 ? 1.0 : 0.88);
            }
            step += steps;
        }
        if (step != now.steps())
            throw std::runtime_error(fmt::format("{}: {} sixteenths in a part of {}", what.place, step, now.steps()));
    }

    // 1 3 5 7 are tones of the chord, 8 the octave, 4 6 lead to them, 0 a semitone below the root.
    int bass_key(const chord& harmony, char sign, const std::string& place) const {
        const int low = int(one_.get("from", 28)), root = low + (harmony.root - low % 12 + 12) % 12;
        const std::vector<int>& t = harmony.tones;
        switch (sign) {
            case '0':
                return root - 1;
            case '1':
                return root;
            case '2':
                return root + 2;
            case '3':
                return root + t[0];
            case '4':
                return root + 5;
            case '5':
                return root + std::min(7, t[1]);
            case '6':
                return root + 9;
            case '7':
                return root + (t[2] < 12 ? t[2] : 10);
            case '8':
                return root + 12;
        }
        throw std::runtime_error(fmt::format("{}: {} is no tone for a bass", place, sign));
    }

    // The nearest position of every tone: the hand hardly moves.
    std::vector<int> voicing(const chord& harmony) const {
        const int low = int(one_.get("from", 57));
        std::vector<int> keys;
        for (int tone : harmony.tones) keys.push_back(low + (harmony.root + tone - low % 12 + 24) % 12);
        std::ranges::sort(keys);
        keys.erase(std::unique(keys.begin(), keys.end()), keys.end());
        return keys;
    }

    // The off-beats come late (swing), and no two strokes are the same.
    void add(int step, int steps, int key, double force, double wait = 0) {
        const auto when = [&](int at) { return (start_ + at + (at % 2 ? piece_.swing : 0)) * piece_.step_seconds(); };
        const double loose = 0.004 * chance_(),
                     begin = std::max(0.0, when(step) + wait + loose + one_.get("late", 0) / 1000);
        const double length = (when(step + steps) - when(step)) * one_.get("long", 0.95);
        notes_.push_back({begin, std::max(0.03, length), key, std::clamp(int(100 * force + 7 * chance_()), 1, 127)});
    }

    const score& piece_;
    const std::string& name_;
    const instrument& one_;
    noise chance_;
    int start_ = 0;
    std::vector<note> notes_;
};

// --- The instruments.

class synthesiser {
  public:
    synthesiser() {
        fluid_set_log_function(FLUID_WARN, nullptr, nullptr);
        fluid_set_log_function(FLUID_INFO, nullptr, nullptr);
        fluid_settings_setnum(settings_.get(), "synth.sample-rate", sample_rate);
        fluid_settings_setnum(settings_.get(), "synth.gain", 0.6);
        fluid_settings_setint(settings_.get(), "synth.reverb.active", 0);
        fluid_settings_setint(settings_.get(), "synth.chorus.active", 0);
        fluid_settings_setint(settings_.get(), "synth.dynamic-sample-loading", 1);
        synth_.reset(new_fluid_synth(settings_.get()));
        if (!std::filesystem::exists(soundfont) || fluid_synth_sfload(synth_.get(), soundfont, 1) < 0)
            throw std::runtime_error(fmt::format("cannot read the instruments in {}", soundfont));
    }

    samples record(const instrument& one, const std::vector<note>& notes, double seconds) {  // stereo
        fluid_synth_system_reset(synth_.get());
        const bool drum = one.kind == "drum";
        const int channel = drum ? 9 : 0;
        fluid_synth_bank_select(synth_.get(), channel, drum ? 128 : int(one.get("bank", 0)));
        fluid_synth_program_change(synth_.get(), channel, int(one.get("program", 0)));
        struct event {
            double time;
            std::function<void(fluid_synth_t*)> happen;
        };
        std::vector<event> events;
        const int program = int(one.get("program", 0));
        const bool blown = one.kind == "melody" && program >= 56 && program < 80;
        double silent_since = 0;
        for (const note& n : notes) {
            events.push_back({n.start, [=](auto synth) { fluid_synth_noteon(synth, channel, n.key, n.force); }});
            events.push_back({n.start + n.seconds, [=](auto synth) { fluid_synth_noteoff(synth, channel, n.key); }});
            if (!blown) continue;
            // Lips slide up to the first note of a phrase, and long notes begin to tremble.
            const double scoop = n.start - silent_since > 0.15 ? 900 : 0;
            for (int i = 0; i < 5; ++i) {
                const int bend = int(8192 - scoop * (4 - i) / 4);
                events.push_back(
                    {n.start + 0.018 * i, [=](auto synth) { fluid_synth_pitch_bend(synth, channel, bend); }});
                events.push_back({n.start + 0.22 * i, [=](auto synth) { fluid_synth_cc(synth, channel, 1, 14 * i); }});
            }
            silent_since = n.start + n.seconds;
        }
        std::ranges::stable_sort(events, {}, &event::time);
        samples sound(2 * samples_in(seconds));
        std::size_t done = 0;
        const auto play_until = [&](double time) {
            const std::size_t until = std::min(samples_in(std::max(time, 0.0)), sound.size() / 2);
            if (until <= done) return;
            fluid_synth_write_float(synth_.get(), int(until - done), sound.data(), int(2 * done), 2, sound.data(),
                                    int(2 * done) + 1, 2);
            done = until;
        };
        for (const event& e : events) {
            play_until(e.time);
            e.happen(synth_.get());
        }
        play_until(seconds);
        return sound;
    }

  private:
    std::unique_ptr<fluid_settings_t, decltype(&delete_fluid_settings)> settings_{new_fluid_settings(),
                                                                                  delete_fluid_settings};
    std::unique_ptr<fluid_synth_t, decltype(&delete_fluid_synth)> synth_{nullptr, delete_fluid_synth};
};

// A bass too low for any string: a falling sine, as loud as the car's boot allows.
samples record_sub(const std::vector<note>& notes, double seconds) {
    samples sound(2 * samples_in(seconds));
    double phase = 0;
    for (const note& n : notes) {
        const double hertz = 440 * std::exp2((n.key - 69) / 12.0);
        const std::size_t first = samples_in(n.start), count = samples_in(n.seconds + 0.05);
        phase = 0;
        for (std::size_t i = 0; i < count && 2 * (first + i) + 1 < sound.size(); ++i) {
            const double t = double(i) / sample_rate;
            phase += hertz * (1 + 1.5 * std::exp(-t / 0.018)) / sample_rate;
            const double level =
                std::min({1.0, t / 0.002, (n.seconds + 0.05 - t) / 0.05}) * std::exp(-t / 0.9) * n.force / 100;
            const double v = std::tanh(2.2 * std::sin(tau * phase) * level);
            sound[2 * (first + i)] += float(v);
            sound[2 * (first + i) + 1] += float(v);
        }
    }
    return sound;
}

// --- The mix.

struct mix {
    samples dry, sent;  // stereo; mono to the hall
};

void lay_in(mix& all, samples sound, const instrument& one, const std::vector<note>& kicks) {
    const double drive = one.get("drive", 0), pan = one.get("pan", 0), duck = one.get("duck", 0),
                 echo = one.get("echo", 0.15);
    filter cuts[2] = {{one.get("cut", 25), 0.7}, {one.get("cut", 25), 0.7}},
           tops[2] = {{one.get("top", 18000), 0.7}, {one.get("top", 18000), 0.7}};
    for (std::size_t i = 0; i < sound.size(); ++i) {
        double v = tops[i % 2].low(cuts[i % 2].high(sound[i]));
        if (drive > 0) v = std::tanh(drive * 4 * v) / (drive * 4);
        sound[i] = float(v);
    }
    master(sound, 2, one.get("loud", -26));
    std::size_t kick = 0;
    for (std::size_t i = 0; i < sound.size() / 2; ++i) {
        const double t = double(i) / sample_rate;
        while (kick + 1 < kicks.size() && kicks[kick + 1].start <= t) ++kick;
        const double since = kicks.empty() || t < kicks[kick].start ? 1 : t - kicks[kick].start;
        const double gain = 1 - duck * std::exp(-since / 0.11);  // makes room for the kick
        const double left = sound[2 * i] * gain * std::min(1.0, 1 - pan),
                     right = sound[2 * i + 1] * gain * std::min(1.0, 1 + pan);
        all.dry[2 * i] += float(left);
        all.dry[2 * i + 1] += float(right);
        all.sent[i] += float((left + right) * 0.5 * echo);
    }
}

// The loudest moments lean back a little, together.
void glue(samples& sound) {
    double power = 0;
    for (std::size_t i = 0; i + 1 < sound.size(); i += 2) {
        const double now = sound[i] * sound[i] + sound[i + 1] * sound[i + 1];
        power += (now - power) * (now > power ? 1 / (0.02 * sample_rate) : 1 / (0.25 * sample_rate));
        const double over = std::max(0.0, 10 * std::log10(power + 1e-9) + 20);  // dB above the level where it begins
        const double gain = decibels(-0.45 * over);
        sound[i] *= float(gain);
        sound[i + 1] *= float(gain);
    }
}

// A worn cassette: the pitch floats, the highest notes are gone, and it hisses.
void play_from_tape(samples& sound, double worn) {
    noise chance(5);
    filter tops[2] = {{16000 - 8500 * worn, 0.6}, {16000 - 8500 * worn, 0.6}};
    const samples before = sound;
    for (std::size_t i = 0; i < sound.size() / 2; ++i) {
        const double t = double(i) / sample_rate;
        const double behind = worn * (70 * (1 + std::sin(tau * 0.55 * t)) + 9 * (1 + std::sin(tau * 5.3 * t)));
        const double place = std::max(0.0, double(i) - behind);
        const std::size_t at = std::size_t(place);
        const float share = float(place - double(at));
        for (std::size_t c = 0; c < 2; ++c) {
            const float now = before[2 * at + c], next = before[std::min(2 * at + 2 + c, before.size() - 1)];
            sound[2 * i + c] = float(tops[c].low(now + (next - now) * share) + 0.0009 * worn * chance());
        }
    }
}

recording perform(const score& piece) {
    int steps = 0;
    for (const std::string& name : piece.form) steps += piece.parts.at(name).steps();
    const double length = steps * piece.step_seconds(), seconds = length + piece.hall + 2;
    const std::vector<note> kicks = piece.band.contains("kick") ? player(piece, "kick").play() : std::vector<note>{};
    synthesiser instruments;
    mix all{samples(2 * samples_in(seconds)), samples(samples_in(seconds))};
    for (const auto& [name, one] : piece.band) {
        const std::vector<note> notes = player(piece, name).play();
        if (notes.empty()) continue;
        lay_in(all, one.get("program", 0) < 0 ? record_sub(notes, seconds) : instruments.record(one, notes, seconds),
               one, kicks);
    }
    if (!piece.noises.empty()) {
        const samples noises = make_layers(piece.noises);
        samples wide(all.dry.size());
        const std::size_t first = samples_in(piece.skip);
        for (std::size_t i = 0; i < std::min(noises.size(), all.sent.size() - first); ++i)
            wide[2 * (first + i)] = wide[2 * (first + i) + 1] = noises[i];
        lay_in(all, wide, {.kind = "noise", .values = {{"loud", piece.noise}}}, {});
    }
    echoes hall({.size = 14, .seconds = piece.hall, .bright = 4500});
    for (std::size_t i = 0; i < all.sent.size(); ++i) {
        const auto [left, right] = hall(all.sent[i]);
        all.dry[2 * i] += float(left);
        all.dry[2 * i + 1] += float(right);
    }
    all.dry.erase(all.dry.begin(), all.dry.begin() + long(2 * samples_in(piece.skip)));
    glue(all.dry);
    if (piece.tape > 0) play_from_tape(all.dry, piece.tape);
    if (piece.loop) {  // what still rings at the end is heard at the start
        const std::size_t round = 2 * samples_in(length);
        for (std::size_t i = round; i < all.dry.size(); ++i) all.dry[i - round] += all.dry[i];
        all.dry.resize(round);
    } else {
        trim(all.dry);
        all.dry.resize(all.dry.size() / 2 * 2);
    }
    master(all.dry, 2, -20);
    return {all.dry, 2, 0.3};
}

}  // namespace

std::vector<recipe> music_recipes(const std::string& folder) {
    std::vector<recipe> all;
    for (const std::string& source : list_sources(folder, "music/")) {
        std::string text;
        const score piece = read_score(folder, source, text);
        for (const auto& [name, one] : piece.band) player(piece, name).play();  // finds mistakes in the notes
        all.push_back({.name = source.substr(6, source.size() - 10),            // music/NAME.txt
                       .group = "music",
                       .source = source,
                       .loop = piece.loop,
                       .text = text,
                       .make = [piece] { return perform(piece); }});
    }
    return all;
}

}  // namespace tavrelo::sound_maker
