#include "Saves.pb.h"
#include "Server/Tests/ServerTest.h"
#include "Services/UserService.pb.h"
#include "Services/WorldService.pb.h"

namespace Nimb::Server {

using namespace Protocol;

// Of a player whose clock was a year ahead, and is right again.
class MomentsAhead : public ServerTest {
protected:
    MomentsAhead() : player(NewPlayer()) {
        player.Enter();
        Wait(year);
    }
    void ComeBack() {
        Wait(-year);
        player.Enter();
    }
    bool TakesDailyGift() {
        player.Call(Rpcs::GetCashShopPurchaseInfo);
        ProtoBuyMerchandiseByCurrencyReq gift;
        gift.set_key("DailyGift");
        player.Call(Rpcs::BuyMerchandiseByCurrency, gift);
        return player.Error.empty();
    }
    bool CollectsFromFountain() {
        player.Call(Rpcs::CollectResidence);
        return player.Error.empty();
    }

    static constexpr Seconds year = Seconds::_1Day * 365;
    TestPlayer player;
};

TEST_F(MomentsAhead, AreNotWaitedFor) {
    EXPECT_TRUE(TakesDailyGift());
    EXPECT_TRUE(CollectsFromFountain());
    ComeBack();
    EXPECT_FALSE(TakesDailyGift()) << "No new day has begun.";
    EXPECT_FALSE(CollectsFromFountain());
    Wait(Seconds::_1Day);
    EXPECT_TRUE(TakesDailyGift());
    EXPECT_TRUE(CollectsFromFountain());
}

TEST_F(MomentsAhead, LeaveRobotsTheirWork) {
    int site = 2'000'000;
    ProtoStartWorkResourceSiteReq start;
    do start.set_siteindex(site++);
    while (player.Call(Rpcs::StartWorkResourceSite, start).cleanrobot().worktype() != SiteClean && site < 2'000'016);
    ASSERT_EQ("", player.Error);
    ProtoFinishWorkResourceSiteReq finish;
    finish.set_siteindex(start.siteindex());
    ComeBack();
    player.Call(Rpcs::FinishWorkResourceSite, finish);
    EXPECT_NE("", player.Error) << "It is still at work.";
    Wait(Seconds::_1Hour);
    player.Call(Rpcs::FinishWorkResourceSite, finish);
    EXPECT_EQ("", player.Error);
}

}
