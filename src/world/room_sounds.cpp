// What each place sounds like: its music, which comes and goes gently, and the noises that belong to it.
#include <algorithm>
#include <array>

#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/sounds.h"
#include "frontend/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

using some_rooms = std::array<std::string_view, 4>;
bool in_one_of(const some_rooms& rooms) { return std::ranges::count(rooms, room_name()); }

constexpr double coming = 1050, going = 150;  // ms

// Two pieces that take turns as chance has it.
struct room_music {
    some_rooms rooms;
    std::array<sound, 2> tracks;
};
constexpr room_music all_music[] = {
    {{"Oficina"_room, "Dinamometro"_room}, {"msc_ofm_1", "msc_ofm_2"}},
    {{"Bar"_room, "Dardos"_room, "Fliperama"_room, "Sinuca"_room}, {"msc_bar_1", "msc_bar_2"}},
    {{"Garage"_room, "Computer"_room}, {"msc_garage_1", "msc_garage_2"}},
};

// Elsewhere it fades away.
struct room_noise {
    sound what;
    some_rooms rooms;
    double fade = going;    // ms
    bool by_itself = true;  // it plays there all the time; otherwise only when somebody starts it
};
constexpr room_noise all_noises[] = {
    {"snd_computer_run", {"Computer"_room}},
    {"snd_bar_ambience", {"Bar"_room, "Dardos"_room, "Fliperama"_room, "Sinuca"_room}},
    {"snd_mar", {"Praia"_room}},
    {"snd_torcida", {"Autodromo"_room, "Online_Autodromo"_room}, going, false},
    {"snd_sirene", {"Avenida"_room, "History_Rua"_room}, going, false},
    {"snd_introduction", {"Start"_room}, 500, false},
    {"snd_space_ambience", {"Fliperama"_room}, 250, false},
    {"snd_portao_ferro", {"Garage"_room, "Quorbin"_room}, 375, false},
};

struct room_sounds : world_part {
    bool music_came = false;

    void step() override {
        for (auto& music : all_music) keep_playing(music);
        for (auto& noise : all_noises) keep_playing(noise);
        // Who was talking to the player when he left cannot be heard in town.
        if (in_room("Cidade"))
            for (person* each : {&play_vude, &play_vezirori, &play_frentista, &play_roberval}) each->fade_away();
    }

    void keep_playing(const room_music& music) {
        double volume = frontend.music > 0.01 ? frontend.music : 0;
        auto now = std::ranges::find_if(music.tracks, [](sound track) { return is_playing(track); });
        if (!in_one_of(music.rooms) || volume == 0) {
            if (now != music.tracks.end()) fade_away(*now, going);
            return;
        }
        if (now == music.tracks.end()) {
            now = &random_of(music.tracks);
            // The first one comes slowly; when it has ended, the next one is simply there.
            set_gain(*now, music_came ? volume : 0);
            play(*now);
        }
        music_came = true;
        set_gain(*now, volume, coming);
    }

    static void keep_playing(const room_noise& noise) {
        if (!in_one_of(noise.rooms)) return fade_away(noise.what, noise.fade);
        if (!noise.by_itself) return;
        if (!is_playing(noise.what)) {
            set_gain(noise.what, 0);
            play(noise.what, {.loop = true});
        }
        set_gain(noise.what, frontend.audio, coming);
    }
};
const world_part_kind<room_sounds> kind{turn::room_sounds};

}  // namespace

}  // namespace tavrelo
