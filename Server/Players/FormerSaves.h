#pragma once

#include "Base/Types/TimeValues.h"
#include "Server/Fwd.h"

// What earlier servers have saved.
namespace Nimb::Server::FormerSaves {

// Brings all players and blueprints up to date, once. Players keep what they own and have built.
void Update(PlayerStore& players, const PlayerMaker& maker, const GameRules& rules, UtcTime now);

}
