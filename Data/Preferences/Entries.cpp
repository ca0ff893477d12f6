#include "Data/Preferences/Entries.h"

#include "Engine/Core/Text.h"

namespace Nimb::Data {

namespace {

// The part behind the last separator cannot hold another one; the part before it can.
std::pair<std::string, std::string> SplitAtLast(const std::string& text, char separator) {
    const std::size_t place = text.rfind(separator);
    if (place == std::string::npos) throw FormatException("Not a pair of keys: " + text);
    return {text.substr(0, place), text.substr(place + 1)};
}

}

BuildingVillageBuffKey KeyForm<BuildingVillageBuffKey>::Load(const std::string& text) {
    const auto [building, buff] = SplitAtLast(text, ',');
    const auto number = ParseInt(buff);
    if (!number) throw FormatException("Not a village buff: " + text);
    return {BuildingKey(building), VillageBuffKey(*number)};
}

std::string KeyForm<CostumeShopTab>::Store(const CostumeShopTab& tab) {
    return tab.Store.Text() + "/" + EnumName(tab.Category);
}

CostumeShopTab KeyForm<CostumeShopTab>::Load(const std::string& text) {
    const auto [store, category] = SplitAtLast(text, '/');
    return {ItemStoreKey(store), KeyForm<CostumeCategoryType>::Load(category)};
}

void BuildingRedDotStateEntry::Describe(Record<BuildingRedDotStateEntry>& record) {
    KeyEntry::Describe(record);
    record.Field("FlagType", &BuildingRedDotStateEntry::FlagType);
}

void PlayMapLikeEntry::Describe(Record<PlayMapLikeEntry>& record) {
    KeyEntry::Describe(record);
    record.Field("IsLike", &PlayMapLikeEntry::IsLike);
}

void SpecialBlockMachineDailySeenEntry::Describe(Record<SpecialBlockMachineDailySeenEntry>& record) {
    KeyEntry::Describe(record);
    record.Field("SeenGameDate", &SpecialBlockMachineDailySeenEntry::SeenGameDate);
}

void CashShopInterruptionDailySeenEntry::Describe(Record<CashShopInterruptionDailySeenEntry>& record) {
    KeyEntry::Describe(record);
    record.Field("SeenPackageCount", &CashShopInterruptionDailySeenEntry::SeenPackageCount);
    record.Field("LastSeenDate", &CashShopInterruptionDailySeenEntry::LastSeenDate);
}

void NewAchievementEntry::Describe(Record<NewAchievementEntry>& record) {
    KeyEntry::Describe(record);
    record.Field("LastCheckedDate", &NewAchievementEntry::LastCheckedDate);
}

void BlockFavoriteEntry::Describe(Record<BlockFavoriteEntry>& record) {
    record.Field("Index", &BlockFavoriteEntry::Index);
    record.Field("Key", &BlockFavoriteEntry::Key);
}

void AttractionAutoSaveEntry::Describe(Record<AttractionAutoSaveEntry>& record) {
    KeyEntry::Describe(record);
    record.Field("Structure", &AttractionAutoSaveEntry::Bytes);
}

void PlayMapAutoSaveEntry::Describe(Record<PlayMapAutoSaveEntry>& record) {
    KeyEntry::Describe(record);
    record.Field("Bytes", &PlayMapAutoSaveEntry::Bytes);
}

void PushNotificationEntry::Describe(Record<PushNotificationEntry>& record) {
    record.Field("NotificationId", &PushNotificationEntry::NotificationId);
    record.Field("NotificationTypeInt", &PushNotificationEntry::NotificationTypeInt);
    record.Field("FireTimeRaw", &PushNotificationEntry::FireTimeRaw);
    record.Field("ReserveTimeRaw", &PushNotificationEntry::ReserveTimeRaw);
}

void ForceQuittedContentsInfoLogEntry::Describe(Record<ForceQuittedContentsInfoLogEntry>& record) {
    KeyEntry::Describe(record);
    record.Field("Guid", &ForceQuittedContentsInfoLogEntry::Guid);
    record.Field("OptionalArgument", &ForceQuittedContentsInfoLogEntry::OptionalArgument);
}

}
