// The online hub: the player's profile and car, the search for a ranked race, and three panels.
#pragma once
#include "engine/object.h"
#include "frame/panel.h"
#include "frame/text8.h"
#include "online/widgets.h"

namespace tavrelo {

struct online_menu : object {
    void begin_step() override;
    void draw() override;

  private:
    enum class panel_kind { none, perfil, rank, arrancada };

    // online_menu.cpp
    bool card(const box& area);  // true: pressed
    void draw_top_row();
    void draw_race_card();
    void draw_car_card();
    void draw_side_cards();
    void draw_bottom_row();
    void draw_search();
    void open(panel_kind which);
    void say_soon();

    // hub_panels.cpp
    void draw_panel();
    void draw_profile();
    void draw_ranking();
    void draw_ranking_rows(const RankReply& ranking);
    void draw_race_settings();
    bool choice(const box& area, std::string_view label, bool chosen);
    void ask_for_nick(const text8& prompt);
    void ask_for_deletion();

    button_field buttons, panel_buttons;
    panel_kind ui = panel_kind::none;
    panel plate;
    bool nick_pedido = false;  // he has been asked for his first nick
    std::string perfil_msg;
    double toast_t = 0;  // now_ms() until which the notice shows
    int rank_tab = 2, rank_pg = 0;
};

}  // namespace tavrelo
