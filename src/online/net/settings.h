// Where the game server is, and where friends are looked for: network.ini beside the saved game.
#pragma once
#include <string>
#include <vector>

namespace tavrelo {

struct server_settings {
    std::string host = "127.0.0.1";
    int port = 7350;
    std::string key = "plinthower";  // for calls without a login
    std::string ca;                  // a certificate file; empty: those of the system

    // "https://example.org:7350": only this machine is spoken to in the clear. Empty when host is no host's name.
    std::string url() const;
    std::string authority() const;  // "example.org:7350"
};

struct lobby_settings {
    std::string bind = "0.0.0.0";
    int port = 7360;  // the first of eight
    std::vector<std::string> search{"127.0.0.1", "255.255.255.255"};
};

struct network_settings {
    server_settings server;
    lobby_settings lobby;
};

network_settings& network_defaults();      // for what the file does not say; tests have their own
network_settings load_network_settings();  // writes the file when there is none
bool save_network_settings(const network_settings& settings);

}  // namespace tavrelo
