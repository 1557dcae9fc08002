// sheets PICTURES OUT [GROUP...]: contact sheets of what the build made: every frame as the game draws it at scale 1,
// places at half of it, each on a light and a dark ground, with its name.
#include <cairo.h>
#include <fmt/format.h>

#include <algorithm>
#include <filesystem>
#include <iostream>
#include <memory>

#include "engine/picture_file.h"

using namespace tavrelo;

namespace {

// Converts the pages of each wanted picture group to cairo surfaces, sets the frames in rows on a
// tall canvas and writes it out as PNG. main makes one sheet per group, feeds it the pictures
// through add and calls save for the last canvas; add itself saves and begins a new canvas when a
// frame would overrun the height. The position x_, y_ and row_height_ ties these together: add
// moves it, draw reads it, and save crops by it.
constexpr double sheet_width = 1600, margin = 12, label_height = 20;
// Each canvas is allocated at this full height, about 51 MB at four bytes a pixel; save writes
// just the used part.
constexpr double longest_sheet = 8000;

using surface = std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)>;

surface to_surface(const picture_page& page) {
    surface made(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, page.width, page.height), cairo_surface_destroy);
    auto* target = reinterpret_cast<std::uint32_t*>(cairo_image_surface_get_data(made.get()));
    // Rows of a 32-bit surface have no padding, so one index runs over the whole page. Cairo reads
    // the colours as already multiplied by alpha.
    for (std::size_t i = 0; i < std::size_t(page.width) * page.height; ++i) {
        const std::uint8_t* from = &page.pixels[i * 4];
        target[i] = std::uint32_t(from[3]) << 24 | from[0] << 16 | from[1] << 8 | from[2];
    }
    // The pixels were written without cairo's knowledge, so it has to be told before it draws from
    // them.
    cairo_surface_mark_dirty(made.get());
    return made;
}

// Keeps a reference to the group, which must therefore outlive it.
class sheet {
  public:
    sheet(const picture_group& group, const std::string& folder) : group_(group), folder_(folder) {
        for (const auto& page : group.pages) pages_.push_back(to_surface(page));
        begin();
    }

    void add(const picture& each) {
        constexpr int width_of_places = 900;
        // A width of 2000 is halved to 1000; one of 4000 would still be 2000, so it shrinks to the
        // 1576 between the margins.
        double scale = std::min(each.width > width_of_places ? 0.5 : 1, (sheet_width - 2 * margin) / each.width);
        for (std::size_t i = 0; i < each.frames.size(); ++i) {
            std::string label = i ? std::to_string(i) : each.name;
            double width = each.width * scale, height = each.height * scale;
            if (x_ > margin && x_ + width + margin > sheet_width) x_ = margin, y_ += row_height_, row_height_ = 0;
            // Checked after the wrap, which may have moved y_. A tall frame can also end a canvas
            // in mid-row: the row so far is saved and the frame opens the next.
            if (y_ + height + label_height + margin > longest_sheet) save(), begin();
            row_height_ = std::max(row_height_, height + label_height + margin);
            draw(each, each.frames[i], scale, i, label);
            x_ += std::max(width, 7.5 * double(label.size())) + margin;
        }
    }

    void save() {
        int height = int(y_ + row_height_);
        // A second, shorter surface over the same memory crops without copying, so canvas_ must
        // live until the file is written.
        surface part(cairo_image_surface_create_for_data(cairo_image_surface_get_data(canvas_.get()),
                                                         CAIRO_FORMAT_RGB24, int(sheet_width), height,
                                                         cairo_image_surface_get_stride(canvas_.get())),
                     cairo_surface_destroy);
        // The names run GROUP.png, GROUP-2.png, GROUP-3.png.
        std::string file =
            fmt::format("{}/{}{}.png", folder_, group_.name, saved_ ? fmt::format("-{}", saved_ + 1) : "");
        cairo_surface_flush(canvas_.get());
        if (cairo_surface_write_to_png(part.get(), file.c_str()) != CAIRO_STATUS_SUCCESS)
            throw std::runtime_error(file + ": cannot be written");
        ++saved_;
    }

  private:
    void begin() {
        // The old brush holds its own reference to the old canvas until the reset below.
        canvas_ = surface(cairo_image_surface_create(CAIRO_FORMAT_RGB24, int(sheet_width), int(longest_sheet)),
                          cairo_surface_destroy);
        brush_.reset(cairo_create(canvas_.get()));
        cairo_set_source_rgb(brush_.get(), .23, .18, .32);
        cairo_paint(brush_.get());
        x_ = y_ = margin, row_height_ = 0;
    }

    void draw(const picture& each, const picture_frame& frame, double scale, std::size_t number,
              const std::string& label) {
        cairo_t* brush = brush_.get();
        double width = each.width * scale, height = each.height * scale;
        cairo_save(brush);
        cairo_translate(brush, x_, y_);
        cairo_rectangle(brush, 0, 0, width, height);
        cairo_clip(brush);
        bool one = each.frames.size() == 1;  // shown half on each ground
        cairo_set_source_rgb(brush, .84, .75, .60);
        // A lone frame is painted light throughout, then dark over its right half; of several, the
        // odd numbers stand on dark.
        if (one || number % 2 == 0) cairo_paint(brush);
        cairo_set_source_rgb(brush, .13, .10, .20);
        if (one) cairo_rectangle(brush, width / 2, 0, width, height), cairo_fill(brush);
        if (!one && number % 2) cairo_paint(brush);
        // From here on the units are page pixels, of which detail make up one unit of the
        // picture's size.
        cairo_scale(brush, scale / each.detail, scale / each.detail);
        cairo_rectangle(brush, frame.left, frame.top, frame.width, frame.height);
        cairo_clip(brush);
        // With left 10 and x 200 the page starts at -190, so its column 200 lands on 10. The clip
        // hides the neighbours on the page.
        cairo_set_source_surface(brush, pages_[std::size_t(frame.page)].get(), frame.left - frame.x,
                                 frame.top - frame.y);
        cairo_pattern_set_filter(cairo_get_source(brush), CAIRO_FILTER_GOOD);
        cairo_paint(brush);
        // Lifts the clip as well, without which the label below the frame would not show.
        cairo_restore(brush);

        cairo_set_source_rgb(brush, .96, .92, .82);
        cairo_select_font_face(brush, "Noto Sans", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_NORMAL);
        cairo_set_font_size(brush, 12);
        cairo_move_to(brush, x_, y_ + height + 14);
        cairo_show_text(brush, label.c_str());
    }

    const picture_group& group_;
    std::string folder_;
    std::vector<surface> pages_;
    surface canvas_{nullptr, cairo_surface_destroy};
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> brush_{nullptr, cairo_destroy};
    double x_ = 0, y_ = 0, row_height_ = 0;
    int saved_ = 0;
};

}  // namespace

int main(int count, char** arguments) try {
    if (count < 3) {
        std::cerr << "usage: sheets PICTURES OUT [GROUP...]\n";
        return 2;
    }
    std::filesystem::create_directories(arguments[2]);
    std::vector<std::string> wanted(arguments + 3, arguments + count);
    for (const auto& each : read_picture_index(arguments[1])) {
        if (!wanted.empty() && std::ranges::find(wanted, each.name) == wanted.end()) continue;
        picture_group group = read_picture_group(arguments[1], each.name);
        sheet contact(group, arguments[2]);
        for (const picture& one : group.pictures) contact.add(one);
        contact.save();
    }
} catch (const std::exception& fault) {
    std::cerr << fault.what() << '\n';
    return 1;
}
