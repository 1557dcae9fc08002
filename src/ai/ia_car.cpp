/*
 * Runs the opponent in a race: builds his car, holds him at the line, drives him, wears and breaks
 * his engine, and draws and sounds him. created() announces him as ai.rival and clears the flags
 * in ai; ai.autorizado then lets step() call race_on(), and ai.ia_quebrou ends his driving. Alarms
 * run beside the steps for nitrous, tyre smoke and heat wear. take_car_of() can put a parked car
 * in place of the one he was built with. Two helper objects follow him: one writes which part
 * broke, the other plays the engine of the current ia_car.
 */
#include "ai/ia_car.h"

#include <algorithm>
#include <cmath>

#include "ai/builder.h"
#include "ai/state.h"
#include "car/engine_sounds.h"
#include "car/physics.h"
#include "car/road.h"
#include "car/smoke.h"
#include "car/tyres.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/light.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frontend/state.h"
#include "player/cam.h"
#include "player/driven_car.h"
#include "race/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<ia_car> kind{"ia_car"};

constexpr build_rules racer{.worn = true, .cooled = true};
constexpr int santas_model = 100;
constexpr double degrees_for_a_pixel = 2.7;  // that the wheels turn

enum timer { nitrous_die, tyres_and_heat, nitrous_die_behind, timers };
// Indexed by timer, so the rows must keep the order of that enum.
constexpr struct {
    int first, every;  // frames
} periods[timers] = {{155, 135}, {15, 15}, {60, 60}};

constexpr text8 missed_shift{"ERROU A MARCHA",  "MISSED THE SHIFT", "FALLASTE EL CAMBIO",  "CAMBIO SBAGLIATO",
                             "CHANGEMENT RATÉ", "换挡失误",         "ОШИБКА ПЕРЕКЛЮЧЕНИЯ", "シフトミス"};

// Stock parts never break.
constexpr struct {
    // Pointers to members let break_parts() and the message on the screen share one table; a part
    // added as a row here is both broken and announced.
    double CarData::*level, CarData::*health;
    BreakdownKind kind;
    text8 text;
} breakable[] = {
    {&CarData::pistao,
     &CarData::vpistao,
     BreakdownKind::piston,
     {"[!] O PISTÃO DO OPONENTE QUEBROU", "[!] OPPONENT'S PISTON BROKE", "[!] PISTÓN DEL OPONENTE ROTO",
      "[!] PISTONE AVVERSARIO ROTTO", "[!] PISTON ADVERSE CASSÉ", "[!] 对手的活塞坏了",
      "[!] У СОПЕРНИКА СЛОМАЛСЯ ПОРШЕНЬ", "[!] 相手のピストンが壊れた"}},
    {&CarData::bielas,
     &CarData::vbielas,
     BreakdownKind::rod,
     {"[!] A BIELA DO OPONENTE QUEBROU", "[!] OPPONENT'S CONNECTING ROD BROKE", "[!] BIELA DEL OPONENTE ROTA",
      "[!] BIELLA AVVERSARIA ROTTA", "[!] BIELLE ADVERSE CASSÉE", "[!] 对手的连杆断了",
      "[!] У СОПЕРНИКА СЛОМАЛСЯ ШАТУН", "[!] 相手のコンロッドが壊れた"}},
    {&CarData::cabecote,
     &CarData::vcabecote,
     BreakdownKind::head,
     {"[!] O CABEÇOTE DO OPONENTE QUEBROU", "[!] OPPONENT'S CYLINDER HEAD BROKE", "[!] CULATA DEL OPONENTE ROTA",
      "[!] TESTATA AVVERSARIA ROTTA", "[!] CULASSE ADVERSE CASSÉE", "[!] 对手的气缸盖坏了",
      "[!] У СОПЕРНИКА СЛОМАЛАСЬ ГБЦ", "[!] 相手のシリンダーヘッドが壊れた"}},
    {&CarData::bloco,
     &CarData::vbloco,
     BreakdownKind::block,
     {"[!] O BLOCO DO OPONENTE QUEBROU", "[!] OPPONENT'S ENGINE BLOCK BROKE", "[!] BLOQUE DEL OPONENTE ROTO",
      "[!] BLOCCO AVVERSARIO ROTTO", "[!] BLOC ADVERSE CASSÉ", "[!] 对手的缸体坏了", "[!] У СОПЕРНИКА СЛОМАЛСЯ БЛОК",
      "[!] 相手のエンジンブロックが壊れた"}},
    {&CarData::vira,
     &CarData::vvira,
     BreakdownKind::crankshaft,
     {"[!] O VIRABREQUIM DO OPONENTE QUEBROU", "[!] OPPONENT'S CRANKSHAFT BROKE", "[!] CIGÜEÑAL DEL OPONENTE ROTO",
      "[!] ALBERO MOTORE AVVERSARIO ROTTO", "[!] VILEBREQUIN ADVERSE CASSÉ", "[!] 对手的曲轴断了",
      "[!] У СОПЕРНИКА СЛОМАЛСЯ КОЛЕНВАЛ", "[!] 相手のクランクシャフトが壊れた"}},
    {&CarData::comando,
     &CarData::vcomando,
     BreakdownKind::camshaft,
     {"[!] O COMANDO DO OPONENTE QUEBROU", "[!] OPPONENT'S CAMSHAFT BROKE", "[!] ÁRBOL DE LEVAS DEL OPONENTE ROTO",
      "[!] ALBERO A CAMME AVVERSARIO ROTTO", "[!] ARBRE À CAMES ADVERSE CASSÉ", "[!] 对手的凸轮轴断了",
      "[!] У СОПЕРНИКА СЛОМАЛСЯ РАСПРЕДВАЛ", "[!] 相手のカムシャフトが壊れた"}},
};

// px by which the player is ahead of him, and how far away.
double lead_over(const object& rival) {
    // Without a player's car the lead is 0, so the rival counts as neither ahead nor behind.
    // distance_to() then gives 0 as well, which means close by.
    const object* own = first<driven_car>();
    return own ? own->x - rival.x : 0;
}
double distance_to(const object& rival) {
    const object* own = first<driven_car>();
    return own ? std::hypot(own->x - rival.x, own->y - rival.y) : 0;
}

void fit_sleigh(CarData& build) {
    build.carroceria = build.aero = 0, build.escape = 1, build.susp = 16, build.susp_angle = 1, build.carcolor = white;
    build.pistao = build.bielas = build.cabecote = build.vira = build.bloco = build.admissao = 2;
    build.pipe = build.radiador = build.oleo = build.nitro = build.valvula = 2;
    build.comando = build.filtro = build.intercooler = build.embreagem = build.pneu = 3;
    build.fuel = 4, build.turbo = 12, build.nitro_charge = 2.5;
}

}  // namespace

// --- Getting ready.

void ia_car::created() {
    ai.rival = this;
    ai.autorizado = ai.ia_quebrou = false;
    ai.ia_wheel_x = 0;
    // Each alarm gets its first wait here; alarm() sets the later ones from every.
    for (int each = 0; each < timers; each++) alarms[each] = periods[each].first;
    build();
    car.engine = in_room("Autodromo");
    car.farol = world.night && on_road();
    create<engine_ia>(0, 0, "System");
}

void ia_car::build() {
    // The order of the whole method matters: become() wipes the car, dress() needs its picture,
    // and draw_parts() needs its drive.
    become(world.evento_natal ? santas_model : pick_model(racer));
    dress(*this);
    car.build.susp = random_real(10, 20), car.build.susp_angle = random_real(-2, 3);
    carro_iniciante = draw_parts(car, racer).carro_iniciante;
    // Written over the drawn parts but ahead of apply_parts(), so it is the sleigh's levels whose
    // effects are added.
    if (world.evento_natal && in_room("Rua")) fit_sleigh(car.build);
    // In such a championship he comes with a turbo for certain, whatever draw_parts() decided,
    // since the list has no 0.
    if (in_room("Autodromo") && world.camp_correndo != -1 && turbos_allowed())
        car.build.turbo = random_of({1, 2, 3, 4, 7, 8, 9, 10, 11, 12});
    // Stays last, because levels changed after it would not reach the physics.
    apply_parts(car, racer);
}

// He keeps what he knows of driving it: how its turbo and its clutch come, how it grips, what it burns.
void ia_car::take_car_of(const ai_car& other) {
    // exchange() puts the whole of the other car in place and hands back the old state, from which
    // the lists below restore single fields. The parked car itself is left as it was.
    const car_state own = std::exchange(car, other.car);
    for (auto field :
         {&car_state::turbo_max_perm, &car_state::turbo_efficiency, &car_state::min_rpm, &car_state::value_clutch,
          &car_state::_others_aderencia, &car_state::cooling_efficiency, &car_state::_consumo_nitro})
        car.*field = own.*field;
    for (auto field : {&CarData::psi_frente, &CarData::fuel, &CarData::bombas, &CarData::odd})
        car.build.*field = own.build.*field;
    // A car that was warming up stands still again.
    for (auto field : {&car_state::rpm, &car_state::kmh, &car_state::hp, &car_state::torque, &car_state::temp,
                       &car_state::heat_tire, &car_state::_angle, &car_state::_mod_points})
        car.*field = own.*field;
    carro = other.carro, picture = other.picture;
    // Where draw_coming_to_line() lets him start from.
    parked_ = {other.x, other.y};
}

// --- Racing.

bool ia_car::is_out() const { return ai.ia_quebrou || (race.showtime != before_start && !car.engine && car.kmh <= 0); }

void ia_car::step() {
    // After a breakdown he neither rolls nor revs any more; the alarms go on.
    if (ai.ia_quebrou) return;
    wait_or_coast();
    // Worked out in each step, even at the line, so it is fresh when race_on() uses the car.
    car._gearlimit = car.gear > 0 ? speed_in(car, car.gear, car.max_rpm) : 1;
    // Comes after wait_or_coast(), which may have withdrawn the permission in this same step, so
    // an open _show_time has the last word.
    if (!race.stopnow && race._show_time > 0 && race._show_time < waiting_at_line) ai.autorizado = true;
    if (ai.autorizado && !frontend.esc && !race.drag_ui && !race.stopnow) race_on();
}

void ia_car::wait_or_coast() {
    const double slackening = car.hp / car.weight * frame.dt;
    if (race.showtime == before_start) {
        // Cleared in each step before the start, so he cannot creep over the line.
        car.hspd = car._acceleration = car.kmh = 0;
        if (race.x_alert) ai.autorizado = false;
        // Without permission his revs sink to about 1100; once he has it they are left to
        // race_on().
        if (!ai.autorizado && car.rpm > 1100) car.rpm -= slackening;
    }
    // From here on he coasts: still rolling, losing speed by his weight, with the revs falling
    // towards min_rpm. step() does not call race_on() while stopnow is set, so the two never move
    // him in the same step.
    if (!race.stopnow) return;
    if (car.kmh > 0) {
        turn_wheels(car, 2.7);
        roll();
        car.kmh -= 0.35 * car.weight * frame.dt;
    }
    if (car.rpm > car.min_rpm) car.rpm -= slackening;
}

void ia_car::race_on() {
    using namespace racing_ai;
    const bool story = in_room("History_Rua");
    resist(car);
    rev(car);
    // A stock player who has fallen behind outside the story meets a gentler rival, with 4 passed
    // instead of 20. lead_over() is negative when the player is behind.
    if (race.showtime != before_start) accelerate(car, carro_iniciante && !story && lead_over(*this) < 0 ? 4 : 20);
    hold_revs(car);
    if (car.engine) {
        boost(car, race._show_time < waiting_at_line);
        heat_and_weaken(car, !story && distance_to(*this) < 500);
    }
    cool(car, {.slow = 1.3, .fast = 1.6, .fastest = 2.5, .by_speed = 0.055, .band_of_115 = false});
    if (!car.engine) run_down(car);
    // The bottle is used only while the player is in front.
    if (lead_over(*this) > 0) bottle.fire(car);
    // shift() reports a missed gear; the 1 is the full opacity from which draw_missed_shift()
    // fades the words.
    if (car.engine && shift(car, in_room("Rua"))) _errou_marcha = 1;

    // Spinning wheels turn 7.7 for the usual 2.7, so they visibly outrun the road.
    turn_wheels(car, wheels_spin(car) ? 2.7 + 5 : 2.7);
    roll();
    settle(car);
    // Comes after heat_and_weaken(), so a part worn out in this step breaks in this step.
    break_parts();
}

void ia_car::break_parts() {
    for (auto& part : breakable) {
        // A health of exactly 1 already breaks the part.
        if (car.build.*part.health > 1 || car.build.*part.level <= 0) continue;
        // Level 0 keeps the part from breaking again. The loop goes on, so two parts worn out
        // together both break, each with its own alert.
        car.build.*part.level = 0, car.build.*part.health = 100;
        car.engine = false;
        ai.ia_quebrou = true;
        create<alert_pecas_ia>(0, 0, "System")._tipo = part.kind;
    }
}

void ia_car::alarm(int which) {
    // Returns before the alarm is set again, so in other rooms it rings once and then stays
    // silent.
    if (!in_any_room({"Rua", "Autodromo", "Praia"})) return;
    set_alarm(*this, which, periods[which].every);
    // A positive lead is the player's, so it is the rival who is behind.
    const bool behind = lead_over(*this) > 0;
    // draw() shows the nitrous above 5. From behind the draw is 5 to 10, which passes five times
    // in six; otherwise it is 1 to 10 and passes half the time.
    if (which == nitrous_die) bottle._nitrous = random_int(behind ? 5 : 1, 10);
    if (which == nitrous_die_behind && behind) bottle._nitrous = random_int(1, 10);
    // The nitrous alarms end here; what follows belongs to the alarm that comes every 15 frames. A
    // broken car no longer smokes from its tyres but still steams and wears by heat.
    if (which != tyres_and_heat || frontend.esc) return;
    if (!ai.ia_quebrou) spin_and_smoke();
    if (car.temp >= 120 && carro <= 2) let_off_steam(*this, carro);
    racing_ai::wear_by_heat(car);
}

void ia_car::spin_and_smoke() {
    // A lambda, so that each puff gets a height of its own.
    auto at_tyres = [&] { return y + 60 + random_int(-10, 10); };
    if (race.showtime != before_start && car.torque > 350) {
        spin_risk risk = risk_of_spin(car, car.build, {.overflow = {1, 0.75, 0.55, 0.25}, .all_wheel_grip = 1.12});
        // The smoke rises at the driven end: 140 px behind the middle for rear drive, otherwise
        // 140 px ahead.
        if (risk.loose && happens(risk.chance) && smokes_when_spinning(car))
            create<smoke_lixar_ia>(x + (car.drive == rear_drive ? -140 : 140), at_tyres(), "IA").take_grip_of(car);
    }
    // The three oldest models also squeal through their low gears.
    bool hard = car.rpm > car.max_rpm / 1.2 && car.kmh > 10 && car.kmh < 65 && car.clutch <= 0 && car.gear >= 1 &&
                car.gear <= 2;
    // With a turbo the torque must also exceed maxtorque by 30 percent. The first offset is a
    // filler, as models count from 1.
    if (carro <= 3 && hard && (car.build.turbo == 0 || car.torque > 1.3 * car.maxtorque))
        create<smoke4>(x + by_level({0., -130., 140., -160.}, carro), at_tyres(), "Efeitos2");
}

// --- Drawing.

void ia_car::draw() {
    if (world.evento_natal && in_room("Rua")) draw_reindeer();
    car.key_nitrous = bottle._nitrous > 5 && bottle._nitrocapacity > 0 && car.build.nitro;
    draw_coming_to_line();
    // Read after draw_coming_to_line() has put x back, so it is the hub's place at the line and
    // not where the car was just shown.
    ai.ia_wheel_x = front_hub();
    draw_missed_shift();
}

// Picked, he is seen to drive up with the camera, past those who stay parked. For the race he is there already.
void ia_car::draw_coming_to_line() {
    const cam* camera = first<cam>();
    // 0 shows him at the line, 1 at the place where he was parked.
    const double still = camera ? camera->way_to_car : 0;
    const point line{x, y};
    const double turned = car.angle;
    // The last term bows the path: it is 0 at both ends and 30 px halfway (120 * 0.5 * 0.5).
    x = lerp(x, parked_.x, still), y = lerp(y, parked_.y, still) + 120 * still * (1 - still);
    // Turns the wheels to suit the distance still to go: 100 px short of the line makes 270
    // degrees.
    car.angle += (line.x - x) * degrees_for_a_pixel;
    ai_car::draw();
    // x, y and the angle belong to the race, so the shift made for drawing must be undone before
    // anything else reads them.
    x = line.x, y = line.y, car.angle = turned;
}

void ia_car::draw_missed_shift() {
    _errou_marcha = approach(_errou_marcha, 0, 0.025 * frame.dt);
    // Once the words have faded, their height goes back to 0, so the next ones rise from the car
    // again.
    if (_errou_marcha == 0) return void(_errou_marcha_y = 0);
    glide(_errou_marcha_y, 100, 0.1);
    draw_text_outline_transformed(x, y - _errou_marcha_y, missed_shift(), black, coral, 2, 1.2, 1.2,
                                  {.alpha = _errou_marcha});
}

// Two pairs, the far one of each a little smaller.
void ia_car::draw_reindeer() const {
    constexpr color leather = rgb(139, 90, 43);
    lit by_day{room_light()};
    for (double ahead : {520, 330}) {
        // In each pair the far animal is drawn first, so the near one covers it; the second line
        // ties the near one to the car.
        point far{x + ahead, y + 15}, near{x + ahead + 5, y + 35};
        draw_sprite("spr_xmas_shadow", 0, far.x, y + 105, {.xscale = 0.5, .yscale = 0.5, .alpha = 0.5});
        draw_sprite("spr_xmas_shadow", 0, near.x, y + 85, {.xscale = 0.5, .yscale = 0.5, .alpha = 0.5});
        draw_line(far.x, far.y, near.x, near.y, leather, 0.8, 2);
        draw_line(near.x, near.y, x, y, leather, 0.8, 2);
        // One picture for every 700 degrees of the wheels. The far animal is one picture on, so
        // the two do not run in step.
        double stride = -car.angle / 700;  // they run as the wheels turn
        draw_sprite("spr_xmas_rena", stride + 1, far.x, far.y, {.xscale = 0.14, .yscale = 0.14});
        draw_sprite("spr_xmas_rena", stride, near.x, near.y, {.xscale = 0.15, .yscale = 0.15});
    }
}

void alert_pecas_ia::draw_screen() {
    // _tipo is set by break_parts() right after it creates the alert, and picks the one row to
    // write.
    for (auto& part : breakable)
        if (part.kind == _tipo) write(190, part.text(), coral);
}

// --- Sound.

void engine_ia::step() {
    const ia_car* rival = first<ia_car>();
    if (!rival) return remove();
    const car_state& car = rival->car;
    // The samples are loaded anew only when the model changes, as after take_car_of(). The old
    // pair is dropped before the new one is made.
    if (std::exchange(carro_anterior, rival->carro) != rival->carro) {
        EngineSoundSet set = GetRoncoIA(rival->carro);
        sounds.reset();
        sounds.emplace(sweep{set.acell}, sound_loop{set.idle});
    }
    constexpr double earshot = 2000;  // px
    // The root keeps him audible for longer: at 1500 px a quarter of the range is left, and the
    // gain is still half of what it is close by.
    double gain = share(frontend.audio / 1.5 * std::sqrt(share(1 - distance_to(*rival) / earshot)));
    if (!car.engine || frontend.esc) gain = 0;
    double speed = rpm.follow(car.rpm, sound_limit(car.max_rpm));
    bool idles = car.rpm < 1200;
    // While idling, the pitch of acell is left where it was, so it fades out without sliding down.
    if (!idles) sounds->acell.follow(speed);
    sounds->acell.fade_to(idles ? 0 : gain);
    sounds->idle.fade_to(idles ? gain : 0);
}

}  // namespace tavrelo
