/*
 * Draws small scenes with the engine and compares single pixels of the result with colours worked
 * out by hand. The drawing tests share one screen in memory: show() runs a function between the
 * start and the end of a frame, then copies the picture into a shared buffer that at() reads.
 * Tests that change the view or the window size put them back, since later tests rely on both. The
 * tests outside that fixture need no pixels: they count allocations, check frame numbers and run
 * the drawing calls after OpenGL failed to open.
 */
#include <SDL.h>
#include <gtest/gtest.h>
#include <png.h>

#include <filesystem>
#include <fstream>

#include "../allocations.h"
#include "../errors.h"
#include "engine/devices.h"
#include "engine/draw.h"
#include "engine/files.h"
#include "engine/gpu.h"
#include "engine/log.h"
#include "engine/room.h"
#include "engine/screen.h"
#include "engine/sprite_store.h"
#include "engine/testing.h"
#include "engine/text.h"

namespace tavrelo {

namespace {

constexpr color red = rgb(255, 0, 0), green = rgb(0, 255, 0), blue = rgb(0, 0, 255);

// One screen serves the whole suite because it is opened once for the class, not for each test.
// What a test leaves changed in the engine is therefore met by the next one.
class drawing : public testing::Test {
  protected:
    static void SetUpTestSuite() { ASSERT_TRUE(open_screen(screen_kind::memory)); }
    static void TearDownTestSuite() { close_screen(); }

    // What a frame shows that the function draws on the canvas.
    template <class Draw>
    static void show(Draw&& draw) {
        // The order matters: draw_on_canvas() comes after the frame has begun, so places count in
        // canvas pixels and not in those of the room, and the pixels are read back after
        // end_frame() has completed the picture.
        begin_frame();
        draw_on_canvas();
        draw();
        end_frame();
        pixels = read_back(0);
    }
    // Holds for a window of 1280 x 720, as each row is taken to be 1280 pixels of 4 bytes: (2, 1)
    // begins at byte (1280 + 2) * 4 = 5128. It reads the last frame that was copied to pixels.
    static color at(int x, int y) {
        const std::uint8_t* found = &pixels[std::size_t(y * 1280 + x) * 4];
        return rgb(found[0], found[1], found[2]);
    }

    // Red above, blue below; the right half is clear.
    static sprite flag() {
        std::vector<std::uint8_t> made(16 * 16 * 4);
        for (int y = 0; y < 16; y++)
            for (int x = 0; x < 8; x++) {
                // Byte 0 of a pixel is red and byte 2 blue. The vector starts as zeros, so the
                // right half keeps an alpha of 0.
                made[std::size_t(y * 16 + x) * 4 + (y < 8 ? 0 : 2)] = 255;
                made[std::size_t(y * 16 + x) * 4 + 3] = 255;
            }
        return sprite_from_pixels(16, 16, made.data());
    }

    // Filled anew for each picture. It is static because the static functions show() and at()
    // share it.
    static inline std::vector<std::uint8_t> pixels;
};

}  // namespace

TEST_F(drawing, sprites_are_scaled_mirrored_turned_and_cut) {
    sprite picture = flag();
    show([&] {
        fill_box({0, 0, 1280, 720}, green);
        // The picture has one frame, so frame 7 shows frame 0 again.
        draw_sprite(picture, 7, 100, 100);
        // Mirrored about its origin at 200 and doubled, it covers x from 168 to 200. The pixel at
        // 196 is column 4 / 2 = 2, which is red, and the one at 172 is column 28 / 2 = 14, which
        // is clear.
        draw_sprite(picture, 0, 200, 100, {.xscale = -2, .yscale = 2});
        // The turn runs against the clock: column c and row r land at (300 + r, 100 - c). So (302,
        // 98) is column 2 of row 2, red, and (312, 98) is column 2 of row 12, blue.
        draw_sprite(picture, 0, 300, 100, {.angle = 90});  // the upper edge now lies to the left
        // Cuts columns 4 to 7 and rows 8 to 11, all blue. Only 4 pixels are drawn, so x = 405
        // still shows the green behind.
        draw_sprite_part(picture, 0, 4, 8, 4, 4, 400, 100);
        // A silhouette keeps the shape and replaces the colours: the blue part turns white, the
        // clear part stays clear.
        draw_silhouette(picture, 0, 500, 100, {.tint = white});
        // A tint multiplies: red (255, 0, 0) times (0, 255, 255) leaves black.
        draw_sprite(picture, 0, 600, 100, {.tint = rgb(0, 255, 255)});
    });
    EXPECT_EQ(at(102, 102), red);
    EXPECT_EQ(at(102, 112), blue);
    EXPECT_EQ(at(112, 102), green);
    EXPECT_EQ(at(196, 104), red);
    EXPECT_EQ(at(172, 104), green);
    EXPECT_EQ(at(302, 98), red);
    EXPECT_EQ(at(312, 98), blue);
    EXPECT_EQ(at(312, 90), green);
    EXPECT_EQ(at(401, 101), blue);
    EXPECT_EQ(at(405, 101), green);
    EXPECT_EQ(at(502, 112), white);
    EXPECT_EQ(at(512, 112), green);
    EXPECT_EQ(at(602, 102), black);

    EXPECT_TRUE(frame_shape(picture, 0).solid({2, 2}));
    EXPECT_FALSE(frame_shape(picture, 0).solid({12, 2}));
    release_sprite(picture);
    EXPECT_FALSE(picture.exists());
}

TEST_F(drawing, light_colours_pictures_unless_they_shine_themselves) {
    sprite picture = flag();
    show([&] {
        // Light multiplies each channel, as a tint does. Red becomes 255 * 102 / 255 = 102 and
        // blue becomes 51. With the tint of 128 as well, red is 128 * 102 / 255, about 51.
        lit dusk{rgb(102, 51, 51)};
        draw_sprite(picture, 0, 100, 100);
        draw_sprite(picture, 0, 200, 100, {.tint = rgb(128, 0, 0)});
        // The inner light takes the place of the outer one. If the two were multiplied, the red at
        // (302, 102) would be 102 and not 255.
        lit itself{white};
        draw_sprite(picture, 0, 300, 100);
    });
    EXPECT_EQ(at(102, 102), rgb(102, 0, 0));
    EXPECT_EQ(at(102, 112), rgb(0, 0, 51));
    EXPECT_EQ(at(202, 102), rgb(51, 0, 0));
    EXPECT_EQ(at(302, 102), red);
    release_sprite(picture);
}

TEST_F(drawing, clear_edges_do_not_darken) {
    // Two white pixels, one opaque and one clear. Enlarged 20 times they cover x from 100 to 140,
    // and the range checked below takes in both outer edges and the passage between them. On
    // white, a wrongly weighted mixture would show as grey.
    std::uint8_t edge[] = {255, 255, 255, 255, 255, 255, 255, 0};
    sprite picture = sprite_from_pixels(2, 1, edge);
    show([&] {
        fill_box({0, 0, 1280, 720}, white);
        draw_sprite(picture, 0, 100, 100, {.xscale = 20, .yscale = 20});
    });
    for (int x = 95; x < 145; x++) EXPECT_EQ(at(x, 110), white);
}

TEST_F(drawing, blends_masks_and_clips_end_with_their_scope) {
    show([&] {
        fill_box({0, 0, 1280, 720}, rgb(100, 0, 0));
        {
            // Adding gives 100 + 0.5 * 100 = 150 red and 50 green. The same box after the scope
            // mixes instead: half of 100 plus half of 100 stays 100 red. The two results differ,
            // which shows that the blend ended.
            blend light{blend_mode::add};
            fill_box({0, 0, 50, 50}, rgb(100, 100, 0), 0.5);
        }
        fill_box({50, 0, 100, 50}, rgb(100, 100, 0), 0.5);

        for (double left : {200, 300}) {  // the second one finds nothing left of the first
            // Nested masks leave what both allow: the right half of the circle. (left + 75, 50)
            // lies in both shapes, (left + 25, 50) in the circle alone, and (left + 95, 5) in the
            // box alone.
            mask outer{[&] { fill_circle(left + 50, 50, 40, white); }};
            mask inner{[&] { fill_box({left + 50, 0, left + 100, 100}, white); }};
            fill_box({200, 0, 400, 100}, green);
        }
        {
            clip wide{{500, 0, 600, 100}};
            // Nested clips intersect: 500 to 600 and 550 to 700 leave x from 550 to 600, and y
            // from 50 to 100. So (650, 75) is outside, though the inner clip alone would hold it,
            // and counts as inside again once both have ended.
            clip narrow{{550, 50, 700, 200}};
            EXPECT_TRUE(in_clip({575, 75}));
            EXPECT_FALSE(in_clip({650, 75}));
            fill_box({500, 0, 700, 200}, green);
        }
        EXPECT_TRUE(in_clip({650, 75}));
        fill_box({700, 0, 750, 50}, green);
    });
    EXPECT_EQ(at(25, 25), rgb(150, 50, 0));
    EXPECT_EQ(at(75, 25), rgb(100, 50, 0));
    for (int left : {200, 300}) {
        EXPECT_EQ(at(left + 75, 50), green);
        EXPECT_EQ(at(left + 25, 50), rgb(100, 0, 0));
        EXPECT_EQ(at(left + 95, 5), rgb(100, 0, 0));
    }
    EXPECT_EQ(at(575, 75), green);
    EXPECT_EQ(at(525, 75), rgb(100, 0, 0));
    EXPECT_EQ(at(650, 75), rgb(100, 0, 0));
    EXPECT_EQ(at(725, 25), green);
}

TEST_F(drawing, surfaces_keep_what_was_drawn_the_right_way_up) {
    surface target{64, 64};
    // A surface counts as lost until something has been drawn on it.
    EXPECT_TRUE(target.lost());
    sprite copy;
    show([&] {
        fill_box({0, 0, 1280, 720}, green);
        target.draw_on([&] {
            target.clear(red, 1);
            fill_box({0, 32, 64, 64}, blue);
            // Erasing takes away what was there, whatever the colour of the box. The right half
            // becomes clear, so the green canvas shows through at (150, 110).
            blend holes{blend_mode::erase};
            fill_box({32, 0, 64, 64}, white);
        });
        EXPECT_FALSE(target.lost());
        target.draw(100, 100);
        // The origin (32, 32) is the middle, so the copy turns over about its centre and covers
        // (268, 68) to (332, 132). At (280, 80) it shows row 32 + 20 = 52, blue. Its shape is
        // measured from the origin too: (-27, -27) is column 5 of row 5.
        copy = target.to_sprite(32, 32);
        draw_sprite(copy, 0, 300, 100, {.yscale = -1});
    });
    EXPECT_EQ(at(110, 110), red);
    EXPECT_EQ(at(110, 150), blue);
    EXPECT_EQ(at(150, 110), green);
    EXPECT_EQ(at(280, 80), blue);
    EXPECT_EQ(at(280, 120), red);
    EXPECT_TRUE(frame_shape(copy, 0).solid({-27, -27}));
    EXPECT_FALSE(frame_shape(copy, 0).solid({8, -27}));

    // Nothing is drawn on the surface in this frame, so the red must have lasted from the one
    // before.
    show([&] { target.draw(0, 0); });
    EXPECT_EQ(at(10, 10), red);
    release_sprite(copy);
}

TEST_F(drawing, the_view_moves_zooms_and_turns) {
    // The middle of the view is (1000 + 320, 500 + 180) = (1320, 680), and 640 room pixels fill
    // 1280, a zoom of 2. The point (1400, 680) lies 80 to the right, so the turn puts it 160 above
    // the middle, at y = 200. show() is not used because it would leave the room for the canvas.
    view = {.x = 1000, .y = 500, .width = 640, .height = 360, .angle = 90};
    begin_frame();
    fill_box({1310, 670, 1330, 690}, green);  // right of the middle, which the turn brings above it
    point shown = room_to_canvas({1320, 680}), back = canvas_to_room({300, 200});
    end_frame();
    pixels = read_back(0);
    EXPECT_EQ(at(640, 360), green);
    EXPECT_NEAR(shown.x, 640, 0.001);
    EXPECT_NEAR(shown.y, 360, 0.001);
    EXPECT_NEAR(room_to_canvas(back).x, 300, 0.001);
    EXPECT_LT(room_to_canvas({1400, 680}).y, 300);
    view = {};
}

TEST_F(drawing, places_lie_within_each_other) {
    move_pointer({124, 78});
    point inside{};
    show([&] {
        drawn_at outer{100, 50, 2};
        // Places multiply: the inner origin is 100 + 2 * 10 = 120 and 50 + 2 * 10 = 70, at a scale
        // of 2 * 0.5 = 1. The box covers (120, 70) to (130, 80), and the pointer at (124, 78)
        // reads as (4, 8).
        drawn_at inner{10, 10, 0.5};
        fill_box({0, 0, 10, 10}, green);
        // Read while both places are in force, since the answer depends on them.
        inside = drawn_pointer();
    });
    EXPECT_EQ(at(121, 79), green);
    EXPECT_NE(at(119, 79), green);
    EXPECT_NE(at(129, 81), green);
    EXPECT_NEAR(inside.x, 4, 0.001);
    EXPECT_NEAR(inside.y, 8, 0.001);
}

TEST_F(drawing, the_canvas_lies_in_the_middle_of_a_window_of_another_shape) {
    // A canvas of 1280 x 720 fits 640 x 640 at half size, 640 x 360, with bars of (640 - 360) / 2
    // = 140 above and below. The pixels read back leave the bars out. A box 640 wide ends after
    // column 319, and window row 140 is canvas row 0.
    SDL_SetWindowSize(screen_window(), 640, 640);
    show([] { fill_box({0, 0, 640, 720}, green); });
    ASSERT_EQ(pixels.size(), 640u * 360 * 4);
    EXPECT_EQ(pixels[(359 * 640 + 319) * 4 + 1], 255);
    EXPECT_EQ(pixels[(359 * 640 + 320) * 4 + 1], 0);
    EXPECT_EQ(window_to_canvas({320, 140}).x, 640);
    EXPECT_EQ(window_to_canvas({320, 140}).y, 0);
    // at() counts on rows of 1280 pixels, so the window gets its size back.
    SDL_SetWindowSize(screen_window(), 1280, 720);
}

TEST_F(drawing, a_broken_shader_is_named_and_left_out) {
    std::string path = asset_path("shaders/broken.frag");
    // Written before the effect is made, which is when the shader is wanted. The mistake stands in
    // the second line, and the log has to name that line of this file.
    std::ofstream{path} << "vec4 shaded() {\n    return colour;\n}\n";
    show([&] {
        shade effect{"broken", {{"u_intensity", 1}}};
        fill_box({0, 0, 100, 100}, green);
    });
    std::filesystem::remove(path);
    EXPECT_EQ(at(50, 50), green);
    EXPECT_TRUE(logged_error("broken.frag: 0:2"));

    show([&] {
        shade effect{"black_white", {}};
        fill_box({0, 0, 100, 100}, red);
    });
    // The shift and mask pick the green channel. Plain red has none, so a value near 76 shows that
    // the effect turned it grey.
    EXPECT_NEAR(at(50, 50) >> 8 & 255, 255 * 0.3, 1);

    show([&] {
        fill_box({0, 0, 1280, 100}, red);
        // Changes what the frame holds so far: the bar drawn before turns grey, the box drawn
        // after stays red. Row 650 would lie in the bar if the picture came back upside down.
        shade_screen("black_white");
        fill_box({0, 0, 100, 100}, red);
    });
    EXPECT_NEAR(at(200, 50) >> 8 & 255, 255 * 0.3, 1);
    EXPECT_EQ(at(200, 650), black);
    EXPECT_EQ(at(50, 50), red);
}

TEST_F(drawing, pictures_from_outside_are_refused_when_damaged_or_huge) {
    std::string path = testing::TempDir() + "from outside.png";
    // Returns nothing, as ASSERT_TRUE may be used only in a function without a result.
    auto write = [&](png_uint_32 width) {
        png_image image{.version = PNG_IMAGE_VERSION, .width = width, .height = 2, .format = PNG_FORMAT_RGBA};
        std::vector<std::uint8_t> content(PNG_IMAGE_SIZE(image), 99);
        ASSERT_TRUE(png_image_write_to_file(&image, path.c_str(), 0, content.data(), 0, nullptr));
    };
    write(4096);
    sprite picture = sprite_from_png(path);
    EXPECT_EQ(picture.width(), 4096);
    release_sprite(picture);
    // Kept in memory because the next write() uses the same path. A width of 4096 is accepted and
    // 4097 refused.
    std::string whole = read_file(path).bytes;
    write(4097);
    std::string huge = read_file(path).bytes;

    // Sixty bytes hold the signature and the first chunk of a PNG, so that file looks good at its
    // start and fails further on.
    for (const std::string& bytes : {std::string{}, std::string{"no picture"}, whole.substr(0, 60), huge}) {
        std::ofstream{path, std::ios::binary} << bytes;
        EXPECT_FALSE(sprite_from_png(path));
        EXPECT_TRUE(logged_error(path));
    }
    std::filesystem::remove(path);
    EXPECT_FALSE(sprite_from_png(path));
    EXPECT_TRUE(logged_error("there is no such picture"));
}

TEST(screen, a_steady_frame_needs_no_memory) {
    std::vector<std::uint8_t> made(64 * 64 * 4, 255);
    sprite picture = sprite_from_pixels(64, 64, made.data());
    static constexpr font face{"steady", 20, {"NotoSans-BoldItalic.ttf"}};
    surface target{10, 10};
    auto draw_frame = [&] {
        begin_frame();
        draw_on_canvas();
        for (int i = 0; i < 100; i++) draw_sprite(picture, i, i, i, {.angle = double(i)});
        draw_text(0, 0, "Always the same\ntwo lines", {.face = &face, .outline_width = 2, .wrap = 90});
        mask hole{[] { fill_circle(100, 100, 50, white); }};
        target.draw_on([&] { target.clear(); });
        target.draw(0, 0);
        shade effect{"black_white", {{"u_intensity", 1}}};
        fill_box({0, 0, 100, 100}, red);
        end_frame();
    };
    // The first frame may allocate what is kept afterwards. The second draws the same, so the
    // count has to stand still.
    draw_frame();
    auto before = allocations();
    draw_frame();
    EXPECT_EQ(allocations(), before);
    release_sprite(picture);
}

TEST(sprites, begin_anew_past_their_last_frame) {
    struct {
        double frame;
        int shown;
    } cases[] = {{0, 0}, {2.9, 2}, {3, 0}, {101, 2}, {-1, 2}, {-0.5, 2}, {-6, 0}, {std::nan(""), 0}};
    // Frames are rounded down before they wrap: -0.5 becomes -1, and that is frame 2 of three. 101
    // leaves 2 after division by 3. What is not a number shows frame 0.
    for (auto& each : cases) EXPECT_EQ(frame_number(each.frame, 3), each.shown) << each.frame;
}

// The dummy driver has windows but no OpenGL.
TEST(screen, without_opengl_the_game_goes_on) {
    // The variable is needed just while the screen opens, so it is removed at once.
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    EXPECT_FALSE(open_screen(screen_kind::window));
    unsetenv("SDL_VIDEODRIVER");
    EXPECT_TRUE(logged_error("no OpenGL"));
    surface target{10, 10};
    // With no pixels to read, the test asks for a list of the sprites drawn. The box is not on it,
    // and frame 3 of the single-frame copy is noted as 0.
    list_drawn(true);
    begin_frame();
    target.draw_on([] { fill_box({0, 0, 10, 10}, red); });
    sprite copy = target.to_sprite();
    draw_sprite(copy, 3, 20, 30);
    end_frame();
    ASSERT_EQ(drawn_sprites().size(), 1u);
    EXPECT_EQ(drawn_sprites()[0].x, 20);
    EXPECT_EQ(drawn_sprites()[0].frame, 0);
    EXPECT_FALSE(save_screenshot(testing::TempDir() + "nothing.png"));
    list_drawn(false);
    release_sprite(copy);
}

}  // namespace tavrelo
