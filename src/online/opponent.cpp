/*
 * Shows the other player's car and sets up and ends a race against him. His looks travel as JSON:
 * cosmetics_of() writes them from a record, take_cosmetics() reads them back within the limits of
 * cosm_chaves, and keep_looks_in_range() then fits them to the sheets of the model shown. The car
 * does not drive itself; put_hub_at() moves it, and step() merely turns its wheels and leans it.
 */
#include "online/opponent.h"

#include <nlohmann/json.hpp>

#include "ai/racing.h"
#include "car/physics.h"
#include "catalogue/car_models.h"
#include "catalogue/wraps.h"
#include "frame/text8.h"
#include "online/net/outside.h"
#include "online/widgets.h"
#include "player/driven_car.h"
#include "race/judge.h"

namespace tavrelo {

namespace {

const object_kind<online_opponent> kind{"online_opponent"};

constexpr text8 waiting{"AGUARDANDO O OPONENTE",
                        "WAITING FOR THE OPPONENT",
                        "ESPERANDO AL OPONENTE",
                        "IN ATTESA DELL'AVVERSARIO",
                        "EN ATTENTE DE L'ADVERSAIRE",
                        "等待对手",
                        "ЖДЁМ СОПЕРНИКА",
                        "相手を待っています"};

// A wrap is a frame of the built-in sheet; the name of a file never travels.
constexpr double any_colour = 0xffffff;
// Both directions walk this table, and the result of car_number() is used without a test, so each
// name must be one that it knows. The limits apply on receipt alone; cosmetics_of() sends values
// as they are.
constexpr struct {
    std::string_view name;
    double least, most;
} cosm_chaves[] = {
    {"carroceria", 0, 99},
    {"carcolor", 0, any_colour},
    {"escape", 0, 99},
    {"corfarol", 0, any_colour},
    {"corinsufilm", 0, any_colour},
    {"a_insufilm", 0, 1},
    {"roda", -1, 254},
    {"roda_dian", -1, 254},
    {"aero", 0, 99},
    {"susp", -20, 30},
    {"susp_angle", -5, 5},
    {"roda_tam", -0.2, 0.2},
    {"pneu_texto", 0, 1},
    {"traciona", 0, 1},
    {"escape_x", -999, 999},
    {"escape_y", -999, 999},
    {"escape_angle", -720, 720},
    {"smoke_x", -999, 999},
    {"smoke_y", -999, 999},
    {"wheeliebar", 0, 1},
    {"neon", 0, 1},
    {"corneon", 0, any_colour},
    {"corrodas", 0, any_colour},
    {"visual_inter", 0, 1},
    {"visual_blower", 0, 1},
    {"plot_index", 0, 999},
    {"plot_x", -999, 999},
    {"plot_y", -999, 999},
    {"plot_angle", -720, 720},
    {"plot_scale", -2, 2},
    {"plot_cor", 0, any_colour},
    {"plot_alpha", 0, 1},
    {"pneu", 0, 3},
};

}  // namespace

// The id is compared because the lookup may answer with a different model than the one asked for.
bool is_car_model(int model) { return model != 0 && find_car_model(model).id == model; }

json cosmetics_of(int model, const CarData& record) {
    json cosmetics{{"carro", model}};
    // A wrap from a file has no frame that the other side could show, so all plot_ entries are
    // left out and the receiver's build keeps its own.
    for (auto& key : cosm_chaves)
        if (record.plot_filename.empty() || !key.name.starts_with("plot_"))
            cosmetics[key.name] = *car_number(record, key.name);
    return cosmetics;
}

void take_cosmetics(const json& cosmetics, CarData& build) {
    // A missing or unfit value leaves the field alone: a susp of 45 is outside -20 to 30, so the
    // earlier height stays. The model is not read here; show_model() takes it.
    for (auto& key : cosm_chaves)
        if (auto value = number_in(cosmetics, key.name, key.least, key.most)) *car_number(build, key.name) = *value;
}

// --- The car.

void online_opponent::created() {
    ia_car::created();
    become(1);  // white and stock, until he has told
}

void online_opponent::show_model(int model) {
    // Repeating the present model does nothing, so the car is not made anew and keeps its looks.
    if (model != carro && is_car_model(model)) become(model);
}

// The limits of cosm_chaves are the same for all models, while body and aero sheets differ, so
// this belongs after both the model and the cosmetics are set. The table holds references, so a
// correction lands in the build itself.
void online_opponent::keep_looks_in_range() {
    const CarConfig config = get_car_config_ia(carro, 0);
    CarData& build = car.build;
    const struct {
        double& frame;
        sprite of;
        double otherwise;
    } looks[] = {{build.carroceria, config.body_sprite, 0}, {build.aero, config.aero_sprite, 0},
                 {build.roda, "spr_mod_wheels", -1},        {build.roda_dian, "spr_mod_wheels", -1},
                 {build.escape, "spr_escape", 0},           {build.plot_index, plot_sprite(build), 0}};
    // Frames count from 0: on a sheet of 5, frame 4 stays and 5 falls back, to -1 for wheels and 0
    // for the rest.
    for (auto& each : looks)
        if (each.frame >= each.of.frames()) each.frame = each.otherwise;
}

void online_opponent::step() {
    turn_wheels(car, 2.7);
    racing_ai::lean_with_race(car);
}

// Players count from 0 how low a car sits, the small pictures from there, but for one.
void online_opponent::draw() {
    // The height is changed for the drawing alone and put back; otherwise the offset would add up
    // with every frame.
    const double own = car.build.susp;
    if (carro != 3) car.build.susp += usual_ride;
    ia_car::draw();
    car.build.susp = own;
}

// --- The race.

double online_race::start_line(const judge& director) { return director.race_start_x + 140; }

void online_race::put_player_on_line(const judge& director) {
    // Moves the car by the distance its front wheel lacks: with the line at 640 and the wheel at
    // 600, x grows by 40.
    if (driven_car* own = first<driven_car>()) own->x += start_line(director) - own->stance().front.x;
}

// Both cars must stand on the line before release_cars(). Either may be absent and is then
// skipped.
void online_race::set_up(judge& director) {
    put_player_on_line(director);
    if (auto* other = first<online_opponent>()) other->put_hub_at(start_line(director));
    director.release_cars();
}

const char* online_race::waiting_for_opponent() { return waiting(); }

way_on online_race::way_to(const char* room) { return {"spr_city_online", 1, "LOBBY", room, "snd_car_door"}; }

// Only a ranked victory pays. Of any other race the phone has no news.
result_look online_race::result(const judge& director) const {
    const auto* other = first<online_opponent>();
    const std::string name = other ? other->opponent_name : "";
    return {.phone = director._phone_money > 0,
            .bank_partner = name,
            .golden = true,
            .heading = performance_over_distance(),
            .rival_heading = name + ":",
            .ways = {way_back()},
            .balance = true};
}

void draw_nome_online(double x, double y, std::string_view name, int avatar) {
    text_look how{.face = &Montserrat_Italic, .fill = black, .v = valign::middle};
    // With an avatar and a text 100 wide, the plate is 100 + 28 + 24 = 152 wide and begins at x -
    // 76. The picture begins at x - 64 and the text at x - 30.
    const double picture = avatar >= 0 ? 28 : 0;
    const box plate =
        box::around(x, y, text_width(name, how) + picture + 24, std::max(picture, text_height(name, how)) + 10);
    fill_box(plate, black, 0.7, 10);
    double left = plate.left + 12;
    if (picture) draw_avatar(avatar, {left, y - 14, left + 28, y + 14}), left += picture + 6;
    // The black copy, two pixels off, is a shadow and has to be drawn before the white text.
    draw_text(left + 2, y + 2, name, how);
    how.fill = white;
    draw_text(left, y, name, how);
}

}  // namespace tavrelo
