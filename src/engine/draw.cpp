/*
 * Turns calls for pictures and shapes into quads in the shared list "listed", which is drawn
 * later. A call takes the list's current state, sends its points through that state's to_target
 * and fills in the four corners the list hands it. Scopes such as clip, blend and mask open a
 * changed copy of the state and close it when they end, so they must end in the reverse order of
 * their beginning. Between begin and end of a surface, drawing goes into that surface instead.
 */
#include "engine/draw.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "engine/draw_list.h"
#include "engine/gpu.h"
#include "engine/screen.h"
#include "engine/sprite_store.h"
#include "engine/testing.h"

namespace tavrelo {

// --- Colours.

color hsv(double hue, double saturation, double value) {
    // The hue goes round once in 255 and is cut into six sectors; each part reads the same curve
    // from another start. Hue 85 at full saturation and value 255 is sector 2: the parts get at =
    // 1, 5 and 3, which gives 0, 255 and 0, pure green.
    double sector = std::fmod(hue / 255 * 6, 6), share = saturation / 255;
    auto part = [&](double from) {
        double at = std::fmod(sector + from, 6);
        return int(std::lround(value * (1 - share * std::clamp(std::min(at, 4 - at), 0.0, 1.0))));
    };
    return rgb(part(5), part(3), part(1));
}

// Mixes each of the three bytes by itself. A share outside 0 to 1 gives one of the two colours
// unchanged; halfway from 0 to 255 is 127.5, rounded to 128.
color mix(color from, color to, double share) {
    auto part = [&](int shift) {
        double first = from >> shift & 255, last = to >> shift & 255;
        return int(std::lround(first + (last - first) * std::clamp(share, 0.0, 1.0)));
    };
    return rgb(part(0), part(8), part(16));
}

// White leaves the other colour as it is, so the usual case skips the arithmetic. Otherwise the
// division drops the fraction: 128 by 128 is 64.
color multiply(color first, color second) {
    if (first == white) return second;
    if (second == white) return first;
    auto part = [&](int shift) { return int((first >> shift & 255) * (second >> shift & 255) / 255); };
    return rgb(part(0), part(8), part(16));
}

// Alpha goes into the top byte, replacing what was there. 0.5 becomes 127.5 + 0.5 = 128.
std::uint32_t with_alpha(color fill, double alpha) {
    return (fill & 0xffffff) | std::uint32_t(std::clamp(alpha, 0.0, 1.0) * 255 + 0.5) << 24;
}

// --- Places.

double placement::scale() const { return std::sqrt(std::abs(xx * yy - xy * yx)); }

// Undoes the scaling and turning first, then works out the shift. The area must not be 0: what is
// squeezed flat has no way back.
placement placement::inverse() const {
    double area = xx * yy - xy * yx;
    placement back{.xx = yy / area, .yx = -yx / area, .xy = -xy / area, .yy = xx / area};
    // Has to come before back gets its own shift. With scale 2 and shift 10, back takes 10 to 5,
    // so its shift is -5 and 10 ends at 0.
    point moved = back(x, y);
    back.x = -moved.x, back.y = -moved.y;
    return back;
}

// Scales, then turns, then shifts. Angles are in degrees and go counterclockwise on the screen,
// where y points down: at 90, the point (1, 0) lands at (0, -1), above the origin.
placement placed(double x, double y, double xscale, double yscale, double angle) {
    if (angle == 0) return {xscale, 0, x, 0, yscale, y};
    double turn = radians(angle), cosine = std::cos(turn), sine = std::sin(turn);
    return {xscale * cosine, yscale * sine, x, -xscale * sine, yscale * cosine, y};
}

// The right side works first: (a * b)(p) is a(b(p)). So state.to_target * placed(...) puts a new
// placement inside the current one.
placement placement::operator*(const placement& first) const {
    point start = (*this)(first.x, first.y);
    return {xx * first.xx + yx * first.xy, xx * first.yx + yx * first.yy, start.x,
            xy * first.xx + yy * first.xy, xy * first.yx + yy * first.yy, start.y};
}

// --- The list.

void draw_list::begin(const drawing_state& first) {
    // Indices in open_ point into states_, so both start anew together, with the first state at
    // index 0.
    forget_quads();
    uniforms.clear();
    open_.clear();
    states_.assign(1, first);
    current_ = 0;
}

// States and uniforms stay, so scopes that are open at the time keep valid indices.
void draw_list::forget_quads() {
    pictures.clear();
    letters.clear();
    shapes.clear();
    runs.clear();
}

// Remembers the state to go back to, then adds the new one. Each open() needs one close().
void draw_list::open(const drawing_state& changed) {
    open_.push_back(current_);
    change(changed);
}

// Goes back to the state from before the matching open(), however many change() calls came in
// between. With nothing open, open_.back() is undefined.
void draw_list::close() {
    current_ = open_.back();
    open_.pop_back();
}

// Adds a state instead of overwriting the current one, so what was listed under the old state is
// not affected.
void draw_list::change(const drawing_state& changed) {
    states_.push_back(changed);
    current_ = int(states_.size()) - 1;
}

// --- Pictures.

namespace {

// The place is relative to the placement; uv holds left, top, right and bottom in the texture. The
// bounds are the frame's own uv, which the drawn uv may exceed when a shader gets more room.
void add_picture(paint kind, std::uint32_t texture, const placement& to_target, const box& place, const uv_box& uv,
                 const uv_box& bounds, const look& how) {
    picture_corner* corner = listed.add_picture(kind, texture, bounds);
    // The light of a lit scope is mixed in here, as the picture is listed, so a later change of
    // light does not touch it.
    std::uint32_t tint = with_alpha(multiply(how.tint, listed.light), how.alpha);
    auto add = [&](double x, double y, float u, float v) {
        point at = to_target(x, y);
        *corner++ = {float(at.x), float(at.y), u, v, tint};
    };
    // Clockwise from the upper left, as add_form() does too.
    add(place.left, place.top, uv[0], uv[1]);
    add(place.right, place.top, uv[2], uv[1]);
    add(place.right, place.bottom, uv[2], uv[3]);
    add(place.left, place.bottom, uv[0], uv[3]);
}

placement placed_by(double x, double y, const look& how) {
    return listed.state().to_target * placed(x, y, how.xscale, how.yscale, how.angle);
}

// Records the place on the target, after all scopes, and only when notes are wanted.
void note(sprite picture, double frame, double x, double y, const look& how) {
    if (!notes_wanted()) return;
    point at = listed.state().to_target(x, y);
    note_drawn({picture, frame_number(frame, picture.frames()), at.x, at.y, how});
}

// A shader may spread a picture a little over its edges, where they are clear.
void make_room_for_shader(sprite picture, box& place, uv_box& uv) {
    constexpr double room = 10;  // px at scale 1
    // Texture per px, so that the picture keeps its size while the quad grows. For 50 px across
    // 0.2 of the texture u is 0.004, and 10 px more add 0.04.
    double u = (uv[2] - uv[0]) / place.width(), v = (uv[3] - uv[1]) / place.height();
    // An edge moves only if the frame shows less than the whole sprite on that side.
    if (place.left > -picture.origin_x()) place.left -= room, uv[0] -= float(room * u);
    if (place.top > -picture.origin_y()) place.top -= room, uv[1] -= float(room * v);
    if (place.right < picture.width() - picture.origin_x()) place.right += room, uv[2] += float(room * u);
    if (place.bottom < picture.height() - picture.origin_y()) place.bottom += room, uv[3] += float(room * v);
}

// Nothing is listed or noted when alpha is 0 or less or when there is no frame to draw.
void draw_frame(paint kind, sprite picture, double frame, double x, double y, const look& how) {
    if (how.alpha <= 0) return;
    std::uint32_t texture = 0;
    const shown_frame* shown = frame_to_draw(picture, frame, texture);
    if (!shown) return;
    note(picture, frame, x, y, how);
    box place{shown->left, shown->top, shown->right, shown->bottom};
    // A copy, since the shader's room changes it while shown->uv still serves as the bounds.
    uv_box uv = shown->uv;
    if (listed.state().shader) make_room_for_shader(picture, place, uv);
    add_picture(kind, texture, placed_by(x, y, how), place, uv, shown->uv, how);
}

}  // namespace

void draw_sprite(sprite picture, double frame, double x, double y, const look& how) {
    draw_frame(paint::picture, picture, frame, x, y, how);
}

void draw_silhouette(sprite picture, double frame, double x, double y, const look& how) {
    draw_frame(paint::silhouette, picture, frame, x, y, how);
}

// Left and top count from the sprite's upper left corner. The part's own upper left corner lands
// at x, y, and it is scaled and turned around that point; the sprite's origin plays no role there.
void draw_sprite_part(sprite picture, double frame, double left, double top, double width, double height, double x,
                      double y, const look& how) {
    if (how.alpha <= 0) return;
    std::uint32_t texture = 0;
    const shown_frame* shown = frame_to_draw(picture, frame, texture);
    if (!shown) return;
    note(picture, frame, x, y, how);
    // The part, and of it what the frame shows at all, from the sprite's origin.
    left -= picture.origin_x(), top -= picture.origin_y();
    box part =
        common_part({left, top, left + width, top + height}, {shown->left, shown->top, shown->right, shown->bottom});
    // Without overlap common_part() leaves no positive size, and there is nothing to show.
    if (part.width() <= 0 || part.height() <= 0) return;
    auto& uv = shown->uv;
    // From a distance to the origin to a place in the texture. If the frame shows 5 to 45 with uv
    // 0.1 to 0.5, then 25 is halfway and gives 0.3.
    auto u = [&](double at) {
        return float(uv[0] + (uv[2] - uv[0]) * (at - shown->left) / (shown->right - shown->left));
    };
    auto v = [&](double at) {
        return float(uv[1] + (uv[3] - uv[1]) * (at - shown->top) / (shown->bottom - shown->top));
    };
    // Measured from the part that was asked for, not from what is left of it. If the part starts
    // at 0 and the frame shows from 5 on, the picture starts at 5 and the clear strip stays empty.
    add_picture(paint::picture, texture, placed_by(x, y, how),
                {part.left - left, part.top - top, part.right - left, part.bottom - top},
                {u(part.left), v(part.top), u(part.right), v(part.bottom)}, uv, how);
}

// --- Shapes.

namespace {

// The place is the middle of the form. A line of 0 means filled; otherwise the line lies half
// inside and half outside the edge.
struct form {
    enum shape_corner::form kind;
    double x, y, half_width, half_height;
    double radius = 0, line = 0, angle = 0;
};

// The corners' colours go round, from the upper left.
void add_form(const form& what, const std::array<std::uint32_t, 4>& fills) {
    const placement& to_target = listed.state().to_target;
    placement place = to_target * placed(what.x, what.y, 1, 1, what.angle);
    // The quad must reach past the line's outer half and the soft edge. At scale 2 a line of 4
    // needs 2 + 0.5 = 2.5, which is 5 px on the target.
    double scale = to_target.scale(), margin = what.line / 2 + 1 / scale;  // px for the soft edge
    double right = what.half_width + margin, bottom = what.half_height + margin;
    shape_corner* corner = listed.add_shape();
    const std::uint32_t* fill = fills.data();
    // Lengths are passed in px of the target, so the soft edge stays as wide at any scale.
    auto px = [&](double length) { return float(length * scale); };
    for (auto [across, down] : {point{-right, -bottom}, {right, -bottom}, {right, bottom}, {-right, bottom}}) {
        point at = place(across, down);
        *corner++ = {float(at.x),          float(at.y),     px(across),    px(down),         px(what.half_width),
                     px(what.half_height), px(what.radius), px(what.line), float(what.kind), *fill++};
    }
}

void add_form(const form& what, color fill, double alpha) {
    if (alpha <= 0) return;
    std::uint32_t each = with_alpha(fill, alpha);
    add_form(what, {each, each, each, each});
}

// An area with its sides swapped gives the same form. The radius is at most half the shorter side:
// 20 becomes 5 for a box of 40 by 10.
form box_form(const box& area, double radius, double line = 0) {
    double width = std::abs(area.width()) / 2, height = std::abs(area.height()) / 2;
    return {shape_corner::rounded_box,
            area.middle().x,
            area.middle().y,
            width,
            height,
            std::clamp(radius, 0.0, std::min(width, height)),
            line};
}

// A triangle without soft edges, so that its neighbours in a strip join it.
void add_triangle(const vertex& a, const vertex& b, const vertex& c) {
    const placement& to_target = listed.state().to_target;
    shape_corner* corner = listed.add_shape();
    // A shape has four corners, so the last is given twice and the second half of the quad has no
    // area.
    for (const vertex* each : {&a, &b, &c, &c}) {
        point at = to_target(each->x, each->y);
        // Stands for the distances to all three edges, in the fields fill_triangle() uses for
        // them. It is far more than the pixel over which edges fade.
        constexpr float well_inside = 1000;
        *corner++ = {.x = float(at.x),
                     .y = float(at.y),
                     .across = well_inside,
                     .down = well_inside,
                     .half_width = well_inside,
                     .form = shape_corner::triangle,
                     .fill = with_alpha(each->fill, each->alpha)};
    }
}

}  // namespace

void fill_box(const box& area, color fill, double alpha, double radius) {
    add_form(box_form(area, radius), fill, alpha);
}

void draw_box(const box& area, color line, double alpha, double width, double radius) {
    if (width > 0) add_form(box_form(area, radius, width), line, alpha);
}

// The first two corners are the upper ones, the last two the lower ones, so the colours run from
// top to bottom.
void fill_gradient(const box& area, color top, color bottom, double top_alpha, double bottom_alpha) {
    std::uint32_t first = with_alpha(top, top_alpha), last = with_alpha(bottom, bottom_alpha);
    add_form(box_form(area, 0), {first, first, last, last});
}

void fill_ellipse(double x, double y, double xradius, double yradius, color fill, double alpha) {
    if (xradius > 0 && yradius > 0) add_form({shape_corner::ellipse, x, y, xradius, yradius}, fill, alpha);
}

void draw_ellipse(double x, double y, double xradius, double yradius, color line, double alpha, double width) {
    if (xradius > 0 && yradius > 0 && width > 0)
        add_form({shape_corner::ellipse, x, y, xradius, yradius, 0, width}, line, alpha);
}

void fill_circle(double x, double y, double radius, color fill, double alpha) {
    fill_ellipse(x, y, radius, radius, fill, alpha);
}

void draw_circle(double x, double y, double radius, color line, double alpha, double width) {
    draw_ellipse(x, y, radius, radius, line, alpha, width);
}

// A line is a filled box around its middle, turned. Its ends are straight, and a line without
// length draws nothing.
void draw_line(double x1, double y1, double x2, double y2, color line, double alpha, double width) {
    double length = std::hypot(x2 - x1, y2 - y1);
    if (length <= 0 || width <= 0) return;
    // y1 - y2 because y points down while angles go counterclockwise: a line straight up gives 90.
    double angle = std::atan2(y1 - y2, x2 - x1) * 180 / std::numbers::pi;
    add_form({shape_corner::rounded_box, (x1 + x2) / 2, (y1 + y2) / 2, length / 2, width / 2, 0, 0, angle}, line,
             alpha);
}

// Moves all three edges outwards by a pixel, where their distances fade to nothing.
void fill_triangle(const vertex& a, const vertex& b, const vertex& c) {
    const vertex* corners[] = {&a, &b, &c};
    double edges[3], around = 0;  // each opposite its corner
    for (int i = 0; i < 3; i++) {
        const vertex &from = *corners[(i + 1) % 3], &to = *corners[(i + 2) % 3];
        around += edges[i] = std::hypot(to.x - from.x, to.y - from.y);
    }
    double twice_area = std::abs((b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y));
    // A flat triangle has an inner radius near 0, by which margin is divided below.
    if (twice_area < 0.01) return;
    const placement& to_target = listed.state().to_target;
    double scale = to_target.scale(), margin = 1 / scale;
    // Growing around the centre of the inner circle moves all edges equally far. With sides 3, 4
    // and 5 that circle has radius 12 / 12 = 1, so a margin of 1 makes the triangle twice as
    // large.
    double inner_radius = twice_area / around, grown = 1 + margin / inner_radius;
    // The centre of the inner circle: each corner weighted by the length of the edge opposite.
    double x = (a.x * edges[0] + b.x * edges[1] + c.x * edges[2]) / around;
    double y = (a.y * edges[0] + b.y * edges[1] + c.y * edges[2]) / around;
    shape_corner* corner = listed.add_shape();
    for (int i : {0, 1, 2, 2}) {
        const vertex& each = *corners[i];
        point at = to_target(x + (each.x - x) * grown, y + (each.y - y) * grown);
        // Distances in px to the edges before growing. A grown corner is one px outside the two
        // edges that meet there. From the opposite edge it is the grown height less that px: in
        // the triangle of 3, 4 and 5, opposite the 5, 2.4 * 2 - 1 = 3.8.
        float far[3] = {-float(margin * scale), -float(margin * scale), -float(margin * scale)};
        far[i] += float(twice_area / edges[i] * grown * scale);
        *corner++ = {float(at.x),
                     float(at.y),
                     far[0],
                     far[1],
                     far[2],
                     0,
                     0,
                     0,
                     shape_corner::triangle,
                     with_alpha(each.fill, each.alpha)};
    }
}

// Each corner from the third on makes a triangle with the two before it; fewer than three draw
// nothing.
void fill_strip(std::span<const vertex> corners) {
    for (std::size_t i = 2; i < corners.size(); i++) add_triangle(corners[i - 2], corners[i - 1], corners[i]);
}

// --- Scopes.

drawn_at::drawn_at(double x, double y, double scale) {
    drawing_state state = listed.state();
    state.to_target = state.to_target * placed(x, y, scale, scale, 0);
    listed.open(state);
}
drawn_at::~drawn_at() { listed.close(); }

clip::clip(const box& area) {
    drawing_state state = listed.state();
    box inside{1e9, 1e9, -1e9, -1e9};  // around the area's corners, which a turned view turns
    for (auto [x, y] :
         {point{area.left, area.top}, {area.right, area.top}, {area.left, area.bottom}, {area.right, area.bottom}}) {
        point at = state.to_target(x, y);
        inside = {std::min(inside.left, at.x), std::min(inside.top, at.y), std::max(inside.right, at.x),
                  std::max(inside.bottom, at.y)};
    }
    // Clips are kept in the target's coordinates, and an inner one can only narrow the outer.
    state.clip = common_part(inside, state.clip);
    listed.open(state);
}
clip::~clip() { listed.close(); }

// The point is in the coordinates of the current state, like those given to the drawing calls.
bool in_clip(point at) { return listed.state().clip.contains(listed.state().to_target(at.x, at.y)); }

blend::blend(blend_mode mode) {
    drawing_state state = listed.state();
    state.blend = mode;
    listed.open(state);
}
blend::~blend() { listed.close(); }

// The light is kept beside the states. An inner light replaces the outer one, and shapes do not
// read it.
lit::lit(color light) : before_{std::exchange(listed.light, light)} {}
lit::~lit() { listed.light = before_; }

// Drops the placement but keeps clip, mask and blending, so only what the clip allows is covered.
// The box starts at -1 to keep its soft edge off the target and reaches beyond the largest
// surface, 4096.
static void cover_target(color fill, double alpha) {
    drawing_state state = listed.state();
    state.to_target = {};
    listed.open(state);
    // Goes round the check for alpha, because clearing a surface to alpha 0 has to draw as well.
    std::uint32_t each = with_alpha(fill, alpha);
    add_form(box_form({-1, -1, 8192, 8192}, 0), {each, each, each, each});
    listed.close();
}

// The shape raises the stencil by one where no mask around it hides it; afterwards the same places are lowered again.
void mask::begin() {
    drawing_state state = listed.state();
    state.mask = drawing_state::adds_shape;
    listed.open(state);
}

// From here on drawing shows only inside the shape. The count tells how many masks it must lie in:
// 2 inside a mask within a mask. change() keeps all of this under the one open() of begin().
void mask::shape_done() {
    drawing_state state = listed.state();
    state.mask = drawing_state::free;
    state.masks++;
    listed.change(state);
}

// Covers the whole target, with masks still counting this one, so that just the raised places are
// lowered. It must come before close(), which brings back the count outside.
mask::~mask() {
    drawing_state state = listed.state();
    state.mask = drawing_state::removes_shape;
    listed.change(state);
    cover_target(black, 1);
    listed.close();
}

shade::shade(std::string_view shader, std::span<const uniform> values) {
    drawing_state state = listed.state();
    state.shader = find_shader(shader);
    // The state keeps an index and a count, not the span, since the caller's values may be gone by
    // the time the list is drawn.
    state.first_uniform = listed.uniforms.size();
    state.uniform_count = values.size();
    listed.uniforms.insert(listed.uniforms.end(), values.begin(), values.end());
    listed.open(state);
}
shade::~shade() { listed.close(); }

void shade_screen(std::string_view shader, std::span<const uniform> values) {
    shade effect{shader, values};
    drawing_state state = listed.state();
    // The result takes the place of what is there instead of being blended with it.
    state.replace = true;
    listed.open(state);
    constexpr uv_box upside_down{0, 1, 1, 0};  // as the window's rows are
    add_picture(paint::picture, screen_so_far, {}, whole_canvas, upside_down, {0, 0, 1, 1}, {});
    listed.close();
}

// --- Surfaces.

surface::surface(int width, int height)
    : width_{std::clamp(width, 1, 4096)}, height_{std::clamp(height, 1, 4096)}, id_{make_surface(width_, height_)} {}
// An id of 0 is no surface, so there is nothing to drop.
surface::~surface() {
    if (id_) drop_surface(id_);
}
surface::surface(surface&& other) noexcept { *this = std::move(other); }
// Swaps, so what this one held goes to the other and is dropped with it.
surface& surface::operator=(surface&& other) noexcept {
    std::swap(width_, other.width_);
    std::swap(height_, other.height_);
    std::swap(id_, other.id_);
    return *this;
}

bool surface::lost() const { return surface_lost(id_); }

// Starts from a fresh state, so the placement, clip, masks and shader outside do not reach into
// the surface. Needs an end() before any outer scope closes.
void surface::begin() {
    begin_surface(id_);
    listed.open({.target = id_});
}
void surface::end() { listed.close(); }

void surface::clear(color fill, double alpha) {
    begin();
    drawing_state state = listed.state();
    // Without this, clearing with alpha 0 would be blended and leave the old picture there.
    state.replace = true;
    listed.change(state);
    cover_target(fill, alpha);
    end();
}

void surface::draw(double x, double y, const look& how) const {
    if (how.alpha <= 0 || lost()) return;
    constexpr uv_box whole{0, 0, 1, 1};
    add_picture(paint::picture, surface_texture(id_), placed_by(x, y, how), {0, 0, double(width_), double(height_)},
                whole, whole, how);
}

sprite surface::to_sprite(double origin_x, double origin_y) const {
    // What is only listed has not reached the surface yet, so it must be drawn before the pixels
    // are read.
    draw_list_now(listed);
    std::vector<std::uint8_t> pixels = read_back(id_);
    // Ensures four bytes for each pixel; if fewer came back, the rest is filled with zeros and is
    // clear.
    pixels.resize(std::size_t(width_) * std::size_t(height_) * 4);
    return sprite_from_premultiplied(width_, height_, std::move(pixels), origin_x, origin_y);
}

}  // namespace tavrelo
