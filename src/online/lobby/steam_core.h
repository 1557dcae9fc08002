// Keeps the player's lobby going from room to room: its members, its chat, the host's settings and his start.
#pragma once
#include "online/lobby/chat.h"
#include "online/lobby/packets.h"
#include "online/platform/service.h"

namespace tavrelo {

constexpr bool lobby_controller_is_on = true;  // without it no lobby is shown, and no race begins

constexpr int max_players = 2;
constexpr std::string_view lobby_marker = "TVRL_DRAG_RACE";  // the key by which the list knows the game's lobbies

struct steam_core : platform_listener {
    chat_box chat{longest_chat_line};
    double delay_chat_exit = 0;  // the key that has closed the chat does not also leave

    void created() override;
    void room_started() override;
    void step() override;
    void draw_screen() override;
    void hear(const lobby_event& event) override;

  private:
    void describe_lobby();
    void read_settings();
    void follow_start();
    void somebody_left(user_number who);
};

void host_lobby(lobby_type type);
void join_lobby(int id);
void start_lobby_race();  // the host
void leave_lobby();       // also when he is in none

int lobby_drag_option();  // 1..4, by online.race_distance
std::string_view safe_lobby_get(std::string_view key, std::string_view otherwise = "");

}  // namespace tavrelo
