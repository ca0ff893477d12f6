/*
 * Turns a wish to move the camera into a complete target state and hands that to a tweener. The
 * utilities start from the tweener's present state and change just the parts asked for, so the
 * others keep their values. The helper converts positions, gathers several changes into one and
 * sends them to the camera's present owner.
 */
#include "World/Camera/Tweens/CameraArmTweens.h"

#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/Passes/DistancePasses.h"

namespace Nimb::Game {

Task<> CameraArmTweenerUtils::TweenAsync(ICameraArmTweener& tweener, const XZ& rootPosition, float duration) {
    return tweener.TweenAsync(tweener.GetCameraState().MutateRootPosition(rootPosition), duration,
                              CameraBlendingEaseType::EaseOutQuad);
}
Task<> CameraArmTweenerUtils::TweenAsync(ICameraArmTweener& tweener, float distance, const CameraConfig& cameraConfig,
                                         float duration) {
    CameraState target = tweener.GetCameraState().MutateCameraDistance(distance);
    // Applied to the target before the tween starts, so that the camera heads for a state that
    // already fits the settings. Without tilt by distance, the distance is used as given.
    if (cameraConfig.IsTiltByDistanceEnabled) CameraDistanceConstraintPass::TryApply(target, cameraConfig);
    return tweener.TweenAsync(target, duration, CameraBlendingEaseType::EaseOutQuad);
}
Task<> CameraArmTweenerUtils::TweenAsync(ICameraArmTweener& tweener, const CameraChange& cameraChange, float duration,
                                         CameraBlendingEaseType easeType) {
    return tweener.TweenAsync(cameraChange.Mutate(tweener.GetCameraState()), duration, easeType);
}

// Looked up on each call and not kept, because the owner may change between two tweens.
ICameraArmTweener& CameraArmTweenerProvider::Get() const {
    return *CameraHandlerUtils::ToTweener(&_cameraOwnership.CurrentHandler());
}

Task<> CameraArmTweenHelper::TweenAsync(const GMeter2& rootPosition, float duration) {
    return TweenAsync(ToFloating(rootPosition), duration);
}
Task<> CameraArmTweenHelper::TweenAsync(const GMeter2& rootPosition, Vector2 cameraOffset, float duration) {
    // Position and offset go into one change and so into one tween. Two tweens in a row could end
    // each other.
    CameraChange change;
    change.SetRootPosition(ToFloating(rootPosition));
    change.SetCameraOffset(cameraOffset);
    return CameraArmTweenerUtils::TweenAsync(_cameraArmTweenerProvider.Get(), change, duration,
                                             CameraBlendingEaseType::EaseOutQuad);
}
Task<> CameraArmTweenHelper::TweenAsync(const XZ& position, float duration) {
    return CameraArmTweenerUtils::TweenAsync(_cameraArmTweenerProvider.Get(), position, duration);
}
Task<> CameraArmTweenHelper::TweenWithPreferredDistanceAsync(const XZ& position, float duration) {
    CameraChange change;
    change.SetRootPosition(position);
    float distance = 0;
    // Without a preferred distance the change holds only the position, and the camera keeps its
    // present distance.
    if (TryGetPreferredCameraDistance(distance)) change.SetCameraDistance(distance);
    return CameraArmTweenerUtils::TweenAsync(_cameraArmTweenerProvider.Get(), change, duration,
                                             CameraBlendingEaseType::EaseOutQuad);
}

bool CameraArmTweenHelper::TryGetPreferredCameraDistance(float& preferredDistance) const {
    preferredDistance = 0;
    // The mode, its key and the table may each be absent, and any of these gaps ends in false.
    const auto key = _currentGameMode ? _currentGameMode->CurrentCameraConfigKey() : std::nullopt;
    if (!key || !_cameraConfigTable) return false;
    return (*_cameraConfigTable)[*key].PreferredCameraState.TryGetCameraDistance(preferredDistance);
}

}
