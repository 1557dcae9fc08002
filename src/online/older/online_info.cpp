// A line of the older lobby that rises at the bottom of the screen, and sinks again.
#include "engine/numbers.h"
#include "engine/object.h"
#include "frame/colours.h"
#include "frame/text.h"
#include "frame/text8.h"

namespace tavrelo {

namespace {

constexpr text8 opened{"[!] LOBBY ABERTO", "[!] LOBBY OPEN", "[!] SALA ABIERTA",  "[!] LOBBY APERTO",
                       "[!] SALON OUVERT", "[!] 大厅已开放", "[!] ЛОББИ ОТКРЫТО", "[!] ロビーが開いています"};
constexpr text8 closed{"[!] LOBBY FECHADO", "[!] LOBBY CLOSED", "[!] SALA CERRADA",  "[!] LOBBY CHIUSO",
                       "[!] SALON FERMÉ",   "[!] 大厅已关闭",   "[!] ЛОББИ ЗАКРЫТО", "[!] ロビーが閉じています"};

// A notice that runs one course and removes itself. Its creator picks the line through _tipo; left
// at 0, it moves but draws nothing.
struct online_info : object {
    enum { lobby_open = 1, lobby_closed };
    int _tipo = 0;
    double _y = 720, _wait = 0;

    void step() override {
        // Each condition hands over to the next: rise, wait, sink, remove. At 0.5 a step it rises
        // from 720 to 650 in 140 steps, _wait fills in 20, and it sinks to 750 in 200. The
        // equality tests rely on approach() landing exactly on its target, and halves are exact in
        // a double.
        if (_wait < 10) _y = approach(_y, 650, 0.5);
        if (_y == 650) _wait = approach(_wait, 10, 0.5);
        if (_wait == 10) _y = approach(_y, 750, 0.5);
        if (_y == 750) remove();
    }

    void draw_screen() override {
        if (_tipo != lobby_open && _tipo != lobby_closed) return;
        draw_text_outline_transformed(640, _y, _tipo == lobby_open ? opened() : closed(), ink, coral, 1, 0.7, 0.7,
                                      {.face = &by_language(Montserrat)});
    }
};
const object_kind<online_info> kind{"online_info", {{"_tipo", &online_info::_tipo}}};

}  // namespace

}  // namespace tavrelo
