/*
 * Works out the lines and sums of a parts cart. Adding a part prices it at once and stores the
 * price in its line, so the totals only add up what is stored and do not ask for prices again. The
 * express fee comes on top, once for each line.
 */
#include "parts/cart.h"

#include <fmt/format.h>

#include <algorithm>

#include "parts/part_levels.h"
#include "world/sponsors.h"

namespace tavrelo {

void RezovevCartAdd(RezovevCart& cart, int categoria, int nivel, int count) {
    CartItem line{categoria, nivel, count, RezovevCartItemPrice(categoria, nivel, count)};
    auto& lines = cart._cart_items;
    // Adding a kind that is already there replaces its line, level, count and price alike; counts
    // are not added together.
    auto same = std::find_if(lines.begin(), lines.end(), [&](auto& each) { return each.categoria == categoria; });
    if (same == lines.end()) lines.push_back(line);
    else *same = line;
    cart._cart_ui_added = 1;
}

// Delivery and scrolling go back to their defaults too. _cart_ui_added is carried over, so a
// notice still showing is not cut off.
void RezovevCartClear(RezovevCart& cart) { cart = {._cart_ui_added = cart._cart_ui_added}; }

int RezovevCartTotal(const RezovevCart& cart) {
    int total = 0;
    for (auto& line : cart._cart_items) total += line.preco;
    return total;
}

int RezovevCartTotalWithDelivery(const RezovevCart& cart) {
    bool free = cart._cart_entrega != 1 || sponsored_by(sponsor::rezovev);  // the store's own drivers pay no fee
    return RezovevCartTotal(cart) + (free ? 0 : express_fee * int(cart._cart_items.size()));
}

int RezovevCartItemPrice(int categoria, int nivel, int count) {
    return count > 0 ? part_price(categoria, nivel, count) : part_price(categoria, nivel);
}

std::string RezovevCartItemName(int categoria, int nivel, int count) {
    constexpr int blocks = 105;
    std::string name = part_name(categoria, nivel);
    if (count <= 0) return name;
    return categoria == blocks ? fmt::format("{} {}C", name, count) : fmt::format("{} x{}", name, count);
}

bool RezovevPistonDependent(int id) { return id == 0 || id == 1 || id == 5 || id == 13; }

}  // namespace tavrelo
