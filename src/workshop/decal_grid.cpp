/*
 * Shows the imported pictures in rows of four, of which area cuts out a part, and lets one be
 * chosen by click or by stepping with the keys. run() is called once a frame: the keys may move
 * the scroll position, scroll() then holds it to the list's length, and only the rows in sight are
 * drawn.
 */
#include "workshop/decal_grid.h"

#include <algorithm>

#include "catalogue/wraps.h"
#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/text.h"

namespace tavrelo {

namespace {

constexpr int columns = 4;
// A cell of 96 with a border of 4 on both sides leaves 8 between neighbours.
constexpr double pitch = 112, side = 96, border = 4;  // px

void draw_thumbnail(const box& cell, sprite picture, bool worn) {
    fill_box(cell.grown(border), worn ? amber : ink, 1, 8);
    fill_box(cell, rgb(110, 100, 130), 1, 5);
    if (!picture) return;
    // The longer side becomes 96: a picture of 400 by 200 is scaled by 0.24 to 96 by 48.
    double scale = side / std::max(picture.width(), picture.height());
    draw_sprite(picture, 0, cell.middle().x - picture.width() * scale / 2,
                cell.middle().y - picture.height() * scale / 2, {scale, scale});
}

}  // namespace

void decal_grid::scroll(int rows) {
    constexpr box bar{870, 120, 900, 328};
    // Area is 232 high: two rows fit and give 0, three rows (336) can be scrolled by 104.
    value_range range{0, std::max(rows * pitch - area.height(), 0.0)};
    plot_scroll = std::clamp(plot_scroll - 30 * wheel(), 0.0, range.most);
    if (range.most == 0) return;
    _bar.drag(bar, range, plot_scroll);
    draw_bar(bar, range.share_of(plot_scroll), faded);
}

// From the one that the car wears to its neighbour, which comes into sight.
const std::string* decal_grid::browse(std::string_view worn) {
    const std::vector<std::string>& files = plot_imported();
    draw_pad_hint("spr_quad", {area.right + 22, area.top + 20});
    int steps = take_any({key::right, pad::x}) - take(key::left), count = int(files.size());
    if (!steps) return nullptr;
    // An unknown name gives from == count. Then right leads to the first file and left to the
    // last, as it also does from the first. The remainder needs a count above 0, which run() sees
    // to.
    int from = int(std::ranges::find(files, worn) - files.begin());
    int to = from == count && steps > 0 ? 0 : (from + steps + count) % count;
    double top = to / columns * pitch;
    // The least shift that shows the whole row: for row 3, at 336, the position is brought between
    // 216 and 336.
    plot_scroll = std::clamp(plot_scroll, top + pitch - area.height(), top);
    return &files[to];
}

// Gives null when nothing is chosen. The pointer leads into the list of imported files, so copy
// the name before the folder is read again.
const std::string* decal_grid::run(std::string_view worn) {
    const std::vector<std::string>& files = plot_imported();
    int count = int(files.size());
    if (count == 0) {
        draw_text_in({area.left, 130, 950, 190}, plot_text::pasta_vazia(), cream, 1);
        draw_text_in({area.left, 190, 950, 260}, get_plot_path(), faded, 0.75);
    }
    const std::string* chosen = count ? browse(worn) : nullptr;
    scroll((count + columns - 1) / columns);

    // A large picture takes its time: one a frame, or the page would stand still.
    int first = int(plot_scroll / pitch) * columns;
    // Rows that are partly in sight count: scrolled by 50, the lower edge is at 282, in the third
    // row, so end is 12.
    int end = std::min(count, (int((plot_scroll + area.height()) / pitch) + 1) * columns);
    for (int i = first; i < end; i++) {
        if (has_thumbnail(files[i])) continue;
        plot_thumbnail(files[i]);
        break;
    }

    clip shown{area};
    for (int i = first; i < end; i++) {
        double left = area.left + border + pitch * (i % columns);
        double top = area.top + border + pitch * (i / columns) - plot_scroll;
        box cell{left, top, left + side, top + side};
        draw_thumbnail(cell, has_thumbnail(files[i]) ? plot_thumbnail(files[i]) : sprite{}, files[i] == worn);
        // The clip cuts only the drawing, so the click is limited to the visible part of the cell
        // as well.
        if (take_click(common_part(cell, area))) chosen = &files[i];
    }
    return chosen;
}

}  // namespace tavrelo
