// The mechanic's report on the engine, and his offer to repair it.
#include <algorithm>
#include <cmath>

#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/sounds.h"
#include "frame/words.h"
#include "save/state.h"
#include "workshop/dyno/notebook.h"
#include "workshop/dyno/repair.h"
#include "world/achievements.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// One for each value of healths(): show() counts by those, so a missing row here would be read
// past the end.
constexpr text8 areas[] = {
    {"Parte de cima do motor: ", "Upper engine: ", "Parte alta del motor: ", "Parte alta del motore: ",
     "Haut moteur : ", "发动机上部：", "Верх двигателя: ", "エンジン上部："},
    {"Parte do centro do motor: ", "Mid engine: ", "Parte media del motor: ", "Parte centrale del motore: ",
     "Cœur du moteur : ", "发动机中部：", "Середина двигателя: ", "エンジン中央部："},
    {"Parte de baixo do motor: ", "Lower engine: ", "Parte baja del motor: ", "Parte bassa del motore: ",
     "Bas moteur : ", "发动机下部：", "Низ двигателя: ", "エンジン下部："},
    {"Estado da turbina: ", "Turbo condition: ", "Estado de la turbina: ", "Stato della turbina: ", "État du turbo : ",
     "涡轮状况：", "Состояние турбины: ", "ターボの状態："},
    {"Estado da bomba de combustível: ", "Fuel pump condition: ", "Estado de la bomba de combustible: ",
     "Stato della pompa carburante: ", "État de la pompe à carburant : ", "燃油泵状况：",
     "Состояние топливного насоса: ", "燃料ポンプの状態："},
};
constexpr text8 total{
    "Custo total de reparo: ",       "Total repair cost: ", "Coste total de reparación: ", "Costo totale riparazione: ",
    "Coût total des réparations : ", "维修总费用：",        "Стоимость ремонта: ",         "修理費の合計："};
constexpr text8 repair_label{"CONSERTAR", "REPAIR", "REPARAR", "RIPARA", "RÉPARER", "维修", "ПОЧИНИТЬ", "修理"};

// In the order of `areas`; the first three are the engine itself.
std::array<double, 5> healths() {
    const CarData& car = *save.selected_car();
    // A mean can hide a worn part: pistons at 30 with rods and block at 90 make 70, good
    // condition, while repair_cost() still counts the pistons on their own.
    return {(car.vcabecote + car.vcomando) / 2, (car.vpistao + car.vbielas + car.vbloco) / 3, car.vvira, car.vturbo,
            car.vbombas};
}

// Goes by the worst of the three engine groups, at the same bounds as the words for a part: 95, 72
// and 88 pick the line for 70 and up. Turbo and pump have no say in it.
sound verdict() {
    auto health = healths();
    double worst = std::min({health[0], health[1], health[2]});
    if (worst >= 90) return "snd_vude_fala_6";
    if (worst >= 70) return "snd_vude_fala_8";
    return worst >= 50 ? sound{"snd_vude_fala_7"} : sound{"snd_vude_fala_9"};
}

// show() draws the rows and buttons, listen() turns input into a question or closes the page, and
// agreed() takes the money and mends the car. Health and price are worked out anew from the car
// each time, so the rows and the total follow a repair at once.
class review_page : public service_page {
  public:
    // Spoken once, for the health on opening.
    review_page() : service_page{words, 0.19} { play_vude(verdict()); }

  private:
    static constexpr wording words{
        .title{"Relatório de revisão", "Revision Report", "Informe de revisión", "Rapporto di revisione",
               "Rapport de révision", "检修报告", "Отчёт о ТО", "点検レポート"},
        .will_cost{"ESTE CONSERTO CUSTARÁ $", "THIS REPAIR WILL COST $", "ESTA REPARACIÓN COSTARÁ $",
                   "QUESTA RIPARAZIONE COSTERÀ $", "CETTE RÉPARATION COÛTERA $", "本次维修将花费 $",
                   "РЕМОНТ БУДЕТ СТОИТЬ $", "修理費は $"},
        .doing{"CONSERTANDO O POSSANTE", "REPAIRING YOUR RIDE", "REPARANDO TU MÁQUINA", "RIPARANDO IL TUO BOLIDE",
               "RÉPARATION DE VOTRE BOLIDE", "正在修理你的爱车", "ЧИНИМ ВАШУ ЛАСТОЧКУ", "愛車を修理中"},
        .done{"CONSERTO CONCLUÍDO!", "REPAIR COMPLETE!", "¡REPARACIÓN COMPLETA!", "RIPARAZIONE COMPLETATA!",
              "RÉPARATION TERMINÉE !", "维修完成！", "РЕМОНТ ЗАВЕРШЁН!", "修理完了！"}};

    // Starts on repair even where nothing needs mending; then its button is neither drawn nor
    // heard.
    side_button vude_opcao_conserto = job_button;

    void show() override {
        auto health = healths();
        for (int i = 0; i < int(health.size()); i++) {
            PartCondition condition = get_estado_texto_cor(health[i]);
            write_row(-85 + 42 * i, areas[i], condition.texto, condition.cor);
        }
        write_row(140, total, "$" + number_text(std::floor(repair_cost())), amber);
        if (repair_cost() > 0) draw_button(job_button, repair_label, vude_opcao_conserto == job_button);
        draw_button(leave_button, cancel_label, vude_opcao_conserto == leave_button);
    }

    void listen() override {
        // If both are pointed at or pressed in one frame, leaving wins, as its line comes last.
        if (take_up() || points_at(area(job_button))) vude_opcao_conserto = job_button;
        if (take_down() || points_at(area(leave_button))) vude_opcao_conserto = leave_button;
        // Confirm is tried only for the button that is selected, so it is left for the other one's
        // turn.
        auto chosen = [&](side_button which) {
            return take_click(area(which)) || (vude_opcao_conserto == which && take_confirm());
        };
        // The price is tested first, so with nothing to repair neither click nor confirm is taken
        // for a button that is not shown.
        if (repair_cost() > 0 && chosen(job_button)) ask(repair_cost());
        else if (chosen(leave_button) || take_back()) put_away();
    }

    void agreed() override {
        // The cash is tested here, not when the question is put: without enough of it the answer
        // is a spoken line, and the car and the money stay as they are.
        if (world.cash < repair_cost()) return play_audio("snd_vude_fala_20");
        // Before repair_car(), which brings the price down to 0.
        world.cash -= repair_cost();
        repair_car();
        grant(achievement::engine_repaired);
        begin_work();
    }
};

}  // namespace

std::unique_ptr<service_page> make_review_page() { return std::make_unique<review_page>(); }

}  // namespace tavrelo
