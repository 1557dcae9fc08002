/*
 * Works the desktop of the in-game computer with mouse, keys and gamepad. on_screen.open_windows
 * holds the open windows, hidden ones included, and open() returns the one at the back of it. Many
 * clicks go to fixed points on the canvas, which hold only while a window lies where it opened:
 * the trash is 300 by 200 at 400, 150.
 */
#include <gtest/gtest.h>

#include "catalogue/classifieds.h"
#include "computer/computer.h"
#include "computer/pointer.h"
#include "computer/state.h"
#include "engine/testing.h"
#include "frame/state.h"
#include "frontend/state.h"
#include "overlays/state.h"
#include "save/cars.h"
#include "save/state.h"
#include "world/state.h"

using namespace tavrelo;

namespace {

struct desk : testing::Test {
    headless game{"Computer"};
    // Declared after game, because members are built in this order and the computer exists only
    // once its room does.
    computer& on_screen = *first<computer>();

    desk() {
        AtualizarAnuncios();
        frontend.criou_personagem = 1;
        game.frames(80);
    }

    pc_window& open(app which) {
        on_screen.open(which);
        return *on_screen.open_windows.back();
    }
    void press(std::string_view label) {
        game.frame();
        auto place = game.place_of(label);
        ASSERT_TRUE(place) << label;
        game.click(place->x, place->y);
    }
    // The frames in between matter: the grip must be seen at the first point before the pointer
    // moves, and the move before the button goes up.
    void drag(point from, point to) {
        game.move(from.x, from.y);
        game.press(key::left_click);
        game.frame();
        game.move(to.x, to.y);
        game.frame();
        game.release(key::left_click);
        game.frame();
    }
};

}  // namespace

// Windows stay right of 382, below 134 and left of 889. Their lower edge can be pulled to 507, but
// a window being moved stops at 457, as 257 + 200. The last one is 373 high, so its lowest place
// would be 84; the top edge wins and it stays at 134.
TEST_F(desk, windows_stay_on_the_desktop_however_they_are_pulled) {
    pc_window& window = open(app::trash);
    struct {
        point from, to;
        double x, y, width, height;
    } pulls[] = {
        {{500, 160}, {520, 190}, 420, 180, 300, 200},  // by the title bar
        {{500, 190}, {0, 0}, 382, 134, 300, 200},
        {{500, 140}, {1280, 720}, 589, 257, 300, 200},
        {{885, 453}, {0, 0}, 589, 257, 100, 80},  // by the lower right corner
        {{685, 333}, {1280, 720}, 589, 257, 300, 250},
        {{700, 265}, {0, 0}, 382, 134, 300, 250},
        {{678, 380}, {1280, 720}, 382, 134, 507, 373},
        {{500, 140}, {600, 400}, 382, 134, 507, 373},  // too high to be moved down
    };
    // A pull starts where the one before it left the window, so the order of the cases counts.
    for (auto& pull : pulls) {
        drag(pull.from, pull.to);
        EXPECT_EQ(window.win_x, pull.x) << pull.to.x;
        EXPECT_EQ(window.win_y, pull.y) << pull.to.x;
        EXPECT_EQ(window.win_w, pull.width) << pull.to.x;
        EXPECT_EQ(window.win_h, pull.height) << pull.to.x;
    }
}

// The buttons lie 13, 35 and 57 left of the right edge. With the edge at 700 that is 687 to close,
// 665 to fill and 643 to hide. In the full window the edge is at 332 + 607 = 939, so the button
// that shrinks it again is at 904.
TEST_F(desk, title_buttons_fill_hide_and_close) {
    pc_window& window = open(app::trash);
    game.click(665, 163);
    EXPECT_EQ(window.win_w, 607);
    drag({500, 120}, {600, 200});
    EXPECT_EQ(window.win_x, 332) << "a full window stays";
    game.click(904, 122);
    EXPECT_EQ(window.win_w, 300);
    game.click(643, 163);
    EXPECT_FALSE(window.shown);
    EXPECT_EQ(on_screen.open_windows.size(), 1u);
    game.click(449, 566);  // its button on the taskbar
    EXPECT_TRUE(window.shown);
    game.click(687, 163);
    EXPECT_TRUE(on_screen.open_windows.empty());
}

TEST_F(desk, shows_again_beside_a_full_window_that_is_pulled_smaller) {
    open(app::trash);
    game.click(665, 163);
    // Grips the lower right corner, 4 inside the right edge of 939. Once the window no longer
    // covers the desktop, what lies behind it has to be drawn again.
    drag({935, 538}, {700, 300});
    EXPECT_TRUE(game.shows("Ramtorq"));
}

TEST_F(desk, the_mail_is_marked_while_an_offer_waits) {
    constexpr sprite mark = "spr_pc_new_mail";
    EXPECT_FALSE(game.shows(mark));
    // An offer in the third slot alone is enough for the mark.
    world.patro_p3 = 2;
    game.frame();
    EXPECT_TRUE(game.shows(mark));
}

TEST_F(desk, shows_a_debt_with_its_minus_first) {
    world.cash = -1200;
    game.frame();
    EXPECT_TRUE(game.place_of("-$ 1.200"));
}

TEST_F(desk, a_press_goes_to_the_uppermost_window_only) {
    pc_window &site = open(app::classifieds), &trash = open(app::trash);
    game.frames(2);
    auto buy = game.place_of("BUY");
    ASSERT_TRUE(buy);
    // The trash covers this button. Had the press gone through, the site would have left its first
    // page, and SELL with it.
    game.click(buy->x, buy->y);
    game.frame();
    EXPECT_TRUE(game.place_of("SELL")) << "the trash lay over it";
    // A point of the site that the trash leaves free: 332 + 590 = 922, while the trash ends at
    // 700.
    game.click(site.win_x + 590, site.win_y + 300);
    EXPECT_TRUE(trash.shown);
    game.click(485, 566), game.click(485, 566);  // hidden and shown again, it is still on top
    game.click(687, 163);
    EXPECT_EQ(on_screen.open_windows.size(), 1u);
    game.click(buy->x, buy->y);
    game.frame();
    EXPECT_FALSE(game.place_of("SELL"));
}

TEST_F(desk, icons_open_one_window_each_and_rest_while_one_is_shown) {
    press("Trash");
    press("ZEV");
    // The second icon did nothing, because a window was shown.
    EXPECT_EQ(on_screen.open_windows.size(), 1u);
    game.click(449, 566);
    // The icon neither opens a second window nor brings back the hidden one; that is left to the
    // taskbar.
    press("Trash");
    EXPECT_FALSE(on_screen.pc_focus()) << "it is open already, but hidden";
    press("ZEV");
    EXPECT_EQ(on_screen.open_windows.size(), 2u);
}

TEST_F(desk, the_parts_store_asks_for_a_car) {
    press("REZOVEV");
    EXPECT_EQ(overlays.ntc, 1);
    game.frames(60);
    press("BACK");
    EXPECT_EQ(overlays.ntc, 0);
    AddNewCar(1);
    press("REZOVEV");
    EXPECT_EQ(overlays.ntc, 0);
}

TEST_F(desk, nothing_below_the_start_menu_is_pressed) {
    AddNewCar(1), select_car(0);
    open(app::classifieds);
    // Opens the sale page, where another SELL would sell the car. The count of vehicles below
    // shows that no press on the menu got through to it.
    press("SELL");
    game.frames(30);
    pc_window& site = *on_screen.open_windows[0];
    press("Start");
    game.click(390, 510);  // on the menu, beside its entries
    EXPECT_TRUE(site.shown);
    press("Stop");
    EXPECT_EQ(save.vehicles.size(), 1u);
    EXPECT_TRUE(on_screen.open_windows.empty());
    EXPECT_EQ(frame.transition_destiny, "Garage");
    EXPECT_FALSE(game.shows("Start"));
}

TEST_F(desk, escape_and_enter_lead_home) {
    game.tap(key::escape);
    game.frame();
    game.tap(key::enter);
    game.frame();
    EXPECT_EQ(frame.transition_destiny, "Garage");
}

TEST_F(desk, a_press_elsewhere_closes_the_start_menu) {
    open(app::classifieds);
    press("Start");
    // Without a car SELL would bring up a notice. None appears, so the press only closed the menu.
    press("SELL");
    game.frame();
    EXPECT_FALSE(game.shows("Stop"));
    EXPECT_EQ(overlays.ntc, 0) << "and does nothing else";
}

TEST_F(desk, a_gamepad_has_its_own_pointer_until_the_mouse_moves) {
    constexpr sprite arrow = "spr_mouse_cursor";
    // The gamepad's pointer starts where the mouse was, which is why the later tap opens the
    // trash.
    game.move(845, 380);  // on the trash
    game.frame();
    game.connect_pad(0);
    EXPECT_FALSE(game.shows(arrow));
    game.press(pad::a);
    game.frames(3);
    EXPECT_TRUE(game.shows(arrow));
    EXPECT_TRUE(on_screen.open_windows.empty()) << "the press that wakes it is no click";
    game.release(pad::a);
    game.frame();
    game.tap(pad::a);
    EXPECT_EQ(on_screen.open_windows.size(), 1u);

    game.tilt(pad::left_x, 1), game.tilt(pad::left_y, 1);
    // Long enough to reach the corner, where the pointer is held at the edges of the monitor.
    game.frames(60);
    EXPECT_EQ(canvas_pointer().x, monitor_screen.right);
    EXPECT_EQ(canvas_pointer().y, monitor_screen.bottom);
    game.move(700, 300);
    game.frame();
    EXPECT_FALSE(game.shows(arrow));
    EXPECT_EQ(canvas_pointer().x, 700);
}

TEST_F(desk, the_right_stick_turns_the_wheel_at_once_and_then_every_five_frames) {
    struct reader : object {
        std::string seen;
        void step() override { seen += wheel() > 0 ? '+' : wheel() < 0 ? '-' : '.'; }
    };
    auto& reads = create<reader>();
    game.connect_pad(0);
    // Wakes the gamepad's pointer; what the wheel did until then is cleared away.
    game.tap(pad::a);
    reads.seen.clear();
    game.tilt(pad::right_y, -1);
    game.frames(7);
    // At 0.5 the stick counts as at rest, and that also ends the wait of five frames: 0.6 turns
    // the wheel at once, four frames after its last turn. Pushing the stick up gives a plus, down
    // a minus.
    game.tilt(pad::right_y, 0.5);
    game.frames(2);
    game.tilt(pad::right_y, 0.6);
    game.frame();
    EXPECT_EQ(reads.seen, "+....+...-");
}

// In every language each text lies inside the window, the menu or the desktop that it belongs to.
TEST_F(desk, no_text_leaves_the_screen_in_any_language) {
    AddNewCar(29), select_car(0);
    for (const char* field : {"ferrovelho", "tracao", "pistao", "bielas", "cabecote", "comando", "vira", "bloco"})
        *car_number(save.car_data[0], field) = 1;
    for (frontend.idioma = 0; frontend.idioma < tongue::count; frontend.idioma++) {
        auto check = [&](const char* what) {
            game.frames(2);
            for (auto& text : game.texts()) {
                // A text whose middle lies below the monitor is not part of its picture and is
                // passed over. The others are judged by their left and right ends.
                bool beside = text.y + text.height / 2 > monitor_screen.bottom;
                bool inside = text.x >= monitor_screen.left && text.x + text.width <= monitor_screen.right;
                EXPECT_TRUE(beside || inside) << frontend.idioma << ' ' << what << ": " << text.text;
            }
        };
        on_screen.open_windows.clear();
        check("desktop");
        game.click(380, 566);
        check("start menu");
        game.click(380, 566);
        for (app each : {app::dashboard, app::trash, app::console, app::library}) open(each);
        check("small programs");
        pc_window& site = open(app::classifieds);
        check("home");
        // Goes by places because the labels change with the language. They count from the corner
        // of the window, so 188 across is 332 + 188 = 520 on the canvas.
        auto press_at = [&](double x, double y) {
            game.click(site.win_x + x, site.win_y + y);
            game.frames(25);
        };
        press_at(188, 252);
        check("list");
        press_at(120, 180);
        check("ad");
        // Twice back, from the ad over the list to the first page, and from there to the sale.
        press_at(28, 75), press_at(28, 75), press_at(420, 252);
        check("sale");
        // The window is still where it opened, so none of the clicks has pulled it along.
        EXPECT_EQ(site.win_x, 332);
    }
}
