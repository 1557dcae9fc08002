// What the two shops of the in-game computer share: a banner, tiles in rows of three on a page that scrolls, and the
// question before something is bought.
#pragma once
#include <optional>

#include "computer/site.h"

namespace tavrelo {

struct shop : site {
    struct brand {
        const char *name, *address;
        color accent;
        color wall;  // behind the tiles
    };
    explicit shop(const brand& look) : _brand{look} {}

  protected:
    const brand _brand;
    double _y = 0;  // px by which the page has moved: 0 at its top, negative further down

    void begin_page();
    void scroll(int tiles);  // once a frame, while the page listens
    void to_top() { _y = _y_target = 0; }
    double drag();                          // px by which a finger wants a list to move, once a frame
    void draw_scroll_bar(int tiles) const;  // where there is more than can be seen
    void draw_scroll_bar(const box& track, double offset, double lowest, double seen) const;

    // These belong inside a drawn_at{0, _y}.
    void draw_front(std::string_view slogan) const;                                  // the head of the home page
    bool door(int side, sprite picture, int frame, std::string_view caption) const;  // its two big buttons
    void draw_banner(std::string_view subtitle) const;                               // the head of every other page
    static box tile_area(int place);
    void draw_tile(const box& area, bool lit) const;

    // Over the whole page, with YES and NO. Once the question is forgotten, as under another window, that is a no.
    question _sure;
    static constexpr box yes_area{133, 352, 293, 404}, no_area{314, 352, 474, 404};
    reply ask(std::string_view text, double alpha, color yes, color no);
    static std::string for_price(int price);                                        // the question's last line
    static void draw_exhibit(const struct ItemData& item, double x, double alpha);  // between question and buttons

  private:
    static double lowest_offset(int tiles);

    double _y_target = 0;
    std::optional<double> _drag_start_y;
};

}  // namespace tavrelo
