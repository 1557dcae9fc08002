/*
 * Feeds arbitrary bytes to the readers of network messages and aborts when what they accept breaks
 * a rule. tried_decoders gives the table from which a reader is picked by name, with an example as
 * the first input. Messages that can also be written go through require_stable; the others need
 * only be read to the end, with a few checks on the result.
 */
#include "network.h"

#include <cstdlib>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "online/lobby/packets.h"
#include "online/net/websocket.h"
#include "online/opponent.h"
#include "online/platform/wire.h"
#include "online/ranked/replies.h"

using namespace tavrelo;

namespace {

// What was taken over says the same when it is passed on.
template <class Decoded, class Decode>
void require_stable(const Decoded& what, Decode decode) {
    // The input itself is not compared, since different bytes may mean the same. Only what was
    // understood must give the same bytes after another round.
    const std::string again = encode(what);
    if (encode(decode(again)) != again) std::abort();
}

// The same bytes are tried as each of three kinds, and a kind that does not accept them is passed
// over. Calling value on the second decoding throws if the program cannot read what it wrote
// itself.
void read_packet(std::string_view bytes) {
    if (auto car = decode_car_state(bytes))
        require_stable(*car, [](auto& all) { return decode_car_state(all).value(); });
    if (auto line = decode_chat(bytes)) require_stable(*line, [](auto& all) { return decode_chat(all).value(); });
    if (auto list = decode_player_list(bytes))
        require_stable(*list, [](auto& all) { return decode_player_list(all).value(); });
}

// In two pieces, as a line may bring it.
void read_socket(std::string_view bytes) {
    // Its answer is not used: the bytes are also tried as the reply to the upgrade, which only has
    // to cope with them.
    upgrade_accepted(bytes, "key");
    websocket_frames frames{websocket_frames::client};
    // Cuts after a third, so a frame may be split anywhere. Of the example's 13 bytes, 4 come
    // first and 9 follow, and the reader must keep its state in between.
    frames.read(bytes.substr(0, bytes.size() / 3));
    frames.read(bytes.substr(bytes.size() / 3));
}

void read_reply(std::string_view bytes) {
    // Text that is no JSON goes on as an empty value, so the functions below must cope with that
    // too.
    const json reply = parse_json(bytes).value_or(json{});
    op_code_of(reply);
    // Each reader gets the whole reply, its payload and its data, whichever of them it is meant
    // for.
    for (const json& each : {reply, payload_of(reply).value_or(json{}), data_of(reply)}) {
        OnlineProfile profile;
        merge_profile(each, profile);
        online_rank_name(profile.pts);
        read_ranking(each), read_match_start(each), read_result(each);
        CarData build;
        take_cosmetics(each, build);
        // A reply may choose a plot by its number, but never a negative one, and it must not set a
        // file name.
        if (build.plot_index < 0 || !build.plot_filename.empty()) std::abort();
        json(profile.nome).dump();  // throws for a text that is no UTF-8
    }
}

}  // namespace

std::span<const tried_decoder> tried_decoders() {
    // Static, because the span and the pointer kept by the caller refer to it after the return. In
    // the websocket example the length is given because a zero byte would end the text, and the
    // literal is broken because the letter after \x05 would count as another hex digit.
    static const tried_decoder all[] = {
        {"datagram", [](std::string_view bytes) { require_stable(decode_datagram(bytes), decode_datagram); },
         encode(datagram{search_answer{1, {7, "Ana"}, 5, {{"Creator", "Ana"}}}})},
        {"line-message", [](std::string_view bytes) { require_stable(decode_message(bytes), decode_message); },
         encode(line_message{lobby_state{{{7, "Ana"}, {8, "Bob"}}, {{"hour", "1"}}}})},
        {"car-packet", read_packet, encode(CarStatePacket{})},
        {"text-packet", read_packet, encode(std::vector{PeerRecord{7, "Ana", 0, 1}})},
        {"websocket", read_socket,
         std::string{"\x01\x02{\"\x89\x00\x80\x05"
                     "a\":1}",
                     13}},
        {"server-reply", read_reply,
         R"({"op_code":"12","data":"e30=","payload":"{}","nome":"Ana","pts":5,"team":{"v":1},"lista":[{"valor":2,"eu":true}],)"
         R"("dist":402,"oponente":{"nome":"Bob"},"r":1,"op_et":9,"delta":-1,"plot_index":3})"},
    };
    return all;
}
