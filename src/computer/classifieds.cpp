// ZEV, where used cars are bought and sold.
#include "catalogue/classifieds.h"

#include <fmt/format.h>

#include "catalogue/car_models.h"
#include "catalogue/car_value.h"
#include "catalogue/labels.h"
#include "catalogue/state.h"
#include "computer/car_deals.h"
#include "computer/site.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/state.h"
#include "frame/words.h"
#include "overlays/state.h"
#include "parts/engine_shop.h"
#include "parts/item_db.h"
#include "parts/part_levels.h"
#include "render/car.h"
#include "save/state.h"
#include "world/sponsors.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr text8 tagline{"Seu próximo carro está aqui!",      "Your next car will be found here!",
                        "¡Tu próximo coche está aquí!",      "La tua prossima auto è qui!",
                        "Votre prochaine voiture est ici !", "你的下一辆车就在这里！",
                        "Ваша следующая машина уже здесь!",  "次の愛車がここに！"};
constexpr text8 buying_title{"Comprando na ZEV", "Buying at ZEV", "Comprando en ZEV", "Acquisti su ZEV",
                             "Acheter sur ZEV",  "在ZEV买车",     "Покупка на ZEV",   "ZEVで購入"};
constexpr text8 selling_title{"VENDENDO NA ZEV", "SELLING AT ZEV", "VENDIENDO EN ZEV", "VENDITA SU ZEV",
                              "VENDRE SUR ZEV",  "在ZEV卖车",      "ПРОДАЖА НА ZEV",   "ZEVで売却"};
constexpr text8 old_tab{"ANTIGOS", "OLD", "ANTIGUOS", "D'EPOCA", "ANCIENNES", "老车", "СТАРЫЕ", "旧車"};
constexpr text8 used_tab{"SEMINOVOS", "USED", "SEMINUEVOS", "SEMINUOVE", "OCCASIONS", "准新车", "СВЕЖИЕ", "中古車"};
constexpr text8 color_label{"Cor", "Color", "Color", "Colore", "Couleur", "颜色", "Цвет", "色"};

constexpr text8 ads_updated{"ANÚNCIOS ATUALIZADOS COM SUCESSO!",
                            "ADS UPDATED SUCCESSFULLY!",
                            "¡ANUNCIOS ACTUALIZADOS CON ÉXITO!",
                            "ANNUNCI AGGIORNATI CON SUCCESSO!",
                            "ANNONCES ACTUALISÉES AVEC SUCCÈS !",
                            "车源更新成功！",
                            "ОБЪЯВЛЕНИЯ ОБНОВЛЕНЫ!",
                            "出品を更新しました！"};
// Begins with a line break because it is appended to ads_updated, and ends with the dollar sign
// because the amount follows it.
constexpr text8 you_spent{"\nVOCÊ GASTOU $",       "\nYOU SPENT $", "\nGASTASTE $",     "\nHAI SPESO $",
                          "\nVOUS AVEZ DÉPENSÉ $", "\n你花费了 $",  "\nВЫ ПОТРАТИЛИ $", "\n支払額：$"};
constexpr text8 car_bought{"CARRO ADQUIRIDO COM SUCESSO!",
                           "CAR ACQUIRED SUCCESSFULLY!",
                           "¡COCHE ADQUIRIDO CON ÉXITO!",
                           "AUTO ACQUISTATA CON SUCCESSO!",
                           "VOITURE ACHETÉE AVEC SUCCÈS !",
                           "购车成功！",
                           "МАШИНА КУПЛЕНА!",
                           "車を購入しました！"};
// The amount received is appended right after the dollar sign.
constexpr text8 car_sold{"CARRO VENDIDO COM SUCESSO!\nVOCÊ RECEBEU $",
                         "CAR SOLD SUCCESSFULLY!\nYOU RECEIVED $",
                         "¡COCHE VENDIDO CON ÉXITO!\nRECIBISTE $",
                         "AUTO VENDUTA CON SUCCESSO!\nHAI RICEVUTO $",
                         "VOITURE VENDUE AVEC SUCCÈS !\nVOUS AVEZ REÇU $",
                         "卖车成功！\n你得到 $",
                         "МАШИНА ПРОДАНА!\nВЫ ПОЛУЧИЛИ $",
                         "車が売れました！\n受取額：$"};

constexpr text8 car_label{"Carro: ", "Car: ", "Coche: ", "Auto: ", "Voiture : ", "车辆：", "Машина: ", "車："};
constexpr text8 your_car{"Seu carro: ",      "Your car: ", "Tu coche: ",    "La tua auto: ",
                         "Votre voiture : ", "你的车：",   "Ваша машина: ", "所有車："};
constexpr text8 engine_label{"Motor", "Engine", "Motor", "Motore", "Moteur", "发动机", "Двигатель", "エンジン"};
constexpr text8 drive_label{"Tração", "Drive", "Tracción", "Trazione", "Traction", "驱动", "Привод", "駆動"};
constexpr text8 bay_label{"Cofre",       "Clearance", "Vano",       "Vano motore",
                          "Baie moteur", "发动机舱",  "Подкапотка", "エンジンルーム"};
// The bracket opened here is closed in draw_ad, after the cash.
constexpr text8 you_have{"(VOCÊ TEM ",  "(YOU HAVE ", "(TIENES ", "(HAI ",
                         "(VOUS AVEZ ", "(你有 ",     "(У ВАС ",  "(所持金 "};
// Opens a bracket that draw_sale closes after the value of the parts. Between them stand
// original_value, its amount, parts_value and its amount.
constexpr text8 original_value{"(ORIGINAL $", "(ORIGINAL $", "(ORIGINAL $", "(ORIGINALE $",
                               "(ORIGINAL $", "(原车 $",     "(МАШИНА $",   "(車両 $"};
constexpr text8 parts_value{" PEÇAS $",  " PARTS $", " PIEZAS $",   " PEZZI $",
                            " PIÈCES $", " 零件 $",  " ЗАПЧАСТИ $", " パーツ $"};

// What the seller tells about a car, as far as it is not stock.
const auto upgrades = tuned_parts_between({"ferrovelho", "tracao"}, {"velkarotech"});

constexpr int refresh_price = 150;

// Three pages: home, buying and selling. Buying is a list of six ads or one open ad, and the
// shared catalogue decides which, so code outside can bring the site back to its list. Drawing a
// button also reads it, so purchases, sales and refreshes happen inside draw. The money and the
// cars themselves are handled by buy_car and sell_car.
struct classifieds : site {
    enum { home, buying, selling };
    // Starts at 1, so a _zev_buy of 0 is neither tab; ads() would then take the newer cars.
    enum { old_cars = 1, newer_cars };

    int _zev_menu = home;
    int _zev_buy = old_cars;  // the list
    int _zev_array = 0;       // the ad that is open, or was last, in its list

    void draw() override {
        begin_page("WWW.ZEV.VRUM");
        // -1 in _zev_ad_selected means that no ad is open. Otherwise it holds a model, and the ad
        // itself is found through _zev_buy and _zev_array.
        if (_zev_menu == home) draw_home();
        else if (_zev_menu == selling) draw_sale();
        else if (catalogue._zev_ad_selected == -1) draw_list();
        else draw_ad(ads()[std::size_t(_zev_array)]);
        end_page();
    }

  private:
    double _parade = -150;  // px, where a car drives past on the home page
    int _parade_ad = 0;
    // One guard for each control that costs or sells something, kept between frames so that a
    // press on one does not count for another.
    press_guard _refreshing, _buying, _selling;

    // A reference into the catalogue, not a copy. What it shows changes as soon as the ads are
    // renewed.
    const std::array<ZevListing, 6>& ads() const {
        return _zev_buy == old_cars ? catalogue._zev_ad : catalogue._zev_ad_semi;
    }

    // The wait keeps the press that changed the page from also hitting a button that appears under
    // the pointer.
    void go_to(int menu) {
        _zev_menu = menu;
        wait();
    }

    static void write_title(std::string_view text, double room = 300) {
        write_on_page(56, 75, text, 0.85, ink, {.h = halign::left, .width = room});
    }

    // About a car, beside its photo.
    static void write_fact(double y, std::string_view text, double size = 0.7, color fill = ink) {
        write_on_page(18, y, text, size, fill, {.h = halign::left, .width = 196});
    }

    void draw_home() {
        draw_sprite("spr_pc_zev", 0, 0, 53);
        write_on_page(width / 2, 194, tagline(), 0.9, ink, {.width = width - 60});
        draw_parade();
        if (button({88, 222, 288, 282}, buy_label(), gold)) go_to(buying);
        if (button({319, 222, 519, 282}, sell_label(), red)) {
            // There may be no selected car, and one with galpao set cannot be sold either. Both
            // cases raise the notice instead of opening the sale.
            const CarData* car = save.selected_car();
            if (car && !car->galpao) return go_to(selling);
            overlays.ntc = 1;
        }
    }

    // Today's cars drive past, one after the other.
    void draw_parade() {
        _parade += 2 * frame.dt;
        // Once the car is 150 px past the right edge, the next ad enters 150 px left of the page.
        // After ad 5 comes ad 0. The step depends on frame.dt, so the speed does not depend on the
        // frame rate.
        if (_parade > width + 150) _parade = -150, _parade_ad = (_parade_ad + 1) % 6;
        // The parade shows the old cars, whichever tab was last open in the list.
        const ZevListing& ad = catalogue._zev_ad[std::size_t(_parade_ad)];
        // The angle is tied to the distance, -2 for each px, so it stops and restarts with the
        // car.
        draw_car_at(_parade, 358, 0.34, ad.model, build_of(ad), -2 * _parade);
    }

    void draw_list() {
        // The rest of the list is still drawn in this frame; home appears with the next one.
        if (back_arrow()) _zev_menu = home;
        write_title(buying_title(), 170);
        // Both tabs are drawn by the same code, the open one in gold. A press changes _zev_buy at
        // once, so the cards further down already come from the chosen list.
        for (int tab : {old_cars, newer_cars}) {
            box area{tab == old_cars ? 236.0 : 342.0, 60, tab == old_cars ? 336.0 : 442.0, 90};
            if (button(area, (tab == old_cars ? old_tab : used_tab)(), tab == _zev_buy ? gold : red)) _zev_buy = tab;
        }
        // Counts down from 180 seconds. A timer at 45.7 is cut to 45, which leaves 135 and shows
        // 02:15. buy_car sets the timer to 0, so the countdown then starts again from 03:00.
        int left = 180 - int(world._zev_ad_timer);
        write_on_page(552, 75, fmt::format("{:02}:{:02}", left / 60, left % 60), 0.9, ink, {.h = halign::right});
        // Stands before the cards, so a refresh shows its new ads in the same frame.
        if (refresh_button()) refresh();
        for (int i = 0; i < 6; i++) draw_card(i);
    }

    // Grows a little under the pointer, while the area that takes the press stays 44 by 44. The
    // clarity of the guard fades the icon, so the player sees when it does not take a press.
    bool refresh_button() {
        constexpr box area = box::around(578, 75, 44, 44);
        double size = hovers(area) ? 0.68 : 0.6;
        draw_sprite("spr_pc_retry", 0, 578, 75, {.xscale = size, .yscale = size, .alpha = _refreshing.clarity()});
        return pays(_refreshing, area);
    }

    void refresh() {
        // With the ZEV sponsor there is neither a check nor a charge, and the message leaves out
        // the amount. Otherwise exactly 150 is enough.
        bool free = sponsored_by(sponsor::zev);
        if (!free && world.cash < refresh_price) return refuse();
        if (!free) world.cash -= refresh_price;
        AtualizarAnuncios();
        confirm(free ? ads_updated() : std::string{ads_updated()} + you_spent() + FormatarValor(refresh_price), 0.0015);
    }

    void draw_card(int place) {
        const ZevListing& ad = ads()[std::size_t(place)];
        // Three cards to a row. Place 4 is column 1 of row 1, so its corner is at 217, 269. While
        // this object lives, the boxes and texts below are measured from that corner, so it has to
        // stay until the function ends.
        drawn_at corner{37 + 180.0 * (place % 3), 104 + 165.0 * (place / 3)};
        constexpr box card{0, 0, 172, 156};
        bool lit = hovers(card);
        fill_box({-3, 4, 169, 160}, ink, 0.25, 6);
        fill_box(card, rgb(250, 245, 234), 1, 6);
        fill_box({0, 0, 172, 34}, lit ? red : night, 1, 6);
        // Covers the lower 6 px of the heading with square corners, so that just its top is
        // rounded.
        fill_box({0, 28, 172, 34}, lit ? red : night);
        write_on_page(86, 17, CarNames(ad.model), 0.75, cream, {.face = &Montserrat, .width = 160});
        write_on_page(16, 62, color_label(), 0.7, ink, {.h = halign::left, .width = 60});
        box paint{80, 46, 156, 78};
        fill_box(paint, ad.carcolor, 1, 6);
        fill_box({84, 49, 152, 60}, white, 0.25, 4);
        draw_box(paint, ink, 1, 2, 6);
        write_on_page(86, 100, "ODD: " + FormatarValor(ad.odd), 0.75, rgb(150, 100, 0), {.width = 160});
        // The same function that buy_car asks, so the card shows the price that will be charged.
        write_on_page(86, 132, dollars(calcular_valor_fipe(ad.model, ad.odd), "$ "), 0.6, price_green,
                      {.face = &Montserrat_Italic2, .width = 160});
        draw_box(card, lit ? red : ink, 1, lit ? 3 : 1.5, 6);
        if (!chosen(card)) return;
        // Two ads can have the same model, so the model merely marks that an ad is open and the
        // place tells which one.
        catalogue._zev_ad_selected = ad.model;
        _zev_array = place;
        wait();
    }

    void draw_ad(const ZevListing& ad) {
        // Closes the ad for the next draw; this frame still shows it whole.
        if (back_arrow()) catalogue._zev_ad_selected = -1;
        write_title(buying_title());
        draw_photo(ad.model, build_of(ad));

        // The item can be missing for a motor, which gives a null pointer; the line below then
        // shows the unknown label.
        const ItemData* engine = inventory_get_item_data(fmt::format("motor_{}", ad.motor));
        const std::string lines[] = {
            car_label() + std::string{CarNames(ad.model)},
            "ODD: " + FormatarValor(ad.odd),
            original_vehicle_label(),
            labelled(engine_label(), engine ? engine->name : unknown_label()),
            GetEngineDisplayName(ad.motor),
            labelled(drive_label(), TractionVeh(ad.model)),
            labelled(bay_label(), CofreVeh(ad.model)),
        };
        // Seven lines, 27 apart, from 122 to 284, which ends above the buy button at 335.
        double y = 122;
        for (auto& line : lines) {
            write_fact(y, line);
            y += 27;
        }

        double price = calcular_valor_fipe(ad.model, ad.odd);
        write_on_page(310, 355, dollars(price), 0.75, price_green,
                      {.face = &Montserrat_Italic2, .h = halign::left, .width = 130});
        write_on_page(310, 388, you_have() + dollars(world.cash) + ")", 0.7, ink, {.h = halign::left, .width = 280});
        if (!paying_button(_buying, {110, 335, 290, 395}, buy_label(), gold)) return;
        // buy_car wants more cash than the price, so a player with exactly the price is refused
        // here and nothing has changed.
        if (!buy_car(ad)) return refuse();
        // buy_car has renewed the ads by now and ad refers into their list, so nothing may be read
        // from it here.
        confirm(car_bought());
    }

    void draw_sale() {
        const CarData* car = save.selected_car();
        // Without a selected car there is nothing to show, so the page goes home by itself. The
        // return below keeps the null pointer from being used.
        if (back_arrow() || !car) _zev_menu = home;
        if (!car) return;
        write_title(selling_title());
        draw_photo(save.carro, *car);
        write_fact(110, your_car() + std::string{Names()});
        write_fact(130, fmt::format("ODD: {:.0f}", car->odd));
        draw_upgrades(*car);

        car_value value = ValorFinalCarro();
        write_on_page(436, 362, dollars(value.total_final), 0.75, price_green,
                      {.face = &Montserrat_Italic2, .h = halign::left, .width = 160});
        // The split into car and parts is left out when no engine is fitted; the total above is
        // still shown.
        if (car->motor > 0)
            write_on_page(416, 412,
                          original_value() + FormatarValor(value.total_original) + parts_value() +
                              FormatarValor(value.total_pecas) + ")",
                          0.6, ink, {.width = 350});
        if (!paying_button(_selling, {242, 336, 416, 390}, sell_label(), red)) return;
        // The car is deleted in here, so the pointer above must not be used after this call. The
        // amount it returns is the one paid, and it goes into the message.
        double received = sell_car();
        _zev_menu = home;
        confirm(car_sold() + FormatarValor(received));
    }

    // Lists the tuned parts whose number is not 0. A car without any gets the original label, so
    // the space is not left empty.
    static void draw_upgrades(const CarData& car) {
        std::vector<std::string> lines;
        for (auto field : upgrades)
            if (*car_number(car, field) != 0) lines.push_back(GetNameParts(field, car));
        if (lines.empty()) lines.push_back(original_vehicle_label());
        double crowd = std::min(double(lines.size()) / 17, 1.0);
        double y = 151;
        for (auto& line : lines) {
            write_fact(y, line, lerp(0.7, 0.55, crowd), rgb(80, 60, 70));
            y += lerp(20, 14, crowd);
        }
    }

    // --- Cars.

    static CarData build_of(const ZevListing& ad) {
        // An ad knows just the paint and the wheels, as far as the picture goes; the rest keeps
        // the starting values of CarData.
        CarData build;
        build.carcolor = ad.carcolor;
        build.roda = ad.roda;
        return build;
    }

    static void draw_car_at(double x, double y, double scale, int model, const CarData& build, double angle = 0) {
        // Moves and scales what is drawn while it lives, so it has to be made before the picture
        // and kept until after it.
        drawn_at place{x, y, scale};
        car_state car;
        car.angle = car.angle_frente = angle;
        draw_car_picture({model, build, car});
    }

    static void draw_photo(int model, const CarData& build) {
        constexpr box photo{232, 106, 597, 316};
        fill_box({photo.left - 8, photo.top - 2, photo.right - 3, photo.bottom + 6}, ink, 0.25);
        fill_box(photo.grown(5), white);
        draw_box(photo.grown(5), ink, 1, 1.5);
        // Holds until the function ends, so the car and the date are cut at the edge of the photo.
        // The shadow and the white frame lie outside it and are drawn before.
        clip inside{photo};
        draw_sprite("spr_pc_photo", 0, photo.left, photo.top);
        // As large as the photo has room for.
        double length = find_car_model(model).picture.width() * car_scale(model), scale = std::min(0.6, 325 / length);
        // A length of 500 would allow 0.65 and gets 0.6; one of 650 gets 0.5. Subtracting 100 *
        // scale keeps the point 100 below the car's origin at photo.top + 176 for any scale, so
        // large and small cars stand at one height.
        draw_car_at(photo.middle().x, photo.top + 176 - 100 * scale, scale, model, build);
        std::string date = fmt::format("{:02}-{:02}-{:02}", world.day, world.state, world.year);
        draw_text_t_color(photo.right - 8, photo.bottom - 14, date, 0.6, 0.6, 0, rgb(255, 150, 40),
                          {.face = &Digital, .h = halign::right});
    }
};
const application_kind<classifieds> kind{app::classifieds};

}  // namespace

}  // namespace tavrelo
