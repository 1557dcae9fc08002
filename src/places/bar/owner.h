// A talk with Vezirori, who sells tips and the tuning almanac. places.vezirori says that it is going on.
#pragma once
#include <string_view>

#include "frame/question.h"
#include "frame/speaker.h"
#include "overlays/almanac.h"

namespace tavrelo {

struct vezirori_object : speaker {
    vezirori_object() : speaker{play_vezirori, "spr_vezirori_idle", "spr_vezirori_speak"} {}

    enum goods { nothing, tips, almanac };
    goods vezirori_option = tips;            // highlighted in the menu; what the question is about
    question vezirori_verify{"snd_bar_ui"};  // whether the player is sure
    int vezirori_dialogo = 0;                // the tip that he is giving, from 1; 0 none
    double vezirori_text_index = 0;          // letters of it that can be read
    double vezirori_alpha_verde = 0;         // opacity of the flash after a purchase
    int vezirori_saudacao = 0;               // which greeting, 0..2
    bool saudou = false;                     // he has spoken it
    bool almanaque_bar = false;              // the almanac lies over the talk

    void created() override;
    void draw() override;

    void open();

  private:
    void show_menu();
    void show_entry(goods which, const box& area);
    void step_highlight(int direction);
    void pick(goods which);
    void show_question();
    void buy(bool by_click);
    void show_tip();

    almanac_sheet _sheet;
    press_guard _reading;  // a tip that was paid for
};

}  // namespace tavrelo
