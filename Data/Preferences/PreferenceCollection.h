/*
 * Ties together two stores for one account: single values, inherited from AccountPreferences, and
 * tables of records in a database file named after the Mid's text. The tables share the one
 * PreferenceDatabase member, so a transaction scope opened on it spans writes to several of them.
 * Registries take a reference to a table and keep their marks in it, so the collection has to
 * outlive them.
 */
#pragma once

#include <string>
#include <vector>

#include "Base/Records/QuestKeys.h"
#include "Data/Preferences/AccountPreferences.h"
#include "Data/Preferences/Entries.h"
#include "Data/Preferences/PrefTable.h"
#include "Engine/Core/Object.h"

namespace Nimb::Data {

// All that an account keeps on the device because the server does not.
class PreferenceCollection : public Object, public AccountPreferences {
public:
    // Throws a SqliteException when the account's database cannot be opened.
    explicit PreferenceCollection(const Mid& mid);

    // Those of any account, also of one that was never here.
    static std::vector<std::string> GetKeys(const Mid& mid) { return AccountPreferences(mid).Keys(); }
    // Leaves nothing of the account. It must not be in use.
    static void TryDelete(const Mid& mid);
    // Empties everything. The file stays.
    void TryDelete();

    // Quests come one after the other, so the last one tells of all before it.
    bool HasQuestActivated(const QuestKey& quest) const;
    // Whether it was not activated before.
    bool TryMarkIfNotActivated(const QuestKey& quest);

    // Has to stay above the tables: members are built in the order of declaration and destroyed in
    // reverse, so the database is open before the first table takes it and outlives the last. The
    // Data:: prefix is needed because the member bears the name of its type.
    Data::PreferenceDatabase PreferenceDatabase;
    PrefTable<BuildingRedDotStateEntry> BuildingRedDotStateTable{PreferenceDatabase};
    PrefTable<NewBlueprintEntryV2> NewBlueprintTable{PreferenceDatabase};
    PrefTable<NewPublishedBlueprintEntry> NewPublishedBlueprintTable{PreferenceDatabase};
    PrefTable<BlockFirstUseEntry> BlockFirstUseTable{PreferenceDatabase};
    PrefTable<BlueprintLikeEntryV2> SegmentLikeTable{PreferenceDatabase};
    // Its registry queues new and removed marks in memory, so the rows lag behind until the next
    // Flush.
    PrefTable<NewBlockEntry> NewBlockTable{PreferenceDatabase};
    PrefTable<NewInventoryBlockEntry> NewInventoryBlockTable{PreferenceDatabase};
    PrefTable<NewInventoryFunctionalItemEntryV2> NewInventoryFunctionalItemTable{PreferenceDatabase};
    PrefTable<BlueprintPurchaseEntryV2> BlueprintPurchaseTable{PreferenceDatabase};
    PrefTable<BlockFavoriteEntry> BlockFavoriteTable{PreferenceDatabase};
    PrefTable<FollowUserMidEntry> FollowUserTable{PreferenceDatabase};
    PrefTable<FollowerUserMidEntry> FollowerUserTable{PreferenceDatabase};
    PrefTable<MerchandiseEntry> MerchandiseTable{PreferenceDatabase};
    PrefTable<NewVillageBuffEntry> NewVillageBuffTable{PreferenceDatabase};
    PrefTable<BlueprintCategoryHeadTextTypeFirstEnterEntry> BlueprintCategoryHeadTextTypeFirstEnterTable{
        PreferenceDatabase};
    PrefTable<PostcardEntry> PostcardTable{PreferenceDatabase};
    // A row means that the theme is no longer new: its registry shows a dot while the theme is
    // unmarked and the player's level has reached the unlock level.
    PrefTable<NewBlueprintPresetThemeEntry> NewBlueprintPresetThemeTable{PreferenceDatabase};
    PrefTable<NewBlueprintCategoryEntry> NewBlueprintCategoryTable{PreferenceDatabase};
    PrefTable<SpecialBlockMachineDailySeenEntry> SpecialBlockMachineDailyNewSeenTable{PreferenceDatabase};
    // While this is empty, a SpecialBlockMachineSeenRegistry built on it starts with
    // NeedFirstSetting on; the table is asked once, at construction.
    PrefTable<SpecialBlockMachineSeenEntry> SpecialBlockMachineSeenTable{PreferenceDatabase};
    PrefTable<ShopTeamMasteryLevelEntry> ShopTeamMasteryLevelTable{PreferenceDatabase};
    PrefTable<LastCheckedPipoLevelInShopEntry> LastCheckedPipoLevelInShopTable{PreferenceDatabase};
    PrefTable<PipoCollectionBookEntry> PipoCollectionBookTable{PreferenceDatabase};
    PrefTable<LastCheckedShopMasteryMaxLevelEntry> LastCheckedShopMasteryLevelTable{PreferenceDatabase};
    PrefTable<UpdateBlockGroupEntry> UpdateBlockGroupTable{PreferenceDatabase};
    PrefTable<NewCostumeItemEntry> NewCostumeItemTable{PreferenceDatabase};
    PrefTable<CheckedEventKeyEntry> CheckedEventKeyTable{PreferenceDatabase};
    // The highest id here and a separate counter together give the next id: with a counter of 4
    // and a highest row of 6 after a crash, the next one is 7.
    PrefTable<PushNotificationEntry> PushNotificationTable{PreferenceDatabase};
    PrefTable<ForceQuittedContentsInfoLogEntry> ForceQuittedContentsLogTable{PreferenceDatabase};
    PrefTable<KickedGameModeKeyEntry> KickedGameModeKeyTable{PreferenceDatabase};
    PrefTable<AttractionAutoSaveEntry> AttractionAutoSaveTable{PreferenceDatabase};
    PrefTable<CashShopInterruptionDailySeenEntry> CashShopInterruptionDailySeenTable{PreferenceDatabase};
    PrefTable<SomeoneVillageOwnerMypoTalkEntry> SomeoneVillageOwnerMypoTalkTable{PreferenceDatabase};
    PrefTable<CheckedCostumeShopTabEntry> CheckedCostumeShopTabTable{PreferenceDatabase};
    PrefTable<NewAchievementEntry> NewAchievementTable{PreferenceDatabase};
    PrefTable<NewProfileCardBackgroundItemEntry> NewProfileCardBackgroundItemTable{PreferenceDatabase};
    PrefTable<NewBadgeItemEntry> NewBadgeItemTable{PreferenceDatabase};
    PrefTable<PlayMapLikeEntry> PlayMapLikeTable{PreferenceDatabase};
    PrefTable<PlayMapAutoSaveEntry> PlayMapAutoSaveTable{PreferenceDatabase};
};

}
