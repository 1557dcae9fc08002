// The workshop's counter: the flyers, and the pages that they open, on which the car stands and is tried on.
#pragma once
#include <optional>

#include "engine/object.h"
#include "workshop/colour_shop.h"
#include "workshop/decal_page.h"
#include "workshop/exhaust_editor.h"
#include "workshop/flyer.h"
#include "workshop/look_switches.h"
#include "workshop/parts_catalogue.h"
#include "workshop/suspension_page.h"

namespace tavrelo {

// Pages remember their tabs for as long as the player is in the room.
struct vude_counter : object {
    fitting car;

    void created() override;
    void draw() override;
    void answered(const answer& picked) override;

  private:
    void open(vude_page::which page);
    void leave();
    void draw_stage() const;
    void run_catalogue_page();
    void run_other_page();
    bool exit_clicked() const;

    flyers _flyers;
    std::optional<vude_pecas> _catalogue;  // on the pages that have one
    look_switches _switches;
    exhaust_editor _exhaust;
    suspension_page _suspension;
    colour_shop _colours;
    decal_page _decals;
};

}  // namespace tavrelo
