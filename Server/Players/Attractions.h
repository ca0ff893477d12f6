#pragma once

#include <string>

#include "Base/Records/StructureModel.h"
#include "Base/Types/Amounts.h"
#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"

namespace Nimb::Server::Attractions {

// Null for one that has no name yet.
Protocol::ProtoAttractionInfo* Find(Caller& caller, const std::string& segment);
// What the blocks earn in green essence, once the attraction opens.
GreenEssence EssenceOf(const GameRules& rules, const StructureModel& structure);
// With the experience.
void RewardFor(const GameRules& rules, const StructureModel& structure, Belongings& belongings);

// Lets visitors in, and rewards the builder for the blocks. While some are missing, special blocks pay nothing yet.
void Open(Caller& caller, Protocol::ProtoSegment& segment, Belongings& belongings);
// Whether others still stand there in place of special blocks.
bool IsIncomplete(Caller& caller, const std::string& segment);
// Notes which ones.
void RememberMissing(Saves::Player& player, const GameRules& rules, const Protocol::ProtoSegment& segment);
// When it lacks nothing any more, or is gone. Gifts that are left over go to the player by mail, if there are any.
bool ForgetMissing(Caller& caller, const std::string& segment);
// Makes the attraction known under the name. Its maker's blueprint is published as well while there is room; the answer
// is null otherwise.
std::unique_ptr<Saves::Blueprint> Register(Caller& caller, const Protocol::ProtoSegment& segment,
                                           const std::string& name, const Protocol::ProtoBlueprint& steps);

// Takes a blueprint out of the player's bag. Throws a Refusal when it is not there.
Protocol::ProtoBlueprintItem TakeBlueprint(Caller& caller, const std::string& itemGuid);

}
