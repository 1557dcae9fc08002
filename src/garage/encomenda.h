// An order that has arrived: a parcel on the garage floor. Opening it puts its items into the bag at once; what follows
// is only a show of them.
#pragma once
#include <vector>

#include "engine/object.h"
#include "frame/press_guard.h"

namespace tavrelo {

struct encomenda : object {
    enum stage { waiting, flying, holding, bulging, flashing, opened, fanning_out, done };

    int order_id = -1;
    bool _pad_open = false;  // the player has chosen it
    stage _anim_state = waiting;

    void created() override;
    void step() override;
    void draw() override;
    void removed() override;

    bool waits() const { return order_id != -1 && _anim_state == waiting; }

  private:
    struct shown_item {
        const struct ItemData* item;
        double lerp_t = 0;  // 0 in the parcel, 1 at its place
    };

    bool interrupted() const;
    void wait();
    void collect();
    void fly();
    bool ends(stage which, double next_length);
    void fan_out();
    void leave(int frames_to_the_next);
    void draw_items() const;

    double _age = 0;         // seconds
    double _anim_timer = 0;  // frames left of this stage, or to the next item
    double _anim_lerp = 0;   // of the flight, 0..1
    double _screen_dark = 0, _flash_white = 0;
    std::vector<shown_item> _items_data;
    int _item_current = 0;  // so many have come out
    press_guard _looking;   // at what has come
};

}  // namespace tavrelo
