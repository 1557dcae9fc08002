/*
 * Ties the members of a car record to the names they carry as text. One table serves both
 * directions: cars.cpp walks it through car_fields() to write a record and to read one back, while
 * car_number() picks out a single number by name, using an index built from the same table. A
 * member of CarData without a row here is neither saved nor loaded by that walk; more has no row,
 * since cars.cpp merges its contents itself.
 */
#include "save/car_data.h"

#include <unordered_map>

#include "engine/numbers.h"

namespace tavrelo {

namespace {

// Where a row gives no limits, they are -1e9 and 1e9. Loading clamps to them, so a motor of 2000
// becomes 1000 and a fuel of 0 becomes 1; for lists and arrays they hold for each element. A least
// of -1 lets the marker -1 through. The name is also the key in the saved file: rename it, and an
// old value is no longer found, the field takes its default and the old member ends up in more.
// Names must be unique, or car_number() finds only the last.
constexpr car_field fields[] = {
    {"model_id", &CarData::model_id},
    {"plate", &CarData::plate},
    {"odd", &CarData::odd},
    {"vitoria_car", &CarData::vitoria_car},
    {"ferrovelho", &CarData::ferrovelho},
    {"galpao", &CarData::galpao},
    {"patio", &CarData::patio},
    {"motor", &CarData::motor, -1, 1000},
    {"cambio", &CarData::cambio, -1, 7},
    {"tracao", &CarData::tracao, -1, 3},
    {"at", &CarData::at},
    {"cambio_mod", &CarData::cambio_mod},
    {"gears_mod", &CarData::gears_mod},
    {"rpm", &CarData::rpm},
    {"pistao", &CarData::pistao, 0, 3},
    {"n_pistao", &CarData::n_pistao, 0, 32},
    {"bielas", &CarData::bielas, 0, 4},
    {"cabecote", &CarData::cabecote, 0, 4},
    {"comando", &CarData::comando, 0, 3},
    {"vira", &CarData::vira, 0, 4},
    {"bloco", &CarData::bloco, 0, 2},
    {"admissao", &CarData::admissao, 0, 4},
    {"filtro", &CarData::filtro, 0, 3},
    {"intercooler", &CarData::intercooler, 0, 3},
    {"pipe", &CarData::pipe, 0, 2},
    {"radiador", &CarData::radiador, 0, 2},
    {"oleo", &CarData::oleo, 0, 2},
    {"embreagem", &CarData::embreagem, 0, 3},
    {"transmissao", &CarData::transmissao, 0, 2},
    {"wheeliebar", &CarData::wheeliebar},
    {"vpistao", &CarData::vpistao},
    {"vbielas", &CarData::vbielas},
    {"vcabecote", &CarData::vcabecote},
    {"vcomando", &CarData::vcomando},
    {"vvira", &CarData::vvira},
    {"vbloco", &CarData::vbloco},
    {"vturbo", &CarData::vturbo},
    {"vbombas", &CarData::vbombas},
    {"vcambio", &CarData::vcambio},
    {"fuel", &CarData::fuel, 1, 4},
    {"fuel_capacity", &CarData::fuel_capacity},
    {"flex", &CarData::flex},
    {"bombas", &CarData::bombas, 0, 3},
    {"bicos", &CarData::bicos, -1, 5},
    {"qtd_bicos", &CarData::qtd_bicos, -1, 64},
    {"carburador", &CarData::carburador, -1, 8},
    {"gicle", &CarData::gicle},
    {"gicle_2nd", &CarData::gicle_2nd},
    {"turbo", &CarData::turbo, 0, 12},
    {"turbo_max", &CarData::turbo_max},
    {"valvula", &CarData::valvula, 0, 19},
    {"nitro", &CarData::nitro, 0, 2},
    {"nitro_charge", &CarData::nitro_charge},
    {"nitro_capacity", &CarData::nitro_capacity},
    {"velkarotech", &CarData::velkarotech},
    {"avisos", &CarData::avisos},
    {"shiftlight", &CarData::shiftlight},
    {"minrpm", &CarData::minrpm},
    {"cut_off", &CarData::cut_off},
    {"shutdown", &CarData::shutdown},
    {"twostep_rpm", &CarData::twostep_rpm},
    {"twostep_ign", &CarData::twostep_ign},
    {"nitrovk", &CarData::nitrovk},
    {"nitrovk_rpmmin", &CarData::nitrovk_rpmmin},
    {"nitrovk_rpmmax", &CarData::nitrovk_rpmmax},
    {"nitrovk_gear", &CarData::nitrovk_gear},
    {"turbo_vk", &CarData::turbo_vk},
    {"vinjecao", &CarData::vinjecao},
    {"vignicao", &CarData::vignicao},
    {"compensacao_map", &CarData::compensacao_map},
    {"compensacao_rpm", &CarData::compensacao_rpm},
    {"ajuste_injecao", &CarData::ajuste_injecao},
    {"ajuste_ignicao", &CarData::ajuste_ignicao},
    {"roda", &CarData::roda, -1, 1000},
    {"roda_dian", &CarData::roda_dian, -1, 1000},
    {"roda_tam", &CarData::roda_tam},
    {"corrodas", &CarData::corrodas, 0, 0xffffff},
    {"pneu", &CarData::pneu, 0, 3},
    {"traciona", &CarData::traciona},
    {"pneu_texto", &CarData::pneu_texto},
    {"psi", &CarData::psi},
    {"psi_frente", &CarData::psi_frente},
    {"susp", &CarData::susp},
    {"susp_angle", &CarData::susp_angle},
    {"carcolor", &CarData::carcolor, 0, 0xffffff},
    {"carroceria", &CarData::carroceria, 0, 1000},
    {"aero", &CarData::aero, 0, 1000},
    {"corfarol", &CarData::corfarol, 0, 0xffffff},
    {"corinsufilm", &CarData::corinsufilm, 0, 0xffffff},
    {"a_insufilm", &CarData::a_insufilm},
    {"neon", &CarData::neon},
    {"corneon", &CarData::corneon, 0, 0xffffff},
    {"visual_inter", &CarData::visual_inter},
    {"visual_blower", &CarData::visual_blower},
    {"escape", &CarData::escape, 0, 1000},
    {"escape_x", &CarData::escape_x},
    {"escape_y", &CarData::escape_y},
    {"escape_angle", &CarData::escape_angle},
    {"smoke_x", &CarData::smoke_x},
    {"smoke_y", &CarData::smoke_y},
    {"plot_index", &CarData::plot_index, -1, 1000},
    {"plot_filename", &CarData::plot_filename},
    {"plot_x", &CarData::plot_x},
    {"plot_y", &CarData::plot_y},
    {"plot_angle", &CarData::plot_angle},
    {"plot_scale", &CarData::plot_scale},
    {"plot_cor", &CarData::plot_cor, 0, 0xffffff},
    {"plot_alpha", &CarData::plot_alpha},
};

}  // namespace

// Only the mileage departs from the initialisers in CarData, where it is 0, so two calls can give
// unequal records.
CarData GetDefaultCarData() {
    CarData car;
    car.odd = random_int(0, 330000);
    return car;
}

std::span<const car_field> car_fields() { return fields; }

// The pointer leads into car itself: writing through it changes the record, and it is void once
// the record is gone or a vector holding it moves its elements. No limits are applied on this
// path.
double* car_number(CarData& car, std::string_view name) {
    // Built once, at the first call. The keys are views of the literals in the table, which live
    // as long as the program.
    static const auto numbers = [] {
        std::unordered_map<std::string_view, double CarData::*> map;
        // Text, lists and arrays are passed over, so "plate" or "turbo_vk" gives nullptr, like an
        // unknown name.
        for (auto& field : fields)
            if (auto* member = std::get_if<double CarData::*>(&field.member)) map[field.name] = *member;
        return map;
    }();
    auto found = numbers.find(name);
    return found == numbers.end() ? nullptr : &(car.*found->second);
}

}  // namespace tavrelo
