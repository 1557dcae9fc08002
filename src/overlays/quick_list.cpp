// The list in the garage's lower right corner from which the quick panels open. Up and down belong to it, left and
// right to the hotspots: only one of the two has a selection.
#include <algorithm>

#include "engine/room.h"
#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/words.h"
#include "garage/garagem.h"
#include "garage/state.h"
#include "overlays/quick_panels.h"
#include "save/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

// Read as labels[panel_of(row) - 1], so the order must follow quick_panel without its
// no_quick_panel; a panel added there needs an entry at the same place here.
constexpr text8 labels[] = {
    // by quick_panel
    rpm_label,
    {"Carburador", "Carburetor", "Carburador", "Carburatore", "Carburateur", "化油器", "Карбюратор", "キャブレター"},
    turbo_label,
    nitro_label,
};

constexpr int no_row = -1;
constexpr box lowest_row{1070, 648, 1266, 698};

struct quick_list : world_part {
    int& selected = overlays.ajust_selected;
    int rows = 0;

    quick_list() { selected = no_row; }

    // A car without a carburettor has three rows, and the jets panel drops out of the middle: rows
    // 0, 1, 2 give panels 1, 3, 4. With four rows it is simply row + 1.
    quick_panel panel_of(int row) const { return quick_panel(row > 0 && rows == 3 ? row + 2 : row + 1); }
    // With four rows of 50 px, row 0 lies 3 * 50 = 150 px above lowest_row, so its top is at 498.
    box area_of(int row) const {
        double above = (rows - 1 - row) * lowest_row.height();
        return {lowest_row.left, lowest_row.top - above, lowest_row.right, lowest_row.bottom - above};
    }

    void draw() override {
        const CarData* car = save.selected_car();
        if (!in_room("Garage") || !car || room_covered() || hub.menu_vehicles) return;
        rows = car->carburador > 0 ? 4 : 3;
        // The list gives up its selection as soon as a hotspot has one. Otherwise the clamp keeps
        // it valid when a change of car takes a row away; -1 passes through unchanged.
        selected = hub.garage_selected == garagem::none ? std::min(selected, rows - 1) : no_row;
        listen();
        for (int row = 0; row < rows; row++) draw_row(row);
    }

    void select(int row) {
        selected = row;
        // Without this the next draw would still find a hotspot selected and drop the row again.
        hub.garage_selected = garagem::none;
        play_audio("snd_feedback_esc");
    }

    void listen() {
        // From no selection, up enters at the bottom row, while down needs no case of its own
        // because -1 + 1 is row 0. Both stop at the ends.
        if (take_up()) select(selected == no_row ? rows - 1 : std::max(selected - 1, 0));
        if (take_down()) select(std::min(selected + 1, rows - 1));
        for (int row = 0; row < rows; row++) {
            bool clicked = take_click(area_of(row));
            if (row != selected && (clicked || points_at(area_of(row)))) select(row);
            if (clicked) return open_quick_panel(panel_of(row));
        }
        if (selected != no_row && take_any({key::enter, key::space, pad::a})) open_quick_panel(panel_of(selected));
    }

    void draw_row(int row) const {
        bool lit = row == selected;
        int which = panel_of(row) - 1;
        auto [x, y] = area_of(row).middle();
        drawn_at place{x, y, lit ? 1.03 : 1};
        draw_sprite("spr_ajust_row", lit, 0, 0);
        draw_sprite("spr_ajust_new", which, -66, 0);
        draw_text_outline_transformed(-38, 0, labels[which](), ink, lit ? ink : cream, lit ? 0 : 2, 0.5, 0.5,
                                      {.face = &by_language(Montserrat_Italic2), .h = halign::left, .width = 120});
    }
};
const world_part_kind<quick_list> kind{turn::quick_list};

}  // namespace

}  // namespace tavrelo
