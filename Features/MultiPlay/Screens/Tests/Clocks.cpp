/*
 * Checks how seconds are written as a clock, and what the overlay of a hosted room shows of
 * countdowns and scores. The room tests change the storages or send a message, let some frames
 * pass and then read the objects of the scene.
 */
#include "Engine/Interface/UIImage.h"
#include "Features/MultiPlay/Room/Countdown/PlayMapCountdownStorage.h"
#include "Features/MultiPlay/Room/Messages/RuleMessages.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Features/MultiPlay/Screens/Clock/UIMultiPlayTimePresenter.h"
#include "Features/MultiPlay/Screens/Tests/PlayMapScreensTest.h"

namespace Nimb::Game {

namespace {

TEST(Clocks, CountMinutesBeyondTheHour) {
    // 62 minutes are 3720 seconds, which leaves 5; no hour is split off.
    EXPECT_EQ("62:05", UIMultiPlayTimePresenter::FormatTime(3725));
    EXPECT_EQ("00:59", UIMultiPlayTimePresenter::FormatTime(59));
}

struct ClocksOfRoomTest : PlayMapScreensTest {
    // The members below are set up before this body runs, so the overlay is already open when the
    // hosting starts.
    ClocksOfRoomTest() { StartHosting(); }

    std::string LargeNumber() {
        const Transform& layer = container.Resolve<Framework::UILayerManager>()[Framework::UILayerType::Effect];
        // An empty layer counts as no number, which lets the tests tell that it has not come yet
        // or has gone.
        return layer.ChildCount() == 0 ? "" : TextAt(layer.GetChild(0).Owner(), "Number");
    }

    PlayMapCountdownStorage& countdown = container.Resolve<PlayMapCountdownStorage>();
    SceneObject& overlay = Open("UIMultiPlayOverlay");
};

TEST_F(ClocksOfRoomTest, TheLastSecondsAreShownLarge) {
    EXPECT_FALSE(IsSeen(overlay, "Safe/Clock/Plate"));
    // The countdown starts one second above the highlight, so the small clock is seen alone before
    // the large 2 appears.
    countdown.SetHighlightCountdown(2);
    countdown.StartCountdown(3);
    Frames(2);
    EXPECT_EQ("00:03", TextAt(overlay, "Safe/Clock/Plate/Time"));
    EXPECT_EQ("", LargeNumber());
    ASSERT_TRUE(StepUntil([&] { return LargeNumber() == "2"; }, 5));
    countdown.PauseCountdown();
    const std::string paused = TextAt(overlay, "Safe/Clock/Plate/Time");
    // These frames make 1.5 seconds, in which a running clock would have to show another text.
    Frames(15, 0.1f);
    EXPECT_EQ(paused, TextAt(overlay, "Safe/Clock/Plate/Time"));
    countdown.CancelCountdown();
    Frames(20, 0.1f);
    EXPECT_FALSE(IsSeen(overlay, "Safe/Clock/Plate"));
    EXPECT_EQ("", LargeNumber()) << "It goes by itself.";
}

TEST_F(ClocksOfRoomTest, AScoreOfTheMapIsShownToThoseWhoAreMeant) {
    const auto show = [&](const char* target, int max) {
        auto message = std::make_shared<SetGlobalScoreUIMessage>();
        message->Targets = {target};
        message->GlobalScoreKey = 7;
        message->MaxNumber = max;
        Room().SendNetworkMessage(message);
        Frames(3);
    };
    const auto& gauge = overlay.GetTransform().Find("Safe/Score/Gauge/Fill")->Owner();
    container.Resolve<PlayMapGlobalVariableStorage>().SetVariable(GlobalVariableKey(7), 30);
    show("bob", 60);
    EXPECT_FALSE(gauge.IsActiveInHierarchy());
    show("Room", 120);
    EXPECT_TRUE(gauge.IsActiveInHierarchy());
    // 30 of 120 is a quarter. The change to 60 below must move the gauge to a half without another
    // message.
    EXPECT_FLOAT_EQ(0.25f, gauge.GetComponent<SlicedFilledImage>()->FillAmount);
    container.Resolve<PlayMapGlobalVariableStorage>().SetVariable(GlobalVariableKey(7), 60);
    EXPECT_FLOAT_EQ(0.5f, gauge.GetComponent<SlicedFilledImage>()->FillAmount);
    // A maximum of zero takes the gauge away again.
    show("Room", 0);
    EXPECT_FALSE(gauge.IsActiveInHierarchy());
}

}

}
