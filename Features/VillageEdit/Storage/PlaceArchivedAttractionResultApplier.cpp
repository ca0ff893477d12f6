/*
 * Carries one placed attraction over from the storage to the village. The record leaves the
 * storage and goes into the results, the ground is marked as occupied, and the building is shown.
 */
#include "Features/VillageEdit/Storage/PlaceArchivedAttractionResultApplier.h"

#include "Features/VillageEdit/Editing/ISegmentRenderSystem.h"
#include "Features/VillageEdit/Editing/SegmentOccupancyModel.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Features/VillageEdit/Saving/ResultStores.h"
#include "Features/VillageEdit/Storage/VillageEditModeArchiveAttractionRecordRepo.h"

namespace Nimb::Game {

std::shared_ptr<ArchivedAttractionRecord> PlaceArchivedAttractionResultApplier::Apply(
    const std::shared_ptr<SegmentProxy>& segment) {
    const SegmentGuid guid = segment->Guid();
    const auto record = _storage.GetArchivedAttractionRecordAndRemove(guid);
    _results.PlaceArchivedSegments.push_back(record);
    // What now stands in the village is no longer listed as possibly archived.
    std::erase(_results.PossibleArchiveSegmentGuids, guid);
    _results.SetChange(guid, segment->Placement());
    _occupancy.TryAddOccupied(segment->AABB());
    // Has to come before ReplaceOrAdd. Show asks the proxies whether the segment is known, and
    // after adding it the answer would be yes even for one that still has to be spawned.
    Show(*segment, *record->SegmentRecord);
    _proxies.ReplaceOrAdd(segment);
    return record;
}

void PlaceArchivedAttractionResultApplier::Show(const SegmentProxy& segment, const SegmentRecord& record) {
    if (SegmentProxyProviderUtils::TryGetFirst(_proxies, segment.Guid())) {
        // What has stood in the edited village before is still there, hidden.
        _renderSystem.UnsetHide(segment.Guid());
        _renderSystem.Move(record, nullptr, segment.Placement());
    } else {
        _renderSystem.Spawn(record, nullptr, segment.Placement());
    }
}

}
