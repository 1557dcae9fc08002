/*
 * Answers questions about the shapes of objects, keeps the table of kinds that can be made by
 * name, and provides the memory that objects live in. holds(), bounds(), gap() and meets() build a
 * placed_shape, which joins the picture's frame with the object's place, scale and angle at that
 * moment. Values from a room pass through a kind's set function to the assign() for the field's
 * type. Adding, removing and finding are handed on to actors.
 */
#include "engine/object.h"

#include <cxxabi.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <map>

#include "engine/sprite_store.h"
#include "engine/stage.h"

namespace tavrelo {

namespace {

// What every object has; and a room can place plain pictures as "object".
bool set_common_field(object& target, std::string_view field, const room_value& value) {
    static const std::vector<named_field<object>> fields{
        {"picture", &object::picture}, {"image", &object::image},         {"image_speed", &object::image_speed},
        {"speed", &object::speed},     {"direction", &object::direction}, {"visible", &object::visible}};
    static const std::vector<named_field<look>> look_fields{
        {"xscale", &look::xscale}, {"yscale", &look::yscale}, {"angle", &look::angle}, {"alpha", &look::alpha}};
    return set_field(target, fields, field, value) || set_field(target.how, look_fields, field, value);
}

// The table is built on first use, because kinds register from static constructors whose order
// across files is not fixed. Its keys are views: the characters of a name must live as long as the
// table, as those of a literal do.
std::map<std::string_view, kind_entry>& kinds() {
    static std::map<std::string_view, kind_entry> known{
        {"object", {"object", [] { return std::make_unique<object>(); }, set_common_field}}};
    return known;
}

// An object's shape where it stands in the room.
class placed_shape {
  public:
    placed_shape(const object& owner, double xoffset = 0, double yoffset = 0)
        : shape_{owner.picture, owner.image}, x_{owner.x + xoffset}, y_{owner.y + yoffset}, how_{owner.how} {
        if (how_.angle == 0) return;
        double angle = radians(how_.angle);
        cos_ = std::cos(angle), sin_ = std::sin(angle);
    }

    // Undoes the place, the turn and then the scale to ask the upright picture. With y growing
    // downwards and an angle of 90, a point 10 above the origin (0, -10) becomes across 10, down
    // 0.
    bool solid(point at) {
        double x = at.x - x_, y = at.y - y_, across = cos_ * x - sin_ * y, down = sin_ * x + cos_ * y;
        return shape_.solid({across / how_.xscale, down / how_.yscale});
    }

    // Picks the outermost corner for each side by the signs of cosine and sine. A box from 0, 0 to
    // 20, 10 turned by 90 reaches from 0 to 10 across and from -20 to 0 down, relative to the
    // object.
    box bounds() const {
        auto [left, top, right, bottom] = shape_.around();
        double x1 = left * how_.xscale, x2 = right * how_.xscale, y1 = top * how_.yscale, y2 = bottom * how_.yscale;
        // A negative scale mirrors and swaps the ends; the choice of corners below needs x1 <= x2
        // and y1 <= y2.
        if (x1 > x2) std::swap(x1, x2);
        if (y1 > y2) std::swap(y1, y2);
        // A turn brings another corner outmost on each side.
        return {x_ + cos_ * (cos_ > 0 ? x1 : x2) + sin_ * (sin_ > 0 ? y1 : y2),
                y_ + cos_ * (cos_ > 0 ? y1 : y2) - sin_ * (sin_ > 0 ? x2 : x1),
                x_ + cos_ * (cos_ > 0 ? x2 : x1) + sin_ * (sin_ > 0 ? y2 : y1),
                y_ + cos_ * (cos_ > 0 ? y2 : y1) - sin_ * (sin_ > 0 ? x1 : x2)};
    }

  private:
    frame_shape shape_;
    double x_, y_;
    look how_;
    double cos_ = 1, sin_ = 0;
};

}  // namespace

void object::remove() { actors.remove(*this); }

std::string object::kind_name() const {
    // The demangler allocates the name with malloc, hence std::free.
    std::unique_ptr<char, void (*)(void*)> name{abi::__cxa_demangle(typeid(*this).name(), nullptr, nullptr, nullptr),
                                                std::free};
    std::string_view full = name ? name.get() : typeid(*this).name();
    // Cuts the namespace off: "tavrelo::object" gives "object". Without a colon, rfind() returns
    // npos, and npos + 1 is 0, which keeps the whole name.
    return std::string{full.substr(full.rfind(':') + 1)};
}

bool object::holds(point at) const {
    if (!picture) return false;
    placed_shape shape{*this};
    return shape.bounds().contains(at) && shape.solid(at);
}

box object::bounds() const { return placed_shape{*this}.bounds(); }

double object::gap(const object& other) const {
    box a = bounds(), b = other.bounds();
    // Boxes that overlap in one direction count 0 there. With 3 px between them across and 4 down,
    // the gap is 5.
    double across = std::max({a.left - b.right, b.left - a.right, 0.0});
    double down = std::max({a.top - b.bottom, b.top - a.bottom, 0.0});
    return std::hypot(across, down);
}

bool object::meets(const object& other, double xoffset, double yoffset) const {
    if (!picture || !other.picture) return false;
    placed_shape mine{*this, xoffset, yoffset}, its{other};
    box shared = common_part(mine.bounds(), its.bounds());
    double width = shared.width(), height = shared.height();
    if (width <= 0 || height <= 0) return false;
    // Tests points one pixel apart, beginning half a pixel inside the shared box: a height of 3
    // gives 0.5, 1.5 and 2.5. A strip 0.4 high is tested once, along its middle at 0.2, instead of
    // being missed.
    for (double y = shared.top + std::min(height, 1.0) / 2; y < shared.bottom; y++)
        for (double x = shared.left + std::min(width, 1.0) / 2; x < shared.right; x++)
            if (mine.solid({x, y}) && its.solid({x, y})) return true;
    return false;
}

bool assign(double& field, const room_value& value) {
    auto number = std::get_if<double>(&value);
    if (number) field = *number;
    return number;
}
bool assign(int& field, const room_value& value) {
    auto number = std::get_if<double>(&value);
    // The fraction is cut off, not rounded: 2.7 becomes 2.
    if (number) field = int(*number);
    return number;
}
bool assign(bool& field, const room_value& value) {
    auto truth = std::get_if<bool>(&value);
    if (truth) field = *truth;
    return truth;
}
bool assign(std::string& field, const room_value& value) {
    auto text = std::get_if<std::string>(&value);
    if (text) field = *text;
    return text;
}
bool assign(sprite& field, const room_value& value) {
    auto name = std::get_if<std::string>(&value);
    if (name) field = sprite::named(*name);
    // Unlike in the other overloads, false can come after the field has changed: a name without a
    // picture is stored first and then reported.
    return name && (!field || field.exists());
}

// A later entry of the same name replaces the earlier one.
void register_kind(kind_entry entry) { kinds()[entry.name] = std::move(entry); }

// The pointer stays good when more kinds register, since a map does not move its entries.
const kind_entry* find_kind(std::string_view name) {
    auto found = kinds().find(name);
    return found == kinds().end() ? nullptr : &found->second;
}

std::pmr::memory_resource* object_memory() {
#ifdef __SANITIZE_ADDRESS__
    return std::pmr::new_delete_resource();  // which the sanitizer watches
#else
    // The pool has no lock, so objects must not be made or deleted on two threads at once. It is
    // never deleted, so that objects destroyed at exit can still give their memory back.
    static auto* pool = new std::pmr::unsynchronized_pool_resource;  // outlives every object
    return pool;
#endif
}
void* object::operator new(std::size_t size) { return object_memory()->allocate(size); }
// The virtual destructor makes size that of the whole derived object even through an object
// pointer; the pool needs the same size that was allocated.
void object::operator delete(void* memory, std::size_t size) { object_memory()->deallocate(memory, size); }

object& add_object(std::unique_ptr<object> made, double x, double y, std::string_view layer) {
    return actors.add(std::move(made), x, y, layer);
}

object* object_by_number(std::uint64_t number) { return actors.find(number); }

const std::vector<object*>& objects_matching(matcher match) { return actors.matching(match); }

}  // namespace tavrelo
