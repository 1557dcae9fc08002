/*
 * Runs the selected car from its creation in a room to its drawing. Creation clears the shared
 * driving state, rebuilds the car's figures from its saved record and puts it at its start. Each
 * step then picks a path by engine, room and driver, and passes pedals and keys on to the driving
 * steps. Drawing also feeds back: it writes the places of wheel and headlight into driving, and
 * the first picture of a rival decides where the player's car lines up.
 */
#include "player/player.h"

#include "ai/impound.h"
#include "ai/state.h"
#include "car/exhaust.h"
#include "car/flames.h"
#include "car/mixture.h"
#include "car/part_effects.h"
#include "car/physics.h"
#include "car/road.h"
#include "car/wheelie.h"
#include "catalogue/car_models.h"
#include "catalogue/codes.h"
#include "catalogue/engines.h"
#include "computer/state.h"
#include "ecu/state.h"
#include "engine/input.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frontend/state.h"
#include "garage/ambience.h"
#include "garage/state.h"
#include "highway/dodging.h"
#include "minigames/state.h"
#include "online/state.h"
#include "overlays/state.h"
#include "player/highway.h"
#include "player/state.h"
#include "race/state.h"
#include "save/bindings.h"
#include "save/cars.h"
#include "save/state.h"
#include "team/state.h"
#include "workshop/state.h"
#include "world/clock.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<player> kind{"player"};

// This text and the next end where draw_notice appends something: the team's name here, the fee
// there.
constexpr text8 lent{"VEÍCULO EM USO\nNA EQUIPE: ",       "VEHICLE IN USE\nBY THE TEAM: ",
                     "VEHÍCULO EN USO\nPOR EL EQUIPO: ",  "VEICOLO IN USO\nALLA SCUDERIA: ",
                     "VÉHICULE UTILISÉ\nPAR L'ÉCURIE : ", "车辆使用中\n车队：",
                     "МАШИНА ЗАНЯТА\nКОМАНДА: ",          "車両使用中\nチーム："};
constexpr text8 impounded{"VEÍCULO APREENDIDO\nVALOR: $",      "SEIZED VEHICLE\nVALUE: $",
                          "VEHÍCULO INCAUTADO\nVALOR: $",      "VEICOLO SEQUESTRATO\nVALORE: $",
                          "VÉHICULE EN FOURRIÈRE\nVALEUR : $", "车辆已扣押\n金额：$",
                          "МАШИНА НА ШТРАФСТОЯНКЕ\nСУММА: $",  "押収車両\n金額：$"};
constexpr text8 reclaim{"RESGATAR", "RECLAIM", "RECUPERAR", "RISCATTA", "RÉCUPÉRER", "赎回", "ЗАБРАТЬ", "引き取る"};

// What a new car's record leaves open.
void complete(CarData& record) {
    // The gaps are filled from driving, so GetCar and GetEngine must have run before. -1 stands
    // for a tracao not yet set, and an rpm of 1000 or less counts as missing too.
    if (record.tracao == -1) record.tracao = driving.drive;
    if (record.rpm <= 1000) record.rpm = driving.max_rpm;
    // Not the same as <= 0: a comparison with NaN is false, so that form would let it through.
    if (!(record.fuel_capacity > 0)) record.fuel_capacity = 0;  // also when it is no number
    record.n_pistao = driving.piston;
    record.model_id = save.vehicles[save.vehicles_array];
}

// Reckoned from the tank's capacity, not from what is left in it: 50 litres of the second fuel
// weigh 50 * 1.5 / 1000 = 0.075. An unknown fuel weighs nothing.
double fuel_weight(const CarData& record) {             // tonnes
    constexpr double of_a_litre[] = {1, 1.5, 2, 2.75};  // kg, gasoline first
    bool known = record.fuel >= 1 && record.fuel <= 4;
    return known ? record.fuel_capacity * of_a_litre[int(record.fuel) - 1] / 1000 : 0;
}

// Only once in a car's life: a carburettor that was taken off must not grow back.
void give_stock_fuelling(CarData& record) {
    // Set before the return below, because complete_in_garage takes -1 as the sign that this has
    // not been done yet. A car that keeps its own fuelling must lose that sign as well.
    record.qtd_bicos = injectors_needed(driving.piston, record);
    if (record.carburador != -1 || record.bicos != 0) return;
    record.carburador = stock_carburettor(record.motor);
    if (record.carburador >= first_with_two_bodies && record.gicle_2nd == 0) record.gicle_2nd = record.gicle;
}

// Parts that were fitted by themselves need others, which come with them.
void complete_in_garage(CarData& record) {
    driving.gear = 0;
    // A car without an engine keeps its -1, and gets its fuelling once there is one.
    if (record.qtd_bicos == -1 && record.motor != 0) give_stock_fuelling(record);
    if (record.turbo && driving.turbo_max_perm <= 0) fit_turbo(driving, record.turbo);
}

// For a burnout. An employee would never come to the line from there, and on the server nobody has the time.
bool starts_behind_line() { return race.race_burnout && !team.emp_watch && !online.online_race; }

}  // namespace

// --- Getting ready.

void player::created() {
    select_existing_car();
    CarData* record = save.selected_car();
    if (!record) return;

    // Just the car_state part of driving is replaced. What driving_state adds, such as the
    // odometer's distance and the hidden help panel, lives on, and the tyres' heat is carried over
    // by hand.
    car_state fresh;
    fresh.heat_tire = driving.heat_tire;
    static_cast<car_state&>(driving) = fresh;
    ecu.menuvk = {};
    ecu.rec = false;
    workshop.dyna_show = no_dyno_screen;

    // After the reset, which would wipe its figures, and before complete_in_garage, which reads
    // the piston count and the turbo's limit from driving.
    make_ready();
    if (in_room("Garage")) complete_in_garage(*record);  // before its card is drawn
    driving.farol = on_road() && is_night();
    driving.engine = online.online_race;
    rules.employee = team.emp_watch;
    take_start_place();
    get_ready();
}

// Needs a selected car, which created has checked. It clears car_figures and not the whole state,
// so that it can also be called for a car on the move.
void player::make_ready() {
    CarData& record = *save.selected_car();
    static_cast<car_figures&>(driving) = {};
    // With the vehicle menu open in the garage the model comes from vehicle_s, while the record is
    // still that of the selected car.
    GetCar(driving, in_room("Garage") && hub.menu_vehicles ? save.vehicle_s : save.carro);
    GetEngine(driving, record.motor);
    picture = driving.picture;
    complete(record);
    if (in_room("Garage")) driving._gearlimit = speed_in(driving, driving.max_gears(), driving.max_rpm);
    if (!first<delcar_popup>()) {
        SyncVehiclesArray();
        ApplyLoadedCarData(save.vehicles_array);
    }
    fit_parts(driving);
    // Added to what GetCar and fit_parts have left, so it must follow both.
    driving.weight += fuel_weight(record);
    driving.min_rpm = idle_speed(record);
}

void player::take_start_place() {
    if (in_room("Avenida")) y = lane_of_player[lanes - 1];
    if (in_room("Avenida") && world.rodovia_mode == highway_mode::duel) {
        driving.engine = true;
        driving.automatic = selector::S;
        driving.kmh = 100, driving.rpm = 3000;
        // The duel begins at 100 km/h: if third gear reaches just 90 at the car's rpm, it starts
        // in fourth, if 120, in third. A gearbox with fewer gears sets the upper limit.
        driving.gear = std::min(speed_in(driving, 3, driving.build.rpm) < driving.kmh ? 4 : 3, driving.max_gears());
    }
    if (!starts_behind_line()) return;
    // Keeps draw_own from moving the car up to the rival's wheels, which would undo the place
    // behind the line.
    lined_up_ = true;
    if (in_any_room({"Rua", "Praia"})) x = 0;
    if (in_room("Autodromo")) x = 350;
}

// --- Driving.

CarData* player::record() { return lost_ ? &*lost_ : save.selected_car(); }

// From here on record() returns this copy, so what step changes no longer reaches the save. It
// needs a record to copy, hence the call before the car is gone.
void player::lose_record() { lost_ = *record(); }

void player::step() {
    CarData* own = record();
    if (!own) return;
    if (own->tracao == -1) own->tracao = driving.drive;
    if (own->motor == 0) return roll_without_engine();
    if (in_room("Oficina") || (in_room("Dinamometro") && workshop.dyna_show != dyno_run_screen)) return;
    // Stopped first, since the returns below would otherwise leave it running at its last speed;
    // the end of the step sets it moving again above 100 km/h.
    if (room_layer* grass = find_layer("Grama_Frente")) grass->hspeed = 0;
    driving.min_rpm = idle_speed(*own);
    // Repeated in each step, because parts can be fitted while the car stands here.
    if (in_room("Garage")) complete_in_garage(*own);
    if (is_broken(*own)) driving.engine = false, driving.quebrado = true;
    keep_on_ground();
    if (in_room("Avenida")) cruise_on_highway(*this, !own->patio && !driving.quebrado);
    coast_after_run();
    if (in_room("Dinamometro")) stand_on_dyno();
    if (race.drag_ui) driving._delay_handbrake = 1;  // the key that closes the set-up is also the handbrake
    // Comes after the coasting and the highway's cruise, so a car that is held still rolls on, but
    // no pedal or key is read.
    if (is_held()) return;

    if (rules.employee) employee.work_pedals(driving, rules);
    else read_controls();
    if (in_room("Garage")) drive_in_garage();
    else drive_on();
    if (in_room("Avenida")) drive_on_highway();
    if (room_layer* grass = find_layer("Grama_Frente"); grass && driving.kmh > 100)
        grass->hspeed = -driving.hspd / 2.5 * frame.dt;
}

void player::roll_without_engine() {
    driving.rpm = 0;
    if (frontend.esc) return scroll_highway(0);
    // The comma puts keep_lane under the same condition: both belong to the highway.
    if (in_room("Avenida")) cruise_on_highway(*this, false), keep_lane(*this, record()->pneu);
    if (driving.kmh > 0) {
        roll_out(driving, *record());
        turn_wheels(driving, 4);
    } else if (race.lose || race.stopnow || race.showtime == finished || ai.radar_multa) {
        driving.phone = 1;
    }
    // Replaces the speed that cruise_on_highway gave the scenery, as roll_out has changed it
    // since.
    if (in_room("Avenida")) scroll_highway(driving.kmh > 2 ? driving.kmh : 0);
}

void player::stand_on_dyno() {
    if (!driving.engine) driving._borrachao = false;
    else if (driving.kmh > 0) driving.angle -= driving.kmh / kmh_for_a_pixel * frame.dt;
}

// The keys that turn the starter also work the screens there, and a car that is away cannot be started.
void player::drive_in_garage() {
    constexpr double long_press = 30;  // frames
    // Counted before key_engine may be cleared below, or a long press could not build up behind a
    // screen.
    key_held_for_ = driving.key_engine ? key_held_for_ + frame.dt : 0;
    bool insists = overlays.savemenu == time_menu && key_held_for_ > long_press;  // the pad's button opens that first
    bool gives_way = (hub.calendar || overlays.ajust) && !hub.inventory_ui && minigames.minigame.empty();
    bool busy = room_covered() && !driving.engine && !gives_way && !insists;
    // Updated just while the key is up, so it holds what was true before the press. A key that
    // goes down over an open screen cannot start the engine until it is released, even if the
    // screen closes meanwhile. The time menu that the press itself opens does not count, so
    // holding on for more than 30 frames gets through.
    if (!driving.key_engine) key_closes_screen_ = busy;
    if (busy || key_closes_screen_ || record()->galpao || record()->patio) driving.key_engine = false;
    if (driving.engine) take(gamepad_controls[action::engine_toggle]);
    drive_on();
    // An engine that starts closes what had given way to it.
    if (driving.starting_engine) hub.calendar = hub.menu_vehicles = 0, overlays.ajust = {};
    if (driving.starting_engine && insists) overlays.savemenu = no_garage_menu;
}

void player::drive_on_highway() {
    scroll_highway(driving.kmh);
    if (rules.employee) {
        dodge_traffic(*this, employee);
    } else {
        // A stick that is held asks again in every step; the delay that steer sets makes it one
        // lane at a time.
        if (pressed(key::down) || pressed('D') || pressed(pad::down) || frame.joy_y > 0) steer(1);
        if (pressed(key::up) || pressed('A') || pressed(pad::up) || frame.joy_y < 0) steer(-1);
    }
    // Needed without any key too, since steer has just chosen the lane and the car is still on its
    // way.
    keep_lane(*this, record()->pneu);
}

// --- Drawing.

car_stance player::stance() { return own_stance({save.carro, record() ? *record() : driving.build, driving, x, y}); }

void player::line_up_with_rival() {
    // Zero means that the rival has not been drawn yet; draw_own waits for another value. A start
    // behind the line counts as lined up already.
    ai.ia_wheel_x = 0;
    lined_up_ = starts_behind_line();
}

void player::draw() {
    const CarData* record = save.selected_car();
    if (!record || race.perdeu_carro) return;
    // Before the return below, which leaves out the very cars that the notice is about.
    if (in_room("Garage") && hub.menu_vehicles) draw_notice();
    // A lent car is still drawn while its employee is being watched, and an impounded one outside
    // the garage.
    if ((record->galpao && !team.emp_watch) || (record->patio && in_room("Garage"))) return;
    draw_own(*record);
}

void player::draw_own(const CarData& record) {
    calculate_wheelie(driving, record, save.carro);
    bool races = in_any_room({"Rua", "Autodromo", "Praia"}) || online.online_race;
    if (races && !lined_up_ && ai.ia_wheel_x) {
        // Moves the car by the gap between the front hubs: with the rival's at 500 and its own at
        // 420, x grows by 80. This happens once, or the car would be tied to the rival for the
        // whole race.
        x += ai.ia_wheel_x - stance().front.x;
        lined_up_ = true;
    }

    const bool she = team.watched() ? team.watched()->woman : frontend.character == woman;
    occupant driver{she ? sprite{"spr_mulher_cap"} : sprite{"spr_homem_cap"}, 1};
    if (desktop.cj) driver.picture = "spr_cj";
    // The later choice wins: with both set, the driver is spr_et.
    if (desktop.seco) driver.picture = "spr_et";
    bool drives = on_road() || (in_room("Dinamometro") && workshop.dyna_show == dyno_run_screen);
    car_stance at = draw_car({save.carro, record, driving, x, y, {&driver, drives ? 1u : 0u}});
    driving.wheel_x = at.front.x;
    driving.pos_farol_x = at.headlight.x, driving.pos_farol_y = at.headlight.y;
    const char* smoke_layer = runs_along_body(record.escape) ? "Efeitos" : in_room("Avenida") ? "Efeitos2" : "Player";
    if (!desktop.invisible) draw_exhaust_fx(*this, record, at.smoke, smoke_layer);

    // A request to be met once: the mark is created under the driven wheel and the flag cleared,
    // or each drawing would add another. Any drive but the front one uses the rear wheel.
    if (!driving.criar_borrachao) return;
    const placed_part& driven = record.tracao == front_drive ? at.front : at.rear;
    create<borrachao>(driven.x, driven.y + 50, "Borrachao");
    driving.criar_borrachao = false;
}

// Over a car that the player cannot have now. He can pay its way out of the police's lot.
void player::draw_notice() {
    CarData& record = *save.selected_car();
    if (!record.galpao && !record.patio) return;
    double fee = PatioValor(record);
    // A car that is both lent and impounded shows as lent, and then has no button to pay.
    std::string text = record.galpao ? lent() + team.emp_nome : impounded() + number_text(fee);
    draw_text_outline(x, y, text, black, white, 2, {.v = valign::top});
    // Without enough cash the fee is shown but no button, so the payment below cannot push cash
    // under zero.
    if (record.galpao || world.cash < fee) return;

    constexpr double below_text = 20, width = 260, height = 50;
    double top = y + text_height(text, {.face = &by_language(Montserrat_Italic)}) + below_text;
    box button{x - width / 2, top, x + width / 2, top + height};
    bool hovered = button.contains(pointer());
    const double clear = reclaiming_.clarity();
    fill_box(button, rgb(0, hovered ? 255 : 128, 0), clear, 12);
    draw_box(button, black, clear, 2, 12);
    const char* hint = last_device() == played_with::gamepad ? " [X]" : " [R]";
    draw_text_outline(x, top + height / 2, std::string{reclaim()} + hint, black, white, 2,
                      {.alpha = clear, .width = width - 20});
    // A click counts just over the button, R or the pad's X anywhere. While the game is paused the
    // presses are not even asked for.
    if (frontend.esc || !reclaiming_.accepts((hovered && take(key::left_click)) || take_any({'R', pad::x}))) return;
    world.cash -= fee;
    record.patio = 0;
    play_audio("snd_money_judge");
}

}  // namespace tavrelo
