// Inside the warehouse: how the team is doing, at a glance.
#include <fmt/format.h>

#include "catalogue/labels.h"
#include "engine/numbers.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "save/game_data.h"
#include "save/notices.h"
#include "team/business.h"
#include "team/contract.h"
#include "team/qrbn.h"
#include "team/team_cars.h"
#include "team/texts.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr struct {
    box name = rect(20, 30, 390, 105), stats = rect(420, 30, 445, 105), clock = rect(880, 30, 380, 105);
    box func = rect(20, 150, 390, 390), cars = rect(420, 150, 445, 390), history = rect(880, 150, 380, 390);
} qrbn_panels;
constexpr box qrbn_btn_rh = rect(62, 470, 305, 54), qrbn_btn_ger = rect(490, 470, 305, 54);
constexpr box trophy_strip{420, 600, 865, 705};

// A stripe across the panel, so far below its top.
box across(const box& area, double top, double height) {
    return rect(area.left + 20, area.top + top, area.width() - 40, height);
}

// With "(2/5)" when there are some.
void write_title(const box& area, const char* title, std::size_t shown, std::size_t count, const char* when_empty) {
    // shown counts from 0, so index 1 of 5 reads (2/5); it goes unused when the list is empty.
    write_heading(across(area, 10, 40), count ? fmt::format("{} ({}/{})", title, shown + 1, count) : title);
    if (!count) write_line(across(area, 170, 30), when_empty, faded);
}

void draw_name() {
    const box& area = qrbn_panels.name;
    write_heading(across(area, 10, 44), team.emp_nome.empty() ? "?" : team.emp_nome, white, halign::left);
    box line = across(area, 60, 32);
    if (!team.emp_patro) return write_line(line, labelled(qrbn_txt::sponsor(), qrbn_txt::none()), faded, halign::left);
    // Tiers start at 1, frames at 0.
    draw_icon("spr_patrocinios", team.emp_patro - 1, {line.left + 26, line.middle().y}, 54);
    write_line({line.left + 62, line.top, line.right - 80, line.bottom}, qrbn_sponsor_name(team.emp_patro), cream,
               halign::left);
    write_line(line, number_text(team.emp_patro_happy) + "%", amber, halign::right);
}

void draw_results() {
    write_line(rect(440, 40, 220, 28), labelled(qrbn_txt::wins(), number_text(team.emp_vitorias)), cream, halign::left);
    write_line(rect(440, 68, 220, 28), labelled(qrbn_txt::losses(), number_text(team.emp_derrotas)), cream,
               halign::left);
    write_line(rect(440, 96, 220, 28), labelled(qrbn_txt::win_rate(), win_rate()), cream, halign::left);
    write_heading(rect(670, 40, 175, 44), "$" + number_text(team.emp_cash), colour_of_cash(), halign::right);
    write_heading(rect(670, 86, 175, 38), "@" + number_text(team.emp_moral), amber, halign::right);
}

void draw_clock() {
    write_heading(rect(900, 38, 270, 52), ConvertTime(world.hour), white, halign::right);
    write_heading(rect(900, 90, 270, 34), fmt::format("{}, {}", world.day, State()), cream, halign::right);
}

// As it can be read on the dark panel.
color legible(color saved) {
    // Exact values are compared. Log lines keep the colour they were saved with, so if one of
    // these constants changed, older lines would no longer match and would be drawn as saved.
    // great_news passes through unchanged.
    return saved == good_news ? mint : saved == bad_news || saved == red ? coral : saved == gold ? amber : saved;
}

void draw_log() {
    const box& area = qrbn_panels.history;
    write_heading(across(area, 10, 40), qrbn_txt::history());
    if (team.emp_history.empty()) write_line(across(area, 170, 30), qrbn_txt::no_records(), faded);
    // New entries are put in at the front, so these are the latest eight. At 40 px each they end
    // 378 below the top of a panel 390 high.
    for (std::size_t i = 0; i < std::min<std::size_t>(team.emp_history.size(), 8); i++) {
        const box line = across(area, 58 + 40 * double(i), 40);
        fill_box(rect(line.left, line.top, line.width(), 1), faded, 0.25);
        draw_text_in(line, team.emp_history[i].txt, legible(team.emp_history[i].color), 0.75, {.h = halign::left});
    }
}

void draw_footer() {
    fill_box(rect(420, 553, 445, 34), night, 0.88, 17);
    fill_circle(440, 570, 7, team.emp_active ? mint : coral);
    write_line(rect(456, 555, 215, 30), team.emp_active ? qrbn_txt::running() : qrbn_txt::paused(),
               team.emp_active ? amber : white, halign::left);
    write_line(rect(680, 555, 168, 30), "Quorbin (BETA)", cream, halign::right, 0.75);

    draw_card(trophy_strip);
    for (int cup = 0; cup < trophies_shown; cup++) {
        // 3.5 is the middle of 0 to 7: eight cups stand from 185.5 px left of the centre to 185.5
        // right of it.
        const double x = trophy_strip.middle().x + 53 * (cup - 3.5);
        const auto won = std::ranges::count(team.emp_trophy, cup);
        draw_icon("spr_trophys", cup, {x, 638}, 60, won ? 1 : 0.45);
        write_line(box::around(x, 686, 48, 24), number_text(double(won)), won ? amber : faded);
    }
}

}  // namespace

void qrbn::draw_dashboard() {
    auto& [name, stats, clock, func, cars, history] = qrbn_panels;
    for (const box& area : {name, stats, clock, func, cars, history}) draw_card(area);
    draw_name();
    draw_results();
    draw_clock();
    // Before the two on show: it brings both indexes back into range when an employee or a car has
    // gone since the last frame.
    turn_showcase();
    draw_employee_on_show();
    draw_car_on_show();
    draw_log();
    draw_footer();

    const std::pair<box, std::unique_ptr<team_page> (*)()> doors[] = {
        {name, sponsor_page}, {stats, cash_page}, {func, human_resources_page}, {cars, cars_page}};
    for (auto& [area, page] : doors) {
        if (!ui.outlined(area)) continue;
        open(page());
        play_audio("snd_bar_ui");
    }
    // These two buttons are just drawn: the panel around them takes the press and lights them.
    auto look_of = [&](const box& area) { return lit_if(ui.qrbn_hover(area)); };
    draw_button(qrbn_btn_rh, qrbn_txt::hr_room(), look_of(func));
    draw_button(qrbn_btn_ger, qrbn_txt::manage(), look_of(cars));
    draw_buttons();
}

void qrbn::draw_buttons() {
    // ui.icon comes before the look for a notice, so the clock is still drawn while a save notice
    // is up, and a press then saves nothing.
    if (!frontend.sandbox && ui.icon(qrbn_btn_clock) && !first<alert_save>()) {
        SaveGame();
        show_save_notice(alert_save::progress);
        play_audio("snd_computer_buy");
    }
    // Set anew in every frame, since do_daily_business can pause the team too.
    qrbn_btn_play.picture = team.emp_active ? sprite{"spr_qrbn_pause"} : sprite{"spr_menu_play"};
    if (ui.icon(qrbn_btn_play)) {
        // Pausing works in any case. Starting needs cash of at least 0, or the next
        // do_daily_business would pause the team again.
        team.emp_active = !team.emp_active && team.emp_cash >= 0;
        play_audio("snd_direction_box");
    }
    if (ui.icon(qrbn_btn_watch)) open(watch_page());
}

void qrbn::turn_showcase() {
    // From 5 down at 0.025 a frame, a turn takes 200 frames while frame.dt is 1. Without employees
    // the timer stands at 5 and nothing turns.
    _timer_func = team.emp_func.empty() ? 5 : approach(_timer_func, 0, 0.025 * frame.dt);
    if (_timer_func == 0) _timer_func = 5, _switch_timer_func++, _switch_timer_car++;
    // The lists wrap separately: with 3 employees and 2 cars, the third employee appears beside
    // the first car.
    if (_switch_timer_func >= team.emp_func.size()) _switch_timer_func = 0;
    if (_switch_timer_car >= team.emp_cars.size()) _switch_timer_car = 0;
}

void qrbn::draw_employee_on_show() {
    const box& area = qrbn_panels.func;
    write_title(area, qrbn_txt::employees(), _switch_timer_func, team.emp_func.size(), qrbn_txt::no_employees());
    if (team.emp_func.empty()) return;
    // Full until the timer falls below 1, then fading over the last 40 frames. One employee alone
    // stays full.
    const double alpha = team.emp_func.size() > 1 ? std::min(_timer_func, 1.0) : 1;
    draw_icon("spr_qrbn_func", 0, {area.middle().x, area.top + 160}, 200, alpha);
    write_line(across(area, 272, 32), team.emp_func[_switch_timer_func].nome, white, halign::center, alpha);
}

// It rolls out to the right, and the next one in from the left.
void qrbn::draw_car_on_show() {
    const box& area = qrbn_panels.cars;
    write_title(area, qrbn_txt::cars(), _switch_timer_car, team.emp_cars.size(), qrbn_txt::no_cars());
    if (team.emp_cars.empty()) return;
    // Without employees the timer rests at 5, where coming is 1 and would hold the car outside the
    // panel.
    const bool takes_turns = team.emp_cars.size() > 1 && !team.emp_func.empty();
    // The two do not overlap: coming falls from 1 to 0 while the timer goes from 5 to 4.25, and
    // going rises from 0 to 1 below 1. Squared, they let the car slow down as it arrives and speed
    // up as it leaves. At 0.5, away is 0.25, or 110 px to the right; at 4.625 it is 110 px to the
    // left.
    const double going = std::max(0.0, 1 - _timer_func), coming = std::max(0.0, _timer_func - 4.25) / 0.75;
    const double away = takes_turns ? going * going - coming * coming : 0;
    const int place = team.emp_cars[_switch_timer_car];
    fill_ellipse(area.middle().x, area.top + 232, 205, 24, cream, 0.16);
    write_line(across(area, 272, 32), name_and_plate(place), white, halign::center, 1 - std::abs(away));
    // The car travels 440 px from a middle that has about 222 on either side, so it is cut off at
    // the panel. The name above is drawn unclipped and fades instead.
    clip inside{area.grown(-2)};
    draw_car_QRBN(place, area.middle().x + 440 * away, area.top + 175, 0.55);
}

}  // namespace tavrelo
