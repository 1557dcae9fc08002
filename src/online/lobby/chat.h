// The chat box of a lobby. T or a touch opens it, Escape closes it; what was said can be read either way.
#pragma once
#include <deque>
#include <optional>
#include <string>

#include "frame/text_entry.h"

namespace tavrelo {

class button_field;

// A line with a swear word in it, even across blanks, becomes a row of stars as long as that word.
std::string FiltrarPalavroes(const std::string& text);

class chat_box {
  public:
    explicit chat_box(int most_letters) : entry_{most_letters} {}

    struct logged_line {
        std::string text;  // "[name]: text"
        bool own = false;  // a name proves nothing: anybody may have the player's
        bool operator==(const logged_line&) const = default;
    };
    std::deque<logged_line> chat_log;  // the oldest first

    void add(std::string_view sender, std::string_view text, bool own = false);
    std::optional<std::string> step();  // the line that the player has just said; it is in the log
    void draw(button_field& buttons);
    void close();
    bool chat_visible() const { return entry_.active(); }

  private:
    void open();

    text_entry entry_;
    std::string chat_input;
    double chat_delay = 0, chat_send_delay = 0;  // typing and sending wait while they fall from 1
};

}  // namespace tavrelo
