// A player on the highway, whose speed a test can simply set.
#pragma once
#include "../race/street.h"
#include "ai/state.h"
#include "highway/ia_car_NPC.h"
#include "highway/ia_car_TOUGE.h"
#include "highway/state.h"
#include "player/highway.h"

namespace tavrelo {

struct on_highway : street {
    explicit on_highway(highway_mode mode, double hour = 12, int model = 2, bool pixels = false)
        : street{model, pixels} {
        world.hour = hour * 3600;
        world.rodovia_mode = mode;
        go_to_room("Avenida");
        frames(60);
    }

    static player& own() { return *first<player>(); }
    static void put_in_lane(int lane) { driving.rodovia_pos = lane, own().y = lane_of_player[lane - 1]; }
    static ia_car_NPC& add_car(double ahead, int lane, double kmh, int model = 5) {
        auto& added = create<ia_car_NPC>(own().x + ahead, near_row(lane), lane_layers[lane - 1]);
        added.enter(model, kmh);
        known.push_back(added.number());
        return added;
    }

    // At a steady speed, with no traffic but what the test has added.
    template <class Reached>
    bool cruise_until(double kmh, Reached reached, double seconds = 60) {
        return until(
            [&] {
                for (ia_car_NPC* each : all<ia_car_NPC>())
                    if (!std::ranges::count(known, each->number())) each->remove();
                if (reached()) return true;
                if (!ai.radar_multa) driving.kmh = kmh;
                return false;
            },
            seconds);
    }
    void cruise(double kmh, int frames) {
        cruise_until(
            kmh, [] { return false; }, frames / 60.);
    }
    bool phone_comes() {
        bool came = until([] { return driving.phone; }, 60);
        frames(120 + until_read);  // what drives the car chooses nothing for two seconds
        return came;
    }

    ~on_highway() { known.clear(); }

  private:
    static inline std::vector<std::uint64_t> known;
};

}  // namespace tavrelo
