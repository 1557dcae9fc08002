// The race clock runs fast: what it shows as a millisecond is less.
#pragma once

namespace tavrelo {

constexpr double on_race_clock(double microseconds) { return microseconds / 850; }

}  // namespace tavrelo
