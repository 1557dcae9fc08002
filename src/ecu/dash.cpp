/*
 * Turns the stored record of the car and its live state in driving into a panel of cells, bars and
 * lamps. The unit's page and the driver's dash both fill a dash_reading with what differs between
 * them and hand it to draw_instruments, so a change to a cell shows in both. Each eases the engine
 * speed for the bar in a variable that must last from frame to frame. Positions are those of the
 * unit's screen; the driver's dash shrinks them with a drawn_at that stays in force while its
 * warnings and stop button are drawn.
 */
#include "ecu/dash.h"

#include <fmt/format.h>

#include <cmath>

#include "car/physics.h"
#include "ecu/controls.h"
#include "ecu/state.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/menu_input.h"
#include "player/display.h"
#include "player/state.h"

namespace tavrelo {

namespace {

constexpr sprite spr_vk_bar = "spr_vk_bar";
constexpr point rev_bar{-212, -80};  // its upper left corner
constexpr text8 service{"REVISÃO NECESSÁRIA",  "INSPEC REQUIRED", "REVISIÓN NECESARIA", "REVISIONE NECESSARIA",
                        "RÉVISION NÉCESSAIRE", "需要检修",        "НУЖНО ТО",           "点検が必要"};

constexpr text8 ignition{"IGNIÇÃO", "IGNITION", "ENCENDIDO", "ACCENSIONE", "ALLUMAGE", "点火", "ЗАЖИГАНИЕ", "点火"};

// In what the page and the driver's dash differ.
struct dash_reading {
    double rpm;  // of the bar
    double speed;
    color fuel = white;
    double least_nitrous = 0;  // that has a bar
};

std::string whole(double value) { return number_text(std::floor(value)); }

// The bar is full 100 rpm below the limit: with a limit of 8100, 4000 rpm lights half its width.
// It follows the eased speed, while the figure beside it shows the true one.
void draw_revs(const CarData& record, double rpm) {
    double lit = std::floor(share(rpm / (rev_limit(record) - 100)) * spr_vk_bar.width());
    draw_sprite("spr_vk_bar2", 0, rev_bar.x, rev_bar.y);
    if (lit > 0) draw_sprite_part(spr_vk_bar, 0, 0, 0, lit, spr_vk_bar.height(), rev_bar.x, rev_bar.y);
    write_lcd({-112, -62}, whole(driving.rpm), 1.8, driving.rpm > driving.max_rpm ? gold : white,
              {.face = &LM, .h = halign::right, .width = 98});
    write_lcd({-106, -68}, "RPM", 0.8, coral, {.face = &LM, .h = halign::left});
}

void draw_cell(const box& area, const char* label, std::string_view value, color fill = white) {
    fill_box(area, lcd::panel, 1, 5);
    write_lcd({area.left + 7, area.top + 13}, label, 0.82, coral,
              {.face = &LM, .h = halign::left, .width = area.width() - 12});
    write_lcd({area.right - 9, area.bottom - 22}, value, 1.65, fill,
              {.face = &LM, .h = halign::right, .width = area.width() - 16});
}

void draw_speed(const box& area, double speed) {
    fill_box(area, lcd::panel, 1, 5);
    const lettering digits{.face = &Digital, .h = halign::right, .width = 150};
    // The faint 888 lies beneath the figures like the unlit segments of a display, so both must
    // keep the same place, scale and lettering.
    write_lcd({area.right - 54, area.middle().y}, "888", 2.6, mix(lcd::panel, white, 0.05), digits);
    // Three places are filled with zeros, so 7 reads 007. Adding 0.0 turns a negative zero into a
    // plain one, which would otherwise print its sign.
    write_lcd({area.right - 54, area.middle().y}, fmt::format("{:03.0f}", speed + 0.0), 2.6, white, digits);
    write_lcd({area.right - 27, area.bottom - 16}, speed_unit(), 0.9, coral, {.face = &LM});
}

// Left is in percent: 50 ends the blue at x -1, halfway between -212 and 210.
void draw_bottle(double left) {
    constexpr box bar{-212, 148, 210, 158};
    fill_box(bar, lcd::slate, 1, 4);
    fill_box({bar.left, bar.top, lerp(bar.left, bar.right, share(left / 100)), bar.bottom}, lcd::blue, 1, 4);
}

// While the fuel is cut, injection and ignition read 0 whatever driving holds. A car with a
// carburettor has no injection figure and gets a dash.
void draw_instruments(const CarData& record, const dash_reading& now) {
    const bool cut = fuel_is_cut(record);
    draw_revs(record, now.rpm);
    draw_cell({-212, -3, -110, 65}, "MAP", number_text(driving.turbo_pressure));
    draw_cell({-104, -3, -4, 65}, "GEAR", fmt::format("{}{}", record.at == 1 ? "" : "MT ", shown_gear(record)),
              lcd::yellow);
    draw_speed({2, -3, 210, 65}, now.speed);
    draw_cell({-212, 70, -110, 137}, "TEMP", whole(driving.temp));
    draw_cell({-104, 70, -4, 137}, "GAS", whole(record.fuel_capacity), now.fuel);
    draw_cell({2, 70, 103, 137}, "% I", record.carburador > 0 ? "-" : number_text(cut ? 0 : driving.injecao));
    draw_cell({109, 70, 210, 137}, ignition(), fmt::format("{:.1f}", cut ? 0 : driving.ignicao));
    if (record.nitro != 0 && record.nitro_capacity > now.least_nitrous) draw_bottle(record.nitro_capacity);
    // An image picked at random in each frame makes the lamp flicker. It comes last because it
    // lies over the cells.
    if (record.shiftlight == 1 && time_to_shift() && driving.kmh > 5)
        draw_sprite("spr_vk_shift", random_int(0, 1), 0, 40, {.xscale = 1.1, .yscale = 1.1});
}

// The pulse is made in record_log, which has to run for the lamp to blink.
void draw_recording() {
    fill_circle(-56, -70, 6, lcd::red, ecu.alpharec);
    write_lcd({-46, -70}, "REC", 0.7, lcd::red, {.face = &LM, .h = halign::left, .alpha = ecu.alpharec});
}

// Over the fuel.
void stop_button() {
    // This is the very box of the GAS cell, so it must be drawn after the instruments. The pointer
    // is taken through drawn_pointer because the dash is drawn smaller than the zone is written.
    constexpr box zone{-104, 70, -4, 137};
    fill_box(zone, zone.contains(drawn_pointer()) ? gold : lcd::red, 1, 8);
    write_lcd(zone.middle(), "STOP\nREC (R)", 1.05, white, {.face = &LM});
    if (take_click(zone)) ecu.rec = false, beep();
}

}  // namespace

bool fuel_is_cut(const CarData& record) { return record.cut_off == 1 && !driving.key_up; }
const char* service_warning() { return service(); }

void draw_unit_body() { draw_sprite("spr_velkarotech", 0, 0, 40, {.xscale = 1.1, .yscale = 1.1}); }

// Its ring of lights runs from rich to lean.
void draw_wideband(point at, double scale, const CarData& record) {
    drawn_at gauge{at.x, at.y, scale};
    draw_sprite("spr_vk_wideband", 0, 0, 0);
    // A carburettor shows the air-fuel ratio and no ring. With injection the figure is lambda, or
    // HIGH while the fuel is cut.
    const bool injected = record.carburador <= 0, cut = injected && fuel_is_cut(record);
    write_lcd({0, -2}, cut ? "HIGH" : number_text(injected ? driving.lambda : driving.afr), 2.35, white,
              {.face = &Digital, .width = 136});
    if (!injected || !driving.engine) return;
    constexpr int lights = 19;
    // Lambda 0.6 is light 0 and 1.2 is light 18. At 0.9 the share is 0.5, which gives light 9, an
    // angle of 90 degrees and the point (0, -92), the top of the ring. A cut goes to the last
    // light, on the right.
    double light = std::round((cut ? 1 : share((driving.lambda - 0.6) / 0.6)) * (lights - 1));
    double angle = radians(180 - light * 180 / (lights - 1));
    point lit{92 * std::cos(angle), -92 * std::sin(angle)};
    fill_circle(lit.x, lit.y, 11, white, 0.3);
    fill_circle(lit.x, lit.y, 6.5, white);
}

void draw_dash_page(const CarData& record, double& rpm_lerpiado) {
    // Half of the gap closes in each call: from 1000 towards 3000 it goes to 2000, then 2500.
    rpm_lerpiado = lerp(rpm_lerpiado, driving.rpm, 0.5);
    draw_instruments(
        record, {.rpm = rpm_lerpiado, .speed = round_half_up(std::abs(driving.kmh) * (frontend.mph ? 0.621371 : 1))});
    if (ecu.rec) draw_recording();
}

// It leaves all figures free: the tuner needs them now.
void draw_dash_alert() {
    // The strip covers the nitrous bar, which lies between 148 and 158, so it has to come after
    // the instruments.
    fill_box({-212, 140, 210, 167}, lcd::red, 1, 5);
    draw_sprite("spr_exclamation", 0, -195, 153, {.xscale = 0.5, .yscale = 0.5});
    write_lcd({-178, 153}, alert_label(), 1.05, lcd::yellow, {.face = &LM, .h = halign::left});
    write_lcd({52, 153}, driving.vk_name, 1.1, white, {.face = &LM, .width = 300});
}

void driving_dash::draw(const CarData& record, bool in_story) {
    rpm_lerpiado = lerp(rpm_lerpiado, driving.rpm, 0.5);
    // With this second step only a tenth of the gap is left after one frame, 0.5 times 0.2.
    if (driving._maquina_rpm) rpm_lerpiado = lerp(rpm_lerpiado, driving.rpm, 0.8);
    // The gauge has a place and scale of its own, so it is drawn before the drawn_at below takes
    // effect.
    draw_wideband({826, 662}, 0.42, record);
    drawn_at at_the_bottom{630, 612, 0.55};
    draw_unit_body();
    // A weak pump outranks low fuel in the colour of the GAS figure, and is not looked at in the
    // story.
    draw_instruments(record, {.rpm = rpm_lerpiado,
                              .speed = std::max(0.0, std::floor(shown_speed())),
                              .fuel = !in_story && pump_too_weak(record) ? gold
                                      : record.fuel_capacity < 10        ? lcd::red
                                                                         : white,
                              .least_nitrous = 15});
    if (in_story) return;
    // Off the throttle only the service warning gets through; on it, any name in vk_name does.
    // Launch control and the two-step silence both.
    bool matters = driving.key_up || driving.vk_name == service();
    if (record.avisos == 1 && matters && driving.vk_warn > 0 && !driving.launchcontrol && !driving.two_step)
        draw_dash_alert();
    if (ecu.rec) draw_recording(), stop_button();
}

}  // namespace tavrelo
