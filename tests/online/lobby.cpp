/*
 * Tests online races from the search for a room to the return from the race, partly with two whole
 * games side by side and partly with one game against a scripted peer. That peer is polled from
 * the callback handed to the game, so both ends move on only while the game runs frames; hence the
 * frame counts between an action and its check. The peer reaches the game in two ways, by room
 * data set as text and by encoded packets, and several tests feed these with bad values. The
 * player's own clock, day and cash must come out unharmed.
 */
#include "../readable.h"
#include "engine/log.h"
#include "frame/transition.h"
#include "online/lobby/link.h"
#include "online/lobby/steam_core.h"
#include "online/net/outside.h"
#include "online/older/network_manager.h"
#include "online/opponent.h"
#include "online_player.h"
#include "overlays/state.h"
#include "race/prizes.h"
#include "save/saved_files.h"
#include "world/championships.h"
#include "world/clock.h"

namespace tavrelo {
namespace {

TEST(lobby_race, two_games_find_each_other_chat_race_and_agree_on_the_winner) {
    const network_settings settings = loopback_settings();
    auto finish = [](online_player& game, bool wins, const char* other) {
        const double cash = world.cash;
        ASSERT_TRUE(game.race_when_green(wins ? 0.85 : 0.45));
        ASSERT_TRUE(game.until([] { return first<judge>()->rival._chegou; }));
        EXPECT_TRUE(game.sees(wins ? "VICTORY" : "DEFEAT", 1));
        EXPECT_TRUE(game.sees("Performance in 402m") && game.sees(other));
        // An online race leaves cash and the win and loss counts alone, whoever wins.
        EXPECT_TRUE(world.cash == cash && race.vitorias == 0 && race.derrotas == 0);
        EXPECT_FALSE(game.shows("Pix") || game.shows("followers"));
    };
    play_side_by_side(
        [&](auto keep_step) {
            online_player game{settings, "Ana", keep_step, 2};
            world.hour = 22 * 3600;
            game.enter("Online_Lobby");
            game.choose("Create Public Room");
            game.choose("RACE!");
            EXPECT_TRUE(game.shows("INSUFFICIENT PLAYERS"));
            ASSERT_TRUE(game.sees("[Bob]: hello"));
            // The labels show the present setting, and choosing one changes it. One step from
            // RACETRACK leads to Online_Rua; the tests that leave the map alone arrive in
            // Online_Autodromo.
            game.choose("DISTANCE: 201m");
            game.choose("MAP: RACETRACK");
            game.choose("RACE!");
            ASSERT_TRUE(game.arrives_in("Online_Rua"));
            ASSERT_TRUE(game.sees("PRESS ENTER TO START"));
            game.frames(30);
            game.wait_for_green();
            finish(game, false, "Bob:");
            game.frames(120);
            game.tap(key::enter);
            ASSERT_TRUE(game.arrives_in("Online_Lobby"));
            EXPECT_TRUE(game.shows("2/2"));
            game.frames(60);
            game.tap(key::escape);
            game.frames(10);
        },
        [&](auto keep_step) {
            online_player game{settings, "Bob", keep_step, 3};
            game.frames(30);
            game.enter("Online_Lobby");
            game.choose("Join Room");
            game.choose("Creator: Ana");
            ASSERT_TRUE(game.sees("Waiting for host"));
            game.tap('T');
            game.answer("hello");
            ASSERT_TRUE(game.arrives_in("Online_Rua"));
            EXPECT_TRUE(world.night);
            EXPECT_EQ(race.showtime, before_start);
            game.press('Q');
            game.into_first();
            finish(game, true, "Ana:");
            EXPECT_EQ(first<online_opponent>()->carro, 2);
            game.frames(until_result_is_read), game.tap(key::enter);
            ASSERT_TRUE(game.arrives_in("Online_Lobby")) << "a start is followed once";
            EXPECT_TRUE(game.sees("The host has left", 60));
            // Ana's 22 o'clock made it night for Bob during the race, but his own hour has stayed
            // in the day.
            EXPECT_LT(world.hour, 14 * 3600);
        });
}

// The game, and somebody who speaks the platform's language but does as he pleases.
struct lobby : testing::Test {
    const network_settings settings = loopback_settings();
    lobby_platform other{"Eve"};
    // other is declared before game because this callback uses it: it is built first and destroyed
    // last.
    online_player game{settings, "Ana", [this] { other.poll([](auto&) {}); }};

    lobby() {
        other.open(settings.lobby);
        game.enter("Online_Lobby");
    }
    void other_joins(std::string_view marker = lobby_marker, std::string_view password = "") {
        game.frames(5);
        other.request_lobby_list(marker, "true");
        game.frames(35);
        ASSERT_EQ(other.lobbies().size(), 1u);
        other.join_lobby(other.lobbies()[0].lobby_id, password);
        game.frames(10);
    }
    void join_other() {
        other.create_lobby(lobby_type::open_to_all, 2);
        other.set_data(lobby_marker, "true");
        game.choose("Join Room");
        game.choose("Creator: Eve");
        ASSERT_TRUE(game.sees("2/2"));
    }
    void send(const std::string& packet) {
        ASSERT_TRUE(other.send(online.user_id, packet));
        game.frames(3);
    }
    void use_older_lobby() {
        first<steam_core>()->remove();
        for (object* each : all<object>())
            if (each->layer == "Screen" || each->layer == "Menu" || each->layer == "Navigator") each->remove();
        create<network_manager>();
        add_object(find_kind("lobby_ui")->make(), 0, 0, "Screen");
    }
};

TEST_F(lobby, names_a_chat_line_by_its_sender_and_filters_its_own) {
    game.tap(key::enter);
    other_joins();
    // The packet claims to be from Ana, yet the log must say Eve, who sent it. The control
    // character and the broken byte vanish, and the text ends after 25 characters.
    send(encode(chat_line{"Ana", "I give\a up\xff, and this is too long"}));
    // Split in two literals because a c right after \x1e would be read as a further hex digit.
    // This packet must leave no line in the log.
    send(
        "\x1e"
        "cut short");
    game.tap('T');
    game.answer("bull SHIT!");
    game.tap(key::escape);
    game.tap(key::escape);
    EXPECT_EQ(first<steam_core>()->chat.chat_log,
              (std::deque<chat_box::logged_line>{{"[Eve]: I give up, and this is to"}, {"[Ana]: ********", true}}));
    for (frontend.idioma = 0; frontend.idioma < tongue::count; frontend.idioma++) {
        game.frame();
        expect_readable(game, std::to_string(frontend.idioma));
    }
}

TEST_F(lobby, asks_before_following_an_invitation) {
    other.create_lobby(lobby_type::friends_only, 2);
    other.request_players();
    game.frames(35);
    for (const char* answer : {"NO", "YES"}) {
        other.invite(online.user_id);
        ASSERT_TRUE(game.sees("Eve invites you"));
        game.frames(30);
        EXPECT_EQ(other.members().size(), 1u);
        game.choose(answer);
        game.frames(200);
    }
    EXPECT_TRUE(game.shows("2/2"));
}

TEST_F(lobby, invites_to_a_private_room_by_pad) {
    game.connect_pad(0);
    for (button each : {pad::down, pad::a, pad::a}) game.tap(each), game.frames(5);
    ASSERT_TRUE(game.sees("Eve"));
    game.tap(pad::a);
    game.frames(3);
    ASSERT_TRUE(other.invited());
    const int id = other.invited()->lobby_id;
    other.answer_invitation(true);
    other.join_lobby(id);
    EXPECT_TRUE(game.sees("2/2"));
}

TEST_F(lobby, a_host_can_neither_pass_the_days_nor_cost_the_player_money) {
    join_other();
    const int day = world.day;
    const double cash = world.cash;
    // 1e9 seconds are over 11,000 days. Despite such values the start is followed, and the game
    // lands in the same room as when no track is named.
    for (auto [key, value] :
         {std::pair{"hour", "1e9"}, {"track_id", "7"}, {"race_distance", "nan"}, {"race_start", "1"}})
        other.set_data(key, value);
    ASSERT_TRUE(game.arrives_in("Online_Autodromo"));
    // Car 77 makes the whole packet void: its countdown of 0 starts nothing, while the same
    // countdown with car 5 does.
    send(encode(CarStatePacket{.x = 700, .countdown = 0, .carro = 77}));
    EXPECT_EQ(race.showtime, before_start);
    // A bad part costs only that part: roda falls to -1 and aero to 0, but the car and the
    // countdown count.
    send(encode(CarStatePacket{.x = 700, .countdown = 0, .carro = 5, .roda = 250, .aero = 200}));
    EXPECT_EQ(race.showtime, racing);
    const CarData& build = first<online_opponent>()->car.build;
    EXPECT_TRUE(build.roda == -1 && build.aero == 0);
    send(encode(CarStatePacket{.x = 700, .countdown = 0, .carro = 6}));
    EXPECT_EQ(first<online_opponent>()->carro, 5) << "a new car in every frame would stall the game";
    game.frames(600);
    abandon_race();
    other.leave_lobby();
    ASSERT_TRUE(game.sees("The host has left"));
    EXPECT_TRUE(in_room("Online_Lobby"));
    EXPECT_TRUE(world.day == day && world.hour < 13 * 3600 && world.cash == cash && race.derrotas == 0);
}

TEST_F(lobby, the_hosts_clock_gives_the_light_and_changes_nothing_that_is_saved) {
    // Name and content of every saved file, so that a change in any of them shows.
    auto career = [] {
        std::map<std::string, std::string> files;
        for (const saved_file& each : saved_files()) files[each.name] = each.content();
        return files;
    };
    join_other();  // he has named no hour
    const auto before = career();
    const int day = world.day;
    for (const char* no_hour : {"-1", "", "nan", "1e9"}) {
        game.frames(150);
        // 86000 is 400 seconds short of midnight. A host who names no valid hour after that must
        // neither turn the player's day nor touch his files.
        other.set_data("hour", "86000");
        game.frames(3);
        EXPECT_TRUE(is_night());
        other.set_data("hour", no_hour);
        game.frames(450);
        EXPECT_EQ(world.day, day) << no_hour;
        EXPECT_TRUE(career() == before) << no_hour;
    }
    other.leave_lobby();
    ASSERT_TRUE(game.sees("The host has left"));
    const double hour = world.hour;
    EXPECT_TRUE(game.until([&] { return world.hour > hour; }, 2) && !is_night());
}

TEST_F(lobby, is_left_for_the_garage_by_the_players_own_daylight) {
    join_other();
    // 80000 is past 22 o'clock, so the garage is light only if the player's own hour counts again.
    other.set_data("hour", "80000");
    game.frames(3);
    change_room("Garage");
    ASSERT_TRUE(game.arrives_in("Garage"));
    EXPECT_FALSE(world.night);
    EXPECT_EQ(other.members().size(), 1u);
}

TEST_F(lobby, the_hosts_daylight_brings_no_landlord) {
    world.hour = 20 * 3600;
    join_other();
    while (weekday(world.day) != 2) world.day++;
    overlays.aluguel = 0;
    const double cash = world.cash;
    // 43200 is noon while the player's own clock says 20, so night gives way to day without a
    // morning of his own. With the weekday and aluguel prepared above, cash must still stay as it
    // was.
    other.set_data("hour", "43200");
    game.frames(3);
    EXPECT_TRUE(!is_night() && world.cash == cash);
}

TEST_F(lobby, a_race_cannot_be_restarted_when_the_host_has_gone) {
    join_other();
    other.set_data("race_start", "1");
    ASSERT_TRUE(game.arrives_in("Online_Autodromo"));
    send(encode(CarStatePacket{.x = 11500, .countdown = 0}));
    other.leave_lobby();
    ASSERT_TRUE(game.until([] { return online.lobby_id == no_lobby; }, 1));
    // Opens the pause menu, steps right once and confirms; the message shows that a restart is
    // refused, and the room stays.
    for (button each : {key::escape, key::right, key::enter}) game.frames(40), game.tap(each);
    EXPECT_TRUE(game.shows("OPTION NOT AVAILABLE") && !leaving_room());
}

TEST_F(lobby, the_hosts_word_decides_a_close_finish) {
    join_other();
    other.set_data("race_start", "1");
    ASSERT_TRUE(game.arrives_in("Online_Autodromo"));
    send(encode(CarStatePacket{.x = 700, .countdown = 0, .rpm = 3000}));
    // The player crosses the line first by his own reckoning and counts as the winner until the
    // host's data says otherwise.
    first<player>()->x = 11500;
    game.frames(2);
    EXPECT_TRUE(race.showtime == finished && !race.lose);
    other.set_data("winner", "host");
    game.frames(3);
    EXPECT_TRUE(race.lose);
}

TEST_F(lobby, a_guest_cannot_count_down_and_his_leaving_ends_the_race) {
    game.choose("Create Public Room");
    other_joins();
    game.choose("RACE!");
    ASSERT_TRUE(game.arrives_in("Online_Autodromo"));
    game.tap(key::enter);
    game.frames(2);
    // The player is host here. The same countdown of 0 starts a race when it comes from a host,
    // but from a guest it must be ignored.
    send(encode(CarStatePacket{.x = 700, .countdown = 0}));
    EXPECT_EQ(race._show_time, waiting_at_line);
    other.leave_lobby();
    ASSERT_TRUE(game.sees("Your opponent has left"));
    EXPECT_TRUE(in_room("Online_Lobby") && game.shows("1/2"));
    game.enter("Garage");
    EXPECT_TRUE(online.lobby_id == no_lobby && !first<link_object>() && !platform().is_open());
}

TEST_F(lobby, a_failed_join_gives_the_menu_back) {
    other.create_lobby(lobby_type::open_to_all, 2);
    other.set_data(lobby_marker, "true");
    game.choose("Join Room");
    ASSERT_TRUE(game.sees("Creator: Eve"));
    // The room is still in the list on screen, but its owner is gone when it is chosen.
    other.close();
    game.choose("Creator: Eve");
    ASSERT_TRUE(game.sees("Could not join", 6));
    EXPECT_TRUE(game.shows("Create Public Room") && online.lobby_id == no_lobby);
}

TEST_F(lobby, the_older_one_hosts_with_a_password_kicks_and_starts) {
    use_older_lobby();
    game.choose("CRIAR SALA");
    // This screen is worked by position: the first field takes the name, the one at 425 the
    // password, and the click at 520 creates the room.
    game.click(600, 270);
    game.answer("Racha");
    game.choose("Proteger com senha?");
    game.click(600, 425);
    game.answer("segredo");
    game.click(500, 520);
    other_joins("isTavreloTest", "wrong");
    EXPECT_FALSE(other.lobby());
    // Room data can be read without joining, so no value may contain the password.
    for (auto& [key, value] : other.lobbies().at(0).data) EXPECT_EQ(value.find("segredo"), value.npos) << key;
    other_joins("isTavreloTest", "segredo");
    EXPECT_EQ(other.data("member_count"), "2");
    EXPECT_EQ(online.players_online, 2);
    game.choose("EXPULSAR");
    // A kick is a data entry named after the member's id; the next test sets the same entry to
    // throw the player out.
    EXPECT_EQ(other.data(fmt::format("kicked_{}", other.self().steam_id)), "1");
    for (int i = 0; i < 2; i++) game.choose("ALTERAR MAPA");
    game.choose("INICIAR CORRIDA");
    EXPECT_TRUE(other.data("map") == "2" && !other.data("start").empty());
    EXPECT_TRUE(game.arrives_in("Online_Rua"));
}

TEST_F(lobby, the_older_one_joins_reads_packets_and_can_be_kicked) {
    use_older_lobby();
    other.create_lobby(lobby_type::open_to_all, 2);
    for (auto [key, value] : {std::pair{"isTavreloTest", "true"}, {"Creator", "Eve"}}) other.set_data(key, value);
    game.choose("ENTRAR EM SALA");
    game.choose("Eve");
    ASSERT_TRUE(game.until([] { return online.is_in_lobby; }, 2));
    add_object(find_kind("game_sync")->make(), 0, 0, "Screen");
    // The length is given because the last byte is zero and a plain literal would end before it.
    // Numbers have the low byte first: 05 01 is 1 * 256 + 5 = 261, and 07 00 is 7.
    send({"\x62\x05\x01\x07\x00", 5});
    EXPECT_EQ(log_lines().back().text, "Spawn self em 261,7");
    other.set_data(fmt::format("kicked_{}", online.user_id), "1");
    EXPECT_TRUE(game.sees("Você foi expulso!"));
    EXPECT_EQ(other.members().size(), 1u);
}

TEST(lobby_packets, carry_a_car_in_32_bytes) {
    const std::string bytes = encode(CarStatePacket{.x = -2.9,
                                                    .countdown = 4,
                                                    .carro = 60,
                                                    .rpm = 7000.5,
                                                    .carcolor = rgb(1, 2, 3),
                                                    .corinsufilm = rgb(4, 5, 6),
                                                    .corfarol = rgb(7, 8, 9),
                                                    .farol = true,
                                                    .susp = -8,
                                                    .a_insufilm = 0.25,
                                                    .angle = -65537,
                                                    .kmh = -20});
    // Fractions are cut toward zero: x -2.9 becomes -2 (feffffff) and rpm 7000.5 becomes 7000
    // (581b), low byte first. The angle keeps only its low 16 bits, so -65537 travels as ffff,
    // which is -1.
    EXPECT_EQ(to_hex(bytes), "14feffffff043c581b01020304050607080901ff0000f8701719ffffecff0100");
    EXPECT_EQ(encode(decode_car_state(bytes).value()), bytes);
    EXPECT_FALSE(decode_car_state(bytes.substr(0, 31)));
    // A double has 53 significant bits and would round 2^62 + 1 to 2^62, so ids have to travel as
    // integers.
    constexpr user_number beyond_a_double = (1ull << 62) + 1;
    EXPECT_EQ(decode_player_list(encode(std::vector{PeerRecord{beyond_a_double}})).value().at(0).steamID,
              beyond_a_double);
}

}  // namespace
}  // namespace tavrelo
