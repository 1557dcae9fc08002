// The colours that every screen uses.
#pragma once
#include "engine/draw.h"

namespace tavrelo {

constexpr color red = rgb(148, 0, 0);
constexpr color cian = rgb(204, 255, 255);
constexpr color blue = rgb(14, 31, 140);
constexpr color gold = rgb(218, 165, 32);
constexpr color yellow_java = rgb(217, 197, 52);

}  // namespace tavrelo
