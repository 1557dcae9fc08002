/*
 * Lets a colour be typed as three numbers, kept as text. show fills the texts from a colour and
 * colour turns them back; in between, run goes through keys, clicks and typed digits once a frame
 * and then draws. Field numbers start at 1, since 0 means none, so arrays are read at field - 1.
 */
#include "workshop/rgb_fields.h"

#include <algorithm>

#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/text.h"
#include "frame/text_entry.h"

namespace tavrelo {

namespace {

struct channel {
    const char* letter;
    color look;
};
constexpr channel channels[] = {{"R", coral}, {"G", mint}, {"B", rgb(143, 190, 255)}};

box area_of(int field) { return box::around(360 + 120 * field, 165, 100, 50); }

// Cuts to three digits before std::stoi, which could overflow on a long text and throws on an
// empty one. "2a99" becomes "299" and then "255".
std::string channel_in(std::string typed) {
    std::erase_if(typed, [](char letter) { return letter < '0' || letter > '9'; });
    keep_letters(typed, 3);
    return !typed.empty() && std::stoi(typed) > 255 ? "255" : typed;
}

}  // namespace

// Red is the lowest byte: 0x0A1464 gives 100, 20, 10.
std::array<int, 3> extrair_rgb_da_cor(color any) { return {int(any & 255), int(any >> 8 & 255), int(any >> 16 & 255)}; }

void rgb_fields::show(color any) {
    std::ranges::transform(extrair_rgb_da_cor(any), _texts.begin(), [](int value) { return std::to_string(value); });
}

// Needs a number in every text, which is why run stores "0" for an empty field.
color rgb_fields::colour() const { return rgb(std::stoi(_texts[0]), std::stoi(_texts[1]), std::stoi(_texts[2])); }

// Starts from an empty text, so the field shows 0 until a digit is typed.
void rgb_fields::begin(int field) {
    rgb_campo_ativo = field;
    set_typed_text("");
    _keyboard.begin(true);
}

void rgb_fields::end() {
    rgb_campo_ativo = none;
    _keyboard.end();
}

void rgb_fields::run() {
    // With no field active, left enters at red and right at blue; at the ends they stay there.
    if (take_any({'A', key::left})) begin(std::max<int>(rgb_campo_ativo - 1, r));
    if (take_any({'D', key::right})) begin(active() ? std::min<int>(rgb_campo_ativo + 1, b) : b);
    for (int field : {r, g, b})
        if (take_click(area_of(field))) begin(field);
    // Must follow the loop, which takes the clicks on fields; a press still there was made beside
    // them.
    if (pressed(key::left_click)) end();
    if (active()) {
        take(key::backspace);  // it has taken a digit away, and leaves no page
        std::string digits = channel_in(typed_text());
        // Written back so that surplus digits do not pile up behind the limit.
        set_typed_text(digits);
        _texts[rgb_campo_ativo - 1] = digits.empty() ? "0" : digits;
    }
    for (int field : {r, g, b}) draw_field(field);
}

void rgb_fields::draw_field(int field) const {
    const channel& mine = channels[field - 1];
    const std::string& text = _texts[field - 1];
    box area = area_of(field);
    auto [x, y] = area.middle();
    draw_text_outline_transformed(x, area.top - 24, mine.letter, ink, mine.look, 2, 1.3, 1.3);
    fill_box(area, field == rgb_campo_ativo ? mine.look : cream, 1, 8);
    text_look digits{
        .face = &Montserrat, .xscale = 1.3, .yscale = 1.3, .fill = ink, .h = halign::center, .v = valign::middle};
    draw_text(x, y, text, digits);
    double caret = x + text_width(text, digits) / 2 + 5;
    if (field == rgb_campo_ativo && cursor_is_lit()) draw_line(caret, y - 15, caret, y + 15, ink, 1, 2);
}

}  // namespace tavrelo
