#include "world/velkaro.h"

#include <map>

#include "frontend/state.h"

namespace tavrelo {

namespace {

const object_kind<velkaro> kind{"velkaro"};

std::multimap<turn, std::function<std::unique_ptr<world_part>()>>& kinds_of_parts() {
    static std::multimap<turn, std::function<std::unique_ptr<world_part>()>> kinds;
    return kinds;
}

}  // namespace

void register_world_part(turn when, std::function<std::unique_ptr<world_part>()> make) {
    kinds_of_parts().emplace(when, std::move(make));
}

void velkaro::created() {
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

void velkaro::room_ended() {
    for (auto& each : parts_) each.part->room_ended();
}

}  // namespace tavrelo
