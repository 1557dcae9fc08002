/*
 * Draws an item's icon and its name so that they fit the room the caller gives them. draw_item()
 * takes picture and frame from the item's row, lets own_pictures replace them, and has
 * draw_fitted() scale the result. draw_item_name() shrinks the text step by step before drawing
 * it.
 */
#include "parts/item_picture.h"

#include <algorithm>

namespace tavrelo {

namespace {

constexpr sprite spr_item_unknown = "spr_item_unknown", spr_item_none = "spr_item_none";

// Levels that do not look like the rest of their kind.
constexpr struct {
    std::string_view id;
    sprite picture;
    int frame = 0;
} own_pictures[] = {
    {"escape_downpipe", "spr_downpipe"},
    {"valvula_alivio9", "spr_venture_externa", 15},
    {"valvula_alivio10", "spr_venture_externa", 15},
    {"valvula_alivio13", "spr_venture_externa", 15},
    {"valvula_alivio19", "spr_venture_externa", 15},
};

bool takes_a_part_off(const ItemData& item) { return item.id.ends_with("_sem") || item.id == "valvula_alivio"; }

// Whatever its shape, it fits into a frame of 6 by 5.
void draw_fitted(sprite picture, int frame, double x, double y, double width, double alpha) {
    // The tighter side decides: for a width of 60 the frame is 60 by 50, so a picture of 120 by 50
    // gets min(0.5, 1) and comes out as 60 by 25.
    double scale = std::min(width / picture.width(), width / 1.2 / picture.height());
    draw_sprite(picture, frame, x, y, {.xscale = scale, .yscale = scale, .alpha = alpha});
}

}  // namespace

void draw_item(const ItemData& item, double x, double y, double width, double alpha) {
    sprite picture = sprite::named(item.sprite_name);
    int frame = item.image_index;
    for (auto& own : own_pictures)
        if (own.id == item.id) picture = own.picture, frame = own.frame;
    draw_fitted(picture.exists() ? picture : spr_item_unknown, frame, x, y, width, alpha);
    if (takes_a_part_off(item)) draw_fitted(spr_item_none, 0, x, y, width, alpha);
}

void draw_item_name(const box& area, std::string_view name, text_look look) {
    look.h = halign::center, look.v = valign::middle;
    look.wrap = area.width(), look.line_height = area.height() / 2;
    // A name of 110 px in an area of 100 is squeezed by 99 / 110 = 0.9 and stays on one line; one
    // of 120 or more is left to wrap.
    if (double wide = text_width(name, {.face = look.face, .xscale = look.xscale}); wide < 1.2 * area.width())
        look.xscale *= std::min(1.0, (area.width() - 1) / wide);  // no line for a letter or two
    // Each round takes 6% off the width and 2% off the height, and the loop gives up at an xscale
    // of 0.1 even if the text still does not fit.
    auto fits = [&] { return text_width(name, look) <= area.width() && text_height(name, look) < 1.3 * area.height(); };
    while (look.xscale > 0.1 && !fits()) look.xscale *= 0.94, look.yscale *= 0.98;
    draw_text(area.middle().x, area.middle().y, name, look);
}

}  // namespace tavrelo
