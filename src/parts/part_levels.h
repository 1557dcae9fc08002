// What the parts store sells: every kind of part in its levels, from the stock one up, with names and prices.
// README.md tells how to add one.
//
// Kinds are numbered in two ways. Part list A has all, those inside the engine first; part list B has only the
// parts outside it, so that B 0 is A 6. One number for both, categoria, stands in carts, orders and the item database:
// 100 + A inside the engine, B outside.
#pragma once
#include <array>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "frame/text8.h"
#include "save/state.h"

namespace tavrelo {

constexpr int kinds_inside = 6, kinds_outside = 18;  // of an engine

// What makes a car faster, by the fields of its record: the kinds that have a price in part list A.
constexpr std::array<std::string_view, 17> tuned_parts{
    "pistao", "bielas",    "cabecote", "comando",     "vira",     "bloco", "admissao", "filtro", "intercooler",
    "pipe",   "embreagem", "pneu",     "transmissao", "radiador", "oleo",  "nitro",    "turbo"};
// For a screen that lists more of a car.
std::vector<std::string_view> tuned_parts_between(std::initializer_list<std::string_view> first,
                                                  std::initializer_list<std::string_view> last);

struct part_level {
    int price;  // for one cylinder where the part is sold by cylinders
    text8 name;
};

// On offer in the store, one tile each.
std::span<const part_level> GetPartLevelsArray(int id);   // of part list A
std::span<const part_level> GetPartLevelsArray2(int id);  // of part list B

// Price of a level, -1 for a number that the list does not have.
int GetPartValue(int id, int level, int cylinders = save.n_pistao);
int GetPartValue2(int id, int level, int cylinders = save.n_pistao);

const char* GetNamePartsVenture(int id, int level);
const char* GetNamePartsVenture2(int id, int level);
extern const text8 invalid_part;  // the name of what is in no list

// The name of the category that is open in the store: desktop.venture_pecas, counted as in list A or B.
const char* VenturePecas();
const char* VenturePecasExterna();

// Where a part is named. Hints, the list of what is fitted in a car, the bag and part list A (for parts outside the
// engine) have some names of their own: parts/other_names.cpp.
enum naming { in_store = 0, in_hint = 1, on_car = 2, in_bag = 4, in_list_a = 8 };
const char* own_part_name(std::string_view field, int level, naming where);  // nullptr: it is the store's

// The same by categoria.
int part_categoria(std::string_view field);  // of the parts that set a field of the car record; -1: there are none
int part_price(int categoria, int nivel, int cylinders = save.n_pistao);
const char* part_name(int categoria, int nivel, naming where = in_store);

// The boost that a turbo, supercharger or pair of turbos bears at most, in bar; and as text, also in psi.
double turbo_limit(double level);
std::string GetPressureTurbo(int level);
std::string GetPsiTurbo(int level);

// The name of the level that is fitted in a car, by the field of its record.
const char* GetNameParts(std::string_view field, const CarData& car);

// What a level does to the car, for the player who is about to buy it: its name, then a line for each effect, such as
// "++ Power". Groups are part list A without the transmission, upgrades count from 0.
std::string GetPartAttributes(int group, int upgrade);

}  // namespace tavrelo
