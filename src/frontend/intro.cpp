/*
 * Plays the opening in two rooms. demo_object shows a notice and, once it is accepted and has
 * faded, goes to "Start". There start_car waits for its alarm and drives to the right, and each of
 * the start_letters lights up when the car meets it. Near the end of the run the car sets
 * frame.desvan_letter, at which the letters fade, and then asks for the next room, which
 * frontend.vidioma decides.
 */
#include "frontend/intro.h"

#include <cmath>

#include "engine/audio.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/carousel.h"
#include "frame/colours.h"
#include "frame/dt.h"
#include "frame/effects.h"
#include "frame/press_guard.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/transition.h"
#include "frontend/state.h"
#include "render/car.h"
#include "save/game_data.h"
#include "startup.h"

namespace tavrelo {

namespace {

const object_kind<demo_object> demo_kind{"demo_object"};
const object_kind<start_car> car_kind{"start_car"};
const object_kind<start_letters> letters_kind{"start_letters", {{"_id", &start_letters::_id, 1, 7}}};

constexpr text8 notice_title{"Atenção!",    "Notice!", "¡Atención!", "Attenzione!",
                             "Attention !", "注意！",  "Внимание!",  "注意！"};
constexpr text8 accept_label{"ENTENDI", "ACCEPT", "ENTENDIDO", "CAPITO", "COMPRIS", "明白了", "ПОНЯЛ", "了解"};
constexpr text8 notice_text{
    "Esta é uma versão de demonstração\n"
    "do Tavrelo. Ela ainda não mostra\n"
    "como o jogo vai ficar no final:\n"
    "muita coisa nova vem por aí.\n"
    "Mas já dá para sentir o gostinho\n"
    "do que espera por você.\n\n"
    "Divirta-se!\n"
    "Velkaro",
    "This is a demonstration version\n"
    "of Tavrelo. The finished game\n"
    "will look different: plenty of\n"
    "new things are on their way.\n"
    "But you can already get a taste\n"
    "of what's coming.\n\n"
    "Have fun!\n"
    "Velkaro",
    "Esta es una versión de demostración\n"
    "de Tavrelo. Todavía no refleja\n"
    "cómo será el juego final:\n"
    "vienen muchas novedades.\n"
    "Pero ya te da una idea\n"
    "de lo que te espera.\n\n"
    "¡Que te diviertas!\n"
    "Velkaro",
    "Questa è una versione dimostrativa\n"
    "di Tavrelo. Non mostra ancora\n"
    "come sarà il gioco finale:\n"
    "tante novità devono arrivare.\n"
    "Ma ti dà già un assaggio\n"
    "di quello che ti aspetta.\n\n"
    "Buon divertimento!\n"
    "Velkaro",
    "Voici une version de démonstration\n"
    "de Tavrelo. Elle ne reflète pas\n"
    "encore la version finale :\n"
    "bien des nouveautés arrivent.\n"
    "Mais elle vous donne déjà\n"
    "un aperçu de ce qui vous attend.\n\n"
    "Amusez-vous bien !\n"
    "Velkaro",
    "这是Tavrelo的演示版本，\n"
    "还不能代表最终版本。\n"
    "今后会加入许多新功能，\n"
    "不过你现在就能先睹为快，\n"
    "看看有什么在等着你。\n\n"
    "祝你玩得开心！\n"
    "Velkaro",
    "Это демонстрационная версия Tavrelo.\n"
    "Она ещё не показывает,\n"
    "какой станет готовая игра:\n"
    "впереди много нового.\n"
    "Но она уже даёт представление о том,\n"
    "что вас ждёт.\n\n"
    "Приятной игры!\n"
    "Velkaro",
    "これはTavreloの体験版です。\n"
    "製品版の内容とは異なります。\n"
    "これから多くの機能が\n"
    "追加される予定ですが、\n"
    "どんなゲームになるのか、\n"
    "ひと足先にお楽しみください。\n\n"
    "それでは、よい走りを！\n"
    "Velkaro"};

constexpr text8 plate_notice{
    "Todas as placas de carros são fictícias\nQualquer semelhança com placas reais\né mera coincidência",
    "All car license plates are fictional\nAny resemblance to real plates\nis purely coincidental",
    "Todas las matrículas de los coches son ficticias\nCualquier parecido con matrículas reales\nes pura coincidencia",
    "Tutte le targhe dei veicoli sono fittizie\nQualsiasi somiglianza con targhe reali\nè puramente casuale",
    "Toutes les plaques d'immatriculation sont fictives\nToute ressemblance avec des plaques réelles\nest purement "
    "fortuite",
    "所有车辆牌照均为虚构\n如与真实牌照有任何相似之处\n纯属巧合",
    "Все автомобильные номера вымышлены\nЛюбое сходство с реальными номерами\nявляется совпадением",
    "すべての車両ナンバープレートは架空のものです\n実在のナンバーとの類似は\n偶然に過ぎません"};

}  // namespace

void demo_object::created() {
    // The language and vidioma are set before LoadGame, so that they are only defaults; afterwards
    // they would overwrite what was loaded.
    frontend.idioma = language_of_system();
    frontend.vidioma = 1;
    frontend.demo = demo_showing;
    LoadGame();
    play_audio("snd_warn");
}

void demo_object::draw() {
    _base_demo.step(frontend.demo == demo_showing);
    auto [x, y] = middle_of_view();
    _base_demo.draw(x, y);
    if (_base_demo.ready()) {
        draw_text_in(panel::part(x, y, -230, -165), notice_title(), amber, 0.9,
                     {.face = &by_language(Montserrat_Italic2)});
        draw_text_in(panel::part(x, y, -160, 140), notice_text(), cream, 1.1);
        if (notice_button(x, y + 185, accept_label())) frontend.demo = demo_closing;
    }
    // The room changes only when the panel has faded out. demo_gone makes this condition false
    // from the next frame on, so the change is asked for once.
    if (frontend.demo == demo_closing && _base_demo.fade == 0) {
        frontend.demo = demo_gone;
        go_to_room("Start");
    }
}

void start_car::created() {
    car.drive = rear_drive;
    car.build.carcolor = rgb(247, 244, 30);
    start_up();
    // Alarm 0 starts the sound, and alarm 1, 90 later, lets the car go.
    set_alarm(*this, 0, 510);
    set_alarm(*this, 1, 600);
}

void start_car::alarm(int index) {
    if (index == 0) play_audio("snd_introduction");
    if (index == 1) _drives = true;
}

void start_car::step() {
    if (_drives) {
        // Towards a point just beyond the end of the run, 45 px a frame.
        double angle = std::atan2(350 - y, 10250 - x);
        x += 45 * frame.dt * std::cos(angle);
        y += 45 * frame.dt * std::sin(angle);
    }
    // This comes 300 px before the room change, about seven frames at full speed, so the letters
    // are already fading when it is asked for.
    if (x >= 9500) frame.desvan_letter = 1;
    // The car drives on past 9800 after the request, so without _verify the room would be asked
    // for again at each step.
    if (x >= 9800 && !_verify) {
        if (!frontend.vidioma) interrupt_presses();
        // With vidioma at 0 the player is still to choose a language. The language room sets it to
        // 1, and so does demo_object unless loading changes it again.
        change_room(frontend.vidioma ? "Menu" : "Languages");
        _verify = true;
    }
}

void start_car::draw_plate_notice() {
    if (_alpha_aviso_type == fading_in) {
        _alpha_aviso_placa = approach(_alpha_aviso_placa, 1, 0.05 * frame.dt);
        // At a dt of 1 the notice takes 20 frames to appear, is held for 180 and takes 25 to go.
        // The timer is set here, on the change to holding, as its initial 0 would end the hold at
        // once.
        if (_alpha_aviso_placa == 1) _alpha_aviso_type = holding, aviso_timer = 180;
    } else if (_alpha_aviso_type == holding) {
        if ((aviso_timer -= frame.dt) <= 0) _alpha_aviso_type = fading_out;
    } else {
        // There is no state after fading_out: the alpha simply stays at 0.
        _alpha_aviso_placa = approach(_alpha_aviso_placa, 0, 0.04 * frame.dt);
    }
    draw_band(640, 360, 480, _alpha_aviso_placa);
    draw_text_in(box::around(640, 360, 900, 170), plate_notice(), cream, 0.8,
                 {.face = &by_language(Montserrat_Italic2), .alpha = _alpha_aviso_placa});
}

void start_car::draw() {
    draw_plate_notice();
    constexpr double turn = 40;  // degrees a frame, clockwise
    // angle turns by 60 degrees a frame and angle_frente by 40. Neither depends on _drives, so the
    // wheels spin even while the car stands waiting.
    car.angle -= 1.5 * turn * frame.dt;
    car.angle_frente -= turn * frame.dt;
    draw_car_picture({.model = 1, .build = car.build, .car = car, .x = x, .y = y});
}

void start_letters::step() {
    auto* car = first<start_car>();
    // _hour is set once and not cleared, so the screen shakes once for each letter and the letter
    // stays lit after the car has passed. The pointer is tested because there may be no car in the
    // room.
    if (!_hour && car && meets(*car, 215, 0)) {
        IntroShake(5, 10);
        _hour = true;
    }
    // Fading out has precedence; otherwise a lit letter would be raised again in the same step.
    // From full alpha it takes ten frames at a dt of 1.
    if (frame.desvan_letter) _alpha -= 0.1 * frame.dt;
    else if (_hour) _alpha = approach(_alpha, 1, 0.1 * frame.dt);
}

void start_letters::draw() {
    lettering how{.face = &Montserrat_BIG, .alpha = _alpha};
    // _id counts from 1, substr from 0: 1 gives V and 7 gives O. An _id of 0 would ask for a
    // position past the end, and substr would throw.
    draw_text_outline(x, y, std::string_view{"VELKARO"}.substr(_id - 1, 1), gold, black, 2, how);
    // Only the last letter draws the second line, so it appears once, with that letter's alpha.
    if (_id == 7) draw_text_outline(x - 225, y + 110, "ORVANDE GAMES", red, black, 2, how);
}

}  // namespace tavrelo
