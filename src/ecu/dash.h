// The unit's instruments. They are a page of its screen, and, smaller, what the driver of a car with the unit has in
// place of dials.
#pragma once
#include "engine/geometry.h"
#include "save/car_data.h"

namespace tavrelo {

// In the places of ecu/controls.h.
void draw_unit_body();
void draw_wideband(point at, double scale, const CarData& record);
void draw_dash_page(const CarData& record, double& rpm_lerpiado);
void draw_dash_alert();

bool fuel_is_cut(const CarData& record);  // for now, since the driver is off the throttle
const char* service_warning();            // the one warning that shows then, too

class driving_dash {
  public:
    // On the canvas, once a frame. In the story the unit keeps no log and shows no warnings.
    void draw(const CarData& record, bool in_story);

  private:
    double rpm_lerpiado = 0;
};

}  // namespace tavrelo
