/*
 * Holds the catalogue of car models and copies a model's body into a car. Lookups go through
 * find_car_model, which gives any_model for a number without a row, so GetCar, BuyCars and
 * GetCarCofre need no branch for a failed search. any_model is the one entry with id 0, and that
 * is how GetCarCofre tells an unknown model from a real one. GetCarIA in ai_cars.cpp also takes
 * its picture and drive from here, so an edit to those two fields shows in rivals and traffic as
 * well.
 */
#include "catalogue/car_models.h"

#include "car/car_state.h"
#include "catalogue/tables.h"

namespace tavrelo {

namespace {

// clang-format off
constexpr car_model models[] = {
    {.id = 1, .name = "Busca", .type = "Hatch", .price = 8000, .picture = "spr_busca",
     .drive = rear_drive, .weight = 0.796, .cx = 0.3, .area = 1.8, .tank = 41, .bay = 220, .dazauto = 1},
    {.id = 2, .name = "Bol", .selector_name = "Bol BX", .type = "Hatch", .price = 7000, .picture = "spr_bol",
     .weight = 1.025, .cx = 0.42, .area = 2, .tank = 54, .bay = 320, .blower = true, .dazauto = 1},
    {.id = 3, .name = "Hommer", .type = "Sedã", .price = 16000, .piston = 6, .picture = "spr_hommer",
     .drive = rear_drive, .weight = 1.505, .cx = 0.5, .area = 2.2, .tank = 75, .bay = 700},
    {.id = 4, .name = "Paloso SS", .type = "Coupé", .price = 35000, .piston = 6, .picture = "spr_paloso",
     .drive = rear_drive, .weight = 1.172, .cx = 0.45, .area = 2.2, .tank = 54, .bay = 700, .blower = true},
    {.id = 5, .name = "Maveco V8", .type = "Coupé", .price = 130000, .piston = 8, .picture = "spr_maveco",
     .drive = rear_drive, .weight = 1.39, .cx = 0.5, .area = 2.3, .tank = 62, .bay = 700, .blower = true},
    {.id = 6, .name = "Brazuca", .type = "Hatch", .price = 7500, .picture = "spr_brazuca",
     .drive = rear_drive, .weight = 0.89, .cx = 0.42, .area = 1.9, .tank = 46, .bay = 220, .dazauto = 1},
    {.id = 7, .name = "Chevas", .type = "Sedã", .price = 10000, .picture = "spr_chevas",
     .drive = rear_drive, .weight = 0.91, .cx = 0.38, .area = 1.8, .tank = 50, .bay = 320, .blower = true},
    {.id = 8, .name = "Santono", .selector_name = "Santonho", .type = "Sedã", .price = 15000, .picture = "spr_santono",
     .weight = 1.08, .cx = 0.46, .area = 2.1, .tank = 72, .bay = 320, .blower = true, .dazauto = 1},
    {.id = 9, .name = "Bolf KM3", .type = "Hatch", .price = 13000, .picture = "spr_bolfkm3",
     .weight = 1.115, .cx = 0.4, .area = 2.1, .tank = 55, .bay = 350, .dazauto = 1},
    {.id = 10, .name = "100F", .type = "Picape", .price = 122000, .piston = 8, .picture = "spr_100f",
     .drive = rear_drive, .weight = 1.75, .cx = 0.55, .area = 3.5, .tank = 68, .bay = 700, .blower = true},
    {.id = 11, .name = "Cavaco SS", .type = "Wagon", .price = 35000, .piston = 6, .picture = "spr_cavaco",
     .drive = rear_drive, .weight = 1.45, .cx = 0.5, .area = 2.3, .tank = 54, .bay = 700, .blower = true},
    {.id = 12, .name = "2SP", .selector_name = "2PS", .type = "Coupé", .price = 145000, .picture = "spr_2ps",
     .drive = rear_drive, .weight = 0.89, .cx = 0.42, .area = 1.85, .tank = 40, .bay = 220, .dazauto = 1},
    {.id = 13, .name = "Bol B2", .type = "Hatch", .price = 12000, .picture = "spr_bolb2",
     .weight = 1.119, .cx = 0.39, .area = 2, .tank = 54, .bay = 320, .dazauto = 1},
    {.id = 14, .name = "Bol B3", .type = "Hatch", .price = 14500, .picture = "spr_bolb3",
     .weight = 1.115, .cx = 0.4, .area = 2, .tank = 51, .bay = 320, .dazauto = 1},
    {.id = 15, .name = "Bol B4", .type = "Hatch", .price = 19700, .picture = "spr_bolb4",
     .weight = 0.961, .cx = 0.41, .area = 2, .tank = 51, .bay = 320, .blower = true, .dazauto = 1},
    {.id = 16, .name = "Rorsa", .type = "Hatch", .price = 11000, .picture = "spr_rorsa",
     .weight = 0.845, .cx = 0.35, .area = 1.9, .tank = 46, .bay = 250, .blower = true},
    {.id = 17, .name = "Celton", .type = "Hatch", .price = 17500, .picture = "spr_celton",
     .weight = 0.845, .cx = 0.38, .area = 1.8, .tank = 47, .bay = 250, .blower = true},
    {.id = 18, .name = "Une", .type = "Hatch", .price = 10000, .picture = "spr_une",
     .weight = 0.923, .cx = 0.36, .area = 2, .tank = 50, .bay = 250, .blower = true},
    {.id = 19, .name = "AztroVei", .type = "Sedã", .price = 20500, .picture = "spr_aztrovei",
     .weight = 0.923, .cx = 0.37, .area = 2.2, .tank = 52, .bay = 320, .blower = true},
    {.id = 20, .name = "Tutu", .type = "Coupé", .price = 5000, .picture = "spr_tutu",
     .drive = rear_drive, .weight = 0.923, .cx = 0.4, .area = 2, .tank = 45, .bay = 320, .blower = true},
    {.id = 21, .name = "Pareo P5", .type = "Hatch", .price = 28500, .picture = "spr_pareop5",
     .weight = 1.007, .cx = 0.36, .area = 2, .tank = 48, .bay = 250, .blower = true},
    {.id = 22, .name = "Bombatech", .type = "Sedã", .price = 25000, .piston = 5, .picture = "spr_bombatech",
     .weight = 1.335, .cx = 0.55, .area = 1.7, .tank = 63, .bay = 400},
    {.id = 23, .name = "Bol Caçamba", .type = "Picape", .price = 35000, .picture = "spr_bolcacamba",
     .weight = 0.985, .cx = 0.4, .area = 2, .tank = 53, .bay = 320, .dazauto = 1},
    {.id = 24, .name = "Paloso C", .type = "Sedã", .price = 30500, .piston = 6, .picture = "spr_palosoc",
     .drive = rear_drive, .weight = 1.37, .cx = 0.45, .area = 2.2, .tank = 84, .bay = 700},
    {.id = 25, .name = "Cavaco C", .type = "Wagon", .price = 29950, .piston = 6, .picture = "spr_cavacoc",
     .drive = rear_drive, .weight = 1.47, .cx = 0.47, .area = 2.2, .tank = 84, .bay = 700},
    {.id = 26, .name = "Aztro N", .type = "Hatch", .price = 25500, .picture = "spr_aztron",
     .weight = 1.15, .cx = 0.4, .area = 2, .tank = 52, .bay = 320},
    {.id = 27, .name = "Fisto", .selector_name = "Fiesto", .type = "Hatch", .price = 12000, .picture = "spr_fisto",
     .weight = 1.032, .cx = 0.46, .area = 2.2, .tank = 45, .bay = 250},
    {.id = 28, .name = "Bolf KM4", .type = "Hatch", .price = 45000, .picture = "spr_bolfkm4",
     .weight = 1.279, .cx = 0.5, .area = 1.7, .tank = 60, .bay = 320, .dazauto = 1},
    {.id = 29, .name = "Bolf KM7", .type = "Hatch", .price = 150000, .picture = "spr_bolf_km7",
     .weight = 1.317, .cx = 0.36, .area = 2.2, .tank = 55, .bay = 320, .dazauto = 1},
    {.id = 30, .name = "K30", .type = "Hatch", .price = 45000, .picture = "spr_k30",
     .weight = 1.327, .cx = 0.36, .area = 2.2, .tank = 53, .bay = 320},
    {.id = 31, .name = "Pote", .type = "Hatch", .price = 40000, .piston = 3, .picture = "spr_pote",
     .weight = 0.951, .cx = 0.36, .area = 2, .tank = 50, .bay = 240, .blower = true},
    {.id = 32, .name = "O3", .type = "Hatch", .price = 29500, .picture = "spr_o3",
     .weight = 1.22, .cx = 0.4, .area = 2.2, .tank = 55, .bay = 320},
    {.id = 33, .name = "Liric XL", .type = "Sedã", .price = 28500, .picture = "spr_liricxl",
     .weight = 1.278, .cx = 0.45, .area = 2, .tank = 50, .bay = 380},
    {.id = 34, .name = "JetT", .type = "Hatch", .price = 47500, .picture = "spr_jett",
     .weight = 1.263, .cx = 0.38, .area = 2.2, .tank = 60, .bay = 280},
    {.id = 35, .name = "Ozero", .type = "Sedã", .price = 37500, .piston = 6, .picture = "spr_ozero",
     .weight = 2.24, .cx = 0.6, .area = 2.6, .tank = 75, .bay = 430},
    {.id = 36, .name = "Pandeiro", .type = "Hatch", .price = 68000, .picture = "spr_pandero",
     .weight = 1.281, .cx = 0.4, .area = 2.1, .tank = 50, .bay = 330},
    {.id = 37, .name = "Bomba602", .type = "Hatch", .price = 10000, .picture = "spr_bomba602",
     .weight = 1.1, .cx = 0.35, .area = 1.8, .tank = 50, .bay = 280},
    {.id = 38, .name = "Poly P3", .type = "Hatch", .price = 16000, .picture = "spr_pareop3",
     .weight = 1.17, .cx = 0.4, .area = 1.9, .tank = 48, .bay = 250, .blower = true},
    {.id = 39, .name = "MancoX", .type = "Sedã", .price = 200000, .picture = "spr_mancox",
     .drive = all_drive, .weight = 1.59, .cx = 0.55, .area = 2.2, .tank = 55, .bay = 330},
    {.id = 40, .name = "Liric IS", .type = "Sedã", .price = 100000, .picture = "spr_liricis",
     .weight = 1.522, .cx = 0.5, .area = 2.2, .tank = 50, .bay = 380},
    {.id = 41, .name = "Meio Hommer", .type = "Hatch", .price = 22000, .picture = "spr_meiohommer",
     .weight = 1.1, .cx = 0.4, .area = 1.9, .tank = 47, .bay = 330},
    {.id = 42, .name = "Skorty", .type = "Hatch", .price = 13500, .picture = "spr_skorty",
     .weight = 1.05, .cx = 0.41, .area = 1.8, .tank = 64, .bay = 280},
    {.id = 43, .name = "Vecao", .type = "Sedã", .price = 23500, .picture = "spr_vecao",
     .weight = 1.345, .cx = 0.37, .area = 2, .tank = 57, .bay = 350},
    {.id = 44, .name = "Liric GE", .type = "Hatch", .price = 45000, .picture = "spr_liricge",
     .weight = 1.08, .cx = 0.36, .area = 1.9, .tank = 45, .bay = 280},
    {.id = 45, .name = "Metto ILG", .type = "Sedã", .price = 200000, .picture = "spr_mettoilg",
     .weight = 1.476, .cx = 0.45, .area = 2, .tank = 50, .bay = 350},
    {.id = 46, .name = "Bigorna", .type = "Coupê", .price = 210000, .picture = "spr_bigorna",
     .drive = rear_drive, .weight = 2.09, .cx = 0.6, .area = 2.2, .tank = 71, .bay = 700},
    {.id = 47, .name = "Cassat", .type = "Sedã", .price = 18000, .picture = "spr_cassat",
     .weight = 1.32, .cx = 0.4, .area = 2, .tank = 62, .bay = 380},
    {.id = 48, .name = "Oilc", .type = "Hatch", .price = 17500, .picture = "spr_oilc",
     .weight = 1, .cx = 0.37, .area = 2, .tank = 50, .bay = 260},
    {.id = 49, .name = "Bigode36", .type = "Sedã", .price = 105000, .picture = "spr_bigode36",
     .drive = rear_drive, .weight = 1.365, .cx = 0.42, .area = 2, .tank = 65, .bay = 600},
    {.id = 50, .name = "RelDey", .type = "Sedã", .price = 20000, .picture = "spr_reldey",
     .weight = 1.092, .cx = 0.44, .area = 1.9, .tank = 57, .bay = 380},
    {.id = 51, .name = "Bonza", .type = "Sedã", .price = 15500, .picture = "spr_bonza",
     .weight = 1.125, .cx = 0.42, .area = 1.9, .tank = 61, .bay = 380},
    {.id = 52, .name = "157", .type = "Hatch", .price = 30000, .picture = "spr_157",
     .weight = 0.8, .cx = 0.5, .area = 1.7, .tank = 38, .bay = 220},
    {.id = 53, .name = "PareoP1", .type = "Hatch", .price = 11500, .picture = "spr_pareop1",
     .weight = 1, .cx = 0.4, .area = 1.9, .tank = 48, .bay = 320},
    {.id = 54, .name = "Backfast", .type = "Coupé", .price = 400000, .picture = "spr_backfast",
     .drive = rear_drive, .weight = 1.323, .cx = 0.5, .area = 1.9, .tank = 65, .bay = 680},
    {.id = 55, .name = "Bigode320", .type = "Sedã", .price = 100000, .picture = "spr_bigode320",
     .drive = rear_drive, .weight = 1.42, .cx = 0.35, .area = 2.2, .tank = 60, .bay = 480},
    {.id = 56, .name = "Clipe", .type = "Coupé", .price = 100000, .picture = "spr_clipe",
     .weight = 1.295, .cx = 0.32, .area = 1.9, .tank = 60, .bay = 380},
    {.id = 57, .name = "3SD", .type = "Hatch", .price = 57000, .picture = "spr_3sd",
     .weight = 1.295, .cx = 0.38, .area = 1.8, .tank = 60, .bay = 380},
    {.id = 58, .name = "O3 BackSport", .type = "Hatch", .price = 42000, .picture = "spr_o3backsport",
     .weight = 1.414, .cx = 0.36, .area = 2.1, .tank = 55, .bay = 320},
    {.id = 59, .name = "Liric 24K", .type = "Coupé", .price = 150000, .picture = "spr_liric24k",
     .weight = 1.359, .cx = 0.48, .area = 2.1, .tank = 60, .bay = 420},
    {.id = 60, .name = "Blazao", .type = "SUV", .picture = "spr_blazao",
     .drive = rear_drive, .weight = 2.104, .cx = 0.45, .area = 2.3, .tank = 76, .bay = 800},
    {.id = 99, .picture = "spr_busca",
     .drive = rear_drive, .weight = 0.85, .cx = 0.38, .tank = 40, .bay = 220},
    {.id = 100, .name = "Busca X.E.", .full_name = "Busca Xmas Edition", .type = "Hatch", .price = 25000,
     .picture = "spr_busca_natal",
     .drive = rear_drive, .weight = 0.85, .cx = 0.35, .tank = 41, .bay = 220, .dazauto = 1},
    {.id = 101, .name = "Bolf KM2", .type = "Hatch", .price = 25000, .picture = "spr_bolf_km2",
     .weight = 0.92, .cx = 0.46, .tank = 53, .bay = 320, .dazauto = 1},
    {.id = 102, .name = "Combosa", .type = "Van", .price = 20000, .picture = "spr_combosa",
     .drive = rear_drive, .weight = 1.196, .cx = 0.5, .area = 2.2, .tank = 41, .bay = 220, .dazauto = 1},
};
// clang-format on

constexpr car_model any_model{
    .id = 0, .picture = "spr_busca", .drive = rear_drive, .weight = 0.796, .cx = 0.25, .dazauto = 1};

}  // namespace

// Hands out a reference to a constant entry, so callers copy out what they need and have nothing
// to free. An unknown number still gives a usable entry: find_car_model(500) is any_model, with
// the picture spr_busca, rear_drive and a weight of 0.796. Whoever has to know whether the model
// exists must look at the id of the result: 0 means it does not. For that reason no row in the
// table may take 0 as its own id.
const car_model& find_car_model(int id) { return find_row(models, id, any_model); }

// Sets the body only: no torque, power, revs or gears are written here, whereas GetCarIA also
// passes on engine figures. Name, type, price and piston of the entry stay in the table. Some
// fields are overwritten each time and others only when the entry gives them, so the result can
// depend on what the car was before, and a car_state that changes its model does not become the
// same as a fresh one.
void GetCar(car_state& car, int id) {
    // Never fails, so an unknown id turns the car into any_model without a sign to the caller.
    const car_model& model = find_car_model(id);
    car.picture = model.picture;
    car.drive = model.drive;
    // Weight and cx are copied without a test, unlike the three figures below, so an entry has to
    // give both. The numbers are the player's own: model 35 weighs 2.24 here and 1.64 when the
    // computer drives it.
    car.weight = model.weight;
    car.cx = model.cx;
    // A 0 counts as not given and leaves the car as it was. Rows 99, 100 and 101 name no area: a
    // car that goes from model 10, with 3.5, to model 101 keeps 3.5, while one that goes from
    // model 1 keeps 1.8.
    if (model.area) car.area_frontal = model.area;
    // The rows in the table all give a tank and a bay, so these two tests matter for any_model,
    // which gives neither. An unknown model therefore keeps the tank and the room of the car
    // before it.
    if (model.tank) car.tank = model.tank;
    if (model.bay) car.espaco_litros = model.bay;
    // Copied even when false, so that a permission does not outlive the model: after model 2,
    // which allows a blower, GetCar with model 1 takes it away again. The same goes for dazauto in
    // the next line, which is 1 for model 1 and not given for model 3.
    car.autorized_blower = model.blower;
    car.dazauto = model.dazauto;
    // These two do not come from the table. They go back to 0 at each change of model, so a value
    // worked out for the earlier car is gone; code that wants its own value has to write it after
    // GetCar. GetCarIA clears ef but does not itself touch _aderencia.
    car.ef = 0;
    car._aderencia = 0;
}

// Only looks the price up: no money moves and no car changes. BuyCars(1) gives 8000. Rows 60 and
// 99 name no price, and neither does any_model, so all three give the default of that field. The
// price alone can't tell an unknown model from those two rows; the id from find_car_model or the
// -1 of GetCarCofre can.
int BuyCars(int id) { return find_car_model(id).price; }

// The same bay that GetCar writes to espaco_litros, but asked by number, without a car.
// GetCarCofre(5) gives 700.
int GetCarCofre(int id) {
    const car_model& model = find_car_model(id);
    // Tests the id and not the bay, as id 0 belongs to any_model alone. An unknown model such as
    // 500 gives -1, which can't be mistaken for a size, while 99, which has no name or price,
    // still counts as a model and gives 220. The cast drops any fraction; the bays in the table
    // are whole numbers, so nothing is lost now, but a bay of 220.5 would come out as 220.
    return model.id ? int(model.bay) : -1;
}

}  // namespace tavrelo
