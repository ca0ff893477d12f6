/*
 * Keeps an edit's own view of the archived attractions on top of another repository. The
 * constructor copies the record sets, one for each sort order; adding and removing change those
 * copies and a count difference, and leave the repository below as it is. Further pages come from
 * below and are filtered against what the edit has removed. Once one order is complete, its
 * records fill the other orders too.
 */
#include "Features/VillageEdit/Storage/VillageEditModeArchiveAttractionRecordRepo.h"

#include <algorithm>

#include "Engine/Tasks/IfAlive.h"

namespace Nimb::Game {

VillageEditModeArchiveAttractionRecordRepo::VillageEditModeArchiveAttractionRecordRepo(
    IArchivedAttractionRepo& attractionRepo, int attractionStorageMaxCount)
    : _attractionRepo(attractionRepo), _attractionStorageMaxCount(attractionStorageMaxCount) {
    using enum AttractionStorageSortType;
    for (const auto sortType : {ArchivedTimeMilliSec, AttractionName, SegmentSize}) {
        _attractionRecords.emplace(sortType, attractionRepo.GetRecordSet(sortType));
    }
}

Task<Network::IArchivedAttractionRepo::Page> VillageEditModeArchiveAttractionRecordRepo::RequestAdditionalRecordsAsync(
    AttractionStorageSortType sortType) {
    Page page = co_await IfAlive(*this, _attractionRepo.RequestAdditionalRecordsAsync(sortType));
    // Filtered after the wait, so records added or removed meanwhile count too. From a page of 5
    // with one removed by the edit and one already in the set, 3 go in.
    std::erase_if(page.Added, [this, &set = GetRecordSet(sortType)](const Record& record) {
        return _removedRecords.contains(record->SegmentRecord->Guid) || std::ranges::count(set.Records(), record) > 0;
    });
    ArchivedAttractionRecordSet& set = _attractionRecords.at(sortType);
    set.AddRange(page.Added);
    set.SortByComparison();
    set.PossibleExistMoreRecord = page.PossibleExistMoreRecord;
    if (!page.Added.empty()) set.LastReceivedRecord = page.Added.back();
    // The copy is needed, because CompleteAll replaces the contents of this very set as well.
    if (!page.PossibleExistMoreRecord) CompleteAll(std::vector(set.Records()));
    co_return page;
}

void VillageEditModeArchiveAttractionRecordRepo::CompleteAll(const std::vector<Record>& records) {
    for (auto& [sortType, set] : _attractionRecords) {
        set.Replace(records);
        set.PossibleExistMoreRecord = false;
        set.SortByComparison();
    }
}

void VillageEditModeArchiveAttractionRecordRepo::AddTemporaryRecord(Record newRecord) {
    // Lookups try the removed records first and would otherwise still return the old record.
    _removedRecords.erase(newRecord->SegmentRecord->Guid);
    for (auto& [sortType, set] : _attractionRecords) set.AddRecordWithSorting(newRecord);
    ChangeCount(1);
}

void VillageEditModeArchiveAttractionRecordRepo::TryRemoveRecord(SegmentGuid segmentGuid) {
    for (auto& [sortType, set] : _attractionRecords) {
        // Each order has loaded its own pages, so some sets may lack the record; the first one
        // found is kept for lookups.
        if (const Record removed = set.Remove(segmentGuid)) _removedRecords.try_emplace(segmentGuid, removed);
    }
    ChangeCount(-1);
}

void VillageEditModeArchiveAttractionRecordRepo::ChangeCount(int change) {
    // With 12 below and two taken out, the difference is -2 and listeners get 10.
    _temporaryAttractionCount += change;
    OnChangedArchivedAttractionCount(TotalArchivedAttractionCount());
}

Network::IArchivedAttractionRepo::Record VillageEditModeArchiveAttractionRecordRepo::Find(
    SegmentGuid segmentGuid) const {
    for (const auto& [sortType, set] : _attractionRecords) {
        const auto found = std::ranges::find(set.Records(), segmentGuid,
                                             [](const Record& record) { return record->SegmentRecord->Guid; });
        if (found != set.Records().end()) return *found;
    }
    return nullptr;
}

Network::IArchivedAttractionRepo::Record VillageEditModeArchiveAttractionRecordRepo::GetArchivedAttractionRecord(
    SegmentGuid segmentGuid) const {
    if (const auto removed = _removedRecords.find(segmentGuid); removed != _removedRecords.end()) {
        return removed->second;
    }
    if (Record stored = Find(segmentGuid)) return stored;
    throw KeyNotFoundException("Not in the storage: " + segmentGuid.ToString());
}

Network::IArchivedAttractionRepo::Record
VillageEditModeArchiveAttractionRecordRepo::GetArchivedAttractionRecordAndRemove(SegmentGuid segmentGuid) {
    // Throws for an unknown guid before anything has changed.
    const Record record = GetArchivedAttractionRecord(segmentGuid);
    TryRemoveRecord(segmentGuid);
    return record;
}

}
