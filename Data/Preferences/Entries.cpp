/*
 * Defines how compound keys become text and which columns the entries have. Store and Load of a
 * key form must mirror each other, since a row is found again by the text of its key. The Describe
 * methods list columns in order, and EntryTable takes the first column as the primary key, so the
 * key is described before the values.
 */
#include "Data/Preferences/Entries.h"

#include "Engine/Core/Text.h"

namespace Nimb::Data {

namespace {

// The part behind the last separator cannot hold another one; the part before it can.
std::pair<std::string, std::string> SplitAtLast(const std::string& text, char separator) {
    // Searching from the end lets the first part hold separators: "a,b,7" gives "a,b" and "7".
    const std::size_t place = text.rfind(separator);
    if (place == std::string::npos) throw FormatException("Not a pair of keys: " + text);
    return {text.substr(0, place), text.substr(place + 1)};
}

}

// Text without a comma or without a number behind it throws a FormatException, so a bad row is not
// taken for a real key.
BuildingVillageBuffKey KeyForm<BuildingVillageBuffKey>::Load(const std::string& text) {
    const auto [building, buff] = SplitAtLast(text, ',');
    const auto number = ParseInt(buff);
    if (!number) throw FormatException("Not a village buff: " + text);
    return {BuildingKey(building), VillageBuffKey(*number)};
}

std::string KeyForm<CostumeShopTab>::Store(const CostumeShopTab& tab) {
    // The category is stored by name, so reordering the enum leaves stored keys readable, while
    // renaming a category does not.
    return tab.Store.Text() + "/" + EnumName(tab.Category);
}

CostumeShopTab KeyForm<CostumeShopTab>::Load(const std::string& text) {
    const auto [store, category] = SplitAtLast(text, '/');
    return {ItemStoreKey(store), KeyForm<CostumeCategoryType>::Load(category)};
}

void BuildingRedDotStateEntry::Describe(Record<BuildingRedDotStateEntry>& record) {
    KeyEntry::Describe(record);
    record.Fields<&BuildingRedDotStateEntry::FlagType>();
}

void PlayMapLikeEntry::Describe(Record<PlayMapLikeEntry>& record) {
    KeyEntry::Describe(record);
    record.Fields<&PlayMapLikeEntry::IsLike>();
}

void SpecialBlockMachineDailySeenEntry::Describe(Record<SpecialBlockMachineDailySeenEntry>& record) {
    KeyEntry::Describe(record);
    record.Fields<&SpecialBlockMachineDailySeenEntry::SeenGameDate>();
}

void CashShopInterruptionDailySeenEntry::Describe(Record<CashShopInterruptionDailySeenEntry>& record) {
    using Self = CashShopInterruptionDailySeenEntry;
    KeyEntry::Describe(record);
    record.Fields<&Self::SeenPackageCount, &Self::LastSeenDate>();
}

void NewAchievementEntry::Describe(Record<NewAchievementEntry>& record) {
    KeyEntry::Describe(record);
    record.Fields<&NewAchievementEntry::LastCheckedDate>();
}

// Has no KeyEntry part: Index comes first and so becomes the primary key, which lets one block
// stand in several slots.
void BlockFavoriteEntry::Describe(Record<BlockFavoriteEntry>& record) {
    using Self = BlockFavoriteEntry;
    record.Fields<&Self::Index, &Self::Key>();
}

void AttractionAutoSaveEntry::Describe(Record<AttractionAutoSaveEntry>& record) {
    KeyEntry::Describe(record);
    // The column is called "Structure" although the member is Bytes, so the name is given by hand.
    record.Field("Structure", &AttractionAutoSaveEntry::Bytes);
}

void PlayMapAutoSaveEntry::Describe(Record<PlayMapAutoSaveEntry>& record) {
    KeyEntry::Describe(record);
    record.Fields<&PlayMapAutoSaveEntry::Bytes>();
}

void PushNotificationEntry::Describe(Record<PushNotificationEntry>& record) {
    using Self = PushNotificationEntry;
    record.Fields<&Self::NotificationId, &Self::NotificationTypeInt, &Self::FireTimeRaw, &Self::ReserveTimeRaw>();
}

void ForceQuittedContentsInfoLogEntry::Describe(Record<ForceQuittedContentsInfoLogEntry>& record) {
    using Self = ForceQuittedContentsInfoLogEntry;
    KeyEntry::Describe(record);
    record.Fields<&Self::Guid, &Self::OptionalArgument>();
}

}
