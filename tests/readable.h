// Whether a player can read all that a screen says.
#pragma once
#include <gtest/gtest.h>

#include <algorithm>
#include <string>

#include "engine/testing.h"

namespace tavrelo {

inline bool overlap(const drawn_text& a, const drawn_text& b) {
    constexpr double slack = 3;
    double leading = std::max(slack, std::min(a.height, b.height) / 4);  // lines of a list may share it
    return a.x + a.width > b.x + slack && b.x + b.width > a.x + slack && a.y + a.height > b.y + leading &&
           b.y + b.height > a.y + leading;
}

// No text is cut off by the edge of the screen or lies on another one. A running text may be cut off.
inline void expect_readable(const headless& game, const std::string& screen, std::string_view running = "   |   ") {
    auto counts = [&](const drawn_text& text) {
        bool seen = text.x < 1280 && text.x + text.width > 0 && text.alpha >= 0.1 && !text.text.empty();
        return seen && text.text.find(running) == text.text.npos;
    };
    auto& texts = game.texts();
    EXPECT_GT(texts.size(), 1u) << screen;
    for (auto& text : texts) {
        if (!counts(text)) continue;
        EXPECT_TRUE(text.x >= 0 && text.y >= 0 && text.x + text.width <= 1280 && text.y + text.height <= 720)
            << screen << ": " << text.text;
        for (auto& other : texts) {
            bool apart = &other >= &text || !counts(other) || !overlap(text, other);
            EXPECT_TRUE(apart) << screen << ": " << text.text << " and " << other.text;
        }
    }
}

}  // namespace tavrelo
