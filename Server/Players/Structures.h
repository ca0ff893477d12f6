#pragma once

#include <optional>
#include <string>

#include "Base/Records/BuildingBlueprint.h"
#include "Base/Types/Amounts.h"
#include "Server/Fwd.h"

namespace Nimb::Data {
struct BuildTutorialModeSettings;
}

// Buildings in the two forms in which the client sends them.
namespace Nimb::Server::Structures {

StructureModel Of(const Protocol::Structure& message);
// All blocks, step after step.
StructureModel Of(const Protocol::ProtoBlueprint& blueprint);
BuildingBlueprint StepsOf(const Protocol::ProtoBlueprint& blueprint);
StructureModel Of(const Protocol::ProtoSegment& segment);
// As everybody sees it: blocks of its own, or else those that all buildings of its kind and level have.
StructureModel Standing(const GameRules& rules, const Protocol::ProtoSegment& segment);
void Set(Protocol::ProtoSegment& segment, const StructureModel& structure);
// No game can enter a village in which the blocks of a building, the roads or the ground are damaged.
bool AreReadable(const Saves::Player& player);
// Such buildings look as all of their kind do from then on, or stand empty. Such roads are gone.
void RenewUnreadable(Saves::Player& player, const GameRules& rules);

// With special blocks where replacements stand for them.
StructureModel WithOriginals(const GameRules& rules, const StructureModel& structure);

StructureModel SpecialBlocksOf(const GameRules& rules, const StructureModel& structure);
StructureModel OtherBlocksOf(const GameRules& rules, const StructureModel& structure);

// In block pieces, special blocks included.
BlockPiece WorthOf(const GameRules& rules, const StructureModel& structure);
// What it costs to leave the rest of the steps to the game.
Crystal PriceOfRest(const GameRules& rules, const BuildingBlueprint& blueprint, const StructureModel& built,
                    const std::optional<Data::BuildTutorialModeSettings>& settings);

// Takes what the new blocks cost more than the old ones, or gives it back.
void Pay(Belongings& belongings, const GameRules& rules, const StructureModel& before, const StructureModel& after);
// Only the special ones, and all others.
void PaySpecialBlocks(Belongings& belongings, const GameRules& rules, const StructureModel& before,
                      const StructureModel& after);
void PayBlockPieces(Belongings& belongings, const GameRules& rules, const StructureModel& before,
                    const StructureModel& after);

}
