// Fuel by the litre, into the tank of the selected car or in a can. Whoever sells some opens it with places.posto_menu;
// it closes itself. While the pump runs, the panel drifts away and the fuel rises behind it.
#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/input.h"
#include "engine/log.h"
#include "frame/colours.h"
#include "frame/input_lock.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/question.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/value_bar.h"
#include "frame/words.h"
#include "frontend/state.h"
#include "parts/inventory.h"
#include "parts/item_picture.h"
#include "parts/no_room.h"
#include "places/state.h"
#include "player/player.h"
#include "player/state.h"
#include "save/cars.h"
#include "save/state.h"
#include "world/sponsors.h"
#include "world/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

// One row for each pump. The price is a pointer to a member of world_state, so world.*price reads
// the current price each time and the table itself can stay constant.
struct fuel_on_sale {
    int kind;  // as in a car's record
    text8 name;
    double world_state::*price;
    color title, liquid;
    int accent;  // of the panel
    int side;    // where the panel stands: -1 left, 1 right
    const char* can;
};
// In the order of fuel_pump.
constexpr fuel_on_sale fuels[] = {
    {.kind = 2,
     .name = {"Álcool", "Ethanol", "Etanol", "Etanolo", "Éthanol", "乙醇", "Этанол", "エタノール"},
     .price = &world_state::alcool,
     .title = mint,
     .liquid = rgb(30, 160, 80),
     .accent = 2,
     .side = -1,
     .can = "galao_alcool"},
    {.kind = 1,
     .name = gasoline_label,
     .price = &world_state::gasolina,
     .title = amber,
     .liquid = rgb(180, 100, 20),
     .accent = 1,
     .side = 1,
     .can = "galao_gasolina"},
    {.kind = 3,
     .name = methanol_label,
     .price = &world_state::metanol,
     .title = coral,
     .liquid = rgb(200, 30, 30),
     .accent = 0,
     .side = 1,
     .can = "galao_metanol"},
    {.kind = 4,
     .name = nitromethane_label,
     .price = &world_state::nitrometano,
     .title = rgb(120, 230, 240),
     .liquid = rgb(0, 200, 220),
     .accent = 3,
     .side = -1,
     .can = "galao_nitro"},
};

// A car's record keeps the kind as a double, so it is cut to an int before the search. Kinds are
// not positions in the table: kind 2 is the first row and kind 1 the second. A kind that no row
// has gets the colour of gasoline.
color colour_of_liquid(double kind) {
    auto found = std::ranges::find(fuels, int(kind), &fuel_on_sale::kind);
    return (found != std::end(fuels) ? *found : fuels[gasoline_pump - 1]).liquid;
}

constexpr text8 litre{"L", "L", "L", "L", "L", "升", "л", "L"};
constexpr text8 tank_label{"Seu tanque",      "Your tank", "Tu depósito", "Il tuo serbatoio",
                           "Votre réservoir", "你的油箱",  "Ваш бак",     "タンク残量"};
constexpr text8 can_label{"Galão (máx. 25L)",    "Jerry can (max 25L)", "Bidón (máx. 25L)",      "Tanica (max 25L)",
                          "Jerrican (max. 25L)", "油桶（最多25升）",    "Канистра (макс. 25 л)", "携行缶（最大25L）"};
constexpr text8 to_pay{"Valor a pagar", "Total", "Total", "Totale", "Total", "合计", "Итого", "合計"};
constexpr text8 refuel_label{"ABASTECER",      "REFUEL", "REPOSTAR",  "RIFORNISCI",
                             "FAIRE LE PLEIN", "加油",   "ЗАПРАВИТЬ", "給油"};

constexpr double can_size = 25;  // litres
constexpr sound pump = "snd_bomba";

std::string litres_text(double litres) { return fmt::format("{:.1f} {}", litres, litre()); }

// The panel lives on two shared values: places.posto_menu says which pump is open,
// places._abastecendo that it is running. step() moves the panel and pours the fuel, while draw()
// also reads the input, so choosing and buying happen there. A purchase goes from buy() through
// fill() in later steps to end_filling(), which closes the panel.
class fuel_panel : public world_part {
  public:
    // The flag lies in places and not in this object, so a new panel has to clear it, or it would
    // begin in the middle of a filling.
    fuel_panel() { places._abastecendo = false; }

    void step() override {
        if (frontend.esc || !in_any_room({"Posto", "Oficina", "Rua"})) return;
        // This comes before everything that uses car(), which dereferences the selected car
        // without a check.
        if (!save.selected_car()) places.posto_menu = no_pump;
        count_down_lock();
        // Stepped even when no pump is open, so that the panel can fade out after close().
        _base_posto.step(places.posto_menu);
        if (listens()) _panel_slide = 0;
        if (!places.posto_menu) return;
        // Copied only when a pump is open. fuel() takes one off this value to find its row, so
        // no_pump must never get in here.
        _posto_last_menu = places.posto_menu;
        driving.engine = false;
        if (places._abastecendo) fill();
    }

    void draw() override {
        // The check for a selected car guards all the drawing below, which goes through car().
        if (_base_posto.fade == 0 || frontend.esc || !save.selected_car()) return;
        // From here on positions are in canvas pixels, whatever the size of the view.
        drawn_at on_canvas{view.x, view.y, view.width / canvas_width};
        draw_liquid();
        fill_box(whole_canvas, black, 0.55 * _base_posto.fade);
        // Each drawn frame covers 6% of the way that is left: for a panel on the right 0, 42, then
        // about 81 px, slowing towards 700. On the left the same numbers are negative.
        if (places._abastecendo) _panel_slide = lerp(_panel_slide, 700 * fuel().side, 0.06);
        drawn_at on_panel{canvas_width / 2 + 275 * fuel().side + _panel_slide,
                          canvas_height / 2 + 110};  // the prices stay in sight
        _base_posto.draw(0, 0, 0.76, fuel().accent, 0);
        // The amount is chosen before the figures are drawn, so they show this frame's litres and
        // price.
        if (listens()) _offer.open(reply::yes), choose_amount();
        if (_base_posto.ready()) draw_figures(), draw_can();
        offer_buttons();
    }

    // What was paid for is in the tank, however the room ends.
    void room_ended() override {
        if (places._abastecendo) end_filling();
    }

  private:
    panel _base_posto;
    fuel_pump _posto_last_menu = ethanol_pump;  // still shown while the panel fades
    double _posto_slider_val = 0;               // litres chosen
    bool _posto_galao_selecionado = false;      // in a can
    double _fuel_alvo = -1;                     // litres in the tank at which the pump stops, -1 none
    double _galao_encher_prog = 0;              // of a can, 0..1
    double _panel_slide = 0;                    // px
    double _liquido_y_visual = -1;              // px, the surface; -1 before it is first seen
    double _wave_phase = 0;
    slider _handle;
    question _offer;

    // Seen from the middle of the panel.
    static constexpr box bar = box::around(0, 20, 350, 50);
    static constexpr point can_place{270, -128};

    const fuel_on_sale& fuel() const { return fuels[_posto_last_menu - 1]; }
    // Needs a selected car. step() and draw() make sure of one first, and end_filling() asks for
    // itself.
    static CarData& car() { return *save.selected_car(); }
    static bool listens() { return places.posto_menu && !places._abastecendo; }

    // Fuels do not mix: buying another kind empties the tank first. This goes by the kind alone,
    // so it is also true for an empty tank that last held something else.
    bool discards() const { return car().fuel != fuel().kind; }
    // The largest amount that can be chosen. In the record fuel_capacity is the litres now in the
    // tank, while driving.tank is its size. With 20 litres in a tank of 50, the same fuel leaves
    // room for 30 and another kind for all 50, since the 20 are thrown away. A tank holding more
    // than its size gives 0, not a negative amount.
    double most() const {
        if (_posto_galao_selecionado) return can_size;
        return std::max(0.0, driving.tank - (discards() ? 0 : car().fuel_capacity));
    }
    // Everything at the Posto is free under this sponsor, cans included. The same pump in another
    // room costs the full price.
    double total() const {
        bool free = in_room("Posto") && sponsored_by(sponsor::zidaz);
        return free ? 0 : _posto_slider_val * (world.*fuel().price);
    }
    // What is free can be had even with debts.
    bool too_dear() const { return total() > 0 && total() > world.cash + tolerance; }

    // --- Choosing.

    // Left and right are the amount's, so it is a new amount that leads back from CANCEL.
    void choose_amount() {
        // The single | makes both calls run. With || a press to the left would leave one to the
        // right untaken. Both are swallowed until the panel is ready.
        if (!_base_posto.ready()) return void(take_left() | take_right());
        bool on_can = !input_locked() && take_click(box::around(can_place.x, can_place.y, 100, 90));
        // Switching changes what most() returns, so the amount is trimmed at the end of this
        // method: 40 litres chosen for the tank become 25 in a can.
        if (on_can || take(pad::y)) _posto_galao_selecionado = !_posto_galao_selecionado;

        constexpr double snap = 0.05;  // of the bar, at both ends
        // Near the ends the handle jumps to them, so that nothing and full are easy to hit. With
        // 25 litres at most, a share of 0.96 gives 25 and not 24, 0.04 gives 0, and 0.5 gives
        // 12.5.
        if (double share = 0; _handle.drag(bar, {}, share))
            _posto_slider_val = most() * (share <= snap ? 0 : share >= 1 - snap ? 1 : share);
        if (step_by_keys({.most = most(), .step = 1}, _posto_slider_val) || _handle.is_held())
            _offer.select(reply::yes);
        _posto_slider_val = std::min(_posto_slider_val, most());
    }

    void offer_buttons() {
        // The button is for buying only with more than 0 litres and enough money. The price is
        // checked again in buy(), which answers with refuse().
        reply said = _offer.ask({130, 145}, {-130, 145},
                                {.yes = _posto_galao_selecionado ? buy_label() : refuel_label(),
                                 .no = cancel_label(),
                                 .affordable = _posto_slider_val > 0 && !too_dear(),
                                 .shown = _base_posto.ready()});
        // A yes to 0 litres does nothing and leaves the panel open.
        if (said == reply::yes && _posto_slider_val > 0) buy();
        if (said != reply::no) return;
        // close() does not touch the choice of the can, so cancelling resets it here.
        _posto_galao_selecionado = false;
        close();
    }

    // Shared by cancelling and by the end of a filling. _posto_last_menu keeps its value, so the
    // fading panel still has a fuel to show.
    void close() {
        _posto_slider_val = 0;
        places.posto_menu = no_pump;
        lock_input();
        play_audio("snd_ui_close");
    }

    // --- Buying.

    void buy() {
        // Money and room in the inventory are both checked before anything changes, so a refused
        // purchase costs nothing.
        if (too_dear()) return refuse();
        if (_posto_galao_selecionado && inventory_free_slots() <= 0) {
            log_info(">> Posto: inventário cheio, não é possível comprar galão.");
            return warn_of_full_inventory();
        }
        // Paid first, while _posto_slider_val still holds the litres that total() multiplies.
        world.cash -= total();
        if (_posto_galao_selecionado) {
            // The can is in the inventory with all its litres from the start. The filling that
            // follows is only for show.
            inventory_add_item(fuel().can, _posto_slider_val);
            SaveAllCars();
        } else {
            // The litres go before the kind is changed. After this discards() is false, and the
            // target below counts from 0.
            if (discards()) car().fuel_capacity = 0, car().fuel = fuel().kind;
            // With 12 litres in a tank of 50, buying 20 sets the target to 32. The size of the
            // tank is the upper limit in any case.
            _fuel_alvo = std::min(car().fuel_capacity + _posto_slider_val, driving.tank);
            // The drawn surface jumps to the real level, so that after old fuel was discarded the
            // new fuel rises from the bottom.
            _liquido_y_visual = surface_of_tank();
        }
        // From now on listens() is false: no amount can be chosen, step() calls fill(), and the
        // panel begins to slide.
        places._abastecendo = true;
        // The sound loops until end_filling() stops it.
        play(pump, {.loop = true, .gain = frontend.audio, .priority = 1});
        lock_input();
        if (places.posto_menu == methanol_pump) play_vude.one_of(23, 25);
        if (places.posto_menu == nitromethane_pump) play_diduzuz.one_of(7, 8);
    }

    static void refuse() {
        if (places.posto_menu == methanol_pump) play_vude("snd_vude_fala_20");
        else if (places.posto_menu == nitromethane_pump) play_diduzuz.one_of(5, 6);
        else play_frentista(chance(75) ? sound{"snd_frentista_9"} : sound{"snd_frentista_10"});
    }

    // A tank takes a tenth of a litre in every frame, however long that is.
    void fill() {
        if (_posto_galao_selecionado) {
            // A can takes the same time for any amount: with frame.dt at 1 it is full after 84
            // steps.
            _galao_encher_prog += 0.012 * frame.dt;
            if (_galao_encher_prog >= 1) end_filling();
        } else if (std::abs(_fuel_alvo - car().fuel_capacity) > 0.05) {
            // The last step is cut at the target. Once less than 0.05 litres are missing, which
            // absorbs the rounding of many additions of 0.1, end_filling() sets the exact amount.
            car().fuel_capacity = std::min(car().fuel_capacity + 0.1, _fuel_alvo);
        } else {
            end_filling();
        }
    }

    // Sets the tank straight to its target, so a filling that is cut short still gives all that
    // was paid for. A can leaves _fuel_alvo at -1, and then the car is not touched.
    void end_filling() {
        if (_fuel_alvo >= 0 && save.selected_car()) {
            car().fuel_capacity = _fuel_alvo;
            if (auto* own = first<player>()) own->make_ready();
        }
        // Must go back to -1, or the next can would set the tank to this old target when it is
        // full.
        _fuel_alvo = -1;
        _galao_encher_prog = 0;
        places._abastecendo = false;
        stop(pump);
        close();
    }

    // --- Drawing.

    static double level_of_tank() {
        // A car without a tank size counts as empty, which also avoids dividing by 0.
        return driving.tank > 0 ? std::clamp(car().fuel_capacity / driving.tank, 0.0, 1.0) : 0;
    }
    // y grows downwards: a full tank puts the surface at 0, the top, and an empty one at
    // canvas_height.
    static double surface_of_tank() { return canvas_height * (1 - level_of_tank()); }

    void draw_liquid() {
        // The first frame starts at the real level instead of rising or sinking to it.
        if (_liquido_y_visual < 0) _liquido_y_visual = surface_of_tank();
        // The surface follows more slowly while the pump runs, 4% of the remaining distance each
        // frame instead of 8%.
        _liquido_y_visual = lerp(_liquido_y_visual, surface_of_tank(), places._abastecendo ? 0.04 : 0.08);
        _wave_phase += 0.04 * frame.dt;
        // Left only after the surface and the waves have moved on, so they are up to date when
        // there is liquid to draw again.
        if (level_of_tank() <= 0.01) return;

        constexpr int columns = 81;
        const color tint = colour_of_liquid(car().fuel);
        // While choosing, the liquid fades with the panel. While pumping it keeps its strength.
        const double alpha = places._abastecendo ? 0.5 : _base_posto.fade / 2;
        std::array<vertex, 2 * columns> corners;
        for (int i = 0; i < columns; i++) {
            // Two waves of different length and speed, so that the pattern does not plainly
            // repeat. Together they stay within 14 px up or down.
            double wave = 10 * std::sin(_wave_phase + 0.35 * i) + 4 * std::sin(1.7 * _wave_phase + 0.6 * i);
            // Each column gives an upper and a lower corner, in the order a strip needs. Columns
            // 16 px apart reach from 0 to 1280. With the 20 px lift the waves stay 6 to 34 px
            // above the level.
            corners[2 * i] = {16.0 * i, _liquido_y_visual - 20 + wave, tint, alpha};
            corners[2 * i + 1] = {16.0 * i, canvas_height, tint, alpha};
        }
        fill_strip(corners);
    }

    void draw_figures() const {
        auto write = [](double x, double y, std::string_view text, color fill, double width = 600) {
            draw_text_outline(x, y, text, ink, fill, 2, {.width = width});
        };
        draw_text_outline_transformed(0, -148, fuel().name(), ink, fuel().title, 2, 1, 1,
                                      {.face = &by_language(Montserrat_Italic2), .width = 400});
        write(0, -103, labelled(price_label(), fmt::format("${:.2f}/{}", world.*fuel().price, litre())), cream);
        if (_posto_galao_selecionado) {
            write(0, -55, can_label(), fuel().title);
        } else {
            write(-145, -66, labelled(tank_label(), litres_text(car().fuel_capacity)), white, 280);
            write(145, -66, labelled(capacity_label(), number_text(driving.tank) + " " + litre()), amber, 280);
            // An empty tank of another kind has nothing to lose, so there is no warning.
            if (discards() && car().fuel_capacity > 0) write(0, -33, discard_warning(), coral);
        }

        // With a full tank most() is 0, and the bar stays empty instead of dividing by it.
        double share = most() > 0 ? std::min(_posto_slider_val / most(), 1.0) : 0;
        draw_bar(bar, share, fuel().title);
        // The litres stand under the end of the filled part and move along with it.
        write(lerp(bar.left, bar.right, share), 66, litres_text(_posto_slider_val), white);
        if (_posto_slider_val > 0)
            write(0, 95, labelled(to_pay(), fmt::format("${:.2f}", total())), too_dear() ? coral : fuel().title);
    }

    void draw_can() const {
        if (places._abastecendo) return;
        auto [x, y] = can_place;
        // The same box as in choose_amount(), so what lights up is what can be clicked. Change
        // both together.
        if (box::around(x, y, 100, 90).contains(drawn_pointer())) fill_circle(x, y, 46, white, 0.12);
        // The result is dereferenced unchecked, so each can named in fuels must be a known item.
        draw_item(*inventory_get_item_data(fuel().can), x, y, 80, _posto_galao_selecionado ? 1 : 0.55);
        if (_posto_galao_selecionado)
            draw_sprite("spr_verify", 0, x + 24, y + 22, {.xscale = 0.5, .yscale = 0.5, .tint = mint});
        draw_pad_hint("spr_pad_y", {x - 56, y + 20});
    }
};
const world_part_kind<fuel_panel> kind{turn::fuel};
const screen_flag is_open{places.posto_menu, holds::everything};

}  // namespace

}  // namespace tavrelo
