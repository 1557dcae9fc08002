// A text in the game's eight languages, in the order of frontend.idioma: pt, en, es, it, fr, zh, ru, ja.
#pragma once
#include <array>
#include <string>

#include "frontend/state.h"

namespace tavrelo {

// constexpr text8 accept_label{"ENTENDI", "ACCEPT", ...}; then accept_label() is the one that the player reads.
struct text8 {
    std::array<const char*, 8> in;

    template <class... Texts>
    constexpr text8(Texts... texts) : in{texts...} {
        static_assert(sizeof...(texts) == 8, "one text for each language");
    }
    const char* operator()() const { return in[frontend.idioma >= 0 && frontend.idioma < 8 ? frontend.idioma : 1]; }
};

}  // namespace tavrelo
