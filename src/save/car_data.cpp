#include "save/car_data.h"

#include <unordered_map>

#include "engine/numbers.h"

namespace tavrelo {

namespace {

constexpr car_field fields[] = {
    {"model_id", &CarData::model_id},
    {"motor", &CarData::motor},
    {"cambio", &CarData::cambio},
    {"tracao", &CarData::tracao},
    {"pistao", &CarData::pistao},
    {"n_pistao", &CarData::n_pistao},
    {"bielas", &CarData::bielas},
    {"cabecote", &CarData::cabecote},
    {"comando", &CarData::comando},
    {"vira", &CarData::vira},
    {"bloco", &CarData::bloco},
    {"vpistao", &CarData::vpistao},
    {"vbielas", &CarData::vbielas},
    {"vcabecote", &CarData::vcabecote},
    {"vcomando", &CarData::vcomando},
    {"vvira", &CarData::vvira},
    {"vbloco", &CarData::vbloco},
    {"vturbo", &CarData::vturbo},
    {"vbombas", &CarData::vbombas},
    {"vcambio", &CarData::vcambio},
    {"turbo", &CarData::turbo},
    {"turbo_max", &CarData::turbo_max},
    {"turbo_vk", &CarData::turbo_vk},
    {"admissao", &CarData::admissao},
    {"filtro", &CarData::filtro},
    {"intercooler", &CarData::intercooler},
    {"pipe", &CarData::pipe},
    {"embreagem", &CarData::embreagem},
    {"pneu", &CarData::pneu},
    {"transmissao", &CarData::transmissao},
    {"radiador", &CarData::radiador},
    {"oleo", &CarData::oleo},
    {"nitro", &CarData::nitro},
    {"nitro_charge", &CarData::nitro_charge},
    {"carcolor", &CarData::carcolor},
    {"velkarotech", &CarData::velkarotech},
    {"shutdown", &CarData::shutdown},
    {"shiftlight", &CarData::shiftlight},
    {"fuel", &CarData::fuel},
    {"flex", &CarData::flex},
    {"vinjecao", &CarData::vinjecao},
    {"vignicao", &CarData::vignicao},
    {"compensacao_map", &CarData::compensacao_map},
    {"compensacao_rpm", &CarData::compensacao_rpm},
    {"ajuste_ignicao", &CarData::ajuste_ignicao},
    {"ajuste_injecao", &CarData::ajuste_injecao},
    {"bicos", &CarData::bicos},
    {"qtd_bicos", &CarData::qtd_bicos},
    {"bombas", &CarData::bombas},
    {"valvula", &CarData::valvula},
    {"carroceria", &CarData::carroceria},
    {"escape", &CarData::escape},
    {"corfarol", &CarData::corfarol},
    {"corinsufilm", &CarData::corinsufilm},
    {"a_insufilm", &CarData::a_insufilm},
    {"roda", &CarData::roda},
    {"roda_dian", &CarData::roda_dian},
    {"aero", &CarData::aero},
    {"susp", &CarData::susp},
    {"susp_angle", &CarData::susp_angle},
    {"roda_tam", &CarData::roda_tam},
    {"odd", &CarData::odd},
    {"at", &CarData::at},
    {"rpm", &CarData::rpm},
    {"traciona", &CarData::traciona},
    {"pneu_texto", &CarData::pneu_texto},
    {"vitoria_car", &CarData::vitoria_car},
    {"cambio_mod", &CarData::cambio_mod},
    {"gears_mod", &CarData::gears_mod},
    {"twostep_rpm", &CarData::twostep_rpm},
    {"twostep_ign", &CarData::twostep_ign},
    {"escape_x", &CarData::escape_x},
    {"escape_y", &CarData::escape_y},
    {"escape_angle", &CarData::escape_angle},
    {"smoke_x", &CarData::smoke_x},
    {"smoke_y", &CarData::smoke_y},
    {"plate", &CarData::plate},
    {"wheeliebar", &CarData::wheeliebar},
    {"neon", &CarData::neon},
    {"corneon", &CarData::corneon},
    {"psi", &CarData::psi},
    {"psi_frente", &CarData::psi_frente},
    {"nitro_capacity", &CarData::nitro_capacity},
    {"avisos", &CarData::avisos},
    {"fuel_capacity", &CarData::fuel_capacity},
    {"corrodas", &CarData::corrodas},
    {"plot_index", &CarData::plot_index},
    {"plot_x", &CarData::plot_x},
    {"plot_y", &CarData::plot_y},
    {"plot_angle", &CarData::plot_angle},
    {"plot_scale", &CarData::plot_scale},
    {"plot_cor", &CarData::plot_cor},
    {"plot_alpha", &CarData::plot_alpha},
    {"plot_filename", &CarData::plot_filename},
    {"carburador", &CarData::carburador},
    {"gicle", &CarData::gicle},
    {"gicle_2nd", &CarData::gicle_2nd},
    {"ferrovelho", &CarData::ferrovelho},
    {"visual_inter", &CarData::visual_inter},
    {"visual_blower", &CarData::visual_blower},
    {"galpao", &CarData::galpao},
    {"patio", &CarData::patio},
    {"cut_off", &CarData::cut_off},
    {"minrpm", &CarData::minrpm},
    {"nitrovk", &CarData::nitrovk},
    {"nitrovk_rpmmin", &CarData::nitrovk_rpmmin},
    {"nitrovk_rpmmax", &CarData::nitrovk_rpmmax},
    {"nitrovk_gear", &CarData::nitrovk_gear},
};

}  // namespace

CarData GetDefaultCarData() {
    CarData car;
    car.odd = random_int(0, 330000);
    return car;
}

std::span<const car_field> car_fields() { return fields; }

double* car_number(CarData& car, std::string_view name) {
    static const auto numbers = [] {
        std::unordered_map<std::string_view, double CarData::*> map;
        for (auto& field : fields)
            if (auto* member = std::get_if<double CarData::*>(&field.member)) map[field.name] = *member;
        return map;
    }();
    auto found = numbers.find(name);
    return found == numbers.end() ? nullptr : &(car.*found->second);
}

}  // namespace tavrelo
