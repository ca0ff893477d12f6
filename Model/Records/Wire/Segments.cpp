/*
 * Reads the fields of a building's message as typed values and translates building types, states
 * and abilities in both directions. The small getters build on each other: the placement and the
 * rotated size both use the rotation, and the level key joins key and level. Types and states go
 * through the two tables, so a value that a table lacks throws instead of passing through. Times
 * are absent when the state or a zero says so.
 */
#include "Model/Records/Wire/Segments.h"

#include "Base/Geometry/SegmentPlacement.h"
#include "Base/Types/AbilityLevelMap.h"
#include "Model/Records/Wire/EnumPairs.h"
#include "Model/Records/Wire/Places.h"
#include "Protocol/Entities/Segment.pb.h"

namespace Nimb::Model {

namespace {

// Searched from either side, and the first hit wins, so a value should stand only once in its
// column.
constexpr std::pair<BuildingType, Protocol::ProtoSegmentUseType> buildingTypes[] = {
    {BuildingType::Special, Protocol::ProtoSegmentUseType::Special},
    {BuildingType::Residence, Protocol::ProtoSegmentUseType::Residence},
    {BuildingType::Shop, Protocol::ProtoSegmentUseType::Shop},
    {BuildingType::Attraction, Protocol::ProtoSegmentUseType::Attraction},
};

constexpr std::pair<SegmentState, Protocol::ProtoSegmentState> segmentStates[] = {
    {SegmentState::Running, Protocol::ProtoSegmentState::Running},
    {SegmentState::UnderConstruction, Protocol::ProtoSegmentState::Constructing},
    {SegmentState::UnderRenovation, Protocol::ProtoSegmentState::Renovation},
    {SegmentState::Archived, Protocol::ProtoSegmentState::Archive},
};

}

SegmentGuid GetGuid(const Protocol::ProtoSegment& segment) {
    return SegmentGuid::FromByteString(segment.segmentguidbytes());
}
BuildingKey GetBuildingKey(const Protocol::ProtoSegment& segment) { return BuildingKey(segment.buildingkey()); }
Level GetLevel(const Protocol::ProtoSegment& segment) { return Level(segment.level()); }
BuildingLevelKey GetBuildingLevelKey(const Protocol::ProtoSegment& segment) {
    return {GetBuildingKey(segment), GetLevel(segment)};
}

CChunk2 GetChunkMin(const Protocol::ProtoSegment& segment) { return UnmarshalToLocal(segment.chunkmin()); }
UChunk2 GetSize(const Protocol::ProtoSegment& segment) { return Unmarshal(segment.chunksize()); }
// A building of 2 by 3 chunks covers 3 by 2 after a quarter turn.
UChunk2 GetRotatedSize(const Protocol::ProtoSegment& segment) {
    return RotationCW4Utils::Transpose(GetSize(segment), GetRotation(segment));
}
RotationCW4 GetRotation(const Protocol::ProtoSegment& segment) {
    // Taken over by number without a table or a check, so RotationCW4 has to keep the numbering of
    // the server.
    return static_cast<RotationCW4>(segment.rotationcw());
}
SegmentPlacement GetPlacement(const Protocol::ProtoSegment& segment) {
    return {GetChunkMin(segment), GetRotation(segment)};
}

UtcTime GetRawBuildCompleteTime(const Protocol::ProtoSegment& segment) {
    return UtcTime(segment.buildcompletetimemillisec());
}
// Looks at the state and not at the time, so a time left in the message of a running building is
// ignored. A building under renovation has none either. GetRawBuildCompleteTime reads the field
// whatever the state is.
std::optional<UtcTime> GetBuildCompleteTime(const Protocol::ProtoSegment& segment) {
    const bool isBuilt = segment.state() == Protocol::ProtoSegmentState::Constructing;
    return isBuilt ? std::optional(GetRawBuildCompleteTime(segment)) : std::nullopt;
}
std::optional<UtcTime> GetLastCollectTime(const Protocol::ProtoSegment& segment) {
    // The server sends 0 when nothing has been collected yet, which must not turn into a real
    // point in time.
    const std::int64_t time = segment.lastcollectiontimemillisec();
    return time == 0 ? std::nullopt : std::optional(UtcTime(time));
}

AbilityLevelMap Unmarshal(const ProtoList<Protocol::ProtoAbility>& abilities) {
    std::vector<AbilityLevelKey> levels;
    for (const auto& ability : abilities) levels.emplace_back(AbilityKey(ability.key()), Level(ability.level()));
    return AbilityLevelMap(std::move(levels));
}

// Appends to the list in place and does not clear it first, so entries that are already there
// stay.
void Marshal(const AbilityLevelMap& abilities, ProtoList<Protocol::ProtoAbility>& messages) {
    for (const auto& [ability, level] : abilities) {
        Protocol::ProtoAbility& message = *messages.Add();
        message.set_key(ability.Text());
        message.set_level(level.GetValue());
    }
}

BuildingType GetBuildingType(Protocol::ProtoSegmentUseType useType) { return ToOwn(buildingTypes, useType, "useType"); }
Protocol::ProtoSegmentUseType Marshal(BuildingType buildingType) {
    return ToTheirs(buildingTypes, buildingType, "buildingType");
}

SegmentState GetState(Protocol::ProtoSegmentState state) { return ToOwn(segmentStates, state, "state"); }
Protocol::ProtoSegmentState GetState(SegmentState state) {
    // The table does hold Archived, for reading. This check keeps it from being sent, and without
    // it the lookup below would succeed.
    if (state == SegmentState::Archived) ThrowOutOfRange("state", static_cast<int>(state));
    return ToTheirs(segmentStates, state, "state");
}

// The state goes to the game's own and back before it is compared. That makes an unknown state
// throw, and Archive too, where a plain comparison would just say false. IsClosed inherits this,
// so it is true only for construction and renovation.
bool IsRunning(Protocol::ProtoSegmentState state) { return GetState(GetState(state)) == Protocol::Running; }
bool IsClosed(Protocol::ProtoSegmentState state) { return !IsRunning(state); }

}
