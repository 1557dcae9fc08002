// People who mumble in Portuguese: the melody and the vowels of a sentence carry the feeling, in every language alike.
#pragma once
#include <string>
#include <string_view>

#include "samples.h"

namespace tavrelo::sound_maker {

struct throat {
    double pitch = 110;  // Hz, when calm
    double size = 1;     // of the head: 0.8 a child .. 1.3 a giant
    double pace = 1;
    double melody = 1;    // how far the pitch moves
    double breath = 0.2;  // 0 clear .. 1 a whisper
    double rough = 0.1;   // 0 smooth .. 1 hoarse
    double nose = 0;      // 0 .. 1 speaks through it
    double effort = 0.5;  // 0 soft .. 1 pressed
    double clear = 0.8;   // how far the mouth moves: 0.5 mumbles, 1 speaks well
};

// The moods: calm, happy, excited, shout, grumpy, sad, sly, tired, ask. Throws std::runtime_error for others.
samples speak(const throat& who, std::string_view mood, std::string_view text, std::uint32_t seed);

}  // namespace tavrelo::sound_maker
