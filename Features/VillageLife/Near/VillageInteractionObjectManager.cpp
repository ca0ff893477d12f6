/*
 * Judges registered objects by distance, line of sight and the direction of the controlled
 * character, and picks at most one to interact with. Tick starts a cycle when time, movement or a
 * changed list calls for it; BeginCycle sorts the work, Examine does it within a budget per frame,
 * and DecideInteractableObject closes the cycle. Findings wait in buffers and a candidate until
 * then, while disabling and leaving are told at once. Listeners may call back into the manager, so
 * states are shared pointers and the loops that tell them run over copies.
 */
#include "Features/VillageLife/Near/VillageInteractionObjectManager.h"

#include <algorithm>
#include <functional>

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/CharacterMotor.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Features/VillageLife/Near/VillageInteractionConfig.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger interactionLogger{"VillageInteractionObjectManager"};

constexpr float Square(float value) { return value * value; }

}

// What is known of one registered object. The handles may go empty while the state still stands in
// a list, so they are tested before use. IsRecognized changes as soon as the object is judged,
// IsAnnounced when the listener is told.
struct VillageInteractionObjectManager::ObjectState {
    VillageInteractionObjectType Type;
    Handle<Engine::SceneObject> SceneObject;
    Handle<IVillageInteractableObject> VillageInteractableObject;
    Handle<IVillageInteractionObjectStateChangeListener> StateChangeListener;
    VillageInteractionSight::Colliders Colliders;
    bool IsRecognized = false;
    // Others know that it is recognized.
    bool IsAnnounced = false;
    bool IsInteractionDisabled = false;
};

VillageInteractionObjectManager::VillageInteractionObjectManager(const VillageInteractionConfig& config,
                                                                 PipoControlModeEventBus& eventBus)
    : _interactionConfig(config) {
    eventBus.OnCreateControllingCharacter.Add(*this, &VillageInteractionObjectManager::RegisterControllingCharacter);
    eventBus.OnInteractionBlockEnterEvent.Add(*this, &VillageInteractionObjectManager::HandleOnSitDown);
    eventBus.OnSetForceAnimation.Add(*this, &VillageInteractionObjectManager::HandleOnSetForceAnimation);
}

void VillageInteractionObjectManager::HandleOnSitDown(SceneObject& seat) { _seat = seat; }

void VillageInteractionObjectManager::HandleOnSetForceAnimation(bool isForced) {
    // The seat is forgotten when the forced animation ends; the start of one changes nothing.
    if (!isForced) _seat = nullptr;
}

void VillageInteractionObjectManager::RegisterControllingCharacter(SceneObject& character) {
    _controllingCharacter = character;
}

void VillageInteractionObjectManager::RegisterObject(VillageInteractionObjectType type, SceneObject& object,
                                                     IVillageInteractableObject* interactable,
                                                     IVillageInteractionObjectStateChangeListener* listener) {
    // Collected once, so colliders added to the object later are not taken into account until it
    // is registered again.
    const auto colliders = object.GetComponentsInChildren<Collider>();
    _objectList.push_back(std::make_shared<ObjectState>(
        ObjectState{type, object, interactable, listener, {colliders.begin(), colliders.end()}}));
    // Makes the next working Tick start a new cycle, without waiting for the interval.
    _hasObjectListChanged = true;
}

VillageInteractionObjectManager::State VillageInteractionObjectManager::Find(const SceneObject& object) const {
    const auto found =
        std::ranges::find_if(_objectList, [&](const State& state) { return state->SceneObject == &object; });
    return found == _objectList.end() ? nullptr : *found;
}

bool VillageInteractionObjectManager::IsObjectRegistered(const SceneObject& object) const {
    return Find(object) != nullptr;
}

// The object is disabled first, while it is still in the list, so that its listener hears of the
// loss before the state is dropped. The local pointer keeps the state alive through those calls.
// An unregistered object is logged and otherwise ignored.
void VillageInteractionObjectManager::UnregisterObject(const SceneObject& object) {
    const State state = Find(object);
    if (!DisableInteraction(object)) return;
    std::erase(_objectList, state);
    std::erase(_needToCheckList, state);
    _hasObjectListChanged = true;
}

bool VillageInteractionObjectManager::DisableInteraction(const SceneObject& object) {
    const State state = Find(object);
    if (state) {
        DisableInteraction(state);
    } else {
        interactionLogger.Error(&object, "주어진 게임오브젝트가 존재하지 않습니다: " + object.Name);
    }
    return state != nullptr;
}

// Takes the state out of both buffers and out of the candidate, so that the end of the running
// cycle cannot bring it back. Recognition is cleared directly, not through Recognize, as Leave
// tells of it right here. A later cycle may recognize the object again, but Judge will not make it
// a candidate.
void VillageInteractionObjectManager::DisableInteraction(const State& state) {
    state->IsInteractionDisabled = true;
    std::erase(_recognizedCallbackBuffer, state);
    std::erase(_unrecognizedCallbackBuffer, state);
    if (_nextInteractableObjectCandidate == state) _nextInteractableObjectCandidate = nullptr;
    state->IsRecognized = false;
    Leave(state);
    if (_interactableObject == state) LoseInteractableObject();
}

void VillageInteractionObjectManager::Leave(const State& state) {
    // Clearing the flag before the calls makes a repeated or nested Leave do nothing, and an
    // object whose approach was never told gets no leave.
    if (!std::exchange(state->IsAnnounced, false)) return;
    TellListener(state, &IVillageInteractionObjectStateChangeListener::HandleLeave);
    if (state->SceneObject) OnObjectUnrecognized(*state->SceneObject);
}

void VillageInteractionObjectManager::LoseInteractableObject() {
    // The member is already null when the listeners run, so they see no interactable object if
    // they ask.
    TellInteractableObject(std::exchange(_interactableObject, nullptr));
}

SceneObject* VillageInteractionObjectManager::GetInteractableObject() const {
    return _interactableObject ? _interactableObject->SceneObject.Get() : nullptr;
}

bool VillageInteractionObjectManager::IsEnableInteractableObject() const {
    const auto* object = _interactableObject ? _interactableObject->VillageInteractableObject.Get() : nullptr;
    return object && object->IsEnableInteraction();
}

std::vector<SceneObject*> VillageInteractionObjectManager::GetRegisteredObjects(
    VillageInteractionObjectType type) const {
    std::vector<SceneObject*> objects;
    for (const State& state : _objectList) {
        if (state->Type == type && state->SceneObject) objects.push_back(state->SceneObject.Get());
    }
    return objects;
}

// Enabling also lifts the marks that DisableInteraction set on single objects. Recognition comes
// back with the next cycles, not here.
void VillageInteractionObjectManager::SetEnable(bool isEnabled) {
    _enabled = isEnabled;
    // A copy, because a listener told by DisableInteraction may unregister objects and change the
    // list.
    for (const State& state : std::vector(_objectList)) {
        if (isEnabled) {
            state->IsInteractionDisabled = false;
        } else {
            DisableInteraction(state);
        }
    }
}

void VillageInteractionObjectManager::SetForceDisableInteraction(bool isForced) {
    _forceDisableInteraction = isForced;
    if (isForced) LeaveAll();
}

void VillageInteractionObjectManager::SetAllowed(bool isAllowed) {
    _isAllowed = isAllowed;
    if (!isAllowed) LeaveAll();
}

// Unlike DisableInteraction, this leaves the states unmarked, so they can become interactable
// again once Tick resumes. Entries left in the buffer of recognized objects are skipped later
// because IsRecognized is false.
void VillageInteractionObjectManager::LeaveAll() {
    for (const State& state : std::vector(_objectList)) {
        state->IsRecognized = false;
        Leave(state);
    }
    if (_interactableObject) LoseInteractableObject();
}

void VillageInteractionObjectManager::Tick() {
    if (!_controllingCharacter || _objectList.empty() || !_enabled || !_isAllowed || _forceDisableInteraction) return;
    const Transform& pipo = _controllingCharacter->GetTransform();
    // The offset is turned with the character but not scaled. His own collider is handed over so
    // that the rays pass it by.
    const VillageInteractionSight sight{pipo.Position() + pipo.Rotation() * _interactionConfig.PipoCenter,
                                        _controllingCharacter->GetComponent<CharacterMotor>()};
    if (NeedsNewCycle(sight.Center)) BeginCycle(sight.Center);
    if (!_isDone) Examine(sight);
}

// Compares squares to save the root. With an interval of 1, a walk of 1.1 gives 1.21 and starts a
// cycle, while exactly 1 does not.
bool VillageInteractionObjectManager::NeedsNewCycle(Vector3 center) const {
    return _hasObjectListChanged || Time::Now() - _prevTime > _interactionConfig.IntervalTime ||
           (center - _prevPosition).SquaredLength() > Square(_interactionConfig.IntervalDistance);
}

void VillageInteractionObjectManager::BeginCycle(Vector3 center) {
    // Closes a cycle that is still running, before its list and candidate are overwritten. Objects
    // it had not reached count as not recognized. After a finished cycle this does nothing.
    DecideInteractableObject();
    // Must come before the sort, which dereferences each object.
    std::erase_if(_objectList, [](const State& state) { return !state->SceneObject; });
    _needToCheckList = _objectList;
    // Descending, so that Examine takes the nearest from the back cheaply, and a budget that runs
    // out leaves the far ones waiting.
    std::ranges::stable_sort(_needToCheckList, std::greater(), [&](const State& state) {
        return (state->SceneObject->GetTransform().Position() - center).SquaredLength();
    });
    _prevTime = Time::Now();
    _prevPosition = center;
    _nextInteractableObjectCandidate = nullptr;
    _minDistance = std::numeric_limits<float>::max();
    _isDone = false;
    _hasObjectListChanged = false;
}

// Takes objects until the budget is spent; the rest wait for the next frame. With a budget of 20,
// 45 active objects in range take 20, 20 and 5, unless a new cycle cuts in. Inactive or destroyed
// objects cost nothing, and one with several colliders counts once.
void VillageInteractionObjectManager::Examine(const VillageInteractionSight& sight) {
    for (int budget = _interactionConfig.RaycastMaxCount; budget > 0 && !_needToCheckList.empty();) {
        const State state = std::move(_needToCheckList.back());
        _needToCheckList.pop_back();
        if (!state->SceneObject || !state->SceneObject->IsActiveInHierarchy()) {
            Recognize(state, false);
            continue;
        }
        const Vector3 way = state->SceneObject->GetTransform().Position() - sight.Center;
        if (way.SquaredLength() >= Square(_interactionConfig.DistanceForOutsideOfCatchment)) {
            Recognize(state, false);
            // All others are farther away.
            return DecideInteractableObject();
        }
        Judge(state, sight);
        --budget;
    }
    if (_needToCheckList.empty()) DecideInteractableObject();
}

// Recognition and the range of interaction go by the length of a free ray, while the choice among
// candidates goes by the nearest point of the bounds. A disabled object can therefore be
// recognized, but gets no further.
void VillageInteractionObjectManager::Judge(const State& state, const VillageInteractionSight& sight) {
    const SceneObject& object = *state->SceneObject;
    const float distance = sight.DistanceTo(object, state->Colliders, _interactionConfig.DistanceForRecognition);
    Recognize(state, distance < _interactionConfig.DistanceForRecognition);
    if (!state->IsRecognized || state->IsInteractionDisabled) return;
    if (distance >= _interactionConfig.DistanceForInteraction) return;
    // Whoever sits looks away from his seat, and gets up by the same button.
    const bool isSeat = _seat == &object;
    // The zero way gives a seat the squared distance 0, so no object judged after it can replace
    // it.
    const Vector3 way = isSeat ? Vector3::Zero : sight.WayTo(object, state->Colliders);
    // An equal distance does not win, so the one judged first stays.
    if (way.SquaredLength() >= _minDistance) return;
    const Vector3 ahead = _controllingCharacter->GetTransform().Forward();
    // Both directions have length 1, so the product is the cosine between them. At the default
    // angle, something 20 degrees aside gives 0.94 and passes, and 40 degrees give 0.77 and fail.
    // Height counts as well.
    if (!isSeat && Dot(way.Normalized(), ahead) < _interactionConfig.AngleDotValueForInteraction()) return;
    _nextInteractableObjectCandidate = state;
    _minDistance = way.SquaredLength();
}

// Buffers changes alone, so an object that stays in sight from cycle to cycle is not announced
// again.
void VillageInteractionObjectManager::Recognize(const State& state, bool isRecognized) {
    if (std::exchange(state->IsRecognized, isRecognized) == isRecognized) return;
    (isRecognized ? _recognizedCallbackBuffer : _unrecognizedCallbackBuffer).push_back(state);
}

// Runs once per cycle, guarded by the done flag. Here an approach is told before the change of the
// interactable object, and leaves come last; DisableInteraction and LeaveAll tell the leave first.
void VillageInteractionObjectManager::DecideInteractableObject() {
    if (std::exchange(_isDone, true)) return;
    const State previous = std::exchange(_interactableObject, std::exchange(_nextInteractableObjectCandidate, nullptr));
    for (const State& state : std::exchange(_needToCheckList, {})) Recognize(state, false);
    // Whoever hears of it may take away any of them.
    const std::vector<State> recognized = std::exchange(_recognizedCallbackBuffer, {}),
                             unrecognized = std::exchange(_unrecognizedCallbackBuffer, {});
    for (const State& state : recognized) {
        // An earlier listener in this loop may have disabled this object, which clears the flag.
        if (!state->SceneObject || !state->IsRecognized) continue;
        // Set before the call, so that a listener that disables the object during its approach
        // also gets the matching leave.
        state->IsAnnounced = true;
        TellListener(state, &IVillageInteractionObjectStateChangeListener::HandleApproach);
        // Tested again, as HandleApproach may just have withdrawn the object.
        if (state->IsRecognized) OnObjectRecognized(*state->SceneObject);
    }
    if (previous != _interactableObject) TellInteractableObject(previous);
    TellEnableState();
    for (const State& state : unrecognized) Leave(state);
}

void VillageInteractionObjectManager::TellInteractableObject(const State& previous) {
    // A copy keeps the state alive and the event consistent, even if a listener changes the
    // member.
    const State now = _interactableObject;
    if (previous) TellListener(previous, &IVillageInteractionObjectStateChangeListener::HandleBecameNotInteractable);
    if (now) TellListener(now, &IVillageInteractionObjectStateChangeListener::HandleBecameInteractable);
    OnInteractableObjectChanged(now ? now->SceneObject.Get() : nullptr,
                                previous ? previous->SceneObject.Get() : nullptr);
}

// Polled at the end of each cycle, because an object may change its answer while it stays the
// interactable one.
void VillageInteractionObjectManager::TellEnableState() {
    const bool isEnabled = IsEnableInteractableObject();
    if (std::exchange(_isInteractableObjectEnableState, isEnabled) == isEnabled) return;
    OnInteractableObjectEnableStateChanged(GetInteractableObject(), isEnabled);
}

void VillageInteractionObjectManager::TellListener(const State& state, Tell what) {
    if (auto* listener = state->StateChangeListener.Get()) (listener->*what)();
}

}
