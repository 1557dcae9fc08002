// How pictures lie on disk: the build writes a group, the game reads it.
//
// assets/pictures/index lists every sprite with its facts. assets/pictures/<group> holds the texture pages and the
// silhouettes of the group's sprites.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace tavrelo {

// All in pixels of the page.
struct picture_frame {
    int page = 0;                             // of the group
    int x = 0, y = 0, width = 0, height = 0;  // on the page; transparent edges are cut off
    int left = 0, top = 0;                    // where the cut part lies in the frame
};

struct picture {
    std::string name;
    int width = 0, height = 0;  // a frame, in pixels at scale 1
    double origin_x = 0, origin_y = 0;
    double detail = 1;  // pixels on the page for one pixel at scale 1
    std::vector<picture_frame> frames;
};

// Keep a transparent pixel between frames: pictures are drawn smoothed.
struct picture_page {
    int width = 0, height = 0;         // at most 4096
    std::vector<std::uint8_t> pixels;  // red, green, blue, alpha; premultiplied
    std::vector<std::uint8_t> solid;   // the silhouettes, a bit a pixel; writing fills it in

    bool solid_at(int x, int y) const {
        std::size_t at = std::size_t(y) * width + x;
        return solid[at / 8] >> at % 8 & 1;
    }
};
void find_silhouettes(picture_page& page);  // from its pixels: what is more than barely visible

struct picture_group {
    std::string name;
    std::vector<picture> pictures;
    std::vector<picture_page> pages;
    std::uint64_t mark = 0;  // set by reading: another one, and the pictures lie elsewhere on the pages
};

// Writing and reading throw std::runtime_error that names the file and what is wrong with it.
void write_picture_group(const std::string& folder, picture_group& group);
enum class picture_parts { facts, silhouettes, all };  // each with what stands before it
picture_group read_picture_group(const std::string& folder, const std::string& name,
                                 picture_parts parts = picture_parts::all);

// The index of all groups below the folder, without pages.
void write_picture_index(const std::string& folder, const std::vector<picture_group>& groups);
std::vector<picture_group> read_picture_index(const std::string& folder);

}  // namespace tavrelo
