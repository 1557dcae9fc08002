// The present that lies in the garage at Christmas.
#pragma once

namespace tavrelo {

bool present_waits();  // to be opened, in this room
void open_present();

}  // namespace tavrelo
