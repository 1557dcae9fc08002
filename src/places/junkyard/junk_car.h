// A car for sale in the junkyard's lot: cheap, worn, often without an engine. The lot is filled anew for every visit.
#pragma once
#include "ai/ai_car.h"
#include "frame/question.h"

namespace tavrelo {

// One that is placed low in the room stands in front, and is large.
struct junk_car : ai_car {
    int _type = 0;  // its entry in the junkyard's menu

    static junk_car* with_entry(int entry);

    void created() override;
    void step() override;
    void draw() override;
    void draw_end() override;
    void draw_screen() override;  // its papers, while it is inspected

  private:
    question _papers;               // BUY or CANCEL
    question ferrovelho_confirmar;  // whether he means it

    bool inspected() const;
    void inspect(double chance_of_remark);
    void draw_car();
    void offer();
    void ask();
    void buy();
};

}  // namespace tavrelo
