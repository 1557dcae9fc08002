// The one way to ask, so that no press costs what the player did not mean.
//
//     if (panel_button(x, y, sell_label(), button_look::idle)) _sure.open();
//     if (_sure.is_open() && _sure.ask({x - 110, y}, {x + 110, y}) == reply::yes) sell();
//
// It wants to be asked in every frame in which it is shown. That is how it knows when its screen has gone or was
// covered: nobody has to tell it. What costs something and asks nothing has a guard: frame/press_guard.h.
#pragma once
#include <optional>
#include <string_view>

#include "engine/audio.h"
#include "frame/panel.h"
#include "frame/press_guard.h"
#include "frame/words.h"

namespace tavrelo {

enum class reply { none, yes, no };

// What is lit is what confirming does; the pointer, left and right choose. Going back means no, and neither the pause
// menu nor the screen around it hears of that. A yes has to get past a guard.
// Any reply closes it, and so does a frame in which it is not asked.
class question {
  public:
    question() = default;
    explicit question(sound on_move) : _on_move{on_move} {}

    void open(reply start = reply::no);  // one that is open stays as it is
    void close();
    bool is_open() const { return _open && _guard.is_shown(); }
    static bool any_open();

    struct buttons {
        std::string_view yes = yes_label(), no = no_label();
        bool affordable = true;  // else the first is grey. It answers all the same: the seller may want to say why.
        bool shown = true;       // not while its plate grows
    };
    // With the usual buttons, their middles at these places. They are also drawn when it is closed.
    reply ask(point yes, point no, const buttons& how);
    reply ask(point yes, point no) { return ask(yes, no, buttons{}); }

    // For a screen that has buttons of its own.
    reply listen(const box& yes, const box& no, bool has_pointer = true);
    bool lit(reply answer) const { return _selected == answer; }
    void select(reply answer);
    double clarity() const { return is_open() ? _guard.clarity() : 1; }  // of its buttons

  private:
    sound _on_move;
    bool _open = false;
    reply _selected = reply::no;
    // What the hands were doing when it opened chooses nothing: the pointer has to leave, the stick to come back.
    std::optional<point> _pointer_at_opening;
    bool _stick_still_held = false;
    bool _chosen_by_keys = false;
    press_guard _guard;
};

// "Are you sure?" on a plate in the middle of the view, with what will happen and the worst of it.
reply are_you_sure(question& asked, const panel& plate, std::string_view what_happens, std::string_view warning);

}  // namespace tavrelo
