/*
 * Makes licence plates and gives them to car records that have none, checking each random draw
 * against the plates already in the save.
 */
#include "catalogue/plates.h"

#include <algorithm>

#include "engine/log.h"
#include "engine/numbers.h"
#include "engine/system.h"
#include "save/state.h"

namespace tavrelo {

std::string GenerateRandomPlate() {
    std::string plate;
    for (int i = 0; i < 3; i++) plate += char(random_int('A', 'Z'));
    plate += '-';
    for (int i = 0; i < 4; i++) plate += char(random_int('0', '9'));
    return plate;
}

std::string GenerateUniquePlate() {
    // The limit of 999 draws makes sure that the loop ends even if every draw is taken.
    for (int attempt = 1; attempt < 1000; attempt++) {
        std::string plate = GenerateRandomPlate();
        if (PlateExists(plate)) continue;
        log_info(">> Placa gerada: {} (tentativas: {})", plate, attempt);
        return plate;
    }
    log_warning(">> AVISO: Muitas tentativas ao gerar placa. Usando timestamp.");
    return fmt::format("ZZZ-{}", std::int64_t(now_ms()) % 10000);
}

bool PlateExists(std::string_view plate) {
    return std::ranges::any_of(save.car_data, [&](const CarData& car) { return car.plate == plate; });
}

int InitializeMissingPlates() {
    int added = 0;
    for (std::size_t i = 0; i < save.car_data.size(); i++) {
        std::string& plate = save.car_data[i].plate;
        if (!plate.empty()) continue;
        // The plate goes into the record before the next one is drawn, so PlateExists already sees
        // it and two cars filled in the same pass do not draw the same one.
        plate = GenerateUniquePlate();
        added++;
        log_info(">> Placa adicionada ao carro[{}]: {}", i, plate);
    }
    if (added) log_info(">> Total de placas adicionadas: {}", added);
    return added;
}

}  // namespace tavrelo
