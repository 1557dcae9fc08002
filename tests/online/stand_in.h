// A small game server for tests, on a free port of this machine. It answers as the real one does on the wire, awkward
// ways included, and knows the game's procedures and its match.
#pragma once
#include <list>
#include <map>
#include <nlohmann/json.hpp>

#include "online/net/outside.h"
#include "online/net/websocket.h"

namespace tavrelo {

class stand_in {
  public:
    stand_in();
    ~stand_in();
    void poll(double ms);  // its clock moves on by so much

    int port = 0;
    double clock = 1.75e12;  // ms
    double token_life = 60000;
    std::string key = "plinthower";
    bool takes_refresh = true;
    bool holds_tickets_back = false;  // their answers wait
    int mapa = 0;

    struct account {
        std::string nome = "Piloto";
        int pts = 1000, v = 0, d = 0;
        bool nick_definido = false;
    };
    std::map<std::string, account> accounts;  // by device id
    std::vector<std::string> log;             // "200 /v2/rpc/perfil_obter"
    std::vector<std::string> queries;
    int heard(std::string_view line) const { return int(std::ranges::count(log, line)); }
    int live_tickets() const { return int(tickets_.size()); }

    // For a server that misbehaves: to everybody on a socket.
    void tell(const json& message);
    void tell_op(int op, const json& payload);
    void drop_sockets();

  private:
    struct client {
        int socket;
        std::string received, unsent;
        std::unique_ptr<websocket_frames> frames;
        std::string user;
        bool closing = false;
        std::vector<json> held_back;
    };
    struct ticket {
        std::string id;
        client* owner;
        json request;
    };
    struct racer {
        client* line;  // nullptr: he has left
        std::string user;
        bool joined = false;
        json cosm = {};
        double kmh = 0, time = 0;
    };

    void serve(client& from);
    void read_request(client& from);
    std::pair<int, json> answer(const std::string& path, const std::string& authorization, const std::string& body);
    std::optional<json> procedure(const std::string& user, const std::string& id, const json& payload);
    json session_for(const std::string& user);
    std::string user_of(const std::string& token) const;
    void read_message(client& from, const json& message);
    void pair_tickets();
    void play(int seat, int op, const json& payload);
    void decide(int winner);
    void leave(client& who);
    int seat_of(const client& who) const;
    static void send(client& to, const json& message);
    static void send_op(client* to, int op, const json& payload);

    int listener_;
    std::list<client> clients_;
    std::map<std::string, std::pair<std::string, double>> tokens_;  // whose, and until when
    std::vector<ticket> tickets_;
    int made_ = 0;
    std::vector<racer> match_;
    int dist_ = 0;
    double tgo_ = 0;
    bool decided_ = false;
};

}  // namespace tavrelo
