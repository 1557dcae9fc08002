// What the player sees when a race is over and his car stands: a phone with what it has brought, the times of both
// cars, and the ways on.
#pragma once
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/audio.h"
#include "engine/draw.h"
#include "frame/press_guard.h"

namespace tavrelo {

struct judge;

struct way_on {
    sprite icon;
    double scale = 1;
    std::string label;
    std::string destiny;  // room
    sound heard;
    std::function<void()> before;  // it is taken
    bool gives_up = false;         // the stages that were won: it asks first
};
way_on way_to_retry();
way_on way_to_garage();

// Each kind of race says which parts it has.
struct result_look {
    bool phone = false;
    std::string bank_partner;  // who has sent or got the money; empty: the bank has nothing to say
    bool golden = false;       // the notice of the social network
    std::string heading, rival_heading;
    std::string driver;      // of the player's car, when it is not he
    bool all_times = false;  // else those from a standstill, the reaction and the finish
    std::string banner;      // something great has been won
    int trophy = -1;         // beside it
    std::vector<way_on> ways;
    bool rivals_car = false;  // can be looked at
    bool balance = false;     // money and followers
    bool next_race_options = false;

    bool offers_retry() const;
};
std::string performance_over_distance();
std::string your_performance();

class result_screen {
  public:
    void flash() { _feedback_finish_line = 0.5; }  // at the line
    void draw(const judge& director);              // on the canvas; it listens there too

    // The same in pieces, for a run without a judge.
    bool appear();  // the flash, and the shade once the car stands; false until then
    double slide() const { return _phone_y; }
    void offer(std::vector<way_on> ways, point middle);

  private:
    void draw_times(const judge& director) const;
    void draw_ways(point middle);
    void draw_rivals_car();
    void draw_options();

    std::optional<result_look> look_;
    double _feedback_finish_line = 0;
    double _phone_y = 400;  // px that everything still has to slide
    double _alpha_phone = 0;
    bool _tocou_lose = false;
    int sel_btn = 0;  // a way on; one beyond them the rival's car
    bool show_setup = false;
    double _phone_y_show = 550;  // px by which the list of his parts is out of view
    double _alpha_btns = 0;
    press_guard _reading;
    double _hands_at_wheel = 120;  // frames for which what drives the car chooses nothing
};

}  // namespace tavrelo
