/*
 * Plays through the achievement board of a season: it opens by itself, pays points and rewards,
 * sends by mail what was not taken, and gives way to the next season. The fixture logs in,
 * rewrites the saved progress and forgets that the board was open, and the tests then enter the
 * village. Rewards are tapped twice to see that they are paid once. Tests that reach the end of a
 * season move the time themselves.
 */
#include "Base/Time/Clock.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIImage.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Progress/AchievementRecordSet.h"
#include "Saves.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

// It is the winter of 2027. The player's home is high enough for the board, and he has got eight tracks.
class SeasonBoards : public WholeGameTest {
protected:
    // The login comes first, because the player's key is read from the record that it fills.
    void SetUp() override {
        Login();
        ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [this](Saves::Player& player) {
            player.mutable_world()->mutable_simpleuserinfo()->set_homelevel(6);
            auto& board = *player.mutable_liveops()->mutable_board();
            board.set_achievementseasonkey("2027Winter");
            // Twenty points short of 1,500, so that the 50 for the tracks carry the player over
            // it: 1480 + 50 = 1530. Rewards up to 1,000 count as taken.
            board.set_achievementpoint(1480);
            board.set_lastrewardedpointkey(1000);
            auto& tracks = *board.add_progresslist();
            tracks.set_achievementmemberkey("GetTrack1");
            tracks.set_completecount(8);
            tracks.set_lastupdatetime(now.GetValue());
        });
        // With zero as the last date the board has not been open today and may open by itself.
        Services().Resolve<Data::PreferenceCollection>().LastAchievementBoardPopupOpenDate.Set(0);
    }

    static int CountPopups() { return Services().Resolve<Framework::PopupStack>().Count(); }
    static std::int64_t Points() {
        return Services().Resolve<Model::AchievementRecordSet>().AchievementPoint.GetValue();
    }
    // A second finger comes along.
    static void TouchTwice(const char* shown) {
        // The rest lets the screen settle before the first tap. No frame is run here between the
        // taps, so the second comes before the game can move on, and it is left out if the text
        // has gone already.
        ASSERT_TRUE(StepUntil([=] { return Fingers::Find(shown); })) << shown;
        Rest();
        Fingers::Tap(shown);
        if (Fingers::Find(shown)) Fingers::Tap(shown);
        Rest();
    }
    // Strikes the key only once, so the board has to be the last popup when this is called.
    static void CloseBoard() {
        SyntheticInput::Strike(Key::Escape);
        ASSERT_TRUE(StepUntil([] { return CountPopups() == 0; }));
        EXPECT_EQ("", WaitForRest());
    }
};

TEST_F(SeasonBoards, OpenOnceADayAndPayPointsAndTheBadgeOnce) {
    ASSERT_TRUE(EnterVillage());
    TouchTwice("Take");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("1,530") && Fingers::Find("Get 20 of these"); }));
    // Paying for both taps would give 1580.
    EXPECT_EQ(1530, Points());

    TouchTwice("1,500");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("New badge: Winter"); }));
    Touch("OK");
    EXPECT_TRUE(Services().Resolve<Model::BadgeInventory>().HasItem(BadgeKey(20271)));
    // One popup is left, which is the board itself. CloseBoard relies on that.
    ASSERT_TRUE(StepUntil([] { return CountPopups() == 1; }));
    CloseBoard();
    ExpectLoginToAgree();
    EXPECT_EQ(0, CountPopups()) << "It was open today.";

    Services().Resolve<Framework::PanelOpener>().PushAsync("UICollectionBookPanel");
    Touch("Badges");
    EXPECT_TRUE(Fingers::Find("1 badge"));
}

TEST_F(SeasonBoards, SendWhatNobodyHasTakenByMail) {
    const std::string mid = Services().Resolve<Model::UserRecord>().Mid.ToString();
    // With 300 as the last reward taken and 1480 points, there are rewards in between that nobody
    // has fetched.
    ChangePlayer(
        mid, [](Saves::Player& player) { player.mutable_liveops()->mutable_board()->set_lastrewardedpointkey(300); });
    Wait(Seconds::_1Day * 90);
    // The letters are counted in the saved player, who is only read here. The text has to match as
    // a whole, so a letter with other contents does not count.
    const auto countLetters = [&] {
        std::ptrdiff_t letters = 0;
        ChangePlayer(mid, [&](const Saves::Player& player) {
            letters = std::ranges::count(player.mails(),
                                         R"({"Badge":[["20271"]],"Currency":{"CostumeMileage":30,"FreeCrystal":20}})",
                                         &Protocol::ProtoMail::rewarditemsjsonstring);
        });
        return letters;
    };
    // The first login brings the letter and the second must not bring another. The rest gives a
    // second letter time to arrive before the final count.
    for (int login = 0; login < 2; ++login) {
        ASSERT_TRUE(EnterVillage());
        EXPECT_TRUE(StepUntil([&] { return countLetters() > 0; }));
        Rest();
    }
    EXPECT_EQ(1, countLetters());
}

TEST_F(SeasonBoards, OpenByTheirButtonWhenNobodyHasAnsweredAtFirst) {
    // The refusal meets the request made on entering, so no board opens by itself. The button has
    // to ask again and not rely on what the first request left behind.
    Post("/control/faults?path=GetSeasonAchievementInfo&kind=refused&status=14");
    ASSERT_TRUE(EnterVillage());
    Rest();
    EXPECT_EQ(0, CountPopups());
    Scenes::FindObject("UIAchievementButton")->GetComponentInChildren<Button>()->Click();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Take"); }));
    // Nobody says when the cell has turned, which must not take the game out of the player's hands.
    Scenes::FindObject("UIAchievementBoardBlockCell")->GetComponent<Animator>()->SetController(nullptr);
    Touch("Take");
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Get 20 of these"); }));
    CloseBoard();
}

TEST_F(SeasonBoards, PayAllThatIsReachedAtOnceAndEndWithTheirSeason) {
    // One minute before the season ends, which leaves time to take rewards first and to see the
    // end with the board open.
    now = ClockUtils::ParsePSTToUtcTime("2027-04-01-00") - Seconds(60);
    ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [](Saves::Player& player) {
        player.mutable_liveops()->mutable_board()->set_achievementpoint(350);
        player.mutable_liveops()->mutable_board()->set_lastrewardedpointkey(0);
    });
    ASSERT_TRUE(EnterVillage());
    const auto& tickets = Services().Resolve<Model::FunctionalItemInventory>();
    const auto& pieces = Services().Resolve<Model::WalletRecord>().BlockPiece;
    // A copied number, while the two references above go on showing the current state.
    const std::int64_t before = pieces.GetTotalValue();
    const int ticketsBefore = tickets.TotalCount();
    // With 350 points and nothing taken yet, a tap on the first reward also pays the next one: 300
    // pieces and two tickets, and the second tap adds nothing.
    TouchTwice("100");
    ASSERT_TRUE(StepUntil([&] { return pieces.GetTotalValue() == before + 300; }));
    EXPECT_EQ(ticketsBefore + 2, tickets.TotalCount()) << "The second reward comes along.";
    const auto& bar =
        Scenes::FindObject("UIAchievementBoardPopup")->GetTransform().Find("Card/Track/Bar/Fill")->Owner();
    EXPECT_NEAR(0.433f, bar.GetComponent<SlicedFilledImage>()->FillAmount, 0.001f);
    // Closes what lies above the board, one popup at a time, and stops when the board alone is
    // left. One strike more would close that too.
    StepUntil([] {
        if (CountPopups() > 1) SyntheticInput::Strike(Key::Escape);
        Rest();
        return CountPopups() == 1;
    });

    // The board is still open.
    Wait(Seconds(62));
    // The game's clock moves as far as the time above, 62 s being 62'000 ms. With 60 s left at the
    // start, the season has been over for at least two.
    Services().Resolve<IClockAdjustable>().AdjustOffsetMs += 62'000;
    ASSERT_TRUE(StepUntil(
        [] { return Fingers::Find("The season is over. Rewards that you have not taken will come by mail."); }));
    Touch("OK");
    EXPECT_EQ("", WaitForRest());
    auto& button = *Scenes::FindObject("UIAchievementButton")->GetComponentInChildren<Button>();
    // The first click only tells that the season is over. After that the same button opens the new
    // board, which starts at zero points.
    button.Click();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("The season is over. Open this again."); }));
    Rest();
    button.Click();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Clothes"); }));
    EXPECT_EQ(0, Points());
    CloseBoard();
}

}
