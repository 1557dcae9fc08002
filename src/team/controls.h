// What the team's screens are made of. A screen draws its controls anew in every frame, and each tells at once whether
// it was chosen: by the pointer, or by the focus, which keys and pad move to the nearest control in their direction.
#pragma once
#include <functional>
#include <string_view>

#include "frame/colours.h"
#include "frame/focus.h"
#include "frame/question.h"
#include "frame/scrolling_list.h"
#include "frame/text.h"

namespace tavrelo {

constexpr box rect(double x, double y, double width, double height) { return {x, y, x + width, y + height}; }
constexpr box qrbn_overlay = rect(240, 150, 800, 420);  // the plate of a page
constexpr box qrbn_btn_aceitar = rect(390, 420, 230, 60), qrbn_btn_cancelar = rect(660, 420, 230, 60);

// A line of text that shrinks to its box; a heading is one in the large face.
void write_line(const box& area, std::string_view text, color fill = cream, halign h = halign::center,
                double alpha = 1);
void write_heading(const box& area, std::string_view text, color fill = amber, halign h = halign::center);
void draw_choices_title(std::string_view title);                                   // above three tiles
void draw_page(std::string_view title, color fill = amber);                        // on qrbn_overlay
void draw_icon(sprite icon, int frame, point at, double width, double alpha = 1);  // so many px wide

// A button that is a picture. It gives way a little under the pointer.
struct team_icon {
    sprite picture;
    box area;
    double size = 1;

    void draw(bool hovered);
};
inline team_icon exit_icon() { return {"spr_menu_exit", rect(1180, 610, 90, 90)}; }
void draw_exit_hint();  // for the pad, where the focus does not go there

enum class control_cost { free, dear };  // a dear one takes money, a contract or a car

class team_controls {
  public:
    bool qrbn_pad = false;  // the focus counts, not the pointer
    bool quiet = false;     // no tick when the pointer comes to a control; for this frame

    void qrbn_pad_mode_update();  // before a frame's controls
    void qrbn_pad_step();         // after them

    // Other controls have come to lie where the player has just pressed: nothing is chosen for a moment.
    void guard(double frames = 10) { qrbn_delay = frames, paying_.restart(); }
    double clarity(control_cost costs) const { return costs == control_cost::dear ? paying_.clarity() : 1; }
    void drop_focus() { qrbn_focus.drop(); }  // it begins anew, on the first control

    bool qrbn_hover(const box& area);                                           // from now on the focus can go there
    bool qrbn_click(const box& area, control_cost costs = control_cost::free);  // the same, and whether it was chosen
    int qrbn_pad_take_x();  // -1 or 1, for a screen that has its own use for left and right

    // These draw, too.
    bool outlined(const box& area, control_cost costs = control_cost::free);  // around what the caller has drawn
    bool icon(team_icon& button);
    bool button(const box& area, std::string_view label, bool enabled = true, control_cost costs = control_cost::free);
    bool option(const box& area, std::string_view label, bool is_set);                  // one of several
    bool tile(int which, sprite picture, std::string_view label, bool enabled = true);  // of a page's three
    reply confirm(question& asked, std::string_view yes, std::string_view no, double y = qrbn_btn_aceitar.top);

    // Rows on the page, which scroll. Gives the one that was chosen, or -1.
    int list(int rows, std::string_view when_empty, const std::function<void(int, const box&)>& draw_row);
    void qrbn_rh_scroll_reset() { list_.back_to_top(); }

  private:
    static constexpr list_layout rows_on_page{
        .band = {260, 214, 1020, 538}, .first_row = rect(280, 220, 720, 55), .pitch = 63};

    bool hovers(const box& target, const box& seen);
    void qrbn_draw_hover_outline(const box& area);
    void tick_at(const box& area);

    focus_field qrbn_focus;
    point pointer_ = canvas_pointer(), sounded_;
    double qrbn_delay = 0;  // frames
    press_guard paying_;

    scrolling_list list_{rows_on_page};
    bool has_list_ = false;  // this frame's controls are its rows
};

}  // namespace tavrelo
