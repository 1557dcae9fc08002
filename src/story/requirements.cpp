// What each chapter asks of the player: one table for the list that he reads and for the check.
#include <fmt/format.h>

#include "frame/text.h"
#include "frame/text8.h"
#include "save/state.h"
#include "story/chapters.h"
#include "story/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// The tables below keep one order of languages: Portuguese, English, Spanish, Italian, French,
// Chinese, Russian, Japanese. A string in the wrong place still compiles and shows up in the wrong
// language.
constexpr text8 heading{
    "Requisitos:", "Requirements:", "Requisitos:", "Requisiti:", "Conditions :", "要求：", "Требования:", "条件："};
// The {} takes the speed and may stand wherever the language wants it. One value is passed, so a
// second {} would make fmt throw.
constexpr text8 ticket{"Multa a {} km/h",  "Speeding ticket at {} km/h", "Multa a {} km/h",  "Multa a {} km/h",
                       "Amende à {} km/h", "{} km/h 超速罚款",           "Штраф на {} km/h", "{} km/hで罰金"};
constexpr text8 reaction{"Tempo de reação abaixo de {}", "Reaction time under {}",    "Tiempo de reacción menor de {}",
                         "Tempo di reazione sotto {}",   "Temps de réaction sous {}", "反应时间低于{}",
                         "Время реакции меньше {}",      "リアクションタイム{}未満"};
constexpr text8 done{"feito", "done", "hecho", "fatto", "fait", "已完成", "выполнено", "達成"};
constexpr text8 street_wins{"Vitórias na Rua Abandonada",       "Abandoned Street wins",
                            "Victorias en la Calle Abandonada", "Vittorie sulla Strada Abbandonata",
                            "Victoires dans la Rue Abandonnée", "废弃街道胜场",
                            "Победы на Заброшенной улице",      "廃墟ストリートの勝利"};
constexpr text8 touge_wins{"Vitórias no Touge",  "Touge wins", "Victorias en Touge", "Vittorie nel Touge",
                           "Victoires en Touge", "山道胜场",   "Победы в тогэ",      "峠の勝利"};
constexpr text8 one_title{"Um campeonato",  "One championship", "Un campeonato",  "Un campionato",
                          "Un championnat", "一个锦标赛冠军",   "Один чемпионат", "選手権1回"};
constexpr text8 win_title{"VENÇA UM CAMPEONATO",   "WIN A CHAMPIONSHIP", "GANA UN CAMPEONATO",  "VINCI UN CAMPIONATO",
                          "GAGNEZ UN CHAMPIONNAT", "赢得一个锦标赛",     "ВЫИГРАЙТЕ ЧЕМПИОНАТ", "選手権で優勝"};
constexpr text8 followers{"Seguidores", "Followers", "Seguidores", "Follower",
                          "Abonnés",    "粉丝",      "Подписчики", "フォロワー"};

constexpr text8 none_in_prologue{"O prólogo não tem requisitos",    "The prologue has no requirements",
                                 "El prólogo no tiene requisitos",  "Il prologo non ha requisiti",
                                 "Le prologue est sans conditions", "序章没有要求",
                                 "У пролога нет требований",        "プロローグに条件なし"};
constexpr text8 none{"Sem requisitos",   "No requirements", "Sin requisitos", "Nessun requisito",
                     "Aucune condition", "没有要求",        "Требований нет", "条件なし"};
constexpr text8 see_marcuz{"Fale com o Marcuz", "Talk to Marcuz", "Habla con Marcuz",    "Parla con Marcuz",
                           "Parlez à Marcuz",   "找Marcuz谈谈",   "Поговорите с Marcuz", "Marcuzと話す"};
constexpr text8 recover{"Recupere o Busca",   "Recover the Busca", "Recupera el Busca", "Recupera la Busca",
                        "Récupérez la Busca", "夺回Busca",         "Верните Busca",     "Buscaを取り戻す"};
constexpr text8 livery_note{"É preciso ter plotagem", "A livery is required",       "Hace falta una decoración",
                            "Serve una livrea",       "Une livrée est obligatoire", "需要涂装",
                            "Нужна ливрея",           "カラーリングが必要"};
constexpr text8 final_note{"O Vadi estará na final", "Vude will be in the final", "Vude estará en la final",
                           "Vude sarà in finale",    "Vude sera en finale",       "乌德会出现在决赛",
                           "Вуде будет в финале",    "決勝にはヴーデが出る"};
constexpr text8 sponge_note{"Aproveita e lava uns carros",        "Wash a few cars while you're at it",
                            "Y de paso lava unos coches",         "Già che ci sei, lava qualche auto",
                            "Lavez quelques voitures au passage", "顺便洗几辆车吧",
                            "Заодно помойте пару машин",          "ついでに何台か洗っていこう"};

// 0: not asked for. Any ticket will do, and nobody checks the reaction.
struct demands {
    int ticket_kmh = 0, reaction_ms = 0;
    int street = 0, touge = 0;
    // Points to the wording, as two chapters ask for the same single title in different words.
    // Null asks for none.
    const text8* championship = nullptr;
    int followers = 0;
    // Must equal the car's plot_index exactly; a higher number does not count as more.
    int livery = 0;  // on the selected car
    // An errand becomes an item of the list, a note a line in brackets below it. The check looks
    // at neither.
    const text8 *errand = nullptr, *note = nullptr;
};
// The place in the table is the chapter number, so a row put in between shifts those after it. A
// row with only an errand or a note has no goals, and the check passes it at once.
constexpr demands of_chapters[] = {
    {.errand = &none_in_prologue},
    {.ticket_kmh = 150, .reaction_ms = 300, .street = 5, .followers = 1000},
    {.ticket_kmh = 200, .reaction_ms = 200, .street = 5, .touge = 2, .followers = 5000},
    {.ticket_kmh = 225, .reaction_ms = 150, .street = 2, .touge = 5, .followers = 8000},
    {.errand = &none},
    {.ticket_kmh = 250, .street = 2, .championship = &one_title, .followers = 8000, .livery = 18, .note = &livery_note},
    {.championship = &win_title, .note = &final_note},
    {.errand = &see_marcuz, .note = &sponge_note},
    {.errand = &recover},
};

const demands& demands_of(int chapter) {
    // Chapters 0 to 8 find their own row; -1 or 9 gets row 0, which passes the check. The sign is
    // tested first and the size cast to int, so a negative number is never compared as unsigned.
    return of_chapters[chapter >= 0 && chapter < int(std::size(of_chapters)) ? chapter : 0];
}

}  // namespace

// Items come in a fixed order, and what the chapter does not ask for is left out. Chapter 2 with
// nothing done gives the ticket at 0/1, the reaction, street wins at 0/5, touge wins at 0/2 and
// the followers.
std::string get_chapter_requirements(int chapter) {
    const demands& asked = demands_of(chapter);
    std::string text = heading();
    auto add = [&](std::string_view line) { text += fmt::format("\n- {}", line); };
    // A goal of 0 drops the line, so most callers need no test of their own. The count is not
    // capped: 7 wins of 5 read 7/5.
    auto count = [&](std::string_view what, int has, int goal) {
        if (goal) add(labelled(what, fmt::format("{}/{}", has, goal)));
    };
    // The comparison turns into a goal of 1 or 0: a 150 km/h ticket reads 0/1 until there is one.
    // The translation is picked while the game runs, hence fmt::runtime, which gives up the check
    // of the format at compile time.
    count(fmt::format(fmt::runtime(ticket()), asked.ticket_kmh), story.h_multas, asked.ticket_kmh > 0);
    if (asked.reaction_ms) add(labelled(fmt::format(fmt::runtime(reaction()), asked.reaction_ms), done()));
    count(street_wins(), story.h_race, asked.street);
    count(touge_wins(), story.h_touge, asked.touge);
    // Tested here and not left to count(), because the label is read through the pointer before
    // count() could drop the line.
    if (asked.championship) count((*asked.championship)(), story.h_camp, 1);
    // Shows the goal alone, without how many he has.
    if (int goal = asked.followers) add(labelled(followers(), FormatarValor(goal)));
    if (asked.errand) add((*asked.errand)());
    if (asked.note) text += fmt::format("\n({})", (*asked.note)());
    return text;
}

// Reads the same row as the list, so a changed goal reaches both. In chapter 3 one ticket, 2
// street wins, 5 touge wins and a world.moral of 8000 pass; with 4 touge wins it fails.
bool check_chapter_requirements(int chapter) {
    const demands& asked = demands_of(chapter);
    // An unasked goal passes whatever the counter holds. The value is taken as a double, so that a
    // fraction would not be cut off before the comparison.
    auto reached = [](double has, int goal) { return goal == 0 || has >= goal; };
    // May be null: then a chapter that asks for a livery fails, and the others are not affected.
    const CarData* car = save.selected_car();
    return reached(story.h_multas, asked.ticket_kmh > 0) && reached(story.h_race, asked.street) &&
           reached(story.h_touge, asked.touge) && reached(story.h_camp, asked.championship != nullptr) &&
           reached(world.moral, asked.followers) && (!asked.livery || (car && car->plot_index == asked.livery));
}

}  // namespace tavrelo
