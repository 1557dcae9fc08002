// What the player wants to do at a place of the city that offers several things, and which championship he enters.
#include <fmt/format.h>

#include <cmath>
#include <optional>
#include <vector>

#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/carousel.h"
#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/panel.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/transition.h"
#include "frame/words.h"
#include "online/state.h"
#include "race/state.h"
#include "save/state.h"
#include "world/banners.h"
#include "world/championships.h"
#include "world/city.h"

namespace tavrelo {

namespace {

constexpr text8 normal_race{"Corrida Normal", "Normal Race", "Carrera Normal", "Gara Normale",
                            "Course Normale", "普通比赛",    "Обычная гонка",  "通常レース"};
constexpr text8 which_championship{"Selecione o Campeonato",    "Select the Championship",
                                   "Elige el Campeonato",       "Scegli il Campionato",
                                   "Choisissez le Championnat", "选择锦标赛",
                                   "Выберите чемпионат",        "選手権を選択"};

enum view_of { speedway_view, street_view, highway_view, car_wash_view };  // frames of spr_city_preview

struct question {
    int menu;
    view_of view;
    text8 text;
};
// Every menu number that a place can set needs a row here. Without one, asked would stay null:
// nothing would be drawn, and the map would stay deaf as world.city_menu is still set.
constexpr question questions[] = {
    {speedway_menu,
     speedway_view,
     {"O que você deseja fazer no Autódromo?", "What do you want to do at the Autodrome?",
      "¿Qué quieres hacer en el Autódromo?", "Cosa vuoi fare all'Autodromo?", "Que voulez-vous faire à l'Autodrome ?",
      "你想在赛道做什么？", "Чем займётесь на автодроме?", "サーキットで何をしますか？"}},
    {highway_menu,
     highway_view,
     {"O que você deseja fazer na Rodovia?", "What do you want to do on the Highway?",
      "¿Qué quieres hacer en la Autopista?", "Cosa vuoi fare in Autostrada?", "Que voulez-vous faire sur l'Autoroute ?",
      "你想在高速公路上做什么？", "Чем займётесь на шоссе?", "ハイウェイで何をしますか？"}},
    {jobs_menu,
     car_wash_view,
     {"Do que você deseja trabalhar?", "What job do you want to do?", "¿De qué quieres trabajar?",
      "Che lavoro vuoi fare?", "Quel boulot voulez-vous faire ?", "你想做什么工作？", "Кем хотите поработать?",
      "どの仕事をしますか？"}},
    {street_menu,
     street_view,
     {"O que você deseja fazer na Rua?", "What do you want to do on the Street?", "¿Qué quieres hacer en la Calle?",
      "Cosa vuoi fare in Strada?", "Que voulez-vous faire dans la Rue ?", "你想在街道上做什么？",
      "Чем займётесь на улице?", "ストリートで何をしますか？"}},
};

// drive and track are written to the shared state only when they hold a value. An entry without
// them leaves the earlier choice as it was.
struct entry {
    int menu;
    sprite icon;
    text8 label;
    const char* room = nullptr;  // without one it leads to the championships
    std::optional<highway_mode> drive = {};
    bool christmas = false;
    std::optional<lobby_track> track = {};
};
constexpr text8 with_friends{"Racha com Amigos",  "Race a Friend", "Carrera con Amigos", "Sfida un Amico",
                             "Course entre Amis", "好友对战",      "Гонка с другом",     "フレンド対戦"};
constexpr text8 ranked_race{"Ranqueada Online", "Ranked Online", "Clasificatoria Online", "Classificata Online",
                            "Classée en Ligne", "在线排位",      "Онлайн-рейтинг",        "ランク戦"};
// Icons appear in the order of these rows, filtered by menu, so moving a row moves its icon.
constexpr entry entries[] = {
    {speedway_menu, "spr_city_trophy", championships_label},
    {speedway_menu, "spr_city_flag", normal_race, "Autodromo"_room},
    {.menu = speedway_menu,
     .icon = "spr_city_online2",
     .label = with_friends,
     .room = "Online_Lobby"_room,
     .track = speedway_track},
    {speedway_menu, "spr_city_online", ranked_race, "Online"_room},
    {highway_menu,
     "spr_city_livre",
     {"Modo Livre", "Free Mode", "Modo Libre", "Guida Libera", "Mode Libre", "自由驾驶", "Свободная езда",
      "フリー走行"},
     "Avenida"_room,
     highway_mode::free_drive},
    {highway_menu,
     "spr_city_cam",
     {"Acerte o Radar", "Hit the Speed Camera", "Acierta el Radar", "Centra l'Autovelox", "Visez le Radar", "测速挑战",
      "Попадитесь на камеру", "オービスを狙え"},
     "Avenida"_room,
     highway_mode::speed_camera},
    {highway_menu,
     "spr_city_flag",
     {"Modo Touge", "Touge Mode", "Modo Touge", "Modalità Touge", "Mode Touge", "山道模式", "Режим тогэ", "峠モード"},
     "Avenida"_room,
     highway_mode::duel},
    {highway_menu,
     "spr_palm",
     {"Ir pra praia", "Go to the beach", "Ir a la playa", "Vai in spiaggia", "Aller à la plage", "去海滩", "На пляж",
      "ビーチへ行く"},
     "Avenida"_room,
     highway_mode::to_the_beach},
    {jobs_menu,
     "spr_bucha_hud",
     {"Lava-Rápido", "Car Wash", "Autolavado", "Autolavaggio", "Lavage auto", "洗车店", "Автомойка", "洗車場"},
     "LavaRapido"_room},
    {street_menu, "spr_city_flag", normal_race, "Rua"_room},
    {.menu = street_menu,
     .icon = "spr_papainoel_1",
     .label = {"Desafio Natal", "Christmas Challenge", "Desafío de Navidad", "Sfida di Natale", "Défi de Noël",
               "圣诞挑战", "Рождественский вызов", "クリスマスチャレンジ"},
     .room = "Rua"_room,
     .christmas = true},
    {.menu = street_menu,
     .icon = "spr_city_online2",
     .label = with_friends,
     .room = "Online_Lobby"_room,
     .track = street_track},
};

// True from 20 to 31 December, until carro_noel_2025 is set.
bool christmas_race_is_on() { return today().month == 12 && today().day >= 20 && !race.carro_noel_2025; }

// Icons on a band, under a question and a view of the place. The first one leads back.
struct city_row : object {
  protected:
    carousel row;
    std::vector<carousel_item> items;  // none while it is closed

    // The way back takes index 0, which is why the lists beside items are read with
    // selected_option - 1.
    void begin_row() {
        row = {};
        items = {{"spr_menu_return", 1.1, back_label()}};
    }

    // True when the player has chosen the selected one, which going back does with the first.
    bool follow_keys(bool may_confirm = true) {
        row.count_down();
        row.turn_by_keys(int(items.size()));
        // Going back is looked at first and ignores may_confirm, so the player can leave even
        // while confirming is held off.
        if (!take_back()) return may_confirm && take_confirm();
        row.selected_option = 0;
        return true;
    }

    // True for a tap on the selected one.
    bool draw_row(std::string_view title, view_of place, double half_width) {
        // The room must hold an eixo_city, as its position is used without a check.
        const eixo_city* middle = first<eixo_city>();
        // Runs from 0 to 1 as the band opens, and title, picture and darkness grow with it. With
        // the band half open the picture has an xscale of 0.3 but its full yscale of 0.6, so it
        // unfolds sideways.
        double share = half_width / open_width, x = middle->x, y = middle->y;
        darken_view(share * 5 / 7);
        draw_sprite("spr_city_preview", place, x, y - 190, {.xscale = 0.6 * share, .yscale = 0.6, .alpha = share});
        draw_text_outline_transformed(x, y - 305, title, black, white, 2, 0.7 * share, 0.7,
                                      {.face = &by_language(Montserrat_Italic2), .alpha = share, .width = 900});
        draw_band(x, y, half_width, share);
        if (last_device() == played_with::keys)
            draw_sprite("spr_menu_controls", 0, x + 390, y + 130, {.xscale = 0.5, .yscale = 0.5, .alpha = share});
        return row.draw(x, y + 30, half_width, items);
    }
};

// Opens when a place sets world.city_menu and stays until its band has slid shut. step handles the
// keys and draw the taps; both end in act.
struct city_advanced_menu : city_row {
    // Doubles as the sign that the menu is open. It points into the constant table, as the
    // pointers in offered do, so they stay valid.
    const question* asked = nullptr;
    std::vector<const entry*> offered;  // what follows the way back
    double _scaleui_pause = 0;          // px, half the width of the band
    bool closing = false;

    void step() override {
        if (world.city_menu && !asked) open();
        // While the championships are shown this row neither moves nor draws, but it keeps its
        // state and is back as soon as they close.
        if (!asked || world.city_camp_ui) return;
        if (listening() && follow_keys()) act();
        // world.city_menu is cleared when the band has closed, not when the way back is chosen.
        // Clearing it earlier would let the map take presses under a menu that is still sliding
        // away.
        if (slide_band(_scaleui_pause, !closing) && closing) world.city_menu = no_city_menu, asked = nullptr;
    }

    void draw() override {
        if (!asked || world.city_camp_ui) return;
        if (draw_row(asked->text(), asked->view, _scaleui_pause) && listening()) act();
    }

    // Once the way back is chosen or the room is being left, no second choice can come through
    // during the animation.
    bool listening() const { return !closing && !leaving_room(); }

    void open() {
        for (auto& each : questions)
            if (each.menu == world.city_menu) asked = &each;
        closing = false;
        begin_row();
        // Has to be emptied together with the row: items and offered are filled side by side, and
        // a leftover would shift each choice.
        offered.clear();
        for (auto& each : entries) {
            if (each.menu != world.city_menu || (each.christmas && !christmas_race_is_on())) continue;
            offered.push_back(&each);
            items.push_back({each.icon, 1, each.label()});
        }
    }

    void act() {
        closing = row.selected_option == 0;
        if (closing) return;
        // At the speedway option 2 is offered[1], the normal race. Option 0 has already returned
        // above, so the index cannot fall below 0.
        const entry& chosen = *offered[row.selected_option - 1];
        play_audio(chosen.christmas ? sound{"snd_xmas_bell"} : sound{"snd_touch"});
        if (chosen.drive) world.rodovia_mode = *chosen.drive;
        if (chosen.track) online.online_track = *chosen.track;
        // Written on each choice, unlike the two above, so that a normal race after the Christmas
        // one does not keep its flag.
        world.evento_natal = chosen.christmas;
        // An entry without a room leaves world.city_menu set. The championships lie on top of this
        // menu and lead back to it.
        if (chosen.room) change_room(chosen.room);
        else world.city_camp_ui = 1;
    }
};
const object_kind<city_advanced_menu> menu_kind{"city_advanced_menu"};
const screen_flag menu_is_open{world.city_menu, holds::pause_key};

// The championships that the player has paid for. He may enter one on its day, with a car of its class.
struct city_camps : city_row {
    std::vector<int> campeonatos_ids;  // what follows the way back
    double city_camp_delay = 0;        // nothing is entered while it is above 0

    void step() override {
        // An empty row is the sign that it is closed. The next opening therefore builds it anew
        // and sees registrations that have changed since.
        if (!world.city_camp_ui) return items.clear();
        if (items.empty()) open();
        // Falls from 1 to 0 in about 20 frames, so the press that opened this row does not also
        // enter a championship.
        city_camp_delay = approach(city_camp_delay, 0, 0.05 * frame.dt);
        if (!leaving_room() && follow_keys(city_camp_delay == 0)) act();
    }

    void draw() override {
        if (!world.city_camp_ui) return;
        // Whichever of step and draw comes first after the opening builds the row, so draw_row
        // does not meet an empty one.
        if (items.empty()) open();
        // A tap on the way back waits for the delay as well, while the back key works at once.
        if (draw_row(which_championship(), speedway_view, open_width) && city_camp_delay == 0 && !leaving_room()) act();
    }

    void open() {
        city_camp_delay = 1;
        begin_row();
        campeonatos_ids.clear();
        for (int id = 0; id < int(championships.size()); id++) {
            const championship& each = championships[id];
            // registration is a pointer to a member of world, so each championship names the field
            // that holds its own state. One already raced is left out like one not paid for.
            if (world.*each.registration != camp_entered) continue;
            // Filled in step with items: the option at index n belongs to the id at n - 1.
            campeonatos_ids.push_back(id);
            items.push_back({"spr_trophys", 0.48, fmt::format("{}\n[{}]", each.name_in_town, each.class_name()), id});
        }
    }

    void act() {
        // Clears this flag alone, so the player is back at the menu of the speedway and not on the
        // map.
        if (row.selected_option == 0) world.city_camp_ui = 0;
        else enter(campeonatos_ids[row.selected_option - 1]);
    }

    static void enter(int id) {
        const championship& chosen = championships[id];
        const CarData* car = save.selected_car();
        // The day is checked before the car. Who comes on the wrong day with the wrong car is told
        // about the day.
        if (chosen.weekday != weekday(world.day)) return refuse(alert_camp::not_today);
        if (!car || !chosen.takes(car->turbo != 0)) return refuse(alert_camp::wrong_car);
        // Set only after both checks, so a refusal leaves the championship chosen before
        // untouched.
        world.camp_correndo = id;
        play_audio("snd_touch");
        change_room("Autodromo");
    }

    static void refuse(int why) {
        create<alert_camp>(0, 0, "System")._error = why;
        play_audio("snd_error");
    }
};
const object_kind<city_camps> picker_kind{"city_camps"};
const screen_flag picker_is_open{world.city_camp_ui, holds::pause_menu};

}  // namespace

}  // namespace tavrelo
