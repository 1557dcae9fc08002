#include "engine/system.h"

#include <SDL.h>
#if __has_include(<malloc.h>)
#include <malloc.h>
#endif

#include <chrono>
#include <ctime>
#include <optional>

namespace tavrelo {

namespace {

const auto start = std::chrono::steady_clock::now();
double chosen_now = -1;
calendar_date chosen_date{};
std::optional<std::string> chosen_language;

}  // namespace

double now_us() {
    if (chosen_now >= 0) return chosen_now;
    return std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - start).count();
}
double now_ms() { return now_us() / 1000; }
void set_now(double us) { chosen_now = us; }

calendar_date today() {
    if (chosen_date.year) return chosen_date;
    std::time_t now = std::time(nullptr);
    std::tm local{};
    localtime_r(&now, &local);
    return {local.tm_year + 1900, local.tm_mon + 1, local.tm_mday};
}

void set_today(calendar_date date) { chosen_date = date; }

std::string system_language() {
    if (chosen_language) return *chosen_language;
    std::string code;
    if (SDL_Locale* locales = SDL_GetPreferredLocales()) {
        if (locales->language) code = locales->language;
        SDL_free(locales);
    }
    return code.substr(0, 2);
}

void set_system_language(std::string code) { chosen_language = std::move(code); }

int device_get_total_ram_mb() { return SDL_GetSystemRAM(); }

int device_get_screen_hz() {
    SDL_DisplayMode mode{};
    if (SDL_GetCurrentDisplayMode(0, &mode) || mode.refresh_rate <= 0) return 60;
    return mode.refresh_rate;
}

// Pixels come and go in large blocks. Left to itself, the heap would keep them, and grow from room to room. What a
// frame takes and frees, some MB without a graphics card, it must keep: else every frame waits for the system's fresh
// pages.
void fit_heap_to_drawing() {
#ifdef __GLIBC__
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    mallopt(M_TRIM_THRESHOLD, 16 << 20);
#endif
}

void give_heap_back() {
#ifdef __GLIBC__
    malloc_trim(0);
#endif
}

}  // namespace tavrelo
