// The engine-management unit's screen.
#pragma once
namespace tavrelo {

struct ecu_state {
    int menuvk = 0;          // unit page shown, 0 closed
    int ft_picker_veh = -1;  // car index waiting for a picked tune file, -1 idle
};

inline ecu_state ecu;

}  // namespace tavrelo
