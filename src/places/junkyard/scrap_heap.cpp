/*
 * Runs the search of the scrap heap and the sale that can follow. While the menu stands at
 * searching_scrap, ferrovelho_lixo::step() lets the heap listen for presses; an accepted press
 * goes to rummage(), which starts the shake, throws up specks and tries for a find. A find passes
 * through offer(), which ends the search and sets fv_encontrou. draw_screen() then puts the
 * question until buy() succeeds or the player declines, and close_offer() lets the plate fade. The
 * two objects reach each other with first<>(), so both have to be in the room during a search.
 */
#include "places/junkyard/scrap_heap.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/light.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/words.h"
#include "minigames/state.h"
#include "parts/item_picture.h"
#include "places/junkyard/junkyard.h"
#include "places/roadside.h"
#include "places/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// Without a ferrovelho_lixo in the room nothing is on offer, hence the null test.
bool on_offer() {
    auto* owner = first<ferrovelho_lixo>();
    return owner && owner->fv_encontrou;
}

const object_kind<fv_lixo> heap_kind{"fv_lixo"};
const object_kind<ferrovelho_lixo> kind{"ferrovelho_lixo"};
const screen_flag is_open{on_offer, holds::everything, {}};

constexpr text8 found_title{"VOCÊ ACHOU ALGO!",
                            "YOU FOUND SOMETHING!",
                            "¡ENCONTRASTE ALGO!",
                            "HAI TROVATO QUALCOSA!",
                            "VOUS AVEZ TROUVÉ QUELQUE CHOSE !",
                            "你找到了什么！",
                            "ВЫ ЧТО-ТО НАШЛИ!",
                            "何かを見つけた！"};

// Each is both a starting bound and a divisor: anim_t starts at 16, so the shake begins at full
// strength, and no speck starts above 40, so its opacity stays within 1.
constexpr double shake_frames = 16, longest_life = 40;

bool searching() { return places.ferrovelho_menu == searching_scrap; }

}  // namespace

// --- The heap.

void fv_lixo::step() {
    click_cd = approach(click_cd, 0, frame.dt);
    anim_t = approach(anim_t, 0, frame.dt);
    for (speck& each : click_particles) {
        // Spent specks keep their place in the ring until rummage() writes over them.
        if (each.life <= 0) continue;
        each.x += each.vx * frame.dt, each.y += each.vy * frame.dt;
        each.vy += 0.3 * frame.dt;
        each.life -= frame.dt;
    }
}

void fv_lixo::listen() {
    // The press is asked for last, so a click beside the heap or during the cooldown is not taken
    // here. A confirm press has no cooldown.
    bool clicked = click_cd == 0 && holds(pointer()) && take(key::left_click);
    if (clicked || take_confirm()) rummage();
}

void fv_lixo::rummage() {
    click_cd = 8;
    anim_t = shake_frames;
    // Six specks a press fill the ring of 36 in six presses. Clicks come at least 8 frames apart,
    // so the seventh reuses places that are 48 frames old, past the longest life; quick confirm
    // presses can cut specks short.
    for (int i = 0; i < 6; i++)
        click_particles[_next_speck++ % click_particles.size()] = {x + random_int(-20, 20), y + random_int(-10, 10),
                                                                   random_real(-2, 2), random_real(-3, -1),
                                                                   double(random_int(20, longest_life))};
    play_audio("snd_plug");
    if (auto found = fv_tentar_drop()) first<ferrovelho_lixo>()->offer(*found);
}

void fv_lixo::draw() {
    if (!searching()) return;
    lit by_day{room_light()};
    // The swing dies away with anim_t: up to 6 px and 0.04 of size at 16, half of that at 8.
    double strength = anim_t / shake_frames, size = how.xscale + 0.04 * strength * std::sin(3 * anim_t);
    draw_sprite(picture, 0, x + 6 * strength * std::sin(2.5 * anim_t), y, {.xscale = size, .yscale = size});
    for (const speck& each : click_particles)
        if (each.life > 0) fill_circle(each.x, each.y, 3, rgb(214, 191, 152), each.life / longest_life);
}

// --- The search and its end.

void ferrovelho_lixo::step() {
    ease(open_t, fv_encontrou, 0.15);
    if (searching()) first<fv_lixo>()->listen();
    // searching() is asked again, because a find inside listen() has already gone back to the
    // menu.
    if (searching() && take_back()) back_to_junkyard_menu();
}

void ferrovelho_lixo::draw() {
    if (searching() && close_button({1026, 195, 1190, 231})) back_to_junkyard_menu();
}

// --- The offer.

void ferrovelho_lixo::offer(const scrap_find& found) {
    // The copy outlives the offer, so the fading plate still has an item to draw.
    find = found;
    fv_encontrou = true;
    back_to_junkyard_menu();
    interrupt_presses();
    play_audio("snd_pool_not_win");
}

void ferrovelho_lixo::close_offer() {
    fv_encontrou = false;
    junkyard.inspecao_delay = 1;
}

void ferrovelho_lixo::buy() {
    // A refusal only sets the message and leaves fv_encontrou true, which draw_screen() reads as
    // still wanting the part. Cash equal to the price is enough.
    if (world.cash < find.fv_item_preco) {
        minigames.mg_erro = labour_too_dear;
    } else if (inventory_free_slots() <= 0) {
        minigames.mg_erro = no_room_in_bag;
    } else {
        world.cash -= find.fv_item_preco;
        take_along(find);
        play_audio("snd_money");
        close_offer();
    }
}

void ferrovelho_lixo::draw_screen() {
    if (fv_encontrou) _wanted.open();
    else if (open_t < 0.02) return;
    fill_box(whole_canvas, black, 0.65 * open_t);
    // The floor of 0.02 keeps the scale above zero in the first frames of an offer.
    drawn_at plate{canvas_width / 2, canvas_height / 2, std::max(open_t, 0.02)};
    panel{0.5}.draw(0, 0, 0.72, 0, 0);
    draw_find();
    // The same two conditions as in buy(), turned round; they have to change together.
    bool affordable = world.cash >= find.fv_item_preco && inventory_free_slots() > 0;
    // Who digs slowly makes no row: the plate has to have grown before a press is for it.
    const bool shown = !fv_encontrou || open_t == 1;
    reply said = _wanted.ask({-110, 118}, {110, 118}, {buy_label(), cancel_label(), affordable, shown});
    if (said == reply::yes) buy();
    if (said == reply::yes && fv_encontrou) _wanted.open(reply::yes);  // he was refused, and still wants it
    if (said == reply::no) close_offer();
}

// Seen from the middle of the plate.
void ferrovelho_lixo::draw_find() const {
    // offer() has filled find by now, since open_t leaves 0 only once fv_encontrou has been set.
    const ItemData& item = *find.fv_item_data;
    draw_text_outline_transformed(30, -135, found_title(), ink, amber, 2, 0.8, 0.8,
                                  {.face = &by_language(Montserrat_Italic2), .width = 440});
    fill_box(box::around(-200, -12, 150, 150), ink, 0.55, 14);
    draw_item(item, -200, -12, 130);

    auto line = [](double y, std::string_view text, color fill) {
        draw_text_outline_transformed(-100, y, text, ink, fill, 2, 1.25, 1.25, {.h = halign::left, .width = 390});
    };
    std::string name{inventory_get_item_name(item.id)};
    // fv_item_qtd has two readings: a count for a set, so that 4 puts "4x" before the name, and
    // for a bloco_motor a figure shown in brackets with its value_label.
    if (find.is_set()) name = fmt::format("{}x {}", find.fv_item_qtd, name);
    if (item.category == item_category::bloco_motor) name += fmt::format(" ({}{})", find.fv_item_qtd, item.value_label);
    // Three rows at -58, -12 and 34 for a part that wears, otherwise two at -36 and 12: both
    // blocks are centred on -12, like the picture.
    line(find.wears() ? -58 : -36, name, white);
    if (find.wears())
        line(-12, labelled(condition_label(), fmt::format("{}%", find.fv_item_vida)),
             mix(rgb(255, 90, 70), rgb(90, 230, 110), find.fv_item_vida / 100.0));
    line(find.wears() ? 34 : 12, labelled(price_label(), fmt::format("${}", find.fv_item_preco)),
         world.cash < find.fv_item_preco ? coral : amber);
}

}  // namespace tavrelo
