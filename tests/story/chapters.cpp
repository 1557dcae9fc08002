/*
 * Holds the nine story chapters to their texts, their requirement lists and the rule that opens
 * them. The tests write straight into the shared story, world and frontend state and then ask the
 * getters, so an answer has to follow the values of that moment. A game object comes first in each
 * test, before a value is set.
 */
#include "story/chapters.h"

#include <gtest/gtest.h>

#include <set>

#include "../race/street.h"
#include "story/state.h"

namespace tavrelo {
namespace {

TEST(chapters, each_has_its_own_texts_in_every_language_and_other_numbers_have_none) {
    headless game;
    std::set<std::string> synopses;
    for (frontend.idioma = 0; frontend.idioma < tongue::count; frontend.idioma++) {
        std::set<std::string> texts;
        for (int chapter = 0; chapter < 9; chapter++) {
            texts.emplace(get_chapter_title(chapter)), texts.insert(get_chapter_requirements(chapter));
            synopses.emplace(get_story_text(chapter));
        }
        // Nine titles and nine lists make 18 only if no two are alike, as a set drops duplicates.
        EXPECT_EQ(texts.size(), 18u);
    }
    // Nine synopses in eight languages, so none may repeat across languages either.
    EXPECT_EQ(synopses.size(), 72u);
    for (int none : {-1, 9}) {
        EXPECT_TRUE(get_chapter_title(none).empty() && get_story_text(none).empty());
        EXPECT_EQ(get_chapter_requirements(none), get_chapter_requirements(0));
    }
}

TEST(chapters, the_list_shows_the_counters_as_they_stand) {
    headless game;
    frontend.idioma = 1;
    story.h_multas = 1, story.h_race = 3;
    EXPECT_EQ(get_chapter_requirements(1),
              "Requirements:\n- Speeding ticket at 150 km/h: 1/1\n- Reaction time under 300: done\n"
              "- Abandoned Street wins: 3/5\n- Followers: 1.000");
}

TEST(chapters, open_when_all_that_they_ask_for_is_there) {
    const struct {
        int tickets, street, touge, titles, followers, livery;
        const char* open;
    } cases[] = {
        {0, 9, 9, 0, 9000, 18, "0478"},    {1, 5, 1, 0, 5000, 18, "01478"},  {1, 5, 2, 0, 999, 18, "0478"},
        {1, 5, 4, 1, 7999, 18, "0124678"}, {1, 2, 5, 1, 8000, -1, "034678"}, {1, 5, 5, 1, 8000, 18, "012345678"},
    };
    street game;
    // In the third row 999 followers keep chapter 1 shut, one short of the 1.000 it lists, though
    // its ticket and five wins are there.
    for (auto& each : cases) {
        story.h_multas = each.tickets, story.h_race = each.street, story.h_touge = each.touge;
        story.h_camp = each.titles, world.moral = each.followers, game.car().plot_index = each.livery;
        std::string open;
        for (int chapter = 0; chapter < 9; chapter++)
            if (check_chapter_requirements(chapter)) open += std::to_string(chapter);
        EXPECT_EQ(open, each.open);
    }
    // The last row opened chapter 5, so a refusal now can come only from the missing car.
    DeleteCurrentCar();
    EXPECT_FALSE(check_chapter_requirements(5));
}

}  // namespace
}  // namespace tavrelo
