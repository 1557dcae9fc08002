// Comparing, stepping and rounding numbers as the game does it, and its one source of chance.
#pragma once
#include <cstdint>
#include <initializer_list>
#include <iterator>
#include <optional>
#include <string>
#include <string_view>

namespace tavrelo {

// Reals that differ by less than this count as equal.
constexpr double tolerance = 0.00001;
constexpr bool near(double a, double b) { return a - b <= tolerance && b - a <= tolerance; }

// One step of a fade or a slide: value moved towards goal by step, landing exactly on it.
constexpr double approach(double value, double goal, double step) {
    if (value < goal) return value + step >= goal - tolerance ? goal : value + step;
    return value - step <= goal + tolerance ? goal : value - step;
}

constexpr double lerp(double from, double to, double share) { return from + (to - from) * share; }

// To the nearest whole number, halves up.
double round_half_up(double value);

// Whole values bare, others with two decimals: "550", "1.30".
std::string number_text(double value);

// The number that the whole text is; nothing for anything else, infinity included.
std::optional<double> to_number(std::string_view text);
std::string_view trimmed(std::string_view text);  // of blanks and line ends

// Chance. Whole numbers include both ends, reals exclude the upper one.
int random_int(int from, int to);
double random_real(double from, double to);
bool chance(double percent);  // true in so many cases of a hundred
template <class List>
auto& random_of(const List& list) {
    return *(std::begin(list) + random_int(0, int(std::size(list)) - 1));
}
template <class T>
T random_of(std::initializer_list<T> list) {
    return *(list.begin() + random_int(0, int(list.size()) - 1));
}

// A share from 0 up to 1 that is always the same for the same number: scattered, but for good.
double hashed_share(double number);

// For tests: the same seed gives the same run; queued shares of 0..1 are used up first, one a draw.
void seed_random(std::uint64_t seed);
void queue_random(std::initializer_list<double> shares);

}  // namespace tavrelo
