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
} doors[] = {{'1', "Autodromo"},   {'2', "Rua"},        {'3', "Garage"},     {'4', "Start"},
             {'5', "Cidade"},      {'6', "FerroVelho"}, {'7', "Quorbin"},    {'8', "Oficina"},
             {'9', "Cutsene_Rua"}, {'Z', "Praia"},      {'X', "History_Rua"}};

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
