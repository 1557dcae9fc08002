// The traffic of the highway: it keeps its distance, pulls out, honks, and can be crashed into. Now and then one is
// the police, who chase whoever speeds past them or hits them; police.cpp has that.
#pragma once
#include "ai/police_car.h"
#include "highway/highway_car.h"

namespace tavrelo {

constexpr int carnival_van = 102;

struct ia_car_NPC : highway_car {
    bool _police = false;

    void enter(int model, double kmh);  // right after it has been created
    void step() override;
    void end_step() override;
    void draw() override;

    bool npc_captura() const;  // the police, once they have caught the player

  private:
    void smoke() override;
    void keep_distance(const object& own);
    void get_out_of_the_way(const object& own);
    void leave_fourth_lane();
    void crash_with(vehicle& own);

    bool chases() const;
    void police(const object& own);
    void watch_for_speeders(const object& own);
    void come_alongside();
    void match_speed(const object& own);
    void pull_up_behind(const object& own);
    void flash_lights();

    double _hit_cd = 0;      // frames for which another touch of the player is the same crash
    double _alvo_s = 0;      // km/h that the police aim at, smoothed
    bool _fuga_ant = false;  // the chase was on a frame ago
    double beacon_ = 0;      // frames for which its lights have turned
};

int traffic_model();  // any that is seen on the highway, but for the police
ia_car_NPC* police_car();
void start_chase();

}  // namespace tavrelo
