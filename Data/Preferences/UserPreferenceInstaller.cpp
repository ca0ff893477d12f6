/*
 * Opens one account's preference collection and makes a registry for its tables, all as single
 * instances in the container. The collection has to come first, because the tables handed to the
 * registries belong to it. Four functions then bind the registries in groups, and nearly all of
 * them go through one helper that binds and resolves in the same step. A registry for a new table
 * therefore needs a line in one of the groups, or nothing here constructs it.
 */
#include "Data/Preferences/UserPreferenceInstaller.h"

#include <functional>

#include "Data/Preferences/AutoSaves.h"
#include "Data/Preferences/BlockFavoriteRegistry.h"
#include "Data/Preferences/ForceQuittedContentsInfoLogRegistry.h"
#include "Data/Preferences/LastSeenValues.h"
#include "Data/Preferences/Likes.h"
#include "Data/Preferences/MidRegistry.h"
#include "Data/Preferences/NewMarks.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Preferences/PushNotificationRegistry.h"
#include "Data/Preferences/QueuedMarks.h"
#include "Data/Preferences/SeenMarks.h"
#include "Engine/Injection/Container.h"

namespace Nimb::Data {

namespace {

// Made at once, so that a table that cannot be read shows at the login and not later in the game.
template <class Registry, class... Arguments>
void Bind(Container& container, Arguments&... arguments) {
    // The wrappers pass the caller's own tables and values on by reference, so this helper makes
    // no copy of them. Arguments& also keeps an ordinary temporary from being passed, as that
    // would not compile.
    container.BindSingle<Registry>().WithArguments(std::ref(arguments)...);
    container.Resolve<Registry>();
}

void BindNewMarks(Container& container, PreferenceCollection& account) {
    PrefBool& hasDots = account.IsUpdatedFirstBuildingDirtyState;
    // The only registry of this group that gets a flag beside its table. The flag comes from the
    // same collection and so belongs to the same account.
    Bind<BuildingRedDotStateRegistry>(container, account.BuildingRedDotStateTable, hasDots);
    Bind<NewBlueprintRegistry>(container, account.NewBlueprintTable);
    Bind<NewPublishedBlueprintRegistry>(container, account.NewPublishedBlueprintTable);
    Bind<BlockFirstUseRegistry>(container, account.BlockFirstUseTable);
    Bind<NewBlockRegistry>(container, account.NewBlockTable);
    Bind<NewInventoryBlockRegistry>(container, account.NewInventoryBlockTable);
    Bind<NewInventoryFunctionalItemRegistry>(container, account.NewInventoryFunctionalItemTable);
    Bind<PostcardRegistry>(container, account.PostcardTable);
    Bind<NewCostumeItemRegistry>(container, account.NewCostumeItemTable);
    Bind<NewProfileCardBackgroundItemRegistry>(container, account.NewProfileCardBackgroundItemTable);
    Bind<NewBadgeItemRegistry>(container, account.NewBadgeItemTable);
    // Bound through its interfaces as well as its own type, which the helper does not do. That is
    // why the resolve has to be written out after it, to have it made as early as the others.
    container.BindInterfacesAndSelfSingle<NewVillageBuffRegistry>().WithArguments(
        std::ref(account.NewVillageBuffTable));
    container.Resolve<NewVillageBuffRegistry>();
}

void BindSeenMarks(Container& container, PreferenceCollection& account) {
    Bind<MerchandiseRegistry>(container, account.MerchandiseTable);
    Bind<NewBlueprintPresetThemeRegistry>(container, account.NewBlueprintPresetThemeTable);
    Bind<NewBlueprintCategoryRegistry>(container, account.NewBlueprintCategoryTable);
    Bind<SpecialBlockMachineSeenRegistry>(container, account.SpecialBlockMachineSeenTable);
    Bind<PipoCollectionBookRegistry>(container, account.PipoCollectionBookTable);
    Bind<UpdateBlockGroupRegistry>(container, account.UpdateBlockGroupTable);
    Bind<BlueprintCategoryHeadTextTypeFirstEnterRegistry>(container,
                                                          account.BlueprintCategoryHeadTextTypeFirstEnterTable);
    Bind<CheckedEventKeyRegistry>(container, account.CheckedEventKeyTable);
    Bind<KickedGameModeKeyRegistry>(container, account.KickedGameModeKeyTable);
    Bind<SomeoneVillageOwnerMypoTalkRegistry>(container, account.SomeoneVillageOwnerMypoTalkTable);
    Bind<CheckedCostumeShopTabRegistry>(container, account.CheckedCostumeShopTabTable);
}

void BindLastSeenValues(Container& container, PreferenceCollection& account) {
    // Not the table of SpecialBlockMachineSeenRegistry above: the two registries have similar
    // names, but each has its own table.
    Bind<SpecialBlockMachineDailySeenRegistry>(container, account.SpecialBlockMachineDailyNewSeenTable);
    Bind<ShopTeamMasteryLevelRegistry>(container, account.ShopTeamMasteryLevelTable);
    Bind<LastCheckedPipoLevelInShopRegistry>(container, account.LastCheckedPipoLevelInShopTable);
    Bind<LastCheckedShopMasteryMaxLevelRegistry>(container, account.LastCheckedShopMasteryLevelTable);
    Bind<CashShopInterruptionDailySeenRegistry>(container, account.CashShopInterruptionDailySeenTable);
    Bind<NewAchievementRegistry>(container, account.NewAchievementTable);
}

void BindDeeds(Container& container, PreferenceCollection& account) {
    // The registry and the table have different names here, so this line is the place that ties
    // them together. The same goes for the follow registries below.
    Bind<BlueprintLikeRegistry>(container, account.SegmentLikeTable);
    Bind<BlueprintPurchaseRegistry>(container, account.BlueprintPurchaseTable);
    Bind<BlockFavoriteRegistry>(container, account.BlockFavoriteTable);
    Bind<FollowUserMidRegistry>(container, account.FollowUserTable);
    Bind<FollowerUserMidRegistry>(container, account.FollowerUserTable);
    PrefInt& lastId = account.LastLocalPushNotificationId;
    // The last id goes in together with the table, so this registry works on two entries of the
    // collection.
    Bind<PushNotificationRegistry>(container, account.PushNotificationTable, lastId);
    Bind<ForceQuittedContentsInfoLogRegistry>(container, account.ForceQuittedContentsLogTable);
    Bind<PlayMapLikeRegistry>(container, account.PlayMapLikeTable);
    Bind<AttractionAutoSaveRegistry>(container, account.AttractionAutoSaveTable);
    Bind<PlayMapAutoSaveRegistry>(container, account.PlayMapAutoSaveTable);
}

}

void UserPreferenceInstaller::InstallBindings(Container& container) {
    // The id must already be bound under "PlayerMid" at this point. The other overload does the
    // rest and does not look at that binding.
    InstallBindings(container, container.Resolve<Mid>("PlayerMid"));
}

void UserPreferenceInstaller::InstallBindings(Container& container, const Mid& mid) {
    container.BindSingle<PreferenceCollection>().WithArguments(mid);
    // Resolving constructs the collection, and every step below takes its tables or its database
    // from this reference.
    auto& account = container.Resolve<PreferenceCollection>();
    // Binds the database that the collection already holds, instead of letting the container
    // construct another one.
    container.BindInterfacesAndSelfSingle(account.PreferenceDatabase);
    container.Resolve<PreferenceDatabase>();
    // Nothing here catches an exception, so when one group throws, the groups after it are not
    // bound.
    BindNewMarks(container, account);
    BindSeenMarks(container, account);
    BindLastSeenValues(container, account);
    BindDeeds(container, account);
}

}
