#pragma once

#include "Entities/MultiMode.pb.h"
#include "Saves.pb.h"
#include "Server/Fwd.h"

// Games that players make out of their villages.
namespace Nimb::Server::OwnMaps {

// Throws a Refusal for what the editor could not have made.
void Check(const GameRules& rules, const Protocol::ProtoMultiModePlayMapRule& map);
// With what lies on it. Lists tell some of that, too.
void Save(PlayerStore& players, Saves::PlayMap& map, Protocol::ProtoMultiModePlayMapData content);
// As players are told of it.
Protocol::ProtoMultiModePlayMapInfo InfoOf(const Caller& caller, const Saves::PlayMap& map);

}
