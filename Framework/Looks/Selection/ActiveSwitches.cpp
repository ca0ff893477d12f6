/*
 * Sets objects active or inactive on request, by a choice between two groups or by the opposite of
 * a flag.
 */
#include "Framework/Looks/Selection/ActiveSwitches.h"

#include "Engine/Objects/SceneObject.h"

namespace Nimb::Framework {

void UIElementToggleGroupActive::SetOn(TargetType type) {
    // Has to be stored before the loops, as IsOn reads it. With B chosen, the targets of A get
    // false and those of B true; an object in both lists ends up active, since B comes last.
    _currentOnType = type;
    for (const Handle<SceneObject>& target : _targetsA) target->SetActive(IsOn(TargetType::A));
    for (const Handle<SceneObject>& target : _targetsB) target->SetActive(IsOn(TargetType::B));
}

void UIElementToggleGroupActive::Describe(ComponentRecord<UIElementToggleGroupActive>& record) {
    using Self = UIElementToggleGroupActive;
    record.Fields<&Self::_targetsA, &Self::_targetsB, &Self::_currentOnType>();
}

void ReverseActiveBehaviour::SetReverseActive(bool active) { Owner().SetActive(!active); }
void ReverseActiveBehaviour::Describe(ComponentRecord<ReverseActiveBehaviour>& record) {
    record.Operations<&ReverseActiveBehaviour::SetReverseActive>();
}

namespace {

const RegisterComponent<UIElementToggleGroupActive> registeredUIElementToggleGroupActive;
const RegisterComponent<ReverseActiveBehaviour> registeredReverseActiveBehaviour;

}

}
