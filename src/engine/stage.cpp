/*
 * Runs the living objects through one frame: handler rounds, movement, collisions and pointer
 * changes, then drawing layer by layer. Removing an object only marks it dead and takes away its
 * number; its memory and its places in the lists stay until tidy() runs, so a handler may remove
 * any object, even its own. Objects added by a handler go to the end of the lists, which rounds
 * walk by index up to a count taken at the start. So tidy() must run between rounds, never inside
 * one.
 */
#include "engine/stage.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/game.h"
#include "engine/input.h"
#include "engine/screen.h"

namespace tavrelo {

namespace {

struct watched_pair {
    matcher first, second;
    bool operator==(const watched_pair&) const = default;
};
std::vector<watched_pair>& watched_pairs() {
    static std::vector<watched_pair> pairs;
    return pairs;
}

// A negative alarm is off. Both 1 and 0 ring in this round, 2 in the next. The alarm is switched
// off before its handler runs, so that the handler can set it anew.
void run_alarms(object& owner) {
    for (int i = 0; i < int(owner.alarms.size()); i++) {
        if (owner.alarms[i] < 0 || --owner.alarms[i] > 0) continue;
        owner.alarms[i] = -1;
        owner.alarm(i);
        if (!owner.alive()) return;
    }
}

void move(object& mover) {
    if (mover.speed != 0) {
        double angle = radians(mover.direction);
        mover.x += std::cos(angle) * mover.speed;
        mover.y -= std::sin(angle) * mover.speed;
    }
    if (mover.image_speed == 0) return;
    int frames = mover.picture.frames();
    if (frames <= 0) return;
    mover.image += mover.image_speed;
    if (mover.image >= 0 && mover.image < frames) return;
    // Wraps in both directions: with 4 frames, 4.5 becomes 0.5 and -0.5 becomes 3.5.
    mover.image -= std::floor(mover.image / frames) * frames;
    mover.animation_ended();
}

// The box around all four canvas corners, since a turned view puts its extremes at any of them.
// The corner at 0, 0 must come first: it seeds the box, which would otherwise always take in the
// room's origin.
box seen_of_room() {
    box seen{};
    for (point corner : {point{0, 0}, {canvas_width, 0}, {0, canvas_height}, {canvas_width, canvas_height}}) {
        auto [x, y] = canvas_to_room(corner);
        if (corner.x == 0 && corner.y == 0) seen = {x, y, x, y};
        seen = {std::min(seen.left, x), std::min(seen.top, y), std::max(seen.right, x), std::max(seen.bottom, y)};
    }
    return seen;
}

void draw_background(const room_layer& layer) {
    double width = layer.background.width(), height = layer.background.height();
    if (width <= 0 || height <= 0) return;
    box area{layer.x, layer.y, layer.x + width, layer.y + height};
    box seen = seen_of_room();
    if (layer.tiled_x) {
        // Moves the start by whole tiles to the last one at or before the seen edge. With a width
        // of 100, a layer at 30 and an edge at 250 it starts at 230; with an edge at -50, at -70.
        // An untiled direction keeps an area of one picture.
        area.left += std::floor((seen.left - area.left) / width) * width;
        area.right = seen.right;
    }
    if (layer.tiled_y) {
        area.top += std::floor((seen.top - area.top) / height) * height;
        area.bottom = seen.bottom;
    }
    for (double y = area.top; y < area.bottom; y += height)
        for (double x = area.left; x < area.right; x += width)
            draw_sprite_part(layer.background, layer.frame, 0, 0, width, height, x, y, {.alpha = layer.alpha});
}

}  // namespace

void watch_pairs(matcher first, matcher second) {
    auto& pairs = watched_pairs();
    if (std::ranges::find(pairs, watched_pair{first, second}) == pairs.end()) pairs.push_back({first, second});
}

object& stage::add(std::unique_ptr<object> made, double x, double y, std::string_view layer) {
    object& added = *made;
    added.x = added.xstart = x;
    added.y = added.ystart = y;
    added.layer = layer;
    // Numbers start at 1 and are not reused, so find() gives null for 0 and for a removed object.
    added.number_ = ++last_number_;
    added.kind_ = kinds_.try_emplace(typeid(added), int(kinds_.size())).first->second;
    numbers_[added.number_] = &added;
    objects_.push_back(std::move(made));
    // Existing searches learn of the object before created() runs, so its own handler can already
    // find it through matching().
    for (auto& [match, list] : searches_) add_to(match, list, added);
    added.created();
    return added;
}

// The matcher is asked once for each kind and its answer kept, so it must depend on the object's
// type alone, not on its state.
void stage::add_to(matcher match, search& list, object& candidate) {
    if (list.kinds.size() <= std::size_t(candidate.kind_)) list.kinds.resize(kinds_.size(), -1);
    auto& matches = list.kinds[candidate.kind_];
    if (matches < 0) matches = match(candidate);
    if (matches) list.found.push_back(&candidate);
}

// The object is marked dead before removed() runs, so a second remove() from inside that handler
// does nothing.
void stage::remove(object& gone) {
    if (!gone.alive_) return;
    forget(gone);
    gone.removed();
}

void stage::forget(object& gone) {
    gone.alive_ = false;
    any_removed_ = true;
    numbers_.erase(gone.number_);
}

object* stage::find(std::uint64_t number) const {
    auto found = numbers_.find(number);
    return found == numbers_.end() ? nullptr : found->second;
}

// The list may hold dead objects until tidy(), so callers check for life. The reference holds
// until tidy() clears the searches.
const std::vector<object*>& stage::matching(matcher match) {
    auto [place, is_new] = searches_.try_emplace(match);
    if (is_new)
        for (auto& each : objects_) add_to(match, place->second, *each);
    return place->second.found;
}

// Those that are made while a round runs wait for the next one.
template <class Handler>
void stage::each(Handler handle) {
    for (std::size_t i = 0, count = objects_.size(); i < count; i++)
        if (objects_[i]->alive_) handle(*(actor_ = objects_[i].get()));
    actor_ = nullptr;
}

// Movement follows step(), so a speed set there acts in the same frame, and collisions and the
// pointer see the new places. An object made in one round joins the following rounds of this
// frame.
void stage::run_steps() {
    each([](object& one) { one.begin_step(); });
    each(run_alarms);
    each([](object& one) { one.step(); });
    each(move);
    for (auto& layer : room_layers()) layer.x += layer.hspeed, layer.y += layer.vspeed;
    collide();
    follow_pointer();
    each([](object& one) { one.end_step(); });
}

bool stage::actor_is_covered() const {
    const room_layer* layer = actor_ ? find_layer(actor_->layer) : nullptr;
    return layer && layer->depth >= 0 && the_game().room_covered && the_game().room_covered();
}

void stage::collide() {
    for (auto [first, second] : watched_pairs()) {
        auto &firsts = matching(first), &seconds = matching(second);
        for (std::size_t i = 0, first_count = firsts.size(); i < first_count; i++) {
            for (std::size_t j = 0, second_count = seconds.size(); j < second_count; j++) {
                object &one = *firsts[i], &other = *seconds[j];
                if (&one == &other || !one.alive_ || !other.alive_) continue;
                // When each object fits both sides, the pair turns up twice. Only the turn with
                // the lower number first counts: 3 with 7 runs, 7 with 3 is skipped.
                bool both_ways = first(other) && second(one);
                if ((both_ways && one.number_ > other.number_) || !one.meets(other)) continue;
                one.touching(other);
                // The first handler may have removed either object.
                if (one.alive_ && other.alive_) other.touching(one);
            }
        }
    }
}

// Compares with the last frame's answer, so an object that moves under a resting pointer is
// entered too.
void stage::follow_pointer() {
    point at = pointer();
    each([&](object& one) {
        bool inside = one.holds(at);
        if (inside == one.pointer_inside_) return;
        one.pointer_inside_ = inside;
        inside ? one.pointer_entered() : one.pointer_left();
    });
}

void stage::sort_by_layer() {
    auto& layers = room_layers();
    auto above_all = layers.size();
    draw_order_.clear();
    for (std::size_t i = 0; i < layers.size(); i++) {
        // Greater depths are drawn first, and equal ones keep the room's order: depths 100, 0, 100
        // give the places 0, 2, 1.
        auto before =
            std::ranges::find_if(draw_order_, [&](auto other) { return layers[other].depth < layers[i].depth; });
        if (layers[i].visible) draw_order_.insert(before, i);
    }
    // The same place that find_layer_place() gives for an unknown name, so objects without a layer
    // of the room are drawn last.
    draw_order_.push_back(above_all);

    layer_objects_.resize(layers.size() + 1);
    for (auto& objects : layer_objects_) objects.clear();
    each([&](object& one) {
        // The remembered place is checked by name, as the object may have changed its layer or the
        // room its layers.
        if (one.layer_place_ >= layers.size() || layers[one.layer_place_].name != one.layer)
            one.layer_place_ = find_layer_place(one.layer);
        layer_objects_[one.layer_place_].push_back(&one);
    });
}

// Walks lists that only sort_by_layer() fills, so an object made while drawing is first drawn in
// the next frame.
template <class Handler>
void stage::each_on(std::size_t layer, Handler handle) {
    for (object* one : layer_objects_[layer])
        if (one->alive_ && one->visible) handle(*(actor_ = one));
    actor_ = nullptr;
}
template <class Handler>
void stage::each_drawn(Handler handle) {
    for (auto place : draw_order_) each_on(place, handle);
}

void stage::draw() {
    sort_by_layer();
    each_drawn([](object& one) { one.draw_begin(); });
    for (auto place : draw_order_) {
        // Lives until the end of this turn of the loop, and so spans both the layer's background
        // and its objects.
        std::optional<shade> shader;
        if (place != draw_order_.back()) {
            room_layer& layer = room_layers()[place];
            if (layer.visible && !layer.filter.empty()) shade_screen(layer.filter, layer.uniforms);
            if (!layer.shader.empty()) shader.emplace(layer.shader, layer.uniforms);
            draw_background(layer);
        }
        each_on(place, [](object& one) { one.draw(); });
    }
    each_drawn([](object& one) { one.draw_end(); });
    draw_on_canvas();
    each_drawn([this](object& one) {
        actor_ = nullptr;  // what it draws here lies above the room, and may be the screen itself
        one.draw_screen();
    });
}

void stage::tidy() {
    auto persistent = [](auto& one) { return one->persistent; };
    if (any_removed_) {
        // The lists must be cleaned before the objects are destroyed, because the test reads each
        // object.
        for (auto& [match, list] : searches_) std::erase_if(list.found, [](object* one) { return !one->alive_; });
        std::erase_if(objects_, [](auto& one) { return !one->alive_; });
        any_removed_ = false;
    }
    if (std::ranges::is_partitioned(objects_, persistent)) return;
    std::ranges::stable_partition(objects_, persistent);
    // The lists follow the order of objects_, which has just changed; matching() builds them again
    // when asked.
    searches_.clear();
}

void stage::start_room() {
    each([](object& one) { one.room_started(); });
}

// Everybody hears room_ended() before anybody is removed. The last round calls forget() instead of
// remove(), so no further removed() handler can make new objects.
void stage::end_room() {
    each([](object& one) { one.room_ended(); });
    each([&](object& one) {
        if (!one.persistent) remove(one);
    });
    each([&](object& one) {
        if (!one.persistent) forget(one);  // made by the farewell of another
    });
    tidy();
}

void stage::end_game() {
    each([](object& one) { one.game_ended(); });
    // Only after game_ended() do persistent objects lose their protection, so that end_room()
    // takes them as well.
    each([](object& one) { one.persistent = false; });
    end_room();
}

}  // namespace tavrelo
