/*
 * Connects scene objects to the pin system for as long as they are enabled. One registers its
 * target with a group, one asks for groups to be switched on or off, and one follows the shared
 * tween with its alpha. What OnEnable registers or requests, OnDisable takes back, so the two must
 * stay in step.
 */
#include "Framework/Pins/PinBehaviours.h"

#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Pins/PinActiveStackFlag.h"
#include "Framework/Pins/PinTweenManager.h"

namespace Nimb::Framework {

void PinVisibilityControlBehaviour::OnEnable() { _pinGroupRegistry->Register(*_target, _key); }

void PinVisibilityControlBehaviour::OnDisable() {
    // The target may have been destroyed before this component.
    if (_target) _pinGroupRegistry->Unregister(*_target);
}

void PinVisibilityControlBehaviour::Describe(ComponentRecord<PinVisibilityControlBehaviour>& record) {
    using Self = PinVisibilityControlBehaviour;
    record.Fields<&Self::_target, &Self::_key>();
    record.Injects<&Self::_pinGroupRegistry>();
}

void PinActiveBehaviour::OnEnable() {
    if (!_pinActiveStackFlag) return;
    for (const PinGroupKey key : PinGroupKeyUtils::AsEnumerable(_pinGroupKeys)) {
        // The component itself is the owner of the request, so OnDisable can withdraw just its
        // own.
        _pinActiveStackFlag->Set(key, *this, IsShowing());
    }
}

void PinActiveBehaviour::OnDisable() {
    if (!_pinActiveStackFlag) return;
    for (const PinGroupKey key : PinGroupKeyUtils::AsEnumerable(_pinGroupKeys)) _pinActiveStackFlag->Unset(key, *this);
}

void PinActiveBehaviour::Describe(ComponentRecord<PinActiveBehaviour>& record) {
    using Self = PinActiveBehaviour;
    record.Fields<&Self::_pinGroupKeys>();
    record.Injects<&Self::_pinActiveStackFlag>();
}

void PinAlphaUpdateBehaviour::OnEnable() {
    if (!_canvasGroup) _canvasGroup = GetComponent<CanvasGroup>();
    // Updating at once gives the right alpha before the next update. Without a manager the
    // component switches itself off, and OnUpdate needs no check.
    _pinTweenManager ? OnUpdate() : SetEnabled(false);
}

void PinAlphaUpdateBehaviour::OnUpdate() {
    const float alpha = _pinTweenManager->GetTweenValue();
    _canvasGroup->Alpha = alpha;
    // Only an alpha of exactly 0 lets input through; at 0.01 the pins still take it.
    _canvasGroup->Interactable = _canvasGroup->BlocksRaycasts = alpha != 0;
}

void PinAlphaUpdateBehaviour::Describe(ComponentRecord<PinAlphaUpdateBehaviour>& record) {
    using Self = PinAlphaUpdateBehaviour;
    record.Fields<&Self::_canvasGroup>();
    record.Injects<&Self::_pinTweenManager>();
}

namespace {

const RegisterComponent<PinVisibilityControlBehaviour> registeredPinVisibilityControlBehaviour;
const RegisterComponent<PinActiveBehaviour> registeredPinActiveBehaviour;
const RegisterComponent<PinDeactiveBehaviour> registeredPinDeactiveBehaviour;
const RegisterComponent<PinAlphaUpdateBehaviour> registeredPinAlphaUpdateBehaviour;

}

}
