/*
 * Moves the view along the street and requires in each frame at least three houses, no two with
 * the same picture.
 */
#include "../race/street.h"

#include <gtest/gtest.h>

#include <set>

#include "player/cam.h"

using namespace tavrelo;

TEST(street, never_shows_a_house_twice_nor_none) {
    street game;
    game.drive_alone();
    // So that the loop alone sets view.x.
    first<cam>()->remove();
    for (view.x = -3500; view.x < 120000; view.x += 300) {
        game.frame();
        std::set<std::string_view> houses;
        for (auto& each : game.sprites()) {
            std::string_view name = each.picture.name();
            bool lamp = name == "spr_rua_poste";
            if (!name.starts_with("spr_rua_") || lamp || each.picture.height() < 230) continue;
            // insert reports false for a name already in this frame's set.
            ASSERT_TRUE(houses.insert(name).second) << name << " at " << view.x;
        }
        ASSERT_GE(houses.size(), 3u) << view.x;
    }
}
