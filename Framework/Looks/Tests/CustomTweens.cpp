/*
 * Plays tween groups, presets and rectangle tweens for a counted number of frames and checks the
 * values, callbacks and log messages that come of it. A frame moves a tween on by 0.1 seconds: a
 * linear way of 3 units in 0.3 seconds stands at 1 after one frame. The tests therefore count in
 * tenths of a second, often with a frame to spare at the end. Where a value in the middle is
 * checked, the ease is linear.
 */
#include "Framework/Looks/CustomTweens/CustomTweens.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Looks/CustomTweens/TweenPresets.h"
#include "Framework/Looks/Tests/LooksTest.h"

namespace Nimb::Framework {

struct CustomTweens : LooksTest {
    float value = 0;
    // Gathers the names of the callbacks in the order they ran; a name's trailing space keeps
    // neighbours apart.
    std::string calls;
    Tween Move(float duration) {
        return TweenValue<float>([this] { return value; }, [this](float now) { value = now; }, 1, duration)
            .SetEase(Ease::Linear)
            .SetAutoKill(false)
            .Pause();
    }
    std::function<void()> Call(const std::string& name) {
        return [this, name] { calls += name; };
    }
    TweenAnimation& AddAnimation(SceneObject& object, TweenKind kind) {
        auto& animation = object.AddComponent<TweenAnimation>();
        animation.Kind = kind;
        animation.Ease = Ease::Linear;
        animation.AutoPlay = animation.AutoKill = false;
        return animation;
    }
};

TEST_F(CustomTweens, GroupsCallBackOnce) {
    GroupTweener group;
    // With no members there is nothing to wait for, so the callback runs inside Play.
    group.Play(Call("empty "));
    EXPECT_EQ("empty ", std::exchange(calls, ""));

    auto& fade = Make<TweenCanvasGroupAlpha>(R"({"Duration": 0.3, "Delay": 0.1})", &Add<CanvasGroup>("group").Owner());
    Fill(fade, R"({"_canvasGroup": "group", "_from": 1, "_duration": 0.2})");
    group.Add(Move(0.3f).SetDelay(0.2f));
    group.Add(fade);
    // The longest member counts: 0.2 of delay and 0.3 of movement make 0.5. The fade is done
    // sooner with either of its durations.
    EXPECT_FLOAT_EQ(0.5f, group.PlayTime());

    group.Play(Call("replaced "));
    // Takes the place of the callback before it, which is dropped without being run.
    group.Play(Call("killed "));
    Frames(2);
    // Leaves the group's own callback waiting even with Callbacks::Run; End() then delivers it,
    // once.
    group.Complete(Callbacks::Run);
    EXPECT_EQ("", calls);
    group.End();
    EXPECT_EQ("killed ", calls);
    group.PlayBackward(Call("back "));
    EXPECT_EQ(1, value);
    // Backward, the delay comes last: the value is back at 0 after 0.3 seconds, but the callback
    // waits for the remaining 0.2.
    Frames(3);
    EXPECT_NEAR(0, value, 1e-4f);
    Frames(4);
    EXPECT_EQ("killed back ", calls);
}

TEST_F(CustomTweens, GroupsTakeAnimationsOver) {
    SceneObject& object = AddObject("object");
    TweenAnimation& animation = AddAnimation(object, TweenKind::Scale);
    // IsFrom lets the scale run from the animation's own value, here zero, to the one the object
    // has. The other two flags are those the group complains about.
    animation.IsFrom = animation.AutoPlay = animation.AutoKill = true;
    GroupTweener group;
    group.Add(animation);
    EXPECT_THAT(TakeLog(), testing::AllOf(testing::HasSubstr("[GroupTweener] autoPlay 가 켜져있습니다."),
                                          testing::HasSubstr("[GroupTweener] autoKill 이 켜져있습니다.")));
    EXPECT_FALSE(animation.HasTween());
    Frames(2);
    EXPECT_EQ(Vector3::One, object.GetTransform().LocalScale());
    // The second round shows that the tween outlives its first end, although AutoKill was set.
    for (int i = 0; i < 2; ++i) {
        group.Play();
        EXPECT_EQ(Vector3::Zero, object.GetTransform().LocalScale());
        Frames(11);
        EXPECT_EQ(Vector3::One, object.GetTransform().LocalScale());
    }
}

TEST_F(CustomTweens, PresetsMoveAnyObject) {
    SceneObject& preset = Templates::Create("preset");
    AddAnimation(preset, TweenKind::Fade);
    AddAnimation(preset, TweenKind::LocalMove).Vector = {10, 0, 0};
    // Add() would have entered the name, but a template is made without it, and the JSON below
    // needs it.
    objects["preset"] = &preset.GetTransform();
    SceneObject& icon = AddObject("icon");
    auto& player = Make<TweenPresetAnimationPlayBehaviour>(
        R"({"_animation": {"Target": "icon", "TweenPreset": "preset"}, "_playOnce": false})");
    for (int i = 0; i < 2; ++i) {
        Frames(5);
        // The test gave the icon no CanvasGroup; playing the fade brought it.
        EXPECT_NEAR(0.5f, icon.GetComponent<CanvasGroup>()->Alpha, 1e-4f);
        EXPECT_NEAR(5, icon.GetTransform().LocalPosition().x, 1e-3f);
        Frames(6);
        player.Owner().SetActive(false);
        player.Owner().SetActive(true);
    }
    // Two are left for the two animations of the preset, so the rounds before have left none
    // behind.
    EXPECT_EQ(2u, Tweens::Count());
    DestroyImmediate(&preset);
}

TEST_F(CustomTweens, RectanglesFollowOthers) {
    Add<RectTransform>("there", {80, 60}).SetAnchoredPosition({3, 0});
    SceneObject& object = AddObject("object");
    auto& position = Make<TweenTargetPosition>(
        R"({"_to": "there", "_from": "object", "Duration": 0.3, "_easeType": "Linear"})", &object);
    auto& size = Make<TweenTargetWidthHeight>(
        R"({"_toTarget": "there", "_from": [20, 20], "_applyWidth": true, "Duration": 0.2, "Delay": 0.1})", &object);
    RectTransform& rectangle = object.GetRectTransform();
    const Task<> played = CustomTweenExtension::PlayAsync(position);
    size.Play();
    Frames(1);
    EXPECT_EQ(1, rectangle.AnchoredPosition().x);
    // Still within the delay of 0.1, and on a first play the width of 20 is not put in place
    // before the delay is over.
    EXPECT_EQ((Vector2{100, 100}), rectangle.SizeDelta());
    Frames(3);
    EXPECT_TRUE(played.IsCompleted());
    EXPECT_EQ((Vector2{80, 100}), rectangle.SizeDelta());
    size.Play();
    // Played again, it jumps to its start without waiting for a frame. The height stays 100
    // throughout, as only the width is applied.
    EXPECT_EQ((Vector2{20, 100}), rectangle.SizeDelta());
    size.PlayBackward();
    EXPECT_EQ((Vector2{80, 100}), rectangle.SizeDelta());
    Frames(4);
    EXPECT_EQ((Vector2{20, 100}), rectangle.SizeDelta());
}

}
