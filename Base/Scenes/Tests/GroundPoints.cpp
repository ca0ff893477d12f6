/*
 * Checks how screen, viewport and world points are carried onto the ground through a camera, how
 * touches are reported and how scene roots are searched. The fixture's camera hangs 100 above the
 * ground and looks straight down, so its center ray meets (10, 20). Touches go in through
 * SyntheticInput and need a Frame before InputUtils shows them.
 */
#include "Base/Scenes/GroundPoints.h"

#include "Base/Scenes/InputUtils.h"
#include "Base/Scenes/SceneUtils.h"
#include "Base/Scenes/Tests/SceneTest.h"
#include "Engine/Input/SyntheticInput.h"
#include "Engine/Input/TouchManager.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/RenderTexture.h"

namespace Nimb::Base {

class GroundPoints : public SceneTest {
protected:
    GroundPoints() {
        camera.TargetTexture = screen;
        camera.GetTransform().SetPosition({10, 100, 20});
        camera.GetTransform().SetEulerAngles({90, 0, 0});
    }
    static void ExpectNear(struct XZ expected, const std::optional<struct XZ>& point) {
        // ASSERT leaves this helper at once, so an empty point is not dereferenced below, but the
        // calling test still goes on.
        ASSERT_TRUE(point);
        EXPECT_TRUE(expected.Approximately(*point, 0.01f)) << point->ToString();
    }
    RenderTexture screen{{.Width = 200, .Height = 100}};
    Camera& camera = SceneObject::Create<Camera>("camera");
};

TEST_F(GroundPoints, LieUnderTheCamera) {
    ExpectNear({10, 20}, RaycastViewportCenterToGround(camera));
    ExpectNear({10, 20}, ScreenPointToGroundPoint(camera, {100, 50}));
    EXPECT_NEAR(30, CameraHelper::ViewportToWorldXZ(camera, {0.2f, 0.7f}, 30)->y, 0.01f);
    ExpectNear({3, 4}, RaycastWorldToGround(camera, {3, 0, 4}));
    camera.GetTransform().SetEulerAngles({0, 0, 0});
    // A level center ray runs parallel to the ground, and the next ray starts below it and goes
    // down, so neither has a hit.
    EXPECT_FALSE(CameraHelper::CenterToWorldXZ(camera));
    EXPECT_FALSE(RaycastToGround({{0, -1, 0}, {0, -1, 0}}));
}

TEST_F(GroundPoints, ConvertBetweenCameras) {
    auto& map = SceneObject::Create<Camera>("map");
    map.TargetTexture = screen;
    map.GetTransform().SetPosition({0, 0, -10});
    // The point lies 10 ahead of the first camera, in the middle of its view. The map camera looks
    // along z from z = -10, so the same viewport point at the same distance ends at z = 0.
    const Vector3 shown = ConvertWorldPositionWithSameViewportPoint(camera, map, {10, 90, 20});
    EXPECT_NEAR(0, shown.x, 0.001f);
    EXPECT_NEAR(0, shown.z, 0.001f);

    const Vector2Int pixels = Graphics::ScreenSize();
    const Vector2 drag(static_cast<float>(pixels.x), static_cast<float>(pixels.y));
    EXPECT_EQ(Vector2(20, 10), ScreenVectorToWorldVector(camera, drag));
}

TEST_F(GroundPoints, InputIsTheFirstFinger) {
    SceneObject::Create<TouchInput>("input");
    EXPECT_FALSE(InputUtils::IsTouchBegan());
    EXPECT_FALSE(InputUtils::TryGetTouch());
    SyntheticInput::Press({3, 4}, 1);
    Frame();
    EXPECT_TRUE(InputUtils::IsTouchBegan());
    SyntheticInput::Press({7, 8}, 2);
    Frame();
    // A second finger pressed while the first is held is no new beginning, and the position stays
    // that of the first.
    EXPECT_FALSE(InputUtils::IsTouchBegan());
    EXPECT_EQ(Vector2(3, 4), InputUtils::TryGetTouch());
    SyntheticInput::Release({3, 4}, 1);
    SyntheticInput::Release({7, 8}, 2);
    Frame();
    EXPECT_FALSE(InputUtils::IsTouching());
    SyntheticInput::Tap({3, 4});
    Frame();
    EXPECT_TRUE(InputUtils::IsTouchBegan());
}

TEST_F(GroundPoints, ScenesAreSearchedAtTheirRoots) {
    Add("below", &Add("top").GetTransform());
    EXPECT_EQ(objects["top"], SceneUtils::FindRootObject("top"));
    EXPECT_EQ(nullptr, SceneUtils::FindRootObject("below"));
    EXPECT_EQ(&camera, SceneUtils::FindRootObjectOfType<Camera>());
    EXPECT_EQ(&Scenes::Active().GetContainer(), SceneUtils::FindSceneDiContainer());
}

}
