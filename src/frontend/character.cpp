/*
 * Asks the player for a name, a sex and whether to stay anonymous, on a panel in the garage. The
 * answers go straight into frontend as they are typed or picked, so there is nothing to copy at
 * the end. Input is read while drawing, by keys in read_keys and by pointer in draw_name and
 * draw_choice. finish only sets _close; step then lets the panel fade and sets
 * frontend.criou_personagem, which ends the screen.
 */
#include "frontend/character.h"

#include <algorithm>

#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/input_lock.h"
#include "frame/menu_input.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/words.h"
#include "frontend/state.h"

namespace tavrelo {

namespace {

const object_kind<criou_personagem_object> kind{"criou_personagem_object"};
const screen_flag is_open{[] { return in_room("Garage") && !frontend.criou_personagem; }, holds::everything, {}};

constexpr text8 labels[] = {
    // by field
    {"NOME:", "NAME:", "NOMBRE:", "NOME:", "NOM :", "姓名:", "ИМЯ:", "名前:"},
    {"SEXO:", "SEX:", "SEXO:", "SESSO:", "SEXE :", "性别:", "ПОЛ:", "性別:"},
    {"ANÔNIMO:", "ANONYMOUS:", "ANÓNIMO:", "ANONIMO:", "ANONYME :", "匿名:", "АНОНИМНО:", "匿名:"},
    confirm_label,
};

constexpr double row_height = 100;

}  // namespace

void criou_personagem_object::step() {
    _base_personagem.step(!frontend.criou_personagem && !_close);
    if (!frontend.criou_personagem) count_down_lock();
    // The flag waits for the fade to end, because is_open reads it too: set at once, the screen
    // would count as closed while its panel is still visible.
    if (!_close || _base_personagem.fade > 0) return;
    frontend.criou_personagem = 1;
    _close = false;
}

void criou_personagem_object::finish() {
    // The confirm key and the button both come through here, so this one check keeps an empty name
    // out for both.
    if (frontend.user.empty()) return;
    _typing.end();
    _close = true;
    play_audio("snd_touch");
}

void criou_personagem_object::read_keys() {
    // While a name is being typed, the keys belong to the text alone; without the early return
    // they would also move the selection.
    if (_typing.active()) return _typing.read(frontend.user);
    // The selection stops at both ends: up from name stays at 0, down from confirm stays at 3.
    campo_selecionado = std::clamp(campo_selecionado + take_down() - take_up(), int(name), int(confirm));
    // A single | calls both functions; with || a press to the left would skip take_right.
    bool turned = take_left() | take_right();
    if (turned && campo_selecionado == sex) frontend.character = frontend.character == woman ? man : woman;
    // 0 becomes 1, and 1 or more becomes 0.
    if (turned && campo_selecionado == anonymous) frontend.anony = frontend.anony < 1;
    if (!take_confirm() && !take(pad::start)) return;
    if (campo_selecionado == name) _typing.begin(frontend.user);
    if (campo_selecionado == confirm) finish();
}

void criou_personagem_object::draw_name(double x, double y) {
    box area = box::around(x, y, 270, 54);
    bool selected = campo_selecionado == name;
    fill_box(area, _typing.active() ? white : ink, _typing.active() ? 0.15 : 0.6, 10);
    draw_box(area, selected ? amber : faded, selected ? 1 : 0.5, 3, 10);
    draw_text_outline_ext(x, y, frontend.user, black, white, 2, {.width = 240});
    // The text is centred on x and at most 240 wide, so it ends half its width to the right: 100
    // px of text put the cursor at x + 54, and a name that is too long at x + 124.
    double end = x + std::min(text_width(frontend.user, {.face = &by_language(Montserrat_Italic)}), 240.0) / 2;
    if (_typing.cursor_shows(area)) fill_box({end + 4, y - 14, end + 6, y + 14}, cream);
    if (take_click(area)) {
        campo_selecionado = name;
        _typing.begin(frontend.user);
    } else if (_typing.active() && pressed(key::left_click)) {
        _typing.end();
    }
}

// Two pictures, the chosen one in its colours.
void criou_personagem_object::draw_choice(field which, double x, double y, int& chosen, sprite first, sprite second) {
    for (int i = 0; i < 2; i++) {
        // The pictures stand at x - 50 and x + 50; boxes 90 wide leave a gap of 10 between them.
        double place = x - 50 + 100 * i;
        box area = box::around(place, y, 90, 84);
        bool is_chosen = chosen == i;
        fill_box(area, ink, 0.6, 10);
        draw_box(area, is_chosen ? amber : faded, is_chosen ? 1 : 0.3, 3, 10);
        draw_sprite(i ? second : first, 0, place, y,
                    {.xscale = 0.65, .yscale = 0.65, .tint = is_chosen ? white : rgb(128, 128, 128)});
        if (!take_click(area)) continue;
        campo_selecionado = which;
        // chosen refers to a field of frontend, and the index itself is what gets stored: 0 for
        // the first picture, 1 for the second.
        chosen = i;
        play_audio("snd_feedback_ui");
    }
}

void criou_personagem_object::draw() {
    auto [x, y] = middle_of_view();
    _base_personagem.draw(x, y);
    if (!_base_personagem.ready()) return;
    read_keys();
    // A field's number is also its row: name lies at y - 155, sex at y - 55, anonymous at y + 45.
    // The order of the enum, the labels and the rows must therefore agree.
    double column = x + 100, top = y - 155;
    for (int row : {name, sex, anonymous})
        draw_text_outline_transformed(column - 340, top + row_height * row, labels[row](), black,
                                      row == campo_selecionado ? amber : cream, 2, 0.65, 0.65,
                                      {.face = &by_language(Montserrat_Italic2), .h = halign::left, .width = 190});
    draw_name(column, top);
    draw_choice(sex, column, top + row_height, frontend.character, "spr_homem", "spr_mulher");
    draw_choice(anonymous, column, top + 2 * row_height, frontend.anony, "spr_x", "spr_capacete");
    auto how = lit_if(campo_selecionado == confirm);
    if (frontend.user.empty()) how = button_look::disabled;
    if (panel_button(x, top + 3.3 * row_height, labels[confirm](), how, 260)) finish();
}

}  // namespace tavrelo
