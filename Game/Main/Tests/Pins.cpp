/*
 * Checks how hide requests from several owners act on real scene objects and on the pin camera.
 */
#include <gtest/gtest.h>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Camera.h"
#include "Game/Main/PinRootHideManager.h"

namespace Nimb::Game {

class PinsTest : public testing::Test {
protected:
    ~PinsTest() override { FrameLoop::Shutdown(); }

    Camera& camera = SceneObject::Create<Camera>("PinCamera");
    SceneObject& village = SceneObject::Create("Village");
    SceneObject& bubbles = SceneObject::Create("Bubbles");
    // Declared after the objects it refers to, since members are initialised in order. The empty
    // third root checks that a missing one is skipped.
    PinRootHideManager pins{camera,
                            {{PinRootType::MyVillage, village.GetTransform()},
                             {PinRootType::SimpleInteraction, bubbles.GetTransform()},
                             {PinRootType::VillageExplore, {}}}};
};

// Two owners hide everything. After the first lets go, the second still keeps the village hidden.
TEST_F(PinsTest, ComeBackWhenTheLastOwnerLetsThem) {
    pins.SetAllHide("flow");
    pins.SetAllHide("picture");
    pins.UnsetAllHide("flow");
    EXPECT_FALSE(village.IsActiveSelf());
    // Something else may still be pinned.
    EXPECT_TRUE(camera.Owner().IsActiveSelf());
    pins.UnsetAllHide("picture");
    EXPECT_TRUE(village.IsActiveSelf());
}

TEST_F(PinsTest, LetTheirCameraRestWhenNothingIsLeft) {
    pins.SetHideExcept("flow", PinRootType::SimpleInteraction);
    EXPECT_FALSE(village.IsActiveSelf());
    EXPECT_TRUE(bubbles.IsActiveSelf());
    EXPECT_TRUE(camera.Owner().IsActiveSelf());
    // Takes back the first request with the same exception, so the next one starts from a clear
    // state.
    pins.UnsetHideExcept("flow", PinRootType::SimpleInteraction);
    // Neither root is spared, so both are hidden, and the canvas flag stays unset. Nothing then
    // keeps the camera on.
    pins.SetHideExcept("flow", PinRootType::CanvasPin);
    EXPECT_FALSE(camera.Owner().IsActiveSelf());
    pins.UnsetHideExcept("flow", PinRootType::CanvasPin);
    EXPECT_TRUE(camera.Owner().IsActiveSelf());
}

}
