// The field of a championship: neighbours meet, and who loses is out.
#pragma once
#include <string>
#include <vector>

namespace tavrelo {

struct bracket {
    struct driver {
        std::string name;
        int wins = 0;
        bool eliminado = false;
    };
    std::vector<driver> jogadores;
    int own = 0;  // the player's slot

    bracket() = default;
    bracket(int drivers, const std::string& player);  // a power of two; no two of them have the same name

    int stages() const;
    // The slot of whoever has reached that place of a stage, counted from the top; -1 while that is open.
    int in_place(int stage, int place) const;
    const driver& opponent() const;  // whom the player meets next

    void player_wins();  // the other duels of the stage are tossed for
};

}  // namespace tavrelo
