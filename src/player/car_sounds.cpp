/*
 * Gives a car four sound objects, which look up its record in every step and remove themselves
 * once there is none. The engine fades between three sounds, for pulling, falling revs and idle.
 * Gearbox, boost and nitrous share one follow() and answer which sound to play, how loud and at
 * what pitch. Revs, keys and gear come from the global driving state, and the volume from the
 * audio option, so the four need nothing from each other.
 */
#include "player/car_sounds.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "ai/state.h"
#include "car/engine_sounds.h"
#include "car/physics.h"
#include "car/sweep.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frontend/state.h"
#include "player/state.h"
#include "race/state.h"
#include "story/rooms.h"

namespace tavrelo {

namespace {

struct car_sound : object {
    ref<driven_car> car;

    void draw() override {}
    void step() override {
        const CarData* record = car ? car->record() : nullptr;
        if (record) follow(*record);
        else remove();
    }
    virtual void follow(const CarData& record) = 0;
};

struct audio_engine : car_sound {
    struct channels {
        sweep acell, decell;
        sound_loop idle;
    };
    std::optional<channels> sounds;
    double motor = 0;  // that they belong to
    double current_rpm = 0;
    bool corte_toggle = false;

    // In the garage cars come and go with every turn of the selector: theirs are only loaded for a start.
    void load(const CarData& record) {
        constexpr double story_engine = 15;
        double wanted = in_story() ? story_engine : record.motor;
        bool soon = !in_room("Garage") || driving.engine || driving.starting_engine;
        // A return here keeps whatever is loaded, even another car's set, and may leave sounds
        // empty, which follow() has to check.
        if (!soon || (sounds && motor == wanted)) return;
        motor = wanted;
        EngineSoundSet set = GetRonco(motor);
        // emplace() gets its arguments built before it destroys the old value, so without the
        // reset the old and the new set would exist side by side for a moment.
        sounds.reset();
        sounds.emplace(sweep{set.acell}, sweep{set.decell, sweep::falling}, sound_loop{set.idle});
        current_rpm = driving.rpm;
    }

    // At the limiter it stutters. Gives the share of the gain that is left in this frame.
    double follow_rpm(double limit) {
        // From 100 below the limit the heard revs glide up to it. With a limit of 7000 they reach
        // 6995, are set to 7000 for a frame, then drop to 6090 at 0.6 of the gain, and must glide
        // up again before the next cut.
        bool limited = driving.rpm >= limit - 100;
        if (limited && current_rpm >= limit - 5) {
            corte_toggle = !corte_toggle;
            current_rpm = corte_toggle ? limit : 0.87 * limit;
            sounds->acell.hurry();
            return corte_toggle ? 1 : 0.6;
        }
        if (limited) glide(current_rpm, limit, 0.08);
        else glide(current_rpm, bounded(driving.rpm, driving.min_rpm, limit), 0.07);
        return 1;
    }

    void follow(const CarData& record) override {
        load(record);
        if (!sounds) return;
        const double rpm = driving.rpm, idle = driving.min_rpm;
        const double limit = in_room("History_Rua") ? rev_limit(record) : sound_limit(rev_limit(record));
        double gain = share(frontend.audio);
        // The smaller rise wins: 0.1 becomes 0.14 and 1 becomes 1.2, while 0 stays silent.
        if (!in_story() && record.escape > 0) gain = std::min(gain + 0.2, gain * 1.4);  // the option turns it down, too

        bool lumpy = driving.build.comando == graduated_cam && rpm <= idle + 600;  // it has no calm idle
        bool idles = !lumpy && rpm <= idle;
        // A lumpy engine counts as pulling even without throttle, so idle and falling revs stay
        // silent. What neither pulls nor idles gets the sound of falling revs.
        bool pulls = lumpy || (!idles && driving.key_up && driving.clutch == 0);
        // The gain grows with the revs, up to 1.75 times at the limit, but never beyond 1.2.
        if (pulls) gain = std::min(gain * (1 + 0.75 * share((rpm - idle) / (limit - idle))), 1.2);
        if (lumpy) gain *= bounded(rpm / 700, 0.15, 1);
        gain *= follow_rpm(limit);
        // Muting comes after follow_rpm(), so that the heard revs keep up while nothing is heard
        // and are right when the sound returns.
        if (!driving.engine || frontend.esc || record.patio) gain = 0;

        // While the engine idles neither of the two is wanted, and both fade to 0.
        for (auto [which, wanted] : {std::pair{&sounds->acell, pulls}, {&sounds->decell, !pulls && !idles}}) {
            if (wanted) which->follow(current_rpm / limit);
            else which->hurry();
            which->fade_to(wanted ? gain : 0);
        }
        sounds->idle.fade_to(idles ? gain : 0);
    }
};

// Of a part that not every car has.
struct part_sound : car_sound {
    // An empty `what` drops the sound altogether. With `heard` false it stays loaded, keeps
    // following the revs and only fades to 0.
    struct voicing {
        sound what;  // none: the car lacks the part
        bool heard = true;
        bool muffled = false;
        double gain = 1;
    };
    virtual voicing voice_of(const CarData& record) const = 0;
    virtual double pitch_at(double /*speed*/) const { return 1; }

    std::optional<sweep> sounds;
    sound playing;
    heard_rpm rpm;
    double current_pitch = 1;

    void follow(const CarData& record) override {
        voicing now = voice_of(record);
        if (in_room("Garage") && !driving.engine) now.what = {};
        // This must be compared before playing is overwritten: a car that swaps turbo for
        // supercharger needs a new sweep, not the old one.
        if (now.what != playing) sounds.reset();
        playing = now.what;
        if (!playing) return;
        if (!sounds) sounds.emplace(playing);

        double speed = rpm.follow(driving.rpm, sound_limit(rev_limit(record)));
        sounds->follow(speed);
        bool runs = driving.engine && !frontend.esc && race.showtime != finished && !ai.radar_multa;
        double gain = runs && now.heard ? share(frontend.audio) * now.gain : 0;
        // A supercharger at full volume has a gain of 1.2, and 0.18 once the throttle is released.
        sounds->fade_to(now.muffled ? gain * 0.15 : gain);
        glide(current_pitch, pitch_at(speed), 0.08);
        sounds->set_pitch(current_pitch);
    }

    static bool above_idle() { return driving.rpm > driving.min_rpm + 200; }
};

// Gears of the player's own are cut straight.
struct audio_cambio : part_sound {
    voicing voice_of(const CarData& record) const override {
        if (record.cambio_mod <= 0 && !in_room("History_Rua")) return {};
        // Standing or creeping up to 5 km/h it is silent, but in reverse it is heard from the
        // first movement.
        return {"snd_transmission", above_idle() && (driving.kmh < 0 || driving.kmh > 5), !driving.key_up};
    }
    // Each gear sweeps a band of its own, higher than the one before.
    double pitch_at(double speed) const override {
        // With six gears a band is 0.12 wide: first gear runs from 0.8 to 0.92, sixth from 1.28 to
        // 1.4. The lower bound of 1 keeps a single gear from dividing by zero.
        double steps = std::max(driving.max_gears() - 1, 1), band = 0.6 / steps;
        return 0.8 + std::pow(share((driving.gear - 1) / steps), 0.85) * (0.6 - band) + std::pow(speed, 0.75) * band;
    }
};

struct audio_turbo : part_sound {
    voicing voice_of(const CarData& record) const override {
        if (record.turbo <= 0) return {};
        bool blower = is_supercharger(record.turbo);
        // Only the supercharger is muffled without throttle; a turbo keeps its gain for as long as
        // there is pressure.
        return {blower ? sound{"snd_supercharged"} : sound{"snd_turbo"}, above_idle() && driving.turbo_pressure > 0.1,
                blower && !driving.key_up, 1.2};
    }
    double pitch_at(double speed) const override {
        // follow() has set playing before it asks for the pitch, so this already sees the sound of
        // this frame.
        return lerp(0.82, playing == sound{"snd_supercharged"} ? 1.35 : 2, std::pow(speed, 0.75));
    }
};

struct audio_nitrous : part_sound {
    voicing voice_of(const CarData& record) const override {
        if (record.nitro == 0 || record.nitro_capacity <= 0) return {};
        return {"snd_nitrous", driving.key_nitrous};
    }
};

}  // namespace

void add_sounds_of(driven_car& car) {
    if (in_any_room({"Oficina", "Posto"})) return;  // no engine runs there
    create<audio_engine>(0, 0, "System").car = &car;
    create<audio_cambio>(0, 0, "System").car = &car;
    create<audio_turbo>(0, 0, "System").car = &car;
    create<audio_nitrous>(0, 0, "System").car = &car;
}

}  // namespace tavrelo
