// The game server's client: it logs the device in, calls the server's procedures, finds an opponent and runs the ranked
// race against him. It lives from the hub through the race rooms, and ends in any other. docs/server.md tells what a
// server must provide.
#pragma once
#include <functional>
#include <map>
#include <optional>

#include "engine/object.h"
#include "online/net/outside.h"
#include "online/net/websocket.h"
#include "online/ranked/replies.h"

namespace tavrelo {

constexpr bool teste_p2 = true;  // the device logs in, not the platform's account

using reply_handler = std::function<void(const json* reply)>;  // nullptr: the call has failed

struct online_net : object {
    enum class link { connecting, connected, no_server, refused, lost };
    enum class phase { none, carregando, pronto, contagem, corrida, fim };

    void created() override;
    void room_started() override;
    void begin_step() override;
    void step() override;
    void draw() override {}
    void draw_end() override;
    void draw_screen() override;
    void removed() override;

    link status = link::connecting;

    // --- session.cpp: login and procedures, over HTTP.
    bool login_steam_on = !teste_p2;
    void login_inicio();
    void login_steam_ticket(const std::string& hex_ticket);
    void rpc(const std::string& id, const json& payload, reply_handler cb);
    void perfil_carregar();
    void nick_definir(const std::string& nick, reply_handler cb);
    void conta_apagar();
    void rank_carregar(const std::string& tipo, bool force = false);
    void dev_stats();

    // --- realtime.cpp: the socket, the server's clock and the search for an opponent.
    void ws_receber(std::string_view text);
    double srv_agora() const;  // ms
    void mm_iniciar();
    void mm_cancelar();

    // --- match.cpp: the race.
    phase corr_fase = phase::none;
    std::optional<match_result> res;
    void partida_sair();

  private:
    struct PendingCall {
        std::string path;
        std::optional<std::string> body;
        reply_handler cb;
        bool rpc = false;
        bool basic = false;  // authorised by the server key, not by the login
        int tent = 0;        // 1: sent again after a refresh
    };
    static PendingCall procedure_call(const std::string& id, const json& payload, reply_handler cb);
    static PendingCall profile_call();
    void call(PendingCall request);
    void take_reply(const web_client::reply& reply);
    void login_dev();
    void login_steam();
    bool take_tokens(const json* session);
    void sessao_ok(const json* session);
    void sessao_renovar();
    void sessao_reenviar();
    void read_developer_keys();
    std::string identity_path() const;
    std::string without_secrets(std::string text) const;
    void complain(std::string_view what, const json& sent);  // to the log, of what a server can send without end

    server_settings server;
    std::optional<web_client> web;
    std::string device_id, token, refresh;
    bool renovando = false;
    int last_http_status = 0;
    int complaints = 0;
    std::map<int, PendingCall> reqs;
    std::vector<PendingCall> fila_401;                      // they wait for a fresh token
    double next_refresh = 0, next_ping = 0, next_tick = 0;  // now_ms()

    using message_handler = std::function<void(const json& message)>;
    void ws_conectar();
    void ws_fechar();
    void follow_socket();
    void ws_enviar(const char* key, const json& content, message_handler cb = {});
    void medir_ping();
    void sync_iniciar();
    void sync_passo();
    void mm_enviar();
    void mm_tick();
    void mm_achou(const json& matched);
    void drop_ticket();

    std::optional<websocket> ws;
    bool ws_ok = false;
    int cid = 0;
    std::map<std::string, message_handler> ws_cb;
    double off = 0;  // ms by which the server's clock is ahead
    int sync_n = 0;
    std::optional<double> sync_best;  // the shortest reply time, ms
    std::optional<double> sync_at;    // the next step
    std::string ticket;
    int tickets_asked = 0;  // only the answer to the last one counts
    int mm_estagio = 0;
    bool joining = false;

    struct telemetry {
        double d = 0;  // px from the start
        double rpm = 0, kmh = 0, hp = 0, torque = 0;
        bool engine = false;
    };
    void partida_dados(const json& message);
    void partida_enviar(int op, const json& payload);
    void start_match(const json& payload);
    void take_start_time(const json& payload);
    void corrida_aplicar(const json& cosmetics);
    void corrida_resultado(const json& payload);
    void corrida_step();
    void count_down();
    void corrida_tele();
    void move_opponent();
    void corrida_gui() const;
    void break_off(const std::string& why);

    std::string match_id;
    double tgo = 0;                // the start, by the server's clock
    double x0 = 0, ia_x0 = 0;      // where the cars stood
    double ia_d = 0;               // the opponent's distance as it is shown
    double tele_acc = 0;           // ms since the last telemetry
    std::optional<double> fim_ms;  // when the player crossed the line
    enum { nobody, player_jumped, opponent_jumped } queimou_msg = nobody;
    telemetry tele_ia;
};

inline online_net& net() { return *first<online_net>(); }  // in the hub, where there always is one

}  // namespace tavrelo
