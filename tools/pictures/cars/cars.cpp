// cars ART OUT: turns the drawings of the cars and wheels in ART into pictures in OUT, a folder for each car with all
// of its layers, and into car_places.inc, the game's table of where the parts of each car sit.
#include <fmt/ranges.h>

#include <fstream>
#include <functional>
#include <iostream>
#include <sstream>

#include "car_painter.h"
#include "wheels.h"

namespace tavrelo {
namespace {

namespace fs = std::filesystem;
using fmt::format;
using std::string;

// An unchanged file keeps its time, so that nothing is built again for it.
void write(const fs::path& file, const string& content) {
    std::ostringstream old;
    old << std::ifstream(file).rdbuf();
    if (fs::exists(file) && old.str() == content) return;
    fs::create_directories(file.parent_path());
    if (!(std::ofstream(file) << content)) throw std::runtime_error("cannot write " + file.string());
}

// The game scales a car's layers about the origin and lifts them, but not its wheels. The layers are written the other
// way round, so that a car is drawn just as the player sees it.
void write_layers(const car_drawing& car, const fs::path& folder) {
    double scale = car.marks.scale, width = std::ceil(car.width / scale), height = std::ceil(car.height / scale);
    double left = car.left / scale, top = (car.top + car.marks.lift) / scale;
    // Pixels of the picture for each at scale 1; what lies in the dark needs few.
    constexpr double sharp = 1.25, soft = 0.75;
    auto layer = [&](const string& name, int frames, double detail, const std::function<string(int)>& draw) {
        string out = format(
            "<svg xmlns='http://www.w3.org/2000/svg' width='{:g}' height='{:g}' data-frames='{}' "
            "data-origin='{:g} {:g}' data-detail='{:g}'>\n<defs>\n{}</defs>\n",
            width * frames, height, frames, -left, -top, detail, car.parts);
        for (int frame = 0; frame < frames; ++frame)
            out += format(
                "<svg x='{0:g}' width='{1:g}' height='{2:g}' viewBox='{3:g} {4:g} {1:g} {2:g}'><g "
                "transform='scale({5:g}) translate(0 {6:g})'>\n{7}</g></svg>\n",
                width * frame, width, height, left, top, 1 / scale, car.marks.lift, draw(frame));
        write(folder / (name + ".svg"), out + "</svg>\n");
    };
    car_painter painter(car);
    layer(car.name, car.frames("kit"), sharp, [&](int kit) { return painter.body(kit); });
    layer(car.name + "_misc", car.frames("kit"), sharp, [&](int kit) { return painter.details(kit); });
    if (car.base != car.name) return;
    layer(car.name + "_vidros", 2, sharp, [&](int frame) { return frame ? painter.glass() : painter.film(); });
    if (!car.closed.empty())
        layer(car.name + "_vidros_sem", 2, sharp,
              [&](int frame) { return frame ? painter.glass(car.closed) : painter.film(car.closed); });
    layer(car.name + "_misc2", 1, soft, [&](int) { return painter.underbody(); });
    layer(car.suspension, 1, soft, [&](int) { return painter.suspension(); });
    if (int spoilers = car.frames("spoiler"); spoilers > 1) {
        auto draw = [&](int number) { return painter.spoiler(number); };
        layer(car.spoilers, spoilers, sharp, draw);
        if (car.name == "spr_2ps") layer("spr_2ps_aero", spoilers, sharp, draw);  // what the player's own car wears
    }
}

void write_strip(const fs::path& folder, const string& name, const std::vector<string>& frames) {
    string out = format(
        "<svg xmlns='http://www.w3.org/2000/svg' width='{0}' height='{1}' data-frames='{2}' data-origin='{3} {3}' "
        "data-detail='1.25'>\n{4}",
        wheel_size * frames.size(), wheel_size, frames.size(), wheel_size / 2, wheel_parts);
    for (std::size_t i = 0; i < frames.size(); ++i)
        out += format("<g transform='translate({} {})'>\n{}</g>\n", wheel_size * i + wheel_size / 2, wheel_size / 2,
                      frames[i]);
    write(folder / (name + ".svg"), out + "</svg>\n");
}

// The stock wheel of a model is the frame before its number.
void write_wheels(const fs::path& art, const std::map<string, int>& models, const fs::path& folder) {
    std::vector<string> custom, stock(102);
    for (const wheel& each : draw_wheels(art / "custom.svg")) custom.push_back(each.picture);
    for (const wheel& each : draw_wheels(art / "stock.svg"))
        stock[std::size_t(models.at(each.name)) - 1] = each.picture;
    for (std::size_t i = 0; i < stock.size(); ++i)
        if (stock[i].empty()) stock[i] = stock[i % 60];
    write_strip(folder, "spr_mod_wheels", custom);
    write_strip(folder, "spr_wheels", stock);
    for (auto& [name, frames] : draw_tyres()) write_strip(folder, name, frames);
}

// A row of the table in src/render/car_config.cpp.
string row(const car_drawing& car) {
    const car_marks& m = car.marks;
    string out = format("{{.model = {}, .body = \"{}\", .misc = \"{}_misc\", ", m.model, car.name, car.name);
    out += format(".misc2 = \"{0}_misc2\", .vidros = \"{0}_vidros\", ", car.base);
    out += format(".susp = \"{}\", .aero = \"{}\", ", car.suspension, car.spoilers);
    out += format(".scale = {:g}, .lift = {:g}, ", m.scale, m.lift);
    out += format(".rear = {:g}, .front = {:g}, .hub = {:g}, .wheel = {:g}, .tail = {:g}, .sill = {:g}, ", m.rear,
                  m.front, m.hub, m.wheel, car.body.left, car.body.bottom);
    for (auto [name, at] : {std::pair{"seat", m.seat},
                            {"headlight", m.headlight},
                            {"taillight", m.taillight},
                            {"blower", m.blower},
                            {"intercooler", m.intercooler}})
        out += format(".{} = {{{:g}, {:g}}}, ", name, at.x, at.y);
    out += format(".kit_lifts = {{{:g}}}, ", fmt::join(m.kit_lifts, ", "));
    return out + format(".front_beam = {:g}, .rear_beam = {:g}, .beam_alpha = {:g}, .shows_engine = {}}},\n",
                        m.front_beam, m.rear_beam, m.beam_alpha, m.shows_engine);
}

void run(const fs::path& art, const fs::path& out) {
    std::map<string, int> models;
    std::map<int, string> rows;
    for (auto& entry : fs::directory_iterator(art / "cars")) {
        string name = entry.path().stem();
        if (entry.path().extension() != ".svg") continue;
        car_drawing car = read_car(entry.path());
        write_layers(car, out / name);
        rows[car.marks.model] = row(car);
        models[name] = car.marks.model;
    }
    write_wheels(art / "wheels", models, out / "wheels");
    string table = "// Made from art/cars.\n";
    for (auto& [model, line] : rows) table += line;
    write(out / "car_places.inc", table);
}

}  // namespace
}  // namespace tavrelo

int main(int argc, char** argv) try {
    if (argc != 3) throw std::runtime_error("cars ART_FOLDER OUT_FOLDER");
    tavrelo::run(argv[1], argv[2]);
} catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 1;
}
