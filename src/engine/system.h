// What the game asks of the machine: time, date, language, memory, screen.
#pragma once
#include <string>

namespace tavrelo {

double now_us();  // microseconds since the start
double now_ms();
void set_now(double us);  // for tests: time stands still there; below 0 it runs again

struct calendar_date {
    int year, month, day;  // month and day from 1
};
calendar_date today();
void set_today(calendar_date date);  // for tests; {} goes back to the real date

std::string system_language();  // "pt"; two small letters, empty when unknown
void set_system_language(std::string code);
int device_get_total_ram_mb();
int device_get_screen_hz();  // Hz of the screen, 60 when unknown

void fit_heap_to_drawing();  // once, before the first picture
void give_heap_back();       // what is free in it; too slow for every frame

}  // namespace tavrelo
