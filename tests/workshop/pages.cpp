/*
 * Drives the workshop's pages by keyboard, pad and pointer, and compares two copies of the car:
 * shown(), the preview that the keys change, and owned(), the record that a purchase or a saved
 * placement writes. Most tests open a page, try something on, buy or leave, then check both the
 * record and the cash left from 10000. The offers table feeds the two tests that cover every
 * listed page the same way, and buy() hides whether a page asks before it sells.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "frame/colours.h"
#include "frame/screens.h"
#include "save/game_data.h"
#include "visit.h"
#include "workshop/purchase_flash.h"

using namespace tavrelo;

namespace {

// What some keys try on, and the least money that buys it.
const struct offer {
    // One press of key on a freshly opened page must bring field to value.
    vude_page::which page;
    button key;
    look_field field;
    // least is one more than price except for the suspension, which may take the last dollar: a
    // body kit at 1450 needs 1451, while 775 buys the suspension.
    double value, price, least;
} offers[] = {
    {vude_page::body_kit, key::right, &CarData::carroceria, 1, 1450, 1451},
    {vude_page::exhaust, pad::left, &CarData::escape, 24, 550, 551},
    {vude_page::wheels, 'D', &CarData::roda_dian, 1, 750, 751},
    {vude_page::spoiler, key::right, &CarData::aero, 1, 1050, 1051},
    {vude_page::suspension, key::up, &CarData::susp, -1.15, 775, 775},
    {vude_page::paint, key::down, &CarData::carcolor, rgb(128, 128, 128), 575, 576},
    {vude_page::tint, 'S', &CarData::corinsufilm, rgb(255, 255, 0), 575, 576},
    {vude_page::headlights, key::down, &CarData::corfarol, rgb(128, 128, 128), 575, 576},
    {vude_page::neon, 'S', &CarData::corneon, rgb(255, 255, 0), 575, 576},
    {vude_page::rims, pad::down, &CarData::corrodas, rgb(255, 255, 0), 575, 576},
    {vude_page::decals, key::right, &CarData::plot_index, 1, 2250, 2251},
};

void buy(workshop_visit& game) {
    game.keys({key::enter, key::enter});  // the second buys nothing twice
    // Some pages ask first and others sell at once, so the answer is given only if a question is
    // up.
    if (game.shows("YES")) game.say_yes();
    game.frames(120);
}

}  // namespace

TEST(workshop_pages, sell_what_is_tried_on_and_it_is_there_after_a_restart) {
    for (const offer& each : offers) {
        SCOPED_TRACE(each.page);
        workshop_visit game;
        double before = game.owned().*each.field;
        game.open(each.page);
        game.keys({each.key});
        // Set after the try-on, since a preview needs no money. The failed purchase leaves the
        // preview in place, so the second buy() needs no new key press.
        world.cash = each.least - 1;
        buy(game);
        EXPECT_EQ(game.owned().*each.field, before);
        EXPECT_EQ(world.cash, each.least - 1);
        world.cash = each.least;
        buy(game);
        EXPECT_EQ(world.cash, each.least - each.price);
        game.keys({key::escape});
        ASSERT_TRUE(save_now());
        // The restart makes sure that the value comes from the save and not from memory.
        game.restart("Start");
        game.frames(2);
        // Stops here if no car was loaded, before its field is read.
        ASSERT_TRUE(save.selected_car());
        EXPECT_NEAR(game.owned().*each.field, each.value, 1e-9);
    }
}

TEST(workshop_pages, never_write_a_preview_into_the_record_and_forget_it_by_every_way_out) {
    void (*ways_out[])(workshop_visit&) = {
        [](workshop_visit& game) { game.keys({key::escape}); },
        [](workshop_visit& game) { game.keys({key::backspace}); },
        [](workshop_visit& game) { game.keys({pad::b}); },
        [](workshop_visit& game) {
            game.clicks({{1220, 655}});
        },
        [](workshop_visit& game) { game.enter(); },
    };
    // One visit serves all pages and ways out, so a preview left behind by one round would show up
    // in the next, where shown() is compared with the record on opening.
    workshop_visit game;
    for (const offer& each : offers)
        for (auto leave : ways_out) {
            SCOPED_TRACE(each.page);
            double before = game.owned().*each.field;
            game.open(each.page);
            EXPECT_EQ(game.shown().*each.field, before);
            game.keys({each.key, each.key});
            EXPECT_NE(game.shown().*each.field, before);
            EXPECT_EQ(game.owned().*each.field, before) << "what a save would hold now";
            leave(game);
            EXPECT_EQ(workshop.vude_peca, vude_page::none);
            // The press that leaves the page must not open the pause menu as well.
            EXPECT_FALSE(frontend.esc);
        }
}

TEST(workshop_pages, the_catalogue_follows_the_pointer) {
    workshop_visit game;
    game.open(vude_page::exhaust);
    game.frames(40);
    game.clicks({{960, 90}}), game.frames(30);
    game.clicks({{815, 80}});
    // The record counts from 0 and the page from 1, so two steps from exhaust 0 read 3/25.
    EXPECT_TRUE(game.shows("3/25"));
    game.move(700, 500), game.press(key::left_click), game.frame();
    // Dragging to the left brings the next one: from index 2 to index 3, which is sold as Exhaust
    // 4.
    game.move(500, 500), game.frames(5), game.move(300, 500), game.frames(5), game.release(key::left_click);
    game.frames(40);
    game.clicks({{640, 80}});
    EXPECT_TRUE(game.shows("Do you want to buy Exhaust 4\nfor $550"));
    // The first click declines, the second asks again and the third accepts, so only one 550 is
    // taken. Each waits until_read, as say_yes() does before it answers a question.
    for (point each : {point{790, 325}, {640, 80}, {490, 325}}) game.frames(until_read), game.clicks({each});
    EXPECT_EQ(game.owned().escape, 3);
    EXPECT_EQ(world.cash, 9450);
}

TEST(workshop_pages, wheels_go_on_the_chosen_axle_and_switches_are_free) {
    workshop_visit game;
    game.owned().pneu = 3, game.owned().intercooler = 1;
    game.open(vude_page::wheels);
    game.clicks({{818, 250}});
    game.keys({key::enter});
    EXPECT_TRUE(game.shows("0/88")) << "nothing to buy";
    // The chosen axle starts at -1, shown as 0/88. The first press gives wheel 0 and the second
    // wheel 1, while roda stays at -1.
    game.keys({key::right, key::right});
    buy(game);
    game.keys({key::down, key::shift});
    game.clicks({{640, 305}});
    game.keys({key::escape});
    game.open(vude_page::body_kit);
    game.keys({pad::x, key::escape});
    const CarData& car = game.owned();
    // 9250 is 10000 less the 750 for the wheel, so the three switches were written to the record
    // without a charge.
    EXPECT_EQ((std::array{car.roda, car.roda_dian, car.pneu_texto, car.traciona, car.visual_inter, world.cash}),
              (std::array<double, 6>{-1, 1, 1, 0, 1, 9250}));
}

TEST(workshop_pages, a_pad_alone_buys_neon_and_one_axle_and_places_the_smoke) {
    workshop_visit game;
    auto push = [&](button axis, int frames) { game.tilt(axis, 1), game.frames(frames), game.tilt(axis, 0); };
    CarData& car = game.owned();
    car.escape = 2;
    game.open(vude_page::neon);
    // Ten frames of full tilt at 0.04 a frame give the 0.4 checked below.
    push(pad::right_y, 10);
    game.keys({pad::down, pad::a}), game.frames(60), game.keys({pad::b});
    EXPECT_EQ(car.corneon, rgb(255, 255, 0));
    EXPECT_NEAR(car.neon, 0.4, 1e-9);

    game.open(vude_page::wheels);
    game.keys({pad::y, pad::y, pad::right, pad::a}), game.say_yes(pad::a), game.frames(100), game.keys({pad::b});
    game.open(vude_page::exhaust);
    game.keys({pad::y});
    push(pad::right_x, 8);
    // The stick moves the smoke 0.75 a frame, 6 in 8 frames, but a held direction button moves it
    // only once, by 0.75.
    game.hold(pad::down, 8);
    game.keys({pad::x});
    // 8675 is 10000 less 575 for the neon, colour and strength together, and 750 for the wheel;
    // placing the smoke is free.
    EXPECT_EQ((std::array{car.roda, car.roda_dian, world.cash}), (std::array<double, 3>{-1, 0, 8675}));
    EXPECT_NEAR(car.smoke_x, car.escape_x + 6, 1e-9);
    EXPECT_NEAR(car.smoke_y, car.escape_y + 0.75, 1e-9) << "one step a press";
}

TEST(workshop_pages, the_suspension_costs_what_differs) {
    workshop_visit game;
    game.open(vude_page::suspension);
    game.keys({key::up, key::down});
    // The cost comes from the difference between preview and record, not from the number of
    // presses, so up and down again cost nothing.
    EXPECT_FALSE(game.shows("TOTAL"));
    EXPECT_TRUE(game.place_of("0.00"));
    game.clicks({{270, 300}});
    game.keys({'Q', 'S', pad::left_shoulder, 'W'});
    EXPECT_TRUE(game.shows("TOTAL COST: $3175"));
    game.clicks({{570, 350}});
    EXPECT_EQ(world.cash, 6825);
    EXPECT_EQ(game.owned().susp, 15);
    EXPECT_NEAR(game.owned().susp_angle, -0.25, 1e-9);
    EXPECT_NEAR(game.owned().roda_tam, 0.01, 1e-9);
    // With the 10 frames that clicks() adds, the flash is still there after about 55 frames and
    // gone after about 60.
    game.frames(45);
    EXPECT_TRUE(first<dinheiro_insu>());
    game.frames(5);
    EXPECT_FALSE(first<dinheiro_insu>());
}

TEST(workshop_pages, the_exhaust_stays_where_it_was_applied) {
    workshop_visit game;
    game.owned().escape = 2;
    game.open(vude_page::exhaust);
    double usual = game.owned().escape_x;
    EXPECT_NE(usual, never_placed);
    game.hold('A', 60), game.hold('Q', 5);
    game.clicks({{1190, 205}, {1060, 480}});
    EXPECT_EQ(game.owned().smoke_x, never_placed) << "untouched, it goes with the tip";
    game.hold('Q', 5), game.hold('W', 4);
    EXPECT_EQ(game.owned().smoke_x, never_placed);
    game.keys({pad::x});
    EXPECT_TRUE(game.shows("EXHAUST SAVED"));
    // This move comes after the save, and the click that follows takes it back, so preview and
    // record must agree at the end.
    game.hold('D', 10);
    game.clicks({{1170, 480}});
    for (const CarData& car : {game.shown(), game.owned()})
        EXPECT_EQ((std::array{car.escape_x, car.escape_angle, car.smoke_x, car.smoke_y}),
                  (std::array<double, 4>{usual - 45, -20, usual - 45, car.escape_y - 3}));
}

TEST(workshop_pages, the_paint_palette_goes_on_from_page_to_page) {
    const struct {
        std::initializer_list<button> keys;
        color shown;
    } walks[] = {
        {{'2', key::left}, rgb(0x8b, 0, 0)},
        {{'2', 'D', 'D', key::up}, rgb(0x80, 0x80, 0)},
        {{'3'}, rgb(0, 0, 0xcd)},
        {{'5', 'S', 'S', 'A', 'S'}, rgb(0x40, 0x40, 0x40)},
        {{'1', 'D', 'W'}, black},
    };
    // The walks run in one visit without a reset, so each starts from the page and colour that the
    // one before left behind.
    workshop_visit game;
    game.open(vude_page::paint);
    for (auto& each : walks) {
        game.keys(each.keys);
        EXPECT_EQ(game.shown().carcolor, each.shown);
    }
}

TEST(workshop_pages, a_colour_is_typed_and_the_keyboard_goes_with_the_page) {
    workshop_visit game;
    game.open(vude_page::paint);
    game.keys({'E', 'A'});
    // The x is dropped and the 300 that remains is held to 255.
    game.type("3x00"), game.frame();
    game.clicks({{600, 165}});
    // A field takes three digits, so 0071 stops at 007. Backspace makes it 00, and the 9 typed
    // later makes 009, which is 9.
    game.type("0071"), game.frame();
    game.keys({key::backspace});
    // Backspace leaves a page in other tests; while a value is being typed it must only delete a
    // digit.
    EXPECT_EQ(workshop.vude_peca, vude_page::paint);
    game.type("9"), game.frame();
    buy(game);
    EXPECT_EQ(game.owned().carcolor, rgb(255, 9, 255));
    EXPECT_EQ(world.cash, 8925);
    game.keys({'D'});
    EXPECT_TRUE(editing_value());
    game.keys({key::escape});
    EXPECT_FALSE(editing_value());

    game.open(vude_page::rims);
    game.keys({'D', key::escape});
    EXPECT_EQ(workshop.vude_peca, vude_page::rims);
    EXPECT_EQ(game.shown().corrodas, white);
}

TEST(workshop_pages, a_colour_is_charged_for_only_when_one_was_chosen) {
    constexpr color yellow = rgb(255, 255, 0);
    // On the tint page opacity and colour are charged separately, 575 each and 1150 for both. On
    // the neon page one 575 covers both, or 1075 after the E tab.
    const struct {
        vude_page::which page;
        std::vector<button> keys;
        double price, a_insufilm, corinsufilm, neon, corneon;
    } cases[] = {
        {vude_page::paint, {key::enter}, 0, 0.5, black, 0, white},
        {vude_page::tint, {key::down, key::enter}, 575, 0.5375, black, 0, white},
        {vude_page::tint, {key::down, pad::a}, 575, 0.5375, black, 0, white},
        {vude_page::tint, {'E', key::down, key::enter}, 575, 0.5375, black, 0, white},
        {vude_page::tint, {key::down, 'S', key::enter}, 1150, 0.5375, yellow, 0, white},
        {vude_page::neon, {key::down, key::enter}, 575, 0.5, black, 0.04, white},
        {vude_page::neon, {key::down, 'S', key::space}, 575, 0.5, black, 0.04, yellow},
        {vude_page::neon, {'E', key::down, key::enter}, 1075, 0.5, black, 0.04, white},
    };
    for (auto& each : cases) {
        SCOPED_TRACE(&each - cases);
        workshop_visit game;
        CarData& car = game.owned();
        car.corrodas = red;
        game.open(vude_page::rims), game.keys({key::escape});  // its colour must not come along
        game.open(each.page);
        // Pressed one by one because keys() takes an initializer_list, which a vector cannot be
        // passed as.
        for (button which : each.keys) game.keys({which});
        EXPECT_EQ(world.cash, 10000 - each.price);
        EXPECT_NEAR(car.a_insufilm, each.a_insufilm, 1e-9);
        EXPECT_NEAR(car.neon, each.neon, 1e-9);
        EXPECT_EQ((std::array{car.corinsufilm, car.corneon}), (std::array{each.corinsufilm, each.corneon}));
    }
}

TEST(workshop_pages, one_cancel_takes_back_colour_and_slider) {
    for (auto page : {vude_page::tint, vude_page::neon})
        for (button tab : {'Q', 'E'}) {
            workshop_visit game;
            game.open(page);
            game.keys({'S', key::down, tab});
            EXPECT_EQ(std::ranges::count(game.texts(), "CANCEL", &drawn_text::text), 1);
            game.clicks({tab == 'Q' ? point{645, 335} : point{900, 230}});  // the first lies on the opacity's area too
            // All four fields are compared on both pages, so a cancel that disturbed the other
            // page's values would fail too.
            for (auto field : {&CarData::corinsufilm, &CarData::a_insufilm, &CarData::corneon, &CarData::neon})
                EXPECT_EQ(game.shown().*field, game.owned().*field);
            EXPECT_EQ(world.cash, 10000);
        }
}

TEST(workshop_pages, the_pointer_buys_opacity_and_neon) {
    workshop_visit game;
    game.open(vude_page::tint);
    game.clicks({{220, 300}, {550, 327}});  // where BUY reaches too
    game.keys({key::escape});
    game.open(vude_page::neon);
    game.clicks({{220, 300}, {550, 350}});
    EXPECT_NEAR(game.owned().a_insufilm, 0.625, 1e-9);
    EXPECT_NEAR(game.owned().neon, 0.4, 1e-9);
    // Two purchases of 575 leave 8850, so the click that sets the slider did not buy as well.
    EXPECT_EQ(world.cash, 8850);
}
