// The street of the races: its backdrops and houses are drawn where the view is, so the street has no end and never
// seems to repeat.
#pragma once
#include <span>
#include <vector>

#include "engine/object.h"

namespace tavrelo {

// What stands in a row. The width is that of the thing itself, without its shadow, in px.
struct street_piece {
    sprite picture;
    double width;
};

// A picture that joins itself left and right, with a frame by day and one by night.
struct street_strip : object {
    void created() override;
    void draw() override;

  protected:
    virtual double most_blur() const { return 1; }
    // Instead of the picture: these, in an order that is the same at every visit, least to most px apart, from an x on.
    void draw_row(std::span<const street_piece> pieces, double least, double most, double from = -8000);

  private:
    void lay_out_row(std::span<const street_piece> pieces, double least, double most, double from);

    struct placed_piece {
        sprite picture;
        double x;
    };
    std::vector<placed_piece> row_;
};

struct rua_abandonada : street_strip {  // wall, pavement and road
    void created() override;
};
struct rua_abandonada2 : street_strip {  // roofs and trees behind the wall
  protected:
    double most_blur() const override { return 0.5; }
};
struct rua_ceu : street_strip {  // stays with the view, and so it is sharp
    void draw() override;

  protected:
    double most_blur() const override { return 0; }
};

// Houses in an order that is the same at every visit; the object's y is the ground.
struct rua_casas : street_strip {
    void draw() override;
};

// Lamps, benches, trees and bins on the pavement.
struct rua_calcada : street_strip {
    void draw() override;
};

struct pichacao : street_strip {  // graffiti
    void created() override;
    void draw() override { draw_self(); }
};

}  // namespace tavrelo
