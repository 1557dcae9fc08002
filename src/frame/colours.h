// The colours that every screen uses.
#pragma once
#include "engine/draw.h"

namespace tavrelo {

constexpr color red = rgb(148, 0, 0);
constexpr color cian = rgb(204, 255, 255);
constexpr color blue = rgb(14, 31, 140);
constexpr color gold = rgb(218, 165, 32);
constexpr color yellow_java = rgb(217, 197, 52);

// On panels: what is written, what stands out, good and bad news, what cannot be used.
constexpr color cream = rgb(246, 234, 208);
constexpr color amber = rgb(255, 198, 58);
constexpr color mint = rgb(127, 224, 160);
constexpr color coral = rgb(255, 138, 106);
constexpr color faded = rgb(167, 159, 180);
constexpr color ink = rgb(26, 21, 32);    // lines, and letters on yellow
constexpr color night = rgb(34, 26, 51);  // the panels themselves
constexpr color plum = rgb(59, 47, 82);   // their upper end, and what lies on them

// The accents of the pictures.
constexpr color tomato = rgb(224, 69, 47);
constexpr color tangerine = rgb(238, 139, 53);
constexpr color teal = rgb(47, 127, 124);
constexpr color turquoise = rgb(127, 208, 196);
constexpr color azure = rgb(63, 159, 198);

}  // namespace tavrelo
