/*
 * Fits the frames of a group onto texture pages, tallest first, each at the lowest free spot of
 * the first page that has room. The places are settled first on open_page, which knows only how
 * high each stretch is filled; the pixels follow once the final height of the pages is known.
 * Frames with the same pixels are put down once and share that place. Until the pages are done,
 * pointers lead into the caller's pictures, which must not change meanwhile.
 */
#include "pages.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <stdexcept>

namespace tavrelo {
namespace {

constexpr int largest_page = 4096;  // for a frame that needs it
constexpr int gutter = 2;           // px around a frame that repeat its edge, so that no neighbour shines in

// A page that fills up from below: its skyline is a row of steps.
struct open_page {
    // All columns of a step count as filled up to y. The steps run from left to right over the
    // whole width without a gap.
    struct step {
        int x, y, width;
    };
    int width, height;
    std::vector<step> skyline{{0, 0, width}};

    // The lowest place for a box, leftmost of equals; x is -1 when there is none.
    step find(int box_width, int box_height) const {
        // Only the left ends of steps are tried, and the box rests on the highest step under it.
        // With steps at height 10 from x 0 to 4 and at height 3 from x 4 to 10, a box 6 wide would
        // lie at 10 or at 3, so it goes to x = 4.
        step best{-1, height, 0};
        for (std::size_t i = 0; i < skyline.size() && skyline[i].x + box_width <= width; ++i) {
            int y = 0;
            for (std::size_t j = i; j < skyline.size() && skyline[j].x < skyline[i].x + box_width; ++j)
                y = std::max(y, skyline[j].y);
            if (y + box_height <= height && y < best.y) best = {skyline[i].x, y, box_width};
        }
        return best;
    }

    // The place must come from find, as the new step is made only where an old one begins. Steps
    // {0, 5, 4}, {4, 2, 2}, {6, 0, 4} and a box 5 wide and 3 high at {4, 2} give {0, 5, 4}, {4, 5,
    // 5}, {9, 0, 1}. What lies free below the box is lost.
    void fill(step place, int box_height) {
        std::vector<step> changed;
        int end = place.x + place.width;
        for (step each : skyline) {
            int each_end = each.x + each.width;
            if (each.x < place.x) changed.push_back({each.x, each.y, std::min(each_end, place.x) - each.x});
            if (each.x == place.x) changed.push_back({place.x, place.y + box_height, place.width});
            if (each_end > end) {
                int from = std::max(each.x, end);
                changed.push_back({from, each.y, each_end - from});
            }
        }
        skyline = changed;
    }

    int used_height() const { return std::ranges::max(skyline, {}, &step::y).y; }
};

void copy_with_gutter(const frame_pixels& from, picture_page& to, int x, int y) {
    for (int row = -gutter; row < from.height + gutter; ++row)
        for (int column = -gutter; column < from.width + gutter; ++column) {
            // Outside the frame the nearest edge pixel is taken: with a width of 3, columns -2 to
            // 4 read 0, 0, 0, 1, 2, 2, 2. An empty frame has no such pixel and must not come here.
            int source_x = std::clamp(column, 0, from.width - 1), source_y = std::clamp(row, 0, from.height - 1);
            std::copy_n(&from.pixels[std::size_t(source_y * from.width + source_x) * 4], 4,
                        &to.pixels[(std::size_t(y + row) * to.width + x + column) * 4]);
        }
}

}  // namespace

picture_group pack_pages(const std::string& name, const std::vector<drawn_picture>& pictures, int page_size) {
    picture_group group{.name = name, .pictures = {}, .pages = {}};
    struct job {
        const frame_pixels* frame;
        std::size_t picture, index;
    };
    std::vector<job> jobs;
    for (const auto& [source, frames] : pictures) {
        for (std::size_t i = 0; i < frames.size(); ++i) jobs.push_back({&frames[i], group.pictures.size(), i});
        group.pictures.push_back({source.name, int(source.width), int(source.height), source.origin_x, source.origin_y,
                                  source.detail, std::vector<picture_frame>(frames.size())});
    }
    // Frames of equal height keep their order, so the same pictures give the same pages.
    std::ranges::stable_sort(jobs, std::greater{}, [](const job& each) { return each.frame->height; });

    std::vector<open_page> open;
    std::map<std::vector<std::uint8_t>, picture_frame> placed;
    std::vector<std::pair<const frame_pixels*, picture_frame>> copies;
    for (const auto& [frame, picture, index] : jobs) {
        picture_frame& facts = group.pictures[picture].frames[index];
        auto [known, fresh] = placed.try_emplace(frame->pixels);
        if (fresh && frame->width > 0) {
            int width = frame->width + 2 * gutter, height = frame->height + 2 * gutter;
            if (std::max(width, height) > largest_page)
                throw std::runtime_error(fmt::format("{}: a frame of {} x {} pixels is too large for a page",
                                                     pictures[picture].source.file.string(), width, height));
            std::size_t page = 0;
            while (page < open.size() && open[page].find(width, height).x < 0) ++page;
            // In a group with pages of 256, a frame of 300 x 100 needs 304 x 104 with its gutter
            // and opens a page of 304 x 256.
            if (page == open.size()) open.push_back({std::max(page_size, width), std::max(page_size, height)});
            auto place = open[page].find(width, height);
            open[page].fill(place, height);
            known->second = {int(page), place.x + gutter, place.y + gutter, frame->width, frame->height, 0, 0};
            copies.emplace_back(frame, known->second);
        }
        // Equal frames share a place on the page but may lie at different points of their
        // pictures, so left and top come from each frame itself.
        facts = known->second;
        facts.left = frame->left, facts.top = frame->top;
    }

    if (open.empty()) open.push_back({1, 1});  // a group of empty frames
    for (const open_page& each : open) {
        int height = std::max(each.used_height(), 1);
        group.pages.push_back(
            {each.width, height, std::vector<std::uint8_t>(std::size_t(each.width) * height * 4), {}});
    }
    for (const auto& [frame, place] : copies) copy_with_gutter(*frame, group.pages[place.page], place.x, place.y);
    return group;
}

}  // namespace tavrelo
