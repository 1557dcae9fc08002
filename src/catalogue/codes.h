// Numbers that tables, car records and files use for kinds of things.
#pragma once

namespace tavrelo {

// Driven wheels.
constexpr int front_drive = 1, rear_drive = 2, all_drive = 3;

// Tyres that look different.
constexpr int slicks = 2, drag_tyres = 3;

// How an engine's cylinders stand.
constexpr int boxer = 1, in_line = 2, vee = 3, other_layout = 4;

// Camshafts.
constexpr int ohv = 1, ohc = 2, sohc = 3, dohc = 4;

}  // namespace tavrelo
