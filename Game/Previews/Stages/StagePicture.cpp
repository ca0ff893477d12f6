/*
 * Draws a stage, a tree of objects with its own camera, into a texture for a raw image, and keeps
 * labels over points of that stage. OnAwake remembers the camera's field of view and takes the
 * stage out of the hierarchy, after which the enable, disable and destroy calls carry the image's
 * state over to it. Resizing starts from the remembered field, so repeated changes do not add up.
 */
#include "Game/Previews/Stages/StagePicture.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Base/Scenes/EngineApp.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "World/Graphics/PostProcess/PostProcessApplier.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<StagePicture> registeredStagePicture;
const RegisterComponent<StageLabel> registeredStageLabel;

// Of a picture that is higher by this factor.
float Widen(float degrees, float factor) {
    // Turns degrees into radians of half the angle, since the height grows with the tangent of
    // that half: 60 degrees and a factor of 2 give about 98, not 120.
    constexpr float half = std::numbers::pi_v<float> / 360;
    return std::atan(std::tan(degrees * half) * factor) / half;
}

}

void StagePicture::OnAwake() {
    _fieldOfView = _camera->FieldOfView;
    _stage->GetTransform().SetParent(nullptr);
    Resize();
}

void StagePicture::Resize() {
    const auto* canvas = GetComponentInParent<Canvas>();
    const Vector2 size = Owner().GetRectTransform().Size() * (canvas ? canvas->ScaleFactor() : 1);
    const RenderTextureDescription description{.Width = std::max(static_cast<int>(size.x), 1),
                                               .Height = std::max(static_cast<int>(size.y), 1),
                                               .DepthBits = 24};
    if (_texture && _texture->Description() == description) return;
    _texture = MakeOwned<RenderTexture>(description);
    if (auto* effects = _camera->GetComponent<PostProcessApplier>()) {
        effects->SetTargetTexture(_texture.get());
    } else {
        _camera->TargetTexture = *_texture;
    }
    // A picture of 4:3 has a factor of 1.33, which turns 60 degrees into about 75. Wider ones than
    // _fullAspect keep the factor 1.
    _camera->FieldOfView = Widen(_fieldOfView, std::max(_fullAspect / _camera->Aspect(), 1.0f));
    GetComponent<RawImage>()->Texture = *_texture;
}

void StagePicture::OnRectangleChanged() {
    // Before OnAwake the remembered field is still 0, so an early change must not make the
    // texture.
    if (_texture) Resize();
}

void StagePicture::OnEnable() { _stage->SetActive(true); }

void StagePicture::OnDisable() {
    if (_stage) _stage->SetActive(false);
}

void StagePicture::OnDestroy() {
    if (_stage && !ApplicationState::IsQuitting()) Destroy(_stage.Get());
}

void StagePicture::Describe(ComponentRecord<StagePicture>& record) {
    using Self = StagePicture;
    record.Requires<RawImage>();
    record.Fields<&Self::_stage, &Self::_camera, &Self::_fullAspect>();
}

void StageLabel::OnLateUpdate() {
    if (!_place) return;
    // Viewport coordinates run from 0 to 1 across the picture, as anchors do across the parent.
    const Vector3 place = _camera->WorldToViewportPoint(_place->Position());
    RectTransform& rectangle = Owner().GetRectTransform();
    rectangle.SetAnchorMin({place.x, place.y});
    rectangle.SetAnchorMax({place.x, place.y});
    rectangle.SetLocalScale(Vector3::One * _place->LocalScale().x);
}

void StageLabel::Describe(ComponentRecord<StageLabel>& record) {
    using Self = StageLabel;
    record.Fields<&Self::_camera, &Self::_place>();
}

}
