#pragma once

#include <string>

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Framework/System/Fwd.h"

// By these, objects of templates can be found.
namespace Nimb::Framework {

class SceneObjectRegisterBehaviour : public Component {
public:
    std::string Id;

    void Register();
    void Unregister(bool isDestroying);

    void OnAwake() override { Register(); }
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<SceneObjectRegisterBehaviour>& record);

private:
    // In the next frame, so that an object that only flickers is no news.
    Task<> ChangeActiveState();

    SceneObjectRegistry* _registry = nullptr;
    SceneObjectEventBus* _eventBus = nullptr;
    bool _isRegistered = false;
    // As it was last told.
    bool _currentState = false;
    bool _changeStateReserved = false;
};

// Stays registered while its object is inactive.
class SceneObjectResolverRegisterBehaviour : public Component {
public:
    std::string Id;

    void Register();
    void Unregister();

    void OnEnable() override { Register(); }
    void OnStart() override { Register(); }
    void OnDestroy() override { Unregister(); }
    static void Describe(ComponentRecord<SceneObjectResolverRegisterBehaviour>& record);

private:
    ISceneObjectResolver* ResolverComponent() const;

    Handle<Component> _resolverComponent;
    SceneObjectResolverRegistry* _registry = nullptr;
    bool _isRegistered = false;
};

}
