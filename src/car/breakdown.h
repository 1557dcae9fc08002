// What the player sees when something in his car gives way.
#pragma once
#include <string_view>

#include "engine/object.h"

namespace tavrelo {

// A line that rises at the side of the screen and fades.
struct rising_notice : object {
    double _alphaalert = 1;
    double _y = 500;  // above the pedals

    void draw() override {}

  protected:
    void rise(double fade);  // of a frame
    void write(double x, std::string_view text, color fill) const;
};

enum class BreakdownKind {
    piston = 1,
    rod,
    head,
    crankshaft,
    block,
    gearbox,
    camshaft,
    fuel_pump,
    injectors_saturated,
    engine_lost,
    unit_reset = 99,
};

struct alert_pecas : rising_notice {
    BreakdownKind _tipo{};

    void step() override { rise(0.005); }
    void draw_screen() override;
};
void show_breakdown(BreakdownKind kind);  // below those that are there

// It gives way to any breakdown.
struct alert_turbo : rising_notice {
    enum trouble { overloaded = 1, broken } _type{};

    void step() override;
    void draw_screen() override;
};

// A piston (frame 0) or a rod that has left through the side of the block.
struct peca_quebrada : object {
    void created() override;
    void step() override;
};

// It has hit the windscreen on its way.
struct trinco : object {
    double _sumir = 10;  // opaque down to 1

    void draw() override {}
    void draw_screen() override;
};

}  // namespace tavrelo
