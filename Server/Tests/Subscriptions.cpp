#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Shops/CashShopTabTable.h"
#include "Features/Shop/CashShop/Purchases/CashShopPurchaseFlow.h"
#include "Features/Shop/TimeCurrencies/TimeCurrencyPurchasePopupOpener.h"
#include "Game/Openers/Shops.h"
#include "Model/Records/Currencies/TimeCurrencyRecord.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Shops/MembershipRecord.h"
#include "Saves.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// What the shop sells for days, by its buttons.
class Subscriptions : public WholeGameTest {
protected:
    void SetUp() override { Login(); }

    // The game goes on meanwhile.
    void Pass(Seconds time) {
        Wait(time);
        Services().Resolve<IClockAdjustable>().AdjustOffsetMs += Milliseconds(time).GetValue();
        Rest();
    }
    static void Open(CashShopTabKey tab) {
        const auto opening = Services().Resolve<ICashShopOpener>().OpenAsync(VisitCashShopSource::CashShopButton, tab);
        ASSERT_TRUE(StepUntil([&] { return opening.IsCompleted(); }));
        Rest();
    }
    static void Pay(const char* price) {
        Touch(price);
        Touch("Buy");
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<CashShopPurchaseFlow>().IsPurchasing(); }));
    }
    static void Leave() {
        SyntheticInput::Strike(Key::Escape);
        EXPECT_EQ("", WaitForRest());
    }
    int CountMails() const {
        int mails = 0;
        ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(),
                     [&](const Saves::Player& player) { mails = player.mails_size(); });
        return mails;
    }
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
    EXPECT_EQ(crystals + 50, Crystals());
    EXPECT_TRUE(StepUntil([&] { return CountMails() == mails + 1; }));
    EXPECT_TRUE(Fingers::Find("Paid every day")) << "The tab has another name.";
    EXPECT_FALSE(Fingers::Find("₩4,900"));
    Leave();
    Login();
    EXPECT_EQ(mails + 1, CountMails()) << "Once a day.";
    // Not all players ask in the same minute.
    Pass(Seconds::_1Day + Seconds(600));
    EXPECT_TRUE(StepUntil([&] { return CountMails() == mails + 2; })) << "The game has run all night.";

    Pass(Seconds::_1Day * 29);
    const int all = CountMails();
    Open(CashShopTabKey::MonthlyDeals);
    EXPECT_TRUE(Fingers::Find("₩4,900")) << "It can be bought again.";
    EXPECT_EQ(all, CountMails());
}

TEST_F(Subscriptions, MakeMembersUntilTheMonthIsOver) {
    EXPECT_FALSE(IsMember());
    Open(CashShopTabKey::Membership);
    EXPECT_TRUE(Fingers::Find("7 days"));
    Touch("After 3 payments");
    EXPECT_TRUE(Fingers::Find("Rewards for staying"));
    SyntheticInput::Strike(Key::Escape);
    Rest();
    Touch("Pay after 7 days");
    Touch("Cancel");
    EXPECT_FALSE(IsMember());
    Pay("Pay after 7 days");
    Touch("Great!");
    EXPECT_TRUE(IsMember());
    EXPECT_TRUE(Fingers::Find("Subscribed"));
    EXPECT_FALSE(Fingers::Find("7 days")) << "Members need no shorter one.";
    Leave();
    ExpectLoginToAgree();
    EXPECT_TRUE(IsMember());

    Open(CashShopTabKey::Membership);
    Pass(Seconds::_1Day * 30 + Seconds(60));
    EXPECT_FALSE(IsMember());
    EXPECT_TRUE(Fingers::Find("One month")) << "It is sold again.";
    EXPECT_TRUE(Fingers::Find("7 days"));
}

TEST_F(Subscriptions, CanBeHadForSomeDays) {
    const std::int64_t crystals = Crystals();
    Open(CashShopTabKey::Membership);
    Touch("60");
    Touch("Great!");
    EXPECT_EQ(crystals - 60, Crystals());
    EXPECT_TRUE(Fingers::Find("Active for 7 days"));
    EXPECT_FALSE(Fingers::Find("60"));
    Pass(Seconds::_1Day * 7);
    EXPECT_TRUE(Fingers::Find("60"));
}

// The game ends before it has told the server what was paid.
TEST_F(Subscriptions, AreRestored) {
    Open(CashShopTabKey::Membership);
    Post("/control/faults?path=BuySubscriptionByCash&kind=refused&status=14&times=9");
    Touch("Pay after 7 days");
    Touch("Buy");
    Rest();
    Delete("/control/faults");
    KillGame();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Restored"); }));
    Touch("OK");
    Touch("Great!");
    EXPECT_TRUE(IsMember());
    EXPECT_EQ("", WaitForRest());
}

TEST_F(Subscriptions, AreNotNeededForPlayTokens) {
    const auto tokens = [] { return Services().Resolve<Model::TimeCurrencyRecord>().MultiPlayToken().GetValue(); };
    const std::int64_t crystals = Crystals();
    const auto before = tokens();
    Services().Resolve<TimeCurrencyPurchasePopupOpener>().OpenAsync(TimeCurrencyType::MultiPlayToken);
    for (int purchase = 1; purchase <= 3; ++purchase) {
        Touch("10");
        EXPECT_TRUE(StepUntil([&] { return Crystals() == crystals - 10 * purchase; }));
        EXPECT_EQ(before + 5 * purchase, tokens());
    }
    EXPECT_FALSE(Fingers::Find("10")) << "Sold out for today.";
    Pass(Seconds::_1Day);
    EXPECT_TRUE(Fingers::Find("10"));
    Leave();
}

}
