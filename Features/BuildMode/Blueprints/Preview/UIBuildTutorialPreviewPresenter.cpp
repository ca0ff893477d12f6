/*
 * Draws the missing blocks as one ghost while the component is enabled, and turns the linked
 * camera around the building. The ghost is thrown away and built anew whenever a step proceeds.
 * What is taken on enabling is gathered in one collection of holds, and the turning speed is a
 * single field that the button operations set and each update reads.
 */
#include "Features/BuildMode/Blueprints/Preview/UIBuildTutorialPreviewPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Renderer.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Blueprints/Preview/BuildingViewCameraController.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/Display/BuildModeMaterials.h"
#include "Features/BuildMode/Structures/FlagHold.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "World/Meshes/StructureMeshCombiner.h"
#include "World/Meshes/StructureMeshCombinerUtils.h"

namespace Nimb::Game {

void UIBuildTutorialPreviewPresenter::OnEnable() {
    // Has to exist before the first preview is created, which puts it on its renderers.
    _tutorialPreviewMaterial = MakeOwned<Material>(_materials->Ghost());
    _preview = CreatePreviewSceneObject();
    // Sets the default speed, also when the component was disabled with a button still held.
    Release();
    _holds += _buildTutorialProgress->OnStepProceed.Subscribe([this] {
        DestroyPreviewModel();
        _preview = CreatePreviewSceneObject();
    });
    _holds += HoldFlag(_flagCollection->HideGuides, *this);
    _holds += _cameraController->Link();
}

void UIBuildTutorialPreviewPresenter::OnDisable() {
    // The holds go first, so that no further step can create a new preview after the old one is
    // destroyed.
    _holds.Dispose();
    DestroyPreviewModel();
}

void UIBuildTutorialPreviewPresenter::DestroyPreviewModel() {
    if (_preview) Destroy(&*_preview);
}

void UIBuildTutorialPreviewPresenter::OnUpdate() {
    // Stops the turning only; the camera stays linked to the building.
    if (_disableRotation) return;
    // Turns per second become degrees for this frame. The default of 0.05 gives 18 degrees a
    // second, so one round takes 20 seconds; a negative speed turns the other way.
    const float turn = _rps * 360 * Time::Delta();
    _cameraController->MutateCamera(
        [turn](const CameraState& state) { return state.MutateRootSpin(state.RootSpin + turn); });
}

SceneObject& UIBuildTutorialPreviewPresenter::CreatePreviewSceneObject() const {
    // Only what is missing at this moment, which is why the preview cannot be kept when a step
    // proceeds.
    const StructureModel missing = _buildTutorialProgress->CreatePreviewModel();
    SceneObject& preview = StructureMeshCombinerUtils::CreateSceneObject(*_combiner, missing.Blocks(),
                                                                         _structureRootProvider->Get(), "Preview");
    for (Renderer* renderer : preview.GetComponentsInChildren<Renderer>()) {
        renderer->SetSharedMaterial(&*_tutorialPreviewMaterial);
        renderer->ShadowCasting = ShadowCastingMode::Off;
    }
    return preview;
}

void UIBuildTutorialPreviewPresenter::Describe(ComponentRecord<UIBuildTutorialPreviewPresenter>& record) {
    using Self = UIBuildTutorialPreviewPresenter;
    record.Fields<&Self::_defaultRps, &Self::_forwardRps, &Self::_backwardRps>();
    record.Injects<&Self::_combiner, &Self::_materials, &Self::_buildTutorialProgress, &Self::_structureRootProvider,
                   &Self::_flagCollection, &Self::_cameraController>();
    record.Operations<&Self::PushForward, &Self::PushBackward, &Self::Release>();
}

namespace {
const RegisterComponent<UIBuildTutorialPreviewPresenter> registeredUIBuildTutorialPreviewPresenter;
}

}
