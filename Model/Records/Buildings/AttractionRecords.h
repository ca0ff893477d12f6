#pragma once

#include <functional>
#include <memory>
#include <span>
#include <vector>

#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/Players/UserSummaries.h"

// What is asked of the server about attractions, once somebody looks at them.
namespace Nimb::Model {

struct StructureModelRecord {
    Base::StructureModel StructureModel;
    // In metres.
    float MaxHeight = 0;

    explicit StructureModelRecord(Base::StructureModel structure);
    int Count() const { return StructureModel.Count(); }
};

// Who made an attraction, and after which blueprint.
struct AttractionInfoRecord {
    std::optional<UserInfoRecord> OriginMaker;
    std::optional<BlueprintGuid> LinkedBlueprintGuid;
    std::optional<UtcTime> LastEditedTime;
    Data::BlueprintSource BlueprintSource = Data::BlueprintSource::Normal;
    bool NeedToShowFillSpecialBlockPanel = false;

    AttractionInfoRecord() = default;
    // Throws an ArgumentOutOfRangeException for a source that the game does not know.
    explicit AttractionInfoRecord(const Protocol::ProtoGetAttractionInfoRes& response);

    // Made by the makers of the game.
    bool IsHJWAttraction() const { return !OriginMaker && BlueprintSource > Data::BlueprintSource::Reward; }
    bool IsOriginMaker(Mid mid) const { return OriginMaker && OriginMaker->Mid() == mid; }
    void UpdateSimpleUserRecord(UserInfoRecord user) { OriginMaker = std::move(user); }
};

// Special blocks that are missing in an attraction. Others stand in for them, until the owner or a gift fills them.
struct AttractionAltBlockInfo {
    Base::BlockKey BlockKey;
    int InitialAltBlockAmount = 0;
    int FilledAmount = 0;
    int GiftAmount = 0;
    int TotalSpecialAndAltBlockAmount = 0;

    bool FillComplete() const { return FilledAmount >= TotalSpecialAndAltBlockAmount; }
    int MaxGiftSendAvailableAmount() const { return std::max(0, CountMissing()); }
    bool ReceiveComplete() const { return CountMissing() <= 0; }

private:
    int CountMissing() const { return TotalSpecialAndAltBlockAmount - FilledAmount - GiftAmount; }
};

class AttractionAltBlockRecord {
public:
    explicit AttractionAltBlockRecord(std::vector<AttractionAltBlockInfo> infos) : _infos(std::move(infos)) {}

    const std::vector<AttractionAltBlockInfo>& Infos() const { return _infos; }
    bool CanReceiveGift() const;
    bool CanSendGift() const;
    // Throws an InvalidOperationException for a block that the attraction does not have.
    AttractionAltBlockInfo& GetInfo(BlockKey key);

private:
    std::vector<AttractionAltBlockInfo> _infos;
};

struct ArchivedAttractionInfo {
    Base::SegmentGuid SegmentGuid;
    UtcTime ArchivedTime;
    std::string AttractionName;
    // How many chunks it covers.
    int Size = 0;

    ArchivedAttractionInfo() = default;
    ArchivedAttractionInfo(Base::SegmentGuid guid, UtcTime archivedTime, std::string name, int size)
        : SegmentGuid(guid), ArchivedTime(archivedTime), AttractionName(std::move(name)), Size(size) {}
    ArchivedAttractionInfo(const Protocol::ProtoArchivedAttractionInfo& info, int size);
};

// An attraction in the storage.
struct ArchivedAttractionRecord {
    Model::ArchivedAttractionInfo ArchivedAttractionInfo;
    std::shared_ptr<Model::SegmentRecord> SegmentRecord;
};

// What the server has told so far of the storage, in one of its orders.
class ArchivedAttractionRecordSet {
public:
    using Record = std::shared_ptr<ArchivedAttractionRecord>;
    // Whether the first one comes before the second.
    using Comparison = std::function<bool(const ArchivedAttractionRecord&, const ArchivedAttractionRecord&)>;

    bool PossibleExistMoreRecord = true;
    // Where the next page begins.
    Record LastReceivedRecord;

    explicit ArchivedAttractionRecordSet(Comparison comparison) : _comparison(std::move(comparison)) {}

    const std::vector<Record>& Records() const { return _records; }
    void Add(Record record) { _records.push_back(std::move(record)); }
    void AddRange(std::span<const Record> records) { _records.insert(_records.end(), records.begin(), records.end()); }
    void AddRecordWithSorting(Record record);
    void Replace(std::span<const Record> records) { _records.assign(records.begin(), records.end()); }
    void SortByComparison();
    // Null when there is none.
    Record Remove(SegmentGuid guid);

private:
    Comparison _comparison;
    std::vector<Record> _records;
};

// What an attraction was in the storage before it was placed.
struct PlacedArchivedAttractionRecord {
    std::shared_ptr<ArchivedAttractionRecord> AttractionRecord;
    // Whether the list of that order had it.
    Dictionary<AttractionStorageSortType, bool> WasExistsRecord;
};

}
