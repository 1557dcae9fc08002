// The site of the speedway, where the player registers for the championships of the season.
#include <fmt/format.h>

#include "computer/site.h"
#include "frame/colours.h"
#include "frame/sounds.h"
#include "world/championships.h"

namespace tavrelo {

namespace {

// These texts hold eight languages in one order: Portuguese, English, Spanish, Italian, French,
// Chinese, Russian, Japanese. Calling one, as in welcome(), gives a single string. A new text has
// to keep this order.
constexpr text8 welcome{"Bem-vindo", "Welcome", "Bienvenido",       "Benvenuto",
                        "Bienvenue", "欢迎",    "Добро пожаловать", "ようこそ"};
constexpr text8 your_morale{"Sua moral é",      "Your morale is", "Tu reputación es", "La tua reputazione è",
                            "Votre réputation", "你的声望",       "Ваша репутация",   "現在の評判"};
constexpr text8 career_label{"CARREIRA", "CAREER", "CARRERA", "CARRIERA", "CARRIÈRE", "生涯", "КАРЬЕРА", "キャリア"};
constexpr text8 championship_label{"CAMPEONATO",  "CHAMPIONSHIP", "CAMPEONATO", "CAMPIONATO",
                                   "CHAMPIONNAT", "锦标赛",       "ЧЕМПИОНАТ",  "選手権"};
constexpr text8 career_title{"Modo Carreira", "Career Mode", "Modo Carrera",  "Modalità Carriera",
                             "Mode Carrière", "生涯模式",    "Режим карьеры", "キャリアモード"};
// The line break is set by hand in all eight languages, so the message stands in two lines on the
// career plate.
constexpr text8 not_approved{"Sua conta não foi aprovada\npara participar de campeonatos",
                             "Your account has not been approved\nto participate in championships",
                             "Tu cuenta no ha sido aprobada\npara participar en campeonatos",
                             "Il tuo account non è stato approvato\nper partecipare ai campionati",
                             "Votre compte n'a pas été approuvé\npour participer aux championnats",
                             "你的账号尚未获准\n参加锦标赛",
                             "Ваш аккаунт не допущен\nк участию в чемпионатах",
                             "このアカウントは選手権への\n参加が承認されていません"};

constexpr text8 titulo{"Campeonatos",  "Tournaments", "Campeonatos", "Campionati",
                       "Championnats", "锦标赛",      "Чемпионаты",  "選手権"};
constexpr text8 semanal{"Semanal", "Weekly", "Semanal", "Settimanali", "Hebdomadaires", "每周", "Еженедельные", "毎週"};
constexpr text8 mensal{"Mensal", "Monthly", "Mensual", "Mensili", "Mensuels", "每月", "Ежемесячные", "毎月"};
constexpr text8 tipo{"Tipo", "Type", "Tipo", "Tipo", "Type", "类型", "Тип", "タイプ"};
constexpr text8 dia{"Dia", "Day", "Día", "Giorno", "Jour", "比赛日", "День", "開催日"};
constexpr text8 distancia{"Distância", "Distance", "Distancia", "Distanza", "Distance", "距离", "Дистанция", "距離"};
constexpr text8 milha{"milha", "mile", "de milla", "di miglio", "de mile", "英里", "мили", "マイル"};
constexpr text8 competidores{"Competidores", "Competitors", "Competidores", "Concorrenti",
                             "Concurrents",  "参赛人数",    "Участники",    "参加者"};
constexpr text8 requisito{"Inscrição",   "Entry Fee", "Inscripción", "Iscrizione",
                          "Inscription", "报名费",    "Взнос",       "参加費"};
constexpr text8 premio{"Prêmio", "Prize", "Premio", "Premio", "Récompense", "奖金", "Приз", "賞金"};
constexpr text8 voce_tem{"você tem", "you have", "tienes", "hai", "vous avez", "你有", "у вас", "所持金"};
constexpr text8 inscrever{"INSCREVER-SE", "REGISTER", "INSCRIBIRSE", "ISCRIVITI",
                          "S'INSCRIRE",   "报名",     "ЗАПИСАТЬСЯ",  "エントリー"};
constexpr text8 erro_dinheiro{"DINHEIRO INSUFICIENTE", "INSUFFICIENT CASH",  "DINERO INSUFICIENTE",
                              "SOLDI INSUFFICIENTI",   "PAS ASSEZ D'ARGENT", "资金不足",
                              "НЕ ХВАТАЕТ ДЕНЕГ",      "所持金が足りません"};
constexpr text8 erro_ja{"VOCÊ JÁ PARTICIPOU DO CAMPEONATO",        "YOU HAVE ALREADY PARTICIPATED IN THE CHAMPIONSHIP",
                        "YA HAS PARTICIPADO EN EL CAMPEONATO",     "HAI GIÀ PARTECIPATO AL CAMPIONATO",
                        "VOUS AVEZ DÉJÀ PARTICIPÉ AU CHAMPIONNAT", "你已参加过这项锦标赛",
                        "ВЫ УЖЕ УЧАСТВОВАЛИ В ЧЕМПИОНАТЕ",         "この選手権には参加済みです"};
constexpr text8 sucesso{"INSCRIÇÃO FEITA! VÁ PARA O AUTÓDROMO",    "REGISTRATION COMPLETE! GO TO THE RACETRACK",
                        "¡INSCRIPCIÓN HECHA! VE AL AUTÓDROMO",     "ISCRIZIONE FATTA! VAI ALL'AUTODROMO",
                        "INSCRIPTION FAITE ! ALLEZ À L'AUTODROME", "报名成功！请前往赛道",
                        "ВЫ ЗАПИСАНЫ! ЕЗЖАЙТЕ НА АВТОДРОМ",        "エントリー完了！サーキットへ"};

// Weekdays count from 1 for Monday to 7 for Sunday. There is no check: 0 or 8 would read outside
// the table.
const char* GetNomeDia(int weekday) {
    constexpr text8 names[] = {
        {"Segunda-feira", "Monday", "Lunes", "Lunedì", "Lundi", "星期一", "Понедельник", "月曜日"},
        {"Terça-feira", "Tuesday", "Martes", "Martedì", "Mardi", "星期二", "Вторник", "火曜日"},
        {"Quarta-feira", "Wednesday", "Miércoles", "Mercoledì", "Mercredi", "星期三", "Среда", "水曜日"},
        {"Quinta-feira", "Thursday", "Jueves", "Giovedì", "Jeudi", "星期四", "Четверг", "木曜日"},
        {"Sexta-feira", "Friday", "Viernes", "Venerdì", "Vendredi", "星期五", "Пятница", "金曜日"},
        {"Sábado", "Saturday", "Sábado", "Sabato", "Samedi", "星期六", "Суббота", "土曜日"},
        {"Domingo", "Sunday", "Domingo", "Domenica", "Dimanche", "星期日", "Воскресенье", "日曜日"},
    };
    return names[weekday - 1]();
}

// Divided by the length of a race to write it as a fraction of a mile. With whole metres the
// remainder is dropped: 1609 / 402 gives 4, shown as 1/4. A length of 0 must not get here.
constexpr int metres_in_a_mile = 1609;

// Two upright cards on the left for the weekly cups and two lying ones on the right for the
// monthly ones. draw_card tells them apart by their shape alone, so a weekly card must stay taller
// than it is wide.
constexpr box weekly_cards[] = {{12, 136, 152, 412}, {160, 136, 300, 412}};
constexpr box monthly_cards[] = {{316, 136, 595, 270}, {316, 278, 595, 412}};

// The id of the championship is also the frame of the trophy sprite, so both lists must keep the
// same order. The glow grows with the cup: radius 59 at size 0.5.
void draw_cup(int id, double x, double y, double size) {
    fill_circle(x, y, 118 * size, amber, 0.12);
    draw_sprite("spr_trophys", id, x, y, {.xscale = size, .yscale = size});
}

void draw_plate(const box& area) {
    fill_box(area, plum, 1, 8);
    draw_box(area, ink, 1, 2, 8);
}

// A site of four pages. _central_ui says which one is drawn, and since buttons are drawn and read
// in the same call, the drawing methods also carry out what the player does. The way to a
// registration is home, list, details; a card stores its championship before details opens, and
// register_for leads back to the list.
struct championship_site : site {
    enum page { home, career, list, details };

    page _central_ui = home;
    // An index into championships, not a place among the cards. draw_card sets it before it opens
    // the details, which read it on the next draw.
    int _campeonato_selecionado = 0;
    // Kept between frames, because paying_button needs the same guard on each draw of the details.
    press_guard _registering;

    void draw() override {
        begin_page("WWW.LARGADOS.VRUM");
        draw_chequers(height - 12, 6);
        // One page is drawn per call. A button that changes _central_ui on the way takes effect at
        // the next draw, so two pages do not mix in one frame.
        if (_central_ui == home) draw_home();
        else if (_central_ui == career) draw_career();
        else if (_central_ui == list) draw_list();
        else draw_details(championships[_campeonato_selecionado]);
        end_page();
    }

  private:
    void go_to(page next) {
        _central_ui = next;
        // The list and the details have things to press where the previous page had its own, so
        // they start with a wait. Home and career do not.
        if (next == list || next == details) wait();
    }

    void draw_title(std::string_view text, page before) {
        write_on_page(width / 2, 76, text, 0.7, ink, {.face = &by_language(Montserrat_Italic2), .width = width - 120});
        // back_arrow() comes first in the condition so that it is called on every draw, also while
        // the delay runs. The career page is entered without a wait, so its arrow does not look at
        // the delay.
        if (back_arrow() && (_delay == 0 || _central_ui == career)) go_to(before);
    }

    void draw_home() {
        // The picture is scaled to the page: it takes 300 * size below y = 56, with its middle at
        // half of that, and the chequers follow right under it.
        constexpr double size = width / 1200;
        draw_sprite("spr_pc_central", 0, width / 2, 56 + 150 * size, {.xscale = size, .yscale = size});
        draw_chequers(56 + 300 * size, 6);
        write_on_page(width / 2, 252, labelled(welcome(), frontend.user), 1, ink, {.width = width - 40});
        write_on_page(width / 2, 284, labelled(your_morale(), FormatarValor(world.moral)), 0.9, red,
                      {.width = width - 40});
        if (button({68, 324, 288, 384}, career_label(), red)) go_to(career);
        if (button({319, 324, 539, 384}, championship_label(), gold)) go_to(list);
    }

    // This page holds the refusal and the way back to home; nothing on it changes the game.
    void draw_career() {
        constexpr box plate{12, 110, width - 12, 412};
        draw_plate(plate);
        draw_sprite("spr_capacete", 0, width / 2, 205);
        draw_text_in({30, 275, width - 30, 385}, not_approved(), coral, 1.1);
        draw_title(career_title(), home);
    }

    void draw_list() {
        write_on_page(156, 118, semanal(), 0.85, red, {.width = 270});
        write_on_page(456, 118, mensal(), 0.85, red, {.width = 270});
        int weekly = 0, monthly = 0;
        for (int id = 0; id < int(championships.size()); id++) {
            // Season 0 marks a weekly cup, which is listed all year. Another number has to equal
            // world.state for the cup to be listed as monthly.
            int season = championships[id].season;
            // The counter picks the card and then moves on. It is tested first, so a third cup of
            // the same kind is left out instead of reading past the two cards.
            if (season == 0 && weekly < 2) draw_card(id, weekly_cards[weekly++]);
            if (season == world.state && monthly < 2) draw_card(id, monthly_cards[monthly++]);
        }
        // Goes on from where the loop stopped: with one monthly cup this season, the second place
        // gets a faint empty plate.
        for (; monthly < 2; monthly++) fill_box(monthly_cards[monthly], ink, 0.05, 8);
        draw_title(titulo(), home);
    }

    // A tall card has its cup above the words, a wide one beside them.
    void draw_card(int id, const box& card) {
        draw_plate(card);
        if (hovers(card)) draw_box(card, amber, 1, 4, 8);
        // A weekly card is 140 by 276 and so tall; a monthly one is 279 by 134 and so wide.
        bool tall = card.height() > card.width();
        auto [x, y] = card.middle();
        draw_cup(id, tall ? x : card.left + 66, tall ? card.top + 90 : y, 0.5);
        // For the first weekly card, whose middle is at y = 274, the name gets 304 to 364 and the
        // class stands at 380. For the first monthly card, with its middle at 203, the name gets
        // 151 to 215 and the class stands at 231.
        box words{tall ? card.left + 6 : card.left + 130, tall ? y + 30 : y - 52, card.right - 6,
                  tall ? y + 90 : y + 12};
        draw_text_in(words, championships[id].name, cream, 0.5, {.face = &Montserrat_Italic2});
        write_on_page(words.middle().x, words.bottom + 16, championships[id].class_name(), 0.8, amber,
                      {.face = &by_language(Montserrat_Italic)});
        if (!chosen(card)) return;
        // Stored before go_to, since the details find their championship through this index.
        _campeonato_selecionado = id;
        go_to(details);
    }

    void draw_details(const championship& shown) {
        draw_plate({12, 104, width - 12, 346});
        draw_cup(_campeonato_selecionado, 478, 225, 0.85);
        double y = 130;
        // The four lines stand 29 apart, at 130, 159, 188 and 217, which leaves room for the
        // amounts from 264 on.
        for (const std::string& line :
             {labelled(tipo(), shown.class_name()), labelled(dia(), GetNomeDia(shown.weekday)),
              labelled(distancia(), fmt::format("1/{} {}", metres_in_a_mile / shown.metres, milha())),
              labelled(competidores(), std::to_string(camp_max_players))}) {
            write_on_page(30, y, line, 0.85, cream, {.h = halign::left, .width = 330});
            y += 29;
        }
        draw_amount(30, requisito(), shown.fee, mint);
        draw_amount(200, premio(), shown.prize, amber);
        write_on_page(30, 324, fmt::format("({} {})", voce_tem(), dollars(world.cash)), 0.7, coral,
                      {.h = halign::left, .width = 330});
        if (paying_button(_registering, {184, 358, 424, 408}, inscrever(), gold)) register_for(shown);
        // The name can be broken into lines for its card, but the title has room for one.
        draw_title(in_one_line(shown.name), list);
    }

    // A column is 155 wide. The fee at x = 30 therefore ends at 185, before the prize begins at
    // 200.
    static void draw_amount(double x, std::string_view label, int amount, color fill) {
        write_on_page(x, 264, label, 0.75, faded, {.h = halign::left, .width = 155});
        write_on_page(x, 293, "$: " + FormatarValor(amount), 0.7, fill,
                      {.face = &Montserrat_Italic2, .h = halign::left, .width = 155});
    }

    void register_for(const championship& chosen) {
        // A reference through the member pointer of this championship, so the assignment below
        // writes to the world itself.
        int& registration = world.*chosen.registration;
        // Cash equal to the fee is enough. Money is checked first, so a player who lacks it and
        // has also taken part is told about the money.
        if (world.cash < chosen.fee) return turn_down(erro_dinheiro);
        // Any state other than camp_not_entered turns him down, not just camp_entered, so a cup
        // cannot be entered again while its state stays changed.
        if (registration != camp_not_entered) return turn_down(erro_ja);
        world.cash -= chosen.fee;
        registration = camp_entered;
        announce(sucesso(), mint);
        play_audio("snd_computer_confirm");
        go_to(list);
    }

    // Leaves cash, registration and page as they are. The wait keeps the same press from asking
    // again at once.
    void turn_down(const text8& why) {
        announce(why(), coral);
        play_audio("snd_computer_error2");
        wait();
    }
};
// Ties the site to its app number, by which the desktop opens it.
const application_kind<championship_site> kind{app::championships};

}  // namespace

}  // namespace tavrelo
