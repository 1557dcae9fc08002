// Drawing. Everything is drawn anew each frame, in the order of the calls: in room coordinates from an object's
// draw handlers, on the 1280 x 720 canvas from draw_screen().
#pragma once
#include <initializer_list>
#include <span>
#include <string_view>

#include "engine/geometry.h"
#include "engine/sprite.h"

namespace tavrelo {

// Red + 256 x green + 65536 x blue.
using color = std::uint32_t;
constexpr color rgb(int red, int green, int blue) { return color(red | green << 8 | blue << 16); }
constexpr color black = 0;
constexpr color white = 0xffffff;
color hsv(double hue, double saturation, double value);  // each 0..255
color mix(color from, color to, double share);
color multiply(color first, color second);  // as light falls on paint

constexpr double canvas_width = 1280;
constexpr double canvas_height = 720;
constexpr box whole_canvas{0, 0, canvas_width, canvas_height};

// How a picture is drawn. Angles are degrees, counter-clockwise, about the sprite's origin; a negative scale mirrors;
// opacity is held within 0..1.
struct look {
    double xscale = 1;
    double yscale = 1;
    double angle = 0;
    color tint = white;  // multiplies the picture's colours
    double alpha = 1;
};

// A frame number past the end begins anew; its fraction does not count.
void draw_sprite(sprite picture, double frame, double x, double y, const look& how = {});
// The rectangle of the frame that begins at (left, top), with its upper left corner at (x, y).
void draw_sprite_part(sprite picture, double frame, double left, double top, double width, double height, double x,
                      double y, const look& how = {});
// The sprite's shape in one flat colour.
void draw_silhouette(sprite picture, double frame, double x, double y, const look& how);

// Shapes. An outline has a width in pixels and lies on the edge.
void fill_box(const box& area, color fill, double alpha = 1, double radius = 0);
void draw_box(const box& area, color line, double alpha = 1, double width = 1, double radius = 0);
void fill_gradient(const box& area, color top, color bottom, double top_alpha = 1, double bottom_alpha = 1);
void fill_ellipse(double x, double y, double xradius, double yradius, color fill, double alpha = 1);
void draw_ellipse(double x, double y, double xradius, double yradius, color line, double alpha = 1, double width = 1);
void fill_circle(double x, double y, double radius, color fill, double alpha = 1);
void draw_circle(double x, double y, double radius, color line, double alpha = 1, double width = 1);
void draw_line(double x1, double y1, double x2, double y2, color line, double alpha = 1, double width = 1);

struct vertex {
    double x, y;
    color fill = white;
    double alpha = 1;
};
void fill_triangle(const vertex& a, const vertex& b, const vertex& c);
void fill_strip(std::span<const vertex> corners);  // each corner from the third on closes a triangle

// What follows is drawn with its origin at (x, y), scaled, until the scope ends. Such places nest.
class drawn_at {
  public:
    drawn_at(double x, double y, double scale = 1);
    ~drawn_at();
    drawn_at(const drawn_at&) = delete;
};

// What follows is drawn only inside the area, until the scope ends. Areas nest. in_clip() is the pointer's side of it.
class clip {
  public:
    explicit clip(const box& area);
    ~clip();
    clip(const clip&) = delete;
};
bool in_clip(point at);

// How what follows mixes with what is there, until the scope ends.
enum class blend_mode {
    normal,
    add,    // light
    erase,  // takes away what is there
};
class blend {
  public:
    explicit blend(blend_mode mode);
    ~blend();
    blend(const blend&) = delete;
};

// Pictures that follow stand in light of this colour, until the scope ends: it multiplies their own colours. A scope
// inside another one counts alone.
class lit {
  public:
    explicit lit(color light);
    ~lit();
    lit(const lit&) = delete;

  private:
    color before_;
};

// A picture cut by another one's shape: { mask cut{[&] { draw the shape }}; draw what shows only inside it; }
// The shape counts where its opacity is above one half, and is not drawn itself.
class mask {
  public:
    template <class Draw>
    explicit mask(Draw&& draw_shape) {
        begin();
        draw_shape();
        shape_done();
    }
    ~mask();
    mask(const mask&) = delete;

  private:
    static void begin();
    static void shape_done();
};

// An off-screen picture to draw on. Its content may be lost (the window was moved to another screen, say): draw it
// again whenever lost() says so. Coordinates begin at its upper left corner.
class surface {
  public:
    surface(int width, int height);  // at most 4096
    ~surface();
    surface(surface&&) noexcept;
    surface& operator=(surface&&) noexcept;

    int width() const { return width_; }
    int height() const { return height_; }
    bool lost() const;
    template <class Draw>
    void draw_on(Draw&& draw_content) {
        begin();
        draw_content();
        end();
    }
    void clear(color fill = black, double alpha = 0);
    void draw(double x, double y, const look& how = {}) const;
    sprite to_sprite(double origin_x = 0, double origin_y = 0) const;

  private:
    void begin();
    void end();

    int width_ = 0, height_ = 0;
    int id_ = 0;
};

// A fragment program for what is drawn until the scope ends: shaders/NAME.frag defines vec4 shaded(), the premultiplied
// colour of a pixel. color_at(v_uv) is what would be drawn without it. Of a picture it can also look at places nearby:
// texel() is the way to the next pixel, u_uvBounds the left, top, right and bottom end of the frame. A program that is
// missing or does not compile is named in the log, with the line, and everything is drawn as if it were not there.
struct uniform {
    const char* name;
    float value;
};
class shade {
  public:
    shade(std::string_view shader, std::span<const uniform> values);
    shade(std::string_view shader, std::initializer_list<uniform> values)
        : shade(shader, std::span{values.begin(), values.size()}) {}
    ~shade();
    shade(const shade&) = delete;
};
// The same for all that the frame shows so far.
void shade_screen(std::string_view shader, std::span<const uniform> values = {});

}  // namespace tavrelo
