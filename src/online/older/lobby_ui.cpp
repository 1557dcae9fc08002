// The screen of the older lobby. It speaks Portuguese, and what is said in its chat stays on this machine.
#include <fmt/format.h>

#include "engine/room.h"
#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/sounds.h"
#include "frame/transition.h"
#include "online/lobby/chat.h"
#include "online/lobby/invitations.h"
#include "online/lobby/menu.h"
#include "online/older/network_manager.h"

namespace tavrelo {

namespace {

// Rooms beyond the eighth are not listed; draw_room_list has space for this many above its closing
// button.
constexpr std::size_t rows_seen = 8;

// The buttons are drawn and answered in the same call, so draw also changes the state and starts
// the lobby's actions, while step feeds the chat and the text field. open_panel and inviting
// decide what is shown: a panel first, then the invitations, else the lobby or the menu, depending
// on online.is_in_lobby.
struct lobby_ui : object {
    void begin_step() override {
        // The order matters: take_back is not called while the screen does not listen.
        if (!screen_listens() || !take_back()) return;
        // Going back closes what is open first, and leaves the lobby when there is neither a panel
        // nor an invitation.
        if (open_panel == none && !inviting) leave();
        close_panel();
    }

    void step() override {
        if (online.is_in_lobby) chat.step();
        else chat.close();
        if (input_field_active) entry.read(*input_field_active);
        // After read, since that may be where the entry ends. Dropping the pointer takes the focus
        // from the field in draw_field.
        if (!entry.active()) input_field_active = nullptr;
    }

    void draw() override {
        // While a field is being typed in, the buttons listen just in a frame with a left click.
        buttons.begin(entry.active() ? pressed(key::left_click) : screen_listens());
        draw_sprite("spr_vude_bg_pecas", 0, 640, 360);
        draw_lobby_title();
        draw_sprite("spr_city_online2", 1, 40, 40, {.xscale = 0.6, .yscale = 0.6});
        draw_label(72, 40, fmt::format(": {}", online.players_online), white, 1.1, 200, halign::left);
        // A false answer ends the invitations. They are reset before the choice below, so the
        // lobby is drawn again in this same frame.
        if (inviting && !inviting->draw(buttons)) inviting.reset();
        if (open_panel == create_room) draw_create_panel();
        else if (open_panel == room_list) draw_room_list();
        else if (!inviting) online.is_in_lobby ? draw_lobby() : draw_menu();
        // Closes the invitations if they are open; with a panel open it leaves at once, unlike
        // going back in begin_step.
        if (buttons.icon("spr_menu_exit", {1220, 655}, 1.2)) inviting ? close_panel() : leave();
    }

  private:
    button_field buttons;
    enum { none, create_room, room_list } open_panel = none;
    std::optional<invite_overlay> inviting;
    chat_box chat{35};
    std::string room_name_input, room_password_input;
    bool room_has_password = false;
    // Points to one of the two strings above, or is null when no field has the focus. The strings
    // live as long as this object, so the pointer does not outlast them.
    std::string* input_field_active = nullptr;
    text_entry entry{30};

    static void leave() {
        SairLobby();
        change_room("Cidade");
        play_audio("snd_door_1");
    }

    void close_panel() {
        open_panel = none;
        inviting.reset();
        // The entry ends before the strings it may be writing to are cleared. input_field_active
        // is left to step, which drops it when the entry is no longer active.
        entry.end();
        room_name_input.clear(), room_password_input.clear(), room_has_password = false;
    }

    void draw_menu() {
        if (buttons.button({640, 470}, "CRIAR SALA", 280)) open_panel = create_room;
        // Opening the list also starts a new search, so it shows more than what an earlier one
        // left behind.
        if (buttons.button({640, 540}, "ENTRAR EM SALA", 280)) open_panel = room_list, BuscarLobbies();
    }

    void draw_lobby() {
        if (buttons.button({640, 400}, "CONVIDAR AMIGO", 280, online.is_lobby_owner)) inviting.emplace();
        if (online.is_lobby_owner && buttons.button({640, 610}, "ALTERAR MAPA", 280)) AlterarMapa();
        if (online.is_lobby_owner && buttons.button({640, 680}, "INICIAR CORRIDA", 340)) {
            StartRace();
            // The room changes just when race_started is set after StartRace; otherwise everyone
            // stays in the lobby.
            if (online.race_started) change_room(GetRoomFromTrack(online.online_track));
        }
        const box row = draw_lobby_members();
        // The buttons follow the rows of draw_lobby_members, 60 apart: the third sits 120 below
        // the first. who is a copy and the size is asked anew in each round, as KickPlayer may
        // change the list. The owner's own row gets no button.
        for (std::size_t i = 0; online.is_lobby_owner && i < online.lobby_players.size(); i++) {
            const user_number who = online.lobby_players[i].steam_id;
            if (who != online.user_id &&
                buttons.button({row.left + 50, row.middle().y + 60 * double(i)}, "EXPULSAR", 110))
                KickPlayer(who);
        }
        chat.draw(buttons);
    }

    void draw_field(double y, std::string_view label, std::string& text, bool secret) {
        const box area{260, y, 1020, y + 44};
        const button_field::touch state = buttons.add(area);
        // Ends the entry of the other field before this one begins, so that typing goes to one
        // string at a time.
        if (state.pressed) entry.end(), entry.begin(text), input_field_active = &text;
        const bool focused = input_field_active == &text;
        draw_label(area.left, y - 18, label, cream, 1, 400, halign::left);
        draw_card(area, state.selected || focused, ink);
        draw_label(area.left + 14, area.middle().y,
                   (secret ? std::string(text.size(), '*') : text) + (focused && entry.cursor_shows(area) ? "_" : ""),
                   white, 1.1, 730, halign::left);
    }

    void draw_create_panel() {
        panel{0.5}.draw(640, 360);
        draw_heading(640, 175, "CRIAR SALA", 0.9, 600);
        draw_field(250, "Nome da Sala:", room_name_input, false);
        const button_field::touch tick = buttons.add({260, 312, 560, 356});
        // The exclusive or turns the tick over in the frame of the press and leaves it alone
        // otherwise.
        room_has_password ^= tick.pressed;
        draw_card(box::around(278, 334, 34, 34), tick.selected, ink);
        if (room_has_password) draw_heading(278, 334, "X", 0.6, 30, accent);
        draw_label(310, 334, "Proteger com senha?", cream, 1, 400, halign::left);
        // Taking the tick away hides the field but keeps its text; CriarLobby gets the tick as
        // well as the text.
        if (room_has_password) draw_field(405, "Senha:", room_password_input, true);
        // When CriarLobby gives false, the panel stays open with what was typed.
        if (buttons.button({500, 520}, "CRIAR") && CriarLobby(room_name_input, room_password_input, room_has_password))
            close_panel();
        if (buttons.button({780, 520}, "CANCELAR")) close_panel();
    }

    void draw_room_list() {
        panel{0.5}.draw(640, 360, 1.25);
        draw_heading(640, 115, "SALAS DISPONÍVEIS", 0.9, 600);
        if (online.lobby_list.empty())
            draw_label(640, 350, online.searching_lobbies ? "Buscando salas..." : "Nenhuma sala encontrada...",
                       online.searching_lobbies ? amber : faded, 1.25, 800);
        for (std::size_t i = 0; i < std::min(online.lobby_list.size(), rows_seen); i++) {
            const LobbyListEntry& each = online.lobby_list[i];
            // Rows of 44 every 52 leave a gap of 8. The eighth is at 180 + 52 * 7 = 544 and ends
            // at 566, above the button at 605.
            const double y = 180 + 52 * double(i);
            const button_field::touch state = buttons.add(box::around(640, y, 940, 44));
            draw_card(box::around(640, y, 940, 44), state.selected, plum);
            draw_label(190, y, each.name.empty() ? "Sala sem nome" : each.name, white, 1, 640, halign::left);
            if (each.password) draw_label(930, y, "[SENHA]", amber, 1, 120);
            draw_label(1050, y, fmt::format("1/{}", lobby_max_players), mint, 1, 80);
            if (state.pressed) EntrarLobby(each.lobby_id, each.password);
        }
        if (buttons.button({640, 605}, "FECHAR")) open_panel = none;
    }
};
const object_kind<lobby_ui> kind{"lobby_ui"};

}  // namespace

}  // namespace tavrelo
