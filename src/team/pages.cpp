/*
 * Draws the pieces that several warehouse pages share and formats a few of their figures. The
 * employee list passes each racer through the common row, which fits its text to the space left.
 * Nothing here changes the team or its cars; choices go back to the caller as an index or a bool.
 */
#include "team/pages.h"

#include <fmt/format.h>

#include "engine/numbers.h"
#include "frame/menu_input.h"
#include "render/car.h"
#include "save/state.h"
#include "team/team_cars.h"
#include "team/texts.h"

namespace tavrelo {

void draw_racer_row(const box& row, std::string_view name, std::string_view detail, color of_detail,
                    std::string_view right) {
    // Text at the right claims 270 units, of which 245 remain for it after the gaps; without it
    // the name and detail run almost to the edge.
    const double left = row.left + 64, end = row.right - (right.empty() ? 15 : 270);
    draw_icon("spr_capacete", 0, {row.left + 32, row.middle().y}, 44);
    write_line({left, row.top + 4, end, row.top + 28}, name, white, halign::left);
    draw_text_outline_transformed(left, row.top + 41, detail, ink, of_detail, 1.5, 0.8, 0.8,
                                  {.h = halign::left, .width = end - left});
    write_line({end + 10, row.top, row.right - 15, row.bottom}, right, amber, halign::right);
}

int qrbn_draw_employee_list(team_controls& ui) {
    return ui.list(int(team.emp_func.size()), qrbn_txt::no_employees(), [](int i, const box& row) {
        const TeamEmployee& racer = team.emp_func[i];
        const int place = place_of_car(racer);
        if (place == no_car) draw_racer_row(row, racer.nome, qrbn_txt::no_car_assigned(), cream);
        else draw_racer_row(row, racer.nome, name_and_plate(place), amber);
    });
}

void draw_car_QRBN(int place, double x, double y, double scale) {
    // One default state serves every car drawn here, since none of them is driving.
    static car_state standing;
    drawn_at there{x, y, scale};
    draw_car_picture({save.vehicles[place], save.car_data[place], standing});
}

bool take_back_square() {
    constexpr box square = rect(qrbn_overlay.left, qrbn_overlay.top - 5, 60, 60);
    draw_sprite("spr_garagem_arrow", square.contains(pointer()), square.middle().x, square.middle().y,
                {.xscale = -0.4, .yscale = 0.4});
    return take_click(square);
}

std::string out_of_ten(std::size_t count) { return fmt::format("{}/{}", count, team_size); }

std::string win_rate() {
    // Summed as double, and tested because a team without races would divide by zero. Two wins and
    // one defeat give 67%.
    const double races = double(team.emp_vitorias) + team.emp_derrotas;
    return number_text(races > 0 ? round_half_up(100.0 * team.emp_vitorias / races) : 0) + "%";
}

}  // namespace tavrelo
