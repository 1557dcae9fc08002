/*
 * Reads a word typed into the console window, looks it up in a fixed table and runs the function
 * that belongs to it. Each step first copies the engine's typed text into the window, filtered and
 * in capitals; enter, or putting the on-screen keyboard away, then submits it. The functions
 * change the shared game state in world, desktop, save and online, and report by adding lines to
 * the log they are handed. Drawing only reads that log and the current input, so a new word needs
 * a table entry and its texts, and no change to the window.
 */
#include "computer/console.h"

#include <algorithm>
#include <cctype>
#include <string>
#include <vector>

#include "catalogue/classifieds.h"
#include "catalogue/original_engines.h"
#include "computer/application.h"
#include "computer/state.h"
#include "computer/window.h"
#include "engine/input.h"
#include "frame/colours.h"
#include "frame/screens.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/text_entry.h"
#include "online/state.h"
#include "save/cars.h"
#include "save/game_data.h"
#include "save/state.h"
#include "world/championships.h"
#include "world/state.h"

#ifndef OWNER_ACCOUNT
// Used only when the build passes no definition of its own. The build has to pass a quoted string,
// because the macro initialises a std::string below.
#define OWNER_ACCOUNT ""
#endif

namespace tavrelo {

std::string owner_account = OWNER_ACCOUNT;

namespace {

// The languages come in one order in these lists: Portuguese, English, Spanish, Italian, French,
// Chinese, Russian, Japanese. A string in the wrong place compiles without complaint and shows up
// in the wrong language.
constexpr text8 invalid_code{"Código inválido", "Invalid code", "Código no válido", "Codice non valido",
                             "Code non valide", "无效代码",     "Неверный код",     "無効なコード"};

constexpr text8 dev_on{"Modo desenvolvedor ativado",     "Developer mode enabled",  "Modo desarrollador activado",
                       "Modalità sviluppatore attivata", "Mode développeur activé", "开发者模式已开启",
                       "Режим разработчика включён",     "開発者モード オン"};
constexpr text8 dev_off{"Modo desenvolvedor desativado",  "Developer mode disabled",
                        "Modo desarrollador desactivado", "Modalità sviluppatore disattivata",
                        "Mode développeur désactivé",     "开发者模式已关闭",
                        "Режим разработчика выключен",    "開発者モード オフ"};
constexpr text8 received_20000{"Você recebeu uma transferência de $20.000",
                               "You received a transfer of $20,000",
                               "Recibiste una transferencia de $20.000",
                               "Hai ricevuto un bonifico di $20.000",
                               "Vous avez reçu un virement de $20 000",
                               "你收到一笔$20,000的转账",
                               "Вам перевели $20 000",
                               "$20,000の送金を受け取った"};
constexpr text8 received_10000{"Você recebeu uma transferência de $10.000",
                               "You received a transfer of $10,000",
                               "Recibiste una transferencia de $10.000",
                               "Hai ricevuto un bonifico di $10.000",
                               "Vous avez reçu un virement de $10 000",
                               "你收到一笔$10,000的转账",
                               "Вам перевели $10 000",
                               "$10,000の送金を受け取った"};
constexpr text8 followers_gained{
    "Você ganhou 10.000 seguidores",        "You gained 10,000 followers",    "Ganaste 10.000 seguidores",
    "Hai guadagnato 10.000 follower",       "Vous avez gagné 10 000 abonnés", "你获得了10,000名粉丝",
    "У вас прибавилось 10 000 подписчиков", "フォロワーが10,000人増えた"};
constexpr text8 ads_renewed{
    "Em um passe de mágica, a ZEV foi atualizada",   "With a wave of magic, ZEV has been updated",
    "Por arte de magia, ZEV se ha actualizado",      "Con un tocco di magia, ZEV è stata aggiornata",
    "D'un coup de baguette magique, ZEV est à jour", "魔法棒一挥，ZEV焕然一新",
    "Взмах волшебной палочки — и ZEV обновлён",      "魔法のひと振りでZEVが更新された"};
constexpr text8 ads_about_to_renew{"Os anúncios da ZEV estão prestes a atualizar",
                                   "ZEV ads are about to be updated",
                                   "ZEV está a punto de renovar sus anuncios",
                                   "Gli annunci di ZEV stanno per aggiornarsi",
                                   "Les annonces ZEV vont être actualisées",
                                   "ZEV车源即将更新",
                                   "Объявления ZEV вот-вот обновятся",
                                   "ZEVの出品がまもなく更新される"};
// One string stands for all languages here, so everywhere() takes a single argument instead of
// eight.
constexpr text8 more_followers = everywhere("[DEV] Adicionado + 100k seguidores"),
                more_money = everywhere("[DEV] Adicionado + 100k money");
constexpr text8 unit_fitted{"VelkaroTech instalado no veículo atual",       "VelkaroTech fitted to the current car",
                            "VelkaroTech instalado en el coche actual",     "VelkaroTech montata sull'auto attuale",
                            "VelkaroTech installé sur la voiture actuelle", "当前车辆已安装VelkaroTech",
                            "VelkaroTech установлен на текущую машину",     "現在の車にVelkaroTechを取り付けた"};
constexpr text8 not_worth_it{"TÁ MALUCO, ISSO NÃO VALE A PENA",     "YOU CRAZY, THAT'S NOT WORTH IT",
                             "ESTÁS LOCO, ESO NO VALE LA PENA",     "SEI MATTO, NON NE VALE LA PENA",
                             "T'ES FOU, ÇA N'EN VAUT PAS LA PEINE", "你疯了吧，这不值得",
                             "ТЫ СПЯТИЛ, ОНО ТОГО НЕ СТОИТ",        "正気か？割に合わないぞ"};
constexpr text8 time_frozen{"O tempo do jogo está congelado.", "Game time is frozen.",      "El tiempo está congelado.",
                            "Il tempo del gioco è fermo.",     "Le temps du jeu est figé.", "游戏时间已冻结。",
                            "Время в игре остановлено.",       "ゲーム内の時間を止めた。"};
constexpr text8 time_runs{"Tempo do jogo destravado",   "Time for the game to be unlocked", "El tiempo vuelve a correr",
                          "Il tempo del gioco riparte", "Le temps du jeu reprend",          "游戏时间又开始走了",
                          "Время в игре снова идёт",    "ゲーム内の時間が動き出した"};
constexpr text8 knock_on{"Aviso de ignição da VelkaroTech ativado.",         "VelkaroTech ignition warning activated.",
                         "Aviso de encendido de VelkaroTech activado.",      "Avviso accensione VelkaroTech attivato.",
                         "Alerte d'allumage VelkaroTech activée.",           "VelkaroTech点火警告已开启。",
                         "Предупреждение VelkaroTech о зажигании включено.", "VelkaroTechの点火警告 オン"};
constexpr text8 knock_off{
    "Aviso de ignição da VelkaroTech desativado",       "VelkaroTech ignition warning deactivated",
    "Aviso de encendido de VelkaroTech desactivado",    "Avviso accensione VelkaroTech disattivato",
    "Alerte d'allumage VelkaroTech désactivée",         "VelkaroTech点火警告已关闭",
    "Предупреждение VelkaroTech о зажигании выключено", "VelkaroTechの点火警告 オフ"};
constexpr text8 money_gone{"O careca pegou seu dinheiro.",   "The bald guy took your money.",
                           "El calvo se llevó tu dinero.",   "Il pelato ti ha preso i soldi.",
                           "Le chauve a pris votre argent.", "光头佬卷走了你的钱。",
                           "Лысый забрал ваши деньги.",      "ハゲに金を持っていかれた。"};
constexpr text8 cj_on = everywhere("Ah ****, here we go again"),
                cj_off = everywhere("I'm fixing to hit the block, see what's happening.");
constexpr text8 seco_on{"O MESTRE DAS LATAS SECAS FOI INVOCADO",
                        "THE MASTER OF DRY CANS HAS BEEN SUMMONED",
                        "EL MAESTRO DE LAS LATAS SECAS HA SIDO INVOCADO",
                        "IL MAESTRO DELLE LATTINE SECCHE È STATO EVOCATO",
                        "LE MAÎTRE DES CANETTES SÈCHES EST INVOQUÉ",
                        "干罐大师已被召唤",
                        "МАСТЕР СУХИХ БАНОК ПРИЗВАН",
                        "空き缶の達人が召喚された"};
constexpr text8 seco_off{"ET PEGA SEU VECAO E SAI DE FININHO",       "ET GRAB HIS VECAO AND LEAVE QUIETLY",
                         "ET AGARRA SU VECAO Y SE VA SIN RUIDO",     "ET PRENDE LA SUA VECAO E SE LA SVIGNA",
                         "ET, PRENDS TA VECAO ET FILE EN DOUCE",     "ET开着他的VECAO悄悄溜了",
                         "ET САДИТСЯ В СВОЙ VECAO И ТИХО СМЫВАЕТСЯ", "ETはVECAOでこっそりずらかった"};
constexpr text8 prank_on{"Modo pegadinha ligado. Quá!",   "Prank mode on. Quack!",      "Modo broma activado. ¡Cuac!",
                         "Modalità scherzo attiva. Qua!", "Mode farce activé. Coin !",  "恶作剧模式已开启。嘎！",
                         "Режим розыгрыша включён. Кря!", "いたずらモード オン。ガー！"};
constexpr text8 prank_off{
    "Modo pegadinha desligado. O pato foi embora.", "Prank mode off. The duck has left.",
    "Modo broma desactivado. El pato se fue.",      "Modalità scherzo spenta. La papera è andata via.",
    "Mode farce désactivé. Le canard est parti.",   "恶作剧模式已关闭。鸭子走了。",
    "Режим розыгрыша выключен. Утка ушла.",         "いたずらモード オフ。アヒルは帰った。"};
constexpr text8 fps_on{"Contador de FPS ligado", "FPS counter on", "Contador de FPS activado", "Contatore FPS acceso",
                       "Compteur de FPS activé", "FPS显示已开启",  "Счётчик FPS включён",      "FPS表示 オン"};
constexpr text8 fps_off{
    "Contador de FPS desligado", "FPS counter off", "Contador de FPS desactivado", "Contatore FPS spento",
    "Compteur de FPS désactivé", "FPS显示已关闭",   "Счётчик FPS выключен",        "FPS表示 オフ"};
constexpr text8 car_given{"Um novo carro foi adicionado à sua garagem",
                          "A new car has been added to your garage",
                          "Se ha añadido un coche nuevo a tu garaje",
                          "Una nuova auto è stata aggiunta al tuo garage",
                          "Une nouvelle voiture vous attend au garage",
                          "你的车库里多了一辆新车",
                          "В вашем гараже новая машина",
                          "ガレージに新しい車が加わった"};
constexpr text8 car_given_before{
    "Você já coletou o carro", "You have already collected the car", "Ya recogiste el coche",
    "Hai già ritirato l'auto", "Vous avez déjà récupéré la voiture", "你已经领过这辆车了",
    "Вы уже забрали машину",   "その車はもう受け取っている"};
constexpr text8 registered{"Você se inscreveu em todos os campeonatos.", "You signed up for all the championships.",
                           "Te inscribiste en todos los campeonatos.",   "Ti sei iscritto a tutti i campionati.",
                           "Vous êtes inscrit à tous les championnats.", "你已报名所有锦标赛。",
                           "Вы записались на все чемпионаты.",           "すべての選手権にエントリーした。"};
constexpr text8 rgb_on{"Modo RGB nos carros",         "RGB mode in cars",          "Modo RGB en los coches",
                       "Modalità RGB sulle auto",     "Mode RGB sur les voitures", "车辆RGB模式已开启",
                       "Режим RGB для машин включён", "車のRGBモード オン"};
constexpr text8 rgb_off{"Modo RGB desativado nos carros",      "RGB mode disabled on cars",
                        "Modo RGB desactivado en los coches",  "Modalità RGB disattivata sulle auto",
                        "Mode RGB désactivé sur les voitures", "车辆RGB模式已关闭",
                        "Режим RGB для машин выключен",        "車のRGBモード オフ"};
constexpr text8 cancelled{"Você falou besteira na internet e foi cancelado, ninguém mais te segue",
                          "You said something stupid on the internet and got canceled, nobody follows you anymore",
                          "Dijiste una tontería en internet y te cancelaron, ya nadie te sigue",
                          "Hai sparato una scemenza su internet e ora non ti segue più nessuno",
                          "Vous avez dit une bêtise sur internet, plus personne ne vous suit",
                          "你在网上说错了话，被全网抵制，没人关注你了",
                          "Вы сморозили глупость в интернете, и все от вас отписались",
                          "ネットで失言して炎上、フォロワーがいなくなった"};
constexpr text8 ghost_on{"VEÍCULO FANTASMA ATIVADO",  "GHOST VEHICLE ENABLED",   "VEHÍCULO FANTASMA ACTIVADO",
                         "VEICOLO FANTASMA ATTIVATO", "VÉHICULE FANTÔME ACTIVÉ", "幽灵车已开启",
                         "МАШИНА-ПРИЗРАК ВКЛЮЧЕНА",   "ゴーストカー オン"};
constexpr text8 ghost_off{"VEÍCULO FANTASMA DESATIVADO",  "GHOST VEHICLE DISABLED",     "VEHÍCULO FANTASMA DESACTIVADO",
                          "VEICOLO FANTASMA DISATTIVATO", "VÉHICULE FANTÔME DÉSACTIVÉ", "幽灵车已关闭",
                          "МАШИНА-ПРИЗРАК ВЫКЛЮЧЕНА",     "ゴーストカー オフ"};

using lines = std::vector<std::string>;

// The "<> " in front also decides the colour: draw() paints lines that start with "> " white, and
// an answer starts with "<", so it comes out mint. The text is turned into a string at this
// moment, so a line already in the log keeps its language if the player changes it later.
void answer(lines& log, const text8& text) { log.push_back("<> " + std::string{text()}); }

// Turns a switch and tells its new position. The state is an int taken by reference, and ! leaves
// only 0 or 1 in it: 0 becomes 1 and logs the on text, while 1, or any other value that is not
// zero, becomes 0 and logs the off text.
void flip(lines& log, int& state, const text8& on, const text8& off) {
    state = !state;
    answer(log, state ? on : off);
}

// Adds to both balances and logs one answer; a negative amount takes away. The moral is what the
// texts call followers: FAMOSINHO passes 0 and 10000 and says that 10,000 followers were gained.
// CARECA passes minus the whole cash, which leaves 0, and so wipes out a debt as well.
void give(lines& log, double cash, double moral, const text8& text) {
    world.cash += cash;
    world.moral += moral;
    answer(log, text);
}

// Adds the negative of the present moral, so 25000 followers become 25000 - 25000 = 0. The amount
// is worked out before give() changes anything. Two words in the table share this function.
void lose_followers(lines& log) { give(log, 0, -world.moral, cancelled); }

// Compares the numeric user id as text with the configured account. When they differ it returns
// without an answer, so the player sees his own line echoed and nothing below it, not even the
// text for an invalid code.
void pay_owner(lines& log) {
    if (owner_account.empty() || std::to_string(online.user_id) != owner_account) return;
    give(log, 1000000, 0, everywhere("Tá na mão Velkaro, $1.000.000,00"));
}

// Without a selected car nothing is changed and nothing is answered. Repeating the word is
// harmless: the field is set to 1, not counted up, and the same answer appears again.
void fit_unit(lines& log) {
    CarData* car = save.selected_car();
    if (!car) return;
    car->velkarotech = 1;
    answer(log, unit_fitted);
}

// The car can be had once: the flag in desktop is tested first and set before anything is added,
// so a second call only logs that it was collected already.
void give_car(lines& log) {
    if (desktop.coletoubolfkm2) return answer(log, car_given_before);
    constexpr int bolf_km2 = 101;
    desktop.coletoubolfkm2 = 1;
    // Only a car that lands in place 0 is selected here; with any other place the player's present
    // selection stays. The engines are completed after the car has been added and before
    // SaveGame(), so that the save is written with both steps done.
    if (int place = AddNewCar(bolf_km2); place == 0) select_car(place);
    InitializeMissingEngines();
    SaveGame();
    answer(log, car_given);
}

// Each championship holds a pointer to the member of world that keeps its registration, hence the
// .* access. The value is overwritten whatever it was before, and a championship added to the list
// is covered without a change here.
void register_everywhere(lines& log) {
    for (auto& each : championships) world.*each.registration = camp_entered;
    answer(log, registered);
}

// The words and what they do. A word must be in capitals and must come through keep_letters(typed,
// 18) unchanged, since read_line() treats the input that way before it is compared. The first
// match wins, so a word listed twice would run only its first entry. Plain functions and lambdas
// without captures both fit the function pointer; a lambda with a capture would not compile.
constexpr struct {
    const char* word;
    void (*run)(lines& log);
} codes[] = {
    {"MODO MECANICO", [](lines& log) { flip(log, world.dev, dev_on, dev_off); }},
    {"VAQUINHA", [](lines& log) { give(log, 20000, 0, received_20000); }},
    {"TROCO DO PAO", [](lines& log) { give(log, 10000, 0, received_10000); }},
    {"FAMOSINHO", [](lines& log) { give(log, 0, 10000, followers_gained); }},
    {"VIRALIZOU", [](lines& log) { give(log, 0, 10000, followers_gained); }},
    {"ABRACADABRA",
     [](lines& log) {
         // Renews the ads at once and sets the timer back to 0 with them. JA VOLTO, in contrast,
         // only moves the timer to 165 and renews nothing itself.
         AtualizarAnuncios();
         world._zev_ad_timer = 0;
         answer(log, ads_renewed);
     }},
    {"JA VOLTO",
     [](lines& log) {
         world._zev_ad_timer = 165;
         answer(log, ads_about_to_renew);
     }},
    {"FAXINA",
     [](lines& log) {
         // run() has already logged the typed word by now, so clear() removes that echo too. No
         // answer follows, and the window is left with nothing but the input line.
         world._zev_ad_timer = 0;
         log.clear();
     }},
    {"PACOTAO",
     [](lines& log) {
         // Two calls, because give() logs one text each time: the followers and the money get a
         // line of their own.
         give(log, 0, 100000, more_followers);
         give(log, 100000, 0, more_money);
     }},
    {"SOU O DONO", pay_owner},
    {"CHIP NOVO", fit_unit},
    {"ANDAR A PE", [](lines& log) { answer(log, not_worth_it); }},
    {"PARA O TEMPO", [](lines& log) { flip(log, desktop.horatravada, time_frozen, time_runs); }},
    {"BATE PINO", [](lines& log) { flip(log, desktop.detonacao, knock_on, knock_off); }},
    {"CARECA", [](lines& log) { give(log, -world.cash, 0, money_gone); }},
    {"DE NOVO NAO", [](lines& log) { flip(log, desktop.cj, cj_on, cj_off); }},
    {"LATA SECA", [](lines& log) { flip(log, desktop.seco, seco_on, seco_off); }},
    {"PATO", [](lines& log) { flip(log, desktop.prank_mode, prank_on, prank_off); }},
    {"QUADROS", [](lines& log) { flip(log, desktop.show_fps, fps_on, fps_off); }},
    {"PRESENTE", give_car},
    {"TODAS AS PROVAS", register_everywhere},
    {"ARCO IRIS", [](lines& log) { flip(log, desktop.carrorgb, rgb_on, rgb_off); }},
    {"CANCELADO", lose_followers},
    {"FALEI DEMAIS", lose_followers},
    {"FANTASMA", [](lines& log) { flip(log, desktop.invisible, ghost_on, ghost_off); }},
    {"NADA", [](lines&) {}},
};

// The window keeps its own copy of the input and its log, apart from the engine's typed text,
// which is reached through free functions and belongs to no window.
struct console : application {
    std::string _imput_text;
    lines _imput_log;
    typing _keyboard;

    // Puts this window's unfinished word back into the engine's typed text, so that read_line()
    // goes on from it. Without this the first step would copy over _imput_text whatever text was
    // there. Nothing has to be stored on hiding, as _imput_text is brought up to date in each
    // step.
    void shown() override {
        set_typed_text(_imput_text);
        _keyboard.begin();
    }
    void hidden() override { _keyboard.end(); }

    // The input is read before enter is tested, so letters that arrive in the same step are part
    // of the submitted word. A left click shows the keyboard if the pointer is on this window and
    // hides it otherwise.
    void step() override {
        read_line();
        if (pressed(key::left_click)) _keyboard.show(window->has_pointer);
        if (take(key::enter) || _keyboard.put_away()) run();
    }

    // Lays the window out from its size. With win_w = 700 the margin is 50 on each side and the
    // text is 600 wide; with win_h = 400 the log must end above 400 - 2.2 * 18 = 360.4, which
    // leaves room for the input line.
    void draw() override {
        constexpr double size = 0.65, row = 18;
        double left = window->win_w / 14, width = window->win_w - 2 * left, bottom = window->win_h - 2.2 * row;
        text_look how{
            .face = &by_language(Montserrat), .xscale = size, .yscale = size, .wrap = width, .line_height = row};

        // The newest lines that there is room for.
        std::size_t first = _imput_log.size();
        // Walks back from the newest line and stops at the first one that would not fit. If each
        // entry is 18 high and the limit is 360.4, 18 entries fit, as 34 + 18 * 18 = 358. Testing
        // first > 0 before the index keeps an empty log from being read. The start of 34 must
        // equal that of y below, or the sum would not match what is drawn.
        double height = 34;
        while (first > 0 && (height += text_height(_imput_log[first - 1], how)) < bottom) first--;
        double y = 34;
        for (; first < _imput_log.size(); first++) {
            // Only what the player typed starts with "> ". Answers and the text for an invalid
            // code, which has no mark in front, both become mint.
            how.fill = _imput_log[first].starts_with("> ") ? white : mint;
            draw_text(left, y, _imput_log[first], how);
            y += text_height(_imput_log[first], how);
        }
        // After the loop y lies just under the last line drawn, so the input follows the log down
        // instead of staying at the bottom edge. The keyboard gets an area two rows high there.
        _keyboard.place({left, y, left + width, y + 2 * row});
        const char* cursor = cursor_is_lit() ? "_" : "";
        draw_text_t_color(left, y + row, "> " + _imput_text + cursor, 1.3 * size, 1.3 * size, 0, white,
                          {.face = how.face, .h = halign::left, .width = width});
    }

  private:
    // The filtered text is written back to the engine before it is turned into capitals, so that
    // dropped characters do not pile up there. The capitals go only into _imput_text, which is
    // what is drawn and compared.
    void read_line() {
        std::string typed = typed_text();
        keep_letters(typed, 18);
        set_typed_text(typed);
        // The letter is taken as unsigned char because std::toupper is undefined for negative
        // values, which bytes of UTF-8 text can have where char is signed.
        std::ranges::transform(typed, typed.begin(), [](unsigned char letter) { return std::toupper(letter); });
        _imput_text = typed;
    }

    // The typed line is logged first, so that the answer stands below it. Submitting nothing also
    // lands here and gets the invalid code text, since no word in the table is empty.
    void run() {
        _imput_log.push_back("> " + _imput_text);
        // The string_view makes this compare characters and not pointers. The whole input has to
        // match, spaces included.
        auto code = std::ranges::find(codes, _imput_text, [](auto& each) { return std::string_view{each.word}; });
        if (code != std::end(codes)) code->run(_imput_log);
        else _imput_log.push_back(invalid_code());
        // Both copies have to be emptied: with only _imput_text cleared, the next read_line()
        // would bring the old word back from the engine's typed text.
        _imput_text.clear();
        set_typed_text("");
        _keyboard.show(false);
    }
};
const application_kind<console> kind{app::console};

}  // namespace

}  // namespace tavrelo
