/*
 * Drives tweens through the frame loop and checks values, callbacks and lifetimes. Move changes
 * the fixture's own value linearly and Frames goes in quarter seconds, so the expected numbers can
 * be worked out by hand.
 */
#include "Engine/Tweens/Tween.h"

#include <gtest/gtest.h>

#include "Engine/Core/Vector.h"
#include "Engine/Frame/FrameLoop.h"

namespace Nimb::Engine {

class TweenTest : public testing::Test {
protected:
    void TearDown() override {
        // The list of tweens outlives a test, and one left in it would still write to this
        // fixture.
        Tweens::KillAll();
        FrameLoop::Shutdown();
    }
    Tween Move(float end, float duration = 1) {
        return TweenValue<float>([this] { return value; }, [this](float moved) { value = moved; }, end, duration)
            .SetEase(Ease::Linear);
    }
    static void Frames(int count, float delta = 0.25f) {
        for (int i = 0; i < count; ++i) FrameLoop::Run(delta);
    }
    std::function<void()> Note(const char* text) {
        return [this, text] { log += text; };
    }
    float value = 0;
    std::string log;
};

TEST_F(TweenTest, EndsExactlyOnItsValueAndIsKilled) {
    Tween tween = Move(10);
    tween.OnStart(Note("start ")).OnComplete(Note("complete ")).OnKill(Note("kill "));
    // The start is read when it first runs, not when it is made.
    value = 6;
    Frames(2);
    // Half the duration has passed: 6 + (10 - 6) * 0.5.
    EXPECT_NEAR(8, value, 1e-4f);
    Frames(2);
    EXPECT_EQ(10, value);
    EXPECT_EQ("start complete kill ", log);
    EXPECT_FALSE(tween.IsActive());
    tween.PlayBackwards().Restart().Complete();
    EXPECT_EQ(10, value);
}

TEST_F(TweenTest, RunsBackFromItsEnd) {
    Tween tween = Move(10).SetAutoKill(false).SetDelay(0.5f).OnComplete(Note("end"));
    Frames(2);
    // These two frames only use up the delay.
    EXPECT_EQ(0, value);
    tween.Complete();
    tween.Complete();
    EXPECT_TRUE(tween.IsComplete());
    EXPECT_EQ("end", log);
    tween.PlayBackwards();
    Frames(2);
    EXPECT_NEAR(5, value, 1e-4f);
    Frames(3);
    EXPECT_EQ(0, value);
    EXPECT_FALSE(tween.IsPlaying());
    tween.Restart();
    Frames(3);
    // The delay takes 0.5 of the 0.75 seconds, which leaves a quarter of the way.
    EXPECT_NEAR(2.5f, value, 1e-4f);
}

TEST_F(TweenTest, LoopsBackAndForth) {
    Tween tween = Move(8).SetLoops(3, LoopType::Yoyo).OnStepComplete(Note("step ")).OnComplete(Note("end"));
    EXPECT_EQ(3, tween.Duration());
    Frames(6);
    // 1.5 seconds is the middle of the second loop, on the way back from 8.
    EXPECT_NEAR(4, value, 1e-4f);
    Frames(6);
    EXPECT_EQ(8, value);
    EXPECT_EQ("step step step end", log);
}

TEST_F(TweenTest, EndsWithItsTarget) {
    struct Lamp : Object {};
    auto lamp = MakeOwned<Lamp>();
    const Tween tween = Move(10).SetTarget(*lamp);
    Frames(1);
    lamp.reset();
    Frames(1);
    EXPECT_FALSE(tween.IsActive());
    // The target is checked before the step, so the value of the first frame stays.
    EXPECT_NEAR(2.5f, value, 1e-4f);
    EXPECT_EQ(0u, Tweens::Count());
}

TEST_F(TweenTest, SequencesPlayTheirPartsInTurn) {
    Sequence sequence;
    sequence.Append(Move(4))
        .AppendInterval(0.5f)
        .AppendCallback(Note("turn "))
        .Append(Move(0, 0.5f))
        .SetAutoKill(false);
    EXPECT_EQ(2, sequence.Duration());
    Frames(5);
    // 1.25 seconds lies in the pause from 1 to 1.5.
    EXPECT_EQ(4, value);
    EXPECT_EQ("", log);
    Frames(2);
    // At 1.75 seconds the callback at 1.5 has run and the last part is half way from 4 to 0.
    EXPECT_NEAR(2, value, 1e-4f);
    EXPECT_EQ("turn ", log);
    sequence.Complete();
    EXPECT_EQ(0, value);
    sequence.PlayBackwards();
    Frames(6);
    // 1.5 seconds back from 2 is 0.5, the middle of the first part.
    EXPECT_NEAR(2, value, 1e-4f);
}

TEST(Ease, StartsAtZeroAndEndsAtOne) {
    for (int i = 0; i <= static_cast<int>(Ease::InOutBounce); ++i) {
        const Ease ease = static_cast<Ease>(i);
        // The margin has to allow for steep starts: OutCirc is already at about 0.014 here.
        EXPECT_NEAR(0, Evaluate(ease, 0.0001f), 0.02f) << i;
        EXPECT_NEAR(1, Evaluate(ease, 0.9999f), 0.02f) << i;
    }
    EXPECT_NEAR(0.25f, Evaluate(Ease::InQuad, 0.5f), 1e-5f);
    EXPECT_NEAR(0.75f, Evaluate(Ease::Unset, 0.5f), 1e-5f);
    EXPECT_GT(Evaluate(Ease::OutBack, 0.7f), 1);
}

}
