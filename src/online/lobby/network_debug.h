// The last lines of what the two games of a lobby race do, for developers. F1 hides and shows them.
#pragma once
#include <fmt/format.h>

#include <array>
#include <string>

#include "engine/object.h"

namespace tavrelo {

struct NetworkDebug : object {
    static constexpr int max_lines = 15;
    std::array<std::string, max_lines> debug_lines;  // the newest first
    bool show_debug = true;

    void add_debug_line(std::string_view text);
    void step() override;
    void draw() override {}
    void draw_screen() override;
};

// Lost in a room without the overlay.
template <class... Args>
void net_debug(fmt::format_string<Args...> text, Args&&... args) {
    NetworkDebug* overlay = first<NetworkDebug>();
    if (!overlay) return;
    fmt::memory_buffer line;
    fmt::format_to(std::back_inserter(line), text, std::forward<Args>(args)...);
    overlay->add_debug_line({line.data(), line.size()});
}

}  // namespace tavrelo
