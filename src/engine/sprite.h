// Pictures by name.
//
// What a sprite measures is always known. Its pixels come with its group (one for each place, one for each car model,
// one shared) when the group is first drawn or touched, and leave again when nobody has drawn it for a while and no
// room holds it; sooner when the memory is wanted for others.
#pragma once
#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>

namespace tavrelo {

// sprite spr_button = "spr_button"; a sprite without a name draws nothing.
class sprite {
  public:
    constexpr sprite() = default;
    template <std::size_t length>
    consteval sprite(const char (&name)[length]) : name_{name}, key_{key_of({name, length - 1})} {}

    // For names put together while the game runs. The name may be unknown: see exists().
    static sprite named(std::string_view name);

    constexpr explicit operator bool() const { return key_ != 0; }
    constexpr bool operator==(const sprite& other) const { return key_ == other.key_; }
    constexpr const char* name() const { return name_; }
    constexpr std::uint32_t key() const { return key_; }

    bool exists() const;
    // One frame, in pixels at scale 1; 0 for an unknown sprite.
    double width() const;
    double height() const;
    double origin_x() const;
    double origin_y() const;
    int frames() const;  // at least 1 for a sprite that exists

  private:
    static constexpr std::uint32_t key_of(std::string_view name) {
        std::uint32_t key = 2166136261u;
        for (char letter : name) key = (key ^ std::uint8_t(letter)) * 16777619u;
        return name.empty() ? 0 : key;
    }

    const char* name_ = "";
    std::uint32_t key_ = 0;
};

// Sprites made while the game runs, from a player's file or from pixels (red, green, blue, alpha; not premultiplied).
// A file that is no PNG, damaged or larger than 4096 pixels a side gives an empty sprite and a line in the log.
sprite sprite_from_png(const std::string& path, double origin_x = 0, double origin_y = 0);
sprite sprite_from_pixels(int width, int height, const std::uint8_t* pixels, double origin_x = 0, double origin_y = 0);
void release_sprite(sprite made);

// Groups are loaded on demand; a curtain is the time to load one ahead.
void hold_group(std::string_view group);     // load now and keep
void release_group(std::string_view group);  // may leave memory when not drawn any more
bool group_loaded(std::string_view group);
int loaded_texture_bytes();

}  // namespace tavrelo
