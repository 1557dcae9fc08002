#include "player/player.h"

#include "ai/impound.h"
#include "ai/state.h"
#include "car/exhaust.h"
#include "car/flames.h"
#include "car/part_effects.h"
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
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frontend/state.h"
#include "garage/state.h"
#include "online/state.h"
#include "player/state.h"
#include "race/state.h"
#include "save/cars.h"
#include "save/state.h"
#include "story/state.h"
#include "team/state.h"
#include "workshop/state.h"
#include "world/clock.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<player> kind{"player"};

constexpr text8 lent{"VEICULO EM USO\nNA EQUIPE: ",       "VEHICLE IN USE\nBY THE TEAM: ",
                     "VEHÍCULO EN USO\nPOR EL EQUIPO: ",  "VEICOLO IN USO\nALLA SCUDERIA: ",
                     "VÉHICULE UTILISÉ\nPAR L'ÉCURIE : ", "车辆使用中\n车队：",
                     "МАШИНА ЗАНЯТА\nКОМАНДА: ",          "車両使用中\nチーム："};
constexpr text8 impounded{"VEICULO APREENDIDO\nVALOR: $",      "SEIZED VEHICLE\nVALUE: $",
                          "VEHÍCULO INCAUTADO\nVALOR: $",      "VEICOLO SEQUESTRATO\nVALORE: $",
                          "VÉHICULE EN FOURRIÈRE\nVALEUR : $", "车辆已扣押\n金额：$",
                          "МАШИНА НА ШТРАФСТОЯНКЕ\nСУММА: $",  "押収車両\n金額：$"};
constexpr text8 reclaim{"RESGATAR", "RECLAIM", "RECUPERAR", "RISCATTA", "RÉCUPÉRER", "赎回", "ЗАБРАТЬ", "引き取る"};

// The car that drives into the story's first street, whatever the player owns.
const CarData& prologue_car() {
    static const CarData car = [] {
        CarData made;
        made.model_id = 1;
        made.roda = 0;
        made.carcolor = yellow_java;
        made.corinsufilm = white, made.a_insufilm = 0.25;
        made.carroceria = made.escape = 1;
        made.corfarol = rgb(0, 0, 255);
        made.susp = 11, made.susp_angle = 0.8;
        made.pneu = 3, made.tracao = all_drive;
        return made;
    }();
    return car;
}

// What a new car's record leaves open.
void complete(CarData& record) {
    if (record.tracao == -1) record.tracao = driving.drive;
    if (record.rpm <= 1000) record.rpm = driving.max_rpm;
    if (!(record.fuel_capacity > 0)) record.fuel_capacity = 0;  // also when it is no number
    record.n_pistao = driving.piston;
}

double idle_speed(const CarData& record) {
    constexpr double graduated = 3;
    return record.comando == graduated ? record.minrpm - 350 : record.minrpm;
}

double fuel_weight(const CarData& record) {             // tonnes
    constexpr double of_a_litre[] = {1, 1.5, 2, 2.75};  // kg, gasoline first
    bool known = record.fuel >= 1 && record.fuel <= 4;
    return known ? record.fuel_capacity * of_a_litre[int(record.fuel) - 1] / 1000 : 0;
}

double speed_in(double ratio, double rpm) { return rpm / ratio * 60 / 1000; }

// Parts that were fitted by themselves need others, which come with them.
void complete_in_garage(CarData& record) {
    driving.gear = 0;
    if (record.qtd_bicos == -1) record.qtd_bicos = injectors_needed(driving.piston, record);
    if (record.carburador == -1 && record.bicos == 0 && has_carburettor(record.motor)) {
        if (driving.piston == 4) record.carburador = 1;
        if (driving.piston == 6) record.carburador = 3;
        if (driving.piston == 6 && record.gicle_2nd == 0) record.gicle_2nd = record.gicle;
    }
    if (record.turbo && driving.turbo_max_perm <= 0) fit_turbo(driving, record.turbo);
}

}  // namespace

// --- Getting ready.

void player::created() {
    _initial_y = y;
    select_existing_car();
    CarData* record = save.selected_car();
    if (!record) return;

    car_state fresh;
    fresh.heat_tire = driving.heat_tire;
    static_cast<car_state&>(driving) = fresh;
    ecu.menuvk = workshop.dyna_show = 0;

    GetCar(driving, in_room("Garage") && hub.menu_vehicles ? save.vehicle_s : save.carro);
    GetEngine(driving, record->motor);
    picture = driving.picture;
    complete(*record);
    if (in_room("Garage")) driving._gearlimit = speed_in(driving.gear_ratios.back(), driving.max_rpm);
    SyncVehiclesArray();
    ApplyLoadedCarData(save.vehicles_array);
    fit_parts(driving);
    driving.weight += fuel_weight(*record);
    driving.min_rpm = idle_speed(*record);
    driving.farol = on_road() && is_night();
    driving.engine = online.online_race;
    take_start_place();
}

void player::take_start_place() {
    constexpr double lowest_lane = 675;
    if (in_room("Avenida")) y = lowest_lane;
    if (in_room("Avenida") && world.rodovia_mode == highway_mode::duel) {
        driving.engine = true;
        driving.automatic = 2;
        driving.kmh = 100, driving.rpm = 3000;
        driving.gear = speed_in(driving.gear_ratios[2], driving.build.rpm) < driving.kmh ? 4 : 3;
    }
    if (!race.race_burnout) return;
    if (in_room("Rua")) x = 0;
    if (in_room("Autodromo") && world.camp_correndo == -1) x = 350;
}

// --- Driving.

void player::step() {
    CarData* record = save.selected_car();
    if (!record) return;
    driving.min_rpm = idle_speed(*record);
    if (in_room("Garage")) complete_in_garage(*record);
}

// --- Drawing.

car_stance player::stance() const { return own_stance({save.carro, *save.selected_car(), driving, x, y}); }

void player::line_up_with_rival() {
    ai.ia_wheel_x = 0;
    lined_up_ = false;
}

void player::draw() {
    const CarData* record = save.selected_car();
    if (!record || race.perdeu_carro) return;
    if (in_room("Oficina") && (!workshop.vude_menu || workshop.vude_peca < 0)) return;
    if (in_room("Garage") && hub.menu_vehicles) draw_notice();
    if ((record->galpao && !team.emp_watch) || (record->patio && in_room("Garage"))) return;
    if (in_room("Cutsene_Rua")) draw_prologue();
    else draw_own(*record);
}

void player::draw_own(const CarData& record) {
    calculate_wheelie(driving, record, save.carro);
    bool races = in_any_room({"Rua", "Autodromo", "Praia"}) || online.online_race;
    if (races && !lined_up_ && !race.race_burnout && ai.ia_wheel_x) {
        x += ai.ia_wheel_x - stance().front.x;
        lined_up_ = true;
    }

    occupant driver{frontend.character == 1 ? sprite{"spr_mulher_cap"} : sprite{"spr_homem_cap"}, 1};
    if (desktop.cj) driver.picture = "spr_cj";
    if (desktop.seco) driver.picture = "spr_et";
    constexpr int run_screen = 2;
    bool drives = on_road() || (in_room("Dinamometro") && workshop.dyna_show == run_screen);
    car_stance at = draw_car({save.carro, record, driving, x, y, {&driver, drives ? 1u : 0u}});
    driving.wheel_x = at.front.x;
    driving.pos_farol_x = at.headlight.x, driving.pos_farol_y = at.headlight.y;
    draw_exhaust_fx(runs_along_body(record.escape) ? "Efeitos" : in_room("Avenida") ? "Efeitos2" : "Player");

    if (!driving.criar_borrachao) return;
    const placed_part& driven = record.tracao == front_drive ? at.front : at.rear;
    create<borrachao>(driven.x, driven.y + 50, "Borrachao");
    driving.criar_borrachao = false;
}

// With a friend beside the driver, until they have arrived.
void player::draw_prologue() {
    occupant both[] = {{"spr_player_c", 1, 25, 5}, {"spr_cabeludo_c", 0, 15, 10}};
    if (world.evento_natal) both[0].picture = "spr_papainoel", both[0].size = both[1].size = 0.25;
    draw_car_ia_RODOVIA({1, prologue_car(), driving, x, y, {both, story.cutsene == 0 ? 2u : 0u}});
}

// Over a car that the player cannot have now. He can pay its way out of the police's lot.
void player::draw_notice() {
    CarData& record = *save.selected_car();
    if (!record.galpao && !record.patio) return;
    double fee = PatioValor(record);
    std::string text = record.galpao ? lent() + team.emp_nome : impounded() + number_text(fee);
    draw_text_outline(x, y, text, black, white, 2, {.v = valign::top});
    if (record.galpao || world.cash < fee) return;

    constexpr double below_text = 20, width = 220, height = 50;
    double top = y + text_height(text, {.face = &by_language(Montserrat_Italic)}) + below_text;
    box button{x - width / 2, top, x + width / 2, top + height};
    bool hovered = button.contains(pointer());
    fill_box(button, rgb(0, hovered ? 255 : 128, 0), 1, 12);
    draw_box(button, black, 1, 2, 12);
    draw_text_outline(x, top + height / 2, reclaim(), black, white, 2);
    if (!hovered || !take(key::left_click)) return;
    world.cash -= fee;
    record.patio = 0;
    play_audio("snd_money_judge");
}

}  // namespace tavrelo
