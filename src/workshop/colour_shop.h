// The five pages that sell a colour: for body, windows, headlights, neon and wheels. They are one shop, which keeps
// its tab from page to page. Each opens on the colour that the car has, and that one is not for sale.
#pragma once
#include "frame/press_guard.h"
#include "workshop/fitting.h"
#include "workshop/page_controls.h"
#include "workshop/rgb_fields.h"
#include "workshop/state.h"

namespace tavrelo {

class colour_shop {
  public:
    static bool sells(vude_page::which page) { return page >= vude_page::paint && page <= vude_page::rims; }

    void open(fitting& car);  // workshop.vude_peca
    void run(fitting& car);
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
    void buy(fitting& car, color wanted, int price);
    void cancel(fitting& car);  // all that is tried on

    enum { standards = 1, typed } color_type = standards;
    int pagina_atual = 1;                    // of the body's palette; the others have only one
    int cor_selecionada_index = 0;           // among the entries that are shown
    color color_padrao_selecionada = black;  // what the palette's BUY buys
    rgb_fields _fields;
    page_slider _slider;
    press_guard _buying;
};

}  // namespace tavrelo
