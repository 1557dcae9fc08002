// The sounds of an engine from one line of sound/engines.txt.
//
// Every cylinder sends a pressure pulse into its exhaust at its own crank angle. Pipes, silencer, intake and valve gear
// shape the rest, so a layout sounds like itself without any recording.
//
// The game never changes the pitch of an engine. It moves within the sweeps, to (speed / limit)^0.8 of their length
// less a margin, and cross-fades two channels every 125 ms. So the speed of a sweep follows the inverse.
#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <functional>
#include <map>
#include <sstream>
#include <stdexcept>

#include "recipe.h"

namespace tavrelo::sound_maker {
namespace {

struct engine {
    std::string name, layout;
    double litres = 0;
    double idle = 0, limit = 0;  // rev/min; the limit is the speed at the top of the sweeps
    double lope = 0;             // 0 even .. 1 the wild idle of a racing camshaft
    double exhaust = 0;          // 0 quiet silencer .. 1 open pipe
    double uneven = 0;           // 0 all cylinders alike .. 1 each has its own voice
    double boom = 0, bark = 0;   // Hz: the deep resonance of the silencer, the bright one of the pipe
    double honk = 0;             // 0 closed air filter .. 1 open intakes
    double turbo = 0;            // 0 none .. 1 large: softer pulses, more rush
    double clatter = 0;          // 0 refined .. 1 loud valve gear
    double whine = 0;            // 0 none .. 1 loud fan or timing gears
    std::string sounds;
};

struct cylinder {
    double angle;   // degrees of the 720-degree cycle
    int side;       // of the exhaust, 0 or 1
    double length;  // m of pipe to the junction, more than the shortest one
};
struct layout {
    double shared;  // how much the two sides share: 0 apart .. 0.5 one pipe
    std::vector<cylinder> cylinders;
};

// Firing order, exhaust side and pipe lengths give each layout its half orders: its character.
const std::map<std::string, layout> layouts = {
    {"i3", {0.5, {{0, 0, 0.02}, {240, 0, 0.14}, {480, 0, 0.0}}}},
    {"i4", {0.5, {{0, 0, 0.16}, {180, 0, 0.02}, {360, 0, 0.13}, {540, 0, 0.0}}}},
    {"i5", {0.5, {{0, 0, 0.22}, {144, 0, 0.10}, {288, 0, 0.08}, {432, 0, 0.24}, {576, 0, 0.0}}}},
    {"i6", {0.38, {{0, 0, 0.16}, {120, 1, 0.05}, {240, 0, 0.0}, {360, 1, 0.14}, {480, 0, 0.08}, {600, 1, 0.0}}}},
    {"b4", {0.2, {{0, 0, 0.0}, {180, 1, 0.62}, {360, 1, 0.18}, {540, 0, 0.48}}}},
    {"v6", {0.3, {{0, 0, 0.0}, {120, 1, 0.12}, {240, 0, 0.10}, {360, 1, 0.24}, {480, 0, 0.20}, {600, 1, 0.0}}}},
    {"vr6", {0.5, {{0, 0, 0.0}, {120, 0, 0.34}, {240, 0, 0.05}, {360, 0, 0.38}, {480, 0, 0.1}, {600, 0, 0.42}}}},
    {"v8",
     {0.06,
      {{0, 0, 0.0},
       {90, 1, 0.1},
       {180, 1, 0.2},
       {270, 0, 0.12},
       {360, 1, 0.0},
       {450, 0, 0.2},
       {540, 0, 0.08},
       {630, 1, 0.15}}}},
};

struct moment {
    double rpm;
    double load;         // 1 full throttle .. 0 overrun; below 0 nothing burns
    double starter = 0;  // strength of the starter motor
};

class running_engine {
  public:
    running_engine(const engine& what, std::uint32_t seed)
        : e_{what},
          plan_{layouts.at(what.layout)},
          seed_{seed},
          strength_(size()),
          pop_(size()),
          open_(size()),
          shut_(size()) {}

    // The crank and all chance begin anew, while everything goes on ringing: two equal runs then join without a seam.
    void begin_again() {
        white_ = noise(seed_);
        chance_ = noise(seed_ + 77);
        cycle_ = 0;
    }

    double step(const moment& now) {
        cycle_ += now.rpm / 120 / sample_rate;
        hurry_ = now.rpm / e_.limit;
        const double white = white_(), gust = 2.2 * gusts_.low(white);
        std::array<double, 2> flow{};
        const double breath = fire(now, gust, flow);
        double sound = exhaust(now, flow) + intake(now, breath, white) + mechanics(now, white);
        if (now.starter > 0) sound += starter(now, gust, white);
        return soften_.low(std::tanh(0.55 * rumble_.high(sound) + 0.08) - std::tanh(0.08));
    }

  private:
    std::size_t size() const { return plan_.cylinders.size(); }

    // What the cylinders send into the two sides of the exhaust; returns how hard they draw breath.
    double fire(const moment& now, double gust, std::array<double, 2>& flow) {
        const double crank = 720 * (cycle_ - std::floor(cycle_)), speed = 6 * std::max(now.rpm, 1.0);  // degrees, per s
        const double load = std::max(now.load, 0.0), litres = e_.litres / double(size());
        // The burnt gas leaves in a burst whose length is partly time and partly angle.
        const double rise = std::hypot(13.0, speed * (0.00055 + 0.0007 * e_.turbo + 0.0004 * litres));
        double breath = 0;
        for (std::size_t c = 0; c < size(); ++c) {
            const cylinder& at = plan_.cylinders[c];
            double d = crank - at.angle - speed * at.length * (0.3 + 2 * e_.uneven) / 480;
            d -= 720 * std::floor(d / 720);
            if (d < 360) {
                if (!open_[c]) begin_burst(c, now, load);
                const double burst = 1.65 * (1 - std::exp(-4 * d / rise)) * std::exp(-d / rise);  // steep, long tail
                const double push = d < 230 ? std::sin(d / 230 * std::numbers::pi) : 0;
                const double burn = now.load < 0 ? 0.10 : 0.16 + 0.84 * load;
                flow[std::size_t(at.side)] += (strength_[c] * (burn * burst + 0.17 * push) + pop_[c] * burst) *
                                              (1 + gust * (0.06 + 0.11 * load * hurry_ + 0.25 * pop_[c]));
            } else {
                open_[c] = false;
                if (d < 600) breath += std::pow(std::sin((d - 360) / 240 * std::numbers::pi), 2);
                if (d > 610 && !shut_[c]) knock_ += 0.7 + 0.5 * chance_();  // a valve lands on its seat
            }
            shut_[c] = d > 610;
        }
        return breath;
    }

    // No two bursts are alike, least of all at idle with a wild camshaft.
    void begin_burst(std::size_t c, const moment& now, double load) {
        open_[c] = true;
        const double rough = 0.05 + 0.05 * (1 - load) + (0.08 + 0.35 * e_.lope) * std::exp(-4 * hurry_);
        const double own = 0.35 * e_.uneven * std::sin(2.4 * double(c) + seed_of(e_.name) % 63 * 0.1);
        strength_[c] = 1 + rough * 1.7 * chance_() + own;
        const bool pops =
            load < 0.1 && now.load >= 0 && hurry_ > 0.3 && chance_.share() < 0.03 * e_.exhaust * e_.exhaust;
        pop_[c] = pops ? 0.6 + 1.2 * chance_.share() : 0;
        knock_ += 1;
    }

    double exhaust(const moment& now, const std::array<double, 2>& flow) {
        const double load = std::max(now.load, 0.0);
        double sound = 0;
        for (std::size_t s = 0; s < (plan_.shared < 0.5 ? 2 : 1); ++s) {
            const double joined = plan_.shared < 0.5 ? flow[s] + plan_.shared * (flow[1 - s] - flow[s]) : flow[0];
            const double gas = tails_[s](headers_[s](joined));
            const double ringing = (0.9 + 1.2 * std::min(1.0, 2 * hurry_)) * boom_[s].band(gas) +
                                   (0.6 + 1.5 * e_.exhaust) * (0.6 + 0.4 * load) * bark_[s].band(gas);
            sound += (0.42 * box_[s].low(gas) + ringing) * (s == 0 ? 1.0 : 0.7);  // one tailpipe is nearer
        }
        return 0.3 * sound + 0.9 * radiation_.high(sound);  // an open end radiates the high notes best
    }

    double intake(const moment& now, double breath, double white) {
        const double load = std::max(now.load, 0.0);
        const double pull = (breath - double(size()) / 6) * (0.05 + (0.25 + 0.5 * e_.honk) * load);
        return 0.5 * plenum_.band(pull) + (0.3 + 1.1 * e_.honk) * runner_.band(pull) +
               hiss_.band(white) * breath * load * hurry_ * (0.03 + 0.06 * e_.honk) +
               rush_.band(white) * e_.turbo * (0.3 + load) * hurry_ * 0.22;
    }

    double mechanics(const moment& now, double white) {
        const double hit = 0.4 * knock_ * white * (0.5 + 0.5 * hurry_);
        knock_ *= 0.986;  // every valve is a burst of 1.5 ms
        const double metal = ticks_[0].band(hit) + ticks_[1].band(hit) + 0.7 * ticks_[2].band(hit);
        fan_ += now.rpm * 11 / 60 / sample_rate;
        const double blades = std::sin(tau * fan_) + 0.4 * std::sin(tau * 2 * fan_ + 1);
        return metal * (0.04 + 0.42 * e_.clatter) + block_.band(hit) * 1.5 +
               e_.whine * (0.02 + 0.05 * hurry_) * (blades + 1.5 * fan_air_.band(white) * hurry_);
    }

    // The pinion rattles at the pace of the ring gear's teeth.
    double starter(const moment& now, double gust, double white) {
        const double teeth = now.rpm * 132 / 60;
        pinion_ += teeth / sample_rate;
        gears_.tune(2 * teeth, 2.5);
        const double mesh = std::max(0.0, std::sin(tau * pinion_));
        return now.starter * (0.22 * (mesh - 0.3) + 1.6 * gears_.band(gust * mesh + 0.25 * white));
    }

    const engine& e_;
    const layout& plan_;
    std::uint32_t seed_;
    noise white_{seed_}, chance_{seed_ + 77};
    double cycle_ = 0;  // two turns of the crank
    double hurry_ = 0;  // share of the highest speed
    double knock_ = 0, pinion_ = 0, fan_ = 0;
    std::vector<double> strength_, pop_;
    std::vector<bool> open_, shut_;

    // Big engines have long, wide pipes. The bark is the pipe's first overtone.
    const double size_ = std::cbrt(e_.litres / 2.0);
    pipe headers_[2] = {{0.0036 * size_, 0.42, 0.55}, {0.0039 * size_, 0.42, 0.55}};
    pipe tails_[2] = {{6.7 / e_.bark, 0.30 + 0.25 * e_.exhaust, 0.28}, {7.5 / e_.bark, 0.30 + 0.25 * e_.exhaust, 0.28}};
    const double dull_ = (500 + 2400 * e_.exhaust * e_.exhaust) * (1 - 0.25 * e_.turbo);
    filter box_[2] = {{dull_, 0.8}, {dull_ * 0.94, 0.8}};
    filter boom_[2] = {{e_.boom, 3}, {e_.boom * 1.07, 3}};
    filter bark_[2] = {{e_.bark, 2.4}, {e_.bark * 1.09, 2.4}};
    filter radiation_{300, 0.5}, gusts_{1300, 0.5};
    filter plenum_{105 / size_, 1.6}, runner_{420 / size_, 2.2}, hiss_{2600, 0.7}, rush_{1400, 0.6};
    filter ticks_[3] = {{1500, 2}, {2900, 3}, {5200, 3}};
    filter block_{260 / size_, 2.5}, fan_air_{900, 0.8}, gears_{900, 3};
    filter rumble_{24, 0.7}, soften_{5200, 0.6};
};

using course = std::function<moment(double seconds)>;

samples run(const engine& e, double seconds, std::uint32_t seed, const course& at) {
    running_engine model(e, seed);
    for (int i = 0; i < sample_rate / 4; ++i) model.step(at(0));  // settles unheard
    samples sound(samples_in(seconds));
    for (std::size_t i = 0; i < sound.size(); ++i) sound[i] = float(model.step(at(double(i) / sample_rate)));
    for (std::size_t i = 0; i < 150; ++i) sound[i] *= float(i) / 150;
    return sound;
}

// Leads the loudness of a sweep along a straight line over time, slowly enough to keep its resonances.
void level(samples& sound, double from, double to) {
    const std::vector<double> p = loudness_steps(sound);
    const int count = int(p.size()), reach = 4;
    std::vector<double> gain(p.size());
    for (int i = 0; i < count; ++i) {
        double sum = 0, weight = 0;
        for (int j = std::max(0, i - reach); j <= std::min(i + reach, count - 1); ++j) {
            const double w = 1 + reach - std::abs(i - j);
            sum += w * p[std::size_t(j)];
            weight += w;
        }
        gain[std::size_t(i)] = decibels(from + (to - from) * i / count - lufs(sum / weight));
    }
    for (std::size_t i = 0; i < sound.size(); ++i) {
        const double at = std::max(0.0, double(i) / (sample_rate / 10.0) - 0.5);
        const std::size_t k = std::min(std::size_t(at), gain.size() - 1), next = std::min(k + 1, gain.size() - 1);
        sound[i] = float(bend(sound[i] * std::lerp(gain[k], gain[next], at - double(k)), 0.45, 0.75));
    }
}

constexpr double sweep_seconds = 20;  // shorter ones would creep audibly between two moves of the game
constexpr double margin = 0.25;       // s at the end that the game leaves out
constexpr double fold = 0.2;          // s of the end folded onto the start, for moves that come late

double sweep_rpm(const engine& e, double share) {
    return std::max(e.limit * std::pow(std::clamp(share, 0.0, 1.05), 1.25), 0.6 * e.idle);
}

samples acceleration(const engine& e) {
    samples sound = run(e, sweep_seconds + fold, seed_of(e.name), [&](double t) {
        return moment{sweep_rpm(e, t / (sweep_seconds - margin)), 1};
    });
    level(sound, -27, -17);
    close_loop(sound, fold);
    return sound;
}

samples deceleration(const engine& e) {
    samples sound = run(e, sweep_seconds + fold, seed_of(e.name) + 1, [&](double t) {
        return moment{sweep_rpm(e, 1 - (t - margin) / (sweep_seconds - margin)), 0};
    });
    level(sound, -21, -28);
    close_loop(sound, fold);
    return sound;
}

// Whole cycles, run twice with the same chance: the second run is a loop without a seam.
samples idling(const engine& e) {
    constexpr int cycles = 48;
    const std::size_t count = samples_in(cycles * 120 / e.idle);
    const double seconds = double(count) / sample_rate, mean = cycles * 120 / seconds, hunt = 0.008 + 0.03 * e.lope;
    running_engine model(e, seed_of(e.name) + 2);
    samples sound(count);
    for (int pass = 0; pass < 2; ++pass) {
        model.begin_again();
        for (std::size_t i = 0; i < count; ++i) {
            const double turn = tau * double(i) / double(count);
            sound[i] = float(model.step({mean * (1 + hunt * (std::sin(3 * turn) + 0.6 * std::sin(7 * turn))), 0.22}));
        }
    }
    normalise(sound, -25.5);
    return sound;
}

// Fires, runs up and settles at idle.
samples catching(const engine& e) {
    samples sound = run(e, 1.3, seed_of(e.name) + 3, [&](double t) {
        const double up = 1 - std::exp(-t / 0.09), settle = 1 + 0.9 * std::exp(-std::pow((t - 0.38) / 0.3, 2));
        return moment{220 + (e.idle * settle - 220) * up, t < 0.4 ? 0.8 : 0.25};
    });
    fade_out(sound, 0.35);
    normalise(sound, -20);
    return sound;
}

// The ignition is off: pumps on, slows down and rocks to a stop.
samples stopping(const engine& e) {
    samples sound = run(e, 1.1, seed_of(e.name) + 4, [&](double t) {
        return moment{std::max(0.0, e.idle * (1 - t / 0.8)) + 1, t < 0.05 ? 0.2 : -1};
    });
    fade_out(sound, 0.4);
    normalise(sound, -23);
    return sound;
}

// The starter drags the engine over its compressions: slower and harder on each.
samples cranking(const engine& e) {
    const double strokes = double(layouts.at(e.layout).cylinders.size()) / 2;
    double turns = 0;
    samples sound = run(e, 1.8, seed_of(e.name) + 5, [&](double t) {
        const double effort = std::sin(tau * strokes * turns) / std::sqrt(strokes / 2);
        const double rpm = 225 * (1 - std::exp(-t / 0.06)) * (1 - 0.16 * effort);
        turns += rpm / 60 / sample_rate;
        return moment{rpm + 1, -1, 1 + 0.6 * effort};
    });
    fade_out(sound, 0.03);
    normalise(sound, -21);
    return sound;
}

struct part {
    char letter;
    const char* name;  // with the family's in place of {}
    bool loop;
    samples (*make)(const engine&);
};
constexpr part parts[] = {
    {'a', "rnc_{}_acell", true, acceleration}, {'d', "rnc_{}_decell", true, deceleration},
    {'i', "rnc_{}_idle", true, idling},        {'s', "rnc_{}_start", false, catching},
    {'o', "rnc_{}_shutdown", false, stopping}, {'c', "rnc_start_{}", false, cranking},
};

}  // namespace

std::vector<recipe> engine_recipes(const std::string& folder) {
    const std::string source = "engines.txt";
    std::vector<recipe> all;
    for (const source_line& line : read_source(folder, source)) {
        engine e;
        std::istringstream row(line.text);
        row >> e.name >> e.layout >> e.litres >> e.idle >> e.limit >> e.lope >> e.exhaust >> e.uneven >> e.boom >>
            e.bark >> e.honk >> e.turbo >> e.clatter >> e.whine >> e.sounds;
        if (!row || !layouts.contains(e.layout)) throw std::runtime_error(line.place + ": not an engine's row");
        for (const part& one : parts)
            if (e.sounds.find(one.letter) != std::string::npos)
                all.push_back({.name = fmt::format(fmt::runtime(one.name), e.name),
                               .group = one.letter == 'c' ? "starters" : e.name,
                               .source = source,
                               .loop = one.loop,
                               .text = line.text + one.letter,
                               .make = [e, make = one.make] {
                                   return recording{make(e), 1, 0.3};
                               }});
    }
    return all;
}

}  // namespace tavrelo::sound_maker
