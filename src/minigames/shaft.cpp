// A shaft is laid into its bed and held down by three bearing caps: the crankshaft in the block, the camshaft in the
// cylinder head.
#include <algorithm>
#include <array>

#include "engine/numbers.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "minigames/assembly.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr text8 crank_instruction{"Coloque o Virabrequim no Bloco e prenda com os mancais",
                                  "Place the Crankshaft in the Block and secure with the main caps",
                                  "Coloca el Cigüeñal en el Bloque y fíjalo con las tapas de bancada",
                                  "Metti l'Albero Motore nel Blocco e fissalo con i cappelli di banco",
                                  "Placez le Vilebrequin dans le Bloc et fixez les chapeaux de palier",
                                  "把曲轴放入缸体并用轴承盖固定",
                                  "Уложите коленвал в блок и закрепите бугелями",
                                  "クランクシャフトをブロックに載せ、ベアリングキャップで固定"};
constexpr text8 cam_instruction{"Instale o Comando no Cabeçote e prenda os mancais",
                                "Install the Camshaft in the Cylinder Head and secure the caps",
                                "Instala el Árbol de Levas en la Culata y fija las tapas",
                                "Installa l'Albero a Camme nella Testata e fissa i cappelli",
                                "Installez l'Arbre à Cames dans la Culasse et fixez les chapeaux",
                                "把凸轮轴装入气缸盖并固定轴承盖",
                                "Установите распредвал в головку блока и закрепите бугели",
                                "カムシャフトをヘッドに載せ、ベアリングキャップで固定"};
constexpr text8 head_assembled{"Cabeçote montado!", "Cylinder head assembled!",  "¡Culata montada!",
                               "Testata montata!",  "Culasse montée !",          "气缸盖组装完成！",
                               "ГБЦ собрана!",      "シリンダーヘッド組立完了！"};

// The constructor places the caps at (i - 1) times their distance from the middle, which is even
// about the middle for three caps and no other number.
constexpr int cap_count = 3;
constexpr double reach = 72;

// All that differs between the two games. shaft_and_caps holds a reference to one of these, so a
// layout must outlive the game, as the two constants below do.
struct layout {
    sprite bed, shaft, cap;
    point bed_at;  // near which the shaft must be let go
    point shaft_home, shaft_seat;
    double caps_y, caps_apart;  // where they lie at first
    // Seat i belongs to cap i; put_cap accepts no other pairing.
    std::array<point, cap_count> cap_seats;
    bool cursor_by_time;  // else it moves by frames
    // A sound that a layout leaves out tests as false, and the game then stays silent at that
    // point.
    sound hit, miss, steered_in;
    const text8& done;
};
constexpr layout crankshaft{.bed = "spr_mg_bloco",
                            .shaft = "spr_mg_vira",
                            .cap = "spr_mg_mancais",
                            .bed_at = {640, 273},
                            .shaft_home = {640, 489},
                            .shaft_seat = {640, 273},
                            .caps_y = 633,
                            .caps_apart = 120,
                            .cap_seats = {{{540, 303}, {645, 295}, {740, 289}}},
                            .cursor_by_time = true,
                            .hit = "snd_connect_piston",
                            .miss = "snd_tektek",
                            .done = part_installed};
// The shaft is let go near the middle of the head, y 230, but comes to rest at 283. For the
// crankshaft the two points are the same.
constexpr layout camshaft{.bed = "spr_mg_cabecote",
                          .shaft = "spr_mg_comando",
                          .cap = "spr_mg_mancais_2",
                          .bed_at = {640, 230},
                          .shaft_home = {640, 468},
                          .shaft_seat = {640, 283},
                          .caps_y = 612,
                          .caps_apart = 130,
                          .cap_seats = {{{526, 281}, {637, 280}, {750, 279}}},
                          .cursor_by_time = false,
                          .steered_in = "snd_off_brake",
                          .done = head_assembled};

struct shaft_and_caps : fitting_game {
    // Must stay above shaft: members are initialised in the order of their declaration, and shaft
    // reads its sprite and home from here.
    const layout& is;
    loose_part shaft{is.shaft, is.shaft_home};
    std::array<loose_part, cap_count> caps;  // each has a seat of its own
    hand fingers;
    timing_bar bar;
    // The cap under the bar and the one that the pad works on. They differ when a cap is placed by
    // hand, and after put_cap from the pad, which moves the selection on at once.
    int timed = 0, selected = 0;  // caps

    explicit shaft_and_caps(const layout* which) : is{*which} {
        for (int i = 0; i < cap_count; i++) caps[i] = {is.cap, {canvas_width / 2 + (i - 1) * is.caps_apart, is.caps_y}};
    }

    void step() override {
        if (bar.active()) return tighten();
        fingers.pick_loose(caps);
        // Once it lies in its bed the hand cannot take the shaft out again, so the caps keep what
        // they are fastened over.
        if (!shaft.seated) fingers.pick(shaft);
        if (loose_part* part = fingers.carry()) let_go(*part);
        // A cap that let_go has just seated may have started the bar; steering now could seat a
        // second one and overwrite timed.
        if (!bar.active()) steer();
    }

    void tighten() {
        // The crankshaft's cursor moves in proportion to the time of the frame, the camshaft's by
        // 0.013 in every step.
        auto result = bar.run(0.013 * (is.cursor_by_time ? frame.dt : 1));
        if (result == timing_bar::none) return;
        if (sound heard = result == timing_bar::hit ? is.hit : is.miss) play_audio(heard);
        // The cap was seated before the bar began. A hit therefore leaves it as it is, and a miss
        // has to take it off again.
        if (result == timing_bar::miss) caps[timed].go_home();
        // A cap placed by hand may be the selected one. The pad must not be left on a cap that is
        // already fastened.
        if (caps[selected].seated) select_next();
        // The shaft need not be asked about, since put_cap refuses every cap until it is seated.
        if (std::ranges::all_of(caps, &loose_part::seated)) win(is.done);
    }

    void let_go(loose_part& part) {
        // What is not the shaft must be an element of caps: its distance from the start of the
        // array is its number, so the address of caps[2] gives 2.
        if (!(&part == &shaft ? put_shaft() : put_cap(int(&part - caps.data())))) return part.go_home();
        play_audio("snd_off_brake");
        // The bar runs here if the part was a cap; laying the shaft does not start it.
        if (bar.active()) play_audio("snd_apply_menu");
    }

    bool put_shaft() {
        // The distance is measured to bed_at, not to the seat where the shaft ends up.
        if (shaft.within(reach, is.bed_at)) shaft.seat(is.shaft_seat);
        return shaft.seated;
    }

    bool put_cap(int i) {
        if (!shaft.seated || !caps[i].within(reach, is.cap_seats[i])) return false;
        caps[i].seat(is.cap_seats[i]);
        // While the bar runs, step returns before it serves the hand, so nothing may be left in
        // it.
        fingers.put_back();
        timed = i;
        bar.start();
        return true;
    }

    void steer() {
        if (shaft.steer(left_stick) && put_shaft() && is.steered_in) play_audio(is.steered_in);
        // One step back from cap 0 gives (0 - 1 + 3) % 3 = 2.
        selected = (selected + take_shoulders() + cap_count) % cap_count;
        if (shaft.seated && caps[selected].steer(right_stick) && put_cap(selected)) select_next();
    }

    void select_next() {
        selected = next_of(cap_count, selected, [&](int i) { return !caps[i].seated; });
    }

    void draw() const override {
        draw_sprite(is.bed, 0, is.bed_at.x, is.bed_at.y);
        shaft.draw();
        for (const loose_part& cap : caps) cap.draw();
        if (!shaft.seated) shaft.draw_hint(left_stick);
        else if (!bar.active()) caps[selected].draw_hint(right_stick);
        // For developers: the number of each seat in a box of the size of a cap. What put_cap
        // accepts is set by reach, not by these boxes.
        for (int i = 0; world.dev && i < cap_count; i++) {
            auto [x, y] = is.cap_seats[i];
            draw_box(box::around(x, y, is.cap.width(), is.cap.height()), target_mark, 0.6);
            draw_text_outline(x, y, number_text(i), black, target_mark, 0);
        }
        bar.draw();
    }
};
// Both games are the same class; the address of the layout is a template argument, so make_game
// needs nothing at run time to tell them apart.
const game_kind in_block{"vira_bloco", crank_instruction, make_game<shaft_and_caps, &crankshaft>};
const game_kind in_head{"cabecote_comando", cam_instruction, make_game<shaft_and_caps, &camshaft>};

}  // namespace

}  // namespace tavrelo
