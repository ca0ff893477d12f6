/*
 * Runs the camera once per frame in the late update. Step lets the latest postprocessor change the
 * gestures, then updates the ownership and the graph and commits the graph's state to the arm. One
 * event goes out before all this and one after, so listeners of the second see the arm as
 * committed.
 */
#include "World/Camera/Mixing/CameraSystem.h"

#include <algorithm>

#include "Engine/Core/Log.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/FrameTime.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Input/FrameBufferManager.h"

namespace Nimb::Game {

namespace {

// A long frame must not throw the camera far.
constexpr float longestStep = 1.0f / 15;

}

Camera& CameraSystem::Camera() const { return CameraArm->ExposeCamera(); }

Subscription CameraSystem::TakeGesturePostprocessor(PostprocessGesture postprocess) {
    const auto entry = std::make_shared<PostprocessGesture>(std::move(postprocess));
    _gesturePostprocessors.push_back(entry);
    // The handle guards against a subscription that ends after the system is gone.
    return Subscription([self = Handle(this), entry] {
        if (self) std::erase(self->_gesturePostprocessors, entry);
    });
}

Subscription CameraSystem::SubscribeAfterUpdate(std::function<void()> callback) {
    return OnAfterUpdate.Subscribe([callback = std::move(callback)](const auto&) { callback(); });
}

void CameraSystem::OnLateUpdate() {
    // Gestures end with the frame, whatever fails in it.
    RunLogged([this] { Step(std::min(Time::UnscaledDelta(), longestStep)); }, this);
    FrameBufferManager->EndFrame();
}

void CameraSystem::Step(float deltaTime) {
    OnBeforeUpdate(*CameraArm);
    if (!_gesturePostprocessors.empty()) {
        // This share keeps the function alive even if it ends its own subscription while it runs.
        const auto postprocess = _gesturePostprocessors.back();
        (*postprocess)(FrameBufferManager->Gesture);
    }
    Ownership.Update(deltaTime);
    // With nothing in the mixer, the graph leaves the arm as it is.
    if (Graph.Mixer.Count() > 0) {
        CameraArmUtils::Commit(*CameraArm, Graph.Update(deltaTime));
        if (!CameraArm->IsDisposed()) CameraArm->SetUnwidenedFieldOfView(Graph.UnwidenedFieldOfView());
    }
    OnAfterUpdate(*CameraArm);
}

void CameraSystem::Describe(ComponentRecord<CameraSystem>& record) {
    using Self = CameraSystem;
    record.Fields<&Self::CameraArm, &Self::FrameBufferManager>();
}

namespace {
const RegisterComponent<CameraSystem> registeredCameraSystem;
}

}
