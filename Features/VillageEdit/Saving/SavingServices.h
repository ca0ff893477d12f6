#pragma once

#include <optional>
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
};

// A map that no editor has written down has not changed.
struct IRoadModifiedChecker {
    virtual ~IRoadModifiedChecker() = default;
    virtual bool IsChangedRoad(const std::optional<RoadTileMap>& edited) const = 0;
    virtual bool IsChangedSiteTile(const std::optional<SiteTileMap>& edited) const = 0;
    virtual int BuiltSiteTileCount(const std::optional<SiteTileMap>& edited) const = 0;
};

// Brings the scene back to what the player's records say.
struct IVillageEditRecoveryService {
    virtual ~IVillageEditRecoveryService() = default;
    virtual void RecoveryRoad() = 0;
    virtual void RecoverySiteTile() = 0;
    // What stood in the village before it was stored is seen again.
    virtual void RecoveryArchivedAttraction(std::span<const SegmentGuid> archived) = 0;
    // The same for what was deleted then. Also takes back what the display says of the price.
    virtual void RecoveryDeletedArchivedAttraction(const VillageEditResultStore::Attractions& deleted) = 0;
    // What came out of the storage goes.
    virtual void RecoveryPlaceArchivedAttraction(const VillageEditResultStore::Attractions& placed) = 0;
    // At last: builds all that were moved anew, with their Pipos.
    virtual void RecoverySegments(const Dictionary<SegmentGuid, ScenePlacement>& touched) = 0;
};

// All editors have to write down their changes first.
struct IVillageEditResultApplier {
    virtual ~IVillageEditResultApplier() = default;
    virtual Task<> ApplyResultAsync() = 0;
    // Asks whether to save what has changed. False when the player stays in the edit; else the mode has ended.
    virtual Task<bool> RevertChangesAsync() = 0;
    // At the end of the mode, however that comes: lets the village look as it did before, unless it was saved.
    virtual void Discard() = 0;
};

}
