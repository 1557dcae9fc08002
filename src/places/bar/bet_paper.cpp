// The slip that lies on a table before every game: for money or for practice, how much, start or back to the bar.
#include <algorithm>
#include <optional>
#include <span>

#include "engine/input.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/input_lock.h"
#include "frame/menu_input.h"
#include "frame/question.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/transition.h"
#include "overlays/state.h"
#include "places/bar/games.h"
#include "places/bar/toasts.h"
#include "places/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

constexpr text8 bet_label{"Aposta", "Bet", "Apuesta", "Scommessa", "Pari", "下注", "Ставка", "賭け"};
constexpr text8 practice_label{"Treino",       "Practice", "Práctica",   "Allenamento",
                               "Entraînement", "练习",     "Тренировка", "練習"};

// Pointers to members let one paper serve all the games: shown is the flag that lays it on the
// table, matches the count of rounds started.
struct bar_game {
    const char* room;
    const text8& name;
    sprite paper;
    int paper_frame;
    int places_state::*shown;
    int places_state::*matches;
    sound on_move = "snd_lapis_2";
};
// Darts and pool share dardos_info, so the room decides which entry counts.
constexpr bar_game games[] = {
    {"Dardos"_room, darts_name, "spr_paper_bar", 0, &places_state::dardos_info, &places_state::dardos_matches,
     "snd_lapis_1"},
    {"Sinuca"_room, pool_name, "spr_paper_bar", 1, &places_state::dardos_info, &places_state::sinuca_matches},
    {"Fliperama"_room, arcade_name, "spr_paper_bar_flip", 0, &places_state::flip_info, &places_state::flip_matches},
};

enum operation { minus, plus, start, back };

constexpr point middle{640, 330};
constexpr int practice_stake = 10, highest_stake = 2000;

struct pencil_button {
    operation does;
    double x;  // from the middle
    sprite picture;
    int image;

    constexpr box area() const { return box::around(middle.x + x, middle.y + 165, 60, 50); }
};
// The practice row has the last two only.
constexpr pencil_button buttons[] = {
    {minus, -130, "spr_paper_signs", 1},
    {plus, -65, "spr_paper_signs", 0},
    {back, 60, "spr_paper_verify", 1},
    {start, 130, "spr_paper_verify", 0},
};

constexpr box area_of(paper_row which) {
    return box::around(middle.x, middle.y + (which == bet_row ? -27 : 28), 316, 50);
}

// Where no entry matches the room, game stays null, and step() and draw() do nothing. Input is
// read from draw(), so the paper takes presses only while it is shown and the game is not paused.
struct bet_paper : world_part {
    const bar_game* game = nullptr;  // of this room
    operation reset_op = minus;
    press_guard ending;  // the paper comes back by itself, under the last presses of a game
    press_guard first_move;
    bool has_just_started = false;

    bet_paper() {
        // Each new paper starts without stake and goal, whatever the last one left.
        places.dardos_value = places.flip_target = 0;
        for (auto& each : games)
            if (in_room(each.room)) game = &each;
    }

    // Stays true only as long as first_move swallows presses; once false, the guard is not asked
    // again until start_game() sets the flag.
    void begin_step() override { has_just_started = has_just_started && first_move.swallows_presses(); }

    void step() override {
        if (game) count_down_lock();
    }

    void draw() override {
        if (!game || !(places.*game->shown)) return;
        if (!frontend.esc) listen();
        draw_paper();
    }

    static std::span<const pencil_button> offered() {
        // Counts from the end of buttons, so back and start have to stay last in that table.
        return std::span{buttons}.last(overlays.reset_selected == bet_row ? 4 : 2);
    }

    void listen() {
        if (take_click(area_of(bet_row)) || take_up()) choose(bet_row);
        if (take_click(area_of(practice_row)) || take_down()) choose(practice_row);
        // Read before chosen(), which takes the back press. Escape leaves at once, while the other
        // ways back and the start must get past the ending guard.
        const bool at_once = pressed(key::escape);
        const std::optional<operation> what = chosen();
        ending.waits();
        if (what == start && !ending.accepts(true)) return;
        if (what == back && !at_once && ending.holds_back(true)) return;
        if (what) use(*what);
    }

    std::optional<operation> chosen() {
        if (take_back()) return back;
        auto row = offered();
        int count = int(row.size());
        // When reset_op is not on offer, find gives the end and the modulo makes it 0: minus in
        // the practice row is 2 % 2 = 0, so movement starts from back.
        int at = int(std::ranges::find(row, reset_op, &pencil_button::does) - row.begin()) % count;
        if (int steps = take_right() - take_left()) {
            // Adding count keeps a step to the left from going negative: (0 - 1 + 4) % 4 = 3.
            at = (at + steps + count) % count;
            reset_op = row[at].does;
            play_audio(game->on_move);
        }
        for (auto& each : row) {
            if (points_at(each.area())) reset_op = each.does;
            if (take_click(each.area())) return reset_op = each.does;
        }
        // Confirm counts only when the selected operation is the one at this position; a minus
        // left over in the practice row, or a pointer that has just moved the selection, does not
        // act.
        if (take_confirm() && reset_op == row[at].does) return reset_op;
        return {};
    }

    static void choose(paper_row which) {
        overlays.reset_selected = which;
        // Taking a row resets the stake, so going back to the bet row starts at 0 again.
        places.dardos_value = which == bet_row ? 0 : practice_stake;
        play_audio("snd_lapis_1");
    }

    void use(operation what) {
        play_audio("snd_lapis_2");
        int& stake = places.dardos_value;
        // Lowering stops before the stake would fall below 0, and raising is refused from 2000 on.
        if (what == minus && stake >= least_stake) stake -= least_stake;
        if (what == plus && stake < highest_stake) stake += least_stake;
        // A bet needs money on the table; practice may start even at 0, which is where the
        // constructor leaves the stake.
        if (what == start && (stake > 0 || overlays.reset_selected == practice_row)) start_game();
        if (what == back) change_room("Bar");
    }

    void start_game() {
        // For the arcade this also lets space move again, since space_stands_still() looks at
        // flip_info.
        places.*game->shown = 0;
        places.*game->matches += 1;
        lock_input(0.5);
        has_just_started = true;
        // Only an arcade bet draws a goal, from 455 to 1555 points; the spaceman's draw_screen()
        // shows it above the score.
        if (!in_room("Fliperama") || overlays.reset_selected != bet_row) return;
        places.flip_target = random_int(455, 1555);
        show_toast(dardos_info_3::goal);
    }

    void draw_paper() const {
        auto [x, y] = middle;
        auto write = [](double x, double y, std::string_view text, double scale, halign h, double width) {
            draw_text_t_color(x, y, text, scale, scale, 0, ink,
                              {.face = &by_language(Montserrat_Italic2), .h = h, .width = width});
        };
        draw_sprite("spr_bar_chao", 0, canvas_width / 2, canvas_height / 2);
        draw_sprite(game->paper, game->paper_frame, x, y, {.xscale = 0.5, .yscale = 0.5});
        write(x, y - 95, game->name(), 1, halign::center, 300);
        write(x - 90, y - 28, bet_label(), 0.65, halign::left, 170);
        write(x - 90, y + 25, practice_label(), 0.65, halign::left, 170);
        write(x + 80, y + 219, number_text(places.dardos_value), 0.75, halign::left, 90);
        draw_sprite("spr_circulado", 0, x - 35, y + (overlays.reset_selected == bet_row ? -28 : 25));
        // Practice offers no signs, so a leftover minus or plus is circled as back.
        operation circled = overlays.reset_selected == practice_row && reset_op != start ? back : reset_op;
        for (auto& each : offered()) {
            point at = each.area().middle();
            const bool waits = each.does == start || each.does == back;
            draw_sprite(each.picture, each.image, at.x, at.y, {.alpha = waits ? ending.clarity() : 1});
            if (each.does == circled) draw_sprite("spr_circulado_2", 0, at.x, at.y);
        }
    }
};
const world_part_kind<bet_paper> kind{turn::bar_papers};
const screen_flag before_darts_or_pool{places.dardos_info, holds::everything};
const screen_flag before_arcade{places.flip_info, holds::room};

}  // namespace

}  // namespace tavrelo
