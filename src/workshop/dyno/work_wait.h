// Half a minute of darkness in which the mechanic works, and is heard.
//
// It is only a show: whatever the player pays for is done to his car in the frame in which he pays. So no way of
// leaving, and no save meanwhile, can part the money from the work.
#pragma once
#include "engine/numbers.h"
#include "frame/text8.h"

namespace tavrelo {

class work_wait {
  public:
    static constexpr double length = 30;  // seconds

    work_wait();  // his tools are heard as long as it lives
    work_wait(const work_wait&) = delete;
    ~work_wait();

    void step();
    double seconds() const { return _seconds; }  // so far
    void draw(const text8& doing, const text8& done) const;

  private:
    double _seconds = 0;
    int _random_fala = random_int(1, 2);  // which remark is his second
};

}  // namespace tavrelo
