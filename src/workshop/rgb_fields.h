// Three fields in which a colour is typed: red, green and blue, each from 0 to 255.
#pragma once
#include <array>
#include <string>

#include "engine/draw.h"
#include "frame/screens.h"

namespace tavrelo {

std::array<int, 3> extrair_rgb_da_cor(color any);

class rgb_fields {
  public:
    void show(color any);
    color colour() const;
    bool active() const { return rgb_campo_ativo != none; }
    void end();
    void run();  // a press beside the fields ends the typing, and is left for others

  private:
    enum { none, r, g, b };
    void begin(int field);
    void draw_field(int field) const;

    std::array<std::string, 3> _texts{"255", "255", "255"};
    int rgb_campo_ativo = none;
    typing _keyboard;
};

}  // namespace tavrelo
