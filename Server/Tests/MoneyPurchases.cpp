/*
 * Buys things for money in the whole game, against a test store and a server that can be told to
 * fail, and checks that what was paid for arrives once. A test opens the shop, touches a card and
 * then a button of the store's window, often with a fault set through /control/faults, and starts
 * the game again with KillGame. It then compares three views: the game's wallet, the player's save
 * on the server and the store's list of unfinished purchases. Faults are set before the touch that
 * they are to hit, and taken away before the restart that is to recover.
 */
#include "Data/Tables/Shops/CashShopTabTable.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Native/NativePanel.h"
#include "Features/Purchases/IInAppPurchaseService.h"
#include "Features/Shop/CashShop/Purchases/CashShopPurchaseFlow.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Openers/Screens.h"
#include "Game/Openers/Shops.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// In the test store, by the buttons of its own window, behind which the game takes no touches.
class MoneyPurchases : public WholeGameTest {
protected:
    void SetUp() override { Login(); }

    // A failed assertion in a helper like this leaves the helper and not the test, which goes on
    // and fails further down.
    static void OpenShop() {
        const auto opening = Services().Resolve<ICashShopOpener>().OpenAsync(VisitCashShopSource::CashShopButton,
                                                                             CashShopTabKey::Currency);
        ASSERT_TRUE(StepUntil([&] { return opening.IsCompleted(); }));
        Rest();
    }
    // Waits until the purchase flow has ended, whichever way. Tests that cut a purchase off touch
    // the buttons themselves, since this would insist on an end.
    static void Buy(const char* card, const char* choice) {
        Touch(card);
        Touch(choice);
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<CashShopPurchaseFlow>().IsPurchasing(); }));
    }
    static int PaidCrystals() { return Services().Resolve<Model::WalletRecord>().Crystal.Paid.GetValue(); }

    // Also what the game has not heard of.
    int GivenCrystals() const {
        // Reads the database of the server through a store of its own, so crystals show up here
        // even if the answer that announced them was lost. The player has to be saved there
        // already, as the result of Find is used unchecked.
        const std::string mid = Services().Resolve<Model::UserRecord>().Mid.ToString();
        const auto player = PlayerStore(folder / "players.db", {}).Find(mid);
        return Model::WalletRecord(player->world().currencyinfos()).Crystal.Paid.GetValue();
    }
    // Whether the store has something of this device that is not finished.
    bool OwesNothing() const {
        // The list is asked for by the device and not by the player, so it also holds what another
        // player has paid for here. The comparison relies on the purchases being the last field of
        // the answer.
        const auto device = Native::Class("com.quintarel.plugin.identifier.QuintarelId").Call<std::string>("get");
        return Post("/store/list", R"({"device":")" + device + R"("})").ends_with(R"("purchases":[]}})");
    }
    // Takes the whole balance and not the restored part: with 550 crystals in hand and 100
    // restored, it is given 650.
    void ExpectRestored(int crystals) {
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Restored"); }));
        Touch("OK");
        SyntheticInput::Strike(Key::Escape);
        Rest();
        EXPECT_EQ(crystals, PaidCrystals());
        EXPECT_TRUE(OwesNothing());
    }
    // An empty store address stands for having no store. NeedAStore writes the address back
    // without a restart and then buys, so the game has to notice the change while it runs.
    void SetServers(const std::string& store) const {
        const std::string address = "http://127.0.0.1:" + std::to_string(server->HttpPort());
        std::ofstream(Paths::PersistentData() / "Provisioning.json")
            << R"({"reception": ")" << address << R"(", "store": ")" << store << R"("})";
    }
};

TEST_F(MoneyPurchases, BringCrystalsOnce) {
    OpenShop();
    Buy("100 crystals", "Cancel");
    EXPECT_EQ(0, PaidCrystals());
    Buy("100 crystals", "Buy");
    EXPECT_EQ(100, PaidCrystals());
    EXPECT_TRUE(OwesNothing());
    SyntheticInput::Strike(Key::Escape);
    EXPECT_EQ("", WaitForRest());
    // Starting again must not bring the crystals a second time, so the balance is still 100 and
    // not 200.
    KillGame();
    EXPECT_EQ(100, PaidCrystals());
}

TEST_F(MoneyPurchases, ComeWhenTheyArePaidLate) {
    OpenShop();
    Buy("100 crystals", "Pay later");
    EXPECT_TRUE(Fingers::Find("You get it as soon as it is paid."));
    EXPECT_EQ(0, PaidCrystals());
    Touch("OK");
    Buy("550 crystals", "Buy");
    EXPECT_EQ(550, PaidCrystals());
    // The late payment arrives while the game is running. The 550 crystals bought in between are
    // there already, so the restored 100 make 650.
    Post("/control/store?paid=1");
    ExpectRestored(650);
}

// Whenever the game is cut off, the player gets what he has paid for, once.
TEST_F(MoneyPurchases, OutlastTheGame) {
    struct Case {
        const char* When;
        const char* Fault;
        bool IsGiven;
    };
    int crystals = 0;
    // The cases run in one game and the balance adds up: 100, 200, 300. The fault is put behind
    // "path=" as it stands, so it carries its own further parameters.
    for (const auto& [when, fault, isGiven] :
         {Case{"paid", "BuyMerchandiseByCash&kind=refused&status=14&times=9", false},
          Case{"given, which the game has not heard", "BuyMerchandiseByCash&kind=lost", true},
          Case{"given, which the store has not heard", "/store/consume&kind=refused&status=500", true}}) {
        OpenShop();
        Post(std::string("/control/faults?path=") + fault);
        Touch("100 crystals");
        Touch("Buy");
        crystals += 100;
        Rest();
        // Must be seen before the restart. It proves that the server had given the crystals when
        // the game was cut off, so the later balance shows that they did not come twice.
        if (isGiven) EXPECT_TRUE(StepUntil([&] { return GivenCrystals() == crystals; })) << when;
        Delete("/control/faults");
        KillGame();
        // What the server has not given yet is restored with a message. What it has given is
        // finished with the store silently, hence the last check of the loop.
        if (!isGiven) ExpectRestored(crystals);
        EXPECT_TRUE(StepUntil([&] { return OwesNothing(); })) << when;
        EXPECT_EQ(crystals, PaidCrystals()) << when;
        Rest();
        EXPECT_FALSE(Fingers::Find("Restored")) << when;
    }
}

// The store would pay it back otherwise.
TEST_F(MoneyPurchases, AreFinishedWhenTheGameHasNotHeardOfItsPass) {
    Scenes::FindObject("Mission")->GetComponent<Button>()->Click();
    for (const char* button : {"Tap to go on", "Season", "Get the pass", "₩9,900"}) Touch(button);
    // The server gives the pass but the game gets no answer. After the restart the purchase must
    // be finished with the store and the pass active.
    Post("/control/faults?path=BuyVeskPassByCash&kind=lost");
    Touch("Buy");
    Rest();
    Delete("/control/faults");
    KillGame();
    EXPECT_TRUE(StepUntil([&] { return OwesNothing(); }));
    EXPECT_TRUE(Services().Resolve<Model::VeskPassRecord>().IsActivatedPaidVeskPass);
}

TEST_F(MoneyPurchases, OutlastTheServer) {
    OpenShop();
    Touch("100 crystals");
    // Or the store may be gone before it has named its price.
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Buy"); }));
    // The server goes down and comes back while the store's window is open, between naming the
    // price and paying it.
    Restart();
    Touch("Buy");
    EXPECT_TRUE(StepUntil([] { return PaidCrystals() == 100; }));
}

TEST_F(MoneyPurchases, NeedAStore) {
    const std::string address = "http://127.0.0.1:" + std::to_string(server->HttpPort());
    SetServers("");
    KillGame();
    const Task<> restored = Services().Resolve<IPurchaseRestorer>().RestoreAsync();
    // Fifty frames of 0.02 seconds make the one second within which restoring has to give up.
    for (int frame = 0; frame < 50; ++frame) FrameLoop::Run(0.02f);
    EXPECT_TRUE(restored.IsCompleted()) << "after a second";
    OpenShop();
    Touch("100 crystals");
    EXPECT_TRUE(Fingers::Find("The purchase failed."));
    Touch("OK");
    // The store is there again.
    SetServers(address);
    Buy("100 crystals", "Buy");
    EXPECT_EQ(100, PaidCrystals());
    SyntheticInput::Strike(Key::Escape);
    EXPECT_EQ("", WaitForRest());
}

// Two players share a device. One has paid and not got it yet.
TEST_F(MoneyPurchases, BelongToWhoHasPaid) {
    OpenShop();
    Post("/control/faults?path=BuyMerchandiseByCash&kind=refused&status=14&times=9");
    Touch("100 crystals");
    Touch("Buy");
    Rest();
    Delete("/control/faults");
    // Kept so that the first player can come back later. Both the session and the guest key are
    // then removed, so that the next start makes a new guest on the same device.
    const auto payer = CorvishSDK::GuestLoginKeyChain::Get();
    CorvishSDK::LoginData::GetPlatformStorage().Delete();
    CorvishSDK::GuestLoginKeyChain::Clear();
    KillGame();
    OpenShop();
    Buy("550 crystals", "Buy");
    // It is 550 and not 650: the second player does not get what the first has paid for, and the
    // store still lists that as unfinished. Once the payer is back, he gets his 100.
    EXPECT_EQ(550, PaidCrystals());
    EXPECT_FALSE(OwesNothing());
    CorvishSDK::LoginData::GetPlatformStorage().Delete();
    CorvishSDK::GuestLoginKeyChain::Set(*payer);
    KillGame();
    ExpectRestored(100);
}

// He buys something before the game has heard of it. The store sells no other until that has an end.
TEST_F(MoneyPurchases, CanBeMadeAgainAfterAnotherDeviceHasDeletedTheAccount) {
    // Ends in a comma, so that further fields can follow it in both requests.
    const std::string token = R"("token":")" + CorvishSDK::LoginData::Session().TrelmAccessToken() + R"(",)";
    Post("/ingame/join", "{" + token + R"("email":"ann@example.com","password":"long enough"})");
    KillGame();
    OpenShop();
    Post("/ingame/delete", "{" + token + R"("email":""})");
    Touch("100 crystals");
    Touch("Buy");
    // The condition also acts: it taps away whatever message comes up until the login screen is
    // there, however many there are.
    ASSERT_TRUE(StepUntil([] {
        if (Fingers::Find("OK")) Fingers::Tap("OK");
        return Fingers::Find("Play as a guest") != nullptr;
    }));
    Login();
    EXPECT_EQ(0, PaidCrystals());
    OpenShop();
    Buy("100 crystals", "Buy");
    EXPECT_EQ(100, PaidCrystals());
}

}
