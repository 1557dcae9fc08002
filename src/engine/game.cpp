#include "engine/game.h"

#include <atomic>
#include <mutex>

#include "engine/devices.h"
#include "engine/object.h"
#include "engine/screen.h"
#include "engine/stage.h"

namespace tavrelo {

namespace {

struct sent_answer {
    ref<> who;
    answer what;
};
std::mutex sending;
std::vector<sent_answer> answers;

double last_frame_us = 1e6 / 60;

void deliver_answers() {
    std::vector<sent_answer> arrived;
    {
        std::lock_guard lock{sending};
        arrived.swap(answers);
    }
    for (auto& [who, what] : arrived)
        if (object* asker = who.get()) asker->answered(what);
}

}  // namespace

int new_request() {
    static std::atomic<int> last = 0;
    return ++last;
}

void send_answer(ref<> who, answer what) {
    std::lock_guard lock{sending};
    answers.push_back({who, std::move(what)});
}

double frame_time_us() { return last_frame_us; }
double frames_per_second() { return 1e6 / last_frame_us; }

bool run_frame(double microseconds) {
    last_frame_us = microseconds;
    deliver_answers();
    actors.tidy();
    actors.run_steps();
    begin_frame();
    actors.draw();
    end_frame();
    finish_input_frame();
    return change_room();
}

}  // namespace tavrelo
