// What works the unit's pages: the mouse, a finger, or a gamepad whose focus stands for the pointer.
#pragma once
#include <array>
#include <optional>
#include <span>

#include "engine/geometry.h"

namespace tavrelo {

// Places are those of the pages: see ecu/controls.h.
class unit_pointer {
  public:
    // Before anybody else reads the input. `page` tells one page from another, each of which remembers its focus.
    static constexpr int pages = 12 * 5 * 3;
    void follow_pad(int page, std::span<const box> targets);
    void press_at(point button);  // for the keys that stand for a button of the page
    void rest();                  // while no page listens
    void wake() { vk_pad = true; }

    // While a page is drawn.
    point at() const;
    bool clicks(const box& zone);  // takes the press
    bool holds(const box& zone);   // since a press on this page
    void let_go() { holding_ = false; }

    bool vk_pad_on() const { return vk_pad; }
    const box* focus() const { return vk_pad ? focus_ : nullptr; }
    bool vk_up_held() const;
    bool vk_down_held() const;
    bool vk_left_pressed() const;
    bool vk_right_pressed() const;

  private:
    bool vk_click_pressed();
    bool vk_click_held() const;

    bool vk_pad = false;
    bool vk_click_p = false, vk_click_h = false;
    bool holding_ = false;
    const box* focus_ = nullptr;
    std::optional<point> button_;  // that a key presses in this frame
    std::array<int, pages> _nav_mem{};
};

}  // namespace tavrelo
