#pragma once

#include "Base/Types/BuildingType.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Base {

class StructureModel;
struct BuildingBlueprint;

}

// What buildings are made of.
namespace Nimb::Model {

Protocol::Structure Marshal(const StructureModel& structure);
Protocol::Block Marshal(const BlockNode& block);

Protocol::ProtoBlueprint Marshal(const BuildingBlueprint& blueprint);
// Without a name. Throws a FormatException for blocks that cannot be read.
BuildingBlueprint Unmarshal(const Protocol::ProtoBlueprint& blueprint);

// Both throw an ArgumentOutOfRangeException for what the other side does not know.
Protocol::ProtoBlueprintRewardType Marshal(BlueprintRewardType type);
BlueprintRewardType Unmarshal(Protocol::ProtoBlueprintRewardType type);

}
