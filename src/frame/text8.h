// A text in the game's eight languages, in the order of frontend.idioma: pt, en, es, it, fr, zh, ru, ja.
#pragma once
#include <array>
#include <string>
#include <string_view>

#include "engine/system.h"
#include "frontend/state.h"

namespace tavrelo {

// The player's language in a row of eight texts.
inline int language() { return frontend.idioma >= 0 && frontend.idioma < tongue::count ? frontend.idioma : tongue::en; }

// constexpr text8 accept_label{"ENTENDI", "ACCEPT", ...}; then accept_label() is the one that the player reads.
struct text8 {
    std::array<const char*, tongue::count> in;

    template <class... Texts>
    constexpr text8(Texts... texts) requires(sizeof...(texts) == tongue::count)  // one for each language
        : in{texts...} {}
    const char* operator()() const { return in[language()]; }
};

constexpr text8 everywhere(const char* text) { return {text, text, text, text, text, text, text, text}; }

// "Motor: AE16B4". French sets a blank before the colon, Chinese and Japanese have a wide one.
inline std::string labelled(std::string_view label, std::string_view value) {
    constexpr text8 colon{": ", ": ", ": ", ": ", " : ", "：", ": ", "："};
    return std::string{label} + colon() + std::string{value};
}

// The player's language as the system knows it, English when the game does not speak it.
inline int language_of_system() {
    constexpr text8 codes{"pt", "en", "es", "it", "fr", "zh", "ru", "ja"};
    for (int i = 0; i < tongue::count; i++)
        if (system_language() == codes.in[i]) return i;
    return tongue::en;
}

}  // namespace tavrelo
