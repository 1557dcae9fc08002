#include "frame/light.h"

#include "engine/room.h"
#include "story/rooms.h"
#include "world/state.h"

namespace tavrelo {

color room_light() {
    constexpr color street_lamps = rgb(150, 146, 174);
    constexpr color ceiling_lamps = rgb(190, 178, 186);
    constexpr color party_lights = rgb(232, 212, 206);
    if (in_story()) return party_lights;
    // The title's dream is bright, the computer's pictures were taken by day, and the mechanic's tubes show colours as
    // they are.
    if (!world.night || in_any_room({"Menu", "Computer", "Online", "Online_Lobby", "Oficina", "Dinamometro"}))
        return white;
    return in_any_room({"Garage", "Posto", "LavaRapido", "Quorbin"}) ? ceiling_lamps : street_lamps;
}

}  // namespace tavrelo
