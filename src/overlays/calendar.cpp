// The month on the garage wall: races that the player has registered for, the rent, and what the shops will bring.
#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <vector>

#include "catalogue/labels.h"
#include "engine/input.h"
#include "engine/log.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/screens.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "garage/state.h"
#include "parts/state.h"
#include "world/championships.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

// Draws the 28 days of the current season as a grid and, for the day that the player picks, boxes
// with its races, rent and parcels. day_notes gathers these from the championships, the rent
// weekday and parts.orders, and serves both the small marks in the cells and the large boxes. step
// only moves the fade towards hub.calendar. draw takes the input, and takes it only once the sheet
// is fully open: the day is picked first, then the cells are drawn, then the boxes over them.
// Closing sets hub.calendar to 0, and the fade runs back from there.
constexpr text8 year_label{"Ano: ", "Year: ", "Año: ", "Anno: ", "Année : ", "年份：", "Год: ", "年数："};
// Each of these tables holds its texts by position: Portuguese, English, Spanish, Italian, French,
// Chinese, Russian, Japanese. A text in another place would show up in the wrong language.
constexpr text8 prize{"Prêmio", "Prize", "Premio", "Premio", "Récompense", "奖金", "Приз", "賞金"};
constexpr text8 registered{"Inscrito", "Registered", "Inscrito",    "Iscritto",
                           "Inscrit",  "已报名",     "Вы записаны", "エントリー済み"};
constexpr text8 weekly_rent{"Aluguel Semanal",     "Weekly Rent", "Alquiler Semanal", "Affitto Settimanale",
                            "Loyer de la Semaine", "每周租金",    "Аренда за неделю", "今週の家賃"};
constexpr text8 paid_by_itself{"Pagamento automático neste dia", "Automatic payment on this day",
                               "Pago automático este día",       "Pagamento automatico in questo giorno",
                               "Paiement automatique ce jour",   "当天自动支付",
                               "Спишется в этот день",           "この日に自動引き落とし"};
constexpr text8 order_number{"Pedido #",   "Order #", "Pedido #", "Ordine #",
                             "Commande #", "订单 #",  "Заказ #",  "注文 #"};
constexpr text8 on_the_way{"A caminho...", "On the way...", "En camino...", "In arrivo...",
                           "En route...",  "配送中…",       "В пути...",    "配送中…"};
constexpr text8 arrived{"Chegou!", "Arrived!", "¡Llegó!", "Arrivato!", "Arrivée !", "已送达！", "Прибыл!", "到着！"};

constexpr text8 items{"item(s)", "item(s)", "artículo(s)", "articolo/i", "article(s)", "件", "шт.", "個"};

// The days fill four rows of seven. The same 28 is the length of a season in arrival_day, so it
// can't be changed for the grid alone.
constexpr int days = 28, columns = 7, rent_weekday = 2;
constexpr double size = 1.6;  // at which the picture and its cells are shown

constexpr point middle{640, 360};

// Cells are laid out in the picture's own units around its middle and then enlarged. A row is 7 *
// 45 + 6 * 2 = 327 wide, so it begins at -163.5. Day 9 is in column 1 of row 1, at left -116.5 and
// top -16, which gives 453.6 and 334.4 on the canvas. Days count from 1, hence the day - 1.
box place_of(int day) {
    constexpr double width = 45, height = 36, gap = 2;
    double left = -163.5 + (day - 1) % columns * (width + gap), top = -54 + (day - 1) / columns * (height + gap);
    return {middle.x + left * size, middle.y + top * size, middle.x + (left + width) * size,
            middle.y + (top + height) * size};
}

// Only the next race of a championship counts, today included, and only while the player is
// entered. With the race on weekday 1 and today on weekday 5, (1 - 5 + 7) % 7 puts it three days
// ahead; the 7 keeps the remainder from going negative. A race past day 28 matches no cell.
bool is_race_day(const championship& race, int day) {
    int next = world.day + (race.weekday - weekday(world.day) + 7) % 7;
    return day == next && world.*race.registration == camp_entered;
}

// The day of this season on which an order arrives, 0 when that is in another one.
int arrival_day(const DeliveryOrder& order) {
    // Arrival times are in seconds, counted so that year 1, season 1 begins after 4 * 28 = 112
    // days. A parcel due at 117.9 days is floored to 117 and lands on day 5.
    double season_began = (world.year * 4 + world.state - 1) * days;
    double day = std::floor(order.arrival_time / 86400) - season_began;
    return day >= 1 && day <= days ? int(day) : 0;
}

// What a day brings.
struct day_notes {
    // The pointers lead into the championships and parts.orders themselves, so notes are made
    // afresh whenever they are drawn and must not be kept while orders come and go.
    std::vector<const championship*> races;
    bool rent = false;
    std::vector<const DeliveryOrder*> orders;

    // No rent is noted for an anonymous player, whatever the weekday.
    explicit day_notes(int day) : rent{weekday(day) == rent_weekday && !frontend.anony} {
        for (auto& race : championships)
            if (is_race_day(race, day)) races.push_back(&race);
        for (auto& order : parts.orders)
            if (arrival_day(order) == day) orders.push_back(&order);
    }
};

// A box with lines about one kind of thing, beside the day.
class note_box {
  public:
    // The frame is drawn at once, before any line is written, so the caller must work out the full
    // height beforehand.
    note_box(double x, double y, double width, double height, color border) : x_{x + 20}, y_{y}, width_{width} {
        box area{x, y, x + width, y + height};
        fill_box(area, black, 0.85, 8);
        draw_box(area, border, 1, 2, 8);
    }
    void write(std::string_view text, color fill, double scale = 1) {
        // The pen moves down before it writes, so the first line is centred on 24 below the top,
        // not on the edge.
        y_ += 24;
        draw_text_outline_transformed(x_, y_, text, black, fill, 1, scale, scale,
                                      {.h = halign::left, .width = width_ - 40});
    }
    void leave_room(double height) { y_ += height; }

  private:
    double x_, y_, width_;
};

constexpr double gap = 20, races_width = 350, rent_width = 330, orders_width = 320;

double width_of(const day_notes& notes) {
    // Each kind that is present adds its width and one gap; an absent one multiplies to 0. Races
    // and rent take 370 + 350 = 720. The gap after the last box keeps it off the edge of the
    // screen.
    return !notes.races.empty() * (races_width + gap) + notes.rent * (rent_width + gap) +
           !notes.orders.empty() * (orders_width + gap);
}

void draw_races(const day_notes& notes, double x, double y) {
    // A race takes four lines of 24 and a space of 4, which makes the 100 here. Another line needs
    // the same change in draw_notes.
    note_box box{x, y, races_width, 20 + 100.0 * double(notes.races.size()), amber};
    for (auto* race : notes.races) {
        box.write(in_one_line(race->name_in_calendar), white);
        box.write(race->code, amber);
        box.write(labelled(prize(), dollars(race->prize)), mint);
        box.write(registered(), mint, 0.8);
        box.leave_room(4);
    }
}

void draw_rent(double x, double y) {
    note_box box{x, y, rent_width, 80, mint};
    box.leave_room(4);
    box.write(weekly_rent(), white);
    box.write(paid_by_itself(), faded, 0.8);
}

void draw_orders(const day_notes& notes, double x, double y) {
    // An order takes two lines of 24 and a space of 7, so 55; the 30 covers the 6 above the first
    // and the margin below. draw_notes repeats this sum.
    note_box box{x, y, orders_width, 30 + 55.0 * double(notes.orders.size()), cian};
    box.leave_room(6);
    for (auto* order : notes.orders) {
        bool here = order->status == DeliveryOrder::arrived;
        box.write(fmt::format("{}{}", order_number(), order->order_id), white);
        box.write(fmt::format("{} - {} {}", here ? arrived() : on_the_way(), order->items.size(), items()),
                  here ? mint : amber, 0.9);
        box.leave_room(7);
    }
}

// Side by side, as near to the place as the screen lets them.
void draw_notes(const day_notes& notes, point at) {
    // The tallest box decides for all, so that they share one top edge. The place is only ever
    // moved left or up, when the boxes would run over the right or the bottom.
    double height = std::max({20 + 100.0 * double(notes.races.size()), 80.0, 30 + 55.0 * double(notes.orders.size())});
    double x = std::min(at.x, canvas_width - width_of(notes)), y = std::min(at.y, canvas_height - height - gap);
    // The comma keeps the step to the right inside the condition: a kind without notes leaves no
    // hole.
    if (!notes.races.empty()) draw_races(notes, x, y), x += races_width + gap;
    if (notes.rent) draw_rent(x, y), x += rent_width + gap;
    if (!notes.orders.empty()) draw_orders(notes, x, y);
}

struct calendar_panel : world_part {
    double shown = 0;  // 0..1
    int chosen = 0;    // day that the player looks at, 0 none

    void step() override {
        // The choice is forgotten only when the sheet is quite gone, so the boxes of the last
        // visit don't come back at the next opening.
        if (shown == 0) chosen = 0;
        shown = approach(shown, hub.calendar, 0.1 * frame.dt);
    }

    void draw() override {
        if (shown == 0) return;
        fill_box(whole_canvas, black, 0.5 * shown);
        // The picture grows from 1.12 to 1.6 while it fades in.
        double grown = size * lerp(0.7, 1, shown);
        draw_sprite("spr_calendar", world.state - 1, middle.x, middle.y,
                    {.xscale = grown, .yscale = grown, .alpha = shown});
        // The cells are placed for the full size only, so nothing is written on them or taken from
        // the player until the picture has stopped growing.
        if (shown < 1) return;
        lettering dated{.width = 200};
        draw_text_outline_transformed(middle.x - 170, middle.y + 117 * size, State(), black, white, 2, 1.2, 1.2, dated);
        draw_text_outline_transformed(middle.x + 170, middle.y + 117 * size,
                                      fmt::format("{}{}", year_label(), world.year), black, white, 2, 1.2, 1.2, dated);
        choose_day();
        if (world.dev) let_developers_set_the_day();
        for (int day = 1; day <= days; day++) draw_day(day);
        if (chosen) {
            box cell = place_of(chosen);
            draw_notes(day_notes{chosen}, {cell.middle().x + gap, cell.bottom + 5});
        }
        if (icon_button("spr_house", 1230, 40, {.xscale = 0.5, .yscale = 0.5}) || take_back()) hub.calendar = 0;
    }

    // The pointer looks at the day that it is on; keys go from day to day, beginning with today.
    void choose_day() {
        int steps = take_right() - take_left() + columns * (take_down() - take_up());
        // The first key only picks today. After that the days wrap around: up from day 3 is (2 - 7
        // + 28) % 28 + 1 = 24. Steps can reach -8, and adding 28 keeps the remainder positive.
        if (steps) chosen = chosen ? (chosen - 1 + steps + days) % days + 1 : world.day;
        // Dropping the choice first lets the boxes vanish when the pointer leaves the cells.
        if (frame.pointer_moved) chosen = 0;
        for (int day = 1; day <= days; day++)
            if (points_at(place_of(day))) chosen = day;
    }

    static void let_developers_set_the_day() {
        draw_text_outline(middle.x, canvas_height - 20, "[MODO DEV] Clique em um dia para alterá-lo", black, amber, 2,
                          {.face = &Montserrat_Italic});
        for (int day = 1; day <= days; day++) {
            if (!take_click(place_of(day))) continue;
            world.day = day;
            log_info("Dia alterado para: {}", day);
        }
    }

    void draw_day(int day) const {
        box cell = place_of(day);
        if (day == world.day) fill_box(cell, red, 0.35);
        if (day == chosen) fill_box(cell, black, 0.2);
        day_notes notes{day};
        double x = cell.right - 14, y = cell.bottom - 16;
        // Marks go from right to left, 22 apart, and close up when a kind is missing. Three still
        // fit: the last is centred 58 from the right of a cell 72 wide, 14 from its left edge.
        auto mark = [&](sprite icon, color tint = white) {
            draw_sprite(icon, 0, x, y, {.tint = tint});
            x -= 22;
        };
        if (!notes.races.empty()) mark("spr_calendar_star", amber);
        if (notes.rent) mark("spr_calendar_money");
        if (!notes.orders.empty()) mark("spr_calendar_parcel");
    }
};
const world_part_kind<calendar_panel> kind{turn::calendar};
const screen_flag is_open{hub.calendar, holds::everything};

}  // namespace

}  // namespace tavrelo
