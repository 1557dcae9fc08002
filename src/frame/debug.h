// Two panels for developers; no room of the game has them. Put one into a room file, or create it, while you need it.
#pragma once
#include <deque>
#include <string>

#include "engine/object.h"

namespace tavrelo {

// A short log in the corner: "[12.40s] text", green, yellow, red or blue by its type 0..3.
struct debug : object {
    void created() override;
    void draw() override {}
    void draw_screen() override;
};
void debug_log(const std::string& message, int type = 3);

// The state of the online lobby and the latest messages about it. F1 hides and shows it, F2 clears it.
struct debug_overlay : object {
    std::deque<std::string> debug_messages;  // oldest first
    std::size_t max_messages = 15;
    bool show_visible = true;

    void step() override;
    void draw() override {}
    void draw_screen() override;
    void removed() override;
};
void overlay_log(const std::string& message);

}  // namespace tavrelo
