/*
 * Buys daily deals, memberships and play tokens through the shop's buttons, which are found by
 * their texts and prices, and follows what the player gets as time passes. Pass moves the clock,
 * so that days and months can end within a test. Faults are posted before the tap that is to meet
 * them, and KillGame shows what a new start makes of an unfinished purchase. Membership and
 * currencies are read from the records of the game, the mails from the player store of the server.
 */
#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Shops/CashShopTabTable.h"
#include "Data/Tables/Shops/SubscriptionTables.h"
#include "Features/Shop/CashShop/Purchases/CashShopPurchaseFlow.h"
#include "Features/Shop/TimeCurrencies/TimeCurrencyPurchasePopupOpener.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/Widgets/Prices/UIPurchaseButtonElement.h"
#include "Game/Openers/Shops.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Currencies/TimeCurrencyRecord.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Records/Shops/MembershipRecord.h"
#include "Saves.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/ShopTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// What the shop sells for days, by its buttons.
class Subscriptions : public ShopTest {
protected:
    // The price is the text of the button. Returns when the purchase flow has ended, so it suits
    // purchases that run to their end; tests that interrupt or postpone one tap the buttons
    // themselves.
    static void Pay(const char* price) {
        Touch(price);
        Touch("Buy");
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<CashShopPurchaseFlow>().IsPurchasing(); }));
    }
    static void Leave() {
        SyntheticInput::Strike(Key::Escape);
        EXPECT_EQ("", WaitForRest());
    }
    // Opens the store anew for each count, so that mails written in the meantime are seen, even if
    // the game has not fetched them.
    int CountMails() const {
        const std::string mid = Services().Resolve<Model::UserRecord>().Mid.ToString();
        return PlayerStore(folder / "players.db", {}).Find(mid)->mails_size();
    }
    // Uses the clock of the game and not that of the machine, because Pass has to have an effect
    // here.
    static bool IsMember() {
        const UtcTime now = ClockUtils::Now(Services().Resolve<IClock>());
        return !Services().Resolve<Model::MembershipRecord>().GetBenefitAvailablePurchaseInfos(now).empty();
    }
    static std::int64_t Crystals() { return Services().Resolve<Model::WalletRecord>().Crystal.Total().GetValue(); }
};

TEST_F(Subscriptions, PayEachDayByMail) {
    const std::int64_t crystals = Crystals();
    const int mails = CountMails();
    Open(CashShopTabKey::MonthlyDeals);
    Pay("₩4,900");
    // The 50 crystals come at once with the purchase, the daily share by mail.
    EXPECT_EQ(crystals + 50, Crystals());
    EXPECT_TRUE(StepUntil([&] { return CountMails() == mails + 1; }));
    EXPECT_TRUE(Fingers::Find("Active deal")) << "The tab has another name.";
    // A running deal cannot be bought a second time, so its price is gone.
    EXPECT_FALSE(Fingers::Find("₩4,900"));
    Leave();
    Login();
    EXPECT_EQ(mails + 1, CountMails()) << "Once a day.";
    // Not all players ask in the same minute.
    Pass(Seconds::_1Day + Seconds(600));
    // No login lies between, so the second mail must come to a game that simply keeps running.
    EXPECT_TRUE(StepUntil([&] { return CountMails() == mails + 2; })) << "The game has run all night.";

    // With the day and the ten minutes from before, this is ten minutes past the 30 days, so the
    // deal is over.
    Pass(Seconds::_1Day * 29);
    const int all = CountMails();
    Open(CashShopTabKey::MonthlyDeals);
    EXPECT_TRUE(Fingers::Find("₩4,900")) << "It can be bought again.";
    // Counted after the time has passed: opening the tab of an ended deal must not bring another
    // mail.
    EXPECT_EQ(all, CountMails());
}

TEST_F(Subscriptions, MakeMembersUntilTheMonthIsOver) {
    // The present of the first month does not count as a membership, although the tab shows it as
    // active.
    EXPECT_FALSE(IsMember());
    // It shows its presents in the same way.
    Services().Resolve<Framework::PopupOpener>().OpenAsync("UIMailBoxPopup");
    Rest();
    Leave();
    Open(CashShopTabKey::Membership);
    EXPECT_TRUE(Fingers::Find("Active now"));
    EXPECT_FALSE(Fingers::Find("7 days")) << "The first month is a present.";
    Touch("After 3 payments");
    EXPECT_TRUE(Fingers::Find("Rewards for staying"));
    EXPECT_TRUE(Fingers::Find("100")) << "Crystals for 6 payments.";
    SyntheticInput::Strike(Key::Escape);
    Rest();
    Touch("Pay after 7 days");
    Touch("Cancel");
    // Cancelling in the store leaves no trace, and the same button can be used again right after
    // it.
    EXPECT_FALSE(IsMember());
    Pay("Pay after 7 days");
    Touch("Great!");
    EXPECT_TRUE(IsMember());
    EXPECT_TRUE(Fingers::Find("Subscribed"));
    EXPECT_FALSE(Fingers::Find("Active now")) << "Members need no shorter one.";
    Leave();
    ExpectLoginToAgree();
    EXPECT_TRUE(IsMember());

    Open(CashShopTabKey::Membership);
    // A minute past the end of the membership. The tab is open all the while, so it has to notice
    // the end by itself.
    Pass(Seconds::_1Day * 30 + Seconds(60));
    EXPECT_FALSE(IsMember());
    EXPECT_TRUE(Fingers::Find("One month")) << "It is sold again.";
    EXPECT_TRUE(Fingers::Find("7 days"));
}

TEST_F(Subscriptions, CanBeHadForSomeDays) {
    const std::int64_t crystals = Crystals();
    Open(CashShopTabKey::Membership);
    EXPECT_FALSE(Fingers::Find("60")) << "The first month is a present.";
    // Ends the present, during which the days for 60 crystals are not offered.
    Pass(Seconds::_1Day * 30);
    Touch("60");
    Touch("Great!");
    EXPECT_EQ(crystals - 60, Crystals());
    EXPECT_TRUE(Fingers::Find("Active now"));
    EXPECT_FALSE(Fingers::Find("60"));
    // The days bought have run out, so the offer returns to the tab that is still open.
    Pass(Seconds::_1Day * 7);
    EXPECT_TRUE(Fingers::Find("60"));
}

TEST_F(Subscriptions, BeginAlthoughTheStoreDoesNotHearOfIt) {
    Open(CashShopTabKey::Membership);
    // The payment itself succeeds; what fails is the acknowledgement to the store. The membership
    // must not depend on that.
    Post("/control/faults?path=/store/acknowledge&kind=refused&status=500");
    Pay("Pay after 7 days");
    Touch("Great!");
    EXPECT_TRUE(IsMember());
    Delete("/control/faults");
    // The new start shows that the membership was kept beyond the running game.
    KillGame();
    EXPECT_EQ("", WaitForRest());
    EXPECT_TRUE(IsMember());
}

TEST_F(Subscriptions, BeginWithALatePaymentHoweverOftenTheyAreTapped) {
    // While a payment is pending, a tap leads to this message again and not to a second purchase.
    const auto expectToWait = [] {
        EXPECT_TRUE(StepUntil([] { return Fingers::Find("You get it as soon as it is paid."); }));
        Touch("OK");
    };
    Open(CashShopTabKey::Membership);
    Touch("Pay after 7 days");
    Touch("Pay later");
    expectToWait();
    Touch("Pay after 7 days");
    expectToWait();
    // The pending payment must also be known after a new start, where the game has nothing left in
    // memory.
    KillGame();
    Open(CashShopTabKey::Membership);
    Touch("Pay after 7 days");
    expectToWait();
    EXPECT_FALSE(IsMember());
    // The payment arrives now, and the next start finds it and hands out what was bought.
    Post("/control/store?paid=1");
    KillGame();
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Restored"); }));
    EXPECT_TRUE(IsMember());
}

// The game ends before it has told the server what was paid.
TEST_F(Subscriptions, AreRestored) {
    Open(CashShopTabKey::Membership);
    Post("/control/faults?path=BuySubscriptionByCash&kind=refused&status=14&times=9");
    Touch("Pay after 7 days");
    Touch("Buy");
    Rest();
    // The fault is lifted before the game ends, so the purchase is still open until then and the
    // new start can report it.
    Delete("/control/faults");
    KillGame();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Restored"); }));
    Touch("OK");
    Touch("Great!");
    EXPECT_TRUE(IsMember());
    EXPECT_EQ("", WaitForRest());
}

TEST_F(Subscriptions, CanBeTriedFirst) {
    auto& script = Services().Resolve<Model::CashShopScriptRecord>();
    // The tables are shared and constant, so their rows are copied, changed and put into new
    // tables. This happens before the tab is opened, which then shows the new rows.
    auto tabs = std::vector(script.CashShopTabInfoTable->begin(), script.CashShopTabInfoTable->end());
    auto rows = std::vector(script.MerchandiseMembershipTable->begin(), script.MerchandiseMembershipTable->end());
    const MerchandiseMembershipKey trial("FriendTrial");
    std::ranges::find(tabs, CashShopTabKey::Membership, &Data::CashShopTabInfo::Key)->MerchandiseMembership = {trial};
    // The trial leads to the same membership as the first row and differs in being free for 3
    // days.
    rows.push_back({.Key = trial, .MembershipKey = rows[0].MembershipKey, .IsTrial = true, .TrialDay = 3});
    script.CashShopTabInfoTable = std::make_shared<const Data::CashShopTabInfoTable>(tabs);
    script.MerchandiseMembershipTable = std::make_shared<const Data::MerchandiseMembershipTable>(rows);
    Open(CashShopTabKey::Membership);
    EXPECT_TRUE(Fingers::Find("Try 3 days"));
    EXPECT_TRUE(Fingers::Find("Free"));
    EXPECT_FALSE(Fingers::Find("7 days"));
}

// Whoever has the season pass need not watch films, as long as it lasts.
TEST_F(Subscriptions, ComeWithoutFilmsForOwnersOfThePass) {
    // Looks through all canvases, so the buttons of a popup are added to those of the shop below
    // it: 1 with the shop alone, 2 with the popup above.
    const auto countSpared = [] {
        using Button = Framework::UIPurchaseButtonElement;
        int spared = 0;
        for (const Canvas* canvas : Canvas::Roots()) {
            spared += static_cast<int>(std::ranges::count(canvas->Owner().GetComponentsInChildren<Button>(),
                                                          Button::FsmState::Pass, &Button::FSMState));
        }
        return spared;
    };
    // A reference into the record, so that setting it changes what the game sees.
    bool& hasPass = Services().Resolve<Model::VeskPassRecord>().IsActivatedPaidVeskPass;
    hasPass = true;
    Open(CashShopTabKey::Currency);
    EXPECT_EQ(1, countSpared());
    Services().Resolve<TimeCurrencyPurchasePopupOpener>().OpenAsync(TimeCurrencyType::MultiPlayToken);
    EXPECT_TRUE(StepUntil([&] { return countSpared() == 2; }));
    hasPass = false;
    // Changing the flag tells nobody. The event makes the buttons that are already shown look
    // again, and they do so at once, as the count is not waited for.
    Services().Resolve<Model::GameEventBus>().OnPaidPassExpired();
    EXPECT_EQ(0, countSpared());
}

TEST_F(Subscriptions, AreNotNeededForPlayTokens) {
    const auto tokens = [] { return Services().Resolve<Model::TimeCurrencyRecord>().MultiPlayToken().GetValue(); };
    const std::int64_t crystals = Crystals();
    const auto before = tokens();
    Services().Resolve<TimeCurrencyPurchasePopupOpener>().OpenAsync(TimeCurrencyType::MultiPlayToken);
    // Each purchase gives 5 tokens for 10 crystals, so after the third there are 15 more tokens
    // and 30 fewer crystals.
    for (int purchase = 1; purchase <= 3; ++purchase) {
        Touch("10");
        EXPECT_TRUE(StepUntil([&] { return Crystals() == crystals - 10 * purchase; }));
        EXPECT_EQ(before + 5 * purchase, tokens());
    }
    EXPECT_FALSE(Fingers::Find("10")) << "Sold out for today.";
    // The limit holds for a day, and the popup that stayed open offers the tokens again.
    Pass(Seconds::_1Day);
    EXPECT_TRUE(Fingers::Find("10"));
    Leave();
}

}
