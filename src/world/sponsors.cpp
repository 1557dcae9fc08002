/*
 * Draws offers from sponsors into three slots and judges the running contract by how happy the
 * sponsor is. Both work on the shared world state, where a contract is no more than a tier number,
 * and terms_of turns that number into a row of the table. A contract that fails either check is
 * cleared by end_contract, which also shows the banner.
 */
#include "world/sponsors.h"

#include <vector>

#include "catalogue/wraps.h"
#include "engine/numbers.h"
#include "world/banners.h"
#include "world/state.h"

namespace tavrelo {

// The place in the table is the tier, row 0 being tier 1, so the rows must keep the order of
// `sponsor`. A row without a last text is signed with its nome.
constexpr std::array<sponsor_terms, 8> patro_info{{
    // clang-format off
    // nome               bonus  camp  multa  to leave  followers  chance  satisfaction
    {"Vezirori Bar",         50,  250,    25,     1000,      1000,     40,  250, "Bar do Vezirori"},
    {"Vadi Workshop",       100,  500,    50,     2500,      3500,     35,  350, "Oficina do Vadi"},
    {"Zerev's Team",        350, 3000,   350,    10000,      7000,     28,  500},
    {"ZEV",                 200, 1000,   100,    40000,     15000,     20,  650},
    {"Zidaz GasStation",    250, 1500,   200,   100000,     25000,     14,  750, "Posto Zidaz"},
    {"Ramtorq",             350, 2000,   250,   250000,     50000,      9,  800},
    {"Rezovev",             550, 2500,   500,   500000,     75000,      7,  850},
    {"VelkaroTech",        1025, 5000,     0,  1000000,    100000,      5,  900},
    // clang-format on
}};

namespace {

// With tier 0 terms_of gives nullptr, so both checks below pass over the player until he has a
// sponsor again.
void end_contract(alert_patro::kind why) {
    world.patrocinio = 0;
    world.patro_happy = 500;
    show_sponsor_banner(why);
}

}  // namespace

bool sponsored_by(sponsor who) { return world.patrocinio == int(who); }

const sponsor_terms* terms_of(int tier) {
    return tier >= 1 && tier <= int(patro_info.size()) ? &patro_info[tier - 1] : nullptr;
}

// Tier 3 takes plot 16, which is 13 + 3, besides the two that suit every tier.
bool accepts_livery(int tier, double plot_index) {
    constexpr int any_sponsor = 10, before_first = 13;
    return plot_index == before_first + tier || plot_index == any_sponsor || plot_index == own_picture;
}

// A filled slot stays as it is. The slots are read through pointers, so what the first one has
// just drawn is already known to the second, and no tier is offered twice at a time.
void GerarPatrocinios() {
    int* slots[] = {&world.patro_p1, &world.patro_p2, &world.patro_p3};
    for (int* slot : slots) {
        if (*slot) continue;
        std::vector<int> candidates;
        for (int tier = 1; tier <= int(patro_info.size()); tier++) {
            const sponsor_terms& terms = patro_info[tier - 1];
            bool known = tier == world.patro_prev || tier == world.patrocinio || tier == *slots[0] ||
                         tier == *slots[1] || tier == *slots[2];
            // The chance comes last, so it is rolled just for tiers that could be offered. Those
            // that pass are then equally likely.
            if (world.moral >= terms.followers && !known && chance(terms.chance)) candidates.push_back(tier);
        }
        if (!candidates.empty()) *slot = random_of(candidates);
    }
}

void review_sponsor() {
    const sponsor_terms* terms = terms_of(world.patrocinio);
    if (!terms) return;
    if (world.patro_happy < terms->satisfaction) return end_contract(alert_patro::not_renewed);
    world.patro_renovar = 0;
    show_sponsor_banner(alert_patro::renewed);
}

// Dividing by 3.0 keeps the fraction: for tier 1 the limit is 83.33, so 83 loses the contract and
// 84 keeps it.
void keep_or_lose_sponsor() {
    const sponsor_terms* terms = terms_of(world.patrocinio);
    if (terms && world.patro_happy < terms->satisfaction / 3.0) end_contract(alert_patro::revoked);
}

}  // namespace tavrelo
