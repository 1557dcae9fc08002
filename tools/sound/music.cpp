// Plays the scores sound/music/*.txt: each instrument is recorded alone, brought to its loudness, and laid into the
// mix.
#include <fluidsynth.h>
#include <fmt/format.h>

#include <filesystem>
#include <functional>
#include <memory>
#include <stdexcept>

#include "score.h"

namespace tavrelo::sound_maker {
namespace {

constexpr const char* soundfont = "/usr/share/sounds/sf3/MuseScore_General_Lite.sf3";

// --- The instruments.

class synthesiser {
  public:
    // The settings have to be complete before the synthesiser is created from them. Its own reverb
    // and chorus are off because perform sends the instruments through one common hall.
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

    // Turns the notes into timed events, then alternates between rendering up to the next event
    // and applying it. The result is interleaved, left before right, and exactly as long as asked
    // for, whatever the notes do.
    samples record(const instrument& one, const std::vector<note>& notes, double seconds) {  // stereo
        // The same synthesiser plays one instrument after another, so ringing notes and bent
        // pitches of the last one have to go first.
        fluid_synth_system_reset(synth_.get());
        const bool drum = one.kind == "drum";
        // Channel 9, counted from 0, is the drum channel of General MIDI.
        const int channel = drum ? 9 : 0;
        fluid_synth_program_change(synth_.get(), channel, int(one.program));
        struct event {
            double time;
            std::function<void(fluid_synth_t*)> happen;
        };
        std::vector<event> events;
        // In General MIDI, counted from 0, these programs are the brass, the reeds and the pipes.
        const bool blown = one.kind == "melody" && one.program >= 56 && one.program < 80;
        double silent_since = 0;
        for (const note& n : notes) {
            // Captures copies of the note and the channel, as the event runs after this loop has
            // moved on.
            events.push_back({n.start, [=](auto synth) { fluid_synth_noteon(synth, channel, n.key, n.force); }});
            events.push_back({n.start + n.seconds, [=](auto synth) { fluid_synth_noteoff(synth, channel, n.key); }});
            if (!blown) continue;
            // Lips slide up to the first note of a phrase, and long notes begin to tremble.
            const double scoop = n.start - silent_since > 0.15 ? 900 : 0;
            for (int i = 0; i < 5; ++i) {
                // 8192 is the centre of the pitch wheel. After a pause the wheel goes 7292, 7517,
                // 7742, 7967, 8192 within 72 ms; without one it is just set to the centre.
                const int bend = int(8192 - scoop * (4 - i) / 4);
                events.push_back(
                    {n.start + 0.018 * i, [=](auto synth) { fluid_synth_pitch_bend(synth, channel, bend); }});
                // Controller 1 is the modulation wheel: it rises through 0, 14, 28, 42 and 56 in
                // steps of 0.22 s.
                events.push_back({n.start + 0.22 * i, [=](auto synth) { fluid_synth_cc(synth, channel, 1, 14 * i); }});
            }
            silent_since = n.start + n.seconds;
        }
        // Stable, so that events of the same time keep the order in which they were added: a note
        // that ends just as the same key is struck again is released first and does not cut off
        // the new one.
        std::ranges::stable_sort(events, {}, &event::time);
        samples sound(2 * samples_in(seconds));
        std::size_t done = 0;
        const auto play_until = [&](double time) {
            // Counts frames, not floats. Times before the start or after the end are held within
            // the buffer, and a second event at the same time renders nothing more.
            const std::size_t until = std::min(samples_in(std::max(time, 0.0)), sound.size() / 2);
            if (until <= done) return;
            // Both channels go into the same buffer: right begins one float after left, and each
            // advances by two.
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
    // Declared before synth_ and therefore destroyed after it: the synthesiser uses its settings
    // as long as it lives.
    std::unique_ptr<fluid_settings_t, decltype(&delete_fluid_settings)> settings_{new_fluid_settings(),
                                                                                  delete_fluid_settings};
    std::unique_ptr<fluid_synth_t, decltype(&delete_fluid_synth)> synth_{nullptr, delete_fluid_synth};
};

// A bass too low for any string: a falling sine, as loud as the car's boot allows.
samples record_sub(const std::vector<note>& notes, double seconds) {
    samples sound(2 * samples_in(seconds));
    double phase = 0;
    for (const note& n : notes) {
        // Key 69 is 440 Hz and twelve keys make an octave, so key 33 gives 55 Hz. The sweep below
        // starts it at 2.5 times that, 137.5 Hz, and falls with a time constant of 18 ms.
        const double hertz = 440 * std::exp2((n.key - 69) / 12.0);
        const std::size_t first = samples_in(n.start), count = samples_in(n.seconds + 0.05);
        phase = 0;
        for (std::size_t i = 0; i < count && 2 * (first + i) + 1 < sound.size(); ++i) {
            const double t = double(i) / sample_rate;
            // Adds up the phase step by step, since the frequency changes with each sample;
            // computing it from t alone would give a wrong pitch during the fall.
            phase += hertz * (1 + 1.5 * std::exp(-t / 0.018)) / sample_rate;
            // Rises in 2 ms and falls to nothing over the 50 ms added after the note, so neither
            // end clicks.
            const double level =
                std::min({1.0, t / 0.002, (n.seconds + 0.05 - t) / 0.05}) * std::exp(-t / 0.9) * n.force / 100;
            // The tanh adds overtones, by which small loudspeakers let the bass be heard, and
            // holds a single note below 1.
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

// Filters and drives the sound, brings it to its loudness, and only then ducks and pans it, so
// that neither is evened out again by master. The sound must be stereo and no longer than the mix,
// and the kicks sorted by start.
void lay_in(mix& all, samples sound, const instrument& one, const std::vector<note>& kicks) {
    // One filter for each channel, because a filter remembers the samples before.
    filter cuts[2] = {{one.cut, 0.7}, {one.cut, 0.7}}, tops[2] = {{one.top, 0.7}, {one.top, 0.7}};
    for (std::size_t i = 0; i < sound.size(); ++i) {
        double v = tops[i % 2].low(cuts[i % 2].high(sound[i]));
        // Quiet parts keep their level and peaks stay below 1 / (4 * drive): with a drive of 0.5,
        // below 0.5. Zero is left out as it would divide by itself.
        if (one.drive > 0) v = std::tanh(one.drive * 4 * v) / (one.drive * 4);
        sound[i] = float(v);
    }
    master(sound, 2, one.loud);
    std::size_t kick = 0;
    for (std::size_t i = 0; i < sound.size() / 2; ++i) {
        const double t = double(i) / sample_rate;
        while (kick + 1 < kicks.size() && kicks[kick + 1].start <= t) ++kick;
        // Without a kick so far, one second counts as passed, which leaves the gain practically at
        // 1.
        const double since = kicks.empty() || t < kicks[kick].start ? 1 : t - kicks[kick].start;
        // With a duck of 0.5 the gain is 0.5 on the kick and about 0.82 after 0.11 s.
        const double gain = 1 - one.duck * std::exp(-since / 0.11);  // makes room for the kick
        // Panning only lowers the far side: 0.5 gives left 0.5 and right 1. Beyond -1 or 1 the far
        // side would come back inverted.
        const double left = sound[2 * i] * gain * std::min(1.0, 1 - one.pan),
                     right = sound[2 * i + 1] * gain * std::min(1.0, 1 + one.pan);
        all.dry[2 * i] += float(left);
        all.dry[2 * i + 1] += float(right);
        all.sent[i] += float((left + right) * 0.5 * one.echo);
    }
}

// The loudest moments lean back a little, together.
void glue(samples& sound) {
    double power = 0;
    for (std::size_t i = 0; i + 1 < sound.size(); i += 2) {
        const double now = sound[i] * sound[i] + sound[i + 1] * sound[i + 1];
        // Follows the power quickly upwards, in about 20 ms, and slowly downwards, in about 250
        // ms, so the gain does not flutter with the waveform.
        power += (now - power) * (now > power ? 1 / (0.02 * sample_rate) : 1 / (0.25 * sample_rate));
        const double over = std::max(0.0, 10 * std::log10(power + 1e-9) + 20);  // dB above the level where it begins
        // 10 dB over the threshold are lowered by 4.5 dB. Both channels get the same gain, which
        // keeps the stereo image in place.
        const double gain = decibels(-0.45 * over);
        sound[i] *= float(gain);
        sound[i + 1] *= float(gain);
    }
}

// A worn cassette: the pitch floats, the highest notes are gone, and it hisses.
void play_from_tape(samples& sound, double worn) {
    // A fixed seed gives the same hiss each time, so the same score gives the same recording.
    noise chance(5);
    filter tops[2] = {{16000 - 8500 * worn, 0.6}, {16000 - 8500 * worn, 0.6}};
    // Each frame is read from a place at or before its own, which by then has been overwritten in
    // sound.
    const samples before = sound;
    for (std::size_t i = 0; i < sound.size() / 2; ++i) {
        const double t = double(i) / sample_rate;
        // A delay in samples, never negative: fully worn it swings slowly over 0 to 140, with up
        // to 18 more for the quick flutter. The changing delay is what bends the pitch.
        const double behind = worn * (70 * (1 + std::sin(tau * 0.55 * t)) + 9 * (1 + std::sin(tau * 5.3 * t)));
        const double place = std::max(0.0, double(i) - behind);
        const std::size_t at = std::size_t(place);
        const float share = float(place - double(at));
        for (std::size_t c = 0; c < 2; ++c) {
            // Interpolates between two frames of the same channel; the limit keeps the last frame
            // from reading past the end.
            const float now = before[2 * at + c], next = before[std::min(2 * at + 2 + c, before.size() - 1)];
            sound[2 * i + c] = float(tops[c].low(now + (next - now) * share) + 0.0009 * worn * chance());
        }
    }
}

recording perform(const score& piece) {
    // Leaves room after the music for the hall and the last notes to die away.
    const double length = piece.seconds(), seconds = length + piece.hall + 2;
    const std::vector<note> kicks = piece.band.contains("kick") ? notes_of(piece, "kick") : std::vector<note>{};
    synthesiser instruments;
    mix all{samples(2 * samples_in(seconds)), samples(samples_in(seconds))};
    for (const auto& [name, one] : piece.band) {
        const std::vector<note> notes = notes_of(piece, name);
        if (notes.empty()) continue;
        // A negative program stands for the sub bass, which no soundfont plays.
        lay_in(all, one.program < 0 ? record_sub(notes, seconds) : instruments.record(one, notes, seconds), one, kicks);
    }
    if (!piece.noises.empty()) {
        const samples noises = make_layers(piece.noises);
        samples wide(all.dry.size());
        // Starts the noises where the recording will start once the skipped part is cut off below.
        const std::size_t first = samples_in(piece.skip);
        for (std::size_t i = 0; i < std::min(noises.size(), all.sent.size() - first); ++i)
            wide[2 * (first + i)] = wide[2 * (first + i) + 1] = noises[i];
        lay_in(all, wide, {.kind = "noise", .loud = piece.noise}, {});
    }
    echoes hall({.size = 14, .seconds = piece.hall, .bright = 4500});
    for (std::size_t i = 0; i < all.sent.size(); ++i) {
        const auto [left, right] = hall(all.sent[i]);
        all.dry[2 * i] += float(left);
        all.dry[2 * i + 1] += float(right);
    }
    // Cut only after the hall has run, so what still rings from the skipped part remains. Both
    // channels go, hence the factor of two.
    all.dry.erase(all.dry.begin(), all.dry.begin() + long(2 * samples_in(piece.skip)));
    glue(all.dry);
    if (piece.tape > 0) play_from_tape(all.dry, piece.tape);
    if (piece.loop > 0) {  // what still rings at the end is heard at the start
        const std::size_t round = 2 * samples_in(length);
        for (std::size_t i = round; i < all.dry.size(); ++i) all.dry[i - round] += all.dry[i];
        all.dry.resize(round);
    } else {
        trim(all.dry);
        // trim removes single floats and may stop between left and right; this drops half a frame.
        all.dry.resize(all.dry.size() / 2 * 2);
    }
    // Comes last, as the glue, the tape and the folded end all change the loudness.
    master(all.dry, 2, -20);
    return {all.dry, 2, 0.3};
}

}  // namespace

// Only reads the scores; playing waits until make is called, which a cached sound never needs.
std::vector<recipe> music_recipes(const std::string& folder) {
    std::vector<recipe> all;
    for (const std::string& source : list_sources(folder, "music/")) {
        const score piece = read_score(folder, source);
        // Drops the 6 characters of the folder and the 4 of the extension: music/inn.txt has 13,
        // which leaves the 3 of inn.
        all.push_back({.name = source.substr(6, source.size() - 10),  // music/NAME.txt
                       .group = "music",
                       .source = source,
                       .loop = piece.loop > 0,
                       .text = piece.text,
                       .make = [piece] { return perform(piece); }});
    }
    return all;
}

}  // namespace tavrelo::sound_maker
