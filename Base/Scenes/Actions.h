#pragma once

#include <string>
#include <vector>

#include "Base/Scenes/Fwd.h"
#include "Engine/Objects/Component.h"
#include "Engine/Objects/EventList.h"

// Components that do one thing each when a template's list of calls says so.
namespace Nimb::Base {

class ActionBehaviour : public Component {
public:
    virtual void Execute() = 0;
    virtual void OnReset() {}

    static void Describe(ComponentRecord<ActionBehaviour>& record);
};

// Its own object unless another is set.
class DestroyActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    void OnAwake() override;
    static void Describe(ComponentRecord<DestroyActionBehaviour>& record);

private:
    Handle<Object> _object;
};

// Deactivates its own object unless another is set.
class DisableActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    void OnAwake() override;
    static void Describe(ComponentRecord<DisableActionBehaviour>& record);

private:
    Handle<SceneObject> _sceneObject;
};

class PlayAnimationActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    std::vector<std::string> GetParameterDropdown() const;
    static void Describe(ComponentRecord<PlayAnimationActionBehaviour>& record);

private:
    Handle<Animator> _animator;
    std::string _trigger;
};

// Calls a list of its own, so that one call can become several.
class TriggerActionBehaviour : public ActionBehaviour {
public:
    void Execute() override { _actions.Invoke(); }
    static void Describe(ComponentRecord<TriggerActionBehaviour>& record);

private:
    EventList _actions;
};

}
