// Typing a short text: with a keyboard, on the screen where a device has one, or with a gamepad, whose arrows choose
// the last letter, add one and take one away.
#pragma once
#include <string>

#include "frame/screens.h"

namespace tavrelo {

bool cursor_is_lit();  // it blinks

class text_entry {
  public:
    explicit text_entry(int most_letters) : _most{most_letters} {}

    bool active() const { return bool(_active); }
    void begin(const std::string& text);
    void end();
    void read(std::string& text);               // once a frame, before other keys are read; Enter or Escape ends it
    bool cursor_shows(const box& field) const;  // that the text stands in, as drawn now

  private:
    int _most;
    typing _active;
};

std::string_view first_letters(std::string_view text, int most);
void keep_letters(std::string& text, int most);  // the first ones

}  // namespace tavrelo
