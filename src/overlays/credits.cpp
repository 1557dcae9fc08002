// Who made the game. overlays.credits_menu shows it, on the title.
#include "frame/colours.h"
#include "frame/panel.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "overlays/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

// In Portuguese, and in English for everybody else.
struct credit {
    const char *work, *work_in_english, *name;
};
constexpr credit credits[] = {
    {"Programador e Criador", "Programmer & Creator", "Velkaro"},
    {"Carros", "Cars", "Ilmar Sotte"},
    {"Sons de Motor", "Engine Sounds", "Dorvo"},
    {"Som da Turbina", "Turbo Spool", "Tomek Varan"},
    {"Arte do Notebook", "Notebook Art", "rk-lume"},
};

struct credits_panel : world_part {
    panel plate;

    void step() override { plate.step(overlays.credits_menu); }

    void draw() override {
        auto [x, y] = middle_of_view();
        plate.draw(x, y);
        if (!plate.ready()) return;
        bool portuguese = language() == tongue::pt;
        lettering large{.face = &Montserrat_Italic2};
        draw_text_outline_transformed(x, y - 180, portuguese ? "Créditos Tavrelo" : "Credits Tavrelo", black, amber, 2,
                                      1, 1, large);
        for (int i = 0; i < int(std::size(credits)); i++) {
            auto& each = credits[i];
            std::string line = std::string{portuguese ? each.work : each.work_in_english} + ": " + each.name;
            draw_text_outline_transformed(x, y - 110 + 48 * i, line, black, i % 2 ? cream : coral, 2, 0.6, 0.6, large);
        }
        if (notice_button(x, y + 180, portuguese ? "VOLTAR" : "BACK")) overlays.credits_menu = 0;
    }
};
const world_part_kind<credits_panel> kind{turn::credits};

}  // namespace

}  // namespace tavrelo
