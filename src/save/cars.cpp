/*
 * Keeps the player's cars in two lists that run in step, model numbers in save.vehicles and full
 * records in save.car_data, and carries them to and from a Vaulk. Saving goes through cars_file
 * and record_of, loading through LoadAllCars and car_of, with the table of car_data.cpp naming the
 * members both ways. Whatever adds or removes a car must change both lists at the same place.
 * ApplyLoadedCarData copies a record into driving.build, so a later change to the record does not
 * reach it until it is applied again.
 */
#include "save/cars.h"

#include <algorithm>
#include <cmath>

#include "catalogue/car_models.h"
#include "catalogue/original_engines.h"
#include "catalogue/plates.h"
#include "catalogue/wraps.h"
#include "engine/log.h"
#include "player/state.h"
#include "save/game_data.h"
#include "save/saved_files.h"
#include "save/state.h"
#include "save/vaulk.h"
#include "team/team_cars.h"

namespace tavrelo {

namespace {

using nlohmann::json;

// --- A member of a record to JSON and back. What cannot be read stays as it is.

json written(double value) { return value; }
json written(const std::string& value) { return value; }
template <class List>
json written(const List& list) {
    json array = json::array();
    for (double value : list) array.push_back(value);
    return array;
}

void read(const json& from, double& value, const car_field& field) {
    if (from.is_number()) value = std::clamp(from.get<double>(), field.least, field.most);
}
void read(const json& from, std::string& value, const car_field&) {
    if (from.is_string()) value = from.get<std::string>();
}
void read(const json& from, std::vector<double>& list, const car_field& field) {
    // Here the default is dropped: anything but an array leaves an empty list, twelve entries are
    // cut to ten, and an entry that is no number becomes 0.
    list.assign(std::min<std::size_t>(from.is_array() ? from.size() : 0, 10), 0);
    for (std::size_t i = 0; i < list.size(); i++) read(from[i], list[i], field);
}
template <std::size_t size>
void read(const json& from, std::array<double, size>& list, const car_field& field) {
    // A short array fills the front only: eight values for turbo_vk leave the last two gears as
    // they were.
    for (std::size_t i = 0; from.is_array() && i < std::min(size, from.size()); i++) read(from[i], list[i], field);
}

bool finite(double value) { return std::isfinite(value); }
bool finite(const std::string&) { return true; }
template <class List>
bool finite(const List& list) {
    return std::ranges::all_of(list, [](double value) { return std::isfinite(value); });
}

// Starts from the members carried in more, then writes the known fields over them, so on a clash
// the field wins. JSON has no NaN or infinity; one such element makes the whole list be saved as
// its default.
json record_of(const CarData& car) {
    static const CarData standard;
    json record = json::parse(car.more);
    for (auto& field : car_fields())
        std::visit(
            [&](auto member) {
                bool sound = finite(car.*member);
                if (!sound) log_error("{} of a car is no number and is saved as its default", field.name);
                record[std::string{field.name}] = written((sound ? car : standard).*member);
            },
            field.member);
    return record;
}

// Cars of older builds take what they lack from the standard one.
CarData car_of(json record, const CarData& standard, std::size_t place) {
    CarData car = standard;
    std::string missing;
    for (auto& field : car_fields()) {
        auto found = record.find(field.name);
        if (found == record.end()) {
            missing += fmt::format(" {}", field.name);
            continue;
        }
        std::visit([&](auto member) { read(*found, car.*member, field); }, field.member);
        // What was found is taken out even when its value could not be read, so what goes into
        // more is only the unknown members.
        record.erase(found);
    }
    if (!missing.empty()) log_info(">> SyncVehiclesArray: carro[{}] com valor padrão:{}", place, missing);
    car.more = record.dump();
    return car;
}

// A file with more was made to fill the memory; none is written or loaded. So many whole records, of about 230 values
// each, must stay within what parse_json takes.
constexpr std::size_t most_cars = 5000;

Vaulk SaveFile() {
    Vaulk store{"cars", Vaulk::scrambled};
    store.add_value("vehicles", Vaulk::array, json::array());
    store.add_value("car_data", Vaulk::array, json::array());
    return store;
}

std::string cars_file() {
    json records = json::array();
    for (auto& car : save.car_data) records.push_back(record_of(car));
    Vaulk store = SaveFile();
    store.set("vehicles", save.vehicles);
    store.set("car_data", std::move(records));
    return store.file_bytes();
}

bool can_read(std::string_view bytes) {
    Vaulk store = SaveFile();
    return store.read(bytes) && store.get("car_data").size() <= most_cars;
}

// The initialiser does the work: it registers the file's name with its writer and its check when
// the program starts.
const bool registered = register_saved_file({"cars.vaulk", cars_file, can_read});

}  // namespace

void select_car(int place) {
    // Stored first, since selected_car() takes no argument and judges the place already in save.
    // Without a car there, both model numbers become 0.
    save.vehicles_array = place;
    save.vehicle_s = save.carro = save.selected_car() ? save.vehicles[place] : 0;
}

void select_existing_car() {
    if (!save.selected_car()) select_car(0);
}

void LoadAllCars() {
    save.vehicles.clear();
    save.car_data.clear();
    Vaulk store = SaveFile();
    if (!store.load()) {
        log_info(">> LoadAllCars: nenhum save encontrado. Inicializando arrays vazios.");
        select_existing_car();
        return;
    }
    log_info(">> LoadAllCars: Vaulk encontrado, carregando...");
    auto &models = store.get("vehicles"), &records = store.get("car_data");
    // Drawn once for the whole load, so cars lacking a mileage share the same random one.
    CarData standard = GetDefaultCarData();
    for (std::size_t i = 0; i < records.size(); i++) {
        // An entry skipped here or below enters neither list, which keeps them in step; later cars
        // move up a place.
        if (!records[i].is_object()) continue;
        // The record knows its model, too.
        json model = i < models.size() && models[i].is_number() ? models[i] : records[i].value("model_id", json{});
        if (!model.is_number()) continue;
        save.vehicles.push_back(int(std::clamp(model.get<double>(), 0.0, 1e9)));
        save.car_data.push_back(car_of(records[i], standard, i));
    }
    if (std::ranges::count(save.car_data, -1, &CarData::plot_index)) scan_plot_imports();
    log_info("   total_cars (Vaulk) = {}", save.vehicles.size());
    // Comes before ApplyLoadedCarData, whose copy would otherwise miss the inherited front wheels.
    SyncVehiclesArray();
    if (save.vehicles.empty()) {
        log_info(">> LoadAllCars: nenhum carro carregado.");
        select_existing_car();
        return;
    }
    if (!save.selected_car()) {
        log_info(">> LoadAllCars: índice inválido, resetado para 0");
        save.vehicles_array = 0;
    }
    save.vehicle_s = save.vehicles[save.vehicles_array];
    ApplyLoadedCarData(save.vehicles_array);
    if (InitializeMissingPlates()) SaveAllCars();
    InitializeMissingEngines();
}

// Returns the new car's place, 3 when there were three; it is neither selected nor saved here.
int AddNewCar(int model) {
    CarData car = GetDefaultCarData();
    car.model_id = model;
    car.plate = GenerateUniquePlate();
    save.car_data.push_back(std::move(car));
    save.vehicles.push_back(model);
    return int(save.vehicles.size()) - 1;
}

void DeleteCurrentCar() {
    int place = save.vehicles_array;
    log_info(">> DeleteCurrentCar: idx={}, total={}", place, save.vehicles.size());
    if (!save.selected_car()) {
        log_info(">> DeleteCurrentCar abortado: índice fora de alcance");
        return;
    }
    qrbn_car_reindex_after_delete(place);
    save.vehicles.erase(save.vehicles.begin() + place);
    save.car_data.erase(save.car_data.begin() + place);
    // The next car slides into the place, or the new last one is taken: deleting place 2 of 3
    // selects 1. With none left, min gives -1 and max brings it back to 0; without the cast to
    // int, the unsigned size would wrap instead.
    select_car(std::max(0, std::min(place, int(save.vehicles.size()) - 1)));
    SyncVehiclesArray();
    SaveGame();
    log_info(">> DeleteCurrentCar: nova quantidade={}, vehicles_array={}, vehicle_s={}", save.vehicles.size(),
             save.vehicles_array, save.vehicle_s);
}

void ApplyLoadedCarData(int index) {
    if (index < 0 || index >= int(save.car_data.size())) return;
    driving.build = save.car_data[index];
    driving.turbo_max_pressure = driving.build.turbo_max;
    save.n_pistao = int(driving.build.n_pistao);
    log_info("> Apply Loaded Car Data acionado");
}

// Takes the cylinders from the catalogue entry of save.carro, replacing the number
// ApplyLoadedCarData took from the record.
void GetPiston() { save.n_pistao = driving.piston = find_car_model(save.carro).piston; }

void SyncVehiclesArray() {
    for (std::size_t i = 0; i < save.car_data.size(); i++) {
        CarData& car = save.car_data[i];
        // Front wheels already chosen stay, and -1 on both leaves the model's own. With roda 12
        // and roda_dian -1 both become 12, and a second run changes nothing.
        if (car.roda_dian != -1 || car.roda == -1) continue;
        car.roda_dian = car.roda;
        log_info(">> SyncVehiclesArray: roda_dian do carro[{}] herdada da roda traseira: {}", i, car.roda);
    }
}

}  // namespace tavrelo
