/*
 * Boils the notes of an edit down to what really differs from the village's records. Stored
 * buildings are sorted out first, then those taken out of the storage, and last the places,
 * because a building that is stored or deleted must not be told as moved as well. Places come in
 * scene coordinates and are turned into places in the cell before they are compared.
 */
#include "Features/VillageEdit/Saving/VillageEditModifiedChecker.h"

#include <algorithm>
#include <unordered_set>

#include "Base/Geometry/CoordTranslator.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Catalogs/TileVertexFlag.h"

namespace Nimb::Game {

namespace {

using Guids = std::unordered_set<SegmentGuid>;

SegmentGuid GuidOf(const std::shared_ptr<ArchivedAttractionRecord>& attraction) {
    return attraction->SegmentRecord->Guid;
}

Guids GuidsOf(const VillageEditResultStore::Attractions& attractions) {
    Guids guids;
    for (const auto& attraction : attractions) guids.insert(GuidOf(attraction));
    return guids;
}

}

// Also false for a building the records do not have, such as one that this edit took out of the
// storage.
bool VillageEditModifiedChecker::IsRunning(SegmentGuid guid) const {
    const auto segment = _village.SegmentRecordSet.TryGet(guid);
    return segment && segment->IsRunning();
}

ChangedSegments VillageEditModifiedChecker::GetChangedSegments(const VillageEditResultStore& results) const {
    const Guids placed = GuidsOf(results.PlaceArchivedSegments), deleted = GuidsOf(results.DeleteArchivedSegments);
    ChangedSegments changed;
    Guids archived;
    for (const SegmentGuid guid : results.PossibleArchiveSegmentGuids) {
        // One from the storage that went back there is not running in the records, so it falls out
        // here. One that stood, was stored and then placed again is in placed, and counts at most
        // as moved.
        const bool isStored = IsRunning(guid) && !placed.contains(guid) && !deleted.contains(guid);
        // The same Guid can be noted more than once; insert lets only the first through. The set
        // is needed again below.
        if (isStored && archived.insert(guid).second) changed.ArchivedSegments.push_back(guid);
    }
    for (const auto& attraction : results.PlaceArchivedSegments) {
        // One that the records have as standing was stored and placed again in this edit.
        const SegmentGuid guid = GuidOf(attraction);
        const bool hasStood = _village.SegmentRecordSet.Has(guid);
        if (!hasStood && !deleted.contains(guid)) changed.PlacedSegments.push_back(attraction->SegmentRecord);
    }
    for (const auto& [guid, placement] : results.PossibleChanges) {
        if (archived.contains(guid) || deleted.contains(guid)) continue;
        const auto moved = FindNewPlacement(guid, placement, results);
        if (moved) changed.ChangedPlacements.emplace_back(guid, *moved);
    }
    return changed;
}

std::optional<Base::SegmentPlacement> VillageEditModifiedChecker::FindNewPlacement(
    SegmentGuid guid, const ScenePlacement& placement, const VillageEditResultStore& results) const {
    // A standing building is told only if its corner or rotation differs from the record.
    if (const auto segment = _village.SegmentRecordSet.TryGet(guid)) {
        const auto moved = ConvertToSegmentPlacement(placement, segment->BuildingKey);
        return moved == segment->Placement() ? std::nullopt : std::optional(moved);
    }
    const auto placed = std::ranges::find(results.PlaceArchivedSegments, guid, &GuidOf);
    // Neither in the records nor placed: it came out of the storage and went back, so its noted
    // place means nothing any more.
    if (placed == results.PlaceArchivedSegments.end()) return std::nullopt;
    return ConvertToSegmentPlacement(placement, (*placed)->SegmentRecord->BuildingKey);
}

Base::SegmentPlacement VillageEditModifiedChecker::ConvertToSegmentPlacement(const ScenePlacement& placement,
                                                                             BuildingKey buildingKey) const {
    const FChunk2 cellMin = _coords.ToFloating(_village.ChunkMin());
    // The pivot is not the lower left corner once a building is turned, so the corner is worked
    // out from the size first. A building of 2 x 1 with its pivot at (3, 6) from the start of the
    // cell, turned by 90 degrees, gives (3, 4).
    const FChunk2 min = placement.CalculateMin(_buildingTable[buildingKey].Size());
    return {CChunk2(min - cellMin), placement.Rotation};
}

}
