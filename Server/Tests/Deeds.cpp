/*
 * Checks what the server counts around the edges of time: events from the second they begin, and
 * daily limits that pass to the new day a minute before midnight. Each test sets the clock just
 * before such an edge, acts, and moves on with Wait. Results come from the save or from the
 * player's last error.
 */
#include "Server/Players/Deeds.h"

#include "Base/Types/TimeParsing.h"
#include "Saves.pb.h"
#include "Server/Tests/ServerTest.h"
#include "Services/CommunityService.pb.h"
#include "Services/UserService.pb.h"

namespace Nimb::Server {

using namespace Protocol;

class Counting : public ServerTest {
protected:
    // A mission without any progress is missing from the map instead of standing at 0.
    std::map<std::string, int> EventCounts() {
        std::map<std::string, int> counts;
        ChangePlayer(player.Enter().simpleuserinfo().mid(), [&](const Saves::Player& saved) {
            for (const auto& count : saved.liveops().eventcounts()) counts[count.mission()] = count.count();
        });
        return counts;
    }
    void Buy(const char* costume) {
        ProtoBuyItemFromStoreReq purchase;
        purchase.add_buyitemlist()->set_salekey(costume);
        purchase.mutable_buyitemlist(0)->set_amount(1);
        player.Call(Rpcs::BuyItemFromStore, purchase);
        EXPECT_EQ("", player.Error);
    }
    std::string DrawForNothing(ProtoGachaPayKind kind = GACHA_PAY_KIND_FREE) {
        ProtoGachaPickUpSpecialBlockReq draw;
        draw.set_blockmachinekey("Lucky");
        draw.set_paykind(kind);
        draw.set_adcontextid("seen once");
        player.Call(Rpcs::GachaPickUpSpecialBlock, draw);
        return player.Error;
    }

    TestPlayer player = NewPlayer();
};

TEST_F(Counting, ForEventsBeginsWithThem) {
    now = ClockUtils::ParsePSTToUtcTime("2027-10-20-00") - Seconds(1);
    player.Enter();
    Buy("Costume2003");
    EXPECT_TRUE(EventCounts().empty());
    Wait(Seconds(1));
    Buy("Costume2004");
    ProtoLikeVillageReq like;
    like.set_targetmid("neighbor2");
    player.Call(Rpcs::LikeVillage, like);
    // The whole map must match, so a count from the second before the beginning would show.
    EXPECT_EQ((std::map<std::string, int>{{"Costumes2027.1", 1}, {"Costumes2027.2", 1}}), EventCounts());
}

// Midnight is a minute away, which some clients' clocks have passed.
TEST_F(Counting, DrawsForTheDayThatIsAboutToBegin) {
    // At 61 s before midnight the old day still counts, and at 60 s the new one does. At midnight
    // itself its draw is already gone.
    now = ClockUtils::ParsePSTToUtcTime("2027-05-02-00") - Seconds(61);
    player.Enter();
    EXPECT_EQ("", DrawForNothing());
    EXPECT_NE("", DrawForNothing());
    Wait(Seconds(1));
    EXPECT_EQ("", DrawForNothing());
    EXPECT_EQ("", DrawForNothing(GACHA_PAY_KIND_ADVERTISEMENT));
    Wait(Seconds(60));
    EXPECT_NE("", DrawForNothing()) << "That of the new day was used.";
}

TEST_F(Counting, TokensForTheDayThatIsAboutToBegin) {
    now = ClockUtils::ParsePSTToUtcTime("2027-05-02-00") - Seconds(61);
    player.Enter();
    const auto buyAll = [this] {
        ProtoBuyTimeCurrencyReq purchase;
        purchase.set_paykind(TIME_CURRENCY_PAY_KIND_ADVERTISEMENT);
        // Begins at -1 because the refused purchase that ends the loop is counted too: three that
        // succeed and one that fails give 3.
        int bought = -1;
        do {
            player.Call(Rpcs::BuyTimeCurrency, purchase);
            ++bought;
        } while (player.Error.empty());
        return bought;
    };
    EXPECT_EQ(3, buyAll());
    Wait(Seconds(1));
    EXPECT_EQ(3, buyAll());
    Wait(Seconds(60));
    EXPECT_EQ(0, buyAll());
}

}
