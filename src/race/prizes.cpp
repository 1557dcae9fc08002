/*
 * Works out what a race, a duel or a speed camera pays and costs, and books it at once. Amounts
 * start from the distance table, a duel's haste or a camera's target; followers, the boss and
 * chance are added, and the shared helpers round them. Money and followers live in world, where
 * the sponsor's contentment is kept too. Since world.moral enters the money formulas, money has to
 * be booked before followers. The last functions tell whether a race or championship is still
 * open, and settle it when the player gives up.
 */
#include "race/prizes.h"

#include <algorithm>

#include "car/road.h"
#include "engine/log.h"
#include "engine/numbers.h"
#include "engine/room.h"
#include "frame/sounds.h"
#include "frontend/state.h"
#include "race/distances.h"
#include "race/judge.h"
#include "race/state.h"
#include "save/state.h"
#include "story/rooms.h"
#include "world/championships.h"
#include "world/sponsors.h"

namespace tavrelo {

namespace {

// By the sponsor's tier, from 1.
constexpr struct {
    // A tier of 0 would read before the table, so is_sponsored is asked before each lookup.
    const char* firm;
    double satisfaction;  // that a race is worth to him
} sponsors[] = {{"Vezirori Ltda", 10}, {"Vadi MEI", 20},     {"Zerev", 40},        {"ZEV SA", 30},
                {"Zidaz SA", 25},      {"Ramtorq LTDA", 50}, {"Rezovev LTDA", 50}, {"VKTech SA", 100}};
bool is_sponsored() { return terms_of(world.patrocinio); }
bool wears_livery() { return world.patro_verify == 1; }

// Grows with race.boss: 3 gives between 30 and 300, and 0 adds nothing.
double boss_term() { return random_int(10 * race.boss, 100 * race.boss); }
double with_speedway_bonus(double amount) { return at_speedway() ? round_half_up(amount * 1.1) : amount; }

// Some followers go by themselves, but only those of somebody without a name.
double natural_loss(int fewest, int most) {
    double gone = random_int(fewest, most);
    // With anony at 0 the number is only noted in race.natural_loss, and the caller gets 0 to work
    // with.
    if (frontend.anony != 0) return gone;
    race.natural_loss += gone;
    return 0;
}

// What comes of a win that is worth so many followers by itself.
double spread(double gain) {
    if (random_int(0, 100) <= 10) gain = round_half_up(gain * random_int(2, 3));  // it went round
    // The loss below may outweigh a small gain, so callers put their own minimum on the result.
    if (world.moral >= 100000) gain += random_int(100, 250);
    else if (world.moral >= 50000) gain += random_int(50, 150);
    return gain - natural_loss(30, 80);
}

double share_of_stake(double base) {
    // Over 402 m with 5000 followers and no boss, 500 + 50 are at stake, and 50 to 80 percent of
    // that is 275 to 440.
    double at_stake = base + world.moral / 100 + boss_term();
    return round_half_up(at_stake * random_int(50, 80) / 100);
}
// No more than the player has. A debt from the bar neither grows nor is forgiven.
double pay(double amount) {
    // With 100 in cash and 300 to pay, the cash ends at 0 and 300 is still returned; with -50 in
    // cash nothing changes.
    world.cash -= std::min(amount, std::max(0.0, world.cash));
    return amount;
}

void tell_sponsor(double races_worth) {
    if (is_sponsored()) world.patro_happy += races_worth * sponsors[world.patrocinio - 1].satisfaction;
}
// The largest of them has no fixed bonus.
void take_highway_bonus(double of_the_largest) {
    if (is_sponsored())
        world.cash += sponsored_by(sponsor::velkarotech) ? of_the_largest : terms_of(world.patrocinio)->bonus_multa;
}

// Rises evenly from 250 at 100 km/h to 2250 at 350, and is flat beyond both ends: 225 km/h is
// worth 1250.
double worth_of_photo(double target) { return lerp(250, 2250, std::clamp((target - 100) / 250, 0.0, 1.0)); }

}  // namespace

double add_followers(double count) {
    const double before = world.moral;
    world.moral = std::clamp(before + count, 0.0, 99999999.0);
    // The difference is taken after the clamp: losing 100 with only 30 left gives -30.
    return world.moral - before;
}

double win_money() {
    double gain = with_speedway_bonus(distance_now().money + world.moral / 100 + 1);
    // Below 1000 followers a win pays a fifth more: 402 m with 800 followers gives 500 + 8 + 1 =
    // 509, then 611 away from the speedway.
    if (world.moral < 1000) gain = round_half_up(gain * 1.2);
    world.cash += gain;
    return gain;
}

double win_money_by_default() {
    double gain = with_speedway_bonus(distance_now().money_won_broken + world.moral / 100 + boss_term());
    world.cash += gain;
    return gain;
}

double lose_money(double base) { return pay(with_speedway_bonus(share_of_stake(base))); }

double win_followers() {
    double gain = random_int(distance_now().followers_won.fewest, distance_now().followers_won.most);
    gain = std::max(150.0, spread(gain));
    add_followers(gain);
    return gain;
}

double lose_followers() {
    double base = random_int(distance_now().followers_lost.fewest, distance_now().followers_lost.most);
    double natural = natural_loss(50, 150), loss = round_half_up(std::max(250.0, base + natural) / 2);
    // Half of the sum is lost, so a base of 800 and 100 natural make 450. Whoever has 450 or fewer
    // then loses nothing, and 0 is returned.
    if (loss >= world.moral) return 0;
    add_followers(-loss);
    log_info(">> DERROTA - Perda base: -{} | Perda natural: -{} | Perda total: -{}", base, natural, loss);
    return loss;
}

double win_duel_money(double haste) {
    const double gain = round_half_up(10000 * haste + world.moral / 100 + boss_term());
    world.cash += gain;
    tell_sponsor(1);
    // The largest sponsor pays the bonus of the last entry in patro_info here.
    take_highway_bonus(patro_info.back().bonus);
    return gain;
}

double lose_duel_money(double haste) {
    tell_sponsor(-0.5);
    return pay(share_of_stake(5000 * haste));
}

double win_duel_followers(double haste) { return add_followers(std::max(500.0, spread(7500 * haste))); }

double lose_duel_followers(double haste) {
    const double loss = std::max(200.0, round_half_up(3750 * haste) + natural_loss(50, 150));
    // Popularity makes it dearer: 3750 becomes 4688 from 50000 followers on, and 5625 from 100000.
    // The outer minus turns the real change into a positive loss.
    return -add_followers(-round_half_up(loss * (world.moral >= 100000 ? 1.5 : world.moral >= 50000 ? 1.25 : 1)));
}

double pay_speeding_fine(double target) {
    const double fine = pay(1.25 * share_of_stake(worth_of_photo(target)));
    tell_sponsor(0.5);
    // The largest sponsor gives back the whole fine, even where the player's cash could not cover
    // it.
    take_highway_bonus(fine);
    return fine;
}

double win_photo_followers(double target) {
    constexpr double bands[] = {0.8, 1.4, 2.2, 3, 4};  // times the photo's worth, from one to the next
    // Picks a pair of neighbouring factors: 225 km/h falls in band 1, so its worth of 1250 gives
    // 1750 to 2750 before spread. Band 3 is the highest possible, as band + 1 is read as well.
    const int band = target < 100 ? 3 : (target >= 160) + (target >= 240) + (target >= 300);
    const double worth = worth_of_photo(target);
    return add_followers(1.65 *
                         std::max(150.0, spread(random_int(int(bands[band] * worth), int(bands[band + 1] * worth)))));
}

double please_sponsor(bool title) {
    if (!is_sponsored()) return 0;
    const sponsor_terms& terms = *terms_of(world.patrocinio);
    double bonus = title ? terms.bonus_camp : terms.bonus, unit = sponsors[world.patrocinio - 1].satisfaction;
    if (wears_livery()) world.cash += bonus;
    // Without the livery even a win costs a full unit. With it a race brings half a unit and a
    // title a whole one: 10 or 20 for tier 2.
    world.patro_happy += !wears_livery() ? -unit : title ? unit : unit / 2;
    return bonus;
}

void disappoint_sponsor() {
    // Losing without the livery weighs half as much again: 15 instead of 10 for tier 1.
    if (is_sponsored()) world.patro_happy -= sponsors[world.patrocinio - 1].satisfaction * (wears_livery() ? 1 : 1.5);
}

const char* sponsors_firm() { return is_sponsored() ? sponsors[world.patrocinio - 1].firm : ""; }

void count_victory() {
    race.vitorias++;
    if (CarData* car = save.selected_car()) car->vitoria_car++;
    play_audio("snd_money_judge");
}

bool race_is_open() {
    const judge* director = first<judge>();
    // A room without a judge counts as having stakes.
    return race.showtime == racing && !race.lose && (!director || director->kind->has_stakes());
}

bool championship_is_on() {
    // The registration ends with its day, the championship does not.
    return in_room("Autodromo") && world.camp_correndo >= 0 && race.camp_jogadores_gerados;
}

void end_championship() {
    // Indexed by the running championship, so camp_correndo must not be negative; abandon_race
    // makes sure of that first.
    world.*championships[world.camp_correndo].registration = camp_raced;
    race.fase_campeonato = 0;
    // Makes championship_is_on false, so giving up afterwards does not end it a second time.
    race.camp_jogadores_gerados = false;
}

void abandon_race() {
    if (world.camp_correndo < 0) {
        if (!race_is_open()) return;
        race.derrotas++;
        // The defeat has been counted by now, but the money and followers below are spared.
        if (in_story()) return;  // its races are not for money
        lose_money(distance_now().money_lost_broken);
        lose_followers();
    } else if (championship_is_on()) {
        end_championship();
    }
}

}  // namespace tavrelo
