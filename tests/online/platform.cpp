/*
 * Runs lobby platforms against one another in one process, over loopback sockets, with the clock
 * moved by the tests. The fixture opens three copies on the same settings and a bare ENet host
 * that can send whatever messages it is told to. A test asks something of a copy, then calls
 * frames(), which polls the copies that are not deaf and drains the bare host, and afterwards
 * reads the state and the events heard. Nothing travels between those calls, so a request has no
 * effect until frames have passed.
 */
#include <enet/enet.h>
#include <gtest/gtest.h>

#include <list>

#include "engine/system.h"
#include "loopback.h"
#include "online/platform/lobby_platform.h"

namespace tavrelo {
namespace {

struct lobbies : testing::Test {
    struct copy : lobby_platform {
        using lobby_platform::lobby_platform;
        std::vector<lobby_event> heard;
        // A deaf copy is no longer polled by frames(), so it falls silent without saying goodbye.
        bool deaf = false;
    };
    const lobby_settings settings = loopback_settings().lobby;
    // A list, because add() hands out references that must stay valid while further copies are
    // added. It has to stand before the three references, as members are initialised in order of
    // declaration.
    std::list<copy> copies;
    copy &ana = add("Ana"), &bob = add("Bob"), &eve = add("Eve");
    ENetHost* rogue = enet_host_create(nullptr, 4, 1, 0, 0);

    ~lobbies() override {
        enet_host_destroy(rogue);
        set_now(-1);
    }
    copy& add(const char* name) {
        copies.emplace_back(name).open(settings);
        return copies.back();
    }
    void frames(int count = 35) {
        for (int i = 0; i < count; i++) {
            set_now(now_us() + 1e6 / 60);
            for (copy& each : copies)
                if (!each.deaf) each.poll([&](const lobby_event& event) { each.heard.push_back(event); });
            // A received packet belongs to its receiver, so it is destroyed here. Serving the host
            // also drives its handshake and its sending.
            for (ENetEvent event; enet_host_service(rogue, &event, 0) > 0;) enet_packet_destroy(event.packet);
        }
    }
    std::size_t listed(copy& by) {
        by.request_lobby_list("game", "drag");
        frames();
        return by.lobbies().size();
    }
    void host(lobby_type type, int size) {
        ana.create_lobby(type, size);
        ana.set_data("game", "drag");
    }
    // Without the manners of the platform.
    void say_to_ana(const std::vector<line_message>& messages) {
        // ENet wants the host in network byte order but the port in that of the machine.
        const ENetAddress place{htonl(INADDR_LOOPBACK), enet_uint16(settings.port)};
        ENetPeer* peer = enet_host_connect(rogue, &place, 1, 0);
        // ENet takes packets only for a connected peer, so the handshake gets its frames first.
        frames(5);
        for (const line_message& each : messages) {
            const std::string bytes = encode(each);
            enet_peer_send(peer, 0, enet_packet_create(bytes.data(), bytes.size(), ENET_PACKET_FLAG_RELIABLE));
        }
        frames(20);
    }
};

TEST_F(lobbies, are_listed_while_they_are_public_joinable_and_have_room) {
    host(lobby_type::friends_only, 2);
    EXPECT_EQ(listed(bob), 0u);
    host(lobby_type::open_to_all, 2);
    ana.set_joinable(false);
    EXPECT_EQ(listed(bob), 0u);
    ana.set_joinable(true);
    EXPECT_EQ(listed(eve), 1u);
    EXPECT_EQ(listed(bob), 1u);
    bob.join_lobby(ana.lobby());
    frames();
    eve.join_lobby(ana.lobby());
    frames();
    EXPECT_EQ(eve.heard.back().result, join_result::refused);
    EXPECT_EQ(listed(eve), 0u);
    EXPECT_EQ(eve.players().size(), 2u);
    EXPECT_EQ(bob.data("game"), "drag");
    EXPECT_FALSE(bob.set_data("game", "mine"));
}

TEST_F(lobbies, admit_no_impostor_and_take_nothing_from_strangers) {
    host(lobby_type::open_to_all, 4);
    // The join request bears Ana's own number; the later one names a stranger with a guessed 1234
    // for a lobby of friends.
    say_to_ana({game_packet{"x"}, lobby_state{{{7, "Me"}}}, join_request{ana.lobby(), ana.self()}});
    host(lobby_type::friends_only, 4);
    say_to_ana({join_request{ana.lobby(), {7, "Guess"}, 1234}});
    ana.accept(7);
    EXPECT_EQ(ana.members().size(), 1u);
    EXPECT_FALSE(ana.take_packet());
    for (auto& event : ana.heard) EXPECT_NE(event.event_type, lobby_event::lobby_chat_update);
}

TEST_F(lobbies, keep_a_bounded_number_of_packets_until_their_sender_is_accepted) {
    host(lobby_type::open_to_all, 2);
    // The first two entries are replaced, which leaves 298 packets; 256 of them are kept and 42
    // dropped.
    std::vector<line_message> flood(300, game_packet{"x"});
    flood[0] = join_request{ana.lobby(), {7, "Flood"}};
    flood[1] = lobby_state{{{7, "Flood"}, ana.self()}, {{"game", "mine"}}};
    say_to_ana(flood);
    EXPECT_EQ(ana.heard.back().event_type, lobby_event::p2p_session_request);
    EXPECT_EQ(ana.data("game"), "drag");
    EXPECT_FALSE(ana.take_packet());
    ana.accept(7);
    int packets = 0;
    while (ana.take_packet()) packets++;
    EXPECT_EQ(packets, 256);
}

TEST_F(lobbies, end_when_the_owner_falls_silent) {
    host(lobby_type::open_to_all, 2);
    listed(bob);
    bob.join_lobby(ana.lobby());
    frames();
    ana.deaf = true;
    user_number owner_then = 0;
    // Each pass adds a second to ENet's clock and polls Bob alone. The lobby must stand after four
    // silent seconds and be gone after eight.
    for (int second = 0; second < 8; second++) {
        EXPECT_TRUE(bob.lobby() || second > 4);
        enet_time_set(enet_time_get() + 1000);
        // The owner is read inside the callback, since he must still be known while the event of
        // leaving is delivered.
        bob.poll(
            [&](const lobby_event& event) { owner_then = event.change_flags == lobby_event::left ? bob.owner() : 0; });
    }
    EXPECT_EQ(owner_then, ana.self().steam_id);
    EXPECT_FALSE(bob.lobby());
}

TEST(lobby_search, is_never_answered_with_more_than_it_has_sent) {
    search_answer answer{1, {7, "Ana"}, 5};
    // The values alone make 64 times 64, or 4096 characters, so the encoder has to cut them to
    // stay within the size of the call.
    for (int i = 0; i < 64; i++) answer.data[std::to_string(i)] = std::string(64, 'x');
    const std::string call = encode(datagram{search_call{1}});
    EXPECT_LE(encode(datagram{answer}).size(), call.size());
    EXPECT_TRUE(std::holds_alternative<search_call>(decode_datagram(call)));
    EXPECT_TRUE(std::holds_alternative<std::monostate>(decode_datagram(call.substr(0, 100))));
}

}  // namespace
}  // namespace tavrelo
