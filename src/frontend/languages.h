// The room where a new player chooses his language: eight flags, in two rows of four.
#pragma once
#include "engine/object.h"

namespace tavrelo {

struct language : object {
    int _language = 0;  // as frontend.idioma

    void created() override;
    void step() override;
    void draw() override;

  private:
    double _size = 1;  // grows while it is selected
};

}  // namespace tavrelo
