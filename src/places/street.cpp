/*
 * Draws an endless street from a finite set of pictures. A strip either repeats its own picture
 * across the view or shows a row of pieces. The row is laid out at the first draw from hashes of
 * the x positions, without random numbers or saved data, and is then only searched. The strips
 * move their own x and picture while they draw, so neither tells where the object was placed.
 */
#include "places/street.h"

#include <algorithm>
#include <cmath>

#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/effects.h"
#include "places/state.h"
#include "story/rooms.h"
#include "world/clock.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<rua_abandonada> road_kind{"rua_abandonada"};
const object_kind<rua_abandonada2> roofs_kind{"rua_abandonada2"};
const object_kind<rua_ceu> sky_kind{"rua_ceu"};
const object_kind<rua_casas> houses_kind{"rua_casas"};
const object_kind<rua_calcada> pavement_kind{"rua_calcada"};
const object_kind<pichacao> graffiti_kind{"pichacao"};

constexpr street_piece houses[] = {
    {"spr_rua_depot", 388},       {"spr_rua_loja", 308},   {"spr_rua_casa_rosa", 204}, {"spr_rua_predio", 300},
    {"spr_rua_borracharia", 364}, {"spr_rua_cinema", 392}, {"spr_rua_galpao", 392},    {"spr_rua_casa_azul", 186},
    {"spr_rua_posto", 400},       {"spr_rua_painel", 420}, {"spr_rua_padaria", 262},   {"spr_rua_tanque", 160},
};
constexpr street_piece things[] = {
    {"spr_rua_banco", 190}, {"spr_rua_hidrante", 40}, {"spr_rua_lixeira", 110},
    {"spr_rua_ponto", 200}, {"spr_rua_arvore", 60},
};
constexpr sprite spr_rua_poste = "spr_rua_poste", spr_rua_luz = "spr_rua_luz";

constexpr double overhang = 700;  // px that the widest picture reaches beyond its place

}  // namespace

// The second frame also serves the Christmas event and the story, so image does not mean night
// alone.
void street_strip::created() { image = is_night() || world.evento_natal || in_story(); }

void street_strip::draw() {
    double width = picture.width();
    if (width <= 0) return;
    // Rounds down to the last joint at or left of the view. With xstart 0, width 1280 and view.x
    // 3000 it starts at 2560; floor keeps this right for negative x too.
    double first = xstart + std::floor((view.x - xstart) / width) * width;
    for (x = first; x < view.x + view.width; x += width) DrawSelfWithMotionBlur(*this, most_blur());
}

void street_strip::draw_row(std::span<const street_piece> pieces, double least, double most, double from) {
    // Laid out once: later calls reuse the row and ignore their pieces and distances.
    if (row_.empty()) lay_out_row(pieces, least, most, from);
    // The binary search relies on the row being sorted by x. It starts 700 px left of the view, so
    // that a wide picture does not vanish while its right end still shows.
    auto each = std::ranges::upper_bound(row_, view.x - overhang, {}, &placed_piece::x);
    for (; each != row_.end() && each->x < view.x + view.width; ++each) {
        picture = each->picture, x = each->x;
        DrawSelfWithMotionBlur(*this);
    }
}

// The pieces wait in a queue. One of its first third comes next and goes to its end, so none is seen twice at once.
void street_strip::lay_out_row(std::span<const street_piece> pieces, double least, double most, double from) {
    constexpr double end = 200000;  // px; no car rolls so far
    std::vector queue(pieces.begin(), pieces.end());
    // Twelve houses give 4 choices. A piece sent to the end has to move from index 11 to 3 first,
    // so at least eight others stand between two of a kind.
    const double choices = std::ceil(double(queue.size()) / 3);
    // The step reads queue.back(), the piece just placed. After one 388 px wide, with gaps of 10
    // to 150, the next stands 398 to 538 px on.
    for (double at = from + least; at < end; at += queue.back().width + lerp(least, most, hashed_share(at + 0.3))) {
        auto next = queue.begin() + int(hashed_share(at) * choices);
        std::rotate(next, next + 1, queue.end());
        row_.push_back({queue.back().picture, at});
    }
}

void rua_abandonada::created() {
    street_strip::created();
    places.noite = is_night();
    if (room_layer* city = find_layer("City"); city && image) {
        city->background = "spr_ferrovelho_city_4";  // with lights in its windows
        city->alpha = 0.45;
    }
}

void rua_ceu::draw() {
    // With xstart at the view's edge the first copy begins exactly there, so the sky does not move
    // past.
    xstart = view.x;
    street_strip::draw();
}

void rua_casas::draw() { draw_row(houses, 10, 150); }

void rua_calcada::draw() {
    draw_row(things, 120, 900);
    constexpr double between_lamps = 760;
    for (x = std::floor((view.x - overhang) / between_lamps) * between_lamps; x < view.x + view.width;
         x += between_lamps) {
        picture = spr_rua_poste;
        DrawSelfWithMotionBlur(*this);
        if (image) draw_sprite(spr_rua_luz, 0, x, y);
    }
}

void pichacao::created() {
    street_strip::created();
    how.alpha = 0.8;
}

}  // namespace tavrelo
