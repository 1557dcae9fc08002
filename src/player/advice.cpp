/*
 * Decides for one touch button whether a text belongs beside it now. advice_for() rules out the
 * moments when nothing is to be said, then deals with the engine, and hands over to at_the_line()
 * before a race that has a judge. The tests run in the order of the driver's tasks, and the first
 * unfinished one answers. The code only reads the shared state, so it can be asked for the buttons
 * in any order.
 */
#include "player/advice.h"

#include "ai/state.h"
#include "car/physics.h"
#include "ecu/state.h"
#include "engine/room.h"
#include "player/display.h"
#include "player/state.h"
#include "race/judge.h"
#include "race/state.h"

namespace tavrelo {

namespace {

constexpr text8 hold_to_start{"SEGURE PARA LIGAR",       "HOLD TO START", "MANTÉN PARA ARRANCAR", "TIENI PER AVVIARE",
                              "MAINTENEZ POUR DÉMARRER", "按住启动",      "ДЕРЖИТЕ ДЛЯ ЗАПУСКА",  "長押しで始動"};
constexpr text8 empty_tank{"O TANQUE ESTÁ VAZIO",
                           "THE TANK IS EMPTY",
                           "EL DEPÓSITO ESTÁ VACÍO",
                           "IL SERBATOIO È VUOTO",
                           "LE RÉSERVOIR EST VIDE",
                           "油箱空了",
                           "БАК ПУСТ",
                           "燃料切れ"};
constexpr text8 into_gear{"ENGATE A MARCHA",    "PUT IT IN GEAR", "METE LA MARCHA",    "METTI LA MARCIA",
                          "PASSEZ UNE VITESSE", "挂档",           "ВКЛЮЧИТЕ ПЕРЕДАЧУ", "ギアを入れる"};
constexpr text8 into_reverse{
    "VOLTE DE RÉ", "BACK UP IN REVERSE", "DA MARCHA ATRÁS", "METTI LA RETROMARCIA", "RECULEZ EN MARCHE ARRIÈRE",
    "挂倒档后退",  "СДАЙТЕ НАЗАД",       "バックで下がる"};
constexpr text8 hold_clutch{"SEGURE A EMBREAGEM",    "HOLD THE CLUTCH", "MANTÉN EL EMBRAGUE", "TIENI LA FRIZIONE",
                            "MAINTENEZ L'EMBRAYAGE", "踩住离合器",      "ДЕРЖИТЕ СЦЕПЛЕНИЕ",  "クラッチを踏み続ける"};
constexpr text8 hold_brake{"SEGURE O FREIO",     "HOLD THE BRAKE", "MANTÉN EL FRENO", "TIENI IL FRENO",
                           "MAINTENEZ LE FREIN", "踩住刹车",       "ДЕРЖИТЕ ТОРМОЗ",  "ブレーキを踏み続ける"};
constexpr text8 let_go{"SOLTE NO VERDE", "LET GO AT GREEN", "SUELTA EN VERDE",      "RILASCIA AL VERDE",
                       "LÂCHEZ AU VERT", "绿灯时松开",      "ОТПУСТИТЕ НА ЗЕЛЁНЫЙ", "青で離す"};
constexpr text8 step_on_it{"ACELERE",   "STEP ON IT", "ACELERA",   "ACCELERA",
                           "ACCÉLÉREZ", "踩油门",     "ЖМИТЕ ГАЗ", "アクセルを踏む"};

constexpr int wins_of_a_beginner = 3;  // after so many he knows how a start goes

// A car in gear creeps, so the pedal that holds it at the line comes before the gear.
const text8* at_the_line(touch_button which) {
    // Advises the pedal that the driver already uses: the brake if at is 1 or key_down is held
    // without key_clutch2, else the clutch. advice_for() has made sure that there is a record.
    const bool by_brake = driven_record()->at == 1 || (driving.key_down && !driving.key_clutch2);
    const touch_button pedal = by_brake ? touch_brake : touch_clutch;
    // Too far forward, beyond the rival's wheel: ask for reverse, and fall silent once it is in.
    if (race.x_alert && driving.wheel_x > ai.ia_wheel_x)
        return which == touch_gear_down && driving.gear >= 0 ? &into_reverse : nullptr;
    // Here the car is short of the line, or still in reverse after backing up. Gears -1 and 0
    // bring the advice to shift up; from first on there is none.
    if (race.x_alert || driving.gear < 0) return which == touch_gear_up && driving.gear <= 0 ? &into_gear : nullptr;
    if (!driving.key_clutch2 && !driving.key_down && !driving.key_brake)
        return which != pedal ? nullptr : by_brake ? &hold_brake : &hold_clutch;
    if (driving.gear == 0) return which == touch_gear_up ? &into_gear : nullptr;
    // The advice above is for everyone; what follows teaches the start, and only until the third
    // win.
    if (race.vitorias >= wins_of_a_beginner || driving.key_brake) return nullptr;
    // While the lights run, two buttons can speak at once: the accelerator, until it is pressed,
    // and the held pedal with its reminder to let go.
    if (which == touch_accelerator && race._show_time < waiting_at_line && !driving.key_up) return &step_on_it;
    return which == pedal ? &let_go : nullptr;
}

}  // namespace

const text8* advice_for(touch_button which) {
    if (!driven_record()) return nullptr;
    if (in_room("Garage") || driving.quebrado || ecu.menuvk || driving.kmh > 2) return nullptr;
    // With the engine off only its own button may speak, and not even that in a car without a
    // motor.
    if (!driving.engine && (which != touch_engine || driven_record()->motor == 0)) return nullptr;
    if (!driving.engine) return has_fuel_to_start(*driven_record()) ? &hold_to_start : &empty_tank;
    if (race.showtime == before_start && first<judge>()) return at_the_line(which);
    return which == touch_gear_up && driving.gear == 0 ? &into_gear : nullptr;
}

}  // namespace tavrelo
