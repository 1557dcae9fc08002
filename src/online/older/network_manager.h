// The first generation of the lobby, with names, passwords and three tracks. It works, but no room places its objects.
// Its lobbies and those of today do not list each other.
#pragma once
#include <string>

#include "online/platform/service.h"

namespace tavrelo {

constexpr int lobby_max_players = 2;

struct network_manager : platform_listener {
    std::string temp_lobby_name, temp_lobby_pass;  // of the lobby that is being created

    void created() override;
    void step() override;
    void hear(const lobby_event& event) override;

  private:
    void joined(join_result result);
};

bool CriarLobby(const std::string& name, const std::string& password, bool is_protected);
bool BuscarLobbies();
bool EntrarLobby(int lobby, bool is_protected);  // asks for the password, which the owner checks
void SairLobby();

// The owner's.
void KickPlayer(user_number who);
void StartRace();
void AlterarMapa();

const char* GetRoomFromTrack(int track);

}  // namespace tavrelo
