// The page on which the player sets the ratios of a forged gearbox, gear by gear.
#include <fmt/format.h>

#include <algorithm>

#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/text.h"
#include "frame/words.h"
#include "save/state.h"
#include "workshop/dyno/notebook.h"
#include "workshop/dyno/ratios.h"

namespace tavrelo {

namespace {

constexpr text8 fitted{"Câmbio modificado: ", "Modified gearbox: ", "Caja modificada: ", "Cambio modificato: ",
                       "Boîte modifiée : ",   "已改装齿比：",       "Изменённая КПП: ",  "改造済みギア比："};
constexpr text8 gear_label{"MARCHA", "GEAR", "MARCHA", "MARCIA", "VITESSE", "档位", "ПЕРЕДАЧА", "ギア"};
constexpr text8 total{
    "Custo da modificação: ",     "Modification cost: ", "Coste de la modificación: ", "Costo della modifica: ",
    "Coût de la modification : ", "改装费用：",          "Стоимость модификации: ",    "改造費："};
constexpr text8 hint{"Use < > para ajustar ou arraste a barra | ENTER para confirmar",
                     "Use < > to adjust or drag the bar | ENTER to confirm",
                     "Usa < > para ajustar o arrastra la barra | ENTER para confirmar",
                     "Usa < > per regolare o trascina la barra | INVIO per confermare",
                     "Réglez avec < > ou faites glisser la barre | ENTRÉE pour valider",
                     "用 < > 调整或拖动滑块 | ENTER 确认",
                     "Настройка: < > | ENTER для подтверждения",
                     "< > かバーのドラッグで調整 | ENTERで決定"};
constexpr text8 modify_label{"MODIFICAR", "MODIFY", "MODIFICAR", "MODIFICA", "MODIFIER", "改装", "ИЗМЕНИТЬ", "改造"};

// A factory's 9.35 is not the same as 9.3 or 9.4.
std::string ratio_text(double ratio) {
    // The inner braces take the number of decimals from the last argument. For 4.1, ten times the
    // ratio is 41, a whole number, so "4.1" is written; for 3.73 it is 37.3, not near 37, so both
    // decimals are kept.
    return fmt::format("{:.{}f}", ratio, near(10 * ratio, round_half_up(10 * ratio)) ? 1 : 2);
}

// Keeps the player's choice in _edit and nowhere else until he agrees to the price. show draws
// from it, listen changes it by pointer or keys, and the cost that it gives decides whether the
// job button is there at all.
class gearbox_page : public service_page {
  public:
    gearbox_page() : service_page{words, 0.1} {
        // Without gears the page leaves at once and the lift comes down again. As listen is not
        // called on a leaving page, choose_row never gets to clamp against an upper bound of -1.
        if (!_edit.gears()) leave();
    }

  private:
    static constexpr wording words{
        .title{"Modificação do Câmbio", "Transmission Modification", "Modificación del Cambio", "Modifica del Cambio",
               "Modification de la Boîte", "变速箱改装", "Модификация КПП", "トランスミッション改造"},
        .will_cost{"ESTA MODIFICAÇÃO CUSTARÁ $", "THIS MODIFICATION WILL COST $", "ESTA MODIFICACIÓN COSTARÁ $",
                   "QUESTA MODIFICA COSTERÀ $", "CETTE MODIFICATION COÛTERA $", "本次改装将花费 $",
                   "МОДИФИКАЦИЯ БУДЕТ СТОИТЬ $", "改造費は $"},
        .doing{"MODIFICANDO O CÂMBIO", "MODIFYING TRANSMISSION", "MODIFICANDO EL CAMBIO", "MODIFICANDO IL CAMBIO",
               "MODIFICATION DE BOÎTE", "正在改装变速箱", "МОДИФИКАЦИЯ КПП", "トランスミッション改造中"},
        .done{"MODIFICAÇÃO CONCLUÍDA!", "MODIFICATION COMPLETE!", "¡MODIFICACIÓN COMPLETA!", "MODIFICA COMPLETATA!",
              "MODIFICATION TERMINÉE !", "改装完成！", "МОДИФИКАЦИЯ ЗАВЕРШЕНА!", "改造完了！"}};

    // Must be declared before _handles, which is sized from its factory ratios when the page is
    // built.
    ratio_edit _edit;
    // Where the keys go. Confirm on a row starts editing, and confirm or back ends it; right leads
    // from the rows to the buttons and left back again.
    enum { on_rows, editing, on_buttons } _focus = on_rows;
    int gear_selecionada = 0;
    side_button gear_botao_selecionado = job_button;
    std::vector<slider> _handles{_edit.factory.size()};

    // Rows are 35 px apart for up to six gears and closer beyond that, so that they share 210 px:
    // eight gears are 26.25 px apart, and the last stands at 105.75, still above the cost at 135.
    double row_y(int gear) const { return -78 + gear * std::min(35.0, 210.0 / _edit.gears()); }
    box bar(int gear) const { return area(205, row_y(gear), 200, 6); }
    bool can_modify() const { return _edit.cost() > 0; }

    void show() override {
        std::string own;
        // These are the ratios saved with the car, not the ones being edited, so the line stays as
        // it is while the player tries things out. It is left out if the car has none.
        for (double ratio : save.selected_car()->gears_mod) own += (own.empty() ? "" : ", ") + ratio_text(ratio);
        if (!own.empty()) draw_text_in(area(0, -113, 640, 24), fmt::format("{}[{}]", fitted(), own), coral, 0.8);
        for (int gear = 0; gear < _edit.gears(); gear++) show_gear(gear);
        write_row(135, total, "$" + number_text(_edit.cost()), amber);
        if (_focus == editing) draw_text_in(area(0, 166, 650, 22), hint(), amber, 0.7);
        auto focused = [&](side_button which) { return _focus == on_buttons && gear_botao_selecionado == which; };
        if (can_modify()) draw_button(job_button, modify_label, focused(job_button));
        draw_button(leave_button, cancel_label, focused(leave_button));
    }

    void show_gear(int gear) const {
        double y = row_y(gear), ratio = _edit.gear_temp_array[gear];
        bool selected = gear == gear_selecionada && _focus != on_buttons;
        color mark = !selected ? cream : _focus == editing ? amber : coral;
        if (selected) fill_box(area(0, y, 650, 32), mark, 0.14, 6);
        write(-310, y, labelled(fmt::format("{} {}", gear_label(), gear + 1), ""), mark, 175);
        write(-115, y, ratio_text(_edit.factory[gear]), faded, 60);
        if (_edit.changed(gear)) write(-45, y, ">", amber, 30);
        write(-5, y, ratio_text(ratio), _edit.changed(gear) ? mint : cream, 70);

        box track = bar(gear);
        // Turns a ratio into a place on the bar by its share of the gear's range. The bar runs
        // from 105 to 305 px right of the laptop's middle, so a share of 0.25 lands at 155.
        auto place = [&](double value) { return lerp(track.left, track.right, _edit.range(gear).share_of(value)); };
        fill_box(track, faded, 0.5, 3);
        fill_box(box::around(place(_edit.factory[gear]), track.middle().y, 2, 16), faded);
        fill_circle(place(ratio), track.middle().y, 11, ink);
        fill_circle(place(ratio), track.middle().y, 9, mark);
    }

    // The pointer goes first, so a drag that begins in this frame already decides who gets the
    // keys. Only one branch runs in a frame, so the confirm that starts editing cannot also end
    // it.
    void listen() override {
        follow_pointer();
        if (_focus == on_rows) choose_row();
        else if (_focus == on_buttons) choose_button();
        else if (int direction = take_right() - take_left()) _edit.step(gear_selecionada, direction);
        else if (take_confirm() || take_back()) _focus = on_rows;
    }

    void follow_pointer() {
        for (int gear = 0; gear < _edit.gears(); gear++) {
            double ratio = 0;
            if (!_handles[gear].drag(bar(gear), _edit.range(gear), ratio)) continue;
            _edit.set(gear, ratio);
            // The dragged gear becomes the selected one and is left in editing, so the arrow keys
            // go on from where the pointer stopped.
            gear_selecionada = gear, _focus = editing;
        }
        // The job button is tried even while show leaves it out; press then ignores the click,
        // because the cost is 0.
        for (side_button which : {job_button, leave_button})
            if (take_click(area(which))) press(which);
    }

    // Going back only points at the way out: the page has been paid for.
    void choose_row() {
        gear_selecionada = std::clamp(gear_selecionada + take_down() - take_up(), 0, _edit.gears() - 1);
        // With nothing changed there is no job button to point at, so right goes straight to the
        // way out.
        if (take_confirm()) _focus = editing;
        else if (take_right()) _focus = on_buttons, gear_botao_selecionado = can_modify() ? job_button : leave_button;
        else if (take_back()) _focus = on_buttons, gear_botao_selecionado = leave_button;
    }

    void choose_button() {
        if (take_down() || take_back()) gear_botao_selecionado = leave_button;
        if (take_up() && can_modify()) gear_botao_selecionado = job_button;
        if (take_left()) _focus = on_rows;
        else if (take_confirm()) press(gear_botao_selecionado);
    }

    void press(side_button which) {
        if (which == leave_button) put_away();
        else if (can_modify()) ask(_edit.cost());
    }

    // If the change is not applied no work begins, and the page stays open with the edit as it
    // was. Otherwise service_page shows the wait and leaves by itself.
    void agreed() override {
        if (_edit.aplicar_mod_cambio()) begin_work();
    }
};

}  // namespace

std::unique_ptr<service_page> make_gearbox_page() { return std::make_unique<gearbox_page>(); }

}  // namespace tavrelo
