// Who is racing, and when next. Choosing one takes the player there.
#include <fmt/format.h>

#include <cmath>

#include "catalogue/labels.h"
#include "engine/numbers.h"
#include "save/state.h"
#include "team/employees.h"
#include "team/qrbn.h"
#include "team/team_cars.h"
#include "team/texts.h"
#include "team/watch.h"

namespace tavrelo {

namespace {

// Gives places in team.emp_func, not employees, since qrbn_watch_start takes such a number. The
// list is empty while team.emp_active is unset. Employees without a car are passed over, and
// draw_row relies on that: it uses place_of_car as an index into save.vehicles unchecked.
std::vector<int> qrbn_watch_list() {
    std::vector<int> racing;
    for (int i = 0; team.emp_active && i < int(team.emp_func.size()); i++)
        if (car_of(team.emp_func[i])) racing.push_back(i);
    return racing;
}

void draw_row(const TeamEmployee& racer, const box& row) {
    // Rounded up, so 0.2 seconds left still reads 1; a timer below zero reads 0.
    const double seconds = std::ceil(std::max(racer.qrbn_sim_timer, 0.0));
    draw_racer_row(row, fmt::format("{} - {}", racer.nome, CarNames(save.vehicles[place_of_car(racer)])),
                   fmt::format("{} - {}m", workplace_name(racer.emp_run), racer.emp_func_dist), amber,
                   fmt::format("{} {}s", qrbn_txt::next_run(), number_text(seconds)));
}

struct races_to_watch : team_page {
    void draw(qrbn& base) override {
        draw_page(qrbn_txt::watch_race());
        const std::vector<int> racing = qrbn_watch_list();
        const int chosen = base.ui.list(int(racing.size()), qrbn_txt::nobody_races(),
                                        [&](int i, const box& row) { draw_row(team.emp_func[racing[i]], row); });
        // The list answers with a row, or -1 for none, so racing[] turns it back into the
        // employee's number. While a race is already being watched a choice does nothing.
        if (chosen != -1 && !team.emp_watch) qrbn_watch_start(racing[chosen]);
    }
};

}  // namespace

std::unique_ptr<team_page> watch_page() { return std::make_unique<races_to_watch>(); }

}  // namespace tavrelo
