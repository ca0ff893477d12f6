#pragma once

#include <string>

#include "Base/Records/StructureModel.h"
#include "Base/Types/Amounts.h"
#include "Server/Fwd.h"

// Buildings in the two forms in which the client sends them.
namespace Nimb::Server::Structures {

StructureModel Of(const Protocol::Structure& message);
// All blocks, step after step.
StructureModel Of(const Protocol::ProtoBlueprint& blueprint);
StructureModel Of(const Protocol::ProtoSegment& segment);
void Set(Protocol::ProtoSegment& segment, const StructureModel& structure);

// In block pieces, special blocks included.
BlockPiece WorthOf(const GameRules& rules, const StructureModel& structure);

// Takes what the new blocks cost more than the old ones, or gives it back.
void Pay(Belongings& belongings, const GameRules& rules, const StructureModel& before, const StructureModel& after);
// Only the special ones, and all others.
void PaySpecialBlocks(Belongings& belongings, const GameRules& rules, const StructureModel& before,
                      const StructureModel& after);
void PayBlockPieces(Belongings& belongings, const GameRules& rules, const StructureModel& before,
                    const StructureModel& after);

}
