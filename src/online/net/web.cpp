/*
 * Runs HTTP requests through libcurl's multi interface, so that the caller does not wait for them.
 * request puts a transfer into running_ and hands its handle to all_; poll drives them, turns the
 * finished ones into replies and drops them. libcurl keeps pointers into a transfer, to its error
 * words, headers and body, and the std::list keeps those in place while others come and go.
 * make_transfers, make_transfer and reason_of also serve the WebSocket.
 */
#include "online/net/web.h"

#include <curl/curl.h>
#include <fmt/format.h>

#include <algorithm>

namespace tavrelo {

namespace {

constexpr std::size_t largest_reply = 1 << 20;
constexpr long patience_ms = 10000;

std::size_t collect(char* bytes, std::size_t, std::size_t count, void* into) {
    auto& body = *static_cast<std::string*>(into);
    // Taking fewer bytes than offered makes libcurl give up with CURLE_WRITE_ERROR, which
    // reason_of explains as too large a reply.
    if (body.size() + count > largest_reply) return 0;
    body.append(bytes, count);
    return count;
}

// Reading the system's bundle of certificates takes several frames; from its folder only the needed one is read.
void trust(CURL* one, const std::string& ca) {
    char* folder = nullptr;
    curl_easy_getinfo(one, CURLINFO_CAPATH, &folder);
    // A certificate file of one's own takes the place of the bundle. With neither that nor a
    // folder, libcurl's default stays.
    if (!ca.empty()) curl_easy_setopt(one, CURLOPT_CAINFO, ca.c_str());
    else if (folder) curl_easy_setopt(one, CURLOPT_CAINFO, nullptr);
}

}  // namespace

curl_handle make_transfers() {
    // Being static, it runs once, on the first call. Both users of make_transfer make their multi
    // handle first, so libcurl is set up before the first easy handle.
    [[maybe_unused]] static const CURLcode started = curl_global_init(CURL_GLOBAL_DEFAULT);
    return {curl_multi_init(), [](void* all) { curl_multi_cleanup(all); }};
}

curl_handle make_transfer(const server_settings& server, const std::string& path, curl_words& words) {
    static_assert(sizeof words >= CURL_ERROR_SIZE);
    curl_handle made{curl_easy_init(), curl_easy_cleanup};
    CURL* one = made.get();
    const std::string base = server.url();
    // The failure is CURLE_URL_MALFORMAT, for which reason_of points to the host in network.ini.
    if (!base.empty()) curl_easy_setopt(one, CURLOPT_URL, (base + path).c_str());  // without one it fails
    curl_easy_setopt(one, CURLOPT_ERRORBUFFER, words.data());
    trust(one, server.ca);
    curl_easy_setopt(one, CURLOPT_HTTP_VERSION, long{CURL_HTTP_VERSION_1_1});
    // An empty string also overrules the proxies named in environment variables; leaving the
    // option unset would not.
    curl_easy_setopt(one, CURLOPT_PROXY, "");
    // Ten seconds for the whole transfer, from looking up the name to the last byte.
    curl_easy_setopt(one, CURLOPT_TIMEOUT_MS, patience_ms);
    curl_easy_setopt(one, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(one, CURLOPT_QUICK_EXIT, 1L);  // else dropping it waits for its name to be looked up
    return made;
}

std::string reason_of(int curl_code, const curl_words& words) {
    switch (curl_code) {
        case CURLE_URL_MALFORMAT:
            return "host in network.ini must be a name or an address alone, without https://, port or path";
        case CURLE_WRITE_ERROR:
            return "the reply is larger than 1 MB";
        case CURLE_SSL_CONNECT_ERROR:
            return fmt::format("no TLS; does the server speak it on this port? {}", words.data());
        default:
            // libcurl leaves the buffer empty when it has nothing particular to tell; then its
            // general text for the code is used.
            return words[0] ? words.data() : curl_easy_strerror(CURLcode(curl_code));
    }
}

// Members are destroyed from the last to the first, so the handle goes while the words and headers
// that it points to still exist. Keep handle last.
struct web_client::transfer {
    reply result;
    curl_words words{};
    std::unique_ptr<curl_slist, void (*)(curl_slist*)> headers{nullptr, curl_slist_free_all};
    curl_handle handle{nullptr, curl_easy_cleanup};

    // The list is released first because appending hands back its head, mostly the same pointer;
    // reset would otherwise free the very list it is given.
    void add_header(const std::string& line) { headers.reset(curl_slist_append(headers.release(), line.c_str())); }
};

web_client::web_client(server_settings server) : server_{std::move(server)}, all_{make_transfers()} {}

web_client::~web_client() {
    // running_ is destroyed before all_, so the handles have to leave the multi handle here,
    // before they are cleaned up.
    for (transfer& each : running_) curl_multi_remove_handle(all_.get(), each.handle.get());
}

int web_client::request(const std::string& path, const std::string& authorization,
                        const std::optional<std::string>& body) {
    transfer& made = running_.emplace_back();
    made.handle = make_transfer(server_, path, made.words);
    made.add_header("Content-Type: application/json");
    made.add_header("Authorization: " + authorization);
    CURL* one = made.handle.get();
    curl_easy_setopt(one, CURLOPT_HTTPHEADER, made.headers.get());
    // libcurl copies the text, so body need not outlive this call. Setting it also turns the GET
    // into a POST.
    if (body) curl_easy_setopt(one, CURLOPT_COPYPOSTFIELDS, body->c_str());
    curl_easy_setopt(one, CURLOPT_WRITEFUNCTION, collect);
    curl_easy_setopt(one, CURLOPT_WRITEDATA, &made.result.body);
    curl_multi_add_handle(all_.get(), one);
    return made.result.id = ++last_id_;
}

std::vector<web_client::reply> web_client::poll() {
    std::vector<reply> replies;
    if (running_.empty()) return replies;
    int left = 0;
    curl_multi_perform(all_.get(), &left);
    while (const CURLMsg* news = curl_multi_info_read(all_.get(), &left)) {
        // What news points to is gone once the handle is removed from all_, so result and status
        // are read first and the removal goes through done.
        auto done = std::ranges::find(running_, news->easy_handle, [](transfer& each) { return each.handle.get(); });
        long status = 0;
        if (news->data.result == CURLE_OK) curl_easy_getinfo(news->easy_handle, CURLINFO_RESPONSE_CODE, &status);
        else done->result.body = reason_of(news->data.result, done->words);
        done->result.status = int(status);
        replies.push_back(std::move(done->result));
        curl_multi_remove_handle(all_.get(), done->handle.get());
        running_.erase(done);
    }
    return replies;
}

}  // namespace tavrelo
