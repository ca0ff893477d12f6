#pragma once

#include "Engine/Core/Object.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

// Puts an attraction from the storage into the edited village. No record of the player's changes.
class PlaceArchivedAttractionResultApplier : public Object {
public:
    PlaceArchivedAttractionResultApplier(VillageEditModeArchiveAttractionRecordRepo& storage,
                                         ISegmentProxyProvider& proxies, VillageEditResultStore& results,
                                         SegmentOccupancyModel& occupancy, ISegmentRenderSystem& renderSystem)
        : _storage(storage), _proxies(proxies), _results(results), _occupancy(occupancy), _renderSystem(renderSystem) {}

    // Gives what the storage has had.
    std::shared_ptr<ArchivedAttractionRecord> Apply(const std::shared_ptr<SegmentProxy>& segment);

private:
    void Show(const SegmentProxy& segment, const SegmentRecord& record);

    VillageEditModeArchiveAttractionRecordRepo& _storage;
    ISegmentProxyProvider& _proxies;
    VillageEditResultStore& _results;
    SegmentOccupancyModel& _occupancy;
    ISegmentRenderSystem& _renderSystem;
};

}
