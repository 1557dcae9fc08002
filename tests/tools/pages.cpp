/*
 * Packs 300 frames of random size, an empty one and a repeated one, and proves from the pixels
 * that no frame was overwritten by a neighbour. Every filled frame carries its number in its
 * colours; pack_pages spreads the frames over pages, and the test reads the numbers back at the
 * places it reports.
 */
#include "pictures/pages.h"

#include <gtest/gtest.h>

#include <random>

using namespace tavrelo;

namespace {

// A frame whose every pixel tells which frame it belongs to.
frame_pixels filled(int width, int height, int number) {
    frame_pixels made{.left = 3, .top = 5, .width = width, .height = height, .pixels = {}};
    // Red and green hold the number, low byte first: 299 becomes 43 and 1, and number_at gets back
    // 43 + 256 * 1.
    for (int i = 0; i < width * height; ++i)
        for (int part : {number % 256, number / 256, i % 251, 255}) made.pixels.push_back(std::uint8_t(part));
    return made;
}

}  // namespace

TEST(pages, every_frame_keeps_its_pixels_and_a_border_of_its_own) {
    // A fixed seed gives the same sizes in every run, so a failure can be repeated.
    std::mt19937 chance{7};
    std::vector<drawn_picture> pictures(1);
    pictures[0].source.frames = 300;
    for (int i = 0; i < 300; ++i)
        pictures[0].frames.push_back(filled(1 + int(chance() % 300), 1 + int(chance() % 300), i));
    pictures[0].frames.push_back({});  // nothing to see
    pictures[0].frames.push_back(pictures[0].frames[4]);

    picture_group group = pack_pages("test", pictures);
    EXPECT_GT(group.pages.size(), 1u);
    const auto& placed = group.pictures.at(0).frames;
    EXPECT_EQ(placed.at(301).x, placed.at(4).x) << "equal frames share their place";
    for (int i = 0; i < 300; ++i) {
        const picture_frame& frame = placed[std::size_t(i)];
        const picture_page& page = group.pages.at(std::size_t(frame.page));
        auto number_at = [&](int x, int y) {
            const std::uint8_t* pixel = &page.pixels[(std::size_t(frame.y + y) * page.width + frame.x + x) * 4];
            return pixel[0] + 256 * pixel[1];
        };
        // -1 and the full width or height lie one pixel outside the frame. They must show its own
        // number too, corners included.
        for (int x : {-1, 0, frame.width - 1, frame.width})
            for (int y : {-1, 0, frame.height - 1, frame.height}) ASSERT_EQ(number_at(x, y), i) << x << ", " << y;
        EXPECT_EQ(frame.left, 3);
    }
}
