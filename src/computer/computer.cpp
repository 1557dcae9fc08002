/*
 * Runs the desktop of the computer: its windows, taskbar, start menu, icons and wallpaper, and the
 * cash shown beside the monitor. The computer object owns the open windows, and a rising number
 * given to a window when it is shown decides which lies on top. A step offers the press to the
 * start menu, then the taskbar, then the windows from the top down, and what takes it keeps it
 * from the rest. Drawing goes the other way, from the lowest window up to the glass.
 */
#include "computer/computer.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "catalogue/state.h"
#include "computer/pointer.h"
#include "computer/state.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/question.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/transition.h"
#include "frontend/state.h"
#include "overlays/state.h"
#include "save/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<computer> computer_kind{"computer"};
// While the room is Computer this screen holds the pause key, so escape can work the start menu
// instead.
const screen_flag is_open{[] { return in_room("Computer"); }, holds::pause_key, {}};
const object_kind<pc_icon> icon_kind{"pc_icon",
                                     {{"_type", &pc_icon::_type, int(app::classifieds), int(app::web_mail)}}};
const object_kind<pc_bg> wallpaper_kind{"pc_bg"};
const object_kind<computer_money> money_kind{"computer_money"};

constexpr text8 start_label{"Iniciar", "Start", "Inicio", "Start", "Démarrer", "开始", "Пуск", "スタート"};
constexpr text8 stop_label{"Desligar", "Stop", "Apagar", "Spegni", "Arrêter", "关机", "Выключить", "終了"};
constexpr text8 swipe_hint{"(deslize aqui\npara rolar)",        "(swipe here\nto scroll down)",
                           "(desliza aquí\npara bajar)",        "(scorri qui\nper scendere)",
                           "(glissez ici\npour défiler)",       "（在此滑动\n向下滚动）",
                           "(проведите здесь,\nчтобы листать)", "（ここをスワイプして\nスクロール）"};

// These boxes are in screen coordinates and depend on each other. The start menu ends at 545,
// where the taskbar begins, and its stop button and entries must lie within it.
constexpr box taskbar{332, 545, 949, 587};
constexpr box start_button{334, 548, 420, 584};
constexpr box clock_box{876, 548, 945, 584};
constexpr box above_taskbar{332, 99, 949, 542};
constexpr box start_menu{332, 355, 550, 545};
constexpr box stop_button{430, 490, 540, 532};
struct menu_entry {
    app program;
    box area;
};
constexpr menu_entry menu_entries[] = {{app::console, {374, 376, 450, 462}}, {app::dashboard, {460, 376, 536, 462}}};

constexpr sprite spr_computer_icons = "spr_computer_icons";

// Buttons are 34 wide and 36 apart: place 0 is centred on 449 and place 1 on 485, with a gap of 2.
// draw_taskbar repeats these numbers for the icons, so they have to change together.
constexpr box task_button(int place) { return box::around(449 + 36 * place, 566, 34, 34); }

bool pointed(const box& area) { return computer_listens() && area.contains(pointer()); }

// --- The plastic that the system is made of, lit from above.

constexpr color plastic = rgb(220, 208, 184), lit_edge = rgb(255, 250, 236), dark_edge = rgb(138, 120, 104);

// Light on the upper edge and dark on the lower one make it stand out; draw_sunken swaps the two
// to make it look pressed in.
void draw_raised(const box& area, color face = plastic) {
    fill_gradient(area, mix(face, white, 0.2), mix(face, dark_edge, 0.2));
    draw_line(area.left, area.top + 1, area.right, area.top + 1, lit_edge, 1, 2);
    draw_line(area.left, area.bottom - 1, area.right, area.bottom - 1, dark_edge, 1, 2);
    draw_box(area, ink, 1, 1.5);
}

void draw_sunken(const box& area) {
    fill_box(area, mix(plastic, dark_edge, 0.35));
    draw_line(area.left, area.top + 1, area.right, area.top + 1, dark_edge, 1, 2);
    draw_line(area.left, area.bottom - 1, area.right, area.bottom - 1, lit_edge, 1, 2);
}

void write(double x, double y, std::string_view text, double scale, const lettering& how = {}) {
    draw_text_t_color(x, y, text, scale, scale, 0, ink, how);
}

}  // namespace

// False while the computer shuts down, the pause menu is open, the room is changing or a notice is
// up. The steps of the desktop and the icons ask this before they take a press.
bool computer_listens() { return !desktop.shutdown && !frontend.esc && !frame.transition_active && !overlays.ntc; }

// --- Windows.

void computer::created() { desktop.shutdown = 0; }

void computer::step() {
    // Asks with pressed, which does not take the press, and stands before the check, so the mouse
    // clicks even while the desktop does not listen.
    if (pressed(key::left_click) && monitor_screen.contains(pointer())) play_audio("snd_computer_click");
    if (!computer_listens()) return;
    // The order decides who gets a press: the menu lies over the windows, so it has to take its
    // own first.
    use_start_menu();
    use_taskbar();
    use_windows();
}

// Also finds a window that is put away in the taskbar. The pointer is null when the program is not
// open, and is good only until the window is closed.
pc_window* computer::window_of(app which) const {
    auto found = std::ranges::find(open_windows, which, [](auto& window) { return window->_type; });
    return found == open_windows.end() ? nullptr : found->get();
}

bool computer::pc_focus() const {
    return std::ranges::any_of(open_windows, [](auto& window) { return window->shown; });
}

// Covered means that the start menu is open or that a shown full window lies higher. A higher
// window that is not full does not count.
bool computer::covers(const pc_window& window) const {
    auto lies_over = [&](auto& other) { return other->shown && other->_full && other->raised > window.raised; };
    return _open_started || std::ranges::any_of(open_windows, lies_over);
}

// From the lowest to the highest. The pointers are borrowed from open_windows and must not be kept
// beyond a closing.
std::vector<pc_window*> computer::stack() const {
    std::vector<pc_window*> shown;
    for (auto& window : open_windows)
        if (window->shown) shown.push_back(window.get());
    std::ranges::sort(shown, {}, &pc_window::raised);
    return shown;
}

void computer::open(app which) {
    // One window for each program. If it is open nothing happens here, even when it is put away;
    // the taskbar brings it back.
    if (window_of(which)) return;
    // Some programs are about a car, so without one the notice comes up and no window is made.
    if (facts_of(which).needs_car && save.vehicles.empty()) {
        overlays.ntc = 1;
        return;
    }
    auto program = make_application(which);
    if (!program) return;
    // A site that is open already goes back to its list.
    catalogue._zev_ad_selected = desktop.venture_pecas = -1;
    open_windows.push_back(std::make_unique<pc_window>(which, std::move(program)));
    // The number goes up for each showing, so the newest window gets the highest and lies on top.
    open_windows.back()->show(++_raised);
}

void computer::use_windows() {
    point at = pointer();
    auto windows = stack();
    bool covered = false;
    // From the top down: the first window that the pointer reaches gets it, and those below are
    // told that they have not. All of them step, with or without the pointer.
    for (auto each = windows.rbegin(); each != windows.rend(); ++each) {
        (*each)->has_pointer = !covered && (*each)->reached_by(at.x, at.y);
        covered |= (*each)->has_pointer;
        (*each)->step();
    }
    // Closed windows go after the loop, since the loop still holds plain pointers to them.
    std::erase_if(open_windows, [](auto& window) { return window->closed; });
}

// --- The taskbar and the start menu.

void computer::use_taskbar() {
    for (int i = 0; i < int(open_windows.size()); i++) {
        if (!take_click(task_button(i))) continue;
        pc_window& window = *open_windows[i];
        // A shown window is put away even when another lies over it; one that was put away comes
        // back on top.
        if (window.shown) window.hide();
        else window.show(++_raised);
    }
}

// The way out is near. When the menu closes the pointer leaves STOP, under which the shops have buttons that cost.
void computer::go_back() {
    // With the menu closed, the top window may use the press to go back within its program.
    // pc_focus comes before stack().back(), which needs at least one shown window.
    if (!_open_started && pc_focus() && stack().back()->program->go_back()) return;
    _open_started = !_open_started;
    if (auto* cursor = first<pc_cursor>()) cursor->jump_to((_open_started ? stop_button : start_button).middle());
}

void computer::use_start_menu() {
    if (take_click(start_button)) _open_started = !_open_started;
    // An open question gets these keys itself, so the menu leaves them alone.
    if (!question::any_open() && take_any({key::escape, pad::b, pad::start})) go_back();
    if (!_open_started) return;
    for (auto& entry : menu_entries)
        if (take_click(entry.area)) {
            open(entry.program);
            _open_started = false;
        }
    // stop empties open_windows, so the taskbar and the windows that still follow in this step
    // find nothing to do.
    if (take_click(stop_button)) return stop();
    take_click(start_menu);  // nothing below it is pressed
    // A press elsewhere only closes it, but it opens what is on the desktop.
    if (!pressed(key::left_click) || !above_taskbar.contains(pointer())) return;
    _open_started = false;
    // With a window shown the press is used up by closing the menu. Without one it stays, so the
    // icon under it can still open.
    if (pc_focus()) take(key::left_click);
}

void computer::stop() {
    // Set before the room changes, so that the desktop neither listens nor draws during the
    // transition.
    desktop.shutdown = 1;
    open_windows.clear();
    change_room("Garage");
}

void computer::draw() {
    if (desktop.shutdown) return;
    // Keeps everything below inside the monitor. The menu and taskbar come after the windows so
    // that they lie over them, and the glass comes last, over it all.
    clip screen{monitor_screen};
    for (pc_window* each : stack()) {
        if (each->hides_desktop()) fill_box(above_taskbar, ink);  // no sliver of the desktop shows beside it
        each->draw();
    }
    if (_open_started) draw_start_menu();
    draw_taskbar();
    draw_sprite("spr_pc_glass", 0, monitor_screen.left, monitor_screen.top);
}

void computer::draw_taskbar() const {
    draw_raised(taskbar);
    draw_raised(start_button, pointed(start_button) || _open_started ? gold : plastic);
    draw_sprite("spr_geardows", 0, start_button.left + 16, 566, {.xscale = 0.8, .yscale = 0.8});
    write(start_button.left + 29, 566, start_label(), 0.7, {.h = halign::left, .width = 54});

    // Buttons follow the order of opening, as in use_taskbar, not the order of the stack. When a
    // window closes, those behind it move one place to the left.
    for (int i = 0; i < int(open_windows.size()); i++) {
        const pc_window& window = *open_windows[i];
        box area = task_button(i);
        // Pressed in while the window is shown, raised while it is put away.
        if (window.shown) draw_sunken(area);
        else draw_raised(area);
        draw_sprite(spr_computer_icons, int(window._type), 449 + 36 * i, 566, {.xscale = 0.35, .yscale = 0.35});
    }

    draw_sunken(clock_box);
    write(clock_box.right - 6, 559, ConvertTime(world.hour), 0.65, {.h = halign::right});
    write(clock_box.right - 6, 574, fmt::format("{}/{}", world.day, world.state), 0.55, {.h = halign::right});
}

void computer::draw_start_menu() const {
    fill_box({start_menu.left, start_menu.top - 4, start_menu.right + 5, start_menu.bottom}, ink, 0.3);
    draw_raised(start_menu);
    // The upright band along the left side of the menu; its lettering is turned by 90 degrees and
    // centred on it.
    box band{start_menu.left + 4, start_menu.top + 4, start_menu.left + 34, start_menu.bottom - 4};
    fill_gradient(band, teal, night);
    draw_text_t_color(band.middle().x, band.middle().y, "ORVowns (v1.0)", 1, 1, 90, cream, {.face = &Montserrat});
    for (auto& [program, area] : menu_entries) {
        draw_raised(area, mix(plastic, white, 0.4));
        if (pointed(area)) draw_box(area, red, 1, 3, 4);
        draw_sprite(spr_computer_icons, int(program), area.middle().x, area.middle().y,
                    {.xscale = 0.75, .yscale = 0.75});
    }
    draw_raised(stop_button, pointed(stop_button) ? gold : plastic);
    write(stop_button.middle().x, 511, stop_label(), 0.8, {.width = 90});
}

// --- The desktop.

box pc_icon::area() const { return box::around(x, y + 14, 96, 100); }

void pc_icon::step() {
    auto* desk = first<computer>();
    // Icons react just when no window is shown, even where the window leaves them visible. They
    // take the press, so two icons cannot share it.
    if (!desk || !computer_listens() || desk->pc_focus()) return;
    if (take_click(area())) desk->open(app(_type));
}

void pc_icon::draw() {
    auto* desk = first<computer>();
    if (!desk || desktop.shutdown) return;
    // A window that hides the desktop would cover the icons, so they are not drawn at all.
    if (std::ranges::any_of(desk->open_windows, [](auto& window) { return window->hides_desktop(); })) return;
    if (pointed(area()) && !desk->pc_focus()) fill_box(area(), cream, 0.25, 8);
    draw_sprite(spr_computer_icons, _type, x, y, {.xscale = 0.9, .yscale = 0.9});
    // The mail icon gets a mark as long as at least one of the three patro_p values is set.
    if (app(_type) == app::web_mail && (world.patro_p1 || world.patro_p2 || world.patro_p3))
        draw_sprite("spr_pc_new_mail", 0, x + 20, y - 16);
    draw_text_outline_transformed(x, y + 50, facts_of(app(_type)).label(), ink, white, 2, 0.65, 0.65, {.width = 110});
}

void pc_bg::draw() {
    if (desktop.shutdown) return;
    draw_sprite(desktop.prank_mode ? sprite{"spr_pc_prank"} : sprite{"spr_pc_bg"}, 0, x, y);
}

// --- Beside the monitor.

void computer_money::draw() {
    // Drawn outside the monitor and so not by computer::draw. It is left out in the sandbox and
    // while the room changes.
    if (!frame.transition_active && !frontend.sandbox) {
        std::string money = dollars(world.cash, "$ ");
        fill_box({80, 648, 290, 700}, night, 0.8, 12);  // beside the save icon
        draw_text_outline_transformed(185, 674, money, ink, mint, 2, 0.6, 0.6,
                                      {.face = &Montserrat_Italic2, .width = 190});
    }
    auto* desk = first<computer>();
    // The hint belongs to the two shops with long pages. window_of also counts a shop that is put
    // away, so the hint stays until it is closed.
    if (!desk || !(desk->window_of(app::parts_store) || desk->window_of(app::engine_shop))) return;
    if (last_device() == played_with::gamepad) return;  // its stick scrolls
    constexpr double middle = 1142;
    draw_sprite("spr_pc_swipe", 0, middle, 230);
    draw_sprite("spr_pc_swipe", 1, middle, 410);
    draw_text_outline_transformed(middle, 320, swipe_hint(), ink, cream, 2, 0.8, 0.8, {.width = 240});
}

}  // namespace tavrelo
