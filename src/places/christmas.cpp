// Christmas goes by the player's own calendar, not by the game's: lights from December to Twelfth Night, and on the day
// itself a present, once.
#include "places/christmas.h"

#include <fmt/format.h>

#include "engine/numbers.h"
#include "engine/object.h"
#include "engine/system.h"
#include "frame/colours.h"
#include "frame/light.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "garage/garagem.h"
#include "garage/state.h"
#include "places/state.h"
#include "workshop/state.h"
#include "world/state.h"

namespace tavrelo {

namespace {

// Hangs up lights, a tree, a present and a picture frame by the date and by two flags in places:
// natal_ui while the gift's panel is open, natal_2025 once the gift is taken. open_present raises
// the first, and the present's step then brings in the panel. Accepting pays the money, sets
// natal_2025 and clears natal_ui in one go. The panel fades out after that, and only then does the
// present remove itself.
constexpr text8 title{"FELIZ NATAL!",  "MERRY CHRISTMAS!", "¡FELIZ NAVIDAD!", "BUON NATALE!",
                      "JOYEUX NOËL !", "圣诞快乐!",        "С РОЖДЕСТВОМ!",   "メリークリスマス!"};
constexpr text8 message{"Obrigado por jogar!\nVocê ganhou um presente especial:",
                        "Thanks for playing!\nYou received a special gift:",
                        "¡Gracias por jugar!\nRecibiste un regalo especial:",
                        "Grazie per aver giocato!\nHai ricevuto un regalo speciale:",
                        "Merci d'avoir joué !\nVous avez reçu un cadeau spécial :",
                        "感谢您的游玩!\n您获得了特别礼物:",
                        "Спасибо за игру!\nВы получили особый подарок:",
                        "プレイありがとうございます!\n特別なプレゼントを受け取りました:"};
constexpr text8 gift_frame{"Quadro de Presente", "Gift Frame", "Marco de Regalo",   "Cornice Regalo",
                           "Cadre Cadeau",       "礼物画框",   "Праздничная Рамка", "プレゼントフレーム"};
constexpr text8 accept{"ACEITAR", "ACCEPT", "ACEPTAR", "ACCETTA", "ACCEPTER", "接受", "ПРИНЯТЬ", "受け取る"};
constexpr text8 gift{"Presente", "Gift", "Regalo", "Regalo", "Cadeau", "礼物", "Подарок", "プレゼント"};

// The season runs over the turn of the year, so it takes two tests: the whole of December, then 1
// to 6 January. On the 7th it is over.
bool is_christmas_time() { return today().month == 12 || (today().month == 1 && today().day <= 6); }

struct xmas_pisca : object {
    void created() override {
        picture = "spr_xmas_pisca";
        // Asked only on creation, so lights that hang stay up if the date changes while the player
        // is in the room.
        if (!is_christmas_time()) remove();
    }
    void step() override { image_speed = frame.dt / 30; }
};
const object_kind<xmas_pisca> lights_kind{"xmas_pisca"};

// A little tree.
struct xmas_shadow : object {
    void created() override {
        picture = "spr_xmas_tree", how.tint = room_light();
        if (!is_christmas_time()) remove();
    }
    void step() override { visible = !workshop.vude_menu; }
};
const object_kind<xmas_shadow> tree_kind{"xmas_shadow"};

struct xmas_quadro : object {
    void created() override { picture = "spr_xmas_quadro"; }
    // The flag serves as opacity: 0 hides the frame, 1 shows it from the moment the gift is
    // accepted.
    void step() override { how.alpha = places.natal_2025, how.tint = room_light(); }
};
const object_kind<xmas_quadro> frame_kind{"xmas_quadro"};

struct xmas_present : object {
    // Rolled once for each present object, so the sum on the panel is the sum that is paid.
    int _moneyy = random_int(10000, 100000);
    panel _base_natal;

    void created() override {
        picture = "spr_xmas_present";
        if (today().month != 12 || today().day != 25 || places.natal_2025) remove();
    }

    // The click, the label and present_waits all go by this one condition, so mouse and menu agree
    // on when the present can be opened.
    bool waits() const { return !room_covered() && !hub.menu_vehicles && !places.natal_2025; }
    bool pointed_at() const { return waits() && holds(pointer()); }

    // Before the garage's own hotspots take the click.
    void begin_step() override {
        // The place is tested before the click is taken; the other way round, clicks elsewhere
        // would be lost to the garage.
        if (pointed_at() && take(key::left_click)) open_present();
    }

    void step() override {
        how.tint = room_light();
        _base_natal.step(places.natal_ui);
        // The panel belongs to this object, so it has to fade out completely first, or it would
        // vanish at once.
        if (places.natal_2025 && _base_natal.fade == 0) remove();
    }

    void draw_end() override {
        if (pointed_at() || (waits() && hub.garage_selected == garagem::present))
            draw_text_outline(x, y - picture.height() / 2 - 30, gift(), black, white, 2);
        auto [cx, cy] = middle_of_view();
        _base_natal.draw(cx, cy);
        if (!_base_natal.ready()) return;
        const lettering large{.face = &by_language(Montserrat_Italic2)};
        draw_text_in(panel::part(cx, cy, -220, -130), title(), amber, 1.1, large);
        draw_text_in(panel::part(cx, cy, -120, -10), message(), cream, 0.65, large);
        draw_text_in(panel::part(cx, cy, 10, 120), fmt::format("${}\n{}", _moneyy, gift_frame()), mint, 0.75, large);
        // The button is called first so that it is drawn in any case. The test of natal_ui after
        // it keeps a press on a closing panel from paying twice.
        if (!notice_button(cx, cy + 180, accept()) || !places.natal_ui) return;
        world.cash += _moneyy;
        places.natal_2025 = 1, places.natal_ui = 0;
    }
};
const object_kind<xmas_present> present_kind{"xmas_present"};
const screen_flag is_open{places.natal_ui, holds::everything};

}  // namespace

bool present_waits() {
    const auto* present = first<xmas_present>();
    // False as well where no present lies, so callers need not look for one.
    return present && present->waits();
}

// It tests nothing itself: ask present_waits first, as the click does through pointed_at.
void open_present() {
    places.natal_ui = 1;
    play_audio("snd_box_of_good_good");
}

}  // namespace tavrelo
