// Keeps presses from those who cannot have seen yet what they do: the second of a double click, a row of them that goes
// on from what was there before.
//
// A button that costs something and asks nothing has a guard, and so has a screen that comes by itself:
//
//     if (_buying.accepts(panel_button(x, y, buy_label(), button_look::idle))) buy();
//
// It wants to be called in every frame in which its button can be read. That is how it knows when the screen has come,
// has gone or was covered: nobody has to tell it.
#pragma once

namespace tavrelo {

class press_guard {
  public:
    // Frames for which nothing is heard after the button has come. Half a second may lie between the two of a double
    // click.
    static constexpr double moment = 36;

    // For what costs: a press that comes too early starts the wait anew, and so does one that counts.
    bool accepts(bool press);
    // For a page or a game that a press has begun: true while it takes all clicks and confirming presses.
    bool swallows_presses();
    // For what comes by itself or was paid for: the same, but going back waits, too, and a row of presses keeps it
    // there.
    bool outlasts_presses();
    // True while it waits. A press meanwhile starts the wait anew, though not for ever.
    bool holds_back(bool press);
    void restart();  // another button has come to lie in its place

    bool waits();
    // The opacity of what it guards, so that nobody wonders where his press has gone: clear is what listens.
    double clarity() const { return 1 - 0.6 * _wait / moment; }
    bool is_shown() const;  // it has been called in this frame or the last

  private:
    double _wait = 0, _shown = 0;  // frames: still to wait, and since it came
    long _called = -2;
};

// First of all in a frame: whatever the guards do, no press counts behind the curtain, nor the second of two clicks on
// one spot when a screen has come or gone between them.
void drop_blind_presses();

}  // namespace tavrelo
