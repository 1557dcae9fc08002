/*
 * Builds wheels and tyres as pieces of SVG text, centred on the origin, for others to place in a
 * picture. A wheel is a road tyre with a rim over it, the rim made from the shapes of one group in
 * the source file, repeated round the centre. Tyres are also made alone, as rings that leave the
 * middle open. The pieces refer to gradients and a clip by name, so wheel_parts has to stand in
 * the same picture.
 */
#include "wheels.h"

#include <fmt/format.h>

#include <pugixml.hpp>
#include <sstream>
#include <stdexcept>

namespace tavrelo {

// The rim's clip is in the rim's own units: 97 there is about 25 px after the scale of .26.
const char* const wheel_parts = R"(<defs>
<radialGradient id="metal"><stop offset="0" stop-color="#f4f5f6"/><stop offset=".62" stop-color="#d2d6da"/><stop offset=".8" stop-color="#a5abb2"/><stop offset=".93" stop-color="#dfe2e5"/><stop offset="1" stop-color="#8b9199"/></radialGradient>
<radialGradient id="cap"><stop offset="0" stop-color="#fff"/><stop offset=".6" stop-color="#cfd4d9"/><stop offset="1" stop-color="#868d95"/></radialGradient>
<radialGradient id="wall"><stop offset=".70" stop-color="#18161c"/><stop offset=".78" stop-color="#3b3941"/><stop offset=".86" stop-color="#2b2930"/><stop offset=".96" stop-color="#201e25"/><stop offset="1" stop-color="#100e13"/></radialGradient>
<clipPath id="rim"><circle r="97"/></clipPath>
</defs>
)";

namespace {

using fmt::format;
using std::string;

string turned(double degrees) { return format("transform='rotate({:g})'", degrees); }
string disc(double radius, const string& look) { return format("<circle r='{:g}' {}/>\n", radius, look); }

// Works in units of .26 px and reads its settings from the group's data attributes. It takes the
// class off each child in the caller's document, so a group can be drawn properly only once.
string rim(pugi::xml_node drawing) {
    string name = drawing.attribute("id").value();
    bool dark = drawing.attribute("data-dark").as_bool();
    int count = drawing.attribute("data-n").as_int(1);
    double cap = drawing.attribute("data-cap").as_double(20);
    bool face = drawing.attribute("data-face").as_bool();
    string out;
    int part = 0;
    if (face) out += disc(97, "fill='url(#metal)'");
    for (auto child : drawing.children()) {
        // The number keeps the ids apart within a wheel and the name between wheels, as many
        // wheels share one picture.
        string kind = child.attribute("class").value(), id = format("{}-{}", name, part++);
        // The class only chooses how the shape is drawn, and has to go before the shape is
        // printed.
        child.remove_attribute("class");
        std::ostringstream shape;
        child.print(shape, "", pugi::format_raw);
        // Draws the shape count times at even turns, for a count of 5 at 0, 72, 144, 216 and 288
        // degrees. A call finishes the whole round before the next begins, so the dark edges of
        // all spokes lie under the metal of all spokes.
        auto around = [&](const string& look, const string& inner = "") {
            for (int i = 0; i < count; ++i)
                out += format("<g {}><use href='#{}' {} {}/></g>\n", turned(360. * i / count), id, look, inner);
        };
        out += format("<defs><g id='{}'>{}</g></defs>\n", id, shape.str());
        if (kind == "hole") {
            // The light line is drawn first, and the dark fill hides its inner half, leaving a rim
            // of 4.5 units round the hole.
            around("fill='none' stroke='#fff' stroke-width='9' opacity='.7'");
            around("fill='#1a1520'");
        } else if (kind == "ring") {
            // A ring has fixed circles and uses neither the child's shape nor the count.
            out += disc(70, "fill='none' stroke='#777e86' stroke-width='5'") +
                   disc(64, "fill='none' stroke='#fff' stroke-width='4'");
        } else {  // dark edge, metal, and a lighter ridge down the middle
            around("fill='#1a1520' stroke='#1a1520' stroke-width='9' stroke-linejoin='round'");
            around(dark ? "fill='#d6dade'" : "fill='#b3b9bf'");
            // Squeezing x about the centre leaves a narrow strip along a spoke that is drawn
            // upright.
            around(dark ? "fill='#45434c'" : "fill='#f6f7f8'",
                   dark ? "transform='scale(.74 .98)'" : "transform='scale(.5 1)'");
        }
    }
    // What shows between the spokes. It is put before them in the text, though it is made after
    // them; a full face would hide it.
    string under = face ? ""
                        : disc(97, "fill='#26232b'") + disc(68, "fill='#77757d'") + disc(64, "fill='#918f97'") +
                              disc(30, "fill='#3a3740'");
    // The edges stay outside the clipped group, because they reach to 102 and the clip ends at 97.
    out = "<g clip-path='url(#rim)'>\n" + under + out + "</g>\n" +
          disc(96, "fill='none' stroke='#1a1520' stroke-width='12'") +
          disc(95, "fill='none' stroke='#eef0f2' stroke-width='7'");
    out += disc(cap + 4, "fill='#1a1520'") + disc(cap, "fill='url(#cap)'");
    // Small caps get no bolts. With a cap of 20 they sit 12.4 from the centre, at 36, 108, 180,
    // 252 and 324 degrees.
    if (cap > 17)
        for (int bolt = 0; bolt < 5; ++bolt)
            out +=
                format("<g {}><circle cy='{:g}' r='3.4' fill='#3a3740'/></g>\n", turned(72 * bolt + 36), -cap * 0.62);
    return format("<g transform='scale(.26)'>{}</g>\n", out);
}

// Both circles are in one path, and the even-odd rule leaves the inner one open so that a wheel
// shows through. Each circle is two half arcs, since one SVG arc cannot end where it began.
string ring(double inner, const string& fill) {
    auto circle = [](double r) {
        return format("M{0:g} 0 a{1:g} {1:g} 0 1 0 {2:g} 0 a{1:g} {1:g} 0 1 0 {3:g} 0 Z", -r, r, 2 * r, -2 * r);
    };
    return format("<path fill-rule='evenodd' fill='{}' d='{}{}'/>\n", fill, circle(35), circle(inner));
}

enum class tread { road, slick, drag };

string tyre(tread kind, bool lettered = false) {
    string out = ring(25, "url(#wall)");
    // Each mark is drawn upright above the centre, between two radii, and then turned into place.
    auto marks = [&](int count, double from, double to, const string& look) {
        for (int i = 0; i < count; ++i)
            out += format("<path {} d='M0 {:g} L.6 {:g}' {}/>\n", turned(360. * i / count), -from, -to, look);
    };
    if (kind == tread::road) marks(44, 33.4, 35, "stroke='#4c4953' stroke-width='1.3'");
    if (kind == tread::slick) out += disc(31.6, "fill='none' stroke='#e8b53a' stroke-width='.9'");
    if (kind == tread::drag) marks(36, 26.5, 29.2, "stroke='#55525c' stroke-width='.8'");
    if (lettered) {
        const string word = "VORKAN";  // letters set one by one: the drawing library knows no text on a path
        // Six letters 13 degrees apart run from -32.5 to 32.5 degrees, and the second word is half
        // a turn away.
        for (int side = 0; side < 2; ++side)
            for (std::size_t i = 0; i < word.size(); ++i)
                out += format(
                    "<text {} y='-28.6' font-family='Noto Sans' font-weight='900' font-size='6.6' "
                    "text-anchor='middle' fill='#f4efe2'>{}</text>\n",
                    turned(side * 180 + (double(i) - 2.5) * 13), word[i]);
    }
    return out + disc(34.4, "fill='none' stroke='#0d0b10' stroke-width='1.2'") +
           disc(25.4, "fill='none' stroke='#0d0b10' stroke-width='1'");
}

}  // namespace

// The wheels keep the order of the file. The tyre comes first in the text, so the rim covers its
// inner edge.
std::vector<wheel> draw_wheels(const std::filesystem::path& file) {
    pugi::xml_document document;
    if (auto result = document.load_file(file.c_str()); !result)
        throw std::runtime_error(file.string() + ": " + result.description());
    std::vector<wheel> wheels;
    for (auto drawing : document.child("svg").children("g"))
        wheels.push_back({drawing.attribute("id").value(), tyre(tread::road) + rim(drawing)});
    return wheels;
}

// The drag tyre has two frames, lettered and plain; the others have one.
std::vector<std::pair<string, std::vector<string>>> draw_tyres() {
    return {{"spr_pneus_og", {tyre(tread::road)}},
            {"spr_pneus_slick", {tyre(tread::slick)}},
            {"spr_pneu", {tyre(tread::slick)}},  // slicks on four driven wheels
            {"spr_pneu_drag", {tyre(tread::drag, true), tyre(tread::drag)}}};
}

}  // namespace tavrelo
