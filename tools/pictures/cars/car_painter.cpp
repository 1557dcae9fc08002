/*
 * Writes the layers of a car as SVG text that mostly refers to the outlines in car_drawing::parts,
 * so it only works in a document that also defines these and the gradients and filters it names.
 * body and details both take the shapes of a kit from shapes(), sort them with part_layers and
 * pile up strings, where later text lies on top. They fit together: body leaves holes where
 * details draws the unpainted parts. masked and clipped do the cutting and share the counter made_
 * for their ids.
 */
#include "car_painter.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace tavrelo {
namespace {

using fmt::format;
using std::string;

const string ink = "#1a1520";
const string shade = "#54302a";  // never black: a yellow car would turn olive
// For masks: white keeps what lies under it, black cuts it away, and whatever is drawn later in
// the mask overrules what came before.
const string white = "fill='#fff'";
const string black = "fill='#000'";

string line(const string& colour, double width, const string& more = "") {
    return format("fill='none' stroke='{}' stroke-width='{:g}' stroke-linejoin='round' stroke-linecap='round' {}",
                  colour, width, more);
}

// A shape with its outline.
string edged(const string& colour) { return format("fill='{0}' stroke='{0}' stroke-width='1.5'", colour); }

// The outline has no look of its own, so it takes on this one. A transform in look is applied on
// top of the one the outline already has.
string use(const car_shape& shape, const string& look) { return format("<use href='#{}' {}/>\n", shape.id, look); }

string all(const car_shapes& shapes, const string& kind, const string& look) {
    string out;
    for (auto& shape : shapes)
        if (shape.kind == kind) out += use(shape, look);
    return out;
}

// The area under a line that runs from tail to nose.
string below(const car_shapes& shapes, const string& kind, const string& look) {
    // The path goes on from the nose down to y 400, back to x -900 and up to its start. look sits
    // on a group around it, since it may bring a transform that must not replace the shape's own.
    string out;
    for (auto& shape : shapes)
        if (shape.kind == kind)
            out += format("<g {}><path d='{} V400 H-900 Z' transform='{}'/></g>\n", look, shape.line, shape.move);
    return out;
}

// Painted parts belong to the body, the others to the details. Glass lies below them all.
struct part_layers {
    car_shapes glass, painted, others;

    // others also gets bodies, windows and lines. That does no harm, because small_parts and
    // contact pass over kinds without a finish.
    explicit part_layers(const car_shapes& shapes) {
        for (auto& shape : shapes)
            (shape.kind == "glass" ? glass : shape.kind == "paint" ? painted : others).push_back(shape);
    }
};

}  // namespace

// Only a reference to the drawing is kept, so car must outlive the painter.
car_painter::car_painter(const car_drawing& car)
    : car_(car),
      page_(format("x='{:g}' y='{:g}' width='{:g}' height='{:g}'", car.left, car.top, car.width, car.height)) {}

// The plain car without what the kit takes off, and what the kit adds: its white stripes run below lamps and bumpers.
car_shapes car_painter::shapes(int kit) const {
    const car_shapes& plain = car_.groups.at("");
    if (!kit) return plain;
    string group = format("kit{}", kit);
    car_shapes made = car_.groups.at(group);
    // others marks the first shape of the kit that is not white, and the plain car is inserted
    // before it: a kit of lamp, white and a plain car of body, red become white, body, red, lamp.
    auto others = std::stable_partition(made.begin(), made.end(), [](auto& shape) { return shape.kind == "white"; });
    std::ranges::copy_if(plain, std::inserter(made, others),
                         [&](auto& shape) { return !lists(car_.without.at(group), shape.id); });
    return made;
}

string car_painter::arches(double more, const string& look) const {
    const car_marks& m = car_.marks;
    auto circle = [&](double x) {
        return format("<circle cx='{:g}' cy='{:g}' r='{:g}' {}/>\n", x, m.hub, m.arch() + more, look);
    };
    return (m.covered ? "" : circle(m.rear)) + circle(m.front);
}

string car_painter::wells(const string& look) const {
    const car_marks& m = car_.marks;
    string out;
    for (double x : {m.rear, m.front}) {
        double top = x == m.rear && m.covered ? -m.covered : 0;  // above the hub all is open, or all is covered
        // Half the width of the arch at height top. With an arch of 50 and 30 covered it is 40;
        // uncovered, it is the full 50 and a half circle is drawn over it. covered must not exceed
        // arch(), or the root is not a number.
        double half = std::sqrt(m.arch() * m.arch() - top * top);
        out += format("<path d='M{:g} {:g} ", x - half, m.hub + top);
        if (!top) out += format("a{0:g} {0:g} 0 0 1 {1:g} 0 ", half, 2 * half);
        out += format("H{:g} V{:g} H{:g} Z' {}/>\n", x + half, m.hub + 90, x - half, look);
    }
    return out;
}

string car_painter::everywhere(const string& look) const { return format("<rect {} {}/>\n", page_, look); }

string car_painter::openings(const car_shapes& shapes) const { return wells() + all(shapes, "window", black); }

// page_ sets the area of the mask, which would otherwise follow the box of the content and could
// cut soft edges. The ids are unique within one painter only: another starts from 1 again, so
// layers of two painters must not share a document.
string car_painter::masked(const string& mask, const string& inner) const {
    return format("<mask id='m{0}' maskUnits='userSpaceOnUse' {1}>{2}</mask>\n<g mask='url(#m{0})'>\n{3}</g>\n",
                  ++made_, page_, mask, inner);
}

// Only the filled area of clip counts, not its colours or strokes, which is why callers pass
// shapes with an empty look. Where a stroke must count, masked is needed.
string car_painter::clipped(const string& clip, const string& inner) const {
    return format("<clipPath id='c{0}'>{1}</clipPath>\n<g clip-path='url(#c{0})'>\n{2}</g>\n", ++made_, clip, inner);
}

// Fill, light inside the upper edge, outline.
string car_painter::small_parts(const car_shapes& shapes) const {
    string out;
    for (auto& shape : shapes) {
        auto found = car_.finishes.find(shape.kind);
        if (found == car_.finishes.end()) continue;
        // The white line is moved down by 1.6 and clipped to the shape, so it shows inside the
        // upper edge and falls outside at the lower one. Ribs go beneath it.
        string light =
            use(shape, line("#fff", 2, format("opacity='{:g}' transform='translate(0 1.6)'", found->second.light)));
        if (found->second.ribs) light = use(shape, "fill='url(#ribs)'") + light;
        out += use(shape, format("fill='url(#finish-{})'", shape.kind)) + clipped(use(shape, ""), light) +
               use(shape, line(ink, 1.5));
    }
    return out;
}

// The soft dark edge that parts leave on the body they sit on.
string car_painter::contact(const car_shapes& body, const car_shapes& shapes) const {
    string out;
    for (auto& shape : shapes)
        if (car_.finishes.contains(shape.kind))
            out += use(shape, line(ink, 6, "opacity='.3' filter='url(#soft1)' transform='translate(0 2.5)'"));
    return masked(all(body, "body", white), out);
}

string car_painter::body(int kit) const {
    car_shapes s = shapes(kit);
    const part_layers parts(s);
    extent box;
    for (auto& shape : s)
        if (shape.kind == "body") box.add(shape.box);
    string skin = everywhere("fill='url(#shell)'") + below(s, "shoulder", format("fill='{}' opacity='.08'", shade));
    // Four faint copies, each 12 lower than the last, darken the side in steps. Below the lowest
    // all four overlap, which makes about 15 percent: 1 - 0.96^4.
    for (int step = 12; step <= 48; step += 12)  // the side turns away from the sky
        skin += below(s, "shoulder",
                      format("fill='{}' opacity='.04' filter='url(#soft3)' transform='translate(0 {})'", shade, step));
    skin += all(s, "shoulder", line("#fff", 6, "opacity='.9' filter='url(#soft1)' transform='translate(0 -3)'"));
    skin += below(s, "crease", "fill='url(#ground)'") +
            all(s, "crease", line("#fff", 2.4, "opacity='.9' transform='translate(0 -1.2)'"));
    skin += format("<rect x='{:g}' y='{:g}' width='{:g}' height='{:g}' fill='url(#ends)'/>\n", box.left, box.top,
                   box.right - box.left, box.bottom - box.top);
    skin += arches(13, line(shade, 9, "opacity='.22' filter='url(#soft2)'")) + arches(5, line("url(#lip)", 5)) +
            arches(2, line(shade, 3, "opacity='.55'"));
    skin += all(s, "gap", line(ink, 1.5, "opacity='.45'"));

    // Outlines first: where body shapes overlap they become one.
    string out = all(s, "body", line(ink, 5)) + masked(all(s, "body", white), skin);
    out += contact(s, parts.painted) + small_parts(parts.painted);
    out += masked(all(s, "body", white) + all(s, "paint", white), wells(line(ink, 4)));
    // Unpainted parts have a hole of their own, so that they show whichever layer lies on top.
    string mask = everywhere(white) + all(s, "glass", black) + all(s, "strip", line("#000", 3)) +
                  all(s, "rub", line("#000", 5)) + all(s, "paint", edged("#fff")) + openings(s);
    // Without this test the body itself, which is among the others, could be cut out.
    for (auto& shape : parts.others)
        if (car_.finishes.contains(shape.kind)) mask += use(shape, black);
    return masked(mask, out);
}

string car_painter::details(int kit) const {
    car_shapes s = shapes(kit);
    const part_layers parts(s);
    // Gloss is white laid over the paint: a multiplied grey can never be lighter than the paint itself.
    string edge = all(s, "body", white) + format("<g transform='translate(0 3)'>{}</g>", all(s, "body", black));
    string out = masked(edge, everywhere("fill='#fff' opacity='.6'"));
    out += all(s, "shoulder", line("url(#sky)", 2.6, "opacity='.85' filter='url(#soft0)' transform='translate(0 -3)'"));
    out += all(s, "shoulder", line("url(#sky)", 11, "opacity='.2' transform='translate(0 10)'")) +
           all(s, "shoulder", line("url(#sky)", 3, "opacity='.16' transform='translate(0 20)'"));
    out += all(s, "gap", line("#fff", 1.3, "opacity='.35' transform='translate(1.3 .6)'")) +
           all(s, "gap", line(ink, 1.5, "opacity='.7'"));
    // Added panels cover gloss and gaps.
    out = masked(all(s, "body", white) + openings(s) + all(s, "paint", black), out);
    string lines = all(s, "strip", line(ink, 4.6)) + all(s, "strip", line("#b9c4cc", 2.6)) +
                   all(s, "strip", line("#fff", 1.1, "transform='translate(0 -.8)'"));
    lines += all(s, "rub", line(ink, 7)) + all(s, "rub", line("#34323b", 4.6)) +
             all(s, "rub", line("#fff", 1.1, "opacity='.3' transform='translate(0 -.8)'"));
    // beside_paint is black with an outline, so that what lies below an added panel does not peep
    // out around it.
    const string past_wheels = everywhere(white) + wells(), beside_paint = all(s, "paint", edged("#000"));
    out += masked(past_wheels + beside_paint, lines);
    // The outlines once more, above a wrap, whose own edge is ragged.
    out += masked(everywhere(white) + all(s, "body", black) + beside_paint + openings(s), all(s, "body", line(ink, 6)));
    out += masked(past_wheels + beside_paint, contact(s, parts.glass) + small_parts(parts.glass));
    out += masked(everywhere(white) + openings(s), all(s, "paint", line(ink, 1.5)));
    // The inner mask hides the wells but for a white line that reaches 0.8 into them. Of the ink
    // line of 4, the outer 2 and these 0.8 remain, and only on body and panels.
    out += masked(all(s, "body", white) + all(s, "paint", white),
                  masked(past_wheels + wells(line("#fff", 1.6)), wells(line(ink, 4))));
    return out + masked(past_wheels, contact(s, parts.others) + small_parts(parts.others));
}

string car_painter::panes(const string& fill, const string& closed) const {
    // Windows come from the plain car whatever the kit; a kit that closes some is told by closed.
    car_shapes s = shapes(0);
    std::erase_if(s, [&](auto& shape) { return lists(closed, shape.id); });
    string out = all(s, "window", format("fill='url(#{})'", fill));
    for (double x : {car_.marks.rear + 40, car_.marks.front - 150})
        out += format(
            "<path d='M{:g} -200 h34 l-110 220 h-34 Z m46 0 h10 l-110 220 h-10 Z' fill='#fff' opacity='.2'/>\n", x);
    out += all(s, "window", line("#000", 9, "opacity='.35' filter='url(#soft1)' transform='translate(0 2)'")) +
           all(s, "window", line(ink, 5));
    return clipped(all(s, "window", ""), out);
}

string car_painter::film(const string& closed) const { return panes("film", closed); }
string car_painter::glass(const string& closed) const { return panes("deep", closed); }

// Behind everything: the dark cabin with the far windows cut out of it, steering wheel, wheel wells, floor.
string car_painter::underbody() const {
    const car_marks& m = car_.marks;
    car_shapes s = shapes(0);
    // The dark shows only behind the windows, grown by 2. A copy shifted by 5 and -1 is cut out as
    // the far windows, and its white stroke keeps 5.5 inside their edges dark as a frame.
    string cabin = all(s, "window", "fill='#fff' stroke='#fff' stroke-width='4'") +
                   all(s, "window", "fill='#000' stroke='#fff' stroke-width='11' transform='translate(5 -1)'");
    string out = clipped(all(s, "body", ""), masked(cabin, everywhere("fill='#2b2730'")));
    // seat.y already includes the lift, but this layer is drawn in the coordinates of the unlifted
    // body, so it is taken off again.
    out += format("<path transform='translate({:g} {:g})' d='M-8 -15 L7 15 M0 0 L26 14' {}/>\n", m.seat.x + 58,
                  m.seat.y - m.lift + 12, line(ink, 4.5));
    return out + clipped(all(s, "body", ""), wells("fill='#0d0b10' stroke='#0d0b10' stroke-width='4'")) +
           format("<path d='M{:g} {:g} H{:g} v36 H{:g} Z' fill='#0d0b10'/>\n", m.rear, m.hub - 25, m.front, m.rear);
}

string car_painter::suspension() const {
    const car_marks& m = car_.marks;
    string out = format("<path d='M{:g} {:g} H{:g}' {}/>\n", m.rear, m.hub, m.front, line("#100e13", 7));
    // Each spring is four strokes, 7 apart: a stroke rises by 4 and the move after it goes down
    // 11. The first starts 6 below the top of the tyre.
    for (double x : {m.rear, m.front})
        out += format("<path d='M{:g} {:g} l22 -4 m-22 11 l22 -4 m-22 11 l22 -4 m-22 11 l22 -4' {}/>\n", x - 11,
                      m.hub - m.tyre() + 6, line("#1d1b22", 3.5));
    return out;
}

string car_painter::spoiler(int number) const {
    // 0 stands for no spoiler and gives an empty layer. A number without a group makes at throw
    // std::out_of_range.
    return number ? small_parts(car_.groups.at(format("spoiler{}", number))) : "";
}

}  // namespace tavrelo
