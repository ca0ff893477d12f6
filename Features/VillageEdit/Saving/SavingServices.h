#pragma once

#include <span>
#include <utility>
#include <vector>

#include "Base/Geometry/SegmentPlacement.h"
#include "Base/Geometry/TileMap.h"
#include "Engine/Tasks/Task.h"
#include "Features/VillageEdit/Saving/ResultStores.h"

// From what may have changed in an edit to what the server hears of it.
namespace Nimb::Game {

struct ChangedSegments {
    // Places in the cell.
    std::vector<std::pair<SegmentGuid, Base::SegmentPlacement>> ChangedPlacements;
    // Buildings that went into the storage, and attractions that came out of it.
    std::vector<SegmentGuid> ArchivedSegments;
    std::vector<std::shared_ptr<SegmentRecord>> PlacedSegments;

    bool IsEmpty() const { return ChangedPlacements.empty() && ArchivedSegments.empty() && PlacedSegments.empty(); }
};

struct IVillageEditModifiedChecker {
    virtual ~IVillageEditModifiedChecker() = default;
    virtual ChangedSegments GetChangedSegments(const VillageEditResultStore& results) const = 0;
    virtual Base::SegmentPlacement ConvertToSegmentPlacement(const ScenePlacement& placement,
                                                             BuildingKey buildingKey) const = 0;
};

// An edited map is null when no editor has written it down, which is no change.
struct IRoadModifiedChecker {
    virtual ~IRoadModifiedChecker() = default;
    virtual bool IsChangedRoad(const RoadTileMap* edited) const = 0;
    virtual bool IsChangedSiteTile(const SiteTileMap* edited) const = 0;
    virtual int BuiltSiteTileCount(const SiteTileMap* edited) const = 0;
};

// Brings the scene back to what the player's records say.
struct IVillageEditRecoveryService {
    virtual ~IVillageEditRecoveryService() = default;
    virtual void RecoverySegments(std::span<const std::pair<SegmentGuid, Base::SegmentPlacement>> changed) = 0;
    virtual void RecoveryRoad() = 0;
    virtual void RecoverySiteTile() = 0;
    virtual void RecoveryArchivedAttraction(std::span<const SegmentGuid> archived) = 0;
    virtual void RecoveryPlaceArchivedAttraction(std::span<const std::shared_ptr<SegmentRecord>> placed) = 0;
    virtual void RecoveryDeletedArchivedAttraction(const VillageEditResultStore::Attractions& deleted) = 0;
};

// All editors have to write down their changes first.
struct IVillageEditResultApplier {
    virtual ~IVillageEditResultApplier() = default;
    virtual Task<> ApplyResultAsync() = 0;
    // Asks whether to save what has changed. False when the player stays in the edit; else the mode has ended.
    virtual Task<bool> RevertChangesAsync() = 0;
};

}
