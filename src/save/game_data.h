// The game in progress apart from cars and goods: settings, calendar, money, career, team and story.
#pragma once

namespace tavrelo {

// Saves the whole game at the end of this frame: this state, the cars, the inventory and the orders, all or none,
// and the touch buttons. Shows the save icon, or tells the player that saving failed. In free mode it does nothing.
void SaveGame();

// At once, for who cannot wait: leaving the game. False when it failed; the player has been told.
bool save_now();
void save_if_due();  // the frame loop calls it

// Where a game begins, nothing is left of the one before but what is saved of it: neither what the console has
// switched, nor the day on the dyno and the team's candidates. The next two see to that.
void forget_unsaved();

void LoadGame();         // without a saved game, the values of a first start
void load_whole_game();  // with its cars and goods
void catch_up();         // loads the game that another running copy has saved meanwhile, if there is one
void ResetGame();        // a new game, saved at the end of this frame; bindings and touch buttons live on

}  // namespace tavrelo
