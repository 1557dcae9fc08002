// The pictures and names of parts, as the store, the parcel and the bag show them.
#pragma once
#include "engine/draw.h"
#include "engine/text.h"
#include "parts/item_db.h"

namespace tavrelo {

// Its middle is at (x, y), its frame so many px wide. An item that stands for taking a part off is crossed out.
void draw_item(const ItemData& item, double x, double y, double width, double alpha = 1);

// In the middle of the area, on two lines at most. The letters of a long name grow narrower rather than lower, so that
// it can still be read.
void draw_item_name(const box& area, std::string_view name, text_look look);

}  // namespace tavrelo
