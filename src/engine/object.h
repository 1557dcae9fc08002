// Everything that lives in a room.
//
// A frame runs each handler for every object before the next one begins: begin_step, alarms, step, motion, collisions
// and pointer events, end_step, draw_begin, draw, draw_end, draw_screen. Within a handler persistent objects come
// first, then the others in the order of the room file, then of creation; drawing goes by layer depth first.
#pragma once
#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/draw.h"

namespace tavrelo {

class object {
  public:
    virtual ~object() = default;

    double x = 0, y = 0;
    double xstart = 0, ystart = 0;  // where it was created
    double speed = 0;               // px a frame
    double direction = 0;           // degrees, counter-clockwise
    sprite picture;                 // also its shape for collisions and for the pointer
    double frame = 0;
    double frame_speed = 0;  // frames of the picture a frame of the game
    look how;                // scale, angle, tint and opacity of the picture
    bool visible = true;     // false: no draw handler runs
    bool persistent = false;  // lives on when the room changes
    std::string layer;       // "" is above all layers
    std::array<int, 12> alarms{-1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1};  // whole frames left, -1 off

    virtual void created() {}  // at its place; the values from the room file follow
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
    virtual void removed() {}

    void draw_self() const { draw_sprite(picture, frame, x, y, how); }
    void remove();  // at once for every search and handle; also from inside a handler
    bool alive() const { return alive_; }
    std::uint64_t number() const { return number_; }  // never used twice
    std::string_view kind_name() const;

    // Shapes: the silhouette of the picture, scaled, mirrored and turned. The offset moves the own shape.
    bool meets(const object& other, double xoffset = 0, double yoffset = 0) const;
    bool holds(double px, double py) const;  // whether the point lies on the silhouette
    box bounds() const;

  private:
    friend class stage;
    const struct kind_entry* kind_ = nullptr;
    std::uint64_t number_ = 0;
    bool alive_ = true;
    bool pointer_inside_ = false;
};

// The reply to a request that takes its time: a file picker, a web call, a text dialog.
struct answer {
    std::string type;    // "filepicker"
    std::string result;  // a path; empty when the player cancelled
    int id = -1;         // what the request returned
};

// --- Kinds. Rooms create objects by name and set their fields by name:
//     const object_kind<start_letters> kind{"start_letters", {{"_id", &start_letters::_id}}};
template <class Kind>
using field_of = std::variant<double Kind::*, int Kind::*, bool Kind::*, std::string Kind::*, sprite Kind::*>;

using room_value = std::variant<double, bool, std::string>;
struct kind_entry {
    std::string_view name;
    std::function<std::unique_ptr<object>()> make;
    std::function<bool(object&, std::string_view field, const room_value&)> set;  // false: no such field, or wrong type
};
const kind_entry* register_kind(kind_entry entry);
const kind_entry* find_kind(std::string_view name);

bool assign(double& field, const room_value& value);
bool assign(int& field, const room_value& value);
bool assign(bool& field, const room_value& value);
bool assign(std::string& field, const room_value& value);
bool assign(sprite& field, const room_value& value);

template <class Kind>
class object_kind {
  public:
    struct named_field {
        std::string_view name;
        field_of<Kind> member;
    };
    object_kind(std::string_view name, std::vector<named_field> fields = {}) {
        entry = register_kind({name, [] { return std::make_unique<Kind>(); },
                               [fields](object& target, std::string_view field, const room_value& value) {
                                   for (auto& each : fields)
                                       if (each.name == field)
                                           return std::visit(
                                               [&](auto member) {
                                                   return assign(static_cast<Kind&>(target).*member, value);
                                               },
                                               each.member);
                                   return false;
                               }});
    }
    static inline const kind_entry* entry = nullptr;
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

// The live objects of a kind and of the kinds derived from it, in frame order. The list may be kept while objects are
// made and removed; those that were removed since are skipped.
using matcher = bool (*)(const object&);
const std::vector<object*>& objects_matching(matcher match);
template <class Kind>
bool is_a(const object& candidate) {
    return dynamic_cast<const Kind*>(&candidate) != nullptr;
}
template <class Kind>
std::vector<Kind*> all() {
    std::vector<Kind*> found;
    for (object* each : objects_matching(is_a<Kind>)) found.push_back(static_cast<Kind*>(each));
    return found;
}
template <class Kind>
int count() {
    return int(objects_matching(is_a<Kind>).size());
}
template <class Kind>
Kind* first() {
    auto& found = objects_matching(is_a<Kind>);
    return found.empty() ? nullptr : static_cast<Kind*>(found.front());
}
template <class Kind>
Kind* nearest(double x, double y) {
    Kind* best = nullptr;
    double least = 0;
    for (object* each : objects_matching(is_a<Kind>)) {
        double distance = (each->x - x) * (each->x - x) + (each->y - y) * (each->y - y);
        if (!best || distance < least) best = static_cast<Kind*>(each), least = distance;
    }
    return best;
}

// Runs created() before it returns; its first step is in the next handler round of this frame, or in the next frame
// when it was made while drawing.
object& create(const kind_entry& kind, double x, double y, std::string_view layer);
template <class Kind>
Kind& create(double x = 0, double y = 0, std::string_view layer = "") {
    return static_cast<Kind&>(create(*object_kind<Kind>::entry, x, y, layer));
}

// touching() is called for pairs of these two kinds only.
void watch_collisions(matcher first, matcher second);
template <class First, class Second>
void watch_collisions() {
    watch_collisions(is_a<First>, is_a<Second>);
}

}  // namespace tavrelo
