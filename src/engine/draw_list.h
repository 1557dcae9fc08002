// What a frame draws, listed before the graphics card sees it: quads by their corners, and the runs of quads that one
// call can draw. Only the engine's drawing includes this.
#pragma once
#include <algorithm>
#include <array>
#include <cstdint>
#include <vector>

#include "engine/draw.h"

namespace tavrelo {

// From one plane to another: moved, scaled and turned.
struct placement {
    double xx = 1, yx = 0, x = 0;
    double xy = 0, yy = 1, y = 0;

    point operator()(double px, double py) const { return {xx * px + yx * py + x, xy * px + yy * py + y}; }
    placement operator*(const placement& first) const;  // both, one after the other
    double scale() const;
    placement inverse() const;
};
// Scaled, turned by an angle in degrees counter-clockwise, and moved to (x, y).
placement placed(double x, double y, double xscale, double yscale, double angle);

enum class paint : std::uint8_t {
    picture,
    silhouette,  // a picture's shape in the tint
    letter,
    shape,
};

// Colours are red, green, blue, opacity from the lowest byte on; not premultiplied.
std::uint32_t with_alpha(color fill, double alpha);

struct picture_corner {
    float x, y, u, v;
    std::uint32_t tint;
};

struct letter_corner {
    float x, y, u, v;
    std::uint32_t fill, outline;
    float reach;          // px that the whole range of the distance field spans at this size
    float outline_width;  // px
};

// Covers what lies inside a form around (0, 0); across and down are the corner's own place on it. For a triangle
// across, down and half_width are the corner's distances from the three edges.
struct shape_corner {
    enum form { rounded_box, ellipse, triangle };
    float x, y;
    float across, down, half_width, half_height;
    float radius, line;  // line: width of an outline, 0 filled
    float form;
    std::uint32_t fill;
};

// The corners go round, from the upper left. The space stays from frame to frame.
template <class Corner>
class quad_list {
  public:
    Corner* add() {
        if (used_ == corners_.size()) corners_.resize(std::max<std::size_t>(4096, used_ * 2));
        used_ += 4;
        return &corners_[used_ - 4];
    }
    void clear() { used_ = 0; }
    std::uint32_t count() const { return std::uint32_t(used_ / 4); }
    const Corner* data() const { return corners_.data(); }
    std::size_t bytes() const { return used_ * sizeof(Corner); }

  private:
    std::vector<Corner> corners_;
    std::size_t used_ = 0;
};

// All that the open scopes have set.
struct drawing_state {
    enum masking { free, adds_shape, removes_shape };

    placement to_target;             // from the coordinates of the calls to the canvas or the surface
    int target = 0;                  // a surface, 0 the screen
    box clip{-1e9, -1e9, 1e9, 1e9};  // on the target
    blend_mode blend = blend_mode::normal;
    bool replace = false;  // does not mix at all
    masking mask = free;
    int masks = 0;  // nested
    int shader = 0;
    std::size_t first_uniform = 0, uniform_count = 0;
};

using uv_box = std::array<float, 4>;  // left, top, right, bottom

struct run {
    paint kind;
    std::uint32_t first, count;  // quads of its kind's list
    std::uint32_t texture;
    int state;
    uv_box bounds;  // of the picture's frame, for shaders
};

class draw_list {
  public:
    draw_list() { begin({}); }
    void begin(const drawing_state& first);  // a new frame
    void forget_quads();                     // they have been drawn; the scopes stay open

    const drawing_state& state() const { return states_[std::size_t(current_)]; }
    void open(const drawing_state& changed);  // holds until close()
    void close();
    void change(const drawing_state& changed);  // instead of the present one

    picture_corner* add_picture(paint kind, std::uint32_t texture, const uv_box& bounds) {
        extend(kind, pictures.count(), texture, bounds);
        return pictures.add();
    }
    letter_corner* add_letter(std::uint32_t texture) {
        extend(paint::letter, letters.count(), texture, {});
        return letters.add();
    }
    shape_corner* add_shape() {
        extend(paint::shape, shapes.count(), 0, {});
        return shapes.add();
    }

    quad_list<picture_corner> pictures;
    quad_list<letter_corner> letters;
    quad_list<shape_corner> shapes;
    std::vector<run> runs;
    std::vector<uniform> uniforms;
    color light = white;  // on pictures; part of their corners' tint, so that it does not end a run
    const drawing_state& state_of(const run& which) const { return states_[std::size_t(which.state)]; }

  private:
    void extend(paint kind, std::uint32_t first, std::uint32_t texture, const uv_box& bounds) {
        if (!runs.empty()) {
            run& last = runs.back();
            if (last.kind == kind && last.texture == texture && last.state == current_ &&
                (!state().shader || last.bounds == bounds)) {
                last.count++;
                return;
            }
        }
        runs.push_back({kind, first, 1, texture, current_, bounds});
    }

    std::vector<drawing_state> states_;
    std::vector<int> open_;
    int current_ = 0;
};
inline draw_list listed;

// For the tests' lists of what was drawn (screen.h).
bool notes_wanted();
void note_drawn(const struct drawn_text& text);
void note_drawn(const struct drawn_sprite& picture);

}  // namespace tavrelo
