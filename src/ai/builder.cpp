/*
 * Chooses a model for a rival, dresses it, draws its tuning parts at random and turns those parts
 * into changed physics. The player's car is the measure: the sum of its levels raises the level
 * that the draws scale with, and its turbo and intake decide the style. The order is pick_model(),
 * become() on the car, dress(), draw_parts(), apply_parts(): dress() counts the frames of the
 * picture, and draw_parts() needs the drive that become() copied into the build. draw_parts()
 * settles levels, pressures and wear, and apply_parts() then adds what the levels do to the car.
 */
#include "ai/builder.h"

#include <algorithm>
#include <vector>

#include "car/part_effects.h"
#include "car/physics.h"
#include "car/tyres.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/npc.h"
#include "places/state.h"
#include "player/state.h"
#include "save/state.h"
#include "story/rooms.h"
#include "world/championships.h"

namespace tavrelo {

namespace {

// clang-format off
constexpr int weak_models[] = {1, 2, 6, 7, 8, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 23, 26, 27, 28, 30, 31, 32, 34, 36,
                               37, 38, 41, 42, 43, 48};
// The pools overlap: 12 is both weak and middle, and 43 stands in all three.
constexpr int middle_models[] = {3, 4, 5, 9, 10, 11, 12, 14, 18, 19, 22, 23, 24, 25, 26, 28, 29, 30, 32, 33, 34, 35, 36,
                                 39, 40, 43, 44, 45, 46, 47, 49};
constexpr int strong_models[] = {3, 4, 5, 10, 11, 22, 24, 25, 35, 39, 40, 43, 44, 45, 46, 47, 49};

// They are not quite the player's.
using car = CarData;
// Turbo and pneu have no rows because apply_parts() hands them to fit_turbo() and
// fit_clutch_tyres_and_nitrous(). Fuel 1 has none either, so the lowest fuel that rest() can draw
// adds nothing. Columns left off at the end of a row take their defaults.
constexpr part_effect parts_of_a_rival[] = {
    // part            level   power  torque    ef  weight  cooling  max_rpm  strength    spool
    {&car::pistao,       1,  -0.12,  -0.07,  0.5,   0.02,    0.16,     400},
    {&car::pistao,       2,      0,      0,  0.5,   0.03,     0.1,     200},
    {&car::pistao,       3,   0.18,   0.12,    0,   0.05,       0,     400},
    {&car::bielas,       1,   0.04,   0.04,    0,   0.02,    0.08},
    {&car::bielas,       2,    0.1,   0.08,  0.5,   0.04,    0.16},
    {&car::bielas,       3,    0.1,   0.08,    0,   0.06},
    {&car::bielas,       4,   0.15,   0.12,    0,   0.08},
    {&car::cabecote,     1,   0.08,   0.06,    0,   0.03,    0.08,     200},
    {&car::cabecote,     2,   0.15,   0.12,  0.5,   0.05,    0.16,     400},
    {&car::cabecote,     3,   0.15,   0.12,    0,   0.07,       0,     200},
    {&car::cabecote,     4,   0.22,   0.18,    0,    0.1,       0,     400},
    {&car::comando,      1,   0.07,   0.05,    0,   0.01},
    {&car::comando,      2,   0.18,    0.1,  0.5,   0.02,    0.16,     400},
    {&car::comando,      3,   0.18,    0.1,    0,   0.03,    0.16,     600},
    {&car::comando,      4,   0.24,   0.16,    0,   0.05,    0.16,     800},
    {&car::vira,         1,   0.03,   0.02,  0.5,   0.05,    0.08,     200},
    {&car::vira,         2,   0.09,   0.06,  0.5,    0.1,    0.16,     400},
    {&car::vira,         3,   0.09,   0.06,    0,   0.12,       0,     200},
    {&car::vira,         4,   0.15,   0.25,    0,   0.15,       0,     400},
    {&car::bloco,        1,      0,      0,  0.5,   0.15,    0.16,     200},
    {&car::bloco,        2,      0,      0,    1,    0.3,     0.4,     400},
    {&car::admissao,     1,      0,   0.05,    0,      0,       0,       0,        0, 1 / 15.},
    {&car::admissao,     2,      0,    0.1,    0,      0,       0,       0,        0,     0.1},
    {&car::admissao,     3,      0,   0.15,    0,      0,       0,       0,        0,    -0.2},
    {&car::admissao,     4,      0,    0.2,    0,      0,       0,       0,        0,    -0.4},
    {&car::filtro,       1,   0.02,   0.01,    1,   0.03},
    {&car::filtro,       2,   0.05,   0.03,    2,   0.02},
    {&car::filtro,       3,   0.08,   0.05,    2,   0.01},
    {&car::intercooler,  1,   0.05,   0.05,    5,   0.03,       0,       0,        0,    -0.1},
    {&car::intercooler,  2,   0.08,    0.1,   10,   0.06,       0,       0,        0,  -0.125},
    {&car::intercooler,  3,   0.12,   0.15,   15,    0.1,       0,       0,        0,    -0.2},
    {&car::pipe,         1,   0.08,   0.06,    5,   0.04,       0,       0,        0,     0.1},
    {&car::pipe,         2,   0.12,   0.08,    2,   0.06,       0,       0,        0,    -0.1},
    {&car::embreagem,    1,      0,      0,    0,    0.1},
    {&car::embreagem,    2,      0,      0,    0,   0.02},
    {&car::embreagem,    3,      0,      0,    0,   0.03},
    {&car::transmissao,  1,      0,      0,    0,   0.07},
    {&car::transmissao,  2,      0,      0,    0,   0.15},
    {&car::radiador,     1,      0,      0,    5,   0.06},
    {&car::radiador,     2,      0,      0,   10,   0.12},
    {&car::oleo,         1,      0,      0,    5,   0.06},
    {&car::oleo,         2,      0,      0,   10,   0.12},
    {&car::nitro,        1,   0.25,    0.1,    0,    0.1},
    {&car::nitro,        2,    0.4,   0.15,    0,    0.2},
    {&car::fuel,         2,   0.04,   0.02,  0.5,      0,    0.16},
    {&car::fuel,         3,   0.06,   0.04,    1,      0,    0.32},
    {&car::fuel,         4,   0.08,   0.06,   -3,      0,   -0.64},
};
// clang-format on

const CarData& players_car() { return save.selected_car() ? *save.selected_car() : driving.build; }

double levels_inside(const CarData& build) {  // 0..20
    return build.pistao + build.bielas + build.cabecote + build.comando + build.vira + build.bloco;
}
// Fuel, bombas and transmissao do not count, so a player who has changed nothing else still passes
// for stock in draw_parts().
double all_levels(const CarData& build) {  // 0..56
    return levels_inside(build) + build.admissao + build.filtro + build.intercooler + build.pipe + build.embreagem +
           build.pneu + build.radiador + build.oleo + build.nitro + build.turbo;
}

int nearest(double value) { return int(round_half_up(value)); }

enum style { turbo_style, aspirado, misto };

// About one rival in five ignores the player's style. Otherwise a player without a turbo meets an
// aspirado, and one with a turbo meets a misto if his admissao is 3 or more. Under answers_turbo
// the intake is asked first: with admissao 3, a turbo of 3 gives aspirado, 4 or 5 turbo_style, and
// 6 misto.
style style_against(const CarData& own, const build_rules& rules) {
    if (chance(20)) return random_of({turbo_style, aspirado, misto});
    if (rules.answers_turbo)
        return own.admissao < 3 ? turbo_style : own.turbo >= 6 ? misto : own.turbo <= 3 ? aspirado : turbo_style;
    return own.turbo < 1 ? aspirado : own.admissao >= 3 ? misto : turbo_style;
}

// The methods are const but write through the build reference. engine() has to come first, because
// mixed() raises the coolers it drew; then one of the styles, then rest(), and last inflate(),
// which looks up the tyres that rest() chose.
struct parts_drawer {
    CarData& build;
    const CarData& own;
    const build_rules& rules;
    double level;  // of the rival, 0..1
    bool street = in_room("Rua");

    // Draws from 30 to 70 percent of what the level allows: most 12 at level 1 gives 4 to 8 (3.6
    // and 8.4 rounded), and most 4 at level 0.5 gives 1 (0.6 and 1.4 rounded).
    int part(int most) const { return random_int(nearest(most * level * 0.3), nearest(most * level * 0.7)); }
    // A turbo on the player's car is answered at any level. Without one, the rival needs
    // from_level, and under answers_turbo he goes without.
    bool wants_turbo(double from_level) const { return own.turbo > 0 || (level >= from_level && !rules.answers_turbo); }
    int throttle_bodies() const { return level > 0.15 ? std::max(part(4), 3) : 0; }

    // As large as the turbo asks for.
    void cool_the_charge(double least_share, double most_share, int least) const {
        // Without a turbo, intercooler and pipe stay as they are. Turbo 8 with shares 0.2 to 0.4
        // gives 1.6 to 3.2, so an intercooler of 2 or 3, and a pipe of 0.8 to 1.6, so 1 or 2.
        if (!build.turbo) return;
        build.intercooler = std::clamp(nearest(build.turbo * random_real(least_share, most_share)), least, 3);
        build.pipe = std::min(nearest(build.turbo * random_real(0.1, 0.2)), 2);
    }

    void engine() const {
        // comando is left out because each style draws its own from a different list.
        build.pistao = part(3), build.bielas = part(4), build.cabecote = part(4), build.vira = part(4);
        build.bloco = part(2), build.filtro = part(3), build.radiador = part(2), build.oleo = part(2);
    }

    void boosted() const {
        // Held at 2 or less, whereas throttle_bodies() gives the other two styles at least 3 once
        // the level is above 0.15.
        build.admissao = std::min(part(4), 2);
        // Repeated entries weigh the draw: {0, 0, 2} gives 0 two times in three.
        build.comando = level < 0.4   ? random_of({0, 0, 2})
                        : level < 0.7 ? random_of({0, 2, 2})
                                      : random_of({0, 2, 2, 3});
        if (wants_turbo(0.7)) build.turbo = part(12);
        cool_the_charge(0.2, 0.4, 0);
    }

    void aspirated() const {
        build.admissao = throttle_bodies();
        build.comando = level < 0.3   ? random_of({0, 0, 2})
                        : level < 0.6 ? random_of({0, 2, 2, 3})
                                      : random_of({2, 3, 3});
        // A turbo here stays small: at level 0.5 the bound is nearest(1.5) = 2, so 0 to 2. Without
        // answers_turbo it takes a player with 12 levels inside his engine and then a small
        // chance, larger at the Autodromo.
        if (rules.answers_turbo) build.turbo = own.turbo > 0 && level >= 0.3 ? random_int(0, nearest(3 * level)) : 0;
        else if (levels_inside(own) >= 12 && chance(in_room("Autodromo") ? 12 : 5))
            build.turbo = random_int(1, std::max(1, nearest(3 * level)));
        if (build.turbo) build.intercooler = random_int(0, 1), build.pipe = random_int(0, 1);
    }

    void mixed() const {
        build.admissao = throttle_bodies();
        build.comando = level < 0.5 ? random_of({0, 2, 3}) : random_of({2, 3, 3});
        // The floor matters when part() draws low: at level 0.65 it gives 2 to 5, and nearest(2.6)
        // lifts a 2 to 3.
        if (wants_turbo(0.65)) build.turbo = std::max(nearest(4 * level), part(12));
        cool_the_charge(0.25, 0.45, 1);
        if (build.turbo) build.radiador = std::max(build.radiador, 1.0), build.oleo = std::max(build.oleo, 1.0);
    }

    void rest() const {
        build.embreagem = part(street ? 2 : 3);
        // At level 0.1 this rounds to 0, and the street tyres are then 0 or 1; at level 0.5 it is
        // 2, and they are 1 or 2.
        int best_tyres = nearest(3 * level);
        build.pneu = !street ? drag_tyres : best_tyres ? random_int(1, best_tyres) : random_int(0, 1);
        // Replaces the choice above, for the strip as well as the street.
        if (rules.any_tyres) build.pneu = part(3);
        build.fuel = std::max(1, nearest((street ? 3 : 4) * level * random_real(0.7, 1)));
        // Follows the fuel just drawn, so the two lines must keep their order.
        build.bombas = std::min(build.fuel, 3.0);
        // Needs the clutch and tyres drawn above. At level 0.5 the chance is 0.35 + 0.175, a
        // little over one half.
        if (own.nitro > 0 && build.embreagem > 0 && build.pneu > 0 && level >= 0.3 && happens(0.35 + 0.35 * level))
            build.nitro = random_int(1, street ? 1 : 2);
        build.valvula = random_int(1, 10);
        build.nitro_charge = all_levels(own) < 28 ? random_int(0, 1) : random_real(1, 2);
    }

    // At the speedway those who meet a tuned car have the pressure right.
    void inflate() const {
        bool exact = in_room("Autodromo") && all_levels(own) >= 15;
        double driven = tyre_of(build.pneu).psi + (exact ? 0 : random_int(-5, 5)), free = random_int(30, 40);
        // Only the driven end gets the pressure its tyre asks for, off by up to 5 unless exact;
        // the other end is anything from 30 to 40. A car with all wheels driven is treated like
        // one with front drive.
        build.psi = build.tracao == rear_drive ? driven : free;
        build.psi_frente = build.tracao == rear_drive ? free : driven;
    }
};

double level_of_room(const build_rules& rules) {
    // The level met by a player whose car is all stock, before the random shift in draw_parts().
    return in_room("Rua") ? 0 : in_room("Avenida") ? rules.level_on_highway : in_room("Praia") ? 0.3 : 0.35;
}

}  // namespace

int pick_model(const build_rules& rules) {
    // Draws over both lists as if they were one: with 30 usual models and 2 more, a draw of 31
    // becomes index 30 and takes more[0]. A model in rules.without is drawn again, so the lists
    // must hold at least one that is not in it, or the loop never ends.
    auto one_of = [&](std::span<const int> usual, std::span<const int> more) {
        for (;;) {
            auto at = std::size_t(random_int(1, int(usual.size() + more.size())) - 1);
            int model = at < usual.size() ? usual[at] : more[at - usual.size()];
            if (!std::ranges::count(rules.without, model)) return model;
        }
    };
    if (in_story()) return random_int(1, 40);
    const int cylinders = driving.piston;
    const bool all_wheels = rules.minds_all_wheels && players_car().tracao == all_drive;
    // The first test that fits wins. A world.moral of 1000 or less keeps the player among the weak
    // models whatever his engine, unless all_wheels lifts him out.
    if (!all_wheels && ((cylinders <= 4 && driving.litros <= 1.5) || world.moral <= 1000))
        return one_of(weak_models, rules.more_weak);
    // Comes before the test for all_wheels, so a four-cylinder 2.0 with all wheels driven still
    // draws from the middle pool.
    if ((cylinders == 4 && driving.litros >= 1.6) || (cylinders >= 5 && cylinders <= 7))
        return one_of(middle_models, rules.more_middle);
    if (cylinders >= 8 || all_wheels) return one_of(strong_models, rules.more_strong);
    // Reached, for example, by three cylinders with more than 1.5 litres and a world.moral above
    // 1000.
    return rules.weak_otherwise ? one_of(weak_models, rules.more_weak) : random_int(1, 40);
}

void dress(ai_car& rival) {
    CarData& looks = rival.car.build;
    rival.character = random_int(1, 2);
    looks.roda = random_int(1, 85);
    // The bound comes from the picture that become() set, so the index stays within its frames.
    looks.carroceria = random_int(0, rival.picture.frames() - 1);
    looks.aero = random_int(0, rival.picture.frames() - 1);
    looks.escape = random_int(1, 20);
    looks.carcolor = RandomNpcColor();
    looks.corinsufilm = RandomIAColor(), looks.a_insufilm = random_real(0.1, 0.5);
    looks.pneu_texto = random_int(0, 1);
    looks.odd = random_int(1000, 500000);
    // ia_car::build() draws its own height after dress(); called the other way round, this would
    // overwrite it.
    looks.susp = 10;
}

drawn_build draw_parts(car_state& car, const build_rules& rules) {
    CarData& build = car.build;
    const CarData& own = players_car();
    // The level runs from that of the room, for a stock car, to 1 at 56 levels, then shifts by up
    // to 0.1 either way. A player with 28 levels in Praia gives 0.65, so the rival gets 0.55 to
    // 0.75.
    const parts_drawer drawer{build, own, rules,
                              share(lerp(level_of_room(rules), 1, all_levels(own) / 56) + random_real(-0.1, 0.1))};
    drawer.engine();
    switch (style_against(own, rules)) {
        case turbo_style:
            drawer.boosted();
            break;
        case aspirado:
            drawer.aspirated();
            break;
        case misto:
            drawer.mixed();
            break;
    }
    drawer.rest();
    drawer.inflate();
    // Must stand before serious is worked out, so that a rival who loses his turbo here does not
    // offer a bet.
    if (world.moral < rules.followers_for_turbo || !turbos_allowed()) build.turbo = 0;
    // These are the health values that ia_car::break_parts() watches; a part there breaks at 1 or
    // less.
    if (rules.worn)
        for (double* health :
             {&build.vpistao, &build.vbielas, &build.vcabecote, &build.vcomando, &build.vvira, &build.vbloco})
            *health = random_int(40, 90);

    // Without any_tyres, a pneu of 2 in the street takes a level of at least 0.5, since nearest(3
    // * 0.5) is 2. A bet therefore comes only from a fairly strong rival.
    bool stock = all_levels(own) == 0, serious = build.turbo > 0 && build.pneu >= 2;
    return {stock, drawer.street && places.noite && !stock && serious && chance(rules.bet_percent)};
}

// A negative camp_correndo means no championship, and testing it first keeps it from being used as
// an index.
bool turbos_allowed() { return world.camp_correndo < 0 || championships[world.camp_correndo].takes(true); }

void apply_parts(car_state& car, const build_rules& rules) {
    CarData& build = car.build;
    // Has to precede add_effects(), or the better coolers would bring neither their cooling nor
    // their weight.
    if (rules.cooled && (build.cabecote >= 3 || build.vira >= 3)) build.radiador = build.oleo = 2;
    fit_turbo(car, build.turbo);
    fit_clutch_tyres_and_nitrous(car);
    add_effects(car, parts_of_a_rival);
    // Read after the effects, because parts such as comando raise max_rpm.
    build.rpm = car.max_rpm;
    car.turbo_max_pressure = car.piston <= 4 ? std::min(car.turbo_max_perm, 2.0) : car.turbo_max_perm;
    car.heat_tire = tyre_of(build.pneu).hottest;
    car.gear = 1;
}

}  // namespace tavrelo
