// HTTP requests that nobody waits for. No proxy is used and no redirect followed; TLS checks chain and name.
#pragma once
#include <array>
#include <list>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "online/net/settings.h"

namespace tavrelo {

// libcurl's handles, which clean up after themselves.
using curl_handle = std::unique_ptr<void, void (*)(void*)>;
curl_handle make_transfers();
using curl_words = std::array<char, 256>;  // in which it tells what went wrong; they must outlive the handle
curl_handle make_transfer(const server_settings& server, const std::string& path, curl_words& words);
std::string reason_of(int curl_code, const curl_words& words);  // for the log; it may quote the server

class web_client {
  public:
    struct reply {
        int id = 0;
        int status = 0;    // 0: none came, or it was larger than 1 MB
        std::string body;  // then the reason
    };

    explicit web_client(server_settings server);
    ~web_client();

    // With a body it is a POST of JSON, else a GET. Gives the id of its reply, which always comes.
    int request(const std::string& path, const std::string& authorization, const std::optional<std::string>& body);
    std::vector<reply> poll();  // once a frame

  private:
    struct transfer;
    server_settings server_;
    curl_handle all_;
    std::list<transfer> running_;
    int last_id_ = 0;
};

}  // namespace tavrelo
