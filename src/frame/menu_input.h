// What a press means in a menu, whichever device it comes from. Whoever gets true has taken the press.
#pragma once
#include "engine/draw.h"
#include "engine/input.h"

namespace tavrelo {

bool take_left();  // arrow, letter, pad or stick
bool take_right();
bool take_up();
bool take_down();
bool take_confirm();
bool take_back();
bool take_page_confirm();  // these two leave X and Y of a pad to work of their own
bool take_page_back();
bool take_any_button();            // a key but Escape, a click, a touch, or one of the four on the pad
bool take_click(const box& area);  // where it is drawn: in the room, or on the canvas from draw_screen()

// For a screen that may lie over another one: nothing of this frame is left for that, not the stick, nor the
// pointer's moving.
void take_the_rest();
bool rest_is_taken();  // in this frame: who asks is covered

// The pointer has just come here, or moves about here. One that rests leaves the selection to the keys.
bool points_at(const box& area);

// Tells a tap from a swipe, for lists that are dragged: a swipe may begin on a button without pressing it.
class gesture {
  public:
    enum kind { none, tap, swipe_left, swipe_right, swipe_up, swipe_down };
    kind follow(const box& area);  // once a frame; what begins inside the area counts

  private:
    bool _pressed = false;
    point _start{};
};

}  // namespace tavrelo
