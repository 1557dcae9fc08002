// The papers of a junk car: its price, what is fitted to it, and the purchase.
#include <fmt/format.h>

#include <algorithm>

#include "catalogue/car_value.h"
#include "catalogue/labels.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/panel.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/words.h"
#include "parts/engine_shop.h"
#include "parts/part_levels.h"
#include "places/junkyard/junk_car.h"
#include "places/junkyard/junkyard.h"
#include "save/cars.h"
#include "save/game_data.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr text8 no_engine{"Sem motor",   "No engine", "Sin motor",     "Senza motore",
                          "Sans moteur", "无发动机",  "Нет двигателя", "エンジンなし"};
// Name first, then price, in every language. The text is only parsed when it is shown, so a wrong
// placeholder in a translation would throw at run time, not fail the build.
constexpr text8 buy_it{"Comprar {}\npor {}?",   "Buy {}\nfor {}?",   "¿Comprar {}\npor {}?", "Acquistare {}\nper {}?",
                       "Acheter {}\npour {} ?", "购买 {}\n花费 {}?", "Купить {}\nза {}?",    "{}を\n{}で購入しますか?"};

// Listed when they are not the stock part.
const auto listed_parts = tuned_parts_between({}, {"velkarotech"});

// What the buyer gets of it besides those; all else is as in a new car.
constexpr const char* handed_over[] = {"odd",        "motor",  "vpistao", "vbielas",    "vcabecote",  "vcomando",
                                       "vvira",      "vbloco", "fuel",    "bombas",     "carcolor",   "roda",
                                       "carroceria", "aero",   "susp",    "a_insufilm", "corinsufilm"};

std::string price_text(const car_state& car) { return dollars(junk_car_price(car)); }

// The more there is to say, the smaller it is written.
void draw_list(const CarData& build) {
    auto fitted = [&](std::string_view part) { return *car_number(build, part) != 0; };
    const int parts = int(std::ranges::count_if(listed_parts, fitted));
    // Counts what there is to tell about the car; a missing engine is no entry, though it still
    // takes a row.
    const int entries = parts + (build.odd != 0) + (build.motor != 0);
    // Has to match the calls of row() below, or the sheet ends too early or too late. Five parts,
    // a mileage and no engine give 6 entries and 7 rows; a car with nothing to list gives 0
    // entries and 2 rows.
    const int rows = parts + (build.odd != 0) + 1 + (entries == 0);
    // From 17 entries on, the text stays at its smallest: size 0.7, 22 px a row.
    const double crowded = std::min(entries / 17.0, 1.0), size = lerp(0.9, 0.7, crowded), pitch = lerp(29, 22, crowded);

    const box sheet{20, 180, 280, 204 + rows * pitch};
    fill_box(sheet, night, 0.94, 12);
    draw_box(sheet, amber, 1, 3, 12);
    // Half a row too high, because row() moves down before it writes. That leaves 12 px free above
    // the first row and below the last, the 24 px in the sheet's height.
    double y = sheet.top + 12 - pitch / 2;
    auto row = [&](std::string_view text, color fill = cream) {
        draw_text_outline_transformed(36, y += pitch, text, ink, fill, 1, size, size,
                                      {.h = halign::left, .width = 230});
    };
    if (build.odd != 0) row("ODD: " + FormatarValor(build.odd));
    if (build.motor != 0) row(GetEngineDisplayName(build.motor));
    else row(no_engine(), coral);
    for (auto part : listed_parts)
        if (fitted(part)) row(GetNameParts(part, build));
    if (entries == 0) row(original_vehicle_label());
}

}  // namespace

void junk_car::draw_screen() {
    if (!inspected()) return;
    // Only one of the two questions is asked in a frame, so the click that answers the second
    // cannot also reach the papers behind it.
    if (ferrovelho_confirmar.is_open()) ask();
    else offer();
}

void junk_car::offer() {
    const lettering large{.face = &by_language(Montserrat_BIG), .v = valign::top};
    // The only test of the player's money: the second question opens just from here, and buy()
    // subtracts without looking again.
    const bool affordable = world.cash >= junk_car_price(car);
    draw_text_outline_transformed(640, 20, CarNames(carro), black, white, 2, 0.6, 0.6, large);
    draw_text_outline_transformed(640, 90, price_text(car), black, affordable ? mint : coral, 2, 0.45, 0.45, large);
    draw_list(car.build);

    _papers.open(reply::yes);
    reply said = _papers.ask({940, 660}, {1150, 660}, {buy_label(), cancel_label(), affordable});
    if (said == reply::no) {
        back_to_junkyard_menu();
        play_audio("snd_turn");
    } else if (said == reply::yes && !affordable) {
        play_audio("snd_bar_ui");
    } else if (said == reply::yes) {
        ferrovelho_confirmar.open();
    }
}

void junk_car::ask() {
    fill_box(whole_canvas, black, 0.6);
    panel{0.5}.draw(640, 360, 0.64, 0, 0);
    draw_text_in({390, 260, 890, 380}, fmt::format(fmt::runtime(buy_it()), CarNames(carro), price_text(car)), cream,
                 1.5);
    reply said = ferrovelho_confirmar.ask({530, 440}, {750, 440});
    if (said == reply::yes) buy();
    if (said == reply::no) play_audio("snd_bar_ui");
}

void junk_car::buy() {
    world.cash -= junk_car_price(car);
    const int place = AddNewCar(carro);
    // Refers to the saved car itself, so all fields have to be filled in before SaveGame() below.
    CarData& bought = save.car_data[place];
    for (auto field : listed_parts) *car_number(bought, field) = *car_number(car.build, field);
    for (const char* field : handed_over) *car_number(bought, field) = *car_number(car.build, field);
    bought.ferrovelho = 1;
    if (place == 0) select_car(place);
    SaveGame();
    play_audio("snd_computer_buy");
    // This car's entry is about to vanish, so the selection moves to the sign, which remains.
    junkyard.ferrovelho_selected = junk_entry::back;
    // Before remove(): the camera has been following this car since inspect() and is turned back
    // to the middle of the lot here.
    back_to_junkyard_menu();
    remove();
}

}  // namespace tavrelo
