// The unit records a minute of a run, and a laptop shows it as curves.
#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "car/physics.h"
#include "ecu/pages.h"
#include "ecu/state.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/state.h"
#include "player/state.h"

namespace tavrelo {

namespace {

// One row joins a live value to the array that keeps it and to its scale, so recording and drawing
// need no code for a single channel. The place of a row is also its index in log_ch_enabled and in
// the legend; a new row therefore needs a further legend_item in viewer_zones.
constexpr struct channel {
    const char* name;
    double car_state::*source;
    ecu_state::channel ecu_state::*samples;
    color line;
    // Least lies at the bottom of the plot and most at the top: for MAP, from -1 to 3, a pressure
    // of 1 bar is halfway up.
    double least, most;  // of its scale
    const char* measure;
    int decimals;
} channels[] = {
    {"RPM", &car_state::rpm, &ecu_state::log_rpm, rgb(0, 200, 60), 0, 10000, " RPM", 0},
    {"MAP", &car_state::turbo_pressure, &ecu_state::log_map, lcd::red, -1, 3, " bar", 2},
    {"LAMBDA", &car_state::lambda, &ecu_state::log_lambda, rgb(190, 180, 110), 0.6, 1.3, "", 2},
    {"IGN", &car_state::ignicao, &ecu_state::log_ign, rgb(220, 140, 30), -10, 40, " °", 1},
    {"TEMP", &car_state::temp, &ecu_state::log_temp, rgb(230, 120, 200), 0, 120, " °C", 1},
    {"KMH", &car_state::kmh, &ecu_state::log_kmh, rgb(60, 170, 230), 0, 320, " km/h", 0},
};

constexpr text8 start_label{"Gravar Log",      "Record Log", "Grabar Log",  "Registra Log",
                            "Enregistrer Log", "记录日志",   "Запись лога", "ログ記録"},
    stop_label{"Parar Log", "Stop Log", "Parar Log", "Ferma Log", "Arrêter Log", "停止记录", "Стоп запись", "記録停止"};
constexpr text8 view_label{"Ver Log",  "View Log", "Ver Log",      "Vedi Log",
                           "Voir Log", "查看日志", "Смотреть лог", "ログ表示"};
constexpr box record_box{-155, -10, -35, 66}, view_box{30, -10, 150, 66};
constexpr box logger_zones[] = {record_box, view_box};

constexpr box plot{-360, -160, 370, 90};
// Three to a row: index 4 is column 1 of row 1, so its middle is at x 0, y 177.
constexpr box legend_item(int index) {
    constexpr double width = 560 / 3.0;
    return box::around(width * (index % 3 - 1), 143 + 34 * (index / 3), width, 26);
}
// The first stands for the curves.
constexpr box viewer_zones[] = {box::around(5, -35, 0, 0),
                                legend_item(0),
                                legend_item(1),
                                legend_item(2),
                                legend_item(3),
                                legend_item(4),
                                legend_item(5),
                                log_back_button};

void draw_logger_box(const velkarotech_object& unit, const box& zone, int icon, const char* label) {
    fill_box(zone, lcd::slate, 1, 6);
    draw_box(zone, zone.contains(unit.pointer.at()) ? lcd::purple : lcd::dim, 1, 2, 6);
    draw_sprite("spr_vk_log", icon, zone.middle().x, zone.top + 27);
    write_lcd({zone.middle().x, zone.bottom - 15}, label, 0.75, white, {.face = &LM});
}

// Needs two samples or more, as one would divide by zero. The curves start at the second sample,
// and follow_cursor leaves before it gets here.
double x_of(int sample) { return lerp(plot.left, plot.right, double(sample) / (ecu.log_count - 1)); }
double y_of(const channel& shown, int sample) {
    return lerp(plot.bottom, plot.top,
                share(((ecu.*shown.samples)[sample] - shown.least) / (shown.most - shown.least)));
}

// Six equal steps are labelled on the RPM scale, the first 1667 and the third 5000. The other
// curves share the height but not these figures.
void draw_grid(double seconds) {
    fill_box(plot, black, 0.35);
    for (int line = 0; line <= 6; line++) {
        double y = lerp(plot.bottom, plot.top, line / 6.0);
        draw_line(plot.left, y, plot.right, y, white, 0.15);
        write_lcd({plot.left - 4, y}, number_text(std::ceil(10000 * line / 6.0)), 0.45, white,
                  {.h = halign::right, .alpha = 0.7});
    }
    double step = seconds <= 10 ? 1 : seconds <= 30 ? 3 : 5;
    // The last line stands at the true end: 7.5 s takes steps of 1 and gives lines at 0 to 7, then
    // at 7.5. The tolerance keeps a rounding error from adding a line, and an empty log gets none,
    // which also avoids dividing by zero.
    for (int line = 0; seconds > 0 && line <= std::ceil(seconds / step - tolerance); line++) {
        double time = std::min(line * step, seconds), x = lerp(plot.left, plot.right, time / seconds);
        draw_line(x, plot.top, x, plot.bottom, white, 0.15);
        // The end keeps its label, and a line less than 36 px before it loses its own. In a log of
        // 7.2 s the line at 7 is about 20 px away and stays bare.
        bool crowds_the_last = time < seconds - tolerance && plot.right - x < 36;
        if (!crowds_the_last) write_lcd({x, plot.bottom + 12}, number_text(time) + "s", 0.5, white, {.alpha = 0.7});
    }
}

void draw_curves(const velkarotech_object& unit) {
    // The curves grow from the left as log_reveal goes from 0 to 1: at 0.25, 200 samples show the
    // first 50, joined by 49 lines.
    int drawn = int(std::ceil(ecu.log_count * unit.log_reveal));
    for (std::size_t each = 0; each < std::size(channels); each++) {
        const channel& shown = channels[each];
        for (int sample = 1; unit.log_ch_enabled[each] && sample < drawn; sample++)
            draw_line(x_of(sample - 1), y_of(shown, sample - 1), x_of(sample), y_of(shown, sample), shown.line, 1, 2);
    }
}

// Gives the sample that it stands on.
int follow_cursor(velkarotech_object& unit) {
    const bool by_pad = unit.pointer.vk_pad_on();
    // Focus is compared by address, so it has to point into this same array, which
    // log_viewer_targets hands out. The place is kept as a share of the log, not as a sample, and
    // thus suits a log of any length.
    if (unit.pointer.focus() == &viewer_zones[0])
        unit._scrub = share(unit._scrub + (held(pad::right) - held(pad::left)) * 0.006 * frame.dt);
    if (ecu.log_count < 2) return 0;
    double place = by_pad ? unit._scrub : share((unit.pointer.at().x - plot.left) / plot.width());
    int sample = int(place * (ecu.log_count - 1));
    // Beside the plot the mouse still picks a sample for the time and the legend, but no cursor is
    // drawn.
    if (!by_pad && !plot.contains(unit.pointer.at())) return sample;
    draw_line(x_of(sample), plot.top, x_of(sample), plot.bottom, white, 0.6);
    for (std::size_t each = 0; each < std::size(channels); each++)
        if (unit.log_ch_enabled[each]) fill_circle(x_of(sample), y_of(channels[each], sample), 4, channels[each].line);
    return sample;
}

// The curves have been drawn by now, so a channel switched here changes them in the next frame.
void legend(velkarotech_object& unit, int sample) {
    for (int each = 0; each < int(std::size(channels)); each++) {
        const channel& shown = channels[each];
        const box item = legend_item(each);
        if (unit.pointer.clicks(item)) unit.log_ch_enabled[each] = !unit.log_ch_enabled[each];
        double alpha = unit.log_ch_enabled[each] ? 1 : 0.3, y = item.middle().y;
        light_up(unit, item, 0.1);
        fill_box(box::around(item.left + 16, y, 14, 14), shown.line, alpha, 3);
        fmt::memory_buffer text;
        // The precision comes from the row: MAP with two decimals reads "MAP: 1.25 bar". Without
        // samples the figure is 0, so that nothing left in the array from before is shown.
        fmt::format_to(fmt::appender{text}, "{}: {:.{}f}{}", shown.name,
                       ecu.log_count ? (ecu.*shown.samples)[sample] : 0, shown.decimals, shown.measure);
        write_lcd({item.left + 30, y}, {text.data(), text.size()}, 0.68, white, {.h = halign::left, .alpha = alpha});
    }
}

}  // namespace

// Meant to be called once a frame, since it adds frame.dt each time and takes one sample at most.
void record_log() {
    // The brightness falls from 1 to 0 and rises again in about 667 ms, 2 divided by 0.003. It
    // moves on whether or not a log is being taken.
    ecu.alpharec = std::abs(std::fmod(now_ms() * 0.003, 2) - 1);
    if (!ecu.rec) return;
    ecu.log_elapsed += frame.dt / 60;
    if (ecu.log_elapsed < log_rate - tolerance) return;
    // The rest is carried over instead of being cleared, so frames that overshoot do not make the
    // samples drift apart.
    ecu.log_elapsed -= log_rate;
    // A full log ends the recording before anything is written, which keeps the index below
    // log_max_samples.
    ecu.rec = ecu.log_count < log_max_samples;
    if (!ecu.rec) return;
    for (auto& each : channels) (ecu.*each.samples)[ecu.log_count] = driving.*each.source;
    // One count serves all the channels, so it rises after the whole row of values is in.
    ecu.log_count++;
}

targets logger_targets() { return logger_zones; }
targets log_viewer_targets() { return viewer_zones; }

void logger_page(velkarotech_object& unit) {
    draw_sheet("Datalogger", lcd::purple);
    draw_logger_box(unit, record_box, ecu.rec, ecu.rec ? stop_label() : start_label());
    draw_logger_box(unit, view_box, 2, view_label());
    constexpr box memory{record_box.left, 90, view_box.right, 98};
    fill_box(memory, lcd::slate);
    // The width is multiplied first and makes the sum a double; dividing the two counts first
    // could lose the fraction.
    fill_box({memory.left, memory.top, memory.left + memory.width() * ecu.log_count / log_max_samples, memory.bottom},
             lcd::purple);

    if (unit.clicks_after_delay(record_box)) {
        ecu.rec = !ecu.rec;
        // A new recording drops the old one by setting the count to 0, and closes the unit.
        // Stopping leaves both the samples and the page.
        if (ecu.rec) ecu.menuvk = unit_page::closed, ecu.log_count = 0, ecu.log_elapsed = 0;
        beep();
    }
    if (unit.pointer.clicks(view_box)) unit.open(unit_page::log_viewer), unit.log_reveal = 0, beep();
    if (footer_pressed(unit)) unit.open(unit_page::menu);
}

void log_viewer_page(velkarotech_object& unit) {
    const double seconds = ecu.log_count * log_rate;
    // From 0 to 1 takes about 29 units of frame.dt, half a second.
    unit.log_reveal = approach(unit.log_reveal, 1, 0.035 * frame.dt);
    draw_sprite("spr_vk_laptop", 0, 0, 36, {.xscale = 1.21, .yscale = 1.21});
    draw_grid(seconds);
    draw_curves(unit);
    // The cursor goes over the curves, and the sample it gives feeds both the time above and the
    // legend below.
    int sample = follow_cursor(unit);
    write_lcd({plot.left, plot.top - 16},
              fmt::format("{}s / {}s", number_text(sample * log_rate), number_text(seconds)), 0.7, white,
              {.h = halign::left});
    legend(unit, sample);
    draw_sprite("spr_vk_confirm", 0, 325, 225, {.xscale = 1.05, .yscale = 1.15});
    light_up(unit, log_back_button);
    if (unit.pointer.clicks(log_back_button)) unit.open(unit_page::logger), beep();
}

}  // namespace tavrelo
