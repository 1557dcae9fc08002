/*
 * Carries car states, chat and the list of players between the ends of a lobby race. The base
 * link_object empties the packet queue each step, drops what comes from senders its end does not
 * expect, and hands the rest to read_packet of the host or the client. An alarm sends the own car
 * back the other way. The host builds playerList from the lobby and passes chat on between guests,
 * while a client talks to the lobby's owner alone. Most of this needs playerList[0] to be the
 * player himself, so created() has to run first.
 */
#include "online/lobby/link.h"

#include <algorithm>
#include <utility>

#include "online/lobby/network_debug.h"
#include "online/lobby/steam_core.h"
#include "online/opponent.h"
#include "online/rooms.h"
#include "player/driven_car.h"
#include "player/state.h"
#include "save/state.h"

namespace tavrelo {

namespace {

constexpr int frames_between_states = 3;

void show_in_chat(const chat_line& line) {
    auto* controller = first<steam_core>();
    if (!controller) return net_debug("❌ ERRO: steam_core não existe!");
    controller->chat.add(line.sender, line.text);
    net_debug("✅ Mensagem adicionada ao chat (total: {})", controller->chat.chat_log.size());
}

}  // namespace

// --- Both ends.

void link_object::created() {
    persistent = true;
    playerList = {{platform().self().steam_id, platform().self().username}};
    net_debug("🔧 {} iniciado | SteamID: {}", side(), playerList[0].steamID);
}

// Entering a room sets the alarm going; from then on alarm() renews it by itself.
void link_object::room_started() {
    alarms[0] = frames_between_states;
    net_debug("🏁 {} entrou na room: {}", side(), room_name());
}

void link_object::alarm(int) {
    // Renewed before the test below, so that the beat goes on in the lobby and sending resumes as
    // soon as a race room is entered.
    alarms[0] = frames_between_states;
    if (!in_online_race_room() || !is_in_this_race()) return;
    set_opponent_info();
    send_car_data();
}

void link_object::hear(const lobby_event& event) {
    // A request from a stranger is left unanswered. A guest who asks before he is in the host's
    // list is not lost: list_members accepts him once he is a member.
    if (event.event_type != lobby_event::p2p_session_request || !expects(event.user.steam_id)) return;
    platform().accept(event.user.steam_id);
    net_debug("🔗 {} aceitou P2P de: {}", side(), event.user.steam_id);
}

void link_object::step() {
    packet_check_count++;
    // Takes all that is waiting, not one packet a step, so a burst does not pile up and leave the
    // rival's car behind.
    while (auto packet = platform().take_packet()) {
        last_packet_time = packet_check_count;
        net_debug("📬 {}: Pacote detectado! Tamanho: {} bytes", side(), packet->bytes.size());
        net_debug("📬 {}: Tipo de pacote: {} | De: {}", side(), type_of(packet->bytes), packet->sender);
        // False from read_packet means an unknown type. A packet of a known type that cannot be
        // decoded is dropped without this message.
        if (expects(packet->sender) && !read_packet(packet->sender, packet->bytes))
            net_debug("⚠️ Packet desconhecido: {}", type_of(packet->bytes));
    }
    // Looks every 120 steps and counts 60 steps as a second: with the last packet at step 100,
    // step 240 reports (240 - 100) / 60 = 2 seconds.
    if (packet_check_count % 120 == 0 && last_packet_time < packet_check_count)
        net_debug("⏱️ {}: {} segs sem pacotes", side(), (packet_check_count - last_packet_time) / 60);
}

void link_object::set_opponent_info() {
    auto* rival = first<online_opponent>();
    const std::string name = platform().name_of(get_opponent_steam_id());
    // While the platform has no name for him yet, the one already shown stays.
    if (rival && !name.empty()) rival->opponent_name = name;
}

void link_object::send_car_data() {
    const user_number target = get_opponent_steam_id();
    driven_car* own = first<driven_car>();
    const CarData* record = own ? own->record() : nullptr;
    if (!target) return net_debug("⚠️ {}: get_opponent_steam_id() retornou -1", side());
    net_debug("🎯 {} vai enviar para: {}", side(), target);
    if (!record) return net_debug("⚠️ ERRO: player não existe!");
    // Whether the engine runs has no field of its own: a stopped engine is sent as rpm 0, and
    // receive_car_data takes rpm > 0 as running. The countdown goes along in each state, but in a
    // lobby race only the client follows it.
    const CarStatePacket state{
        .x = own->x + record->susp_angle,  // the rake moves the wheels
        .countdown = online.host_contagem,
        .carro = save.carro,
        .rpm = driving.engine ? driving.rpm : 0,
        .carcolor = color(record->carcolor),
        .corinsufilm = color(record->corinsufilm),
        .corfarol = color(record->corfarol),
        .farol = driving.farol,
        .roda = record->roda,
        .carroceria = record->carroceria,
        .aero = record->aero,
        .susp = record->susp,
        .max_rpm = record->rpm,
        .a_insufilm = record->a_insufilm,
        .angle = driving.angle,
        .kmh = driving.kmh,
        .traciona = record->traciona != 0,
        .pneu_texto = record->pneu_texto != 0,
    };
    if (platform().send(target, encode(state), false))
        net_debug("📤 ENVIOU OK | Carro:{} | Para:{}", save.carro, target);
    else net_debug("❌ FALHA AO ENVIAR para: {}", target);
}

// The rival is drawn smaller than his driver sees him: it is the front wheels that must be at the same place.
void link_object::receive_car_data(std::string_view packet) {
    net_debug("📥 {} processando CAR_DATA", side());
    auto* rival = first<online_opponent>();
    if (!rival) return net_debug("⚠️ ERRO: ia_car NÃO EXISTE ao receber!");
    const auto state = decode_car_state(packet);
    // A client drops states until online.race_started is set, countdown included; the host takes
    // them at any time.
    if (!state || !is_in_this_race()) return;
    online.client_showtime = state->countdown;
    // Nobody changes cars in a race, and each new one takes several frames to load.
    if (!std::exchange(rival->heard, true)) rival->show_model(state->carro);
    car_state& car = rival->car;
    // The sent x already includes the sender's rake. Adding the front wheel's offset gives the
    // place of the hub, and put_hub_at sets the rival by that point instead of by his body.
    rival->put_hub_at(state->x + get_car_config(state->carro, car).front_wheel.x);
    car.rpm = state->rpm, car.max_rpm = state->max_rpm, car.engine = state->rpm > 0;
    car.kmh = state->kmh, car.angle = state->angle, car.farol = state->farol;
    CarData& build = car.build;
    build.carcolor = state->carcolor, build.corinsufilm = state->corinsufilm, build.corfarol = state->corfarol;
    build.roda = state->roda, build.carroceria = state->carroceria, build.aero = state->aero, build.susp = state->susp;
    build.a_insufilm = state->a_insufilm, build.traciona = state->traciona, build.pneu_texto = state->pneu_texto;
    // Must come after the build is filled in: these values are from the other game and may be
    // outside what this one can draw.
    rival->keep_looks_in_range();
    net_debug("📥 RECEBEU dados | Carro: {} | X:{}", rival->carro, std::floor(rival->x));
}

// --- The host.

void Server_object::created() {
    link_object::created();
    playerList[0].lobbyMemberID = 0;
}

void Server_object::room_started() {
    link_object::room_started();
    // The guests may have changed since the last room, so the list is made afresh on entering each
    // one.
    list_members();
}

void Server_object::list_members() {
    net_debug("🔄 Sincronizando playerList...");
    net_debug("👥 Lobby tem {} membros", platform().members().size());
    // Keeps the player in front and rebuilds the rest, which also drops those who have left. The
    // number given to each guest is the size before he is added: 1 for the first, 2 for the
    // second.
    playerList.resize(1);
    for (const LobbyMember& each : platform().members()) {
        if (each.steam_id == playerList[0].steamID) continue;
        playerList.push_back({each.steam_id, each.username, 0, int(playerList.size())});
        platform().accept(each.steam_id);
        net_debug("✅ Adicionado: {} | ID:{}", each.username, each.steam_id);
    }
    net_debug("📋 PlayerList agora tem {} jogadores", playerList.size());
}

void Server_object::hear(const lobby_event& event) {
    link_object::hear(event);
    if (event.event_type != lobby_event::lobby_chat_update) return;
    // Before the sync below, so that the newcomer is in the list he is sent and his packets are
    // expected.
    list_members();
    if (!(event.change_flags & lobby_event::entered)) return;
    net_debug("👤 Jogador entrou: {} | ID: {}", event.user.username, event.user.steam_id);
    send_player_sync(event.user.steam_id);
}

void Server_object::send_player_sync(user_number target) { platform().send(target, encode(playerList)); }

// The first guest in the list is the rival; 0 while the host is alone.
user_number Server_object::get_opponent_steam_id() const { return playerList.size() > 1 ? playerList[1].steamID : 0; }

bool Server_object::expects(user_number sender) const {
    return sender != playerList[0].steamID && std::ranges::count(playerList, sender, &PeerRecord::steamID);
}

bool Server_object::read_packet(user_number sender, std::string_view packet) {
    if (type_of(packet) == car_state_packet) receive_car_data(packet);
    else if (type_of(packet) == chat_packet) relay_chat_message(packet, sender);
    else return false;
    return true;
}

void Server_object::send_chat_message(const std::string& text, const std::string& name) { pass_on({name, text}, 0); }

// Under the name of who sent it, whatever the packet says.
void Server_object::relay_chat_message(std::string_view packet, user_number sender) {
    net_debug("💬 {} recebeu mensagem de chat", side());
    auto line = decode_chat(packet);
    if (!line) return;
    line->sender = platform().name_of(sender);
    net_debug("💬 HOST relay: [{}] {}", line->sender, line->text);
    show_in_chat(*line);
    pass_on(*line, sender);
}

// from is 0 for the host's own line. With guests A and B, a line from A goes to B alone and the
// host's own goes to both; with A as the only guest, his line goes to nobody. The send is the last
// test in the condition, so a failed one does not count as sent.
void Server_object::pass_on(const chat_line& line, user_number from) {
    bool sent = false;
    for (const PeerRecord& each : playerList) {
        if (!expects(each.steamID) || each.steamID == from || !platform().send(each.steamID, encode(line))) continue;
        net_debug("💬 HOST {} para: {}", from ? "redistribuiu" : "enviou chat", each.steamName);
        sent = true;
    }
    if (sent) return;
    if (from) net_debug("⚠️ HOST: Nenhum outro client para redistribuir (só 2 players no total)");
    else net_debug("⚠️ HOST: Nenhum client para enviar (playerList: {})", playerList.size());
}

// --- The client.

void Client_object::step() {
    // Before anything is read, so that no packet is handled once the lobby is gone.
    if (online.lobby_id == no_lobby) return remove();
    // True only in the step in which the owner changes to somebody, so each new host is accepted
    // once. An owner of 0 is stored but not accepted.
    if (const user_number owner = platform().owner(); std::exchange(lobbyHost, owner) != owner && owner) {
        platform().accept(owner);
        net_debug("🔗 CLIENT conectou P2P com HOST: {}", owner);
    }
    link_object::step();
}

bool Client_object::read_packet(user_number, std::string_view packet) {
    if (type_of(packet) == car_state_packet) receive_car_data(packet);
    else if (type_of(packet) == chat_packet) receive_chat_message(packet);
    else if (type_of(packet) != player_list_packet) return false;
    else if (auto players = decode_player_list(packet)) sync_players(*players);
    return true;
}

// Names are taken from the platform, not from the packet. Known players are overwritten in place,
// which keeps the player himself first.
void Client_object::sync_players(const std::vector<PeerRecord>& received) {
    for (PeerRecord each : received) {
        each.steamName = platform().name_of(each.steamID);
        auto known = std::ranges::find(playerList, each.steamID, &PeerRecord::steamID);
        // A new entry needs room in the list and a member of the lobby behind it, so a packet
        // cannot make the list grow without end.
        if (known != playerList.end()) *known = each;
        else if (playerList.size() < most_members && platform().is_member(each.steamID)) playerList.push_back(each);
    }
}

void Client_object::send_chat_message(const std::string& text, const std::string& name) {
    if (platform().send(lobbyHost, encode(chat_line{name, text}))) net_debug("💬 CLIENT enviou chat para HOST");
    else net_debug("❌ CLIENT: Falha ao enviar chat!");
}

// The host speaks for himself and for other members, but never for the player.
void Client_object::receive_chat_message(std::string_view packet) {
    net_debug("💬 {} recebeu mensagem de chat", side());
    auto line = decode_chat(packet);
    if (!line) return;
    // The name stands only if a member other than the player bears it; otherwise the line is shown
    // under the host's. A line signed with the player's own name thus appears as the host's,
    // unless another member has the same name.
    if (std::ranges::none_of(platform().members(), [&](const LobbyMember& each) {
            return each.username == line->sender && each.steam_id != playerList[0].steamID;
        }))
        line->sender = platform().name_of(lobbyHost);
    net_debug("💬 Recebendo: [{}] {}", line->sender, line->text);
    show_in_chat(*line);
}

}  // namespace tavrelo
