/*
 * Implements scene components that carry out one action each when executed, such as destroying or
 * disabling an object or starting an animation. The base records Execute as an operation, and the
 * others extend its record with their own fields.
 */
#include "Base/Scenes/Actions.h"

#include "Base/Scenes/DropdownBuilder.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Base {

namespace {

// Nothing refers to these constants; they exist for what their construction does at program start.
const RegisterComponent<DestroyActionBehaviour> registeredDestroyActionBehaviour;
const RegisterComponent<DisableActionBehaviour> registeredDisableActionBehaviour;
const RegisterComponent<PlayAnimationActionBehaviour> registeredPlayAnimationActionBehaviour;
const RegisterComponent<TriggerActionBehaviour> registeredTriggerActionBehaviour;

}

void ActionBehaviour::Describe(ComponentRecord<ActionBehaviour>& record) {
    record.Operations<&ActionBehaviour::Execute>();
}

void DestroyActionBehaviour::OnAwake() {
    // A target that is already set is kept; otherwise the action applies to its own owner.
    if (!_object) _object = Owner();
}

void DestroyActionBehaviour::Execute() {
    Object* object = _object.Get();
    // Components are tested first because they go to Destroy as their own type, and the return
    // keeps the second call from following.
    if (auto* component = dynamic_cast<Component*>(object)) return Destroy(component);
    Destroy(dynamic_cast<EngineObject*>(object));
}

void DestroyActionBehaviour::Describe(ComponentRecord<DestroyActionBehaviour>& record) {
    record.Extends<ActionBehaviour>();
    record.Fields<&DestroyActionBehaviour::_object>();
}

void DisableActionBehaviour::OnAwake() {
    if (!_sceneObject) _sceneObject = Owner();
}

// Without a set target, this needs OnAwake to have run first.
void DisableActionBehaviour::Execute() { _sceneObject->SetActive(false); }

void DisableActionBehaviour::Describe(ComponentRecord<DisableActionBehaviour>& record) {
    record.Extends<ActionBehaviour>();
    record.Fields<&DisableActionBehaviour::_sceneObject>();
}

void PlayAnimationActionBehaviour::Execute() { _animator->SetTrigger(_trigger); }

std::vector<std::string> PlayAnimationActionBehaviour::GetParameterDropdown() const {
    // Offers triggers only, because Execute passes the chosen name to SetTrigger.
    return DropdownBuilder::FromAnimatorParameter(*_animator, ParameterKind::Trigger);
}

void PlayAnimationActionBehaviour::Describe(ComponentRecord<PlayAnimationActionBehaviour>& record) {
    using Self = PlayAnimationActionBehaviour;
    record.Extends<ActionBehaviour>();
    record.Fields<&Self::_animator, &Self::_trigger>();
}

void TriggerActionBehaviour::Describe(ComponentRecord<TriggerActionBehaviour>& record) {
    record.Extends<ActionBehaviour>();
    record.Fields<&TriggerActionBehaviour::_actions>();
}

}
