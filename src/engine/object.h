// Everything that lives in a room.
//
// A frame runs each handler for every object before the next one begins: begin_step, alarms, step, motion, collisions
// and pointer events, end_step, draw_begin, draw, draw_end, draw_screen. Within a handler persistent objects come
// first, then the others in the order of the room file, then of creation; drawing goes by layer depth first.
#pragma once
#include <array>
#include <cmath>
#include <cstdint>
#include <functional>
#include <iterator>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>
#include <vector>

#include "engine/draw.h"

namespace tavrelo {

class object {
  public:
    virtual ~object() = default;
    // Smoke comes and goes in every frame: the memory of objects is used again.
    static void* operator new(std::size_t size);
    static void operator delete(void* memory, std::size_t size);

    double x = 0, y = 0;
    double xstart = 0, ystart = 0;  // where it was created
    double speed = 0;               // px a frame
    double direction = 0;           // degrees, counter-clockwise
    sprite picture;                 // also its shape for collisions and for the pointer
    double image = 0;               // which of the picture's frames
    double image_speed = 0;         // frames of the picture a frame of the game
    look how;                       // scale, angle, tint and opacity of the picture
    bool visible = true;            // false: no draw handler runs
    bool persistent = false;        // lives on when the room changes
    std::string layer;              // "" is above all layers
    std::array<int, 12> alarms{-1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1};  // whole frames left, -1 off

    virtual void created() {}       // at its place; the values from the room file follow
    virtual void room_started() {}  // all objects of the room are there
    virtual void begin_step() {}
    virtual void alarm(int) {}
    virtual void step() {}
    virtual void end_step() {}
    virtual void draw_begin() {}
    virtual void draw() { draw_self(); }
    virtual void draw_end() {}
    virtual void draw_screen() {}  // on the canvas, above every room drawing

    virtual void touching(object&) {}  // in every frame in which the shapes overlap; see watch_collisions
    virtual void pointer_entered() {}
    virtual void pointer_left() {}
    virtual void animation_ended() {}
    virtual void answered(const struct answer&) {}  // of a request that this object made
    virtual void room_ended() {}
    virtual void game_ended() {}
    virtual void removed() {}  // also with its room, after room_ended()

    void draw_self() const {
        if (picture) draw_sprite(picture, image, x, y, how);
    }
    void remove();  // at once for every search and handle; also from inside a handler
    bool alive() const { return alive_; }
    std::uint64_t number() const { return number_; }  // never used twice
    std::string kind_name() const;

    // Shapes: the silhouette of the picture, scaled, mirrored and turned. The offset moves the own shape.
    bool meets(const object& other, double xoffset = 0, double yoffset = 0) const;
    template <class Kind>
    Kind* met(double xoffset = 0, double yoffset = 0) const;  // the first of a kind that it meets
    template <class Kind>
    bool advance(double dx, double dy);     // moves; false: stopped by one of that kind, less than a pixel before it
    double gap(const object& other) const;  // px between the boxes around both, 0 when they overlap
    virtual bool holds(point at) const;     // whether it lies on the silhouette
    box bounds() const;

  private:
    friend class stage;
    std::uint64_t number_ = 0;
    bool alive_ = true;
    bool pointer_inside_ = false;
    int kind_ = 0;                 // the same for all objects of one class
    std::size_t layer_place_ = 0;  // where its layer was found last
};

// --- Kinds. Rooms create objects by name and set their fields by name:
//     const object_kind<start_letters> kind{"start_letters", {{"_id", &start_letters::_id, 1, 7}}};
// A room leaves out an object whose whole number is none of those from 1 to 7, and says so in the log.
using room_value = std::variant<double, bool, std::string>;
bool assign(double& field, const room_value& value);  // false: a value of another type, or no such picture
bool assign(int& field, const room_value& value);
bool assign(bool& field, const room_value& value);
bool assign(std::string& field, const room_value& value);
bool assign(sprite& field, const room_value& value);

template <class Owner>
struct named_field {
    std::string_view name;
    std::variant<double Owner::*, int Owner::*, bool Owner::*, std::string Owner::*, sprite Owner::*> member;
    int first = 0, last = 0;  // 0, 0: any number will do
};
template <class Owner>
bool set_field(Owner& owner, const std::vector<named_field<Owner>>& fields, std::string_view name,
               const room_value& value) {
    for (auto& each : fields)
        if (each.name == name)
            return std::visit([&](auto member) { return assign(owner.*member, value); }, each.member);
    return false;
}

template <class Owner>
std::string wrong_number(const Owner& owner, const std::vector<named_field<Owner>>& fields) {
    for (auto& each : fields) {
        auto member = std::get_if<int Owner::*>(&each.member);
        if (!member || each.first == each.last || (owner.**member >= each.first && owner.**member <= each.last))
            continue;
        return std::string{each.name} + " must be from " + std::to_string(each.first) + " to " +
               std::to_string(each.last);
    }
    return "";
}

struct kind_entry {
    std::string_view name;
    std::function<std::unique_ptr<object>()> make;
    std::function<bool(object&, std::string_view field, const room_value&)> set;  // false: no such field, or wrong type
    std::function<std::string(const object&)> fault = {};  // of the values that it has now; "" when they will do
};
void register_kind(kind_entry entry);
const kind_entry* find_kind(std::string_view name);

template <class Kind>
struct object_kind {
    object_kind(std::string_view name, std::vector<named_field<Kind>> fields = {}) {
        register_kind(
            {name, [] { return std::make_unique<Kind>(); },
             [fields](object& target, std::string_view field, const room_value& value) {
                 return set_field(static_cast<Kind&>(target), fields, field, value);
             },
             [fields](const object& target) { return wrong_number(static_cast<const Kind&>(target), fields); }});
    }
};

// --- Finding and making objects.

// A live object, or nothing: the object may be removed at any time, and then the handle says so for ever.
template <class Kind = object>
class ref {
  public:
    ref() = default;
    ref(Kind* target) : number_{target ? target->number() : 0} {}
    Kind* get() const;
    Kind* operator->() const { return get(); }
    explicit operator bool() const { return get() != nullptr; }

  private:
    std::uint64_t number_ = 0;
};
object* object_by_number(std::uint64_t number);
template <class Kind>
Kind* ref<Kind>::get() const {
    return static_cast<Kind*>(object_by_number(number_));
}

// The reply to a request that takes its time: a file picker, a web call, a text dialog.
struct answer {
    std::string type;    // "filepicker"
    std::string result;  // a path; empty when the player cancelled
    int id = -1;         // what the request returned
};
// For those who carry out such requests, from any thread: a number for the request, and the answer, which arrives at
// the beginning of the next frame if the object still lives then.
int new_request();
void send_answer(ref<> who, answer what);

using matcher = bool (*)(const object&);
template <class Kind>
bool is_a(const object& candidate) {
    if constexpr (std::is_same_v<Kind, object>) return true;
    else return dynamic_cast<const Kind*>(&candidate);
}
const std::vector<object*>& objects_matching(matcher match);  // also those that were removed in this frame

// The live objects of a kind and of the kinds derived from it, in frame order: for (ia_car* each : all<ia_car>()).
// Objects may be made and removed in the loop.
template <class Kind>
class all {
  public:
    class iterator {
      public:
        explicit iterator(const std::vector<object*>& list) : list_{list}, end_{list.size()} { skip_removed(); }
        Kind* operator*() const { return static_cast<Kind*>(list_[at_]); }
        void operator++() { at_++, skip_removed(); }
        bool operator==(std::default_sentinel_t) const { return at_ == end_; }

      private:
        void skip_removed() {
            while (at_ < end_ && !list_[at_]->alive()) at_++;
        }
        const std::vector<object*>& list_;
        std::size_t at_ = 0, end_;
    };
    iterator begin() const { return iterator{objects_matching(is_a<Kind>)}; }
    std::default_sentinel_t end() const { return {}; }
};
template <class Kind>
int count() {
    int found = 0;
    for ([[maybe_unused]] Kind* each : all<Kind>()) found++;
    return found;
}
template <class Kind>
Kind* first() {
    for (Kind* each : all<Kind>()) return each;
    return nullptr;
}
template <class Kind>
Kind* nearest(double x, double y) {
    Kind* best = nullptr;
    double least = 0;
    for (Kind* each : all<Kind>()) {
        double distance = (each->x - x) * (each->x - x) + (each->y - y) * (each->y - y);
        if (!best || distance < least) best = each, least = distance;
    }
    return best;
}
template <class Kind>
Kind* object::met(double xoffset, double yoffset) const {
    for (Kind* each : all<Kind>())
        if (each != this && meets(*each, xoffset, yoffset)) return each;
    return nullptr;
}

template <class Kind>
bool object::advance(double dx, double dy) {
    if (!met<Kind>(dx, dy)) {
        x += dx, y += dy;
        return true;
    }
    double length = std::hypot(dx, dy), xstep = dx / length, ystep = dy / length;
    for (double left = length; left >= 1 && !met<Kind>(xstep, ystep); left--) x += xstep, y += ystep;
    return false;
}

// Runs created() before it returns. The object joins the next handler round of this frame; one that was made while
// drawing has its first step in the next frame.
object& add_object(std::unique_ptr<object> made, double x, double y, std::string_view layer);
template <class Kind>
Kind& create(double x = 0, double y = 0, std::string_view layer = "") {
    return static_cast<Kind&>(add_object(std::make_unique<Kind>(), x, y, layer));
}

// touching() is called for pairs of these two kinds only. At the kinds: const watch_collisions<tyre, wall> watched;
void watch_pairs(matcher first, matcher second);
template <class First, class Second>
struct watch_collisions {
    watch_collisions() { watch_pairs(is_a<First>, is_a<Second>); }
};

}  // namespace tavrelo
