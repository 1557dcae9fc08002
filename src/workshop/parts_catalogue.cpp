/*
 * Sells whole parts from a row of pictures, one page for each kind of part. A table gives each
 * page its field in CarData, its pictures, its price and its name, and the class works from that
 * entry. Browsing dresses only the shown car; the owned car and the cash change once the question
 * is answered with yes. That answer is read while drawing, so draw does more than paint. The open
 * question, the notice's countdown and the input delay decide between them what is on view and
 * which presses count.
 */
#include "workshop/parts_catalogue.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/panel.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/words.h"
#include "garage/garage.h"
#include "garage/state.h"
#include "player/state.h"
#include "render/car.h"
#include "save/game_data.h"
#include "workshop/page_controls.h"
#include "world/state.h"

namespace tavrelo {

struct catalogue_page {
    vude_page::which page;
    // A pointer to a member, so the same code reads and writes it in the owned and the shown car.
    // For wheels it is the rear axle; the front one, roda_dian, has to be handled beside it.
    look_field field;
    // A function and not a sprite, because body kits and spoilers depend on save.carro, which is
    // looked up when a page opens.
    sprite (*options)();
    int _value_part;  // $, of every option
    text8 name;
};

namespace {

constexpr catalogue_page pages[] = {
    {vude_page::body_kit,
     &CarData::carroceria,
     Vude_GetCarroceria,
     1450,
     {"Kit de Carroceria ", "Body Kit ", "Kit de Carrocería ", "Kit Carrozzeria ", "Kit Carrosserie ", "车身套件 ",
      "Комплект кузова ", "ボディキット "}},
    {vude_page::exhaust,
     &CarData::escape,
     [] { return sprite{"spr_escape"}; },
     550,
     {"Escapamento ", "Exhaust ", "Escape ", "Scarico ", "Échappement ", "排气管 ", "Выхлоп ", "マフラー "}},
    {vude_page::wheels,
     &CarData::roda,
     [] { return sprite{"spr_mod_wheels"}; },
     750,
     {"Roda ", "Wheel ", "Rueda ", "Ruota ", "Roue ", "轮 ", "Колесо ", "ホイール "}},
    {vude_page::spoiler,
     &CarData::aero,
     Vude_GetSpoiler,
     1050,
     {"Aerofólio ", "Spoiler ", "Alerón ", "Spoiler ", "Aileron ", "扰流板 ", "Спойлер ", "スポイラー "}},
    {vude_page::decals,
     &CarData::plot_index,
     [] { return sprite{"spr_plotagens"}; },
     2250,
     {"Plotagem ", "Decals ", "Vinilos ", "Decalcomanie ", "Autocollants ", "贴花 ", "Винилы ", "バイナル "}},
};
// Gives the end of the table for a page that is not sold here, such as paint.
const catalogue_page* find_page(vude_page::which page) { return std::ranges::find(pages, page, &catalogue_page::page); }

// Every translation needs its three places in this order: name, number, price. The names end in a
// space because nothing stands between the first two.
constexpr text8 want_to_buy{"Você deseja comprar {}{}\npor ${}?",   "Do you want to buy {}{}\nfor ${}?",
                            "¿Desea comprar {}{}\npor ${}?",        "Vuoi comprare {}{}\nper ${}?",
                            "Voulez-vous acheter {}{}\npour ${} ?", "您想购买 {}{}\n价格 ${}？",
                            "Вы хотите купить {}{}\nза ${}?",       "購入しますか {}{}\n${}？"};
constexpr text8 equipped_label{"Equipado", "Equipped", "Equipado",    "Equipaggiato",
                               "Équipé",   "已装备",   "Экипировано", "装備済み"};
constexpr text8 place_later{
    "*Você poderá ajustar a posição após adquirir",         "*You will be able to adjust the position after purchasing",
    "*Podrás ajustar la posición después de adquirir",      "*Potrai regolare la posizione dopo aver acquistato",
    "*Vous pourrez ajuster la position après avoir acheté", "*您将在购买后调整位置",
    "*Вы сможете изменить положение после покупки",         "*購入後に位置を調整できます"};
constexpr text8 bought_notice{"Compra realizada com sucesso!\nA peça foi instalada em seu veículo",
                              "Purchase successful!\nThe part has been installed on your vehicle",
                              "¡Compra realizada con éxito!\nLa pieza ha sido instalada en su vehículo",
                              "Acquisto completato con successo!\nIl pezzo è stato installato sul tuo veicolo",
                              "Achat réussi !\nLa pièce a été installée sur votre véhicule",
                              "购买成功！\n零件已安装到您的车辆上",
                              "Покупка успешна!\nДеталь установлена на вашем автомобиле",
                              "購入に成功しました！\nパーツがあなたの車両に取り付けられました"};
constexpr text8 refused_notice{"Algo deu errado!\nSeu cartão não aprovou a compra :(",
                               "Something went wrong!\nYour card did not approve the purchase :(",
                               "¡Algo salió mal!\nSu tarjeta no aprobó la compra :(",
                               "Qualcosa è andato storto!\nLa tua carta non ha approvato l'acquisto :(",
                               "Quelque chose a mal tourné !\nVotre carte n'a pas approuvé l'achat :(",
                               "出了点问题！\n您的信用卡未批准购买 :(",
                               "Что-то пошло не так!\nВаша карта не одобрила покупку :(",
                               "何かがうまくいきませんでした！\nカードが購入を承認しませんでした :("};

constexpr box band{230, 12, 1050, 148};
constexpr double spacing = 175, picture_y = 66;
constexpr box previous_area{230, 40, 350, 148}, next_area{930, 40, 1050, 148};

// 168 px wide in a row with steps of 175, so cells at rest leave 7 px between them and a tap meets
// one at most.
box cell_at(double x) { return {x - 84, band.top + 8, x + 84, band.bottom - 8}; }

// A model without a body picture borrows the whole config of model 11, so that callers have
// pictures to list and to measure.
CarConfig config_of_model() {
    constexpr int with_shared_parts = 11;
    CarConfig config = get_car_config(save.carro, driving);
    return config.body_sprite ? config : get_car_config(with_shared_parts, driving);
}

}  // namespace

sprite Vude_GetCarroceria() { return config_of_model().body_sprite; }
sprite Vude_GetSpoiler() { return config_of_model().aero_sprite; }

bool vude_pecas::sells(vude_page::which page) { return find_page(page) != std::end(pages); }

// The page must be one that sells() accepts, as its entry is read without a check. Counting at
// least one option keeps the clamp below valid and the remainder in browse from dividing by zero.
vude_pecas::vude_pecas(fitting& car, vude_page::which page)
    : _car{car}, _page{*find_page(page)}, _options{_page.options()}, menu_options{std::max(_options.frames(), 1)} {
    // A car whose field holds -1 opens the page on option 0, though it does not wear that yet.
    // _in_middle starts on the same option, so the row does not slide on opening.
    _in_middle = selected_option = std::clamp(int(car.owned().*_page.field), 0, menu_options - 1);
}

// --- Choosing and buying.

int vude_pecas::equipped() const {
    // With both axles chosen, the rear wheel decides what counts as equipped.
    bool front = _page.page == vude_page::wheels && workshop.rodas_sync == vude_axles::front;
    return int(front ? _car.owned().roda_dian : _car.owned().*_page.field);
}

void vude_pecas::wear(CarData& car, int option) const {
    bool wheels = _page.page == vude_page::wheels;
    // Wheels for both axles pass this test and the next, so both fields are set; rear passes only
    // this one, front only the next.
    if (!wheels || workshop.rodas_sync != vude_axles::front) car.*_page.field = option;
    if (wheels && workshop.rodas_sync != vude_axles::rear) car.roda_dian = option;
    if (_page.page == vude_page::decals) car.plot_filename.clear();
}

// Dresses the shown car only; the owned one stays as it is until buy.
void vude_pecas::select(int option) { wear(_car.shown, selected_option = option); }

// Wraps round at both ends. Adding 2 * menu_options keeps the sum from going negative before the
// remainder is taken: with 5 options, one step left of 0 gives (0 - 1 + 10) % 5 = 4. Two steps can
// come at once, from an arrow and a swipe.
void vude_pecas::browse(int steps) { select((selected_option + steps + 2 * menu_options) % menu_options); }

void vude_pecas::ask() {
    _ui_buy.open(reply::yes);
    // Ends a notice that still shows, or the rest of it could follow the question.
    _ui_delay = 0;
    _delay_cursor = 1;
    select(selected_option);  // the page may have opened on an option that the car does not wear yet
}

void vude_pecas::buy(bool by_pointer) {
    _ui_delay = 1;
    // Cash has to exceed the price: a kit at 1450 is refused with 1450 in hand, and leaves 1 out
    // of 1451.
    _ui_buy_popup = world.cash > _page._value_part ? bought : refused;
    if (_ui_buy_popup == refused) {
        play_audio("snd_error");
        return play_vude("snd_vude_fala_20");
    }
    world.cash -= _page._value_part;
    wear(_car.owned(), selected_option);
    play_audio("snd_money");
    // Other decals are saved once they are placed; none has no place.
    if (by_pointer && _page.page == vude_page::decals && selected_option == 0) SaveGame();
}

// Comes first in the frame, so a delay or notice that ends here is already over for the input and
// the drawing after it. With frame.dt at 1 a notice lasts 100 frames, and the veil takes 10 to
// reach 0.5.
void vude_pecas::count_down() {
    _delay_cursor = approach(_delay_cursor, 0, 0.25 * frame.dt);
    _ui_buy_alpha = approach(_ui_buy_alpha, _ui_buy.is_open() ? 0.5 : 0, 0.05 * frame.dt);
    _ui_delay = approach(_ui_delay, 0, 0.01 * frame.dt);
    hub.alpha_box = approach(hub.alpha_box, _pulse_goal, 0.025 * frame.dt);
    // The goal swings between 0 and 5. The test for equality relies on approach landing exactly on
    // its goal.
    if (hub.alpha_box == _pulse_goal) _pulse_goal = 5 - _pulse_goal;
    ease(_spread, 1, 0.1);
    // After a wrap from the last option to the first, the row slides back past those between.
    ease(_in_middle, selected_option, 0.1);
}

void vude_pecas::read_keys() {
    if (_ui_buy.is_open() || _delay_cursor > 0) return;
    // Where something can be placed, A and D move that.
    if (_page.page == vude_page::exhaust || _page.page == vude_page::decals) take_any({'A', 'D'});
    // Left and right together cancel out. A and D have to be taken before these calls, or they
    // would browse as well.
    if (int steps = take_right() - take_left()) {
        browse(steps);
        _delay_cursor = 1;
        play_audio("snd_bar_ui");
    }
    // The confirm press is asked for last, so on an equipped option it is left alone.
    if (selected_option >= 0 && selected_option != equipped() && take_page_confirm()) ask();
}

void vude_pecas::follow_pointer() {
    // Clicks and gestures are read before the check on _delay_cursor, so those made during a delay
    // are dropped instead of acting late.
    int steps = take_click(next_area) - take_click(previous_area);
    gesture::kind made = _pointer.follow(whole_canvas);
    if (_delay_cursor > 0) return;
    steps += (made == gesture::swipe_left) - (made == gesture::swipe_right);
    if (steps) return browse(steps);
    if (made != gesture::tap) return;
    // A tap on a side option selects it, one on the selected option asks to buy it. Options more
    // than 262.5 px off are skipped; draw_row, once fanned out, no longer paints them there.
    for (int option = 0; option < menu_options; option++) {
        if (std::abs(offset_of(option)) > 1.5 * spacing || !cell_at(640 + offset_of(option)).contains(pointer()))
            continue;
        // Twice the usual delay, 8 frames at frame.dt 1, in which a second tap cannot open the
        // question.
        if (option != selected_option) select(option), _delay_cursor = 2;
        else if (option != equipped()) ask();
        return;
    }
}

// --- Drawing.

void vude_pecas::draw() {
    // The veil goes first, to lie beneath whichever of the three is drawn: the question, else the
    // notice, else the row.
    if (_ui_buy_alpha > 0) darken_view(_ui_buy_alpha);
    if (_ui_buy.is_open()) run_question();
    else if (_ui_delay > 0) draw_notice();
    else draw_row();
}

// At a _spread of 1 the neighbour of a resting option is 175 px away, at 0.5 it is 87.5, and at 0
// they all lie in the middle.
double vude_pecas::offset_of(int option) const { return (option - _in_middle) * spacing * _spread; }

void vude_pecas::draw_row() {
    draw_garage_box(band);
    for (int option = 0; option < menu_options; option++) {
        // The distance leaves _spread out, or far options would show in the pile at the start.
        // They fade from 202.5 px to nothing at 262.5: an option 1.25 places away is at 218.75 and
        // gets 0.73, before the cut for those not selected.
        double alpha = std::min((1.5 * spacing - std::abs(option - _in_middle) * spacing) / 60, 1.0);
        if (option != selected_option) alpha *= 0.5 * std::pow(_spread, 3);  // while they lie on each other
        if (alpha > 0) draw_option(option, 640 + offset_of(option), alpha);
    }
    for (const box& area : {previous_area, next_area})
        draw_sprite("spr_garagem_arrow", area.contains(pointer()), area.middle().x, 86,
                    {.xscale = area.left < 640 ? -0.6 : 0.6, .yscale = 0.6});
    draw_sprite("spr_vude_pecas", _page.page, band.left + 50, band.top + 25, {.xscale = 0.17, .yscale = 0.17});
    draw_text_outline(band.right - 20, band.top + 22, fmt::format("{}/{}", selected_option + 1, menu_options), ink,
                      cream, 2, {.face = &Montserrat_Italic, .h = halign::right});
    // The hint goes away once the option is equipped, which is when can_be_placed turns true.
    bool is_placed = _page.page == vude_page::exhaust || _page.page == vude_page::decals;
    if (is_placed && selected_option > 0 && selected_option != equipped())
        draw_text_outline_transformed(band.left + 14, band.bottom + 20, place_later(), ink, cream, 2, 0.75, 0.75,
                                      {.h = halign::left});
}

void vude_pecas::draw_option(int option, double x, double alpha) {
    // Takes x and alpha from the cell, so all layers of a picture slide and fade together.
    auto paint = [&](sprite picture, double frame, double scale, color tint = white, point aside = {}) {
        draw_sprite(picture, frame, x + aside.x, picture_y + aside.y, {scale, scale, 0, tint, alpha});
    };
    const CarData& car = _car.shown;
    if (option == selected_option) fill_box(cell_at(x), rgb(90, 74, 122), 0.7 * alpha, 10);
    if (_page.page == vude_page::exhaust) {
        paint(_options, option, 1.1, white, {-20, runs_along_body(option) ? 16.0 : 6.0});
    } else if (_page.page == vude_page::wheels) {
        paint(_options, option, 1.1, color(car.corrodas));
        paint("spr_pneus_og", 0, 1.1);
    } else if (_page.page == vude_page::decals) {
        if (option > 0) paint(_options, option, 0.27);
        else paint("spr_x", 0, 50 / sprite{"spr_x"}.height());
    } else {
        // A small car, 164 px wide to fit the cell. The layers go from back to front: the wheel
        // discs first, so that the body lies over them, and the spoiler last.
        CarConfig model = config_of_model();
        double scale = 164 / model.body_sprite.width();
        // On the body-kit page each cell has its own kit; on the spoiler page they all have the
        // kit of the shown car.
        double kit = _page.page == vude_page::body_kit ? option : car.carroceria;
        // Divides out car_scale, which the wheel places already contain, before the scale of the
        // small car applies.
        const double shrunk = scale / car_scale(save.carro);
        for (const wheel_place& at : {model.rear_wheel, model.front_wheel})
            fill_circle(x + at.x * shrunk, picture_y + 6 + (at.y + model.auxiliar_y) * shrunk, 42 * scale, ink, alpha);
        paint(model.body_sprite, kit, scale, color(car.carcolor), {0, 6});
        paint(model.vidros_sprite, 1, scale, white, {0, 6});
        paint(model.misc_sprite, kit, scale, white, {0, 6});
        if (_page.page == vude_page::spoiler) paint(model.aero_sprite, option, scale, color(car.carcolor), {0, 6});
    }
    // Compared with the owned car, so a part that is only being tried on still shows its price.
    bool own = option == equipped();
    draw_text_outline(x, band.bottom - 25, own ? equipped_label() : dollars(_page._value_part, "$ "), ink,
                      own ? coral : amber, 2, {.alpha = alpha, .width = 160});
}

void vude_pecas::run_question() {
    constexpr point yes_at{490, 325}, no_at{790, 325};
    draw_page_plate({300, 150, 980, 374});
    draw_text_in({320, 165, 960, 280},
                 fmt::format(fmt::runtime(want_to_buy()), _page.name(), selected_option + 1, _page._value_part), white,
                 1, {.face = &by_language(Montserrat_Italic3)});
    // Read before ask, which deals with the same press.
    const bool by_pointer = pressed(key::left_click);
    const reply said = _ui_buy.ask(yes_at, no_at, {yes_label(), no_label()});
    if (said == reply::none) return;
    if (said == reply::yes) buy(by_pointer);
    // Set after either answer, because follow_pointer runs after draw and could act on the press
    // that gave it.
    _delay_cursor = 1;
}

// In the second half of its time it flies off upwards.
void vude_pecas::draw_notice() const {
    // Stays at 220 until _ui_delay is down to 0.5, then climbs: at 0.25 it is 220 - 312.5 = -92.5,
    // past the top edge.
    double y = 220 - 1250 * std::max(0.5 - _ui_delay, 0.0);
    fill_box(whole_canvas, _ui_buy_popup == bought ? rgb(0, 128, 0) : red, _ui_delay / 2);
    draw_text_outline(640, y, _ui_buy_popup == bought ? bought_notice() : refused_notice(), ink, white, 3,
                      {.face = &by_language(Montserrat_Italic3)});
}

}  // namespace tavrelo
