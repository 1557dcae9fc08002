/*
 * Shows a sheet of tuning values for four fuels, which slides into view and out again. Using the
 * item sets overlays.garage_configs; almanac_at_home then passes that wish to
 * almanac_sheet::show() in each frame. The sheet keeps its own position, fade and closing flag,
 * and answers whether it is still there. Only when it has gone does the caller withdraw the wish,
 * so a closing sheet can finish its slide.
 */
#include "overlays/almanac.h"

#include <fmt/format.h>

#include <array>

#include "engine/input.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/input_lock.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/words.h"
#include "garage/state.h"
#include "overlays/state.h"
#include "parts/inventory.h"
#include "places/state.h"
#include "world/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

// The order is that of the values in each section; draw_sheet() pairs them by index.
constexpr text8 labels[] = {
    {"Lambda na Lenta:", "Lambda at Idle:", "Lambda en ralentí:", "Lambda al minimo:", "Lambda au ralenti :",
     "怠速Lambda值:", "Лямбда на холостом:", "アイドル時λ値:"},
    {"Lambda fase turbo:", "Lambda turbo phase:", "Lambda fase turbo:", "Lambda fase turbo:", "Lambda phase turbo :",
     "涡轮增压Lambda值:", "Лямбда турбо:", "ターボ時λ値:"},
    {"Lambda fase aspirada:", "Lambda naturally aspirated:", "Lambda fase aspirada:", "Lambda aspirato:",
     "Lambda atmosphérique :", "自然吸气Lambda值:", "Лямбда атмосферный:", "NA時λ値:"},
    {"Ponto de ignição:", "Ignition timing:", "Punto de encendido:", "Anticipo accensione:", "Avance à l'allumage :",
     "点火正时:", "Угол опережения:", "点火時期:"},
};

struct section {
    text8 fuel;
    color heading;
    // Its length follows the labels. A new label needs a value in every section, as a missing one
    // would compile and leave a null pointer.
    std::array<const char*, std::size(labels)> values;
};
// Each AFR is lambda times the fuel's stoichiometric ratio, 14.7, 9.0, 6.4 and 1.7: 1.02 × 14.7 =
// 14.99. A change to one means a change to the other.
constexpr section sections[] = {
    {gasoline_label,
     rgb(255, 255, 0),
     {"1.02–1.08  (AFR: 14.99–15.88)", "0.80–0.84  (AFR: 11.76–12.35)", "0.84–0.88  (AFR: 12.35–12.94)", "15–35"}},
    {alcohol_label,
     rgb(0, 255, 0),
     {"0.98–1.02  (AFR: 8.82–9.18)", "0.78–0.82  (AFR: 7.02–7.38)", "0.83–0.86  (AFR: 7.47–7.74)", "20–38"}},
    {methanol_label,
     rgb(0, 255, 255),
     {"0.95–1.00  (AFR: 6.08–6.40)", "0.74–0.78  (AFR: 4.74–4.99)", "0.78–0.82  (AFR: 4.99–5.25)", "22–36"}},
    {nitromethane_label,
     rgb(255, 0, 255),
     {"0.90–0.95  (AFR: 1.53–1.61)", "0.66–0.70  (AFR: 1.12–1.19)", "0.70–0.74  (AFR: 1.19–1.26)", "18–32"}},
};

void draw_sheet(double x, double middle) {
    constexpr double line = 25;
    lettering printed{.face = &by_language(Vapor), .width = 620};
    draw_sprite("spr_almanaque", 0, x, middle, {.xscale = 1.5, .yscale = 1.5});
    double y = middle - 270;
    for (auto& [fuel, heading, values] : sections) {
        draw_text_t_color(x, y - 2, fuel(), 0.26, 0.26, 0, heading, printed);
        // y moves on before each line is drawn, so the first value stands 25 below its heading. A
        // section takes 4 × 25 + 37.5 = 137.5 in all.
        for (std::size_t i = 0; i < values.size(); i++)
            draw_text_t_color(x, y += line, fmt::format("{} {}", labels[i](), values[i]), 0.24, 0.24, 0, ink, printed);
        y += 1.5 * line;
    }
}

bool close_asked(double x, double y) {
    box area = box::around(x, y, 130, 130);
    draw_text_outline_transformed(x, y, close_label(), ink, area.contains(pointer()) ? white : coral, 2, 0.45, 0.45,
                                  {.face = &by_language(Vapor)});
    // The lock is tested first, so that a press made during it is not taken from the input.
    return !input_locked() && (take_click(area) || take_confirm() || take_back());
}

bool read_here() { return in_any_room({"Garage", "Dinamometro"}); }

struct almanac_at_home : world_part {
    almanac_sheet sheet;

    void draw() override {
        if (!read_here() || world.print_mode) return;
        bool wanted = overlays.garage_configs == showing_almanac;
        // show() comes first in the condition because it must also run when the sheet is not
        // wanted, to let it slide out. Without comprou_dica_vk it answers false at once and the
        // wish is dropped.
        if (!sheet.show(wanted && places.comprou_dica_vk) && wanted) overlays.garage_configs = no_sheet;
    }
};
const world_part_kind<almanac_at_home> kind{turn::almanac};

// It is never used up.
bool item_use_almanaque(int, const InventorySlot&) {
    if (!read_here()) return false;
    overlays.garage_configs = showing_almanac;
    hub.inventory_ui = 0;
    // The lock keeps the press that used the item from closing the sheet as well.
    unfold_almanac();
    return false;
}
const item_use use{"item_use_almanaque", item_use_almanaque};

}  // namespace

bool almanac_sheet::show(bool wanted) {
    if (!wanted && _almanaque_y == parked) return false;
    auto [x, y] = middle_of_view();
    // The closing flag outweighs the caller's wish, which lasts until the sheet is parked.
    bool rising = wanted && !_fechar_almanaque;
    if (rising) count_down_lock();
    // With frame.dt at 1 the fade takes 20 steps; the slide has its own speed and may last longer.
    _base_almanaque = approach(_base_almanaque, rising, 0.05 * frame.dt);
    _almanaque_y = approach(_almanaque_y, rising ? y : parked, 30 * frame.dt);
    if (!rising && _almanaque_y == parked) {
        *this = {};
        return false;
    }
    // Faded out but not yet parked: nothing is drawn, yet the sheet still counts as present.
    if (_base_almanaque == 0) return true;
    darken_view(0.8 * _base_almanaque);
    draw_sheet(x, _almanaque_y);
    // close_asked() also draws the button, so it has to run while the sheet leaves; a press then
    // has no effect.
    if (close_asked(x, _almanaque_y + 290) && rising) {
        _fechar_almanaque = true;
        unfold_almanac();
    }
    return true;
}

void unfold_almanac() {
    lock_input();
    play_audio("snd_paper_alt");
}

}  // namespace tavrelo
