// Speech as air makes it: the vocal folds let pulses through, the mouth lets some of their overtones ring, the tongue
// and the teeth add noise. Sources: sound/voices/*.txt, a character each.
#include "speech.h"

#include <fmt/format.h>

#include <array>
#include <map>
#include <sstream>
#include <stdexcept>

#include "recipe.h"

namespace tavrelo::sound_maker {
namespace {

// --- From letters to the places of tongue and lips.

// What the mouth does for a moment. Resonances are those of a man's head, in Hz.
struct shape {
    double f1, f2, f3;
    // Before pace and stress. It stays 0 in the shapes that sentence builds itself, where the
    // seconds of the aim count.
    double ms;
    double voice = 1;          // of the vocal folds
    double breath = 0;         // air through the open mouth
    double hiss = 0;           // friction at the tongue, lips or teeth ...
    double hiss_hertz = 4000;  // ... and how high it sounds
    double nose = 0;
};

// One letter stands for one sound: E and O open, @ a weak a, j w glides, S Z as in "chá" and "já", T D as in "tia" and
// "dia", N L as in "banho" and "olho", r a tap, h the throat.
const std::map<char, shape> shapes = {
    {'i', {290, 2200, 2950, 70}},
    {'e', {400, 1980, 2600, 78}},
    {'E', {550, 1800, 2550, 88}},
    {'a', {720, 1280, 2500, 95}},
    {'@', {560, 1360, 2480, 62}},
    {'O', {570, 920, 2480, 90}},
    {'o', {420, 820, 2450, 80}},
    {'u', {320, 760, 2300, 70}},
    {'j', {300, 2150, 2850, 45}},
    {'w', {330, 780, 2350, 45}},
    {'m', {250, 1050, 2200, 60, 0.6, 0, 0, 0, 1}},
    {'n', {250, 1500, 2500, 52, 0.6, 0, 0, 0, 1}},
    {'N', {260, 2050, 2650, 60, 0.6, 0, 0, 0, 1}},
    {'l', {350, 1350, 2700, 50, 0.75}},
    {'L', {300, 1950, 2700, 55, 0.75}},
    {'r', {420, 1500, 2400, 24, 0.35}},
    {'h', {560, 1300, 2450, 60, 0.1, 0.8}},
    {'f', {350, 1150, 2300, 75, 0, 0.1, 0.16, 5200}},
    {'v', {320, 1150, 2300, 50, 0.6, 0, 0.05, 5000}},
    {'s', {330, 1650, 2600, 85, 0, 0.05, 0.42, 6400}},
    {'z', {310, 1650, 2600, 60, 0.5, 0, 0.18, 6200}},
    {'S', {320, 1900, 2600, 85, 0, 0.05, 0.45, 3300}},
    {'Z', {300, 1900, 2600, 62, 0.5, 0, 0.20, 3200}},
};

// The mouth shuts, then bursts open.
struct closure {
    double f2;
    double voice;  // behind the shut mouth
    double burst, burst_hertz, burst_ms;
};
// sentence::say looks here first and then in shapes, so a sound belongs in one of the two.
const std::map<char, closure> closures = {
    {'p', {950, 0, 0.20, 900, 9}},      {'b', {950, 0.30, 0.10, 800, 7}},    {'t', {1700, 0, 0.30, 4200, 12}},
    {'d', {1700, 0.30, 0.15, 3800, 8}}, {'k', {1650, 0, 0.32, 1900, 18}},    {'g', {1650, 0.30, 0.15, 1800, 10}},
    {'T', {1950, 0, 0.42, 3400, 55}},   {'D', {1950, 0.30, 0.22, 3200, 38}},
};

struct spoken {
    char sound;
    bool nasal = false;
    bool stressed = false;
    double length = 1;
};

// à is a vowel but missing from accented, since it does not draw the stress.
constexpr std::u32string_view vowels = U"aeiouáàâãéêíóôõú", accented = U"áâãéêíóôõú";
bool is_vowel(char32_t letter) { return letter && vowels.find(letter) != vowels.npos; }

// Knows letters of one and two bytes. ã is C3 A3, thus 3 << 6 | 0x23 = 0xe3.
std::u32string letters_of(std::string_view text) {  // UTF-8, in lower case
    std::u32string letters;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const auto byte = (unsigned char)text[i];
        char32_t letter =
            byte < 0x80 ? char32_t(std::tolower(byte)) : char32_t((byte & 0x1f) << 6 | (text[++i] & 0x3f));
        // In this range the small letters lie 0x20 above the capitals: Ã 0xc3 becomes ã 0xe3.
        if (letter >= 0xc0 && letter <= 0xde) letter += 0x20;
        letters += letter;
    }
    return letters;
}

// Which letter carries the stress: an accent, else the last vowel but one, or the last when the word ends otherwise.
std::size_t stress_of(const std::u32string& word) {
    std::vector<std::size_t> cores;
    for (std::size_t i = 0; i < word.size(); ++i) {
        if (accented.find(word[i]) != accented.npos) return i;
        // An i or u behind a vowel, or a vowel written again, belongs to the one before and is no
        // core of its own. "eeeita" thus has two cores, the first e and the a.
        const bool glide =
            i > 0 && is_vowel(word[i - 1]) && (word[i] == 'i' || word[i] == 'u' || word[i] == word[i - 1]);
        if (is_vowel(word[i]) && !glide) cores.push_back(i);
    }
    if (cores.empty()) return word.npos;
    std::u32string_view body = word;
    while (!body.empty() && (body.back() == 's' || body.back() == 'm')) body.remove_suffix(1);
    // The last s or m is left out so that "casas" is stressed like "casa", on the first a. "falar"
    // ends in r and takes its last vowel. A word with one core has no choice.
    const bool weak_end = !body.empty() && (body.back() == 'a' || body.back() == 'e' || body.back() == 'o');
    return cores[cores.size() - (weak_end && cores.size() > 1 ? 2 : 1)];
}

// How letters sound; the first row that fits holds. Neighbours: # the edge of the word, $ its end or a last s, v a
// vowel, e one of e and i. A stressed vowel keeps its full sound: rows with neighbours are for weak ones. ~ makes the
// vowel before it sound through the nose.
struct spelling {
    std::u32string_view letters;
    char before, after;
    // Each sign but ~ must be a key of closures or shapes, or sentence::say throws.
    const char* sounds;
};
// Order matters: pairs of letters stand before their single letters, and rows with neighbours
// before the plain row of the same letter, which would otherwise catch everything.
constexpr spelling spellings[] = {
    {U"ha", '#', '#', "ha"},  {U"ch", ' ', ' ', "S"},  {U"lh", ' ', ' ', "L"},  {U"nh", ' ', ' ', "N"},
    {U"rr", ' ', ' ', "h"},   {U"ss", ' ', ' ', "s"},  {U"qu", ' ', 'e', "k"},  {U"gu", ' ', 'e', "g"},
    {U"ão", ' ', ' ', "@~w"}, {U"te", ' ', '#', "Ti"}, {U"de", ' ', '#', "Di"}, {U"ti", ' ', ' ', "Ti"},
    {U"di", ' ', ' ', "Di"},

    {U"a", ' ', '$', "@"},    {U"e", ' ', '$', "i"},   {U"o", ' ', '$', "u"},   {U"i", 'v', ' ', "j"},
    {U"u", 'v', ' ', "w"},    {U"a", ' ', ' ', "a"},   {U"á", ' ', ' ', "a"},   {U"à", ' ', ' ', "a"},
    {U"â", ' ', ' ', "@"},    {U"ã", ' ', ' ', "@~"},  {U"e", ' ', ' ', "e"},   {U"ê", ' ', ' ', "e"},
    {U"é", ' ', ' ', "E"},    {U"i", ' ', ' ', "i"},   {U"í", ' ', ' ', "i"},   {U"y", ' ', ' ', "i"},
    {U"o", ' ', ' ', "o"},    {U"ô", ' ', ' ', "o"},   {U"õ", ' ', ' ', "o~"},  {U"ó", ' ', ' ', "O"},
    {U"u", ' ', ' ', "u"},    {U"ú", ' ', ' ', "u"},   {U"w", ' ', ' ', "w"},

    {U"c", ' ', 'e', "s"},    {U"c", ' ', ' ', "k"},   {U"ç", ' ', ' ', "s"},   {U"g", ' ', 'e', "Z"},
    {U"g", ' ', ' ', "g"},    {U"j", ' ', ' ', "Z"},   {U"k", ' ', ' ', "k"},   {U"q", ' ', ' ', "k"},
    {U"l", ' ', 'v', "l"},    {U"l", ' ', ' ', "w"},   {U"m", ' ', 'v', "m"},   {U"m", ' ', ' ', "~"},
    {U"n", ' ', 'v', "n"},    {U"n", ' ', ' ', "~"},   {U"r", '#', ' ', "h"},   {U"r", ' ', 'v', "r"},
    {U"r", ' ', ' ', "h"},    {U"s", 'v', 'v', "z"},   {U"s", ' ', ' ', "s"},   {U"x", ' ', ' ', "S"},
    {U"b", ' ', ' ', "b"},    {U"d", ' ', ' ', "d"},   {U"f", ' ', ' ', "f"},   {U"p", ' ', ' ', "p"},
    {U"t", ' ', ' ', "t"},    {U"v", ' ', ' ', "v"},   {U"z", ' ', ' ', "z"},
};

// For the first letter the caller passes 0 - 1, which wraps to the largest size_t and so reads as
// an edge too.
bool fits(char neighbour, const std::u32string& word, std::size_t at) {  // at: past the end for both edges
    const char32_t letter = at < word.size() ? word[at] : U'\0';
    switch (neighbour) {
        case '#':
            return !letter;
        case '$':
            return !letter || (letter == 's' && at + 1 == word.size());
        case 'v':
            return is_vowel(letter);
        case 'e':
            return letter && std::u32string_view(U"eiéêí").find(letter) != std::u32string_view::npos;
        default:
            return true;
    }
}

// Goes from left to right, each row taking as many letters as it spells. "tia" has its stress on
// the i: the row "ti" gives T and a stressed i, then the last a becomes @.
std::vector<spoken> pronounce(const std::u32string& word) {
    const std::size_t stress = stress_of(word);
    std::vector<spoken> sounds;
    for (std::size_t i = 0; i < word.size();) {
        if (i > 0 && word[i] == word[i - 1] && is_vowel(word[i]) && !sounds.empty()) {  // "eeeita": drawn out
            // Each repeated letter adds to the sound before it: three e in a row last 1 + 2 * 0.8
            // = 2.6 times as long.
            sounds.back().length += 0.8;
            ++i;
            continue;
        }
        // The last condition bars rows with neighbours from a stressed vowel. In "pa" the only
        // vowel is stressed, so the row for a final a is passed over and it sounds a, not @.
        const auto found = std::ranges::find_if(spellings, [&](const spelling& one) {
            const bool plain = one.before == ' ' && one.after == ' ';
            return word.compare(i, one.letters.size(), one.letters) == 0 && fits(one.before, word, i - 1) &&
                   fits(one.after, word, i + one.letters.size()) && (plain || i != stress || !is_vowel(word[i]));
        });
        // Other signs without a row, such as digits, are passed over in the same way and raise no
        // error.
        if (found == std::end(spellings)) {  // a silent h
            ++i;
            continue;
        }
        // The stress may lie on any letter of the row, but only a vowel among its sounds takes it.
        const bool stressed = stress >= i && stress < i + found->letters.size();
        // ~ may mark a sound from an earlier row: in "bom" the m gives nothing but ~, which turns
        // the o nasal.
        for (const char* sound = found->sounds; *sound; ++sound) {
            if (*sound != '~')
                sounds.push_back(
                    {*sound, false, stressed && std::string_view("aeiou@EO").find(*sound) != std::string_view::npos});
            else if (!sounds.empty()) sounds.back().nasal = true;
        }
        i += found->letters.size();
    }
    return sounds;
}

// --- The melody.

struct feeling {
    // The pitch is added in semitones, melody and pace multiply those of the throat, and effort
    // and breath are added to its own and held within 0 .. 1 by mouth.
    double pitch;   // semitones above calm
    double melody;  // how far the pitch moves
    double pace;
    double effort;  // added to the throat's
    double breath;
};
const std::map<std::string_view, feeling> feelings = {
    {"calm", {0, 1, 1, 0, 0}},
    {"happy", {3, 1.5, 1.05, 0.15, 0}},
    {"excited", {5, 1.9, 1.18, 0.25, 0}},
    {"shout", {8, 1.2, 0.92, 0.5, 0}},
    {"grumpy", {-1.5, 0.8, 0.95, 0, 0.05}},
    {"sad", {-2, 0.6, 0.8, -0.2, 0.15}},
    {"sly", {-0.5, 1.4, 0.88, -0.15, 0.2}},
    {"tired", {-3, 0.7, 0.72, -0.25, 0.25}},
    {"ask", {1.5, 1.4, 1, 0.05, 0}},
};

// A stretch of time in which the mouth aims at one shape.
struct aim {
    shape mouth;
    double seconds;
    double semitones;  // above the throat's pitch
    double loud = 1;
};

// Gathers the sounds of several words in phrase_ and turns them into aims only at a mark, because
// the pitch of each sound depends on where the last stress lies and how the phrase ends. read
// moves the aims out, so a sentence is good for one text.
class sentence {
  public:
    sentence(const throat& who, const feeling& mood, std::uint32_t seed) : who_{who}, mood_{mood}, chance_{seed} {}

    std::vector<aim> read(std::string_view text) {
        std::u32string word;
        // A word is pronounced only when a separator follows; the added space brings out the last
        // one.
        for (char32_t letter : letters_of(text) + U" ") {
            if (std::u32string_view(U" ,.!?-").find(letter) == std::u32string_view::npos) {
                word += letter;
                continue;
            }
            for (const spoken& one : pronounce(word)) phrase_.push_back(one);
            word.clear();
            // A space or hyphen ends the word but not the phrase, so the pitch runs on across it.
            if (letter != ' ' && letter != '-') end_phrase(letter);
        }
        // A text without a mark at its end is spoken as if it had a full stop. After a mark
        // phrase_ is empty, and this only makes the last rest 0.12 s longer.
        end_phrase('.');
        return std::move(aims_);
    }

  private:
    // The pitch falls from the first stress to the last; what follows the last one tells how it is meant.
    void end_phrase(char32_t mark) {
        if (phrase_.empty()) {
            if (!aims_.empty()) aims_.back().seconds += 0.12;  // "..."
            return;
        }
        std::vector<std::size_t> stresses;
        for (std::size_t i = 0; i < phrase_.size(); ++i)
            if (phrase_[i].stressed) stresses.push_back(i);
        // Without any stress this lies behind the last sound, so nothing is slowed down and no
        // tail is added.
        const std::size_t last = stresses.empty() ? phrase_.size() : stresses.back();
        const double range = who_.melody * mood_.melody, lift = mark == '!' ? 2.0 : mark == '?' ? 1.0 : 0.0;
        double semitones = 0, accent = 0;
        for (std::size_t i = 0; i < phrase_.size(); ++i) {
            const spoken& one = phrase_[i];
            const double along = double(i) / double(phrase_.size());
            // A stress lifts the pitch, and the lift fades by 0.55 with each sound: 4.2, 2.31,
            // 1.27. The last stress has a fixed value instead; in a question it dips, so that the
            // rise after it stands out.
            if (one.stressed)
                accent = (i == last ? (mark == '!' ? 6.0 : mark == '?' ? -1.0 : 3.0) : 4.2 + 2.2 * chance_());
            const double end = mark == '?' ? 6.5 : mark == ',' ? 2.2 : -4.0;
            // If the last sound carries the last stress, nothing follows that could bear the
            // ending, so it takes half of it itself.
            const double tail = i > last ? end : i == last && i + 1 == phrase_.size() ? 0.5 * end : 0;
            // With a range of 1, a calm mood, a full stop, four sounds and the last stress on the
            // third, leaving chance aside: the third gets -1.2 - 3.2 * 0.5 + 3 = 0.2 semitones,
            // the fourth -1.2 - 3.2 * 0.75 - 4 = -7.6.
            semitones =
                mood_.pitch + lift + range * (-1.2 - 3.2 * along + (i > last ? 0 : accent) + tail + 0.5 * chance_());
            // Above 1 is longer. The last stressed sound lasts 1.45 * 1.35 = 1.96 times its ms,
            // before chance and pace.
            const double slow =
                (i >= last ? 1.45 : 1) * (one.stressed ? 1.35 : 1) * one.length * (1 + 0.08 * chance_());
            say(one, semitones, slow / who_.pace / mood_.pace, one.stressed ? 1.15 : 0.85 + (i > last ? -0.15 : 0));
            accent *= 0.55;
        }
        const double rest = mark == ',' ? 0.11 : 0.24;
        // A rest has no voice but a little breath. It keeps the pitch of the last sound, so the
        // voice does not slide while it dies away.
        aims_.push_back({{480, 1400, 2450, 0, 0, 0.02}, rest / mood_.pace, semitones, 0.8});
        phrase_.clear();
    }

    void say(const spoken& one, double semitones, double slow, double loud) {
        // A closure makes two aims, the shut mouth and the burst. Only the first is stretched by
        // slow; a burst keeps its length, or a slow t would turn into a hiss.
        if (auto shut = closures.find(one.sound); shut != closures.end()) {
            const closure& c = shut->second;
            aims_.push_back({{230, c.f2, 2400, 0, c.voice, 0}, 0.052 * slow, semitones, loud});
            aims_.push_back(
                {{300, c.f2, 2500, 0, c.voice, 0.1, c.burst, c.burst_hertz}, c.burst_ms / 1000, semitones, loud});
            return;
        }
        shape mouth = shapes.at(one.sound);
        if (one.nasal) mouth.nose = 0.8;
        const double seconds = mouth.ms / 1000 * slow;
        // Long sounds are cut into four pieces whose pitch bends around the tone, so that they do
        // not stand still. At pace 1 a last stressed "aa" lasts 0.095 * 1.96 * 1.8 = 0.33 s and is
        // cut; a single a, 0.19 s, is not.
        if (seconds < 0.2) return aims_.push_back({mouth, seconds, semitones, loud});
        for (double bow : {-1.5, 1.0, 1.5, -2.0}) aims_.push_back({mouth, seconds / 4, semitones + bow, loud});
    }

    const throat& who_;
    const feeling& mood_;
    noise chance_;
    std::vector<spoken> phrase_;
    std::vector<aim> aims_;
};

// --- The air.

class resonance {  // lets all low notes pass as they are
  public:
    // Leaves y1_ and y2_ alone, so it can be called while the sound runs on.
    void tune(double hertz, double width) {
        const double shrink = std::exp(-std::numbers::pi * width / sample_rate);
        c_ = -shrink * shrink;
        b_ = 2 * shrink * std::cos(tau * hertz / sample_rate);
        // The three factors add up to 1, so a steady input comes out at its own height. That keeps
        // the level of the low notes through a whole row of resonances.
        a_ = 1 - b_ - c_;
    }
    // y1_ and y2_ hold past outputs here but past inputs in damp, so one object must serve only
    // one of the two.
    double ring(double x) {
        const double y = a_ * x + b_ * y1_ + c_ * y2_;
        y2_ = y1_;
        return y1_ = y;
    }
    double damp(double x) {  // the opposite: takes the resonance out
        const double y = (x - b_ * y1_ - c_ * y2_) / a_;
        y2_ = y1_;
        y1_ = x;
        return y;
    }

  private:
    double a_ = 1, b_ = 0, c_ = 0, y1_ = 0, y2_ = 0;
};

// A value that follows its aim as flesh does, not at once.
struct slow_value {
    double now = 0, between = 0;
    void start(double value) { now = between = value; }
    // between chases the goal and now chases between, so now sets off gently instead of with a
    // kink. The share comes from the length of the step, so the speed stays the same if control
    // changes: after a time of seconds, between has covered 63 % of its way.
    void follow(double goal, double seconds, double step) {
        const double share = 1 - std::exp(-step / seconds);
        between += (goal - between) * share;
        now += (between - now) * share;
    }
};

constexpr std::size_t control = 32;  // samples between two looks at where the mouth is

// Turns aims into samples. move brings the mouth closer to the aim and retunes the filters every
// control samples, air makes each sample in between, and begin_pulse takes up a new pitch once a
// pulse. All state runs on from one aim to the next, which is what melts the sounds together. Its
// noise has another seed than that of sentence, so the two do not draw the same chances.
class mouth {
  public:
    mouth(const throat& who, const feeling& mood, std::uint32_t seed)
        : who_{who},
          effort_{std::clamp(who.effort + mood.effort, 0.0, 1.0)},
          breath_{std::clamp(who.breath + mood.breath, 0.0, 1.0)},
          chance_{seed + 1},
          dull_{std::exp(-tau * (1600 + 5000 * effort_) / sample_rate)} {}

    samples say(const std::vector<aim>& aims) {
        start(aims.front());
        samples sound;
        // An aim lasts whole blocks of control samples, rounded up, so even the shortest one moves
        // the mouth once.
        for (const aim& one : aims)
            for (double left = one.seconds; left > 0; left -= double(control) / sample_rate) {
                move(one);
                for (std::size_t i = 0; i < control; ++i) sound.push_back(float(air()));
            }
        return sound;
    }

  private:
    // Mumblers hardly leave the middle of the mouth.
    std::array<double, 3> formants(const shape& m) const {
        // clear = 1 reaches the goal, 0 stays in the middle. At 0.5 the second resonance of i goes
        // to 1450 + 750 * 0.5 = 1825 Hz.
        const auto reach = [&](double middle, double goal) { return middle + (goal - middle) * who_.clear; };
        return {reach(480, m.f1), reach(1450, m.f2), reach(2500, m.f3)};
    }

    // Resonances and pitch start at their first goal, as they would otherwise sweep up from 0.
    // Voice, breath, hiss and nose do start at 0, so the sound fades in.
    void start(const aim& first) {
        const auto f = formants(first.mouth);
        for (std::size_t i = 0; i < 3; ++i) f_[i].start(f[i]);
        pitch_.start(first.semitones);
    }

    void move(const aim& one) {
        constexpr double step = double(control) / sample_rate;
        const shape& m = one.mouth;
        const auto f = formants(m);
        for (std::size_t i = 0; i < 3; ++i) f_[i].follow(f[i], 0.016, step);
        pitch_.follow(one.semitones, 0.035, step);
        // The voice stops faster than it sets in, while the hiss below sets in faster than it
        // stops, so that a burst of a few milliseconds can still be heard.
        voice_.follow(m.voice * one.loud, m.voice < voice_.now ? 0.006 : 0.010, step);
        air_.follow(m.breath + 0.25 * breath_ * m.voice, 0.010, step);
        hiss_.follow(m.hiss, m.hiss > hiss_.now ? 0.004 : 0.009, step);
        // A nasal speaker colours every voiced sound, but not a voiceless one such as s, whose
        // m.voice is 0.
        nose_.follow(std::max(m.nose, who_.nose * std::min(1.0, m.voice)), 0.018, step);
        // Wanders slowly around 0 and bends the pitch a little in begin_pulse.
        drift_ += 0.02 * (chance_() - drift_);

        // A larger head sounds lower: size 0.5 doubles every resonance.
        const double small = 1 / who_.size;
        const std::array<double, 9> hertz{f_[0].now, f_[1].now, f_[2].now, 3400, 4300, 5300, 6400, 7500, 8700};
        const std::array<double, 9> width{
            70 + 60 * breath_ + 90 * nose_.now, 95 + 60 * breath_, 150, 230, 330, 450, 600, 750, 900};
        for (std::size_t i = 0; i < hertz.size(); ++i) ringing_[i].tune(hertz[i] * small, width[i]);
        nose_ringing_.tune(270 * small, 90);
        // With the nose shut this lies at 270 like nose_ringing_ and nearly cancels it. As the
        // nose opens it moves up to 500, so the ringing at 270 comes out and a gap opens above it.
        nose_missing_.tune((270 + 230 * nose_.now) * small, 100);
        // Not retuned without a hiss to aim at, so one that is fading keeps its height.
        if (m.hiss > 0) friction_.tune(m.hiss_hertz * std::sqrt(small), 1.1);
    }

    double air() {
        phase_ += hertz_ / sample_rate;
        if (phase_ >= 1) begin_pulse();
        // Air flows while the folds are open and stops all at once when they meet.
        const double open = 0.72 - 0.27 * effort_, x = phase_ / open;
        // 6.75 brings the peak to 1, at x = 2/3: 6.75 * 4/9 * 1/3.
        const double flow = x < 1 ? 6.75 * x * x * (1 - x) * strength_ : 0;
        // What is heard is the change of the flow. Measured against the length of a pulse rather
        // than a sample, it is as strong for high voices as for low ones.
        const double pulse = (flow - before_) * sample_rate / hertz_ * 0.1;
        before_ = flow;
        // The breath swells with the flow, so it pulses along with the voice instead of lying
        // beside it.
        const double white = chance_(), rustle = air_.now * (0.25 + 0.9 * flow) * breeze_.high(white) * 0.55;
        dulled_ = pulse + (dulled_ - pulse) * dull_;
        double sound = dulled_ * voice_.now + rustle;
        sound = nose_ringing_.ring(nose_missing_.damp(sound));
        // In a row, each resonance shaping what the one before it gives.
        for (resonance& one : ringing_) sound = one.ring(sound);
        // The hiss arises at the front of the mouth, so it is added behind the resonances.
        return sound + 1.4 * near_.high(sound) + 0.30 * hiss_.now * friction_.band(white);
    }

    // No two pulses are alike; a hoarse voice stumbles over every other one.
    void begin_pulse() {
        // Takes off 1 instead of starting at 0: the remainder is kept, or each pulse would be
        // rounded to whole samples and high voices would go out of tune.
        phase_ -= 1;
        uneven_ = !uneven_;
        const double tremble = 0.006 + 0.030 * who_.rough;
        // Changes only between pulses, so each pulse keeps one pitch to its end. 12 semitones
        // double it.
        hertz_ = who_.pitch * std::exp2(pitch_.now / 12) * (1 + tremble * chance_() + 0.25 * drift_);
        // At rough = 1 every other pulse has only 0.55 of its strength, which sounds like a second
        // voice an octave below.
        strength_ = (1 + (0.04 + 0.25 * who_.rough) * chance_()) * (uneven_ ? 1 : 1 - 0.45 * who_.rough);
    }

    const throat& who_;
    // Must stay declared before dull_, which is computed from effort_: members are set up in the
    // order in which they are declared.
    double effort_, breath_;
    noise chance_;
    std::array<slow_value, 3> f_;
    slow_value pitch_, voice_, air_, hiss_, nose_;
    // hertz_ = 100 holds for the first pulse, as begin_pulse is first called when phase_ reaches
    // 1.
    double drift_ = 0, hertz_ = 100, phase_ = 0, strength_ = 1, before_ = 0;
    bool uneven_ = false;
    double dull_, dulled_ = 0;  // soft voices have few high notes
    filter near_{1300, 0.5};    // the mouth is an arm's length away
    filter breeze_{1500, 0.5}, friction_{4000, 1.1};
    std::array<resonance, 9> ringing_;
    resonance nose_ringing_, nose_missing_;
};

}  // namespace

// sentence works out all the aims before mouth makes the first sample. Both only refer to who and
// the mood, which outlive the call.
samples speak(const throat& who, std::string_view mood, std::string_view text, std::uint32_t seed) {
    const auto found = feelings.find(mood);
    if (found == feelings.end()) throw std::runtime_error(fmt::format("no mood is called {}", mood));
    return mouth(who, found->second, seed).say(sentence(who, found->second, seed).read(text));
}

namespace {

struct character {
    throat who;
    room around{.size = 4, .seconds = 0.3, .wet = 0.08, .bright = 3500};
    double low_cut = 100;
};

// Fields that a line does not name keep their values, so several voice lines add up and the later
// one wins.
void describe(character& one, std::istream& words, const std::string& place) {
    read_fields(words, place, "a voice",
                {{"pitch", &one.who.pitch},
                 {"size", &one.who.size},
                 {"pace", &one.who.pace},
                 {"melody", &one.who.melody},
                 {"breath", &one.who.breath},
                 {"rough", &one.who.rough},
                 {"nose", &one.who.nose},
                 {"effort", &one.who.effort},
                 {"clear", &one.who.clear},
                 {"room", &one.around.size},
                 {"echo", &one.around.seconds},
                 {"wet", &one.around.wet},
                 {"cut", &one.low_cut}});
}

// The low cut comes before the room, so what it takes out does not echo either.
samples record(const character& one, const std::string& mood, const std::string& text, std::uint32_t seed) {
    samples sound = speak(one.who, mood, text, seed);
    filter rumble(one.low_cut, 0.7);
    for (float& v : sound) v = float(rumble.high(v));
    add_room(sound, one.around);
    trim(sound);
    master(sound, 1, -20);
    return sound;
}

}  // namespace

// The lines of a file are read in order: a voice line holds for the texts below it and leaves
// those above as they were.
std::vector<recipe> speech_recipes(const std::string& folder) {
    std::vector<recipe> all;
    for (const std::string& source : list_sources(folder, "voices/")) {
        character who;
        std::string described;
        for (const source_line& line : read_source(folder, source)) {
            std::istringstream words(line.text);
            std::string name, mood, text;
            words >> name;
            if (name == "voice") {
                // Goes into the text of every later recipe, so that each shows the settings it is
                // spoken with.
                described += line.text;
                describe(who, words, line.place);
                continue;
            }
            words >> mood;
            std::getline(words >> std::ws, text);
            // speak would notice a wrong mood only when make runs; here the error can still name
            // the line.
            if (!feelings.contains(mood) || text.empty())
                throw std::runtime_error(line.place + ": expected a name, a mood and a text");
            // make runs after these variables are gone, so it copies them, with who as it stands
            // at this line. For "voices/crab.txt" the group is substr(7, 15 - 11), thus "crab".
            all.push_back({.name = name,
                           .group = source.substr(7, source.size() - 11),  // voices/GROUP.txt
                           .source = source,
                           .text = described + line.text,
                           .make = [=] {
                               return recording{record(who, mood, text, seed_of(name)), 1, 0.4};
                           }});
        }
    }
    return all;
}

}  // namespace tavrelo::sound_maker
