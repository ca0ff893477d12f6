#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/VillageEdit/Saving/SavingServices.h"

namespace Nimb::Game {

// Compares what the editors have noted with the player's records, so that what was done and undone is no change.
class VillageEditModifiedChecker : public Object, public IVillageEditModifiedChecker {
public:
    using Interfaces = Types<IVillageEditModifiedChecker>;
    VillageEditModifiedChecker(const VillageRecord& village, const ICoordTranslator& coords,
                               const Data::BuildingTable& buildingTable)
        : _village(village), _coords(coords), _buildingTable(buildingTable) {}

    ChangedSegments GetChangedSegments(const VillageEditResultStore& results) const override;

private:
    Base::SegmentPlacement ConvertToSegmentPlacement(const ScenePlacement& placement, BuildingKey buildingKey) const;
    bool IsRunning(SegmentGuid guid) const;
    // Nothing for a building that is still where it was, or gone again.
    std::optional<Base::SegmentPlacement> FindNewPlacement(SegmentGuid guid, const ScenePlacement& placement,
                                                           const VillageEditResultStore& results) const;

    const VillageRecord& _village;
    const ICoordTranslator& _coords;
    const Data::BuildingTable& _buildingTable;
};

}
