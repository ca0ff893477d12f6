/*
 * Checks that a pause lasts until the last one who asked for it lets go, and that animators and
 * particle objects under the behaviour follow it.
 */
#include "Base/Scenes/Tests/SceneTest.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Animation/AnimatorController.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "World/Land/AnimationControlBehaviour.h"
#include "World/Land/MultiAnimatorControlBehaviour.h"
#include "World/Land/WorldAnimationPauseFlag.h"

namespace Nimb::Game {

class WorldAnimationTest : public SceneTest {};

TEST_F(WorldAnimationTest, ThingsStandStillWhileAnybodyWantsIt) {
    SceneObject& mill = Add("Mill");
    auto& animator = SceneObject::Create<Animator>("Sails", &mill.GetTransform());
    auto& smoke = SceneObject::Create<ParticleSystem>("Smoke", &mill.GetTransform());
    auto& brokenSmoke = SceneObject::Create<ParticleSystem>("BrokenSmoke", &mill.GetTransform());
    brokenSmoke.Owner().SetActive(false);

    WorldAnimationPauseFlag flag;
    std::vector<bool> changes;
    const Subscription heard = flag.OnPauseStateChanged.Subscribe([&](bool isPaused) { changes.push_back(isPaused); });
    // Set before the behaviour exists, so Initialize has to take over a pause that is already on.
    flag.Set(&mill);
    mill.AddComponent<AnimationControlBehaviour>().Initialize(flag);
    EXPECT_FALSE(animator.IsEnabled());
    EXPECT_FALSE(smoke.Owner().IsActiveSelf());
    // Two holders now overlap, so the Unset that follows must not end the pause.
    flag.Set(&smoke);
    flag.Unset(&mill);
    EXPECT_FALSE(animator.IsEnabled());
    flag.Unset(&smoke);
    EXPECT_TRUE(animator.IsEnabled());
    EXPECT_TRUE(smoke.Owner().IsActiveSelf());
    // It was switched off before the pause, so the end of the pause must not switch it on.
    EXPECT_FALSE(brokenSmoke.Owner().IsActiveSelf());
    // Four calls give only two events: the first Set and the last Unset.
    EXPECT_EQ((std::vector{true, false}), changes);
}

}
