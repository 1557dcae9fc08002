// Three races against Diduzuz, for nothing but honour. Won or lost, each takes the story on.
#include <fmt/format.h>

#include "ai/ia_car.h"
#include "engine/room.h"
#include "frame/colours.h"
#include "frame/sounds.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "player/display.h"
#include "race/judge.h"
#include "race/state.h"
#include "story/looks.h"
#include "story/prologue.h"
#include "world/state.h"

namespace tavrelo {

namespace {

constexpr text8 mission{
    "VENÇA O RACHA",          "WIN THE STREET RACE", "GANA LA CARRERA CALLEJERA", "VINCI LA GARA CLANDESTINA",
    "GAGNE LA COURSE DE RUE", "赢得街头赛车",        "ПОБЕДИ В УЛИЧНОЙ ГОНКЕ",    "ストリートレースで勝利しろ"};
constexpr text8 go_on{"CONTINUAR", "CONTINUE", "CONTINUAR", "CONTINUA", "CONTINUER", "继续", "ПРОДОЛЖИТЬ", "つづける"};

// Whatever is under its bonnet tonight, it is his red car. He is off as soon as the police have stopped.
struct story_rival : ia_car {
    void created() override {
        ia_car::created();
        car.engine = car.farol = true;
        if (in_prologue()) dress_for(red_car, *this);
    }

    void step() override {
        constexpr pull_up away{.mark = 4000, .share = 0.01, .slowest = 3, .fastest = 10};
        if (story.h_gogogo && x < away.mark) {
            car.rpm = revs_at(away.speed_at(x));
            away.move(x, car.angle);
        }
        ia_car::step();
    }
};
const object_kind<story_rival> rival_kind{"story_rival"};

struct mission_counter : object {
    void draw_screen() override {
        if (run_interrupted() || races_are_run() || world.print_mode) return;
        constexpr box plate{416, 82, 864, 122};
        fill_box(plate, night, 0.8, 12);
        draw_text_in(plate.grown(-6), fmt::format("{} ({}/{})", mission(), story.h_mission - 1, story_races), white, 1);
    }
};

struct story_race : race_kind {
    // For the arrest both cars stay held.
    void set_up(judge& director) override {
        if (!in_prologue() || story.h_mission < 1) {  // there is nobody to race
            race.drag_ui = false;
            return director.remove();
        }
        director.set_distance(2);
        play_audio("snd_buzina_car");
        if (races_are_run()) return;
        director.release_cars();
        create<mission_counter>(0, 0, "Race");
    }

    void won(judge&, decided) override {
        race.vitorias++;
        story.h_mission++;
        play_audio("snd_money_judge");
    }

    // After the last race nobody drives any more.
    void lost(judge&, decided) override {
        race.derrotas++;
        story.h_mission++;
        if (races_are_run()) race.showtime = finished;
    }

    result_look result(const judge&) const override {
        return {.heading = performance_over_distance(),
                .rival_heading = "Diduzuz:",
                .ways = {{"spr_menu_play", 1.25, go_on(), "History_Rua"_room, "snd_buzina_car"}}};
    }
};
const race_kind_entry<story_race> entry{[] { return in_room("History_Rua"); }};

}  // namespace

}  // namespace tavrelo
