/*
 * Draws what follows a race and turns the player's presses into a change of room. Each frame draw
 * lets appear ease the shared offset _phone_y towards 0, and until driving.phone is set nothing
 * but the flash at the line is shown. After that the look is fetched anew from the kind of race,
 * and its flags decide which parts are drawn. The same _phone_y shifts phone, banner, times and
 * buttons, so that they arrive together, and it also tells draw_ways when the time for reading may
 * begin. offer is the path without a judge: it fills look_ with ways alone and goes straight to
 * draw_ways, so appear has to be called beside it.
 */
#include "race/result_screen.h"

#include <fmt/format.h>

#include <algorithm>

#include "ai/ia_car.h"
#include "car/physics.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/transition.h"
#include "frame/words.h"
#include "overlays/state.h"
#include "parts/part_levels.h"
#include "player/state.h"
#include "race/distances.h"
#include "race/judge.h"
#include "race/phone.h"
#include "race/prizes.h"
#include "save/bindings.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr text8 over_distance{"Desempenho em {}m",   "Performance in {}m", "Rendimiento en {}m", "Prestazioni sui {}m",
                              "Performance sur {}m", "{}m 成绩",           "Результат на {}m",   "{}mの記録"};
constexpr text8 yours{"Seu desempenho:",     "Your performance:", "Tu rendimiento:", "Le tue prestazioni:",
                      "Votre performance :", "你的成绩：",        "Ваш результат:",  "記録："};
constexpr text8 retry{"REINICIAR", "RETRY", "REPETIR", "RIPROVA", "REJOUER", "再来一次", "ЕЩЁ РАЗ", "リトライ"};
constexpr text8 garage{"GARAGEM", "GARAGE", "GARAJE", "GARAGE", "GARAGE", "车库", "ГАРАЖ", "ガレージ"};
constexpr text8 opponents_car{"CARRO OPONENTE",  "OPPONENT CAR", "COCHE RIVAL",      "AUTO AVVERSARIA",
                              "VOITURE ADVERSE", "对手的车",     "МАШИНА СОПЕРНИКА", "相手の車"};
constexpr text8 congratulations{"PARABÉNS!",       "CONGRATULATIONS!", "¡FELICIDADES!", "COMPLIMENTI!",
                                "FÉLICITATIONS !", "恭喜！",           "ПОЗДРАВЛЯЕМ!",  "おめでとう！"};
constexpr text8 repeat_set_up{"REPETIR\nCONFIG CORRIDA", "REPEAT\nRACE SETUP",      "REPETIR\nCONFIG. CARRERA",
                              "RIPETI\nCONFIG. GARA",    "REPRENDRE\nLES RÉGLAGES", "沿用\n比赛设置",
                              "ПОВТОРИТЬ\nУСЛОВИЯ",      "同じ設定で\nもう一度"};
constexpr text8 start_behind{"VEÍCULO P/\nTRÁS (BURNOUT)", "VEHICLE BACK\n(BURNOUT)",   "COCHE ATRÁS\n(QUEMAR RUEDA)",
                             "AUTO INDIETRO\n(BURNOUT)",   "EN RETRAIT\n(BURN)",        "靠后起步\n（烧胎）",
                             "ОТКАТИТЬ НАЗАД\n(БЁРНАУТ)",  "後方から\n（バーンアウト）"};

constexpr point phone_place{205, 362};
constexpr double times_x = 680, side_x = 1120;

color mood() { return race.lose ? coral : amber; }

void draw_plate(const box& area) {
    fill_box(area, night, 0.92, 15);
    draw_box(area, mood(), 1, 2, 15);
}

// The column is built from the times that exist, so its length differs from car to car and
// draw_times has to measure it. With all false the 60 ft, 330 ft, 100 to 200 and 0 to 400 lines
// are left out.
std::vector<std::string> lines_of(const run_times& times, bool all) {
    std::vector<std::string> lines;
    // A time of 0 means that it was not taken, as in the split markers, and such a line is dropped
    // rather than shown as zero.
    auto line = [&](const char* what, double time, bool shown = true) {
        if (shown && time != 0) lines.push_back(what + Timer(time));
    };
    line("60' ft: ", times._60pes, all);
    line("330' ft: ", times._330pes, all);
    line("0 a 100: ", times._0a[0]);
    line("0 a 200: ", times._0a[1]);
    line("100 a 200: ", times._100a200, all && times._100a200_register);
    line("0 a 300: ", times._0a[2]);
    line("0 a 400: ", times._0a[3], all);
    line("REACT: ", times._react);
    // The finish carries its speed as the label, cut to whole km/h: 187.9 is shown as 187. The
    // test is on the speed, so a run with _kmh still 0 has no finish line in the list.
    if (times._kmh != 0) lines.push_back(fmt::format("{} a: {}", Timer(times._tempo), int(times._kmh)));
    return lines;
}

// The notices are put together anew each frame, from the amounts the judge holds; slide is added
// to y, so at 400 the phone lies at 762 and at 0 at its place, 362.
void draw_phone(const judge& director, const result_look& look, double slide) {
    lock_screen phone{{phone_place.x, phone_place.y + slide}};
    if (!look.bank_partner.empty() && race.lose) phone.money_sent(look.bank_partner, director._phone_money);
    if (!look.bank_partner.empty() && !race.lose) phone.money_received(look.bank_partner, director._phone_money);
    // The last argument is true for a golden look and also when race.bloom is 0, so either one is
    // enough.
    phone.followers(!race.lose, director._phone_moral, look.golden || !race.bloom);
    // The sponsor's notice does not depend on bank_partner or on the outcome: it can stand beside
    // the bank's or without it.
    if (world.patro_verify == 1 && director.patro_ganho > 0)
        phone.money_received(sponsors_firm(), director.patro_ganho);
}

void draw_banner(const result_look& look, double slide) {
    box area = box::around(times_x, 645 + slide, 560, 100);
    draw_plate(area);
    // Frame 0 is a trophy too, hence the test against -1 and not for truth. The trophy is centred
    // 60 px from the right edge, and the text loses 100 px there: the plate runs from 400 to 960,
    // the trophy stands at 900 and the text has to end before 860.
    if (look.trophy >= 0) {
        draw_sprite("spr_trophys", look.trophy, area.right - 60, area.middle().y, {.xscale = 0.4, .yscale = 0.4});
        area.right -= 100;
    }
    draw_text_in(area.grown(-12), look.banner + "\n" + congratulations(), amber, 0.65,
                 {.face = &by_language(Montserrat_Italic2)});
}

}  // namespace

// Its destination is the room the player is in, read when the way is made; entering it again is
// the retry.
way_on way_to_retry() { return {"spr_menu_retry", 1, retry(), room_name(), "snd_buzina"}; }
way_on way_to_garage() { return {"spr_menu_house", 0.65, garage(), "Garage"_room, "snd_car_door"}; }
// Ways are told apart by their label, so this compares with the retry word of the language in use.
// A way to the same room under another label does not count.
bool result_look::offers_retry() const { return std::ranges::count(ways, retry(), &way_on::label); }
std::string performance_over_distance() { return fmt::format(fmt::runtime(over_distance()), distance_now().metres); }
std::string your_performance() { return yours(); }

// To be called once a frame, before anything that reads _phone_y. The flash fades whether or not
// the phone has come; the false return keeps the callers from drawing the rest.
bool result_screen::appear() {
    glide(_feedback_finish_line, 0, 0.075);
    if (_feedback_finish_line > 0.01) fill_box(whole_canvas, race.lose ? red : rgb(0, 128, 0), _feedback_finish_line);
    if (!driving.phone) return false;
    // _alpha_phone is exactly 0 only until the glide below first raises it, so this runs once, on
    // the first frame of the phone. Placed after the glide it would not run at all.
    if (_alpha_phone == 0) interrupt_presses();
    glide(_phone_y, 0, 0.15);
    glide(_alpha_phone, 0.5, 0.075);
    // std::exchange stands last so that the flag is set only when the sound is really due: after a
    // loss, once the slide has gone from 400 to below 300. Put first, it would use up the flag on
    // the first frame and the sound would not be heard.
    if (race.lose && _phone_y < 300 && !std::exchange(_tocou_lose, true)) play_audio("snd_lose");

    fill_box(whole_canvas, black, _alpha_phone);
    return true;
}

// Replaces the whole look, so the rest keeps its defaults and there is no button for the rival's
// car. ways must not be empty: draw_ways clamps to buttons - 1 and indexes the list.
void result_screen::offer(std::vector<way_on> ways, point middle) {
    look_ = {.ways = std::move(ways)};
    draw_ways(middle);
}

void result_screen::draw(const judge& director) {
    if (!appear()) return;
    // Fetched before any part is drawn, since all of them read look_, and draw_times and draw_ways
    // dereference it without asking.
    look_ = director.kind->result(director);
    if (look_->phone) draw_phone(director, *look_, _phone_y);
    if (!look_->banner.empty()) draw_banner(*look_, _phone_y);
    draw_times(director);
    if (look_->rivals_car) draw_rivals_car();
    if (look_->balance) draw_balance({1262, 704});
    if (look_->next_race_options) draw_options();
    // The banner's plate covers y 595 to 695. Buttons are 135 high, so at 596 they would reach
    // down to 663 and into it; with a banner they move up to 490 and end at 557.
    if (!look_->ways.empty()) draw_ways({times_x, look_->banner.empty() ? 596. : 490.});
}

// Side by side. The rival's may still come in.
void result_screen::draw_times(const judge& director) const {
    const struct {
        std::string name;
        color fill;
        std::vector<std::string> lines;
    } columns[] = {
        {(look_->driver.empty() ? frontend.user : look_->driver) + ":", mint, lines_of(director.own, look_->all_times)},
        {look_->rival_heading, coral, lines_of(director.rival, look_->all_times)},
    };
    constexpr double row = 30, width = 260;
    // The longer column sets the height for both. Five lines give 104 + 5 * 30 = 254: the name is
    // at 76, the last line at 226, and 28 px are left below it.
    double height = 104 + row * double(std::max(columns[0].lines.size(), columns[1].lines.size()));
    // Here the offset is subtracted, so the times come down from above while phone and banner rise
    // from below.
    const box area = box::around(times_x, 220 - _phone_y, 2 * width + 30, height);
    draw_plate(area);
    draw_text_outline_transformed(times_x, area.top + 32, look_->heading, black, amber, 1, 0.7, 0.7,
                                  {.face = &by_language(Montserrat_Italic2), .width = 2 * width});
    draw_line(times_x, area.top + 62, times_x, area.bottom - 16, faded, 0.4, 2);
    // The first column is centred at 680 - 130 = 550 and the second, one width further, at 810.
    double x = times_x - width / 2;
    for (auto& column : columns) {
        double y = area.top + 76;
        draw_text_outline(x, y, column.name, black, column.fill, 1, {.width = width - 20});
        for (auto& line : column.lines) draw_text_outline(x, y += row, line, black, cream, 1, {.width = width - 20});
        x += width;
    }
}

// Handles the row of ways and the rival's button as one selection: sel_btn from 0 to ways - 1 is a
// way, and sel_btn equal to ways is the rival's car. Input is filtered first, then the selection
// moves, then the buttons are drawn, and a choice is acted on last.
void result_screen::draw_ways(point middle) {
    const int ways = int(look_->ways.size()), buttons = ways + look_->rivals_car;
    constexpr double legible = 40;  // px before they have arrived
    // Restarting it on each frame of the slide means that the time to read counts from the arrival
    // of the buttons, not from the end of the race.
    if (_phone_y > legible) _reading.restart();
    _hands_at_wheel = approach(_hands_at_wheel, 0, frame.dt);
    // The driver may still be holding the throttle. For the first 120 frames a driving control
    // that is pressed has its confirm, back and click taken here and thrown away, so this must
    // stay above every test for a choice.
    if (_hands_at_wheel > 0 && driving_control_pressed()) take_confirm(), take_back(), take(key::left_click);
    _reading.outlasts_presses();
    // Only a gamepad shows this wait on the buttons. The cap at press_guard::moment keeps the
    // clarity as it is for most of the countdown and lets it change over the last moment.
    const double pads_wait = last_device() == played_with::gamepad ? std::min(_hands_at_wheel, press_guard::moment) : 0;
    const double clear = std::min(_reading.clarity(), press_guard::clarity(pads_wait));
    // The selection stops at both ends instead of wrapping round. The sound belongs to the press,
    // so it is heard even where nothing moves.
    if (int step = take_right() - take_left()) {
        sel_btn = std::clamp(sel_btn + step, 0, buttons - 1);
        play_audio("snd_clock");
    }
    bool clicked = false;
    // Hovering only selects; a click selects and marks the choice, which is carried out after all
    // buttons have been drawn. A button without an icon returns before drawing but has already
    // taken its clicks.
    auto button = [&](int which, point at, sprite icon, double scale, std::string_view label) {
        const box area = box::around(at.x, at.y - _phone_y, 150, 135);
        if (points_at(area)) sel_btn = which;
        if (take_click(area)) sel_btn = which, clicked = true;
        if (world.dev) fill_box(area, blue, 0.3);
        if (!icon) return;
        draw_sprite(icon, sel_btn == which, at.x, at.y - _phone_y, {.xscale = scale, .yscale = scale, .alpha = clear});
        draw_text_outline(at.x, at.y - _phone_y + 66, label, black, sel_btn == which ? amber : white, 2,
                          {.alpha = clear, .width = which == ways ? 260. : 170.});
    };
    // Centres the row whatever its length: two ways stand 90 px to each side of the middle, three
    // at -180, 0 and 180.
    for (int each = 0; each < ways; each++) {
        const way_on& way = look_->ways[each];
        button(each, {middle.x + 180 * (each - (ways - 1) / 2.), middle.y}, way.icon, way.scale, way.label);
    }
    // While the list of parts is open the icon is empty, which hides the button but leaves its
    // area active, so that a click there closes the list again.
    if (look_->rivals_car)
        button(ways, {side_x, 200}, show_setup ? sprite{} : sprite{"spr_vehicles"}, 1.3, opponents_car());

    if (!(clicked || take_confirm() || take(pad::b))) return;
    // Has to come before the look-up below, as this index lies one beyond the last way.
    if (sel_btn == ways) return void(show_setup = !show_setup);
    const way_on& way = look_->ways[sel_btn];
    // Leaving would cost the stages that were won, so this opens the overlay's question and the
    // room stays as it is; before is not called and no sound is played.
    if (way.gives_up) return void(overlays.temcerteza = away_between_stages);
    if (way.before) way.before();
    change_room(way.destiny);
    play_audio(way.heard);
}

void result_screen::draw_rivals_car() {
    // Moved ahead of the early return, so that a closed list can slide out and an open one come
    // in. Past 540 of its 550 px it is not drawn.
    glide(_phone_y_show, show_setup ? 0 : 550, 0.15);
    const ia_car* rival = first<ia_car>();
    if (!rival || _phone_y_show > 540) return;
    std::vector<const char*> names;
    for (auto part : tuned_parts)
        if (*car_number(rival->car.build, part) != 0) names.push_back(GetNameParts(part, rival->car.build));

    constexpr double row = 24;
    // Text shrinks with the share of tuned parts, from 1 with none to 0.8 with all of them. The
    // extra row in the height is for the count, or the words for an original car, at the foot.
    const double scale = 1 - 0.2 * double(names.size()) / tuned_parts.size(),
                 height = 40 + row * double(names.size() + 1);
    // A short list is centred at 220; a tall one is pushed down so that its top stays 14 px from
    // the edge. A height of 472 gives 14 + 236 = 250 as the middle.
    const box area = box::around(side_x, std::max(220.0, 14 + height / 2) - _phone_y_show, 280, height);
    draw_plate(area);
    double y = area.top + 8;
    for (const char* name : names)
        draw_text_outline_transformed(side_x, y += row, name, black, cream, 1, scale, scale, {.width = 260});
    std::string last =
        names.empty() ? original_vehicle_label() : fmt::format("[{}/{}]", names.size(), tuned_parts.size());
    draw_text_outline(side_x, y + row, last, black, names.empty() ? mint : amber, 1, {.width = 260});
}

void result_screen::draw_options() {
    _alpha_btns = approach(_alpha_btns, 1, 0.05 * frame.dt);
    // on refers straight to the toggle in race, so a click changes what the next race will read
    // without any step of saving in between.
    auto option = [&](double y, int& on, std::string_view label, sprite icon, double xscale) {
        const box area = box::around(side_x, y, 280, 62);
        const bool lit = area.contains(canvas_pointer());
        fill_box(area, night, 0.85 * _alpha_btns, 14);
        // Swaps the icon before its size is worked out, since 44 px are divided by the width of
        // the icon really drawn. xscale goes back to 1 because the arrow comes mirrored and the
        // tick must not be.
        if (on) draw_box(area, mint, _alpha_btns, 2, 14), icon = "spr_verify2", xscale = 1;
        double size = 44 / icon.width();
        draw_sprite(icon, 0, area.left + 36, y,
                    {.xscale = size * xscale, .yscale = size, .tint = on ? mint : white, .alpha = _alpha_btns});
        draw_text_in({area.left + 70, area.top + 4, area.right - 10, area.bottom - 4}, label, lit || on ? cream : faded,
                     0.85, {.h = halign::left, .alpha = _alpha_btns});
        // The click is taken first and judged afterwards: one that comes while _reading waits is
        // used up and does nothing.
        if (take_click(area) && !_reading.waits()) on = !on;
    };
    option(535, race.race_config, repeat_set_up(), "spr_menu_retry", 1);
    option(607, race.race_burnout, start_behind(), "spr_arrow2", -1);
}

}  // namespace tavrelo
