/*
 * Gives the camera state its last passes, and blends from an old state to the live one. A blend
 * takes the place of PostProcessPass, runs the pass that was there before its own, and puts that
 * one back at the end.
 */
#include "World/Camera/Mixing/GlobalCameraGraph.h"

#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tasks/IfAlive.h"
#include "World/Camera/Passes/ViewPasses.h"

namespace Nimb::Game {

GlobalCameraGraph::GlobalCameraGraph()
    : PostProcessPass(std::make_shared<CompositePass>(
          CameraPasses{ClipPlanesHeightConstraintPass::Default, ClipPlanesClampPass::Default})),
      _finalProcessPass(std::make_shared<CompositePass>(CameraPasses{LetterBoxFOVPass::Default})) {}

CameraState GlobalCameraGraph::Finish(CameraState state, float deltaTime) const {
    // It may be replaced on the way.
    const auto postProcess = PostProcessPass;
    postProcess->Apply(state, deltaTime);
    // Noted before the final pass can change it; CameraSystem hands it on to the arm.
    _unwidenedFieldOfView = state.FieldOfView;
    _finalProcessPass->Apply(state, deltaTime);
    return state;
}

Task<> GlobalCameraGraph::BlendFromAsync(CameraState fromCameraState, float duration) {
    if (duration <= 0) co_return;
    // Shared, as both the pass and the wait count it down.
    const auto timeLeft = std::make_shared<float>(duration);
    const auto saved = PostProcessPass;
    const auto blend = std::make_shared<ActionPass>([=](const CameraState& state, float deltaTime) {
        *timeLeft -= deltaTime;
        // With 0.3 of 0.4 seconds left, this is a quarter of the way to the live state.
        return CameraState::Lerp(fromCameraState, state, 1 - *timeLeft / duration);
    });
    const auto blending = std::make_shared<CompositePass>(CameraPasses{saved, blend});
    PostProcessPass = blending;
    co_await IfAlive(*this, WaitUntil([=, this] {
        // Once it is replaced, it does not count the time itself any more.
        if (IsAlive() && PostProcessPass != blending) *timeLeft -= Time::Delta();
        return *timeLeft < 0;
    }));
    PostProcessPass = saved;
}

}
