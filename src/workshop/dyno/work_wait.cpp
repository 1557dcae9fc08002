/*
 * Keeps the clock of the mechanic's work, plays his sounds and draws the dark screen with wrench,
 * countdown and bar. Time moves only in step(), which the owner has to call; draw() merely reads
 * it.
 */
#include "workshop/dyno/work_wait.h"

#include <fmt/format.h>

#include <cmath>

#include "frame/colours.h"
#include "frame/panel.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/value_bar.h"
#include "player/state.h"

namespace tavrelo {

work_wait::work_wait() { play_audio("snd_conserto_motor"); }
work_wait::~work_wait() { stop(sound{"snd_conserto_motor"}); }

void work_wait::step() {
    double before = _seconds;
    _seconds += frame.dt / 60;
    // True only in the step that crosses the mark, so a remark is heard once even if a long frame
    // jumps from 9.9 to 10.1.
    auto reaches = [&](double mark) { return before < mark && _seconds >= mark; };
    if (reaches(10)) play_vude("snd_vude_fala_10");
    if (!reaches(20)) return;
    if (_random_fala == 1) play_vude("snd_vude_fala_12");
    else play_vude(driving.dazauto == 1 ? sound{"snd_vude_fala_11"} : sound{"snd_vude_fala_13"});
}

void work_wait::draw(const text8& doing, const text8& done) const {
    auto [x, y] = middle_of_view();
    bool over = _seconds >= length;
    darken_view(1);
    // A wrench on its nut: a slow pull, and quickly back.
    double beat = over ? 0 : std::fmod(_seconds, 0.8) / 0.8, pull = beat < 0.75 ? beat / 0.75 : (1 - beat) / 0.25;
    // The wrench swings from 35 degrees to -10 in 0.6 seconds and back in 0.2.
    draw_sprite("spr_vude_wrench", 0, x - 60, y - 120, {.angle = 35 - 45 * pull});

    lettering how{.face = &by_language(Montserrat_Italic2), .width = 1100};
    draw_text_t_color(x, y, over ? done() : doing(), 0.9, 0.9, 0, over ? mint : cream, how);
    if (over) return;
    // Cut to whole seconds: 29.5 left reads 29s, and the last second reads 0s.
    draw_text_t_color(x, y + 62, fmt::format("{}s", int(length - _seconds)), 1.1, 1.1, 0, amber, how);
    draw_bar(box::around(x, y + 120, 420, 16), _seconds / length, amber, false);
}

}  // namespace tavrelo
