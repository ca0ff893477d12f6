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
    record.Field<&BuildingRedDotStateEntry::FlagType>();
}

void PlayMapLikeEntry::Describe(Record<PlayMapLikeEntry>& record) {
    KeyEntry::Describe(record);
    record.Field<&PlayMapLikeEntry::IsLike>();
}

void SpecialBlockMachineDailySeenEntry::Describe(Record<SpecialBlockMachineDailySeenEntry>& record) {
    KeyEntry::Describe(record);
    record.Field<&SpecialBlockMachineDailySeenEntry::SeenGameDate>();
}

void CashShopInterruptionDailySeenEntry::Describe(Record<CashShopInterruptionDailySeenEntry>& record) {
    KeyEntry::Describe(record);
    record.Field<&CashShopInterruptionDailySeenEntry::SeenPackageCount>();
    record.Field<&CashShopInterruptionDailySeenEntry::LastSeenDate>();
}

void NewAchievementEntry::Describe(Record<NewAchievementEntry>& record) {
    KeyEntry::Describe(record);
    record.Field<&NewAchievementEntry::LastCheckedDate>();
}

void BlockFavoriteEntry::Describe(Record<BlockFavoriteEntry>& record) {
    record.Field<&BlockFavoriteEntry::Index>();
    record.Field<&BlockFavoriteEntry::Key>();
}

void AttractionAutoSaveEntry::Describe(Record<AttractionAutoSaveEntry>& record) {
    KeyEntry::Describe(record);
    record.Field("Structure", &AttractionAutoSaveEntry::Bytes);
}

void PlayMapAutoSaveEntry::Describe(Record<PlayMapAutoSaveEntry>& record) {
    KeyEntry::Describe(record);
    record.Field<&PlayMapAutoSaveEntry::Bytes>();
}

void PushNotificationEntry::Describe(Record<PushNotificationEntry>& record) {
    record.Field<&PushNotificationEntry::NotificationId>();
    record.Field<&PushNotificationEntry::NotificationTypeInt>();
    record.Field<&PushNotificationEntry::FireTimeRaw>();
    record.Field<&PushNotificationEntry::ReserveTimeRaw>();
}

void ForceQuittedContentsInfoLogEntry::Describe(Record<ForceQuittedContentsInfoLogEntry>& record) {
    KeyEntry::Describe(record);
    record.Field<&ForceQuittedContentsInfoLogEntry::Guid>();
    record.Field<&ForceQuittedContentsInfoLogEntry::OptionalArgument>();
}

}
