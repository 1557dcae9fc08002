// A tune as a text file, to keep, to share, or to carry to another car: the four maps, their quick adjustments, the
// launch control and the boost of each gear.
#pragma once
#include <string>
#include <string_view>

#include "engine/object.h"
#include "save/car_data.h"

namespace tavrelo {

std::string ft_write_saf(const CarData& record, int car);
// All or nothing: false, and the record is as it was, when the text is no whole tune.
bool ft_read_file(std::string_view text, CarData& record);

// The player is told how they went. `car` is a place in save.car_data.
void ft_export_map(int car);                 // into his downloads
void ft_import_map(int car, object& asker);  // he picks a file, and the asker hands the answer to:
bool ft_saf_async(const answer& picked);     // false: it is no tune, which the asker has to tell him

}  // namespace tavrelo
