/*
 * Turns the reason for a refusal into a warning near the top of the view. refuse stores the reason
 * in minigames.mg_erro, and the warning finds its words by that value while it is being built, so
 * the reason must be stored before the warning is raised.
 */
#include "minigames/refusal.h"

#include <algorithm>

#include "engine/room.h"
#include "frame/warning.h"
#include "frame/words.h"

namespace tavrelo {

namespace {

struct refusal {
    int why;  // a fitting_refusal
    text8 words;
};
// Each reason that is passed to refuse needs a row, because the lookup does not test for a missing
// one. wrong_engine has none: suits_engine stores it without calling refuse.
constexpr refusal refusals[] = {
    {part_fitted,
     {"PEÇA JÁ INSTALADA NO VEÍCULO", "PART ALREADY INSTALLED IN THE VEHICLE", "PIEZA YA INSTALADA EN EL VEHÍCULO",
      "PEZZO GIÀ INSTALLATO SUL VEICOLO", "PIÈCE DÉJÀ INSTALLÉE SUR LE VÉHICULE", "车辆已安装此零件",
      "ДЕТАЛЬ УЖЕ УСТАНОВЛЕНА В МАШИНЕ", "このパーツは取り付け済み"}},
    {not_here,
     {"VÁ NA OFICINA DO VADI", "GO TO VUDE'S WORKSHOP", "VE AL TALLER DE VUDE", "VAI ALL'OFFICINA DI VUDE",
      "ALLEZ À L'ATELIER DE VUDE", "去乌德的修理厂", "ИДИ В МАСТЕРСКУЮ ВУДЕ", "ヴーデの整備工場へ行く"}},
    {bay_too_small,
     {"ESPAÇO INSUFICIENTE NO COFRE", "INSUFFICIENT ENGINE BAY SPACE", "ESPACIO INSUFICIENTE EN EL VANO",
      "SPAZIO VANO MOTORE INSUFFICIENTE", "ESPACE BAIE MOTEUR INSUFFISANT", "发动机舱空间不足",
      "НЕДОСТАТОЧНО МЕСТА В ПОДКАПОТКЕ", "エンジンルームのスペース不足"}},
    {labour_too_dear, insufficient_funds_label},
    {no_engine,
     {"O VEÍCULO ESTÁ SEM MOTOR", "THE VEHICLE HAS NO ENGINE", "EL VEHÍCULO NO TIENE MOTOR", "IL VEICOLO NON HA MOTORE",
      "LE VÉHICULE N'A PAS DE MOTEUR", "车辆没有发动机", "В МАШИНЕ НЕТ ДВИГАТЕЛЯ", "エンジンが載っていない"}},
    {tank_full,
     {"O TANQUE ESTÁ CHEIO", "THE TANK IS FULL", "EL DEPÓSITO ESTÁ LLENO", "IL SERBATOIO È PIENO",
      "LE RÉSERVOIR EST PLEIN", "油箱已满", "БАК ПОЛОН", "タンクは満タン"}},
    {no_vehicle,
     {"VOCÊ NÃO TEM VEÍCULO", "YOU HAVE NO VEHICLE", "NO TIENES VEHÍCULO", "NON HAI UN VEICOLO",
      "VOUS N'AVEZ PAS DE VÉHICULE", "你没有车辆", "У ВАС НЕТ МАШИНЫ", "車を持っていない"}},
};

struct minigame_erro : warning {
    minigame_erro() : warning{std::ranges::find(refusals, minigames.mg_erro, &refusal::why)->words} {}
};

}  // namespace

bool refuse(fitting_refusal why) {
    // Compared while mg_erro still holds the last reason. A warning keeps the words it was built
    // with, so one for another reason has to go; one for the same reason may stay.
    if (auto* last = first<minigame_erro>(); last && minigames.mg_erro != why) last->remove();
    minigames.mg_erro = why;
    warn<minigame_erro>(view.x + canvas_width / 2, view.y + 50);
    // Lets a check end in "condition || refuse(reason)" and come out false.
    return false;
}

}  // namespace tavrelo
