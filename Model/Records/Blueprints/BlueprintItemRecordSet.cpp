/*
 * Keeps the player's blueprint items by guid and turns the names of presets into readable text.
 * Every record that comes in passes through UpdateName, and each change of the set raises
 * _version, so that a reader can compare it with the one it saw last.
 */
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"

#include "Data/Texts/TextRepo.h"
#include "Engine/Tasks/FrameTime.h"
#include "Protocol/Entities/Blueprint.pb.h"

namespace Nimb::Model {

std::string BlueprintItemRecordNameProvider::GetLocalized(const std::string& rawName) const {
    // Only names with a leading $ refer to a preset: "$12" looks up the preset with the key 12,
    // and "Home" stays as it is.
    if (!rawName.starts_with('$')) return rawName;
    return _textRepo[_blueprintPresetTable[BlueprintPresetKey(rawName.substr(1))].Name];
}

void BlueprintItemRecordSet::Refresh(const ProtoList<Protocol::ProtoBlueprintItem>& items,
                                     const ProtoList<Protocol::ProtoBlueprintSortingInfo>& sortingInfos) {
    // Points into sortingInfos, which outlives this map. Each item is matched by its blueprint
    // guid and needs an entry here.
    Dictionary<std::string, const Protocol::ProtoBlueprintSortingInfo*> sortingByGuid;
    for (const auto& sorting : sortingInfos) sortingByGuid.Add(sorting.blueprintguidbytes(), &sorting);
    Dictionary<BlueprintItemGuid, Record> records;
    for (const auto& item : items) {
        auto record = std::make_shared<BlueprintItemRecord>(item, *sortingByGuid.At(item.blueprintinfoguidbytes()));
        UpdateName(*record);
        records.Add(record->ItemGuid, record);
    }
    // Replaced only when all records are built, so an exception in the loop leaves the old ones in
    // place.
    _records = std::move(records);
    _lastRefreshTimeSec = Time::UnscaledNow();
    ++_version;
}

void BlueprintItemRecordSet::SetNameProvider(const BlueprintItemRecordNameProvider& provider) {
    // Only the address is kept, so the provider must outlive this set.
    _nameProvider = &provider;
    for (const Record& record : *this) UpdateName(*record);
    ++_version;
}

void BlueprintItemRecordSet::UpdateName(BlueprintItemRecord& record) const {
    // The text overwrites the raw name. Without a provider the raw name stays until
    // SetNameProvider goes over the records.
    if (_nameProvider) record.Name = _nameProvider->GetLocalized(record.Name);
}

void BlueprintItemRecordSet::Add(Record record) { Add(std::vector<Record>{std::move(record)}); }

void BlueprintItemRecordSet::Add(std::vector<Record> records) {
    for (Record& record : records) {
        UpdateName(*record);
        // Copied first, because the record is moved from in the next call.
        const BlueprintItemGuid guid = record->ItemGuid;
        _records.Add(guid, std::move(record));
    }
    ++_version;
}

void BlueprintItemRecordSet::Remove(BlueprintItemGuid guid) {
    _records.Remove(guid);
    ++_version;
}

}
