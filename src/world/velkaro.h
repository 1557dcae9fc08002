// The world director. One stands in nearly every room: it gives the room a fresh start, and then only runs its parts,
// each a small struct of its own, in the order of `turn`.
//
//     // The weekly rent.
//     struct rent : world_part {
//         void step() override;
//     };
//     const world_part_kind<rent> kind{turn::rent};  // that is all it takes to be run
#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "engine/object.h"

namespace tavrelo {

// Later ones see what earlier ones changed in the same frame, and lie on top of them.
enum class turn {
    // What keeps the world going.
    developer_keys,
    pulses,
    room_sounds,
    garage,
    calendar_days,
    highway,
    beach,
    team,
    livery_check,
    achievements,
    cloud_restore,
    input_guard,

    // What lies over a room.
    new_game_question,
    credits,
    key_bindings,
    first_with_character,  // what follows needs the player's character
    calendar = first_with_character,
    quick_list,
    quick_panels,
    time_and_save,
    corner_buttons,
    career,
    almanac,
    rent,
    bar_papers,
    no_vehicle,
    closed_place,
    highway_phone,
    tyre_pressure,
    mechanics_drawer,
    exit_question,
    fuel,

    // What is drawn on the canvas while the player drives.
    nitrous_tint,
    notices,
    developer_overlays,
    driving_display,
    highway_display,
};

// Made anew with every room, before the room's other objects. Handlers run when those of objects do.
struct world_part {
    virtual ~world_part() = default;
    virtual void begin_step() {}
    virtual void step() {}
    virtual void draw() {}  // in the room; screens read their input here
    virtual void draw_screen() {}
    virtual void answered(const answer&) {}  // every part hears what the director was answered
    virtual void room_ended() {}
};

void register_world_part(turn when, std::function<std::unique_ptr<world_part>()> make);

template <class Part>
struct world_part_kind {
    explicit world_part_kind(turn when) {
        register_world_part(when, [] { return std::make_unique<Part>(); });
    }
};

struct velkaro : object {
    void created() override;
    void begin_step() override;
    void step() override;
    void draw() override;
    void draw_screen() override;
    void answered(const answer& reply) override;
    void room_ended() override;

  private:
    struct running {
        turn when;
        std::unique_ptr<world_part> part;
    };
    std::vector<running> parts_;
};

}  // namespace tavrelo
