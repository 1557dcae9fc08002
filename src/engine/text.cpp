#include "engine/text.h"

#include <algorithm>
#include <cmath>

#include "engine/draw_list.h"
#include "engine/game.h"
#include "engine/glyphs.h"
#include "engine/gpu.h"
#include "engine/system.h"
#include "engine/testing.h"

namespace tavrelo {

namespace {

const font* face_of(const text_look& how) { return how.face ? how.face : the_game().default_font; }

// The first letter of a text that is not empty, taken off it. Bytes that are no UTF-8 count as a letter each.
char32_t take_letter(std::string_view& text) {
    auto byte = [&](std::size_t at) { return std::uint8_t(text[at]); };
    char32_t letter = byte(0);
    std::size_t length = 1;
    if (letter >= 0xc0) {
        std::size_t wanted = letter >= 0xf0 ? 4 : letter >= 0xe0 ? 3 : 2;
        char32_t joined = letter & (0x7f >> wanted);
        while (length < wanted && length < text.size() && (byte(length) & 0xc0) == 0x80)
            joined = joined << 6 | (byte(length++) & 0x3f);
        if (length == wanted) letter = joined;
        else length = 1;
    }
    text.remove_prefix(length);
    return letter;
}

bool breaks_anywhere(char32_t letter) { return letter >= 0x2e80 && letter < 0x1f000; }
bool ends_something(char32_t letter) {
    return std::u32string_view{U"、。，．：；！？）」』】〉》…ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ"}.find(letter) !=
           std::u32string_view::npos;
}

// French sets a blank before these, at which no line breaks.
bool stands_apart(std::string_view rest) { return rest.find_first_of("!?:;") == 0; }

struct text_line {
    std::string_view text;
    double width = 0;  // em
};

// Takes a line off the text: up to its end or, with a width in ems, up to the last place where it may break.
text_line take_line(std::string_view& text, typeface& face, double most) {
    text_line line, whole;  // up to the last break, and up to here
    std::string_view rest = text;
    std::size_t next = 0;  // where the next line begins after that break
    auto read = [&] { return text.size() - rest.size(); };
    char32_t before = 0;
    while (!rest.empty() && rest[0] != '\n') {
        std::size_t here = read();
        char32_t letter = take_letter(rest);
        if (most > 0 && !(letter == ' ' && stands_apart(rest))) {
            if (letter == ' ' && before != ' ') line = {text.substr(0, here), whole.width};
            if (letter == ' ') next = read();
            else if (here && breaks_anywhere(letter) && !ends_something(letter) && before != ' ')
                line = {text.substr(0, here), whole.width}, next = here;
        }
        whole.width += face.find(letter).advance;
        if (most > 0 && letter != ' ' && whole.width > most && next) {
            text.remove_prefix(next);
            return line;
        }
        before = letter;
    }
    whole.text = text.substr(0, read());
    text.remove_prefix(std::min(read() + 1, text.size()));
    return whole;
}

class text_layout {
  public:
    text_layout(const font& named, const text_look& how)
        : face{typeface::of(named)}, em_width{named.size * how.xscale} {
        em_height = named.size * how.yscale;
        line_height = how.line_height > 0 && em_height != 0 ? how.line_height / std::abs(em_height) : face.line_height;
        most = how.wrap > 0 ? how.wrap / std::abs(em_width) : 0;
    }
    text_line take_line(std::string_view& text) { return tavrelo::take_line(text, face, most); }

    typeface& face;
    double em_width, em_height;  // px
    double line_height, most;    // em
};

struct text_size {
    double width = 0, height = 0;  // em
};
text_size measure(text_layout& layout, std::string_view text) {
    text_size size;
    do {
        size.width = std::max(size.width, layout.take_line(text).width);
        size.height += layout.line_height;
    } while (!text.empty());
    return size;
}

constexpr double share_before(halign align) { return align == halign::left ? 0 : align == halign::center ? 0.5 : 1; }
constexpr double share_before(valign align) { return align == valign::top ? 0 : align == valign::middle ? 0.5 : 1; }

// Draws the letters of a text, one quad each.
class letter_writer {
  public:
    letter_writer(typeface& face, const placement& from_ems, const text_look& how) : face_{face}, from_ems_{from_ems} {
        double em = from_ems.scale();  // px of the target
        double outline = std::max(0.0, how.outline_width) * listed.state().to_target.scale();
        size_ = field_size(em, outline);
        double field_pixel = em / field_sizes[size_];
        outline = std::min(outline, (field_reach - 1) * field_pixel);
        like_ = {.fill = with_alpha(how.fill, how.alpha),
                 .outline = outline > 0 ? with_alpha(how.outline, how.alpha) : 0,
                 .reach = float(2 * field_reach * field_pixel),
                 .outline_width = float(outline)};
        soft_ = 1 / em;
        margin_ = std::min(outline + 1, field_reach * field_pixel) / em;  // beyond it other letters have their fields
        wave_ = how.wave / em;
    }

    void write(std::string_view line, double x, double y) {
        if (from_ems_.xy == 0) {  // upright letters stand sharp on a row of pixels
            double pixels = canvas_on_window.width / canvas_width, at = from_ems_(0, y).y * pixels;
            y += (std::round(at) - at) / pixels / from_ems_.yy;
        }
        const glyph* before = nullptr;
        double before_x = 0;
        while (!line.empty()) {
            const glyph& letter = face_.find(take_letter(line));
            if (letter.file) {
                const glyph::field& field = face_.field_of(letter, size_);
                double left = before ? left_end(letter, x, *before, before_x) : x + letter.left - margin_;
                add(letter, field, x, y + (wave_ ? wave_ * std::sin(now_ms() / 150 - x * 1.5) : 0), left);
                before = &letter, before_x = x;
            }
            x += letter.advance;
        }
    }

  private:
    // Every letter is drawn from the smallest field that is not much smaller than it. Larger ones know less far around.
    static std::size_t field_size(double em, double outline) {
        double pixels = canvas_on_window.width / canvas_width;
        std::size_t size = 0;
        while (size + 1 < field_sizes.size() && field_sizes[size] * 1.2 < em * pixels &&
               outline <= (field_reach - 1) * em / field_sizes[size + 1])
            size++;
        return size;
    }

    // How far the letter's quad may reach without its outline covering the letter before.
    double left_end(const glyph& letter, double x, const glyph& before, double before_x) const {
        double ink = x + letter.left, end = ink - margin_;
        for (std::size_t band = 0; band < glyph::bands; band++) {
            double ink_before = before_x + before.right_ends[band];
            if (x + letter.left_ends[band] - margin_ < ink_before)
                end = std::max(end, std::min(ink_before, ink - soft_));
        }
        return end;
    }

    void add(const glyph& letter, const glyph::field& field, double x, double y, double left) {
        double right = x + letter.right + margin_, top = letter.top - margin_, bottom = letter.bottom + margin_;
        double share = field_sizes[size_] / field_texture_size;  // of the texture, for an em
        letter_corner* corner = listed.add_letter(field.texture);
        auto add_corner = [&](double side, double down) {
            double across = side - face_.lean * down;
            point at = from_ems_(across, y + down);
            *corner = like_;
            corner->x = float(at.x), corner->y = float(at.y);
            corner->u = float(field.u + (across - x) * share), corner->v = float(field.v + down * share);
            corner++;
        };
        add_corner(left, top), add_corner(right, top), add_corner(right, bottom), add_corner(left, bottom);
    }

    typeface& face_;
    placement from_ems_;
    letter_corner like_;  // what all corners have in common
    std::size_t size_;
    double soft_, margin_, wave_;  // ems: a pixel for the soft edge, that and the outline, the ripple's height
};

}  // namespace

void draw_text(double x, double y, std::string_view text, const text_look& how) {
    const font* named = face_of(how);
    if (!named || text.empty() || how.alpha <= 0 || how.xscale == 0 || how.yscale == 0) return;
    text_layout layout{*named, how};
    placement from_ems = listed.state().to_target * placed(x, y, layout.em_width, layout.em_height, how.angle);
    double top = how.v == valign::top ? 0 : -share_before(how.v) * measure(layout, text).height;
    if (notes_wanted()) {
        text_size size = measure(layout, text);
        point corner = from_ems(-share_before(how.h) * size.width, top);
        double scale = listed.state().to_target.scale();
        note_drawn({std::string{text}, corner.x, corner.y, size.width * std::abs(layout.em_width) * scale,
                    size.height * std::abs(layout.em_height) * scale, named, how.fill, how.alpha});
    }

    letter_writer writer{layout.face, from_ems, how};
    for (double line = top + layout.face.ascent; !text.empty(); line += layout.line_height) {
        text_line next = layout.take_line(text);
        writer.write(next.text, -share_before(how.h) * next.width, line);
    }
}

double text_width(std::string_view text, const text_look& how) {
    const font* named = face_of(how);
    if (!named || text.empty()) return 0;
    text_layout layout{*named, how};
    return measure(layout, text).width * std::abs(layout.em_width);
}

double text_height(std::string_view text, const text_look& how) {
    const font* named = face_of(how);
    if (!named || text.empty()) return 0;
    text_layout layout{*named, how};
    return measure(layout, text).height * std::abs(layout.em_height);
}

}  // namespace tavrelo
