// The intake and the exhaust manifold: seven bolts, each held until it is tight.
#include <algorithm>
#include <array>
#include <cmath>

#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/panel.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "minigames/game.h"

namespace tavrelo {

namespace {

// Tightens bolts one at a time while a button is held, for two manifolds that differ only in their
// layout. step() first settles which bolt is being turned and by which device, then advances it,
// and wins when none is loose. Progress is kept when a bolt is let go. It also decides where a
// bolt is, through place_of(), which picking, drawing and the pad hint share, so a bolt is grabbed
// where it is seen.
constexpr text8 instruction{"Aperte todos os parafusos do coletor!",
                            "Tighten all manifold bolts!",
                            "¡Aprieta todos los tornillos del colector!",
                            "Stringi tutti i bulloni del collettore!",
                            "Serrez tous les boulons du collecteur !",
                            "拧紧歧管上的所有螺栓！",
                            "Затяните все болты коллектора!",
                            "マニホールドのボルトをすべて締める！"};

constexpr int bolt_count = 7, no_bolt = -1;
constexpr double thread = 16;  // px of the picture that a bolt goes in

struct layout {
    sprite manifold, bolt;
    double scale;
    point middle;                         // of the manifold, which stands in the middle of the canvas,
    std::array<point, bolt_count> bolts;  // and the loose bolts, from its upper left corner
};
constexpr layout intake{"spr_mg_admissao",
                        "spr_mg_admissao_paraf",
                        1.75,
                        {254, 117},
                        {{{50, 71}, {85, 61}, {195, 61}, {248, 72}, {304, 62}, {409, 60}, {439, 71}}}};
constexpr layout exhaust{"spr_mg_escape",
                         "spr_mg_escape_paraf",
                         1.5,
                         {266, 129},
                         {{{17, 67}, {64, 41}, {133, 68}, {192, 44}, {319, 42}, {368, 71}, {442, 41}}}};

struct manifold : fitting_game {
    const layout& is;
    std::array<double, bolt_count> progress{};  // percent
    int turned = no_bolt;
    bool by_pad = false;  // else the pointer holds it
    double turning = 0;   // frames, round and round

    // Takes an address because make_game() passes its settings as template arguments, which must
    // be constants. Only a reference is kept, so the layout has to outlive the game.
    explicit manifold(const layout* which) : is{*which} {}

    // An exact comparison, which relies on approach() stopping at 100 and not passing it.
    bool tight(int i) const { return progress[i] == 100; }
    // A bolt rises as it goes in: from 0 to 100 percent it moves up 16 px of the picture, 28 on
    // the canvas for the intake and 24 for the exhaust. A negative percent gives a place below the
    // loose bolt.
    point place_of(int i, double percent) const {
        return {canvas_width / 2 + (is.bolts[i].x - is.middle.x) * is.scale,
                canvas_height / 2 + (is.bolts[i].y - is.middle.y - thread * percent / 100) * is.scale};
    }

    int first_loose() const {
        for (int i = 0; i < bolt_count; i++)
            if (!tight(i)) return i;
        return no_bolt;
    }

    // Where two are in reach, the nearer one.
    int loose_at(point at) const {
        int found = no_bolt;
        // Starts as the reach of a click and shrinks to the distance of each bolt found, so a
        // later one must be at least as near to replace it.
        double nearest = (20 + is.bolt.height() / 2) * is.scale;
        for (int i = 0; i < bolt_count; i++) {
            auto [x, y] = place_of(i, progress[i]);
            if (double away = std::hypot(at.x - x, at.y - y); !tight(i) && away <= nearest) found = i, nearest = away;
        }
        return found;
    }

    void step() override {
        bool pad_holds = held(pad::a) || held(pad::x);
        // Only the device that began the turning can keep it up; letting go of it drops the bolt
        // even if the other is held.
        if (!(by_pad ? pad_holds : held(key::left_click))) turned = no_bolt;
        // A pad button that stays down goes on to the next loose bolt by itself, whereas the
        // pointer needs a new click for each.
        if (pad_holds && turned == no_bolt) turned = first_loose(), by_pad = true;
        if (take(key::left_click)) turned = loose_at(canvas_pointer()), by_pad = false;
        if (turned == no_bolt) return;

        // At a dt of 1 a bolt takes 84 frames, as 100 / 1.2 is a little over 83.
        progress[turned] = approach(progress[turned], 100, 1.2 * frame.dt);
        turning = std::fmod(turning + frame.dt, 6);
        if (!is_playing(sound{"snd_parafuso"})) play_audio("snd_parafuso");
        if (tight(turned)) turned = no_bolt;
        if (first_loose() == no_bolt) win();
    }

    void draw() const override {
        look how{.xscale = is.scale, .yscale = is.scale};
        draw_sprite(is.manifold, 0, canvas_width / 2, canvas_height / 2, how);
        for (int i = 0; i < bolt_count; i++) {
            auto [x, y] = place_of(i, progress[i]);
            // Cuts off all above the top edge of the loose bolt, so the part that has risen past
            // it seems to be inside the hole. It lasts for one bolt, since each has its own edge.
            clip outside_hole{{0, place_of(i, 0).y - is.bolt.origin_y() * is.scale, canvas_width, canvas_height}};
            how.tint = i == turned ? in_hand : tight(i) ? MG_C_SUCCESS : white;
            draw_sprite(is.bolt, i == turned ? turning / 2 : tight(i) ? 2 : 0, x, y, how);
        }
        // -200 percent puts the hint 32 px of the picture below the place of the loose bolt.
        if (int next = first_loose(); next != no_bolt) draw_pad_hint("spr_pad_a", place_of(next, -200));
    }
};
const game_kind of_intake{"admissao", instruction, make_game<manifold, &intake>};
const game_kind of_exhaust{"escape", instruction, make_game<manifold, &exhaust>};

}  // namespace

}  // namespace tavrelo
