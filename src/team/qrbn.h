// The warehouse of the racing team. Outside, the player founds the team or deletes it; inside, a dashboard shows how it
// is doing and opens the pages on which he runs it.
#pragma once
#include "engine/object.h"
#include "frame/text_entry.h"
#include "team/pages.h"

namespace tavrelo {

struct qrbn : object {
    team_controls ui;
    bool qrbn_portao = false;                // the door rises
    question emp_menu_del{"snd_qrbn_menu"};  // whether the team is to go
    double qrbn_buy_alpha = 0;               // of the green flash when money has moved
    text_entry qrbn_digitando_nome{longest_team_name};

    void created() override;
    void begin_step() override;
    void step() override;
    void draw() override;

  private:
    bool past_the_door() const { return team.emp_owned && (team.emp_inside || qrbn_portao || emp_menu_del.is_open()); }
    void open(std::unique_ptr<team_page> page);
    void go_back();

    // entrance.cpp
    void offer_founding();
    void found(warehouse how);
    void welcome();
    void ask_about_deleting();
    void delete_for_good();

    // dashboard.cpp
    void draw_dashboard();
    void draw_buttons();
    void turn_showcase();
    void draw_employee_on_show();
    void draw_car_on_show();

    std::unique_ptr<team_page> qrbn_menu;  // none: the dashboard
    team_icon qrbn_btn_exit = exit_icon();
    team_icon qrbn_btn_clock{"spr_save", rect(1185, 50, 64, 64)};
    team_icon qrbn_btn_play{"spr_menu_play", rect(40, 610, 96, 96)};
    team_icon qrbn_btn_watch{"spr_eye", rect(175, 610, 96, 96)};

    // The dashboard shows one employee and one car after the other. They go while the timer is below 1.
    double _timer_func = 5;
    std::size_t _switch_timer_func = 0, _switch_timer_car = 0;
};

}  // namespace tavrelo
