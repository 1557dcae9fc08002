/*
 * Keeps a WebSocket to the server without blocking. websocket::poll leads it from connecting
 * through upgrading to open, and to closed on failure. The constructor puts the upgrade request
 * into sending_, so it is the first thing to go out; upgrade checks the answer and passes on what
 * follows it. From then on, received bytes go through frames_ and come out as texts, while frames
 * to be sent gather in its outgoing until flush moves them to sending_ and the line.
 */
#include "online/net/websocket.h"

#include <curl/curl.h>
#include <fmt/format.h>
#include <openssl/sha.h>
#include <wslay/wslay.h>

#include <algorithm>
#include <utility>

#include "engine/files.h"
#include "engine/numbers.h"
#include "engine/system.h"
#include "online/net/outside.h"

namespace tavrelo {

namespace {

constexpr std::size_t largest_message = 64 << 10, largest_head = 8 << 10;
// Bytes; what comes faster has to wait. A race needs a fiftieth of it, and every two of them can be a message.
constexpr std::size_t most_a_frame = 4 << 10;
constexpr std::size_t most_unsent = 256 << 10;
constexpr double longest_silence = 20000;  // ms; the game asks something every five seconds

}  // namespace

// --- Frames.

websocket_frames::websocket_frames(end side) {
    // wslay hands back the pointer given at init, and this finds the object again. The context
    // thus holds the object's address, so the object must stay where it was built.
    static constexpr auto self = [](void* user) -> websocket_frames& { return *static_cast<websocket_frames*>(user); };
    static constexpr wslay_event_callbacks callbacks{
        .recv_callback = [](wslay_event_context* context, uint8_t* into, size_t room, int, void* user) -> ssize_t {
            std::string_view& incoming = self(user).incoming_;
            // WOULDBLOCK means no bytes for now rather than failure: wslay keeps a half-read frame
            // and goes on with it at the next read.
            if (incoming.empty()) return wslay_event_set_error(context, WSLAY_ERR_WOULDBLOCK), -1;
            std::size_t count = incoming.copy(reinterpret_cast<char*>(into), room);
            incoming.remove_prefix(count);
            return ssize_t(count);
        },
        .send_callback = [](wslay_event_context*, const uint8_t* bytes, size_t count, int, void* user) -> ssize_t {
            // Takes the bytes whole, so sending into outgoing does not block; the real line is the
            // business of websocket::flush.
            self(user).outgoing.append(reinterpret_cast<const char*>(bytes), count);
            return ssize_t(count);
        },
        .genmask_callback =
            [](wslay_event_context*, uint8_t* into, size_t count, void*) {
                // The protocol asks clients to mask each frame with an unpredictable key.
                secret_bytes(int(count)).copy(reinterpret_cast<char*>(into), count);
                return 0;
            },
        .on_msg_recv_callback =
            [](wslay_event_context*, const wslay_event_on_msg_recv_arg* got, void* user) {
                // Binary and control messages are passed over here. The text is copied, since the
                // message buffer belongs to wslay.
                if (got->opcode == WSLAY_TEXT_FRAME)
                    self(user).texts_.emplace_back(got->msg, got->msg + got->msg_length);
            },
    };
    (side == client ? wslay_event_context_client_init : wslay_event_context_server_init)(&context_, &callbacks, this);
    wslay_event_config_set_max_recv_msg_length(context_, largest_message);
}

websocket_frames::~websocket_frames() { wslay_event_context_free(context_); }

std::vector<std::string> websocket_frames::read(std::string_view bytes) {
    incoming_ = bytes;
    // The order matters: reading may queue a pong or a closing frame, sending puts it into
    // outgoing, and then wslay is asked whether it still wants to read. It no longer does after a
    // close or too large a message. Once ended, wslay is not called again.
    ended_ = ended_ || wslay_event_recv(context_) || wslay_event_send(context_) || !wslay_event_want_read(context_);
    // The view is valid just for this call, as the caller's bytes may go afterwards.
    incoming_ = {};
    return std::exchange(texts_, {});
}

void websocket_frames::write(std::string_view text) {
    wslay_event_msg message{WSLAY_TEXT_FRAME, reinterpret_cast<const uint8_t*>(text.data()), text.size()};
    ended_ = ended_ || wslay_event_queue_msg(context_, &message) || wslay_event_send(context_);
}

// --- The handshake.

std::string websocket_accept(std::string_view key) {
    const std::string text = std::string{key} + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";  // RFC 6455
    unsigned char digest[SHA_DIGEST_LENGTH];
    SHA1(reinterpret_cast<const unsigned char*>(text.data()), text.size(), digest);
    return to_base64({reinterpret_cast<const char*>(digest), sizeof digest});
}

std::string header_in(std::string_view head, std::string_view lower_case_name) {
    std::string lower{head};
    for (char& each : lower) each = char(std::tolower(std::uint8_t(each)));
    // The line break in front ties the name to the start of a line, so the end of a longer
    // header's name does not match, and neither does the status line. Lowering keeps the length,
    // so the position found fits the original head, from which the value is taken with its case;
    // the Base64 of the accept key depends on that.
    const std::string label = fmt::format("\r\n{}:", lower_case_name);
    auto at = lower.find(label);
    if (at == lower.npos) return "";
    head.remove_prefix(at + label.size());
    return std::string{trimmed(head.substr(0, head.find('\r')))};
}

bool upgrade_accepted(std::string_view head, std::string_view key) {
    // The right answer to this connection's own key shows that the other end read the request as a
    // WebSocket upgrade, not merely that it said 101.
    return head.starts_with("HTTP/1.1 101") && header_in(head, "sec-websocket-accept") == websocket_accept(key);
}

// --- The line.

websocket::websocket(const server_settings& server, const std::string& path)
    : all_{make_transfers()},
      line_{make_transfer(server, "/", words_)},
      key_{to_base64(secret_bytes(16))},
      last_heard_{now_ms()} {
    sending_ = fmt::format(
        "GET {} HTTP/1.1\r\nHost: {}\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Key: {}\r\n"
        "Sec-WebSocket-Version: 13\r\n\r\n",
        path, server.authority(), key_);
    // libcurl stops after connecting and TLS; from there curl_easy_send and curl_easy_recv carry
    // the raw bytes.
    curl_easy_setopt(line_.get(), CURLOPT_CONNECT_ONLY, 1L);
    curl_multi_add_handle(all_.get(), line_.get());  // and there it stays: taking it out would hang up
}

websocket::~websocket() { curl_multi_remove_handle(all_.get(), line_.get()); }

void websocket::connect() {
    int left = 0;
    curl_multi_perform(all_.get(), &left);
    // A message comes once the connecting has ended, well or badly; until then there is none and
    // the state stays.
    const CURLMsg* news = curl_multi_info_read(all_.get(), &left);
    if (!news) return;
    if (news->data.result == CURLE_OK) state_ = upgrading;
    else close(reason_of(news->data.result, words_));
}

// The first reason is the true one.
void websocket::close(std::string_view reason) {
    if (std::exchange(state_, closed) != closed) reason_ = reason;
}

std::string websocket::receive() {
    std::string received;
    while (received.size() < most_a_frame) {
        char bytes[most_a_frame];
        std::size_t count = 0;
        // The room shrinks with what has come: after 3000 bytes, at most 1096 more are taken in
        // this poll. The rest waits in the line.
        CURLcode result = curl_easy_recv(line_.get(), bytes, most_a_frame - received.size(), &count);
        if (result != CURLE_OK || count == 0) {
            // OK with 0 bytes is the other end hanging up, while CURLE_AGAIN says that nothing is
            // there yet. What came before the end is still returned, so poll can deliver the last
            // texts.
            if (result != CURLE_AGAIN) close(result == CURLE_OK ? "the server has hung up" : reason_of(result, words_));
            break;
        }
        received.append(bytes, count);
        last_heard_ = now_ms();
    }
    return received;
}

// Leaves what follows the head.
void websocket::upgrade(std::string& received) {
    head_ += std::exchange(received, {});
    auto end = head_.find("\r\n\r\n");
    // The head may arrive in pieces over several polls, so it is gathered in head_ until the blank
    // line comes or it passes 8 KB.
    if (end == head_.npos && head_.size() <= largest_head) return;
    if (end == head_.npos || !upgrade_accepted(head_.substr(0, end), key_))  // says more than the hanging up after it
        state_ = closed, reason_ = "the upgrade was refused: " + head_.substr(0, head_.find('\r'));
    // receive may have closed the line in this same poll; even an accepted upgrade must not open
    // it again.
    if (state_ == closed) return;
    received = head_.substr(end + 4);
    state_ = open;
}

void websocket::flush() {
    // New frames are taken over when the former ones are wholly sent. A partial send leaves its
    // rest at the front of sending_, and frames written meanwhile wait in outgoing, so their order
    // holds.
    if (sending_.empty()) sending_.swap(frames_.outgoing);
    if (sending_.empty() || state_ == closed) return;
    std::size_t count = 0;
    CURLcode result = curl_easy_send(line_.get(), sending_.data(), sending_.size(), &count);
    if (result == CURLE_OK) sending_.erase(0, count);
    else if (result != CURLE_AGAIN) close(reason_of(result, words_));
    if (frames_.outgoing.size() > most_unsent) close("the server does not read");
}

std::vector<std::string> websocket::poll() {
    if (state_ == connecting) connect();
    if (state_ == connecting || state_ == closed) return {};
    // Remembered before receive, which may set the state to closed; the bytes are still part of
    // the head then and must not reach frames_.
    const bool awaits_head = state_ == upgrading;
    std::string received = receive();
    if (awaits_head) upgrade(received);
    std::vector<std::string> texts = frames_.read(received);
    flush();
    // After flush, which sends nothing once closed: the closing frame gets its chance to go out
    // first.
    if (frames_.ended()) close("the server has closed it, or sent a message that is garbled or larger than 64 KB");
    // last_heard_ starts in the constructor, so a server that connects but does not answer the
    // upgrade is given up as well.
    if (now_ms() - last_heard_ > longest_silence) close("the server has fallen silent");
    return texts;
}

void websocket::send(std::string_view text) {
    // Text sent before the line is open is dropped, not kept for later.
    if (state_ != open) return;
    frames_.write(text);
    flush();
}

}  // namespace tavrelo
