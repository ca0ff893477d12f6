#pragma once

#include "Base/Scenes/Fwd.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Objects/Component.h"
#include "Engine/Objects/SceneObject.h"

// Components that destroy or move scene objects without code.
namespace Nimb::Base {

// The target goes with it.
class DestroySceneObjectOnDestroy : public Component {
public:
    void SetTarget(SceneObject* target) { _target = target; }

    void OnDestroy() override;
    static void Describe(ComponentRecord<DestroySceneObjectOnDestroy>& record);

private:
    Handle<SceneObject> _target;
};

// Destroys its own object some time after it has started.
class SelfDestroy : public Component {
public:
    void DestroySelf(float seconds);

    void OnStart() override { DestroySelf(_destroyDelay); }
    static void Describe(ComponentRecord<SelfDestroy>& record);

private:
    float _destroyDelay = 1;
};

// Moves its object once, when it awakes.
class ParentChanger : public Component {
public:
    void OnAwake() override;
    static void Describe(ComponentRecord<ParentChanger>& record);

private:
    Handle<Transform> _newParent;
};

// Makes its object a root of the scene when it starts.
class ParentDetacher : public Component, public IDisposable {
public:
    // Destroys the object, which no parent takes along any more.
    void Dispose() override;
    void OnStart() override;
};

}
