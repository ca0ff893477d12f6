#include "Engine/Objects/Component.h"

#include "Engine/Core/Log.h"
#include "Engine/Objects/ComponentLists.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

SceneObject& Component::Owner() const {
    if (!_owner) throw MissingObjectException("The component was destroyed.");
    return *_owner;
}

Transform& Component::GetTransform() const { return Owner().GetTransform(); }
const std::string& Component::Name() const { return Owner().Name; }

std::string Component::ToString() const { return (_owner ? _owner->Name : "destroyed") + " (" + _class->Name + ")"; }

bool Component::IsActiveAndEnabled() const { return _isEnabled && _owner && _owner->IsActiveInHierarchy(); }

void Component::SetEnabled(bool isEnabled) {
    _isEnabled = isEnabled;
    Refresh();
}

void Component::Refresh() {
    if (!_owner) return;
    if (_owner->IsActiveInHierarchy() && !_isAwake) Awake();
    // Awake may have switched it or its object off, or destroyed both.
    const bool shouldRun = IsActiveAndEnabled() && IsAlive();
    if (shouldRun && !_isRunning) Run();
    if (!shouldRun && _isRunning) Stop();
}

void Component::Awake() {
    _isAwake = true;
    RunLogged([this] { OnAwake(); }, this);
}

void Component::Run() {
    _isRunning = true;
    ComponentLists::Instance().Add(*this);
    RunLogged([this] { OnEnable(); }, this);
}

void Component::Stop() {
    _isRunning = false;
    ComponentLists::Instance().Remove(*this);
    // Routines live on while only the component is disabled.
    if (!_owner->IsActiveInHierarchy()) StopAllRoutines();
    RunLogged([this] { OnDisable(); }, this);
}

void Component::Leave() {
    StopAllRoutines();
    if (_isAwake) RunLogged([this] { OnDestroy(); }, this);
    _isAwake = false;
}

RoutineHandle Component::StartRoutine(Routine routine) {
    if (!Owner().IsActiveInHierarchy())
        throw InvalidOperationException("Inactive objects run no routines: " + ToString());
    _hasRoutines = true;
    return Routines::Start(*this, std::move(routine));
}

void Component::StopAllRoutines() {
    if (std::exchange(_hasRoutines, false)) Routines::StopAll(*this);
}

}
