// The pictures of parts, as the store, the parcel and the bag show them.
#pragma once
#include "engine/draw.h"
#include "parts/item_db.h"

namespace tavrelo {

// Its middle is at (x, y), its frame so many px wide. An item that stands for taking a part off is crossed out.
void draw_item(const ItemData& item, double x, double y, double width, double alpha = 1);

}  // namespace tavrelo
