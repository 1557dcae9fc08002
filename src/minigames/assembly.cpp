/*
 * Moves loose parts by mouse or stick and runs the timing bar for games of assembly. A press goes
 * through hand::pick(), carry() then follows the pointer each frame and hands the part back on
 * release, and the calling game decides between seat() and put_back() or go_home(). A stick moves
 * a part through steer() instead, and the dragged flag keeps both from moving it at once. The
 * timing bar is separate: start(), then run() once a frame until a press ends it.
 */
#include "minigames/assembly.h"

#include <cmath>
#include <utility>

#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/panel.h"
#include "frame/text.h"

namespace tavrelo {

namespace {

constexpr text8 click_in_green{"Clique quando o cursor estiver no verde!",     "Click when the cursor is in the green!",
                               "¡Haz clic cuando el cursor esté en el verde!", "Clicca quando il cursore è sul verde!",
                               "Cliquez quand le curseur est dans le vert !",  "光标进入绿色区域时点击！",
                               "Нажмите, когда курсор будет на зелёном!",      "カーソルが緑に入ったらクリック！"};
constexpr text8 try_again{"Tente novamente!", "Try again!", "¡Inténtalo de nuevo!", "Riprova!",
                          "Réessayez !",      "再试一次！", "Попробуйте ещё раз!",  "もう一度！"};

constexpr double zone_width = 0.22;

}  // namespace

point stick::push() const {
    constexpr double speed = 5;
    // The dead zone holds when both axes are inside it. With x at 0.1 and y at 0.5 both count,
    // giving a push of 0.5 and 2.5 px.
    if (std::abs(axis(x)) <= dead_zone && std::abs(axis(y)) <= dead_zone) return {};
    return {speed * axis(x), speed * axis(y)};
}

// Both shoulders in the same frame cancel out to 0.
int take_shoulders() { return take(pad::right_shoulder) - take(pad::left_shoulder); }

// --- Parts.

box loose_part::bounds() const {
    constexpr double finger = 56;
    double width = picture.width() * scale, height = picture.height() * scale;
    // The box is centred on the drawn picture, not on `at`, since the origin may lie off centre. A
    // picture drawn 20 px wide still gets 56 px to be hit.
    return box::around(at.x - picture.origin_x() * scale + width / 2, at.y - picture.origin_y() * scale + height / 2,
                       std::max(width, finger), std::max(height, finger));
}

bool loose_part::within(double reach, point target) const {
    return std::hypot(at.x - target.x, at.y - target.y) <= reach;
}

bool loose_part::steer(const stick& by) {
    if (dragged || seated) return false;
    point push = by.push();
    // Returns true once, in the first frame at rest after a push; that is the caller's sign that
    // the part has been let go.
    if (push.x == 0 && push.y == 0) return std::exchange(steered, false);
    at = {std::clamp(at.x + push.x, 0.0, canvas_width), std::clamp(at.y + push.y, 0.0, canvas_height)};
    steered = true;
    return false;
}

void loose_part::seat(point place) { at = place, seated = true; }
void loose_part::go_home() { at = home, seated = false; }

void loose_part::draw(double alpha, color tint, int frame) const {
    double lifted = seated ? 2 : dragged || steered ? 12 : 5;  // px that its shadow falls
    draw_silhouette(picture, frame, at.x - lifted, at.y + lifted,
                    {.xscale = scale, .yscale = scale, .tint = ink, .alpha = 0.35 * alpha});
    draw_sprite(picture, frame, at.x, at.y, {.xscale = scale, .yscale = scale, .tint = tint, .alpha = alpha});
}

void loose_part::draw_hint(const stick& by) const {
    if (!seated) draw_pad_hint(by.hint, {bounds().right + 12, bounds().middle().y});
}

// --- The hand.

bool hand::pick(loose_part& part) {
    point at = canvas_pointer();
    // The click is taken last, so a press that misses this part is left for others to take.
    if (part_ || !part.bounds().contains(at) || !take(key::left_click)) return false;
    part_ = &part;
    // Picking up a seated part frees it again.
    part.dragged = true, part.steered = part.seated = false;
    // Keeps the grabbed spot under the pointer, so the part does not jump to centre itself there.
    offset_ = {part.at.x - at.x, part.at.y - at.y};
    return true;
}

loose_part* hand::carry() {
    if (!part_) return nullptr;
    point at = canvas_pointer();
    part_->at = {std::clamp(at.x + offset_.x, 0.0, canvas_width), std::clamp(at.y + offset_.y, 0.0, canvas_height)};
    // Null covers both an empty hand and a part still being carried; the part itself comes back in
    // the one frame of its release, when the hand is emptied.
    if (held(key::left_click)) return nullptr;
    part_->dragged = false;
    return std::exchange(part_, nullptr);
}

void hand::put_back() {
    if (!part_) return;
    part_->dragged = false;
    std::exchange(part_, nullptr)->go_home();
}

// --- The timing bar.

void timing_bar::start() {
    *this = {};
    active_ = true;
    // The zone is 0.22 wide, so even from 0.77 it ends at 0.99, inside the bar.
    zone_ = random_real(0.05, 0.77);
}

timing_bar::result timing_bar::run(double step) {
    cursor_ = std::clamp(cursor_ + step * direction_, 0.0, 1.0);
    // The clamp lands exactly on 0 or 1, which makes these comparisons with == reliable.
    if (cursor_ == 1) direction_ = -1;
    if (cursor_ == 0) direction_ = 1;
    if (!take_any({key::left_click, key::space, pad::a})) return none;
    active_ = false;
    // Both edges of the zone count as a hit. The cursor has already moved in this frame, so the
    // press is judged where draw() will show it.
    return last_ = cursor_ >= zone_ && cursor_ <= zone_ + zone_width ? hit : miss;
}

void timing_bar::draw() const {
    constexpr box track{440, 540, 840, 568};
    constexpr point caption{track.middle().x, track.top - 22};
    // Drawn before the test of active_, because a miss has already ended the run. It stays until
    // start() or forget_miss().
    if (last_ == miss) draw_text_outline(caption.x, caption.y, try_again(), ink, coral, 2);
    if (!active_) return;
    auto along = [&](double share) { return lerp(track.left, track.right, share); };
    fill_box({track.left - 50, track.top - 46, track.right + 50, track.bottom + 14}, night, 0.92, 12);
    draw_text_outline(caption.x, caption.y, click_in_green(), black, white, 2, {.width = track.width() + 76});
    fill_box(track, track_fill, 1, 4);
    fill_box({along(zone_), track.top, along(zone_ + zone_width), track.bottom}, MG_C_SUCCESS);
    draw_box(track, track_edge, 1, 2, 4);
    draw_sprite("spr_mg_cursor", 0, along(cursor_), track.middle().y);
    draw_pad_hint("spr_pad_a", {track.right + 26, track.middle().y});
}

}  // namespace tavrelo
