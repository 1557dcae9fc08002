// The graphics card: textures, surfaces and the drawing of a list. Only the engine's drawing includes this.
// Before start_gpu() all of it does nothing and every texture is 0.
#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw_list.h"

namespace tavrelo {

bool start_gpu();  // with a current OpenGL context; false, with the reason in the log, when it cannot do what we need
void end_gpu();
bool gpu_started();

enum class texture_kind {
    picture,  // 4 bytes a pixel, premultiplied; also drawn much smaller
    field,    // 2 bytes a pixel
};
std::uint32_t make_texture(texture_kind kind, int width, int height, const std::uint8_t* pixels);
void change_texture(std::uint32_t texture, int x, int y, int width, int height, const std::uint8_t* pixels);  // a field
void drop_texture(std::uint32_t texture);    // as soon as nothing listed needs it
void delete_texture(std::uint32_t texture);  // at once: nothing listed may need it

// A picture's texture, made over several frames so that none of them is late.
class slow_texture {
  public:
    slow_texture(int width, int height, std::vector<std::uint8_t> pixels);  // takes its time; on any thread
    bool advance();                                                         // by a slice; false: it was whole already

    std::uint32_t texture = 0;  // from the first slice on; the caller's to delete

  private:
    int width_, height_;
    std::array<std::vector<std::uint8_t>, 3> sizes_;  // each half as wide and high as the one before
    int level_ = 0, row_ = 0;                         // that come next
};

constexpr std::uint32_t screen_so_far = 0xffffffff;  // in a list: a picture of what is on the canvas already

int make_surface(int width, int height);
void drop_surface(int surface);
bool surface_lost(int surface);
void begin_surface(int surface);  // from now on it has a content
std::uint32_t surface_texture(int surface);

int find_shader(std::string_view name);  // 0 when there is none or it is broken, with the place in the log

// The part of the window that the canvas fills.
struct canvas_place {
    int x = 0, y = 0, width = 1280, height = 720;  // window pixels; y from the bottom
};
inline canvas_place canvas_on_window;
inline bool canvas_is_watched = true;  // false: only surfaces are drawn on

void draw_list_now(draw_list& list);               // and forgets its quads
std::vector<std::uint8_t> read_back(int surface);  // its pixels, or those of the canvas for 0; from the upper left

}  // namespace tavrelo
