// The engine-management unit at work: it follows the player's maps, rewards good ones with power, and answers bad ones
// with warnings, then with less power, and at last by stopping the engine. What it cannot prevent wears the parts.
#include "car/unit.h"

#include <algorithm>
#include <cmath>

#include "car/mixture.h"
#include "car/stages.h"
#include "computer/state.h"
#include "ecu/state.h"
#include "engine/numbers.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text8.h"

namespace tavrelo {

namespace {

constexpr double banner_time = 60;  // frames

// The languages stand in the same order in all these tables: Portuguese, English, Spanish,
// Italian, French, Chinese, Russian, Japanese. A text in the wrong place would show in the wrong
// language.
constexpr text8 pre_ignition{"PRÉ-DETONAÇÃO", "PRE-IGNITION", "PREDETONACIÓN",    "PREACCENSIONE",
                             "PRÉ-ALLUMAGE",  "早燃",         "РАННЕЕ ЗАЖИГАНИЕ", "早期着火"};
constexpr text8 risk_of_pre_ignition{"RISCO DE PRÉ-DETONAÇÃO",   "PRE-IGNITION RISK",      "RIESGO DE PREDETONACIÓN",
                                     "RISCHIO DI PREACCENSIONE", "RISQUE DE PRÉ-ALLUMAGE", "早燃风险",
                                     "РИСК РАННЕГО ЗАЖИГАНИЯ",   "早期着火の恐れ"};
constexpr text8 knock{"DETONAÇÃO", "KNOCK", "DETONACIÓN", "DETONAZIONE",
                      "CLIQUETIS", "爆震",  "ДЕТОНАЦИЯ",  "ノッキング"};
constexpr text8 lack_of_fuel{"FALTA DE COMBUSTÍVEL", "FUEL STARVATION", "FALTA DE COMBUSTIBLE", "MANCA CARBURANTE",
                             "MANQUE DE CARBURANT",  "供油不足",        "НЕХВАТКА ТОПЛИВА",     "燃料不足"};
constexpr text8 saturated{"SATURAÇÃO DE BICOS",          "INJECTOR SATURATION",       "SATURACIÓN DE INYECTORES",
                          "SATURAZIONE DEGLI INIETTORI", "SATURATION DES INJECTEURS", "喷油嘴饱和",
                          "НАСЫЩЕНИЕ ФОРСУНОК",          "インジェクターの飽和"};
constexpr text8 nearly_saturated{"SATURAÇÃO PRÓXIMA", "NEAR SATURATION", "SATURACIÓN PRÓXIMA", "SATURAZIONE VICINA",
                                 "SATURATION PROCHE", "接近饱和",        "СКОРО НАСЫЩЕНИЕ",    "まもなく飽和"};

// Gasoline first.
constexpr struct fuel_kind {
    // Corner points of the curve in lambda_target, at a boost of -0.8, -0.2, 0.2, 1.5 and 4 bar.
    double idle, part_load, full_load, boosted, fully_boosted;  // the lambda that it wants
    double least_advance, most_advance;                         // degrees
    double retard_por_bar;                                      // degrees
    double pressure;                                            // bar
} fuels[] = {
    {1.04, 1.00, 0.85, 0.80, 0.78, 15, 40, 10, 3},
    {1.00, 0.98, 0.82, 0.78, 0.76, 20, 45, 8, 4},
    {0.98, 0.96, 0.80, 0.76, 0.74, 22, 36, 7.5, 4.5},
    {0.95, 0.92, 0.72, 0.68, 0.66, 16, 35, 6, 5.5},
};
// Fuels are numbered from 1, the table from 0.
const fuel_kind& fuel_of(const car_state& car) { return by_level(fuels, car.build.fuel - 1); }

constexpr double BICO_CAPACIDADE[] = {80, 120, 240, 480, 480, 480};  // by level, from 1

// Straight from point to point, and level beyond the ends.
double along(std::initializer_list<point> curve, double x) {
    // The search leaves out the first and the last point, so there is a point before the one found
    // and the last stretch serves all greater x. The curve needs at least two points, in rising
    // order of x.
    const point* to = std::find_if(curve.begin() + 1, curve.end() - 1, [&](point each) { return x <= each.x; });
    const point* from = to - 1;
    return lerp(from->y, to->y, share((x - from->x) / (to->x - from->x)));
}

double get_rpm_pico_potencia(const car_state& car, double limit) {
    // With the factor of 1 the peak lies on the limit itself, which lambda_target has to allow for
    // before it divides by their distance.
    return limit * by_level({0.5, 0.35, 0.65, 1.}, car.build.comando);
}

// Stock parts suffer more than forged ones; those for high compression cannot stand boost.
double _get_damage_multiplier(double level, double turbo) {
    // What counts is whether a turbo is fitted, not the boost of the moment. The last level goes
    // from 0.25 to 3.5 with one, fourteen times as much.
    return 0.35 *
           (turbo != 0 ? by_level({0.75, 0.5, 0.25, 2., 3.5}, level) : by_level({0.75, 0.5, 0.25, 0.5, 0.25}, level));
}

// One frame of it.
class live_model {
  public:
    // The members below are set in the order they are declared, so car and record must stay first.
    // The const ones are readings from the start of the frame: later changes to car.rpm do not
    // reach rpm, and the object must not be kept for another frame.
    live_model(car_state& driven, CarData& its_record, const driving_rules& rules)
        : car{driven}, record{its_record}, protects{rules.wears} {}

    // The order matters. Spark and fuel are set first, because lambda, rewards and harm are worked
    // out from them; watch may then correct both, and saturate sees the corrected duty. The cut
    // comes after all scaling so that its zeros remain, and close stores what the next frame
    // starts from.
    void run() {
        set_ignition();
        set_injection();
        measure_lambda();
        // Duty above 70 raises the pressure: 3 bar of fuel pressure, 1 bar of boost and 90 percent
        // duty give 4.8.
        car.pressao = bounded(fuel.pressure + positive_boost + std::max(car.injecao - 70, 0.0) * 0.04, 2.5, 12);
        if (car.key_up) reward_mixture(), reward_ignition();
        if (protects && car.kmh >= 20 && !ecu.menuvk) harm_by_mixture(), harm_by_knock(), harm_by_fuel_supply();
        bool dangerous = watch();
        limit_revs();
        if (injected && car.injecao > INJ_ALERT) saturate();
        if (dangerous && protects && car.key_up) cut_engine();
        close();
    }

  private:
    car_state& car;
    CarData& record;
    const bool protects;  // and takes harm

    const fuel_kind& fuel = fuel_of(car);
    // Without injection there is no power reward for the mixture, no harm by it, no saturation and
    // no stop for lack of fuel; knock still counts.
    const bool injected = record.carburador <= 0;
    const double limit = rev_limit(record);

    // What the sensors read.
    const double rpm = bounded(car.rpm, 800, 8000);
    const double boost = bounded(car.turbo_pressure, -0.8, 4), positive_boost = std::max(boost, 0.0);
    const bool boosted = boost >= 0.2;
    const double heat = bounded(car.temp, 0, 140);
    // Positive when the intake air is below 25 °C, negative when it is hotter.
    const double cold_air = 25 - bounded(car.iat, -10, 80);

    // The injectors: their size against the smallest, and percent of duty.
    const double injector_size = by_level(BICO_CAPACIDADE, std::min(record.bicos - 1, 5.0)) / 80;
    // Size 1 may reach 90 percent and size 1.5 reaches 105; from size 3 on the cap of 110.5 holds.
    // The alert begins 5 points below each.
    const double INJ_MAX = std::min(110.5, 60 + injector_size * 30), INJ_ALERT = INJ_MAX - 5;

    // What is right for the engine now.
    const double target = lambda_target(car, limit, boost, rpm);
    const mixture_window& window = lambda_window(car.build.fuel, rpm < 1500 ? engine_load::idling
                                                                 : boosted  ? engine_load::boosted
                                                                            : engine_load::pulling);
    // Boost moves the window to the rich side, the lower end faster than the upper, so it also
    // widens a little.
    const double lmin = window.low - positive_boost * 0.04, lmax = window.high - positive_boost * 0.03;
    const double safe_advance = fuel.most_advance - positive_boost * 3.5;
    // This bounds what the maps can command, not what the engine likes. Gasoline at 1 bar and 7000
    // rpm has a ceiling of 52.5 degrees but a safe_advance of 36.5, so a map can still bring on
    // knock.
    const double advance_ceiling =
        std::max(5.0, 60 - positive_boost * fuel.retard_por_bar * 0.6 - std::max(rpm - 6000, 0.0) / 1000 * 1.5);
    // At 800 rpm it lies 30 percent of the way up from the least advance, at 8000 all of it.
    // Gasoline without boost goes from 22.5 to 40 degrees.
    const double best_advance =
        lerp(fuel.least_advance, std::min(safe_advance, advance_ceiling), lerp(0.3, 1, (rpm - 800) / 7200));

    // Counted in steps of 0.06 lambda: 0.12 off is an error of 2, beyond which harm_by_mixture
    // begins.
    double mixture_error() const { return std::abs(car.lambda - target) / 0.06; }
    double too_early() const { return std::max(car.ignicao - safe_advance, 0.0); }
    // Thresholds elsewhere are 0.8 and 1.2. Twelve degrees too early make 1.2 alone, while heat at
    // its bound of 140 adds only about 0.5.
    double knock_risk(bool by_mixture) const {
        return too_early() * 0.1 + by_mixture * std::max(car.lambda - lmax, 0.0) * 0.15 +
               std::max(heat - 105, 0.0) * 0.015;
    }
    double saturation() const { return share((car.injecao - INJ_ALERT) / (INJ_MAX - INJ_ALERT)); }
    // The factor is for one frame at a dt of 1; the power makes two short frames slow the engine
    // as much as one long one.
    void scale_rpm(double factor) { car.rpm *= std::pow(factor, frame.dt); }

    void set_ignition() {
        // Map, boost correction and the player's trim are added before the bounds, so a trim
        // cannot push past the ceiling.
        double wanted = at_rpm(record.vignicao, rpm) + at_boost(record.compensacao_map, boost) + record.ajuste_ignicao;
        car.ignicao = bounded(wanted, 1, advance_ceiling);
    }

    void set_injection() {
        // Starts from what close stored, so a change made to injecao between two frames is
        // dropped. Larger injectors need less duty: a mapped 60 at size 1.5 aims at 40.
        car.injecao = car.injecao_anterior;
        glide(car.injecao, bounded(mapped_injection(record, rpm, boost) / injector_size, 0, INJ_MAX), 0.3);
    }

    // Here the correction by engine speed counts in points, and larger injectors give more.
    void measure_lambda() {
        double air = (boost + 1) * (0.85 + rpm / 8000 * 0.15) * (1 + cold_air * 0.006);
        double mapped =
            base_injection(record, rpm, boost) + at_rpm(record.compensacao_rpm, rpm) + record.ajuste_injecao;
        double given = std::max(mapped + cold_air * 0.3 + std::max(80 - heat, 0.0) * 0.4, 5.0) * injector_size;
        // Boost is bounded at -0.8, so this is at least 10 and can be divided by.
        double needed = 50 + boost * 50;
        // More fuel than needed lowers lambda: 120 given where 100 are needed takes off 0.04.
        glide(car.lambda, target - cold_air * 0.001 - (given - needed) / needed * 0.2 + (air - 1) * 0.04, 0.8);
        car.lambda = bounded(car.lambda, 0.6, 1.2);
    }

    void reward_mixture() {
        double error = mixture_error();
        // Half as much power again on target, nothing gained at one step off, and 30 percent lost
        // from two steps on.
        if (injected) car.hp *= 1 + along({{0, 0.5}, {0.1, 0.45}, {0.3, 0.35}, {0.6, 0.15}, {1, 0}, {2, -0.3}}, error);
        car._acceleration *=
            1 + along({{0, 1.5}, {0.1, 1}, {0.3, 0.5}, {0.6, 0.1}, {1, 0}, {2, -0.3}, {4, -0.7}}, error);
        car._acceleration = bounded(car._acceleration, 0, acceleration_ceiling(car, record));
    }

    // Under boost a late spark gives torque, without it an early one.
    void reward_ignition() {
        // One unit is 8 degrees. The torque curves use early, which is full at 8 degrees either
        // way, while the slowing below runs on to 16.
        double off = bounded((car.ignicao - best_advance) / 8, -2, 2);
        double early = share((off + 1) / 2);  // 0.5 at the best advance
        // Four degrees past the best give early = 0.75: under boost that costs about 9 percent of
        // torque, without boost it adds about 44 percent.
        if (boosted && early > 0.6) car.torque *= 1 - std::pow((early - 0.6) / 0.4, 1.5) * 0.4;
        else if (boosted) car.torque *= 1 + along({{0, 0.6}, {0.1, 0.55}, {0.3, 0.4}, {0.6, 0.2}}, early);
        else if (early < 0.4) car.torque *= 1 - std::pow((0.4 - early) / 0.4, 1.3) * 0.25;
        else car.torque *= 1 + along({{0.4, 0.2}, {0.7, 0.4}, {0.9, 0.55}, {1, 0.6}}, early);

        if (off < 0) scale_rpm(lerp(0.999, 0.992, -off / 2));
        else if (boosted) scale_rpm(along({{0.3, 1.004}, {0.6, 1}, {0.8, 0.993}, {1, 0.984}}, early));
        else scale_rpm(along({{0.4, 1}, {0.7, 1.004}, {0.9, 1.008}, {1, 1.01}}, early));
        // The factors above 1 would otherwise carry the engine past its limit.
        car.rpm = std::min(car.rpm, limit);
    }

    void harm(double& health, double level, double amount) const {
        // Goes through wear, so health ends at zero here and the breaking itself is left to
        // others.
        wear(health, amount * _get_damage_multiplier(level, record.turbo) * frame.dt);
    }
    void harm_bottom_end(double amount, double pistons, double rods, double block) {
        harm(record.vpistao, record.pistao, amount * pistons);
        harm(record.vbielas, record.bielas, amount * rods);
        harm(record.vbloco, record.bloco, amount * block);
    }
    void harm_top_end(double amount, double head, double camshaft) {
        harm(record.vcabecote, record.cabecote, amount * head);
        harm(record.vcomando, record.comando, amount * camshaft);
    }

    void harm_by_mixture() {
        if (!car.key_up || !injected || mixture_error() <= 2) return;
        double amount = (mixture_error() - 2) * 0.3;
        // A lean mixture hurts pistons, rods and block; a rich one, on the next line, head and
        // camshaft. Between the two margins neither suffers, however far the target is missed.
        if (car.lambda > lmax + 0.03) harm_bottom_end(amount, 0.15, 0.12, 0.08);
        if (car.lambda < lmin - 0.03) harm_top_end(amount, 0.12, 0.1);
    }

    void harm_by_knock() {
        // The risk picks the band, but the amount comes from the early spark alone: heat can raise
        // the band, yet without excess advance nothing is worn.
        if (double risk = knock_risk(true); risk > 1.2) harm_bottom_end(too_early() * 0.4, 0.6, 0.5, 0.45);
        else if (risk > 0.8) harm_bottom_end(too_early() * 0.2, 0.25, 0.2, 0);
    }

    void harm_by_fuel_supply() {
        harm_top_end(saturation() * 0.2, 0.3, 0.2);
        double beyond = std::max({0.0, (2.6 - car.pressao) / 2.6, (car.pressao - 11.5) / 11.5});
        harm(record.vbloco, record.bloco, beyond * 0.15 * 0.35);
    }

    // One at a time: false while another one shows.
    bool warn(const char* says) {
        // The first warning of a frame wins, so the order of the calls in watch decides which one
        // is seen.
        if (car.vk_warn > 0) return false;
        raise_unit_warning(car, says, banner_time);
        return true;
    }
    // The spark is worked out anew from the maps in the next frame, but the added fuel is stored
    // by close and fades only as set_injection glides back.
    void cool_with_fuel(double percent) { car.ignicao -= 2 * frame.dt, car.injecao += percent * frame.dt; }

    // True when the engine must not go on like this.
    bool watch() {
        // Stands before the risk is taken, so that the retarded spark already lowers it.
        if (heat > 110) cool_with_fuel(4), scale_rpm(0.98);
        double risk = knock_risk(injected);
        if (car.ignicao > best_advance + 3) warn(pre_ignition());
        // A late spark is shown only while desktop.detonacao is set, an early one in either case.
        if (car.ignicao < best_advance - 3 && desktop.detonacao) warn(knock());
        if (risk > 1.2) {
            warn(pre_ignition());
            // With the cut of the engine, whatever shows; a held starter brings it back and back.
            constexpr sound severe = "snd_pre_detonation";
            if (protects && car.key_up && !is_playing(severe)) play_audio(severe);
        }
        if (risk > 0.8 && risk <= 1.2) cool_with_fuel(3), warn(risk_of_pre_ignition());
        bool starves = protects && injected && car.lambda >= 1.1;
        if (starves) warn(lack_of_fuel());
        // The middle band of risk corrects and warns but does not stop the engine. Lack of fuel
        // does, from a lambda of 1.1.
        return risk > 1.2 || starves;
    }

    void limit_revs() {
        // The last 200 rpm before the limit brake more and more, up to 0.3 percent a frame, so the
        // engine nears it softly.
        if (rpm > limit) car.rpm = limit;
        else scale_rpm(lerp(1, 0.997, share((rpm - (limit - 200)) / 200)));
    }

    void saturate() {
        double how_much = saturation();
        scale_rpm(lerp(0.999, 0.993, how_much));
        scale_output(car, lerp(1, 0.85, how_much));
        // Only in the last 0.75 points of duty and on the move; at a dt of 1 about three frames in
        // ten misfire.
        if (how_much > 0.85 && car.kmh >= 20 && random_int(0, 100) < 30 * frame.dt)
            car.rpm *= 0.97, scale_output(car, 0.8);  // a misfire
        warn(saturation_warning(how_much > 0.6));
    }

    void cut_engine() {
        car.engine = car._starting_sound = false;
        car.rpm = std::max(car.rpm - 100, 0.0);
        car.hp = car.torque = 0;
    }

    void close() {
        // Counted down after this frame's warnings, so that a new one loses its first frame here
        // too.
        count_down_warning(car);
        car.injecao_anterior = car.injecao = bounded(car.injecao, 0, INJ_MAX);
        car.ignicao_anterior = car.ignicao = bounded(car.ignicao, 1, 60);
    }
};

}  // namespace

double lambda_target(const car_state& car, double limit, double boost, double rpm) {
    const fuel_kind& fuel = fuel_of(car);
    double wanted = along({{-0.8, fuel.idle},
                           {-0.2, fuel.part_load},
                           {0.2, fuel.full_load},
                           {1.5, fuel.boosted},
                           {4, fuel.fully_boosted}},
                          boost);
    double peak = get_rpm_pico_potencia(car, limit);
    // Leaner by 0.05 at the power peak, fading to nothing 30 percent away from it. Gasoline at no
    // boost, with limit 8000 and peak 4000, gives 0.925 + 0.05 - 0.008 = 0.967 at the peak.
    wanted += 0.05 * (1 - share(std::abs(rpm - peak) / (0.3 * peak)));
    // The second condition keeps the divisor above zero when the camshaft has its peak at the
    // limit.
    if (rpm > peak && limit > peak) wanted -= (rpm - peak) / (limit - peak) * 0.04;
    return bounded(wanted - 0.02 * share((rpm - 2000) / 5000), 0.65, 1.1);
}

const char* saturation_warning(bool already) { return (already ? saturated : nearly_saturated)(); }

void raise_unit_warning(car_state& car, const char* says, double frames) {
    // Replaces whatever shows; callers that must not do so have to look at vk_warn first, as warn
    // does.
    car.vk_warn = frames;
    car.vk_name = says;
    play_audio_vk("snd_velkarotech");
}

void manage_engine(car_state& car, CarData& record, const driving_rules& rules) {
    live_model{car, record, rules}.run();
}

void hold_two_step(car_state& car, const CarData& record) {
    // Worked out anew at each call, so it ends as soon as one condition fails, such as reaching 40
    // km/h. Gears below first pass as well.
    car.two_step =
        car.engine && record.velkarotech == 1 && record.shutdown == 1 && car.gear <= 2 && car.key_up && car.kmh < 40;
    if (!car.two_step) return;
    // A tune file may hold any number.
    car.rpm = bounded(record.twostep_rpm, 0, highest_rev_limit);
    // May be negative here, while the running model keeps the spark at 1 degree or more.
    car.ignicao = bounded(record.twostep_ign, -60, 60);
}

}  // namespace tavrelo
