/*
 * Turns or moves scene objects after a camera, another transform or targets set by code. Each
 * component holds what it follows, applies it in an update callback and leaves the object alone
 * while it has nothing to follow. RatioBinding works in two steps: Set limits and stores the
 * targets, and each late update scales them.
 */
#include "Base/Scenes/Following.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Base {

namespace {
const RegisterComponent<AlignToCameraForward> registeredAlignToCameraForward;
const RegisterComponent<FollowTransform> registeredFollowTransform;
const RegisterComponent<LocalPositionRationAnimationBindBehaviour> registeredLocalPositionRationAnimationBindBehaviour;
}

AlignToCameraForward& AlignToCameraForward::AddComponentTo(SceneObject& sceneObject, Camera& camera) {
    auto& component = sceneObject.AddComponent<AlignToCameraForward>();
    component.Init(camera);
    return component;
}

void AlignToCameraForward::Init(Camera& camera) {
    _camera = camera;
    Align();
}

void AlignToCameraForward::OnAwake() {
    // A camera that is already set goes before that of the pins.
    if (!_camera && _systemServices) _camera = _systemServices->PinCamera();
    if (_camera) Align();
}

void AlignToCameraForward::OnLateUpdate() {
    constexpr float least = 1e-10f;
    // Compares with the direction last applied, not with that of the last frame, so slow turns add
    // up until they count. A squared length of 1e-10 is a difference of 0.00001.
    if (_camera && (_camera->GetTransform().Forward() - _oldForward).SquaredLength() >= least) Align();
}

void AlignToCameraForward::Align() {
    _oldForward = _camera->GetTransform().Forward();
    GetTransform().SetRotation(Quaternion::LookRotation(_oldForward));
}

void AlignToCameraForward::Describe(ComponentRecord<AlignToCameraForward>& record) {
    using Self = AlignToCameraForward;
    record.Fields<&Self::_camera>();
    record.Injects<&Self::_systemServices>();
}

void FollowTransform::SetSource(Transform* source, Vector3 offset) {
    _source = source;
    _offset = offset;
}

// A missing source counts as inactive. OnUpdate does not ask this and goes on following an
// inactive source.
bool FollowTransform::IsSourceInactive() const { return !_source || !_source->Owner().IsActiveInHierarchy(); }

void FollowTransform::OnUpdate() {
    if (_source) GetTransform().SetPosition(_source->TransformPoint(_offset));
}

void FollowTransform::Describe(ComponentRecord<FollowTransform>& record) {
    using Self = FollowTransform;
    record.Fields<&Self::_source, &Self::_offset>();
}

using RatioBinding = LocalPositionRationAnimationBindBehaviour;

void RatioBinding::Set(std::optional<float> x, std::optional<float> y, std::optional<float> z) {
    // The first range that holds the value wins, and its upper end lies outside. With Min 0.8, Max
    // 1 and Limit 1.5, a target of 0.9 becomes 1.5 while 1 stays 1. An empty value stays empty and
    // so clears the axis.
    const auto limited = [](std::optional<float> value, const std::vector<LimitData>& limits) {
        for (const LimitData& limit : limits) {
            if (value && limit.Min <= *value && *value < limit.Max) return std::optional(limit.Limit);
        }
        return value;
    };
    _targetX = limited(x, _xLimits);
    _targetY = limited(y, _yLimits);
    _targetZ = limited(z, _zLimits);
}

void RatioBinding::OnLateUpdate() {
    Vector3 position = GetTransform().LocalPosition();
    // The ratio is read anew each time: a target of 300 gives 150 at a ratio of 0.5.
    if (_targetX) position.x = *_targetX * _xRatio;
    if (_targetY) position.y = *_targetY * _yRatio;
    if (_targetZ) position.z = *_targetZ * _zRatio;
    GetTransform().SetLocalPosition(position);
}

void RatioBinding::Describe(ComponentRecord<RatioBinding>& record) {
    using Self = RatioBinding;
    record.Fields<&Self::_xLimits, &Self::_yLimits, &Self::_zLimits, &Self::_xRatio, &Self::_yRatio, &Self::_zRatio>();
}

void RatioBinding::LimitData::Describe(Record<LimitData>& record) {
    using Self = LimitData;
    record.Fields<&Self::Min, &Self::Max, &Self::Limit>();
}

}
