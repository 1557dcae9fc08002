// Inviting a friend, and being invited.
#pragma once
#include <set>

#include "frame/text8.h"
#include "online/lobby/search_results.h"

namespace tavrelo {

inline constexpr text8 invite_label{"CONVIDAR AMIGO", "INVITE FRIEND", "INVITAR AMIGO",    "INVITA UN AMICO",
                                    "INVITER UN AMI", "邀请好友",      "ПРИГЛАСИТЬ ДРУГА", "フレンドを招待"};

// The copies of the game that a search finds.
class invite_overlay {
  public:
    invite_overlay();
    bool draw(button_field& buttons);  // false, and nothing is drawn, once a guest has come or the lobby is gone

  private:
    search_results list_;
    std::set<user_number> invited_;
};

void ask_about_invitation();  // once a frame: nobody is pulled into a lobby unasked

}  // namespace tavrelo
