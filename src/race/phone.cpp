/*
 * Draws the locked phone with its notices, and the balance shown in a corner. A lock_screen paints
 * the phone as it is constructed, and each call for money or followers then paints one card on
 * top, so the object has to be made anew for every frame that is to show it. The only state is the
 * middle of the phone and the number of cards so far. Texts come in eight languages and are filled
 * in when drawn.
 */
#include "race/phone.h"

#include <fmt/format.h>

#include <cmath>

#include "frame/colours.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr text8 bank{"Banco de Baianópolis - agora",        "Baianópolis Bank - now",
                     "Banco de Baianópolis - ahora",        "Banca di Baianópolis - ora",
                     "Banque de Baianópolis - à l'instant", "Baianópolis 银行 - 刚刚",
                     "Банк Baianópolis - сейчас",           "Baianópolis銀行 - 今"};
constexpr text8 network{"Vurivez - agora",       "Vurivez - now",  "Vurivez - ahora",  "Vurivez - ora",
                        "Vurivez - à l'instant", "Vurivez - 刚刚", "Vurivez - сейчас", "Vurivez - 今"};
// {0} who, {1} how much.
constexpr text8 received{"{0} te enviou um Pix de ${1}\ncreditado na sua conta final ***12345-0",
                         "{0} sent you a Pix of ${1}\ncredited to your final account ***12345-0",
                         "{0} te envió un Pix de ${1}\nabonado en tu cuenta ***12345-0",
                         "{0} ti ha inviato un Pix di ${1}\naccreditato sul conto ***12345-0",
                         "{0} vous a envoyé un Pix de ${1}\ncrédité sur votre compte ***12345-0",
                         "{0} 通过 Pix 向你转账 ${1}\n已存入尾号 ***12345-0 的账户",
                         "{0}: перевод Pix на ${1}\nзачислен на счёт ***12345-0",
                         "{0}からPixで${1}の入金\n口座 ***12345-0 に入りました"};
// The numbered places let a language put the amount before the name. The $ is plain text and only
// the braces are replaced, so a translation must keep both numbers.
constexpr text8 sent{"Você enviou um Pix de ${1}\npara {0}",
                     "You sent a Pix of ${1}\nto {0}",
                     "Enviaste un Pix de ${1}\na {0}",
                     "Hai inviato un Pix di ${1}\na {0}",
                     "Vous avez envoyé un Pix de ${1}\nà {0}",
                     "你通过 Pix 转账 ${1}\n给 {0}",
                     "Вы отправили Pix на ${1}\nПолучатель: {0}",
                     "Pixで${1}を送金しました\n送金先：{0}"};
// Some languages put the number after a colon, which spares them a word form that agrees with it.
constexpr text8 came{"Você recebeu {} novos seguidores",
                     "You gained {} new followers",
                     "Ganaste {} nuevos seguidores",
                     "Hai {} nuovi follower",
                     "Vous avez {} nouveaux abonnés",
                     "你新增了 {} 位粉丝",
                     "Новых подписчиков: {}",
                     "フォロワーが{}人増えました"};
constexpr text8 went{"Você perdeu {} seguidores", "You lost {} followers",      "Perdiste {} seguidores",
                     "Hai perso {} follower",     "Vous avez perdu {} abonnés", "你失去了 {} 位粉丝",
                     "Ушло подписчиков: {}",      "フォロワーが{}人減りました"};

// The values are the frames of spr_phone_icons, so their order has to follow the sprite.
enum app { bank_app, social_app };
constexpr color bank_green = rgb(31, 112, 84);

// Drops the sign, since the wording already says which way the money or the followers went: a cost
// kept as -450 reads as 450.
std::string amount_of(double value) { return FormatarValor(std::abs(value)); }

}  // namespace

lock_screen::lock_screen(point middle) : middle_{middle} {
    // Everything is placed from the middle, so the phone can be moved by changing that one point.
    auto [x, y] = middle;
    draw_sprite("spr_phone", 0, x, y, {.xscale = 0.65, .yscale = 0.65});
    draw_sprite("spr_locked", 0, x, y + 250, {.xscale = 0.45, .yscale = 0.45});
    draw_sprite("spr_signal", 0, x + 80, y - 312, {.xscale = 0.3, .yscale = 0.3});
    draw_text_t_color(x - 132, y - 312, ConvertTime(world.hour), 0.75, 0.75, 0, white, {.h = halign::left});
    draw_text_t_color(x + 98, y - 312, "69%", 0.75, 0.75, 0, white, {.h = halign::left});
}

void lock_screen::notice(int app, color fill, std::string_view title, std::string_view text) {
    // Counts the card as it is placed: the first starts 270 px above the middle, the second 172,
    // the third 74. Cards are 88 px high, which leaves 10 px between them.
    const double top = middle_.y - 270 + 98 * notices_++;
    const box card{middle_.x - 152, top, middle_.x + 152, top + 88};
    fill_box(card, fill, 0.96, 14);
    draw_sprite("spr_phone_icons", app, card.left + 22, top + 21, {.xscale = 0.2, .yscale = 0.2});
    draw_text_in({card.left + 42, top + 8, card.right - 8, top + 34}, title, cream, 0.7, {.h = halign::left});
    draw_text_in({card.left + 10, top + 36, card.right - 8, card.bottom - 5}, text, white, 0.72, {.h = halign::left});
}

void lock_screen::money_received(std::string_view from, double amount) {
    // The text depends on the language at run time, so fmt cannot check it when compiling; a wrong
    // placeholder in a translation would throw only here.
    notice(bank_app, bank_green, bank(), fmt::format(fmt::runtime(received()), from, amount_of(amount)));
}

void lock_screen::money_sent(std::string_view to, double amount) {
    notice(bank_app, bank_green, bank(), fmt::format(fmt::runtime(sent()), to, amount_of(amount)));
}

// Shows the bank's title over an empty text, and takes up a place like any other notice.
void lock_screen::no_money() { notice(bank_app, bank_green, bank(), ""); }

void lock_screen::followers(bool gained, double count, bool golden) {
    // A golden notice differs in its fill only; the wording depends on gained alone.
    notice(social_app, golden ? gold : rgb(138, 102, 12), network(),
           fmt::format(fmt::runtime(gained ? came() : went()), amount_of(count)));
}

void draw_balance(point lower_right) {
    if (frontend.sandbox) return;
    // A copy of the point, so that the loop can move the right edge without touching the caller's.
    auto [right, bottom] = lower_right;
    // Laid out from right to left: the followers stand in the corner, the money to their left.
    for (auto& [text, fill] :
         {std::pair{"@ " + FormatarValor(world.moral), amber}, {dollars(world.cash, "$ "), mint}}) {
        // The 36 px leave 18 on either side of the text. The radius of 20 is half the height of
        // 40, which makes the ends round.
        double width = text_width(text, {.face = &Montserrat_Italic}) + 36;
        fill_box({right - width, bottom - 40, right, bottom}, night, 0.9, 20);
        draw_text_outline(right - width / 2, bottom - 20, text, black, fill, 1, {.face = &Montserrat_Italic});
        // The next box ends 10 px to the left of this one, however wide the text was.
        right -= width + 10;
    }
}

}  // namespace tavrelo
