// One-shot sounds at the player's effects volume, and people who never talk over themselves.
#pragma once
#include <string_view>
#include <vector>

#include "engine/audio.h"

namespace tavrelo {

void play_audio(sound what, double gain = 1);  // also brings what already plays of it to the present volume
void play_audio_old(sound what);               // leaves that alone
void play_audio_vk(sound what);                // silent while the engine-management unit's screen is open

// One of the sounds called prefix1, prefix2 and so on.
sound numbered_sound(std::string_view prefix, int number);
void play_one_of(std::string_view prefix, int count);

void fade_away(sound what, double ms);     // every frame, until it has stopped
void loop_while(bool wanted, sound what);  // every frame; it fades when it is wanted no more

// Says a line, unless the person is speaking already: play_vude("snd_vude_fala_3").
class person {
  public:
    // The lines are sounds called prefix1, prefix2 and so on.
    person(const char* prefix, int lines) : prefix_{prefix}, count_{lines} {}
    void operator()(sound line);
    void one_of(int first, int last);  // of the lines with these numbers
    bool speaking();                   // the figure then moves its mouth
    void fade_away();

  private:
    const std::vector<sound>& lines();

    const char* prefix_;
    int count_;
    std::vector<sound> all_;
};

inline person play_vude{"snd_vude_fala_", 26};          // the mechanic
inline person play_vezirori{"snd_vezirori_fala_", 26};  // the bar's owner
inline person play_diduzuz{"snd_diduzuz_fala_", 10};
inline person play_frentista{"snd_frentista_", 13};  // the fuel attendant
inline person play_roberval{"snd_roberval_", 26};    // the junkyard's owner

}  // namespace tavrelo
