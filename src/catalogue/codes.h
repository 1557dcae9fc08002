// Numbers that tables, car records and files use for kinds of things.
#pragma once

namespace tavrelo {

enum driven_wheels { front_drive = 1, rear_drive, all_drive };
enum engine_layout { boxer = 1, in_line, vee, other_layout };
enum camshaft { ohv = 1, ohc, sohc, dohc };

}  // namespace tavrelo
