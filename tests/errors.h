// An error that the game logs fails the test, unless the test expects it:
//     EXPECT_TRUE(logged_error("no such file.ttf"));
#pragma once
#include <string_view>

#include "engine/log.h"

namespace tavrelo {

// Takes the errors that hold both texts out of the log, without a text all of them; false when there are none.
inline bool logged_error(std::string_view text = "", std::string_view more = "") {
    return std::erase_if(log_lines(), [&](const log_line& line) {
        return line.level == log_level::error && line.text.find(text) != line.text.npos &&
               line.text.find(more) != line.text.npos;
    });
}

}  // namespace tavrelo
