/*
 * Checks how the segments turn transparent and come back while frames pass. The service switches
 * the house to the transparent form at once, but gives it back its original form only when the
 * return has run its course, and a new request in between cancels that return.
 */
#include "Engine/Rendering/Camera.h"
#include "World/Buildings/SegmentTransparency.h"
#include "World/Buildings/Tests/SegmentTest.h"
#include "World/DayNight/Effects/PostTransparentBehaviour.h"

namespace Nimb::Game {

class SeeThroughSegments : public SegmentTest {
protected:
    // The fields are made before this body runs, so the house is built before the effect is bound;
    // the service is instantiated in the tests, after both.
    SeeThroughSegments() { container.BindSingle(effect); }

    PostTransparentBehaviour& effect =
        SceneObject::Create<Camera>("Camera").Owner().AddComponent<PostTransparentBehaviour>();
    SegmentSceneObject& house = Build(House());
};

TEST_F(SeeThroughSegments, ComeBackWhenTheyAreFullyVisible) {
    const auto service = container.Instantiate<SegmentTransparencyService>();
    service->SetTransparent(0.1f, 0.2f, Ease::Linear);
    EXPECT_EQ(SegmentMaterialType::PostTransparent, house.MaterialType());
    service->UnsetTransparent(0.2f, Ease::Linear);
    // Still transparent, because the way back has only begun.
    EXPECT_EQ(SegmentMaterialType::PostTransparent, house.MaterialType());
    Frames(4);
    EXPECT_EQ(SegmentMaterialType::Original, house.MaterialType());
    // The shared material has to end with the shader that the fixture gave it.
    EXPECT_EQ("Nimb/NimbPalette", materials.NimbBuildingShared->Shader->Name);
    EXPECT_FALSE(effect.IsEnabled());
}

TEST_F(SeeThroughSegments, StaySoWhenTheyAreAskedForAgainMeanwhile) {
    const auto service = container.Instantiate<SegmentTransparencyService>();
    service->SetTransparent(0.1f, 0.2f, Ease::Linear);
    service->UnsetTransparent(0.5f, Ease::Linear);
    Frames(2);
    // Comes while the return is still running.
    service->SetTransparent(0.1f, 0.2f, Ease::Linear);
    // Enough frames to show that the dropped return does not finish late and switch the house
    // back.
    Frames(9);
    EXPECT_EQ(SegmentMaterialType::PostTransparent, house.MaterialType());
    EXPECT_TRUE(effect.IsEnabled());
    service->UnsetTransparent(0.1f, Ease::Linear);
    Frames(3);
    EXPECT_EQ(SegmentMaterialType::Original, house.MaterialType());
}

}
