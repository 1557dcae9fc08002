/*
 * Stamps a message with now_ms() in seconds, prints it while log_aloud is set and keeps the newest
 * 400.
 */
#include "engine/log.h"

#include <cstdio>

#include "engine/system.h"

namespace tavrelo {

std::deque<log_line>& log_lines() {
    // Built on first use, so static constructors elsewhere can log too.
    static std::deque<log_line> lines;
    return lines;
}

void write_log(log_level level, std::string text) {
    constexpr const char* marks[] = {"", "", "warning: ", "error: "};
    double seconds = now_ms() / 1000;
    if (log_aloud) fmt::print(stderr, "{:9.3f} {}{}\n", seconds, marks[int(level)], text);
    auto& lines = log_lines();
    if (lines.size() >= 400) lines.pop_front();
    lines.push_back({level, seconds, std::move(text)});
}

}  // namespace tavrelo
