// The map of the town, from which the player reaches every place.
#pragma once
#include "frame/hotspot.h"

namespace tavrelo {

// Values of world.city_menu: the place that asks what the player wants to do there.
enum { no_city_menu = 0, speedway_menu = 1, highway_menu = 2, jobs_menu = 5, street_menu = 6 };

// One of the ten places: the light on it, and the pin above it.
struct city : hotspot {
    // They stand from right to left.
    enum { speedway = 1, shed, highway, gas_station, junkyard, workshop, bar, jobs, home, street };
    int _city = 0;
    double pin_x = 0, pin_y = -40;  // px from the place to the point of its pin

    void created() override;
    void step() override;
    void draw() override;

    static const city* pointed_at();  // nullptr: none

  private:
    double _raised = 0;  // 0..1: the pin of the selected place is larger
};

// The menus of the city stand around it.
struct eixo_city : object {
    void draw() override {}
};

}  // namespace tavrelo
