// Short notices when something happens to the player's money or career. They take no input and stop nothing.
#pragma once
#include "frame/drifting_words.h"

namespace tavrelo {

struct alert_aluguel : drifting_words {
    double _aluguel_value = 0;  // the week's rent, $

    void draw_screen() override;
};

struct alert_patro : drifting_words {
    enum kind { not_renewed = 1, renewed, revoked };
    int _tipo = not_renewed;

    void draw_screen() override;
};
void show_sponsor_banner(alert_patro::kind what);

// Why a championship cannot be entered: white on a screen that darkens and lights up again.
struct alert_camp : object {
    enum { not_today = 1, wrong_car };
    int _error = 0;
    double _alphaalert = 0.1;
    enum { darkening, lightening } _faz = darkening;
    double _timer_faz = 0;

    void step() override;
    void draw() override {}
    void draw_screen() override;
};

}  // namespace tavrelo
