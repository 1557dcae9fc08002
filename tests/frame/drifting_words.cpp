/*
 * Lets two notices come at the same time and follows them for 100 frames, in which they may
 * neither overlap nor reach down to y 112, where an open panel begins. After another 100 frames no
 * drifting words are left.
 */
#include "frame/drifting_words.h"

#include <gtest/gtest.h>

#include "../readable.h"
#include "world/banners.h"

using namespace tavrelo;

TEST(notices, can_be_read_beside_each_other_and_above_an_open_panel) {
    constexpr double panel_top = 112;
    headless game{"Garage"};
    game.frames(80);
    show_sponsor_banner(alert_patro::renewed);
    create<alert_aluguel>(0, 0, "System");
    game.frames(15);
    for (int i = 0; i < 100; i++) {
        game.frame();
        auto *sponsor = game.find("[!] THE SPONSOR"), *rent = game.find("[!] YOU PAID");
        ASSERT_TRUE(sponsor && rent);
        EXPECT_FALSE(overlap(*sponsor, *rent));
        EXPECT_LT(std::max(sponsor->y + sponsor->height, rent->y + rent->height), panel_top);
    }
    game.frames(100);
    EXPECT_FALSE(first<drifting_words>());
}
