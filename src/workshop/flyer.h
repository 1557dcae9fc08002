// The workshop's two leaflets, for parts and for paint. Each picture on them leads to a page.
#pragma once
#include "workshop/fitting.h"
#include "workshop/state.h"

namespace tavrelo {

class flyers {
  public:
    // Shows workshop.vude_menu, and turns or closes it. Gives the page that the player wants to see, mostly none.
    vude_page::which run(fitting& car);

  private:
    vude_page::which run_services(bool ready);
    void run_arrow(fitting& car);

    int peca_selecionada = 0;  // one for both flyers, so it may lie beyond the shorter one's end
};

}  // namespace tavrelo
