// What a race is run for. The judge takes the first kind that applies to its room, and a free race when none does:
//
//     struct rematch : free_race {
//         void won(judge& director, decided how) override;
//     };
//     const race_kind_entry<rematch> entry{[] { return race.wants_revenge; }};
#pragma once
#include <functional>
#include <memory>

#include "race/result_screen.h"

namespace tavrelo {

struct judge;

enum class decided { at_the_line, both_broken };

struct race_kind {
    virtual ~race_kind() = default;

    // When the room has begun. The cars are held until judge::release_cars().
    virtual void set_up(judge&) = 0;
    virtual void step(judge&) {}

    // One of the two, once. The judge has set race.lose already.
    virtual void won(judge&, decided) = 0;
    virtual void lost(judge&, decided) = 0;

    virtual result_look result(const judge&) const = 0;  // asked when the player's car stands

    // When somebody else counts down and gives the start: what the player reads until then.
    virtual const char* awaited() const { return nullptr; }
    virtual bool is_judged_here() const { return true; }  // else the kind itself says who has crossed the line
    virtual bool has_stakes() const { return true; }      // giving up costs what a defeat costs
};

// Against one of the parked rivals, over a distance of the player's choice, for money and followers.
struct free_race : race_kind {
    void set_up(judge&) override;
    void won(judge&, decided) override;
    void lost(judge&, decided) override;
    result_look result(const judge&) const override;
};

void register_race_kind(bool (*applies)(), std::function<std::unique_ptr<race_kind>()> make);
std::unique_ptr<race_kind> kind_of_race();

template <class Kind>
struct race_kind_entry {
    explicit race_kind_entry(bool (*applies)()) {
        register_race_kind(applies, [] { return std::make_unique<Kind>(); });
    }
};

}  // namespace tavrelo
