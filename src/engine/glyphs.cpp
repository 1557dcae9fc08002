/*
 * Turns the letters of font files into distance fields packed on shared textures. typeface::of
 * gives the face for a font, find measures a letter once from its unscaled outline, and field_of
 * has it drawn by FreeType on first use, turned into distances and copied to a free cell. A field
 * whose texture is 0 counts as not made. tidy_fields drops all the textures between frames once
 * there are too many, after which fields are made again on demand.
 */
#include "engine/glyphs.h"

#include <fmt/format.h>
#include <ft2build.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <string>
#include FT_FREETYPE_H
#include FT_BBOX_H
#include FT_OUTLINE_H
#include FT_TRUETYPE_TABLES_H

#include "engine/files.h"
#include "engine/gpu.h"
#include "engine/log.h"

namespace tavrelo {

namespace {

// A name such as "some.ttc:2" means face 2 of that file; without a colon it is face 0. The library
// is made on the first call and kept, because the opened faces belong to it. Gives null, after a
// log line, for a file that cannot be opened or has no outlines.
FT_Face open_font(std::string name) {
    static const FT_Library library = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
    }();
    int number = 0;
    if (auto colon = name.find(':'); colon != name.npos) {
        number = std::atoi(name.c_str() + colon + 1);
        name.resize(colon);
    }
    std::string path = asset_path("fonts/" + name);
    FT_Face face = nullptr;
    if (FT_Error fault = FT_New_Face(library, path.c_str(), number, &face)) {
        const char* reason = FT_Error_String(fault);
        log_error("{}: cannot be used as a font ({})", path, reason ? reason : std::to_string(fault));
        return nullptr;
    }
    if (FT_IS_SCALABLE(face)) return face;
    log_error("{}: its letters are no outlines", path);
    FT_Done_Face(face);
    return nullptr;
}

// Fields of one size stand in rows on the last texture of that size.
struct field_texture {
    std::size_t size;
    std::uint32_t texture;
    int x = 0, y = 0, row_height = 0;
};
std::vector<field_texture> textures;
// Looked at by tidy_fields only, so the number may go above this within a frame, and no texture in
// use is taken away.
constexpr std::size_t most_textures = 12;  // of 2 MB

struct cell {
    std::uint32_t texture;
    int x, y;
};
// Fills the newest texture of the size row by row: with x at 700, a cell 400 wide would end at
// 1100, past 1024, and starts a new row. When that does not fit either, a texture is added and the
// search runs again. Neither side may exceed field_texture_size, or this would never end;
// make_field checks it.
cell find_cell(std::size_t size, int width, int height) {
    auto last = std::find_if(textures.rbegin(), textures.rend(), [&](auto& each) { return each.size == size; });
    if (last != textures.rend()) {
        if (last->x + width > field_texture_size) last->x = 0, last->y += last->row_height, last->row_height = 0;
        if (last->y + height <= field_texture_size) {
            cell found{last->texture, last->x, last->y};
            last->x += width;
            last->row_height = std::max(last->row_height, height);
            return found;
        }
    }
    textures.push_back({size, make_texture(texture_kind::field, field_texture_size, field_texture_size, nullptr)});
    return find_cell(size, width, height);
}

// How far each pixel is from the nearest one that began with a distance, in steps to the eight neighbours.
class distance_map {
  public:
    using distance = std::int16_t;  // shorts are quickest here
    static constexpr distance pixel = 32;

    void begin(int width, int height, distance everywhere) {
        row_ = width + 2, height_ = height;  // a border saves asking where the edges are
        distances_.assign(std::size_t(row_) * std::size_t(height + 2), everywhere);
    }
    distance* row(int y) { return &distances_[std::size_t(y + 1) * std::size_t(row_) + 1]; }

    // Distances travel down and to the right in the first pass, up and to the left in the second.
    // pull must come first in a row, because the loop along the row passes its results on.
    void spread(distance diagonal) {
        int width = row_ - 2;
        for (int y = 0; y < height_; y++) {
            distance* here = row(y);
            pull(here, row(y - 1), diagonal);
            for (int x = 0; x < width; x++) here[x] = std::min<distance>(here[x], here[x - 1] + pixel);
        }
        for (int y = height_ - 1; y >= 0; y--) {
            distance* here = row(y);
            pull(here, row(y + 1), diagonal);
            for (int x = width - 1; x >= 0; x--) here[x] = std::min<distance>(here[x], here[x + 1] + pixel);
        }
    }

  private:
    void pull(distance* __restrict here, const distance* beside, distance diagonal) const {
        for (int x = 0; x < row_ - 2; x++) {
            distance corner = std::min(beside[x - 1], beside[x + 1]) + diagonal;
            here[x] = std::min(here[x], std::min<distance>(beside[x] + pixel, corner));
        }
    }

    std::vector<distance> distances_;
    int row_ = 0, height_ = 0;
};

// The reach is 6 * 32 = 192 each way, spread over a byte: -192 becomes 0, 0 becomes 127 and 192
// becomes 255. Distances further off are cut to these ends.
std::uint8_t field_value(int inside) {
    constexpr int reach = int(field_reach * distance_map::pixel);
    return std::uint8_t((std::clamp(inside, -reach, reach) + reach) * 255 / (2 * reach));
}

// Two values a pixel: how far inside the letter it is, and the same as if a square had drawn round it outside, which
// gives outlines their corners. (left, top) is where the ink begins.
void write_field(const FT_Bitmap& ink, int left, int top, int width, int height, std::vector<std::uint8_t>& field) {
    using distance = distance_map::distance;
    constexpr distance pixel = distance_map::pixel, far = 10000, diagonal = distance(pixel * 1.41421);
    static distance_map outside, square, inside;
    outside.begin(width, height, far), square.begin(width, height, far), inside.begin(width, height, -pixel / 2);
    for (int y = 0; y < int(ink.rows); y++)
        for (int x = 0; x < int(ink.width); x++) {
            int covered = ink.buffer[y * ink.pitch + x];
            // From the pixel's middle to the edge that crosses it.
            auto beyond = distance(pixel / 2 - covered * pixel / 255);
            // beyond is -16 for a full pixel, whose middle lies half a pixel inside, and 0 for one
            // covered 128 of 255. Pixels without ink keep far here and get their distance from
            // spread; for inside it is the full pixels that wait for it. A full pixel beside an
            // empty one then gets -16 + 32 = 16.
            if (covered > 0) outside.row(top + y)[left + x] = square.row(top + y)[left + x] = beyond;
            inside.row(top + y)[left + x] = covered < 255 ? distance(-beyond) : far;
        }
    outside.spread(diagonal), square.spread(pixel), inside.spread(diagonal);

    field.resize(std::size_t(width) * std::size_t(height) * 2);
    std::uint8_t* next = field.data();
    for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++) {
            int depth = inside.row(y)[x];
            bool in_ink = outside.row(y)[x] < 0;
            *next++ = field_value(in_ink ? depth : -outside.row(y)[x]);
            *next++ = field_value(in_ink ? depth : -square.row(y)[x]);
        }
}

void find_ends(glyph& letter, const FT_GlyphSlot drawn, double em, double lean) {
    constexpr float nowhere = 100;
    std::array<float, glyph::bands> left_ends;
    left_ends.fill(nowhere), letter.right_ends.fill(-nowhere);
    const FT_Bitmap& ink = drawn->bitmap;
    for (int y = 0; y < int(ink.rows); y++) {
        const std::uint8_t *row = ink.buffer + y * ink.pitch, *end = row + ink.width;
        const std::uint8_t* first = std::find_if(row, end, [](int covered) { return covered > 0; });
        if (first == end) continue;
        while (!end[-1]) end--;
        double down = (y - drawn->bitmap_top + 0.5) / em;
        auto place = [&](const std::uint8_t* at) {
            return float((drawn->bitmap_left + (at - row)) / em + lean * down);
        };
        constexpr double highest = -0.9, lowest = 0.3;
        // The eight bands of 0.15 em run from 0.9 em above the line to 0.3 em below. With em 24
        // and bitmap_top 17, row 0 lies at -16.5 / 24 = -0.69 em and falls into band 1; rows
        // beyond the ends count to the outer bands.
        auto band = std::size_t(std::clamp((down - highest) / (lowest - highest), 0.0, 0.999) * glyph::bands);
        left_ends[band] = std::min(left_ends[band], place(first));
        letter.right_ends[band] = std::max(letter.right_ends[band], place(end));
    }
    for (int band = 0; band < glyph::bands; band++)
        letter.left_ends[std::size_t(band)] = *std::min_element(left_ends.begin() + std::max(band - 1, 0),
                                                                left_ends.begin() + std::min(band + 2, glyph::bands));
}

// Faces that differ in their size only share the letters.
std::map<std::vector<std::string_view>, typeface>& typefaces() {
    static std::map<std::vector<std::string_view>, typeface> opened;
    return opened;
}

}  // namespace

typeface& typeface::of(const font& face) {
    static std::map<const font*, typeface*> known;
    typeface*& found = known[&face];
    if (!found) {
        std::vector<std::string_view> files;
        for (const char* name : face.files)
            if (name) files.push_back(name);
        // A map does not move its elements, so the pointer stays good. The keys only view the
        // names, and known goes by the font's address, so fonts and their names must outlive both
        // maps.
        found = &typefaces().try_emplace(files, face).first->second;
    }
    return *found;
}

typeface::typeface(const font& face) {
    for (const char* name : face.files)
        if (name)
            if (FT_Face file = open_font(name)) files_.push_back(file);
    if (files_.empty()) return;
    FT_Face first = files_[0];
    double em = first->units_per_EM;
    ascent = first->ascender / em;
    line_height = first->height / em;
    // italicAngle is in 1/65536 degree and negative for a lean to the right: -12 degrees give a
    // lean of about 0.21.
    if (auto* post = static_cast<TT_Postscript*>(FT_Get_Sfnt_Table(first, FT_SFNT_POST)))
        lean = std::tan(-double(post->italicAngle) / 65536 * 3.14159265 / 180);
}

// The entry is made before the files are asked, so a letter that cannot be had is looked for once
// and stays blank. References into an unordered_map survive its growth, which lets latin_ hold
// pointers to them.
const glyph& typeface::find_other(char32_t letter) {
    auto [found, is_new] = glyphs_.try_emplace(letter);
    glyph& made = found->second;
    if (!is_new) return made;
    if (letter < latin_.size()) latin_[letter] = &made;
    for (FT_Face file : files_) {
        made.index = FT_Get_Char_Index(file, letter);
        // The last file is used even without the letter: its glyph 0 is the font's sign for a
        // missing one.
        if (!made.index && file != files_.back()) continue;
        if (FT_Load_Glyph(file, made.index, FT_LOAD_NO_SCALE | FT_LOAD_NO_HINTING)) break;
        float em = file->units_per_EM;
        made.advance = float(file->glyph->metrics.horiAdvance) / em;
        FT_Outline& outline = file->glyph->outline;
        if (!outline.n_points) break;
        // Takes the lean out before measuring: with a lean of 0.2, a point 0.7 em up moves 0.14 em
        // left. FreeType's y runs upwards, hence the turned signs of top and bottom.
        FT_Matrix upright{0x10000, FT_Fixed(-lean * 0x10000), 0, 0x10000};
        FT_Outline_Transform(&outline, &upright);
        FT_BBox ink;
        FT_Outline_Get_BBox(&outline, &ink);
        made.left = float(ink.xMin) / em, made.right = float(ink.xMax) / em;
        made.top = float(-ink.yMax) / em, made.bottom = float(-ink.yMin) / em;
        made.left_ends.fill(made.left), made.right_ends.fill(made.right);
        made.file = file;
        break;
    }
    return made;
}

const glyph::field& typeface::make_field(glyph& letter, std::size_t size) {
    glyph::field& made = letter.fields[size];
    if (!gpu_started()) return made;
    // From the pen to the corners, the leaning sides included.
    double em = field_sizes[size], margin = field_reach / em;
    int left = int(std::floor((letter.left - margin - lean * (letter.bottom + margin)) * em));
    int right = int(std::ceil((letter.right + margin - lean * (letter.top - margin)) * em));
    int top = int(std::floor((letter.top - margin) * em)), bottom = int(std::ceil((letter.bottom + margin) * em));
    int width = right - left, height = bottom - top;
    FT_Face file = letter.file;
    FT_Set_Pixel_Sizes(file, 0, FT_UInt(em));
    if (std::max(width, height) > field_texture_size ||
        FT_Load_Glyph(file, letter.index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) ||
        FT_Render_Glyph(file->glyph, FT_RENDER_MODE_NORMAL)) {
        letter.file = nullptr;
        return made;
    }
    find_ends(letter, file->glyph, em, lean);
    static std::vector<std::uint8_t> field;
    write_field(file->glyph->bitmap, file->glyph->bitmap_left - left, -file->glyph->bitmap_top - top, width, height,
                field);
    cell place = find_cell(size, width, height);
    change_texture(place.texture, place.x, place.y, width, height, field.data());
    made = {place.texture, float(place.x - left) / field_texture_size, float(place.y - top) / field_texture_size};
    return made;
}

void tidy_fields() {
    if (textures.size() <= most_textures) return;
    for (auto& each : textures) drop_texture(each.texture);
    forget_fields();
}

void forget_fields() {
    // Deletes nothing on the card: tidy_fields has queued the textures before, and with a lost
    // card they are gone anyway. The letters keep their measures.
    textures.clear();
    for (auto& [files, opened] : typefaces())
        for (auto& [letter, each] : opened.glyphs_) each.fields = {};
}

}  // namespace tavrelo
