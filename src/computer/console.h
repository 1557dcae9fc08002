// The command console. It answers to some secret words, which nothing in the game tells.
#pragma once
#include <string>

namespace tavrelo {

// One word works only for the player with this account. The build sets it (OWNER_ACCOUNT); empty is nobody's.
extern std::string owner_account;

}  // namespace tavrelo
