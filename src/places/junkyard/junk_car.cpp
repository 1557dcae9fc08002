// What stands in the lot, and how it is chosen. junk_car_sale.cpp has its papers and the purchase.
#include "places/junkyard/junk_car.h"

#include <algorithm>

#include "ai/builder.h"
#include "catalogue/classifieds.h"
#include "catalogue/labels.h"
#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "places/junkyard/junkyard.h"
#include "places/roadside.h"
#include "places/state.h"
#include "render/car.h"

namespace tavrelo {

namespace {

const object_kind<junk_car> kind{"junk_car",
                                 {{"_type", &junk_car::_type, junk_entry::first_car, junk_entry::last_car}}};

constexpr double front_row = 500;  // y from which on

int scrapped_model() {
    constexpr int never[] = {3, 21, 23, 29, 30, 31, 34, 35, 36, 37, 39, 45, 46}, police_car = 60;
    if (random_int(1, 31) <= 3) return police_car;
    int model;
    do model = random_int(1, 54);
    while (std::ranges::count(never, model));
    return model;
}

// Inside the engine: the level, the highest that is found here, and the health.
constexpr struct {
    double CarData::*level;
    int most;
    double CarData::*health;
} inner[] = {
    {&CarData::pistao, 3, &CarData::vpistao},     {&CarData::bielas, 4, &CarData::vbielas},
    {&CarData::cabecote, 4, &CarData::vcabecote}, {&CarData::comando, 3, &CarData::vcomando},
    {&CarData::vira, 4, &CarData::vvira},         {&CarData::bloco, 2, &CarData::vbloco},
};

// A tuned car has been driven to its end; a stock one is merely old.
void wear_out(CarData& build) {
    bool no_engine = chance(40), stock = chance(40);
    build.odd = random_int(0, 500000);
    build.motor = no_engine ? 0 : _zev_sortear_motor(int(build.model_id), build.odd);
    for (auto& part : inner) {
        build.*part.level = no_engine || stock ? 0 : random_int(0, part.most);
        build.*part.health = stock ? random_int(50, 80) : random_int(1, 50);
    }
    if (stock) return void(build.fuel = 1);  // gasoline: its pump bears nothing else
    build.filtro = random_int(0, 3), build.embreagem = random_int(0, 3), build.pneu = random_int(0, 3);
    build.radiador = random_int(0, 2), build.bombas = random_int(1, 2);
}

// Windows and wheels count, too. Of two, the nearer one.
const junk_car* under_pointer() {
    const junk_car* nearest = nullptr;
    for (const junk_car* each : all<junk_car>())
        if (each->bounds().grown(10).contains(pointer()) && (!nearest || each->y > nearest->y)) nearest = each;
    return nearest;
}

bool can_be_chosen() { return junkyard.in_lot && painted_stop::listening(); }

}  // namespace

junk_car* junk_car::with_entry(int entry) {
    for (junk_car* each : all<junk_car>())
        if (each->_type == entry) return each;
    return nullptr;
}

void junk_car::created() {
    if (random_int(1, 3) == 1) return remove();
    become(scrapped_model());
    dress(*this);
    wear_out(car.build);
    character = 0;

    bool in_front = ystart >= front_row;
    x += in_front ? random_int(-175, 100) : random_int(-25, 25);
    y += random_int(-25, 25);
    image = car.build.carroceria;
    if (in_front) car._scale = car_scale(carro);
    how.xscale = how.yscale = car._scale;
}

bool junk_car::inspected() const { return junkyard.ferrovelho_npc == _type; }

void junk_car::step() {
    if (!can_be_chosen()) return;
    bool pointed_at = under_pointer() == this;
    if (pointed_at && frame.pointer_moved) select_stop(junkyard.ferrovelho_selected, _type);
    if (junkyard.ferrovelho_selected != _type) return;
    if (take_confirm()) inspect(100 * 5 / 12.0);
    else if (pointed_at && junkyard.inspecao_delay == 0 && take(key::left_click)) inspect(50);
}

void junk_car::inspect(double chance_of_remark) {
    places.ferrovelho_menu = inspecting_car;
    junkyard.ferrovelho_npc = _type;
    look_closely_at(*this);
    play_audio("snd_turn");
    if (chance(chance_of_remark)) play_roberval.one_of(12, 16);
}

void junk_car::draw_car() {
    draw_car_with(ystart >= front_row ? draw_car_ia_RODOVIA : draw_car_ia);
    if (!can_be_chosen()) return;
    blend light{blend_mode::add};  // in time with the signs
    placed_part body = stance().body;
    body.how.alpha = first<hotspot>()->_alpha / 4 + (junkyard.ferrovelho_selected == _type ? 0.12 : 0);
    draw_sprite(picture, image, body.x, body.y, body.how);
}

// The front row steps aside for a car behind it, which would seem to stand on its roof.
void junk_car::draw() {
    bool in_the_way = junkyard.ferrovelho_npc && ystart >= front_row;
    if (!inspected() && !in_the_way) draw_car();
}

// The one that is inspected stands in the light, before all else.
void junk_car::draw_end() {
    if (inspected()) {
        darken_view(0.5);
        draw_car();
    } else if (can_be_chosen() && junkyard.ferrovelho_selected == _type) {
        draw_text_outline_transformed(x, y - 125, CarNames(carro), black, white, 2, 0.5, 0.5,
                                      {.face = &by_language(Montserrat_Italic2)});
    }
}

}  // namespace tavrelo
