/*
 * Plays through the shared popups as a player would, by opening them, letting frames pass and
 * tapping or pressing back. The tasks returned by the popups are kept and checked for completion
 * and result. Frame counts matter: a question ignores taps that come too early, so tests that want
 * an answer let about 6 frames pass first. Other tests use that very delay, or fill a popup anew
 * while its first wait is still running.
 */
#include "Framework/Widgets/Tests/ShopOfTest.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Popups/CommonPopupPurchases.h"

namespace Nimb::Game {

using Framework::CommonPopupResult;

class QuestionsTest : public Framework::ShopTest {
protected:
    // Made anew for each test along with the fixture, so no popup carries over from one test to
    // the next.
    CommonPopupOpener opener{Get<Framework::PopupStack>(), texts};
};

// Covers a plain yes and an end by the back button, which counts as no.
TEST_F(QuestionsTest, TakeAnyOtherEndForNo) {
    const Task<bool> yes = opener.PromptYesNoAsync("Move", "Shall it stand there?");
    Frames(6);
    EXPECT_TRUE(Find("Shall it stand there?"));
    Tap("Yes");
    EXPECT_TRUE(yes.GetResult());
    const Task<bool> back = opener.OpenYesNoPopupAsync("Move", "And there?");
    Frames(2);
    EXPECT_TRUE(Find("Cancel"));
    PressBack();
    Frames(4);
    EXPECT_FALSE(back.GetResult());
}

// Both answers and the closing cross are refused after 2 frames and accepted 20 frames later. A
// notice with a single button takes its tap after 2 frames.
TEST_F(QuestionsTest, AreNotAnsweredBeforeTheyCouldBeRead) {
    for (const char* answer : {"Yes", "No", "\u00D7"}) {
        const Task<bool> question = opener.PromptYesNoAsync("Delete", "Delete it?");
        Frames(2);
        Tap(answer);
        EXPECT_FALSE(question.IsCompleted()) << answer;
        Frames(20);
        Tap(answer);
        EXPECT_TRUE(question.IsCompleted()) << answer;
    }
    // There is nothing to decide.
    const Task<> notice = opener.PromptAsync("Deleted", "It has gone.");
    Frames(2);
    Tap("OK");
    EXPECT_TRUE(notice.IsCompleted());
}

// The first question ignores the tap at frame 2 but hears the next one at frame 4.
TEST_F(QuestionsTest, HearWhoeverHasAnsweredTooEarlyAndTapsAgain) {
    const auto ask = [this] { return opener.PromptYesNoAsync("Delete", "Delete it?"); };
    const Task<bool> first = ask();
    for (const bool isHeard : {false, true}) {
        Frames(2);
        Tap("Yes");
        EXPECT_EQ(isHeard, first.IsCompleted());
    }
    // Taps that began before it go on as they were, however many.
    const Task<bool> second = ask();
    // The second question appears right after a tap, so the same rhythm counts as a run begun
    // earlier. All 20 taps, spread over 40 frames, are refused.
    for (int tap = 0; tap < 20; ++tap) {
        Frames(2);
        Tap("Yes");
        ASSERT_FALSE(second.IsCompleted()) << tap;
    }
    // A pause of 5 frames ends the run, and the next tap counts.
    Frames(5);
    Tap("Yes");
    EXPECT_TRUE(second.IsCompleted());
}

// Each round opens a new popup, because the answer closes the one before.
TEST_F(QuestionsTest, KnowWhichButtonWasTapped) {
    const auto ask = [this] {
        return Framework::CommonPopupWithTripleButtonBuilder(opener.Open("Ride").Popup(), "Train", "Car", "Stay");
    };
    for (const auto& [tapped, result] : {std::pair("Train", CommonPopupResult::Action1),
                                         {"Car", CommonPopupResult::Action2},
                                         {"Stay", CommonPopupResult::Cancel}}) {
        const Task<CommonPopupResult> answer = ask().WaitAsync();
        Frames(6);
        Tap(tapped);
        EXPECT_EQ(result, answer.GetResult()) << tapped;
    }
}

TEST_F(QuestionsTest, MayInsistOnAnAnswer) {
    const auto builder = opener.Open("Name");
    Frames(2);
    // Counts again at every call, so the same lambda serves before and after the cross is hidden.
    const auto buttons = [&] { return builder.Popup().Owner().GetComponentsInChildren<Button>().size(); };
    const std::size_t before = buttons();
    builder.HideXButton();
    EXPECT_EQ(before - 1, buttons());
    // Only on this one.
    Framework::CommonPopupBuilder(texts, builder.Popup(), "Thanks");
    // Making a new builder on the same popup is enough to bring the cross back, even though the
    // builder itself is dropped at once.
    EXPECT_EQ(before, buttons());
}

// Starts at 1 in a range of 1 to 5. One step up turns the price from 20 to 40, and buying then
// returns 2. Leaving by the back button returns nothing instead of the count shown.
TEST_F(QuestionsTest, SellAsManyAsThePlayerWants) {
    const auto price = [](int amount) { return Price(ItemCurrencyType::Crystal, 20 * amount); };
    const auto offer = [&] {
        return ShowPlusMinus(opener.Open("Robots"), 1, 1, 5).ShowReactiveBuyButton("Buy", price);
    };
    const Task<std::optional<int>> bought = offer().WaitAsync();
    Frames(6);
    EXPECT_TRUE(Find("20"));
    Tap("+");
    EXPECT_TRUE(Find("40"));
    Tap("Buy");
    EXPECT_EQ(2, bought.GetResult());

    const Task<std::optional<int>> left = offer().WaitAsync();
    Frames(6);
    PressBack();
    Frames(4);
    EXPECT_EQ(std::nullopt, left.GetResult());
}

// The popup shows a price through ShowPrice but uses an ordinary action button. The tap at frame 2
// is lost, and the one at frame 6 pays.
TEST_F(QuestionsTest, TakeNoPaymentBeforeThePriceIsSeen) {
    const Task<bool> answer = ShowPrice(opener.Open("Place"), Price(ItemCurrencyType::Crystal, 12))
                                  .ShowActionButtonWithClose("Pay", "Later")
                                  .WaitAsync();
    Frames(2);
    Tap("Pay");
    Frames(4);
    EXPECT_FALSE(answer.IsCompleted());
    Tap("Pay");
    Frames(4);
    EXPECT_TRUE(answer.GetResult());
}

// The second builder refills the popup while the first wait goes on. The old 12 must give way to
// 7, and closing the popup still ends the first task.
TEST_F(QuestionsTest, MayBeAskedAnew) {
    const auto popup = ShowPrice(opener.Open("Seeds"), Price(ItemCurrencyType::Crystal, 12));
    const Task<> end = popup.ShowCloseButton("Later").WaitAsync();
    Frames(6);
    ShowPrice(Framework::CommonPopupBuilder(texts, popup.Popup(), "More seeds"), Price(ItemCurrencyType::Crystal, 7));
    Frames(2);
    EXPECT_FALSE(Find("12"));
    EXPECT_TRUE(Find("7"));
    PressBack();
    Frames(4);
    EXPECT_TRUE(end.IsCompleted());
}

// An amount of 0 is shown as a row of its own and not left out.
TEST_F(QuestionsTest, TellThatThereIsNothingToGain) {
    const auto popup = ShowPrice(opener.Open("Open"), RewardPair(ItemCurrencyType::GreenEssence, 0));
    const Task<> end = popup.ShowCloseButton("Later").WaitAsync();
    Frames(6);
    EXPECT_TRUE(Find("0"));
    PressBack();
    Frames(4);
    EXPECT_TRUE(end.IsCompleted());
}

// The 12 is the row in the popup and the 7 is the price on the button. Two taps 10 frames apart
// both count, and only the back button ends the wait.
TEST_F(QuestionsTest, StayOpenWhileThePlayerBuysMore) {
    int bought = 0;
    const auto popup = ShowPrice(opener.Open("Seeds"), RewardGroup(ItemCurrencyType::BlockPiece, 12));
    const Task<> end =
        ShowBuyButton(popup, {.Text = "Buy", .Price = Price(ItemCurrencyType::Crystal, 7)}).WaitAsync([&] {
            ++bought;
        });
    Frames(6);
    EXPECT_TRUE(Find("12"));
    EXPECT_TRUE(Find("7"));
    Tap("Buy");
    Frames(10);
    Tap("Buy");
    EXPECT_EQ(2, bought);
    EXPECT_FALSE(end.IsCompleted());
    PressBack();
    Frames(4);
    EXPECT_TRUE(end.IsCompleted());
}

// Both popups are closed before WaitAsync is called. The later waits must complete at once, the
// question with false, or their callers would hang.
TEST_F(QuestionsTest, MayBeClosedBeforeAnybodyWaits) {
    const auto notice = opener.Open("News").ShowCloseButton("Fine");
    const auto question = opener.Open("Move").ShowActionButton("Go");
    Frames(2);
    PressBack();
    PressBack();
    Frames(4);
    EXPECT_EQ(TaskStatus::Succeeded, notice.WaitAsync().Status());
    EXPECT_FALSE(question.WaitAsync().GetResult());
}

TEST_F(QuestionsTest, TakeOneAnswerOnly) {
    int moves = 0;
    const Task<> move = opener.Open("Move").ShowActionButtonWithClose("Yes", "No").WaitAsync([&] { ++moves; });
    const Task<bool> stay = opener.PromptYesNoAsync("Stay", "Shall it stay?");
    Frames(2);
    auto& popups = Get<Framework::PopupStack>().ExposeRoot();
    // The handlers are called directly, without taps. In both popups the first call decides, so
    // the repeated yes and the no after it change nothing and moves stays at 1.
    for (auto* popup : popups.Owner().GetComponentsInChildren<Framework::UICommonPopup>()) {
        popup->HandleOnClickAction1();
        popup->HandleOnClickAction1();
        popup->HandleOnClickNormal();
    }
    Frames(10);
    EXPECT_TRUE(move.IsCompleted());
    EXPECT_EQ(1, moves);
    EXPECT_TRUE(stay.GetResult());
}

}
