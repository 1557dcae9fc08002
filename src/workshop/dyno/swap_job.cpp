// A swap as the player sees it: he is asked, he pays, the car goes up, the mechanic works, the car comes down.
#include <optional>

#include "engine/numbers.h"
#include "frame/panel.h"
#include "frame/question.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "overlays/state.h"
#include "parts/item_db.h"
#include "parts/no_room.h"
#include "workshop/dyno/lift.h"
#include "workshop/dyno/room.h"
#include "workshop/dyno/swap.h"
#include "workshop/dyno/work_wait.h"
#include "workshop/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// The price line of the question: the player's language is picked when the text is called, and the
// dollar amount is added behind it.
constexpr text8 labour{"Mão de obra do Vadi: ", "Vude's labor cost: ",     "Mano de obra de Vude: ",
                       "Manodopera di Vude: ",  "Main-d'œuvre de Vude : ", "乌德的人工费： ",
                       "Работа Вуде: ",         "ヴーデの工賃： "};
constexpr text8 working{"VADI ESTÁ TRABALHANDO, AGUARDE...",     "VUDE IS WORKING, PLEASE WAIT...",
                        "VUDE ESTÁ TRABAJANDO, ESPERA...",       "VUDE STA LAVORANDO, ATTENDI...",
                        "VUDE TRAVAILLE, VEUILLEZ PATIENTER...", "乌德正在工作，请稍候...",
                        "ВУДЕ РАБОТАЕТ, ПОДОЖДИТЕ...",           "ヴーデが作業中、お待ちください..."};

const screen_flag asks{workshop.dinamometro_pendente, holds::everything};
const screen_flag works{workshop.dino_elevador, holds::room};

// The question, which stands as long as the request does.
class ntc_dinamometro_confirm {
  public:
    // The other overlays are shut only while a request stands and the plate is still wholly
    // hidden. Once the plate has begun to show, this block is passed over.
    void step() {
        if (workshop.dinamometro_pendente && _plate.fade == 0) {
            overlays.ajust = no_quick_panel,
            overlays.garage_configs = no_sheet;  // the bag may have been opened over them
        }
        _plate.step(workshop.dinamometro_pendente);
    }

    // True when the player has paid, and his car has its new part.
    bool draw() {
        if (_plate.fade == 0) return false;
        if (workshop.dinamometro_pendente) _sure.open();
        const std::string& item = workshop.dinamometro_slot_struct.item_id;
        // An item that the database does not know is asked about as "?", which does not block the
        // purchase.
        reply said = are_you_sure(_sure, _plate, inventory_get_item_data(item) ? inventory_get_item_name(item) : "?",
                                  labour() + ("$" + number_text(workshop.dinamometro_custo)));
        if (said == reply::none) return false;
        // The cash must exceed the price: with 500 in hand a cost of 500 is refused. The refusal
        // returns before the request is cleared, so the question stands and the player can still
        // say no.
        if (said == reply::yes && world.cash <= workshop.dinamometro_custo) {
            play_audio("snd_vude_fala_20");
            _sure.open(reply::yes);
            return false;
        }
        // From here on the request is over, whether the answer was no, the bag has no room or the
        // swap succeeds.
        workshop.dinamometro_pendente = 0;
        if (said == reply::no) return false;
        // The swap is tried before the cash is touched, so a full bag costs the player nothing.
        if (!_dino_executar_swap()) {
            warn_of_full_inventory();
            return false;
        }
        world.cash -= workshop.dinamometro_custo;
        play_audio("snd_money");
        return true;
    }

  private:
    panel _plate;
    question _sure;
};

// Steps through workshop.dino_elevador: rising, working, lowering. The part is fitted and paid for
// before begin() sets the first of these.
struct swap_job : object {
    ntc_dinamometro_confirm request;
    // Filled from the moment the lift is up until the work is over; draw() goes by its presence.
    std::optional<work_wait> wait;
    double dino_verde = 0;   // strength of the green flash at the start
    double _alpha_swap = 0;  // of the darkness

    void begin() {
        close_dyno_screen();
        workshop.psi_ui = 0;
        workshop.vude_revisao = vude_service::none;
        workshop.dino_elevador = swap_lift::rising;
        dino_verde = 0.55;
    }

    void step() override {
        request.step();
        // Waiting dyno screens halt the flash, the lift and the clock of the work alike, while the
        // question has already had its step.
        if (!workshop.dino_elevador || dyno_screens_wait()) return;
        dino_verde = approach(dino_verde, 0, 0.05 * frame.dt);
        if (workshop.dino_elevador == swap_lift::rising) rise();
        else if (workshop.dino_elevador == swap_lift::working) work();
        else come_down();
    }

    void rise() {
        // Darkness starts only when the flash has died away, and then takes 200 steps at dt 1 to
        // become complete.
        if (dino_verde == 0) _alpha_swap = approach(_alpha_swap, 1, 0.005 * frame.dt);
        if (!first<vude_lift>()->raise()) return;
        // The state and the wait are set together because work() uses the wait without asking
        // whether it is there.
        workshop.dino_elevador = swap_lift::working;
        wait.emplace();
    }

    void work() {
        wait->step();
        if (wait->seconds() < work_wait::length) return;
        workshop.dino_elevador = swap_lift::lowering;
        wait.reset();
    }

    void come_down() {
        // Light returns ten times as fast as it went: 20 steps at dt 1 from full darkness.
        _alpha_swap = approach(_alpha_swap, 0, 0.05 * frame.dt);
        first<vude_lift>()->lower();
    }

    void draw() override {
        // While the wait exists request.draw() is not reached, so no second swap can begin. Both
        // texts are the same because work() drops the wait in the very step in which it reaches
        // its length, so the finished text is never seen.
        if (wait) return wait->draw(working, working);
        if (request.draw()) begin();
        flash_green(dino_verde / 1.2);
        if (_alpha_swap > 0) darken_view(_alpha_swap);
    }
};
const object_kind<swap_job> kind{"swap_job"};

}  // namespace

}  // namespace tavrelo
