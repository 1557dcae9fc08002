// Reads scores and turns their signs into notes. sound/README.md explains them.
#include "score.h"

#include <fmt/format.h>

#include <sstream>
#include <stdexcept>

namespace tavrelo::sound_maker {
namespace {

// Turns the text of a score into a score, then into timed notes. A single reader takes the lines
// in order and keeps the part opened last, so band, parts and form must be written before whatever
// names them. read_score then plays each instrument of the band once, so that a faulty line in a
// part the form uses fails at loading. A player walks the form for one instrument, counting in
// sixteenths, and add turns these into seconds.
constexpr int steps_in_bar = 16;  // sixteenths

// Leaves at on the first character behind the # and b signs, where the callers go on: read_chord
// takes the rest as the kind, play_melody the octave. The result is not wrapped into 0 .. 11: "cb"
// gives -1 and "b#" gives 12.
int read_pitch(const std::string& text, std::size_t& at, const std::string& place) {
    static const std::map<char, int> letters{{'c', 0}, {'d', 2}, {'e', 4}, {'f', 5}, {'g', 7}, {'a', 9}, {'b', 11}};
    // Past the end of the text a space stands in, which is no note, so a missing name ends in the
    // same error as a wrong letter.
    const auto letter = letters.find(char(std::tolower(at < text.size() ? text[at] : ' ')));
    if (letter == letters.end()) throw std::runtime_error(fmt::format("{}: {} is no note", place, text));
    int pitch = letter->second;
    for (++at; at < text.size() && (text[at] == '#' || text[at] == 'b'); ++at) pitch += text[at] == '#' ? 1 : -1;
    return pitch;
}

// "F#m7" gives the root 5 + 1 = 6 and leaves "m7", so the tones are 3, 7, 10, 14. The kind must
// match a key exactly, small and capital letters included.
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

class reader {
  public:
    explicit reader(score& piece) : piece_{piece} {}

    // The first character decides before the first word does, so an indented line is always one of
    // notes. A first word that is no keyword is no error: it makes an instrument of that name or
    // changes the one there is.
    void read(const source_line& line) {
        std::istringstream words(line.text);
        std::string word;
        words >> word;
        if (line.text[0] == ' ') read_notes(word, words, line.place);
        else if (word == "+") piece_.noises.push_back({line.place, line.text.substr(2)});
        else if (word == "piece") read_piece(words, line.place);
        else if (word == "part") read_part(words, line.place);
        else if (word == "form")
            while (words >> word) known_part(word, line.place), piece_.form.push_back(word);
        else read_instrument(piece_.band[word], words, line.place);
    }

  private:
    void read_piece(std::istream& words, const std::string& place) {
        read_fields(words, place, "a piece",
                    {{"tempo", &piece_.tempo},
                     {"swing", &piece_.swing},
                     {"tape", &piece_.tape},
                     {"hall", &piece_.hall},
                     {"skip", &piece_.skip},
                     {"loop", &piece_.loop},
                     {"noise", &piece_.noise}});
    }

    // The kind is not checked here, and player treats one it does not know as chords. A second
    // line for the same instrument changes only the fields it names.
    void read_instrument(instrument& one, std::istream& words, const std::string& place) {
        words >> one.kind;
        read_fields(words, place, "an instrument",
                    {{"program", &one.program},
                     {"key", &one.key},
                     {"loud", &one.loud},
                     {"pan", &one.pan},
                     {"echo", &one.echo},
                     {"cut", &one.cut},
                     {"top", &one.top},
                     {"drive", &one.drive},
                     {"late", &one.late},
                     {"duck", &one.duck},
                     {"from", &one.from},
                     {"long", &one.length}});
    }

    // part NAME: CHORDS, part NAME like OTHER or part NAME like OTHER: CHORDS
    void read_part(std::istream& words, const std::string& place) {
        std::string name, word;
        words >> name;
        // The colon sticks to the name: "part A:" gives the name A and says that chords follow.
        bool chords = name.ends_with(':');
        if (chords) name.pop_back();
        now_ = &piece_.parts[name];
        // The other part is copied, chords and lines, so later changes to either leave the other
        // as it is. name now holds the other part's name, while now_ already points to the new
        // one.
        if (!chords && words >> word >> name && word == "like") {
            chords = name.ends_with(':');
            if (chords) name.pop_back();
            *now_ = known_part(name, place);
        }
        // New chords replace the copied ones but the lines stay: "part B like A: C G" plays what A
        // plays over other chords.
        if (chords) now_->halves.clear();
        // Each word is a bar and adds two halves: "Am,D7" changes after eight sixteenths, "Am"
        // fills both. So the steps of a part are always a multiple of 16, on which the swing and
        // the stress on the first beat rely.
        while (words >> word) {
            const std::size_t comma = word.find(',');
            now_->halves.push_back(read_chord(word.substr(0, comma), place));
            now_->halves.push_back(comma == word.npos ? now_->halves.back()
                                                      : read_chord(word.substr(comma + 1), place));
        }
    }

    // What an instrument plays in the part; "-guitar" takes it out.
    void read_notes(std::string name, std::istream& words, const std::string& place) {
        const bool silent = name.starts_with('-');
        if (silent) name.erase(0, 1);
        if (!now_) throw std::runtime_error(place + ": there is no part yet");
        // The instrument needs its own line above this one. Otherwise a misspelt name would go
        // unnoticed.
        if (!piece_.band.contains(name))
            throw std::runtime_error(fmt::format("{}: {} is not in the band", place, name));
        // Whatever "like" brought along goes first. With a minus, or with nothing behind the name,
        // no line is put back and the instrument rests in this part.
        now_->lines.erase(name);
        std::string notes;
        if (!silent && std::getline(words, notes)) now_->lines[name] = {place, notes};
    }

    // The form and "like" both come through here, so they can name only parts from lines above,
    // and player can look up the parts of the form without a check.
    const part& known_part(const std::string& name, const std::string& place) const {
        const auto found = piece_.parts.find(name);
        if (found == piece_.parts.end()) throw std::runtime_error(fmt::format("{}: there is no part {}", place, name));
        return found->second;
    }

    score& piece_;
    // Points into piece_.parts. Entries of a std::map do not move when others are added, so it
    // stays good.
    part* now_ = nullptr;
};

// --- From signs to notes.

class player {
  public:
    player(const score& piece, const std::string& name)
        : piece_{piece}, name_{name}, one_{piece.band.at(name)}, chance_{seed_of(name)} {}

    // Good for one call: start_ is not set back and the notes are moved out.
    std::vector<note> play() {
        for (const std::string& name : piece_.form) {
            const part& now = piece_.parts.at(name);
            if (auto found = now.lines.find(name_); found != now.lines.end()) play(now, found->second);
            // Counts on where the instrument rests too, or its later notes would come too early.
            start_ += now.steps();
        }
        return std::move(notes_);
    }

  private:
    void play(const part& now, const source_line& what) {
        if (one_.kind == "melody") return play_melody(now, what);
        std::string grid;  // one sign a sixteenth, repeated to the end of the part
        std::istringstream words(what.text);
        for (std::string word; words >> word;) grid += word;
        std::erase(grid, '|');
        // Only whole bars repeat without shifting against the beat: 16 signs in a part of four
        // bars sound four times.
        if (grid.empty() || grid.size() % steps_in_bar)
            throw std::runtime_error(fmt::format("{}: {} signs are no whole bars", what.place, grid.size()));
        const auto sign = [&](int step) { return grid[std::size_t(step) % grid.size()]; };
        for (int step = 0; step < now.steps(); ++step) {
            const char c = sign(step);
            // A "-" met here belongs to no note, as after a rest or at the start of the part.
            // Those that hold a note fall under its steps.
            if (c == '.' || c == '-') continue;
            int steps = 1;
            while (step + steps < now.steps() && sign(step + steps) == '-') ++steps;
            // The chord at the start counts for the whole note, even if it is held into the next
            // half. Step 20 takes halves[2], the first half of the second bar.
            const chord& harmony = now.halves[std::size_t(step) / 8];
            const double force = c == 'X' ? 1.15 : c == 'o' ? 0.55 : 0.9;
            if (one_.kind == "drum") {
                add(step, 1, int(one_.key), force);
            } else if (one_.kind == "bass") {
                // A bass does not heed the force of a sign, as the signs name tones here. The
                // first beat of a bar is a little stronger.
                add(step, steps, bass_key(harmony, c, what.place), step % steps_in_bar == 0 ? 1.05 : 0.92);
            } else if (one_.kind == "arpeggio") {
                const std::vector<int> keys = voicing(harmony);
                // "1" is the lowest key. Signs beyond the last key go on an octave higher: with
                // four keys "6" gives which = 5, thus keys[1] + 12.
                const int which = c - '1';
                if (which < 0 || which > 7)
                    throw std::runtime_error(fmt::format("{}: {} is no tone of a chord", what.place, c));
                add(step, steps, keys[std::size_t(which) % keys.size()] + 12 * (which / int(keys.size())), 0.85);
            } else {  // chords; a strummed one is drawn out, downwards on the beat
                const std::vector<int> keys = voicing(harmony);
                for (std::size_t i = 0; i < keys.size(); ++i) {
                    // keys are sorted, so on steps 0, 4, 8 and 12 the lowest sounds first and
                    // elsewhere the highest. With four keys the last one waits 3 * 0.011 = 0.033
                    // s.
                    const std::size_t order = step % 4 == 0 ? i : keys.size() - 1 - i;
                    add(step, steps, keys[i], force * 0.85, one_.kind == "strum" ? 0.011 * double(order) : 0);
                }
            }
        }
    }

    // e5:4 = the note e5 for four sixteenths, .:2 = a rest, "|" only helps the eye: a bar must be full there.
    void play_melody(const part& now, const source_line& what) {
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
            // A word without a colon or without a number behind it gets 0 and fails below.
            const int steps = colon == word.npos ? 0 : std::atoi(word.c_str() + colon + 1);
            if (steps <= 0) throw std::runtime_error(fmt::format("{}: {} has no length", what.place, word));
            if (word[0] != '.') {
                std::size_t at = 0;
                const int pitch = read_pitch(word, at, what.place);
                // One digit is read as the octave, with c4 as key 60: e5 gives 4 + 12 * (5 + 1) =
                // 76.
                add(step, steps, pitch + 12 * (word[at] - '0' + 1), step % 4 == 0 ? 1.0 : 0.88);
            }
            step += steps;
        }
        // A melody is not repeated as a grid is, so it must fill the part exactly.
        if (step != now.steps())
            throw std::runtime_error(fmt::format("{}: {} sixteenths in a part of {}", what.place, step, now.steps()));
    }

    // 1 3 5 7 are tones of the chord, 8 the octave, 4 6 lead to them, 0 a semitone below the root.
    int bass_key(const chord& harmony, char sign, const std::string& place) const {
        // The root goes to the first key from low upwards that fits it, thus low .. low + 11. With
        // low = 28, C gives 28 + (0 - 4 + 12) % 12 = 36 and E gives 28 itself.
        const int low = int(one_.from > 0 ? one_.from : 28), root = low + (harmony.root - low % 12 + 12) % 12;
        const std::vector<int>& t = harmony.tones;
        // Indexed by the sign. A flat fifth is kept, while a 13 chord, whose second tone is 9,
        // gets 7 instead. A chord whose third tone is the octave has no seventh, so "7" falls back
        // to 10.
        const int above[] = {-1, 0, 2, t[0], 5, std::min(7, t[1]), 9, t[2] < 12 ? t[2] : 10, 12};
        if (sign < '0' || sign > '8')
            throw std::runtime_error(fmt::format("{}: {} is no tone for a bass", place, sign));
        return root + above[sign - '0'];
    }

    // The nearest position of every tone: the hand hardly moves.
    std::vector<int> voicing(const chord& harmony) const {
        // Each tone is moved into the twelve keys from low, whatever the root. Am7 with low = 57
        // has 60, 64, 67 and 59, sorted to 59, 60, 64, 67. Tones an octave apart fall on the same
        // key and are kept once, so a "5" chord leaves two keys.
        const int low = int(one_.from > 0 ? one_.from : 57);
        std::vector<int> keys;
        for (int tone : harmony.tones) keys.push_back(low + (harmony.root + tone - low % 12 + 24) % 12);
        std::ranges::sort(keys);
        keys.erase(std::unique(keys.begin(), keys.end()), keys.end());
        return keys;
    }

    // The off-beats come late (swing), and no two strokes are the same.
    void add(int step, int steps, int key, double force, double wait = 0) {
        // Odd steps are shifted, ends as well as starts. At tempo 100 a sixteenth lasts 0.15 s;
        // with swing 0.3 step 1 comes at 0.195 s and a note from there to step 2 lasts 0.105 s
        // before one_.length shortens it.
        const auto when = [&](int at) { return (start_ + at + (at % 2 ? piece_.swing : 0)) * piece_.step_seconds(); };
        // wait is in seconds, late in milliseconds. The chance may pull the first note below 0, so
        // it is held there.
        const double begin = std::max(0.0, when(step) + wait + 0.004 * chance_() + one_.late / 1000);
        // Taken from the times without wait and late, so these move a note but do not shorten it.
        const double length = (when(step + steps) - when(step)) * one_.length;
        notes_.push_back({begin, std::max(0.03, length), key, std::clamp(int(100 * force + 7 * chance_()), 1, 127)});
    }

    const score& piece_;
    const std::string& name_;
    const instrument& one_;
    noise chance_;
    // Sixteenths from the start of the piece to the part being played.
    int start_ = 0;
    std::vector<note> notes_;
};

}  // namespace

// The length of the form as written: skip is not taken off, nor is the ringing of the last notes
// added.
double score::seconds() const {
    int steps = 0;
    for (const std::string& name : form) steps += parts.at(name).steps();
    return steps * step_seconds();
}

score read_score(const std::string& folder, const std::string& source) {
    score piece;
    reader reading(piece);
    for (const source_line& line : read_source(folder, source)) {
        reading.read(line);
        // Comments are gone from these lines already, so changing only them leaves text as it was.
        piece.text += line.text + "\n";
    }
    if (piece.form.empty()) throw std::runtime_error("sound/" + source + ": the form is missing");
    for (const auto& [name, one] : piece.band) notes_of(piece, name);  // finds the mistakes in them
    return piece;
}

// The notes come in the order of their signs, not sorted by start: in an upward strum the lowest
// key is listed first but sounds last.
std::vector<note> notes_of(const score& piece, const std::string& instrument) {
    return player(piece, instrument).play();
}

}  // namespace tavrelo::sound_maker
