// Lending cars to the team, taking them back, and giving them to employees. The car in question stands on the floor of
// the warehouse, under a board that tells about it.
#include <fmt/format.h>

#include "catalogue/labels.h"
#include "frame/dt.h"
#include "frame/menu_input.h"
#include "frame/sounds.h"
#include "frame/words.h"
#include "save/state.h"
#include "team/qrbn.h"
#include "team/team_cars.h"
#include "team/texts.h"

namespace tavrelo {

namespace {

constexpr box board = rect(280, 24, 720, 256), floor_area{0, 300, 1170, 720};
constexpr box qrbn_btn_car_action = rect(490, 206, 300, 60);
constexpr point stand{640, 530};

box board_line(int line) { return rect(board.left + 24, 90 + 36 * line, board.width() - 48, 32); }

void draw_board(std::string_view title) {
    draw_card(board);
    write_heading(rect(board.left + 24, 34, board.width() - 48, 46), title);
}

void write_driver(int team_car) {
    if (const TeamEmployee* driver = driver_of(team_car))
        write_line(board_line(2), fmt::format("{} {}", qrbn_txt::in_use_by(), driver->nome), amber);
}

void write_condition(const CarData& car) {
    // A fitted turbo with nothing left in vturbo counts as one more part: two broken parts and
    // such a turbo make 3.
    const int broken = qrbn_car_broken_count(car) + (car.turbo > 0 && car.vturbo <= 0);
    write_line(board_line(1), labelled(condition_label(), fmt::format("{} {}", broken, qrbn_txt::damaged_parts())),
               broken ? coral : mint);
}

// One page with four states. qrbn_func_sel matters while assigning: -1 shows the employee list,
// another value the cars for that employee. qrbn_car_sel is an index into whichever list the
// carousel is showing, so it goes back to 0 when that list changes.
struct team_cars : team_page {
    enum level { choices, adding, viewing, assigning } qrbn_car_menu = choices;
    int qrbn_func_sel = -1;  // who is to get a car
    question sure;
    int qrbn_car_sel = 0;       // in the carousel
    double qrbn_car_slide = 0;  // px
    gesture swipe;

    void draw(qrbn& base) override {
        team_controls& ui = base.ui;
        ui.quiet = qrbn_car_menu != choices;
        if (qrbn_car_menu == choices) offer_choices(ui);
        else if (qrbn_car_menu == adding) add(base);
        else if (qrbn_car_menu == viewing) view(ui);
        else if (qrbn_func_sel == -1) choose_employee(ui);
        else assign(ui, team.emp_func[qrbn_func_sel]);
    }

    // Undoes one layer a call: the open question, then the chosen employee, then the menu entry.
    // The || stops at the first exchange that changed something. False means that the page was at
    // its three tiles already.
    bool back() override {
        if (sure.is_open()) return sure.close(), true;
        return std::exchange(qrbn_func_sel, -1) != -1 || std::exchange(qrbn_car_menu, choices) != choices;
    }

    void qrbn_car_carousel_reset() { qrbn_car_slide = qrbn_car_sel = 0; }

    void offer_choices(team_controls& ui) {
        draw_choices_title(qrbn_txt::cars());
        const std::size_t cars = team.emp_cars.size();
        if (ui.tile(0, "spr_menu_mais", fmt::format("{} ({})", qrbn_txt::add_car(), out_of_ten(cars)),
                    cars < team_size))
            qrbn_car_menu = adding;
        if (ui.tile(1, "spr_vehicles", qrbn_txt::view_cars())) qrbn_car_menu = viewing;
        if (ui.tile(2, "spr_capacete", qrbn_txt::assign_car())) qrbn_car_menu = assigning;
        if (qrbn_car_menu == choices) return;
        qrbn_car_carousel_reset();
        ui.qrbn_rh_scroll_reset();
        // The next screen has controls where this press fell; guard keeps it from choosing one of
        // them.
        ui.guard();
        play_audio("snd_bar_ui");
    }

    void turn(team_controls& ui, int cars) {
        int step = ui.qrbn_pad_take_x();
        step -= icon_button("spr_garagem_arrow", 130, stand.y, {.xscale = -0.9, .yscale = 0.9});
        step += icon_button("spr_garagem_arrow", 1150, stand.y, {.xscale = 0.9, .yscale = 0.9});
        const gesture::kind swiped = swipe.follow(floor_area);
        step += (swiped == gesture::swipe_left) - (swiped == gesture::swipe_right);
        if (step == 0) return;
        // Pad, arrow and swipe can add up to -3 in one frame. 3 * cars keeps the sum from going
        // negative, where % would give a negative index. With 5 cars, one step back from 0 is (0 -
        // 1 + 15) % 5 = 4.
        qrbn_car_sel = (qrbn_car_sel + step + 3 * cars) % cars;
        // After a step forward the new car starts 40 px to the left of the stand, and carousel
        // eases it home.
        qrbn_car_slide = -40 * step;
        play_audio("snd_bar_ui");
    }

    // Gives the place in the garage of the car that is shown, or no_car.
    int carousel(team_controls& ui, const std::vector<int>& places, std::string_view title) {
        draw_board(title);
        if (places.empty()) return write_line(board_line(2), qrbn_txt::no_vehicle(), faded), no_car;
        // With the question open the car cannot change, so the answer is about the one that was
        // shown when it was asked.
        if (!sure.is_open()) turn(ui, int(places.size()));
        ease(qrbn_car_slide, 0, 0.2);
        const int place = places[qrbn_car_sel];
        draw_car_QRBN(place, stand.x + qrbn_car_slide, stand.y);
        // agrees writes its question where the name would be.
        if (sure.is_open()) return place;
        write_heading(board_line(0), name_and_plate(place), white);
        fill_box(box::around(stand.x, 684, 96, 36), night, 0.9, 18);
        write_line(box::around(stand.x, 684, 80, 36), fmt::format("{}/{}", qrbn_car_sel + 1, places.size()), amber);
        return place;
    }

    bool agrees(team_controls& ui, std::string_view text, color fill, std::string_view note, color of_note) {
        draw_text_in(rect(board.left + 24, 84, board.width() - 48, 58), text, fill, 1);
        draw_text_in(rect(board.left + 24, 144, board.width() - 48, 54), note, of_note, 0.9);
        return ui.confirm(sure, yes_label(), no_label(), qrbn_btn_car_action.top) == reply::yes;
    }

    void offer(team_controls& ui, std::string_view action) {
        if (ui.button(qrbn_btn_car_action, action)) sure.open();
    }

    void add(qrbn& base) {
        const int place = carousel(base.ui, qrbn_car_available_list(), qrbn_txt::add_car());
        if (place == no_car) return;
        if (!sure.is_open()) {
            const int mods = qrbn_car_mod_count(place);
            write_line(board_line(1),
                       mods ? fmt::format("{} {}", mods, qrbn_txt::modified_parts()) : qrbn_txt::no_modifications(),
                       amber);
            // Asked again here, because the page stays open after the last free slot has been
            // filled.
            if (team.emp_cars.size() < team_size) offer(base.ui, qrbn_txt::add());
            return;
        }
        // The pattern comes from a function at run time, so fmt cannot check it while compiling.
        // The car's name goes in first, then the team's.
        auto text = fmt::format(fmt::runtime(qrbn_txt::ask_add()), CarNames(save.vehicles[place]), team.emp_nome);
        if (!agrees(base.ui, text, cream, qrbn_txt::unusable(), coral)) return;
        qrbn_car_add(place);
        qrbn_car_carousel_reset();
        base.qrbn_buy_alpha = 0.8;
        play_audio("snd_computer_buy");
    }

    void view(team_controls& ui) {
        const auto title = fmt::format("{} {}", qrbn_txt::cars(), out_of_ten(team.emp_cars.size()));
        const int place = carousel(ui, team.emp_cars, title);
        if (place == no_car) return;
        if (!sure.is_open()) {
            // place is the car's number in the garage and finds its data; qrbn_car_sel is its
            // index in team.emp_cars, which write_driver and qrbn_car_remove are given.
            write_condition(save.car_data[place]);
            write_driver(qrbn_car_sel);
            return offer(ui, qrbn_txt::remove_vehicle());
        }
        if (!agrees(ui, qrbn_txt::ask_remove(), coral, CarNames(save.vehicles[place]), white)) return;
        qrbn_car_remove(qrbn_car_sel);
        // The list has become shorter, and the old index could lie past its end.
        qrbn_car_carousel_reset();
        play_audio("snd_apply_menu");
    }

    void choose_employee(team_controls& ui) {
        draw_page(qrbn_txt::assign_car());
        // Written in every frame spent here; -1 keeps draw on this list, another value moves it on
        // to assign.
        qrbn_func_sel = qrbn_draw_employee_list(ui);
        qrbn_car_carousel_reset();
    }

    // Nobody takes a car from a colleague.
    void assign(team_controls& ui, TeamEmployee& racer) {
        const int place = carousel(ui, team.emp_cars, fmt::format("{} ( {} )", qrbn_txt::assign_car(), racer.nome));
        if (place == no_car) return;
        write_condition(save.car_data[place]);
        write_driver(qrbn_car_sel);
        const TeamEmployee* driver = driver_of(qrbn_car_sel);
        // Addresses are compared, so racer has to be the element of team.emp_func itself and not a
        // copy.
        if (driver && driver != &racer) return;
        // What is stored is the index in team.emp_cars, not the place in the garage. An employee
        // has one such field, so a new car replaces the one he had.
        if (ui.button(qrbn_btn_car_action, driver ? qrbn_txt::remove_vehicle() : qrbn_txt::assign(), true,
                      control_cost::dear))
            racer.emp_func_car = driver ? no_car : qrbn_car_sel;
    }
};

}  // namespace

std::unique_ptr<team_page> cars_page() { return std::make_unique<team_cars>(); }

}  // namespace tavrelo
