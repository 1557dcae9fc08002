// Sound by name. Without a sound card, or in a test, everything works the same and is silent.
#pragma once
#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

#include "engine/files.h"

namespace tavrelo {

// sound snd_click = "snd_click"; a name without a sound plays nothing.
class sound {
  public:
    constexpr sound() = default;
    template <std::size_t length>
    consteval sound(const char (&name)[length]) : name_{name} {}
    // For names put together while the game runs. The name may be unknown: see exists().
    static sound named(std::string_view name);

    constexpr std::string_view name() const { return name_; }
    constexpr explicit operator bool() const { return !name_.empty(); }
    constexpr bool operator==(const sound&) const = default;
    bool exists() const;
    double length() const;  // seconds

  private:
    std::string_view name_;
};

// One playing of a sound, -1 none. Playings outlive rooms; numbers are never used again.
using voice = int;

struct playing {
    bool loop = false;
    double gain = 1;  // of this playing; the sound's own gain multiplies it
    double pitch = 1;
    int priority = 0;  // the lowest goes first when too many sound at once
};
voice play(sound what, const playing& how = {});

void stop(sound what);  // all its playings
void stop(voice which);
bool is_playing(sound what);  // also at gain 0
bool is_playing(voice which);
std::vector<std::string> audible_sounds();  // names of what plays with a gain above 0, oldest first

// Gains glide to their goal over some milliseconds; asking again for the same goal does not begin anew.
void set_gain(sound what, double gain, double glide_ms = 0);  // also of what plays already
void set_gain(voice which, double gain, double glide_ms = 0);
double gain_of(sound what);
double gain_of(voice which);

void set_pitch(voice which, double pitch);
void set_position(voice which, double seconds);
double position_of(voice which);

void pause_sounds(bool paused);  // the window lost the focus

// The engine calls these. What is silent keeps time all the same: sounds end, loops go round.
void start_audio(bool silent, const std::string& folder = asset_path("sounds"));
void update_audio(double seconds);  // since the last call: glides, streams, voices that ended
void end_audio();

// For tests: instead of a sound card, update_audio renders 48 kHz stereo, both channels in turn, into heard_sound().
void start_audio_in_memory(const std::string& folder);
const std::vector<float>& heard_sound();  // of the last update

}  // namespace tavrelo
