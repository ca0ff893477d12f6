/*
 * Sets up the stage on which one Pipo is shown: its skeleton is instantiated under the content
 * root, lit and kept, so that others can dress and animate it, while the camera draws it into a
 * texture. OnAwake has to run before Skeleton() or ZoomCamera() is used, since it fills the handle
 * and the field of view that they read.
 */
#include "Game/Previews/Pipos/PipoPreviewImage.h"

#include "Engine/Objects/Templates.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<PipoPreviewStage> registeredPipoPreviewStage;
const RegisterComponent<PipoPreviewImage> registeredPipoPreviewImage;

}

void PipoPreviewStage::OnAwake() {
    const SceneObject& original = _pipoAppearanceServices->AssetBundle.LoadSkeletonForUI();
    SceneObject& pipo = Templates::Instantiate(original, _contentRoot.Get());
    // What it puts on later follows its layer.
    pipo.Visit(Inactive::Included, [this](SceneObject& object) { object.Layer = _contentRoot->Owner().Layer; });
    _pipoBaseSkeleton = pipo.GetComponent<PipoBaseSkeleton>();
    _pipoBaseSkeleton->Initialize();
    _pipoBaseSkeleton->ApplyLighting(_dayNightModelProvider->Get(_dayNightProgress).ToCustomLighting());
    // Zooming divides this value and not the current one, so zooms don't pile up: from 30, a zoom
    // of 2 gives 15 each time.
    _fieldOfView = _camera->FieldOfView;
    UpdateFarClipPlane();
}

RenderTexture& PipoPreviewStage::SetSize(Vector2Int size) {
    RenderTexture& texture = PreviewStage::SetSize(size);
    _camera->TargetTexture = texture;
    return texture;
}

void PipoPreviewStage::Describe(ComponentRecord<PipoPreviewStage>& record) {
    using Self = PipoPreviewStage;
    record.Extends<PreviewStage>();
    record.Field("_pipoRoot", &Self::_contentRoot);
    record.Injects<&Self::_pipoAppearanceServices>();
}

Animator* FindPipoAnimator(const Component& component, Handle<Animator>& known) {
    if (known) return known.Get();
    // A component without a preview leaves the handle null, so the next call looks again.
    if (auto* preview = component.GetComponent<PipoPreviewImage>()) known = preview->Skeleton().Animator;
    return known.Get();
}

}
