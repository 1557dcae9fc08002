// The screen of the engine-management unit, which lies over the player's car: one page at a time, ecu.menuvk says
// which. It edits the car's record in place, so the running engine answers at once.
//
// No room needs to place it: there is one wherever the player can drive a car that has the unit.
#pragma once
#include <array>

#include "ecu/pointer.h"
#include "engine/object.h"
#include "frame/panel.h"
#include "save/car_data.h"

namespace tavrelo {

// The sub-pages, in the order of their lists.
constexpr int page_list = 0;
namespace settings_page {
enum { switches = 1, revs, cut_off, nitrous };
}
namespace nitrous_page {
enum { window = 1, gears };
}
namespace map_page {
enum { main_map = 1, compensation, quick_adjustment };
}

struct velkarotech_object : object {
    int _page = page_list, _page_nitrous = page_list;
    double _vk_delay = 0;  // falls from 1 after a change of page: most controls wait for it
    unit_pointer pointer;

    int selected_index = 0;           // the point of a graph
    std::array<double, 25> backup{};  // its map as it was when it was opened

    // Frames for which the minus and the plus of a value have been held. A page has two values at most.
    struct hold_timers {
        double timer_menos = 0, timer_mais = 0;
    };
    std::array<hold_timers, 2> timers;

    double rpm_lerpiado = 0;  // of the dash's rev bar

    // The log viewer.
    std::array<bool, 6> log_ch_enabled{true, true, true, true, true, true};
    double log_reveal = 1;  // share of the curves that has been drawn
    double _scrub = 0;      // where the pad has put the cursor, 0..1

    CarData& record() const;
    void open(int page);  // at its list
    void turn_to(int page, int page_nitrous = page_list);
    bool clicks_after_delay(const box& zone) { return _vk_delay == 0 && pointer.clicks(zone); }

    void created() override;
    void begin_step() override;
    void end_step() override;
    void draw() override;
    void draw_screen() override;
    void answered(const answer& picked) override;
    void removed() override;

  private:
    void open_by_keys();
    void leave_by_keys();
    void check_engine();
    void place();
    void draw_page();
    void draw_alert() const;
    void draw_for_developers() const;

    bool aviso_engine = false;  // the engine has been checked since it started
    bool refuses_file = false;
    panel refusal;
};

}  // namespace tavrelo
