/*
 * Puts the choices of the lobby room on screen: host a public or private lobby, look for one, or
 * end the game. The buttons and the list draw through room_buttons(), which needs a MainMenu in
 * the room, as its button_field holds the one selection. The join button creates a LobbyList,
 * which searches at once and hides the buttons while it exists. A picked row goes to join_lobby(),
 * which leaves an old lobby and closes the list.
 */
#include "online/lobby/menu.h"

#include <fmt/format.h>

#include "engine/room.h"
#include "frame/text8.h"
#include "online/lobby/link.h"
#include "online/lobby/search_results.h"
#include "online/lobby/steam_core.h"

namespace tavrelo {

namespace {

constexpr text8 public_room{"Criar Sala Pública",        "Create Public Room",   "Crear Sala Pública",
                            "Crea Stanza Pubblica",      "Créer Salle Publique", "创建公共房间",
                            "Создать Публичную Комнату", "公開ルームを作成"};
constexpr text8 private_room{"Criar Sala Privada",        "Create Private Room",     "Crear Sala Privada",
                             "Crea Stanza Privata",       "Créer Salle Privée",      "创建私人房间",
                             "Создать Приватную Комнату", "プライベートルームを作成"};
constexpr text8 join_room{"Entrar na Sala",       "Join Room", "Entrar en la Sala", "Entra nella Stanza",
                          "Entrer dans la Salle", "进入房间",  "Войти в Комнату",   "ルームに入る"};
constexpr text8 available{"Lobby Disponível: ",  "Available Lobby: ", "Lobby Disponible: ", "Lobby Disponibile: ",
                          "Lobby Disponible : ", "可用的大厅：",      "Доступный лобби: ",  "利用可能なロビー："};
constexpr text8 creator{
    "Criador: ", "Creator: ", "Creador: ", "Creatore: ", "Créateur : ", "创建者：", "Создатель: ", "作成者："};
constexpr text8 none_available{
    "Nenhum lobby disponível.", "No lobby available.", "Ningún lobby disponible.", "Nessuna lobby disponibile.",
    "Aucun lobby disponible.",  "没有可用的大厅。",    "Нет доступных лобби.",     "利用可能なロビーはありません。"};

// The lobbies that a search has found.
struct LobbyList : object {
    void created() override { search(); }

    // Each frame reads the platform's present lobbies, so the list needs no notice when a search
    // ends. The answer is a row number or a negative code: row 2 joins found[2], again (-2) starts
    // a new search, and nothing (-1) does neither.
    void draw() override {
        const auto& found = platform().lobbies();
        const int picked = list_.draw(room_buttons(), join_room(), none_available(), int(found.size()), [&](int row) {
            const auto& lobby = found[row];
            return list_row{lobby.user.steam_id, fmt::format("{}{}", available(), lobby.lobby_id),
                            creator() + lobby.user.username};
        });
        if (picked == search_results::again) search();
        if (picked >= 0) join_lobby(found[picked].lobby_id);
    }

  private:
    // Asks for lobbies that carry the marker. describe_lobby() writes the same key and value, so a
    // change to one must be made to the other.
    static void search() { platform().request_lobby_list(lobby_marker, "true"); }
    search_results list_;
};

// Shown while the player is in no lobby and no list is open.
struct Button : object {
    virtual std::string_view text() const = 0;
    virtual void selectAction() = 0;

    // A hidden button is not added to the field at all, so it cannot be selected or pressed behind
    // the list or inside a lobby.
    void draw() override {
        if (first<link_object>() || first<LobbyList>()) return;
        if (room_buttons().button({x, y}, text(), 380)) selectAction();
    }
};

struct Button_HostLobby : Button {
    // One type serves both host buttons; host_kind makes this field known by name, and unless it
    // is set the lobby is public.
    bool friends_only = false;

    std::string_view text() const override { return friends_only ? private_room() : public_room(); }
    void selectAction() override { host_lobby(friends_only ? lobby_type::friends_only : lobby_type::open_to_all); }
};

struct Button_JoinLobby : Button {
    std::string_view text() const override { return join_room(); }
    void selectAction() override { create<LobbyList>(640, 360, "LobbyList"); }
};

struct Button_ExitGame : Button {
    std::string_view text() const override { return "Exit Game"; }
    void selectAction() override { end_game(); }
};

const object_kind<MainMenu> navigator_kind{"MainMenu"};
const object_kind<Button_HostLobby> host_kind{"Button_HostLobby", {{"friends_only", &Button_HostLobby::friends_only}}};
const object_kind<Button_JoinLobby> join_kind{"Button_JoinLobby"};
const object_kind<Button_ExitGame> exit_kind{"Button_ExitGame"};

}  // namespace

button_field& room_buttons() { return first<MainMenu>()->buttons; }

bool lobby_list_is_open() { return first<LobbyList>(); }

void close_lobby_list() {
    for (LobbyList* each : all<LobbyList>()) each->remove();
}

}  // namespace tavrelo
