// The panels that open in the middle of the screen, and the buttons on them.
//
//     _panel.step(_open);
//     _panel.draw(x, y);
//     if (_panel.ready()) {
//         draw_text_in(panel::part(x, y, -160, 0), message(), cream, 1);
//         if (notice_button(x, y + 45, "OK")) _open = false;
//
// One that asks, or takes money, needs frame/question.h.
#pragma once
#include <string_view>

#include "engine/draw.h"
#include "engine/input.h"
#include "engine/text.h"
#include "frame/colours.h"

namespace tavrelo {

// Of what is seen of the room: menus stand there.
point middle_of_view();
void darken_view(double alpha);  // and a little beyond it: the camera may shake or come closer

struct panel {
    double fade = 0;  // 0 closed, 0.5 open: opacity of the veil over the room, and size of the plate

    void step(bool open);                       // once a frame
    bool ready() const { return fade == 0.5; }  // only then is anything written on it, and does it listen
    // Its middle is at (x, y). The accent is a frame of spr_ui_base; the veil a share of the usual darkness.
    void draw(double x, double y, double scale = 1, int accent = 0, double veil = 1) const;

    // The width that can be written on, from one height to another, seen from the middle.
    static box part(double x, double y, double from, double to) { return {x - 400, y + from, x + 400, y + to}; }
};

// For screens of several plates: one of them, and a line in the large face that shrinks to its width.
void draw_card(const box& area, bool selected = false, color fill = night);
void draw_heading(double x, double y, std::string_view text, double scale, double width, color fill = amber,
                  halign h = halign::center);

// A button with its middle at (x, y), as wide as wanted; its label shrinks to fit. True when it was clicked.
enum class button_look { idle, selected, disabled };
constexpr button_look lit_if(bool selected) { return selected ? button_look::selected : button_look::idle; }
bool panel_button(double x, double y, std::string_view label, button_look how, double width = 200, double alpha = 1);
void draw_button(const box& area, std::string_view label, button_look how,
                 double alpha = 1);  // for who listens by himself
void draw_button(point middle, std::string_view label, button_look how, double alpha = 1, double width = 200);
box button_area(double x, double y, double width = 200);

// One of several pages. The chosen one is no button: gold is for what confirming does.
void draw_tab(const box& area, std::string_view label, bool chosen);

// An icon with two frames, idle and lit, its middle at (x, y). True when it was clicked.
bool icon_button(sprite icon, double x, double y, const look& how = {});

// Which button of the pad does what stands beside it; it blinks. Nothing is drawn for who plays with something else.
void draw_pad_hint(sprite button, point place, double alpha = 1);

// The one button of a notice. True when the player closes it, with any key of a menu, after he could read it.
bool notice_button(double x, double y, std::string_view label);

}  // namespace tavrelo
