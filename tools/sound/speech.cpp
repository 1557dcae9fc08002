#include "recipe.h"
namespace tavrelo {
std::vector<recipe> speech_recipes(const std::string&) { return {}; }
}  // namespace tavrelo
