// The mechanic's drawer: his three paid services. Each takes the car up on the lift, and ends in the workshop.
#include <span>

#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/question.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/words.h"
#include "minigames/refusal.h"
#include "save/state.h"
#include "workshop/dyno/lift.h"
#include "workshop/dyno/notebook.h"
#include "workshop/dyno/room.h"
#include "workshop/state.h"
#include "world/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

constexpr text8 title{"OFICINA DO VADI", "VADI'S WORKSHOP", "TALLER DE VUDE",  "OFFICINA DI VUDE",
                      "ATELIER DE VUDE", "乌德的修理厂",    "МАСТЕРСКАЯ ВУДЕ", "ヴーデの整備工場"};
// The amount is written out in each string and not made from service::price, so a new price for
// review or gearbox must be put in here as well. The same goes for the "$3500" of limits.
constexpr text8 labour{
    "A MÃO DE OBRA É $500",       "LABOR COST IS $500", "LA MANO DE OBRA CUESTA $500", "LA MANODOPERA COSTA $500",
    "LA MAIN-D'ŒUVRE COÛTE $500", "人工费为 $500",      "РАБОТА СТОИТ $500",           "工賃は $500 です"};

// One entry of the menu. Entries are handed on and compared by address, which works because they
// are constants that outlive the drawer. make_page is called only after the entry has been paid
// for, so whatever can be paid for must have it set.
struct service {
    vude_service::which what;
    text8 name;
    double price = 0;
    text8 terms = everywhere(""), more_terms = everywhere("");
    std::unique_ptr<service_page> (*make_page)() = nullptr;
};
constexpr service review{vude_service::review,
                         {"REVISAR O MOTOR", "ENGINE OVERHAUL", "REVISIÓN DEL MOTOR", "REVISIONE MOTORE",
                          "RÉVISION MOTEUR", "发动机检修", "ТО ДВИГАТЕЛЯ", "エンジン点検"},
                         500,
                         labour,
                         {"(FORA O REPARO DAS PEÇAS)", "(PLUS PARTS REPAIR)", "(MÁS LA REPARACIÓN DE PIEZAS)",
                          "(PIÙ LA RIPARAZIONE DEI PEZZI)", "(PLUS LA RÉPARATION DES PIÈCES)", "（零件维修另计）",
                          "(ПЛЮС РЕМОНТ ДЕТАЛЕЙ)", "（パーツの修理代は別）"},
                         make_review_page};
constexpr service gearbox{vude_service::gearbox,
                          {"MODIFICAR CÂMBIO", "CUSTOM TRANSMISSION", "MODIFICAR EL CAMBIO", "MODIFICA CAMBIO",
                           "MODIFIER LA BOÎTE", "改装变速箱", "НАСТРОЙКА КПП", "トランスミッション改造"},
                          500,
                          labour,
                          {"(FORA O AJUSTE DO CÂMBIO)", "(PLUS GEAR ADJUSTMENT)", "(MÁS EL AJUSTE DE MARCHAS)",
                           "(PIÙ LA REGOLAZIONE DELLE MARCE)", "(PLUS LE RÉGLAGE DES RAPPORTS)", "（齿比调整另计）",
                           "(ПЛЮС НАСТРОЙКА ПЕРЕДАЧ)", "（ギア調整代は別）"},
                          make_gearbox_page};
constexpr service limits{vude_service::limits,
                         {"VERIFICAR LIMITES", "CHECK LIMITS", "COMPROBAR LÍMITES", "VERIFICA LIMITI",
                          "VÉRIFIER LES LIMITES", "检测极限", "ПРОВЕРИТЬ ПРЕДЕЛЫ", "限界をチェック"},
                         3500,
                         {"ESSA AÇÃO CUSTARÁ", "THIS ACTION WILL COST", "ESTA ACCIÓN COSTARÁ", "QUESTA AZIONE COSTERÀ",
                          "CETTE ACTION COÛTERA", "此操作将花费", "ЭТО БУДЕТ СТОИТЬ", "この作業の料金"},
                         everywhere("$3500"),
                         make_limits_page};
// It has no price and no page. choose knows it by its address and returns before the question is
// opened, so its null make_page is never reached.
constexpr service cancel{vude_service::none, cancel_label};

// The arrays are static because the span only points into them. cancel has to stay last in both:
// show_menu takes the last index for it when it picks the sound of a click.
std::span<const service* const> on_offer() {
    static constexpr const service *all[] = {&review, &gearbox, &limits, &cancel},
                                   *usual[] = {&review, &limits, &cancel};
    if (save.selected_car()->cambio_mod == 1) return all;
    return usual;
}

// The player can neither leave nor save between paying for a page and seeing it. He can while the mechanic works.
bool mechanic_works = false;
const screen_flag is_open{workshop.vude_revisao, holds::room};
// vude_revisao stays set for as long as a paid page is up, so it is mechanic_works, taken from
// page->waits() in step, that lets go of the pause key.
const screen_flag has_keys{[] { return workshop.vude_revisao && !mechanic_works; }, holds::pause_key,
                           [] { mechanic_works = false; }};

struct mechanics_drawer : world_part {
    panel plate;
    int vude_opcao_selecionada = 0;
    question sure{"snd_feedback_esc"};
    const service* vude_confirmacao = nullptr;  // that it is about
    const service* paid = nullptr;
    std::unique_ptr<service_page> page;  // once the lift is at the top
    double _feedback_compra_revisao = 0;

    // Paying moves vude_revisao from menu to the service's own value, so from then on neither the
    // plate nor the question is kept going by this.
    static bool listens() { return workshop.vude_revisao == vude_service::menu && !dyno_screens_wait(); }

    // After payment this runs in stages, one call a frame: the lift is asked to rise until it says
    // it is at the top, then the page is made, then the page is stepped until it leaves, and then
    // the lift is asked to go down until it changes the room.
    void step() override {
        plate.step(listens());
        _feedback_compra_revisao = approach(_feedback_compra_revisao, 0, 0.035 * frame.dt);
        if (!paid || dyno_screens_wait()) return;
        vude_lift& lift = *first<vude_lift>();
        // The test of page comes first so that raise is no longer called once there is a page.
        // Otherwise it would pull the car up again in the same frames in which lower takes it
        // down.
        if (!page && lift.raise()) page = paid->make_page(), interrupt_presses();
        if (!page) return;
        page->step();
        if (page->leaving()) lift.lower();
        mechanic_works = page->waits();
    }

    // Input is taken here too, since show_menu and confirm both draw and read the answer. If the
    // question is open while listens() is false, show_menu is called but draws the bare plate and
    // returns.
    void draw() override {
        if (page) page->draw();
        else if (sure.is_open() && listens()) confirm(*vude_confirmacao);
        else show_menu();
        flash_green(_feedback_compra_revisao / 1.75);
    }

    void show_menu() {
        auto [x, y] = middle_of_view();
        plate.draw(x, y, 1, 0, 0);
        if (!plate.ready() || sure.is_open()) return;
        draw_text_in({x - 270, y - 235, x + 270, y - 165}, title(), amber, 1,
                     {.face = &by_language(Montserrat_Italic2)});

        auto entries = on_offer();
        int last = int(entries.size()) - 1, &selected = vude_opcao_selecionada;
        int steps = take_down() - take_up();
        if (steps) play_audio("snd_bar_ui");
        selected = std::clamp(selected + steps, 0, last);
        const service* clicked = nullptr;
        for (int i = 0; i <= last; i++) {
            constexpr double width = 460, pitch = 90;
            // Centres the rows on y + 35 whatever their number: three entries stand at y - 55, y +
            // 35 and y + 125, four at y - 100, y - 10, y + 80 and y + 170.
            double row = y + 35 + pitch * (i - last / 2.0);
            if (points_at(button_area(x, row, width))) selected = i;
            auto how = lit_if(i == selected);
            if (!panel_button(x, row, entries[i]->name(), how, width)) continue;
            if (i != last) play_audio("snd_touch");
            clicked = entries[i];
        }
        // Acted on after the loop, so that every button has been drawn before the state changes. A
        // click goes before the keys, and at most one choice is made in a frame.
        if (clicked) choose(*clicked);
        else if (take_confirm()) choose(*entries[selected]);
        else if (take_back()) choose(cancel);
    }

    void choose(const service& entry) {
        if (&entry == &cancel) {
            workshop.vude_revisao = vude_service::none;
            return play_audio("snd_gaveta_vude_reverse");
        }
        // Only the gearbox can be worked on in a car without an engine. The refusal comes before
        // the question, so nothing has been paid by then.
        if (&entry != &gearbox && save.selected_car()->motor == 0) return void(refuse(no_engine));
        vude_confirmacao = &entry;
        sure.open(reply::yes);
    }

    // Called in every frame while the question is open. With too little cash only his voice is
    // heard and the menu stays, while exactly 500 for a price of 500 is enough and leaves 0.
    // Setting paid is what starts the second half of step.
    void confirm(const service& entry) {
        if (are_you_sure(sure, plate, entry.terms(), entry.more_terms()) != reply::yes) return;
        if (world.cash < entry.price) return play_audio("snd_vude_fala_20");
        world.cash -= entry.price;
        workshop.vude_revisao = entry.what;
        paid = &entry;
        _feedback_compra_revisao = 1;
        play_audio("snd_money");
    }
};
const world_part_kind<mechanics_drawer> kind{turn::mechanics_drawer};

}  // namespace

}  // namespace tavrelo
