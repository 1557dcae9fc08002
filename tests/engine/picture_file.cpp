/*
 * Writes a small group of pictures to a temporary folder and reads it back, first whole and then
 * with its bytes cut off or changed. Both tests take their data from small_group, whose name is
 * also the name of its file. The first one goes on to the index of the folder, which carries the
 * mark of the file it was made from.
 */
#include "engine/picture_file.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

using namespace tavrelo;

namespace {

const std::string folder = testing::TempDir() + "pictures";

picture_group small_group() {
    picture_page page{.width = 3, .height = 2, .pixels = std::vector<std::uint8_t>(24)};
    // Pixel 4 of a page three wide lies at x 1, y 1 (1 * 3 + 1), and byte 3 of its four is the
    // alpha. The page is zero elsewhere, so (0, 1) is not solid.
    page.pixels[4 * 4 + 3] = 200;
    picture wheel{"spr_wheel", 6, 4, 3, 2, 0.5, {{.x = 1, .y = 1, .width = 1, .height = 1}}};
    return {"wheels", {wheel}, {page}};
}

}  // namespace

TEST(pictures, a_group_comes_back_from_disk_as_it_was) {
    std::filesystem::create_directories(folder);
    auto written = small_group();
    write_picture_group(folder, written);
    auto read = read_picture_group(folder, "wheels");
    EXPECT_EQ(read.pages.at(0).pixels, written.pages[0].pixels);
    EXPECT_TRUE(read.pages[0].solid_at(1, 1));
    EXPECT_FALSE(read.pages[0].solid_at(0, 1));

    write_picture_index(folder, {read});
    auto index = read_picture_index(folder);
    EXPECT_EQ(index.at(0).pictures.at(0).name, "spr_wheel");
    EXPECT_EQ(index[0].pictures[0].detail, 0.5);
    EXPECT_EQ(index[0].pictures[0].frames.at(0).x, 1);

    EXPECT_EQ(index[0].mark, read.mark);
    // The pixels stay as they were; moving one frame from x 1 to 0 must be enough to change the
    // mark.
    written.pictures[0].frames[0].x = 0;
    write_picture_group(folder, written);
    EXPECT_NE(index[0].mark, read_picture_group(folder, "wheels").mark) << "a running game must not look there";
}

// Whatever is cut off or changed in a file, reading it ends with a result or with a message.
TEST(pictures, damaged_files_are_refused) {
    std::filesystem::create_directories(folder);
    auto written = small_group();
    write_picture_group(folder, written);
    std::ifstream file{folder + "/wheels", std::ios::binary};
    const std::string whole{std::istreambuf_iterator<char>{file}, {}};
    auto read_changed = [](const std::string& bytes) {
        std::ofstream{folder + "/damaged", std::ios::binary} << bytes;
        read_picture_group(folder, "damaged");
    };
    EXPECT_NO_THROW(read_changed(whole));
    // A shortened file has to throw, down to the empty one. A byte set to 0xff may still leave a
    // valid file, so a result is fine there, but an exception of another type fails the test.
    for (std::size_t i = 0; i < whole.size(); i++) {
        EXPECT_THROW(read_changed(whole.substr(0, i)), std::runtime_error) << i;
        std::string changed = whole;
        changed[i] = char(0xff);
        try {
            read_changed(changed);
        } catch (const std::runtime_error&) {}
    }
}
