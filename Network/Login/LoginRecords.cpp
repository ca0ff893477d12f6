/*
 * Turns the answers of a finished login into the player's records, the island title and the
 * session token. CreateLoginResult is the way in; it leaves the records to CreateRecords, which
 * reads the kept answer of one request after another and builds a record from it. EnterWorld feeds
 * many of them, and the one answer about inventories is split by kind through Find. The code sends
 * nothing and waits for nothing, so the requests have to be done before it runs: apart from the
 * two that go through CreateOrEmpty, the answers are dereferenced without a test for null.
 */
#include "Network/Login/LoginRecords.h"

#include <limits>

#include "Model/Records/Wire/Users.h"
#include "Network/Login/LoginRequests.h"
#include "Protocol/Services/CommunityService.pb.h"
#include "Protocol/Services/UserService.pb.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace {

// Empty when the server leaves it out.
const Protocol::ProtoInventoryInfo& Find(const Protocol::ProtoGetInventoryRes2& answer,
                                         Protocol::ProtoInventoryKind kind) {
    // A plain search from the front: the first inventory of the kind wins, should the answer hold
    // two of them. The result refers into the answer, so it lives no longer than that.
    for (const auto& inventory : answer.inventories()) {
        if (inventory.kind() == kind) return inventory;
    }
    // The default instance of a protobuf message lives as long as the program, so this reference
    // stays valid, which one to a local message would not.
    return Protocol::ProtoInventoryInfo::default_instance();
}

// Nothing is told after an expected error.
template <class Record, class TResponse>
Record CreateOrEmpty(LoginRequests::Request<TResponse> request) {
    // Result() is null after an error that the request expects, and the record is then
    // default-constructed. Use this for a request with expected errors; CashShopScript and
    // CityRating are those that have them.
    return request->Result() ? Record(*request->Result()) : Record();
}

TutorialFlagRecord CreateTutorialFlags(const google::protobuf::RepeatedField<std::uint64_t>& flags) {
    // The span points straight into the repeated field, whose numbers lie in one block; it is
    // valid while the answer is. Protobuf counts in int, hence the cast.
    return TutorialFlagRecord(std::span(flags.data(), static_cast<std::size_t>(flags.size())));
}

// The build info decides when the server sends it. Without it the record gets just a yes or no: a
// creator grade of "" gives false, any other text gives true.
CreatorChallengeRecord CreateChallenge(const Protocol::ProtoEnterWorld2Res& entered) {
    if (entered.has_creatorchallengebuildinfo()) return CreatorChallengeRecord(entered.creatorchallengebuildinfo());
    return CreatorChallengeRecord::Create(!entered.simpleuserinfo().creatorgrade().empty());
}

// Needs AddThoseOfPlayer to have been called and its three requests to be done too: their pointers
// are null before that, and the summary is read right at the start.
RecordCollection CreateRecords(const LoginRequests& requests) {
    const auto& entered = *requests.EnterWorld->Result();
    const auto& inventories = *requests.Inventories->Result();
    const auto& summary = *requests.SocialLogSummary->Result();
    const auto& productions = *requests.ShopProductions->Result();
    const Mid mid = GetMid(entered.simpleuserinfo());
    // Designated initializers have to follow the order in which RecordCollection declares its
    // fields, so a new record goes in at its declared place. Some records draw on two answers: the
    // blueprint build modes take their help skip count and the server's time, in milliseconds,
    // from EnterWorld. The village is given world id 0, and the functional items get the largest
    // int as their second argument.
    return {
        .User = UserRecord(entered.simpleuserinfo()),
        .MypoRecord = {GetAppearance(requests.Mypo->Result()->usermypo())},
        .VeskMasterRewardRecord = {VeskMasterExp(entered.veskmasteraccumulatedexp()),
                                   requests.VeskMasterReward->Result()->rewardachieveindex()},
        .CreatorRewardRecord = {CreatorExp(entered.lastrewardedcreatorexpkey())},
        .Wallet = WalletRecord(entered.currencyinfos()),
        .TimeCurrencyRecord = TimeCurrencyRecord(entered.timecurrencyinfos()),
        .SpecialBlockInventory = SpecialBlockInventory(Find(inventories, Protocol::SPECIAL_BLOCK)),
        .MannequinBlockInventory = MannequinBlockInventory(Find(inventories, Protocol::MANNEQUIN_BLOCK)),
        .FunctionalItemInventory =
            FunctionalItemInventory(Find(inventories, Protocol::FUNCTIONAL), std::numeric_limits<int>::max()),
        .PublishedBlueprintRecordSet =
            PublishedBlueprintRecordSet(requests.PublishedBlueprints->Result()->saleblueprintlist()),
        .BlueprintItemRecordSet = BlueprintItemRecordSet(requests.BlueprintItems->Result()->blueprintitems(),
                                                         requests.BlueprintItems->Result()->blueprintsortinginfolist()),
        .CostumeItemInventory = CostumeItemInventory(Find(inventories, Protocol::COSTUME)),
        .UserAbilityLevelRecord = UserAbilityLevelRecord(requests.Abilities->Result()->abilities()),
        .QuestRecordSet = QuestRecordSet(entered.questinfo()),
        .VillageRecord = VillageRecord(entered.villagedetailinfo(), WorldId(0)),
        .ShopProductionRecord =
            ShopProductionRecord(productions.segmentproductioninfolist(), productions.segmentslotpipoinfolist(), mid),
        .PerkPipoRecordSet = PerkPipoRecordSet(mid, *requests.PerkPipos->Result()),
        .TutorialBuildModeRecordSet =
            TutorialBuildModeRecordSet(requests.BuildTutorials->Result()->blockedittutorialinfos()),
        .BlueprintBuildModeRecordSet =
            BlueprintBuildModeRecordSet(*requests.BlueprintBuilds->Result(), entered.blueprintbuildmodehelpskipcount(),
                                        UtcTime(entered.serverunixtimemillisec())),
        .AccumulatedCountRecordSet = AccumulatedCountRecordSet(*requests.AccumulatedCounts->Result()),
        .BlockUnlockInfoRecord = BlockUnlockInfoRecord(requests.BlockUnlocks->Result()->blockunlockinfolist()),
        .MiscRecord = MiscRecord(requests.Misc->Result()->miscinfos()),
        .CleanRobotRecordSet = CleanRobotRecordSet(entered.cleanrobots()),
        .VillageBuffRecord = VillageBuffRecord(entered.villagebuffs()),
        .CashShopScriptRecord = CreateOrEmpty<CashShopScriptRecord>(requests.CashShopScript),
        .CashShopPurchaseRecord = CashShopPurchaseRecord(*requests.CashShopPurchases->Result()),
        .TutorialFlagRecord = CreateTutorialFlags(requests.TutorialFlags->Result()->flags()),
        .CollectingBookRewardRecord = CollectingBookRewardRecord(*requests.CollectingBookRewards->Result()),
        .CreatorChallengeRecord = CreateChallenge(entered),
        .SpecialBlockGachaDailyLimitRecordSet = SpecialBlockGachaDailyLimitRecordSet(*requests.BlockGacha->Result()),
        .PipoCollectionRecordSet = PipoCollectionRecordSet(*requests.PipoCollections->Result()),
        .PipoFirstCollectRewardRecord = PipoFirstCollectRewardRecord(*requests.PipoFirstRewards->Result()),
        .SpecialBlockTutorialGachaRecord = SpecialBlockTutorialGachaRecord(*requests.TutorialBlockGacha->Result()),
        .VeskPassRecord = VeskPassRecord(*requests.VeskPass->Result()),
        .DailyMissionRecordSet = DailyMissionRecordSet(*requests.DailyMissions->Result()),
        .MembershipRecord = MembershipRecord(*requests.Memberships->Result()),
        .HomeMissionCollectingRecordSet = HomeMissionCollectingRecordSet(*requests.HomeMissions->Result()),
        .ManagedFeatureRecord = ManagedFeatureRecord(requests.ManagedFeatures->Result()->managedfeaturelist()),
        .CityRatingRecommendListRecord = CreateOrEmpty<CityRatingRecommendListRecord>(requests.CityRating),
        .EventRecordSet = EventRecordSet(*requests.Events->Result()),
        .FollowingCountRecord = {summary.sendfollowcount()},
        .RepresentativeImageRecord = RepresentativeImageRecord(*requests.RepresentativeImages->Result()),
        .SeasonCurrencyRecordSet = SeasonCurrencyRecordSet(*requests.SeasonCurrencies->Result()),
        .LiteMembershipRecord = LiteMembershipRecord(*requests.LiteMemberships->Result()),
        .ProfileCardBackgroundInventory =
            ProfileCardBackgroundInventory(Find(inventories, Protocol::MYPO_PROFILE_BACKGROUND)),
        .BadgeInventory = BadgeInventory(Find(inventories, Protocol::ACHIEVEMENT_BADGE)),
        .AccountAchievementRecordSet = AccountAchievementRecordSet(*requests.AccountAchievements->Result()),
        .VillageLikeCountRecord = {summary.totalvillagelikecount()},
        .FriendInvitationRecord = FriendInvitationRecord(*requests.FriendInvitation->Result()),
    };
}

}

LoginResult CreateLoginResult(const LoginRequests& requests) {
    const auto& entered = *requests.EnterWorld->Result();
    return {CreateRecords(requests), IslandTitle(entered.islandinfo().title()), entered.sessiontoken()};
}

}
