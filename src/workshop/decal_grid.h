// The player's own pictures as thumbnails. The grid ends above the car, and scrolls by the wheel or by its bar.
#pragma once
#include <string>
#include <string_view>

#include "frame/value_bar.h"

namespace tavrelo {

class decal_grid {
  public:
    static constexpr box area{372, 108, 824, 340};

    const std::string* run(std::string_view worn);  // names of files; gives the one that was chosen

  private:
    void scroll(int rows);
    const std::string* browse(std::string_view worn);

    double plot_scroll = 0;  // px
    slider _bar;
};

}  // namespace tavrelo
