// Network settings with which a test speaks to nobody but itself, however many others run on the machine.
#pragma once
#include <arpa/inet.h>
#include <unistd.h>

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

// The first of so many in a row.
inline int free_ports(int type, int count) {
    for (;;) {
        int first = 0, free = 1;
        close(bound_socket(type, first));
        for (int next = first + 1; free < count && close(bound_socket(type, next)) == 0; next++) free++;
        if (free == count) return first;
    }
}

inline network_settings loopback_settings() {
    return {.server = {.port = free_ports(SOCK_STREAM, 1)},
            .lobby = {.bind = "127.0.0.1", .port = free_ports(SOCK_DGRAM, 8), .search = {"127.0.0.1"}}};
}
inline void stay_on_loopback() { save_network_settings(loopback_settings()); }

}  // namespace tavrelo
