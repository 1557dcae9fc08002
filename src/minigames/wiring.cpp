// The engine-management unit: three plugs go into the sockets of their colours, or are pulled out of them.
#include <algorithm>
#include <array>

#include "frame/panel.h"
#include "frame/sounds.h"
#include "minigames/assembly.h"

namespace tavrelo {

namespace {

constexpr text8 connect{"Conecte os fios corretamente",     "Connect the wires correctly",
                        "Conecta los cables correctamente", "Collega i fili correttamente",
                        "Branchez les fils correctement",   "正确连接电线",
                        "Правильно подключите провода",     "配線を正しく接続"};
constexpr text8 disconnect{"Desconecte todos os fios", "Disconnect all wires",     "Desconecta todos los cables",
                           "Scollega tutti i fili",    "Débranchez tous les fils", "断开所有电线",
                           "Отключите все провода",    "配線をすべて外す"};
constexpr text8 miswired{"Conexão incorreta!",    "Incorrect connection!",
                         "¡Conexión incorrecta!", "Collegamento errato!",
                         "Mauvais branchement !", "连接错误！",
                         "Неверное подключение!", "配線ミス！"};
constexpr text8 removed{"Dispositivo removido!", "Device removed!", "¡Dispositivo retirado!", "Dispositivo rimosso!",
                        "Boîtier retiré !",      "设备已拆除！",    "Устройство снято!",      "取り外し完了！"};

constexpr int wires = 3;
constexpr point board{328, 184};  // its upper left corner
constexpr double board_scale = 0.8;
constexpr double reach = 50;

// The offsets are in pixels of the unscaled board. Socket 0 lies at x 328 + 264 * 0.8 = 539.2 and
// the next ones at 638.4 and 737.6, all at y 458.4.
constexpr point socket(int i) { return {board.x + (264 + 124 * i) * board_scale, board.y + 343 * board_scale}; }

struct wiring : fitting_game {
    bool removing;
    std::array<loose_part, wires> plugs;  // each belongs in the socket of its number
    hand fingers;

    explicit wiring(bool remove) : removing{remove} {
        for (int i = 0; i < wires; i++) {
            // The row below the board is home in both games. When removing, the plugs are seated
            // from there, so go_home later pulls them out into that row.
            plugs[i] = {"spr_velkaro_plug2", {520.0 + 120 * i, 606.4}};
            if (removing) plugs[i].seat(socket(i));
        }
    }

    // Gives whichever plug sits in socket i, right or wrong, or null if it is empty. Seated plugs
    // lie on the socket itself, so a distance of 1 is ample.
    const loose_part* plug_in(int i) const {
        auto found = std::ranges::find_if(plugs, [&](auto& plug) { return plug.seated && plug.within(1, socket(i)); });
        return found == plugs.end() ? nullptr : &*found;
    }

    void step() override {
        if (take(pad::a)) move_next_plug();
        // Seated plugs can be taken as well: removal depends on it, and a wrong plug can be pulled
        // again before the third goes in.
        for (int i = wires - 1; i >= 0; i--) fingers.pick(plugs[i]);
        if (loose_part* plug = fingers.carry()) let_go(*plug);
        auto seated = std::ranges::count(plugs, true, &loose_part::seated);
        // A plug still in the hand could be put back into a socket, so the game is not won until
        // it has been let go.
        if (removing && seated == 0 && !fingers.part()) win(removed);
        if (!removing && seated == wires) vl_check_install();
    }

    void move_next_plug() {
        for (int i = 0; i < wires; i++) {
            loose_part& plug = plugs[i];
            // The condition after the colon is one whole: when installing, a plug is passed over
            // if it is seated, held by the hand, or finds its socket taken.
            if (removing ? !plug.seated : plug.seated || plug.dragged || plug_in(i)) continue;
            if (removing) plug.go_home();
            else plug.seat(socket(i));
            return play_audio("snd_off_brake");
        }
    }

    void let_go(loose_part& plug) {
        for (int i = 0; i < wires; i++) {
            // An occupied socket takes no second plug. A free one within reach takes any colour;
            // whether it is right is judged when all three are in.
            if (plug_in(i)) play_audio("snd_plug");
            else if (plug.within(reach, socket(i))) return plug.seat(socket(i));
        }
        plug.go_home();
    }

    void vl_check_install() {
        // Two plugs are enough to ask about. All three are seated, each in a socket of its own, so
        // the third can only be in the one left over.
        if (plug_in(0) == &plugs[0] && plug_in(1) == &plugs[1]) return win(installed_successfully);
        // Empties the sockets, as step would call this check again for as long as all three are
        // seated.
        for (loose_part& plug : plugs) plug.go_home();
        lose(miswired);
    }

    void draw() const override {
        draw_sprite("spr_velkarotech_verso", 0, board.x, board.y, {.xscale = board_scale, .yscale = board_scale});
        for (int i = 0; i < wires; i++) plugs[i].draw(plugs[i].dragged ? 0.7 : 1, white, i);
        draw_pad_hint("spr_pad_a", {840, 606});
    }
};
const game_kind install{"velkarotech_install", connect, make_game<wiring, false>};
const game_kind take_out{"velkarotech_remove", disconnect, make_game<wiring, true>};

}  // namespace

}  // namespace tavrelo
