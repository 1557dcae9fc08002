/*
 * Plays the decal page through clicks, keys, pad and files, and compares two cars: shown() is what
 * the page displays, owned() is what the player keeps. Trying a decal changes the shown car, and
 * applying carries it over to the owned one when it may be worn. Imported pictures come through
 * the file chooser or lie ready in the folder of get_plot_path(), and some of them are
 * deliberately unusable.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>
#include <png.h>

#include <algorithm>

#include "../errors.h"
#include "catalogue/wraps.h"
#include "visit.h"

using namespace tavrelo;

namespace {

// Screen positions of the page's controls; they have to follow its layout.
constexpr point imported_tab{100, 280}, import_button{600, 75}, delete_button{900, 75}, first_cell{420, 160},
    apply_button{1080, 495};

// Writes a tiny black PNG and returns its path, so that the call can stand where a path is wanted.
std::string picture(const std::string& path) {
    png_image image{.version = PNG_IMAGE_VERSION, .width = 4, .height = 4, .format = PNG_FORMAT_GRAY};
    std::uint8_t pixels[16] = {};
    png_image_write_to_file(&image, path.c_str(), 0, pixels, 0, nullptr);
    return path;
}

}  // namespace

TEST(decal_page, takes_in_a_picture_that_stays_only_when_it_is_applied) {
    workshop_visit game;
    game.open(vude_page::decals);
    // Plain text under a .png name: the content has to decide, not the ending.
    write_file(save_folder() + "letter.png", "Dear Vude");
    game.choose_file(save_folder() + "letter.png");
    game.clicks({imported_tab, import_button});
    EXPECT_TRUE(game.shows("it has to be a PNG"));
    EXPECT_TRUE(logged_error("letter.png"));
    game.choose_file(picture(save_folder() + "mine.png"));
    game.clicks({import_button, first_cell});
    game.hold('D', 25);
    EXPECT_EQ(game.shown().plot_index, -1);
    game.keys({key::escape});
    EXPECT_EQ(game.owned().plot_index + game.owned().plot_x, 0);
    EXPECT_EQ(game.owned().plot_filename, "");

    game.open(vude_page::decals);
    game.clicks({imported_tab, first_cell});
    // 25 frames of D move the decal by 10, so 0.4 a frame. One press of up takes 0.0375 off the
    // opacity: 1 becomes 0.9625.
    game.hold('D', 25), game.hold(key::control, 200), game.keys({key::up});
    game.clicks({apply_button});
    EXPECT_TRUE(game.shows("DECALS SAVED"));
    // The values below are read after a restart, so they must have come through the save.
    game.restart("Start");
    game.frames(2);
    const CarData& car = game.owned();
    EXPECT_EQ(car.plot_index, -1);
    EXPECT_TRUE(plot_sprite(car));
    EXPECT_NEAR(car.plot_x, 10, 1e-9);
    EXPECT_EQ(car.plot_scale, -1);
    EXPECT_NEAR(car.plot_alpha, 0.9625, 1e-9);
    EXPECT_EQ(world.cash, 10000);

    game.enter();
    game.open(vude_page::decals);
    game.clicks({imported_tab, delete_button});
    EXPECT_EQ(plot_imported().size(), 1u) << "the click came too soon to be meant";
    game.frames(until_read), game.clicks({delete_button});
    EXPECT_TRUE(plot_imported().empty());
    // Deleting the worn picture also takes it off, from the owned car and from the shown one.
    EXPECT_EQ(game.owned().plot_index, 0);
    EXPECT_EQ(game.shown().plot_index, 0);
}

TEST(decal_page, the_right_stick_fades_a_decal_or_moves_it_sideways) {
    workshop_visit game;
    game.owned().plot_index = 3;
    game.open(vude_page::decals);
    // With both axes tilted only the fade may act, so plot_x stays 0. 20 frames of 0.0375 bring
    // the opacity from 1 down to 0.25.
    game.tilt(pad::right_x, 0.6), game.tilt(pad::right_y, -1), game.frames(20);
    EXPECT_NEAR(game.shown().plot_alpha, 0.25, 1e-9) << "from end to end";
    EXPECT_EQ(game.shown().plot_x, 0);
    // With the vertical axis released, the sideways tilt takes effect: 5 frames of 0.4 make 2.
    game.tilt(pad::right_y, 0), game.frames(5);
    EXPECT_NEAR(game.shown().plot_x, 2, 1e-9);
    EXPECT_NEAR(game.shown().plot_alpha, 0.25, 1e-9);
}

TEST(decal_page, says_when_there_is_no_file_picker) {
    workshop_visit game;
    game.open(vude_page::decals);
    // Stands in for the answer of a real file picker; the page shows the notice on the next frame.
    first<vude_counter>()->answered({"no filepicker"});
    game.frame();
    EXPECT_TRUE(game.shows("INSTALL zenity"));
}

TEST(decal_page, gives_up_no_decal_for_a_file_that_cannot_be_worn) {
    workshop_visit game;
    game.owned().plot_index = 3;
    make_folder(get_plot_path());
    write_file(get_plot_path() + "a.png", "Dear Vude");
    // These 24 bytes reach just to the end of the width and height in a PNG header. Both read as
    // 0x01010101, about 16.8 million pixels, hence "Too big".
    write_file(get_plot_path() + "b.png", std::string{"\x89PNG"} + std::string(20, '\1'));
    // A colon and a byte that is not valid UTF-8 make the two strange names; e.png is the one
    // picture here that can be worn.
    for (const char* name : {"c:.png", "d\xff.png", "e.png"}) picture(get_plot_path() + name);
    game.open(vude_page::decals);
    game.keys({pad::y});
    for (const char* notice : {"has to be a PNG", "Too big", "Strange file name", "Strange file name"}) {
        game.keys({pad::x});
        EXPECT_TRUE(game.shows(notice)) << notice;
        game.keys({pad::a}), game.frames(200);
        EXPECT_EQ(game.owned().plot_index, 3);
    }
    EXPECT_TRUE(logged_error("plotagens"));
    game.keys({key::right, key::enter});
    EXPECT_EQ(game.owned().plot_filename, "e.png");
}

TEST(decal_page, keeps_the_paid_decal_when_a_picture_was_only_tried) {
    workshop_visit game;
    game.owned().plot_index = 3;
    make_folder(get_plot_path());
    picture(get_plot_path() + "mine.png");
    game.open(vude_page::decals);
    game.clicks({imported_tab, first_cell});
    ASSERT_EQ(game.shown().plot_index, own_picture);
    // Leaves the tried picture for the other tab. Applying from there must keep the paid decal 3
    // and put it back on the shown car.
    game.keys({key::tab});
    game.clicks({apply_button});
    EXPECT_TRUE(game.shows("DECALS SAVED"));
    EXPECT_EQ(game.owned().plot_index, 3);
    EXPECT_EQ(game.shown().plot_index, 3);
}

TEST(decal_page, gives_no_built_in_decal_away) {
    workshop_visit game;
    game.open(vude_page::decals);
    // Tries a built-in decal without paying; applying from the imported tab must not hand it over.
    game.keys({key::right});
    game.clicks({imported_tab, apply_button});
    EXPECT_EQ(game.owned().plot_index, 0);
}

TEST(decal_page, reads_only_the_pictures_in_sight_and_one_a_frame) {
    workshop_visit game;
    make_folder(get_plot_path());
    for (int i = 0; i < 200; i++) picture(fmt::format("{}{:03}.png", get_plot_path(), i));
    game.open(vude_page::decals);
    auto read = [] { return std::ranges::count_if(plot_imported(), has_thumbnail); };
    game.click(imported_tab.x, imported_tab.y);
    game.frames(3);
    // One picture a frame makes 3 after 3 frames. After 60 more it is still only the 12 in sight,
    // not 63.
    EXPECT_EQ(read(), 3);
    game.frames(60);
    EXPECT_EQ(read(), 12);
    // Reaches the end of the list: the names are padded to three digits, so 199.png sorts last of
    // the 200.
    game.clicks({{885, 328}, {760, 280}});
    EXPECT_EQ(game.shown().plot_filename, "199.png");
}
