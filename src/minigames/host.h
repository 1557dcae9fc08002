// What stands around every fitting game: the veil, the instruction, CANCEL, the paid SKIP and the flash of the result.
//
// Money, car and bag change together in the frame of the result; the flash only tells of it. So whenever the game is
// saved or the room is left, either all of it has happened or nothing.
#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "engine/object.h"
#include "frame/question.h"
#include "minigames/game.h"

namespace tavrelo {

// For the item in a slot and the selected car.
void start_minigame(std::string_view key, int slot);

struct minigame_object : object {
    double value_skip = 0;  // what it costs to have the work done
    double mg_flash_t = 0;  // frames left of the result

    void created() override;
    void step() override;
    void draw() override {}
    void draw_screen() override;
    void removed() override;

  private:
    void mg_init();
    void play();
    void finish(double price);
    bool skip_offered() const;
    box skip_button() const;
    void draw_result() const;

    const game_kind* kind_ = nullptr;
    std::unique_ptr<fitting_game> game_;
    int car_ = -1;           // the one that the game began with: its place in the list,
    std::string plate_;      // and how it is known should the list change
    press_guard skipping_;   // costs, and asks nothing
    press_guard beginning_;  // the press that began it is no move, nor is its echo
};

}  // namespace tavrelo
