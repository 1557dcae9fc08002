// Puts frames side by side on texture pages.
#pragma once
#include "drawing.h"
#include "engine/picture_file.h"

namespace tavrelo {

struct drawn_picture {
    drawing source;
    std::vector<frame_pixels> frames;
};

constexpr int usual_page = 2048;  // px a side; a larger frame gets a larger one

// Equal frames share their place. Throws std::runtime_error when a frame is larger than a page can be.
picture_group pack_pages(const std::string& name, const std::vector<drawn_picture>& pictures,
                         int page_size = usual_page);

}  // namespace tavrelo
