#include "places/street.h"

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

void street_strip::created() { image = is_night() || world.evento_natal || in_story(); }

void street_strip::draw() {
    double width = picture.width();
    if (width <= 0) return;
    double first = xstart + std::floor((view.x - xstart) / width) * width;
    for (x = first; x < view.x + view.width; x += width) DrawSelfWithMotionBlur(*this, most_blur());
}

void street_strip::draw_row(std::span<const street_piece> pieces, double least, double most, double from) {
    constexpr double block = 2400;  // px that are filled on their own, so that any place can be drawn by itself
    for (double at = std::floor((view.x - overhang) / block) * block; at < view.x + view.width; at += block) {
        // A step that shares no factor with the count meets every piece before one comes again.
        auto piece = std::size_t(hashed_share(at) * double(pieces.size()));
        const std::size_t step = hashed_share(at + 0.3) < 0.5 ? 7 : 11;
        x = at + least;
        for (int n = 1; x + pieces[piece].width < at + block; n++) {
            picture = pieces[piece].picture;
            if (x >= from && x < view.x + view.width && x + overhang > view.x) DrawSelfWithMotionBlur(*this);
            x += pieces[piece].width + lerp(least, most, hashed_share(at + 1.7 * n));
            piece = (piece + step) % pieces.size();
        }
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
