// Keeps presses from those who cannot have seen yet what they do: the second of a double click, a row of them that goes
// on from what was there before.
//
// A button that costs something and asks nothing has a guard, and so has a screen that comes by itself:
//
//     if (_buying.accepts(panel_button(x, y, buy_label(), button_look::idle))) buy();
//
// It wants to be called in every frame in which its button can be read. That is how it knows when the screen has come,
// has gone or was covered: nobody has to tell it. Only presses wait: time runs, and arrows choose.
//
// Whoever presses steadily is heard, but a row of presses pays or agrees only once, and what comes by itself is not for
// the row in whose midst it comes: that says interrupt_presses().
#pragma once

namespace tavrelo {

class press_guard {
  public:
    // Frames for which no press is heard after the button has come. The first that comes too early puts the others off
    // for as long as may lie between the two of a double click. It is the only one: who goes on pressing is heard.
    static constexpr double moment = 36, double_click = 34;

    bool accepts(bool press);     // for what costs. After a press that counts it waits anew.
    bool holds_back(bool press);  // for what costs nothing but must not go unread: true when the press does not count

    // For a whole screen that comes by itself or was paid for: while it waits, nobody confirms, clicks or goes back.
    void outlasts_presses();
    // For a game that a press has begun: the same, but going back is free. True while it waits.
    bool swallows_presses();

    void restart();  // another button has come to lie in its place
    bool waits();
    // The opacity of what it guards, so that nobody wonders where his press has gone: clear is what listens.
    double clarity() const;
    static constexpr double clarity(double frames_left) { return 1 - 0.6 * frames_left / moment; }
    bool is_shown() const;  // it has been called in this frame or the last

  private:
    double _wait = 0;       // frames
    bool _put_off = false;  // by a press
    bool _pays = false;     // it has been asked for what costs
    long _called = -2;
};

// Something comes by itself or by chance: no guard hears the row of presses that is under way until it has paused for a
// moment. Another one is heard.
void interrupt_presses();

// First of all in a frame: whatever the guards do, no press counts behind the curtain, nor the second of two clicks on
// one spot when a screen has come or gone between them.
void drop_blind_presses();

}  // namespace tavrelo
