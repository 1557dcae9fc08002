// A source picture: an SVG file whose root says data-frames. Other SVG files hold parts that several pictures use.
//
//   data-frames="2"       frames side by side, all of one size
//   data-origin="48 48"   the point of a frame that lies where the game draws it
//   data-detail="1.5"     pixels drawn for each pixel at scale 1. Without it 1.5, which is sharp on a full HD screen;
//                         less for soft pictures and those shown small
//   data-night="yes"      the same frames follow once more as they look by night (art/night.css)
#pragma once
#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

#include "cache.h"

namespace tavrelo {

struct drawing {
    std::filesystem::path file;
    std::string name;   // of the file, without its ending
    std::string shows;  // its first comment
    int frames = 1;     // those by night included
    double width = 0, height = 0;
    double origin_x = 0, origin_y = 0;
    double detail = 1.5;
    bool night = false;
    bool apart = false;  // every frame stands in an <svg> of its own: each is drawn alone, which is quicker
    cache_key key;       // of all that its pixels depend on
};

// Red, green, blue, alpha; premultiplied. Only the part of the frame that holds something, and one clear pixel around.
struct frame_pixels {
    std::int32_t left = 0, top = 0, width = 0, height = 0;
    std::vector<std::uint8_t> pixels;
};

// The pictures of a folder by name. Throws std::runtime_error that names the file and what is wrong with it.
std::vector<drawing> drawings_in(const std::filesystem::path& folder);

std::vector<frame_pixels> draw_frames(const drawing& source);

}  // namespace tavrelo
