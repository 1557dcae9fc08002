#include "frame/question.h"

#include <algorithm>

#include "engine/game.h"
#include "engine/numbers.h"
#include "frame/bearing.h"
#include "frame/input_lock.h"
#include "frame/menu_input.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/text.h"

namespace tavrelo {

namespace {

press_guard any_question;  // shown while one is open
const screen_flag has_keys{question::any_open, holds::pause_key, [] { any_question = {}; }};

constexpr double fingers_slip = 30;  // px between the two of a double tap

}  // namespace

// --- The guard.

bool press_guard::is_shown() const { return frame_number() - _called <= 1; }

void press_guard::restart(double frames) {
    _wait = std::max(is_shown() ? _wait : 0, frames);
    _called = frame_number();
}

bool press_guard::waits() {
    if (!is_shown()) restart();
    if (_called != frame_number()) _wait = approach(_wait, 0, frame.dt);
    _called = frame_number();
    return _wait > 0;
}

bool press_guard::accepts(bool press) {
    bool waited = !waits();
    if (press) restart();
    return press && waited;
}

bool press_guard::swallows_presses() {
    if (!waits()) return false;
    if (take_confirm() | take(key::left_click)) restart();
    return true;
}

// --- The question.

bool question::any_open() { return any_question.is_shown(); }

void question::open(reply start) {
    if (is_open()) return;
    _open = true;
    _selected = start;
    _pointer_at_opening = canvas_pointer();
    _guard.restart();
    any_question.restart();
}

void question::close() {
    if (is_open()) any_question = {};
    _open = false;
}

void question::select(reply answer) {
    if (answer != _selected && _on_move) play_audio(_on_move);
    _selected = answer;
}

reply question::listen(const box& yes, const box& no) {
    if (!is_open()) return reply::none;
    any_question.restart();
    if (editing_value()) take_any({key::backspace, key::space, 'A', 'D'});  // they belong to what is typed

    if (int side = take_right() - take_left()) {
        select((side < 0) == (yes.left < no.left) ? reply::yes : reply::no);
        _pointer_at_opening.reset();
    }
    if (_pointer_at_opening && distance_between(*_pointer_at_opening, canvas_pointer()) > fingers_slip)
        _pointer_at_opening.reset();
    bool answered = take_page_confirm();
    for (auto [answer, area] : {std::pair{reply::yes, yes}, {reply::no, no}}) {
        bool clicked = take_click(area);
        if (clicked || points_at(area)) select(answer);
        answered |= clicked;
    }

    // A no that is only the echo of the opening press would send the question away unread.
    bool meant_no = take_back() || (answered && lit(reply::no) && !_pointer_at_opening);
    if (!meant_no && (!_guard.accepts(answered) || input_locked())) return reply::none;
    close();
    return meant_no ? reply::no : _selected;
}

reply question::ask(point yes, point no, const buttons& how) {
    reply said = listen(button_area(yes.x, yes.y), button_area(no.x, no.y));
    if (!how.shown) return said;
    draw_button(yes, how.yes, how.affordable ? lit_if(lit(reply::yes)) : button_look::disabled);
    draw_button(no, how.no, lit_if(lit(reply::no)));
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
    return asked.ask({x - 110, y + 100}, {x + 110, y + 100}, {.shown = plate.ready()});
}

}  // namespace tavrelo
