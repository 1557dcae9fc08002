/*
 * Draws what the pages of a shop have in common, in the colours of its brand, and keeps their
 * scrolling. Wheel, keys and drags move a target offset, which is held between 0 and a negative
 * limit, and the drawn offset eases after it. That limit comes from the same tile layout that
 * places the tiles, so the last row can be reached. A question is asked anew in each frame until
 * it is answered, and the caller must have opened it first.
 */
#include "computer/shop.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "computer/computer.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/words.h"
#include "parts/item_picture.h"

namespace tavrelo {

namespace {

constexpr color paper = rgb(250, 245, 234);

}  // namespace

// A wall with holes for hooks, as behind a counter.
void shop::begin_page() {
    fill_box(whole_page, _brand.wall);
    // The offset is zero or negative, so the remainder starts the rows at or just above the top
    // edge: -70 gives -10. The holes move with the page, yet only about a screenful is drawn.
    for (double y = std::fmod(_y, 30); y < height; y += 30)
        for (double x = 18; x < width; x += 30) fill_box(box::around(x, y, 3, 3), ink, 0.2);
    site::begin_page(_brand.address, _y);
}

// --- Scrolling.

double shop::lowest_offset(int tiles) { return std::min(0.0, height - 10 - tile_area(std::max(tiles - 1, 0)).bottom); }

// From the margins, or from beside the monitor, where it cannot press anything.
double shop::drag() {
    constexpr box inner{20, 60, width - 20, height - 20};
    point at = drawn_pointer();
    if (pressed(key::left_click) && !inner.contains(at)) _drag_start_y = at.y;
    if (!held(key::left_click)) _drag_start_y.reset();
    // Moves of up to 10 are ignored but not lost, as the start stays put. A press at 40 that
    // reaches 52 returns 6, half the way, and the next move counts from 52.
    if (!_drag_start_y || std::abs(at.y - *_drag_start_y) <= 10) return 0;
    return (at.y - *std::exchange(_drag_start_y, at.y)) / 2;
}

void shop::scroll(int tiles) {
    int notches = wheel() + pressed(key::up) - pressed(key::down);
    if (computer_listens()) _y_target += 80 * notches + drag();
    _y_target = std::clamp(_y_target, lowest_offset(tiles), 0.0);
    ease(_y, _y_target, 0.15);
    // Easing alone would creep towards the target, so the last half pixel is skipped.
    if (std::abs(_y - _y_target) < 0.5) _y = _y_target;
}

void shop::draw_scroll_bar(int tiles) const {
    draw_scroll_bar({width - 19, 160, width - 9, height - 20}, _y, lowest_offset(tiles), height);
}

void shop::draw_scroll_bar(const box& track, double offset, double lowest, double seen) const {
    // Nothing to scroll means no bar, and this also keeps the division by lowest below from being
    // one by zero.
    if (lowest == 0) return;
    // The thumb takes the share of the content that is seen: with 163 seen and a lowest of -27,
    // that is 163 / 190, or about 86% of the track.
    double length = track.height() * seen / (seen - lowest), round = track.width() / 2;
    double top = track.top + (track.height() - length) * std::clamp(offset / lowest, 0.0, 1.0);
    box thumb{track.left, top, track.right, top + length};
    fill_box(track, rgb(110, 100, 120), 0.4, round);
    fill_box(thumb, _brand.accent, 1, round);
    draw_box(thumb, ink, 1, 1.5, round);
}

// --- The page.

void shop::draw_front(std::string_view slogan) const {
    fill_gradient({0, 53, width, 178}, plum, night);
    fill_box({0, 178, width, 186}, _brand.accent);
    draw_chequers(178, 4);
    draw_text_outline_transformed(width / 2, 100, _brand.name, ink, _brand.accent, 4, 0.95, 0.95, {.face = &Vapor});
    write_on_page(width / 2, 158, slogan, 0.85, cream, {.width = width - 40});
}

bool shop::door(int side, sprite picture, int frame, std::string_view caption) const {
    box area = box::around(width / 2 + (side ? 138 : -138), 309, 256, 212);
    bool lit = hovers(area);
    double middle = area.middle().x, size = (lit ? 168 : 158) / picture.height();
    draw_tile(area, lit);
    draw_sprite(picture, frame, middle, area.top + 88, {.xscale = size, .yscale = size});
    fill_box({area.left + 8, area.bottom - 40, area.right - 8, area.bottom - 8}, lit ? _brand.accent : night, 1, 5);
    write_on_page(middle, area.bottom - 24, caption, 0.5, white,
                  {.face = &by_language(Montserrat_Italic2), .width = area.width() - 32});
    return clicked(area);
}

void shop::draw_banner(std::string_view subtitle) const {
    fill_gradient({0, 52, width, 100}, plum, night);
    fill_box({0, 99, width, 102}, _brand.accent);
    draw_text_outline_transformed(width / 2, 67, _brand.name, ink, _brand.accent, 2, 0.32, 0.32, {.face = &Vapor});
    write_on_page(width / 2, 89, subtitle, 0.68, cream, {.width = 440});
}

box shop::tile_area(int place) {
    // Three tiles to a row, counted from 0: place 4 is column 1 of row 1, at left 217 and top 271.
    double left = 37 + 180 * (place % 3), top = 108 + 163 * (place / 3);
    return {left, top, left + 172, top + 152};
}

void shop::draw_tile(const box& area, bool lit) const {
    fill_box({area.left - 3, area.top + 4, area.right - 3, area.bottom + 4}, ink, 0.25, 8);
    fill_box(area, lit ? white : paper, 1, 8);
    draw_box(area, lit ? _brand.accent : ink, 1, lit ? 4 : 1.5, 8);
}

// --- Over the page.

std::string shop::for_price(int price) {
    constexpr text8 costs{"\npor $", "\nfor $", "\npor $", "\nper $", "\npour $", "\n价格 $", "\nза $", "\n価格 $"};
    return costs() + FormatarValor(price);
}

void shop::draw_exhibit(const ItemData& item, double x, double alpha) {
    constexpr double y = 250;
    fill_box(box::around(x, y, 172, 136), paper, alpha, 8);
    draw_item(item, x, y, 150, alpha);
}

reply shop::ask(std::string_view text, double alpha, color yes, color no) {
    // A closed question or a page out of view counts as NO, so a caller must treat NO as giving
    // up.
    if (!_sure.is_open() || !in_view()) return reply::no;
    const reply said = _sure.listen(yes_area, no_area, window->has_pointer);
    fill_box(whole_page, ink, alpha);
    draw_text_in({80, 56, width - 80, 170}, text, white, 0.62,
                 {.face = &by_language(Montserrat_Italic2), .alpha = alpha});
    auto draw_answer = [&](reply answer, const box& area, const text8& label, color face) {
        draw_button(area, label(), _sure.lit(answer) ? face : mix(face, ink, 0.7), _sure.lit(answer),
                    alpha * _sure.clarity());
    };
    draw_answer(reply::yes, yes_area, yes_label, yes);
    draw_answer(reply::no, no_area, no_label, no);
    return said;
}

}  // namespace tavrelo
