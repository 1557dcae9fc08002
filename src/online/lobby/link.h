// The two ends of a lobby race. Each tells the other of its car every three frames; the host's word is the countdown.
// They go with their players from the lobby to the race and back.
#pragma once
#include "online/lobby/packets.h"
#include "online/platform/service.h"

namespace tavrelo {

struct link_object : platform_listener {
    std::vector<PeerRecord> playerList;  // the player himself first

    void created() override;
    void room_started() override;
    void alarm(int) override;
    void step() override;
    void hear(const lobby_event& event) override;

    virtual user_number get_opponent_steam_id() const = 0;  // 0: there is none
    virtual void send_chat_message(const std::string& text, const std::string& name) = 0;
    void send_car_data();

  protected:
    virtual const char* side() const = 0;
    virtual bool expects(user_number sender) const = 0;
    virtual bool read_packet(user_number sender, std::string_view packet) = 0;  // false: of no type for this end
    virtual bool is_in_this_race() const = 0;
    void receive_car_data(std::string_view packet);

  private:
    void set_opponent_info();
    int packet_check_count = 0, last_packet_time = 0;  // steps
};

struct Server_object : link_object {
    void created() override;
    void room_started() override;
    void hear(const lobby_event& event) override;
    user_number get_opponent_steam_id() const override;
    void send_chat_message(const std::string& text, const std::string& name) override;

  private:
    const char* side() const override { return "HOST"; }
    bool expects(user_number sender) const override;
    bool read_packet(user_number sender, std::string_view packet) override;
    bool is_in_this_race() const override { return true; }
    void list_members();
    void send_player_sync(user_number target);
    void relay_chat_message(std::string_view packet, user_number sender);
    void pass_on(const chat_line& line, user_number from);
};

// It ends by itself once the player is in no lobby.
struct Client_object : link_object {
    user_number lobbyHost = 0;  // until the join is done

    void step() override;
    user_number get_opponent_steam_id() const override { return lobbyHost; }
    void send_chat_message(const std::string& text, const std::string& name) override;

  private:
    const char* side() const override { return "CLIENT"; }
    bool expects(user_number sender) const override { return sender == platform().owner(); }
    bool read_packet(user_number sender, std::string_view packet) override;
    bool is_in_this_race() const override { return online.race_started; }  // not when the host has gone back
    void sync_players(const std::vector<PeerRecord>& received);
    void receive_chat_message(std::string_view packet);
};

}  // namespace tavrelo
