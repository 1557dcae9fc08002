// A line of red letters that says why something cannot be done. It comes with a sound and goes after three seconds.
#pragma once
#include "engine/object.h"
#include "frame/text8.h"

namespace tavrelo {

// Each kind is a struct of its own, so that the same one is never shown twice:
//     struct ntc_locked : warning {
//         ntc_locked() : warning{locked_text} {}
//     };
//     warn<ntc_locked>(640, 50);
struct warning : object {
    explicit warning(const text8& says) : _says{says} {}

    void created() override;
    void step() override;
    void draw() override {}
    void draw_screen() override;  // at its place in the room, but above the window in which the player has tried

  private:
    text8 _says;
    double _timer = 180;  // frames; it fades during the last 60
};

template <class Kind>
void warn(double x, double y) {
    if (!first<Kind>()) create<Kind>(x, y, "System");
}

}  // namespace tavrelo
