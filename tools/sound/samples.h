// What all makers of sounds share: noise, filters, rooms, loudness.
#pragma once
#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <numbers>
#include <string>
#include <string_view>
#include <vector>

namespace tavrelo::sound_maker {

constexpr int sample_rate = 48000;  // what most devices play: nothing is resampled in the game
constexpr double tau = 2 * std::numbers::pi;
using samples = std::vector<float>;

constexpr std::size_t samples_in(double seconds) { return std::size_t(seconds * sample_rate); }
inline double decibels(double db) { return std::pow(10, db / 20); }
std::uint32_t seed_of(std::string_view name);

// White noise, -1..1. The same seed gives the same noise on every machine.
class noise {
  public:
    explicit noise(std::uint32_t seed) : state_{seed * 2654435761u | 1u} {}
    double operator()() {
        state_ ^= state_ << 13;
        state_ ^= state_ >> 17;
        state_ ^= state_ << 5;
        return std::int32_t(state_) / 2147483648.0;
    }
    double share() { return 0.5 + 0.5 * (*this)(); }

  private:
    std::uint32_t state_;
};

// Low, band and high pass in one; stays stable while its frequency moves.
class filter {
  public:
    filter(double hertz, double q) { tune(hertz, q); }
    void tune(double hertz, double q) {
        g_ = std::tan(std::numbers::pi * std::clamp(hertz, 5.0, 0.45 * sample_rate) / sample_rate);
        k_ = 1 / q;
        scale_ = 1 / (1 + g_ * (g_ + k_));
    }
    double low(double x) { return step(x), low_; }
    double high(double x) { return step(x), high_; }
    double band(double x) { return step(x), band_ * k_; }  // 0 dB at its centre

  private:
    void step(double x) {
        high_ = (x - (g_ + k_) * s1_ - s2_) * scale_;
        band_ = g_ * high_ + s1_;
        s1_ = g_ * high_ + band_;
        low_ = g_ * band_ + s2_;
        s2_ = g_ * band_ + low_;
    }
    double g_, k_, scale_;
    double s1_ = 0, s2_ = 0, low_ = 0, band_ = 0, high_ = 0;
};

// Sound in a tube: what leaves one end comes back inverted and duller.
class pipe {
  public:
    pipe(double seconds, double reflection, double damping)
        : line_(std::max<std::size_t>(2, samples_in(seconds))), reflection_{reflection}, damping_{damping} {}
    double operator()(double x) {
        back_ += (line_[at_] - back_) * damping_;
        line_[at_] = x - reflection_ * back_;
        double y = line_[at_];
        at_ = (at_ + 1) % line_.size();
        return y;
    }

  private:
    std::vector<double> line_;
    std::size_t at_ = 0;
    double back_ = 0, reflection_, damping_;
};

// Echoes of a room. size in metres, seconds until they have died away, wet 0..1, bright: Hz that the walls send back.
struct room {
    double size = 4, seconds = 0.4, wet = 0.2, bright = 4000;
};
class echoes {
  public:
    explicit echoes(const room& walls);
    std::array<double, 2> operator()(double x);  // what the left and the right ear hear of the walls

  private:
    static constexpr std::array ways{1.0, 1.17, 1.31, 1.49, 1.63, 1.81, 1.97, 2.11};
    std::array<samples, ways.size()> lines_;  // they feed each other
    std::array<double, ways.size()> dull_{}, keep_{};
    std::size_t at_ = 0;
    double damping_;
    filter left_floor_{90, 0.7}, right_floor_{90, 0.7};
};
void add_room(samples& sound, const room& walls);

double loudness(const samples& sound);                     // of the loudest 400 ms, in LUFS
std::vector<double> loudness_steps(const samples& sound);  // K-weighted power of every 100 ms
double lufs(double power);

// Scales to a loudness, but never above a peak of -1.5 dB.
void normalise(samples& sound, double target_lufs);

// Brings a whole recording to a loudness (EBU R128, without its pauses) and rounds off its highest peaks.
void master(samples& sound, int channels, double target_lufs);

// Leaves what is below a level as it is and keeps the rest below another one, without a corner.
double bend(double value, double from, double most);

// Cuts the end that nobody hears: it would only keep the sound "playing".
void trim(samples& sound);

// Folds the last seconds onto the start: the rest loops without a seam.
void close_loop(samples& sound, double seconds);

void fade_out(samples& sound, double seconds);

std::string to_ogg(const samples& sound, int channels, double quality);
double ogg_seconds(const std::string& bytes);

}  // namespace tavrelo::sound_maker
