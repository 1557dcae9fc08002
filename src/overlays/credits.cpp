// Who made the game. overlays.credits_menu shows it, on the title.
#include "frame/colours.h"
#include "frame/panel.h"
#include "frame/text.h"
#include "frame/words.h"
#include "overlays/state.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

// Lists who did what on a plate in the middle of the view, one line for each entry of this table
// and in its order. step slides the plate with overlays.credits_menu; draw writes the lines once
// the plate is ready, and its back button clears that same flag, which sends the plate away again.
constexpr struct {
    text8 work;
    const char* name;
} credits[] = {
    {{"Programador e Criador", "Programmer & Creator", "Programador y Creador", "Programmatore e Creatore",
      "Programmeur et Créateur", "程序与创作", "Программист и автор", "プログラム・企画"},
     "Velkaro"},
    {{"Carros", "Cars", "Coches", "Auto", "Voitures", "车辆", "Машины", "車"}, "Ilmar Sotte"},
    {{"Sons de Motor", "Engine Sounds", "Sonidos de Motor", "Suoni dei Motori", "Sons des Moteurs", "发动机音效",
      "Звуки двигателей", "エンジン音"},
     "Dorvo"},
    {{"Som da Turbina", "Turbo Spool", "Sonido del Turbo", "Suono del Turbo", "Son du Turbo", "涡轮音效",
      "Звук турбины", "ターボ音"},
     "Tomek Varan"},
    {{"Arte do Notebook", "Notebook Art", "Arte del Portátil", "Grafica del Portatile", "Dessin de l'Ordinateur",
      "笔记本电脑美术", "Рисунок ноутбука", "ノートPCアート"},
     "rk-lume"},
};
constexpr text8 title{"Créditos Tavrelo",   "Credits Tavrelo", "Créditos de Tavrelo", "Crediti di Tavrelo",
                      "Crédits de Tavrelo", "Tavrelo制作人员", "Авторы Tavrelo",      "Tavreloクレジット"};

struct credits_panel : world_part {
    panel plate;

    void step() override { plate.step(overlays.credits_menu); }

    void draw() override {
        auto [x, y] = middle_of_view();
        plate.draw(x, y);
        if (!plate.ready()) return;
        lettering large{.face = &by_language(Montserrat_Italic2), .width = 900};
        draw_text_outline_transformed(x, y - 180, title(), black, amber, 2, 1, 1, large);
        // The count comes from the table, but the plate doesn't grow with it. Lines are 48 apart
        // from y - 110, so five of them end at y + 82; a seventh would land at y + 178, on the
        // back button.
        for (int i = 0; i < int(std::size(credits)); i++) {
            auto& each = credits[i];
            std::string line = labelled(each.work(), each.name);
            // Even lines are coral and odd ones cream, to tell neighbours apart.
            draw_text_outline_transformed(x, y - 110 + 48 * i, line, black, i % 2 ? cream : coral, 2, 0.6, 0.6, large);
        }
        if (notice_button(x, y + 180, back_button_label())) overlays.credits_menu = 0;
    }
};
const world_part_kind<credits_panel> kind{turn::credits};

}  // namespace

}  // namespace tavrelo
