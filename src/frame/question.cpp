/*
 * Asks yes or no and lets a press through only when it can have been meant. open notes what the
 * hands are doing, listen turns arrows, pointer, clicks and keys into a reply once a frame, and
 * ask adds the usual buttons to that. A yes passes the question's own guard; a second guard,
 * shared by all questions, only marks that one is open.
 */
#include "frame/question.h"

#include "engine/game.h"
#include "engine/numbers.h"
#include "frame/bearing.h"
#include "frame/control.h"
#include "frame/menu_input.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"

namespace tavrelo {

namespace {

// Its wait is never asked for, only is_shown(): each listen() renews it, and it lapses by itself
// when no question is asked any more.
press_guard any_question;  // shown while one is open
const screen_flag has_keys{question::any_open, holds::pause_key, [] { any_question = {}; }};

constexpr double fingers_slip = 30;  // px between the two of a double tap

}  // namespace

bool question::any_open() { return any_question.is_shown(); }

void question::open(reply start) {
    // A question whose screen went away still has _open set, but its guard has lapsed, so it can
    // be opened afresh.
    if (is_open()) return;
    _open = true;
    _selected = start;
    _pointer_at_opening = canvas_pointer();
    _stick_still_held = true, _chosen_by_keys = false;
    _guard.restart();
    any_question.restart();
    if (frame.row.paid_in == frame_number()) frame.row.paid_in = -1;  // whoever is asked has agreed to nothing yet
}

void question::close() {
    // Only if this one is open: a lapsed question must not wipe out the mark of another.
    if (is_open()) any_question = {};
    _open = false;
}

void question::select(reply answer) {
    if (answer != _selected && _on_move) play_audio(_on_move);
    _selected = answer;
}

reply question::listen(const box& yes, const box& no, bool has_pointer) {
    if (!is_open()) return reply::none;
    any_question.restart();
    _guard.holds_back(pressed(key::left_click));  // also one that will miss: the buttons may still be on their way
    if (editing_value()) take_any({key::backspace, key::space, 'A', 'D'});  // they belong to what is typed

    // Once the stick has been seen at rest this stays false, and the stick chooses again.
    _stick_still_held = _stick_still_held && stick_step(pad::left_x);
    if (_stick_still_held) frame.joy_x = 0;
    if (int side = take_right() - take_left()) {
        // Works with yes on either side. With yes on the left, left gives true == true, so yes,
        // and right gives no.
        select((side < 0) == (yes.left < no.left) ? reply::yes : reply::no);
        _chosen_by_keys = true;
    }
    if (_pointer_at_opening && distance_between(*_pointer_at_opening, canvas_pointer()) > fingers_slip)
        _pointer_at_opening.reset();

    // Read before the pointer chooses, so confirming means what was lit until now. Going back, or
    // a no after choosing by keys, is heard at once; another no waits for the guard, and a yes
    // must also be the first in its row to pay.
    reply said = take_page_confirm() ? _selected : reply::none;
    for (auto [answer, area] : {std::pair{reply::yes, yes}, {reply::no, no}}) {
        if (has_pointer && take_click(area)) said = answer;
        else if (has_pointer && !_pointer_at_opening && points_at(area)) select(answer);
    }

    // Any other no may be the echo of the opening press, and would send the question away unread.
    if (take_back() || (said == reply::no && _chosen_by_keys)) said = reply::no;
    else if (said == reply::no ? _guard.holds_back(true) : !_guard.accepts(said == reply::yes)) return reply::none;
    close();
    return _selected = said;
}

reply question::ask(point yes, point no, const buttons& how) {
    reply said = listen(button_area(yes.x, yes.y), button_area(no.x, no.y));
    if (!how.shown) {
        // Listening has kept the question open while the plate grows; starting the guard again
        // makes the wait count from when the buttons can be seen. Going back works meanwhile.
        if (is_open()) _guard.restart();
        return said;
    }
    draw_button(yes, how.yes, how.affordable ? lit_if(lit(reply::yes)) : button_look::disabled, clarity());
    // The grey look cannot show that it is selected, so a frame does.
    if (!how.affordable && lit(reply::yes)) draw_box(box::around(yes.x, yes.y, 184, 48), amber, 1, 2, 10);
    draw_button(no, how.no, lit_if(lit(reply::no)), clarity());
    return said;
}

reply are_you_sure(question& asked, const panel& plate, std::string_view what_happens, std::string_view warning) {
    auto [x, y] = middle_of_view();
    plate.draw(x, y);
    if (plate.ready()) {
        draw_text_in(panel::part(x, y, -200, -120), are_you_sure_label(), amber, 1.1,
                     {.face = &by_language(Montserrat_Italic2)});
        draw_text_in(panel::part(x, y, -100, -50), what_happens, cream, 1.3);
        draw_text_in(panel::part(x, y, -45, 5), warning, coral, 1.3);
    }
    // Asked even while the plate is not ready, or the question would lapse before its buttons
    // appear. The caller has to step the plate.
    return asked.ask({x - 110, y + 100}, {x + 110, y + 100}, {.shown = plate.ready()});
}

}  // namespace tavrelo
