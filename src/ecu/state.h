// The engine-management unit: which page its screen shows, and the run that it has recorded.
#pragma once
#include <array>

namespace tavrelo {

namespace unit_page {
enum { closed, dash, menu, launch, settings, reset, boost, logger, log_viewer = 9, ignition, injection };
}

constexpr double log_max_time = 60, log_rate = 0.1;  // seconds: of the longest log, and from sample to sample
constexpr int log_max_samples = int(log_max_time / log_rate + 0.5);

struct ecu_state {
    int menuvk = unit_page::closed;
    int ft_picker_veh = -1;  // car index waiting for a picked tune file, -1 idle

    // The log stays until the next one is begun, so that a race can be read at home.
    bool rec = false;
    double alpharec = 0;     // the mark on the dash blinks meanwhile
    double log_elapsed = 0;  // seconds since the last sample
    int log_count = 0;
    using channel = std::array<double, log_max_samples>;
    channel log_rpm{}, log_map{}, log_lambda{}, log_ign{}, log_temp{}, log_kmh{};
};

inline ecu_state ecu;

}  // namespace tavrelo
