// The races of a championship. They cost no money and bring none, but for the last one: that is for the title.
#include <fmt/format.h>

#include <utility>

#include "engine/room.h"
#include "frame/text8.h"
#include "frontend/state.h"
#include "race/bracket_screen.h"
#include "race/distances.h"
#include "race/judge.h"
#include "race/prizes.h"
#include "race/state.h"
#include "world/achievements.h"
#include "world/championships.h"

namespace tavrelo {

namespace {

constexpr text8 title_won{
    "VOCÊ GANHOU O CAMPEONATO",   "YOU WON THE CHAMPIONSHIP", "GANASTE EL CAMPEONATO", "HAI VINTO IL CAMPIONATO",
    "VOUS GAGNEZ LE CHAMPIONNAT", "你赢得了锦标赛",           "ВЫ ВЫИГРАЛИ ЧЕМПИОНАТ", "選手権で優勝した"};
constexpr text8 performance_of{"Desempenho do {}:",   "Performance of {}:", "Rendimiento de {}:", "Prestazioni di {}:",
                               "Performance de {} :", "{} 的成绩：",        "Результат {}:",      "{}の記録："};
constexpr text8 go_on{"CONTINUAR", "CONTINUE", "CONTINUAR", "CONTINUA", "CONTINUER", "继续", "ПРОДОЛЖИТЬ", "続ける"};

bracket field;  // from race to race, as long as race.camp_jogadores_gerados says so

// One object serves one race, while the field above outlives it and carries the wins to the next.
// The judge's calls lead from set_up to won or lost, and result then reads what those left behind.
class championship_race : public race_kind {
  public:
    // Followers come and go as over the shortest distance, however long the race is.
    void set_up(judge& director) override {
        director.x = finish_after(raced.metres);
        // The exchange sets the flag and gives its old value, so the field is drawn for the first
        // race only and later races find it with its wins.
        if (!std::exchange(race.camp_jogadores_gerados, true)) {
            field = {camp_max_players, frontend.user};
            race.fase_campeonato = 0;
        }
        // Kept as text because player_wins moves the player on a stage, after which opponent() no
        // longer means the rival of this race.
        _name_oponente_camp = field.opponent().name;
        // The screen gets its own copy, so wins booked later do not show in it. The next race
        // makes a new screen.
        create<bracket_screen>(0, 0, "System").field = field;
    }

    void won(judge& director, decided) override {
        count_victory();
        director._phone_moral = race.total_moral_camp = win_followers();
        field.player_wins();
        // The stage count keeps step with the player's wins: among 8 drivers the third win makes
        // it 3, equal to stages(), and brings the title.
        if (++race.fase_campeonato == field.stages()) crown(director);
    }

    void lost(judge& director, decided) override {
        race.derrotas++;
        disappoint_sponsor();
        race.total_moral_camp = lose_followers();
        // The judge gets the loss as a negative number, while race.total_moral_camp keeps it
        // positive.
        director._phone_moral = -race.total_moral_camp;
        end_championship();
    }

    // Tells three outcomes apart: the title, a win with races still to come, and a loss. The
    // middle one shows no phone and offers a second way out.
    result_look result(const judge&) const override {
        result_look look{.phone = ganhou_sa_bomba || race.lose,
                         .golden = true,
                         .heading = your_performance(),
                         .rival_heading = fmt::format(fmt::runtime(performance_of()), _name_oponente_camp),
                         .ways = {way_to_garage()},
                         .rivals_car = true,
                         .balance = true};
        if (ganhou_sa_bomba)
            look.bank_partner = "RAD Oze", look.banner = title_won(), look.trophy = world.camp_correndo;
        else if (!race.lose) {
            // The garage entry must be marked while it is still the front one, because the next
            // line puts the way to the next race before it.
            look.ways.front().gives_up = true;
            look.ways.insert(look.ways.begin(), {"spr_menu_play_camp", 1.2, go_on(), "Autodromo"_room, "snd_buzina"});
        }
        return look;
    }

  private:
    void crown(judge& director) {
        ganhou_sa_bomba = true;
        // The prize goes to the judge's display and to the cash in one go.
        world.cash += director._phone_money = raced.prize;
        // The championship is recognised by which win counter its table row points to, not by its
        // index.
        if (raced.wins == &world_state::win_camp_mensal_CAB) grant(achievement::national_title);
        if (raced.wins == &world_state::win_camp_mensal_ARMA) grant(achievement::armageddon_title);
        director.patro_ganho = please_sponsor(true);
        ++(world.*raced.wins);
        end_championship();
    }

    // Bound when the object is made, so camp_correndo must be a valid index by then.
    const championship& raced = championships[world.camp_correndo];
    std::string _name_oponente_camp;
    bool ganhou_sa_bomba = false;  // the title
};
// The check for 0 or more also guards the table lookup in raced.
const race_kind_entry<championship_race> entry{[] { return in_room("Autodromo") && world.camp_correndo >= 0; }};

}  // namespace

}  // namespace tavrelo
