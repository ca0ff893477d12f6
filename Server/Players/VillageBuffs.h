#pragma once

#include <vector>

#include "Entities/Village.pb.h"
#include "Server/Fwd.h"

// Special buildings help the whole village once the player has enough of the Pipos that belong to them.
namespace Nimb::Server::VillageBuffs {

// Switches on what the player has earned since the last time, and returns it. A building's next step takes the place of
// the one before.
std::vector<Protocol::ProtoVillageBuff> Renew(Saves::Player& player, const GameRules& rules);

}
