#pragma once

#include "Base/Records/StructureModel.h"
#include "Server/Fwd.h"

// Where buildings may stand, and their blocks. All of these throw a Refusal.
namespace Nimb::Server::Plots {

// Unless one more building site of that kind is allowed.
void CheckNumber(const Caller& caller, const BuildingKey& building);
// Unless the building stands on the player's own land, and apart from all others.
void CheckPlace(const Caller& caller, const Protocol::ProtoSegment& building);
// Unless there are such blocks, turned along the axes, within the plot and no higher than allowed.
void CheckBlocks(const GameRules& rules, const Protocol::ProtoSegment& building, const StructureModel& blocks);

}
