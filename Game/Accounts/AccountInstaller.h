#pragma once

#include "Game/Accounts/Fwd.h"

namespace Nimb::Game::AccountInstaller {

// What lasts as long as the process: the texts, the links by which the game is opened, and who is logged in.
void InstallProjectServices(Container& project);
// For the scene in which the player is logged in. Whoever has the player's record binds an IGameAccounts.
void InstallMainScene(Container& container);

}
