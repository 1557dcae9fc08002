// What streams past the spaceman, against the direction of his flight.
#pragma once
#include <array>

#include "engine/audio.h"
#include "engine/object.h"

namespace tavrelo {

struct speed_range {
    int from, to;  // px a frame
};
using speeds_by_level = std::array<speed_range, 7>;

struct space_piece : object {
    struct traits {
        sprite picture;
        double scale = 1;
        speeds_by_level speeds;
        int most = 0;         // at a time, 0 any number
        int wobble = 2;       // px sideways in a frame
        double spin = 5;      // degrees a frame, one way or the other
        double opacity = 1;   // once it has faded in
        double reach = 3000;  // px from the spaceman at which it is gone
    };
    explicit space_piece(const traits& kind) : _traits{kind} {}

    double _value = 0;  // px a frame

    void created() override;
    void step() override;
    void draw() override;

    // The first of a kind that it overlaps.
    template <class Kind>
    Kind* touched() const;
    bool touches(const object& other) const;

  protected:
    virtual void move() { drift(); }
    virtual void meet() {}  // what it has run into
    void drift();
    bool swallowed(double heard_within);  // by a black hole, and gone

    int _randy = 1;  // which way it spins: 1 or -1

  private:
    const traits& _traits;
};

template <class Kind>
Kind* space_piece::touched() const {
    for (Kind* each : all<Kind>())
        if (each != static_cast<const object*>(this) && touches(*each)) return each;
    return nullptr;
}

// Ends the game when it touches a spaceman without an ability.
struct enemys : space_piece {
    using space_piece::space_piece;
};

struct asteroid : enemys {
    asteroid();
    void created() override;
    void meet() override;
};

// Ploughs through asteroids and coins, slower after each.
struct missil : enemys {
    missil();
    void move() override;
    void meet() override;
    void removed() override;
};

struct sate : enemys {
    sate();
    void meet() override;
    void removed() override;

  private:
    bool _sound = false;  // it has been heard
};

struct ufo : enemys {
    ufo();
    void move() override;
    void meet() override;

  private:
    bool _sound = false;
};

// Destroys what touches it; the spaceman after 50 frames.
struct blackhole : space_piece {
    blackhole();
};

// Worth a dollar, and no points.
struct coin : space_piece {
    coin();
    void created() override;
    void move() override;
    void meet() override;
};

// The box that lets the player choose a new direction.
struct seta : space_piece {
    seta();
    void meet() override;
};

// Gives an ability. There is one in a visit.
struct ability_box : space_piece {
    ability_box();
    void room_started() override;
    void meet() override;
};

// The spaceman after he has been hit. He tumbles away for two seconds; then the game is over.
struct spaceman_feedback : space_piece {
    spaceman_feedback();
    void created() override;
    void alarm(int) override;
    void step() override;
};

}  // namespace tavrelo
