// Starting the engine, stopping it, and stalling it.
#include "car/engine_sounds.h"
#include "car/stages.h"
#include "engine/room.h"
#include "frame/sounds.h"
#include "places/state.h"

namespace tavrelo {

namespace {

// Bigger engines come up sooner, and every one has by the time that its starter is through.
void crank(car_state& car, sound starter) {
    car.starting_engine = true;
    // The first call plays the starter and notes it. Once that sound has ended, the revs jump to
    // idle, so turn_key() tries to catch in the same frame.
    if (!is_playing(starter)) {
        if (car._starting_sound) car.rpm = car.min_rpm;
        else play_audio(starter), car._starting_sound = true;
    }
    if (!car.key_clutch) car.gear = 0;
    glide(car.rpm, car.min_rpm, 0.025 * car.litros);
}

void try_to_catch(car_state& car, const CarData& record, sound starter) {
    car.starting_engine = false;
    if (has_fuel_to_start(record)) {
        car.rpm = car.min_rpm;
        car.engine = true;
        play_audio(GetStart(record.motor));
        stop(starter);
    } else {
        play_audio(starter);
        // Without fuel this blocks further cranking until the key is let go.
        car.shutdown_engine = true;
    }
}

}  // namespace

// Leaves revs and gear alone; the callers set them.
void stop_engine(car_state& car, const CarData& record) {
    car.engine = car._starting_sound = false;
    if (sound dying = GetShutdown(record.motor); !is_playing(dying)) play_audio(dying);
}

void turn_key(car_state& car, const CarData& record) {
    const sound starter = GetStarting(record.motor);
    bool at_pump = in_room("Posto") || places.posto_menu;
    if (car.key_engine && !car.engine && !car.shutdown_engine && !car.quebrado && !at_pump) crank(car, starter);
    if (car.key_engine2 && car.engine) {
        stop_engine(car, record);
        // With the start key still held, the engine would otherwise crank again at once.
        car.starting_engine = false, car.shutdown_engine = true;
        car.rpm = 0;
    }
    if (!car.key_engine && (car.starting_engine || car.shutdown_engine)) {
        stop(starter);
        car.shutdown_engine = false;
    }
    // Gliding slows near its goal, so 25 below idle is close enough. This stands before the next
    // line so that a key released in this very frame can still catch.
    if (car.starting_engine && car.rpm >= car.min_rpm - 25) try_to_catch(car, record, starter);
    if (car.starting_engine && !car.key_engine) car.starting_engine = car._starting_sound = false;
}

// In too high a gear for the speed, without the clutch.
void stall(car_state& car, const CarData& record) {
    if (car.key_clutch2 || record.at != 0 || in_room("Dinamometro")) return;
    // Second gear at 1000 rpm and 8 km/h stalls, but at 3 km/h it does not; third and above stall
    // there too.
    bool crawls = car.gear > 1 && car.rpm <= 1050 && car.kmh >= 5 && car.kmh <= 10;
    bool chokes = car.gear >= 3 && car.rpm <= 1350 && car.kmh <= 15;
    if (!crawls && !chokes) return;
    stop_engine(car, record);
    car.gear = 0, car.rpm = 0;
}

}  // namespace tavrelo
