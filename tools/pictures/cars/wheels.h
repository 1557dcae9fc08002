// Draws wheels and tyres, each about its own centre. A wheel turns in the game, so all of its light is the same all
// round.
#pragma once
#include <filesystem>
#include <string>
#include <utility>
#include <vector>

namespace tavrelo {

constexpr int wheel_size = 76;         // px, a frame; the tyre reaches out to 35 from the centre, the rim to 26
extern const char* const wheel_parts;  // definitions that the frames use

struct wheel {
    std::string name, picture;
};

// The wheels of a file in art/wheels, with a road tyre each. Throws std::runtime_error when it cannot be read.
std::vector<wheel> draw_wheels(const std::filesystem::path& file);

// Rings that lie over a wheel, by the name of their picture; each with its frames.
std::vector<std::pair<std::string, std::vector<std::string>>> draw_tyres();

}  // namespace tavrelo
