/*
 * Runs the talk in which the player buys tips or the almanac. open() raises places.vezirori, and
 * from then on draw() both paints the panel and reads its input, showing the question, the tip or
 * the menu. From the menu, pick() opens the question, or the almanac itself if it can already be
 * read. A yes leads to buy(), which starts a tip through vezirori_dialogo or lays the almanac over
 * the talk. vezirori_option carries the choice through these steps, so a purchase clears it only
 * after the price has been taken.
 */
#include "places/bar/owner.h"

#include <string>

#include "engine/input.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/input_lock.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/screens.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/text_entry.h"
#include "frame/words.h"
#include "parts/inventory.h"
#include "parts/no_room.h"
#include "places/bar/owner_texts.h"
#include "places/roadside.h"
#include "places/state.h"
#include "world/sponsors.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<vezirori_object> kind{"vezirori_object"};
const screen_flag is_open{places.vezirori, holds::everything};

using goods = vezirori_object::goods;

constexpr const char* almanac_item = "comprou_dica_vk";
constexpr double vezirori_text_speed = 3;  // frames a letter

constexpr box plate{50, 500, 1030, 700};

int full_price(goods what) { return what == goods::tips ? 525 : 1025; }
int price(goods what) {
    if (!sponsored_by(sponsor::vezirori_bar)) return full_price(what);
    return what == goods::tips ? 125 : 525;
}

// The flag alone is not enough: the item must also be in the inventory, and without it the entry
// goes back to selling.
bool can_read(goods what) {
    return what == goods::almanac && places.comprou_dica_vk && inventory_has_item(almanac_item) >= 0;
}
// He wants to see the full price, even from those whom he sponsors.
bool usable(goods what) { return what != goods::nothing && (can_read(what) || world.cash >= full_price(what)); }

void write(double y, std::string_view text, color fill, double scale) {
    draw_text_outline_transformed(70, y, text, ink, fill, 2, scale, scale,
                                  {.face = &by_language(Montserrat_Italic2), .h = halign::left, .width = 920});
}
void write_heading(std::string_view text) { write(528, text, amber, 0.8); }
void write_money(double y) { write(y, owner_says::your_money() + FormatarValor(world.cash), mint, 0.5); }

void draw_choice(const box& area, std::string_view label, button_look how, double alpha = 1) {
    // Both tables are indexed by the value of button_look, so their order must follow that enum.
    constexpr color plates[] = {teal, amber, plum};
    constexpr color letters[] = {cream, ink, faded};
    fill_box(area, plates[int(how)], alpha, 10);
    fill_box({area.left + 6, area.top + 4, area.right - 6, area.middle().y - 2}, white, 0.12 * alpha, 6);
    draw_box(area, ink, alpha, 3, 10);
    draw_text_t_color(area.middle().x, area.middle().y, label, 0.58, 0.58, 0, letters[int(how)],
                      {.face = &by_language(Montserrat_Italic2), .alpha = alpha, .width = area.width() - 24});
}

// True when it was clicked.
bool choice(const box& area, std::string_view label, button_look how, double alpha = 1) {
    draw_choice(area, label, how, alpha);
    // A disabled button stops before take_click(), so it leaves the click untaken.
    return how != button_look::disabled && take_click(area.grown(6));
}

}  // namespace

void vezirori_object::created() { vezirori_saudacao = random_int(0, 2); }

// Who has been playing is no news to him.
void vezirori_object::open() {
    places.vezirori = 1;
    if (saudou || !world.room_previous.empty()) return;
    play_vezirori(owner_says::greetings[vezirori_saudacao].voice);
    saudou = true;
}

void vezirori_object::draw() {
    // Called even when no talk is going on. While it returns true the panel is neither drawn nor
    // listened to, so a click on the almanac cannot reach the menu below.
    almanaque_bar = _sheet.show(almanaque_bar);
    if (!places.vezirori || almanaque_bar) return;
    darken_view(0.35);
    fill_box(plate.grown(5), ink, 1, 20);
    fill_box(plate, night, 1, 16);
    draw_box(plate, amber, 1, 3, 16);
    if (vezirori_verify.is_open()) show_question();
    else if (vezirori_dialogo) show_tip();
    else show_menu();
    if (vezirori_alpha_verde > 0) fill_box(whole_canvas, rgb(0, 128, 0), vezirori_alpha_verde);
    // From 0.5 the flash is gone after 10 units of frame.dt.
    vezirori_alpha_verde = approach(vezirori_alpha_verde, 0, 0.05 * frame.dt);
    draw_self();
}

void vezirori_object::show_menu() {
    write_heading("Vezirori");
    write(565, owner_says::greetings[vezirori_saudacao].words(), cream, 0.58);
    write_money(670);
    show_entry(tips, {70, 590, 490, 640});
    show_entry(almanac, {510, 590, 1000, 640});
    if (int direction = take_right() - take_left()) step_highlight(direction);
    // The highlight can be on nothing, or on an entry that has become too dear, so it is tested
    // again before it is picked.
    if (take_confirm() && usable(vezirori_option)) pick(vezirori_option);
    if (close_button({1090, 30, 1254, 66}) || take_back()) places.vezirori = 0;
}

void vezirori_object::show_entry(goods which, const box& area) {
    using namespace owner_says;
    std::string label = (which == goods::tips ? buy_tips : can_read(which) ? view_almanac : buy_almanac)();
    if (!usable(which)) {
        choice(area, label + " - " + too_poor(), button_look::disabled);
        return;
    }
    // Passes only when the highlight changes; otherwise the sound would play on every frame that
    // the pointer rests here.
    if (points_at(area) && vezirori_option != which) {
        vezirori_option = which;
        play_audio("snd_bar_ui");
    }
    if (!choice(area, label, lit_if(vezirori_option == which))) return;
    pick(which);
    if (almanaque_bar) vezirori_option = nothing;
}

// To the other entry, unless that cannot be used.
void vezirori_object::step_highlight(int direction) {
    // first is where the highlight lands when nothing is lit: tips for right, almanac for left.
    // From a lit entry either direction goes to the other one. If neither can be used it ends on
    // first, and show_menu() then refuses the confirm.
    goods first = direction > 0 ? tips : almanac, second = direction > 0 ? almanac : tips;
    vezirori_option = vezirori_option == first ? second : first;
    if (vezirori_option == first && !usable(first)) vezirori_option = second;
    if (vezirori_option == second && !usable(second)) vezirori_option = first;
    play_audio("snd_bar_ui");
}

void vezirori_object::pick(goods which) {
    vezirori_option = which;
    if (can_read(which)) {
        almanaque_bar = true;
        return unfold_almanac();
    }
    vezirori_verify.open(reply::yes);
    play_audio("snd_city_ui");
}

void vezirori_object::show_question() {
    constexpr box yes_area{70, 635, 200, 675}, no_area{250, 635, 380, 675};
    auto& offer = vezirori_option == tips ? owner_says::tips_for : owner_says::almanac_for;
    write_heading(owner_says::sure());
    write(568, offer() + FormatarValor(price(vezirori_option)) + "?", cream, 0.58);
    write_money(604);

    // Read before listen(), which may change what is lit. A no that came neither by click nor from
    // the lit no button leaves the menu highlight where it was.
    const bool by_click = pressed(key::left_click), by_button = by_click || vezirori_verify.lit(reply::no);
    reply said = vezirori_verify.listen(yes_area.grown(6), no_area.grown(6));
    const double clear = vezirori_verify.clarity();
    draw_choice(yes_area, yes_label(), lit_if(vezirori_verify.lit(reply::yes)), clear);
    draw_choice(no_area, no_label(), lit_if(vezirori_verify.lit(reply::no)), clear);
    if (said == reply::yes) buy(by_click);
    if (said == reply::no && by_button) vezirori_option = nothing;
}

void vezirori_object::buy(bool by_click) {
    // Tests the price really charged, which a sponsor lowers, whereas the menu tested the full
    // one.
    if (world.cash < price(vezirori_option)) {
        play_audio("snd_error");
        play_vezirori("snd_vezirori_fala_19");
        vezirori_option = by_click ? nothing : almanac;
        return;
    }
    // The item goes in before the money goes out, so a full inventory costs the player nothing.
    // For tips the inventory is not touched at all.
    if (vezirori_option == almanac && inventory_add_item(almanac_item, 1) < 0) return warn_of_full_inventory();
    world.cash -= price(vezirori_option);
    vezirori_alpha_verde = 0.5;
    play_audio("snd_money");
    if (by_click) vezirori_saudacao = random_int(0, 2), saudou = false;
    if (vezirori_option == tips) {
        // Counted from 1 because 0 means no tip; the index into the table is therefore one less.
        vezirori_dialogo = random_int(1, int(std::size(owner_says::tips)));
        vezirori_text_index = 0;
        interrupt_presses();
        return play_vezirori(owner_says::tips[vezirori_dialogo - 1].voice);
    }
    places.comprou_dica_vk = 1;
    almanaque_bar = true;
    constexpr sound good_reading = "snd_vezirori_fala_11";
    if (by_click) vezirori_option = nothing, play_audio(good_reading);
    else lock_input(), play_vezirori(good_reading);
}

void vezirori_object::show_tip() {
    std::string_view tip = owner_says::tips[vezirori_dialogo - 1].words();
    vezirori_text_index += frame.dt / vezirori_text_speed;
    // The index grows by fractions, and the tolerance keeps a sum just short of 3 from being cut
    // down to 2 letters.
    std::string_view typed = first_letters(tip, int(vezirori_text_index + tolerance));
    write_heading("Vezirori");
    draw_text_ext_outline(70, 554, typed, ink, cream, 2, 1, 1, 30, 800, {.h = halign::left, .v = valign::top});
    if (take_back()) return void(places.vezirori = 0);  // the tip waits for the next talk
    if (typed != tip) {
        write(668, owner_says::click_on(), faded, 0.45);
        // The single | takes both presses, so neither is left over for the button that comes next.
        // The size in bytes is at least the number of letters, so it uncovers the whole tip.
        if (take_confirm() | take(key::left_click)) vezirori_text_index = double(tip.size());
        return;
    }
    _reading.outlasts_presses();
    const box button{70, 648, 300, 686};
    if (!(choice(button, owner_says::got_it(), button_look::selected, _reading.clarity()) | take_confirm())) return;
    vezirori_dialogo = 0;
    vezirori_option = nothing;
}

}  // namespace tavrelo
