// The land beside the highway, and its wind. Its layers are scrolled by the player's car (player/highway.h).
#include <string>
#include <vector>

#include "car/physics.h"
#include "engine/audio.h"
#include "engine/room.h"
#include "frontend/state.h"
#include "places/roadside.h"
#include "player/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

struct rodovia : backdrop {};  // the mountains, too far away to move
const object_kind<rodovia> mountains_kind{"rodovia"};

// From these speeds on, km/h, a layer rushes past as streaks: it has a second picture for that. The nearest go first.
constexpr struct {
    const char* layer;
    double smeared_from = 0;  // 0 never
} layers[] = {{"Backgrounds"}, {"Campos"},          {"Arvores", 260}, {"ArvoresF", 210}, {"Ceu"},
              {"Ceu2", 190},   {"ArvoresF_1", 170}, {"Rua", 150},     {"Mureta", 90}};

struct highway_scenery : object {
    struct pictures {
        const char* of;
        double smeared_from;
        sprite sharp, smeared;
    };
    std::vector<pictures> changing;
    voice rush = -1;

    void room_started() override {
        for (auto& [name, from] : layers) {
            room_layer* layer = find_layer(name);
            if (!layer) continue;
            layer->frame = world.night;
            if (from)
                changing.push_back(
                    {name, from, layer->background, sprite::named(std::string{layer->background.name()} + "_fast")});
        }
    }

    void end_step() override {
        constexpr double slack = 10;  // km/h: a change of gear must not make it flicker
        for (auto& each : changing) {
            if (driving.kmh >= each.smeared_from) find_layer(each.of)->background = each.smeared;
            if (driving.kmh < each.smeared_from - slack) find_layer(each.of)->background = each.sharp;
        }
        blow();
    }

    // The air gets louder and higher with the speed.
    void blow() {
        const double force = frontend.esc ? 0 : share((driving.kmh - 60) / 280);
        if (!is_playing(rush)) rush = play("snd_vento", {.loop = true, .gain = 0});
        set_gain(rush, force * force * frontend.audio, 100);
        set_pitch(rush, 0.7 + 0.7 * force);
    }

    void removed() override { stop(rush); }
};
const object_kind<highway_scenery> kind{"highway_scenery"};

}  // namespace

}  // namespace tavrelo
