/*
 * Implements the tools for finishing a sound: an echoing room, loudness measurement and gain,
 * trimming and looping, and Ogg Vorbis through libsndfile. Apart from the encoding, they change a
 * buffer of floats in place or only measure it. Both ways of setting a loudness rest on
 * loudness_steps: normalise goes by the loudest 400 ms of one channel, master by the gated mean
 * over interleaved channels. The encoder and the length reader share callbacks that let libsndfile
 * treat a string as a file.
 */
#include "samples.h"

#include <sndfile.h>

#include <algorithm>
#include <array>
#include <cstring>
#include <stdexcept>

namespace tavrelo::sound_maker {

// The FNV-1a hash; its multiplication is meant to wrap at 32 bits. Reading the letters as unsigned
// gives the same seed whether or not char is signed.
std::uint32_t seed_of(std::string_view name) {
    std::uint32_t seed = 2166136261u;
    for (unsigned char letter : name) seed = (seed ^ letter) * 16777619u;
    return seed;
}

echoes::echoes(const room& walls) : damping_{1 - std::exp(-tau * walls.bright / sample_rate)} {
    for (std::size_t k = 0; k < ways.size(); ++k) {
        // The time sound takes for the way at 343 m/s: 4 m give 559 samples, plus 3. The extra
        // samples also keep a line from being empty, which the modulo below could not bear.
        lines_[k].assign(samples_in(walls.size * ways[k] / 343) + 3, 0.0f);
        // Chosen so that sound has lost 60 dB after walls.seconds, however long the line: one of
        // 0.04 s in a room of 0.4 s keeps about half on each pass.
        keep_[k] = std::pow(10, -3 * double(lines_[k].size()) / sample_rate / walls.seconds);
    }
}

// Reads the end of every line, dulls and weakens it, and feeds the mixture back with the new
// input. The result holds only echoes, never x itself; callers add the direct sound.
std::array<double, 2> echoes::operator()(double x) {
    std::array<double, ways.size()> back;
    double sum = 0, left = 0, right = 0;
    for (std::size_t k = 0; k < ways.size(); ++k) {
        dull_[k] += (lines_[k][at_ % lines_[k].size()] - dull_[k]) * damping_;
        back[k] = dull_[k] * keep_[k];
        sum += back[k];
        // Different signs for each ear make the two sides differ although the lines are the same.
        left += k % 2 ? -back[k] : back[k];
        right += k % 4 < 2 ? -back[k] : back[k];
    }
    // Runs after all lines have been read, as it needs their sum. With eight lines, taking off a
    // quarter of the sum mixes them without changing their total energy, so only keep_ and the
    // damping decide how the echoes fade.
    for (std::size_t k = 0; k < ways.size(); ++k) lines_[k][at_ % lines_[k].size()] = float(x + back[k] - sum / 4);
    ++at_;
    return {left_floor_.high(left), right_floor_.high(right)};
}

void add_room(samples& sound, const room& walls) {
    echoes heard(walls);
    // The added silence gives the echoes room to ring out after the sound.
    sound.resize(sound.size() + samples_in(walls.seconds * 0.8));
    for (float& v : sound) v += float(walls.wet * heard(v)[0]);
}

std::vector<double> loudness_steps(const samples& sound) {  // ITU-R BS.1770
    struct biquad {
        double b0, b1, b2, a1, a2, z1 = 0, z2 = 0;
        double operator()(double x) {
            double y = b0 * x + z1;
            z1 = b1 * x - a1 * y + z2;
            z2 = b2 * x - a2 * y;
            return y;
        }
    };
    // These coefficients hold for 48000 Hz only; another sample_rate would need others.
    biquad shelf{1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585};
    biquad high{1.0, -2.0, 1.0, -1.99004745483398, 0.99007225036621};
    constexpr std::size_t block = sample_rate / 10;
    // Rounds up, so a started block counts. Its power is still divided by a full block, as if
    // silence followed.
    std::vector<double> powers((sound.size() + block - 1) / block);
    for (std::size_t i = 0; i < sound.size(); ++i) {
        double y = high(shelf(sound[i]));
        powers[i / block] += y * y / block;
    }
    return powers;
}

// The small addend keeps silence finite, at about -120.7.
double lufs(double power) { return -0.691 + 10 * std::log10(power + 1e-12); }

double loudness(const samples& sound) {
    std::vector<double> p = loudness_steps(sound);
    // A sound shorter than 400 ms is measured as if silence followed: a single block counts a
    // quarter, about 6 dB less.
    p.resize(std::max<std::size_t>(p.size(), 4));
    double best = 0;
    for (std::size_t i = 0; i + 4 <= p.size(); ++i) best = std::max(best, (p[i] + p[i + 1] + p[i + 2] + p[i + 3]) / 4);
    return lufs(best);
}

void normalise(samples& sound, double target_lufs) {
    float peak = 1e-9f;
    for (float v : sound) peak = std::max(peak, std::abs(v));
    // The smaller gain wins: at a peak of 0.5 it is at most 1.68, even if the loudness asks for 2.
    // The peak starts above zero so that silence does not divide by it.
    const double gain = std::min(decibels(target_lufs - loudness(sound)), 0.84 / peak);
    for (float& v : sound) v = float(v * gain);
}

// Adds up the power of the channels block by block, so that one gain serves them all and their
// balance stays.
void master(samples& sound, int channels, double target_lufs) {
    std::vector<double> powers;
    for (int channel = 0; channel < channels; ++channel) {
        samples one;
        for (std::size_t i = std::size_t(channel); i < sound.size(); i += std::size_t(channels))
            one.push_back(sound[i]);
        const std::vector<double> more = loudness_steps(one);
        powers.resize(more.size());
        for (std::size_t i = 0; i < more.size(); ++i) powers[i] += more[i];
    }
    // The mean power of all windows of four blocks louder than the gate, each starting one block
    // after the last. The tiny count avoids dividing by zero when none is.
    const auto mean_above = [&](double gate) {
        double sum = 0, count = 1e-9;
        for (std::size_t i = 0; i + 4 <= std::max<std::size_t>(powers.size(), 4); ++i) {
            double power = 0;
            for (std::size_t k = i; k < std::min(i + 4, powers.size()); ++k) power += powers[k] / 4;
            if (lufs(power) > gate) sum += power, ++count;
        }
        return lufs(sum / count);
    };
    // The inner pass leaves out near silence and sets the second gate 10 dB below its mean. If
    // that mean is -18, windows above -28 count; if they average -17, a target of -20 means 3 dB
    // less.
    const double gain = decibels(target_lufs - mean_above(mean_above(-70) - 10));
    for (float& v : sound) v = float(bend(v * gain, 0.6, 0.84));
}

// Needs most above from. With 0.6 and 0.84, a value of 0.84 becomes about 0.78. The tanh starts
// with a slope of 1, which is why the curve has no corner.
double bend(double value, double from, double most) {
    const double size = std::abs(value), room = most - from;
    return size < from ? value : std::copysign(from + room * std::tanh((size - from) / room), value);
}

void trim(samples& sound) {
    float peak = 0;
    for (float v : sound) peak = std::max(peak, std::abs(v));
    while (!sound.empty() && std::abs(sound.back()) < peak * 0.0012f) sound.pop_back();
    // The cut may fall on a sample other than zero; the short fade prevents a click.
    fade_out(sound, 0.005);
}

// The sound must be at least twice as long as the fold. Of 10 s with a fold of 2 s, 8 s remain,
// and their start begins with what followed the 8th second, so the jump back continues smoothly.
void close_loop(samples& sound, double seconds) {
    const std::size_t count = samples_in(seconds), keep = sound.size() - count;
    for (std::size_t i = 0; i < count; ++i) {
        const double share = (double(i) + 0.5) / double(count);
        // The roots make the shares of power add up to 1, so the loudness does not dip in the
        // middle.
        sound[i] = float(sound[i] * std::sqrt(share) + sound[keep + i] * std::sqrt(1 - share));
    }
    sound.resize(keep);
}

void fade_out(samples& sound, double seconds) {
    const std::size_t count = std::min(samples_in(seconds), sound.size());
    // Counts from the end: the last sample becomes zero.
    for (std::size_t i = 0; i < count; ++i) sound[sound.size() - 1 - i] *= float(i) / float(count);
}

// --- Ogg Vorbis in memory.

namespace {

struct memory_file {
    std::string bytes;
    sf_count_t at = 0;
};
memory_file& file_of(void* data) { return *static_cast<memory_file*>(data); }

// libsndfile hands the pointer given to sf_open_virtual back as data, so that memory_file has to
// outlive the open handle.
SF_VIRTUAL_IO memory_io{
    .get_filelen = [](void* data) { return sf_count_t(file_of(data).bytes.size()); },
    .seek =
        [](sf_count_t offset, int whence, void* data) {
            memory_file& file = file_of(data);
            file.at = offset + (whence == SEEK_SET ? 0 : whence == SEEK_CUR ? file.at : sf_count_t(file.bytes.size()));
            return file.at;
        },
    .read =
        [](void* to, sf_count_t count, void* data) {
            memory_file& file = file_of(data);
            // Gives fewer bytes near the end and none at or after it, which libsndfile takes as
            // the end of the file.
            count = std::clamp<sf_count_t>(sf_count_t(file.bytes.size()) - file.at, 0, count);
            std::memcpy(to, file.bytes.data() + file.at, std::size_t(count));
            file.at += count;
            return count;
        },
    .write =
        [](const void* from, sf_count_t count, void* data) {
            memory_file& file = file_of(data);
            // Grows the string only when writing past its end; going back to overwrite keeps what
            // follows.
            file.bytes.resize(std::max(file.bytes.size(), std::size_t(file.at + count)));
            std::memcpy(file.bytes.data() + file.at, from, std::size_t(count));
            file.at += count;
            return count;
        },
    .tell = [](void* data) { return file_of(data).at; }};

}  // namespace

std::string to_ogg(const samples& sound, int channels, double quality) {
    memory_file target;
    SF_INFO info{};
    info.samplerate = sample_rate;
    info.channels = channels;
    info.format = SF_FORMAT_OGG | SF_FORMAT_VORBIS;
    SNDFILE* file = sf_open_virtual(&memory_io, SFM_WRITE, &info, &target);
    if (!file) throw std::runtime_error(sf_strerror(nullptr));
    // Has to come before the first samples, as the encoder is set up with them.
    sf_command(file, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    const auto size = sf_count_t(sound.size());
    constexpr sf_count_t piece = 4096;  // the encoder keeps each piece on its stack
    for (sf_count_t done = 0; done < size; done += piece)
        sf_write_float(file, sound.data() + done, std::min(piece, size - done));
    // Closing writes the last of the stream, so the bytes are complete only from here on.
    if (sf_close(file) != 0) throw std::runtime_error("a sound could not be encoded");
    // Moved explicitly, because a member of a local variable would otherwise be copied.
    return std::move(target.bytes);
}

// Takes the length from what opening reports, without decoding the samples: 72000 frames at 48000
// Hz are 1.5 s.
double ogg_seconds(const std::string& bytes) {
    memory_file source{bytes};
    SF_INFO info{};
    SNDFILE* file = sf_open_virtual(&memory_io, SFM_READ, &info, &source);
    if (!file) throw std::runtime_error(sf_strerror(nullptr));
    sf_close(file);
    return double(info.frames) / info.samplerate;
}

}  // namespace tavrelo::sound_maker
