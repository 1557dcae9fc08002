// Decals: placing the one that the car wears, and the player's own pictures, which cost nothing. The built-in ones are
// sold by the catalogue.
#pragma once
#include "engine/object.h"
#include "frame/press_guard.h"
#include "workshop/decal_grid.h"
#include "workshop/fitting.h"
#include "workshop/page_controls.h"

namespace tavrelo {

class decal_page {
  public:
    void open();
    bool shows_imported() const { return plot_type == imported; }
    // The picker answers to `asker`, who passes it on to take_in.
    void run(fitting& car, bool owns_selected, object& asker);
    static void take_in(const answer& picked);

  private:
    void run_editor(fitting& car);
    void run_folder(fitting& car, object& asker);
    double hold_factor();

    enum { built_in, imported } plot_type = built_in;
    bool plot_scanned = false;  // in this visit
    double hold_timer = 0;      // frames for which the decal has been moved without a pause
    page_slider _opacity;
    decal_grid _grid;
    press_guard _deleting;
};

}  // namespace tavrelo
