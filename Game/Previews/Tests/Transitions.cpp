/*
 * Tests transitions that cover the screen while work is done, from the player down to a panel's
 * exit. The work notes "work" when it starts and ends only when the test completes its source, and
 * the event bus notes "free" when a transition has uncovered the screen. The order of these notes,
 * together with IsCovered, shows how far a transition has come.
 */
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Framework/Screens/Panels/PanelContext.h"
#include "Framework/Screens/Tests/ScreensTest.h"
#include "Game/Previews/Transitions/PanelExitWithUITransition.h"
#include "Game/Previews/Transitions/UITransitionPlayer.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

class TransitionTest : public Framework::ScreensTest {
protected:
    TransitionTest() {
        AddProgramArt();
        // Drops what was logged up to here, so that a test finds only its own messages.
        TakeLog();
        container.BindSingle<GameEventBus>();
        listening += Get<GameEventBus>().OnCompleteUITransition.Subscribe([this] { Hear("free"); });
    }
    bool IsCovered() const {
        const RectTransform& layer = layers[Framework::UILayerType::UITransition];
        return layer.ChildCount() > 0;
    }
    // The work ends when the test says so.
    CoveredWork Work() {
        return [this] { return Hear("work"), work.GetTask(); };
    }

    const Framework::UILayerManager& layers = Get<Framework::UILayerManager>();
    UITransitionPlayer player{container, layers};
    CompletionSource<> work;
};

TEST_F(TransitionTest, CoversTheScreenWhileTheWorkRuns) {
    const Task<> transition = player.PlayAsync("UITransition_CreatorChallenge", Work());
    Frames(3);
    EXPECT_EQ("", TakeHeard()) << "The screen is still to be seen.";
    Frames(20);
    EXPECT_EQ("work", TakeHeard());
    EXPECT_TRUE(IsCovered()) << "It holds until the work is done.";
    work.SetResult();
    Frames(20);
    EXPECT_EQ("free", TakeHeard());
    EXPECT_FALSE(IsCovered());
    EXPECT_TRUE(transition.IsCompleted());
}

TEST_F(TransitionTest, AScreenIsNeverLeftCovered) {
    player.PlayAsync("UITransition_CreatorChallenge", Work());
    Frames(20);
    work.SetException(std::make_exception_ptr(IoException("The panel is missing.")));
    // The failure ends the hold like a success would: the animation goes on, and "free" is heard
    // after "work".
    Frames(20);
    EXPECT_EQ("work free", TakeHeard());
    EXPECT_THAT(TakeLog(), testing::HasSubstr("The panel is missing."));
    EXPECT_FALSE(IsCovered());
}

TEST_F(TransitionTest, TheWorkIsDoneWithoutATransition) {
    player.PlayAsync("UITransition_Unknown", Work());
    Frames(2);
    // Loading fails, so the player calls the work directly and no transition is there to report
    // "free".
    EXPECT_EQ("work", TakeHeard());
    EXPECT_THAT(TakeLog(), testing::HasSubstr("UITransition_Unknown"));
}

TEST_F(TransitionTest, APanelGoesUnderCover) {
    // The exit has the player injected, so it must be bound before the panel is instantiated.
    container.BindSingle(player);
    const SceneObject& original = ReadTemplate("Prize", R"({"rect": {}, "components": {"PanelExitWithUITransition":
        {"_panel": ".", "_transitionAssetRef": "UITransition_VeskMasterReward"}}})",
                                               {});
    auto& stack = Get<Framework::PanelStack>();
    SceneObject& panel = stack.PushByInstantiate(original);
    TakeHeard();
    const Task<> removal = stack.RemoveAsync(panel);
    Frames(3);
    EXPECT_EQ("", TakeHeard());
    Frames(10);
    EXPECT_THAT(TakeHeard(), testing::HasSubstr("-Prize"));
    // The removal ends as soon as the panel has gone, while the transition is still uncovering the
    // screen.
    EXPECT_TRUE(removal.IsCompleted());
    EXPECT_TRUE(IsCovered());
}

TEST_F(TransitionTest, EndsWhenItsObjectGoesTooEarly) {
    const Task<> transition = player.PlayAsync("UITransition_CreatorChallenge", Work());
    Frames(2);
    ASSERT_TRUE(IsCovered());
    // Before the screen is covered: the cancelled transition ends without ever starting the work,
    // so nothing is heard.
    Destroy(&layers[Framework::UILayerType::UITransition].GetChild(0).Owner());
    Frames(2);
    EXPECT_TRUE(transition.IsCompleted());
    EXPECT_EQ("", TakeHeard());
}

}
