// Keys for developers, once the console of the in-game computer has let them in: straight into another room.
#include "computer/state.h"
#include "engine/input.h"
#include "engine/room.h"
#include "frame/screens.h"
#include "story/state.h"
#include "world/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

constexpr struct {
    button key;
    const char* room;
} doors[] = {{'1', "Autodromo"_room},   {'2', "Rua"_room},        {'3', "Garage"_room},     {'4', "Start"_room},
             {'5', "Cidade"_room},      {'6', "FerroVelho"_room}, {'7', "Quorbin"_room},    {'8', "Oficina"_room},
             {'9', "Cutsene_Rua"_room}, {'Z', "Praia"_room},      {'X', "History_Rua"_room}};

struct developer_keys : world_part {
    void step() override {
        if (!world.dev || editing_value()) return;
        for (auto& door : doors)
            if (take(door.key)) {
                if (door.key == 'X') story.h_mission = 4;
                go_to_room(door.room);
            }
        if (take('0')) world.dev = 0;
    }
};
const world_part_kind<developer_keys> kind{turn::developer_keys};

}  // namespace

}  // namespace tavrelo
