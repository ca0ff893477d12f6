/*
 * Checks the shop from two sides. The CashShop tests send purchases straight to the server and
 * move its clock with Wait, to see when a limit ends; Buy returns the error, so that a purchase
 * and its outcome fit in one line. The Agreement tests buy through the client code of the game and
 * compare its records and rewards with the answers and the tables. Offer swaps the table of groups
 * and starts the server again, so it comes before the purchases of a test.
 */
#include <fstream>

#include "Base/Records/ItemCurrencies.h"
#include "Data/Tables/Shops/CashShopTabTable.h"
#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Engine/Core/ResourceFiles.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"
#include "Network/Player/CashShopApi.h"
#include "Saves.pb.h"
#include "Server/Tests/Agreement.h"

namespace Nimb::Server {

using namespace Protocol;

// The clock stands at the beginning of a Friday.
class CashShop : public ServerTest {
protected:
    // The member below is made before this body runs, so each test begins with a player who has
    // entered.
    CashShop() { player.Enter(); }

    // The error, or nothing.
    std::string Buy(const std::string& package) {
        ProtoBuyMerchandiseByCurrencyReq request;
        request.set_key(package);
        player.Call(Rpcs::BuyMerchandiseByCurrency, request);
        return player.Error;
    }
    // Strings all currencies together as text, so that a change in any of them makes two purses
    // differ. Entering again fetches the present state from the server.
    std::string Purse() {
        std::string text;
        const ProtoEnterWorld2Res world = player.Enter();
        for (const auto& currency : world.currencyinfos()) text += currency.ShortDebugString();
        return text;
    }

    // In place of the usual groups.
    void Offer(const char* groups) {
        // The change is made in a copy within the folder of the test, so the sample that other
        // tests use stays as it is.
        const std::filesystem::path world = folder / "World";
        std::filesystem::copy(FindResource("SampleWorld"), world, std::filesystem::copy_options::recursive);
        // Opening the file empties it. The temporary stream is closed at the end of this
        // statement, before the new server reads the table.
        std::ofstream(world / "CashShop/MerchandiseGroup.json") << groups;
        // The player goes on talking to the same ports, so they are read while the old server
        // still exists. It has to be gone before the new one is made, because make_unique alone
        // would build the second while the first still holds them.
        const int http = server->HttpPort(), game = server->GamePort();
        server.reset();
        server = std::make_unique<LocalServer>(ServerOptions{http, game, folder, world, PlayerCheck::Tokens, 3,
                                                             PlayerStart::Village, [this] { return now; }});
    }

    TestPlayer player = NewPlayer();
};

constexpr const char *soldOut = "SVR_ERROR_53802_EXCEED_PURCHASABLE_COUNT",
                     *tooEarly = "SVR_ERROR_53818_NOT_BUY_ALL_PREV_STEP_PACKAGE",
                     *notOpen = "SVR_ERROR_53804_NOT_IN_ACTIVATED_TERM_NOW";

TEST_F(CashShop, SellsAnewEachDayAndEachMonday) {
    EXPECT_EQ("", Buy("DailyGift"));
    EXPECT_EQ("", Buy("Tracks"));
    // This is the last second of Friday. One second more and it is Saturday.
    Wait(Seconds::_1Day - Seconds(1));
    EXPECT_EQ(soldOut, Buy("DailyGift"));
    Wait(Seconds(1));
    EXPECT_EQ("", Buy("DailyGift"));
    // From the beginning of Saturday this leads to the last second of Sunday, and the next second
    // is Monday.
    Wait(Seconds::_1Day * 2 - Seconds(1));
    EXPECT_EQ(soldOut, Buy("Tracks"));
    Wait(Seconds(1));
    EXPECT_EQ("", Buy("Tracks"));
}

TEST_F(CashShop, GivesOnePresentWhileTheClockSwings) {
    Wait(Seconds::_1Day - Seconds(1));
    int presents = 0;
    // The clock begins one second before midnight and stands on Friday, Saturday, Friday,
    // Saturday, Friday. The first two tries get a present. If it were enough that the day differs
    // from that of the last purchase, there would be five.
    for (const int step : {0, 2, -2, 2, -2}) {
        Wait(Seconds(step));
        presents += Buy("DailyGift").empty();
    }
    EXPECT_EQ(2, presents) << "One for each of the two days.";
}

TEST_F(CashShop, SellsBlocksOnlyToThoseWhoLackSome) {
    const std::string mid = player.Enter().simpleuserinfo().mid();
    for (const auto& [owned, error] : {std::pair(0, ""), std::pair(4, ""), std::pair(5, soldOut)}) {
        ChangePlayer(mid, [&](Saves::Player& saved) {
            // Otherwise the purchase of the round before could be the reason for a refusal, and
            // not the blocks.
            saved.clear_packagepurchases();
            std::string flags(1024, 'x');
            for (const int block : {243, 244, 245, 246, 259}) {
                // Marks blocks from the front until enough are owned. With 4 these are 243 to 246,
                // and 259 is still lacking, so the package is sold; with 5 none is lacking.
                if (std::ranges::count(flags, 'o') < owned) flags[static_cast<std::size_t>(block)] = 'o';
            }
            saved.clear_unlockedblocks();
            saved.add_unlockedblocks()->set_flags(flags);
        });
        EXPECT_EQ(error, Buy("Roofs_blue")) << owned;
    }
}

TEST_F(CashShop, SellsAnewSomeHoursAfterTheLastPackageOfAGroup) {
    Offer(R"([{"GroupKey":"Works","PurchasableCountReset":{"Type":"Dynamic","PeriodHour":5},
"PackageKey":["Permit","Essence"]}])");
    EXPECT_EQ("", Buy("Permit"));
    EXPECT_EQ("", Buy("Essence"));
    EXPECT_EQ(soldOut, Buy("Permit"));
    // Counted from Essence, which completed the group.
    Wait(Seconds::_1Hour * 5);
    EXPECT_EQ("", Buy("Permit"));
    // Essence has not been bought a second time, so no new hours have begun and Permit stays sold
    // out.
    Wait(Seconds::_1Hour * 5);
    EXPECT_EQ(soldOut, Buy("Permit")) << "The hours begin with the last package.";
}

// It may end in the moment of the tap.
TEST_F(CashShop, TellsWhoIsNoMemberAnyMore) {
    Offer(R"([{"GroupKey":"Works","IsMembershipOnly":true,"PackageKey":["Permit"]}])");
    EXPECT_EQ("SVR_ERROR_53803_NOT_IN_AVAILABLE_TERM_NOW", Buy("Permit"));
}

TEST_F(CashShop, RefusesWithoutTakingAnything) {
    const std::string before = Purse();
    EXPECT_EQ(tooEarly, Buy("Wagons"));
    // This group is closed until it has been activated, as in EndsOffersInTime.
    EXPECT_EQ(notOpen, Buy("FirstFair"));
    EXPECT_NE("", Buy("AdCrystals")) << "The player has watched nothing.";
    EXPECT_NE("", Buy("Nothing"));
    EXPECT_EQ(before, Purse());
}

TEST_F(CashShop, EndsOffersInTime) {
    ProtoActivateMerchandisePackageReq offer;
    offer.set_groupkey("FirstFair");
    offer.set_activatedstarttimemillisec(now.GetValue());
    EXPECT_TRUE(player.Call(Rpcs::ActivateMerchandisePackage, offer).packagepurchaseinfo(0).isactivated());
    Wait(Seconds::_1Day);
    EXPECT_EQ(notOpen, Buy("FirstFair"));
    // A later start does not open the offer a second time.
    offer.set_activatedstarttimemillisec(now.GetValue());
    EXPECT_FALSE(player.Call(Rpcs::ActivateMerchandisePackage, offer).packagepurchaseinfo(0).isactivated());
}

TEST_F(CashShop, FillsBooksWithBlocks) {
    // With the blocks already there the book would be full at once, and Roofs_blue would be sold
    // out.
    ChangePlayer(player.Enter().simpleuserinfo().mid(), [](Saves::Player& saved) { saved.clear_unlockedblocks(); });
    ProtoGetBlockCollectingBookRewardReq reward;
    reward.set_groupkey(3);
    player.Call(Rpcs::GetBlockCollectingBookReward, reward);
    EXPECT_NE("", player.Error);
    Buy("Roofs_blue");
    EXPECT_TRUE(player.Call(Rpcs::GetBlockCollectingBookReward, reward).has_itemupdateresult());
}

TEST_F(CashShop, SellsAMembershipFourTimesAMonth) {
    ProtoBuyMembershipLiteReq request;
    request.set_membershiplitekey("Week");
    const auto buy = [&] { return player.Call(Rpcs::BuyMembershipLite, request).membershipliteinfo(); };
    // After the month with which players of a finished village begin.
    EXPECT_EQ(now.AddDays(37).GetValue(), buy().expiretimemillisec());
    // Each week is added to the end of the term and not to the present: 30 + 7 = 37 days, then 37
    // + 7 = 44.
    EXPECT_EQ(now.AddDays(44).GetValue(), buy().expiretimemillisec());
    // The third and the fourth still pass. The fifth is the one refused.
    buy();
    buy();
    buy();
    EXPECT_EQ(soldOut, player.Error);
    // No month is longer than 31 days, so this reaches the next one from any day, and the count
    // begins again.
    Wait(Seconds::_1Day * 31);
    EXPECT_EQ(1, buy().monthlybuycount());
}

TEST_F(Agreement, AboutTheCashShop) {
    auto& shop = game->Ask<Network::ICashShopApi>();
    EXPECT_EQ(6, game->Records().CashShopScriptRecord.CashShopTabInfoTable->Count());
    // Tracks has to come before Wagons, which is refused without it.
    for (const char* package : {"Tracks", "Wagons", "Roofs_blue", "Essence"}) {
        game->Do(shop.BuyMerchandiseByCurrencyAsync(MerchandiseKind::Package, MerchandiseKey(package), {}));
    }
    const auto& purchases = game->Records().CashShopPurchaseRecord;
    // This is a copy, so it still holds what the client noted after the purchase when the list is
    // fetched anew.
    const auto known = purchases.GetPackagePurchaseInfo(MerchandiseKey("Wagons"));
    EXPECT_EQ(1, known.RecentPurchaseCount);
    game->Do(shop.GetCashShopPurchaseInfoAsync());
    EXPECT_EQ(known, purchases.GetPackagePurchaseInfo(MerchandiseKey("Wagons")));
}

namespace {

// Players only see the sum of free and paid crystals.
std::string ListOnCard(const RewardGroup& rewards) {
    // Currencies are replaced by the type that represents them, where there is one; other keys
    // stay. Both sides of a comparison go through here, so free and paid crystals look the same.
    std::string list;
    for (const auto& [key, amount] : rewards.ConvertToDisplayRewardPairs()) {
        const auto currency = key.TryCast<ItemCurrencyType>();
        const ItemKey shown =
            currency ? ItemKey(ItemCurrencyTypeUtils::TryToRepresentativeType(*currency).value_or(*currency)) : key;
        list += RewardGroup(shown, amount).ToString();
    }
    return list;
}

}

// The card of a package shows what its row says.
TEST_F(Agreement, AboutWhatIsInEachPackage) {
    // Nobody can buy those that he has. Some are for members.
    Change([](Saves::Player& player) {
        player.clear_unlockedblocks();
        auto& membership = *player.mutable_payments()->add_memberships();
        membership.set_membershipkey("Friend");
        membership.set_benefitexpiretime(INT64_MAX);
    });
    auto& shop = game->Ask<Network::ICashShopApi>();
    const Model::RecordCollection& records = game->Records();
    const auto& catalogue = records.CashShopScriptRecord;
    const std::string watched(16, 'a');
    // Packages are bought in the order of their group, so a step comes after those that it
    // requires.
    for (const Data::MerchandiseGroupInfo& group : *catalogue.MerchandiseGroupTable) {
        // Such groups are closed until something activates them.
        if (group.ActivateTriggerCondition) continue;
        for (const MerchandiseKey& key : group.PackageKey) {
            const Data::MerchandisePackageInfo& package = (*catalogue.MerchandisePackageTable)[key];
            // Those for money are bought in another store.
            if (package.PriceType == Data::CashShopPriceType::Cash) continue;
            const RewardGroup promised = package.RewardItems.ToRewardGroup();
            // A package without a price in this currency counts as 0 here.
            const auto price = package.PriceItems.BlockPiece().value_or(BlockPiece());
            const BlockPiece before = records.Wallet.BlockPiece.Total();
            const auto answer =
                game->Do(shop.BuyMerchandiseByCurrencyAsync(MerchandiseKind::Package, key, watched)).TryGetResponse();
            const Model::ItemUpdateCommitResult received(answer->itemupdateresult(), {});
            EXPECT_EQ(ListOnCard(promised), ListOnCard(received.RewardGroup)) << key.Text();
            // A package can hold the currency that it costs. At a price of 100 with 30 inside, the
            // wallet must have 70 less.
            EXPECT_EQ(before - price + promised.TryGetBlockPiece().value_or(BlockPiece()),
                      records.Wallet.BlockPiece.Total())
                << key.Text();
        }
    }
}

}
