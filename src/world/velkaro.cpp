#include "world/velkaro.h"

#include <map>
#include <utility>

#include "ai/state.h"
#include "catalogue/original_engines.h"
#include "engine/game.h"
#include "engine/room.h"
#include "frame/screens.h"
#include "frontend/state.h"
#include "places/state.h"
#include "player/state.h"
#include "race/state.h"
#include "save/state.h"
#include "story/rooms.h"
#include "story/state.h"
#include "world/clock.h"

namespace tavrelo {

namespace {

const object_kind<velkaro> kind{"velkaro"};

std::multimap<turn, std::function<std::unique_ptr<world_part>()>>& kinds_of_parts() {
    static std::multimap<turn, std::function<std::unique_ptr<world_part>()>> kinds;
    return kinds;
}

// What the room before has left open or running ends here.
void start_afresh() {
    close_screens();
    driving.engine = false;
    driving.kmh = driving.hspd = driving.rpm = driving.turbo_pressure = 0;
    driving.phone = 0;
    driving.radar_feedback = 0;
    race.showtime = before_start;
    race._show_time = waiting_at_line;
    race.drag_ui = race.stopnow = race.x_alert = false;
    race.lose = race.perdeu_carro = 0;
    ai.fuga = 0;
    ai.radar_multa = false;
    ai.touge_countage = 0;
    world.patro_verify = 0;
    story.cutsene = story.h_gogogo = 0;
    story.h_delay = 0;
    if (in_any_room({"Garage", "Menu", "Autodromo", "Cidade"})) world.evento_natal = 0;
    if (in_any_room({"Garage", "Cidade"})) {
        story.h_mission = 0;
        race.total_moral_camp = 0;
        world.camp_correndo = -1;
    }
}

void apply_settings() {
    // The start-up, which is yet to come in its room, would undo it.
    if (definiu_idioma != -1 && !in_room("Start")) frontend.idioma = std::exchange(definiu_idioma, -1);
    set_frame_rate(frontend.game_fps);
}

// Once per start of the game, as soon as there are cars.
void repair_engines() {
    if (world.everify || !in_room("Garage") || save.vehicles.empty()) return;
    EmergencyFixEngines();
    InitializeMissingEngines();
    world.everify = 1;
}

// One door away from the garage. There its pictures are at hand, so that the player comes home at once.
bool next_to_garage() { return in_any_room({"Menu", "Computer", "Cidade"}); }
constexpr const char* garage_pictures[] = {"garage", "driving", "wheels"};

}  // namespace

void register_world_part(turn when, std::function<std::unique_ptr<world_part>()> make) {
    kinds_of_parts().emplace(when, std::move(make));
}

void velkaro::created() {
    start_afresh();
    apply_settings();
    repair_engines();
    world.night = places.noite = is_night() || in_story();
    if (in_any_room({"Dardos", "Sinuca", "Fliperama"})) world.room_previous = room_name();
    if (!in_room("Rua")) race.rua_selecionou = set_up_done;
    hold_group("shared");  // a panel may open at any moment
    if (next_to_garage())
        for (auto* group : garage_pictures) hold_group(group);
    for (auto& [when, make] : kinds_of_parts()) parts_.push_back({when, make()});
}

void velkaro::begin_step() {
    for (auto& each : parts_) each.part->begin_step();
}

void velkaro::step() {
    for (auto& each : parts_) each.part->step();
}

void velkaro::draw() {
    for (auto& each : parts_)
        if (each.when < turn::first_with_character || frontend.criou_personagem) each.part->draw();
}

void velkaro::draw_screen() {
    for (auto& each : parts_) each.part->draw_screen();
}

void velkaro::answered(const answer& reply) {
    for (auto& each : parts_) each.part->answered(reply);
}

void velkaro::room_ended() {
    for (auto& each : parts_) each.part->room_ended();
    release_group("shared");
    if (next_to_garage())
        for (auto* group : garage_pictures) release_group(group);
}

}  // namespace tavrelo
