// Lets games run and objects be tested before the drawing has landed: whatever it defines replaces these.
#include <algorithm>

#include "engine/room.h"
#include "engine/screen.h"
#include "engine/testing.h"

#define WEAK __attribute__((weak))

namespace tavrelo {

WEAK bool open_screen(screen_kind, const std::string&) { return true; }
WEAK void close_screen() {}
WEAK SDL_Window* screen_window() { return nullptr; }
WEAK void begin_frame() {}
WEAK void draw_in_room() {}
WEAK void draw_on_canvas() {}
WEAK void end_frame() {}
WEAK point window_to_canvas(point at) { return at; }
WEAK point canvas_to_room(point at) {
    return {view.x + at.x * view.width / canvas_width, view.y + at.y * view.height / canvas_height};
}
WEAK point room_to_canvas(point at) {
    return {(at.x - view.x) * canvas_width / view.width, (at.y - view.y) * canvas_height / view.height};
}
WEAK void list_drawn(bool) {}
WEAK const std::vector<drawn_text>& drawn_texts() {
    static std::vector<drawn_text> none;
    return none;
}
WEAK const std::vector<drawn_sprite>& drawn_sprites() {
    static std::vector<drawn_sprite> none;
    return none;
}
WEAK bool save_screenshot(const std::string&) { return false; }

WEAK sprite sprite::named(std::string_view name) {
    sprite made;
    made.key_ = key_of(name);
    return made;
}
WEAK bool sprite::exists() const { return false; }
WEAK double sprite::width() const { return 0; }
WEAK double sprite::height() const { return 0; }
WEAK double sprite::origin_x() const { return 0; }
WEAK double sprite::origin_y() const { return 0; }
WEAK int sprite::frames() const { return 0; }
WEAK bool solid_at(sprite, double, double, double) { return false; }
WEAK opaque_box opaque_part(sprite, double) { return {}; }

WEAK color hsv(double, double, double value) { return rgb(int(value), int(value), int(value)); }
WEAK color mix(color from, color to, double share) { return share < 0.5 ? from : to; }
WEAK void draw_sprite(sprite, double, double, double, const look&) {}
WEAK void draw_sprite_part(sprite, double, double, double, double, double, double, double, const look&) {}
WEAK void draw_silhouette(sprite, double, double, double, const look&) {}
WEAK void fill_box(const box&, color, double, double) {}
WEAK void draw_box(const box&, color, double, double, double) {}
WEAK void fill_gradient(const box&, color, color, double, double) {}
WEAK void fill_ellipse(double, double, double, double, color, double) {}
WEAK void draw_ellipse(double, double, double, double, color, double, double) {}
WEAK void fill_circle(double, double, double, color, double) {}
WEAK void draw_circle(double, double, double, color, double, double) {}
WEAK void draw_line(double, double, double, double, color, double, double) {}
WEAK void fill_triangle(const vertex&, const vertex&, const vertex&) {}
WEAK void fill_strip(std::span<const vertex>) {}
WEAK clip::clip(const box&) {}
WEAK clip::~clip() {}
WEAK bool in_clip(double, double) { return true; }
WEAK blend::blend(blend_mode) {}
WEAK blend::~blend() {}
WEAK mask::~mask() {}
WEAK void mask::begin() {}
WEAK void mask::shape_done() {}
WEAK shade::shade(std::string_view, std::initializer_list<uniform>) {}
WEAK shade::~shade() {}

WEAK void draw_text(double, double, std::string_view, const text_look&) {}
WEAK double text_width(std::string_view text, const text_look& how) { return 10.0 * text.size() * how.xscale; }
WEAK double text_height(std::string_view, const text_look& how) { return 20 * how.yscale; }

}  // namespace tavrelo
