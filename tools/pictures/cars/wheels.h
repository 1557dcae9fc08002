// Draws wheels and tyres, each frame about its own centre. A wheel turns in the game, so all of its light is the same
// all round.
#pragma once
#include <filesystem>
#include <string>
#include <vector>

namespace tavrelo {

struct wheel_strip {
    std::string name;
    std::vector<std::string> frames;
};

constexpr int wheel_size = 76;         // px, a frame; the tyre reaches out to 35 from the centre, the rim to 26
extern const char* const wheel_parts;  // definitions that the frames use

// From the rims of art/wheels/rims.svg. Throws std::runtime_error when that cannot be read.
std::vector<wheel_strip> draw_wheels(const std::filesystem::path& rims);

}  // namespace tavrelo
