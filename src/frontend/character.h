// The first thing that a new game asks in the garage: who are you? Everything else waits for the answer.
#pragma once
#include "engine/object.h"
#include "frame/panel.h"
#include "frame/text_entry.h"

namespace tavrelo {

struct criou_personagem_object : object {
    enum field { name, sex, anonymous, confirm };
    int campo_selecionado = name;

    void step() override;
    void draw() override;

  private:
    void read_keys();
    void draw_name(double x, double y);
    void draw_choice(field which, double x, double y, int& chosen, sprite first, sprite second);
    void finish();

    panel _base_personagem;
    text_entry _typing{12};
    bool _close = false;
};

}  // namespace tavrelo
