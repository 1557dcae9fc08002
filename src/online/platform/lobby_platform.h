// Lobbies between copies of the game on one machine or a local network, without a server.
//
// Each copy listens on one of eight UDP ports, where searches and invitations reach it. The owner of a lobby keeps its
// members and its data and tells every change; members are connected to him alone. Nothing waits: what takes time
// answers with an event.
#pragma once
#include <deque>
#include <functional>
#include <optional>
#include <set>

#include "online/net/settings.h"
#include "online/platform/wire.h"

struct _ENetHost;
struct _ENetPeer;

namespace tavrelo {

enum class lobby_type { friends_only = 1, open_to_all = 2 };  // friends: those who were invited
enum class join_result { joined, unreachable, refused, wrong_password };

struct lobby_event {
    enum kind {
        lobby_created,
        lobby_joined,
        lobby_list,
        lobby_chat_update,  // somebody has entered or left
        lobby_data_update,
        lobby_join_requested,  // the player has accepted an invitation
        p2p_session_request,   // packets wait for accept()
        number_of_current_players,
    };
    enum change { entered = 1, left = 2 };

    kind event_type;
    int lobby_id = 0;
    LobbyMember user = {};
    int change_flags = 0;
    join_result result = join_result::joined;
    int players = 0;
};

class lobby_platform {
  public:
    struct address {
        std::uint32_t host = 0;
        std::uint16_t port = 0;
    };
    struct found_copy {
        LobbyMember user;
        int lobby_id = 0;
        lobby_data data;
        address place;

        std::string value(std::string_view key) const;
    };
    struct packet {
        user_number sender;
        std::string bytes;
    };

    explicit lobby_platform(std::string_view name);
    ~lobby_platform() { close(); }
    lobby_platform(const lobby_platform&) = delete;

    bool open(const lobby_settings& settings);  // false: no port is free
    void close();
    bool is_open() const { return host_; }
    void poll(const std::function<void(const lobby_event&)>& handle);  // once a frame

    const LobbyMember& self() const { return self_; }
    std::string name_of(user_number user) const;  // empty when he is no member

    // --- Finding. A search takes half a second.
    void request_lobby_list(std::string_view key, std::string_view value);  // those whose data say so
    void request_players();
    bool searching() const { return search_ends_.has_value(); }
    const std::vector<found_copy>& lobbies() const { return lobbies_; }  // of the last search, by id
    const std::vector<found_copy>& players() const { return players_; }  // all others who answered it

    void invite(user_number guest);                                                     // one of players()
    const invitation* invited() const { return invited_ ? &invited_->what : nullptr; }  // one at a time
    void answer_invitation(bool accepted);

    // --- The lobby.
    bool create_lobby(lobby_type type, int size);
    void join_lobby(int id, std::string_view password = "");  // one that was listed, invited to, or just created
    void leave_lobby();
    int lobby() const { return role_ == role::owner || role_ == role::member ? lobby_id_ : 0; }
    bool busy() const { return role_ != role::none; }  // in a lobby, or on the way
    bool owns_lobby() const { return role_ == role::owner; }
    user_number owner() const { return lobby() ? state_.members[0].steam_id : 0; }
    const std::vector<LobbyMember>& members() const { return state_.members; }
    bool is_member(user_number user) const;
    std::string_view data(std::string_view key) const;  // empty when there is none

    // Only the owner can.
    bool set_data(std::string_view key, std::string_view value);
    void set_joinable(bool joinable) { joinable_ = joinable; }
    void set_password(std::string_view password);  // the data then have a "password": its salt

    // --- Packets, between the owner and a member.
    void accept(user_number sender);
    bool send(user_number to, std::string_view bytes, bool reliable = true);
    std::optional<packet> take_packet();

  private:
    enum class role { none, joining, member, owner };
    struct line {
        _ENetPeer* peer;
        user_number user;  // 0 until he has been admitted
        double since;      // ms
    };
    struct pending_invitation {
        invitation what;
        address from;
        double since = 0;
    };

    // search.cpp
    void search();
    void end_search();
    void send_datagram(address to, const datagram& what);
    void take_datagram(address from, const datagram& what);
    bool has_room() const { return joinable_ && state_.members.size() < size_; }

    // lobby_platform.cpp
    void serve();
    void connected(_ENetPeer* peer);
    void received(line& from, line_message message);
    void disconnected(_ENetPeer* peer, std::uint32_t reason);
    void admit(line& from, const join_request& request);
    void follow(const lobby_state& state);
    void keep_packet(user_number sender, std::string bytes);
    void hang_up(_ENetPeer* peer, join_result reason);
    void fail_to_join(join_result reason);
    void tell_changes();
    void time_out();
    line* line_of(const _ENetPeer* peer);

    LobbyMember self_;
    lobby_settings settings_;
    _ENetHost* host_ = nullptr;
    std::deque<lobby_event> events_;

    std::uint64_t search_ = 0;
    std::optional<double> search_ends_;
    std::optional<std::pair<std::string, std::string>> filter_;  // a list is wanted
    bool counts_players_ = false;
    std::vector<found_copy> answers_, lobbies_, players_;
    std::optional<pending_invitation> invited_, accepted_invitation_;
    double deaf_until_ = 0;  // to invitations, after one was declined

    role role_ = role::none;
    int lobby_id_ = 0;
    lobby_state state_;
    lobby_type type_ = lobby_type::open_to_all;
    std::size_t size_ = 0;
    bool joinable_ = false;
    bool changed_ = false;     // the members have yet to hear of it
    bool owner_left_ = false;  // the lobby ends when everybody has heard so
    std::uint64_t code_ = 0;
    std::string proof_;
    std::vector<line> lines_;

    std::deque<packet> waiting_;
    std::set<user_number> accepted_, announced_;
};

}  // namespace tavrelo
