// Short texts about cars, as screens print them.
#pragma once
#include <string>

namespace tavrelo {

// By model. An unknown one is "Desconhecido" in every language.
const char* CarNames(int model);
const char* NamesList(int model);    // as the garage's car selector has it
const char* TractionVeh(int model);  // driven wheels as built
std::string CofreVeh(int model);     // room for an engine: "220L"

// Of the car in focus: the one highlighted in the garage's car selector, otherwise the current one.
const char* Names();
const char* Types();

// Of the selected car's record.
const char* N_Traction();       // driven wheels as fitted
const char* GetHealthEngine();  // in a word, by the weakest of its inner parts

const char* State();  // the season

}  // namespace tavrelo
