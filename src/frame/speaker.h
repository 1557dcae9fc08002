// Somebody who stands in a room and moves his mouth while one of his lines plays, whoever had it played.
#pragma once
#include "engine/object.h"
#include "frame/sounds.h"

namespace tavrelo {

struct speaker : object {
    speaker(person& voice, sprite idle, sprite speaking) : _voice{voice}, _idle{idle}, _speaking{speaking} {}

    double _anim_fps = 8;
    double _anim_index = 0;

    void step() override;

  private:
    person& _voice;
    sprite _idle, _speaking;
};

}  // namespace tavrelo
