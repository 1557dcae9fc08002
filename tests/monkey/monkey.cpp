// What the monkey does with its hands.
#include "monkey.h"

#include <algorithm>

#include "car/road.h"
#include "engine/numbers.h"
#include "frame/screens.h"
#include "frame/state.h"
#include "frontend/state.h"
#include "garage/state.h"
#include "player/state.h"
#include "race/state.h"

namespace tavrelo {

namespace {

struct menu_buttons {
    button confirm, back, pause, left, right, up, down;
};
constexpr menu_buttons menu_keys{key::enter, key::escape, key::escape, key::left, key::right, key::up, key::down};
constexpr menu_buttons menu_pad{pad::a, pad::b, pad::start, pad::left, pad::right, pad::up, pad::down};

// Ranges include both ends and follow the numeric order of the codes. For the pad the range runs
// on to right_y, so it takes in the axes, which hold() tilts instead of pressing.
std::vector<button> all_buttons(bool of_pad) {
    std::vector<button> all;
    auto add = [&](button from, button to) {
        for (button each = from; each <= to; each++) all.push_back(each);
    };
    if (of_pad) return add(pad::a, pad::right_y), all;
    add(key::backspace, key::tab), add(key::shift, key::caps_lock), add(key::space, key::down);
    add(key::insert, key::del), add('0', '9'), add('A', 'Z'), add(key::f1, key::f12);
    all.insert(all.end(), {key::enter, key::escape});
    return all;
}

// These strain parsers: 1e999 overflows a double, the row of nines exceeds 64 bits, {} and %s are
// format placeholders, and the last ones need several bytes for a letter.
constexpr const char* odd_texts[] = {"-",      ".",  ",",   "1e999",  "99999999999999999999", "-0", "{}", "%s",
                                     "../../", "\"", "ção", "Привет", "車を変更する"};

// Parts of the words and of the pictures' names that promise a way out.
constexpr std::string_view signposts[] = {"Garage",       "GARAGE",        "Exit",     "EXIT",   "Back",   "BACK",
                                          "CLOSE",        "CANCEL",        "Stop",     "Start",  "YES",    "QUIT",
                                          "button_esc",   "_house",        "_exit",    "_close", "return", "_garage",
                                          "city_options", "button_engine", "placaesq", "GOT IT", "ACCEPT", "CONFIRM",
                                          "bar_door",     "paper_verify"};

// Home means the room is there to be used: a cover, a held-back pause key, an open value editor or
// hub.menu_vehicles each make it false.
bool at_home() {
    return in_any_room({"Garage", "Menu"}) && !room_covered() && !held_back(holds::pause_key) && !editing_value() &&
           !hub.menu_vehicles;
}

}  // namespace

// Each monkey has its habits: one that never presses Escape gets deeper into the screens.
monkey::monkey(headless& game, input_device device, std::uint64_t seed) : game_{game}, device_{device}, dice_{seed} {
    const bool by_pad = device == input_device::pad;
    const menu_buttons& menu = by_pad ? menu_pad : menu_keys;
    const bindings& to_drive = by_pad ? standard_buttons : standard_keys;
    auto like = [&](button which, int times) { liking_.insert(liking_.end(), times, which); };
    // Of all buttons about a quarter get no entry here, 3 in 32 get eight and the rest one; the
    // lines below may still add entries for menu and driving buttons.
    for (button each : all_buttons(by_pad)) like(each, one_in(4) ? 0 : one_in(8) ? 8 : 1);
    for (button each : {menu.left, menu.right, menu.up, menu.down}) like(each, roll(1, 10));
    like(menu.confirm, roll(4, 24)), like(menu.back, roll(0, 2));
    for (button each : to_drive) like(each, roll(0, 2));
    like(to_drive[action::accelerator], roll(0, 8)), like(to_drive[action::shift_up], roll(0, 8));
    constexpr double frame_times[] = {1, 1, 1, 2, 3, 60. / 144};
    dt_ = frame_times[roll(0, std::size(frame_times) - 1)];
    if (by_pad) game_.connect_pad(0);
}

void monkey::wait(int frames) {
    for (int i = 0; i < frames; i++) {
        game_.unseen_frame(dt_);
        frames_played++;
        if (!game_.running()) {  // the light switch on the title
            game_.restart(the_game().first_room);
            if (device_ == input_device::pad) game_.connect_pad(0);
        }
        check_frame(game_);
        if (frames_played % 30 == 0) check_career();
        // The predicate also acts: once a grip is due it is let go, and the comma makes the result
        // true so that it is erased. With 1 frame asked for at frame 10, until is 11 and the
        // release comes right after the next frame.
        std::erase_if(grips_, [&](grip& each) { return each.until <= frames_played && (let_go(each.which), true); });
    }
}

void monkey::hold(button which, int frames) {
    // Codes from left_x up are axes. Rolls of 10 to 15 either way are clamped to a full tilt,
    // which makes that 12 of 31 cases.
    if (which >= pad::left_x) game_.tilt(which, std::clamp(roll(-15, 15) / 10., -1.0, 1.0));
    else game_.press(which);
    grips_.push_back({which, frames_played + frames});
}

// A mouse has one pointer, so finger is ignored there and the grip holds left_click; for touch the
// grip holds the finger's number, which let_go() lifts.
void monkey::put_down(int finger, point at, int frames) {
    if (device_ == input_device::pointer) return game_.move(at.x, at.y), hold(key::left_click, frames);
    game_.touch(finger, at.x, at.y);
    grips_.push_back({finger, frames_played + frames});
}

void monkey::let_go(button which) {
    if (device_ == input_device::touch) game_.lift(which);
    else if (which >= pad::left_x) game_.tilt(which, 0);
    else game_.release(which);
}

// Three in four presses last 1 to 3 frames, 3 in 16 last 4 to 60, and 1 in 16 lasts 60 to 600.
int monkey::how_long() { return !one_in(4) ? roll(1, 3) : one_in(4) ? roll(60, 600) : roll(4, 60); }

// All that can be seen, and the objects, since some hotspots draw nothing.
std::vector<monkey::target> monkey::targets() const {
    std::vector<target> seen;
    for (auto& each : game_.texts()) seen.push_back({each.text, {each.x + each.width / 2, each.y + each.height / 2}});
    auto add = [&](sprite picture, const look& how, double x, double y) {
        // Moves from the origin to the middle of the picture. With a width of 100, origin 0 and
        // xscale -1 at x 500 this gives 450, where a mirrored picture lies.
        seen.push_back({picture.name(),
                        {x + (picture.width() / 2 - picture.origin_x()) * how.xscale,
                         y + (picture.height() / 2 - picture.origin_y()) * how.yscale}});
    };
    for (auto& each : game_.sprites()) add(each.picture, each.how, each.x, each.y);
    for (object* each : all<object>())
        if (each->picture) add(each->picture, each->how, each->x - view.x, each->y - view.y);
    std::erase_if(seen, [](target& each) { return !whole_canvas.contains(each.at); });
    return seen;
}

point monkey::somewhere() {
    if (one_in(6)) return canvas_pointer();  // once more
    std::vector<target> seen = targets();
    if (seen.empty() || one_in(4)) return {double(roll(-20, 1300)), double(roll(-20, 740))};
    const int last = int(seen.size()) - 1;
    // Texts come first in targets(), so half of the picks stay near the front of the list and
    // favour them over pictures.
    return seen[roll(0, one_in(2) ? last : std::min(last, int(game_.texts().size())))].at;
}

void monkey::use_buttons() {
    const button which = liking_[roll(0, int(liking_.size()) - 1)];
    const bool floors_it =
        which == standard_keys[action::accelerator] || which == standard_buttons[action::accelerator];
    // A button already down gets no second grip, since the earlier of the two would release it too
    // soon.
    if (!held(which)) hold(which, floors_it && one_in(2) ? roll(100, 900) : how_long());
    if (device_ == input_device::keys && (which == ' ' || (which >= '0' && which <= 'Z')))
        game_.type(std::string(1, char(which)));
    if (device_ == input_device::pad && one_in(300)) game_.disconnect_pad(0), wait(roll(1, 30)), game_.connect_pad(0);
}

void monkey::use_pointer() {
    const bool by_mouse = device_ == input_device::pointer;
    const point from = somewhere();
    if (by_mouse) game_.move(from.x, from.y), wait(roll(0, 2));
    if (by_mouse && one_in(10)) return game_.turn_wheel(roll(-3, 3));
    if (by_mouse && one_in(15)) return hold(one_in(4) ? key::middle_click : key::right_click, 1);
    if (!by_mouse && one_in(4)) return put_down(roll(1, touch_points - 1), from, how_long() * 3);
    const int frames = how_long();
    put_down(0, from, frames);
    // Waiting ends after 90 frames at most, so a longer press is still down during the next
    // actions.
    if (frames > 60 || one_in(2)) return wait(std::min(frames, 90));
    const point to = somewhere();
    // Otherwise the press becomes a drag with one step a frame. The grip made by put_down() runs
    // out on the last of them, so the release falls at the goal.
    for (int i = 1; i <= frames; i++) {
        game_.move(lerp(from.x, to.x, double(i) / frames), lerp(from.y, to.y, double(i) / frames));
        wait(1);
    }
}

void monkey::work(const pedal& which, int frames) {
    const TouchButton& place = controls_mobile[which.place];
    if (points()) put_down(which.finger, {place.x, place.y}, frames);
    else hold((device_ == input_device::pad ? gamepad_controls : controls)[which.what], frames);
    wait(2);
}

// By chance alone it would hardly ever see a finish line. It fumbles meanwhile.
void monkey::drive() {
    if (!driving.engine) work(pedals::starter, 100), wait(100);
    if (driving.gear <= 0) {
        // Before the start the clutch is held for 260 units of game time, whatever the frame
        // length: 260 frames with dt_ 1, 86 with 3. The shift comes two frames in, with the clutch
        // still down.
        work(pedals::clutch, race.showtime == before_start ? int(260 / dt_) : 10), work(pedals::up, 1);
        if (!points()) hold(device_ == input_device::pad ? pad::select : key::enter, 1);
        else if (auto start = game_.place_of("START")) put_down(0, *start, 1);
        wait(2);
    }
    for (int spurts = roll(5, 80); spurts > 0 && on_road() && !driving.phone && !frontend.esc; spurts--) {
        if (driving.clutch == 0 && driving.kmh > 0.7 * driving._gearlimit) work(pedals::up, 1);
        // The 30 frames of gas are the 2 that work() waits and these 28, so each spurt has ended
        // before a shift or the next one.
        work(pedals::gas, 30), wait(28);
        if (one_in(20)) points() ? use_pointer() : use_buttons();
    }
}

void monkey::play(int frames) {
    if (one_in(2)) {  // before it has rolled off the line
        wait(60);
        if (on_road() && !race.drag_ui) drive();
    }
    // Counted in frames because actions differ in length; the drive above comes on top, and the
    // last action may run past the end.
    for (const int end = frames_played + frames; frames_played < end;) {
        if (on_road() && !race.drag_ui && one_in(15)) drive();
        points() ? use_pointer() : use_buttons();
        if (editing_value() && device_ != input_device::pad && one_in(4))
            game_.type(odd_texts[roll(0, std::size(odd_texts) - 1)]);
        wait(one_in(5) ? roll(0, 1) : one_in(20) ? roll(40, 200) : roll(2, 16));
    }
}

// Perhaps back or pause, a few steps in one direction, and perhaps yes.
void monkey::try_buttons() {
    const menu_buttons& menu = device_ == input_device::pad ? menu_pad : menu_keys;
    auto tap = [&](button which, int rest) {
        // Does nothing once home is reached, so the rest of a sequence cannot lead away from it
        // again.
        if (!at_home()) hold(which, 1), wait(rest);
    };
    if (in_room("Garage") && driving.engine)  // the room is back when it is off
        tap((device_ == input_device::pad ? gamepad_controls : controls)[action::engine_toggle], 15);
    if (one_in(5)) {  // the way home through the pause menu
        for (button each : {menu.pause, menu.left, menu.left, menu.confirm}) tap(each, 15);
        return;
    }
    if (!one_in(3)) tap(one_in(2) ? menu.back : menu.pause, 15);
    const button ways[] = {menu.left, menu.left, menu.right, menu.up, menu.down};
    const button way = ways[roll(0, std::size(ways) - 1)];
    for (int steps = roll(0, 3); steps > 0; steps--) tap(way, 4);
    if (!one_in(3)) tap(menu.confirm, 20);
}

// What has been tried least, mostly among the signposts.
void monkey::try_pointer() {
    // A random point stands ready in case no target qualifies.
    target best{"", somewhere()};
    const bool follows_signs = !one_in(3);
    double least = 1e9;
    for (target& each : targets()) {
        bool promises = std::ranges::any_of(signposts, [&](auto sign) { return each.name.find(sign) != sign.npos; });
        if (follows_signs && !promises) continue;
        // Tries count by room and name, and the random part of 0.02 to 2 lets a target tried once
        // win over an untried one at times, say 1.1 against 1.6.
        double boredom = tried_[room_name() + each.name] + roll(1, 100) / 50.;
        if (boredom < least) least = boredom, best = each;
    }
    if (one_in(8)) best = {"", somewhere()};
    tried_[room_name() + best.name]++;
    for (int taps = roll(1, 2); taps > 0 && !at_home(); taps--) put_down(0, best.at, 1), wait(15);
}

bool monkey::find_way_out() {
    constexpr int most_tries = 3000;
    // An end of 0 is past already, so the first frame of the wait below releases everything still
    // held.
    for (grip& each : grips_) each.until = 0;
    frontend.idioma = tongue::en;  // of the signposts
    dt_ = 3;
    wait(30);
    for (int i = 0; i < most_tries && !at_home(); i++) {
        points() ? try_pointer() : try_buttons();
        if (editing_value() && device_ != input_device::pad && one_in(3)) game_.type("A");  // a name may be a must
    }
    return at_home();
}

}  // namespace tavrelo
