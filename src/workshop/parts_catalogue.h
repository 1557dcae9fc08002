// The looks that are bought as whole parts: body kits, exhausts, wheels, spoilers and the built-in decals. They stand
// in a row above the car, which wears the one in the middle.
#pragma once
#include "engine/sprite.h"
#include "frame/menu_input.h"
#include "frame/question.h"
#include "workshop/fitting.h"
#include "workshop/state.h"

namespace tavrelo {

// Their frames are the body kits and the spoilers of the model save.carro.
sprite Vude_GetCarroceria();
sprite Vude_GetSpoiler();

struct catalogue_page;

class vude_pecas {
  public:
    static bool sells(vude_page::which page);
    vude_pecas(fitting& car, vude_page::which page);

    int selected_option = 0;  // -1 none: the model's own wheels are no option

    bool idle() const { return !_ui_buy.is_open() && _ui_delay == 0; }  // neither asks nor tells
    bool can_be_placed() const { return selected_option == equipped() && selected_option > 0; }

    // Once a frame, in this order.
    void count_down();
    void read_keys();
    void draw();
    void follow_pointer();

  private:
    int equipped() const;
    void wear(CarData& car, int option) const;
    void select(int option);
    void browse(int steps);
    void ask();
    void buy(bool by_pointer);

    double offset_of(int option) const;  // px right of the middle
    void draw_row();
    void draw_option(int option, double x, double alpha);
    void run_question();
    void draw_notice() const;

    fitting& _car;
    const catalogue_page& _page;
    sprite _options;
    int menu_options;
    double _in_middle;         // the option that stands there, on its way to the selected one
    double _spread = 0;        // the row fans out: grows to 1
    double _delay_cursor = 0;  // no key or click counts while it is above 0: 1 lasts 4 frames
    question _ui_buy;
    double _ui_buy_alpha = 0;  // of the veil behind it
    double _ui_delay = 0;      // a notice shows while this falls from 1
    enum { bought, refused } _ui_buy_popup = bought;
    double _pulse_goal = 0;  // of hub.alpha_box
    gesture _pointer;
};

}  // namespace tavrelo
