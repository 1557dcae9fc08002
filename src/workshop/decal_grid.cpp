#include "workshop/decal_grid.h"

#include <algorithm>

#include "catalogue/wraps.h"
#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/text.h"

namespace tavrelo {

namespace {

constexpr int columns = 4;
constexpr double pitch = 112, side = 96, border = 4;  // px

void draw_thumbnail(const box& cell, sprite picture, bool worn) {
    fill_box(cell.grown(border), worn ? amber : ink, 1, 8);
    fill_box(cell, rgb(110, 100, 130), 1, 5);
    if (!picture) return;
    double scale = side / std::max(picture.width(), picture.height());
    draw_sprite(picture, 0, cell.middle().x - picture.width() * scale / 2,
                cell.middle().y - picture.height() * scale / 2, {scale, scale});
}

}  // namespace

void decal_grid::scroll(int rows) {
    constexpr box bar{870, 120, 900, 328};
    value_range range{0, std::max(rows * pitch - area.height(), 0.0)};
    plot_scroll = std::clamp(plot_scroll - 30 * wheel(), 0.0, range.most);
    if (range.most == 0) return;
    _bar.drag(bar, range, plot_scroll);
    draw_bar(bar, range.share_of(plot_scroll), faded);
}

const std::string* decal_grid::run(std::string_view worn) {
    const std::vector<std::string>& files = plot_imported();
    int count = int(files.size());
    if (count == 0) {
        draw_text_in({area.left, 130, 950, 190}, plot_text::pasta_vazia(), cream, 1);
        draw_text_in({area.left, 190, 950, 260}, get_plot_path(), faded, 0.75);
    }
    scroll((count + columns - 1) / columns);

    // A large picture takes its time: one a frame, or the page would stand still.
    int first = int(plot_scroll / pitch) * columns;
    int end = std::min(count, (int((plot_scroll + area.height()) / pitch) + 1) * columns);
    for (int i = first; i < end; i++) {
        if (has_thumbnail(files[i])) continue;
        plot_thumbnail(files[i]);
        break;
    }

    clip shown{area};
    const std::string* clicked = nullptr;
    for (int i = first; i < end; i++) {
        double left = area.left + border + pitch * (i % columns);
        double top = area.top + border + pitch * (i / columns) - plot_scroll;
        box cell{left, top, left + side, top + side};
        draw_thumbnail(cell, has_thumbnail(files[i]) ? plot_thumbnail(files[i]) : sprite{}, files[i] == worn);
        if (take_click(common_part(cell, area))) clicked = &files[i];
    }
    return clicked;
}

}  // namespace tavrelo
