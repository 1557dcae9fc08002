// The house style of every label: letters with an outline, in the face of the player's language.
#pragma once
#include <string>
#include <string_view>

#include "engine/text.h"

namespace tavrelo {

// The game's faces. Russian, Chinese and Japanese texts are written in others of the same size: see by_language().
extern const font Montserrat, Montserrat_Italic, Montserrat_Italic2, Montserrat_Italic3, Montserrat_BIG;
extern const font Digital, LM, Space, Vapor;

// The face that writes the player's language in the size of the Latin one, so that a label has one scale everywhere.
const font& by_language(const font& latin);
const font& by_language(const font& latin, int language);

// What a label takes from its screen.
struct lettering {
    const font* face = nullptr;  // nullptr: the language's text face
    halign h = halign::center;
    valign v = valign::middle;
    double alpha = 1;
    double width = 0;  // px that it may take: a longer text shrinks, 0 never
};

// Text scaled by (xscale, yscale) with an outline that is thickness px wide whatever the scale.
void draw_text_outline_transformed(double x, double y, std::string_view text, color outline, color fill,
                                   double thickness, double xscale, double yscale, const lettering& how = {});
// The same at scale 1.
void draw_text_outline_ext(double x, double y, std::string_view text, color outline, color fill, double thickness,
                           const lettering& how = {});
void draw_text_outline(double x, double y, std::string_view text, color outline, color fill, double distance,
                       const lettering& how = {});
// Wrapped at width px, its lines separation px apart.
void draw_text_ext_outline(double x, double y, std::string_view text, color outline, color fill, double thickness,
                           double xscale, double yscale, double separation, double width, const lettering& how = {});
// As large as the scale allows inside the box: lines break at its sides, and the letters shrink until all of them fit.
void draw_text_in(const box& area, std::string_view text, color fill, double scale, const lettering& how = {});
void draw_text_t_color(double x, double y, std::string_view text, double xscale, double yscale, double angle,
                       color fill, const lettering& how = {});

// Dashes and gaps are equally long; the last dash may pass the end.
void draw_line_dashed(double x1, double y1, double x2, double y2, double dash, color line, double width);

std::string FormatarValor(double value);  // whole part in groups of three: "1.234.567"
std::string ConvertTime(double seconds);  // of the day: "08:05"
std::string Timer(double milliseconds);   // of a race: "09:876", from a minute on "01:00:000"

std::string in_capitals(std::string_view text);  // Latin and Cyrillic

// An amount behind its sign, a debt's minus before both: "$1.234", "-$200".
std::string dollars(double amount, std::string_view sign = "$");

}  // namespace tavrelo
