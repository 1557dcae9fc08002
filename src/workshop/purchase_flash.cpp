/*
 * Darkens the screen for a moment and writes whether a purchase went through. The two functions at
 * the end play the sound and create the object; from then on step fades the veil in and out and
 * removes the object, while draw_screen paints with the strength that step has set.
 */
#include "workshop/purchase_flash.h"

#include <algorithm>
#include <utility>

#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "save/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr text8 too_little{
    "SALDO INSUFICIENTE!",  "INSUFFICIENT FUNDS!", "¡SALDO INSUFICIENTE!",  "FONDI INSUFFICIENTI!",
    "FONDS INSUFFISANTS !", "余额不足！",          "НЕДОСТАТОЧНО СРЕДСТВ!", "残高不足！"};
constexpr text8 done{"COMPRA REALIZADA\nCOM SUCESSO!",
                     "PURCHASE SUCCESSFUL!",
                     "¡COMPRA REALIZADA\nCON ÉXITO!",
                     "ACQUISTO ESEGUITO\nCON SUCCESSO!",
                     "ACHAT RÉUSSI !",
                     "购买成功！",
                     "ПОКУПКА УСПЕШНА!",
                     "購入成功！"};

// Without a selected car the text is gold, settled before any field of the car is read.
color colour_of(dinheiro_insu::message type) {
    const CarData* car = save.selected_car();
    if (type == dinheiro_insu::no_money) return red;
    if (type == dinheiro_insu::bought || !car) return gold;
    if (type == dinheiro_insu::bought_paint) return color(car->carcolor);
    return color(type == dinheiro_insu::bought_tint ? car->corinsufilm : car->corfarol);
}

// Red weighs 3, green 6 and blue 1, at most 2550 in all: full red gives 765 and is dark, full
// green gives 1530 and is not.
bool is_dark(color any) { return 3 * (any & 255) + 6 * (any >> 8 & 255) + (any >> 16) < 1000; }

}  // namespace

void dinheiro_insu::step() {
    // At frame.dt 1 the veil reaches its cap of 0.65 after 14 frames, holds it until the timer is
    // full at 25, then fades over 33 more.
    double change = (_faz == rising ? 0.04 : -0.02) * frame.dt;
    _timer_faz += change;
    // Repeated steps of 0.04 may add up to just under 1, hence the tolerance.
    if (_timer_faz >= 1 - tolerance) _faz = falling;
    _alphaalert = std::min(_alphaalert + change, 0.65);
    if (_alphaalert < 0) return remove();
    // The exchange stands last, so the flag is set only when the line plays.
    if (_type == no_money && in_any_room({"Oficina", "Dinamometro"}) && !std::exchange(_tocou, true))
        play_vude("snd_vude_fala_20");
}

void dinheiro_insu::draw_screen() {
    fill_box(whole_canvas, black, _alphaalert);
    if (_type == veil_alone) return;
    color fill = colour_of(_type);
    // Black paint must be legible on the veil too.
    draw_text_outline_transformed(640, 340, _type == no_money ? too_little() : done(), is_dark(fill) ? white : black,
                                  fill, 3, 0.55, 0.55, {.face = &by_language(Montserrat_BIG), .alpha = _alphaalert});
}

// Takes the price without looking at the balance; that comparison is up to the caller.
void charge_with_flash(double price, dinheiro_insu::message success) {
    world.cash -= price;
    play_audio("snd_money");
    create<dinheiro_insu>(0, 0, "System")._type = success;
}

void refuse_with_flash() {
    play_audio("snd_error");
    create<dinheiro_insu>(0, 0, "System")._type = dinheiro_insu::no_money;
}

}  // namespace tavrelo
