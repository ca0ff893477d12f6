/*
 * Builds play map records from server messages, orders them for display and keeps them in a set by
 * GUID. Initialize replaces the contents of the set but carries known record objects over, so
 * pointers handed out earlier show the new data. Single settings are looked up by key in a short
 * list, and numbers are parsed from their text on each call.
 */
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"

#include "Base/Collections/Lists.h"
#include "Data/Texts/RichTextHelper.h"
#include "Engine/Core/Text.h"
#include "Protocol/Entities/Common.pb.h"
#include "Protocol/Entities/MultiMode.pb.h"

namespace Nimb::Model {

PlayMapInfoRecord::PlayMapInfoRecord(const Protocol::ProtoMultiModePlayMapInfo& info)
    : PlayMapGuid(Base::PlayMapGuid::Parse(info.playmapguid())),
      ImageUrl(info.imageurl()),
      MapName(RichTextHelper::AsWritten(info.mapname())),
      // As its author has typed it, for he may go on.
      Description(info.description()),
      LikeCount(info.likecount()),
      OwnerMid(info.ownermid()),
      Status(static_cast<PlayMapStatus>(info.status())),
      PlayCount(info.playcount()),
      MapSize{info.areachunksize().width(), info.areachunksize().length()},
      CreatedTime(info.createunixtimemillisec()) {
    if (info.has_publishedunixtimemillisec()) PublishedTime = UtcTime(info.publishedunixtimemillisec());
    for (const auto& setting : info.generalsettings()) {
        Settings.push_back({PlaySettingKey(setting.settingkey()), setting.value()});
    }
    // Without this entry GetPlayerCount would return 0 for a map that comes without the setting;
    // so it returns 10.
    if (GetSettingValue(PlaySettingKeys::PlayerCount).empty()) Settings.push_back({PlaySettingKeys::PlayerCount, "10"});
}

void PlayMapInfoRecord::Update(const PlayMapInfoRecord& newer) {
    // The assignment overwrites the whole record, so what must survive is saved first. IsLocal is
    // among it because a record made from a message has it at false.
    const PlayMapInfoRecord before = *this;
    *this = newer;
    PlayMapGuid = before.PlayMapGuid;
    OwnerMid = before.OwnerMid;
    IsLocal = before.IsLocal;
}

std::string PlayMapInfoRecord::GetSettingValue(PlaySettingKey key) const {
    const auto* setting = TryGet(Settings, [&](const PlayMapSettingPacked& other) { return other.SettingKey == key; });
    return setting ? setting->Value : std::string();
}

int PlayMapInfoRecord::GetSettingValueToInt(PlaySettingKey key) const {
    return ParseInt(GetSettingValue(key)).value_or(0);
}

// A map in the making precedes any other, however old it is. Among the others, an empty
// PublishedTime counts as less than any time, so maps without one come last.
bool PlayMapInfoRecordComparer::operator()(const PlayMapInfoRecord& x, const PlayMapInfoRecord& y) const {
    const bool isCreatingX = x.Status == PlayMapStatus::Creating, isCreatingY = y.Status == PlayMapStatus::Creating;
    if (isCreatingX != isCreatingY) return isCreatingX;
    return isCreatingX ? x.CreatedTime > y.CreatedTime : x.PublishedTime > y.PublishedTime;
}

void PlayMapInfoRecordSet::Initialize(const ProtoList<Protocol::ProtoMultiModePlayMapInfo>& infos, int ownedSlotCount) {
    // Emptying the set first drops maps that the server no longer lists, and lets Add take known
    // GUIDs again without throwing.
    const auto before = std::exchange(_dict, {});
    for (const auto& info : infos) {
        auto record = std::make_shared<PlayMapInfoRecord>(info);
        // Screens hold the records that were there before.
        if (before.ContainsKey(record->PlayMapGuid)) {
            const auto& known = before.At(record->PlayMapGuid);
            // The old object takes the new values and goes back into the set. Storing the new
            // object instead would leave holders of the old one with data that no longer changes.
            known->Update(*record);
            record = known;
        }
        Add(std::move(record));
    }
    OwnedSlotCount = ownedSlotCount;
    IsInitialized = true;
}

void PlayMapInfoRecordSet::Add(std::shared_ptr<PlayMapInfoRecord> record) {
    // The GUID is copied before the call, since the order in which arguments are evaluated is not
    // fixed and the pointer might be moved from first.
    const Base::PlayMapGuid guid = record->PlayMapGuid;
    _dict.Add(guid, std::move(record));
}

std::vector<std::shared_ptr<PlayMapInfoRecord>> PlayMapInfoRecordSet::List() const {
    std::vector<std::shared_ptr<PlayMapInfoRecord>> records;
    for (const auto& [guid, record] : _dict) records.push_back(record);
    return records;
}

}
