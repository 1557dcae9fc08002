/*
 * Pins the exact strings that the formatting helpers return for money, clock and race times and
 * capitals.
 */
#include "frame/text.h"

#include <gtest/gtest.h>

using namespace tavrelo;

TEST(frame_text, money_clock_and_race_times) {
    struct {
        double value;
        const char* text;
    } money[] = {{0, "0"},       {999.99, "999"}, {1000, "1.000"},      {1234567.89, "1.234.567"},
                 {-123, "-123"}, {-0.5, "-1"},    {-123456, "-123.456"}};
    // Fractions round down: 999.99 stays 999, while -0.5 becomes -1.
    for (auto& each : money) EXPECT_EQ(FormatarValor(each.value), each.text);
    EXPECT_EQ(ConvertTime(28800), "08:00");
    EXPECT_EQ(ConvertTime(86399), "23:59");
    EXPECT_EQ(ConvertTime(90000), "25:00");
    EXPECT_EQ(Timer(5), "00:005");
    EXPECT_EQ(Timer(59999), "59:999");
    EXPECT_EQ(Timer(60000), "01:00:000");
    // 754321 is 12 * 60000 + 34 * 1000 + 321.
    EXPECT_EQ(Timer(754321), "12:34:321");
}

TEST(frame_text, capitals_keep_their_accents) {
    EXPECT_EQ(in_capitals("Ação à 100 km/h, où ça? Ещё съёмка. 高速"), "AÇÃO À 100 KM/H, OÙ ÇA? ЕЩЁ СЪЁМКА. 高速");
}
