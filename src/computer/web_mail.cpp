// Di Dozi, the web mail: sponsors write here, and the player accepts or declines.
#include <fmt/format.h>

#include "computer/site.h"
#include "frame/colours.h"
#include "frame/sounds.h"
#include "world/career_texts.h"
#include "world/sponsors.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr text8 propostas{"Novas Propostas",  "New Proposals", "Nuevas Propuestas", "Nuove Proposte",
                          "Nouvelles Offres", "新提案",        "Новые предложения", "新しいオファー"};
constexpr text8 assunto{"Assunto: Proposta de Patrocínio", "Subject: Sponsorship Proposal",
                        "Asunto: Propuesta de Patrocinio", "Oggetto: Proposta di Sponsorizzazione",
                        "Objet : Offre de Sponsoring",     "主题：赞助提案",
                        "Тема: предложение спонсорства",   "件名：スポンサー契約のご提案"};
// To the player, from the sponsor, about his followers.
constexpr text8 letter{"Olá {},\n\nAqui é a equipe {}, e ficamos impressionados com os seus {} seguidores.",
                       "Hello {},\n\nThis is the {} crew, and we are impressed by your {} followers.",
                       "Hola {},\n\nSomos el equipo de {}, y nos han impresionado tus {} seguidores.",
                       "Ciao {},\n\nSiamo il team di {}, e siamo colpiti dai tuoi {} follower.",
                       "Bonjour {},\n\nIci l'équipe {}, et nous sommes impressionnés par vos {} abonnés.",
                       "{}，你好：\n\n我们是{}团队，你的{}名粉丝让我们印象深刻。",
                       "Здравствуйте, {}!\n\nЭто команда {}. Нас впечатлило число ваших подписчиков: {}.",
                       "{}様\n\n{}チームです。{}人ものフォロワーに感銘を受けました。"};
constexpr text8 beneficio{"Benefício", "Benefit", "Ventaja", "Vantaggio", "Avantage", "福利", "Выгода", "特典"};
constexpr text8 bonus_corrida{"Bônus por corrida", "Race bonus", "Bono por carrera", "Bonus per gara",
                              "Bonus par course",  "比赛奖金",   "Бонус за гонку",   "レースボーナス"};
constexpr text8 bonus_camp{"Bônus por campeonato (vitória)",  "Championship bonus (win)",
                           "Bono por campeonato (victoria)",  "Bonus per campionato (vittoria)",
                           "Bonus de championnat (victoire)", "锦标赛奖金（夺冠）",
                           "Бонус за чемпионат (победа)",     "選手権ボーナス（優勝）"};
constexpr text8 bonus_multa{"Bônus por multa",  "Fine bonus", "Bono por multa", "Bonus per multa",
                            "Bonus par amende", "罚款补贴",   "Бонус за штраф", "罰金ボーナス"};
// Takes the place of the amount in the fine line for sponsor::velkarotech; see draw_terms().
constexpr text8 multa_total{"Cobertura total da multa", "Full fine coverage",     "Cubre toda la multa",
                            "Multa coperta per intero", "Amende payée en entier", "全额报销罚款",
                            "Штраф оплачен целиком",    "罰金を全額負担"};
// Goes in brackets behind a fixed $50 in the race line for sponsor::zidaz; see draw_terms().
constexpr text8 corrida_variavel{"varia por corrida", "varies by race", "varía según la carrera", "varia con la gara",
                                 "selon la course",   "因比赛而异",     "зависит от гонки",       "レースにより変動"};
constexpr text8 aceitar{"ACEITAR", "ACCEPT", "ACEPTAR", "ACCETTA", "ACCEPTER", "接受", "ПРИНЯТЬ", "受ける"};
constexpr text8 recusar{"RECUSAR", "DECLINE", "RECHAZAR", "RIFIUTA", "REFUSER", "拒绝", "ОТКАЗАТЬ", "断る"};
// The sponsor's signature is appended to this, so each translation has to end where a name can
// follow.
constexpr text8 accepted{"PATROCÍNIO ACEITO!\nNOVO PARCEIRO: ",         "SPONSORSHIP ACCEPTED!\nNEW PARTNER: ",
                         "¡PATROCINIO ACEPTADO!\nNUEVO SOCIO: ",        "SPONSOR ACCETTATO!\nNUOVO PARTNER: ",
                         "SPONSORING ACCEPTÉ !\nNOUVEAU PARTENAIRE : ", "已接受赞助！\n新伙伴：",
                         "КОНТРАКТ ПОДПИСАН!\nНОВЫЙ ПАРТНЁР: ",         "スポンサー契約成立！\n新パートナー："};

// How the sponsors praise what they give; by tier.
constexpr text8 benefits[] = {
    {"Desconto nas dicas", "Tip discount", "Descuento en consejos", "Sconto sui consigli", "Remise sur les conseils",
     "提示打折", "Скидка на советы", "ヒント割引"},
    free_dyno_label,
    {"Benefício especial (a definir)", "Special benefit (TBD)", "Ventaja especial (por definir)",
     "Vantaggio speciale (da definire)", "Avantage spécial (à définir)", "特别福利（待定）",
     "Особая выгода (уточняется)", "特別特典（未定）"},
    {"Atualização de anúncios grátis", "Free ad upgrade", "Anuncios nuevos gratis", "Nuovi annunci gratis",
     "Nouvelles annonces gratuites", "免费更新车源", "Новые объявления бесплатно", "出品更新無料"},
    free_gas_label,
    fast_delivery_label,
    free_delivery_label,
    no_benefit_label,
};

// Lets the three separate fields be reached by number. Each holds the tier of the sponsor that is
// offering, and a value for which terms_of() gives nothing counts as an empty slot.
constexpr int world_state::*offer_slots[] = {&world_state::patro_p1, &world_state::patro_p2, &world_state::patro_p3};
// The right-hand part of the page, from (190, 112) to (597, 423); the cards end at x = 178, to the
// left of it.
constexpr box pane{190, 112, site::width - 10, site::height - 10};
constexpr sprite spr_patrocinios = "spr_patrocinios";

// Three cards on the left stand for the offers kept in world, and the pane on the right shows the
// letter of the chosen one. The only state of its own is the number of the slot being read;
// accepting or declining empties that slot in world and closes the letter.
struct web_mail : site {
    int _ih_mail_view = 0;  // the slot whose offer is read, from 1; 0 none

    void draw() override {
        begin_page("WWW.DIDOZI.VRUM");
        draw_header();
        write_on_page(95, 124, propostas(), 0.75, ink, {.width = 166});
        // The cards are handled before the pane, so a click on one opens its letter within the
        // same frame.
        for (int slot = 1; slot <= 3; slot++) draw_offer(slot);
        fill_box(pane, rgb(232, 230, 234), 1, 8);
        draw_box(pane, faded, 1, 1.5, 8);
        // An offer may be gone since the last frame. Closing the letter here keeps the promise
        // draw_letter() and draw_terms() rely on, as both dereference terms_of() without a check.
        if (_ih_mail_view && !terms_of(offer(_ih_mail_view))) _ih_mail_view = 0;
        if (_ih_mail_view) draw_letter(offer(_ih_mail_view));
        else
            draw_sprite("spr_computer_icons", int(app::web_mail), pane.middle().x, pane.middle().y,
                        {.xscale = 1.5, .yscale = 1.5, .alpha = 0.15});
        end_page();
    }

  private:
    // A reference, so that answer() can empty the slot through it. The slot must be 1 to 3: 0,
    // which means no letter is open, would reach before the start of the table.
    static int& offer(int slot) { return world.*offer_slots[slot - 1]; }

    static void draw_header() {
        fill_gradient({0, 54, width, 105}, rgb(74, 60, 102), night);
        // The first half of the logo ends at x = 46 and the second starts at 48, so they meet with
        // the same gap however wide the letters are.
        lettering logo{.face = &Montserrat_Italic2, .h = halign::right};
        write_on_page(46, 71, "IH", 0.7, white, logo);
        logo.h = halign::left;
        write_on_page(48, 71, "MAIL", 0.7, amber, logo);
        write_on_page(18, 94, frontend.user + "@didozi.vrum", 0.55, cream, {.h = halign::left, .width = 500});
        draw_sprite("spr_computer_icons", int(app::web_mail), width - 40, 80, {.xscale = 0.7, .yscale = 0.7});
    }

    void draw_offer(int slot) {
        int tier = offer(slot);
        // Cards are 88 px high and 95 px apart, which leaves 7 px between them: the first spans y
        // 143 to 231, the second starts at 238.
        box card = box::around(95, 92 + 95 * slot, 166, 88);
        // An empty slot leaves only a faint patch and returns before the click test, so it can't
        // be opened.
        if (!terms_of(tier)) return fill_box(card, ink, 0.04, 8);
        fill_box(card, slot == _ih_mail_view ? amber : gold, 1, 8);
        draw_box(card, hovers(card) ? red : ink, 1, hovers(card) ? 4 : 2, 8);
        // Tiers count from 1 and the frames from 0; the table of benefits is read the same way.
        draw_sprite(spr_patrocinios, tier - 1, 95, card.top + 34, {.xscale = 0.55, .yscale = 0.55});
        write_on_page(95, card.bottom - 14, terms_of(tier)->signature, 0.7, ink, {.width = 150});
        if (clicked(card)) _ih_mail_view = slot;
    }

    // The tier must have terms. It is passed by value, so it still holds after answer() has
    // emptied the slot it came from.
    void draw_letter(int tier) {
        const char* name = terms_of(tier)->signature;
        constexpr double left = pane.left + 14, right = pane.right - 14;
        draw_sprite(spr_patrocinios, tier - 1, right - 40, pane.top + 32, {.xscale = 0.5, .yscale = 0.5});
        write_on_page(left + 38, pane.top + 22, name, 0.9, ink, {.h = halign::left, .width = 240});
        write_on_page(left + 38, pane.top + 44, assunto(), 0.62, ink, {.h = halign::left, .width = 240});
        draw_line(left, pane.top + 62, right, pane.top + 62, faded);
        // The text is picked while the game runs, so fmt can't check it at compile time and needs
        // fmt::runtime. Each translation must take player, sponsor and followers in that order;
        // one placeholder too many makes fmt throw.
        draw_text(left, pane.top + 68,
                  fmt::format(fmt::runtime(letter()), frontend.user, name, FormatarValor(world.moral)),
                  {.face = &by_language(Montserrat),
                   .xscale = 0.65,
                   .yscale = 0.65,
                   .fill = ink,
                   .wrap = right - left,
                   .line_height = 18});
        draw_terms(tier, left, pane.top + 174, right - left);

        bool free = world.patrocinio == 0;
        // button() also draws, so it has to stand before the test of free; the other way round the
        // button would vanish while a sponsor is under contract. As it is, it turns grey and a
        // press does nothing.
        if (button({left, pane.bottom - 54, left + 170, pane.bottom - 14}, aceitar(), free ? price_green : faded) &&
            free)
            accept(tier);
        // The buttons are 39 px apart, so one press can't set off both. That matters because a
        // second answer() in the same frame would find slot 0.
        if (button({right - 170, pane.bottom - 54, right, pane.bottom - 14}, recusar(), red))
            answer("snd_computer_error");
        // Moves the arrow's fixed area into the pane's upper left corner, to x 192 to 240 and y
        // 120 to 166, just left of the name at 242. Going back leaves the offer in its slot.
        drawn_at in_the_pane{pane.left - 2, pane.top - 44};
        if (back_arrow()) _ih_mail_view = 0;
    }

    static void draw_terms(int tier, double x, double y, double room) {
        const sponsor_terms& terms = *terms_of(tier);
        std::string for_a_race =
            sponsor(tier) == sponsor::zidaz ? fmt::format("$50 ({})", corrida_variavel()) : dollars(terms.bonus);
        std::string for_a_fine = sponsor(tier) == sponsor::velkarotech ? multa_total() : dollars(terms.bonus_multa);
        // The four lines start at y = 286 and end with one at 349; a fifth would fall at 370, onto
        // the buttons, which begin at 369.
        for (const std::string& line :
             {labelled(beneficio(), benefits[tier - 1]()), labelled(bonus_corrida(), for_a_race),
              labelled(bonus_camp(), dollars(terms.bonus_camp)), labelled(bonus_multa(), for_a_fine)}) {
            write_on_page(x, y, line, 0.68, price_green, {.h = halign::left, .width = room});
            y += 21;
        }
    }

    // Called only when no sponsor is under contract. The notice is put together from the tier
    // before answer() closes the letter, and it is set by announce() rather than confirm() because
    // answer() plays the sound.
    void accept(int tier) {
        world.patrocinio = world.patro_prev = tier;
        world.patro_happy = 500;
        announce(std::string{accepted()} + terms_of(tier)->signature, mint);
        answer("snd_computer_confirm");
    }

    void answer(sound heard) {
        // The slot has to be emptied while _ih_mail_view still names it, so these two lines can't
        // be swapped.
        offer(_ih_mail_view) = 0;
        _ih_mail_view = 0;
        play_audio(heard);
    }
};
const application_kind<web_mail> kind{app::web_mail};

}  // namespace

}  // namespace tavrelo
