// Pistons and connecting rods: for each cylinder a piston goes onto a rod, and a pin is driven through both.
#include <algorithm>
#include <cmath>
#include <vector>

#include "frame/sounds.h"
#include "frame/state.h"
#include "minigames/assembly.h"
#include "minigames/fitting.h"

namespace tavrelo {

namespace {

constexpr text8 instruction{
    "Conecte os pistões nas bielas e coloque o pino!",       "Connect the pistons to the rods and insert the pin!",
    "¡Une los pistones a las bielas y coloca el bulón!",     "Collega i pistoni alle bielle e inserisci lo spinotto!",
    "Montez les pistons sur les bielles et insérez l'axe !", "把活塞装到连杆上并插入活塞销！",
    "Соедините поршни с шатунами и вставьте палец!",         "ピストンをコンロッドに組んでピンを挿入！"};

constexpr double reach = 64;

// Seated once it is complete.
struct rod : loose_part {
    // Both point into the vectors of the game, which are filled once, in its constructor. Adding a
    // piston or pin later could move the elements and leave these pointers dangling.
    loose_part *piston = nullptr, *pin = nullptr;

    point top() const { return {at.x, at.y - picture.origin_y()}; }  // near which parts must be let go
    // Reads the picture of the piston, so piston must be set before this is called.
    point piston_seat() const { return {at.x, top().y + 118 - piston->picture.height() / 2}; }
    point pin_seat() const { return {at.x, top().y + 36}; }
    bool wants_pin() const { return piston && !pin; }
};

loose_part* first_loose(std::vector<loose_part>& parts) {
    auto found = std::ranges::find(parts, false, &loose_part::seated);
    return found == parts.end() ? nullptr : &*found;
}

// There must be at least one cylinder: the constructor divides by the number, steer takes a
// remainder by it, and let_go looks at the first rod and pin.
struct pistons_and_rods : fitting_game {
    int cylinders = car_to_fit().piston;
    std::vector<loose_part> pistons, pins;
    std::vector<rod> rods;
    hand fingers;
    timing_bar bar;
    // Set by put_pin before the bar starts and read by drive_pin while the bar runs.
    rod* timed = nullptr;
    int selected = 0;                     // the rod that the pad works on,
    const loose_part* steered = nullptr;  // and the piston or pin that it would move

    pistons_and_rods() {
        // On a canvas 1280 wide, 8 cylinders get floor(1200 / 8) = 150 each, while 4 would get 300
        // and are held to 180. Those four then stand at x 370, 550, 730 and 910, even about the
        // middle.
        double spacing = std::min(180.0, std::floor((canvas_width - 80) / cylinders));
        for (int i = 0; i < cylinders; i++) {
            double x = std::floor(canvas_width / 2 - (cylinders - 1) * spacing / 2) + i * spacing;
            pistons.push_back({"spr_mg_pistao", {x, 129}});
            rods.push_back({{"spr_mg_bielas", {x, 273}}});
            pins.push_back({"spr_mg_pino", {x, 648}});
        }
    }

    bool reaches_corner() const override { return cylinders > 4; }

    void step() override {
        if (bar.active()) return drive_pin();
        fingers.pick_loose(pins);
        fingers.pick_loose(pistons);
        fingers.pick_loose(rods);
        if (loose_part* part = fingers.carry()) let_go(*part);
        // Asked again because let_go may just have started the bar. Steering now could seat a
        // second pin and put another rod into timed.
        if (!bar.active()) steer();
        // A rod can still be moved after its piston is on, so the piston is set back onto its seat
        // in each of these steps.
        for (rod& each : rods)
            if (each.piston) each.piston->at = each.piston_seat();
    }

    void drive_pin() {
        auto result = bar.run(0.012 * frame.dt);
        if (result == timing_bar::miss) {
            play_audio("snd_tektek");
            // The piston stays on. With pin null again wants_pin is true, so the same rod can be
            // tried once more.
            timed->pin->go_home();
            timed->pin = nullptr;
        } else if (result == timing_bar::hit) {
            play_audio("snd_connect_piston");
            timed->seated = true;
            // Rods that wait for a pin come first, then any unfinished one. With rod 0 just done,
            // rod 1 bare and rod 2 carrying a piston, the choice goes to rod 2.
            selected = next_of(cylinders, selected, [&](int i) { return rods[i].wants_pin(); });
            if (rods[selected].seated) selected = next_of(cylinders, selected, [&](int i) { return !rods[i].seated; });
            if (std::ranges::all_of(rods, &rod::seated)) win();
        }
    }

    // A rod stays where it is dropped.
    void let_go(loose_part& part) {
        if (part.picture == rods[0].picture) return;
        // Pistons, pins and rods all arrive as loose_part, and the picture alone tells them apart.
        // The three kinds must therefore keep different sprites.
        bool is_pin = part.picture == pins[0].picture;
        for (rod& each : rods)
            if (is_pin ? put_pin(part, each) : put_piston(part, each)) return;
        part.go_home();
    }

    bool put_piston(loose_part& piston, rod& onto) {
        if (onto.piston || !piston.within(reach, onto.top())) return false;
        // Has to come before the next line, since piston_seat looks at the piston of the rod.
        onto.piston = &piston;
        piston.seat(onto.piston_seat());
        bar.forget_miss();
        play_audio("snd_off_brake");
        return true;
    }

    bool put_pin(loose_part& pin, rod& into) {
        // A rod that is being dragged takes no pin: the seat of the pin is worked out once, and
        // the rod would move away from under it.
        if (!into.wants_pin() || into.dragged || !pin.within(reach, into.top())) return false;
        into.pin = &pin;
        pin.seat(into.pin_seat());
        play_audio("snd_off_brake");
        play_audio("snd_apply_menu");
        // The pad can seat a pin while the hand holds a piston or another pin. No step carries
        // anything while the bar runs, so that part is put back first.
        if (fingers.part() && fingers.part()->picture != into.picture) fingers.put_back();
        timed = &into;
        bar.start();
        return true;
    }

    void steer() {
        // Adding cylinders keeps the sum from going below zero: with four rods, one step back from
        // rod 0 is (0 - 1 + 4) % 4 = 3.
        selected = (selected + take_shoulders() + cylinders) % cylinders;
        rod& chosen = rods[selected];
        // Any piston fits any rod, and any pin too, so the first loose one will do.
        loose_part* part = chosen.seated ? nullptr : first_loose(chosen.piston ? pins : pistons);
        steered = part;
        if (!part) return;
        // Once the piston is on, the left stick moves the rod and the right one its pin. draw
        // picks the stick of its hint by the same test.
        if (chosen.piston) {
            chosen.steer(left_stick);
            if (part->steer(right_stick)) put_pin(*part, chosen);
        } else if (part->steer(left_stick) && put_piston(*part, chosen)) {
            selected = next_of(cylinders, selected, [&](int i) { return !rods[i].piston; });
        }
    }

    void draw() const override {
        constexpr int end_on = 1;
        for (const rod& each : rods) {
            color light = each.seated ? rgb(128, 150, 150) : white;
            each.draw(1, light);
            if (each.piston) each.piston->draw(1, light);
            if (each.pin) each.pin->draw(1, light, end_on);
        }
        // Seated pistons and pins were drawn with their rods above. The loose ones follow, so that
        // they lie over the rods.
        for (auto* kind : {&pistons, &pins})
            for (const loose_part& each : *kind)
                if (!each.seated) each.draw();
        if (frame.gamepad_id >= 0) draw_circle(rods[selected].at.x, rods[selected].at.y, 30, in_hand, 0.6, 4);
        if (steered) steered->draw_hint(rods[selected].piston ? right_stick : left_stick);
        bar.draw();
    }
};
const game_kind kind{"pistao_biela", instruction, make_game<pistons_and_rods>};

}  // namespace

}  // namespace tavrelo
