// What the game tells its developers: lines on standard error, kept for the overlay and for tests.
#pragma once
#include <fmt/format.h>

#include <deque>
#include <string>

namespace tavrelo {

enum class log_level { info, good, warning, error };

struct log_line {
    log_level level;
    double seconds;  // since the start
    std::string text;
};

void write_log(log_level level, std::string text);
inline bool log_aloud = true;  // false: the lines are only kept

// The last few hundred lines, oldest first.
std::deque<log_line>& log_lines();

template <class... Args>
void log_info(fmt::format_string<Args...> text, Args&&... args) {
    write_log(log_level::info, fmt::format(text, std::forward<Args>(args)...));
}
template <class... Args>
void log_warning(fmt::format_string<Args...> text, Args&&... args) {
    write_log(log_level::warning, fmt::format(text, std::forward<Args>(args)...));
}
template <class... Args>
void log_error(fmt::format_string<Args...> text, Args&&... args) {
    write_log(log_level::error, fmt::format(text, std::forward<Args>(args)...));
}

}  // namespace tavrelo
