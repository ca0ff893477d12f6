/*
 * Loads the player's stored attractions page by page, with a separate set for each sort order. A
 * request continues behind the last record its set has received, and AddPage turns the answer into
 * records that the sets share through _cachedRecords. The first page that is not full proves that
 * one set is complete, whereupon CompleteAll copies it to all others and ends the paging. Local
 * additions and removals go to every set, so that the orders agree in between.
 */
#include "Network/World/ArchivedAttractionRepo.h"

#include "Data/Tables/Buildings/BuildingTables.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Records/Wire/Segments.h"
#include "Network/World/VillageManagementApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace {

// The latest comes first. Equal times are decided by the guid, so that two different records never
// count as equal and the order stays the same with each sorting.
bool IsNewer(const ArchivedAttractionRecord& a, const ArchivedAttractionRecord& b) {
    const auto &first = a.ArchivedAttractionInfo, &second = b.ArchivedAttractionInfo;
    if (first.ArchivedTime != second.ArchivedTime) return first.ArchivedTime > second.ArchivedTime;
    return first.SegmentGuid < second.SegmentGuid;
}

bool HasEarlierName(const ArchivedAttractionRecord& a, const ArchivedAttractionRecord& b) {
    const int order = a.ArchivedAttractionInfo.AttractionName.compare(b.ArchivedAttractionInfo.AttractionName);
    // Equal names fall back to the newest first, and through it to the guid.
    return order != 0 ? order < 0 : IsNewer(a, b);
}

bool IsLarger(const ArchivedAttractionRecord& a, const ArchivedAttractionRecord& b) {
    const int first = a.ArchivedAttractionInfo.Size, second = b.ArchivedAttractionInfo.Size;
    return first != second ? first > second : IsNewer(a, b);
}

IArchivedAttractionRepo::Record Find(const ArchivedAttractionRecordSet& set, SegmentGuid guid) {
    const auto found = std::ranges::find_if(
        set.Records(), [&](const auto& record) { return record->ArchivedAttractionInfo.SegmentGuid == guid; });
    // Null means that this set lacks the record, though another sort order may have it.
    return found == set.Records().end() ? nullptr : *found;
}

}

// The row count is capped here and not at the request, because a page shorter than
// _requestRowCount is taken for the last one. If the cap applied only to the call, a full page
// would look like the end.
ArchivedAttractionRepo::ArchivedAttractionRepo(IVillageManagementApi& api, const VillageRecord& village,
                                               const AttractionBuildingTable& attractionBuildingTable,
                                               Named<int, "AttractionStorageRequestRowCount"> requestRowCount)
    : _api(api),
      _village(village),
      _attractionBuildingTable(attractionBuildingTable),
      _requestRowCount(std::min(*requestRowCount, LargestPage)) {
    _sets.emplace(AttractionStorageSortType::ArchivedTimeMilliSec, IsNewer);
    _sets.emplace(AttractionStorageSortType::AttractionName, HasEarlierName);
    _sets.emplace(AttractionStorageSortType::SegmentSize, IsLarger);
}

Task<> ArchivedAttractionRepo::GetTotalArchivedAttractionCountAsync() {
    const auto answer = co_await _api.GetNumberOfArchivedAttractionsAsync();
    _totalCount = answer->numberofarchivedattractions();
}

Task<> ArchivedAttractionRepo::GetTotalArchivedAttractionCountIndirectAsync() {
    const auto answer = co_await _api.GetNumberOfArchivedAttractionsIndirectAsync();
    // After a failure the count known so far stays.
    if (answer.Success()) _totalCount = answer.TryGetResponse()->numberofarchivedattractions();
}

Task<IArchivedAttractionRepo::Page> ArchivedAttractionRepo::RequestAdditionalRecordsAsync(
    AttractionStorageSortType sortType) {
    ArchivedAttractionRecordSet& set = _sets.at(sortType);
    // A complete set answers with an empty page and does not ask the server.
    if (!set.PossibleExistMoreRecord) co_return Page();
    const auto answer = co_await _api.GetArchivedSegmentListAsync(sortType, set.LastReceivedRecord, _requestRowCount);
    const auto added = AddPage(set, *answer);
    // If 20 rows were asked for and 13 came, there are no more. A full page proves nothing, so a
    // total of exactly 20 takes one more request, which comes back empty.
    if (answer->archivedsegmentlist_size() < _requestRowCount) CompleteAll(set.Records());
    co_return Page{added, set.PossibleExistMoreRecord};
}

std::vector<IArchivedAttractionRepo::Record> ArchivedAttractionRepo::AddPage(
    ArchivedAttractionRecordSet& set, const Protocol::ProtoGetArchivedSegmentListRes& answer) {
    std::vector<Record> added;
    Record lastKnown;
    for (const auto& entry : answer.archivedsegmentlist()) {
        const SegmentGuid guid = GetGuid(entry.segmentinfo());
        // Already in this set, perhaps from AddLocalRecord, so it is not reported as added a
        // second time.
        if (const Record known = Find(set, guid)) {
            lastKnown = known;
            continue;
        }
        // A reference into the cache: a record made below is stored there too, and one that
        // another sort order has loaded is used again instead of being built twice.
        Record& record = _cachedRecords[guid];
        if (!record) {
            const UChunk2 size = _attractionBuildingTable[GetBuildingKey(entry.segmentinfo())].Size();
            record = std::make_shared<ArchivedAttractionRecord>(
                ArchivedAttractionInfo(entry.attractioninfo(), size.Area()),
                std::make_shared<SegmentRecord>(entry.segmentinfo(), _village.ChunkMin()));
        }
        added.push_back(record);
        set.Add(record);
        // Follows the order of the answer and not that of the set, so the next page begins after
        // the last new row.
        set.LastReceivedRecord = record;
    }
    // What the player has just stored can fill a whole page. The next one begins behind it.
    if (added.empty() && lastKnown) set.LastReceivedRecord = lastKnown;
    set.SortByComparison();
    return added;
}

// Takes the list by value, because the loop also replaces the set it came from.
void ArchivedAttractionRepo::CompleteAll(std::vector<Record> records) {
    for (auto& [sortType, set] : _sets) {
        set.Replace(records);
        set.PossibleExistMoreRecord = false;
        set.SortByComparison();
    }
    // The list is complete now, so its size is the total.
    _totalCount = static_cast<int>(records.size());
    // No set will ask for another page, so there is nothing left to share through the cache.
    _cachedRecords.clear();
}

void ArchivedAttractionRepo::AddLocalRecord(Record record) {
    // The cache is left out. Should a later page bring this segment, Find meets it in the set.
    for (auto& [sortType, set] : _sets) set.AddRecordWithSorting(record);
}

void ArchivedAttractionRepo::Remove(SegmentGuid guid) {
    for (auto& [sortType, set] : _sets) set.Remove(guid);
    // Otherwise a later page with the same segment would bring the removed record back from the
    // cache.
    _cachedRecords.erase(guid);
}

}
