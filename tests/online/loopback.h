// Network settings with which a test speaks to nobody but itself, however many others run on the machine.
#pragma once
#include <arpa/inet.h>
#include <unistd.h>

#include <cstdlib>

#include "online/net/settings.h"

namespace tavrelo {

// A socket on 127.0.0.1, at a free port when port is 0; -1 when it is taken.
inline int bound_socket(int type, int& port) {
    sockaddr_in place{.sin_family = AF_INET, .sin_port = htons(port), .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof place;
    int made = socket(AF_INET, type | SOCK_NONBLOCK, 0);
    if (bind(made, reinterpret_cast<sockaddr*>(&place), size) != 0) return close(made), -1;
    getsockname(made, reinterpret_cast<sockaddr*>(&place), &size);
    port = ntohs(place.sin_port);
    return made;
}

// The first of a block of ports that is this process's until it ends. It holds the block by a TCP socket on that port,
// where nobody listens. The blocks lie below the ports that the system hands out.
inline int own_ports() {
    static const int first = [] {
        constexpr int lowest = 20000, block = 8, blocks = 1000;
        for (int tried = 0; tried < blocks; tried++) {
            int port = lowest + (getpid() + tried) % blocks * block, free = 0;
            for (int next = port; free < block && close(bound_socket(SOCK_DGRAM, next)) == 0; next++) free++;
            if (free == block && bound_socket(SOCK_STREAM, port) >= 0) return port;
        }
        std::abort();
    }();
    return first;
}

// Without a game server.
inline network_settings loopback_settings() {
    return {.server = {.port = own_ports()},
            .lobby = {.bind = "127.0.0.1", .port = own_ports(), .search = {"127.0.0.1"}}};
}
// For every game that this process plays from now on, wherever it strays.
inline void stay_on_loopback() { network_defaults() = loopback_settings(); }

}  // namespace tavrelo
