/*
 * Draws labels and turns numbers into the text they show. Each label function has look_of() fill a
 * text_look, sets what is its own, such as an outline, a wrap or an angle, shrinks the letters
 * where a width limits them, and hands the result to draw_text(). When the caller names no face,
 * by_language() finds one by comparing font sizes. The formatting functions at the end keep no
 * state and only return strings.
 */
#include "frame/text.h"

#include <fmt/format.h>

#include <cmath>

#include "frontend/state.h"

namespace tavrelo {

namespace {

constexpr const char* display = "NotoSans-CondensedBlackItalic.ttf";
constexpr const char* italic = "NotoSans-BoldItalic.ttf";
// Chinese and Japanese come from one collection file and differ only in the face index after the
// colon.
constexpr const char* chinese = "NotoSansCJK-Bold.ttc:2";
constexpr const char* japanese = "NotoSansCJK-Bold.ttc:0";

// The default face is looked up at each call, so a change of language shows in the next frame.
// how.width is not carried over: a caller that wants it must call shrink_to_width() as well.
text_look look_of(const lettering& how, color fill, double xscale, double yscale) {
    return {.face = how.face ? how.face : &by_language(Montserrat_Italic),
            .xscale = xscale,
            .yscale = yscale,
            .fill = fill,
            .alpha = how.alpha,
            .h = how.h,
            .v = how.v};
}

void shrink(text_look& look, double by) {
    look.xscale *= by;
    look.yscale *= by;
}

// Needs the face and both scales set first, since it measures with them. A text 300 px wide in a
// width of 240 is scaled by 0.8; a shorter one is never enlarged.
void shrink_to_width(text_look& look, std::string_view text, double width) {
    if (width <= 0) return;
    if (double wide = text_width(text, look); wide > width) shrink(look, width / wide);
}

}  // namespace

const font Montserrat{"Montserrat", 22, {italic, chinese}};
const font Montserrat_Italic{"Montserrat_Italic", 22, {italic, chinese}};
const font Montserrat_Italic2{"Montserrat_Italic2", 44, {display, chinese}};
const font Montserrat_Italic3{"Montserrat_Italic3", 28, {italic, chinese}};
const font Montserrat_BIG{"Montserrat_BIG", 88, {display, chinese}};
const font Digital{"Digital", 22, {"DSEG7Classic-BoldItalic.ttf", "DSEG14Classic-BoldItalic.ttf"}};
const font LM{"LM", 22, {display, chinese}};
const font Space{"Space", 24, {display, chinese}};
const font Vapor{"Vapor", 88, {display, chinese}};

const font& by_language(const font& latin) { return by_language(latin, frontend.idioma); }

// Each table holds four faces in rising size, and of_size() relies on that order. They are static
// because the function returns references into them.
const font& by_language(const font& latin, int language) {
    static const font chinese_faces[] = {{"NotoSans_SC", 22, {chinese, italic}},
                                         {"NotoSans_SC3", 28, {chinese, italic}},
                                         {"NotoSans_SC2", 44, {chinese, display}},
                                         {"NotoSans_SC_BIG", 88, {chinese, display}}};
    static const font russian_faces[] = {{"NotoSans", 22, {italic, chinese}},
                                         {"NotoSans3", 28, {italic, chinese}},
                                         {"NotoSans2", 44, {display, chinese}},
                                         {"NotoSans_BIG", 88, {display, chinese}}};
    static const font japanese_faces[] = {{"NotoSans_JP", 22, {japanese, italic}},
                                          {"NotoSans_JP3", 28, {japanese, italic}},
                                          {"NotoSans_JP2", 44, {japanese, display}},
                                          {"NotoSans_JP_BIG", 88, {japanese, display}}};
    // Takes the first face that is not smaller than the Latin one: Space with 24 gets the face of
    // 28, Montserrat_BIG with 88 the last.
    auto of_size = [&](const font(&faces)[4]) -> const font& {
        for (auto& face : faces)
            if (face.size >= latin.size) return face;
        // A Latin face above 88 gets the largest there is.
        return faces[3];
    };
    switch (language) {
        case tongue::zh:
            return of_size(chinese_faces);
        case tongue::ru:
            return of_size(russian_faces);
        case tongue::ja:
            return of_size(japanese_faces);
        // Every other number, also one that is no language, keeps the Latin face.
        default:
            return latin;
    }
}

void draw_text_outline_transformed(double x, double y, std::string_view text, color outline, color fill,
                                   double thickness, double xscale, double yscale, const lettering& how) {
    text_look look = look_of(how, fill, xscale, yscale);
    look.outline = outline;
    look.outline_width = thickness;
    shrink_to_width(look, text, how.width);
    draw_text(x, y, text, look);
}

void draw_text_outline_ext(double x, double y, std::string_view text, color outline, color fill, double thickness,
                           const lettering& how) {
    draw_text_outline_transformed(x, y, text, outline, fill, thickness, 1, 1, how);
}

void draw_text_outline(double x, double y, std::string_view text, color outline, color fill, double distance,
                       const lettering& how) {
    draw_text_outline_transformed(x, y, text, outline, fill, distance, 1, 1, how);
}

// Here the width breaks lines and does not shrink letters, so how.width has no effect.
void draw_text_ext_outline(double x, double y, std::string_view text, color outline, color fill, double thickness,
                           double xscale, double yscale, double separation, double width, const lettering& how) {
    text_look look = look_of(how, fill, xscale, yscale);
    look.outline = outline;
    look.outline_width = thickness;
    look.wrap = width;
    look.line_height = separation;
    draw_text(x, y, text, look);
}

// The wrap stays at the width of the box while the letters shrink by 5% a round, so smaller
// letters may also need fewer lines. The floor at a quarter of the scale ends the loop after at
// most 28 rounds, even for a text that still does not fit.
void draw_text_in(const box& area, std::string_view text, color fill, double scale, const lettering& how) {
    text_look look = look_of(how, fill, scale, scale);
    look.outline_width = 2;
    double width = area.width(), height = area.height();
    look.wrap = width;
    while (look.yscale > scale / 4 && (text_width(text, look) > width || text_height(text, look) > height))
        shrink(look, 0.95);
    // The anchor handed to draw_text() must follow the alignment: the left edge for left, the
    // right edge for right, otherwise the middle.
    double x = how.h == halign::left ? area.left : how.h == halign::right ? area.right : area.left + width / 2;
    double y = how.v == valign::top ? area.top : how.v == valign::bottom ? area.bottom : area.top + height / 2;
    draw_text(x, y, text, look);
}

void draw_text_t_color(double x, double y, std::string_view text, double xscale, double yscale, double angle,
                       color fill, const lettering& how) {
    text_look look = look_of(how, fill, xscale, yscale);
    look.angle = angle;
    shrink_to_width(look, text, how.width);
    draw_text(x, y, text, look);
}

// Walks along the line by its unit vector. With a length of 50 and a dash of 20, dashes begin at 0
// and 40, and the second ends at 60.
void draw_line_dashed(double x1, double y1, double x2, double y2, double dash, color line, double width) {
    double length = std::hypot(x2 - x1, y2 - y1);
    // A length of 0 would divide by zero below, and a dash of 0 would never move the loop on.
    if (length <= 0 || dash <= 0) return;
    double xstep = (x2 - x1) / length, ystep = (y2 - y1) / length;
    for (double from = 0; from < length; from += 2 * dash)
        draw_line(x1 + xstep * from, y1 + ystep * from, x1 + xstep * (from + dash), y1 + ystep * (from + dash), line, 1,
                  width);
}

// Rounds down before formatting, so that 1999.9 gives "1.999" and not "2.000". Down also holds
// below zero: -1200.5 gives "-1.201".
std::string FormatarValor(double value) {
    double whole = std::floor(value);
    // The minus stays out until the points are set, or it would count as a digit of a group.
    std::string digits = fmt::format("{:.0f}", std::abs(whole));
    // Goes from the end to the front, so that the places still to come do not shift: 1234567
    // becomes "1234.567", then "1.234.567". Three digits get no point, as the place would be 0.
    for (int at = int(digits.size()) - 3; at > 0; at -= 3) digits.insert(at, ".");
    if (whole < 0) digits.insert(0, "-");
    return digits;
}

// Works on the bytes of UTF-8. The letters it changes have capitals of the same length, so the
// string is altered in place, and ++i steps over the second byte of a pair.
std::string in_capitals(std::string_view text) {
    std::string capitals{text};
    for (std::size_t i = 0; i < capitals.size(); i++) {
        // Unsigned, because a plain char may be negative and would then never equal 0xc3 or 0xd0.
        const unsigned char first = capitals[i], second = i + 1 < capitals.size() ? capitals[i + 1] : 0;
        if (first >= 'a' && first <= 'z') capitals[i] -= 0x20;
        else if (first == 0xc3 && second >= 0xa0 && second != 0xb7) capitals[++i] -= 0x20;          // à to þ
        else if (first == 0xd0 && second >= 0xb0) capitals[++i] -= 0x20;                            // а to п
        else if (first == 0xd1 && second <= 0x8f) capitals[i] = char(0xd0), capitals[++i] += 0x20;  // р to я
        else if (first == 0xd1 && second == 0x91) capitals[i] = char(0xd0), capitals[++i] = char(0x81);
    }
    return capitals;
}

std::string dollars(double amount, std::string_view sign) {
    std::string number = FormatarValor(amount);
    // starts_with() gives 0 or 1, which is just the place for the sign: at the front, or behind
    // the minus.
    return number.insert(number.starts_with('-'), sign);
}

// 29100 seconds are 485 minutes, so "08:05". Seconds are dropped, and hours do not wrap at 24:
// 90000 gives "25:00".
std::string ConvertTime(double seconds) {
    long minutes = long(std::floor(seconds / 60));
    return fmt::format("{:02}:{:02}", minutes / 60, minutes % 60);
}

// Minutes appear from 60000 on and are not split into hours: 3600000 gives "60:00:000".
std::string Timer(double milliseconds) {
    long all = long(std::floor(milliseconds));
    std::string rest = fmt::format("{:02}:{:03}", all / 1000 % 60, all % 1000);
    return all >= 60000 ? fmt::format("{:02}:{}", all / 60000, rest) : rest;
}

}  // namespace tavrelo
