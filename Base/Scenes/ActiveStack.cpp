/*
 * Turns the wishes of several keys into one switch call on an object, a group or a component. Each
 * constructor wraps its target in a function of the same shape, so Set and Unset need not know
 * what they switch. The handle in that function lets the stack outlive its target.
 */
#include "Base/Scenes/ActiveStack.h"

#include "Base/Scenes/SceneObjectGroup.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Base {

namespace {
const RegisterComponent<ActiveStackBehaviour> registeredActiveStackBehaviour;
}

ActiveStack::ActiveStack(SceneObject& target, bool defaultActive)
    : _apply([target = Handle(&target)](bool active) {
          if (target) target->SetActive(active);
      }),
      _defaultActive(defaultActive) {
    _apply(defaultActive);
}

ActiveStack::ActiveStack(SceneObjectGroup& target, bool defaultActive)
    : _apply([target = Handle(&target)](bool active) {
          if (target) target->SetActive(active);
      }),
      _defaultActive(defaultActive) {
    if (target.IsAllActive() != defaultActive) _apply(defaultActive);
}

ActiveStack::ActiveStack(Component& target, bool defaultActive)
    : _apply([target = Handle(&target)](bool active) {
          if (target) target->SetEnabled(active);
      }),
      _defaultActive(defaultActive) {
    _apply(defaultActive);
}

void ActiveStack::Set(const FlagOwner& key, bool active) {
    _flag.Set(key, active);
    // Passes on the value just set, without asking the stack again.
    _apply(active);
}

void ActiveStack::Unset(const FlagOwner& key) {
    // With a default of false and a single key that set true, removing that key leaves Peek empty,
    // so IsActive falls back to false and the target is switched off.
    if (_flag.Unset(key)) Apply();
}

// Set and Unset go through value(), which throws std::bad_optional_access when they are called
// before this has run.
void ActiveStackBehaviour::OnAwake() { _activeStack.emplace(Owner(), _defaultActive); }
void ActiveStackBehaviour::Set(const FlagOwner& key, bool active) { _activeStack.value().Set(key, active); }
void ActiveStackBehaviour::Unset(const FlagOwner& key) { _activeStack.value().Unset(key); }

void ActiveStackBehaviour::Describe(ComponentRecord<ActiveStackBehaviour>& record) {
    record.Fields<&ActiveStackBehaviour::_defaultActive>();
}

}
