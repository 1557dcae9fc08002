// Before a free race the player picks a rival, perhaps bets his car against his, and picks the distance.
#pragma once
#include "engine/object.h"
#include "frame/menu_input.h"
#include "frame/question.h"

namespace tavrelo {

struct race_set_up : object {
    int rival_selected = 1;  // his place among the parked ones

    void created() override;
    void step() override;
    void draw() override {}
    void draw_screen() override;

  protected:
    void draw_title(std::string_view title) const;
    void confirm(int option);  // of the distance; the screen goes

  private:
    void choose_rival();
    void turn(int steps);
    void offer_bet();
    void ask_about_bet();
    void choose_distance();
    void go_on(bool with_bet);

    question _aposta_verify;    // about the bet
    double _delay_seletor = 0;  // a press that has changed the stage does nothing in the next
    panel _plate;
    press_guard _staking;  // with the distance the bet is made, and its buttons lie where YES was
    gesture _swipe;
};

}  // namespace tavrelo
