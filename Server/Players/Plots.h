#pragma once

#include "Server/Fwd.h"

// Where buildings may stand. All of these throw a Refusal.
namespace Nimb::Server::Plots {

// Unless one more building site of that kind is allowed.
void CheckNumber(const Caller& caller, const BuildingKey& building);
// Unless the building stands on the player's own land, and apart from all others.
void CheckPlace(const Caller& caller, const Protocol::ProtoSegment& building);

}
