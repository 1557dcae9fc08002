// Where the exhaust that the car has sits, and where its smoke comes out. Moving them is free.
#pragma once
#include "workshop/fitting.h"

namespace tavrelo {

class exhaust_editor {
  public:
    static void place_tip();  // one that was never moved sits where the model has it
    void run(fitting& car);

  private:
    enum { tip, smoke } escape_edit_mode = tip;
};

}  // namespace tavrelo
