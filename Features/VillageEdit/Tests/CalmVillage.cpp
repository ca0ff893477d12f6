/*
 * Checks that two visibility behaviours with the same setting keep the village calm together:
 * cloud shadows off, animations paused and the element mask narrowed to buildings. The effects
 * have to last while one of the two is active, and end when the second goes.
 */
#include "Features/VillageEdit/MyVillageVisibilityControlBehaviour.h"
#include "Model/Events/ActiveFlags.h"
#include "World/Catalogs/Tests/CatalogsTest.h"
#include "World/Core/ElementMaskManager.h"
#include "World/Land/WorldAnimationPauseFlag.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"

namespace Nimb::Game {

TEST_F(CatalogsTest, TheVillageIsCalmUntilTheLastScreenIsGone) {
    RenderMaskProvider masks;
    ElementMaskManager elements(masks);
    container.BindSingle(elements).WithId("WorldRoaming");
    container.BindSingle(SceneObject::Create<MyVillageDecoratorCollection>("Pins")).WithId("MyVillagePin");
    container.BindSingle<CloudShadowActiveFlag>();
    container.BindSingle<VillageDecoParticleActiveFlag>();
    container.BindSingle<CleanRobotCenterFxActiveFlag>();
    container.BindSingle<WorldAnimationPauseFlag>();

    objects["calm"] = &Settings<MyVillageVisibilitySetting>(
        R"({"HideCloudShadow": true, "PauseAllAnimations": true, "OverrideElementMask": true, "ElementMask": "Building"})");
    const std::string fields = R"({"_setting": "calm"})";
    auto& first = Make<MyVillageVisibilityControlBehaviour>(fields);
    auto& second = Make<MyVillageVisibilityControlBehaviour>(fields);
    const auto isCalm = [&] {
        // The shadow flag stands for the whole state, and the other two effects must agree with it
        // at each call, so a village that is half calm fails.
        const bool hasShadows = container.Resolve<CloudShadowActiveFlag>().Activated();
        EXPECT_EQ(!hasShadows, container.Resolve<WorldAnimationPauseFlag>().Paused());
        EXPECT_EQ(hasShadows ? ElementMask::All : ElementMask::Building, elements.Get());
        return !hasShadows;
    };
    EXPECT_TRUE(isCalm());
    first.Owner().SetActive(false);
    // One is gone, but the second still holds the calm.
    EXPECT_TRUE(isCalm());
    second.Owner().SetActive(false);
    EXPECT_FALSE(isCalm());
    EXPECT_EQ("", TakeLog());
}

}
