/*
 * Gives the camera to a close view of one block and hands it back. Link computes the view, builds
 * a state machine and a handler for it, and then acquires the camera; Unlink undoes this in
 * reverse. The view is shifted so that the block appears at _focusArea and not in the middle of
 * the screen.
 */
#include "Features/BuildMode/PipoPlacement/Camera/UIFocusBlockCameraController.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Camera.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "World/Camera/Mixing/GlobalCameraGraph.h"
#include "World/Camera/Passes/DistancePasses.h"

namespace Nimb::Game {

namespace {

// Used for taking over the camera and for each recommended state after that.
constexpr float blendDuration = 0.6f;

}

void UIFocusBlockCameraController::Link(Entity block) {
    // Frees an earlier link first, so Link may be called again for another block.
    Unlink();
    const CameraState state = LookAt(block);
    const auto machine = _cameras->Create(state, _settings);
    // The offset is measured once here, so a later move of _focusArea needs a new Link.
    machine->SetAdditionalProcess(std::make_shared<ViewportOffsetPass>(ViewportOffset()));
    _cameraHandler = MakeOwned<SimpleCameraHandler>(machine, _cameraGraph->Mixer, blendDuration, false);
    _cameraHandler->RecommendCameraState = [](const CameraState& next) { return BlendTarget{next, blendDuration}; };
    _link.emplace(*_cameraOwnership, *_cameraHandler);
    // Whoever had the camera before has recommended another view.
    machine->ControlCamera->State = state;
}

void UIFocusBlockCameraController::Unlink() {
    // The scope refers to the handler, so it must end before the handler is destroyed. Without a
    // link both lines do nothing.
    _link.reset();
    _cameraHandler = nullptr;
}

// From the side from which the player has found the place, so that nothing stands between.
CameraState UIFocusBlockCameraController::LookAt(Entity block) const {
    const BlockGeometry geometry = ToGeometry(_blockPropertyGetter->GetBlockGeometry(block));
    const Vector3 foot = _blockPropertyGetter->GetBlockTransform(block).GetTranslationInUnit(geometry);
    const Vector3 place = _structureRoot->Get().TransformPoint(foot);
    // Starts from the current view, which keeps its angles; only place, height, distance and
    // offset are replaced.
    CameraState state = _cameraGraph->Get();
    state.RootPosition = XZ(place);
    state.ElbowHeight = place.y;
    state.CameraDistance = _settings.PreferredDistance;
    ViewportOffsetPass::TryApply(state, ViewportOffset());
    return state;
}

Vector2 UIFocusBlockCameraController::ViewportOffset() const {
    const Vector3 place = _uiCamera->WorldToViewportPoint(_focusArea->Position());
    // Viewport coordinates run from 0 to 1 with the middle at 0.5, so an area at (0.5, 0.75) gives
    // an offset of (0, 0.25).
    return {place.x - 0.5f, place.y - 0.5f};
}

void UIFocusBlockCameraController::Describe(ComponentRecord<UIFocusBlockCameraController>& record) {
    using Self = UIFocusBlockCameraController;
    record.Fields<&Self::_settings, &Self::_focusArea>();
    record.Injects<&Self::_uiCamera, &Self::_cameras, &Self::_cameraOwnership, &Self::_cameraGraph,
                   &Self::_blockPropertyGetter, &Self::_structureRoot>();
}

namespace {
const RegisterComponent<UIFocusBlockCameraController> registeredUIFocusBlockCameraController;
}

}
