#pragma once

#include <string>

#include "Engine/Core/Object.h"
#include "Engine/Objects/Fwd.h"
#include "Engine/Objects/Routine.h"

namespace Nimb::Engine {

enum class Inactive { Skipped, Included };

// What gives a scene object its behaviour. A class overrides the hooks that it needs, describes its fields and
// operations once (see ComponentRecord.h), and is made by SceneObject::AddComponent or from a template.
class Component : public Object {
public:
    // Once, the first time that its object is active, within the call that makes it so.
    virtual void OnAwake() {}
    // Right after awake, and whenever it becomes active and enabled again.
    virtual void OnEnable() {}
    // Once, before its first update.
    virtual void OnStart() {}
    virtual void OnUpdate() {}
    virtual void OnFixedUpdate() {}
    virtual void OnLateUpdate() {}
    virtual void OnDisable() {}
    // Only for components that have been awake.
    virtual void OnDestroy() {}
    virtual void OnTransformChildrenChanged() {}
    virtual void OnTransformParentChanged() {}
    // The rectangle of its object has another size or place.
    virtual void OnRectangleChanged() {}

    // All of these throw a MissingObjectException once the component is destroyed.
    SceneObject& Owner() const;
    Transform& GetTransform() const;
    const std::string& Name() const;
    std::string ToString() const override;
    const ComponentClass& Class() const { return *_class; }

    bool IsEnabled() const { return _isEnabled; }
    void SetEnabled(bool isEnabled);
    bool IsActiveAndEnabled() const;

    // T may be a component class or an interface. Null when there is none.
    template <class T>
    T* GetComponent() const;
    template <class T>
    T* GetComponentInChildren(Inactive inactive = Inactive::Skipped) const;
    template <class T>
    T* GetComponentInParent() const;

    // Runs until it ends, is stopped, or its component's object is deactivated or destroyed.
    RoutineHandle StartRoutine(Routine routine);
    void StopAllRoutines();

private:
    friend class SceneObject;
    friend class ComponentLists;
    friend class Destruction;
    friend class Templates;
    friend class Transform;

    // Brings the running state in line with what the object and the own flag say.
    void Refresh();
    void Awake();
    void Run();
    void Stop();
    void Leave();

    SceneObject* _owner = nullptr;
    const ComponentClass* _class = nullptr;
    bool _isEnabled = true;
    bool _isAwake = false;
    bool _isRunning = false;
    bool _isStarted = false;
    bool _hasRoutines = false;
    // Where it stands in the lists of the frame loop.
    int _places[3] = {-1, -1, -1};
};

}
