// Live values for developers: of the world at the right, and, page by page with Tab, of the car at the left.
#include <span>

#include "car/physics.h"
#include "engine/game.h"
#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/state.h"
#include "frame/text.h"
#include "places/beach/state.h"
#include "player/driven_car.h"
#include "player/state.h"
#include "race/state.h"
#include "save/state.h"
#include "story/state.h"
#include "world/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

// The last name counts the others, so Tab goes 0, 1, 2 and back to 0. A new page belongs before
// it.
enum page { no_page, driving_page, parts_page, pages };

// One row of a page. The label is kept as a bare pointer, so its text must outlive the reading, as
// a literal does.
struct reading {
    const char* label;
    double value;

    // Called with parentheses it also takes bool and integer fields, such as the keys. In braces
    // the language refuses to narrow an integer variable to double, so rows written that way must
    // hold floating-point values.
    reading(const char* label, double value) : label{label}, value{value} {}
    std::string text() const { return label + number_text(value); }
};

// Draws the list that does not depend on a car, aligned to the right at x 1200. Both helpers share
// y by reference, so the order of the calls is the order on the screen.
void draw_panel() {
    double y = 20;
    auto write = [&](const std::string& text) {
        draw_text_outline(1200, y, text, black, red, 1, {.face = &Montserrat_Italic, .h = halign::right});
        y += 20;
    };
    auto write_group = [&](std::initializer_list<reading> lines) {
        for (auto& line : lines) write(line.text());
        // Leaves an empty row after a group: the first one fills y 80 to 140, and the next starts
        // at 180 instead of 160.
        y += 20;
    };
    write("DEV MODE");
    write("FPS: " + number_text(frames_per_second()));
    write("M_X: " + number_text(pointer().x) + " M_Y: " + number_text(pointer().y));
    write_group({reading("dia_aposta: ", race.dia_aposta), reading("carro: ", save.carro),
                 reading("gamepad_id: ", frame.gamepad_id), reading("joystick_cd: ", frame.joystick_cd)});
    write_group({reading("h_chapter: ", story.h_chapter), reading("h_mission: ", story.h_mission),
                 reading("h_delay: ", story.h_delay)});
    write_group(
        {reading("onda: ", beach.onda), reading("weather: ", frame.weather), reading("drag_ui: ", race.drag_ui)});
}

// Draws the title and one row for each reading below it. The span only refers to the caller's
// array, which has to live until this returns.
void draw_page(const char* title, std::span<const reading> lines) {
    constexpr text_look plain{.xscale = 0.75, .yscale = 0.75, .outline_width = 1};
    double y = 20;
    draw_text(20, y, title, plain);
    // y grows before the row is drawn, so the first lies at 40, under the title at 20. The 33 rows
    // of the driving page end at 680, which leaves little room for more.
    for (auto& line : lines) draw_text(20, y += 20, "| " + line.text(), plain);
}

// Gathers values from three places: the shared driving state, the car object, which keeps the two
// sampled speeds, and the saved record. Grip is worked out on the spot rather than read from a
// field.
void draw_driving(const driven_car& car, const CarData& record) {
    // The array is filled anew in every frame, since a reading holds a copy of its value and would
    // not follow the field.
    const reading lines[] = {
        reading("ENGINE: ", driving.engine),
        reading("RPM: ", driving.rpm),
        reading("GEAR: ", driving.gear),
        reading("KMH: ", driving.kmh),
        reading("CLUTCH: ", driving.clutch),
        reading("DRIVE: ", driving.drive),
        reading("GEAR LIMIT: ", driving._gearlimit),
        reading("HP: ", driving.hp),
        reading("TORQUE: ", driving.torque),
        reading("ACCELERATION: ", driving._acceleration),
        reading("MAX GEARS: ", driving.max_gears()),
        reading("PREVIOUS KMH ACELL: ", car._previous_kmh_acell),
        reading("PREVIOUS KMH DECELL: ", car._previous_kmh),
        reading("EF: ", driving.ef),
        reading("_aderencia: ", driving._aderencia),
        reading("max_torque: ", driving.maxtorque),
        reading("max_hp: ", driving.maxhp),
        reading("weight: ", driving.weight),
        reading("temp: ", driving.temp),
        reading("nitro: ", record.nitro_capacity),
        reading("temp_cooling_rate: ", driving.temp_cooling_rate),
        reading("weight: ", driving.weight),
        reading("_others_aderencia: ", grip(driving)),
        reading("max_rpm: ", driving.max_rpm),
        reading("fuel: ", record.fuel),
        reading("bomba: ", record.bombas),
        reading("corinsufilm: ", record.corinsufilm),
        reading("carcolor: ", record.carcolor),
        reading("a_insufilm: ", record.a_insufilm),
        reading("KEY_UP ", driving.key_up),
        reading("KEY_DOWN ", driving.key_down),
        reading("KEY_CLUTCH ", driving.key_clutch),
        reading("BORRACHAO: ", driving._borrachao),
    };
    draw_page(">> TVRL DEV STATS [PLAYER] << ", lines);
}

// Shows the record's parts beside the resistances and torque in the driving state, so that both
// can be compared on one page. Its 22 rows end at y 460.
void draw_parts(const CarData& record) {
    const reading lines[] = {
        {"vpistao: ", record.vpistao},
        {"vbielas: ", record.vbielas},
        {"vcabecote: ", record.vcabecote},
        {"vcomando: ", record.vcomando},
        {"vvira: ", record.vvira},
        {"vbloco: ", record.vbloco},
        {"vturbo: ", record.vturbo},
        {"PISTAO: ", record.pistao},
        {"BIELA: ", record.bielas},
        {"CABECOTE: ", record.cabecote},
        {"COMANDO: ", record.comando},
        {"VIRABREQUIM: ", record.vira},
        {"BLOCO: ", record.bloco},
        {"TURBO PRESSURE: ", driving.turbo_pressure},
        {"TURBO: ", record.turbo},
        {"vbombas: ", record.vbombas},
        {"vcambio: ", record.vcambio},
        {"_torque_inicial: ", driving._torque_inicial},
        {"R. PISTAO: ", driving._resistence_pistao},
        {"R. BIELAS: ", driving._resistence_bielas},
        {"R. VIRA: ", driving._resistence_vira},
        {"R. BLOCO: ", driving._resistence_bloco},
    };
    draw_page(">> TVRL <<", lines);
}

// Draws the right-hand list whenever the developer mode is on, and a page on the left only if
// there is a car with a record.
struct developer_overlays : world_part {
    void draw_screen() override {
        if (!world.dev) return;
        draw_panel();
        driven_car* car = first<driven_car>();
        // The page number lives in the shared driving state, not in this object. Tab is asked for
        // only in developer mode and with a car; it turns the page even while the car has no
        // record to show.
        if (car && take(key::tab)) driving.dev_switch = (driving.dev_switch + 1) % pages;
        if (!car || !car->record()) return;
        // With no_page neither condition holds, so the left side stays empty.
        if (driving.dev_switch == driving_page) draw_driving(*car, *car->record());
        if (driving.dev_switch == parts_page) draw_parts(*car->record());
    }
};
// Nothing else here names the struct: this constant enters it among the parts of the world, under
// its turn.
const world_part_kind<developer_overlays> kind{turn::developer_overlays};

}  // namespace

}  // namespace tavrelo
