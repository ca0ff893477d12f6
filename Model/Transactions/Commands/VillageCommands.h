/*
 * Describes changes to the village: segments and where they lie, roads and site tiles, archived
 * attractions, buffs, cleaned and unlocked sites, and the robots that clean. Some commands bring a
 * whole new state, such as a road map or a robot's record, and others only a key or an amount.
 * UpdateSegmentPlacementCommand also has a commit result type, which lists segment GUIDs. Protocol
 * messages are converted in the constructors, except for the new segment, which stays a shared
 * message.
 */
#pragma once

#include <memory>
#include <optional>
#include <utility>
#include <vector>

#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Command.h"

// What happens to the player's village as a whole, its land and its robots.
namespace Nimb::Model {

struct AddSegmentCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    // Belongs to the answer that it came with: {answer, &answer->segment()}
    explicit AddSegmentCommand(std::shared_ptr<const Protocol::ProtoSegment> segment) : Segment(std::move(segment)) {}
    // Points into the answer while owning all of it, so the segment stays valid even after others
    // have let the answer go.
    std::shared_ptr<const Protocol::ProtoSegment> Segment;
};

struct UpdateSegmentPlacementCommand : ICommand {
    using ChangedPlacement = std::pair<SegmentGuid, SegmentPlacement>;

    // Holds only the segments that move, each with its new placement. Segments that are not in the
    // list are not mentioned, so the list is not the full layout of the village.
    UpdateSegmentPlacementCommand(Base::VillageGuid guid, std::vector<ChangedPlacement> changed)
        : VillageGuid(guid), ChangedPlacements(std::move(changed)) {}
    Base::VillageGuid VillageGuid;
    std::vector<ChangedPlacement> ChangedPlacements;
};
struct UpdateSegmentPlacementCommitResult : ICommitResult {
    // Only GUIDs; the placements themselves are in the command's ChangedPlacements.
    std::vector<SegmentGuid> Changed;
};

// The village keeps its GUID unless it moves to another world.
struct UpdateVillageLocationCommand : ICommand {
    // Leave out the GUID for a move within the same world. An empty value means that the GUID
    // stays, not that the village has none.
    explicit UpdateVillageLocationCommand(const Base::CellAddress& address,
                                          std::optional<Base::VillageGuid> guid = std::nullopt)
        : CellAddress(address), VillageGuid(guid) {}
    Base::CellAddress CellAddress;
    std::optional<Base::VillageGuid> VillageGuid;
};

// Carries a complete road map and not a single edit. The map is moved in, so a caller that still
// needs its own must pass a copy.
struct EditVillageRoadCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    explicit EditVillageRoadCommand(Base::RoadTileMap map) : RoadTileMap(std::move(map)) {}
    Base::RoadTileMap RoadTileMap;
};
// The same for the tiles of the sites, but without the play condition attribute that the roads
// have.
struct EditVillageSiteTileCommand : ICommand {
    explicit EditVillageSiteTileCommand(Base::SiteTileMap map) : SiteTileMap(std::move(map)) {}
    Base::SiteTileMap SiteTileMap;
};

struct AddHappinessPointCommand : ICommand {
    explicit AddHappinessPointCommand(HappinessPoint amount) : Amount(amount) {}
    // An amount to add to the points, not the new total: with 40 points, 5 leads to 45.
    HappinessPoint Amount;
};

struct ArchiveAttractionCommand : ICommand {
    explicit ArchiveAttractionCommand(const ProtoList<Protocol::ProtoArchivedAttractionInfo>& infos);
    // Their sizes are found by their buildings.
    std::vector<ArchivedAttractionInfo> ArchivedAttractionInfos;
};
// Brings whole segments back, because a placed attraction needs its position again. Deleting needs
// only GUIDs.
struct PlaceArchivedAttractionCommand : ICommand {
    explicit PlaceArchivedAttractionCommand(SegmentList segments) : PlacedSegments(std::move(segments)) {}
    SegmentList PlacedSegments;
};
struct DeleteArchivedAttractionCommand : ICommand {
    explicit DeleteArchivedAttractionCommand(std::vector<SegmentGuid> segments)
        : DeletedSegments(std::move(segments)) {}
    std::vector<SegmentGuid> DeletedSegments;
};

// A buff is named by its building and its own key together, so the same buff on two buildings
// gives two different keys.
struct ActivateVillageBuffCommand : ICommand {
    explicit ActivateVillageBuffCommand(const Base::BuildingVillageBuffKey& key) : BuildingVillageBuffKey(key) {}
    explicit ActivateVillageBuffCommand(const Protocol::ProtoVillageBuff& message);
    Base::BuildingVillageBuffKey BuildingVillageBuffKey;
};

struct UpdateCleanSiteCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    explicit UpdateCleanSiteCommand(const Protocol::ProtoSiteCleanInfo& message);
    // The constructor from a message also ends here. The count is taken as the site's current one
    // and is not added to anything.
    UpdateCleanSiteCommand(VillageSiteIndex index, int collectingCount, bool isCleaned)
        : SiteIndex(index), CollectingCount(collectingCount), IsCleaned(isCleaned) {}
    // Builds the record from the three fields by position. If the order of the parts changes in
    // SiteCleanRecord, it has to change here as well.
    SiteCleanRecord CreateSiteCleanRecord() const { return {SiteIndex, CollectingCount, IsCleaned}; }
    VillageSiteIndex SiteIndex;
    int CollectingCount;
    bool IsCleaned;
};

struct UnlockSiteGroupCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    explicit UnlockSiteGroupCommand(Base::SiteGroupIndex index) : SiteGroupIndex(index) {}
    Base::SiteGroupIndex SiteGroupIndex;
};
// For several groups at once. It is not derived from UnlockSiteGroupCommand, so whoever listens to
// one of the two does not hear of the other.
struct UnlockSiteGroupsCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    explicit UnlockSiteGroupsCommand(std::vector<SiteGroupIndex> indices) : SiteGroupIndices(std::move(indices)) {}
    std::vector<SiteGroupIndex> SiteGroupIndices;
};

// Takes the whole robot from the message, because its work has details such as times. Finishing
// needs only the GUID.
struct StartWorkCleanRobotCommand : ICommand {
    explicit StartWorkCleanRobotCommand(const Protocol::ProtoCleanRobot& message) : Record(message) {}
    CleanRobotRecord Record;
};
struct FinishWorkCleanRobotCommand : ICommand {
    explicit FinishWorkCleanRobotCommand(CleanRobotGuid id) : CleanRobotId(id) {}
    CleanRobotGuid CleanRobotId;
};
// Carries no record, only the GUID: a new robot comes without any work.
struct AddCleanRobotCommand : ICommand {
    explicit AddCleanRobotCommand(CleanRobotGuid id) : CleanRobotId(id) {}
    CleanRobotGuid CleanRobotId;
};
struct UpdateCleanRobotTimeCommand : ICommand {
    // The start comes first here, although CompleteTime is declared before StartTime. The
    // initializers go by name and follow the order of declaration, so both get the right value.
    UpdateCleanRobotTimeCommand(CleanRobotGuid id, UtcTime startTime, UtcTime completeTime)
        : CleanRobotId(id), CompleteTime(completeTime), StartTime(startTime) {}
    CleanRobotGuid CleanRobotId;
    UtcTime CompleteTime, StartTime;
};

}
