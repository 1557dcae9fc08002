// Letters as distance fields: how far each point of a small picture is from the letter's edge. One such picture gives
// sharp letters in many sizes, and their outlines too. Only the engine's text includes this.
#pragma once
#include <array>
#include <cstdint>
#include <unordered_map>
#include <vector>

#include "engine/text.h"

struct FT_FaceRec_;

namespace tavrelo {

// Fields are made in a few sizes: px of the field for an em, the height of the face.
constexpr std::array<double, 3> field_sizes{24, 48, 96};
constexpr double field_reach = 6;  // px of the field around the letter's edge in which it knows the distance
constexpr int field_texture_size = 1024;

// Measures are in ems. x runs from the pen to the right, y from the line of writing downwards. When the face leans, the
// sides of its letters lean too.
struct glyph {
    float advance = 0;
    float left = 0, top = 0, right = 0, bottom = 0;  // of the ink
    FT_FaceRec_* file = nullptr;                     // none: there is no ink
    std::uint32_t index = 0;                         // in the file

    // Where the ink begins and ends at several heights; the left ends look up and down a little. Until the first field
    // is made, as if the letter were a box.
    static constexpr int bands = 8;
    std::array<float, bands> left_ends{}, right_ends{};

    struct field {
        std::uint32_t texture = 0;
        float u = 0, v = 0;  // of the pen
    };
    std::array<field, field_sizes.size()> fields{};
};

class typeface {
  public:
    explicit typeface(const font& face);
    static typeface& of(const font& face);

    double ascent = 1, line_height = 1.3;  // em
    double lean = 0;                       // of the letters, to the right for each em upwards

    const glyph& find(char32_t letter) {
        if (letter < latin_.size() && latin_[letter]) return *latin_[letter];
        return find_other(letter);
    }
    const glyph::field& field_of(const glyph& letter, std::size_t size) {
        const glyph::field& found = letter.fields[size];
        return found.texture ? found : make_field(const_cast<glyph&>(letter), size);
    }

  private:
    const glyph& find_other(char32_t letter);
    const glyph::field& make_field(glyph& letter, std::size_t size);

    std::vector<FT_FaceRec_*> files_;
    std::array<const glyph*, 256> latin_{};
    std::unordered_map<char32_t, glyph> glyphs_;
    friend void forget_fields();
};

void tidy_fields();    // before a frame: begins anew when the textures are full
void forget_fields();  // the graphics card has gone

}  // namespace tavrelo
