// The lobby room: who is there, the host's choices for the race, the chat, and the way out.
#include <fmt/format.h>

#include "engine/numbers.h"
#include "frame/menu_input.h"
#include "frame/sounds.h"
#include "frame/text8.h"
#include "frame/transition.h"
#include "frame/words.h"
#include "online/dialogs.h"
#include "online/lobby/invitations.h"
#include "online/lobby/link.h"
#include "online/lobby/menu.h"
#include "online/lobby/steam_core.h"
#include "race/distances.h"

namespace tavrelo {

namespace {

// In the order of lobby_drag_option(), which counts from 1: option 2 is "402m". The order must
// agree with that of distances.
constexpr const char* distance_labels[] = {"201m", "402m", "804m", "1.6km"};
// Indexed by online.online_track, so the order must follow the numbers of the tracks.
constexpr text8 track_names[] = {
    {"AUTÓDROMO", "RACETRACK", "AUTÓDROMO", "AUTODROMO", "AUTODROME", "赛道", "АВТОДРОМ", "サーキット"},
    {"RUA", "STREET", "CALLE", "STRADA", "RUE", "街道", "УЛИЦА", "ストリート"}};

constexpr text8 distance_is{
    "DISTÂNCIA: ", "DISTANCE: ", "DISTANCIA: ", "DISTANZA: ", "DISTANCE : ", "距离: ", "ДИСТАНЦИЯ: ", "距離: "};
constexpr text8 map_is{"MAPA: ", "MAP: ", "MAPA: ", "MAPPA: ", "CARTE : ", "地图: ", "КАРТА: ", "マップ: "};
constexpr text8 race_now{"CORRER!", "RACE!", "¡CORRER!", "CORRI!", "COURIR !", "比赛!", "ГОНКА!", "レース!"};
constexpr text8 too_few{"JOGADORES INSUFICIENTES", "INSUFFICIENT PLAYERS",      "JUGADORES INSUFICIENTES",
                        "GIOCATORI INSUFFICIENTI", "JOUEURS INSUFFISANTS",      "玩家数量不足",
                        "НЕДОСТАТОЧНО ИГРОКОВ",    "プレイヤーが不足しています"};

constexpr text8 settings{"CONFIGURAÇÕES DA CORRIDA",
                         "RACE SETTINGS",
                         "CONFIGURACIONES DE LA CARRERA",
                         "IMPOSTAZIONI DI GARA",
                         "PARAMÈTRES DE COURSE",
                         "比赛设置",
                         "НАСТРОЙКИ ГОНКИ",
                         "レース設定"};
constexpr text8 map_field{"MAPA", "MAP", "MAPA", "MAPPA", "CARTE", "地图", "КАРТА", "マップ"};
constexpr text8 waiting{"Aguardando o host iniciar a corrida...",     "Waiting for host to start the race...",
                        "Esperando que el host inicie la carrera...", "In attesa che l'host avvii la gara...",
                        "En attente que l'hôte démarre la course...", "等待房主开始比赛...",
                        "Ожидание начала гонки от хоста...",          "ホストがレースを開始するのを待っています..."};
constexpr text8 joining{"Entrando...",  "Joining...", "Entrando...", "Accesso...",
                        "Connexion...", "正在加入…",  "Входим...",   "参加中…"};

constexpr text8 in_lobby{"JOGADORES NO LOBBY",    "PLAYERS IN LOBBY", "JUGADORES EN LOBBY", "GIOCATORI NELLA LOBBY",
                         "JOUEURS DANS LE LOBBY", "大厅中的玩家",     "ИГРОКИ В ЛОББИ",     "ロビーのプレイヤー"};
constexpr text8 you{"(VOCÊ)", "(YOU)", "(TÚ)", "(TU)", "(VOUS)", "（你）", "(ВЫ)", "（自分）"};

struct lobby_screen : object {
    // Before the pause menu, which would take the key.
    void begin_step() override {
        // screen_listens() is asked first, so that the key is not taken while something else has
        // the player's attention.
        if (screen_listens() && take_back()) go_back();
    }

    void draw() override {
        draw_lobby_title();
        draw_own_car({850, 622}, 0.62);
        // Buttons act where they are drawn, so returning here also puts the controls beneath the
        // list out of use. Once the overlay returns false it is dropped, and the lobby is drawn in
        // the same frame.
        if (inviting_ && inviting_->draw(room_buttons())) return;
        inviting_.reset();
        // Both must hold: while a join is under way there is a Client_object but not yet a lobby,
        // and the branch below says so.
        if (platform().lobby() && online.lobby_id != no_lobby) {
            if (first<Server_object>()) draw_host_controls();
            else draw_waiting_panel();
            draw_lobby_members(platform().owner());
            first<steam_core>()->chat.draw(room_buttons());
        } else if (first<Client_object>()) {
            draw_heading(640, 380, joining(), 0.9, 500, cream);
        }
    }

    // Above a list too, and never the first to be selected.
    void draw_end() override {
        // Hidden under the pause menu and dialogs, and while a link exists without a lobby, as
        // during a join. It takes the same steps back as the key.
        if (frontend.esc || dialog_is_open() || (first<link_object>() && online.lobby_id == no_lobby)) return;
        if (room_buttons().icon("spr_menu_exit", {1220, 655}, 1.2)) go_back();
    }

  private:
    std::optional<invite_overlay> inviting_;
    double _camp_error_restart = 0;  // opacity of the notice that somebody is missing

    // One step at a time.
    void go_back() {
        // Stops the key and the icon alike until the delay has run out.
        if (first<steam_core>()->delay_chat_exit > 0) return;
        room_buttons().forget();
        // The overlay is the innermost step: closing it keeps the lobby, and the next press goes
        // further.
        if (inviting_) return inviting_.reset();
        // The delay is set so that the test below ends this press in the room, with the list
        // closed. leave_lobby() still runs; only a later press, with the delay gone, leads to the
        // city.
        if (lobby_list_is_open()) close_lobby_list(), online.delay_exit = 1;
        leave_lobby();
        if (online.delay_exit > 0) return;
        change_room("Cidade");
        play_audio("snd_door_1");
    }

    void draw_host_controls() {
        auto button = [](int row, std::string_view label) {
            return room_buttons().button({640, 300. + 64 * row}, label, 380);
        };
        // The new overlay starts its search at once but is first drawn in the next frame; the
        // remaining buttons are still drawn in this one.
        if (button(0, invite_label())) inviting_.emplace();
        if (button(1, std::string{distance_is()} + distance_labels[lobby_drag_option() - 1])) {
            // The option counts from 1 and the array from 0, so the option itself is the index of
            // the next distance. With four distances, option 1 leads to index 1, the second, and
            // option 4 gives 4 % 4 = 0, back to the first.
            online.race_distance = distances[lobby_drag_option() % std::size(distances)].finish;
            // The choice is written to the lobby's data as well as kept here, since the guests'
            // games have to race over the same distance.
            platform().set_data("race_distance", number_text(online.race_distance));
        }
        if (button(2, std::string{map_is()} + track_names[online.online_track]())) {
            online.online_track = online.online_track == street_track ? speedway_track : street_track;
            platform().set_data("track_id", number_text(online.online_track));
        }
        if (button(3, race_now())) start();
        // Falls from 1 by 0.03 per unit of dt, about 34 frames when dt is 1. It comes after the
        // button, so a refused start shows its notice in the same frame.
        _camp_error_restart = approach(_camp_error_restart, 0, 0.03 * frame.dt);
        // Twice the opacity of the text, so the box stays solid until the text is half gone: at
        // 0.7 it is still 1, at 0.4 it is 0.8.
        fill_box(box::around(640, 547, 420, 42), ink, std::min(1.0, 2 * _camp_error_restart), 10);
        draw_text_outline_transformed(640, 547, too_few(), ink, amber, 2, 1.5, 1.5,
                                      {.alpha = _camp_error_restart, .width = 380});
    }

    void start() {
        // A race needs the host and at least one guest. The platform is asked for the members at
        // the moment of the press.
        if (platform().members().size() < 2) return _camp_error_restart = 1, play_audio("snd_error");
        start_lobby_race();
        play_audio("snd_buzina");
    }

    // What a guest sees in place of the buttons: the same two values, which he cannot change.
    static void draw_waiting_panel() {
        draw_card({450, 275, 830, 520});
        fill_box({460, 285, 820, 333}, accent, 1, 10);
        draw_heading(640, 309, settings(), 0.6, 340, cream);
        auto field = [](double x, color edge, std::string_view name, std::string_view value) {
            const box area = box::around(x, 400, 174, 108);
            fill_box(area, ink, 1, 10);
            draw_box(area, edge, 1, 2, 10);
            draw_label(x, 372, name, edge, 0.85, 156);
            draw_heading(x, 416, value, 0.8, 156, cream);
        };
        // The centres lie 93 either side of 640. At a width of 174 the fields span 460 to 634 and
        // 646 to 820, flush with the ends of the heading's bar.
        field(547, amber, distance_heading(), distance_labels[lobby_drag_option() - 1]);
        field(733, coral, map_field(), track_names[online.online_track]());
        draw_label(640, 487, waiting(), amber, 0.85, 356);
    }
};

}  // namespace

void open_lobby_screen() { create<lobby_screen>(0, 0, "Screen"); }

void draw_lobby_title() {
    draw_text_outline_transformed(640, 48, "On-line Lobby - Tavrelo (BETA)", ink, white, 3, 0.9, 0.9,
                                  {.face = &Montserrat_Italic2});
    draw_sprite("spr_city_preview", online.online_track, 640, 175, {.xscale = 0.5, .yscale = 0.5});
}

// Draws the card of members and returns the box of its first row, from which a caller can work out
// the others at steps of 60. The crown goes to the member whose number is crowned; if nobody has
// it, none is drawn.
box draw_lobby_members(user_number crowned) {
    const auto& members = online.lobby_players;
    // The card grows by 60 a member and keeps 18 below the last row: with two members that row
    // ends at 298 and the card at 316.
    const box area{910, 108, 1260, 196 + 60 * double(members.size())}, first_row{922, 190, 1248, 238};
    draw_card(area);
    draw_heading(area.middle().x, 134, in_lobby(), 0.55, 320);
    draw_label(area.middle().x, 162, fmt::format("{}/{}", members.size(), max_players),
               members.size() >= max_players ? mint : white, 0.9, 100);
    draw_line(first_row.left, 180, first_row.right, 180, faded, 0.4, 2);
    double y = first_row.middle().y;
    for (const LobbyMember& each : members) {
        const bool own = each.steam_id == online.user_id;
        const double right = first_row.right - 58;
        const text_look letters{.face = &by_language(Montserrat_Italic)};
        // Cut before it is measured for the crown, and in the same letters. The name ends at 1190,
        // so at its full width of 150 the crown is centred at 1190 - 150 - 22 = 1018, clear of the
        // "you" label, which starts at 922 and is at most 56 wide.
        const std::string name = cut_to_width(each.username, 150, letters);
        draw_avatar(avatar_of(each.steam_id), box::around(first_row.right - 24, y, 48, 48));
        draw_label(right, y, name, own ? mint : white, 1, 0, halign::right);
        if (own) draw_label(first_row.left, y, you(), amber, 0.75, 56, halign::left);
        if (each.steam_id == crowned)
            draw_sprite("spr_crown", 0, right - text_width(name, letters) - 22, y - 2,
                        {.xscale = 0.35, .yscale = 0.35});
        y += 60;
    }
    return first_row;
}

}  // namespace tavrelo
