// The rival of a drag race. He revs from the first step of the countdown, leaves at green, and may miss a gear or
// break his engine on the way.
#pragma once
#include <optional>

#include "ai/ai_car.h"
#include "ai/racing.h"
#include "car/breakdown.h"
#include "car/sweep.h"

namespace tavrelo {

struct ia_car : ai_car {
    bool carro_iniciante = false;  // the player's car is all stock: he does not run away from it
    racing_ai::nitrous_bottle bottle;

    void created() override;
    void alarm(int which) override;
    void step() override;
    void draw() override;

    void take_car_of(const ai_car& other);  // and comes to the line from where that one stands
    bool is_out() const;                    // he will not reach the line

  private:
    void build();
    void wait_or_coast();
    void race_on();
    void spin_and_smoke();
    void break_parts();
    void draw_coming_to_line();
    void draw_missed_shift();
    void draw_reindeer() const;

    point parked_;
    double _errou_marcha = 0;    // opacity of the words over a missed shift
    double _errou_marcha_y = 0;  // px that they have risen
};

// Says which of his parts has broken.
struct alert_pecas_ia : rising_notice {
    BreakdownKind _tipo{};

    void step() override { rise(0.005); }
    void draw_screen() override;
};

// His engine, the fainter the farther away he is.
struct engine_ia : object {
    void step() override;
    void draw() override {}

  private:
    struct channels {
        sweep acell;
        sound_loop idle;
    };
    std::optional<channels> sounds;
    int carro_anterior = -1;  // the model that they belong to
    heard_rpm rpm;
};

}  // namespace tavrelo
