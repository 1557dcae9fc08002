/*
 * Loads and saves network.ini and builds the server's address from it. Loading starts from
 * network_defaults and lays the file's values over them, so a file that names a few keys is
 * enough. The host is taken as it is written and checked when url() is called, where an unfit one
 * gives an empty address.
 */
#include "online/net/settings.h"

#include <arpa/inet.h>
#include <fmt/format.h>

#include <sstream>

#include "engine/files.h"
#include "engine/numbers.h"
#include "online/net/outside.h"

namespace tavrelo {

namespace {

std::string path() { return save_folder() + "network.ini"; }

bool is_loopback(const std::string& host) {
    in_addr address;
    if (inet_pton(AF_INET, host.c_str(), &address) == 1) return ntohl(address.s_addr) >> 24 == 127;
    return host == "localhost" || host == "::1";
}

int port_in(const ini_file& file, const char* section, int otherwise) {
    double port = file.number(section, "port", otherwise);
    return port >= 1 && port <= 65535 ? int(port) : otherwise;
}

}  // namespace

std::string server_settings::authority() const {
    // A colon means an IPv6 address, which needs brackets to keep its own colons apart from the
    // port's: ::1 becomes [::1]:7350.
    return host.find(':') == host.npos ? fmt::format("{}:{}", host, port) : fmt::format("[{}]:{}", host, port);
}

std::string server_settings::url() const {
    // Without slashes, @ or spaces, the host cannot bring along a path, a scheme or a user name.
    if (!is_word(host, ".-:")) return "";
    return (is_loopback(host) ? "http://" : "https://") + authority();
}

network_settings& network_defaults() {
    static network_settings defaults;
    return defaults;
}

network_settings load_network_settings() {
    network_settings settings = network_defaults();
    file_content content = read_file(path(), 1 << 16);
    // Written just when the file is missing; one that could not be read for another reason is left
    // as it is.
    if (content.state == file_state::missing) save_network_settings(settings);
    const ini_file file{content.bytes};
    auto& [server, lobby] = settings;
    server.host = file.text("server", "host", server.host);
    server.port = port_in(file, "server", server.port);
    server.key = file.text("server", "key", server.key);
    server.ca = file.text("server", "ca", server.ca);
    lobby.bind = file.text("lobby", "bind", lobby.bind);
    lobby.port = port_in(file, "lobby", lobby.port);
    // Without the key the default addresses stay. With the key present but empty, the list becomes
    // empty, since getline then yields nothing.
    if (!file.has("lobby", "search")) return settings;
    lobby.search.clear();
    std::istringstream list{file.text("lobby", "search", "")};
    for (std::string address; std::getline(list, address, ',');) lobby.search.emplace_back(trimmed(address));
    return settings;
}

bool save_network_settings(const network_settings& settings) {
    auto& [server, lobby] = settings;
    ini_file file;
    file.set("server", "host", server.host);
    file.set("server", "port", server.port);
    file.set("server", "key", server.key);
    file.set("server", "ca", server.ca);
    file.set("lobby", "bind", lobby.bind);
    file.set("lobby", "port", lobby.port);
    file.set("lobby", "search", fmt::format("{}", fmt::join(lobby.search, ",")));
    return write_file(path(), file.str(), false);
}

}  // namespace tavrelo
