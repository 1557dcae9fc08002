// What a driver whose car stands on the road has to do next. It is written beside the button that does it.
#pragma once
#include "frame/text8.h"
#include "save/touch_layout.h"

namespace tavrelo {

const text8* advice_for(touch_button which);  // nullptr: that button can wait

}  // namespace tavrelo
