// A race between friends, for nothing but the honour. The host starts it; each game times it for itself, and where they
// differ by a nose the host's word holds.
#include <utility>

#include "engine/game.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frontend/state.h"
#include "online/lobby/link.h"
#include "online/lobby/steam_core.h"
#include "online/opponent.h"
#include "online/rooms.h"
#include "race/clock.h"
#include "race/judge.h"
#include "race/state.h"

namespace tavrelo {

namespace {

struct lobby_race : online_race {
    void set_up(judge& director) override {
        online.host_contagem = online.client_showtime = waiting_at_line;
        director.set_distance(lobby_drag_option());
        online_race::set_up(director);
    }

    const char* awaited() const override {
        const auto* other = first<online_opponent>();
        return first<Server_object>() && other && other->heard ? nullptr : waiting_for_opponent();
    }
    bool has_stakes() const override { return false; }

    void step(judge& director) override {
        if (auto* host = first<Server_object>()) tell_countdown(*host);
        else follow_host(director);
        if (race._show_time == 0 && race.showtime == before_start && in_room("Online_Rua")) play_audio("snd_horn");
        if (frontend.esc && race._show_time == 0) director._timer += on_race_clock(frame_time_us());  // nobody waits

        // Between two words of his the opponent rolls on.
        auto* other = first<online_opponent>();
        if (other && online.lobby_players.size() < 2) other->car.kmh = 0;
        if (other) other->x += other->car.hspd * frame.dt;
    }

    void won(judge&, decided) override { tell_winner("host"); }
    void lost(judge&, decided) override { tell_winner("guest"); }

    way_on way_back() const override { return way_to("Online_Lobby"_room); }

  private:
    static void tell_countdown(Server_object& host) {
        if (std::exchange(online.host_contagem, race._show_time) != race._show_time) host.send_car_data();
    }

    static void tell_winner(const char* who) {
        if (first<Server_object>()) platform().set_data("winner", who);
    }

    // Once the race runs it cannot be called back.
    static void follow_host(judge& director) {
        if (race.showtime == before_start) {
            if (online.client_showtime < std::min(race._show_time, waiting_at_line - 1)) judge::sound_countdown();
            race._show_time = online.client_showtime;
            const auto* other = first<online_opponent>();
            race.x_alert = race._show_time == waiting_at_line && other && other->heard && !judge::wheels_level();
        } else if (online.race_started && (director.own._chegou || director.rival._chegou)) {
            if (auto winner = safe_lobby_get("winner"); !winner.empty()) race.lose = winner == "host";
        }
    }
};
const race_kind_entry<lobby_race> entry{[] { return in_online_race_room() && !online.partida; }};

}  // namespace

}  // namespace tavrelo
