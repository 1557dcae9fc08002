// A car drawing: the one SVG file from which all layers of a car are made, and its place in the game's geometry.
// The README tells how to draw one.
#pragma once
#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace tavrelo {

struct place {
    double x = 0, y = 0;
};

struct extent {
    double left = 1e9, top = 1e9, right = -1e9, bottom = -1e9;

    void add(double x, double y);
    void add(const extent& other);
    place middle() const { return {(left + right) / 2, (top + bottom) / 2}; }
};

struct car_shape {
    std::string id;
    std::string kind;  // its class: what it is, and so how it is finished
    std::string line;  // path data
    std::string move;  // transform
    extent box;        // around its corners and handles
};
using car_shapes = std::vector<car_shape>;

struct part_finish {
    double light = 0;   // strength of the light inside the upper edge
    bool ribs = false;  // a lamp glass
};

// Pixels on the screen from the point where the car stands, x to the nose, y down; the ground is y 100.
struct car_marks {
    int model = 0;
    double scale = 1;                      // of the body; wheels and places are given as they are seen
    double lift = 0;                       // of the body over its place
    double rear = 0, front = 0, hub = 60;  // wheel centres
    double wheel = 0.1;                    // added to the scale of the body for the wheels
    double gap = 8;                        // between tyre and arch
    double covered = 0;                    // px above the hub down to which the body hides the rear wheel
    place seat, headlight, taillight;
    double front_beam = 0, rear_beam = 0, beam_alpha = 0.25;
    bool shows_engine = true;  // a blower or an intercooler may be seen
    place blower{204, -28}, intercooler;
    std::vector<double> kit_lifts;  // px by which the intercooler hangs higher; first without a kit

    double tyre() const { return 35 * (scale + wheel + 0.06); }  // radius at the usual pressure
    double arch() const { return tyre() + gap; }
};

struct car_drawing {
    std::string name;                  // spr_busca
    std::string base;                  // the car whose other layers it shares, or its own name
    std::string suspension, spoilers;  // the names of these layers
    std::string closed;                // ids of the windows that a kit closes; then the car has bare windows besides
    car_marks marks;
    double left = 0, top = 0, width = 0, height = 0;  // of the picture
    extent body;                                      // without kits
    std::string parts;  // SVG definitions: the finishes, and the bare outline of every shape, to be placed with <use>
    std::map<std::string, part_finish> finishes;
    std::map<std::string, car_shapes> groups;    // "" is the plain car; then kit1.., spoiler1..
    std::map<std::string, std::string> without;  // by group: ids of the plain car that it takes off

    int frames(const std::string& group) const;  // the plain one and its variants
};

bool lists(const std::string& ids, const std::string& id);  // "front-bumper step" lists "step"

// Throws std::runtime_error that names the file and what is wrong with it.
car_drawing read_car(const std::filesystem::path& file);

}  // namespace tavrelo
