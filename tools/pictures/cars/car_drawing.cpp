#include "car_drawing.h"

#include <fmt/format.h>

#include <pugixml.hpp>
#include <regex>
#include <sstream>
#include <stdexcept>

namespace tavrelo {
namespace {

namespace fs = std::filesystem;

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
        read_finishes();
        if (!other.empty()) {
            // All of the other car, but for what this one takes off or says anew.
            pugi::xml_document document;
            auto root = load(document, file_.parent_path() / (other + ".svg"));
            read_marks(root);
            add_shapes(root, "", "");
            std::string without = root_.attribute("data-without").value();
            std::erase_if(car_.groups[""], [&](auto& shape) { return lists(without, shape.id); });
        }
        read_marks(root_);
        add_shapes(root_, "", "");
        if (car_.groups[""].empty()) fail("no shape has a class");
        if (car_.marks.rear >= car_.marks.front) fail("data-wheels must give the wheels");
        if (car_.frames("spoiler") == 1 && car_.base == car_.name) car_.spoilers = "spr_cavaco_spoiler";
        measure();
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
        numbers("viewBox", {&car_.left, &car_.top, &car_.width, &car_.height});
        m.model = root.attribute("data-model").as_int();
        m.covered = root.attribute("data-covered").as_double(m.covered);
        m.shows_engine = !root.attribute("data-closed").as_bool(!m.shows_engine);
        numbers("data-body", {&m.scale, &m.lift});
        numbers("data-wheels", {&m.rear, &m.front, &m.hub, &m.wheel, &m.gap});
        place_of("data-seat", m.seat);
        place_of("data-exhaust", m.exhaust);
        place_of("data-taillight", m.taillight);
        if (root.attribute("data-headlight")) {
            place_of("data-headlight", m.headlight);
            m.front_beam = m.headlight.x + 45;
            m.rear_beam = -m.front_beam;
            m.intercooler = {m.headlight.x - 12, 44};
        }
        numbers("data-beams", {&m.front_beam, &m.rear_beam, &m.beam_alpha});
        place_of("data-blower", m.blower);
        place_of("data-intercooler", m.intercooler);
        numbers("data-wheeliebar", {&m.wheelie_x, &m.wheelie_y, &m.wheelie_angle});
    }

    void read_finishes() {
        pugi::xml_document finish;
        for (auto node : load(finish, file_.parent_path() / "../car_parts/finish.svg").child("defs").children()) {
            if (node.type() != pugi::node_element) continue;
            std::string id = node.attribute("id").value();
            if (auto light = node.attribute("data-light"))
                car_.finishes[id.substr(id.find('-') + 1)] = {light.as_double(), node.attribute("data-ribs").as_bool()};
            car_.parts += text_of(node);
        }
    }

    void add_shapes(pugi::xml_node parent, const std::string& group, const std::string& moved) {
        for (auto node : parent.children()) {
            std::string id = node.attribute("id").value(), kind = node.attribute("class").value();
            std::string move = moved + " " + node.attribute("transform").value();
            if (std::string(node.name()) == "g") {
                bool variant = id.starts_with("kit") || id.starts_with("spoiler");
                if (variant) car_.groups[id], car_.without[id] = node.attribute("data-without").value();
                add_shapes(node, variant ? id : group, move);
            } else if (!kind.empty()) {
                if (id.empty()) id = fmt::format("s{}", ++unnamed_);
                for (const char* look : {"id", "class", "style", "fill", "stroke", "stroke-width", "transform"})
                    node.remove_attribute(look);
                node.prepend_attribute("id") = id.c_str();
                node.append_attribute("transform") = move.c_str();
                car_.parts += text_of(node);
                car_.groups[group].push_back({id, kind, node.attribute("d").value(), move});
            }
        }
    }

    // The ends of the body, from the numbers of its outline.
    void measure() {
        car_.tail = car_.left + car_.width, car_.nose = car_.left;
        car_.roof = car_.top + car_.height, car_.sill = car_.top;
        static const std::regex pair(R"((-?[\d.]+)[ ,]+(-?[\d.]+))");
        for (auto& shape : car_.groups[""])
            if (shape.kind == "body")
                for (std::sregex_iterator at(shape.line.begin(), shape.line.end(), pair), end; at != end; ++at) {
                    double x = std::stod((*at)[1]), y = std::stod((*at)[2]);
                    car_.tail = std::min(car_.tail, x), car_.nose = std::max(car_.nose, x);
                    car_.roof = std::min(car_.roof, y), car_.sill = std::max(car_.sill, y);
                }
    }
};

}  // namespace

bool lists(const std::string& ids, const std::string& id) {
    return (" " + ids + " ").find(" " + id + " ") != std::string::npos;
}

int car_drawing::frames(const std::string& group) const {
    int count = 1;
    while (groups.contains(group + std::to_string(count))) ++count;
    return count;
}

car_drawing read_car(const fs::path& file) { return car_reader(file).read(); }

}  // namespace tavrelo
