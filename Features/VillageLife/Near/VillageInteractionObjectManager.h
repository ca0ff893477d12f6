#pragma once

#include <limits>
#include <memory>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/PipoControl/Things/VillageInteraction.h"
#include "Features/VillageLife/Near/VillageInteractionSight.h"

namespace Nimb::Game {

// Finds out which things the player sees near him, and which of them he means. It looks at them in cycles, a few in
// each frame, and tells of all changes at the end of a cycle.
class VillageInteractionObjectManager : public Object, public IVillageInteractionObjectManager, public ITickable {
public:
    using Interfaces = Types<IVillageInteractionObjectManager, ITickable>;
    VillageInteractionObjectManager(const VillageInteractionConfig& config, PipoControlModeEventBus& eventBus);

    Event<SceneObject&> OnObjectUnrecognized, OnObjectRecognized;
    // The new one and the one before. Either may be null.
    Event<SceneObject*, SceneObject*> OnInteractableObjectChanged;
    Event<SceneObject*, bool> OnInteractableObjectEnableStateChanged;

    void RegisterObject(VillageInteractionObjectType type, SceneObject& object,
                        IVillageInteractableObject* interactable,
                        IVillageInteractionObjectStateChangeListener* listener) override;
    bool IsObjectRegistered(const SceneObject& object) const override;
    void UnregisterObject(const SceneObject& object) override;
    // It may still be seen, but not be used until all are enabled again. False when it is not registered.
    bool DisableInteraction(const SceneObject& object);

    SceneObject* GetInteractableObject() const override;
    bool IsEnableInteractableObject() const;
    std::vector<SceneObject*> GetRegisteredObjects(VillageInteractionObjectType type) const override;

    void SetEnable(bool isEnabled);
    // Nothing is seen while it is set.
    void SetForceDisableInteraction(bool isForced);
    // What the rules of a game say, whatever else hides things for a while.
    void SetAllowed(bool isAllowed);

    void Tick() override;

private:
    struct ObjectState;
    using State = std::shared_ptr<ObjectState>;
    using Tell = void (IVillageInteractionObjectStateChangeListener::*)();

    void RegisterControllingCharacter(SceneObject& character);
    void HandleOnSitDown(SceneObject& seat);
    void HandleOnSetForceAnimation(bool isForced);
    State Find(const SceneObject& object) const;
    void DisableInteraction(const State& state);
    void Leave(const State& state);
    void LoseInteractableObject();
    void LeaveAll();

    bool NeedsNewCycle(Vector3 center) const;
    void BeginCycle(Vector3 center);
    void Examine(const VillageInteractionSight& sight);
    void Judge(const State& state, const VillageInteractionSight& sight);
    void Recognize(const State& state, bool isRecognized);
    void DecideInteractableObject();
    void TellInteractableObject(const State& previous);
    void TellEnableState();
    static void TellListener(const State& state, Tell what);

    const VillageInteractionConfig& _interactionConfig;
    Handle<SceneObject> _controllingCharacter;
    // What he sits on.
    Handle<SceneObject> _seat;
    std::vector<State> _objectList;
    // The nearest last.
    std::vector<State> _needToCheckList;
    std::vector<State> _recognizedCallbackBuffer, _unrecognizedCallbackBuffer;
    State _interactableObject, _nextInteractableObjectCandidate;
    // Squared, of the candidate.
    float _minDistance = std::numeric_limits<float>::max();
    // As it was told last.
    bool _isInteractableObjectEnableState = true;
    bool _enabled = true, _isAllowed = true, _forceDisableInteraction = false;
    bool _isDone = false, _hasObjectListChanged = false;
    // Of the current cycle.
    double _prevTime = 0;
    Vector3 _prevPosition;
};

}
