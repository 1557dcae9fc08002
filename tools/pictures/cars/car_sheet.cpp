// car_sheet ART FOLDER [CAR...]: sheets of the cars, to look through, drawn as the game shows them: in white, yellow
// and blue, then with each body kit and spoiler, and once as small as on a map.
#include <cairo.h>
#include <fmt/format.h>
#include <librsvg/rsvg.h>

#include <algorithm>
#include <fstream>
#include <iostream>
#include <memory>
#include <sstream>

#include "car_painter.h"
#include "for_all.h"
#include "wheels.h"

namespace tavrelo {
namespace {

namespace fs = std::filesystem;
using fmt::format;
using std::string;

// Paint is six hex digits without a hash sign, since tinted cuts it into three pairs. Kit and
// spoiler 0 are the car as it comes.
struct look {
    string paint;  // "ffc63a"
    int kit = 0, spoiler = 0;
};

string content_of(const fs::path& file) {
    std::ostringstream out;
    out << std::ifstream(file).rdbuf();
    return out.str();
}

// Multiplies the red, green and blue of the content by those of the paint and keeps its alpha, so
// white areas take the paint's colour and black ones stay black. The filter's region is the car's
// own box, and whatever lies outside it is cut off. The sRGB setting matters: by default filters
// reckon in linear light, which would give other shades.
string tinted(const car_drawing& car, const string& paint, const string& content) {
    // For "ffc63a", channel(1) reads "c6", which is 198, and gives 198 / 255 = 0.776.
    auto channel = [&](int i) { return std::stoi(paint.substr(std::size_t(2 * i), 2), nullptr, 16) / 255.0; };
    return format(
        "<filter id='tint' color-interpolation-filters='sRGB' filterUnits='userSpaceOnUse' x='{:g}' y='{:g}' "
        "width='{:g}' height='{:g}'><feColorMatrix values='{:g} 0 0 0 0 0 {:g} 0 0 0 0 0 {:g} 0 0 0 0 0 1 0'/>"
        "</filter><g filter='url(#tint)'>{}</g>\n",
        car.left, car.top, car.width, car.height, channel(0), channel(1), channel(2), content);
}

// Reads once what the cars have in common: the stock wheels, the seat, the driver and a car whose
// spoilers others borrow. Drawing is const and changes none of it, so one showroom serves all
// rows.
class showroom {
  public:
    explicit showroom(const fs::path& art)
        : art_(art),
          wheels_(draw_wheels(art / "wheels" / "stock.svg")),
          seat_(content_of(art / "driving" / "spr_car_seat.svg")),
          driver_(content_of(art / "driving" / "spr_homem_cap.svg")),
          lender_(read_car(art / "cars" / "cavaco.svg")) {}

    // Draws the whole car with its picture's top left corner at x, y, then lays a borrowed spoiler
    // over it if the car has none. A car with spoilers of its own has already got one in
    // assembled.
    void draw(cairo_t* brush, const car_drawing& car, const look& with, double x, double y, double size = 1) const {
        draw(brush, picture(car, assembled(car, with)), x, y, car.width * size, car.height * size);
        if (int number = with.spoiler % lender_.frames("spoiler"); number && car.frames("spoiler") == 1) {
            // The transform on the right works first: the spoiler is scaled about the origin, then
            // raised by the lift, which is not scaled.
            string placed = format("<g transform='translate(0 {:g}) scale({:g})'>{}</g>", -car.marks.lift,
                                   car.marks.scale, car_painter(lender_).spoiler(number));
            constexpr double overhang = 60;  // px behind the car's own picture
            // The left edge moves out by 60 and the width grows by as much, so the right edge
            // stays. The tint takes its region from this wider box; with the car's own box it
            // would cut off what hangs out behind.
            car_drawing wide = car;
            wide.left -= overhang, wide.width += overhang;
            // The wider picture starts further left by the overhang at the drawn size, 20 px at a
            // third, so the spoiler stays in line with the car already drawn.
            draw(brush, picture(wide, "<defs>" + lender_.parts + "</defs>" + tinted(wide, with.paint, placed)),
                 x - overhang * size, y, wide.width * size, wide.height * size);
        }
    }

  private:
    fs::path art_;
    std::vector<wheel> wheels_;
    string seat_, driver_;
    car_drawing lender_;  // its spoilers fit every car that has none of its own

    // The view box begins at the car's left and top, so the content keeps the coordinates of the
    // drawing.
    static string picture(const car_drawing& car, const string& content) {
        return format(
            "<svg xmlns='http://www.w3.org/2000/svg' width='{2:g}' height='{3:g}' viewBox='{0:g} {1:g} {2:g} {3:g}'>\n"
            "{4}</svg>\n",
            car.left, car.top, car.width, car.height, content);
    }

    // Puts the layers together from back to front, as SVG paints later shapes over earlier ones:
    // shadow, underbody, suspension, wheels, seat, driver, body, windows, details and spoiler.
    string assembled(const car_drawing& car, const look& with) const {
        const car_marks& m = car.marks;
        car_painter painter(car);
        // Wheels go by the car's name without its first four characters: "spr_une" looks for
        // "une".
        auto stock = std::ranges::find(wheels_, car.name.substr(4), &wheel::name);
        if (stock == wheels_.end()) throw std::runtime_error(car.name + " has no wheel in stock.svg");

        string out = wheel_parts + ("<defs>" + car.parts + "</defs>");
        // The shadow is centred under the body and ends just inside it: a body from 20 to 220
        // gives a centre of 120 and a half width of 98.
        out += format("<ellipse cx='{:g}' cy='102' rx='{:g}' ry='10' opacity='.5' filter='url(#soft2)'/>\n",
                      (car.body.left + car.body.right) / 2, (car.body.right - car.body.left) * 0.49);
        out += painter.underbody() + painter.suspension();
        // Tyres are drawn with a radius of 35, so dividing by 35 brings them to the car's own
        // size. The lift is left out here, because it raises the body and not the wheels.
        for (double hub : {m.rear, m.front})
            out += format("<g transform='translate({:g} {:g}) scale({:g})'>{}</g>\n", hub, m.hub, m.tyre() / 35,
                          stock->picture);
        out += format("<g transform='translate({:g} {:g}) scale({:g}) translate(-45 -55)'>{}</g>\n", m.seat.x,
                      m.seat.y - m.lift, m.scale, seat_);
        // The driver's picture is placed by its middle, 150 165, a little right of and below the
        // seat's mark. At scale 1 its 300 units come to about 103 px.
        out += format(
            "<g transform='translate({:g} {:g}) scale({:g}) translate(-150 -165)'>"
            "<svg width='300' height='330' viewBox='0 0 300 330'>{}</svg></g>\n",
            m.seat.x + 20, m.seat.y - m.lift + 5, m.scale / 2.9, driver_);
        out += tinted(car, with.paint, painter.body(with.kit)) + "<g opacity='.25'>" + painter.film() + "</g>" +
               painter.glass() + painter.details(with.kit);
        if (int spoilers = car.frames("spoiler"); spoilers > 1) {
            bool ladder = car.name == "spr_une" && with.spoiler == 3;  // the one that takes no paint
            out += tinted(car, ladder ? "ffffff" : with.paint, painter.spoiler(with.spoiler % spoilers));
        }
        return out;
    }

    void draw(cairo_t* brush, const string& svg, double x, double y, double width, double height) const {
        GError* error = nullptr;
        // Nothing is read from this path; it only tells the library that relative links in the SVG
        // start from the driving folder.
        std::unique_ptr<GFile, decltype(&g_object_unref)> place(
            g_file_new_for_path((fs::absolute(art_) / "driving" / "car.svg").c_str()), g_object_unref);
        // The stream neither copies nor frees the bytes, so svg has to outlive the loading below.
        std::unique_ptr<GInputStream, decltype(&g_object_unref)> stream(
            g_memory_input_stream_new_from_data(svg.data(), gssize(svg.size()), nullptr), g_object_unref);
        std::unique_ptr<RsvgHandle, decltype(&g_object_unref)> handle(
            rsvg_handle_new_from_stream_sync(stream.get(), place.get(), RSVG_HANDLE_FLAG_UNLIMITED, nullptr, &error),
            g_object_unref);
        RsvgRectangle area{x, y, width, height};
        if (!handle || !rsvg_handle_render_document(handle.get(), brush, &area, &error))
            throw std::runtime_error(error->message);
    }
};

constexpr int cell_width = 740, cell_height = 300, looks = 6;
constexpr int sheet_width = cell_width * looks + cell_width / 3;
constexpr std::size_t on_a_sheet = 7;

using sheet = std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)>;
using brush = std::unique_ptr<cairo_t, decltype(&cairo_destroy)>;

sheet empty_sheet(std::size_t rows) {
    sheet made(cairo_image_surface_create(CAIRO_FORMAT_RGB24, sheet_width, cell_height * int(rows)),
               cairo_surface_destroy);
    brush paper(cairo_create(made.get()), cairo_destroy);
    cairo_set_source_rgb(paper.get(), 0.6, 0.64, 0.66);
    cairo_paint(paper.get());
    return made;
}

sheet draw_row(const showroom& room, const car_drawing& car) {
    sheet row = empty_sheet(1);
    brush pen(cairo_create(row.get()), cairo_destroy);
    // The drawing's y = 100 lands on this line for every car, whatever its height, so the cars of
    // a row stand level.
    constexpr double ground = cell_height - 20;
    auto show = [&](int cell, const look& with) {
        room.draw(pen.get(), car, with, (cell + 0.5) * cell_width + car.left, ground - 100 + car.top);
    };
    show(0, {"f4f2ee"});
    show(1, {"ffc63a"});
    show(2, {"2f62b0"});
    // Cells 3 to 5 show spoilers 1 to 3. Kits wrap round where a car has fewer: with two kit
    // frames they are 1, 0 and 1.
    for (int kit : {1, 2, 3}) show(2 + kit, {kit == 2 ? "2f7f7c" : "c2263a", kit % car.frames("kit"), kit});
    room.draw(pen.get(), car, {"e0452f"}, looks * cell_width + 5, ground - car.height / 3, 1 / 3.);
    return row;
}

bool run(const fs::path& art, const fs::path& folder, std::vector<string> names) {
    if (names.empty())
        for (auto& entry : fs::directory_iterator(art / "cars"))
            if (entry.path().extension() == ".svg") names.push_back(entry.path().stem());
    // A folder is listed in no particular order; sorting keeps each car in the same place from run
    // to run.
    std::ranges::sort(names);
    fs::create_directories(folder);

    showroom room(art);
    std::vector<sheet> rows;
    // A pointer with a function as its deleter has no default constructor, so resize would not
    // compile. Each job then fills its own slot, and the vector no longer grows.
    for (std::size_t i = 0; i < names.size(); ++i) rows.emplace_back(nullptr, cairo_surface_destroy);
    bool sound = for_all(
        names.size(), [&](std::size_t i) { rows[i] = draw_row(room, read_car(art / "cars" / (names[i] + ".svg"))); });
    if (!sound) return false;
    // Sixteen cars make sheets of 7, 7 and 2 rows, and the last sheet is only as tall as its rows.
    for (std::size_t first = 0; first < rows.size(); first += on_a_sheet) {
        std::size_t count = std::min(on_a_sheet, rows.size() - first);
        sheet made = empty_sheet(count);
        brush pen(cairo_create(made.get()), cairo_destroy);
        for (std::size_t i = 0; i < count; ++i) {
            cairo_set_source_surface(pen.get(), rows[first + i].get(), 0, cell_height * double(i));
            cairo_paint(pen.get());
        }
        string file = folder / format("cars-{}.png", first / on_a_sheet + 1);
        // Cairo's status for success is zero, so any other value is a failure.
        if (cairo_surface_write_to_png(made.get(), file.c_str())) throw std::runtime_error("cannot write " + file);
    }
    return true;
}

}  // namespace
}  // namespace tavrelo

int main(int argc, char** argv) try {
    if (argc < 3) throw std::runtime_error("usage: car_sheet ART FOLDER [CAR...]");
    // With no cars named the list is empty, which run takes as all cars in the folder.
    return tavrelo::run(argv[1], argv[2], {argv + 3, argv + argc}) ? 0 : 1;
} catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 1;
}
