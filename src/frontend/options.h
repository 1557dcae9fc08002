// The settings, as a row of big icons.
#pragma once
#include <vector>

#include "engine/object.h"
#include "frame/carousel.h"

namespace tavrelo {

// One in every room from which the options can be opened.
struct options_object : object {
    carousel row;

    void created() override;
    void step() override;
    void draw() override;

  private:
    double _shown = 0;  // 0..1, of the band

    void draw_arrows(double x, double y);
};

void open_options();

}  // namespace tavrelo
