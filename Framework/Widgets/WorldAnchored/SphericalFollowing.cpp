/*
 * Both components take a flat position, bend it onto the globe with the current distortion in each
 * late update, and act on the result. One moves a transform, either onto the globe or over it on a
 * canvas. The other tests the point against the view frustum and switches an object on or off. The
 * position comes from injection or from the setter.
 */
#include "Framework/Widgets/WorldAnchored/SphericalFollowing.h"

#include "Base/Geometry/Cell.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/Widgets/WorldAnchored/PlaceOnCanvas.h"

namespace Nimb::Framework {

namespace {

Vector3 OnGlobe(const FMeter2& position, const ISphericalDistortion& distortion) {
    return SphericalHelper::WorldToSpherical(position.ToUnit3F(), distortion.Properties());
}

// Copies the value, so the component does not depend on how long the injected argument lives.
std::optional<FMeter2> ValueOf(Optional<const FMeter2> position) {
    return position ? std::optional(*position) : std::nullopt;
}

}

void UIToFollowSphericalWorldPositionBehaviour::Construct(Optional<const FMeter2> worldPositionToFollow) {
    // A position that was set before the injection ran is kept.
    if (!_worldPositionToFollow) _worldPositionToFollow = ValueOf(worldPositionToFollow);
}

void UIToFollowSphericalWorldPositionBehaviour::OnLateUpdate() {
    if (!_worldPositionToFollow) return;
    // Without a transform of its own to move, the component moves the object it sits on.
    Transform& moved = _transformToMove ? *_transformToMove : GetTransform();
    const Vector3 place = OnGlobe(*_worldPositionToFollow, *_sphericalDistortion);
    _toCanvas ? PlaceOnCanvas(moved, *_cameraTranslator, place) : moved.SetPosition(place);
}

void UIToFollowSphericalWorldPositionBehaviour::Describe(
    ComponentRecord<UIToFollowSphericalWorldPositionBehaviour>& record) {
    using Self = UIToFollowSphericalWorldPositionBehaviour;
    record.Fields<&Self::_toCanvas, &Self::_transformToMove>();
    record.Injects<&Self::_cameraTranslator, &Self::_sphericalDistortion>();
    record.Construct(&Self::Construct);
}

void UIChangeActiveBySphericalFrustumInOutBehaviour::Construct(Optional<const FMeter2> worldPositionToFollow) {
    if (!_worldPositionToFollow) _worldPositionToFollow = ValueOf(worldPositionToFollow);
}

void UIChangeActiveBySphericalFrustumInOutBehaviour::OnLateUpdate() {
    // These checks also protect IsInView, which dereferences the position without asking.
    if (!_worldPositionToFollow || !_activeRoot || !(_autoHideByFrustumOut || _autoActiveByFrustumIn)) return;
    const bool isInView = IsInView();
    // Each direction needs its own permission. With only hiding allowed, an object that has left
    // the view stays hidden after it comes back.
    if (isInView ? _autoActiveByFrustumIn : _autoHideByFrustumOut) _activeRoot->SetActive(isInView);
}

bool UIChangeActiveBySphericalFrustumInOutBehaviour::IsInView() const {
    // What is so far away is too small to be seen.
    constexpr float unseen = 1050;
    // This is a copy, so the shortened distance below does not reach others who read the buffer.
    std::array<Plane, 6> planes = _frustumFrameBuffer->Get();
    planes.back().Distance -= unseen;
    const auto margin = static_cast<float>(CellShape::Margin.ToMeter().GetValue());
    const Vector3 place = OnGlobe(*_worldPositionToFollow, *_sphericalDistortion);
    // Every result other than In counts as out of view.
    return FrustumPlanes(planes).Inside(place, margin) == FrustumPlanes::InsideResult::In;
}

void UIChangeActiveBySphericalFrustumInOutBehaviour::Describe(
    ComponentRecord<UIChangeActiveBySphericalFrustumInOutBehaviour>& record) {
    using Self = UIChangeActiveBySphericalFrustumInOutBehaviour;
    record.Fields<&Self::_autoHideByFrustumOut, &Self::_autoActiveByFrustumIn, &Self::_activeRoot>();
    record.Injects<&Self::_sphericalDistortion, &Self::_frustumFrameBuffer>();
    record.Construct(&Self::Construct);
}

namespace {
const RegisterComponent<UIToFollowSphericalWorldPositionBehaviour> registeredUIToFollowSphericalWorldPositionBehaviour;
const RegisterComponent<UIChangeActiveBySphericalFrustumInOutBehaviour>
    registeredUIChangeActiveBySphericalFrustumInOutBehaviour;
}

}
