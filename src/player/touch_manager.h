// Lists the fingers on the glass for the touch buttons, so that several can be held at once.
#pragma once
#include "engine/object.h"

namespace tavrelo {

struct touch_manager : object {
    void created() override;
    void begin_step() override;
    void draw() override {}
};

}  // namespace tavrelo
