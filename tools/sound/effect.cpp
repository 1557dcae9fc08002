// Sound effects from the layers written down in sound/effects/*.txt. sound/README.md explains the words.
#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <map>
#include <set>
#include <sstream>
#include <stdexcept>

#include "recipe.h"
#include "speech.h"

namespace tavrelo::sound_maker {
namespace {

// Turns lines of text into recipes for sounds. effect_recipes reads the effects of every source
// and gives one recipe per variant, whose make function walks the layers in order: tones, noises
// and voices are added to the sound so far, treatments change all of it, and a loop layer wraps it
// into one round. The order of the lines therefore matters, and a treatment leaves later layers
// untouched. The random draws of a variant come from one generator passed along by reference, so
// an extra draw anywhere changes what follows. make_layers takes a shorter way and just adds its
// layers up.
struct layer {
    std::string kind;
    std::map<std::string, std::vector<double>> values;

    std::vector<double> list(const std::string& key, std::vector<double> otherwise) const {
        auto found = values.find(key);
        return found == values.end() ? otherwise : found->second;
    }
    // Takes the first number of the list. There is one, as read_layer refuses a key without
    // values.
    double get(const std::string& key, double otherwise) const { return list(key, {otherwise})[0]; }
};

// One heading with its layers. The text joins the heading and the layer lines as they were read,
// and goes into every recipe of the effect with the variant's number behind it.
struct effect {
    std::string name;
    double loud = -20, vary = 0;
    int first = 0, variants = 0;  // no variants: one sound without a number
    std::vector<layer> layers;
    std::string text;

    bool loops() const {
        return std::ranges::any_of(layers, [](const layer& one) { return one.kind == "loop"; });
    }
};

// The keys that each kind of layer may carry. read_layer refuses all others, so a key that the
// code below is to read must also be entered here.
const std::map<std::string, std::set<std::string>> words = [] {
    const std::set<std::string> event{"at", "attack", "hold",   "decay", "gain", "shake",  "wander",
                                      "n",  "every",  "jitter", "step",  "fall", "spread", "uneven"};
    const auto with = [&](std::set<std::string> more) { return more.insert(event.begin(), event.end()), more; };
    const auto filtered = with({"f", "to", "glide", "curve", "rough", "q"});
    return std::map<std::string, std::set<std::string>>{
        {"tone", with({"f", "to", "glide", "curve", "rough", "partials"})},
        {"ring", with({"f", "to", "glide", "curve", "rough"})},
        {"low", filtered},
        {"band", filtered},
        {"high", filtered},
        {"cheer", event},
        {"chatter", event},
        {"room", {"size", "decay", "wet", "bright"}},
        {"drive", {"by"}},
        {"cut", {"under", "over"}},
        {"loop", {"seconds", "fold"}}};
}();

// A random course that changes so many times a second, of the strength 1.
class wandering {
  public:
    // A low filter passes less of the noise the lower it is set, with power about in proportion to
    // the rate. The root makes up for that: a quarter of the rate gets twice the gain. The floor
    // of 0.2 also keeps a rate of 0, the default, from dividing by zero.
    explicit wandering(double rate)
        : filter_{std::max(0.2, rate), 0.6}, gain_{0.6 * std::sqrt(sample_rate / std::max(0.2, rate))} {}
    double operator()(noise& chance) { return gain_ * filter_.low(chance()); }

  private:
    filter filter_;
    double gain_;
};

// One event of a layer, added to the sound.
void add_event(samples& sound, const layer& l, double start, double pitch, double gain, noise& chance) {
    const double attack = l.get("attack", 0.001), hold = l.get("hold", 0), decay = l.get("decay", 0.2);
    const std::vector<double> f = l.list("f", {1000}), partials = l.list("partials", {1});
    // Pairs of rate and depth; a depth of 0 switches the movement off.
    const std::vector<double> shake = l.list("shake", {0, 0}), wander = l.list("wander", {0, 0}),
                              rough = l.list("rough", {0, 0});
    const double seconds = attack + hold + decay, q = l.get("q", 0.7);
    // Without "to" the ratio to / f[0] is 1 and the pitch stays put, whatever glide and curve say.
    const double to = l.get("to", f[0]), glide = l.get("glide", seconds), curve = l.get("curve", 1);

    filter shape(f[0] * pitch, q);
    wandering bending(rough[0]), swelling(wander[0]);
    std::vector<double> phase(std::max(f.size(), partials.size()));
    // An event that jitter has moved before the start begins at 0 and keeps its full length.
    const std::size_t first = samples_in(std::max(0.0, start)), count = samples_in(seconds);
    sound.resize(std::max(sound.size(), first + count));
    for (std::size_t i = 0; i < count; ++i) {
        const double t = double(i) / sample_rate;
        // The pitch glides by ratio, not by hertz: from 400 to 100 it stands at 200 halfway
        // through with curve 1. Curve 2 holds it back, at about 283 by then. After the glide it
        // stays at "to".
        double tune = pitch * std::pow(to / f[0], std::pow(std::min(1.0, t / glide), curve));
        if (rough[1] > 0) tune *= std::exp(rough[1] * bending(chance));
        // A straight rise, a level hold, then a fall of 60 dB over the decay. An attack of 0 skips
        // the first case, so nothing is divided by it.
        double level = t < attack ? t / attack : t < attack + hold ? 1 : std::pow(10, -3 * (t - attack - hold) / decay);
        // The last 4 ms run down to nothing, or the end would click, above all after a hold with
        // little decay.
        level *= std::min(1.0, (seconds - t) / 0.004);
        // Swings between 1 and 1 minus the depth, starting at the low end: a depth of 0.5 starts
        // at half strength.
        if (shake[1] > 0) level *= 1 - shake[1] * (0.5 + 0.5 * std::cos(tau * shake[0] * t));
        if (wander[1] > 0) level *= std::exp(wander[1] * swelling(chance));
        double value = 0;
        if (l.kind == "tone") {
            for (std::size_t p = 0; p < partials.size(); ++p) {
                const double hertz = f[0] * tune * double(p + 1);
                // The phase is summed step by step because the pitch may change; worked out from t
                // it would jump. It also advances while a partial is silent for coming too near
                // half the sample rate, where it would fold back as a false note.
                phase[p] += hertz / sample_rate;
                if (hertz < 0.42 * sample_rate) value += partials[p] * std::sin(tau * phase[p]);
            }
        } else if (l.kind == "ring") {  // struck: the higher a mode, the sooner it dies
            for (std::size_t p = 0; p < f.size(); ++p) {
                phase[p] += f[p] * tune / sample_rate;
                // Comes on top of the common decay. A mode at four times the first frequency gives
                // a root of 2, so it loses a further 60 dB over the decay; the first mode loses
                // nothing extra.
                const double sooner = std::pow(10, -3 * t / decay * (std::sqrt(f[p] / f[0]) - 1));
                value += sooner * std::sin(tau * phase[p]) / std::sqrt(double(p + 1));
            }
        } else {
            // The filter follows the pitch in steps of 16 samples, which spares it a new tuning at
            // every one.
            if (i % 16 == 0) shape.tune(f[0] * tune, q);
            const double white = chance();
            value = l.kind == "low" ? shape.low(white) : l.kind == "high" ? shape.high(white) : 2 * shape.band(white);
        }
        sound[first + i] += float(value * level * gain);
    }
}

// Somebody in a crowd says something.
void add_guest(samples& sound, const layer& l, double start, double pitch, double gain, noise& chance) {
    constexpr const char* cheers[] = {"Ê!",       "Aaaê!",  "Uuuhu!",   "Vai, vai, vai!",
                                      "Isso aí!", "Ôôôôô!", "Acelera!", "Éééé! Boa!"};
    constexpr const char* talk[] = {"Pois é, rapaz, eu falei que não dava.",
                                    "E o carro do meu primo, você viu?",
                                    "Ha ha ha ha! Essa foi boa.",
                                    "Me vê mais uma, por favor.",
                                    "Nada disso! O motor era dois ponto zero.",
                                    "Ontem de noite choveu, e a rua ficou um sabão.",
                                    "Hum, hum. Sei. Sei.",
                                    "Quem ganhou? Não acredito!"};
    const bool loud = l.kind == "cheer";
    const auto& lines = loud ? cheers : talk;
    // Four guests in ten get the higher pitch, about 200 instead of 118, and the smaller size that
    // goes with it.
    const double woman = chance.share() < 0.4 ? 1.7 : 1;
    // Values in braces are worked out from left to right, so the draws come in a fixed order.
    // Moving one gives every guest another voice.
    throat who{.pitch = 118 * pitch * woman,
               .size = (woman > 1 ? 0.88 : 1.03) * (1 + 0.08 * chance()),
               .pace = 1 + 0.2 * chance(),
               .rough = 0.3 * chance.share(),
               .nose = 0.2 * chance.share()};
    // Both lists hold eight lines. The factor just below 8 keeps the index at 7 even for a share
    // of 1, and must change with the length of the lists.
    const std::size_t which = std::size_t(chance.share() * 7.99);
    const samples line = speak(who, loud ? "shout" : "happy", lines[which], std::uint32_t(chance.share() * 1e9));
    const std::size_t first = samples_in(std::max(0.0, start));
    sound.resize(std::max(sound.size(), first + line.size()));
    for (std::size_t i = 0; i < line.size(); ++i) sound[first + i] += float(line[i] * gain);
}

// Repeats differ from each other: in time, pitch and strength.
void add_layer(samples& sound, const layer& l, double tune, noise& chance) {
    // Gain and fall are written in decibels, step is a factor of pitch. With a fall of -6 the
    // third repeat is 12 dB below the first.
    const double gain = decibels(l.get("gain", 0)), fall = decibels(l.get("fall", 0)), step = l.get("step", 1);
    for (int i = 0; i < int(l.get("n", 1)); ++i) {
        // Jitter is a share of "every", so it does nothing where that is 0. The draw is made even
        // then, which keeps the later draws the same when jitter is added to a line.
        const double start = l.get("at", 0) + l.get("every", 0) * (i + l.get("jitter", 0) * chance());
        const double pitch = tune * std::pow(step, i) * std::exp(l.get("spread", 0) * chance());
        const double strength = gain * std::pow(fall, i) * std::exp(l.get("uneven", 0) * chance());
        const bool people = l.kind == "cheer" || l.kind == "chatter";
        (people ? add_guest : add_event)(sound, l, start, pitch, strength, chance);
    }
}

// Changes all that was made so far.
void treat(samples& sound, const layer& l, bool round) {
    if (l.kind == "room") {
        const std::size_t size = sound.size();
        if (round)
            sound.insert(sound.end(), sound.begin(), sound.begin() + long(size));  // the room still rings at the start
        add_room(sound, {l.get("size", 4), l.get("decay", 0.4), l.get("wet", 0.2), l.get("bright", 4000)});
        // Keeps the second of the two rounds, which carries the ringing of the first, and so the
        // length of the loop.
        if (round) sound = samples(sound.begin() + long(size), sound.begin() + long(2 * size));
    } else if (l.kind == "drive") {
        // Starts just above 0, so that silence is not divided by zero. Dividing by the peak makes
        // the drive independent of the loudness so far: with 2 the loudest sample becomes tanh 2,
        // about 0.96.
        float peak = 1e-9f;
        for (float v : sound) peak = std::max(peak, std::abs(v));
        for (float& v : sound) v = float(std::tanh(l.get("by", 2) * v / peak));
    } else if (l.kind == "cut") {
        // Takes away what lies below "under" and above "over".
        filter under(l.get("under", 20), 0.7), over(l.get("over", 20000), 0.7);
        for (float& v : sound) v = float(over.low(under.high(v)));
    }
}

// All that was made so far becomes one round of a loop. What is steady is folded over the seam; single events that
// reach past the end are heard at the start.
void make_round(samples& sound, const layer& l) {
    const double fold = l.get("fold", 0), seconds = l.get("seconds", 5);
    if (fold > 0) {
        // Makes room for the fold: a longer sound is cut here and a shorter one filled up with
        // silence.
        sound.resize(samples_in(seconds + fold));
        close_loop(sound, fold);
        return;
    }
    const std::size_t size = samples_in(seconds);
    // With a round of 1000 samples, sample 2100 is added to sample 100, so an overhang may span
    // several rounds.
    for (std::size_t i = size; i < sound.size(); ++i) sound[i % size] += sound[i];
    sound.resize(size);
}

// The same layer in another variant of the effect: faster or slower, and more or less of it.
layer varied(layer l, double pace, double more) {
    // Only times written in the line are scaled; the others keep their defaults. A pace above 1
    // makes the layer slower.
    for (const char* time : {"at", "attack", "hold", "decay", "glide", "every"})
        if (auto found = l.values.find(time); found != l.values.end()) found->second[0] *= pace;
    // Set even if the line has no gain. The layer is a copy, so the effect itself stays as it was
    // read.
    l.values["gain"] = {l.get("gain", 0) + more};
    return l;
}

recording make(const effect& e, int variant) {
    // Each variant of a name has its own seed, and making it again starts from the same one.
    noise chance(seed_of(e.name) + std::uint32_t(variant) * 7919);
    // From deep and slow to high and quick.
    const double vary = e.variants > 1 ? e.vary : 0,
                 place = vary > 0 ? 2.0 * (variant - e.first) / (e.variants - 1) - 1 : 0;
    // The place runs from -1 for the first variant to 1 for the last. With a vary of 0.15 the tune
    // goes from 0.86 to 1.16 and the pace, chance aside, from 1.11 to 0.90. With fewer than two
    // variants vary is 0 and both are 1.
    const double tune = std::exp(vary * place), pace = std::exp(vary * (0.5 * chance() - 0.7 * place));
    const std::set<std::string> treatments{"room", "drive", "cut"};
    samples sound;
    bool round = false;
    for (const layer& one : e.layers) {
        if (one.kind == "loop") {
            make_round(sound, one);
            // From here on a room wraps around the seam, and the trim at the end is left out.
            round = true;
        } else if (treatments.contains(one.kind)) {
            treat(sound, one, round);
        } else {
            // A vary of 0.15 shifts the gain of each layer by 2.25 dB times a draw of its own.
            add_layer(sound, vary > 0 ? varied(one, pace, 15 * vary * chance()) : one, tune, chance);
        }
    }
    // Trimming would change the length of a round and open its seam. The loudness is set last,
    // after everything that alters it.
    if (!round) trim(sound);
    normalise(sound, e.loud);
    return {sound};
}

// Reads a word and then pairs such as f=400,800. Without a set of known keys the word must be a
// kind of layer, which brings its own set; a heading passes its set, and the word is then the
// effect's name.
layer read_layer(const source_line& line, const std::set<std::string>* known) {
    std::istringstream text(line.text);
    layer read;
    text >> read.kind;
    if (!known) {
        auto kind = words.find(read.kind);
        if (kind == words.end())
            throw std::runtime_error(fmt::format("{}: no layer is called {}", line.place, read.kind));
        known = &kind->second;
    }
    for (std::string pair; text >> pair;) {
        const std::string key = pair.substr(0, pair.find('='));
        if (!known->contains(key))
            throw std::runtime_error(fmt::format("{}: {} has no {}", line.place, read.kind, key));
        // Without a "=" the key is the whole pair, and the limit to its size leaves an empty text.
        // That ends in the error about a missing value below.
        std::istringstream numbers(pair.substr(std::min(pair.size(), key.size() + 1)));
        // A key written twice in a line gathers the numbers of both.
        std::vector<double>& values = read.values[key];
        for (std::string number; std::getline(numbers, number, ',');)
            values.push_back(std::strtod(number.c_str(), nullptr));
        if (values.empty()) throw std::runtime_error(fmt::format("{}: {} has no value", line.place, key));
    }
    return read;
}

std::vector<effect> read_effects(const std::string& folder, const std::string& source) {
    const std::set<std::string> heading{"loud", "vary", "first", "variants"};
    std::vector<effect> effects;
    for (const source_line& line : read_source(folder, source)) {
        // A line that begins with a space is a layer of the last heading; any other line opens a
        // new effect.
        if (line.text[0] != ' ') {
            const layer head = read_layer(line, &heading);
            effects.push_back({head.kind,
                               head.get("loud", -20),
                               head.get("vary", 0.15),
                               int(head.get("first", 1)),
                               int(head.get("variants", 0)),
                               {},
                               line.text});
        } else if (effects.empty()) {
            throw std::runtime_error(line.place + ": a layer before the first name");
        } else {
            effects.back().layers.push_back(read_layer(line, nullptr));
            effects.back().text += line.text;
        }
    }
    return effects;
}

}  // namespace

// Uses a fixed seed and the plain tune, with no variation, trim or loudness step.
samples make_layers(const std::vector<source_line>& layers) {
    noise chance(1);
    samples sound;
    for (const source_line& line : layers) add_layer(sound, read_layer(line, nullptr), 1, chance);
    return sound;
}

std::vector<recipe> effect_recipes(const std::string& folder) {
    std::vector<recipe> all;
    for (const std::string& source : list_sources(folder, "effects/"))
        for (const effect& e : read_effects(folder, source)) {
            // The recipe keeps its own copy of the effect, since e is gone by the time make is
            // called.
            const auto add = [&](const std::string& name, int variant) {
                // Cuts the 8 letters of "effects/" and the 4 of ".txt": "effects/horn.txt" has 16,
                // which leaves the 4 of "horn".
                all.push_back({.name = name,
                               .group = source.substr(8, source.size() - 12),  // effects/GROUP.txt
                               .source = source,
                               .loop = e.loops(),
                               .text = e.text + std::to_string(variant),
                               .make = [e, variant] { return make(e, variant); }});
            };
            // Without variants the loop below adds nothing. A first of 3 with 2 variants gives the
            // numbers 3 and 4.
            if (e.variants == 0) add(e.name, 0);
            for (int variant = e.first; variant < e.first + e.variants; ++variant)
                add(e.name + std::to_string(variant), variant);
        }
    return all;
}

}  // namespace tavrelo::sound_maker
