/*
 * Puts one finished record collection into the container and then binds its parts singly, so that
 * a class can ask for the one record it works with. The collection goes in first and is resolved
 * again, because everything bound after it has to come from the stored object and not from the
 * argument. The helpers then bind the members topic by topic. Last come records that are no part
 * of the collection; they are bound by type alone, with no object handed over.
 */
#include "Engine/Injection/Container.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Events/EventMissionMapRecord.h"
#include "Model/Records/RecordCollection.h"
#include "Model/Records/Shops/ItemStoreBuyCountRecord.h"
#include "Model/Records/Village/GiftRecords.h"

namespace Nimb::Model {

namespace {

// The fold over the comma binds from left to right, each record under its own static type. A new
// member of the collection can be asked for by itself only after it has been added to one of the
// lists below.
template <class... Records>
void BindAll(Container& container, Records&... records) {
    (container.BindSingle(records), ...);
}

void BindRecordsOfPlayer(Container& container, RecordCollection& records) {
    BindAll(container, records.User, records.MypoRecord, records.VeskMasterRewardRecord, records.CreatorRewardRecord,
            records.Wallet, records.TimeCurrencyRecord, records.SeasonCurrencyRecordSet, records.SpecialBlockInventory,
            records.MannequinBlockInventory, records.FunctionalItemInventory, records.CostumeItemInventory,
            records.ProfileCardBackgroundInventory, records.BadgeInventory, records.UserAbilityLevelRecord,
            records.MiscRecord, records.TutorialFlagRecord, records.ManagedFeatureRecord, records.PerkPipoRecordSet,
            records.PipoCollectionRecordSet, records.PipoFirstCollectRewardRecord);
    // The same user is bound a second time under its interface, since the line above binds it only
    // as its own type.
    container.BindSingle<INamedUser>(records.User);
}

void BindRecordsOfVillage(Container& container, RecordCollection& records) {
    // Some sets live inside the village record and not directly in the collection. They are bound
    // next to it, so nobody has to go through the village to reach them.
    VillageRecord& village = records.VillageRecord;
    BindAll(container, village, village.SegmentRecordSet, village.PipoMannequinRecordSet, village.SiteCleanRecordSet,
            village.SiteGroupUnlockRecord, records.ShopProductionRecord, records.CleanRobotRecordSet,
            records.VillageBuffRecord, records.VillageLikeCountRecord, records.HomeMissionCollectingRecordSet,
            records.PublishedBlueprintRecordSet, records.BlueprintItemRecordSet, records.TutorialBuildModeRecordSet,
            records.BlueprintBuildModeRecordSet, records.BlockUnlockInfoRecord, records.CreatorChallengeRecord,
            records.CustomMagazineCategoryListRecord);
}

void BindRecordsOfProgress(Container& container, RecordCollection& records) {
    BindAll(container, records.QuestRecordSet, records.AccumulatedCountRecordSet, records.CollectingBookRewardRecord,
            records.DailyMissionRecordSet, records.EventRecordSet, records.AchievementRecordSet,
            records.AccountAchievementRecordSet, records.VeskPassRecord);
}

void BindRecordsOfShops(Container& container, RecordCollection& records) {
    BindAll(container, records.CashShopScriptRecord, records.CashShopPurchaseRecord, records.MembershipRecord,
            records.LiteMembershipRecord, records.SpecialBlockGachaDailyLimitRecordSet,
            records.SpecialBlockTutorialGachaRecord);
}

void BindRecordsOfOthers(Container& container, RecordCollection& records) {
    BindAll(container, records.CityTourEntryRecordSet, records.CityRatingRecommendListRecord,
            records.ReceiveSpecialBlockGiftAvailableRecord, records.SocialLogRecordRepo, records.GiftLogRecordRepo,
            records.FollowingCountRecord, records.RepresentativeImageRecord, records.PlayMapInfoRecordSet,
            records.FriendInvitationRecord);
}

void BindDerivedRecords(Container& container) {
    // Computes how much the storage holds before anybody asks.
    container.BindSingle<UserAbilityRecord>().Eager();
    container.BindSingle<HappinessPointRecord>();
    container.BindSingle<EventMissionMapRecord>();
    // Bound under its interfaces as well as under its own type, unlike its neighbours.
    container.BindInterfacesAndSelfSingle<DisplayRecordValue>();
    container.BindSingle<ItemStoreBuyCountRecord>();
    container.BindSingle<SendSpecialBlockGiftAvailableRecord>();
}

}

RecordCollection& RecordCollectionInstaller::InstallBindings(Container& container, RecordCollection collection) {
    container.BindValue(std::move(collection));
    // From here on the parameter has been moved from. Only this reference may be used for the
    // members, and it is also what the caller gets back.
    auto& records = container.Resolve<RecordCollection>();
    // Mid is a general key type, so the id says whose it is. Whoever wants it has to ask with the
    // same id.
    container.BindSingle(records.User.Mid).WithId("PlayerMid");
    BindRecordsOfPlayer(container, records);
    BindRecordsOfVillage(container, records);
    BindRecordsOfProgress(container, records);
    BindRecordsOfShops(container, records);
    BindRecordsOfOthers(container, records);
    BindDerivedRecords(container);
    return records;
}

}
