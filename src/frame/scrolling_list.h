// Rows of one height, of which a band shows some. The list knows where they lie; its screen draws them.
#pragma once
#include <optional>

#include "engine/geometry.h"

namespace tavrelo {

struct list_layout {
    box band;            // where rows are seen
    box first_row;       // before the list has moved. As much as is free above it stays free below the last.
    double pitch;        // px from row to row
    bool glides = true;  // else it jumps
};

class scrolling_list {
  public:
    explicit scrolling_list(const list_layout& layout) : layout_{layout} {}

    // Once a frame, before the rows. A list that can be dragged is told first whether the pointer has just gripped it,
    // and answers true for a tap: a press that ends where it began.
    bool drag(bool gripped);
    void scroll(int rows);  // follows the wheel, and stays between its ends

    box row(int which) const;
    box row_at_rest(int which) const;  // where it lies before the list has moved
    bool shows(int which) const;       // some of it
    void draw_bar(double left) const;  // when there is more than the band shows

    bool more_above() const { return qrbn_scroll_y_target < 0; }
    bool more_below() const { return height_ + qrbn_scroll_y_target > layout_.band.height(); }
    void move_on(int rows) { qrbn_scroll_y_target -= rows * layout_.pitch; }
    void bring_into_view(const box& at_rest);
    void back_to_top();

  private:
    double margin() const { return layout_.first_row.top - layout_.band.top; }

    list_layout layout_;
    double height_ = 0;                                  // px, of all rows and both margins
    double qrbn_scroll_y = 0, qrbn_scroll_y_target = 0;  // 0 or less
    std::optional<double> qrbn_scroll_drag_start_y;      // while the list is held
    bool qrbn_scroll_dragging = false;                   // and has been moved
};

}  // namespace tavrelo
