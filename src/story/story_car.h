// The hero's yellow Busca. It has a record of its own, so that nothing that happens to it reaches the player's cars.
#pragma once
#include <span>

#include "player/driven_car.h"

namespace tavrelo {

struct story_car : driven_car {
    void created() override;

    CarData* record() override { return &record_; }
    car_stance stance() override;

  protected:
    void draw_with(std::span<const occupant> inside);

  private:
    CarData record_;
    car_state pose_;  // what is seen of its state: it blows no smoke
};

// In the three races the player drives it.
struct player_history : story_car {
    void room_started() override;
    void alarm(int which) override;
    void step() override;
    void draw() override;
};

}  // namespace tavrelo
