#pragma once

#include <memory>
#include <ranges>
#include <string>
#include <vector>

#include "Engine/Core/Dictionary.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Wire/ProtoList.h"

namespace Nimb::Model {

// Blueprints that come with the game are named by "$" and the key of their preset.
class BlueprintItemRecordNameProvider {
public:
    BlueprintItemRecordNameProvider(const TextRepo& textRepo, const BlueprintPresetTable& blueprintPresetTable)
        : _textRepo(textRepo), _blueprintPresetTable(blueprintPresetTable) {}

    // Names that players gave stay as they are.
    std::string GetLocalized(const std::string& rawName) const;

private:
    const TextRepo& _textRepo;
    const BlueprintPresetTable& _blueprintPresetTable;
};

// The player's own copies of blueprints.
class BlueprintItemRecordSet {
public:
    using Record = std::shared_ptr<BlueprintItemRecord>;

    BlueprintItemRecordSet() = default;
    BlueprintItemRecordSet(const ProtoList<Protocol::ProtoBlueprintItem>& items,
                           const ProtoList<Protocol::ProtoBlueprintSortingInfo>& sortingInfos) {
        Refresh(items, sortingInfos);
    }

    // Replaces all. Throws a KeyNotFoundException when nothing is said of an item's blueprint.
    void Refresh(const ProtoList<Protocol::ProtoBlueprintItem>& items,
                 const ProtoList<Protocol::ProtoBlueprintSortingInfo>& sortingInfos);
    // Must outlive the set.
    void SetNameProvider(const BlueprintItemRecordNameProvider& provider);
    void UpdateName(BlueprintItemRecord& record) const;

    // Throw an ArgumentException for an item that is there already.
    void Add(Record record);
    void Add(std::vector<Record> records);
    void Remove(BlueprintItemGuid guid);

    int Count() const { return static_cast<int>(_records.Count()); }
    bool Has(BlueprintItemGuid guid) const { return _records.ContainsKey(guid); }
    // Throws a KeyNotFoundException when there is none.
    const Record& operator[](BlueprintItemGuid guid) const { return _records.At(guid); }
    auto begin() const { return std::views::values(_records).begin(); }
    auto end() const { return std::views::values(_records).end(); }

    // In unscaled time.
    double LastRefreshTimeSec() const { return _lastRefreshTimeSec; }
    // Tells views whether anything has changed.
    std::uint64_t Version() const { return _version; }

private:
    Dictionary<BlueprintItemGuid, Record> _records;
    const BlueprintItemRecordNameProvider* _nameProvider = nullptr;
    double _lastRefreshTimeSec = 0;
    std::uint64_t _version = 0;
};

}
