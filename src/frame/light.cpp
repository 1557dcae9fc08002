#include "frame/light.h"

#include "engine/room.h"
#include "world/state.h"

namespace tavrelo {

color room_light() {
    constexpr color street_lamps = rgb(150, 146, 174);
    constexpr color ceiling_lamps = rgb(190, 178, 186);
    if (!world.night || in_room("Computer")) return white;  // its pictures were taken by day
    return in_any_room({"Garage", "Oficina", "Dinamometro", "Posto", "Quorbin"}) ? ceiling_lamps : street_lamps;
}

}  // namespace tavrelo
