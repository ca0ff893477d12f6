#pragma once

#include <optional>

#include "Base/Types/BuildingType.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/TimeValues.h"
#include "Model/Records/Fwd.h"
#include "Model/Records/Wire/ProtoList.h"

namespace Nimb::Base {

class AbilityLevelMap;

}

// The buildings of a village.
namespace Nimb::Model {

// Throws an ArgumentException unless there are 16 bytes.
SegmentGuid GetGuid(const Protocol::ProtoSegment& segment);
BuildingKey GetBuildingKey(const Protocol::ProtoSegment& segment);
Level GetLevel(const Protocol::ProtoSegment& segment);
BuildingLevelKey GetBuildingLevelKey(const Protocol::ProtoSegment& segment);

CChunk2 GetChunkMin(const Protocol::ProtoSegment& segment);
UChunk2 GetSize(const Protocol::ProtoSegment& segment);
// As it covers the ground after the turn.
UChunk2 GetRotatedSize(const Protocol::ProtoSegment& segment);
RotationCW4 GetRotation(const Protocol::ProtoSegment& segment);
SegmentPlacement GetPlacement(const Protocol::ProtoSegment& segment);

UtcTime GetRawBuildCompleteTime(const Protocol::ProtoSegment& segment);
// Only while it is under construction.
std::optional<UtcTime> GetBuildCompleteTime(const Protocol::ProtoSegment& segment);
std::optional<UtcTime> GetLastCollectTime(const Protocol::ProtoSegment& segment);

AbilityLevelMap Unmarshal(const ProtoList<Protocol::ProtoAbility>& abilities);
void Marshal(const AbilityLevelMap& abilities, ProtoList<Protocol::ProtoAbility>& messages);

// All of these throw an ArgumentOutOfRangeException for what the other side does not know.
BuildingType GetBuildingType(Protocol::ProtoSegmentUseType useType);
Protocol::ProtoSegmentUseType Marshal(BuildingType buildingType);
SegmentState GetState(Protocol::ProtoSegmentState state);
// The server never hears of an archived one.
Protocol::ProtoSegmentState GetState(SegmentState state);
bool IsClosed(Protocol::ProtoSegmentState state);
bool IsRunning(Protocol::ProtoSegmentState state);

}
