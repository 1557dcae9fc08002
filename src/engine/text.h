// Text, with its outline, in any size from one set of glyphs.
#pragma once
#include <array>
#include <string_view>

#include "engine/draw.h"

namespace tavrelo {

// A face is a list of font files and the height of its letters' em at scale 1. What the first file lacks comes from
// the next. Files lie in assets/fonts; "NotoSansCJK-Bold.ttc:2" is the third face of a collection. Fonts live as long
// as the game:
//     constexpr font Montserrat{"Montserrat", 22, {"NotoSans-BoldItalic.ttf", "NotoSansCJK-Bold.ttc:2"}};
struct font {
    const char* name;
    double size;  // px
    std::array<const char*, 4> files;
};

enum class halign { left, center, right };
enum class valign { top, middle, bottom };

struct text_look {
    const font* face = nullptr;  // nullptr: the game's default font
    double xscale = 1;
    double yscale = 1;
    double angle = 0;  // degrees, counter-clockwise, about (x, y)
    color fill = white;
    double alpha = 1;
    color outline = black;
    double outline_width = 0;  // px, whatever the scale
    halign h = halign::left;
    valign v = valign::top;
    double wrap = 0;         // px as drawn at which lines break at blanks, 0 never; Chinese and Japanese break anywhere
    double line_height = 0;  // px as drawn from line to line, 0 the face's own
    double wave = 0;         // px that the letters ripple up and down
};

// "\n" begins a new line. The text is UTF-8.
void draw_text(double x, double y, std::string_view text, const text_look& how);

// Size in pixels as drawn, without the outline.
double text_width(std::string_view text, const text_look& how);
double text_height(std::string_view text, const text_look& how);

}  // namespace tavrelo
