// A game in which a part is fitted. It only says whether it was won: car, bag and money are the host's (host.h).
//
//     struct radiator : fitting_game { ... };
//     const game_kind kind{"radiador", instruction, make_game<radiator>};  // a use function starts it by this key
//
// All places are on the canvas.
#pragma once
#include <memory>
#include <string_view>

#include "engine/draw.h"
#include "frame/colours.h"
#include "frame/text8.h"

namespace tavrelo {

constexpr color MG_C_SUCCESS = rgb(50, 220, 80);
constexpr color MG_C_FAIL = rgb(220, 40, 40);
constexpr color in_hand = rgb(255, 220, 50);  // what the player works on
constexpr color track_fill = ink, track_edge = faded;
constexpr color target_mark = rgb(255, 255, 0);  // for developers

constexpr text8 part_installed{"Peça instalada!",   "Part installed!", "¡Pieza instalada!",   "Pezzo installato!",
                               "Pièce installée !", "零件已安装！",    "Деталь установлена!", "パーツ取り付け完了！"};
constexpr text8 installed_successfully{"Instalado com sucesso!",   "Installed successfully!", "¡Instalado con éxito!",
                                       "Installato con successo!", "Installation réussie !",  "安装成功！",
                                       "Успешно установлено!",     "取り付け成功！"};

// Made when minigames.minigame_slot_struct holds the item.
struct fitting_game {
    enum { playing, success, fail } mg_state = playing;
    const text8* mg_msg = nullptr;  // of the result

    virtual ~fitting_game() = default;
    virtual void step() = 0;  // while playing; presses on the host's buttons never come here
    virtual void draw() const = 0;

    virtual double share_used() const { return 0; }        // of the item, 0..1, when the game is lost
    virtual bool on_mat() const { return true; }           // its parts lie on the work mat
    virtual bool reaches_corner() const { return false; }  // some lie where SKIP usually stands
    virtual bool one_miss_loses() const { return false; }  // then the echo of the press that began it is none

    void win(const text8& message = part_installed) { mg_state = success, mg_msg = &message; }
    void lose(const text8& message) { mg_state = fail, mg_msg = &message; }
};

struct game_kind {
    using maker = std::unique_ptr<fitting_game> (*)();
    game_kind(std::string_view key, const text8& instruction, maker make);

    std::string_view key;
    const text8& instruction;
    maker make;
};

template <class Game, auto... settings>
std::unique_ptr<fitting_game> make_game() {
    return std::make_unique<Game>(settings...);
}

}  // namespace tavrelo
