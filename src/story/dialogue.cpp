/*
 * Runs the spoken scene of the prologue: a box types the current line, waits for a press and moves
 * on. story.cutsene is the one cursor. line_now() maps it to an entry of the table, and the text,
 * name, colour, picture and voice are all looked up through it, so they cannot drift apart.
 * next_line() moves the cursor, and after the last line it sends the player to the street.
 */
#include "story/dialogue.h"

#include <fmt/format.h>

#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/text_entry.h"
#include "frame/transition.h"
#include "story/prologue.h"

namespace tavrelo {

namespace {

// Indexed by story_speaker, so the order must follow that enum.
constexpr struct {
    const char* name;
    color border;
} speakers[] = {{"Diduzuz", rgb(229, 70, 25)}, {"Cabeludo", black}};

struct line {
    story_speaker who;
    sound voice;
    text8 words;
};
// These entries run parallel to the scenes from first_line to last_line. Adding or removing one
// means moving last_line too, or line_now() would point past the table or leave a line out.
constexpr line lines[] = {
    {diduzuz,
     "snd_juv_1_up",
     {"Ha ha ha, e essa lata velha aí, anda ou tem que empurrar?",
      "Ha ha ha, does that old tin can run, or do you two have to push it?",
      "Ja ja ja, ¿y esa lata vieja anda o hay que empujarla?", "Ah ah ah, e quel catorcio cammina o bisogna spingerlo?",
      "Ha ha ha, elle roule, ta vieille casserole, ou il faut la pousser ?",
      "哈哈哈，这破铁皮是自己会跑，还是得靠你们推？", "Ха-ха-ха, эта жестянка сама ездит или её толкать надо?",
      "ハハハ、そのポンコツ、走るのか、それとも押すのか？"}},
    {cabeludo,
     "snd_cbldo_4",
     {"Relaxa, cara, esse carro aí vai ganhar fácil!", "Chill, man, that tin can is going to win without even trying!",
      "Tranqui, colega, ¡esa lata va a ganar sin despeinarse!",
      "Tranquillo, amico, quel catorcio vince a occhi chiusi!",
      "Relax, mec, cette casserole va gagner les doigts dans le nez !", "别急啊哥们，这破铁皮闭着眼都能赢！",
      "Расслабься, чувак, эта жестянка выиграет и не заметит!", "まあ落ち着けって、このポンコツが楽勝するからさ！"}},
    {diduzuz,
     "snd_juv_2",
     {"Aposto que o meu chega primeiro, e de ré!", "I bet mine gets there first, and in reverse!",
      "¡Apuesto a que el mío llega primero, y marcha atrás!", "Scommetto che la mia arriva prima, e in retromarcia!",
      "Je parie que la mienne arrive la première, et en marche arrière !", "我赌我的车先到，倒着开都比你快！",
      "Спорим, моя придёт первой, причём задним ходом!", "賭けてもいい、俺のが先に着くぜ、バックでもな！"}},
    {cabeludo,
     "snd_cbldo_5",
     {"É a tua hora de brilhar, irmão, mostra pra eles!", "It's your time to shine, brother, go show them!",
      "Es tu hora de brillar, hermano, ¡demuéstraselo!", "È il tuo momento di brillare, fratello, fagliela vedere!",
      "C'est ton heure de gloire, mon frère, montre-leur !", "该你出风头了，兄弟，让他们开开眼！",
      "Твой звёздный час, брат, покажи им!", "お前の見せ場だ、相棒、見せてやれ！"}},
};
constexpr text8 any_button{
    "pressione qualquer botão",          "press any button", "presiona cualquier botón", "premi un qualsiasi tasto",
    "appuyez sur n'importe quel bouton", "按下任意按钮",     "нажмите любую кнопку",     "何かボタンを押してください"};

// Gives nullptr outside the prologue and outside the spoken scenes; the other functions rely on
// that to know that nobody speaks. Scene first_line + 2 gives lines[2].
const line* line_now() {
    bool spoken = in_prologue() && story.cutsene >= scene::first_line && story.cutsene <= scene::last_line;
    return spoken ? &lines[story.cutsene - scene::first_line] : nullptr;
}

// The box at the foot of the screen. It types the line, and then waits for a press.
struct dialogue : object {
    static constexpr int text_speed = 3;  // drawn frames a letter
    int text_timer = 0;                   // that the line has been shown

    // The division drops the remainder: frames 0 to 2 show nothing, frame 3 the first letter,
    // frame 30 ten letters.
    std::string_view typed() const { return first_letters(dialogues_cutsene(), text_timer / text_speed); }
    bool is_whole() const { return typed() == dialogues_cutsene(); }

    void step() override {
        // The button is asked for last, so a press is taken here once the line is whole and no
        // room change is under way. An earlier press does not skip the typing.
        if (frontend.esc || !line_now() || !is_whole() || leaving_room() || !take_any_button()) return;
        // Without this the next line would start with as many letters as the last one had.
        text_timer = 0;
        next_line();
    }

    void draw_screen() override {
        if (frontend.esc || !line_now()) return;
        // The count advances here and not in step(), so the typing follows drawn frames. It stands
        // still while the pause menu is open and stops when the line is whole.
        if (!is_whole()) text_timer++;
        fill_box({45, 495, 1235, 705}, colors_history(), 1, 18);
        fill_box({50, 500, 1230, 700}, night, 1, 14);
        draw_sprite("spr_history_dialogues", sprites_history(), 155, 585, {.xscale = 0.7, .yscale = 0.7});
        draw_text_outline_transformed(240, 540, names_history(), colors_history(), white, 2, 1, 1,
                                      {.face = &Montserrat_Italic3, .h = halign::left});
        draw_text_ext_outline(240, 595, typed(), black, white, 2, 1, 1, 30, 900,
                              {.face = &by_language(Montserrat_Italic3), .h = halign::left});
        if (is_whole())
            draw_text_outline_transformed(1220, 675, fmt::format("( {} )", any_button()), black, white, 2, 0.7, 0.7,
                                          {.face = &by_language(Montserrat_Italic3), .h = halign::right});
    }
};
const object_kind<dialogue> kind{"dialogue"};

}  // namespace

std::string_view dialogues_cutsene() { return line_now() ? line_now()->words() : ""; }
std::string_view names_history() { return line_now() ? speakers[line_now()->who].name : ""; }
color colors_history() { return line_now() ? speakers[line_now()->who].border : white; }
// Without a line this is 0, which is also the first speaker's picture, so line_now() has to be
// asked to tell the two apart.
int sprites_history() { return line_now() ? line_now()->who : 0; }

// Turns false when the recording ends, even if the text is still on the screen.
bool is_talking(story_speaker who) { return line_now() && line_now()->who == who && is_playing(line_now()->voice); }

void next_line() {
    story.cutsene++;
    // The cursor has already moved, so this is the new line. When there is none, the talk is over
    // and the code below opens the street.
    if (line_now()) return play_audio(line_now()->voice);
    story.h_mission = 1;
    change_room("History_Rua");
    first<transicao>()->_speed = 15;
}

}  // namespace tavrelo
