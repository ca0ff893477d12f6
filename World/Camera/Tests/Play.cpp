/*
 * Drives the camera rig from end to end: synthetic touches and mouse events go in, frames are run,
 * and the arm's position, distance and spin are read back. The fixture loads a small scene of its
 * own before each test and takes the camera system out of its container. Most tests start with
 * Begin, which builds a handler from the settings and makes it the owner of the camera, so a test
 * that needs other settings changes them before that call. Input and changes of owner show in the
 * view only after frames have run, which is why checks of the arm follow a call to Frames.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>

#include "Base/Geometry/CameraConfig.h"
#include "Base/Scenes/GroundPoints.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Input/InputEvents.h"
#include "Engine/Input/SyntheticInput.h"
#include "Engine/Input/TouchManager.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Rendering/Camera.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Handlers/CameraHandlerFactory.h"
#include "World/Camera/Handlers/PreserveCameraHandler.h"
#include "World/Camera/Installers/CameraArmInstaller.h"
#include "World/Camera/Mixing/CameraSystem.h"

namespace Nimb::Game {

namespace {

// Registered during static initialization, before any test runs. The name must match the one
// passed to Scenes::Load.
const RegisterScene cameraTest("camera-test", [](Scene& scene) {
    CameraArmInstaller::InstallBindings(scene.GetContainer());
    SceneObject::Create<TouchInput>("Touch");
});

}

// The rig in a scene of its own, with fingers on it.
class CameraPlay : public testing::Test {
protected:
    // The member initializers have already loaded the scene when this body runs, so Frames may be
    // called here.
    CameraPlay() {
        limits->MinDistance = 100;
        limits->MaxDistance = 800;
        limits->MinTilt = 30;
        limits->MaxTilt = 55;
        limits->TiltCurve = Curve::Linear(0, 0, 1, 1);
        config.CameraDistanceLimitConfig = *limits;
        config.PreferredCameraState = {30.0f, 300.0f};
        config.GesturePivot = GesturePivotType::TouchPoint;
        config.RotationMethod = CameraRotationMethod::Snap;
        config.IsPanEnabled = config.IsPinchEnabled = config.IsTiltByDistanceEnabled = true;
        config.FieldOfView = 37;
        Frames(1);
    }
    // The handler goes first, while the frame loop and the services it was made from are still
    // there. Left to the fixture's destructor, it would go only after the shutdown.
    void TearDown() override {
        handler.reset();
        FrameLoop::Shutdown();
    }

    static void Frames(int count) {
        while (count-- > 0) FrameLoop::Run(1 / 60.0f);
    }
    Container& Services() { return Scenes::Active().GetContainer(); }
    // Gives the camera to the player's fingers.
    void Begin() {
        // The settings are handed over here, so changes to them for a test belong before Begin.
        handler = Services().Resolve<CameraHandlerFactory>().Create(config);
        system.Ownership.GiveTo(*handler);
        Frames(2);
    }
    // Moves fingers in even steps from frame to frame.
    void Drag(std::vector<Vector2> from, std::vector<Vector2> to, int frames = 20) {
        // Finger ids are the index plus one, and Lift counts the same way, so both need the points
        // in the same order. Both lists must be equally long. The fingers stay down afterwards.
        for (std::size_t i = 0; i < from.size(); ++i) SyntheticInput::Press(from[i], static_cast<int>(i) + 1);
        Frames(1);
        for (int frame = 1; frame <= frames; ++frame) {
            // Runs from 1/frames up to exactly 1, so the last step lands on the target. From 400
            // to 500 in 20 frames, a finger moves 5 per frame.
            const float weight = static_cast<float>(frame) / static_cast<float>(frames);
            for (std::size_t i = 0; i < from.size(); ++i) {
                SyntheticInput::MoveTo(from[i] + (to[i] - from[i]) * weight, static_cast<int>(i) + 1);
            }
            Frames(1);
        }
    }
    void Lift(std::vector<Vector2> at) {
        for (std::size_t i = 0; i < at.size(); ++i) SyntheticInput::Release(at[i], static_cast<int>(i) + 1);
        Frames(1);
    }
    // Only for points that have ground under them, as value() takes the result for granted.
    XZ Ground(Vector2 screen) const { return ScreenPointToGroundPoint(system.Camera(), screen).value(); }
    // What the occupied slots and the vanishing view weigh together. It should stay at 1
    // throughout a blend.
    float SumOfWeights() {
        float sum = system.Mixer().VanishWeight();
        for (const int index : system.Mixer().OccupiedIndices()) sum += system.Mixer()[index].Weight;
        return sum;
    }

    Owned<CameraDistanceLimitConfig> limits = MakeOwned<CameraDistanceLimitConfig>();
    CameraConfig config;
    Owned<SimpleCameraHandler> handler;
    // Loading happens in this initializer because a reference must be bound at once. The arm below
    // is read from the system, so the order of these two members matters.
    CameraSystem& system = [this]() -> CameraSystem& {
        Scenes::Load("camera-test");
        return Services().Resolve<CameraSystem>();
    }();
    CameraArm& arm = *system.CameraArm;
};

TEST_F(CameraPlay, TellsScreensWhenItHasMoved) {
    int moves = 0;
    const Subscription waiting = Services().Resolve<ICameraSystem>().SubscribeAfterUpdate([&] { ++moves; });
    Frames(2);
    EXPECT_EQ(2, moves);
}

TEST_F(CameraPlay, TheGroundStaysUnderTheFingerAndGlidesOn) {
    Begin();
    // The distance comes from the preferred state in the settings, {30, 300}.
    EXPECT_FLOAT_EQ(300, arm.CameraDistance());
    // The first movement only tells that it is a pan.
    Drag({{400, 300}}, {{440, 300}}, 2);
    // Taken only once the pan has been recognised, since the ground does not follow the finger
    // before that.
    const XZ touched = Ground({440, 300});
    for (int i = 1; i <= 10; ++i) {
        // Ten steps of {12, 5} lead from {440, 300} to {560, 350}, where the ground is compared.
        SyntheticInput::MoveTo({440.0f + static_cast<float>(i) * 12, 300.0f + static_cast<float>(i) * 5});
        Frames(1);
    }
    EXPECT_TRUE(touched.Approximately(Ground({560, 350}), 0.05f)) << Ground({560, 350}).ToString();

    Lift({{560, 350}});
    const XZ lifted = arm.RootPosition();
    Frames(10);
    EXPECT_GT((arm.RootPosition() - lifted).Magnitude(), 1);
    Frames(110);
    const XZ rest = arm.RootPosition();
    Frames(10);
    // Compared exactly after 120 frames of gliding: the glide has to end, not just become very
    // slow.
    EXPECT_EQ(rest, arm.RootPosition());
}

TEST_F(CameraPlay, MayEndWhileTheViewBlends) {
    // Two frames are 1/30 of a second, far short of the duration of 1, so the blend is still
    // running when the scene is loaded again.
    const Task<> blending = system.Graph.BlendFromAsync(arm.CaptureState(), 1);
    Frames(2);
    EXPECT_FALSE(blending.IsCompleted());
    Scenes::Load("camera-test");
    Frames(2);
    // Tells only that the task is over, not whether it succeeded or was cancelled.
    EXPECT_TRUE(blending.IsCompleted());
}

TEST_F(CameraPlay, FingersThatRestStopTheGround) {
    Begin();
    Drag({{400, 300}}, {{500, 300}}, 10);
    Lift({{500, 300}});
    // Pressed right after the lift, while the ground is still gliding. One frame later it must
    // stand still.
    SyntheticInput::Press({300, 300});
    Frames(1);
    const XZ caught = arm.RootPosition();
    Frames(10);
    EXPECT_EQ(caught, arm.RootPosition());

    Drag({{300, 300}}, {{400, 300}}, 10);
    const XZ held = arm.RootPosition();
    EXPECT_NE(caught, held);
    // The finger rests for half a second before it is lifted, so no speed is left for a glide.
    Frames(30);
    Lift({{400, 300}});
    Frames(30);
    EXPECT_TRUE(held.Approximately(arm.RootPosition(), 0.1f)) << arm.RootPosition().ToString();
}

TEST_F(CameraPlay, TwoFingersZoomAboutWhatTheyTouch) {
    Begin();
    const Vector2 center{500, 300};
    const XZ touched = Ground(center);
    const float distance = arm.CameraDistance();
    // The spread grows from 80 to 200 while the middle stays at {500, 300}. The distance must fall
    // from 300 to below 210, and the ground under the middle must roughly stay.
    Drag({{460, 300}, {540, 300}}, {{400, 300}, {600, 300}});
    EXPECT_LT(arm.CameraDistance(), distance * 0.7f);
    EXPECT_TRUE(touched.Approximately(Ground(center), 12)) << Ground(center).ToString() << touched.ToString();
    Lift({{400, 300}, {600, 300}});
    Frames(30);
}

TEST_F(CameraPlay, TheRightButtonTurnsAndTheSpinSnaps) {
    Begin();
    const float spin = arm.RootSpin();
    Input::Post(RightButtonEvent{FingerPhase::Pressed, {400, 300}});
    Frames(1);
    for (int i = 1; i <= 10; ++i) {
        Input::Post(RightButtonEvent{FingerPhase::Moved, {400 + static_cast<float>(i) * 8, 300}});
        Frames(1);
    }
    // Ten steps of 8 make 80 pixels, which turn the rig by 64. After the release, Snap carries it
    // on to 90.
    EXPECT_NEAR(spin + 64, arm.RootSpin(), 0.5f);
    Input::Post(RightButtonEvent{FingerPhase::Released, {480, 300}});
    Frames(30);
    EXPECT_NEAR(spin + 90, arm.RootSpin(), 0.1f);
}

TEST_F(CameraPlay, PinchingWorksWherePanningIsOff) {
    // Set before Begin, which creates the handler from these settings.
    config.IsPanEnabled = false;
    Begin();
    const XZ root = arm.RootPosition();
    Drag({{400, 300}}, {{500, 300}});
    EXPECT_EQ(root, arm.RootPosition());
    Lift({{500, 300}});
    // The fingers drift as well.
    Drag({{460, 300}, {540, 300}}, {{420, 340}, {620, 340}});
    // The spread again grows from 80 to 200, but the middle drifts from {500, 300} to {520, 340}.
    // The zoom must work although that drift may not pan.
    EXPECT_LT(arm.CameraDistance(), 250);
}

TEST_F(CameraPlay, HandlersBlendAndComeBack) {
    Begin();
    const CameraState far = arm.CaptureState().MutateRootPosition({1000, 0});
    // Both hold on to the root position alone, as the flag says, and blend in over 0.3.
    PreserveCameraHandler lower(far, system.Mixer(), 0.3f, CameraStateFlag::RootPosition);
    PreserveCameraHandler upper(far.MutateRootPosition({2000, 0}), system.Mixer(), 0.3f, CameraStateFlag::RootPosition);
    const auto settle = [&](float x) {
        for (int i = 0; i < 30; ++i) {
            Frames(1);
            // Checked on each frame, so a gap in the middle of a blend shows as well. The 30
            // frames last 0.5 seconds, longer than the blend of 0.3.
            EXPECT_NEAR(1, SumOfWeights(), 0.001f);
        }
        EXPECT_NEAR(x, arm.RootPosition().X, 0.5f);
    };
    system.Ownership.GiveTo(lower);
    settle(1000);
    system.Ownership.GiveTo(upper);
    Frames(5);
    // Five frames are about 0.08 of the 0.3, so the view must still be on its way.
    EXPECT_GT(2000, arm.RootPosition().X);
    settle(2000);
    // The lower one takes over again, and the view stays there when the player has it back.
    EXPECT_EQ(&lower, system.Ownership.Release(upper));
    settle(1000);
    // Release returns the handler that has the camera next.
    EXPECT_EQ(handler.get(), system.Ownership.Release(lower));
    settle(1000);
    // One more owner remains beside the player's handler, while the mixer is down to a single
    // camera: those that blended out have given up their slots.
    EXPECT_EQ(2, system.Ownership.Count());
    EXPECT_EQ(1, system.Mixer().Count());
}

TEST_F(CameraPlay, ANewTweenEndsTheOneBefore) {
    Begin();
    const CameraState start = handler->GetCameraState();
    // Would need 30 frames, but the second tween starts after 5 and cancels it. The second needs
    // 12 of the 20 frames that follow.
    const Task<> first = handler->TweenAsync(start.MutateRootPosition({500, 0}), 0.5f, CameraBlendingEaseType::Linear);
    Frames(5);
    const Task<> second = handler->TweenAsync(start.MutateRootPosition({0, 90}), 0.2f, CameraBlendingEaseType::Linear);
    Frames(20);
    EXPECT_EQ(TaskStatus::Cancelled, first.Status());
    EXPECT_EQ(TaskStatus::Succeeded, second.Status());
    EXPECT_TRUE(arm.RootPosition().Approximately({0, 90}, 0.01f)) << arm.RootPosition().ToString();
    // The fingers must be able to move the camera again once the tween is done.
    Drag({{400, 300}}, {{500, 300}});
    EXPECT_FALSE(arm.RootPosition().Approximately({0, 90}, 1));
}

TEST_F(CameraPlay, ATweenEndsWhenAnotherCameraTakesOver) {
    Begin();
    const CameraState there = handler->GetCameraState().MutateRootPosition({500, 0});
    const Task<> tween = handler->TweenAsync(there, 0.5f, CameraBlendingEaseType::Linear);
    Frames(5);
    const auto other =
        MakeOwned<SimpleCameraHandler>(std::make_shared<VirtualCamera>(CameraState()), system.Mixer(), 0, false);
    system.Ownership.GiveTo(*other);
    Frames(2);
    EXPECT_EQ(TaskStatus::Cancelled, tween.Status());
    system.Ownership.Release(*other);
    Frames(2);
    // Only 5 of the tween's 30 frames had run before the takeover, yet the handler comes back at
    // the target, not at the point where it was interrupted.
    EXPECT_TRUE(arm.RootPosition().Approximately({500, 0}, 0.01f)) << arm.RootPosition().ToString();
    Drag({{400, 300}}, {{500, 300}});
    EXPECT_FALSE(arm.RootPosition().Approximately({500, 0}, 1));
}

TEST_F(CameraPlay, WhatNarrowScreensWidenedIsNotWidenedAgain) {
    Begin();
    const float shown = system.Camera().FieldOfView;
    // The captured state holds the 37 of the settings, not the value shown. A handler made from
    // that state must therefore show the same view as before, without widening it twice.
    EXPECT_FLOAT_EQ(37, arm.CaptureState().FieldOfView);
    system.Ownership.Release(*handler);
    handler = Services().Resolve<CameraHandlerFactory>().Create(config, CameraHandlerOptions(arm.CaptureState()));
    system.Ownership.GiveTo(*handler);
    Frames(2);
    EXPECT_FLOAT_EQ(shown, system.Camera().FieldOfView);
}

TEST_F(CameraPlay, AHandlerThatIsGoneLeavesTheCameraToTheOneBelow) {
    Begin();
    auto brief =
        MakeOwned<SimpleCameraHandler>(std::make_shared<VirtualCamera>(CameraState()), system.Mixer(), 0, false);
    system.Ownership.GiveTo(*brief);
    Frames(2);
    // Destroyed without a Release, which must still hand the camera back.
    brief.reset();
    Frames(2);
    EXPECT_EQ(handler.get(), &system.Ownership.CurrentHandler());
    EXPECT_FLOAT_EQ(300, arm.CameraDistance());

    // It may also go while another has the camera.
    const auto make = [&] {
        return MakeOwned<SimpleCameraHandler>(std::make_shared<VirtualCamera>(CameraState()), system.Mixer(), 0, false);
    };
    brief = make();
    const auto upper = make();
    system.Ownership.GiveTo(*brief);
    system.Ownership.GiveTo(*upper);
    brief.reset();
    // The destroyed handler lay between these two, so the release has to pass over its place.
    EXPECT_EQ(handler.get(), system.Ownership.Release(*upper));
}

}
