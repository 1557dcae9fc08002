// How often the program has asked for memory: a steady frame never does.
#pragma once
#include <cstddef>

namespace tavrelo {

std::size_t allocations();

}  // namespace tavrelo
