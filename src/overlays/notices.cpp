// Notices of what cannot be done now: there is no car for it, or the place is closed. overlays.ntc and overlays.fechado
// ask for them.
#include <fmt/format.h>

#include "engine/room.h"
#include "frame/colours.h"
#include "frame/panel.h"
#include "frame/screens.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/words.h"
#include "overlays/state.h"
#include "save/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

// Why no car takes the player there.
constexpr struct no_car_reason {
    text8 title, advice;
} no_car{
    {"Você não tem nenhum veículo!", "You don't have any vehicles!", "¡No tienes ningún vehículo!",
     "Non hai nessun veicolo!", "Vous n'avez aucun véhicule !", "你还没有车辆！", "У вас нет ни одной машины!",
     "車両を持っていません！"},
    {"Adquira algum veículo na ZEV (PC)\nPara poder acessar essa área",
     "Get a vehicle at ZEV (PC)\nto access this area", "Consigue un vehículo en ZEV (PC)\npara entrar en esta zona",
     "Prendi un veicolo su ZEV (PC)\nper entrare in quest'area",
     "Trouvez un véhicule sur ZEV (PC)\npour accéder à cette zone", "先在ZEV（电脑）上买一辆车，\n才能进入这里",
     "Купите машину на ZEV (ПК),\nчтобы попасть сюда", "ZEV（PC）で車両を手に入れると\nここに入れます"}},
    seized{{"Este veículo está apreendido!", "This vehicle has been seized!", "¡Este vehículo está incautado!",
            "Questo veicolo è sotto sequestro!", "Ce véhicule est en fourrière !", "这辆车已被扣押！",
            "Эта машина на штрафстоянке!", "この車両は押収されています！"},
           {"Escolha outro veículo na garagem\nou resgate este por lá",
            "Choose another vehicle in the garage\nor reclaim this one there",
            "Elige otro vehículo en el garaje\no recupera este allí",
            "Scegli un altro veicolo nel garage\no riscatta questo da lì",
            "Choisissez un autre véhicule au garage\nou récupérez celui-ci là-bas",
            "请在车库换一辆车，\n或在那里赎回它", "Выберите другую машину в гараже\nили заберите эту там же",
            "ガレージで別の車両を選ぶか、\nこの車両を引き取ってください"}},
    lent{{"Este veículo está com a equipe!", "The team is using this vehicle!", "¡El equipo está usando este vehículo!",
          "La scuderia sta usando questo veicolo!", "L'écurie utilise ce véhicule !", "车队正在使用这辆车！",
          "Эта машина занята командой!", "この車両はチームが使用中です！"},
         {"Escolha outro veículo\nna garagem", "Choose another vehicle\nin the garage",
          "Elige otro vehículo\nen el garaje", "Scegli un altro veicolo\nnel garage",
          "Choisissez un autre véhicule\nau garage", "请在车库换一辆车", "Выберите другую машину\nв гараже",
          "ガレージで別の車両を\n選んでください"}};
constexpr text8 back{"RETORNAR", "BACK", "VOLVER", "INDIETRO", "RETOUR", "返回", "НАЗАД", "戻る"};
constexpr text8 ok{"ENTENDI", "OK", "ENTENDIDO", "CAPITO", "COMPRIS", "明白了", "ПОНЯЛ", "了解"};
constexpr text8 got_it{"ENTENDI", "GOT IT", "ENTENDIDO", "CAPITO", "COMPRIS", "明白了", "ПОНЯЛ", "了解"};

// Each translation needs exactly two places for the times, opening first. The text is chosen while
// the game runs, so the compiler cannot check it, and a third {} would throw when the notice is
// drawn.
constexpr text8 hours{"O horário de funcionamento é\ndas {} às {}",
                      "Opening hours are\nfrom {} to {}",
                      "Abierto\nde {} a {}",
                      "Aperto\ndalle {} alle {}",
                      "Ouvert\nde {} à {}",
                      "营业时间：\n{}–{}",
                      "Время работы:\nс {} до {}",
                      "営業時間：\n{}～{}"};
// The times are only text for the message: nothing here compares them with a clock. Whoever sets
// overlays.fechado decides that a place is closed, so a change of hours has to be made there too.
struct opening_hours {
    text8 title;
    const char *from, *to;
    // A pointer to one of the texts above, which exist for the whole run. Rows that name no button
    // get ok, and the last two choose got_it.
    const text8* button = &ok;
};
// The first row belongs to the value 1 of overlays.fechado, as 0 means that nothing is closed. A
// new place needs its row in the same position as its value in closed_place.
constexpr opening_hours places[] = {
    // by overlays.fechado
    {{"A oficina está fechada!", "The workshop is closed!", "¡El taller está cerrado!", "L'officina è chiusa!",
      "L'atelier est fermé !", "修理厂已关门！", "Мастерская закрыта!", "整備工場は閉まっています！"},
     "08:00",
     "18:00"},
    {{"O bar está fechado!", "The bar is closed!", "¡El bar está cerrado!", "Il bar è chiuso!", "Le bar est fermé !",
      "酒吧已关门！", "Бар закрыт!", "バーは閉まっています！"},
     "17:00",
     "03:00"},
    {{"O autódromo está fechado!", "The racetrack is closed!", "¡El autódromo está cerrado!", "L'autodromo è chiuso!",
      "L'autodrome est fermé !", "赛道已关闭！", "Автодром закрыт!", "サーキットは閉まっています！"},
     "08:00",
     "23:59"},
    {{"O Lava-Rápido está fechado!", "The Car Wash is closed!", "¡El autolavado está cerrado!",
      "L'autolavaggio è chiuso!", "Le lavage auto est fermé !", "洗车店已关门！", "Автомойка закрыта!",
      "洗車場は閉まっています！"},
     "07:00",
     "17:00"},
    {{"O Posto de combustível\nestá fechado!", "The Gas Station is\nclosed!", "¡La gasolinera\nestá cerrada!",
      "Il distributore\nè chiuso!", "La station-service\nest fermée !", "加油站已关门！", "Заправка закрыта!",
      "ガソリンスタンドは\n閉まっています！"},
     "08:00",
     "18:00",
     &got_it},
    {{"O Ferro-Velho está fechado!", "The Junkyard is closed!", "¡El desguace está cerrado!",
      "Lo sfasciacarrozze è chiuso!", "La casse est fermée !", "废车场已关门！", "Разборка закрыта!",
      "解体屋は閉まっています！"},
     "08:00",
     "18:00",
     &got_it},
};

enum refusal { for_no_car, for_closed };  // frames of spr_notice_view, and colours of the plate

// Title, picture, message and one button. True when the player has read it.
bool show_notice(const panel& plate, refusal why, std::string_view title, std::string_view message,
                 std::string_view button) {
    auto [x, y] = middle_of_view();
    double size = in_room("Computer") ? 0.65 : 1;  // there it fits the monitor
    plate.draw(x, y, size, why);
    // Until the plate has arrived there is neither text nor button, so the notice cannot be
    // answered while it moves.
    if (!plate.ready()) return false;
    // Shrinks everything below around the middle of the view, to match the plate. With x at 640
    // and a size of 0.65 the shift is 224, and 224 + 0.65 * 640 is 640 again, so the middle stays
    // where it is. At size 1 nothing changes.
    drawn_at smaller{x * (1 - size), y * (1 - size), size};
    draw_text_in(panel::part(x, y, -210, -90), title, amber, 0.9, {.face = &by_language(Montserrat_Italic2)});
    draw_sprite("spr_notice_view", why, x - 250, y + 10);
    draw_text_in({x - 110, y - 80, x + 400, y + 100}, message, cream, 0.65, {.face = &by_language(Montserrat_Italic2)});
    // The button is drawn and asked in one call, so its answer is that of the whole notice.
    // Lowering the flag is left to the caller.
    return notice_button(x, y + 170, button);
}

// There is no car, or not the chosen one.
struct no_vehicle : world_part {
    panel plate;

    // Goes on after overlays.ntc is back at 0, which is what lets the plate leave.
    void step() override { plate.step(overlays.ntc); }
    void draw() override {
        const CarData* car = save.selected_car();
        // The reason is worked out anew in each frame from the selected car. A car that is both
        // seized and lent counts as seized. With no car selected, or one that is neither, the
        // notice says that there is no vehicle.
        const no_car_reason& why = car && car->patio ? seized : car && car->galpao ? lent : no_car;
        if (show_notice(plate, for_no_car, why.title(), why.advice(), back())) overlays.ntc = 0;
    }
};
const world_part_kind<no_vehicle> no_vehicle_kind{turn::no_vehicle};
const screen_flag no_vehicle_is_open{overlays.ntc, holds::pause_key};

// overlays.fechado opens the notice and names the place in one value. It returns to nothing_closed
// as soon as the button is pressed, while the plate still has to fade, so the part draws from its
// own copy.
struct place_is_closed : world_part {
    panel plate;
    closed_place place = workshop_closed;  // also while the notice closes

    void step() override {
        plate.step(overlays.fechado);
        // Copies real places only. Taking over nothing_closed would make the lookup in draw() use
        // row -1.
        if (overlays.fechado != nothing_closed) place = overlays.fechado;
    }
    void draw() override {
        // With the plate gone there is nothing to format or draw.
        if (plate.fade == 0) return;
        const opening_hours& shown = places[place - 1];
        // For the bar this gives "Opening hours are from 17:00 to 03:00" in English, on two lines.
        std::string message = fmt::format(fmt::runtime(hours()), shown.from, shown.to);
        if (show_notice(plate, for_closed, shown.title(), message, (*shown.button)()))
            overlays.fechado = nothing_closed;
    }
};
const world_part_kind<place_is_closed> closed_kind{turn::closed_place};
const screen_flag closed_is_open{overlays.fechado, holds::pause_key};

}  // namespace

}  // namespace tavrelo
