// Words that show for a moment and fade: what a dart was worth, whose turn it is, how a game has ended.
#pragma once
#include <string_view>

#include "engine/object.h"

namespace tavrelo {

struct fading_words : object {
    explicit fading_words(double fade) : _fade{fade} {}

    double _alphaalert = 1;  // opacity

    void step() override;

  protected:
    void write(point at, std::string_view text, color fill, double scale) const;  // from draw_screen()

  private:
    double _fade;  // a frame
};

// Rises from where a dart has landed.
struct dardos_info_object : fading_words {
    dardos_info_object() : fading_words{0.025} {}

    int _number = 0;

    void step() override;
    void draw_screen() override;
};

// Whose turn it is in darts.
struct dardos_info_2 : fading_words {
    dardos_info_2() : fading_words{0.025} {}

    enum message { your_turn = 1, opponents_turn };
    message _type = your_turn;

    void draw_screen() override;
};

// In the lower right corner, for 100 frames. Darts and pool wait for it to go.
struct dardos_info_3 : fading_words {
    dardos_info_3() : fading_words{0.01} {}

    enum message { won = 3, lost, goal, practice_over, no_money };
    message _type = won;

    void draw_screen() override;
};
void show_toast(dardos_info_3::message what);

}  // namespace tavrelo
