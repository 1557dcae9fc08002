// Choices beside the catalogue that cost nothing and hold at once: whether intercooler and supercharger show, which
// axle gets new wheels, and how racing tyres are lettered.
#pragma once
#include <span>

#include "frame/text8.h"
#include "workshop/parts_catalogue.h"

namespace tavrelo {

class look_switches {
  public:
    void run_for_body(fitting& car);
    void run_for_wheels(fitting& car, vude_pecas& catalogue);

  private:
    struct row {
        look_field field;
        const text8& label;
        bool ticked;
    };
    void run_rows(fitting& car, std::span<const row> rows, double first_y);

    int menu_sel = 0;  // the highlighted row, on either page
};

}  // namespace tavrelo
