/*
 * Tests how pictures for a car's wrap are taken in, shrunk, listed and deleted. plot_picked
 * imports a file and returns nullptr, or a notice when it refuses. An import is then known by its
 * name in plot_imported(), which a car record carries in plot_filename. plot_sprite gives the
 * picture for a car, plot_thumbnail a small one for a name.
 */
#include "catalogue/wraps.h"

#include <gtest/gtest.h>
#include <png.h>

#include "../errors.h"
#include "engine/files.h"
#include "save/state.h"

using namespace tavrelo;

struct wraps : testing::Test {
    const std::string folder = save_folder();
    wraps() { scan_plot_imports(); }
    ~wraps() override { save = {}; }

    std::string picture(int width, int height) {
        png_image image{.version = PNG_IMAGE_VERSION,
                        .width = png_uint_32(width),
                        .height = png_uint_32(height),
                        .format = PNG_FORMAT_GRAY};
        std::vector<std::uint8_t> pixels(std::size_t(width) * std::size_t(height), 200);
        std::string path = folder + std::to_string(width) + "x" + std::to_string(height) + ".png";
        // The stride of 0 tells libpng that the rows lie packed without gaps. The file is named
        // after the size, so a second picture of the same size overwrites the first.
        png_image_write_to_file(&image, path.c_str(), 0, pixels.data(), 0, nullptr);
        return path;
    }
    CarData& car_with(const std::string& name) {
        CarData& car = save.car_data.emplace_back();
        // -1 together with a name stands for an imported picture. The returned reference lasts
        // only until the next car is added, since the vector may move its records.
        car.plot_index = -1, car.plot_filename = name;
        return car;
    }
};

TEST_F(wraps, pictures_are_shrunk_to_what_is_drawn_and_never_grow) {
    const struct {
        int width, height, full_width, full_height, thumb_width, thumb_height;
    } cases[] = {{2048, 128, 1024, 64, 256, 16},
                 {100, 50, 100, 50, 100, 50},
                 {3000, 1, 1024, 1, 256, 1},
                 {561, 1122, 512, 1024, 128, 256}};
    // The longer side is limited to 1024, or 256 for the thumbnail, and the other follows:
    // 2048x128 is halved to 1024x64. 3000x1 would come to a height of 0.34 and is kept at 1.
    for (auto& each : cases) {
        EXPECT_EQ(plot_picked(picture(each.width, each.height)), nullptr);
        std::string name = plot_imported().at(0);
        sprite full = plot_sprite(car_with(name)), thumb = plot_thumbnail(name);
        EXPECT_EQ(full.width(), each.full_width);
        EXPECT_EQ(full.height(), each.full_height);
        EXPECT_EQ(full.origin_x(), each.full_width / 2.0);
        EXPECT_EQ(full.origin_y(), each.full_height / 2.0);
        EXPECT_EQ(thumb.width(), each.thumb_width);
        EXPECT_EQ(thumb.height(), each.thumb_height);
        EXPECT_EQ(thumb.origin_x(), 0);
        // The name was read with at(0), which is the new picture only while no older import is in
        // the list.
        plot_delete_png(name);
    }
}

TEST_F(wraps, what_is_no_good_is_refused_with_a_notice) {
    std::string whole = read_file(picture(300, 300)).bytes, huge = whole;
    // A PNG holds its width in bytes 16 to 19, highest first, so 300 becomes 16777516. The
    // checksum of the header no longer fits, yet the notice must still be about the size.
    huge[16] = 1;  // the highest byte of its width
    for (auto& [name, bytes] : {std::pair<std::string, std::string>{"text.png", "no picture"},
                                {"empty.png", ""},
                                {"cut.png", whole.substr(0, whole.size() / 2)},
                                {"huge.png", huge}}) {
        write_file(folder + name, bytes);
        const text8* notice = plot_picked(folder + name);
        // An assertion, because the notice is dereferenced below; in[1] is its English text.
        ASSERT_TRUE(notice) << name;
        logged_error(name);
        EXPECT_EQ(std::string{notice->in[1]}.starts_with("Too big"), name == "huge.png");
    }
    EXPECT_TRUE(plot_picked(folder + "missing.png"));
    EXPECT_TRUE(logged_error("missing.png"));
    EXPECT_FALSE(plot_picked("")) << "the player chose nothing";
    EXPECT_TRUE(plot_imported().empty());
}

TEST_F(wraps, the_same_picture_can_be_taken_twice_and_is_deleted_from_every_car) {
    std::string path = picture(64, 64);
    plot_picked(path), plot_picked(path);
    ASSERT_EQ(plot_imported().size(), 2u);
    std::string gone = plot_imported()[0], kept = plot_imported()[1];
    for (auto& name : {gone, kept, gone}) car_with(name);
    // The two imports have different names, so deleting one must touch neither the file nor the
    // car of the other.
    plot_delete_png(gone);
    EXPECT_EQ(plot_imported(), std::vector{kept});
    EXPECT_FALSE(file_exists(get_plot_path() + gone));
    EXPECT_FALSE(plot_sprite(save.car_data[0]));
    EXPECT_TRUE(plot_sprite(save.car_data[1]));
    EXPECT_EQ(save.car_data[2].plot_index, 0);
}

TEST_F(wraps, a_record_cannot_name_a_file_outside_the_folder) {
    picture(64, 64);
    // The picture itself is whole, so the refusal has to come from the name and not from the
    // content.
    EXPECT_FALSE(plot_sprite(car_with("../64x64.png")));
    plot_delete_png("../64x64.png");
    EXPECT_TRUE(file_exists(folder + "64x64.png"));
}
