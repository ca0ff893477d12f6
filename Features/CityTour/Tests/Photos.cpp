/*
 * Checks that the photo camera turns no further than its settings allow, stays in its place and
 * gives the view back. The registered scene supplies the camera services and a touch input, which
 * Drag feeds with made-up finger moves while frames run. The test puts a handler in charge, lays
 * the photo controller over it, drags both ways, then destroys the controller and compares.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Input/SyntheticInput.h"
#include "Engine/Input/TouchManager.h"
#include "Engine/Objects/Scene.h"
#include "Features/CityTour/Photos/CityTourTakingImageCamera.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Arm/CameraDistanceRangeOverride.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/Handlers/PreserveCameraHandler.h"
#include "World/Camera/Installers/CameraArmInstaller.h"
#include "World/Camera/Mixing/CameraSystem.h"

namespace Nimb::Game {

namespace {

const RegisterScene photoTest("photo-test", [](Scene& scene) {
    CameraArmInstaller::InstallBindings(scene.GetContainer());
    scene.GetContainer().BindSingle<CityTourTakingImageCameraFSMFactory>();
    SceneObject::Create<TouchInput>("Touch");
});

// Moves in thirteen steps, from 0/12 to 12/12 of the way, with a frame after each so that the
// input sees movement and not a jump. From x 100 to 700 a step is 50.
void Drag(Vector2 from, Vector2 to) {
    constexpr int frames = 12;
    SyntheticInput::Press(from);
    for (int frame = 0; frame <= frames; ++frame) {
        SyntheticInput::MoveTo(from + (to - from) * (static_cast<float>(frame) / frames));
        FrameLoop::Run(0.02f);
    }
    SyntheticInput::Release(to);
    FrameLoop::Run(0.02f);
}

}

TEST(PhotoCamera, TurnsAsFarAsItMayFromWhereItBeganAndGivesTheViewBack) {
    Scenes::Load("photo-test");
    Container& services = Scenes::Active().GetContainer();
    auto& system = services.Resolve<CameraSystem>();
    const CameraArm& arm = *system.CameraArm;
    CameraState state;
    state.RootPosition = {10, 20};
    state.RootSpin = 90;
    state.ElbowTilt = 30;
    state.CameraDistance = 16;
    state.FieldOfView = 37;
    const auto walk = MakeOwned<PreserveCameraHandler>(state, system.Mixer(), 0.0f, CameraStateFlag::All);
    system.Ownership.GiveTo(*walk);
    // The arm has to reach this state before the controller captures it, since the limits are
    // measured from there.
    for (int i = 0; i < 3; ++i) FrameLoop::Run(0.02f);

    const auto settings = MakeOwned<CityTourTakingImageCameraSettings>();
    // From a spin of 90 this leaves 60 to 120, hence the 30 expected on either side.
    settings->MinDeltaRootSpin = -30;
    settings->MaxDeltaRootSpin = 30;
    auto& range = services.Resolve<CameraDistanceRangeOverride>();
    auto camera = MakeOwned<CityTourTakingImageCameraController>(
        services.Resolve<CityTourTakingImageCameraFSMFactory>(), system, range, *settings);
    const Vector3 place = system.Camera().GetTransform().Position();
    for (const auto& [from, to] : {std::pair{Vector2{100, 300}, Vector2{700, 300}}, {{700, 300}, {100, 300}}}) {
        // Dragging three times pushes on against the limit.
        for (int i = 0; i < 3; ++i) Drag(from, to);
        EXPECT_NEAR(30, std::abs(arm.RootSpin() - 90), 0.1f);
        EXPECT_LT(Distance(place, system.Camera().GetTransform().Position()), 0.1f) << "It stays where it is.";
    }
    EXPECT_TRUE(range.Peek());
    camera.reset();
    // The earlier handler needs frames to bring the arm back to 90.
    for (int i = 0; i < 3; ++i) FrameLoop::Run(0.02f);
    EXPECT_EQ(&system.Ownership.CurrentHandler(), walk.get());
    EXPECT_FLOAT_EQ(90, arm.RootSpin());
    EXPECT_FALSE(range.Peek());
    FrameLoop::Shutdown();
}

}
