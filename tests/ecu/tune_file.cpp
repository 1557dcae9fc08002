/*
 * Writes a car's tune as text, reads it back and checks which files are accepted. A refused file
 * must leave the car as it was, while an older format or maps of other lengths still load. The
 * broken files are made from one good text by changing or cutting it.
 */
#include "ecu/tune_file.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace tavrelo;

namespace {

std::string tuned() {
    CarData car;
    car.vignicao[3] = 250, car.compensacao_rpm[18] = -4.5, car.twostep_ign = -7.25, car.turbo_vk[9] = 2.2;
    return ft_write_saf(car, 2);
}
// Changes the first match only. The old text has to occur, since replace throws when find comes
// back empty-handed.
std::string replaced(std::string text, std::string_view old, std::string_view by) {
    return text.replace(text.find(old), old.size(), by);
}

}  // namespace

TEST(tune_file, comes_back_number_for_number) {
    std::string text = tuned();
    EXPECT_EQ(std::ranges::count(text, '\n'), 119);
    EXPECT_TRUE(text.starts_with("[VKMAP_V2]\nvehicle=2\n[vinjecao]\nsize=25\n7.73\n"));
    CarData car;
    ASSERT_TRUE(ft_read_file(text, car));
    EXPECT_EQ(ft_write_saf(car, 2), text);
    EXPECT_EQ(car.vignicao[3], 250);
}

TEST(tune_file, that_is_not_whole_leaves_the_car_alone) {
    // Written out again, a car that was left alone must give the text of a fresh one.
    const std::string good = tuned(), untouched = ft_write_saf({}, 0);
    std::vector<std::string> bad{"", replaced(good, "V2]", "V2] "), replaced(good, "V2]", "V3]")};
    for (const char* number : {"nan", "inf", "1e300", "2,20", "", "2.20x"})
        bad.push_back(replaced(good, "2.20", number));
    for (const char* size : {"size=-1", "size=9.5", "size=99999999999", "size=12", "10"})
        bad.push_back(replaced(good, "size=10", size));
    // Cuts the good text after each line in turn, from the header alone up to the last value.
    for (std::size_t end = good.find('\n'); end < good.rfind("2.20"); end = good.find('\n', end + 1))
        bad.push_back(good.substr(0, end + 1));
    for (auto& text : bad) {
        CarData car;
        EXPECT_FALSE(ft_read_file(text, car)) << text;
        EXPECT_EQ(ft_write_saf(car, 0), untouched);
    }
}

TEST(tune_file, may_be_older_or_of_other_sizes) {
    // Sections count by their order, not their names. Two points, 0 and 48, are stretched over 25,
    // so index 12 gets 48 * 12 / 24 = 24; a size of 0 keeps the map, and a single 3 fills it.
    const std::string maps = "\r\n?\r\n[a]\r\n SIZE=2 \r\n0\r\n48\r\n[b]\nsize=0\n[c]\nsize=1\n3\n[d]\nsize=0\n";
    CarData car{.twostep_rpm = 4000, .ajuste_ignicao = 5};
    ASSERT_TRUE(ft_read_file("[VKMAP_V1]" + maps, car));
    EXPECT_DOUBLE_EQ(car.vinjecao[12], 24);
    EXPECT_EQ(car.vignicao, CarData{}.vignicao);
    EXPECT_EQ(car.compensacao_map[24], 3);
    EXPECT_EQ(car.twostep_rpm, 4000);

    ASSERT_TRUE(
        ft_read_file("[VKMAP_V2]" + maps + "[e]\nsize=2\n1\n2\n[f]\n7\n[g]\n3000\n[h]\n9\n[i]\nsize=2\n0.5\n2", car));
    EXPECT_EQ(car.ajuste_ignicao, 0);
    EXPECT_EQ(car.ajuste_injecao, 7);
    EXPECT_EQ(car.turbo_vk[0], 0.5);
    EXPECT_EQ(car.turbo_vk[9], 2);
}
