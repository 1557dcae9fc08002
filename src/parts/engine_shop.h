// The engine shop: every engine with its price and its names, and the few that are on offer today.
//
// Its figures are its own and differ from what the engines do in a car (catalogue/engines.h).
#pragma once
#include <span>
#include <string>

#include "catalogue/codes.h"

namespace tavrelo {

struct EngineEntry {
    int id;            // as in a car record's motor; 0 stands for taking the engine out
    const char* nome;  // the same in every language
    int arq;           // how the cylinders stand
    int cil;           // cylinders
    double litros;     // displacement
    int ocp;           // room that it needs in the engine bay, litres
    int premium = 0;   // what its reputation adds to the price
};

// Ids come as car records hold them, whatever was in the file.
std::span<const EngineEntry> GetAllEngines();  // ids 0 to 71, in their order
const EngineEntry* find_engine(double id);     // nullptr: there is none

int GetEnginePrice(double id);
std::string GetEngineDisplayName(double id);  // "AAR1300 - B4 1.30L"; at the computer also the room it needs: " [100L]"
std::string GetEngineSubtitle(double id);     // "B4 1.30L [100L]"

// A new day: fills the two pages of parts.ramtorq_engine_stock_... and sells nothing yet.
void RamtorqGenerateEngineStock();

}  // namespace tavrelo
