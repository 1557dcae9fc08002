// What wears the parts of a car, how a worn engine runs, and how it breaks.
#include <algorithm>

#include "car/breakdown.h"
#include "car/smoke.h"
#include "car/stages.h"
#include "engine/numbers.h"
#include "frame/dt.h"
#include "frame/sounds.h"

namespace tavrelo {

namespace {

using record_field = double CarData::*;
// Marks a part whose failure has already been played. Wear ends at zero, so this value comes only
// from break_part.
constexpr double broken = -1;

// Some parts for racing do not bear boost.
struct wear_rate {
    // With one number both rates are the same; a second one sets its own rate for cars with a
    // turbo.
    double plain = 0, boosted = plain;

    double of(const CarData& record) const { return record.turbo != 0 ? boosted : plain; }
};

// By the level of the head; from 115, 130, 140 and 150 °C on.
constexpr wear_rate head_by_heat[][4] = {
    {{0.5}, {0.75}, {1.5}, {3}},
    {{0.5}, {0.75}, {1.5}, {3}},
    {{0.25}, {0.5}, {1}, {2}},
    {{0.5, 2}, {0.75, 2.5}, {1.5, 3}, {3, 10}},
    {{0.25, 3.5}, {0.5, 4}, {1, 6}, {2, 14}},
};

struct wearing_part {
    record_field level, health;
    // Levels left out of a table get a rate of zero and do not wear by it.
    wear_rate by_its_level[5];

    double rate(const CarData& record) const { return by_level(by_its_level, record.*level).of(record); }
};
// Has a name of its own because it also wears alone just below the top revs. Above them it is worn
// by both rules in the same call.
constexpr wearing_part camshaft{&CarData::comando, &CarData::vcomando, {{0.02}, {0.01}, {0.005}, {0.01, 0.25}}};
constexpr wearing_part by_revs[] = {
    {&CarData::pistao, &CarData::vpistao, {{1.5}, {0.65}, {0.45}, {0.45, 1}}},
    {&CarData::bielas, &CarData::vbielas, {{0.55}, {0.025}, {0.015}, {0.025, 0.75}, {0.015, 1.25}}},
    {&CarData::cabecote, &CarData::vcabecote, {{0.02}, {0.01}, {0.005}, {0.01, 0.25}, {0.005, 0.5}}},
    camshaft,
    {&CarData::vira, &CarData::vvira, {{0.02}, {0.01}, {0.005}, {0.01, 0.25}, {0.005, 0.5}}},
};

struct loaded_part {
    wearing_part part;
    double car_state::*bears, car_state::*stock_bears;  // hp
};
// Pistons must stay first: wear_by_load takes the rate for an unfit fuel pump from this entry.
constexpr loaded_part by_load[] = {
    {{&CarData::pistao, &CarData::vpistao, {{0.75}, {0.5}, {0.25}, {0.5, 2}}},
     &car_state::_resistence_pistao,
     &car_state::_base_pistao},
    {{&CarData::bielas, &CarData::vbielas, {{0}, {0.05}, {0.025}, {0.05, 1.5}, {0.025, 2.5}}},
     &car_state::_resistence_bielas,
     &car_state::_base_bielas},
    {{&CarData::vira, &CarData::vvira, {{0}, {0.01}, {0.0001}, {0.01, 0.5}, {0.0001, 1}}},
     &car_state::_resistence_vira,
     &car_state::_base_vira},
    {{&CarData::bloco, &CarData::vbloco, {{0}, {0.1}, {0.025}}},
     &car_state::_resistence_bloco,
     &car_state::_base_bloco},
};

// By the gear, from the first: how many times the stock torque it bears.
constexpr struct {
    // Only decides when wear begins; how fast it goes is measured against the car's present rated
    // torque.
    double bears;
    wear_rate rate;
} gears[] = {{1.5, {2.35, 3.75}}, {1.88, {1.65, 2.85}}, {2.3, {1.35, 2.15}}, {3, {0.12, 0.25}}};

struct breakage {
    record_field health;
    BreakdownKind kind;
    sound sounds[3];
    // What it may take with it.
    record_field second = nullptr;
    // Used only when second is set. A debris of -1 means that nothing drops out.
    BreakdownKind second_kind{};
    double percent = 0;
    sound second_sounds[2];
    int debris = -1;  // frame of what drops out
};
constexpr breakage gearbox{
    &CarData::vcambio, BreakdownKind::gearbox, {"snd_tek_quebrando", "snd_engine_broke", "snd_engine_broke3"}};
// The order matters: pistons and rods stand before the block, so a block that one of them takes
// along is already marked when its own entry comes, and does not fail twice.
constexpr breakage breakages[] = {
    {&CarData::vpistao,
     BreakdownKind::piston,
     {"snd_car_broken", "snd_engine_broke"},
     &CarData::vbloco,
     BreakdownKind::block,
     50,
     {"snd_car_broken3", "snd_engine_broke3"},
     0},
    {&CarData::vbielas,
     BreakdownKind::rod,
     {"snd_car_broken", "snd_engine_broke"},
     &CarData::vbloco,
     BreakdownKind::block,
     200. / 3,
     {"snd_car_broken3", "snd_engine_broke3"},
     1},
    {&CarData::vcabecote, BreakdownKind::head, {"snd_car_broken2", "snd_engine_broke2"}},
    {&CarData::vbloco, BreakdownKind::block, {"snd_car_broken3", "snd_engine_broke3"}},
    {&CarData::vvira, BreakdownKind::crankshaft, {"snd_car_broken4", "snd_engine_broke2"}},
    {&CarData::vcomando,
     BreakdownKind::camshaft,
     {"snd_car_broken4", "snd_engine_broke2"},
     &CarData::vcabecote,
     BreakdownKind::head,
     30,
     {"snd_car_broken2", "snd_engine_broke"}},
    {&CarData::vbombas, BreakdownKind::fuel_pump, {"snd_car_broken2"}},
    gearbox,
};

// For a value that lies beyond its limit, by how far it does.
double desgaste_proporcional(double value, double limit, double rate) {
    // 600 against a limit of 500 at a rate of 0.5 gives 0.5 * 100 / 500 = 0.1. At the limit itself
    // nothing is worn.
    return value > limit ? rate * (value - limit) / limit : 0;
}

void break_part(car_state& car, CarData& record, const breakage& what) {
    auto fail = [&](record_field health, BreakdownKind kind, std::span<const sound> sounds) {
        record.*health = broken;
        // Unused places in the tables are null and are passed over.
        for (sound each : sounds)
            if (each) play_audio(each);
        show_breakdown(kind);
    };
    stop_engine(car, record);
    car.quebrado = true;
    fail(what.health, what.kind, what.sounds);
    // Debris drops only when the second part has failed too, so this return also skips it.
    if (!what.second || !chance(what.percent)) return;
    fail(what.second, what.second_kind, what.second_sounds);
    if (what.debris < 0) return;
    create<trinco>(0, 0, "System");
    create<peca_quebrada>(car.pos_farol_x, car.pos_farol_y, "Player").image = what.debris;
}

void stumble(car_state& car, double rpm, double output) {
    car.rpm = std::max(car.rpm - rpm, 0.5 * car.min_rpm);
    scale_output(car, output);
}

void idle_on_worn_crankshaft(car_state& car, double worn) {
    // The chance of a sudden drop grows from 0.1 to 3 percent a call, and a drop to 350 rpm or
    // less stalls the engine.
    if (happens(lerp(0.001, 0.03, worn))) {
        car.rpm -= random_int(50, 500);
        if (car.rpm <= 350) car.engine = car._starting_sound = false, car.rpm = 0;
    }
    // The range leans downward, by 75 on average, so a worn crankshaft lets the idle sag as well
    // as shake.
    car.rpm = std::max(0.0, car.rpm + random_int(-200, 50) * worn * frame.dt);
}

void run_dry(car_state& car, CarData& record) {
    // dry grows over the last 3 litres, last over the final one: 1.5 litres give 0.5 and 0. The
    // caller starts at 5 litres, where both are still zero.
    double litres = record.fuel_capacity, dry = share(1 - litres / 3), last = share(1 - litres);
    wear(record.vbombas, 0.01 + 0.04 * dt_lerp_factor(dry));
    // With half a litre left this takes 550 rpm and leaves 40 percent of the output.
    if (litres <= 3) stumble(car, 300 + 500 * last, 0.8 * (1 - last));
    if (litres <= 1) stop_engine(car, record);
    if (happens(lerp(0.01, 0.3, dry))) stumble(car, random_int(500, 1500) * dry, 0.9 - 0.5 * dry);
}

void wear_gearbox(const car_state& car, CarData& record) {
    if (car.gear < 1 || car.key_clutch2 || record.cambio_mod > 0 || wheels_spin(car)) return;
    // Gears above fourth share its entry. The check before this keeps the index from going below
    // zero.
    auto& gear = gears[std::min(car.gear, 4) - 1];
    // Two limits have to be passed: this one against the stock torque, and maxtorque in the last
    // line. In first gear, a stock torque of 200 lets wear begin above 300.
    if (car.torque <= gear.bears * car._torque_inicial) return;
    double rate = gear.rate.of(record) * (record.at == 1 && car.gear < 4 ? 2 : 1);
    wear(record.vcambio, desgaste_proporcional(car.torque, car.maxtorque, 1.5 * rate));
}

}  // namespace

void wear(double& health, double amount) {
    // The first condition protects the mark for broken parts: without it std::max would lift -1 to
    // 0, and break_parts would break the part again.
    if (health > 0 && amount > 0) health = std::max(0.0, health - amount);
}

bool is_broken(const CarData& record) {
    // Lies between zero and the mark, so a part worn down to zero does not count until break_parts
    // has dealt with it.
    return std::ranges::any_of(breakages, [&](const breakage& each) { return record.*each.health <= -0.1; });
}

void run_worn(car_state& car, CarData& record) {
    const double limit = rev_limit(record);
    weaken_by_wear(car, record, limit);
    if (double loud = rods_knock(record)) play_audio("snd_tektek", loud);
    if (record.vvira < 75) {
        // Only at idle or below; the shaking after it comes at other speeds too. Both start when
        // health falls under 75.
        if (car.rpm <= car.min_rpm) idle_on_worn_crankshaft(car, share(1 - record.vvira / 75));
        shake_by_crankshaft(car, record, limit, 1);
    }
    if (double worn = share(1 - record.vbombas / 75); worn > 0 && happens(lerp(0.01, 0.15, worn)))
        stumble(car, random_int(200, 500) * worn, 0.95 - 0.25 * worn);
    if (record.fuel_capacity < 5) run_dry(car, record);
}

void wear_by_heat_and_revs(car_state& car, CarData& record) {
    if (car.temp >= 115) {
        // Counts the thresholds passed: 142 °C gives 2, the third column of the table.
        int band = (car.temp >= 130) + (car.temp >= 140) + (car.temp >= 150);
        wear(record.vcabecote, by_level(head_by_heat, record.cabecote)[band].of(record));
    }
    // Breaks the gearbox at once, whatever health it has left: the car is more than 25 km/h too
    // fast for the gear while near its top revs.
    if (car.gear > 0 && record.at == 0 && car.kmh > car._gearlimit + 25 && car.rpm >= car.max_rpm - 500)
        break_part(car, record, gearbox);

    auto over_rev = [&](const wearing_part& part) {
        // The engine speed only decides whether this is called. The amount comes from how far the
        // set rev limit lies above max_rpm: 9000 against 7500 gives 0.2 times twice the rate, and
        // a limit not above it gives nothing.
        wear(record.*part.health, desgaste_proporcional(rev_limit(record), car.max_rpm, 2 * part.rate(record)));
    };
    if (car.rpm > car.max_rpm) std::ranges::for_each(by_revs, over_rev);
    if (car.rpm >= car.max_rpm - 50) over_rev(camshaft);
}

void wear_by_load(const car_state& car, CarData& record) {
    for (auto& [part, bears, stock_bears] : by_load) {
        // The charge multiplies the wear only while nitrous is held.
        double rate = part.rate(record) * (car.key_nitrous ? record.nitro_charge : 1);
        // Wear starts above what the fitted part bears but is measured against the stock figure.
        // 450 hp against a stock 300 wears pistons of the lowest level by 0.75 * 150 / 300 =
        // 0.375.
        if (car.hp > car.*bears) wear(record.*part.health, desgaste_proporcional(car.hp, car.*stock_bears, rate));
    }
    wear_gearbox(car, record);
    // Fuel 3 needs a pump of level 2; with level 1 the pump wears even without load.
    bool wrong_pump = record.fuel - 1 > record.bombas;
    if (wrong_pump) wear(record.vbombas, by_load[0].part.rate(record));  // as fast as the pistons would
}

void break_parts(car_state& car, CarData& record) {
    // break_part sets the mark, so each failure is played once. A part has to be at zero before
    // this call to fail in it.
    for (const breakage& each : breakages)
        if (record.*each.health <= 0 && record.*each.health != broken) break_part(car, record, each);
}

void heat_by_overload(car_state& car) {
    bool too_much = std::ranges::any_of(by_load, [&](const loaded_part& each) { return car.hp > car.*each.bears; });
    // Only ever warms: an engine already at 105 or more is left alone, since gliding to 105 would
    // cool it.
    if (too_much && car.temp < 105) glide(car.temp, 105, 0.05);
}

}  // namespace tavrelo
