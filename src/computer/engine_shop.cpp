// RAMTORQ, where whole engines are bought. Its stock changes every day; an engine comes as a parcel.
#include "parts/engine_shop.h"

#include <fmt/format.h>

#include "computer/shop.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/state.h"
#include "frame/words.h"
#include "parts/item_picture.h"
#include "parts/state.h"
#include "world/sponsors.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr text8 slogan{
    "O próximo motor que você vai estourar está aqui!", "The next engine for you to blow up is here!",
    "¡El próximo motor que vas a reventar está aquí!",  "Il prossimo motore da fondere è qui!",
    "Le prochain moteur que vous casserez est ici !",   "你要爆的下一台发动机就在这里！",
    "Следующий мотор, который вы угробите, уже здесь!", "次にブローさせるエンジンはここに！"};
constexpr text8 inline_engines{"MOTORES EM LINHA", "INLINE ENGINES", "MOTORES EN LÍNEA", "MOTORI IN LINEA",
                               "MOTEURS EN LIGNE", "直列发动机",     "РЯДНЫЕ ДВИГАТЕЛИ", "直列エンジン"};
constexpr text8 other_engines{"MOTORES V / BOXER",       "V / BOXER ENGINES",     "MOTORES V / BÓXER",
                              "MOTORI A V / BOXER",      "MOTEURS EN V / BOXER",  "V型 / 水平对置发动机",
                              "V-ОБРАЗНЫЕ / ОППОЗИТНЫЕ", "V型 / 水平対向エンジン"};
constexpr text8 sold_label{"VENDIDO", "SOLD", "VENDIDO", "VENDUTO", "VENDU", "已售", "ПРОДАНО", "売約済"};
// The first {} takes the engine's name, the second its price. A translation may not hold more than
// these two, or fmt throws when the question is drawn.
constexpr text8 buy_question{"Você quer comprar\n{}{}?", "Do you want to buy\n{}{}?",   "¿Quieres comprar\n{}{}?",
                             "Vuoi comprare\n{}{}?",     "Voulez-vous acheter\n{}{} ?", "要购买吗？\n{}{}",
                             "Хотите купить\n{}{}?",     "購入しますか？\n{}{}"};
constexpr text8 irreversible{"(esta ação é irreversível)",      "(this action is irreversible)",
                             "(esta acción es irreversible)",   "(questa azione è irreversibile)",
                             "(cette action est irréversible)", "（此操作无法撤销）",
                             "(это действие необратимо)",       "（この操作は取り消せません）"};
constexpr text8 engine_bought{"COMPRA REALIZADA COM SUCESSO!\nO MOTOR SERÁ ENTREGUE NOS PRÓXIMOS DIAS",
                              "PURCHASE SUCCESSFUL!\nTHE ENGINE WILL BE DELIVERED IN THE COMING DAYS",
                              "¡COMPRA REALIZADA CON ÉXITO!\nEL MOTOR LLEGARÁ EN LOS PRÓXIMOS DÍAS",
                              "ACQUISTO ESEGUITO CON SUCCESSO!\nIL MOTORE ARRIVERÀ NEI PROSSIMI GIORNI",
                              "ACHAT RÉUSSI !\nLE MOTEUR SERA LIVRÉ DANS LES PROCHAINS JOURS",
                              "购买成功！\n发动机将在几天内送达",
                              "ПОКУПКА УСПЕШНА!\nДВИГАТЕЛЬ ДОСТАВЯТ В БЛИЖАЙШИЕ ДНИ",
                              "購入成功！\nエンジンは数日中に届きます"};

constexpr sprite spr_ramtorq_motores = "spr_ramtorq_motores";

// The result is dereferenced at once, so each engine that can be in stock needs an item called
// motor_ and its id, such as motor_12 for engine 12.
const ItemData& item_of(int engine) { return *inventory_get_item_data(fmt::format("motor_{}", engine)); }

// A front page with two doors, a list for each kind of engine, and a question laid over the list.
// _ramtorq_menu says which page is up, and _ramtorq_buy other than -1 means that the question is
// open.
struct engine_shop : shop {
    engine_shop() : shop{{"RAMTORQ", "WWW.RAMTORQ.VRUM", tomato, rgb(184, 196, 202)}} {}

    void draw() override {
        begin_page();
        // Taken once at the start, so a card chosen while the list is drawn opens its question in
        // the next frame. While it is open the list gets no input, and once the question has faded
        // in completely the list is not drawn at all.
        bool asks = _ramtorq_buy != -1;
        _ramtorq_buy_alpha = asks ? approach(_ramtorq_buy_alpha, 1, 0.1 * frame.dt) : 0;
        if (_ramtorq_menu == home) draw_home();
        else if (_ramtorq_buy_alpha < 1) draw_list(!asks);
        if (asks) draw_confirmation();
        end_page();
    }

  private:
    enum page { home, in_lines, vees_and_boxers };
    page _ramtorq_menu = home;
    int _ramtorq_buy = -1;     // the place in the stock that the player is asked about
    int _ramtorq_number = -1;  // the engine that stood there when he chose it
    double _ramtorq_buy_alpha = 0;

    // Any page but in_lines gives the V and boxer list, so this is meant for the two list pages.
    // sold() chooses in the same way, and one index must fit both lists.
    const std::vector<int>& stock() const {
        return _ramtorq_menu == in_lines ? parts.ramtorq_engine_stock_inline : parts.ramtorq_engine_stock_vboxer;
    }
    std::vector<int>& sold() const {
        return _ramtorq_menu == in_lines ? parts.ramtorq_engine_sold_inline : parts.ramtorq_engine_sold_vboxer;
    }

    void draw_home() {
        draw_front(slogan());
        // door() comes before the test of _delay, so both doors are drawn even while the delay
        // keeps a click from counting.
        if (door(0, spr_ramtorq_motores, 0, inline_engines()) && _delay == 0) _ramtorq_menu = in_lines;
        if (door(1, spr_ramtorq_motores, 1, other_engines()) && _delay == 0) _ramtorq_menu = vees_and_boxers;
        if (_ramtorq_menu != home) wait();
    }

    void draw_list(bool listens) {
        int slots = int(stock().size()), place = 0;
        if (listens) scroll(slots);
        draw_scroll_bar(slots);
        drawn_at moved{0, _y};
        draw_banner(_ramtorq_menu == in_lines ? inline_engines() : other_engines());
        // An id that find_engine() does not know is skipped without leaving a gap, while slot
        // still counts it. If the second of three is unknown, the cards take tiles 0 and 1 but
        // belong to slots 0 and 2, and the slot is what sold() and _ramtorq_buy need.
        for (int slot = 0; slot < slots; slot++)
            if (const EngineEntry* engine = find_engine(stock()[slot]))
                draw_card(*engine, slot, tile_area(place++), listens);
        if (!listens || !back_arrow() || _delay > 0) return;
        _ramtorq_menu = home;
        to_top();
    }

    void draw_card(const EngineEntry& engine, int slot, const box& card, bool listens) {
        auto [x, y] = card.middle();
        bool gone = sold()[slot], lit = listens && !gone && hovers(card);
        draw_tile(card, lit);
        // An engine that is for sale but not pointed at shows only its large picture. Pointing at
        // it adds the names and the price; a sold one always shows its names, with a faded picture
        // and the sold label.
        if (!gone && !lit) return draw_item(item_of(engine.id), x, y, 156);

        lettering within{.width = card.width() - 14};
        if (lit) fill_gradient({card.left + 2, card.top + 4, card.right - 2, card.top + 96}, tomato, tomato, 0.45, 0);
        draw_item(item_of(engine.id), x, card.top + 48, 104, gone ? 0.3 : 1);
        write_on_page(x, card.bottom - 50, engine.id ? engine.nome : no_engine_label(), 0.75, ink, within);
        write_on_page(x, card.bottom - 33, GetEngineSubtitle(engine.id), 0.6, ink, within);
        if (gone)
            return draw_text_t_color(x, card.top + 48, sold_label(), 0.75, 0.75, 12, red,
                                     {.face = &by_language(Montserrat_Italic2), .width = 140});
        write_on_page(x, card.bottom - 15, dollars(GetEnginePrice(engine.id)), 0.75, price_green, within);
        // Only a lit card gets this far, so a sold engine, or one under an open question, cannot
        // be chosen. Slot and id are both kept, as the slot may hold another engine by the time of
        // the answer.
        if (!chosen(card)) return;
        _ramtorq_buy = slot;
        _ramtorq_number = engine.id;
        _sure.open();
        wait();
    }

    // Works from the engine's id alone, so the name, picture and price stay the same even if the
    // stock changes behind the question.
    void draw_confirmation() {
        double alpha = _ramtorq_buy_alpha;
        std::string text = fmt::format(fmt::runtime(buy_question()), GetEngineDisplayName(_ramtorq_number),
                                       for_price(GetEnginePrice(_ramtorq_number)));
        reply said = ask(text, alpha, rgb(50, 180, 80), red);
        draw_exhibit(item_of(_ramtorq_number), width / 2, alpha);
        write_on_page(width / 2, 334, irreversible(), 0.7, coral, {.alpha = alpha, .width = width - 60});
        if (said == reply::none) return;
        // buy() reads both fields, so they are reset only after it. A refusal for lack of cash
        // closes the question too.
        if (said == reply::yes) buy();
        _ramtorq_buy = _ramtorq_number = -1;
        wait();
    }

    void buy() {
        int price = GetEnginePrice(_ramtorq_number);
        // Cash equal to the price is enough. The check comes before any change, so a refused
        // purchase marks nothing as sold and orders nothing.
        if (world.cash < price) return refuse();
        // Midnight may have brought a new stock while the player made up his mind.
        if (_ramtorq_buy < int(stock().size()) && stock()[_ramtorq_buy] == _ramtorq_number) sold()[_ramtorq_buy] = true;
        // Payment and delivery go by the id and happen even if the slot has changed: if engine 7
        // was chosen and the slot now holds 12, the player still pays for 7 and gets it, and 12
        // stays for sale.
        world.cash -= price;
        DeliveryPlaceOrderFromEngine(_ramtorq_number, sponsored_by(sponsor::ramtorq));
        to_top();
        confirm(engine_bought());
    }
};
const application_kind<engine_shop> kind{app::engine_shop};

}  // namespace

}  // namespace tavrelo
