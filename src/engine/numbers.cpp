/*
 * Rounds, formats and parses numbers and supplies chance. random_int(), random_real() and chance()
 * take their share from draw(), which uses up queued shares before it asks the generator, so a
 * test steers them all through seed_random() or queue_random(). hashed_share() touches neither.
 */
#include "engine/numbers.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <deque>
#include <random>

namespace tavrelo {

namespace {

std::mt19937_64 generator{std::random_device{}()};
std::deque<double> queued;

// A share from 0 up to, but not including, 1.
double draw() {
    if (!queued.empty()) {
        double share = queued.front();
        queued.pop_front();
        return share;
    }
    // The top 53 of the 64 bits are as many as a double holds exactly; the largest share is 1 -
    // 2^-53, never 1.
    return double(generator() >> 11) * 0x1p-53;
}

}  // namespace

double round_half_up(double value) { return std::floor(value + 0.5); }

std::string number_text(double value) {
    // Adding 0.0 turns a rounded -0 into 0, so -0.000001 prints as "0" and not as "-0".
    if (near(value, std::round(value))) return fmt::format("{:.0f}", std::round(value) + 0.0);
    return fmt::format("{:.2f}", value);
}

std::optional<double> to_number(std::string_view text) {
    double value = 0;
    auto [rest, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc{} || rest != text.data() + text.size() || !std::isfinite(value)) return {};
    return value;
}

int random_int(int from, int to) {
    if (to < from) return from;
    // A queued share of 1 would give 7 for 1 to 6; min() keeps it at 6.
    return from + int(std::min(draw() * (double(to) - from + 1), double(to) - from));
}

double random_real(double from, double to) { return from + draw() * (to - from); }

bool chance(double percent) { return draw() * 100 < percent; }

double hashed_share(double number) {
    double value = std::sin(12.9898 * number + 78.233) * 43758.5453;
    return value - std::floor(value);
}

void seed_random(std::uint64_t seed) {
    generator.seed(seed);
    queued.clear();
}

void queue_random(std::initializer_list<double> shares) { queued.insert(queued.end(), shares); }

std::string_view trimmed(std::string_view text) {
    constexpr std::string_view blanks = " \t\r\n";
    auto begin = text.find_first_not_of(blanks);
    return begin == text.npos ? "" : text.substr(begin, text.find_last_not_of(blanks) + 1 - begin);
}

}  // namespace tavrelo
