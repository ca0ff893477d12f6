#pragma once

#include <map>
#include <unordered_map>

#include "Engine/Core/Event.h"
#include "Engine/Core/Object.h"
#include "Features/VillageEdit/Fwd.h"
#include "Network/World/ArchivedAttractionRepo.h"

namespace Nimb::Game {

// The storage as the edit has it, with what went in or came out since it began. The player's own changes only when the
// edit is saved.
class VillageEditModeArchiveAttractionRecordRepo : public Object, public Network::IArchivedAttractionRepo {
public:
    using Interfaces = Types<IArchivedAttractionRepo>;

    // With the new count.
    Event<int> OnChangedArchivedAttractionCount;

    VillageEditModeArchiveAttractionRecordRepo(IArchivedAttractionRepo& attractionRepo, int attractionStorageMaxCount);

    int TotalArchivedAttractionCount() const override {
        return _attractionRepo.TotalArchivedAttractionCount() + _temporaryAttractionCount;
    }
    bool IsFullFilledStorage() const { return TotalArchivedAttractionCount() >= _attractionStorageMaxCount; }

    Task<Page> RequestAdditionalRecordsAsync(AttractionStorageSortType sortType) override;
    const std::vector<Record>& GetRecords(AttractionStorageSortType sortType) const override {
        return GetRecordSet(sortType).Records();
    }
    const ArchivedAttractionRecordSet& GetRecordSet(AttractionStorageSortType sortType) const override {
        return _attractionRecords.at(sortType);
    }
    bool IsPossibleExistMoreRecord(AttractionStorageSortType sortType) const override {
        return GetRecordSet(sortType).PossibleExistMoreRecord;
    }

    void AddTemporaryRecord(Record newRecord);
    void TryRemoveRecord(SegmentGuid segmentGuid);
    bool Contains(SegmentGuid segmentGuid) const { return Find(segmentGuid) != nullptr; }
    // Also of one that the edit has taken out. Both throw a KeyNotFoundException for any other.
    Record GetArchivedAttractionRecord(SegmentGuid segmentGuid) const;
    Record GetArchivedAttractionRecordAndRemove(SegmentGuid segmentGuid);

private:
    Record Find(SegmentGuid segmentGuid) const;
    void ChangeCount(int change);
    void CompleteAll(const std::vector<Record>& records);

    IArchivedAttractionRepo& _attractionRepo;
    const int _attractionStorageMaxCount;
    std::map<AttractionStorageSortType, ArchivedAttractionRecordSet> _attractionRecords;
    // What the edit has taken out. Later pages still have it.
    std::unordered_map<SegmentGuid, Record> _removedRecords;
    int _temporaryAttractionCount = 0;
};

}
