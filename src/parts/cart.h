// The cart of the parts store Rezovev. Each window that shows the store has one of its own, and it is never saved.
#pragma once
#include <string>
#include <vector>

namespace tavrelo {

constexpr int express_fee = 250;  // for each line

struct CartItem {
    int categoria = 0;     // kind of part, see parts/part_levels.h
    int nivel = 0;         // its level
    int quant_pistao = 0;  // pieces, 0 when the player has no choice
    int preco = 0;
};

struct RezovevCart {
    std::vector<CartItem> _cart_items;  // one line at most for each kind of part
    int _cart_entrega = 0;              // delivery: 0 normal, 1 express
    double _cart_ui_added = 0;          // strength of the notice that something was added
    double _cart_scroll_y = 0;          // of the list, px
    double _cart_scroll_y_target = 0;
};

void RezovevCartAdd(RezovevCart& cart, int categoria, int nivel, int count);
void RezovevCartClear(RezovevCart& cart);
int RezovevCartTotal(const RezovevCart& cart);
int RezovevCartTotalWithDelivery(const RezovevCart& cart);

int RezovevCartItemPrice(int categoria, int nivel, int count);
std::string RezovevCartItemName(int categoria, int nivel, int count);  // "Forged Pistons x6"
bool RezovevPistonDependent(int id);  // the player chooses for how many cylinders; of part list A

}  // namespace tavrelo
