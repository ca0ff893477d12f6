/*
 * Buys from the cash shop as a player would, card by card, and checks the purse, the screen and
 * what a new login brings back. The player begins with 20,000 pieces and 500 crystals, from which
 * the expected sums follow. Tests prepare special cases by editing the saved player, by faults
 * that the server plays on chosen calls, or by moving the clock. Edits to the save reach the game
 * only with the next Login, and some tests use just that gap between what the game and the server
 * know. Many end by checking that no popup, panel or purchase is left over.
 */
#include "Base/Time/Clock.h"
#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Engine/Records/Json.h"
#include "Features/Shop/CashShop/Purchases/CashShopPurchaseFlow.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupContainer.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Openers/BuildMode.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Game/Openers/Shops.h"
#include "Game/Rules/Collections/BlockUnlockedChecker.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Saves.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/ShopTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// By the cards of the shop. It is the beginning of a Friday.
class Shopping : public ShopTest {
protected:
    // In the popup of a card, whose price stands behind it as well.
    static void Buy(const char* card, const char* price) {
        // The price can be found on the card before the popup is there. Only a text inside a
        // PopupContainer belongs to the popup, so the wait keeps the touch below from coming too
        // early.
        Touch(card);
        // It comes with its picture.
        ASSERT_TRUE(StepUntil([=] {
            const UIText* text = Fingers::Find(price);
            return text && text->GetComponentInParent<Framework::PopupContainer>();
        })) << card;
        Touch(price);
    }
    // Until the player is back in the shop.
    static void SeeRewards() {
        // One popup is closed in each round, and Escape is struck only while there is one, since
        // it would otherwise close the shop itself. The end is the purchase flow's own word,
        // because further rewards may follow the first.
        ASSERT_TRUE(StepUntil([] {
            if (Services().Resolve<Framework::PopupStack>().Count() > 0) SyntheticInput::Strike(Key::Escape);
            Rest();
            return !Services().Resolve<CashShopPurchaseFlow>().IsPurchasing();
        }));
    }
    // Makes the package look bought count times at the present moment of the test's clock, so that
    // limits by day or week apply. The package must already stand in the player's list, as the
    // search result is used unchecked. The login brings the change into the game.
    void SellOut(const char* package, int count) {
        ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [=, this](Saves::Player& player) {
            auto& purchases = *player.mutable_packagepurchases();
            auto& sold = *std::ranges::find(purchases, package, &Protocol::ProtoPackagePurchaseInfo::key);
            sold.set_recentpurchasecount(count);
            sold.set_lastpurchasetimemillisec(now.GetValue());
        });
        Login();
    }
    static void ExpectRest() {
        // The outcome of the wait is dropped on purpose: the line below asks again and names what
        // is left when it fails.
        StepUntil([] { return FindLeftovers(Services()).empty(); });
        EXPECT_EQ("", FindLeftovers(Services()));
    }
    // The village has a panel of its own at the bottom of the stack, so the shop is the second.
    static bool IsShopOpen() { return Services().Resolve<Framework::PanelStack>().Count() > 1; }
    static const Model::WalletRecord& Purse() { return Services().Resolve<Model::WalletRecord>(); }
    static bool IsUnlocked(BlockKey block) { return Services().Resolve<IBlockUnlockedChecker>().IsUnlocked(block); }
};

TEST_F(Shopping, BringsNewBlocks) {
    const BlockKey ridge(244);
    EXPECT_FALSE(IsUnlocked(ridge));
    Open(CashShopTabKey::HotDeal);
    Buy("Blue roofs", "800");
    // 20,000 - 800 = 19,200.
    ASSERT_TRUE(StepUntil([] { return Purse().BlockPiece.Total() == BlockPiece(19'200); }));
    // The block is free as soon as the purchase is booked, before the rewards have been looked at.
    EXPECT_TRUE(IsUnlocked(ridge));
    SeeRewards();
    EXPECT_TRUE(Fingers::Find("Bought"));
    SyntheticInput::Strike(Key::Escape);
    ExpectRest();
    // The new login shows that both the block and the payment were saved by the server.
    Login();
    EXPECT_TRUE(IsUnlocked(ridge));
    EXPECT_EQ(BlockPiece(19'200), Purse().BlockPiece.Total());
}

// Each step opens the next: Tracks, then Wagons, then Locomotive. The first two cost pieces,
// 20,000 - 400 - 600 = 19,000, and the third costs crystals, 500 - 60 = 440. Tracks bought again
// in the new week leaves 18,600.
TEST_F(Shopping, GoesStepByStepAndBeginsAnewOnMonday) {
    Open(CashShopTabKey::Recommend);
    Buy("Tracks", "400");
    SeeRewards();
    Buy("Wagons", "600");
    SeeRewards();
    Buy("Locomotive", "60");
    SeeRewards();
    EXPECT_EQ(CrystalAmount(440, 0).Total(), Purse().Crystal.Total());
    // From the beginning of Friday this leads to the last minute before Monday, when the finished
    // row still only promises new offers. The two minutes below cross the border.
    Pass(Seconds::_1Day * 3 - Seconds(60));
    Touch("Tracks");
    EXPECT_TRUE(Fingers::Find("New offers are on their way."));
    Pass(Seconds(120));
    Buy("Tracks", "400");
    EXPECT_TRUE(StepUntil([] { return Purse().BlockPiece.Total() == BlockPiece(18'600); }));
}

TEST_F(Shopping, GivesSomethingEachDay) {
    // The last minute of the first day, so that the 120 seconds at the end of each round lead into
    // the next day.
    Pass(Seconds::_1Day - Seconds(60));
    Open(CashShopTabKey::Recommend);
    for (int day = 1; day <= 2; ++day) {
        Touch("Free");
        // Each gift is 100 pieces: 20,100 on the first day and 20,200 on the second.
        EXPECT_TRUE(StepUntil([&] { return Purse().BlockPiece.Total() == BlockPiece(20'000 + 100 * day); }));
        SeeRewards();
        EXPECT_FALSE(Fingers::Find("Free"));
        // Would restart the game if it asked the server.
        Touch("Daily gift");
        EXPECT_TRUE(Fingers::Find("New offers are on their way."));
        Pass(Seconds(120));
    }
}

TEST_F(Shopping, SellsOnceForTwoTapsOnThePrice) {
    Open(CashShopTabKey::Currency);
    Touch("1,000 pieces");
    EXPECT_EQ(CrystalAmount(500, 0).Total(), Purse().Crystal.Total()) << "He only looks.";
    // The slow answer keeps the first purchase under way while the second tap falls.
    Post("/control/faults?path=BuyMerchandiseByCurrency&delay=500");
    for (int tap = 0; tap < 2; ++tap) {
        // Tap and a single frame, with no waiting in between, as an impatient finger would do it.
        Fingers::Tap("20");
        FrameLoop::Run(0.02f);
    }
    ASSERT_TRUE(StepUntil([] { return Purse().BlockPiece.Total() == BlockPiece(21'000); }));
    // Gives a second purchase time to show itself. One costs 20 crystals and leaves 480, two would
    // leave 460.
    Rest();
    EXPECT_EQ(CrystalAmount(480, 0).Total(), Purse().Crystal.Total());
}

TEST_F(Shopping, TellsWhatComesAsABonus) {
    // A reference to the game's own table pointer, so the assignment below exchanges the catalogue
    // for the whole game. The server's stays as it is, which does not matter because nothing is
    // bought.
    auto& packages = Services().Resolve<Model::CashShopScriptRecord>().MerchandisePackageTable;
    std::vector<Data::MerchandisePackageInfo> rows(packages->begin(), packages->end());
    // The free part of the crystals is what the card shows as a bonus, here 10 beside 100 paid
    // ones.
    std::ranges::find(rows, MerchandiseKey("Pieces1000"), &Data::MerchandisePackageInfo::Key)->RewardItems =
        Json::Read<RewardItems>(R"({"Currency": {"PaidCrystal": 100, "FreeCrystal": 10}})");
    // Before the shop opens, so that its cards are made from the new rows.
    packages = std::make_shared<const Data::MerchandisePackageTable>(rows);
    Open(CashShopTabKey::Currency);
    EXPECT_TRUE(Fingers::Find("+10"));
}

TEST_F(Shopping, EndsWhenTheServerKnowsBetter) {
    // The shop is opened before the save is changed and there is no login after it. So the game
    // still offers the card while the server already counts it as bought.
    Open(CashShopTabKey::HotDeal);
    ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [](Saves::Player& player) {
        auto& purchases = *player.mutable_packagepurchases();
        std::ranges::find(purchases, "Roofs_green", &Protocol::ProtoPackagePurchaseInfo::key)
            ->set_recentpurchasecount(1);
    });
    Buy("Green roofs", "800");
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("This did not work (53802)."); }));
    Touch("OK");
    // After the message the shop closes by itself, without an Escape from the test.
    ASSERT_TRUE(StepUntil([] { return !IsShopOpen(); }));
    ExpectRest();
    // The refused purchase has cost nothing.
    EXPECT_EQ(BlockPiece(20'000), Purse().BlockPiece.Total());
}

TEST_F(Shopping, IsPaidOnceOnABadLine) {
    Open(CashShopTabKey::HotDeal);
    // The server does its work but the answer does not arrive, so the game cannot know whether it
    // has paid.
    Post("/control/faults?path=BuyMerchandiseByCurrency&kind=lost");
    Buy("Blue roofs", "800");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find(lostAnswerQuestion); }));
    // Agreeing sends the purchase again. The server must recognise it: 19,200 pieces at the end
    // mean one payment, while two would leave 18,400.
    Touch("OK");
    ASSERT_TRUE(StepUntil([] { return Purse().BlockPiece.Total() < BlockPiece(20'000); }));
    // The player does not wait for his rewards.
    ASSERT_TRUE(StepUntil([] {
        // Taken before the key is struck, so the loop ends only in a round that had nothing left
        // to close and no purchase running.
        const bool isAway = IsShopOpen() || Services().Resolve<Framework::PopupStack>().Count() > 0;
        if (isAway) SyntheticInput::Strike(Key::Escape);
        Rest();
        return !isAway && !Services().Resolve<CashShopPurchaseFlow>().IsPurchasing();
    }));
    ExpectRest();
    Login();
    EXPECT_EQ(BlockPiece(19'200), Purse().BlockPiece.Total());
}

TEST_F(Shopping, LeadsToWhatThePlayerLacks) {
    ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [](Saves::Player& player) {
        // Total and free amount are set alike, so the purse holds 100 pieces, all of them free.
        // That is too little for the price of 800, and the other currencies stay untouched.
        for (auto& currency : *player.mutable_world()->mutable_currencyinfos()) {
            if (currency.currencytype() != Protocol::ProtoCurrencyType::BlockPiece) continue;
            currency.set_totalamount(100);
            currency.set_freeamount(100);
        }
    });
    Login();
    Open(CashShopTabKey::HotDeal);
    Buy("Blue roofs", "800");
    // The touch on the price has led to a question instead of a purchase. Its button opens the tab
    // that sells pieces.
    Touch("To the shop");
    EXPECT_TRUE(Fingers::Find("1,000 pieces"));
    EXPECT_EQ(0, Services().Resolve<Framework::PopupStack>().Count()) << "Something lies over it.";
}

TEST_F(Shopping, LeadsToCrystalsWhenTheGiftsOfTheDayAreTaken) {
    // With the daily crystals used up, the way must lead to the cards that sell currency and not
    // to the gift.
    SellOut("AdCrystals", 3);
    // Far more than the 500 crystals that the player has.
    Services().Resolve<INotEnoughOpener>().AskAndGotoCrystalShop(Crystal(10'000));
    Touch("To the shop");
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("1,000 pieces"); }));
}

TEST_F(Shopping, SellsKitsToWhoeverWantsARobot) {
    const auto& robots = Services().Resolve<Model::CleanRobotRecordSet>();
    Services().Resolve<Framework::PopupOpener>().OpenAsync("UICleanRobotListPopup");
    // The player begins with two robots, so the kits bring the third and the fourth. Each round
    // goes the whole way from the list through the shop to the finished building.
    for (const int count : {3, 4}) {
        Touch("Get a robot kit");
        Buy("Robot kit", "3,000");
        SeeRewards();
        Touch("Go there");
        Touch("Build it");
        EXPECT_TRUE(StepUntil([&] { return robots.Count() == count; }));
    }
    LeaveScreens();
    // A week later a limit that starts anew each week could no longer hide the kit. It is missing
    // because there are four robots.
    Pass(Seconds::_1Day * 7);
    LeaveScreens();
    Open(CashShopTabKey::Recommend);
    EXPECT_FALSE(Fingers::Find("Robot kit")) << "There can be no fifth robot.";
}

TEST_F(Shopping, SellsMannequinsToWhoeverPlacesThem) {
    const auto& village = Services().Resolve<Model::VillageRecord>();
    // The sample village must have a running attraction, as the result is dereferenced unchecked.
    const auto attraction =
        *std::ranges::find_if(village.SegmentRecordSet.Attractions(), &Model::SegmentRecord::IsRunning);
    // The mode is started directly, with the mannequins that already stand at this attraction.
    Services().Resolve<IBuildModeStarter>().StartAttractionPipoPlacementModeAsync(
        attraction, village.PipoMannequinRecordSet[attraction->Guid]);
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("5 mannequins"); }));
    Touch("Get more");
    Buy("Mannequins", "300");
    SeeRewards();
    // Closes the shop and leads back to the placement, which must count the two new mannequins at
    // once: 5 + 2 = 7.
    SyntheticInput::Strike(Key::Escape);
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("7 mannequins"); }));
}

TEST_F(Shopping, BeginsAtThePurse) {
    // Presses the button by the name of its object, as a purse shows a changing number and no
    // fixed label to look for.
    const auto tap = [](const char* currency) {
        Scenes::FindObject(currency)->GetComponent<Button>()->Click();
        Rest();
    };
    tap("Crystal");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("1,000 pieces"); }));
    // That of the shop itself.
    Rest();
    // The shop has a purse with the same object names, so the search begins at the active panel. A
    // search through the whole scene could meet the button in the village.
    const auto purse = [](const char* currency) {
        const SceneObject* shop = Services().Resolve<Framework::PanelStack>().GetActivePanel();
        shop->GetTransform().Find("Content")->Find(currency)->GetComponent<Button>()->Click();
        Rest();
    };
    // The crystals have already opened the tab where pieces are sold too, so there is nowhere to
    // go and a notice says so. The essence leads to another tab.
    purse("BlockPiece");
    EXPECT_TRUE(Fingers::Find("This is open already."));
    purse("GreenEssence");
    EXPECT_TRUE(Fingers::Find("Daily gift"));
    SyntheticInput::Strike(Key::Escape);
    ExpectRest();
}

TEST_F(Shopping, OpensOnceForTwoTaps) {
    auto& opener = Services().Resolve<ICashShopOpener>();
    // Both calls are made before a frame runs, so the second comes while the first is still
    // opening.
    const auto first = opener.OpenAsync(VisitCashShopSource::CashShopButton, CashShopTabKey::Recommend);
    const auto second = opener.OpenAsync(VisitCashShopSource::CashShopButton, CashShopTabKey::Recommend);
    ASSERT_TRUE(StepUntil([&] { return first.IsCompleted() && second.IsCompleted(); }));
    EXPECT_EQ(first.GetResult(), second.GetResult());
    // The village's panel and one shop. A second shop would make three.
    EXPECT_EQ(2, Services().Resolve<Framework::PanelStack>().Count());
}

TEST_F(Shopping, OpensWhileAnOfferCannotBeginYet) {
    // The count is saved before the login, so that the game finds it and tries to begin the offer
    // while the server refuses.
    ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [](Saves::Player& player) {
        auto& plans = *player.add_counts();
        plans.set_propertykey("BlueprintApplyCount");
        plans.set_count(3);
    });
    // The game tries again whenever something changes.
    const std::string faults = "/control/faults?path=ActivateMerchandisePackage&times=100";
    Post(faults + "&kind=refused&error=SVR_ERROR_10009_INVALID_PARAMETER");
    Login();
    // The wanted tab has no offer to show, so the shop opens at its first tab instead of failing.
    Open(CashShopTabKey::TimeDeal);
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Tracks"); })) << "In the first tab.";
    GoBack();
    ExpectRest();
    // Lifts the refusals that remain of the hundred. The next try succeeds and the offer gets its
    // tab.
    Delete("/control/faults");
    Open(CashShopTabKey::TimeDeal);
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Fair"); }));
}

TEST_F(Shopping, LeavesATabWhoseOfferIsOver) {
    // The offer begins at the present moment of the test's clock, so that a day later it has run
    // out.
    ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [this](Saves::Player& player) {
        auto& purchases = *player.mutable_packagepurchases();
        std::ranges::find(purchases, "FirstFair", &Protocol::ProtoPackagePurchaseInfo::key)
            ->set_activatedstarttimemillisec(now.GetValue());
    });
    Login();
    Open(CashShopTabKey::Recommend);
    // The day passes while the shop is open, so the tab of the offer is still on the screen. The
    // touch on it must lead back to the first cards and take the tab away.
    Pass(Seconds::_1Day);
    Touch("Fair");
    EXPECT_TRUE(Fingers::Find("Tracks"));
    EXPECT_FALSE(Fingers::Find("Fair"));
}

TEST_F(Shopping, StaysClosedWithoutACatalogue) {
    // SetUp has already logged in without the fault. Only the new login makes the game ask for the
    // catalogue again and be refused.
    Post("/control/faults?path=GetCashShopScript&kind=refused&error=SVR_ERROR_53800_NOT_EXIST_CASH_SHOP_SCRIPT");
    Login();
    Open(CashShopTabKey::Recommend);
    EXPECT_TRUE(Fingers::Find("The server could not be reached."));
    // The opening still comes to an end, as Open waits for it, but it leaves a message and no
    // panel.
    EXPECT_FALSE(IsShopOpen());
    ExpectRest();
}

}
