/*
 * Drives four kinds of interface motion, each with its own trigger. A signal for the matching
 * currency starts a shake, and the end of that shake starts a short turn back to upright. The
 * model turns by itself in OnUpdate until a drag sets a flag, and from then on only the drag turns
 * it. The needle is worked out anew each frame from the fill of the image beside it, so it keeps
 * no state between frames. The collection of tweens is brought to its end in a single call.
 */
#include "Game/Hud/Widgets/Motion.h"

#include <algorithm>

#include "Engine/Interface/CanvasScaler.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tweens/TransformTweens.h"
#include "Framework/Looks/CustomTweens/TweenPresets.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIShakeCurrencyIconBehaviour> registeredUIShakeCurrencyIconBehaviour;
const RegisterComponent<MeshRenderDragRotateBehaviour> registeredMeshRenderDragRotateBehaviour;
const RegisterComponent<ImageRotationByProgress> registeredImageRotationByProgress;
}

void UIShakeCurrencyIconBehaviour::OnStart() {
    if (!_signalBus) return;
    _signal = _signalBus->Subscribe<Framework::ShakeCurrencyIconSignal>(
        [this](const Framework::ShakeCurrencyIconSignal& signal) {
            // The signal reaches the icons of other currencies as well, so each compares the type
            // with its own.
            if (signal.CurrencyType == _uiCurrencyType) Shake();
        });
}

void UIShakeCurrencyIconBehaviour::Shake() {
    // A second signal may come during a shake, so the old tweener is ended before its successor
    // takes its place.
    if (_tweener) _tweener->Kill();
    _tweener = Framework::TweenPresetUtils::Build(*TweenPreset, *Target);
    // The callback holds a handle and tests it, because the component may be gone by the time the
    // shake ends.
    _tweener->Play([self = Handle(this)] {
        if (self) self->StandUpright();
    });
}

// A shake that was cut short leaves it askew.
void UIShakeCurrencyIconBehaviour::StandUpright() {
    _upright.Kill();
    _upright = TweenLocalRotation(GetTransform(), {}, 0.3f).SetEase(Ease::Linear).SetTarget(*this);
}

void UIShakeCurrencyIconBehaviour::Describe(ComponentRecord<UIShakeCurrencyIconBehaviour>& record) {
    using Self = UIShakeCurrencyIconBehaviour;
    record.Fields<&Self::Target, &Self::TweenPreset, &Self::_uiCurrencyType>();
    record.Injects<&Self::_signalBus>();
}

void MeshRenderDragRotateBehaviour::OnStart() {
    const auto* scaler = GetComponentInParent<CanvasScaler>();
    const Vector2Int screen = Graphics::ScreenSize();
    // Without a scaler or a real screen size the factor stays at one, which also avoids a division
    // by zero.
    if (!scaler || screen.x <= 0 || screen.y <= 0) return;
    // Turns screen pixels into canvas units, so a drag feels alike on all resolutions. With a
    // reference width of 1080 on a screen 2160 wide the factor is 0.5: a drag of 100 pixels counts
    // as 50 units, and at a drag speed of 0.5 turns the model by 25 degrees.
    _dragFactor = {scaler->ReferenceResolution.x / static_cast<float>(screen.x),
                   scaler->ReferenceResolution.y / static_cast<float>(screen.y)};
}
void MeshRenderDragRotateBehaviour::OnUpdate() {
    if (!_isDragging) _meshRender->EulerAngle.y += _rotateSpeed * Time::Delta();
}
void MeshRenderDragRotateBehaviour::OnDrag(PointerEventData& data) {
    _isDragging = true;
    _meshRender->EulerAngle.y -= data.Delta.x * _dragFactor.x * _dragSpeed;
}
void MeshRenderDragRotateBehaviour::Describe(ComponentRecord<MeshRenderDragRotateBehaviour>& record) {
    using Self = MeshRenderDragRotateBehaviour;
    record.Fields<&Self::_meshRender, &Self::_rotateSpeed, &Self::_dragSpeed>();
}

void ImageRotationByProgress::OnEnable() { _image = Owner().GetComponent<UIImage>(); }
void ImageRotationByProgress::OnUpdate() {
    if (!_image) return;
    const float range = _image->Direction == FillDirection::Clockwise ? -_rotationRange : _rotationRange;
    // A full image puts the needle at _rotation, and an empty one a whole range away from it. With
    // _rotation 0, a range of 360 and a clockwise fill of 0.25 the angle is 0 - 360 * 0.75 = -270
    // degrees.
    const float angle = _rotation + range * (1 - std::clamp(_image->FillAmount, 0.0f, 1.0f));
    GetTransform().SetLocalRotation(Quaternion::Euler({0, 0, angle}));
}
void ImageRotationByProgress::Describe(ComponentRecord<ImageRotationByProgress>& record) {
    using Self = ImageRotationByProgress;
    record.Fields<&Self::_rotation, &Self::_rotationRange>();
}

void TweenCollection::Kill() {
    // The list is emptied before the loop, so a tween added while another completes lands in the
    // new list and does not disturb the iteration.
    for (Tween& tween : std::exchange(_tweens, {})) {
        if (!tween.IsActive()) continue;
        tween.Complete();
        tween.Kill();
    }
}

}
