// The objects that live now and the rounds of their handlers. Only the engine's own files include this.
#pragma once
#include <cstdint>
#include <deque>
#include <memory>
#include <memory_resource>
#include <string_view>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "engine/object.h"
#include "engine/room.h"

namespace tavrelo {

std::deque<room_layer>& room_layers();                  // in the order of the room file
bool enter_first_room(const std::string& name);         // false: no such room, an empty one takes its place
bool change_room();                                     // if it was asked for; false when the game ends
std::size_t find_layer_place(const std::string& name);  // in room_layers(); its size when there is none

// A whole frame, after the input has been told. The time is that of the last frame. False when the game has ended.
bool run_frame(double microseconds);

std::pmr::memory_resource* object_memory();

class stage {
  public:
    object& add(std::unique_ptr<object> made, double x, double y, std::string_view layer);
    void remove(object& gone);
    object* find(std::uint64_t number) const;
    const std::vector<object*>& matching(matcher match);

    void run_steps();  // from begin_step to end_step
    void draw();       // all draw handlers and the backgrounds
    void tidy();       // forgets those that were removed, and brings persistent ones to the front

    // A screen covers the object whose handler runs now: never one on a layer with a depth below 0.
    bool actor_is_covered() const;

    void start_room();
    void end_room();  // removes what is not persistent
    void end_game();  // removes everything

  private:
    struct search {
        std::vector<object*> found;
        std::vector<signed char> kinds;  // whether a kind matches: 1 yes, 0 no, -1 not asked yet
    };
    void forget(object& gone);
    void add_to(matcher match, search& list, object& candidate);
    void collide();
    void follow_pointer();
    void sort_by_layer();
    template <class Handler>
    void each(Handler handle);
    template <class Handler>
    void each_on(std::size_t layer, Handler handle);
    template <class Handler>
    void each_drawn(Handler handle);

    std::vector<std::unique_ptr<object>> objects_;
    object* actor_ = nullptr;  // whose handler runs
    std::pmr::unordered_map<std::uint64_t, object*> numbers_{object_memory()};
    std::unordered_map<std::type_index, int> kinds_;
    std::unordered_map<matcher, search> searches_;
    // Layers are known by their place in the room; one more place is for the objects above all layers.
    std::vector<std::size_t> draw_order_;
    std::vector<std::vector<object*>> layer_objects_;
    std::uint64_t last_number_ = 0;
    bool any_removed_ = false;
};
inline stage actors;

}  // namespace tavrelo
