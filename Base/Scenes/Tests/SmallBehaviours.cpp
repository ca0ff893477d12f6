/*
 * Checks small components that act on their own object or on a target: showing, hiding or
 * destroying it after a delay, changing its parent, following it or turning with a camera. Most
 * are built with Make, which fills their fields while they are still inactive and then brings them
 * into the scene, so their first enabling already sees the fields. Time passes only through Frame
 * and Frames.
 */
#include <gtest/gtest.h>

#include "Base/Numbers/Vectors.h"
#include "Base/Scenes/Activation.h"
#include "Base/Scenes/AssetAddress.h"
#include "Base/Scenes/Endings.h"
#include "Base/Scenes/Following.h"
#include "Base/Scenes/Tests/SceneTest.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Base {

class SmallBehaviours : public SceneTest {
protected:
    SceneObject& target = Add("target");
};

TEST_F(SmallBehaviours, ShowTheirTargetAfterTheWholeDelay) {
    auto& delayed = Make<DelayedSetActive>(R"({"_target": "target", "_delay": 0.25})");
    // Enabling the component hides the target first; it is shown once the delay is over.
    EXPECT_FALSE(target.IsActiveSelf());
    Frames(2);
    // Disabling throws away the time already waited. After enabling again two frames are still too
    // few, although the frames on both sides together would be enough.
    delayed.SetEnabled(false);
    Frames(3);
    EXPECT_FALSE(target.IsActiveSelf());
    delayed.SetEnabled(true);
    Frames(2);
    EXPECT_FALSE(target.IsActiveSelf());
    Frames(2);
    EXPECT_TRUE(target.IsActiveSelf());
}

TEST_F(SmallBehaviours, EndThemselves) {
    SceneObject& shy = Make<SelfDisable>(R"({"_disableDelay": 0.25})").Owner();
    // The second round shows that the delay starts afresh each time the object is activated.
    for (int round = 0; round < 2; ++round) {
        shy.SetActive(true);
        Frames(2);
        EXPECT_TRUE(shy.IsActiveSelf());
        Frames(2);
        EXPECT_FALSE(shy.IsActiveSelf());
    }
    const Handle<SelfDestroy> brief = Make<SelfDestroy>(R"({"_destroyDelay": 0.25})");
    Frames(2);
    EXPECT_TRUE(brief);
    Frames(3);
    EXPECT_FALSE(brief);
}

TEST_F(SmallBehaviours, TakeTurnsWithTheirTarget) {
    const Handle<SceneObject> held = target;
    SceneObject& one = Make<ExclusivelyActivateSceneObject>(R"({"_target": "target"})").Owner();
    EXPECT_FALSE(target.IsActiveSelf());
    // The target is active exactly while the owner is not.
    one.SetActive(false);
    EXPECT_TRUE(target.IsActiveSelf());
    SceneObject& end = Make<DestroySceneObjectOnDestroy>(R"({"_target": "target"})").Owner();
    DestroyImmediate(&one);
    // Destroying the owner leaves its target alive. Only the component made for it takes the
    // target along, and that shows after the frame.
    EXPECT_TRUE(held);
    DestroyImmediate(&end);
    Frame();
    EXPECT_FALSE(held);
}

TEST_F(SmallBehaviours, ShowWhatBelongsToThePlatform) {
    const auto fields = [](RuntimePlatform platform) {
        return R"({"_target": "target", "_platform": ")" + EnumName(platform) + "\"}";
    };
    // The target is hidden here only if the tests run on something other than Android; the second
    // component asks for the current platform and shows it again.
    Make<ShowOnlyForRuntimePlatformBehaviour>(fields(RuntimePlatform::Android));
    EXPECT_FALSE(target.IsActiveSelf());
    Make<ShowOnlyForRuntimePlatformBehaviour>(fields(Device::Platform()));
    EXPECT_TRUE(target.IsActiveSelf());
}

TEST_F(SmallBehaviours, MoveToAnotherParent) {
    target.GetTransform().SetPosition({1, 0, 0});
    // The field wants a transform, while Add has registered the scene object, so the transform
    // gets a name of its own.
    objects["new parent"] = &target.GetTransform();
    auto& changer = Make<ParentChanger>(R"({"_newParent": "new parent"})");
    SceneObject& moved = changer.Owner();
    EXPECT_EQ(&target.GetTransform(), moved.GetTransform().Parent());
    moved.AddComponent<ParentDetacher>();
    Frame();
    EXPECT_EQ(nullptr, moved.GetTransform().Parent());
    // The changer is gone after the frame, while the object it moved lives on.
    EXPECT_EQ(nullptr, moved.GetComponent<ParentChanger>());
}

TEST_F(SmallBehaviours, FollowATransform) {
    auto& follower = SceneObject::Create<FollowTransform>("follower");
    EXPECT_TRUE(follower.IsSourceInactive());
    follower.SetSource(&target.GetTransform(), {0, 0, 1});
    target.GetTransform().SetPosition({5, 0, 0});
    target.GetTransform().SetLocalScale({2, 2, 2});
    Frame();
    // The offset is taken in the source's space: its z of 1 is doubled by the scale of 2.
    EXPECT_EQ(Vector3(5, 0, 2), follower.GetTransform().Position());
    target.SetActive(false);
    EXPECT_TRUE(follower.IsSourceInactive());
}

TEST_F(SmallBehaviours, TurnOnlyWithTheirCamera) {
    auto& camera = SceneObject::Create<Camera>("camera");
    AlignToCameraForward::AddComponentTo(target, camera);
    target.GetTransform().SetEulerAngles({0, 45, 0});
    Frame();
    // As long as the camera has not turned, the target keeps a rotation that was set from
    // elsewhere.
    EXPECT_TRUE(Approximately(Quaternion::Euler(0, 45, 0), target.GetTransform().Rotation()));
    camera.GetTransform().SetEulerAngles({30, 90, 0});
    Frame();
    EXPECT_TRUE(Approximately(Quaternion::Euler(30, 90, 0), target.GetTransform().Rotation()));
    SceneObject::Create<AlignToCameraForward>("without a camera");
    Frame();
    EXPECT_EQ("", TakeLog());
}

TEST_F(SmallBehaviours, AnimationsMoveByShares) {
    auto& binding = Make<LocalPositionRationAnimationBindBehaviour>(
        R"({"_xRatio": 0.5, "_xLimits": [{"Min": 0, "Max": 10, "Limit": 5}]})");
    binding.GetTransform().SetLocalPosition({1, 2, 3});
    // 7 lies in the range from 0 to 10, so it is limited to 5 and then halved to 2.5. An axis
    // without a value keeps its place.
    binding.Set(7, std::nullopt, std::nullopt);
    Frame();
    EXPECT_EQ(Vector3(2.5f, 2, 3), binding.GetTransform().LocalPosition());
    // The upper end is outside the range, so 10 is halved to 5 without a limit. No ratio was given
    // for z, which turns its 4 into 0.
    binding.Set(10, std::nullopt, 4);
    Frame();
    EXPECT_EQ(Vector3(5, 2, 0), binding.GetTransform().LocalPosition());
}

TEST(AssetAddress, NamesBundleAndAsset) { EXPECT_EQ("ui:icon", AssetAddress("ui", "icon").ToString()); }

}
