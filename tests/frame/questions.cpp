// Every question of the game, and every page that opens on a button that costs, under the same careless hands.
#include <fmt/format.h>
#include <gtest/gtest.h>

#include "../race/street.h"
#include "ai/ia_opponent.h"
#include "ai/state.h"
#include "catalogue/classifieds.h"
#include "computer/computer.h"
#include "frame/question.h"
#include "frame/screens.h"
#include "frame/transition.h"
#include "frontend/intro.h"
#include "garage/inventory_window.h"
#include "minigames/host.h"
#include "online/dialogs.h"
#include "overlays/quick_panels.h"
#include "overlays/state.h"
#include "parts/engine_shop.h"
#include "parts/state.h"
#include "places/bar/owner.h"
#include "places/darts/darts.h"
#include "places/junkyard/junk_car.h"
#include "places/junkyard/scrap_heap.h"
#include "places/pool/pool.h"
#include "places/state.h"
#include "save/backup.h"
#include "save/game_data.h"
#include "team/business.h"
#include "team/contract.h"
#include "team/team_cars.h"
#include "workshop/state.h"
#include "world/championships.h"

namespace tavrelo {
namespace {

// The order matters: the tests tell keys from pointers by comparing with gamepad and mouse, so the
// two kinds must stay together.
enum device { keyboard, gamepad, mouse, finger };
// Frames between the two of a double press, and between the presses of somebody who waits for an answer.
constexpr struct {
    device with;
    int twice, steady;
} hands[] = {{keyboard, 33, 30}, {gamepad, 2, 35}, {mouse, 21, 25}, {finger, 29, 12}};
constexpr int soon = 90;  // frames in which such a one is heard

struct careless : street {
    bool agreed = false;  // to what costs nothing that can be counted

    // A rich player with a sponsor, a further car and a pad. The language has to be English
    // because places are found by their English labels, and several tests compare with the 900000
    // in cash. The game is handed over once the curtain is open, since presses before that are not
    // heard.
    careless() {
        frontend.idioma = tongue::en;
        world.cash = 900000, world.patrocinio = 3, world.patro_happy = 600;
        AddNewCar(20);
        InitializeMissingEngines();
        connect_pad(0);
        frames(until_curtain_is_open / 3, 3);
    }

    // Keeps one press apart from the next. A question that has just opened ignores what comes too
    // soon, so keys() and on() rest before they press; a test that wants a hasty press taps the
    // game directly.
    void rest() { frames(16, 3); }
    void enter(const char* room) { go_to_room(room), frames(30, 3); }
    void keys(std::initializer_list<button> which) {
        for (button each : which) rest(), tap(each), frame();
    }
    void on(point at) { rest(), click(at.x, at.y), frame(); }
    // Gives the middle of a label: one drawn at x 100 with a width of 40 is pressed at 120. The
    // search goes backwards through what was drawn, so of two equal labels the one on top is
    // found. A missing label throws with its name, because a click at some default place could
    // pass unnoticed.
    point place(std::string_view label) const {
        auto found = std::ranges::find(texts().rbegin(), texts().rend(), label, &drawn_text::text);
        if (found == texts().rend()) throw std::runtime_error{fmt::format("nothing says {}", label)};
        return {found->x + found->width / 2, found->y + found->height / 2};
    }
    // The rest comes before the label is looked up, so that the click goes to where the label is
    // now and not to where it was while its page still moved.
    void on(std::string_view label) { rest(), click(place(label).x, place(label).y), frame(); }

    // The offers of both shops are made before the computer is entered, so the sites have
    // something to sell.
    void browse(app site) {
        AtualizarAnuncios(), RamtorqGenerateEngineStock();
        enter("Computer");
        first<computer>()->open(site);
    }
    // A team in a rented warehouse, with one car, one employee assigned to it and cash of its own.
    // Buying the warehouse, firing, lending and paying in all start from here.
    void found_team() {
        team.emp_nome = "Fumo";
        acquire_warehouse(warehouse_rented);
        qrbn_car_add(1);
        team.emp_func.push_back({.nome = "Tiago", .emp_func_pay = 500, .emp_func_car = 0});
        team.emp_cash = 90000;
        enter("Quorbin");
    }
    void go_inside() { found_team(), team.emp_inside = 1; }
    // Orders a service at the workshop, agrees to its price and waits until it is done. That price
    // is already gone from the cash when a scene goes on to its own question.
    void order(const char* service) { enter("Dinamometro"), on({1010, 400}), on(service), on("YES"), frames(120, 3); }
    void open_flyer(vude_flyer::which which) { enter("Oficina"), workshop.vude_menu = which; }
    // Ends on the question whether the part goes into the cart. Only a yes after it really fills
    // the cart.
    void fill_cart() { browse(app::parts_store), on("EXTERNAL PARTS"), on({635, 293}), on({635, 293}); }

    // All that a yes may change.
    std::string has() const {
        const auto* rack = first<pool_system>();
        // One text for all of it, so that a comparison notices a change in any item and a failed
        // test can print both states. While a room is being left, its destination stands in for
        // its name; a yes that starts a journey therefore shows at once and not only when the next
        // room is there. What leaves no number behind is covered by agreed and by the "Added!" on
        // the screen.
        return fmt::format("${} ${} cars {} bag {} team {} {} {} {} bet {} {} {} leaves {} {}", world.cash,
                           team.emp_cash, save.vehicles.size(), inventory_free_slots(), int(team.emp_owned),
                           team.emp_func.size(), team.emp_cars.size(), team.emp_patro, race.apostou_carro, race.drag_ui,
                           rack && !rack->atuou, leaving_room() ? frame_destiny() : room_name(),
                           agreed || shows("Added!"));
    }
    // The namespace is needed because frame alone would mean the method of the game here.
    static std::string frame_destiny() { return tavrelo::frame.transition_destiny; }
};

struct place_that_costs {
    const char* name;
    void (*reach)(careless&);  // it ends with the press that opens it
    const char* yes;           // the label; nullptr: only keys press it
    const char* no = nullptr;  // nullptr: it asks nothing
    // The answer that is lit when the question opens, which a press of Enter or A would give
    // without any choosing.
    reply starts_on = reply::no;
    // False where the keys and the pad are not tried on the button; the double press test then
    // uses mouse and finger alone.
    bool by_keys = true;
    bool sets_amount = false;  // left and right do
};

// clang-format off
const place_that_costs questions[] = {
    {"new_game", [](careless& g) { save_now(), g.enter("Menu"), g.keys({key::space}), g.rest(), g.keys({key::enter, key::up, key::enter}); }, "YES", "NO"},
    {"import", [](careless& g) {
         const std::string exported = save_folder() + "export";
         // The game is exported first, then made poorer by one and saved. The import thus brings
         // back a different amount of cash, by which has() can tell a yes.
         save_backup_export(exported), g.choose_file(exported), world.cash--, save_now();
         g.enter("Menu"), g.keys({key::space}), g.rest(), g.keys({key::up, key::enter});
     }, "YES", "NO"},
    {"leaving_a_race", [](careless& g) { g.line_up(), g.wait_for_green(), g.keys({key::escape, key::left, key::enter}); }, "YES", "NO"},
    {"sponsor", [](careless& g) { overlays.garage_configs = showing_career, g.rest(), g.keys({key::down}), g.on("BREAK CONTRACT"); }, "YES", "NO"},
    {"car_bet", [](careless& g) { g.arrive(), parked_rival(1)->_apostado = true, g.on({640, 565}); }, "YES", "NO"},
    {"championship", [](careless& g) { world.camp_correndo = 2, g.enter("Autodromo"), g.on("QUIT"); }, "YES", "NO", reply::yes},
    {"invitation", [](careless& g) { g.enter("Online_Lobby"), ask_yes_or_no("Join?", [&g](bool yes) { g.agreed = yes; }), g.frame(); }, "YES", "NO"},
    {"bar_tip", [](careless& g) { g.enter("Bar"), g.keys({key::right, key::enter, key::enter}); }, "YES", "NO", reply::yes},
    {"sale_of_a_part", [](careless& g) { inventory_add_item("pneu_slick"), g.enter("FerroVelho"), g.keys({'E', key::enter, key::enter}); }, "YES", "NO"},
    {"find", [](careless& g) {
         // Digs with Enter until something turns up, so the question opens under a row of presses
         // as it would for a player.
         g.enter("FerroVelho"), g.on({890, 440}), g.rest();
         while (!first<ferrovelho_lixo>()->fv_encontrou) g.frame(), g.tap(key::enter);
         g.frames(30);  // its plate grows
     }, "BUY", "CANCEL"},
    {"junk_car", [](careless& g) {
         // The number of cars differs from visit to visit. The room is entered at least once, and
         // again until three cars are there.
         do g.enter("FerroVelho"); while (count<junk_car>() < 3);
         g.on({1194, 450}), g.keys({key::right, key::enter, key::enter});
     }, "YES", "NO"},
    {"catalogue", [](careless& g) { g.open_flyer(vude_flyer::parts), g.on({420, 445}), g.keys({key::right, key::right, key::enter}); }, "YES", "NO", reply::yes},
    {"dyno_day", [](careless& g) { g.enter("Dinamometro"), g.on({620, 177}); }, "YES", "NO"},
    {"drawer", [](careless& g) { g.enter("Dinamometro"), g.on({1010, 400}), g.on("CHECK LIMITS"); }, "YES", "NO", reply::yes},
    {"repair", [](careless& g) { g.car().vpistao = 40, g.order("ENGINE OVERHAUL"), g.on("REPAIR"); }, "YES", "NO", reply::yes},
    {"ratios", [](careless& g) {
         g.car().cambio = 3, g.car().cambio_mod = 1, g.order("CUSTOM TRANSMISSION");
         g.keys({key::enter, key::right, key::enter}), g.on("MODIFY");
     }, "YES", "NO", reply::yes},
    {"swap", [](careless& g) { inventory_add_item("motor_3"), g.enter("Dinamometro"), g.keys({pad::x, pad::a, pad::a}); }, "YES", "NO"},
    {"engine_shop", [](careless& g) { g.browse(app::engine_shop), g.on("INLINE ENGINES"), g.on({455, 293}); }, "YES", "NO"},
    {"parts_store", [](careless& g) { g.fill_cart(); }, "YES", "NO"},
    {"deleting_the_team", [](careless& g) { g.found_team(), g.on({480, 630}); }, "ACCEPT", "CANCEL"},
    {"hiring", [](careless& g) {
         g.go_inside(), g.on({200, 300}), g.on({400, 250});
         // Put in after the page has opened, so that the next click meets a known candidate with a
         // known pay.
         team.qrbn_func_candidates = {{.nome = "Rita", .emp_func_pay = 500}};
         g.on({640, 250});
     }, "ACCEPT", "CANCEL"},
    {"firing", [](careless& g) { g.go_inside(), g.on({200, 300}), g.on({870, 250}), g.on({640, 250}); }, "ACCEPT", "CANCEL"},
    {"lending_a_car", [](careless& g) { g.go_inside(), g.on({600, 300}), g.on({400, 250}), g.on({640, 236}); }, "YES", "NO"},
    {"taking_a_car_back", [](careless& g) { g.go_inside(), g.on({600, 300}), g.on({870, 250}), g.on({640, 236}); }, "YES", "NO"},
    {"deposit", [](careless& g) { g.go_inside(), g.on({600, 80}), g.on({800, 510}), g.type("5000"); }, "ACCEPT", "CANCEL", reply::yes},
    {"throwing_away", [](careless& g) { inventory_add_item("pneu_slick"), g.keys({'E'}), g.on({270, 230}), g.on("DELETE"); }, "YES", "NO"},
    {"team_contract", [](careless& g) { g.go_inside(), sign_contract(2), team.emp_patro_happy = 600, g.on({200, 80}), g.on("TERMINATE CONTRACT"); }, "YES", "NO"},
    {.name = "fuel", .reach = [](careless& g) {
         // The last press sets the amount. Left and right are taken up by that here, which is why
         // sets_amount keeps choose() from using them.
         g.car().fuel_capacity = 1, g.enter("Posto"), g.keys({key::right, key::enter}), g.frames(10), g.tap(key::right);
     }, .yes = "REFUEL", .no = "CANCEL", .starts_on = reply::yes, .sets_amount = true},
};

// These open on the button itself and ask nothing: no label for a no, and only the test for double
// and steady presses runs on them.
const place_that_costs pages[] = {
    {"paint", [](careless& g) { g.open_flyer(vude_flyer::paint), g.on({420, 130}), g.tap(key::right); }, "BUY"},
    {"warehouse", [](careless& g) { g.go_inside(), g.keys({key::enter, key::enter}); }, "BUY WAREHOUSE ($500.000)"},
    {"pool", [](careless& g) { g.enter("Sinuca"), g.keys({key::down, key::right, key::enter}); }, nullptr},
    {"staked_distance", [](careless& g) { g.arrive(), parked_rival(1)->_apostado = true, g.on({640, 565}), g.on("YES"); }, "402m"},
    {.name = "seized_car", .reach = [](careless& g) { g.car().patio = 1, g.enter("Garage"), g.keys({key::enter}); }, .yes = "RECLAIM [R]", .by_keys = false},
    {.name = "nitrous", .reach = [](careless& g) { g.car().nitro_capacity = 0, open_quick_panel(nitrous_panel), g.frames(10); }, .yes = "REFILL NITRO", .by_keys = false},
    {.name = "fitting", .reach = [](careless& g) { inventory_use_item(inventory_add_item("turbo_50_63")), g.frame(), first<minigame_object>()->value_skip = 3500; }, .yes = "SKIP ($3500)", .by_keys = false},
    {.name = "used_car", .reach = [](careless& g) { g.browse(app::classifieds), g.on("BUY"), g.on({455, 320}); }, .yes = "BUY", .by_keys = false},
    {.name = "own_car", .reach = [](careless& g) { g.browse(app::classifieds), g.on("SELL"); }, .yes = "SELL", .by_keys = false},
    {.name = "cart", .reach = [](careless& g) { g.fill_cart(), g.on("YES"), g.frames(40, 3), g.on({894, 179}); }, .yes = "PURCHASE", .by_keys = false},
    {.name = "entry_fee", .reach = [](careless& g) { g.browse(app::championships), g.on("CHAMPIONSHIP"), g.on({410, 400}); }, .yes = "REGISTER", .by_keys = false},
};
// clang-format on

void PrintTo(const place_that_costs& it, std::ostream* out) { *out << it.name; }

// Brings a game to the place under test and gives the presses and checks for it. One test may open
// the place several times; the optional ends the former game before the next one is made, so
// nothing carries over.
struct asked : testing::TestWithParam<place_that_costs> {
    const place_that_costs& it = GetParam();
    std::optional<careless> game;
    std::string had;
    point yes{}, no{};

    // This first opening serves to find the answers, after a rest, when the question has come to a
    // stop. The tests then open it again and can press from its first frame on, without having to
    // look for the labels.
    void SetUp() override {
        open();
        game->rest();
        if (it.yes) yes = game->place(it.yes);
        if (it.no) no = game->place(it.no);
    }
    void open() {
        game.emplace();
        it.reach(*game);
        // Taken after the way there, so what the scene itself has spent does not count as a
        // payment.
        had = game->has();
    }
    // Runs the game two frames on, so that the last press can take effect, before it compares.
    // Loops that count frames have to reckon with these two.
    bool has_paid() { return game->frames(2), game->has() != had; }
    // Rests first, so a question that is just closing has time to go. It needs both labels and is
    // of use only where there is a no.
    bool still_asks() { return game->rest(), game->shows(it.yes) && game->shows(it.no) && question::any_open(); }

    // Lights an answer with keys or stick; for mouse and finger it does nothing, as they press the
    // place itself.
    void choose(reply answer, device with) {
        if (!it.no || it.sets_amount) return;
        // Follows the layout on the screen. With YES at x 500 and NO at 700, a yes means left and
        // a no means right; with the two exchanged it is the other way round.
        const bool left = (answer == reply::yes) == (yes.x < no.x);
        if (with == keyboard) game->tap(left ? key::left : key::right);
        if (with == gamepad)
            game->frames(2), game->tilt(pad::left_x, left ? -1 : 1), game->frame(), game->tilt(pad::left_x, 0);
    }
    // Mouse and finger go to the place found in SetUp. Enter and A press what is lit, so choose()
    // has to come before them.
    void press_yes(device with) {
        if (with == mouse) game->click(yes.x, yes.y);
        else if (with == finger) game->tap(yes.x, yes.y);
        else game->tap(with == keyboard ? key::enter : pad::a);
    }
};
// The same fixture under a second name, so that its tests can be given the questions alone and not
// the pages without a no.
struct asked_twice : asked {};

TEST_P(asked, takes_no_yes_from_a_double_press_and_hears_a_steady_hand) {
    for (auto [with, twice, steady] : hands) {
        // Leaves out hands that cannot press here: keys and pad where by_keys is false, mouse and
        // finger where the yes has no label.
        if (with <= gamepad ? !it.by_keys : !it.yes) continue;
        SCOPED_TRACE(with);
        open();
        choose(reply::yes, with);
        // The double press: one press 20 frames after the choice, the other after the hand's own
        // gap. Neither may pay.
        game->frames(20), press_yes(with);
        game->frames(twice - 1), press_yes(with);
        ASSERT_FALSE(has_paid()) << had << "\n" << game->has();

        open();
        choose(reply::yes, with);
        int passed = 0;
        // A press takes one frame and has_paid two, so steady - 3 frames of waiting keep the
        // presses exactly steady apart. The loop gives up at 120. To stay within 90, the keyboard
        // has three presses (30, 60, 90), the pad two (35, 70) and the finger seven (84).
        for (; !has_paid() && passed < 120; passed += steady) game->frames(steady - 3), press_yes(with);
        EXPECT_LE(passed, soon);
    }
}

TEST_P(asked_twice, starts_on_its_own_answer_and_stays_under_the_echo_of_the_press) {
    open();
    // Comes right after the press that opened the question and must not be heard. The check then
    // rests, so the A that follows is a press of its own and gives the answer that was lit from
    // the start.
    game->tap(key::enter);
    ASSERT_TRUE(still_asks());
    game->tap(pad::a);
    EXPECT_EQ(has_paid(), it.starts_on == reply::yes);
}

TEST_P(asked_twice, has_no_yes_where_the_click_fell_that_opened_it) {
    open();
    game->rest();
    // The pointer has not moved since the way there, so this is a second click on the same spot.
    // The plate of the yes must not have opened under it.
    game->click(canvas_pointer().x, canvas_pointer().y);
    EXPECT_FALSE(has_paid());
}

TEST_P(asked_twice, does_what_is_lit) {
    for (device with : {keyboard, gamepad, mouse}) {
        if (it.sets_amount && with != mouse) continue;
        SCOPED_TRACE(with);
        open();
        game->rest();
        // The pointer lights the yes first. With keys or pad it stays lying there, and the later
        // choice of no has to win over it. With the mouse it moves on to the no, and Enter must
        // then follow the pointer.
        game->move(yes.x, yes.y), game->frame();
        if (with == mouse) game->move(no.x, no.y), game->frame();
        choose(reply::no, with);
        game->tap(with == gamepad ? pad::a : key::enter);
        EXPECT_FALSE(still_asks());
        EXPECT_FALSE(has_paid());
    }
}

TEST_P(asked_twice, is_closed_by_going_back_which_does_nothing_else) {
    // Going back costs nothing and is therefore heard at once, in contrast to a yes: Escape comes
    // after a single frame, the pad's B after 50.
    for (auto [back, after] : {std::pair{key::escape, 1}, {pad::b, 50}}) {
        open();
        const int paused = frontend.esc;
        game->frames(after);
        game->tap(back);
        EXPECT_FALSE(still_asks()) << back;
        EXPECT_FALSE(has_paid());
        // The same press must not also reach the pause menu behind the question.
        EXPECT_EQ(frontend.esc, paused);
        EXPECT_FALSE(game->shows("Stop"));
    }
}

// Names each test after its scene. GoogleTest wants these names to be unique and made of letters,
// digits and underscores, which new entries have to keep to.
std::string name_of(const testing::TestParamInfo<place_that_costs>& info) { return info.param.name; }
INSTANTIATE_TEST_SUITE_P(question, asked, testing::ValuesIn(questions), name_of);
INSTANTIATE_TEST_SUITE_P(question, asked_twice, testing::ValuesIn(questions), name_of);
INSTANTIATE_TEST_SUITE_P(page, asked, testing::ValuesIn(pages), name_of);

// --- What comes by itself, and what was paid for.

struct newcomer {
    const char* name;
    void (*comes)(careless&);  // it ends in the frame in which the first of it is seen
    const char* answer;        // a label to press
    int pad_is_heard = soon;   // later where the hands may still be driving
};
// clang-format off
const newcomer newcomers[] = {
    {"result", [](careless& g) { g.line_up(), g.wait_for_green(), race.showtime = finished, g.until([] { return driving.phone; }); }, "RETRY", 140},
    {"photo", [](careless& g) {
         world.rodovia_mode = highway_mode::speed_camera, g.enter("Avenida");
         // Speed and offence are set by hand, so the photo comes without a drive up to the camera.
         driving.kmh = 200, ai.radar_multa = true, g.until([] { return driving.phone; });
     }, "RETRY", 140},
    {"pay", [](careless& g) { g.enter("LavaRapido"), places.wash_completed = 1, g.frame(); }, "Restart"},
    {"engine_report", [](careless& g) { g.enter("Dinamometro"), g.on({1010, 400}), g.on("ENGINE OVERHAUL"), g.on("YES"), g.until([&] { return g.shows("Revision Report"); }), g.tap(key::down); }, "CANCEL"},
    {"limits", [](careless& g) { g.enter("Dinamometro"), g.on({1010, 400}), g.on("CHECK LIMITS"), g.on("YES"), g.until([&] { return g.shows("Approximate engine limits"); }); }, "RETURN"},
    {"flags", [](careless& g) { go_to_room("Languages"), g.frames(until_curtain_is_open); }, "English"},
    {"notice", [](careless& g) { overlays.ntc = 1, g.frame(); }, "BACK"},
    {"play_menu", [](careless& g) { g.enter("Menu"), g.keys({key::space}), g.rest(), g.keys({key::enter}); }, "SANDBOX MODE"},
};
// clang-format on
void PrintTo(const newcomer& it, std::ostream* out) { *out << it.name; }

// Runs the newcomers, which are compared not by money but by where the player is and what is open.
struct unread : testing::TestWithParam<newcomer> {
    // Room, destination and a 1 or 0 for each screen in one text. In the room "Bar", without a
    // destination and with the second of three screens open, it reads "Bar010".
    static std::string state() {
        std::string now = room_name() + careless::frame_destiny();
        for (bool open : open_screens()) now += open ? '1' : '0';
        return now;
    }
};

TEST_P(unread, stays_under_a_double_press_and_hears_a_steady_hand) {
    for (auto [with, twice, steady] : hands) {
        SCOPED_TRACE(with);
        std::optional<careless> game;
        std::string before;
        // The state is noted in the frame in which the newcomer shows, so that any difference
        // later comes from the presses.
        auto come = [&] { game.emplace(), GetParam().comes(*game), before = state(); };
        auto press_after = [&, with = with](int frames) {
            game->frames(frames - 1);
            // The label is looked up right before the press, as it may still be moving. Where it
            // is not drawn yet, the pointer goes to the middle of the canvas, (640, 360).
            const point at = with < mouse ? point{} : game->place_of(GetParam().answer).value_or(point{640, 360});
            if (with == keyboard) game->tap(key::enter);
            else if (with == gamepad) game->tap(pad::a);
            else if (with == mouse) game->click(at.x, at.y);
            else game->tap(at.x, at.y);
        };
        come();
        // The first press is 30 frames after the arrival, the second follows as quickly as this
        // hand can. Both have to be swallowed.
        press_after(30), press_after(twice), game->frames(2);
        ASSERT_EQ(state(), before);

        come();
        const int heard = with == gamepad ? GetParam().pad_is_heard : soon;
        // Presses steadily until something changes or the time is up. A pad with 140 frames has
        // four tries, at 35, 70, 105 and 140; with the usual 90 it has two. The line below allows
        // the last of them eight more frames to show its effect.
        for (int now = steady; state() == before && now <= heard; now += steady) press_after(steady);
        EXPECT_TRUE(game->until([&] { return state() != before; }, 8));
    }
}
INSTANTIATE_TEST_SUITE_P(what_comes, unread, testing::ValuesIn(newcomers),
                         [](auto& info) { return std::string{info.param.name}; });

// --- What comes while somebody goes on pressing for something else.

struct newcomer_amid {
    const char* name;
    void (*begins)(careless&);  // what the presses are for
    point spot;                 // of clicks
    // May also bring the newcomer about, by setting what makes it appear, and is not asked again
    // once it has said yes.
    bool (*comes)();            // is asked in every frame until it has
    int (*answers)();           // that it has had since
    // Not 0 where the row of presses is itself for buying: the used car may be bought once, as
    // that is what the clicks are for, but not twice.
    int meant = 0;              // as many of them
};
// clang-format off
const newcomer_amid amid_a_row[] = {
    {"find", [](careless& g) { g.enter("FerroVelho"), g.on({890, 440}); }, {800, 470},
     [] { return first<ferrovelho_lixo>()->fv_encontrou; },
     [] { return int(!first<ferrovelho_lixo>()->fv_encontrou); }},
    {"duel", [](careless& g) { world.rodovia_mode = highway_mode::duel, g.enter("Avenida"); }, {970, 560},
     [] { return ai.radar_multa = true, driving.phone != 0; }, [] { return int(leaving_room()); }},
    {"result", [](careless& g) { g.line_up(), g.wait_for_green(); }, {590, 596},
     [] { return race.showtime = finished, driving.phone != 0; }, [] { return int(leaving_room()); }},
    {"used_car", [](careless& g) { g.browse(app::classifieds), g.on("BUY"), g.on({455, 320}); }, {455, 500},
     [] { return true; }, [] { return int(save.vehicles.size()) - 2; }, 1},
    {"mechanics_menu", [](careless& g) { g.order("ENGINE OVERHAUL"), g.until([&] { return g.shows("Revision Report"); }), g.rest(), g.keys({key::escape}); }, {},
     [] { return in_room("Oficina"); }, [] { return int(900000 - 500 - world.cash) / 500; }},
    {"tip", [](careless& g) { g.enter("Bar"), g.keys({key::right, key::enter, key::enter}); }, {135, 655},
     [] { return first<vezirori_object>()->vezirori_dialogo != 0; },
     [] { return int(first<vezirori_object>()->vezirori_dialogo == 0); }},
    {"darts", [](careless& g) { g.enter("Dardos"), g.keys({key::right, key::enter, key::left, key::left, key::enter}), first<dardos_cfg>()->dardos_player = 0; }, {770, 495},
     [] { return places.dardos_info != 0; }, [] { return places.dardos_matches - 1; }},
    {"invitation", [](careless& g) { g.enter("Online_Lobby"), g.frames(40); }, {530, 470},
     [] { return ask_yes_or_no("Join?", [](bool) {}), true; }, [] { return int(!dialog_is_open()); }},
    {"flags", [](careless& g) { g.enter("Start"); }, {500, 300},
     [] { return frontend.vidioma = 0, first<start_car>() && (first<start_car>()->x = 9900), in_room("Languages"); },
     [] { return int(leaving_room()); }},
};
// clang-format on
void PrintTo(const newcomer_amid& it, std::ostream* out) { *out << it.name; }

struct amid : testing::TestWithParam<newcomer_amid> {};

// Presses at a steady pace from the first frame on and does not stop when the newcomer arrives.
// For 300 frames after that, about ten presses on the keyboard and 25 of a finger, it must not
// collect more answers than were meant.
TEST_P(amid, a_row_of_presses_is_answered_by_none_of_them) {
    auto [name, begins, spot, comes, answers, meant] = GetParam();
    for (auto [with, twice, steady] : hands) {
        SCOPED_TRACE(with);
        careless game;
        begins(game);
        bool there = false;
        // since stands still until the newcomer is there and then grows by one in each frame,
        // while now keeps the rhythm of the presses throughout.
        for (int now = 0, since = 0; since < 300; now++, since += there) {
            ASSERT_LT(now, 3000) << "it never came";
            if (now % steady) game.frame();
            else if (with == mouse) game.click(spot.x, spot.y);
            else if (with == finger) game.tap(spot.x, spot.y);
            else game.tap(with == keyboard ? key::enter : pad::a);
            there = there || comes();
            // The answers are counted only once it has come; before that their functions may have
            // nothing to look at. The press made in the very frame of the arrival counts as well.
            ASSERT_LE(there ? answers() : 0, meant) << "after " << since;
        }
    }
}
INSTANTIATE_TEST_SUITE_P(what_comes, amid, testing::ValuesIn(amid_a_row),
                         [](auto& info) { return std::string{info.param.name}; });

TEST(a_photo, is_not_sent_away_by_the_hands_at_the_wheel) {
    careless game;
    // The photo is the second entry of the list and has to stay there.
    newcomers[1].comes(game);
    game.frames(75), game.tap(key::space), game.frames(20);  // the handbrake
    EXPECT_FALSE(leaving_room());
    // Some 156 frames after the photo came (75 + 1 + 20 + 60), the same key is taken as an answer
    // and the room is left.
    game.frames(60), game.tap(key::space), game.frame();
    EXPECT_TRUE(leaving_room());
}

TEST(the_curtain, lets_no_press_through_before_it_is_open_and_leaves_held_pedals_down) {
    careless game;
    game.press('W');
    go_to_room("Cidade");
    // Enter in every other frame for 36 frames, all of it behind the curtain. The pedal that was
    // down before must still count as held, though no new press gets through.
    for (int i = 0; i < 18; i++) game.frame(), game.tap(key::enter);
    EXPECT_TRUE(behind_curtain());
    EXPECT_TRUE(held('W'));
    game.frames(20);
    EXPECT_FALSE(behind_curtain() || world.city_menu);
    game.tap(key::enter), game.frame();
    // What Enter opens in the city depends on where it falls, so one of three signs is enough to
    // show that it was heard.
    EXPECT_TRUE(world.city_menu || leaving_room() || overlays.fechado);
}

TEST(the_curtain, lets_no_second_finger_drive) {
    careless game;
    race.race_config = 1, race.dist_prev = 1;
    go_to_room("Rua");
    game.touch(1, 640, 300);
    // The first finger stays down all the while and the second taps for the next gear. The loop
    // ends with the first change of gear, and at that moment the curtain has to be open; 60 rounds
    // are the limit.
    for (int i = 0; driving.gear == 0 && i < 60; i++) {
        game.touch(2, 1223, 215), game.frame();  // a gear up
        game.lift(2), game.frame();
    }
    EXPECT_EQ(driving.gear, 1);
    EXPECT_FALSE(behind_curtain());
}

TEST(question, is_forgotten_with_its_screen_and_leaves_no_choice_to_the_next) {
    careless game;
    inventory_add_item("pneu_slick");
    game.enter("FerroVelho");
    const std::string had = game.has();
    // Asks about a part, moves to the yes and closes the bag over it with E. Opened again, the bag
    // must show no question, and the next one must start on its no instead of the yes chosen
    // before.
    game.keys({'E', key::enter, key::enter, key::left, 'E', 'E'});
    EXPECT_FALSE(game.shows("YES"));
    game.keys({key::enter, key::enter, key::enter});  // selects, offers, and says what is lit
    EXPECT_EQ(game.has(), had);
}

TEST(question, is_not_answered_by_the_button_that_opened_the_bag) {
    careless game;
    inventory_add_item("motor_3");
    game.enter("Dinamometro");
    // The yes is lit when X is pressed, the button that opened the bag. The engine must not be
    // bought by it.
    game.keys({pad::x, pad::a, pad::a, pad::left, pad::x});
    EXPECT_EQ(world.cash, 900000);
}

// Four ways to disturb the question about the sponsor. Each gets a new game, opens the question
// itself, and is followed by one Enter that has to find the no lit, so the sponsor stays.
TEST(question, is_not_moved_to_yes_by_what_opened_it_or_by_what_lies_over_it) {
    void (*ways[])(careless&) = {
        [](careless& g) {
            // The pointer already lies at the spot when the question opens and then stirs by two
            // pixels. A hand that only trembles has chosen nothing.
            g.move(510, 496), g.keys({key::left, key::enter}), g.frames(30), g.move(512, 497);
        },
        [](careless& g) { g.tilt(pad::left_x, -1), g.keys({pad::a}), g.frames(30), g.tilt(pad::left_x, 0); },
        [](careless& g) {
            // The pointer moves while the bag lies over the question. That movement belongs to the
            // bag and must not count after it has closed.
            g.keys({key::enter, 'E'}), g.rest(), g.move(510, 496), g.keys({'E'});
        },
        [](careless& g) {
            // Here the yes is lit when the bag covers the question. Five presses within 45 frames
            // after it has gone are not yet taken as an answer, and the key to the right then
            // brings back the no.
            g.keys({key::enter, key::left, 'E', key::escape});
            for (int i = 0; i < 5; i++) g.frames(8), g.tap(key::enter);  // who goes on for a second is heard
            g.keys({key::right});
        },
    };
    for (auto& way : ways) {
        careless game;
        overlays.garage_configs = showing_career, game.rest(), game.keys({key::down}), game.rest();
        way(game);
        game.keys({key::enter});
        EXPECT_EQ(world.patrocinio, 3) << &way - ways;
    }
}

TEST(question, is_not_answered_through_a_window_that_lies_over_it) {
    careless game;
    game.browse(app::engine_shop), game.on("INLINE ENGINES");
    first<computer>()->open(app::library);
    // Low enough to leave the row at y 293 free for the click that asks, while the window covers
    // the answers. The click on YES then belongs to the window.
    first<computer>()->window_of(app::library)->win_y = 330;
    game.on({815, 293}), game.on("YES");
    EXPECT_EQ(world.cash, 900000);
}

TEST(a_find, outlasts_the_hammering_and_a_refusal) {
    careless game;
    game.enter("FerroVelho"), game.on({890, 440}), game.rest();
    const bool& found = first<ferrovelho_lixo>()->fv_encontrou;
    while (!found) game.frames(10), game.tap(800, 470);
    // Two more taps of the digging hand, 25 frames apart, are too early to buy or to send away.
    for (int i = 0; i < 2; i++) game.frames(24), game.tap(i % 2 ? 800 : 845, 470);
    ASSERT_TRUE(found);
    // Without money a yes is refused, and the refusal must not cost the player the find.
    world.cash = 0;
    game.keys({key::left, key::enter, key::enter});
    EXPECT_TRUE(found);
}

TEST(a_find, is_sent_away_by_the_finger_that_digs) {
    careless game;
    game.enter("FerroVelho"), game.rest();
    const bool& found = first<ferrovelho_lixo>()->fv_encontrou;
    for (int finds = 0; finds < 2; finds++) {
        while (!found) game.frames(14), game.tap(900, 460);
        // One finger that goes on at its own pace, 15 frames a tap, has to be heard within eight
        // taps. The whole is done twice, so the second find must not be harder to send away than
        // the first.
        for (int i = 0; i < 8 && found; i++) game.frames(14), game.tap(750, 478);
        ASSERT_FALSE(found);
    }
}

TEST(a_find, outlasts_two_thumbs_that_drum_in_turn) {
    careless game;
    game.enter("FerroVelho"), game.on({890, 440}), game.rest();
    const bool& found = first<ferrovelho_lixo>()->fv_encontrou;
    // Two thumbs in turn, 11 frames apart, for 20 rounds after the find. As since is 0 until then,
    // the check below allows a missing find only before the first one.
    for (int i = 0, since = 0; since < 20; i++, since += found) {
        game.frames(10), game.tap(i % 2 ? 800 : 480, 470);
        ASSERT_TRUE(found || !since);
    }
}

TEST(a_tip, outlasts_two_thumbs_that_drum_in_turn) {
    careless game;
    game.enter("Bar"), game.keys({key::right, key::enter, key::enter}), game.rest();
    game.tap(140, 650), game.frame();  // YES
    const double left = world.cash;
    // Proves that the tap on this spot really pays. Otherwise the drumming on it below would show
    // nothing.
    ASSERT_LT(left, 900000);
    for (int i = 0; i < 40; i++) game.frames(10), game.tap(i % 2 ? 140 : 280, i % 2 ? 650 : 612);
    EXPECT_EQ(world.cash, left);
}

TEST(the_teams_focus, buys_nothing_in_the_moment_in_which_it_appears) {
    careless game;
    game.go_inside(), game.on({200, 80}), game.keys({key::down});
    // The key down has only just made the focus visible. Six frames later the player cannot have
    // seen what it lies on, so Enter must leave the warehouse rented.
    game.frames(6), game.tap(key::enter);
    EXPECT_EQ(team.emp_owned, warehouse_rented);
}

TEST(the_pause_menu, gives_up_no_race_while_it_comes_or_goes) {
    careless game;
    game.line_up(), game.wait_for_green();
    // The stick is already tilted when the menu opens, and A follows ten frames later. Neither may
    // move to giving up and confirm it; a race given up would count in derrotas.
    game.tilt(pad::left_x, 1), game.tap(pad::start), game.frames(10), game.tap(pad::a), game.tilt(pad::left_x, 0);
    game.keys({key::escape});
    game.frames(20), game.tap('D'), game.frames(10), game.tap(key::space);
    EXPECT_EQ(race.derrotas, 0);
}

TEST(the_pause_menu, hears_the_second_click_where_nothing_is_given_up) {
    careless game;
    game.enter("Cidade"), game.keys({key::escape}), game.rest();
    const point garage = game.place("Restart");
    game.click(garage.x, garage.y), game.frames(11);
    // Looked up again because the menu may have moved between the two clicks.
    const point there = game.place("Restart");
    game.click(there.x, there.y), game.frames(2);
    EXPECT_TRUE(leaving_room());
}

TEST(going_back, in_the_computer_leaves_the_pointer_on_nothing_that_costs) {
    careless game;
    game.fill_cart(), game.on("YES"), game.on({894, 179});
    // After two steps back, the Enter must meet nothing that costs; the page with the cart still
    // has to be there.
    game.keys({key::escape, key::escape, key::enter});
    EXPECT_TRUE(game.shows("CLEAR CART"));
}

TEST(a_sites_notice, is_sent_off_by_a_press_that_pays_for_nothing_under_it) {
    careless game;
    game.browse(app::classifieds), game.on("BUY");
    // The first click pays 150 and brings up the notice. The second, on the same spot, only sends
    // the notice away, so the 150 is gone once and not twice.
    game.on({910, 184}), game.on({910, 184});
    EXPECT_EQ(world.cash, 900000 - 150);
}

TEST(the_curtain, lets_no_press_through_while_it_closes) {
    for (int apart : {2, 8, 15}) {
        careless game;
        game.line_up(), game.wait_for_green();
        game.keys({key::escape, key::right, key::enter});
        // Noted after the race has been given up, so what that costs is left out and only the late
        // Enter could change it. The defeat, too, must be counted once.
        const double left = world.cash;
        game.frames(apart - 1), game.tap(key::enter);
        EXPECT_EQ(race.derrotas, 1);
        EXPECT_EQ(world.cash, left);
    }
}

}  // namespace
}  // namespace tavrelo
