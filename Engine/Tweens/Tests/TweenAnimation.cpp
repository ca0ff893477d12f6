/*
 * Checks the tween component and the transform tweens on a scene object, in frames of a quarter
 * second. Add prepares the component on an inactive object, so a test chooses with SetActive when
 * it may begin. The later tests call the transform tweens directly.
 */
#include "Engine/Tweens/TweenAnimation.h"

#include <gtest/gtest.h>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

class TweenAnimationTest : public testing::Test {
protected:
    void TearDown() override { FrameLoop::Shutdown(); }
    static void Frames(int count) {
        while (count-- > 0) FrameLoop::Run(0.25f);
    }
    TweenAnimation& Add(TweenKind kind, Vector3 value) {
        // Inactive until the fields are set, so that the component does not begin with its
        // defaults.
        object.SetActive(false);
        auto& animation = object.AddComponent<TweenAnimation>();
        animation.Kind = kind;
        animation.Vector = value;
        animation.Ease = Ease::Linear;
        return animation;
    }

    SceneObject& object = SceneObject::Create("object");
    // Declared after object, because it is initialized from it.
    Transform& transform = object.GetTransform();
};

TEST_F(TweenAnimationTest, PlaysByItself) {
    Add(TweenKind::LocalMove, {4, 0, 0}).Delay = 0.25f;
    Frames(2);
    EXPECT_EQ(Vector3::Zero, transform.LocalPosition());
    object.SetActive(true);
    Frames(3);
    // Of 0.75 seconds the delay takes 0.25, and the rest is half of the way to 4.
    EXPECT_NEAR(2, transform.LocalPosition().x, 1e-4f);
    Frames(2);
    EXPECT_EQ(4, transform.LocalPosition().x);
}

TEST_F(TweenAnimationTest, RunsFromItsValue) {
    transform.SetLocalScale({2, 2, 2});
    auto& animation = Add(TweenKind::Scale, Vector3::Zero);
    animation.AutoPlay = animation.AutoKill = false;
    animation.IsFrom = true;
    object.SetActive(true);
    EXPECT_EQ(2, transform.LocalScale().x);
    animation.Play();
    // Playing from a value jumps to it at once; the scale of 2 read before becomes the end.
    EXPECT_EQ(0, transform.LocalScale().x);
    Frames(2);
    EXPECT_NEAR(1, transform.LocalScale().x, 1e-4f);
    Frames(2);
    EXPECT_EQ(2, transform.LocalScale().x);
    animation.Restart();
    EXPECT_EQ(0, transform.LocalScale().x);
}

TEST_F(TweenAnimationTest, MakesFurtherTweensForOthers) {
    SceneObject& other = SceneObject::Create("other");
    auto& animation = Add(TweenKind::LocalMove, {4, 0, 0});
    animation.IsRelative = true;
    animation.CreateTween();
    const Tween own = animation.GetTween();
    animation.TargetIsSelf = false;
    animation.TargetObject = other;
    other.GetTransform().SetLocalPosition({10, 0, 0});
    Tween second = animation.CreateNewTween();
    EXPECT_FALSE(second == animation.CreateNewTween());
    second.Kill();
    EXPECT_EQ(own, animation.GetTween());
    Frames(4);
    // The unnamed tween from the comparison above still runs, as the list holds it, and adds 4 to
    // the 10 it started from.
    EXPECT_EQ(14, other.GetTransform().LocalPosition().x);
    EXPECT_EQ(4, transform.LocalPosition().x);
    animation.Kind = TweenKind::FillAmount;
    EXPECT_THROW(animation.CreateTween(), InvalidOperationException);
}

TEST_F(TweenAnimationTest, ShakesEndWhereTheyBegan) {
    transform.SetLocalPosition({1, 2, 3});
    // A randomness of 0 gives full swings without chance, so the test can be repeated.
    TweenShakePosition(transform, {{5, 0, 0}, 10, 0}, 1);
    Frames(1);
    // A quarter of ten swings is place 2.5, half way between -4 and 3.5, so x is about 0.75.
    EXPECT_NE(1, transform.LocalPosition().x);
    EXPECT_EQ(2, transform.LocalPosition().y);
    Frames(4);
    EXPECT_EQ((Vector3{1, 2, 3}), transform.LocalPosition());
}

TEST_F(TweenAnimationTest, TurnsToAPointAroundOneAxis) {
    TweenLookAt(transform, {5, 3, 0}, 0.5f, TurnAxis::Y);
    Frames(2);
    // Without its height the point lies straight along x.
    EXPECT_NEAR(0, Distance(Vector3::Right, transform.Forward()), 1e-4f);
}

TEST_F(TweenAnimationTest, TurnsSwingBeyondTheirEnd) {
    TweenRotation(transform, {0, 90, 0}, 1).SetEase(Ease::OutBack);
    Frames(2);
    // OutBack gives about 1.088 at half time, and 90 times that is about 98.
    EXPECT_NEAR(98, transform.EulerAngles().y, 1);
    Frames(2);
    EXPECT_NEAR(90, transform.EulerAngles().y, 0.01f);
}

TEST_F(TweenAnimationTest, TweensOfLostTargetsDoNothing) {
    Tween tween = TweenLocalPosition(transform, Vector3::One, 1);
    DestroyImmediate(&object);
    // Completing must not reach for the destroyed transform.
    tween.Complete();
    EXPECT_FALSE(tween.IsActive());
}

}
