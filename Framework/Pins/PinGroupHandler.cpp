/*
 * Shows and hides one group through its root and canvas group. BlocksRaycasts doubles as the
 * record of whether the group is wanted: SetActiveWithFade writes it, and UpdateAlpha reads it to
 * choose the direction of the fade. A fade in switches the root on at its start, while a fade out
 * leaves it on until alpha is back at 0.
 */
#include "Framework/Pins/PinGroupHandler.h"

#include <algorithm>

#include "Engine/Objects/SceneObject.h"

namespace Nimb::Framework {

namespace {

constexpr float FadeDuration = 0.3f;

}

PinGroupHandler::PinGroupHandler(SceneObject& target, const PinVisibilityConfigTable& config, PinGroupKey key)
    : _target(target),
      _canvasGroup(target.GetComponent<CanvasGroup>()),
      _key(key),
      _distanceRange(config.DistanceRange(config[key].ZoomLevelRange)),
      _scaleCurve(config[key].ScaleCurve) {
    DeactivateImmediate();
}

void PinGroupHandler::DeactivateImmediate() {
    _canvasGroup->BlocksRaycasts = false;
    _canvasGroup->Alpha = 0;
    _target->SetActive(false);
}

void PinGroupHandler::SetActiveWithFade(bool isActive) {
    // Set before SetActive, since switching the root on may register groups and so move this
    // handler within its vector.
    _canvasGroup->BlocksRaycasts = isActive;
    if (isActive) _target->SetActive(true);
}

void PinGroupHandler::UpdateActiveStateByCameraDistance(float distance) {
    const auto [lower, upper] = _distanceRange;
    SetActiveWithFade(static_cast<float>(lower) <= distance && distance <= static_cast<float>(upper));
}

void PinGroupHandler::UpdateAlpha(float deltaTime) {
    if (!_target->IsActiveSelf()) return;
    // A frame of 0.1 s moves alpha by 0.1 / 0.3, a third of the way.
    const float step = deltaTime / FadeDuration;
    const bool isWanted = _canvasGroup->BlocksRaycasts;
    float& alpha = _canvasGroup->Alpha;
    alpha = std::clamp(alpha + (isWanted ? step : -step), 0.0f, 1.0f);
    if (!isWanted && alpha == 0) _target->SetActive(false);
}

void PinGroupHandler::UpdateScale(float distance, float scaleFactor) const {
    const Transform& root = _target->GetTransform();
    if (!_target->IsActiveSelf() || root.ChildCount() == 0 || _scaleCurve.Keys().empty()) return;
    const auto lower = static_cast<float>(_distanceRange.first), upper = static_cast<float>(_distanceRange.second);
    // In a range from 100 to 400, distance 150 gives 50 / 300, about 0.17. Equal ends would divide
    // by zero.
    const float place = lower == upper ? 0 : std::clamp((distance - lower) / (upper - lower), 0.0f, 1.0f);
    const float scale = _scaleCurve.Evaluate(place) * scaleFactor;
    for (int i = 0; i < root.ChildCount(); ++i) root.GetChild(i).SetLocalScale({scale, scale, scale});
}

}
