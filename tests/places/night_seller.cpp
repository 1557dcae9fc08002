#include <gtest/gtest.h>

#include "../race/street.h"
#include "places/state.h"

namespace tavrelo {
namespace {

TEST(night_seller, deals_with_those_close_by_before_dawn_and_before_the_countdown) {
    struct {
        double hour, x;
        int countdown;
        bool deals;
    } cases[] = {{5, -2000, waiting_at_line, true},
                 {6, -2000, waiting_at_line, false},
                 {5, -1700, waiting_at_line, false},
                 {5, -2000, 4, false}};
    for (auto& each : cases) {
        street game;
        world.hour = each.hour * 3600;
        game.line_up();
        first<player>()->x = each.x;
        race._show_time = each.countdown;
        game.tap(key::enter);
        game.frames(15);
        EXPECT_EQ(places.posto_menu == nitromethane_pump, each.deals) << each.hour << " " << each.x;
        EXPECT_EQ(game.shows(sprite{"spr_diduzuz_speak"}), each.deals);
        EXPECT_EQ(driving.engine, !each.deals);
    }
}

}  // namespace
}  // namespace tavrelo
