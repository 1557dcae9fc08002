// What the dashboard of the warehouse opens, one at a time.
#pragma once
#include <memory>
#include <utility>

#include "team/controls.h"
#include "team/state.h"

namespace tavrelo {

struct qrbn;

struct team_page {
    virtual ~team_page() = default;
    virtual void draw(qrbn& base) = 0;     // it listens there too
    virtual bool back() { return false; }  // to the level above; false: there is none, and the page closes
};

std::unique_ptr<team_page> sponsor_page();
std::unique_ptr<team_page> cash_page();
std::unique_ptr<team_page> human_resources_page();
std::unique_ptr<team_page> cars_page();
std::unique_ptr<team_page> watch_page();

// --- What several of them show.

// A row of a list: a helmet, two lines, and something at the right.
void draw_racer_row(const box& row, std::string_view name, std::string_view detail, color of_detail,
                    std::string_view right = {});
int qrbn_draw_employee_list(team_controls& ui);  // each with his car; gives the one that was chosen, or -1
void draw_car_QRBN(int place, double x, double y, double scale = 1);  // of the garage, standing
bool take_back_square();  // the page's upper left corner, where it has a level above

std::string out_of_ten(std::size_t count);  // "3/10"
std::string win_rate();                     // "67%"
inline color colour_of_cash() { return team.emp_cash < 0 ? coral : mint; }
constexpr int trophies_shown = 8;  // the last championship's has no place on the shelf

}  // namespace tavrelo
