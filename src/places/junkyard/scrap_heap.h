// Searching the scrap heap: every press shakes it and may turn something up, which the owner then offers.
#pragma once
#include <array>

#include "engine/object.h"
#include "frame/question.h"
#include "places/junkyard/finds.h"

namespace tavrelo {

// The heap itself, over the painted one while it is searched.
struct fv_lixo : object {
    void step() override;
    void draw() override;
    void listen();  // while it is searched

  private:
    struct speck {
        double x = 0, y = 0, vx = 0, vy = 0;
        double life = 0;  // frames
    };

    double click_cd = 0;  // frames until the pointer may press again
    double anim_t = 0;    // frames that it still shakes
    std::array<speck, 36> click_particles;
    std::size_t _next_speck = 0;

    void rummage();
};

// Where the camera looks during the search. It ends the search, and makes the offer.
struct ferrovelho_lixo : object {
    bool fv_encontrou = false;  // something is on offer
    scrap_find find;            // that, or the last thing while the offer fades

    void offer(const scrap_find& found);
    void step() override;
    void draw() override;
    void draw_screen() override;

  private:
    double open_t = 0;  // opacity of the offer
    question _wanted;

    void draw_find() const;
    void buy();
    void close_offer();
};

}  // namespace tavrelo
