// Watching an employee race. His car is the selected one meanwhile and drives itself (player/autopilot.h), in race
// after race, until the player goes back to the warehouse. Only one of them counts for the team: it is the
// employee's next race, run ahead of its time.
#pragma once

namespace tavrelo {

void qrbn_watch_start(int employee);  // behind the curtain, at his workplace; nothing without a car
void qrbn_watch_finish(bool won);     // whoever directs the race says how it has ended
void qrbn_watch_abort();              // back at once; a race that has not ended is left to chance, when it is due

}  // namespace tavrelo
