// Sounds that follow an engine. They are never pitched to its speed: a sweep goes through all speeds, and is played
// from the place that fits. Two voices take turns, so that each jump happens on the one that is not heard.
#pragma once
#include <utility>

#include "engine/audio.h"

namespace tavrelo {

// A sound that goes round silently for as long as this lives, and is faded in and out.
class sound_loop {
  public:
    explicit sound_loop(sound what) : voice_{play(what, {.loop = true, .gain = 0, .priority = 1})} {}
    sound_loop(sound_loop&& other) : voice_{std::exchange(other.voice_, -1)} {}
    ~sound_loop() { stop(voice_); }

    void fade_to(double gain);  // once a frame
    voice playing() const { return voice_; }

  private:
    voice voice_;
};

class sweep {
  public:
    enum direction { rising, falling };
    explicit sweep(sound what, direction way = rising);

    // Once a frame while it is wanted, with the share of the highest speed: eight times a second the voices change.
    void follow(double speed);
    void hurry() { last_seek_time_ = 0; }  // they do at the next call
    void fade_to(double gain);             // once a frame
    void set_pitch(double pitch);

  private:
    sound_loop voices_[2];
    int current_channel_ = 0;
    double second_ = 0;  // share of the second voice in the power that is heard
    double gain_ = 0;
    double length_;  // s
    direction way_;
    double last_seek_time_ = 0;  // ms
};

// The engine speed that is heard: it comes a little late, and swings at the limiter.
class heard_rpm {
  public:
    double follow(double rpm, double limit);  // once a frame; gives its share of the limit

  private:
    double rpm_ = 0;
    double corte_timer_ = 0;
    bool corte_toggle_ = false;
};

double sound_limit(double rev_limit);  // the end of a sweep lies a little below it

}  // namespace tavrelo
