// Radiators, intercoolers and oil coolers: two hoses, each to its own port.
#include <array>

#include "frame/sounds.h"
#include "minigames/assembly.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr text8 instruction{"Conecte as mangueiras!", "Connect the hoses!",     "¡Conecta los manguitos!",
                            "Collega i manicotti!",   "Branchez les durites !", "连接水管！",
                            "Подключите патрубки!",   "ホースを接続！"};

constexpr double scale = 1.5, reach = 60;
// In the order of hoses: connect lets hose i into port i and no other.
constexpr point ports[] = {{472, 264}, {811, 516}};

struct radiator : fitting_game {
    std::array<loose_part, 2> hoses{
        {{"spr_mg_radiador_mangesq", {520, 617}, scale}, {"spr_mg_radiador_mangdir", {760, 617}, scale}}};
    hand fingers;
    int selected = 0;  // for the pad

    void step() override {
        // With two hoses, either shoulder button means the other one: !0 is 1 and !1 is 0.
        if (take_any({pad::left_shoulder, pad::right_shoulder})) selected = !selected;
        // The result is not used, so a hose steered to a wrong place stays there, while one
        // dropped by hand goes home.
        if (hoses[selected].steer(left_stick)) connect(selected);
        fingers.pick_loose(hoses);
        if (loose_part* hose = fingers.carry()) {
            // The comparison gives the index: false is hose 0, true is hose 1.
            if (connect(hose == &hoses[1])) play_audio("snd_off_brake");
            else hose->go_home();
        }
        if (hoses[0].seated && hoses[1].seated) win();
    }

    bool connect(int i) {
        if (!hoses[i].within(reach, ports[i])) return false;
        hoses[i].seat(ports[i]);
        // The pad goes on with the other hose, also when this one was connected by hand. If the
        // other is seated too, step finds both done and wins.
        selected = !i;
        return true;
    }

    void draw() const override {
        draw_sprite("spr_mg_radiador", 0, canvas_width / 2, canvas_height / 2, {.xscale = scale, .yscale = scale});
        for (const loose_part& hose : hoses) hose.draw(1, hose.seated ? MG_C_SUCCESS : white);
        hoses[selected].draw_hint(left_stick);
        if (world.dev)
            for (point port : ports) draw_circle(port.x, port.y, reach, target_mark, 0.7);
    }
};
const game_kind kind{"radiador", instruction, make_game<radiator>};

}  // namespace

}  // namespace tavrelo
