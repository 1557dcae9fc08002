// A car that shares the highway with the player. His own stands still there, so its x is where it is against him.
//
// Cars in lanes beyond the player's are drawn small, on the lane's far row; the others have his size, 20 px higher.
#pragma once
#include "ai/ai_car.h"
#include "highway/lanes.h"

namespace tavrelo {

struct highway_car : ai_car {
    int _rodovia_pos = -1;  // its lane; -1: it has not left the row on which it came
    double _lane_cd = 0;
    double _recuo = 0;  // frames for which it holds back, having found no way past
    int _buzina = 1;    // which horn it has

    void created() override;
    void alarm(int) override;
    void end_step() override;
    void draw() override;

    lane_driver driver() { return {*this, _rodovia_pos, _lane_cd}; }
    void take_row(bool at_once = false);

  protected:
    virtual void smoke();                                                  // four times a second
    void move(double kmh_for_a_pixel_here);                                // against the player
    void find_a_way_past(bool may_honk);                                   // the player and the traffic
    double limit_of_row(double first, double second, double third) const;  // on a far row; elsewhere there is none
    void run_into(vehicle& other, double rows_apart, double from_kmh);     // from behind: it loses speed

  private:
    bool is_near_ = false;
    double shown_y_ = 0;  // follows y, which jumps from row to row
};

constexpr double near_row(int lane) { return 320 + 90 * lane; }

bool in_contact(vehicle& one, vehicle& other, double rows_apart);  // px by which their y may differ
double lost_in_bump(double most_kmh);                              // at least 1
void sound_crash();
bool crash_is_heard();       // still
void sound_horn(int which);  // 1..3, unless it is heard already

}  // namespace tavrelo
