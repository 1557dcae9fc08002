/*
 * Plays the online mode through its own screens against a server that lives in the test, and
 * checks what is shown, what is counted and what the server heard. The server moves only when it
 * is polled, which the callback of a game does in each frame. Two tests fork a second game and let
 * the first process poll the server for both. The others use the hub fixture, with one game, where
 * the test itself sends the messages of matchmaking and match. Tests often place the car on the
 * finish line instead of driving there.
 */
#include <sys/stat.h>

#include "../readable.h"
#include "engine/files.h"
#include "engine/log.h"
#include "frame/transition.h"
#include "online/opponent.h"
#include "online/ranked/online_net.h"
#include "online_player.h"
#include "race/clock.h"
#include "race/prizes.h"
#include "stand_in.h"

namespace tavrelo {
namespace {

// About 16.7 ms, given to the server with each poll so that it keeps pace with a game of 60 frames
// a second.
constexpr double frame_ms = 1000.0 / 60;

// The port in the loopback settings is one where nobody listens, so it gives way to that of the
// server. The lobby settings stay as they are.
network_settings settings_for(const stand_in& server) {
    network_settings settings = loopback_settings();
    settings.server.port = server.port;
    return settings;
}

// Counts lines, not occurrences. Some tests use the number, others only whether it is zero.
auto logged(std::string_view text) {
    return std::ranges::count_if(log_lines(),
                                 [&](const log_line& line) { return line.text.find(text) != line.text.npos; });
}

// Works only for an account that has no nick yet, since it waits for that question. A failed
// ASSERT ends this helper alone, and the calling test goes on.
void log_in_as(online_player& game, const char* nick) {
    game.enter("Online");
    ASSERT_TRUE(game.sees("Choose your nick"));
    game.answer(nick);
    ASSERT_TRUE(game.sees("Nick saved!"));
    game.choose("CLOSE");
}

// The server is declared before the game because the game takes its port from it and polls it in
// each frame; it is also destroyed after the game for that reason.
struct hub : testing::Test {
    stand_in server;
    online_player game{settings_for(server), "Ana", [this] { server.poll(frame_ms); }};

    // Against nobody: the test speaks for the server.
    void start_match() {
        log_in_as(game, "Ana");
        game.choose("PLAY");
        server.tell({{"matchmaker_matched", {{"match_id", "m-1.node"}}}});
        // The name holds a line break and a mark that turns the direction of writing. It must
        // appear as "Bob". The escape takes four digits, so the last b is a letter of the name.
        server.tell_op(op_match, {{"dist", 201}, {"oponente", {{"nome", "Bo\n\u202eb"}}}});
        ASSERT_TRUE(game.arrives_in("Online_Rua"));
    }
    void start_race() {
        start_match();
        // The start lies 1.5 seconds ahead on the server's clock, which counts milliseconds, so
        // the race has to be running within two.
        server.tell_op(op_start_time, {{"tgo", server.clock + 1500}});
        ASSERT_TRUE(game.until([] { return race.showtime == racing; }, 2));
    }
};

TEST(ranked_race, two_games_are_matched_race_and_see_their_points_change) {
    // Made before the fork, so that both games know its port. Only the first process polls it; the
    // copy in the second stays idle.
    stand_in server;
    server.token_life = 8000;
    server.mapa = 1;
    // The model also serves as the colour. The games use 3 and 2, so 5 - model is what each must
    // see of its rival: 5 - 3 = 2 and 5 - 2 = 3.
    auto play = [&](std::function<void()> each_frame, const char* nick, const char* other, int model, bool wins) {
        online_player game{settings_for(server), nick, each_frame, model};
        game.car().carcolor = model;
        const double cash = world.cash;
        log_in_as(game, nick);
        game.choose("PLAY");
        ASSERT_TRUE(game.arrives_in("Online_Autodromo"));
        EXPECT_TRUE(game.sees(other));
        game.press('Q');
        game.into_first();
        // The point of shifting decides the race: the winner shifts at 0.85, the loser already at
        // 0.45. Both hold Q until the race is on.
        ASSERT_TRUE(game.race_when_green(wins ? 0.85 : 0.45));
        ASSERT_TRUE(game.sees(wins ? "+25 pts" : "-12 pts", 60));
        const online_opponent& rival = *first<online_opponent>();
        EXPECT_EQ(rival.carro, 5 - model);
        EXPECT_EQ(rival.car.build.carcolor, 5 - model);
        EXPECT_GT(rival.x, 23000);
        EXPECT_EQ(first<judge>()->own._tempo < first<judge>()->rival._tempo, wins);
        EXPECT_EQ(race.vitorias, wins);
        EXPECT_EQ(race.derrotas, !wins);
        // Together with the next line this says that the winner gains money and the loser keeps
        // exactly what he had.
        EXPECT_EQ(world.cash > cash, wins);
        EXPECT_GE(world.cash, cash);
        EXPECT_EQ(game.shows("Pix"), wins);
        game.frames(until_result_is_read), game.tap(key::enter);
        ASSERT_TRUE(game.arrives_in("Online"));
        // Both begin with 1000 points, so the totals are 1000 + 25 and 1000 - 12.
        EXPECT_TRUE(game.sees(wins ? "(1025) - Silver II" : "(988) - Silver I"));
    };
    play_side_by_side(
        [&](auto keep_step) {
            auto each_frame = [&] { keep_step(), server.poll(frame_ms); };
            play(each_frame, "Ana", "Bob", 3, true);
            // The second game may still need the server, which is polled nowhere else, so it gets
            // 600 more frames, or ten seconds. Should that process have ended, the send in
            // keep_step fails and nothing waits for it.
            for (int i = 0; i < 600; i++) each_frame();  // for the other
        },
        [&](auto keep_step) { play(keep_step, "Bob", "Ana", 2, false); });
    // Runs in the first process alone, as the second exits inside play_side_by_side. The count
    // covers the logins of both games.
    EXPECT_EQ(server.heard("200 /v2/account/session/refresh"), 2);
}

TEST(ranked_race, who_leaves_after_his_finish_has_to_be_beaten_all_the_same) {
    stand_in server;
    // Drives for the given number of frames and is then put on the finish line. With 60 frames
    // against 900 Ana is faster by about 14 seconds.
    auto race_for = [](online_player& game, const char* nick, int frames) {
        log_in_as(game, nick);
        game.choose("PLAY");
        ASSERT_TRUE(game.arrives_in("Online_Rua"));
        ASSERT_TRUE(game.until([] { return race.showtime == racing; }, 20));
        game.frames(frames);
        first<player>()->x = first<judge>()->x;
    };
    play_side_by_side(
        [&](auto keep_step) {
            online_player game{settings_for(server), "Ana", [&] { keep_step(), server.poll(frame_ms); }};
            race_for(game, "Ana", 60);
            ASSERT_TRUE(game.sees("LOBBY"));
            game.frames(until_result_is_read), game.tap(key::enter);
            ASSERT_TRUE(game.arrives_in("Online"));
            EXPECT_TRUE(game.shows("(1000)")) << "the other still drives";
            // Bob still has to finish, and only these frames keep the server polled for him. Ana's
            // points may change only after that, from 1000 to 1025.
            game.frames(900);
            game.choose("Ana");
            EXPECT_TRUE(game.sees("(1025)"));
        },
        [&](auto keep_step) {
            online_player game{settings_for(server), "Bob", keep_step};
            race_for(game, "Bob", 900);
            EXPECT_TRUE(game.sees("-12 pts") && game.shows("DEFEAT"));
        });
}

TEST_F(hub, keeps_the_device_id_private_and_the_account_until_it_is_deleted) {
    log_in_as(game, "Ana");
    const std::string id = server.accounts.begin()->first, path = save_folder() + "online2.ini";
    // Three letters and 32 further characters make 35.
    EXPECT_TRUE(id.starts_with("dev") && id.size() == 35) << id;
    struct stat file {};
    stat(path.c_str(), &file);
    // Only the owner of the file may read or write it.
    EXPECT_EQ(file.st_mode & 0777, 0600u);
    game.tap(key::escape);
    ASSERT_TRUE(game.arrives_in("Cidade"));
    // Leaving the online rooms destroys the connection object, so the next visit has to connect
    // again and must find the same account.
    EXPECT_FALSE(first<online_net>());

    game.enter("Online");
    game.choose("Ana");
    for (auto [typed, said] : {std::pair{"Ana", "your nick already"}, {"a b", "Invalid nick"}}) {
        game.choose("CHANGE NICK");
        game.answer(typed);
        EXPECT_TRUE(game.sees(said));
    }
    game.choose("DELETE ACCOUNT");
    game.answer("APAGAR ");
    EXPECT_TRUE(game.sees("Wrong confirmation"));
    game.choose("DELETE ACCOUNT");
    game.answer("apagar");
    EXPECT_TRUE(game.sees("Choose your nick"));
    // After the deletion the game logs in by itself under a new id: there is one account again,
    // but not the old one.
    ASSERT_TRUE(game.until([] { return net().status == online_net::link::connected; }, 5));
    EXPECT_EQ(server.accounts.size(), 1u);
    EXPECT_FALSE(server.accounts.contains(id));
}

TEST_F(hub, shares_one_refresh_and_logs_in_anew_when_that_fails) {
    log_in_as(game, "Ana");
    int answered = 0;
    // Moves the server's clock on by 61 seconds, so that the session has run out, and sends two
    // calls at once. Each reply adds 1 to answered and each failure 100, so the sum tells them
    // apart: 4 is four replies, 204 is those and two failures.
    auto ask_twice = [&] {
        server.clock += 61000;
        for (int i = 0; i < 2; i++)
            net().rpc("perfil_obter", json::object(), [&](const json* reply) { answered += reply ? 1 : 100; });
        game.frames(60);
    };
    ask_twice();
    EXPECT_EQ(server.heard("200 /v2/account/session/refresh"), 1);
    // The login at the beginning was the first; with the refresh refused, both calls must share
    // the second.
    server.takes_refresh = false;
    ask_twice();
    EXPECT_EQ(server.heard("200 /v2/account/authenticate/device?create=true"), 2);
    EXPECT_EQ(answered, 4);
    // A new token is now stale at once, so the call that is repeated after the third login is
    // turned away as well.
    server.token_life = 0;
    ask_twice();
    EXPECT_EQ(answered, 204) << "a second 401 is a failure";
    EXPECT_EQ(server.heard("200 /v2/account/authenticate/device?create=true"), 3) << "and leads to no further login";
}

TEST_F(hub, sends_no_nick_for_a_key_that_is_pressed_while_the_question_opens) {
    log_in_as(game, "Ana");
    game.choose("Ana");
    // The tap falls into the two frames or so in which the question opens. It must neither send
    // nor close it, so the question still stands 40 frames later.
    for (button hasty : {key::enter, key::escape}) {
        game.choose("CHANGE NICK");
        game.tap(hasty);
        game.frames(40);
        EXPECT_TRUE(game.shows("New nick"));
        game.tap(key::escape);
        game.frames(5);
    }
    // The one call is that of log_in_as.
    EXPECT_EQ(server.heard("200 /v2/rpc/nick_definir"), 1);
}

TEST_F(hub, says_why_nothing_works_and_tells_the_log_no_secret) {
    // The login now fails on the key. The player reads a general sentence, while the server's own
    // words go to the log.
    server.key = "another";
    game.enter("Online");
    EXPECT_TRUE(game.sees("The server refused the login"));
    EXPECT_TRUE(logged("No such key"));
    EXPECT_FALSE(logged(to_base64("plinthower:")));
    game.enter("Cidade");
    // Written only after the online room was left, since the next connection is to use them. Their
    // port is bound but has no listener, so connecting fails.
    save_network_settings(loopback_settings());
    game.enter("Online");
    EXPECT_TRUE(game.sees("The server does not answer"));
    game.connect_pad(0);
    game.tap(pad::b);
    EXPECT_TRUE(game.arrives_in("Cidade"));
}

TEST_F(hub, tells_the_log_why_no_reply_came) {
    const std::pair<server_settings, const char*> cases[] = {
        {{.host = "http://127.0.0.1", .port = server.port}, "host in network.ini"},
        {{.host = "127.0.0.1:7350", .port = server.port}, "host in network.ini"},
        {{.host = "127.1", .port = server.port, .ca = "/nowhere.pem"}, "/nowhere.pem"},  // written so, it gets TLS
        {loopback_settings().server, "connect to server"}};
    for (auto& [wrong, reason] : cases) {
        // Going back to the city ends the last connection, and the emptied log can hold only the
        // reason of the present case.
        game.enter("Cidade");
        log_lines().clear();
        save_network_settings({wrong, loopback_settings().lobby});
        game.enter("Online");
        EXPECT_TRUE(game.sees("The server does not answer") && logged(reason)) << wrong.host;
    }
}

TEST_F(hub, does_not_claim_to_know_a_clock_that_it_was_not_told) {
    log_lines().clear();
    server.clock = -1e9;
    log_in_as(game, "Ana");
    game.frames(120);
    // The two texts differ by a word in the middle, so the first does not contain the second and
    // both can be searched for in one log.
    EXPECT_TRUE(logged("relogio nao sincronizado") && !logged("relogio sincronizado"));
}

TEST_F(hub, takes_a_flood_in_sips_and_logs_little_of_it) {
    start_race();
    log_lines().clear();
    for (int i = 0; i < 4000; i++) server.tell({{"error", 1}});  // 52 KB
    // Queued behind the 4000 errors. After ten frames the match must still stand, which shows that
    // the messages are taken in portions, and within two seconds the end must have come through.
    server.tell_op(op_end, nullptr);
    game.frames(10);
    EXPECT_TRUE(in_room("Online_Rua"));
    EXPECT_TRUE(game.sees("The match is over", 2)) << "nothing is lost";
    EXPECT_GT(logged("erro do servidor"), 0);
    EXPECT_LE(logged("erro do servidor"), 20);
}

TEST_F(hub, can_log_in_with_a_platform_ticket_though_it_gets_none) {
    log_in_as(game, "Ana");
    net().login_steam_on = true;
    // With no ticket to be had, this only logs the failure. The ticket given by hand below becomes
    // the key of a new account, whose name is no longer Ana.
    net().login_inicio();
    EXPECT_TRUE(logged("nao foi possivel pedir o ticket"));
    net().login_steam_ticket("00ff");
    EXPECT_TRUE(game.until([&] { return server.accounts.contains("00ff") && online.nome == "Piloto"; }, 5));
}

TEST_F(hub, widens_the_search_and_leaves_no_ticket_behind) {
    log_in_as(game, "Ana");
    game.car().motor = 1;
    server.holds_tickets_back = true;
    game.choose("PLAY");
    // The search is widened while the server still withholds its tickets. When they come all at
    // once, the older one has to be given back, so that a single one stays live.
    game.frames(11 * 60);
    server.holds_tickets_back = false;
    game.frames(10);
    EXPECT_EQ(server.live_tickets(), 1);
    server.holds_tickets_back = true;
    game.frames(15 * 60);
    // Cancelled while a ticket is outstanding. It must be withdrawn when it arrives, and a pairing
    // that comes too late must not lead into a race.
    game.choose("CANCEL");
    server.holds_tickets_back = false;
    server.tell({{"matchmaker_matched", {{"match_id", "m-1.node"}}}});
    server.tell_op(op_match, {{"dist", 402}});
    game.frames(10);
    EXPECT_EQ(server.live_tickets(), 0);
    EXPECT_TRUE(in_room("Online"));
    // Each search is wider than the last: 1000 points give or take 250 and 1.3 litres give or take
    // 1.0, then 750 and 2.0, and at last the distance alone.
    ASSERT_EQ(server.queries.size(), 3u);
    EXPECT_EQ(server.queries[0],
              "+properties.dist:d402 +properties.pts:>=750 +properties.pts:<=1250 +properties.litros:>=0.3 "
              "+properties.litros:<=2.3");
    EXPECT_EQ(server.queries[1],
              "+properties.dist:d402 +properties.pts:>=250 +properties.pts:<=1750 +properties.litros:>=-0.7 "
              "+properties.litros:<=3.3");
    EXPECT_EQ(server.queries[2], "+properties.dist:d402");
    EXPECT_GE(online.ping, 0);
}

TEST_F(hub, pages_through_rankings_and_asks_for_each_once_a_minute) {
    // The rivals have 3741 to 3750 points, Ana 1000. So she is eleventh and stands alone on the
    // second page.
    for (int i = 0; i < 10; i++) server.accounts[std::to_string(i)] = {"Rival" + std::to_string(i), 3741 + i};
    log_in_as(game, "Ana");
    game.choose("RANK");
    EXPECT_TRUE(game.sees("3750 · Global") && game.shows("3749 · Diamond III") && game.shows("Your position: #11"));
    game.choose(">");
    EXPECT_TRUE(game.shows("2/2") && game.shows("1000 · Silver II"));
    game.choose("Team PTS");
    EXPECT_TRUE(game.sees("Coming soon"));
    game.choose("Player PTS");
    game.frames(10);
    // One call for each of the two rankings; the return to the first is served from what is
    // already there.
    EXPECT_EQ(server.heard("200 /v2/rpc/rank_obter"), 2);
}

TEST_F(hub, can_be_read_in_every_language) {
    log_in_as(game, "Ana");
    // The game's own language setting is the counter, so each pass draws a frame in the next
    // language, and its number names a failure.
    for (frontend.idioma = 0; frontend.idioma < tongue::count; frontend.idioma++) {
        game.frame();
        expect_readable(game, std::to_string(frontend.idioma));
    }
}

TEST_F(hub, counts_a_result_once_and_takes_nothing_but_looks_from_the_opponent) {
    start_match();
    EXPECT_TRUE(game.shows("WAITING FOR THE OPPONENT") && game.shows("Bob"));
    // Apart from the colour, where 255 is allowed, these values are out of range. Each must fall
    // back by itself without spoiling the others: the car to 1, the numbers to 0, the file name to
    // nothing.
    server.tell_op(op_start_time, {{"tgo", server.clock + 4500},
                                   {"cosm",
                                    {{"carro", 77},
                                     {"aero", 90},
                                     {"plot_index", -1},
                                     {"plot_filename", "../x"},
                                     {"turbo", 3},
                                     {"susp", 1e9},
                                     {"carcolor", 255}}}});
    // In gear and with W held, the car would drive off if it were not kept in place.
    game.into_first();
    game.press('W');
    const double x = first<player>()->x;
    ASSERT_TRUE(game.until([] { return race._show_time == 2; }, 3));
    EXPECT_NEAR(first<player>()->x, x, 1) << "held until two seconds are left";
    const online_opponent& rival = *first<online_opponent>();
    const CarData& build = rival.car.build;
    EXPECT_TRUE(rival.carro == 1 && build.aero == 0 && build.plot_index == 0 && build.plot_filename.empty() &&
                build.turbo == 0 && build.susp == 0);
    EXPECT_EQ(build.carcolor, 255);

    server.tell_op(op_false_start, {{"eu", false}});
    // The result is sent twice, but a single victory may be counted. It names no points, hence "+0
    // pts".
    for (int i = 0; i < 2; i++) server.tell_op(op_result, {{"r", 1}, {"ranked", true}});
    EXPECT_TRUE(game.sees("LOBBY") && game.shows("+0 pts") && game.shows("YOUR OPPONENT JUMPED THE START!"));
    EXPECT_EQ(race.vitorias, 1);
}

TEST_F(hub, a_broken_link_leads_back_costs_no_money_and_is_not_said_to_be_less_than_it_is) {
    const double cash = world.cash;
    // What the player is told depends on the moment: before the start the race is off, during it
    // the loss of the connection counts as a defeat, and after the finish neither is claimed.
    const struct {
        const char* when;
        std::function<void()> until_then;
        bool off, lost;
    } cases[] = {{"before the start", [&] { start_match(); }, true, false},
                 {"in the race", [&] { start_race(); }, false, true},
                 {"after the finish", [&] { start_race(), first<player>()->x = first<judge>()->x, game.frames(5); },
                  false, false}};
    for (auto& [when, until_then, off, lost] : cases) {
        until_then();
        server.drop_sockets();
        ASSERT_TRUE(game.sees("connection to the server was lost")) << when;
        EXPECT_EQ(game.shows("The race is off"), off) << when;
        EXPECT_EQ(game.shows("counts as a defeat"), lost) << when;
        EXPECT_TRUE(in_room("Online") && !online.online_race) << when;
        // Without accounts the server treats the next login as new, so log_in_as meets the
        // question for a nick again.
        server.accounts.clear();
        game.enter("Cidade");
    }
    // The game itself books no defeat, not even in the case where it announces one.
    EXPECT_TRUE(world.cash == cash && race.derrotas == 0);
}

TEST_F(hub, says_at_the_finish_that_the_result_is_yet_to_come) {
    start_race();
    first<player>()->x = first<judge>()->x;
    ASSERT_TRUE(game.sees("LOBBY"));
    EXPECT_TRUE(game.shows("WAITING FOR THE OPPONENT"));
    // An r of 1 stands for a victory and 2 for a draw, which shows no points at all.
    server.tell_op(op_result, {{"r", 2}, {"ranked", true}});
    EXPECT_TRUE(game.sees("DRAW") && !game.shows("WAITING") && !game.shows("pts"));
}

TEST_F(hub, counts_the_time_of_a_race_in_a_pause_too) {
    start_race();
    const double before = first<judge>()->_timer;
    game.tap(key::escape);
    ASSERT_TRUE(frontend.esc);
    // 120 frames are two seconds, or 2e6 microseconds, and the race clock must have run on by as
    // much, give or take a tenth of a second.
    game.frames(120);
    EXPECT_NEAR(first<judge>()->_timer - before, on_race_clock(2e6), on_race_clock(1e5));
    first<player>()->x = first<judge>()->x;
    // One single frame of three seconds. With the two of the pause this makes the 5e6 expected
    // below, so a long frame has to count in full for the time at the finish.
    game.frame(180);
    EXPECT_NEAR(first<judge>()->own._tempo - before, on_race_clock(5e6), on_race_clock(1e5)) << "as the server has it";
}

TEST_F(hub, a_broken_car_has_nothing_to_give_up_and_is_shown_its_victory) {
    start_race();
    driving.quebrado = true;
    // With the car broken there is no open race left to abandon, yet a result that arrives must
    // still be shown, though the car never reached the finish.
    EXPECT_FALSE(race_is_open()) << "the server may never speak";
    server.tell_op(op_result, {{"r", 1}});
    EXPECT_TRUE(game.sees("LOBBY") && game.shows("VICTORY") && game.shows("sent you a Pix"));
}

TEST_F(hub, a_race_that_was_given_up_is_not_lost_again) {
    start_race();
    // Giving up books the defeat at once. The result and the end that arrive later must neither
    // add a second one nor pull the player out of the garage.
    abandon_race();
    change_room("Garage");
    server.tell_op(op_result, {{"r", 0}});
    server.tell_op(op_end, nullptr);
    ASSERT_TRUE(game.arrives_in("Garage"));
    EXPECT_EQ(race.derrotas, 1);
}

TEST_F(hub, follows_the_server_out_of_a_match) {
    start_race();
    // No result came before it, so the game leaves the race with a message and tells the server
    // once that it has left.
    server.tell_op(op_end, nullptr);
    EXPECT_TRUE(game.sees("The match is over"));
    EXPECT_EQ(server.heard("match_leave"), 1);
}

TEST_F(hub, tells_who_has_not_left_it_that_the_match_is_off) {
    log_in_as(game, "Ana");
    const struct {
        const char* when;
        int frames;  // from the pairing to the end
        bool began;
    } cases[] = {{"before the answer to the join", 0, false}, {"after it", 20, false}, {"with its beginning", 0, true}};
    int left = 0;
    for (auto& [when, frames, began] : cases) {
        // The end follows the pairing at three distances. With 0 frames between them both messages
        // wait together, so the end may be read before the join is answered. In each round
        // match_leave must be sent exactly once more.
        game.choose("PLAY");
        server.tell({{"matchmaker_matched", {{"match_id", "m-1.node"}}}});
        game.frames(frames);
        if (began) server.tell_op(op_match, {{"dist", 402}});
        server.tell_op(op_end, nullptr);
        game.frames(90);
        EXPECT_TRUE(in_room("Online") && game.shows("The match is over")) << when;
        EXPECT_EQ(server.heard("match_leave"), ++left) << when;
        game.choose("OK");
    }
}

TEST_F(hub, shows_a_result_though_the_match_is_closed_behind_it) {
    start_race();
    // Both messages arrive while the car is still driving. The end must not throw the player out,
    // since a result is there to be shown; it stays on the screen until he presses enter.
    server.tell_op(op_result, {{"r", 1}});
    server.tell_op(op_end, nullptr);
    first<player>()->x = first<judge>()->x;
    ASSERT_TRUE(game.sees("sent you a Pix"));
    game.frames(60);
    EXPECT_TRUE(game.shows("VICTORY") && game.shows("LOBBY"));
    game.tap(key::enter);
    EXPECT_TRUE(game.arrives_in("Online"));
}

TEST(server_settings, speak_in_the_clear_to_this_machine_only) {
    // Only the exact names of this machine get http. A longer name that merely begins like one
    // gets https, and a host with "@" or "/" in it yields no address at all. An IPv6 host is put
    // in brackets, so that its colons are not taken for that of the port.
    const std::pair<const char*, const char*> cases[] = {
        {"127.0.0.1", "http://127.0.0.1:7350"},
        {"localhost", "http://localhost:7350"},
        {"::1", "http://[::1]:7350"},
        {"10.0.0.2", "https://10.0.0.2:7350"},
        {"127.0.0.1.example.org", "https://127.0.0.1.example.org:7350"},
        {"localhost@example.org", ""},
        {"example.org/x", ""}};
    for (auto [host, url] : cases) EXPECT_EQ(server_settings{host}.url(), url);
}

}  // namespace
}  // namespace tavrelo
