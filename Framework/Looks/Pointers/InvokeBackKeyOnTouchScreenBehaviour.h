#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Input/TouchManager.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

// A touch beside the controls of the container acts as the back key. Without a container, every touch does.
class InvokeBackKeyOnTouchScreenBehaviour : public Component {
public:
    void SetContainer(Transform* container) { _container = container; }

    void OnEnable() override;
    void OnDisable() override { _pressed.Dispose(); }
    static void Describe(ComponentRecord<InvokeBackKeyOnTouchScreenBehaviour>& record);

private:
    void HandleOnPressed(const TouchPointers& pressed) const;
    bool ActsAsBackKey(const TouchPointers& pressed) const;
    bool IsOnControl(const Transform& target) const;

    Handle<Transform> _container;
    BackKeyIgnoreFlag* _backKeyIgnoreFlag = nullptr;
    Optional<BackKeyHandler> _backKeyInvoker;
    Subscription _pressed;
};

}
