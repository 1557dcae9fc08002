// What the engine's drawing asks of the sprites.
#pragma once
#include "engine/draw_list.h"
#include "engine/picture_file.h"
#include "engine/sprite.h"

namespace tavrelo {

// A frame's visible part: its place from the sprite's origin, at scale 1, and on its texture.
struct shown_frame {
    float left, top, right, bottom;
    uv_box uv;
    int group;  // of the page
    int page;
};

// The shape of a frame, for many questions at once. Places are pixels at scale 1, from the sprite's origin.
class frame_shape {
  public:
    frame_shape(sprite picture, double frame);
    bool solid(point at);
    const box& around() const { return around_; }  // nothing lies beyond it; empty for an unknown sprite

  private:
    bool find_page();

    sprite picture_;
    double number_;
    box around_;
    const picture_page* page_ = nullptr;  // once somebody asked for a point
    const picture_frame* frame_ = nullptr;
    double detail_ = 1;
};

int frame_number(double frame, int count);  // a number past the end begins anew
// Brings the pixels when they are not there. Nothing for a sprite or a frame without pixels.
const shown_frame* frame_to_draw(sprite picture, double frame, std::uint32_t& texture);

// Takes pixels that are premultiplied already.
sprite sprite_from_premultiplied(int width, int height, std::vector<std::uint8_t> pixels, double origin_x,
                                 double origin_y);

void rest_groups();             // after each frame: groups that nobody has drawn for a while leave
void leave_groups_behind();     // the room changes
void forget_sprite_textures();  // the graphics card has gone

}  // namespace tavrelo
