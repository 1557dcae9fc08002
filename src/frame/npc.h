// How the cars and drivers that the game makes up look, and what they are called.
#pragma once
#include <span>
#include <string_view>

#include "engine/draw.h"

namespace tavrelo {

// The common colours stand in the list more than once and are drawn more often.
std::span<const color> NpcColors();  // of bodies
color RandomNpcColor();
std::span<const color> InsufilmIAColor();  // of tinted windows
color RandomIAColor();

std::span<const char* const> NpcNames();  // first names
const char* RandomNpcName();
bool is_womans_name(std::string_view name, bool otherwise);  // otherwise: when it is none of these names

}  // namespace tavrelo
