// REZOVEV, where parts are bought. The player browses, agrees to a part, says for some how many he wants, and pays for
// his whole cart at once; the parts come as one parcel.
#pragma once
#include "computer/shop.h"
#include "parts/cart.h"

namespace tavrelo {

struct parts_store : shop {
    parts_store();
    void draw() override;
    bool go_back() override;

  private:
    static constexpr color orange = rgb(252, 75, 8);
    static constexpr int inside = 100;  // the first categoria of the parts inside an engine

    // parts_store.cpp: the shelves.
    enum page { home, internal, external };
    page _venture_menu = home;  // desktop.venture_pecas is the category that is open there

    int categoria_of(int category) const { return category + (_venture_menu == internal ? inside : 0); }
    void draw_home();
    void draw_shelves();
    void draw_category(int category);
    void draw_level(int categoria, int nivel, int levels);

    // parts_store_cart.cpp: from the shelf to the till.
    struct choice {
        int categoria, nivel;
    };
    std::optional<choice> _venture_buy;  // the player is asked about it
    bool _piston_select_open = false;    // he has agreed, and is asked for how many
    double _venture_buy_alpha = 0;
    RezovevCart _cart;
    bool _cart_open = false;
    press_guard _emptying;  // of the cart: by paying or clearing

    static bool counted(int categoria);
    void draw_confirmation();
    void draw_count_picker();
    void add_to_cart(int count);
    void drop_choice();
    void draw_cart_button();
    void draw_cart();
    void draw_cart_lines();
    void draw_delivery();
    void purchase();
};

}  // namespace tavrelo
