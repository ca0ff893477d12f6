#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Base/Geometry/Rect.h"
#include "Base/Geometry/SegmentPlacement.h"
#include "Base/Records/StructureModel.h"
#include "Base/Types/AbilityLevelMap.h"
#include "Base/Types/BuildingType.h"
#include "Base/Types/TimeValues.h"
#include "Data/Texts/TextFormatter.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Model {

// A building that stands in a village, or is kept in the storage for attractions.
struct SegmentRecord : ILeveledBuilding {
    SegmentGuid Guid;
    Base::BuildingKey BuildingKey;
    Base::Level Level;
    AbilityLevelMap Abilities;
    // What it covers of its cell, and of the world.
    CChunkRect Rect;
    GChunkRect AABB;
    RotationCW4 RotationCW = RotationCW4::_0;
    SegmentState State = SegmentState::Running;
    // Its own blocks. Nothing while it looks like all buildings of its kind.
    std::optional<StructureModel> Structure;
    // Only while it is under construction, while the raw time is what the server says in any state.
    std::optional<UtcTime> ConstructionCompleteTime;
    UtcTime RawConstructionCompleteTime;
    std::optional<UtcTime> LastCollectTime;

    SegmentRecord() = default;
    // Needs the smallest chunk of the village's cell. Throws a FormatException for blocks that cannot be read, and an
    // ArgumentOutOfRangeException for a state that no standing building has.
    SegmentRecord(const Protocol::ProtoSegment& segment, const GChunk2& cellMin);

    Base::Level GetLevel() const override { return Level; }
    // Throws an Exception for a key that names no kind of building.
    Base::BuildingType BuildingType() const { return BuildingKeyUtils::GetBuildingType(BuildingKey); }
    Base::BuildingLevelKey BuildingLevelKey() const { return {BuildingKey, Level}; }

    CMeter2 LocalCenter() const { return Rect.Center(); }
    CChunk2 Pivot() const { return Rect.GetRotatedOrigin(RotationCW); }
    GChunk2 ChunkMin() const { return AABB.Min; }
    GMeter2 Center() const { return AABB.Center(); }
    UChunk2 Size() const { return Rect.Size; }
    SegmentPlacement Placement() const { return {Rect.Min, RotationCW}; }

    bool StructureModified() const { return Structure.has_value(); }
    bool IsClosed() const { return State == SegmentState::UnderConstruction || State == SegmentState::UnderRenovation; }
    bool IsRunning() const { return State == SegmentState::Running; }

    std::string ToString() const { return Guid.ToString() + " (" + BuildingKey.ToString() + ")"; }
    // Whether the first one is completed earlier.
    static bool CompareRawConstructionCompleteTime(const SegmentRecord& a, const SegmentRecord& b) {
        return a.RawConstructionCompleteTime < b.RawConstructionCompleteTime;
    }
};

using SegmentList = std::vector<std::shared_ptr<SegmentRecord>>;

namespace SegmentRecordUtils {

inline bool IsSpecial(const SegmentRecord& segment) { return BuildingKeyUtils::IsSpecial(segment.BuildingKey); }
inline bool IsResidence(const SegmentRecord& segment) { return BuildingKeyUtils::IsResidence(segment.BuildingKey); }
inline bool IsShop(const SegmentRecord& segment) { return BuildingKeyUtils::IsShop(segment.BuildingKey); }
inline bool IsAttraction(const SegmentRecord& segment) { return BuildingKeyUtils::IsAttraction(segment.BuildingKey); }
inline bool IsHome(const SegmentRecord& segment) { return BuildingKeyUtils::IsHome(segment.BuildingKey); }

}

// Throws an ArgumentOutOfRangeException for an archived one.
Protocol::ProtoSegment Marshal(const SegmentRecord& segment);

}
