/*
 * Checks frame rate throttling, the quality setting, the unloading of resources and the answers to
 * atlas requests. Each test drives its subject by hand and then looks at what reached shared state
 * such as Application, the log or a counter. That state outlives a test, so the order of steps
 * within one matters.
 */
#include "Data/Preferences/PreferenceCollection.h"
#include "Engine/Frame/Application.h"
#include "Framework/System/Performance/FrameRateDynamicThrottleFlag.h"
#include "Framework/System/Performance/FrameRateThrottler.h"
#include "Framework/System/Performance/QualityConfiguration.h"
#include "Framework/System/Performance/ResourcesUnloadManager.h"
#include "Framework/System/Performance/ScrollRectMovingFlag.h"
#include "Framework/System/Performance/SpriteAtlasLoadDaemon.h"
#include "Framework/System/Preference.h"
#include "Framework/System/Tests/SystemTest.h"

namespace Nimb::Framework {

class Performance : public SystemTest {};

// The throttler is ticked by hand through rate, which runs LateTick first and then reads what the
// application was given. The rate is 30 at rest and 60 once something moves, is dragged or
// scrolls.
TEST_F(Performance, IsSavedWhileNothingMoves) {
    struct Arm : ICameraArm {
        Vector2 RootVelocity() const override { return velocity; }
        Vector2 velocity;
    } arm;
    FrameRateDynamicThrottleFlag flag;
    ScrollRectMovingFlag scrolling;
    PreferenceCollection preference(Mid("me"));
    FrameRateThrottler throttler(arm, flag, scrolling, preference);
    const auto rate = [&] { return throttler.LateTick(), Application::TargetFrameRate(); };

    EXPECT_EQ(30, rate());
    arm.velocity = {0, -1};
    EXPECT_EQ(60, rate());
    {
        // Within the scope a moving camera no longer raises the rate, though the player's
        // preference still does.
        const FrameRateStaticScope steady(flag);
        EXPECT_EQ(30, rate());
        preference.IsAlwaysHighFrameRate.Set(true);
        EXPECT_EQ(60, rate());
        preference.IsAlwaysHighFrameRate.Set(false);
    }
    arm.velocity = {};
    EXPECT_EQ(30, rate());
    Subscription drag = flag.HoldDragging("block");
    EXPECT_EQ(60, rate());
    drag.Dispose();
    EXPECT_EQ(30, rate());
    scrolling.Set(true);
    EXPECT_EQ(60, rate());
    // Set while the last rate passed on was 60. From here the throttler leaves the rate alone, so
    // the 24 set from outside stays until the hold is lifted.
    flag.SetUnthrottle("recorder");
    scrolling.Set(false);
    Application::SetTargetFrameRate(24);
    EXPECT_EQ(24, rate());
    flag.UnsetUnthrottle("recorder");
    EXPECT_EQ(30, rate());
    // Only a change of the rate is passed on.
    Application::SetTargetFrameRate(24);
    EXPECT_EQ(24, rate());
    Application::SetTargetFrameRate(60);
}

// The choice outlives the temporary objects, since it is kept as a preference. Reading it also
// applies it again, which turns level 0 back into 2. With the preference deleted, the
// application's own level decides.
TEST_F(Performance, HasTheQualityThatThePlayerChose) {
    QualityConfiguration().SetQuality(QualityLevel::Hot);
    Application::SetQualityLevel(0);
    EXPECT_EQ(QualityLevel::Hot, QualityConfiguration().GetQuality());
    EXPECT_EQ(2, Application::QualityLevel());
    Preference().Delete("_qualityLevel");
    Application::SetQualityLevel(1);
    EXPECT_EQ(QualityLevel::Warm, QualityConfiguration().GetQuality());
}

// Closed screens add up by weight: nine of 1 give "False_9", and the tenth starts the unload.
// Calls made while it runs complete at once and leave no weight behind, so the 20 is gone
// afterwards.
TEST_F(Performance, UnloadsWhenEnoughScreensWereClosed) {
    int count = 0;
    CompletionSource<> unloaded;
    ResourcesUnloadManager manager([&] { return ++count, unloaded.GetTask(); });
    for (int i = 0; i < 9; ++i) manager.ReserveUnloadUnusedAssetsAsync(1);
    EXPECT_EQ("False_9", manager.GetState());
    const Task<> unload = manager.ReserveUnloadUnusedAssetsAsync(1);
    EXPECT_EQ("True_10", manager.GetState());
    EXPECT_TRUE(manager.ReserveUnloadUnusedAssetsAsync(20).IsCompleted());
    EXPECT_TRUE(manager.UnloadUnusedAssetsAsync().IsCompleted());
    EXPECT_FALSE(unload.IsCompleted());
    unloaded.SetResult();
    EXPECT_TRUE(unload.IsCompleted());
    EXPECT_EQ("False_0", manager.GetState());
    EXPECT_EQ(1, count);

    // The callback holds this variable by reference, so it needs a fresh source; the old one is
    // already completed and would end the next unload at once.
    unloaded = {};
    const Task<> failing = manager.UnloadUnusedAssetsAsync();
    unloaded.SetException(std::make_exception_ptr(IoException("The disk is gone.")));
    EXPECT_EQ(TaskStatus::Faulted, failing.Status());
    EXPECT_EQ("False_0", manager.GetState());
}

TEST_F(Performance, AnswersForMissingAtlases) {
    std::string answers;
    const SpriteAtlas::Answer answer = [&](SpriteAtlas* atlas) { answers += atlas ? "found " : "none "; };
    SpriteAtlasLoadDaemon::Start();
    // Starting twice must not answer twice, or the text would read "none none ".
    SpriteAtlasLoadDaemon::Start();
    SpriteAtlas::OnRequested()("Icons", answer);
    Frames(2);
    EXPECT_EQ("none ", answers);
    EXPECT_THAT(TakeLog(), testing::HasSubstr("주어진 경로에 리소스가 없습니다: Icons"));
    SpriteAtlasLoadDaemon::Stop();
    SpriteAtlas::OnRequested()("Icons", answer);
    Frames(2);
    EXPECT_EQ("none ", answers);
}

}
