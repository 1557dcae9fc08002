/*
 * Shows the knockout tree before a championship race and takes the player's choice between racing
 * and quitting. The step only moves the panel of the question. Drawing does the rest, input
 * included: it either puts the open question or draws title, tree and buttons and then acts on the
 * choice. Racing releases the judge's cars and removes the screen, while quitting opens the
 * question, and a yes there changes the room.
 */
#include "race/bracket_screen.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/room.h"
#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/transition.h"
#include "frontend/state.h"
#include "race/judge.h"
#include "race/state.h"
#include "world/championships.h"

namespace tavrelo {

namespace {

constexpr text8 race_label{"CORRER", "RACE", "CORRER", "CORRI", "COURIR", "比赛", "ГОНКА", "レース"};
constexpr text8 quit_label{"DESISTIR", "QUIT", "RETIRARSE", "RITIRATI", "ABANDONNER", "退赛", "СДАТЬСЯ", "棄権"};
constexpr text8 really_quit{"Tem certeza que deseja desistir?",  "Are you sure you want to quit?",
                            "¿Seguro que quieres retirarte?",    "Vuoi davvero ritirarti?",
                            "Voulez-vous vraiment abandonner ?", "确定要退赛吗？",
                            "Вы точно хотите сдаться?",          "本当に棄権しますか？"};

constexpr point middle{640, 340};
constexpr double box_width = 170, box_height = 46;

void tick() { play_audio("snd_feedback_esc"); }

// The halves of the field come from both sides, and the finalists stand above each other in the middle.
point middle_of(const bracket& field, int stage, int place) {
    // With 8 drivers last is 2, so stage 0 has four boxes on a side: places 0 to 3 on the left, 4
    // to 7 on the right.
    const int last = field.stages() - 1, on_a_side = 1 << (last - stage);
    // Has to come first: with only two drivers last is 0, and the next line divides by it.
    if (stage == last) return {middle.x, middle.y + (place ? 35 : -35)};
    // The outermost column is at most 540 px from the middle: 2 * 245 = 490 for 8 drivers, 3 * 180
    // = 540 for 16. Sixteen drivers also need the greater height, as eight boxes in 420 px lie
    // 52.5 apart, while 340 px would leave 42.5, less than a box is high.
    const double across = std::min(245.0, 540.0 / last) * (last - stage), height = last > 2 ? 420 : 340;
    return {middle.x + (place < on_a_side ? -across : across),
            middle.y + height * ((place % on_a_side + 0.5) / on_a_side - 0.5)};
}

// From a box to the one that its driver is racing for.
void draw_way(const bracket& field, int stage, int place) {
    const point from = middle_of(field, stage, place), to = middle_of(field, stage + 1, place / 2);
    // The sign of side makes the line leave by the edge that faces the middle and arrive at the
    // near edge of the next box, on both halves.
    const double bend = (from.x + to.x) / 2, side = from.x < to.x ? box_width / 2 : -box_width / 2;
    const int slot = field.in_place(stage, place);
    const bool own = slot == field.own, went_on = slot >= 0 && field.jogadores[slot].wins > stage;
    const color line = own ? amber : went_on ? cream : mix(faded, night, 0.4);
    draw_line(from.x + side, from.y, bend, from.y, line, 1, 2);
    draw_line(bend, from.y, bend, to.y, line, 1, 2);
    // Both drivers of a duel share this last piece. The loser leaves it out once the next place is
    // taken, or his dim line could cover the winner's.
    if (went_on || field.in_place(stage + 1, place / 2) < 0) draw_line(bend, to.y, to.x - side, to.y, line, 1, 2);
}

void draw_driver(const bracket& field, int stage, int place) {
    const point at = middle_of(field, stage, place);
    const box area = box::around(at.x, at.y, box_width, box_height);
    const int slot = field.in_place(stage, place);
    // Being out is a matter of now, not of the stage: a beaten driver is dimmed in each box he
    // ever reached.
    const bool is_in = slot >= 0 && !field.jogadores[slot].eliminado, own = slot == field.own;
    fill_box(area, is_in ? rgb(47, 127, 124) : slot >= 0 ? rgb(84, 78, 98) : night, 1, 10);
    draw_box(area, own ? amber : is_in ? cream : mix(faded, night, 0.4), 1, own ? 3 : 2, 10);
    // An open place stays an empty dark box.
    if (slot < 0) return;
    // Boxes on the right are mirrored: the helmet sits at the outer end and is flipped, and the
    // name moves 19 px towards the middle.
    const double inwards = at.x > middle.x ? -1 : 1;
    draw_sprite("spr_capacete", 0, at.x - inwards * (box_width / 2 - 25), at.y,
                {.xscale = 0.3 * inwards, .yscale = 0.3, .alpha = is_in ? 1 : 0.5});
    draw_text_outline(at.x + inwards * 19, at.y, field.jogadores[slot].name, ink,
                      own     ? amber
                      : is_in ? white
                              : faded,
                      1, {.face = &Montserrat_Italic, .width = box_width - 58});
}

void draw_field(const bracket& field) {
    for (int stage = 0; stage < field.stages(); stage++) {
        for (int place = 0; place < int(field.jogadores.size()) >> stage; place++) {
            // The final has no next stage to lead to. Lines go before the boxes of the stage they
            // reach, so those boxes cover the line ends.
            if (stage + 1 < field.stages()) draw_way(field, stage, place);
            draw_driver(field, stage, place);
        }
    }
}

void draw_championship() {
    // The index must belong to a championship, as a negative one would read outside the table. The
    // same index picks the trophy's frame.
    const championship& raced = championships[world.camp_correndo];
    draw_text_outline_transformed(middle.x, 56, in_one_line(raced.name), black, amber, 2, 1, 1,
                                  {.face = &by_language(Montserrat_Italic2)});
    draw_text_outline(middle.x, 102, fmt::format("{}m  ·  {}", raced.metres, dollars(raced.prize)), black, cream, 1,
                      {.face = &Montserrat_Italic3});
    draw_sprite("spr_trophys", world.camp_correndo, middle.x, 202, {.xscale = 0.58, .yscale = 0.58});
}

}  // namespace

// The panel has to hear each step whether the question is open, since ask holds back text and
// answers until the panel is ready.
void bracket_screen::step() { plate.step(confirmacao_desistir.is_open()); }

void bracket_screen::draw_screen() {
    // Because input is read while drawing, this return also keeps the buttons from reacting.
    if (frontend.esc) return;
    fill_gradient(whole_canvas, ink, ink, 0.96, 0.75);
    // With the question open the buttons are not run at all, so one press cannot answer it and
    // choose again.
    if (confirmacao_desistir.is_open()) return ask();
    draw_championship();
    draw_field(field);
    choose();
}

void bracket_screen::choose() {
    if (take_left()) menu_option = to_race, tick();
    if (take_right()) menu_option = to_quit, tick();
    bool clicked = false;
    // Pointing at a button selects it, and a click also confirms it. Both buttons must run before
    // menu_option is acted on, as either may change it.
    auto button = [&](option which, double x, sprite icon, std::string_view label) {
        const box area = box::around(x, 605, 200, 140);
        if (points_at(area)) menu_option = which;
        if (take_click(area)) menu_option = which, clicked = true;
        const bool selected = menu_option == which;
        const double size = selected ? 0.8 : 0.7, alpha = selected ? 1 : 0.6;
        draw_sprite(icon, selected, x, 585, {.xscale = size, .yscale = size, .alpha = alpha});
        draw_text_outline_transformed(x, 652, label, black, selected ? amber : white, 2, 0.7, 0.7,
                                      {.face = &by_language(Montserrat_Italic2), .alpha = alpha, .width = 230});
    };
    button(to_race, middle.x - 125, "spr_verify", race_label());
    button(to_quit, middle.x + 125, "spr_x", quit_label());
    if (!clicked && !take_confirm()) return;

    if (menu_option == to_quit) {
        // The answer handed over is no once a race of the championship has been won, and yes
        // before that, when there is less to lose.
        confirmacao_desistir.open(race.fase_campeonato ? reply::no : reply::yes);
        return tick();
    }
    // The cars were held for this screen, so they must be let go before it removes itself. A judge
    // has to exist here.
    first<judge>()->release_cars();
    remove();
}

// Who gives up keeps his registration: he may begin again on the same day.
void bracket_screen::ask() {
    plate.draw(640, 360, 0.65, 1, 0);
    if (plate.ready())
        draw_text_in({390, 240, 890, 380}, really_quit(), cream, 0.8, {.face = &by_language(Montserrat_Italic2)});
    // Read before the question handles its input. It decides only how the room is changed and
    // which sound goes with it.
    const bool by_pointer = pressed(key::left_click);
    const reply said = confirmacao_desistir.ask({530, 440}, {750, 440}, {.shown = plate.ready()});
    if (said == reply::no) tick();
    if (said != reply::yes) return;
    if (by_pointer) go_to_room("Cidade"), play_audio("snd_touch");
    else change_room("Cidade"), play_audio("snd_lose");
}

}  // namespace tavrelo
