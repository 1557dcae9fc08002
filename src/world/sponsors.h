// Who pays for the player's races: eight sponsors, what they offer, and when they leave again.
//
// A sponsor is a tier, 1 to 8; 0 is none. Offers wait in three slots until the player answers them in the web mail.
#pragma once
#include <array>

namespace tavrelo {

// The tiers by name. Most of them give something for free, where they do their business.
enum class sponsor { none, vezirori_bar, vadi_workshop, zerevs_team, zev, zidaz, ramtorq, rezovev, velkarotech };
bool sponsored_by(sponsor who);

struct sponsor_terms {
    const char* nome;  // on the career page; names are the same in every language
    // In $.
    int bonus;        // for a race
    int bonus_camp;   // for a championship
    int bonus_multa;  // for a fine, 0 none
    int multa;        // what the player pays to get out of the contract
    // What the sponsor wants.
    int followers;                 // before there is an offer
    int chance;                    // percent, that an offer comes on a day
    int satisfaction;              // at the end of the year, or the contract ends; in between a third of it will do
    const char* signature = nome;  // under his letters, and for a racing team
};
extern const std::array<sponsor_terms, 8> patro_info;  // tier 1 first
const sponsor_terms* terms_of(int tier);               // nullptr: there is no such sponsor
bool accepts_livery(int tier, double plot_index);  // his own, the one with all of them, or a picture of the player's

void GerarPatrocinios();  // a new day: fills the empty slots, as luck will have it

void review_sponsor();        // a new year: the contract is renewed or ends
void keep_or_lose_sponsor();  // he does not wait for the end of the year when he is really unhappy

}  // namespace tavrelo
