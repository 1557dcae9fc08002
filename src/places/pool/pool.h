// Pool against a rival. The player has the red balls, the rival the blue ones. A ball that drops gives the turn to its
// owner; a shot that pots nothing, or the cue ball, passes it. Who pots the black wins if none of his own is left, and
// loses otherwise.
//
// The whole game goes in steps of 1/60 s, however many frames are drawn.
#pragma once
#include <array>

#include "places/bar/games.h"
#include "places/pool/table.h"

namespace tavrelo {

// A pocket.
struct hole : object {};

struct par_ball : object {
    pool_table::ball body = nullptr;

    void created() override;
    void draw() override;

    double pace() const;                    // px a step
    virtual void roll();                    // one step, after the table's
    virtual void clicked(double pace) = 0;  // against another ball
    virtual void dropped() = 0;             // it has left the table

  protected:
    std::array<point, 5> _trail;  // where it has been, newest first
};

struct ball_color : par_ball {  // red
    void created() override;
    void clicked(double pace) override;
    void dropped() override;
};

struct ball_color2 : par_ball {  // blue
    void created() override;
    void clicked(double pace) override;
    void dropped() override;
};

struct ball_color3 : par_ball {  // black
    void created() override;
    void clicked(double) override {}
    void dropped() override;
};

// Both sides aim and strike through it.
struct ball_cue : par_ball {
    static constexpr int full_force = 500;
    int _force = 250;
    double aim = 135;  // the player's, in degrees

    void created() override;
    void draw() override;
    void roll() override;
    void clicked(double pace) override;
    void dropped() override;

    bool ready() const;  // for the next shot
    void change_force(int direction);

  private:
    void strike(double direction, double impulse);
    void draw_preview() const;

    int _rival_timer = 100;  // steps that he still aims
    int _pulse = 0;          // steps, for the dots' opacity
};

struct pool_system : object {
    pool_table table;
    bar_side turn = players_side;
    bar_side shooter = players_side;  // who struck last
    bool atuou = true;                // it is settled who follows that shot
    bool joypool = false;             // the player wants to shoot
    double between_steps = 0;         // share of the next step that has passed

    void created() override;
    void begin_step() override;
    void step() override;
    void draw_screen() override;

    void shot_taken();
    void shot_over();  // without a ball of either colour in a pocket
    void potted(bar_side owner);
    void black_potted();

  private:
    void advance();
    void follow_keys(ball_cue& cue);

    bool _potted = false;    // in this shot
    bool _key_shot = false;  // asked for by a key, until the next step
    int _turning = 0;        // steps for which a key has been turning the cue
};

}  // namespace tavrelo
