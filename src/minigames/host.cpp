/*
 * Runs one fitting game from start to result and is where its outcome reaches the money, the car
 * and the bag. start_minigame() stores the key and the item, and the object then looks the key up
 * among the kinds that registered themselves and makes the game. Each step handles cancelling and
 * skipping before the game sees any input. Once the game is decided, finish() checks that car and
 * item are still the same, applies everything at once and starts the flash, after which the object
 * removes itself.
 */
#include "minigames/host.h"

#include <fmt/format.h>

#include <vector>

#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/words.h"
#include "garage/state.h"
#include "minigames/fitting.h"
#include "minigames/state.h"
#include "parts/state.h"
#include "save/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

const screen_flag is_open{minigames.minigame, holds::everything};

constexpr text8 skip_label{"PULAR", "SKIP", "SALTAR", "SALTA", "PASSER", "跳过", "ПРОПУСТИТЬ", "スキップ"};

constexpr double flash_frames = 90;
constexpr box cancel_button{1056, 10, 1272, 66};
constexpr box skip_below{1056, 90, 1272, 146}, skip_beside{800, 10, 1016, 66};

// A static inside the function exists from the first call on. The kinds register from constructors
// in several source files, whose order is not fixed, so a plain global list might not be built
// yet.
std::vector<const game_kind*>& game_kinds() {
    static std::vector<const game_kind*> kinds;
    return kinds;
}

// The place is tested first, so a click outside the button is not taken and remains for the game.
bool clicked(const box& button) { return button.contains(canvas_pointer()) && take(key::left_click); }

void draw_button(const box& area, sprite icon, double icon_width, std::string_view label, sprite pad_button,
                 double alpha = 1) {
    bool hovered = area.contains(canvas_pointer());
    double middle = area.middle().y, scale = icon_width / icon.width();
    fill_box(area.grown(-4), night, 0.9, 10);
    draw_box(area.grown(-4), hovered ? amber : faded, (hovered ? 1 : 0.4) * alpha, 2, 10);
    draw_sprite(icon, 0, area.left + 27, middle,
                {.xscale = scale, .yscale = scale, .alpha = (hovered ? 1 : 0.65) * alpha});
    draw_text_outline(area.left + 52, middle, label, black, white, 2,
                      {.h = halign::left, .alpha = alpha, .width = area.width() - 68});
    draw_pad_hint(pad_button, {area.left - 16, middle});
}

}  // namespace

game_kind::game_kind(std::string_view key, const text8& instruction, maker make)
    : key{key}, instruction{instruction}, make{make} {
    // Keeps the address, so a kind must last as long as the program, as the constants at namespace
    // scope do.
    game_kinds().push_back(this);
}

void start_minigame(std::string_view key, int slot) {
    minigames.minigame = key;
    minigames.minigame_slot_index = slot;
    // Must be set before the game is made, whose members read the item as they are initialised;
    // finish() later compares it with the slot.
    minigames.minigame_slot_struct = parts.inventory[slot];
    hub.inventory_ui = 0;
    create<minigame_object>(0, 0, "System");
}

void minigame_object::created() {
    value_skip = random_of({3500, 4250, 4750, 4990});
    car_ = save.vehicles_array;
    plate_ = save.selected_car()->plate;
    mg_init();
}

void minigame_object::mg_init() {
    // An unknown key leaves both pointers null: nothing is drawn and the next step removes the
    // object. If two kinds share a key, the one registered last is used.
    for (const game_kind* each : game_kinds())
        if (each->key == minigames.minigame) kind_ = each;
    if (kind_) game_ = kind_->make();
}

void minigame_object::removed() {
    minigames.minigame.clear();
    minigames.minigame_slot_index = -1;
    minigames.minigame_slot_struct = {};
}

// Strictly more than the price, so a player with exactly 3500 is not offered a skip for 3500.
bool minigame_object::skip_offered() const { return world.cash > value_skip; }
box minigame_object::skip_button() const { return game_->reaches_corner() ? skip_beside : skip_below; }

// The bag opens over any screen, and so a game may lie over one.
void minigame_object::step() {
    play();
    take_the_rest();
}

void minigame_object::play() {
    if (!game_ || minigames.minigame.empty()) return remove();
    // While the result is shown no input is read here; the object only counts down and goes.
    if (game_->mg_state != fitting_game::playing) {
        mg_flash_t = approach(mg_flash_t, 0, frame.dt);
        if (mg_flash_t == 0) remove();
        return;
    }
    if (clicked(cancel_button) || take_any({key::escape, key::backspace, pad::b})) return remove();
    const bool skips = skipping_.accepts(clicked(skip_button()) || take(pad::select));
    if (game_->one_miss_loses()) beginning_.swallows_presses();
    if (skips) {
        // The press has been taken by now, so a skip that cannot be paid for does nothing, and the
        // game misses this one step.
        if (!skip_offered()) return;
        game_->win();
        return finish(value_skip);
    }
    game_->step();
    if (game_->mg_state != fitting_game::playing) finish(0);
}

// Should car or bag have changed under the game, it ends as if it had been cancelled.
void minigame_object::finish(double price) {
    int slot = minigames.minigame_slot_index;
    const InventorySlot &began_with = minigames.minigame_slot_struct, &item = parts.inventory[slot];
    bool same_car = save.vehicles_array == car_ && save.selected_car() && save.selected_car()->plate == plate_;
    bool same_item = item.item_id == began_with.item_id && item.value == began_with.value;
    // Nothing has been changed up to here, so leaving costs neither money nor item. The order
    // counts: room_for_old_parts() needs a selected car and an item with data, which the first two
    // tests establish.
    if (!same_car || !same_item || !room_for_old_parts(item)) return remove();

    bool won = game_->mg_state == fitting_game::success;
    world.cash -= price;
    // fit_item() relies on the room tested above. It may also empty or refill the slot, so item
    // must not be read after it.
    if (won) fit_item(slot);
    else spoil_item(slot, game_->share_used());
    play_audio(won ? sound{"snd_victory"} : sound{"snd_warn"});
    mg_flash_t = flash_frames;
}

void minigame_object::draw_screen() {
    if (!game_) return;
    fill_box(whole_canvas, black, 0.75);
    if (game_->on_mat()) draw_sprite("spr_mg_mat", 0, 0, 0);
    game_->draw();
    // 986 px, or 730 when SKIP stands beside CANCEL; as the text starts at 20, it ends 50 px
    // before the nearest button.
    double room = (game_->reaches_corner() ? skip_beside : cancel_button).left - 70;
    draw_text_outline(20, 24, kind_->instruction(), black, white, 2,
                      {.h = halign::left, .v = valign::top, .width = room});
    if (game_->mg_state != fitting_game::playing) return draw_result();
    draw_button(cancel_button, "spr_x", 36, cancel_label(), "spr_pad_b");
    if (skip_offered())
        draw_button(skip_button(), "spr_skip", 38.4, fmt::format("{} (${})", skip_label(), value_skip),
                    "spr_pad_select", skipping_.clarity());
}

void minigame_object::draw_result() const {
    // The text stays full until a third of the time is left, 30 frames, and then fades: at 15
    // frames it is at 0.5. The coloured veil fades from the start.
    double left = mg_flash_t / flash_frames, legible = std::min(3 * left, 1.0);
    auto [x, y] = whole_canvas.middle();
    fill_box(whole_canvas, game_->mg_state == fitting_game::success ? MG_C_SUCCESS : MG_C_FAIL, 0.5 * left);
    fill_box(box::around(x, y, canvas_width, 96), night, 0.85 * legible);
    // mg_msg is set here, because win() and lose() set it together with the state that leads to
    // this call.
    draw_text_outline(x, y, (*game_->mg_msg)(), black, white, 2,
                      {.face = &by_language(Montserrat_Italic2), .alpha = legible, .width = 1200});
}

}  // namespace tavrelo
