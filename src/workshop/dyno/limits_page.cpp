// What power the engine's parts bear, as far as the mechanic can tell: he guesses anew at every visit.
#include <algorithm>
#include <cmath>

#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/sounds.h"
#include "player/state.h"
#include "workshop/dyno/notebook.h"

namespace tavrelo {

namespace {

// Each row ties a field of car_state to its label. The number of guesses follows from the number
// of rows, and both the constructor and show go by the index, so a new part needs only a new row
// here, and room on the screen.
constexpr struct {
    double car_state::*limit;
    text8 label;
} parts[] = {
    {&car_state::_resistence_pistao,
     {"Resistência dos pistões: ", "Piston Resistance: ", "Resistencia de los pistones: ", "Resistenza dei pistoni: ",
      "Résistance des pistons : ", "活塞强度：", "Прочность поршней: ", "ピストンの強度："}},
    {&car_state::_resistence_bielas,
     {"Resistência das bielas: ", "Connecting Rod Resistance: ", "Resistencia de las bielas: ",
      "Resistenza delle bielle: ", "Résistance des bielles : ", "连杆强度：",
      "Прочность шатунов: ", "コンロッドの強度："}},
    {&car_state::_resistence_vira,
     {"Resistência do virabrequim: ", "Crankshaft Resistance: ", "Resistencia del cigüeñal: ",
      "Resistenza dell'albero motore: ", "Résistance du vilebrequin : ", "曲轴强度：",
      "Прочность коленвала: ", "クランクシャフトの強度："}},
    {&car_state::_resistence_bloco,
     {"Resistência do bloco: ", "Block Resistance: ", "Resistencia del bloque: ", "Resistenza del blocco: ",
      "Résistance du bloc : ", "缸体强度：", "Прочность блока: ", "ブロックの強度："}},
};
constexpr text8 saturation{"Pressão antes de saturar: ",   "Pressure before saturation: ",
                           "Presión antes de saturar: ",   "Pressione prima della saturazione: ",
                           "Pression avant saturation : ", "饱和前压力：",
                           "Давление до насыщения: ",      "飽和前の圧力："};

constexpr text8 return_label{"VOLTAR", "RETURN", "VOLVER", "INDIETRO", "RETOUR", "返回", "НАЗАД", "戻る"};

constexpr double least_guess = 10;  // hp; for a part that bears less than 100 his error could give less than none

// Rounds down to a whole hundred: 749 gives 700.
double arredondar_centena_baixo(double value) { return std::floor(value / 100) * 100; }

class limits_page : public service_page {
  public:
    limits_page() : service_page{words, 0.19} {
        // A limit of 749 becomes 700 and then something between 650 and 850, so the guess may lie
        // above what the part bears. A limit of 80 becomes 0 and could fall to -50, which is
        // raised to 10. The guesses are made once per page, so they hold still while it is read.
        for (int i = 0; i < int(_guess.size()); i++)
            _guess[i] = std::max(arredondar_centena_baixo(driving.*parts[i].limit) + random_int(-50, 150), least_guess);
    }

  private:
    static constexpr wording words{.title{"Limites aproximados do motor", "Approximate engine limits",
                                          "Límites aproximados del motor", "Limiti approssimativi del motore",
                                          "Limites approximatives du moteur", "发动机大致极限",
                                          "Примерные пределы двигателя", "エンジンのおおよその限界"}};

    std::array<double, std::size(parts)> _guess;  // hp
    bool vude_fala_revisao = false;               // he has said what he thinks

    void show() override {
        for (int i = 0; i < int(_guess.size()); i++)
            write_row(-80 + 48 * i, parts[i].label, number_text(_guess[i]) + " HP", mint);
        // Unlike the rows above it, this is the car's own value without any error added.
        write_row(130, saturation, number_text(driving._pressao_maxima) + " BAR", amber);
        draw_button(leave_button, return_label, true);
    }

    void listen() override {
        // Leaving is looked at first, so the player need not wait for the laptop to settle or for
        // the mechanic to speak.
        if (take_confirm() || take_back() || take_click(area(leave_button))) return put_away();
        if (!at_rest() || vude_fala_revisao) return;
        vude_fala_revisao = true;
        // He judges by the guesses and not by the real limits, so what he says agrees with the
        // numbers shown. The lowest one decides: 499 gets the first line, 500 to 999 the second,
        // and 1000 or more the third.
        double weakest = std::ranges::min(_guess);
        if (weakest < 500) play_vude("snd_vude_fala_15");
        else play_vude(weakest < 1000 ? sound{"snd_vude_fala_14"} : sound{"snd_vude_fala_16"});
    }
};

}  // namespace

std::unique_ptr<service_page> make_limits_page() { return std::make_unique<limits_page>(); }

}  // namespace tavrelo
