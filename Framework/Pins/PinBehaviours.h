#pragma once

#include "Base/Records/PinGroupKey.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Framework/Pins/Fwd.h"

namespace Nimb::Framework {

// Has a pin group managed while it is enabled. The root needs a canvas group.
class PinVisibilityControlBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<PinVisibilityControlBehaviour>& record);

private:
    Handle<SceneObject> _target;
    PinGroupKey _key{};
    PinGroupRegistry* _pinGroupRegistry = nullptr;
};

// Shows pin groups while it is enabled, unless somebody else hides them later.
class PinActiveBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<PinActiveBehaviour>& record);

protected:
    virtual bool IsShowing() const { return true; }

private:
    PinGroupKey _pinGroupKeys{};
    // Not every scene has pins.
    Optional<PinActiveStackFlag> _pinActiveStackFlag;
};

// Hides them.
class PinDeactiveBehaviour : public PinActiveBehaviour {
protected:
    bool IsShowing() const override { return false; }
};

// Seen only from high above the ground.
class PinAlphaUpdateBehaviour : public Component {
public:
    void OnEnable() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<PinAlphaUpdateBehaviour>& record);

private:
    Handle<CanvasGroup> _canvasGroup;
    Optional<IPinTweenManager> _pinTweenManager;
};

}
