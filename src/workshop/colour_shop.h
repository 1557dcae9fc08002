// The five pages that sell a colour: for body, windows, headlights, neon and wheels. They are one shop, and what was
// selected or typed on one of them is still there on the next.
#pragma once
#include "workshop/fitting.h"
#include "workshop/page_controls.h"
#include "workshop/rgb_fields.h"
#include "workshop/state.h"

namespace tavrelo {

class colour_shop {
  public:
    static bool sells(vude_page::which page) { return page >= vude_page::paint && page <= vude_page::rims; }

    void run(fitting& car);  // workshop.vude_peca
    void close();

  private:
    void run_tabs(const fitting& car);
    void run_palette(fitting& car);
    void walk_palette(fitting& car);
    void run_rgb(fitting& car);
    void run_tint_opacity(fitting& car);
    void run_neon_intensity(fitting& car);

    int first_shown() const;  // of the whole palette
    void select(fitting& car, int entry);

    enum { standards = 1, typed } color_type = standards;
    int pagina_atual = 1;                    // of the body's palette; the others have only one
    int cor_selecionada_index = 1;           // among the entries that are shown
    color color_padrao_selecionada = black;  // what the palette's BUY buys
    rgb_fields _fields;
    page_slider _slider;
};

}  // namespace tavrelo
