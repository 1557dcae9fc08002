// The screens of the gallery, and the player who opens them.
#pragma once
#include <functional>
#include <initializer_list>
#include <string>
#include <vector>

#include "../../tests/race/street.h"

namespace tavrelo {

// He is well into his career: two cars, money, a sponsor and a bag full of parts.
struct visitor : street {
    visitor(const std::string& room, int language, int hour);

    void wait(int frames = until_read);  // draws none of them
    void enter(std::string_view room);
    void enter() { enter(room_); }  // once more, after something has changed that the room asks for at its start

    void keys(std::initializer_list<button> which);
    void clicks(std::initializer_list<point> where);
    void choose(std::initializer_list<const char*> english_labels);  // throws when one is not there

  private:
    std::string room_;
};

struct screen {
    std::string room, name;
    std::function<void(visitor&)> open;
};
std::vector<screen> screens();

}  // namespace tavrelo
