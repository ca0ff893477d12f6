/*
 * Sends a player's requests to the server while the test clock stands a year ahead, then turns it
 * back and checks that times saved in that future do no harm. The fixture enters the player and
 * moves the clock on, so a test body begins in the future. ComeBack turns the clock back and
 * enters him again, and the answers after it are what the tests judge. Three tests also write
 * straight into the save through ChangePlayer, to set up what requests alone would take long to
 * reach.
 */
#include "Saves.pb.h"
#include "Server/Tests/ServerTest.h"
#include "Services/UserService.pb.h"
#include "Services/WorldService.pb.h"

namespace Nimb::Server {

using namespace Protocol;

// Of a player whose clock was a year ahead, and is right again.
class MomentsAhead : public ServerTest {
protected:
    // He enters before the clock moves, so he already has a save from the present when the future
    // begins.
    MomentsAhead() : player(NewPlayer()) {
        player.Enter();
        Wait(year);
    }
    // Wait takes a negative span here. The second entry comes after the clock is right, so the
    // server meets the saved future moments at an entry, as it would with a real player.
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

// Counted from the first entry, both are taken on day 365. Back on day 0 they are refused, and on
// day 1 they must work again. A server that held to the saved moment would refuse them until day
// 366.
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

// Shops that have yet to begin produce nothing there, and a membership that has yet to begin is none.
TEST_F(MomentsAhead, AreNotToldToGames) {
    // Asks the server anew at each use, so the same lambda serves before and after the return. Its
    // plain return type makes the result a copy and not a reference into the answer.
    const auto shop = [&] {
        return player.Call(Rpcs::GetShopPipoSlotAndProductionInfoList).segmentproductioninfolist(0);
    };
    ProtoAllCollectProfitFromShopSegmentReq collect;
    collect.add_segmentguidbyteslist(shop().segmentguidbytes());
    player.Call(Rpcs::AllCollectProfitFromShopSegment, collect);
    // The clock is still ahead, so the membership runs from day 365 to day 395. After the return
    // its start is told as the present moment, while its end stays on day 395.
    const std::int64_t end = now.AddDays(30).GetValue();
    ChangePlayer(player.Mid(), [&](Saves::Player& saved) {
        ProtoGameSubscriptionInfo& membership = *saved.mutable_payments()->add_memberships();
        membership.set_starttime(now.GetValue());
        membership.set_benefitexpiretime(end);
    });
    ComeBack();
    EXPECT_EQ(now.GetValue(), shop().lastupdatetimemillisec());
    const ProtoGameSubscriptionInfo membership = player.Call(Rpcs::GetGameSubscriptionInfo).subscriptionlist(0);
    EXPECT_EQ(now.GetValue(), membership.starttime());
    EXPECT_EQ(end, membership.benefitexpiretime()) << "Until then, the store sells him no other.";
}

// It was paid for, and what it had brought by then comes once.
TEST_F(MomentsAhead, LeaveThePassOfTheSeason) {
    // The constructor has gone a year ahead, and the pass has to belong to the present season. So
    // the clock goes back first, and the loop below makes its own journeys.
    Wait(-year);
    const int season = player.Call(Rpcs::GetVeskPassInfo).veskpasskey();
    ChangePlayer(player.Mid(), [](Saves::Player& saved) {
        saved.mutable_veskpass()->set_veskpassexp(1950);
        saved.mutable_veskpass()->set_isactivatedveskpass(true);
    });
    const auto countLetters = [&] { return player.Call(Rpcs::GetMailList).mails_size(); };
    const int letters = countLetters();
    // The second turn shows that nothing is paid twice. Of 1950 points 200 are paid out and 1750
    // stay, and both turns must end with the same points and the same three letters.
    for (int turn = 0; turn < 2; ++turn) {
        Wait(year);
        player.Enter();
        EXPECT_NE(season, player.Call(Rpcs::GetVeskPassInfo).veskpasskey());
        ComeBack();
        const ProtoGetVeskPassInfoRes pass = player.Call(Rpcs::GetVeskPassInfo);
        EXPECT_EQ(season, pass.veskpasskey());
        EXPECT_TRUE(pass.isactivatedveskpass());
        EXPECT_EQ(1750, pass.veskpassexp()) << "Two hundred beyond the last level are paid.";
        EXPECT_EQ(letters + 3, countLetters()) << "Of both tracks, and of the first level a year later.";
    }
}

// Three months go into its badge.
TEST_F(MomentsAhead, LeaveTheBoardOfTheSeason) {
    Wait(-year);
    player.Call(Rpcs::GetSeasonAchievementInfo);
    ChangePlayer(player.Mid(), [this](Saves::Player& saved) {
        ProtoSeasonAchievementInfo& board = *saved.mutable_liveops()->mutable_board();
        board.set_achievementpoint(1400);
        // Rewards are taken up to 600 while the points stand at 1400. The step at 1000 is
        // therefore still owed, and one letter brings it in the first turn. The second turn must
        // add none.
        board.set_lastrewardedpointkey(600);
        ProtoSeasonAchievementProgressInfo& visits = *board.add_progresslist();
        visits.set_achievementmemberkey("GetTrack1");
        visits.set_completecount(7);
        visits.set_lastupdatetime(now.GetValue());
    });
    const auto countLetters = [&] { return player.Call(Rpcs::GetMailList).mails_size(); };
    const int letters = countLetters();
    for (int turn = 0; turn < 2; ++turn) {
        Wait(year);
        player.Enter();
        EXPECT_EQ(0, player.Call(Rpcs::GetSeasonAchievementInfo).achievementpoint());
        ComeBack();
        const auto board = player.Call(Rpcs::GetSeasonAchievementInfo);
        EXPECT_EQ(1400, board.achievementpoint());
        EXPECT_EQ(1000, board.lastrewardedpointkey()) << "It came by mail.";
        EXPECT_EQ(letters + 1, countLetters());
        // An assertion, because the next line reads the first entry, which has to exist.
        ASSERT_EQ(1, board.progresslist_size());
        EXPECT_EQ(7, board.progresslist(0).completecount());
    }
}

TEST_F(MomentsAhead, LeaveRobotsTheirWork) {
    ProtoFinishWorkResourceSiteReq finish;
    // The robot is sent while the clock is ahead, so its work begins in the future. Back in the
    // present it must be neither finished at once nor busy for another year: an hour is enough.
    finish.set_siteindex(SendRobotOf(player));
    ComeBack();
    player.Call(Rpcs::FinishWorkResourceSite, finish);
    EXPECT_NE("", player.Error) << "It is still at work.";
    Wait(Seconds::_1Hour);
    player.Call(Rpcs::FinishWorkResourceSite, finish);
    EXPECT_EQ("", player.Error);
}

}
