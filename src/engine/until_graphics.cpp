// Lets games run before text has landed: whatever it defines replaces these.
#include "engine/text.h"

#define WEAK __attribute__((weak))

namespace tavrelo {

WEAK void draw_text(double, double, std::string_view, const text_look&) {}
WEAK double text_width(std::string_view text, const text_look& how) { return 10.0 * text.size() * how.xscale; }
WEAK double text_height(std::string_view, const text_look& how) { return 20 * how.yscale; }

}  // namespace tavrelo
