// The other player's car, and what all races against one have in common.
#pragma once
#include <nlohmann/json_fwd.hpp>
#include <string>

#include "ai/ia_car.h"
#include "race/race_kind.h"

namespace tavrelo {

// It does not drive: it is put where its driver says that it is.
struct online_opponent : ia_car {
    std::string opponent_name = "Oponente";
    bool heard = false;  // of, in this room

    void created() override;
    void step() override;
    void draw() override;

    void show_model(int model);  // one that there is not is refused
    void put_hub_at(double hub) { x += hub - front_hub(); }
    void keep_looks_in_range();
};

bool is_car_model(int model);

// CarCosmetics: the model and what can be seen of a record. Only such fields are taken, and only numbers in range.
nlohmann::json cosmetics_of(int model, const CarData& record);
void take_cosmetics(const nlohmann::json& cosmetics, CarData& build);

// Both front wheels begin on one line, whatever the cars, so that both players have equally far to go.
struct online_race : race_kind {
    void set_up(judge& director) override;
    result_look result(const judge& director) const override;

    static double start_line(const judge& director);
    static void put_player_on_line(const judge& director);
    static const char* waiting_for_opponent();

  protected:
    virtual way_on way_back() const = 0;
    static way_on way_to(const char* room);
};

void draw_nome_online(double x, double y, std::string_view name, int avatar = -1);

}  // namespace tavrelo
