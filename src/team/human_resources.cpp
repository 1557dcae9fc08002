// Hiring and firing, and where, how and for what pay each employee races.
#include <fmt/format.h>

#include "engine/numbers.h"
#include "frame/sounds.h"
#include "frame/value_bar.h"
#include "frame/words.h"
#include "race/distances.h"
#include "team/employees.h"
#include "team/qrbn.h"
#include "team/texts.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// Shared by the hiring and firing levels. The result is the index of the chosen row, or -1, and
// counts in the very vector passed in, so it holds only until that vector changes.
int list_with_pay(team_controls& ui, const std::vector<TeamEmployee>& racers, const char* when_empty) {
    return ui.list(int(racers.size()), when_empty, [&](int i, const box& row) {
        const TeamEmployee& racer = racers[i];
        draw_racer_row(row, racer.nome, labelled(qrbn_txt::rating(), number_text(round_half_up(mean_skill(racer)))),
                       cream, "$" + number_text(racer.emp_func_pay) + qrbn_txt::a_day());
    });
}

// The name comes separately because hiring appends the pay to it, while firing shows it bare.
void draw_file_of(const TeamEmployee& racer, std::string_view name) {
    fill_box(rect(300, 225, 170, 200), rgb(74, 60, 102), 1, 14);
    draw_icon(racer.woman ? sprite{"spr_mulher"} : sprite{"spr_homem"}, 0, {385, 325}, 156);
    write_heading(rect(500, 222, 480, 42), name, white, halign::left);
    double y = 234;
    for (auto [label, level] : {std::pair{qrbn_txt::driving_is(), racer.emp_func_conducao},
                                {qrbn_txt::care_is(), racer.emp_func_cuidados},
                                {qrbn_txt::analysis_is(), racer.emp_func_analise}}) {
        // y moves on inside the argument, so the rows stand at 274, 314 and 354, and the bar uses
        // the new value. The preference follows at 394.
        write_line(rect(500, y += 40, 240, 30), labelled(label, number_text(level)), amber, halign::left);
        draw_bar(rect(750, y + 6, 230, 18), level / 100.0, mint, false);
    }
    write_line(rect(500, y + 40, 480, 30),
               labelled(qrbn_txt::preference(), in_capitals(workplace_name(racer.emp_func_preference))), amber,
               halign::left);
}

void edit_pay(team_controls& ui, TeamEmployee& racer) {
    // Each button counts as 0 or 1, so the step is -100, 0 or 100.
    const int step =
        ui.option(rect(280, 474, 45, 45), "–", true) * -100 + ui.option(rect(435, 474, 45, 45), "+", true) * 100;
    if (step) play_audio("snd_bar_coin");
    // The floor matters when less than 100 is left: 50 minus a step gives 0, not -50.
    racer.emp_func_pay = std::max(0.0, racer.emp_func_pay + step);
    write_line(rect(330, 474, 100, 45), "$" + number_text(racer.emp_func_pay), amber);
    // Worked out after the change, so the figure answers the click at once: a deserved 3250 raised
    // to 3350 shows 103%. It ends at 200%, where pay_satisfaction() is capped.
    const double percent = round_half_up(100 * pay_satisfaction(racer));
    write_line(rect(280, 526, 500, 30), labelled(qrbn_txt::satisfaction(), number_text(percent) + "%"),
               percent >= 100 ? mint : coral, halign::left);
}

void edit_strategy(team_controls& ui, TeamEmployee& racer) {
    draw_page(fmt::format("{} ( {} )", qrbn_txt::set_strategies(), racer.nome));
    // Writes straight into the racer, with no confirmation to undo it. The generic parameters let
    // one helper serve the workplace, the tactic and the distance; choosing the present value
    // again still plays the sound.
    auto choose = [&](const box& area, std::string_view label, auto& setting, auto value) {
        if (!ui.option(area, label, setting == value)) return;
        setting = value;
        play_audio("snd_city_ui");
    };
    write_line(rect(280, 215, 720, 30), qrbn_txt::workplace(), cream, halign::left);
    // The columns count on the enumerators running 1, 2, 3: they start at 280, 525 and 770, and
    // the last ends at 1000. The tactics below rely on the same, also as an index into styles.
    for (workplace where : {on_the_street, on_the_track, on_the_highway})
        choose(rect(280 + 245 * (where - 1), 250, 230, 55), workplace_name(where), racer.emp_run, where);

    write_line(rect(280, 327, 720, 30), qrbn_txt::handling(), cream, halign::left);
    const char* styles[] = {qrbn_txt::safe(), qrbn_txt::aggressive(), qrbn_txt::alternating()};
    for (strategy how : {drives_safely, drives_aggressively, drives_alternating})
        choose(rect(280 + 245 * (how - 1), 362, 230, 55), styles[how - 1], racer.emp_tactic, how);

    write_line(rect(280, 439, 230, 30), qrbn_txt::salary(), cream, halign::left);
    edit_pay(ui, racer);

    write_line(rect(525, 439, 475, 30), distance_heading(), cream, halign::left);
    double x = 525;
    // The row has room for four: the fourth button starts at 888 and ends at 1000, level with the
    // columns above.
    for (const race_distance& each : distances) {
        choose(rect(x, 474, 112, 45), fmt::format("{}m", each.metres), racer.emp_func_dist, each.metres);
        x += 121;
    }
}

// Two fields hold the place: qrbn_func_menu is the open level and qrbn_func_sel the person chosen
// in it. draw() does one step from that place on each call, and back() retraces it, person first.
struct human_resources : team_page {
    enum level { choices, hiring, firing, strategies } qrbn_func_menu = choices;
    int qrbn_func_sel = -1;  // of the level's list: who is asked about or edited
    question sure;

    void draw(qrbn& base) override {
        // The exchange stores today while comparing with the day before it, so the list is renewed
        // once a day, at the first draw. A selection made in the old list would point at a
        // stranger or past the end of the new one.
        if (std::exchange(team.qrbn_last_candidates_day, world.day) != world.day) {
            qrbn_generate_candidates();
            if (qrbn_func_menu == hiring) qrbn_func_sel = -1;  // he has gone home
        }
        const bool asks = qrbn_func_menu == hiring || qrbn_func_menu == firing;
        // Keeps selection and question in step: if the question was closed by other means than an
        // answer, the person is dropped too and the list returns.
        if (asks && (qrbn_func_sel == -1 || !sure.is_open())) qrbn_func_sel = -1, sure.close();
        base.ui.quiet = qrbn_func_menu != choices;
        if (qrbn_func_menu == choices) offer_choices(base.ui);
        else if (qrbn_func_sel == -1) qrbn_func_sel = offer_list(base.ui);
        else if (qrbn_func_menu == hiring) ask_about_hiring(base);
        else if (qrbn_func_menu == firing) ask_about_firing(base.ui);
        else if (edit_strategy(base.ui, team.emp_func[qrbn_func_sel]); take_back_square()) back();
        // Opens the question for someone just picked from the list. An answer has already set the
        // selection to -1, so it is not asked again.
        if (asks && qrbn_func_sel != -1) sure.open();
    }

    bool back() override {
        // The || stops at the first thing undone: from a racer's strategies one call leads to the
        // list, a second to the choices, and a third returns false.
        return std::exchange(qrbn_func_sel, -1) != -1 || std::exchange(qrbn_func_menu, choices) != choices;
    }

    void offer_choices(team_controls& ui) {
        draw_choices_title(qrbn_txt::hr_room());
        const std::size_t staff = team.emp_func.size();
        // A full team cannot enter the hiring level at all, and ask_about_hiring() leaves it when
        // the last place is filled. qrbn_func_hire() itself does not check the size.
        if (ui.tile(0, "spr_menu_mais", fmt::format("{} ({})", qrbn_txt::hire(), out_of_ten(staff)), staff < team_size))
            qrbn_func_menu = hiring;
        if (ui.tile(1, "spr_capacete", qrbn_txt::view_employees())) qrbn_func_menu = firing;
        if (ui.tile(2, "spr_menu_options", qrbn_txt::set_strategies())) qrbn_func_menu = strategies;
        // Below this a tile was chosen, so the rest runs once for each change of level.
        if (qrbn_func_menu == choices) return;
        ui.guard();
        ui.qrbn_rh_scroll_reset();
        play_audio("snd_bar_ui");
    }

    // The index belongs to the candidates when hiring and to team.emp_func on the other two
    // levels. -1 keeps the list open for the next call.
    int offer_list(team_controls& ui) const {
        if (qrbn_func_menu == hiring) {
            draw_page(qrbn_txt::hire());
            return list_with_pay(ui, team.qrbn_func_candidates, qrbn_txt::nobody_interested());
        }
        if (qrbn_func_menu == firing) {
            draw_page(fmt::format("{} {}", qrbn_txt::employees(), out_of_ten(team.emp_func.size())));
            return list_with_pay(ui, team.emp_func, qrbn_txt::no_employees());
        }
        draw_page(qrbn_txt::set_strategies());
        return qrbn_draw_employee_list(ui);
    }

    void ask_about_hiring(qrbn& base) {
        // Refers into the list that qrbn_func_hire() erases from, so it must not be used after the
        // hire.
        const TeamEmployee& racer = team.qrbn_func_candidates[qrbn_func_sel];
        draw_page(qrbn_txt::ask_hire());
        draw_file_of(racer, fmt::format("{} - {}{}", racer.nome, dollars(racer.emp_func_pay), qrbn_txt::a_day()));
        const reply said = base.ui.confirm(sure, qrbn_txt::accept(), cancel_label(), 484);
        if (said == reply::yes) {
            qrbn_func_hire(qrbn_func_sel);
            // Counted after the hire. With places left the menu stays on hiring, and the shortened
            // list is offered again.
            if (team.emp_func.size() >= team_size) qrbn_func_menu = choices;
            base.qrbn_buy_alpha = 0.8;
            play_audio("snd_money");
        }
        // Yes or no, the index is finished with: after a hire it would stand for the next
        // candidate. `none` means the question is still open.
        if (said != reply::none) qrbn_func_sel = -1;
    }

    void ask_about_firing(team_controls& ui) {
        const TeamEmployee& racer = team.emp_func[qrbn_func_sel];
        draw_page(qrbn_txt::ask_fire(), coral);
        draw_file_of(racer, racer.nome);
        write_line(rect(280, 440, 720, 30), "[!] " + in_capitals(qrbn_txt::irreversible()), coral);
        const reply said = ui.confirm(sure, qrbn_txt::accept(), cancel_label(), 484);
        if (said == reply::yes) {
            // Ends the life of what `racer` refers to, so everything about him is drawn before.
            qrbn_func_fire(qrbn_func_sel);
            play_audio("snd_computer_buy");
        }
        if (said != reply::none) qrbn_func_sel = -1;
    }
};

}  // namespace

// A new page starts at the choices with nobody selected.
std::unique_ptr<team_page> human_resources_page() { return std::make_unique<human_resources>(); }

}  // namespace tavrelo
