/*
 * Sorts samples into bands of 1000 rpm, each keeping its highest, and draws the two curves over a
 * shared grid. Drawing works on copies whose inner gaps are filled, so the recorded curves keep
 * just what was measured. Each curve is scaled by its own peak within its own share of the height.
 */
#include "workshop/dyno/plot.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/text.h"

namespace tavrelo {

namespace {

constexpr int bands = std::tuple_size_v<dyno_curve>;

struct curve_look {
    color line;
    double top, bottom;  // shares of the plot's height at which its peak and its zero lie
    const char* unit;
    double label_y;  // px from the peak
};
// Power takes the upper 35% of the height and torque the part from 45% down, which leaves 10%
// between them.
constexpr curve_look power_look{rgb(255, 0, 0), 0, 0.35, "HP", -16}, torque_look{rgb(0, 255, 255), 0.45, 1, "Nm", 18};

double x_of(const box& area, int band) { return area.left + band * area.width() / (bands - 1); }

void draw_grid(const box& area) {
    for (int band = 0; band < bands; band++) {
        double x = x_of(area, band);
        draw_line(x, area.top, x, area.bottom, white, 0.35);
        draw_text_t_color(x, area.bottom + 4, std::to_string(band + 1), 0.7, 0.7, 0, white,
                          {.face = &Digital, .v = valign::top, .alpha = 0.7});
    }
    for (double share : {0.25, 0.5, 0.75}) {
        double y = lerp(area.top, area.bottom, share);
        draw_line(area.left, y, area.right, y, white, 0.35);
    }
}

void draw_curve(const box& area, const dyno_curve& curve, const curve_look& how) {
    int peak = int(std::ranges::max_element(curve) - curve.begin());  // the first of equals
    // An empty band sorts below any value, so the peak is empty only when the whole curve is.
    if (!curve[peak]) return;
    double most = *curve[peak];
    auto dot = [&](int band) {
        // At least 1, so that a peak of 0 does not divide by 0.
        double down = lerp(how.bottom, how.top, *curve[band] / std::max(most, 1.0));
        return point{x_of(area, band), lerp(area.top, area.bottom, down)};
    };
    for (int band = 0; band < bands; band++) {
        if (!curve[band]) continue;
        point at = dot(band);
        if (band && curve[band - 1]) draw_line(dot(band - 1).x, dot(band - 1).y, at.x, at.y, how.line, 1, 3);
        fill_circle(at.x, at.y, 4, how.line);
    }
    if (most <= 0) return;
    constexpr double half_label = 30;  // it stays on the screen
    double x = std::clamp(dot(peak).x, area.left + half_label, area.right - half_label);
    draw_text_outline_transformed(x, dot(peak).y + how.label_y, fmt::format("{} {}", round_half_up(most), how.unit),
                                  ink, rgb(255, 255, 0), 2, 0.5, 0.5, {.face = &Montserrat_Italic2});
}

}  // namespace

void record_sample(dyno_curve& curve, double rpm, double value) {
    // 3400 rpm falls into band 2, which the grid labels 3; less than 1000 rpm gives a negative
    // band and is dropped. The band stays a double until its range has been checked.
    double band = std::floor(rpm / 1000) - 1;
    if (band >= 0 && band < bands) curve[int(band)] = std::max(curve[int(band)].value_or(value), value);
}

dyno_curve with_gaps_filled(const dyno_curve& recorded) {
    dyno_curve filled = recorded;
    for (int band = 0, before = -1; band < bands; band++) {
        if (!recorded[band]) continue;
        for (int gap = before + 1; before >= 0 && gap < band; gap++) {
            // Eased at both ends: 100 in band 2 and 200 in band 5 give about 126 and 174 between
            // them. Both ends come from what was recorded, not from a filled band.
            double t = double(gap - before) / (band - before);
            filled[gap] = lerp(*recorded[before], *recorded[band], t * t * (3 - 2 * t));
        }
        before = band;
    }
    return filled;
}

// A filled band lies between its recorded neighbours, so filling adds no new peak and the label
// still shows a recorded value.
void draw_dyno_plot(const box& area, const dyno_curve& hp, const dyno_curve& torque) {
    draw_grid(area);
    draw_curve(area, with_gaps_filled(hp), power_look);
    draw_curve(area, with_gaps_filled(torque), torque_look);
}

}  // namespace tavrelo
