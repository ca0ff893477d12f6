#pragma once

#include "Base/Scenes/Fwd.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Base {

// Adds components that have to be set up before they are enabled. The class calls AfterAwake from its awake hook, and
// leaves out its disable hook while BeforeOnDisable says so.
class ComponentInstantiator {
public:
    template <class T>
    T& Begin(SceneObject& sceneObject) {
        _isInstantiating = true;
        T& component = sceneObject.AddComponent<T>();
        _target = component;
        return component;
    }
    void End() {
        _isInstantiating = false;
        _target->SetEnabled(true);
        _target = nullptr;
    }

    void AfterAwake(Component& target) {
        if (!_isInstantiating) return;
        _target = target;
        target.SetEnabled(false);
    }
    bool BeforeOnDisable(const Component&) const { return _isInstantiating; }
    explicit operator bool() const { return _isInstantiating; }

private:
    bool _isInstantiating = false;
    Handle<Component> _target;
};

}
