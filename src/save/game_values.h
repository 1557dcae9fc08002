// Which values of the game's state are saved, under the names that they have here, and what each of them is when a file
// lacks it.
#pragma once
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "computer/state.h"
#include "frame/state.h"
#include "frontend/state.h"
#include "overlays/state.h"
#include "places/state.h"
#include "player/state.h"
#include "race/state.h"
#include "save/state.h"
#include "story/state.h"
#include "team/state.h"
#include "world/state.h"

namespace tavrelo {

// A number from a file is brought into its range, since the game uses many of them to look things up.
struct saved_number {
    // The key in the store, for writing and reading alike. After a change of name, the value in
    // existing saves is no longer found, and loading them gives the standard instead.
    const char* name;
    // Points at the live field; which alternative it holds follows from the field's own type.
    // store_of_now() reads through it and take() writes through it. For an int, take() also
    // narrows the number to -1e9..1e9 and cuts off the fraction, so 27.9 becomes 27.
    std::variant<int*, double*> value;
    // Stays in the store until a file or the live state replaces it. take() clamps it like any
    // other number, so it has to lie between least and most to arrive unchanged: a standard of 0
    // for the day would come out as 1.
    double standard = 0;
    // Both ends belong to the range, and least must not exceed most, or std::clamp is undefined.
    // With the day's 1 to 28, a stored 40 loads as 28 and a stored 0 as 1.
    double least = -1e15;
    double most = 1e15;
};
// GameDataSave(), store_of_now() and take() all walk this table, so one new row is enough to have
// a field saved, loaded and set to its standard. The order is name, field, standard, least, most:
// a row that wants a range must state its standard too, even 0. A standard is not always what a
// new game has: vidioma is 1 for a file that lacks it, but begin_anew() then sets it to 0.
constexpr saved_number saved_numbers[] = {
    {"audio", &frontend.audio, 0.5, 0, 1},
    {"music", &frontend.music, 0.35, 0, 1},
    {"cash", &world.cash, 35500},
    {"mph", &frontend.mph, 0, 0, 1},
    {"moral", &world.moral},
    {"hour", &world.hour, 28800, 0, 86400},
    {"day", &world.day, 1, 1, 28},
    {"year", &world.year, 1, 1, 1e6},
    {"state", &world.state, 1, 1, 4},
    {"velocimetro", &driving.velocimetro},
    {"carro", &save.carro, 1},
    {"vehicles_array", &save.vehicles_array},
    {"vehicle_s", &save.vehicle_s},
    {"idioma", &frontend.idioma, 0, 0, tongue::count - 1},
    {"vidioma", &frontend.vidioma, 1, 0, 1},
    {"shake", &frontend.shake, 0, 0, 1},
    {"dardos_victory", &places.dardos_victory},
    {"dardos_matches", &places.dardos_matches},
    {"sinuca_victory", &places.sinuca_victory},
    {"sinuca_matches", &places.sinuca_matches},
    {"flip_victory", &places.flip_victory},
    {"flip_matches", &places.flip_matches},
    {"character", &frontend.character, -1, -1, 1},
    {"anony", &frontend.anony, -1, -1, 1},
    {"vitorias", &race.vitorias},
    {"criou_personagem", &frontend.criou_personagem},
    {"comprou_dica_vk", &places.comprou_dica_vk},
    {"natural_loss", &race.natural_loss},
    {"aluguel", &overlays.aluguel},
    {"camp_todas_aspirado", &world.camp_todas_aspirado, 0, 0, 2},
    {"camp_todas_turbo", &world.camp_todas_turbo, 0, 0, 2},
    {"camp_mensal_pistao", &world.camp_mensal_pistao, 0, 0, 2},
    {"camp_mensal_mancos", &world.camp_mensal_mancos, 0, 0, 2},
    {"camp_mensal_CAB", &world.camp_mensal_CAB, 0, 0, 2},
    {"camp_mensal_a69", &world.camp_mensal_a69, 0, 0, 2},
    {"camp_mensal_a33", &world.camp_mensal_a33, 0, 0, 2},
    {"camp_mensal_ARMA", &world.camp_mensal_ARMA, 0, 0, 2},
    {"camp_mensal_b7", &world.camp_mensal_b7, 0, 0, 2},
    {"win_camp_todas_aspirado", &world.win_camp_todas_aspirado},
    {"win_camp_todas_turbo", &world.win_camp_todas_turbo},
    {"win_camp_mensal_pistao", &world.win_camp_mensal_pistao},
    {"win_camp_mensal_mancos", &world.win_camp_mensal_mancos},
    {"win_camp_mensal_CAB", &world.win_camp_mensal_CAB},
    {"win_camp_mensal_a69", &world.win_camp_mensal_a69},
    {"win_camp_mensal_a33", &world.win_camp_mensal_a33},
    {"win_camp_mensal_ARMA", &world.win_camp_mensal_ARMA},
    {"win_camp_mensal_b7", &world.win_camp_mensal_b7},
    {"bloom", &race.bloom, 1},
    {"natal_2025", &places.natal_2025},
    {"carro_noel_2025", &race.carro_noel_2025},
    {"derrotas", &race.derrotas},
    {"cool_effect", &frontend.cool_effect, 1, 0, 1},
    {"coletoubolfkm2", &desktop.coletoubolfkm2},
    {"carro_carnaval", &world.carro_carnaval},
    {"mobile_controle", &frontend.mobile_controle},
    {"patrocinio", &world.patrocinio, 0, 0, 8},
    {"patro_renovar", &world.patro_renovar},
    {"patro_happy", &world.patro_happy},
    {"patro_prev", &world.patro_prev, 0, 0, 8},
    {"patro_p1", &world.patro_p1, 0, 0, 8},
    {"patro_p2", &world.patro_p2, 0, 0, 8},
    {"patro_p3", &world.patro_p3, 0, 0, 8},
    {"prank_mode", &desktop.prank_mode},
    {"emp_owned", &team.emp_owned, 0, 0, 2},
    {"emp_active", &team.emp_active, 0, 0, 1},
    {"emp_patro", &team.emp_patro, 0, 0, 8},
    {"emp_patro_happy", &team.emp_patro_happy, 0, 0, 1000},
    {"emp_vitorias", &team.emp_vitorias, 0, 0, 1e9},
    {"emp_derrotas", &team.emp_derrotas, 0, 0, 1e9},
    {"emp_cash", &team.emp_cash},
    {"emp_moral", &team.emp_moral, 0, 0, 99999999},
    {"emp_last_rent_day", &team.emp_last_rent_day, 0, 0, 28},
    {"emp_last_salary_day", &team.emp_last_salary_day, 0, 0, 28},
    {"emp_patrop1", &team.emp_patrop1, 0, 0, 8},
    {"emp_patrop2", &team.emp_patrop2, 0, 0, 8},
    {"emp_patro_renov", &team.emp_patro_renov, 0, 0, 1},
    {"emp_total_cash", &team.emp_total_cash},
    {"emp_total_moral", &team.emp_total_moral},
    {"emp_total_lcash", &team.emp_total_lcash},
    {"emp_total_lmoral", &team.emp_total_lmoral},
    {"dia_aposta", &race.dia_aposta},
    {"game_fps", &frontend.game_fps, 60, 30, 1000},
    {"h_chapter", &story.h_chapter},
    {"h_multas", &story.h_multas},
    {"h_race", &story.h_race},
    {"h_camp", &story.h_camp},
    {"h_touge", &story.h_touge},
    {"alpha_ctrl", &frontend.alpha_ctrl, 1, 0.2, 1},
};

// The counterpart for strings, without a range: take() assigns the text just as the store has it,
// so code that takes one apart cannot count on its form.
struct saved_text {
    const char* name;
    std::string* value;
    const char* standard;
};
// Here, too, a new game can differ: user is "USER" for a file that lacks it, and "user" after
// begin_anew(). The row for emp_nome also keeps the team's name alive in forget_unsaved(), which
// empties the team's state and then puts back what was stored.
constexpr saved_text saved_texts[] = {
    {"user", &frontend.user, "USER"},
    {"emp_nome", &team.emp_nome, ""},
    {"weather_plan", &frame.weather_plan, ""},
};

}  // namespace tavrelo
