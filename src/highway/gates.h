// What the player has to drive through in the right lane: the speed camera, and the exit to the beach.
#pragma once
#include "engine/object.h"

namespace tavrelo {

// A sign over the road, with a mark on the lane. It comes with the road; one that is missed is followed by another.
struct gate : object {
    void created() override;
    void step() override;
    void draw() override;

  protected:
    virtual void passed() = 0;  // in its lane, in every frame in which the car is under it
};

struct colision_RADAR : gate {
    void created() override;
    void draw() override;

  private:
    void passed() override;
};

struct colision_PRAIA : gate {
    void created() override;

  private:
    void passed() override;
};

}  // namespace tavrelo
