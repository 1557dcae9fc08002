/*
 * Works out where the rows of a list lie while it is dragged, wheeled or moved by its screen. All
 * of these change only the target; scroll then keeps it within the ends and lets the drawn
 * position follow. So drag comes before scroll, and scroll before the rows and the bar, which use
 * its results.
 */
#include "frame/scrolling_list.h"

#include <cmath>

#include "engine/draw.h"
#include "engine/input.h"
#include "frame/colours.h"
#include "frame/dt.h"

namespace tavrelo {

namespace {

box lowered(const box& area, double by) { return {area.left, area.top + by, area.right, area.bottom + by}; }

}  // namespace

bool scrolling_list::drag(bool gripped) {
    const double y = canvas_pointer().y;
    auto& start = qrbn_scroll_drag_start_y;
    if (gripped) start = y, qrbn_scroll_dragging = false;
    // Up to 10 px is still a tap. Beyond that the list moves by the whole way, and from then on by
    // each frame's step.
    if (start && (qrbn_scroll_dragging || std::abs(y - *start) > 10)) {
        qrbn_scroll_dragging = true;
        qrbn_scroll_y_target += y - *start;
        start = y;
    }
    // Worked out before the start is forgotten, as a tap shows only in the frame of letting go.
    const bool tapped = start && !qrbn_scroll_dragging && !held(key::left_click);
    if (!held(key::left_click)) start.reset();
    return tapped;
}

void scrolling_list::scroll(int rows) {
    height_ = row_at_rest(rows - 1).bottom + margin() - layout_.band.top;
    // With a band from 100 to 500, a first row from 110 to 150, a pitch of 50 and 10 rows, the
    // height is 600 + 10 - 100 = 510 and the least is -110. A list that fits gets 0 and stays put.
    const double least = std::min(0.0, layout_.band.height() - height_);
    qrbn_scroll_y_target = std::clamp(qrbn_scroll_y_target + 80 * wheel(), least, 0.0);
    // While it is held it follows the finger more closely.
    if (layout_.glides) ease(qrbn_scroll_y, qrbn_scroll_y_target, qrbn_scroll_drag_start_y ? 0.5 : 0.15);
    else qrbn_scroll_y = qrbn_scroll_y_target;
}

box scrolling_list::row(int which) const { return lowered(row_at_rest(which), qrbn_scroll_y); }

box scrolling_list::row_at_rest(int which) const { return lowered(layout_.first_row, which * layout_.pitch); }

bool scrolling_list::shows(int which) const { return common_part(row(which), layout_.band).height() >= 0; }

void scrolling_list::draw_bar(double left) const {
    const box track{left, layout_.band.top, left + 6, layout_.band.bottom};
    if (height_ <= track.height()) return;
    // In the same example, at the lower end, seen is 0.784: the bar begins at 186 and ends at 500,
    // with the track.
    const double seen = track.height() / height_, top = track.top - qrbn_scroll_y * seen;
    fill_box(track, ink, 1, 3);
    fill_box({track.left, top, track.right, top + track.height() * seen}, amber, 1, 3);
}

void scrolling_list::bring_into_view(const box& at_rest) {
    const box inner = layout_.band.grown(-margin());
    // Moves no further than needed: the last row of that example, from 560 to 600, takes a target
    // of 0 to -110. The box must fit between the margins, since std::clamp wants its lower bound
    // first.
    qrbn_scroll_y_target = std::clamp(qrbn_scroll_y_target, inner.top - at_rest.top, inner.bottom - at_rest.bottom);
}

void scrolling_list::back_to_top() {
    qrbn_scroll_y = qrbn_scroll_y_target = 0;
    qrbn_scroll_drag_start_y.reset();
}

}  // namespace tavrelo
