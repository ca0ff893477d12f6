#pragma once

#include <map>
#include <unordered_map>

#include "Base/Types/BuildingType.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Caches.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

struct IArchivedAttractionRepo {
    using Record = std::shared_ptr<ArchivedAttractionRecord>;
    struct Page {
        // New in this order.
        std::vector<Record> Added;
        bool PossibleExistMoreRecord = false;
    };

    virtual ~IArchivedAttractionRepo() = default;
    // As last heard of the server.
    virtual int TotalArchivedAttractionCount() const = 0;
    virtual Task<Page> RequestAdditionalRecordsAsync(AttractionStorageSortType sortType) = 0;
    // In their order. All of these throw a std::out_of_range for an unknown one.
    virtual const std::vector<Record>& GetRecords(AttractionStorageSortType sortType) const = 0;
    virtual const ArchivedAttractionRecordSet& GetRecordSet(AttractionStorageSortType sortType) const = 0;
    virtual bool IsPossibleExistMoreRecord(AttractionStorageSortType sortType) const = 0;
};

// The player's storage of attractions, page by page in three orders at once. Whichever order comes to the end first
// completes the others.
class ArchivedAttractionRepo : public Object, public IArchivedAttractionRepo, public IArchivedAttractionCache {
public:
    using Interfaces = Types<IArchivedAttractionRepo, IArchivedAttractionCache>;
    static constexpr int LargestPage = 30;

    ArchivedAttractionRepo(IVillageManagementApi& api, const VillageRecord& village,
                           const AttractionBuildingTable& attractionBuildingTable,
                           Named<int, "AttractionStorageRequestRowCount"> requestRowCount);

    Task<> GetTotalArchivedAttractionCountAsync();
    // While the player does something else. Without an answer the last count stays.
    Task<> GetTotalArchivedAttractionCountIndirectAsync();
    int TotalArchivedAttractionCount() const override { return _totalCount; }
    Task<Page> RequestAdditionalRecordsAsync(AttractionStorageSortType sortType) override;
    const std::vector<Record>& GetRecords(AttractionStorageSortType sortType) const override {
        return GetRecordSet(sortType).Records();
    }
    const ArchivedAttractionRecordSet& GetRecordSet(AttractionStorageSortType sortType) const override {
        return _sets.at(sortType);
    }
    bool IsPossibleExistMoreRecord(AttractionStorageSortType sortType) const override {
        return GetRecordSet(sortType).PossibleExistMoreRecord;
    }

    void AddLocalRecord(Record record) override;
    void Remove(SegmentGuid guid) override;

private:
    std::vector<Record> AddPage(ArchivedAttractionRecordSet& set,
                                const Protocol::ProtoGetArchivedSegmentListRes& answer);
    void CompleteAll(std::vector<Record> records);

    IVillageManagementApi& _api;
    const VillageRecord& _village;
    const AttractionBuildingTable& _attractionBuildingTable;
    int _requestRowCount;
    int _totalCount = 0;
    std::map<AttractionStorageSortType, ArchivedAttractionRecordSet> _sets;
    // So that all orders share one record for each attraction.
    std::unordered_map<SegmentGuid, Record> _cachedRecords;
};

}
