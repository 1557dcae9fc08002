// The player's bag as a window over the room: 32 slots, and a tooltip with buttons for the one that is selected. In the
// junkyard it sells things; everywhere else it uses them or throws them away.
#pragma once
#include "engine/object.h"
#include "frame/question.h"

namespace tavrelo {

// With the sound of its zip. False: this is no time for it, and nothing has happened.
bool open_inventory();

// One stands in every room that has the window, on the layer "System" before the curtain. It is open while
// hub.inventory_ui is 1; whoever makes that 0 has it gone at once.
struct inventory_ui_object : object {
    static constexpr int columns = 8, slots = 32, none = -1;

    bool is_closing = false;  // it fades away
    int gp_focus_slot = 0;    // where pad and keys are; it follows the pointer
    int selected_slot = none;
    question sell_confirm_open;    // the junkyard asks whether to sell, the others whether to throw away
    int sell_confirm_slot = none;  // this one

    void step() override;
    void draw() override {}
    void draw_screen() override;

    // Where things are on the canvas.
    static box panel_area();
    static box slot_area(int slot);
    static box close_area();
    static box organize_area();
    box tooltip_area() const;  // of the selected slot
    box use_button() const;    // in the junkyard: sell
    box delete_button() const;
    static constexpr box sale_dialog = box::around(640, 318, 560, 270);
    // Between the places where SELL and DELETE can stand.
    static constexpr box yes_button{440, 381, 630, 431}, no_button{650, 381, 840, 431};

  private:
    static bool sells();
    bool asks() const { return sell_confirm_open.is_open(); }
    bool has_tooltip() const;
    bool tooltip_listens() const { return has_tooltip() && tt_alpha > 0.4; }

    void close();
    void fade_out();
    void vanish();
    void follow_pointer();
    void click(point at);
    void follow_keys();
    void deselect();
    void use_selected();
    void ask_about_selected();
    void read_answer();
    void sell();
    void throw_away();

    void draw_header() const;
    void draw_slot(int slot) const;
    void draw_hover_label() const;
    void draw_tooltip() const;
    void draw_sale_dialog() const;

    int hovered_slot = none;
    bool _by_keys = false;          // pad or keys have moved last, not the pointer
    int prev_selected_slot = none;  // its highlight fades

    // Opacities.
    double open_t = 0;  // of the panel
    double _alpha_bg = 0;
    double tt_alpha = 0;
    double desel_alpha = 0;
    double sell_confirm_alpha = 0;
    double _alpha_sell = 0;  // of the green flash after a sale
};

}  // namespace tavrelo
