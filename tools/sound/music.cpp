#include "recipe.h"

namespace tavrelo {

std::vector<recipe> music_recipes(const std::string&) { return {}; }

}  // namespace tavrelo
