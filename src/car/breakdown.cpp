/*
 * Shows the player that something has given way, without touching the car itself. A notice is
 * created by show_breakdown() or, for the turbo, by harm_turbo(), and from then on runs by itself:
 * step() lifts and fades it, draw_screen() picks its words, and it removes itself at opacity 0.
 * Part notices stack below one another, while a turbo notice leaves as soon as one of them exists.
 * The broken part and the cracked windscreen are objects of their own.
 */
#include "car/breakdown.h"

#include <algorithm>

#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/light.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frontend/state.h"

namespace tavrelo {

namespace {

// Rows are found by kind, so their order is free. The languages inside a row must keep one order,
// the same as in the turbo texts below. A kind without a row is drawn as nothing.
constexpr struct {
    BreakdownKind kind;
    text8 text;
} breakdowns[] = {
    {BreakdownKind::piston,
     {"[!] O PISTÃO QUEBROU", "[!] THE PISTON BROKE", "[!] EL PISTÓN SE ROMPIÓ", "[!] IL PISTONE SI È ROTTO",
      "[!] LE PISTON A CASSÉ", "[!] 活塞断了", "[!] ПОРШЕНЬ СЛОМАЛСЯ", "[!] ピストンが壊れた"}},
    {BreakdownKind::rod,
     {"[!] A BIELA QUEBROU", "[!] THE CONNECTING ROD BROKE", "[!] LA BIELA SE ROMPIÓ", "[!] LA BIELLA SI È ROTTA",
      "[!] LA BIELLE A CASSÉ", "[!] 连杆断了", "[!] ШАТУН СЛОМАЛСЯ", "[!] コンロッドが壊れた"}},
    {BreakdownKind::head,
     {"[!] O CABEÇOTE QUEBROU", "[!] THE CYLINDER HEAD BROKE", "[!] LA CULATA SE ROMPIÓ", "[!] LA TESTATA SI È ROTTA",
      "[!] LA CULASSE A CASSÉ", "[!] 气缸盖断了", "[!] ГОЛОВКА БЛОКА СЛОМАЛАСЬ", "[!] シリンダーヘッドが壊れた"}},
    {BreakdownKind::crankshaft,
     {"[!] O VIRABREQUIM QUEBROU", "[!] THE CRANKSHAFT BROKE", "[!] EL CIGÜEÑAL SE ROMPIÓ",
      "[!] L'ALBERO MOTORE SI È ROTTO", "[!] LE VILEBREQUIN A CASSÉ", "[!] 曲轴断了", "[!] КОЛЕНВАЛ СЛОМАЛСЯ",
      "[!] クランクシャフトが壊れた"}},
    {BreakdownKind::block,
     {"[!] O BLOCO QUEBROU", "[!] THE ENGINE BLOCK BROKE", "[!] EL BLOQUE SE ROMPIÓ", "[!] IL BLOCCO MOTORE SI È ROTTO",
      "[!] LE BLOC MOTEUR A CASSÉ", "[!] 发动机缸体断了", "[!] БЛОК ДВИГАТЕЛЯ СЛОМАЛСЯ",
      "[!] エンジンブロックが壊れた"}},
    {BreakdownKind::gearbox,
     {"[!] O CÂMBIO QUEBROU", "[!] THE GEARBOX BROKE", "[!] LA CAJA DE CAMBIOS SE ROMPIÓ", "[!] IL CAMBIO SI È ROTTO",
      "[!] LA BOÎTE DE VITESSES A CASSÉ", "[!] 变速箱坏了", "[!] КПП СЛОМАЛАСЬ", "[!] トランスミッションが壊れた"}},
    {BreakdownKind::camshaft,
     {"[!] O COMANDO QUEBROU", "[!] THE CAMSHAFT BROKE", "[!] EL ÁRBOL DE LEVAS SE ROMPIÓ",
      "[!] L'ALBERO A CAMME SI È ROTTO", "[!] L'ARBRE À CAMES A CASSÉ", "[!] 凸轮轴断了", "[!] РАСПРЕДВАЛ СЛОМАЛСЯ",
      "[!] カムシャフトが壊れた"}},
    {BreakdownKind::fuel_pump,
     {"[!] A BOMBA QUEBROU", "[!] THE FUEL PUMP BROKE", "[!] LA BOMBA SE ROMPIÓ", "[!] LA POMPA SI È ROTTA",
      "[!] LA POMPE A CASSÉ", "[!] 燃油泵坏了", "[!] ТОПЛИВНЫЙ НАСОС СЛОМАЛСЯ", "[!] 燃料ポンプが壊れた"}},
    {BreakdownKind::injectors_saturated,
     {"[!] SATURAÇÃO DE BICOS", "[!] INJECTOR SATURATION", "[!] SATURACIÓN DE INYECTORES",
      "[!] SATURAZIONE DEGLI INIETTORI", "[!] SATURATION DES INJECTEURS", "[!] 喷油嘴饱和", "[!] НАСЫЩЕНИЕ ФОРСУНОК",
      "[!] インジェクターの飽和"}},
    {BreakdownKind::engine_lost,
     {"[!] VOCÊ PERDEU O MOTOR", "[!] YOU LOST THE ENGINE", "[!] PERDISTE EL MOTOR", "[!] HAI PERSO IL MOTORE",
      "[!] VOUS AVEZ PERDU LE MOTEUR", "[!] 你的发动机爆缸了", "[!] ДВИГАТЕЛЬ УНИЧТОЖЕН",
      "[!] エンジンブローしました"}},
    {BreakdownKind::unit_reset,
     {"[!] VELKARO TECH RESETADO", "[!] VELKARO TECH RESET", "[!] VELKARO TECH REINICIADO",
      "[!] VELKARO TECH RESETTATO", "[!] VELKARO TECH RÉINITIALISÉ", "[!] VELKARO TECH 已重置",
      "[!] VELKARO TECH СБРОШЕН", "[!] VELKARO TECH リセット済み"}},
};
constexpr text8 turbo_overloaded{"[!] TURBINA SOBRECARREGADA", "[!] TURBO OVERLOADED", "[!] TURBINA SOBRECARGADA",
                                 "[!] TURBINA SOVRACCARICA",   "[!] TURBO SURCHARGÉ",  "[!] 涡轮过载",
                                 "[!] ТУРБИНА ПЕРЕГРУЖЕНА",    "[!] ターボ過負荷"};
constexpr text8 turbo_broken{"[!] A TURBINA QUEBROU",     "[!] THE TURBO BROKE",  "[!] LA TURBINA SE ROMPIÓ",
                             "[!] LA TURBINA SI È ROTTA", "[!] LE TURBO A CASSÉ", "[!] 涡轮损坏",
                             "[!] ТУРБИНА СЛОМАЛАСЬ",     "[!] ターボが故障した"};

constexpr double right_side = 990;  // clear of the buttons for the gears

}  // namespace

// fade sets the life and so the height: 0.005 lasts 200 frames at a dt of 1 and climbs 200 px,
// 0.025 lasts 40 frames and climbs 40. The test for exactly 0 needs approach() to stop at its
// target.
void rising_notice::rise(double fade) {
    _alphaalert = approach(_alphaalert, 0, fade * frame.dt);
    _y -= frame.dt;
    if (_alphaalert == 0) remove();
}

void rising_notice::write(double at, std::string_view text, color fill) const {
    draw_text_outline_transformed(at, _y, text, black, fill, 2, 0.9, 0.9,
                                  {.face = &by_language(Montserrat), .alpha = _alphaalert, .width = 360});
}

void show_breakdown(BreakdownKind kind) {
    constexpr double line = 26;  // px
    auto& notice = create<alert_pecas>(0, 0, "System");
    notice._tipo = kind;
    // The new notice is already among them and must be skipped, or it would push itself down. With
    // earlier ones at 480 and 506 it starts at 532; with a single one at 460 it keeps its usual
    // 500. All rise at one pace, so the gaps last.
    for (const alert_pecas* earlier : all<alert_pecas>())
        if (earlier != &notice) notice._y = std::max(notice._y, earlier->_y + line);
}

void alert_pecas::draw_screen() {
    for (auto& each : breakdowns)
        if (each.kind == _tipo) write(right_side, each.text(), coral);
}

void alert_turbo::step() {
    // Leaves before any fading. harm_turbo() does nothing while a turbo notice exists, so the life
    // of this one also sets the pace of turbo damage.
    if (first<alert_pecas>()) return remove();
    rise(0.025);
}

void alert_turbo::draw_screen() {
    // Until the creator sets _type it matches neither case, and nothing is drawn.
    if (_type == overloaded) write(right_side, turbo_overloaded(), amber);
    if (_type == broken) write(right_side, turbo_broken(), coral);
}

void peca_quebrada::created() {
    picture = "spr_peca_quebrada";
    // The tint is taken once, so the part keeps the light of the moment it broke off.
    how = {.xscale = 0.1, .yscale = 0.1, .angle = -90, .tint = room_light()};
}

void peca_quebrada::step() {
    // In any other room the road is the part's own height, so it stays where it was made.
    double road = in_room("Rua") ? 623 : in_room("Autodromo") ? 625 : y;
    // It stops at the first step that reaches the road and may end slightly below: from 600 in
    // "Rua", eight steps of 3.25 bring it to 626.
    if (y < road) y += 3.25 * frame.dt;
}

void trinco::draw_screen() {
    // Fading happens in this method too, so a pause both hides the crack and stops its clock.
    if (frontend.esc) return;
    draw_sprite("spr_trinco", 0, canvas_width / 2, canvas_height / 2, {.alpha = _sumir});
    if (_sumir == 0) remove();
    // From 10 down to 0 takes 200 frames at a dt of 1: 180 of them fully opaque, and only the last
    // 20 visibly fading.
    _sumir = approach(_sumir, 0, 0.05 * frame.dt);
}

}  // namespace tavrelo
