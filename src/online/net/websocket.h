// A WebSocket that nobody waits for: libcurl connects and encrypts, wslay makes and reads the frames.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "online/net/web.h"

struct wslay_event_context;

namespace tavrelo {

// Either end of the conversation, without the line: bytes in, texts out, and the other way. Pings are answered.
class websocket_frames {
  public:
    enum end { client, server };
    explicit websocket_frames(end side);
    ~websocket_frames();
    websocket_frames(const websocket_frames&) = delete;

    std::vector<std::string> read(std::string_view bytes);  // the texts that they complete
    void write(std::string_view text);
    bool ended() const { return ended_; }  // closed, garbled, or a message was larger than 64 KB

    std::string outgoing;  // to be taken away and sent

  private:
    wslay_event_context* context_ = nullptr;
    std::string_view incoming_;
    std::vector<std::string> texts_;
    bool ended_ = false;
};

std::string websocket_accept(std::string_view key);  // what a server answers to a client's key
std::string header_in(std::string_view head, std::string_view lower_case_name);
bool upgrade_accepted(std::string_view head, std::string_view key);

class websocket {
  public:
    enum state { connecting, upgrading, open, closed };

    websocket(const server_settings& server, const std::string& path);
    ~websocket();

    std::vector<std::string> poll();  // once a frame: the texts that have come
    void send(std::string_view text);
    state now() const { return state_; }
    const std::string& reason() const { return reason_; }  // why it is closed; it may quote the server

  private:
    void connect();
    std::string receive();
    void upgrade(std::string& received);
    void flush();
    void close(std::string_view reason);

    curl_words words_{};
    curl_handle all_, line_;
    state state_ = connecting;
    std::string reason_;
    std::string key_;
    std::string head_;     // of the server's answer, so far
    std::string sending_;  // TLS wants what it could not send offered again unchanged
    websocket_frames frames_{websocket_frames::client};
    double last_heard_;  // ms
};

}  // namespace tavrelo
