/*
 * Checks the ways in which several owners decide together whether an object shows. Each owner is a
 * key: the hide flags hold as long as one key is left, while ActiveStack follows the newest
 * remaining wish and falls back to its default. The last test runs this through behaviours that
 * get a camera flag and a pin hider from a container when their templates are instantiated.
 */
#include "Base/Scenes/HideFlag.h"

#include "Base/Scenes/ActiveStack.h"
#include "Base/Scenes/LayerHiding.h"
#include "Base/Scenes/SceneObjectGroup.h"
#include "Base/Scenes/Tests/SceneTest.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Base {

class HideFlags : public SceneTest {
protected:
    SceneObject& target = Add("target");
};

TEST_F(HideFlags, HideWhileAnybodyWantsSo) {
    HideFlag flag(target);
    // Set answers true only for the first owner and Unset only for the last, which are the calls
    // that really switch the target.
    EXPECT_TRUE(flag.Set("a"));
    EXPECT_FALSE(flag.Set("b"));
    EXPECT_FALSE(flag.Unset("a"));
    EXPECT_FALSE(target.IsActiveSelf());
    EXPECT_TRUE(flag.Unset("b"));
    EXPECT_TRUE(target.IsActiveSelf());
    DestroyImmediate(&target);
    // The flag may outlive its target: it still counts owners when there is nothing left to
    // switch.
    EXPECT_TRUE(flag.Set("a"));
}

TEST_F(HideFlags, ShowsOnlyWhatNobodyHides) {
    VisibleFlag flag(target);
    flag.SetHide("a");
    EXPECT_FALSE(target.IsActiveSelf());
    flag.SetShow("b");
    // One hider outweighs a shower. The last check shows the other half of the rule: with no
    // shower left the target is inactive even though nobody hides it.
    EXPECT_FALSE(target.IsActiveSelf());
    flag.UnsetHide("a");
    EXPECT_TRUE(target.IsActiveSelf());
    flag.UnsetShow("b");
    EXPECT_FALSE(target.IsActiveSelf());
}

TEST_F(HideFlags, TheNewestWishCounts) {
    target.SetActive(false);
    ActiveStack stack(target, true);
    EXPECT_TRUE(target.IsActiveSelf());
    stack.Set("a", false);
    stack.Set("b", true);
    stack.Unset("a");
    EXPECT_TRUE(target.IsActiveSelf());
    // Setting "a" again puts it above "b", so its false wins until it is removed.
    stack.Set("a", false);
    EXPECT_FALSE(target.IsActiveSelf());
    stack.Unset("a");
    stack.Unset("b");
    EXPECT_TRUE(target.IsActiveSelf());
}

TEST_F(HideFlags, GroupsAndBehavioursStackAsWell) {
    SceneObject& other = Add("other", &backstage.GetTransform());
    auto& group = Make<SceneObjectGroup>(R"({"_members": ["target", "other"]})");
    // The second member sits under the inactive backstage and still counts as active, so the group
    // goes by each member's own flag.
    EXPECT_TRUE(group.IsAllActive());
    ActiveStack groupStack(group, false);
    EXPECT_FALSE(other.IsActiveSelf());
    groupStack.Set("a", true);
    EXPECT_TRUE(group.IsAllActive());
    ActiveStack(group, false);
    EXPECT_TRUE(Make<SceneObjectGroup>("{}").IsAllActive());

    // The cast picks the overload for components, which switches the group's enabled state instead
    // of its members.
    ActiveStack behaviourStack(static_cast<Component&>(group), false);
    EXPECT_FALSE(group.IsEnabled());
    auto& behaviour = Make<ActiveStackBehaviour>(R"({"_defaultActive": true})");
    behaviour.Set("a", false);
    EXPECT_FALSE(behaviour.Owner().IsActiveSelf());
    behaviour.Unset("a");
    EXPECT_TRUE(behaviour.Owner().IsActiveSelf());
}

TEST_F(HideFlags, ScreensHideTheWorldAndItsPins) {
    struct Pins : Object, IPinRootHider {
        using Interfaces = Types<IPinRootHider>;
        void SetAllHide(const FlagOwner& key) override { flag.Set(key); }
        void UnsetAllHide(const FlagOwner& key) override { flag.Unset(key); }
        std::string HiddenBy() const override { return flag.ToString(); }
        ObjectSetFlag flag;
    } pins;
    WorldCameraHideFlag world(SceneObject::Create<Camera>("world"));
    Container container;
    container.BindSingle(world);
    container.BindInterfacesSingle(pins);

    const SceneObject& layers = Make<LayerHideBehaviour>(R"({"_hideWorld": true, "_hidePin": true})").Owner();
    const SceneObject& camera = Make<WorldCameraHideBehaviour>("{}").Owner();
    // The originals became active without the container, so they have hidden nothing; only the
    // copies made below do.
    EXPECT_FALSE(world);
    SceneObject& both = Templates::Instantiate(layers, nullptr, container);
    SceneObject& one = Templates::Instantiate(camera, nullptr, container);
    EXPECT_TRUE(pins.flag);
    both.SetActive(false);
    EXPECT_FALSE(pins.flag);
    EXPECT_TRUE(world);
    // The world has two hiders and stays hidden after the first is switched off. Destroying the
    // second must give its key back as well.
    DestroyImmediate(&one);
    EXPECT_FALSE(world);
    EXPECT_EQ("", TakeLog());
}

}
