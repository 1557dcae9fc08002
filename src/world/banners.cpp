/*
 * Shows three kinds of notice: the rent paid, news from the sponsor, and why a championship cannot
 * be entered. The first two only choose their words and leave the rest to drifting_words. The
 * refusal runs its own fade in step(), and its one alpha value drives both the veil and the words.
 * Whoever creates a notice fills in its value, kind or error afterwards, and drawing reads it from
 * there.
 */
#include "world/banners.h"

#include <algorithm>

#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/text8.h"

namespace tavrelo {

namespace {

const object_kind<alert_aluguel> rent_kind{"alert_aluguel"};
const object_kind<alert_patro> sponsor_kind{"alert_patro"};
const object_kind<alert_camp> refusal_kind{"alert_camp"};

constexpr text8 rent_paid{"[!] VOCÊ PAGOU O ALUGUEL SEMANAL DE: $",        "[!] YOU PAID THE WEEKLY RENT OF: $",
                          "[!] HAS PAGADO EL ALQUILER SEMANAL DE: $",      "[!] HAI PAGATO L'AFFITTO SETTIMANALE DI: $",
                          "[!] VOUS AVEZ PAYÉ LE LOYER DE LA SEMAINE : $", "[!] 你支付了本周租金：$",
                          "[!] ВЫ ЗАПЛАТИЛИ АРЕНДУ ЗА НЕДЕЛЮ: $",          "[!] 今週の家賃を支払いました：$"};

// In the order of alert_patro::kind, which counts from 1, so a row is read at _tipo - 1.
constexpr text8 sponsor_news[] = {
    {"[!] O PATROCINADOR DECIDIU NÃO RENOVAR O CONTRATO", "[!] THE SPONSOR DECIDED NOT TO RENEW THE CONTRACT",
     "[!] EL PATROCINADOR HA DECIDIDO NO RENOVAR EL CONTRATO", "[!] LO SPONSOR HA DECISO DI NON RINNOVARE IL CONTRATTO",
     "[!] LE SPONSOR A DÉCIDÉ DE NE PAS RENOUVELER LE CONTRAT", "[!] 赞助商决定不再续约",
     "[!] СПОНСОР РЕШИЛ НЕ ПРОДЛЕВАТЬ КОНТРАКТ", "[!] スポンサーは契約を更新しないことに決めました"},
    {"[!] O PATROCINADOR RENOVOU O CONTRATO", "[!] THE SPONSOR RENEWED THE CONTRACT",
     "[!] EL PATROCINADOR HA RENOVADO EL CONTRATO", "[!] LO SPONSOR HA RINNOVATO IL CONTRATTO",
     "[!] LE SPONSOR A RENOUVELÉ LE CONTRAT", "[!] 赞助商续签了合同", "[!] СПОНСОР ПРОДЛИЛ КОНТРАКТ",
     "[!] スポンサーが契約を更新しました"},
    {"[!] O PATROCINADOR REVOGOU O CONTRATO DEVIDO\nA SUA BAIXA SATISFAÇÃO",
     "[!] THE SPONSOR REVOKED THE CONTRACT DUE\nTO YOUR LOW SATISFACTION",
     "[!] EL PATROCINADOR HA ANULADO EL CONTRATO\nPORQUE NO ESTÁ SATISFECHO CONTIGO",
     "[!] LO SPONSOR HA ANNULLATO IL CONTRATTO\nPERCHÉ NON È SODDISFATTO DI TE",
     "[!] LE SPONSOR A ROMPU LE CONTRAT :\nIL N'EST PAS SATISFAIT DE VOUS", "[!] 赞助商对你不满意，\n已经解除合同",
     "[!] СПОНСОР РАЗОРВАЛ КОНТРАКТ:\nОН ВАМИ НЕДОВОЛЕН", "[!] 満足度が低いため、\nスポンサーが契約を解除しました"},
};

constexpr double darkest = 0.85;  // the veil of a refusal

constexpr text8 refusals[] = {
    {"HOJE NÃO É O DIA DO CAMPEONATO\n(confira no calendário da sua garagem)",
     "TODAY IS NOT THE CHAMPIONSHIP DAY\n(check your garage calendar)",
     "HOY NO ES EL DÍA DEL CAMPEONATO\n(míralo en el calendario de tu garaje)",
     "OGGI NON È IL GIORNO DEL CAMPIONATO\n(guarda il calendario nel tuo garage)",
     "CE N'EST PAS LE JOUR DU CHAMPIONNAT\n(regardez le calendrier de votre garage)",
     "今天不是锦标赛的日子\n（请看车库里的日历）", "СЕГОДНЯ НЕ ДЕНЬ ЧЕМПИОНАТА\n(посмотрите календарь в гараже)",
     "今日は選手権の日ではありません\n（ガレージのカレンダーを確認してください）"},
    {"SEU CARRO NÃO É COMPATÍVEL\nCOM ESSE CAMPEONATO\n", "YOUR CAR IS NOT COMPATIBLE\nWITH THIS CHAMPIONSHIP\n",
     "TU COCHE NO ES COMPATIBLE\nCON ESTE CAMPEONATO\n", "LA TUA AUTO NON È COMPATIBILE\nCON QUESTO CAMPIONATO\n",
     "VOTRE VOITURE N'EST PAS ADMISE\nDANS CE CHAMPIONNAT\n", "你的车不符合\n这项锦标赛的要求\n",
     "ВАША МАШИНА НЕ ПОДХОДИТ\nДЛЯ ЭТОГО ЧЕМПИОНАТА\n", "この車では\nこの選手権に参加できません\n"},
};

}  // namespace

// The words end in the dollar sign, so the amount follows directly in every language.
void alert_aluguel::draw_screen() { draw_words(rent_paid() + FormatarValor(_aluguel_value)); }

void alert_patro::draw_screen() {
    // _tipo is a plain int; a number outside 1 to 3 draws nothing instead of reading past the
    // table.
    if (_tipo >= not_renewed && _tipo <= revoked) draw_words(sponsor_news[_tipo - 1]());
}

void show_sponsor_banner(alert_patro::kind what) { create<alert_patro>(0, 0, "System")._tipo = what; }

// With frame.dt at 1, the veil goes from 0.1 to its darkest in 30 steps, holds there until the
// timer ends after 54, and then takes about 85 more to fade before the object removes itself.
void alert_camp::step() {
    if (_faz == darkening) {
        _alphaalert += 0.025 * frame.dt;
        _timer_faz += 0.025 * frame.dt;
        if (_timer_faz >= 1.35 - tolerance) _faz = lightening;
    } else {
        _alphaalert -= 0.01 * frame.dt;
    }
    // The timer runs on after the veil is full. Without this cap alpha would climb to about 1.45,
    // and the lightening would start from there.
    _alphaalert = std::min(_alphaalert, darkest);
    if (_alphaalert < 0) remove();
}

void alert_camp::draw_screen() {
    fill_box(whole_canvas, black, _alphaalert);
    // _error is 0 until somebody sets it. The veil then still darkens and lightens, but without
    // words, since refusals has no row for it.
    if (_error != not_today && _error != wrong_car) return;
    // Scaled so that the words are fully opaque when the veil is at 0.85; at the start they have
    // 0.1 / 0.85, about 0.12.
    const double alpha = _alphaalert / darkest;
    fill_box(box::around(640, 360, 1000, 200), night, alpha, 16);  // over the picker's cups
    draw_text_outline_transformed(640, 360, refusals[_error - 1](), black, coral, 0, 0.45, 0.45,
                                  {.face = &by_language(Montserrat_BIG), .alpha = alpha, .width = 960});
}

}  // namespace tavrelo
