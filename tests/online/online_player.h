// A player with a car who goes online, and the world around him that moves on with each of his frames.
#pragma once
#include <gtest/gtest.h>
#include <sys/wait.h>

#include <functional>

#include "../race/street.h"
#include "frame/state.h"
#include "loopback.h"
#include "online/state.h"

namespace tavrelo {

struct online_player : street {
    online_player(const network_settings& settings, const char* name, std::function<void()> each_frame, int model = 2,
                  bool pixels = false)
        : street{model, pixels} {
        frontend.user = name;
        save_network_settings(settings);
        create<surroundings>().each_frame = std::move(each_frame);
    }

    void enter(const char* room) {
        go_to_room(room);
        frames(until_curtain_is_open);
    }
    bool sees(const char* text, double seconds = 10) {
        return until([&] { return shows(text); }, seconds);
    }
    bool arrives_in(const char* room) {
        return until([&] { return in_room(room) && tavrelo::frame.transition_active == curtain_open; }, 40);
    }
    void choose(const char* label) {
        ASSERT_TRUE(sees(label)) << label;
        const drawn_text& text = *find(label);
        click(text.x + text.width / 2, text.y + text.height / 2);
        frames(2);
    }
    void answer(std::string_view text) {
        frames(30);
        type(text);
        frame();
        tap(key::enter);
        frames(2);
    }
    // From the start on, in first gear.
    bool race_when_green(double shift_at = 0.8) {
        if (!until([] { return race.showtime == racing; }, 20)) return false;
        release('Q');
        return flat_out([] { return driving.phone == 1; }, shift_at);
    }

  private:
    struct surroundings : object {
        std::function<void()> each_frame;
        void created() override { persistent = true; }
        void end_step() override { each_frame(); }
    };
};

// Plays two games in two processes, frame by frame together, so that neither runs away on a busy machine. Each is given
// what it must call in every frame. What the second one finds wrong fails the test too.
using game_script = std::function<void(std::function<void()> keep_step)>;
inline void play_side_by_side(const game_script& first, const game_script& second) {
    int ends[2];
    ASSERT_EQ(socketpair(AF_UNIX, SOCK_STREAM, 0, ends), 0);
    std::fflush(nullptr);
    const pid_t child = fork();
    const int own = ends[child == 0];
    close(ends[child != 0]);
    (child ? first : second)([own] {
        char beat = 0;
        if (send(own, &beat, 1, MSG_NOSIGNAL) == 1) recv(own, &beat, 1, 0);
    });
    std::fflush(nullptr);
    if (child == 0) _exit(testing::Test::HasFailure());
    close(own);
    int status = -1;
    waitpid(child, &status, 0);
    EXPECT_EQ(status, 0) << "the second game";
}

}  // namespace tavrelo
