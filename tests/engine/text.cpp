/*
 * Measures text, wraps it and looks at the pixels that it leaves. The measuring tests compare with
 * the width or height of a single "n", so they do not depend on the exact shapes in the font. The
 * pixel tests open a screen in memory, draw between begin_frame and end_frame, read the picture
 * back and boil it down to a short string of what follows what; they close the screen again at the
 * end.
 */
#include "engine/text.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <ranges>

#include "../errors.h"
#include "engine/gpu.h"
#include "engine/screen.h"
#include "engine/testing.h"

namespace tavrelo {

namespace {

// A letter that the first file lacks is taken from the next one. The ":2" picks one face out of a
// collection, as a .ttc file holds several.
constexpr font latin{"latin", 20, {"NotoSans-BoldItalic.ttf", "NotoSansCJK-Bold.ttc:2"}};
constexpr font chinese{"chinese", 100, {"NotoSansCJK-Bold.ttc:2"}};

}  // namespace

TEST(text, is_measured_as_it_is_drawn) {
    text_look plain{.face = &latin}, wide{.face = &latin, .xscale = 3, .yscale = 2};
    double letter = text_width("n", plain);
    EXPECT_GT(letter, 5);
    EXPECT_NEAR(text_width("nnn", plain), 3 * letter, 0.001);
    // The widest line counts, not the sum: two letters, stretched three times, are 6. The height
    // below is two lines, stretched twice, so 4.
    EXPECT_NEAR(text_width("nn\nn", wide), 6 * letter, 0.001);
    EXPECT_NEAR(text_height("n\nn", wide), 4 * text_height("n", plain), 0.001);
    EXPECT_NEAR(text_width("\u8f66", plain), 20, 0.001);  // from the second file, one em wide
    EXPECT_EQ(text_width("", plain), 0);

    list_drawn(true);
    begin_frame();
    draw_on_canvas();
    draw_text(500, 300, "nn", {.face = &latin, .h = halign::right, .v = valign::bottom});
    end_frame();
    list_drawn(false);
    ASSERT_EQ(drawn_texts().size(), 1u);
    // The list holds the upper left corner after aligning. Text set to the right of 500 therefore
    // begins two letters before it, and text above 300 one line higher.
    EXPECT_NEAR(drawn_texts()[0].x, 500 - 2 * letter, 0.001);
    EXPECT_NEAR(drawn_texts()[0].y, 300 - text_height("n", plain), 0.001);
}

TEST(text, wraps_at_blanks_and_between_chinese_letters) {
    // One em is the size of the font, 20, and also the width of a Chinese letter. A wrap of 2.1 em
    // thus has room for two of them, with a little to spare for rounding.
    double em = 20, letter = text_width("n", {.face = &latin});
    struct {
        const char* text;
        double wrap;
        int lines;
    } cases[] = {
        {"nnn nnn", 0, 1},
        {"nnn nnn", letter * 3.5, 2},
        {"nnn  nnn\nn", letter * 6, 3},
        {"nnnnnnn", letter * 3, 1},  // nowhere to break
        {"\u8f66\u5e93\u8c03\u6821", em * 2.1, 2},
        {"\u8f66\u5e93\u3002\u8c03", em * 2.1, 3},  // the full stop takes the letter before it along
        {"\xe8\xbd broken \xff", 0, 1},
    };
    double line = text_height("n", {.face = &latin});
    for (auto& each : cases)
        EXPECT_NEAR(text_height(each.text, {.face = &latin, .wrap = each.wrap}) / line, each.lines, 0.001) << each.text;
    EXPECT_NEAR(text_width("\u8f66\u5e93\u3002\u8c03", {.face = &latin, .wrap = em * 2.1}), 2 * em, 0.001);
    // A break before the "!" would leave "nnn n" as the first line, which is wider than three
    // letters.
    EXPECT_NEAR(text_width("nnn n !", {.face = &latin, .wrap = letter * 4.7}), 3 * letter, 0.001);  // "n !" in French
}

TEST(text, has_its_outline_around_every_letter) {
    ASSERT_TRUE(open_screen(screen_kind::memory));
    begin_frame();
    draw_on_canvas();
    fill_box({0, 0, 1280, 720}, white);
    constexpr color fill = rgb(255, 0, 0), outline = rgb(0, 0, 255);
    // Two full blocks: the square letters meet and only their outside has the outline.
    draw_text(100, 100, "\u25a0\u25a0", {.face = &chinese, .fill = fill, .outline = outline, .outline_width = 4});
    end_frame();
    std::vector<std::uint8_t> pixels = read_back(0);
    std::string row;  // through the middle: white, outline, fill
    // Row 165 crosses both squares, which begin at x 100 and are 100 wide each.
    for (int x = 90; x < 310; x++) {
        const std::uint8_t* at = &pixels[std::size_t(165 * 1280 + x) * 4];
        // White is high in red and blue, the fill in red alone, the outline in blue alone. Blended
        // pixels on the edges are none of these and are left out, as are repeats, so only the
        // order of the colours remains.
        char seen = at[0] > 200 && at[2] > 200 ? '.' : at[0] > 200 ? 'F' : at[2] > 200 ? 'O' : '?';
        if (seen != '?' && (row.empty() || row.back() != seen)) row += seen;
    }
    // Each square shows its outline on both sides, with white between the two.
    EXPECT_EQ(row, ".OFO.OFO.");
    close_screen();
}

// Small letters on a large screen: the outline grows with them, and nothing of other letters shows above or below them.
TEST(text, has_a_clean_outline_on_a_large_screen) {
    ASSERT_TRUE(open_screen(screen_kind::memory));
    SDL_SetWindowSize(screen_window(), 3840, 2160);  // of which there is only the lower left corner, 426 x 240
    const std::string letters = "abcdefghijklmnopqrstuvwxyz";
    // Thirteen letters in a row, 30 apart, and the second row 80 lower: "n" is number 13 and sits
    // at (10, 580). Both rows lie in the corner that the screen really has.
    auto corner_of = [](std::size_t letter) { return point{10 + 30.0 * (letter % 13), 500 + 80.0 * (letter / 13)}; };
    begin_frame();
    draw_on_canvas();
    fill_box({0, 0, 1280, 720}, white);
    for (std::size_t i = 0; i < letters.size(); i++)
        draw_text(corner_of(i).x, corner_of(i).y, letters.substr(i, 1), {.face = &latin, .outline_width = 2});
    end_frame();
    std::vector<std::uint8_t> pixels = read_back(0);
    for (std::size_t i = 0; i < letters.size(); i++) {
        // One unit of the canvas is three pixels here (3840 / 1280). The strip is 29 units wide
        // where letters are 30 apart, so the strips of neighbours do not overlap.
        const int left = int(corner_of(i).x - 7) * 3, top = int(corner_of(i).y - 10) * 3;
        std::string rows;  // from above: white, inked, white
        int inked = 0;
        for (int y = top; y < top + 60 * 3; y++) {
            auto is_dark = [&](int x) { return pixels[std::size_t(y * 3840 + x) * 4] < 250; };
            char seen = std::ranges::any_of(std::views::iota(left, left + 29 * 3), is_dark) ? 'O' : '.';
            // Runs are joined, so ink of another letter above or below would show up as a second
            // "O". For "i" the outlines of dot and stem have to meet.
            if (rows.empty() || rows.back() != seen) rows += seen;
            inked += seen == 'O';
        }
        EXPECT_EQ(rows, ".O.") << letters[i];
        // 0.54 * 20 for the letter and 2 of outline above and below make 14.8 units, or 44.4
        // pixels. An outline that did not grow with the screen would fall short.
        EXPECT_GE(inked / 3.0, 0.54 * latin.size + 2 * 2) << letters[i];
    }
    close_screen();
}

TEST(text, goes_on_without_a_damaged_font) {
    // The first file is a shader and no font. The second has to step in, which gives the same
    // width as in latin; with no usable file at all the width is 0.
    static constexpr font damaged{"damaged", 20, {"../shaders/black_white.frag", "NotoSans-BoldItalic.ttf"}};
    static constexpr font missing{"missing", 20, {"no such file.ttf"}};
    EXPECT_EQ(text_width("n", {.face = &damaged}), text_width("n", {.face = &latin}));
    EXPECT_TRUE(logged_error("black_white.frag"));
    EXPECT_EQ(text_width("n", {.face = &missing}), 0);
    EXPECT_TRUE(logged_error("no such file.ttf"));
}

}  // namespace tavrelo
