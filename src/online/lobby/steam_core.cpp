/*
 * Carries a lobby from hosting or joining through the race to leaving. Requests go to the
 * platform, and its answers come back through hear(), which records the lobby and its members in
 * online. The host publishes his settings and the start as lobby data; a guest's step() reads them
 * each time and follows into the race. leave_lobby() removes the link objects and clears the
 * lobby's part of online.
 */
#include "online/lobby/steam_core.h"

#include "engine/log.h"
#include "engine/numbers.h"
#include "frame/text8.h"
#include "frame/transition.h"
#include "frontend/state.h"
#include "online/dialogs.h"
#include "online/lobby/invitations.h"
#include "online/lobby/link.h"
#include "online/lobby/menu.h"
#include "online/net/outside.h"
#include "online/outcome.h"
#include "online/rooms.h"
#include "player/state.h"
#include "race/distances.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const object_kind<steam_core> kind{"steam_core"};

constexpr text8 owner_left{"O dono do lobby saiu. Lobby encerrado!",
                           "The host has left. Lobby closed!",
                           "El host se ha ido. ¡Lobby cerrado!",
                           "L'host è uscito. Lobby chiusa!",
                           "L'hôte est parti. Lobby fermé !",
                           "房主已离开，大厅已关闭！",
                           "Хост вышел. Лобби закрыто!",
                           "ホストが退出したため、ロビーを閉じました。"};
constexpr text8 guest_left{
    "O oponente saiu da corrida.",       "Your opponent has left the race.",     "Tu oponente ha dejado la carrera.",
    "L'avversario ha lasciato la gara.", "Votre adversaire a quitté la course.", "对手已退出比赛。",
    "Соперник покинул гонку.",           "相手がレースから退出しました。"};
constexpr text8 not_joined{"Não foi possível entrar no lobby.\nEle está cheio ou não existe mais.",
                           "Could not join the lobby.\nIt is full, or gone.",
                           "No se pudo entrar en el lobby.\nEstá lleno o ya no existe.",
                           "Impossibile entrare nella lobby.\nÈ piena o non esiste più.",
                           "Impossible de rejoindre le lobby.\nIl est plein ou n'existe plus.",
                           "无法加入大厅。\n大厅已满或已关闭。",
                           "Не удалось войти в лобби.\nОно заполнено или закрыто.",
                           "ロビーに入れませんでした。\n満員か、すでに閉じています。"};
constexpr text8 no_network{"A rede não está disponível.\nConfira o arquivo network.ini.",
                           "The network is not available.\nCheck the file network.ini.",
                           "La red no está disponible.\nRevisa el archivo network.ini.",
                           "La rete non è disponibile.\nControlla il file network.ini.",
                           "Le réseau est indisponible.\nVérifiez le fichier network.ini.",
                           "网络不可用。\n请检查 network.ini 文件。",
                           "Сеть недоступна.\nПроверьте файл network.ini.",
                           "ネットワークを使えません。\nnetwork.iniを確認してください。"};

std::optional<double> lobby_number(std::string_view key) { return to_number(trimmed(safe_lobby_get(key))); }

void write_settings() {
    platform().set_data("race_distance", number_text(online.race_distance));
    platform().set_data("track_id", number_text(online.online_track));
    platform().set_data("hour", number_text(world.hour));
}

}  // namespace

// --- What the screens ask for.

std::string_view safe_lobby_get(std::string_view key, std::string_view otherwise) {
    // Without a lobby the platform is not asked. An answer that equals the key itself counts as
    // absent, just as an empty one does.
    const std::string_view value = online.lobby_id == no_lobby ? "" : platform().data(key);
    return value.empty() || value == key ? otherwise : value;
}

int lobby_drag_option() {
    // Gives the place in distances counted from 1; a distance that is not in the table counts as
    // the first.
    auto found = std::ranges::find(distances, online.race_distance, &race_distance::finish);
    return found == std::end(distances) ? 1 : int(found - distances) + 1;
}

void host_lobby(lobby_type type) {
    // The lobby's id comes later, with lobby_created. hear() then enters through the platform and
    // not through join_lobby(), which would leave first and create a Client_object.
    if (platform().create_lobby(type, max_players)) create<Server_object>();
    else show_message(no_network());
}

void join_lobby(int id) {
    // Must come first, as it removes the link objects and clears lobby_id. The id is set below
    // before the platform has answered; if joining fails, hear() calls leave_lobby(), which clears
    // it again.
    leave_lobby();
    close_lobby_list();
    create<Client_object>();
    platform().join_lobby(online.lobby_id = id);
}

// Nobody new may come in meanwhile: he would follow a start that was not for him.
void start_lobby_race() {
    // The settings go out before the start, because the guest picks his room by track_id once he
    // sees race_start.
    write_settings();
    platform().set_data("race_start", "1");
    platform().set_joinable(false);
    change_room(online_race_room(online.online_track == speedway_track));
}

void leave_lobby() {
    // With no link there is nothing to undo, so callers need not ask first whether the player is
    // in a lobby.
    if (!first<link_object>()) return;
    platform().leave_lobby();
    for (link_object* each : all<link_object>()) each->remove();
    online.lobby_id = no_lobby;
    online.lobby_players.clear();
    online.race_started = false;
    online.hosts_hour.reset();
    online.delay_exit = 1;
    steam_core* controller = first<steam_core>();
    if (!controller) return;
    controller->chat.close();
    controller->chat.chat_log.clear();
}

// --- The controller.

void steam_core::created() {
    if (!lobby_controller_is_on) return remove();
    persistent = true;
    online.delay_exit = 0;
}

// The lobby room withdraws the last start, which lets follow_start() take the next one, and opens
// the lobby again. A race room only closes the chat. Any other room ends the lobby, restores the
// default track and distance, and removes the controller.
void steam_core::room_started() {
    chat.close();
    if (in_room("Online_Lobby")) {
        open_lobby_screen();
        platform().set_data("race_start", "0");
        platform().set_data("winner", "");
        platform().set_joinable(true);
    } else if (!in_online_race_room()) {
        leave_lobby();
        online.online_track = speedway_track, online.race_distance = online_state{}.race_distance;
        remove();
    }
}

void steam_core::step() {
    if (!lobby_controller_is_on) return;
    online.delay_exit = approach(online.delay_exit, 0, 0.05 * frame.dt);
    delay_chat_exit = chat.chat_visible() ? 1 : approach(delay_chat_exit, 0, 0.05 * frame.dt);
    // Behind the curtain, so that the next room is lit by the player's own clock.
    if (leaving_room() && !frame.transition_destiny.starts_with("Online")) leave_lobby();
    // Stands before the link check, so that a player in no lobby can be asked too.
    ask_about_invitation();
    link_object* link = first<link_object>();
    if (!link || !platform().lobby()) return;
    if (in_room("Online_Lobby"))
        if (auto line = chat.step()) link->send_chat_message(*line, online.persona_name);
    // The host's own values are the source of the lobby data, so only a guest reads them. Settings
    // come before the start, as follow_start() picks the room by online_track.
    if (platform().owns_lobby()) return;
    read_settings();
    follow_start();
}

// No money tells who has won.
void steam_core::draw_screen() {
    if (in_online_race_room() && driving.phone && !frontend.esc)
        draw_outcome(race.lose ? outcome::defeat : outcome::win);
}

void steam_core::read_settings() {
    const auto finish = lobby_number("race_distance"), track = lobby_number("track_id"), hour = lobby_number("hour");
    // An absent finish or track keeps the current value. An unknown finish becomes the first
    // distance, while an unknown track is ignored. An hour that is absent, negative or from 86400
    // up gives way to the player's own world.hour.
    if (finish) online.race_distance = metres_to(*finish) ? *finish : distances[0].finish;
    if (track && (*track == int(speedway_track) || *track == int(street_track))) online.online_track = int(*track);
    online.hosts_hour = hour && *hour >= 0 && *hour < 86400 ? *hour : world.hour;
}

void steam_core::follow_start() {
    // An empty optional also differs from 1, so missing data counts as not started.
    if (lobby_number("race_start") != 1) return void(online.race_started = false);
    // Each start is followed once: while race_start stays 1, a guest back in the lobby room is not
    // sent off again. The flag falls when he reads another value.
    if (online.race_started || !in_room("Online_Lobby") || leaving_room()) return;
    online.race_started = true;
    go_to_room(online_race_room(online.online_track == speedway_track));
}

void steam_core::hear(const lobby_event& event) {
    switch (event.event_type) {
        case lobby_event::lobby_created:
            log_info("Lobby created: {}", event.lobby_id);
            return platform().join_lobby(event.lobby_id);
        case lobby_event::lobby_join_requested:
            log_info("Convite aceito! Entrando no lobby: {}", event.lobby_id);
            return join_lobby(event.lobby_id);
        case lobby_event::lobby_joined:
            if (event.result != join_result::joined) return leave_lobby(), show_message(not_joined());
            // The assignment inside the log call is what records the lobby for a host, whose id
            // host_lobby() could not know.
            log_info("Entrou no lobby com sucesso: {}", online.lobby_id = event.lobby_id);
            if (platform().owns_lobby()) describe_lobby();
            break;
        case lobby_event::lobby_chat_update:
            if (event.change_flags & lobby_event::left) somebody_left(event.user.steam_id);
            break;
        default:
            break;
    }
    online.lobby_players = platform().members();
}

void steam_core::describe_lobby() {
    platform().set_data(lobby_marker, "true");
    platform().set_data("Creator", online.persona_name);
    platform().set_data("max_players", number_text(max_players));
    platform().set_data("race_start", "0");
    platform().set_data("showtime", number_text(online.client_showtime));
    write_settings();
}

// A race that is not decided cannot go on.
void steam_core::somebody_left(user_number who) {
    const bool was_owner = who == platform().owner();
    // Worked out before leave_lobby(), which clears lobby_id and so empties what safe_lobby_get()
    // gives. Outside a race room, a start already under way counts as racing: the room is being
    // left and race_start is 1.
    const bool racing_on = in_online_race_room() ? race.showtime != finished && !race.lose
                                                 : leaving_room() && safe_lobby_get("race_start") == "1";
    // A host whose guest leaves keeps his lobby: an undecided race ends in the lobby room with a
    // message, and otherwise nothing is shown. When the owner leaves, the lobby ends and the
    // player is told in either case, but a decided race does not send him to another room.
    if (!was_owner && !platform().owns_lobby()) return;
    if (was_owner) leave_lobby();
    if (racing_on) change_room("Online_Lobby");
    if (was_owner || racing_on) show_message(was_owner ? owner_left() : guest_left());
}

}  // namespace tavrelo
