#pragma once

#include <optional>

#include "Engine/Injection/Argument.h"
#include "Engine/Input/TouchManager.h"
#include "Engine/Interface/UIParticle.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Game/Hud/Fwd.h"

// Sparks that follow the finger, whatever it touches.
namespace Nimb::TouchEffect {

using namespace Engine;

class TouchEffectBehaviour : public Component {
public:
    // Seconds that the effect stays after the finger is gone.
    float LifeTime = 1;

    void Play();
    void Stop() { _particle->Stop(); }
    static void Describe(ComponentRecord<TouchEffectBehaviour>& record);

private:
    Handle<UIParticle> _particle;
};

struct ITouchEffectActiveFlag {
    virtual ~ITouchEffectActiveFlag() = default;
    virtual void Set() = 0;
    virtual void Unset() = 0;
};

// Follows one finger at a time, the one that came last. Its effects are its children, which it uses again.
class TouchEffectPlayer : public Component, public ITouchEffectActiveFlag {
public:
    void Set() override { SetEnabled(true); }
    void Unset() override { SetEnabled(false); }
    void SetTemplate(SceneObject& effectTemplate) { _effectTemplate = effectTemplate; }

    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<TouchEffectPlayer>& record);

private:
    void Press(const TouchPointers& pointers);
    void Move();
    void Release();
    TouchEffectBehaviour& TakeEffect();
    void Place(Vector2 screenPosition) const;
    // Parks it once it has played out.
    Task<> ReturnAsync(Handle<TouchEffectBehaviour> effect);

    Handle<SceneObject> _effectTemplate;
    Handle<TouchEffectBehaviour> _effectInstance;
    std::optional<int> _currentPointerId;
    Subscriptions _touches;
};

// Belongs to screens on which nothing may follow the finger.
class TouchEffectHideBehaviour : public Component {
public:
    void OnEnable() override {
        if (_activeFlag) _activeFlag->Unset();
    }
    void OnDisable() override {
        if (_activeFlag) _activeFlag->Set();
    }
    static void Describe(ComponentRecord<TouchEffectHideBehaviour>& record);

private:
    Optional<ITouchEffectActiveFlag> _activeFlag;
};

}
