/*
 * Turns one car's SVG into a car_drawing. read_car makes a car_reader, which loads the file and
 * fills its one car_ in a fixed order: first the picture's box, which the finishes need, then the
 * marks and shapes of the car named by data-like, if there is one, then its own. Only after that
 * come the body's box, the lamps, the intercooler and the driver, as these are measured from the
 * shapes. A shape is kept twice: as a bare outline in the SVG text of parts, and as a car_shape in
 * its group.
 */
#include "car_drawing.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <cmath>
#include <cstdlib>
#include <pugixml.hpp>
#include <sstream>
#include <stdexcept>

namespace tavrelo {
namespace {

namespace fs = std::filesystem;

// The node points into document, so the caller must keep the document alive as long as it uses the
// node.
pugi::xml_node load(pugi::xml_document& document, const fs::path& file) {
    if (auto result = document.load_file(file.c_str()); !result)
        throw std::runtime_error(file.string() + ": " + result.description());
    return document.child("svg");
}

std::string text_of(pugi::xml_node node) {
    std::ostringstream out;
    node.print(out, "", pugi::format_raw);
    return out.str() + "\n";
}

// The box around the corners and handles of a path. Small letters count from where the last step ended.
extent extent_of(const std::string& path) {
    static const std::map<char, int> numbers{{'M', 2}, {'L', 2}, {'T', 2}, {'H', 1}, {'V', 1},
                                             {'Q', 4}, {'S', 4}, {'C', 6}, {'A', 7}, {'Z', 0}};
    extent box;
    place here;
    char step = 'M';
    for (const char* at = path.c_str(); *at;) {
        if (std::isspace(*at) || *at == ',') {
            ++at;
        } else if (std::isalpha(*at)) {
            step = *at++;
        } else {
            char kind = char(std::toupper(step));
            bool relative = kind != step;
            // One number is read even after Z, which takes none. Otherwise a stray number there
            // would leave at in its place and the loop would not end.
            std::vector<double> values(std::size_t(std::max(numbers.at(kind), 1)));
            for (double& value : values) {
                while (std::isspace(*at) || *at == ',') ++at;
                char* end = nullptr;
                value = std::strtod(at, &end);
                if (end == at) throw std::runtime_error("damaged path " + path);
                at = end;
            }
            // Fixed before here moves, because all pairs of a small-letter step count from its
            // start: from 10 0, c5 5 10 5 20 0 adds 15 5, 20 5 and 30 0.
            place from = relative ? here : place{};
            if (kind == 'H' || kind == 'V') {
                (kind == 'H' ? here.x : here.y) = values[0] + (kind == 'H' ? from.x : from.y);
                box.add(here.x, here.y);
            }
            // The first five numbers of an arc are radii, angle and flags, so only its end point
            // is added and its bulge may reach beyond the box. H, V and Z hold one value and skip
            // this loop.
            for (std::size_t i = kind == 'A' ? 5 : 0; i + 1 < values.size(); i += 2) {
                here = {from.x + values[i], from.y + values[i + 1]};
                box.add(here.x, here.y);
            }
        }
    }
    return box;
}

// Reads one car and is good for one call of read, which moves the result out. document_ must be
// declared before root_, whose initialiser loads the file into it.
class car_reader {
  public:
    explicit car_reader(const fs::path& file) : file_(file), root_(load(document_, file)) {}

    car_drawing read() {
        car_.name = "spr_" + file_.stem().string();
        std::string other = root_.attribute("data-like").value();
        car_.base = other.empty() ? car_.name : "spr_" + other;
        car_.suspension = root_.attribute("data-suspension").as_string((car_.base + "_susp").c_str());
        car_.spoilers = car_.base + "_spoiler";
        car_.closed = root_.attribute("data-bare").value();
        read_numbers(root_.attribute("viewBox"), {&car_.left, &car_.top, &car_.width, &car_.height});
        read_finishes();
        if (!other.empty()) {
            // All of the other car, but for what this one takes off or says anew.
            pugi::xml_document document;
            auto root = load(document, file_.parent_path() / (other + ".svg"));
            read_marks(root);
            add_shapes(root, "", "");
            std::string without = root_.attribute("data-without").value();
            std::erase_if(car_.groups[""], [&](auto& shape) { return lists(without, shape.id); });
            std::erase_if(car_.groups, [&](auto& group) { return lists(without, group.first); });
        }
        // After the borrowed ones, so that marks given here replace them, and a shape drawn anew
        // under an id listed in data-without is not taken off with the old one.
        read_marks(root_);
        add_shapes(root_, "", "");
        for (auto& shape : car_.groups[""])
            if (shape.kind == "body") car_.body.add(shape.box);
        if (car_.body.left > car_.body.right) fail("no shape has the class body");
        read_numbers(root_.attribute("data-tail"), {&car_.body.left});
        if (car_.marks.rear >= car_.marks.front) fail("data-wheels must give the wheels");
        find_places();
        // frames counts the plain car too, so 1 means that no spoiler is drawn. A car with
        // data-like shares the spoiler layers of its base and needs none here.
        if (car_.frames("spoiler") == 1 && car_.base == car_.name) add_usual_spoilers();
        return std::move(car_);
    }

  private:
    fs::path file_;
    pugi::xml_document document_;
    pugi::xml_node root_;
    car_drawing car_;
    int unnamed_ = 0;

    [[noreturn]] void fail(const std::string& why) const { throw std::runtime_error(file_.string() + ": " + why); }

    // An attribute that is absent leaves the numbers as they are.
    void read_numbers(pugi::xml_attribute from, std::vector<double*> to) const {
        if (!from) return;
        std::istringstream in(from.value());
        for (double* value : to)
            if (!(in >> *value)) fail(fmt::format("{} needs {} numbers", from.name(), to.size()));
    }

    void read_marks(pugi::xml_node root) {
        car_marks& m = car_.marks;
        auto numbers = [&](const char* name, std::vector<double*> to) { read_numbers(root.attribute(name), to); };
        auto place_of = [&](const char* name, place& to) { numbers(name, {&to.x, &to.y}); };
        // The one mark here that does not keep the borrowed value: without data-model it becomes
        // 0.
        m.model = root.attribute("data-model").as_int();
        m.covered = root.attribute("data-covered").as_double(m.covered);
        // Negated twice so that an absent attribute changes nothing: if shows_engine is false, the
        // default is true and the outcome false again.
        m.shows_engine = !root.attribute("data-closed").as_bool(!m.shows_engine);
        numbers("data-body", {&m.scale, &m.lift});
        numbers("data-wheels", {&m.rear, &m.front, &m.hub, &m.wheel, &m.gap});
        numbers("data-seat", {&m.seat.x});
        numbers("data-beams", {&m.front_beam, &m.rear_beam, &m.beam_alpha});
        place_of("data-blower", m.blower);
    }

    void read_finishes() {
        pugi::xml_document finish;
        for (auto node : load(finish, file_.parent_path() / "../car_parts/finish.svg").child("defs").children()) {
            if (node.type() != pugi::node_element) continue;
            std::string id = node.attribute("id").value();
            // set_value does nothing on an absent attribute, so only filters that already have
            // these four are resized. This must come before text_of copies the node.
            if (std::string(node.name()) == "filter")  // no larger than the picture, for speed
                for (auto [name, value] :
                     {std::pair{"x", car_.left}, {"y", car_.top}, {"width", car_.width}, {"height", car_.height}})
                    node.attribute(name).set_value(value);
            // The kind is what follows the first hyphen: finish-lamp gives lamp. Without a hyphen
            // find returns npos, which plus 1 is 0, so the whole id counts.
            if (auto light = node.attribute("data-light"))
                car_.finishes[id.substr(id.find('-') + 1)] = {light.as_double(), node.attribute("data-ribs").as_bool()};
            car_.parts += text_of(node);
        }
    }

    // On the boot lid or the roof, whichever the car marks.
    void add_usual_spoilers() {
        const char* stand = root_.attribute("data-roof") ? "roof" : "boot";
        place edge;
        auto mark = root_.attribute(fmt::format("data-{}", stand).c_str());
        if (!mark) fail("a car without spoilers needs data-roof or data-boot");
        read_numbers(mark, {&edge.x, &edge.y});
        pugi::xml_document usual;
        auto group =
            load(usual, file_.parent_path() / "../car_parts/spoilers.svg").find_child_by_attribute("id", stand);
        add_shapes(group, "", fmt::format("translate({:g} {:g})", edge.x, edge.y));
    }

    // Flattens nested groups: group is the variant that the shapes go into, moved holds the
    // transforms of the groups around them, outermost first as SVG applies them. An element
    // without a class is left out, unless it is a g.
    void add_shapes(pugi::xml_node parent, const std::string& group, const std::string& moved) {
        for (auto node : parent.children()) {
            std::string id = node.attribute("id").value(), kind = node.attribute("class").value();
            std::string move = moved + " " + node.attribute("transform").value();
            if (std::string(node.name()) == "g") {
                bool variant = id.starts_with("kit") || id.starts_with("spoiler");
                if (variant) car_.groups[id], car_.without[id] = node.attribute("data-without").value();
                add_shapes(node, variant ? id : group, move);
            } else if (!kind.empty()) {
                // The counter runs on through the borrowed car and the usual spoilers, so two
                // unnamed shapes never share an id.
                if (id.empty()) id = fmt::format("s{}", ++unnamed_);
                // A look of its own would win over the one that a use element passes down, so it
                // is stripped. The transform comes back below, joined with those of the groups.
                for (const char* look : {"id", "class", "style", "fill", "stroke", "stroke-width", "transform"})
                    node.remove_attribute(look);
                node.prepend_attribute("id") = id.c_str();
                node.append_attribute("transform") = move.c_str();
                car_.parts += text_of(node);
                std::string line = node.attribute("d").value();
                extent box = extent_of(line);
                if (line.empty()) {
                    auto number = [&](const char* name) { return node.attribute(name).as_double(); };
                    // A circle has r, an ellipse rx and ry, and absent ones read as 0, so the sum
                    // fits both: cx 10 and r 5 span 5 to 15.
                    double rx = number("rx") + number("r"), ry = number("ry") + number("r");
                    box.add(number("cx") - rx, number("cy") - ry);
                    box.add(number("cx") + rx, number("cy") + ry);
                }
                car_.groups[group].push_back({id, kind, line, move, box});
            }
        }
    }

    // Lamps shine from their glass. A lamp that sleeps below the bonnet lies behind the indicator.
    void find_places() {
        auto& plain = car_.groups[""];
        car_marks& m = car_.marks;
        // side is 1 towards the nose and -1 towards the tail, so the largest product lies furthest
        // out: -180 at the tail counts as 180. The first of equals wins.
        auto outermost = [&](const std::string& kind, double side) -> const car_shape* {
            const car_shape* found = nullptr;
            for (auto& shape : plain)
                if (shape.kind == kind && shape.box.middle().x * side > 0 &&
                    (!found || shape.box.middle().x * side > found->box.middle().x * side))
                    found = &shape;
            return found;
        };
        const car_shape* front = outermost("lamp", 1);
        if (!front) front = outermost("amber", 1);
        const car_shape* rear = outermost("red", -1);
        if (!front || !rear) fail("a car needs a lamp at the front and a red one at the back");
        m.headlight = front->box.middle();
        m.taillight = rear->box.middle();
        m.blower.y += m.lift;
        if (!m.front_beam) m.front_beam = m.headlight.x + 45, m.rear_beam = -m.front_beam;

        // The intercooler hangs before the wheel, behind the bumper. Fog lamps of a kit push it up, as far as no lamp
        // above is hidden.
        const double usual = std::min(46.0, car_.body.bottom - 10), half = 12 * m.scale, wheel = m.front + m.tyre();
        m.intercooler = {std::max(std::round(car_.body.right) - 24, std::round(wheel + 24 * m.scale)), usual + m.lift};
        for (int kit = 0; kit < car_.frames("kit"); ++kit) {
            const std::string name = fmt::format("kit{}", kit);
            double over_fog_lamps = usual, under_others = 0;
            for (auto& [group, shapes] : car_.groups)
                for (auto& [id, kind, line, move, box] : shapes) {
                    const bool is_there = group.empty() ? !lists(car_.without[name], id) : group == name;
                    if (!is_there || (kind != "lamp" && kind != "amber") || box.middle().x < wheel) continue;
                    // With usual 46 and half 12, a fog lamp from y 44 to 56 asks for 32, but a
                    // headlamp ending at 25 allows nothing above 37, so the lift is 46 - 37 = 9.
                    // Without fog lamps over_fog_lamps stays at 46 and the lift is 0.
                    if (box.middle().y > usual) over_fog_lamps = std::min(over_fog_lamps, box.top - half);
                    else if (box.bottom + half <= usual) under_others = std::max(under_others, box.bottom + half);
                }
            m.kit_lifts.push_back(std::round(usual - std::max(over_fog_lamps, under_others)));
        }

        // The driver looks out of the window beside the seat, with the cap at its upper edge: no higher than the lower
        // one lets him sit, nor so low that it hides his eyes.
        constexpr double head = 53, elbow = 4, chin = 15;
        // With scale 1 and no lift, a window from y -80 to -30 gives -27, between the limits -34
        // and -15. One from -100 to -30 would give -47 and is held at -34. If several windows fit,
        // the last decides.
        for (auto& shape : plain)
            if (shape.kind == "window" && shape.box.left < m.seat.x + 20 && shape.box.right > m.seat.x + 20)
                m.seat.y = std::round(
                    std::clamp(shape.box.top + head * m.scale, shape.box.bottom - elbow, shape.box.bottom + chin) +
                    m.lift);
        if (!m.seat.y) fail("data-seat must lie behind a window");
    }
};

}  // namespace

// The spaces around both make only whole words match: kit1 is not found in kit10.
bool lists(const std::string& ids, const std::string& id) {
    return (" " + ids + " ").find(" " + id + " ") != std::string::npos;
}

void extent::add(double x, double y) {
    left = std::min(left, x), right = std::max(right, x);
    top = std::min(top, y), bottom = std::max(bottom, y);
}

// Both corners go in as points, so other must hold at least one point: the corners of an empty
// extent, 1e9 and -1e9, would stretch this one over everything.
void extent::add(const extent& other) {
    add(other.left, other.top);
    add(other.right, other.bottom);
}

int car_drawing::frames(const std::string& group) const {
    // Counts up to the first gap: kit1 and kit3 without kit2 give 2.
    int count = 1;
    while (groups.contains(group + std::to_string(count))) ++count;
    return count;
}

car_drawing read_car(const fs::path& file) { return car_reader(file).read(); }

}  // namespace tavrelo
