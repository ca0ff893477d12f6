/*
 * Places an arrow around the character that points to the tracked target, and marks the target
 * itself with an effect. A change in the model reaches HandleOnTargetChanged, which switches the
 * objects, and OnLateUpdate then places the arrow frame by frame. There a flat way in the world
 * becomes a direction on the screen, a point on a circle, and at last a place within the visible
 * area. A second component shows the dismiss action and clears the same model.
 */
#include "Features/PipoControl/Guide/UITrackingGuidePresenter.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "Base/Geometry/CameraTranslator.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Sprite.h"
#include "Features/PipoControl/Mode/PipoControlParts.h"
#include "Framework/System/IAlert.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UITrackingGuidePresenter> registeredUITrackingGuidePresenter;
const RegisterComponent<UITrackingGuideDismissActionBehaviour> registeredUITrackingGuideDismissActionBehaviour;
const RegisterPipoControlPart registeredTrackingGuide("TrackingGuide", [](Container& container) {
    container.BindSingle<TrackingGuideModel>();
});

// How far stop lies between from and to: 200 between 100 and 300 gives 0.5. Without any distance
// it returns 1, which leaves the other axis to decide.
float ShareOfWay(float from, float to, float stop) { return to == from ? 1 : (stop - from) / (to - from); }

}

void UITrackingGuidePresenter::OnAwake() {
    // Subscribed for the whole lifetime, not while enabled: the callback switches this object off
    // and must still run to switch it on.
    _subscription = _trackingGuideModel->Subscribe([this](const auto& target) { HandleOnTargetChanged(target); });
}

void UITrackingGuidePresenter::OnDestroy() {
    _subscription.Dispose();
    // The effect hangs on the target, not on this object, so it has to be destroyed separately.
    Destroy(_currentGuideTargetEffect.Get());
}

void UITrackingGuidePresenter::HandleOnTargetChanged(const std::optional<TrackingGuideTarget>& target) {
    _target = target;
    _iconImage->Sprite = target ? target->Icon : nullptr;
    Owner().SetActive(target.has_value());
    if (target && target->Transform) {
        PlaceGuideTargetEffect(*target->Transform);
    } else {
        // The next target may come before this one has gone.
        Destroy(std::exchange(_currentGuideTargetEffect, nullptr).Get());
    }
}

void UITrackingGuidePresenter::PlaceGuideTargetEffect(Transform& target) {
    if (!_guideTargetEffect) return;
    // An effect left from the former target is moved over rather than made anew.
    if (!_currentGuideTargetEffect) {
        _currentGuideTargetEffect = Templates::Instantiate(*_guideTargetEffect, _worldRoot.target);
    }
    Transform& effect = _currentGuideTargetEffect->GetTransform();
    effect.SetPosition(target.Position());
    // Keeps the position just set, which would otherwise be taken as an offset from the new
    // parent.
    effect.SetParent(&target, Keep::WorldPlace);
}

Vector2 UITrackingGuidePresenter::CalcDirection(Vector3 root, Vector3 way) const {
    if (!_orthographicGuide) return _cameraTranslator->WorldVectorToUIVector(root, way).Normalized();
    // Turns the way back by the camera's spin, so that ahead is up: at 90 degrees, a way of (1, 0,
    // 0) becomes (0, 0, 1) and then (0, 1).
    const Vector3 seen = Quaternion::Euler(0, -_cameraArm->RootSpin(), 0) * way;
    return Vector2{seen.x, seen.z}.Normalized();
}

Vector2 UITrackingGuidePresenter::KeepVisible(Vector2 center, Vector2 point) const {
    const auto area = _visibleArea->WorldCorners();
    const auto clamp = [&area](Vector2 place) {
        return Vector2{std::clamp(place.x, area[0].x, area[2].x), std::clamp(place.y, area[0].y, area[2].y)};
    };
    const Vector2 visible = clamp(point);
    // A close camera may leave the character himself outside, from where the way back would lead to the wrong side.
    if (clamp(center) != center) return visible;
    // The axis that meets the border first limits both, which keeps the point on the line. From
    // (0, 0) to (400, 300) with x ending at 200, the shares are 0.5 and 1, which gives (200, 150).
    const float share = std::min(ShareOfWay(center.x, point.x, visible.x), ShareOfWay(center.y, point.y, visible.y));
    return center + (point - center) * share;
}

void UITrackingGuidePresenter::OnLateUpdate() {
    if (!_target) return;
    if (!_target->Transform) return HandleOnTargetChanged(std::nullopt);
    const Vector3 root = _cameraArm->RootPosition().X0Z();
    const Vector3 way = XZ(_target->Transform->Position()).X0Z() - root;
    const Vector2 direction = CalcDirection(root, way);
    const Vector2 center =
        _cameraTranslator->WorldPositionToUIPosition(root + Vector3::Up * (_cameraArm->ElbowHeight() + _heightDelta));
    // The circle shrinks as the camera moves away: with 320 at 16, a distance of 32 gives 160, and
    // 8 gives 640, which the default range cuts to 420.
    const float wanted = _refRadius * _refCameraDistance / _cameraArm->CameraDistance();
    const float radius = std::max(_radiusRange.x, std::min(_radiusRange.y, wanted));
    // The length of one local unit of this interface, since the radius is local but the places are
    // not.
    const float scale = GetTransform().TransformVector(Vector3::Right).Length();
    const Vector2 place = KeepVisible(center, center + direction * (radius * scale));
    _guide->SetPosition({place.x, place.y, GetTransform().Position().z});
    // Zero degrees is an arrow to the right; a direction of (0, 1) gives 90.
    _guideArrow->SetLocalEulerAngles({0, 0, std::atan2(direction.y, direction.x) * RadiansToDegrees});
    _distanceText->Text = std::to_string(std::lround(way.Length()));
    // Switches the guide and not this object, which has to go on updating to show it again.
    _guide->Owner().SetActive(way.Length() > _minWorldDistance);
}

void UITrackingGuidePresenter::Describe(ComponentRecord<UITrackingGuidePresenter>& record) {
    using Self = UITrackingGuidePresenter;
    record.Fields<&Self::_guide, &Self::_guideArrow, &Self::_visibleArea, &Self::_iconImage, &Self::_distanceText,
                  &Self::_guideTargetEffect, &Self::_radiusRange, &Self::_refRadius, &Self::_refCameraDistance,
                  &Self::_heightDelta, &Self::_minWorldDistance, &Self::_orthographicGuide>();
    record.Injects<&Self::_worldRoot, &Self::_trackingGuideModel, &Self::_cameraArm, &Self::_cameraTranslator>();
}

void UITrackingGuideDismissActionBehaviour::OnAwake() {
    _subscription =
        _trackingGuideModel->Subscribe([this](const auto& target) { Owner().SetActive(target.has_value()); });
}

void UITrackingGuideDismissActionBehaviour::Execute() {
    _trackingGuideModel->Dismiss();
    _alert->Pop(CityTourTextKeys::CancelTrackingGuide);
}

void UITrackingGuideDismissActionBehaviour::Describe(ComponentRecord<UITrackingGuideDismissActionBehaviour>& record) {
    using Self = UITrackingGuideDismissActionBehaviour;
    record.Extends<ActionBehaviour>();
    record.Injects<&Self::_trackingGuideModel, &Self::_alert>();
}

}
