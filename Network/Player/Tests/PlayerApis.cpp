/*
 * Runs the player APIs against prepared answers and failures from ApiTest, then checks what was
 * sent, how often, and which commands the result holds. Answer or Fail must come before the call
 * it is meant for, and Sent and calls are read after it. The calls counter runs on through a test,
 * so later expectations build on earlier requests unless it is reset. NamesOf joins the command
 * names in order with a space after each, so the expected strings end in a space and also pin the
 * order. Several tests prepare no answer and still expect a transaction.
 */
#include "Base/Time/ClockUtils.h"
#include "Model/Records/RecordCollection.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/StoreCommands.h"
#include "Network/Player/CashShopApi.h"
#include "Network/Player/CityTourApi.h"
#include "Network/Player/CreatorApi.h"
#include "Network/Player/DailyMissionApi.h"
#include "Network/Player/MypoApi.h"
#include "Network/Player/SimpleUserRecordRepo.h"
#include "Network/Player/SocialApi.h"
#include "Network/Player/StoreApis.h"
#include "Network/Player/UserApi.h"
#include "Network/Player/UserQueryApi.h"
#include "Network/Requests/Tests/ApiTest.h"
#include "Network/World/CellSimpleRepo.h"
#include "Protocol/Services/CommunityService.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

namespace Rpcs = Protocol::Rpcs;

class PlayerApis : public ApiTest {
protected:
    // Numbers the players from 0 in order, so a batch can be recognised by its first id:
    // Players(31) gives "0" to "30".
    static std::vector<Mid> Players(int count) {
        std::vector<Mid> mids;
        for (int i = 0; i < count; ++i) mids.emplace_back(std::to_string(i));
        return mids;
    }
};

TEST_F(PlayerApis, AskForManyPlayersInGroups) {
    SocialApi api(*sender);
    Protocol::ProtoGetProfileInfoListByTypeRes answer;
    answer.mutable_typed()->add_profilelist();
    Answer(Rpcs::GetProfileInfoListByType, answer);
    // 31 players need two requests, one of 30 and one of 1. The same prepared answer with one
    // profile serves both, so two profiles come back. The second request holds just the last
    // player, "30".
    const auto profiles = Await(api.GetProfileInfoListByTypeAsync(Players(31), Protocol::ProtoProfileType::D));
    EXPECT_EQ(2, profiles->typed().profilelist_size());
    EXPECT_EQ("30", Sent(Rpcs::GetProfileInfoListByType).targetmidlist(0));
    // Type A is refused even for a single player, where type D is accepted.
    EXPECT_THROW(Await(api.GetProfileInfoListByTypeAsync(Players(1), Protocol::ProtoProfileType::A)),
                 ArgumentOutOfRangeException);

    Fail(Rpcs::GetProfileInfoListByType, StatusCode::Unavailable);
    // The requests above were counted too, so the counter starts afresh here.
    calls = 0;
    // 61 players would take three requests, but the first failure ends the loop, so one call is
    // counted.
    EXPECT_TRUE(Await(api.GetProfileInfoListByTypeIndirectAsync(Players(61), Protocol::ProtoProfileType::D)).Failed());
    EXPECT_EQ(1, calls);
}

TEST_F(PlayerApis, SearchOnlyForWholeNames) {
    SocialApi api(*sender);
    // The accepted form is a name, a # and six digits. These have no number, five digits, seven
    // digits, a long name with a correct number, and nothing at all. Each gives an empty result
    // without a request.
    for (const char* text : {"Bo", "Bo#12345", "Bo#1234567", "Bobobobobobobobobobob#123456", ""}) {
        EXPECT_EQ(0, Await(api.SearchUserInSocialPanelAsync(text))->userinfos_size());
        EXPECT_EQ(0, calls) << text;
    }
    Await(api.SearchUserInSocialPanelAsync("Bo#123456"));
    EXPECT_EQ(1, calls);
}

TEST_F(PlayerApis, KnowPlayersForAWhile) {
    UserQueryApi api(*sender);
    RecordCollection records{.User = UserRecord()};
    records.User.Mid = Mid("me");
    struct Cells : ICellSimpleRepo {
        void Clear() override {}
        const Protocol::CellSimple* TryGetCached(const GCell2&, Age) override { return nullptr; }
        Task<> GetAsync(std::vector<GCell2>) override { return {}; }
        Task<std::optional<Protocol::CellSimple>> GetAsync(GCell2) override { co_return std::nullopt; }
        void Invalidate(const GCell2&) override {}
    } cells;
    const auto repo =
        MakeOwned<SimpleUserRecordRepo>(api, clock, records.User, records.VillageRecord, records.MypoRecord, cells);
    using Age = ISimpleUserRecordRepo::Age;
    Protocol::ProtoGetUserInfoListRes answer;
    answer.add_simpleuserlist()->set_mid("other");
    Answer(Rpcs::GetUserInfoList, answer);
    // The first request fills the cache and the second is served from it. The player's own id is
    // answered from the records, even for JustFetched. That leaves one call for three questions.
    Await(repo->GetAsync(Mid("other"), Age::Any));
    EXPECT_EQ(Mid("other"), Await(repo->GetAsync(Mid("other"), Age::Any)).Mid());
    EXPECT_EQ(Mid("me"), Await(repo->GetAsync(Mid("me"), Age::JustFetched)).Mid());
    EXPECT_EQ(1, calls);
    // JustFetched goes past the cached entry and asks again, at the same clock time as before.
    Await(repo->GetAsync(Mid("other"), Age::JustFetched));
    EXPECT_EQ(2, calls);
    // An entry is still known at exactly 180 seconds and gone at 181, so the limit is inclusive.
    clock.Time = clock.Time + Seconds(180);
    EXPECT_TRUE(repo->TryGetCached(Mid("other")));
    clock.Time = clock.Time + Seconds(1);
    EXPECT_FALSE(repo->TryGetCached(Mid("other")));
}

TEST_F(PlayerApis, CountWhatOnlyTheClientSees) {
    UserApi api(*sender);
    using Target = Protocol::ProtoClientCheckMissionTargetType;
    const AccumulatedPropertySubKey category("12");
    // One target gives one command, in the order of the targets. The second and third differ only
    // in their event and sub key, which is enough to choose another command for a home mission.
    const auto result = Await(api.TriggerClientSideCheckConditionAsync({
        {Target::DailyMission, PlayEventType::LikeVillage, {}},
        {Target::HomeMission, PlayEventType::LikeVillage, {}},
        {Target::HomeMission, PlayEventType::Home_BuyBlueprintMagazineCategoryKey, category},
        {Target::EventMission, PlayEventType::LikeVillage, {}},
    }));
    EXPECT_EQ(
        "IncreaseCollectingDetailCommand IncreaseCollectingDetailCommand "
        "IncreaseCollectingBuyBlueprintMagazineCategoryCommand IncreaseEventCollectingCountCommand ",
        NamesOf(result.Transaction));
    EXPECT_EQ("LikeVillage", Sent(Rpcs::TriggerClientSideCheckMission).targetlist(0).conditionkey());
    // No case matches 9. The kind is copied into the request unchecked, and the exception comes
    // from building the commands.
    EXPECT_THROW(Await(api.TriggerClientSideCheckConditionAsync({{Target(9), PlayEventType::LikeVillage, {}}})),
                 ArgumentOutOfRangeException);
}

TEST_F(PlayerApis, TellWhyAPurchaseFailed) {
    CashShopApi api(*sender);
    // The text of the failure, not its status code, tells which purchase error it is. Here it
    // becomes the enumerator with value 16.
    Fail(Rpcs::BuyMerchandiseByCash, StatusCode::Internal, "SVR_ERROR_53823_ALREADY_CANCELED_RECEIPT");
    const auto failed = Await(api.BuyMerchandiseByCashAsync(MerchandiseKind::Package, MerchandiseKey("a"), {}));
    EXPECT_EQ(16, static_cast<int>(*failed.TryGetError()));
    EXPECT_FALSE(failed.TryGetTransaction());
    EXPECT_TRUE(Sent(Rpcs::BuyMerchandiseByCash).paymentinfo().has_isrestoration());

    Protocol::ProtoBuyMerchandiseByCashRes answer;
    // Touching the mutable field makes the empty message present, which is enough for the package
    // to count as purchased.
    answer.mutable_packagepurchaseinfo();
    Answer(Rpcs::BuyMerchandiseByCash, answer);
    const auto bought = Await(api.BuyMerchandiseByCashAsync(MerchandiseKind::Package, MerchandiseKey("a"), {}));
    EXPECT_TRUE(bought.Transaction.First<UpdatePackagePurchaseInfoCommand>()->HasPurchased);
}

TEST_F(PlayerApis, SellOnlyItemsThatTheServerBuys) {
    InventoryApi api(*sender);
    // A block is refused before anything is sent, while a functional item passes.
    EXPECT_THROW(Await(api.SellItemAsync(BlockKey(3), 1)), ArgumentOutOfRangeException);
    EXPECT_EQ(0, calls);
    EXPECT_EQ("UpdateFunctionalItemAmountCommand ",
              NamesOf(Await(api.SellItemAsync(FunctionalItemKey(3), 1)).Transaction));
}

TEST_F(PlayerApis, CountTheBoxesOfATour) {
    CityTourApi api(*sender);
    Protocol::ProtoReceiveCityTourRewardRes answer;
    // The last element of the inner list, "2", is the amount expected below.
    answer.set_decidedrewardsjsonstr(R"({"Rewards":[[["","FunctionalItem","5","2"]]]})");
    Answer(Rpcs::ReceiveCityTourReward, answer);
    const auto result = Await(api.ReceiveCityTourRewardAsync(CityTourRewardTier::Silver));
    EXPECT_EQ(Protocol::ProtoReceiveCityTourRewardReq::CITY_TOUR_REWARD_TIER_SILVER,
              Sent(Rpcs::ReceiveCityTourReward).tier());
    EXPECT_EQ(2, result.Transaction.First<IncreaseEventCollectingGetFunctionalItemCommand>()->Amount);
    // Without rewards in the answer just the command for the reward itself is left.
    Answer(Rpcs::ReceiveCityTourReward, {});
    EXPECT_EQ("ReceiveRewardCommand ",
              NamesOf(Await(api.ReceiveCityTourRewardAsync(CityTourRewardTier::Gold)).Transaction));
}

TEST_F(PlayerApis, TakeOverADayBeforeItsRewards) {
    DailyMissionApi api(*sender);
    // The day's missions must be updated before the reward for completing them all, so the order
    // of the two names matters.
    EXPECT_EQ("UpdateDailyMissionInfosCommand ReceivedDailyMissionAllCompleteRewardCommand ",
              NamesOf(Await(api.GetDailyMissionInfoAsync()).Transaction));
}

TEST_F(PlayerApis, ChangeNothingThatAnAnswerLacks) {
    EXPECT_EQ("", NamesOf(Await(MypoApi(*sender).UpdateMypoAppearanceAsync({})).Transaction));
    EXPECT_EQ("", NamesOf(Await(CashShopApi(*sender).BuySubscriptionTrialAsync({})).Transaction));
    // Unlike the two calls above, this one adds its command even for an empty answer.
    EXPECT_EQ("UpdateCreatorLastRewardedExpCommand ",
              NamesOf(Await(CreatorApi(*sender).GetCreatorStudioSummaryAsync()).Transaction));
}

}
