/*
 * Buys the pass of a season, takes its rewards and unlocks its levels through its page, and lets
 * seasons end at awkward moments. OpenWith sets the experience, logs in and walks to the page,
 * after which the tests tap and compare the pass record and the wallet. Tests about the end of a
 * season set the time before they log in, so that the game starts out with the old pass. Some then
 * move only the server's time, so that the game learns of the end by being refused.
 */
#include "Engine/Animation/Animator.h"
#include "Features/LiveOps/Season/Pass/Track/UIVeskPassRewardGroupPresenter.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Saves.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/ShopTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// The page of the pass, by its buttons.
class SeasonPass : public ShopTest {
protected:
    // A reference to the game's own record, so conditions that are asked again see each change.
    static const Model::VeskPassRecord& Record() { return Services().Resolve<Model::VeskPassRecord>(); }
    static std::int64_t Pieces() { return Services().Resolve<Model::WalletRecord>().BlockPiece.GetTotalValue(); }
    static std::int64_t Crystals() { return Services().Resolve<Model::WalletRecord>().Crystal.GetTotalValue(); }

    // Experience is set before the login, which brings it into the game. A notice that covers the
    // page, such as the one about the near end of the season, has to be named here, or the way to
    // the page would be blocked.
    void OpenWith(int exp, const char* notice = nullptr) {
        ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(),
                     [exp](Saves::Player& player) { player.mutable_veskpass()->set_veskpassexp(exp); });
        Login();
        Scenes::FindObject("Mission")->GetComponent<Button>()->Click();
        // The first time in a season.
        Touch("Tap to go on");
        if (notice) Touch(notice);
        Touch("Season");
    }
    static void TapTwice(const char* shown) {
        ASSERT_TRUE(StepUntil([=] { return Fingers::Find(shown); })) << shown;
        WaitToTouch(shown);
        // The second tap follows one frame of 0.02 s later, and only if the text is still there. A
        // button that stays for that long must not pay or charge twice.
        for (int tap = 0; tap < 2; ++tap) {
            if (Fingers::Find(shown)) Fingers::Tap(shown);
            FrameLoop::Run(0.02f);
        }
    }
    static void CloseRewards() {
        // The popup comes only after the server has answered. A key struck earlier would close the
        // page instead.
        ASSERT_TRUE(StepUntil([] { return Services().Resolve<Framework::PopupStack>().Count() > 0; }));
        Rest();
        SyntheticInput::Strike(Key::Escape);
        Rest();
    }
};

TEST_F(SeasonPass, PaysAllLevelsAtOnceAndOnce) {
    // At 65 points two levels are reached, and one tap pays both, 200 pieces together. The sum is
    // checked again after the login, where a second payment would show up.
    const std::int64_t pieces = Pieces();
    OpenWith(65);
    TapTwice("Take");
    EXPECT_TRUE(StepUntil([&] { return Pieces() == pieces + 200; }));
    EXPECT_EQ(Level(2), Record().LastReceivedFreeRewardLevel);
    CloseRewards();
    EXPECT_FALSE(Fingers::Find("Take"));
    ExpectLoginToAgree();
    EXPECT_EQ(pieces + 200, Pieces());
}

TEST_F(SeasonPass, IsSoldForMoneyAndItsLevelsForCrystals) {
    OpenWith(65);
    // The sums below all start from this number: 100 come with the pass, 20 from two levels of its
    // track, and 34 go for unlocking, so 100 + 20 - 34 = 86 remain.
    const std::int64_t crystals = Crystals();
    Touch("Get the pass");
    Touch("₩9,900");
    // Cancelling in the store must neither activate the pass nor close the offer, from which the
    // next tap buys it.
    Touch("Cancel");
    EXPECT_FALSE(Record().IsActivatedPaidVeskPass);
    EXPECT_TRUE(Fingers::Find("No advertisements")) << "He may try again.";
    Touch("₩9,900");
    Touch("Buy");
    Touch("Great!");
    CloseRewards();
    EXPECT_TRUE(Record().IsActivatedPaidVeskPass);
    EXPECT_EQ(crystals + 100, Crystals());
    // The page asks the server first.
    EXPECT_TRUE(StepUntil([] { return !Fingers::Find("Get the pass"); }));

    TapTwice("Take");
    EXPECT_TRUE(StepUntil([&] { return Crystals() == crystals + 120; })) << "Two levels on the track of the pass.";
    CloseRewards();
    EXPECT_EQ(Level(2), Record().LastReceivedSpecialRewardLevel);

    // 175 are missing until the next special level, of which 17 full tens cost two crystals each.
    Touch("Unlock");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Unlock up to level 5?"); }));
    // The new levels can be taken even if nothing says that they have opened.
    for (auto* level :
         Scenes::FindObject("UIVeskPassPage")->GetComponentsInChildren<UIVeskPassRewardGroupPresenter>()) {
        level->GetComponent<Animator>()->SetEnabled(false);
    }
    TapTwice("34");
    // 65 + 175 = 240. Paying for both taps would take another 34 crystals, which the next line
    // would show.
    EXPECT_TRUE(StepUntil([] { return Record().VeskPassExp == VeskPassExp(240); }));
    EXPECT_EQ(crystals + 86, Crystals());
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Take"); }));
    ExpectLoginToAgree();
}

TEST_F(SeasonPass, ComesWhenItIsPaidLate) {
    OpenWith(0);
    Touch("Get the pass");
    Touch("₩9,900");
    Touch("Pay later");
    Touch("OK");
    EXPECT_TRUE(Fingers::Find("No advertisements"));
    // The payment arrives while the offer is still open. The game has to activate the pass and
    // withdraw the offer by itself, or the player could buy it again.
    Post("/control/store?paid=1");
    ASSERT_TRUE(StepUntil([] { return Record().IsActivatedPaidVeskPass; }));
    EXPECT_TRUE(StepUntil([] { return !Fingers::Find("No advertisements"); })) << "Nobody buys it twice.";
    Touch("OK");
    Touch("Great!");
    CloseRewards();
    EXPECT_TRUE(StepUntil([] { return !Fingers::Find("Get the pass"); }));
}

TEST_F(SeasonPass, CrownsItsButtonWhenItIsPaidInTheVillage) {
    OpenWith(0);
    Touch("Get the pass");
    Touch("₩9,900");
    Touch("Pay later");
    Touch("OK");
    CloseRewards();
    // This leaves the page for the village, so the payment arrives with nothing of the pass on the
    // screen. The crown on the button must appear without the page being opened.
    SyntheticInput::Strike(Key::Escape);
    EXPECT_EQ("", WaitForRest());
    EXPECT_FALSE(Scenes::FindObject("Crown"));
    Post("/control/store?paid=1");
    ASSERT_TRUE(StepUntil([] { return Record().IsActivatedPaidVeskPass; }));
    EXPECT_TRUE(Scenes::FindObject("Crown"));
}

// Only the server knows how late it is.
TEST_F(SeasonPass, GoesOnWithTheNextSeasonOrCloses) {
    OpenWith(65);
    // The game's own clock is not adjusted here, so the page still offers the old rewards. The
    // refusal makes it load the next season, which starts without experience.
    Wait(Seconds::_1Day * 90);
    TapTwice("Take");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("This pass is over."); }));
    Touch("OK");
    ASSERT_TRUE(StepUntil([] { return Record().VeskPassKey == VeskPassKey(20272); }));
    EXPECT_EQ(VeskPassExp(0), Record().VeskPassExp);

    // No season is known so far ahead.
    Wait(Seconds::_1Day * 365 * 40);
    StepUntil([] { return Fingers::Find("Tap to go on"); });
    Touch("Tap to go on");
    TapTwice("Take");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("This pass is over. Back to the village?"); }));
    Touch("OK");
    EXPECT_EQ("", WaitForRest());
    // Without a next season the record is emptied, and the button to its page goes too.
    EXPECT_EQ(VeskPassKey::None, Record().VeskPassKey);
    EXPECT_FALSE(Fingers::Find("Season"));
}

// While the player looks at a price. The game then sells what is new.
TEST_F(SeasonPass, SellsNothingAtThePriceOfTheLastSeason) {
    now = ClockUtils::ParsePSTToUtcTime("2027-04-01-00") - Seconds(60);
    // Levels can be unlocked only with the pass, so the player has it from the start.
    ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(),
                 [](Saves::Player& player) { player.mutable_veskpass()->set_isactivatedveskpass(true); });
    // The season ends soon.
    OpenWith(65, "OK");
    const std::int64_t crystals = Crystals();
    Touch("Unlock");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Unlock up to level 5?"); }));
    // 62 s from a minute before the end lead two seconds into the new season, while the question
    // with the old price is still open.
    Pass(Seconds(62));
    Touch("Tap to go on");
    Touch("34");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("This pass is over."); }));
    Touch("OK");
    // The tap on the old price must cost nothing and bring no experience to the new pass.
    EXPECT_EQ(crystals, Crystals());
    EXPECT_EQ(VeskPassExp(0), Record().VeskPassExp);

    // The pass that was set at the start belonged to the last season, so the new one is on sale
    // again.
    Touch("Get the pass");
    Touch("₩9,900");
    Touch("Buy");
    Touch("Great!");
    EXPECT_TRUE(Record().IsActivatedPaidVeskPass);
}

// The store is still open when the season ends.
TEST_F(SeasonPass, IsThatOfTheNextSeasonForWhoeverPaysTooLate) {
    now = ClockUtils::ParsePSTToUtcTime("2027-04-01-00") - Seconds(60);
    OpenWith(65, "OK");
    Touch("Get the pass");
    Touch("₩9,900");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Buy"); }));
    // 130 s from a minute before the end lead 70 s into the next season. The purchase is then
    // valid for that season, and the player must not be told that the pass is over.
    Pass(Seconds(130));
    Touch("Buy");
    Touch("Great!");
    EXPECT_EQ(VeskPassKey(20272), Record().VeskPassKey);
    EXPECT_TRUE(Record().IsActivatedPaidVeskPass);
    EXPECT_FALSE(Fingers::Find("This pass is over."));
}

// The game asks as soon as its own clock says so, which is a little ahead.
TEST_F(SeasonPass, GoesOnForWhoeverAsksAMomentTooSoon) {
    const UtcTime end = ClockUtils::ParsePSTToUtcTime("2027-04-01-00");
    now = end - Seconds(60);
    OpenWith(65, "OK");
    now = end - Milliseconds(20);
    // The game started a minute before the end, and 60'000 ms more bring its clock there, while
    // the server is still 20 ms short of it. Asking right then finds the old season, which must
    // not be taken for the lack of a new one.
    Services().Resolve<IClockAdjustable>().AdjustOffsetMs += 60'000;
    const auto isOver = [] { return Fingers::Find("This pass is over. Back to the village?"); };
    // Waits for either outcome, so a wrong message is caught by the check below as soon as it
    // appears.
    ASSERT_TRUE(StepUntil([&] { return Record().VeskPassKey == VeskPassKey(20272) || isOver(); }));
    EXPECT_FALSE(isOver());
}

TEST_F(SeasonPass, EndsWithItsSeason) {
    now = ClockUtils::ParsePSTToUtcTime("2027-04-01-00") - Seconds(60);
    ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(),
                 [](Saves::Player& player) { player.mutable_veskpass()->set_isactivatedveskpass(true); });
    Login();
    EXPECT_TRUE(Record().IsActivatedPaidVeskPass);
    EXPECT_TRUE(Scenes::FindObject("Crown"));
    // No page is open and nothing is tapped. The passing of time alone has to take away the pass
    // and its crown.
    Pass(Seconds(62));
    EXPECT_FALSE(Record().IsActivatedPaidVeskPass);
    EXPECT_FALSE(Scenes::FindObject("Crown"));
}

}
