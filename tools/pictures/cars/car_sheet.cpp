// car_sheet ART OUT.png [CAR...]: the cars as the game shows them, to look through. Each in white, yellow and blue,
// then with each body kit and spoiler, and once small.
#include <cairo.h>
#include <fmt/format.h>
#include <librsvg/rsvg.h>

#include <algorithm>
#include <atomic>
#include <fstream>
#include <iostream>
#include <sstream>
#include <thread>

#include "car_painter.h"
#include "wheels.h"

namespace tavrelo {
namespace {

namespace fs = std::filesystem;
using fmt::format;
using std::string;

struct look {
    string paint;
    int kit = 0, spoiler = 0;
};

string content_of(const fs::path& file) {
    std::ostringstream out;
    out << std::ifstream(file).rdbuf();
    return out.str();
}

string tinted(const car_drawing& car, const string& paint, const string& content) {
    auto channel = [&](int i) { return std::stoi(paint.substr(std::size_t(2 * i), 2), nullptr, 16) / 255.0; };
    return format(
        "<filter id='tint' color-interpolation-filters='sRGB' filterUnits='userSpaceOnUse' x='{:g}' y='{:g}' "
        "width='{:g}' height='{:g}'><feColorMatrix values='{:g} 0 0 0 0 0 {:g} 0 0 0 0 0 {:g} 0 0 0 0 0 1 0'/>"
        "</filter><g filter='url(#tint)'>{}</g>\n",
        car.left, car.top, car.width, car.height, channel(0), channel(1), channel(2), content);
}

string picture(const car_drawing& car, const string& parts, const string& content) {
    return format(
        "<svg xmlns='http://www.w3.org/2000/svg' width='{2:g}' height='{3:g}' viewBox='{0:g} {1:g} {2:g} "
        "{3:g}'>\n{4}{5}</svg>\n",
        car.left, car.top, car.width, car.height, parts, content);
}

// The spoilers that a car without its own ones borrows.
string borrowed_spoiler(const fs::path& art, const car_drawing& car, const look& with) {
    static const car_drawing cavaco = read_car(art / "cars" / "cavaco.svg");
    int number = with.spoiler % cavaco.frames("spoiler");
    if (car.frames("spoiler") > 1 || !number) return "";
    string placed = format("<g transform='translate(0 {:g}) scale({:g})'>{}</g>", -car.marks.lift, car.marks.scale,
                           car_painter(cavaco).spoiler(number));
    return picture(car, "<defs>" + cavaco.parts + "</defs>", tinted(car, with.paint, placed));
}

string assembled(const fs::path& art, const car_drawing& car, const look& with) {
    static const std::vector<wheel> wheels = draw_wheels(art / "wheels" / "stock.svg");
    static const string seat = content_of(art / "driving" / "spr_car_seat.svg");
    const car_marks& m = car.marks;
    car_painter painter(car);
    string out;
    out += format("<ellipse cx='{:g}' cy='102' rx='{:g}' ry='10' opacity='.5' filter='url(#soft2)'/>\n",
                  (car.tail + car.nose) / 2, (car.nose - car.tail) * 0.49);
    out += painter.underbody() + painter.suspension();
    auto stock = std::ranges::find(wheels, car.name.substr(4), &wheel::name);
    if (stock == wheels.end()) throw std::runtime_error(car.name + " has no wheel in stock.svg");
    for (double hub : {m.rear, m.front})
        out += format("<g transform='translate({:g} {:g}) scale({:g})'>{}</g>\n", hub, m.hub, m.tyre() / 35,
                      stock->picture);
    out += format("<g transform='translate({:g} {:g}) scale({:g}) translate(-45 -55)'>{}</g>\n", m.seat.x,
                  m.seat.y - m.lift, m.scale, seat);
    out += tinted(car, with.paint, painter.body(with.kit)) + "<g opacity='.25'>" + painter.film() + "</g>" +
           painter.glass() + painter.details(with.kit);
    if (int spoilers = car.frames("spoiler"); spoilers > 1)
        out +=
            tinted(car, car.name == "spr_une" && with.spoiler == 3 ? "ffffff" : with.paint,  // the ladder on its roof
                   painter.spoiler(with.spoiler % spoilers));
    return picture(car, wheel_parts + ("<defs>" + car.parts + "</defs>"), out);
}

void draw(cairo_t* brush, const string& svg, double x, double y, double width, double height) {
    GError* error = nullptr;
    RsvgHandle* handle = rsvg_handle_new_from_data((const guint8*)svg.data(), svg.size(), &error);
    if (!handle) throw std::runtime_error(error->message);
    RsvgRectangle area{x, y, width, height};
    if (!rsvg_handle_render_document(handle, brush, &area, &error)) throw std::runtime_error(error->message);
    g_object_unref(handle);
}

void run(const fs::path& art, const fs::path& out, std::vector<string> names) {
    if (names.empty())
        for (auto& entry : fs::directory_iterator(art / "cars"))
            if (entry.path().extension() == ".svg") names.push_back(entry.path().stem());
    std::ranges::sort(names);

    constexpr int cell_width = 740, cell_height = 300;
    std::vector<cairo_surface_t*> rows(names.size());
    int cells = 1;
    std::atomic<std::size_t> next = 0;
    auto work = [&] {
        for (std::size_t i; (i = next++) < names.size();) {
            car_drawing car = read_car(art / "cars" / (names[i] + ".svg"));
            std::vector<look> looks{{"f4f2ee"}, {"ffc63a"}, {"2f62b0"}};
            for (int kit = 1; kit < 4; ++kit)
                looks.push_back({kit % 2 ? "c2263a" : "2f7f7c", kit % car.frames("kit"), kit});
            rows[i] = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, cell_width * 6, cell_height);
            cairo_t* brush = cairo_create(rows[i]);
            for (std::size_t at = 0; at < looks.size(); ++at) {
                string svg = assembled(art, car, looks[at]);
                double x = double(at) * cell_width + cell_width / 2. + car.left;
                double y = cell_height - 120 + car.top;
                draw(brush, svg, x, y, car.width, car.height);
                if (string more = borrowed_spoiler(art, car, looks[at]); !more.empty())
                    draw(brush, more, x, y, car.width, car.height);
                if (at == 0) draw(brush, svg, 5, 5, car.width / 3, car.height / 3);
            }
            cairo_destroy(brush);
        }
    };
    {
        std::vector<std::jthread> workers;
        for (unsigned i = 0; i < std::max(std::thread::hardware_concurrency(), 1u); ++i) workers.emplace_back(work);
    }
    cells = 6;
    cairo_surface_t* sheet =
        cairo_image_surface_create(CAIRO_FORMAT_RGB24, cell_width * cells, cell_height * int(rows.size()));
    cairo_t* brush = cairo_create(sheet);
    cairo_set_source_rgb(brush, 0.6, 0.64, 0.66);
    cairo_paint(brush);
    for (std::size_t i = 0; i < rows.size(); ++i) {
        cairo_set_source_surface(brush, rows[i], 0, cell_height * double(i));
        cairo_paint(brush);
    }
    cairo_surface_write_to_png(sheet, out.c_str());
}

}  // namespace
}  // namespace tavrelo

int main(int argc, char** argv) try {
    if (argc < 3) throw std::runtime_error("usage: car_sheet ART OUT.png [CAR...]");
    tavrelo::run(argv[1], argv[2], {argv + 3, argv + argc});
} catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 1;
}
