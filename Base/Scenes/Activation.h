#pragma once

#include "Base/Scenes/Fwd.h"
#include "Engine/Objects/Component.h"
#include "Engine/Platform/Device.h"

// Components that show and hide scene objects without code.
namespace Nimb::Base {

// Shows its target some time after it is enabled. The first child is the target unless another is set.
class DelayedSetActive : public Component {
public:
    void OnAwake() override;
    void OnEnable() override;
    void OnDisable() override { StopAllRoutines(); }
    static void Describe(ComponentRecord<DelayedSetActive>& record);

private:
    Handle<SceneObject> _target;
    float _delay = 0;
};

// Deactivates its own object some time after each enable.
class SelfDisable : public Component {
public:
    void DisableSelf();

    void OnEnable() override;
    void OnDisable() override { StopAllRoutines(); }
    static void Describe(ComponentRecord<SelfDisable>& record);

private:
    float _disableDelay = 1;
};

// The target is active while this is not.
class ExclusivelyActivateSceneObject : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<ExclusivelyActivateSceneObject>& record);

private:
    Handle<SceneObject> _target;
};

class ShowOnlyForRuntimePlatformBehaviour : public Component {
public:
    void OnAwake() override;
    static void Describe(ComponentRecord<ShowOnlyForRuntimePlatformBehaviour>& record);

private:
    Handle<SceneObject> _target;
    RuntimePlatform _platform = RuntimePlatform::Android;
};

// For the tools that build the program; the game leaves the target as it is.
class ShowOnlyForBuildTargetBehaviour : public Component {
public:
    static void Describe(ComponentRecord<ShowOnlyForBuildTargetBehaviour>& record);

private:
    Handle<SceneObject> _target;
    int _buildTarget = 0;
};

// Marks what tools leave out of scenes that are loaded on top of others.
class DeactivateInAdditiveScene : public Component {};

}
