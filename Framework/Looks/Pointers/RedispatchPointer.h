#pragma once

#include "Engine/Input/TouchLayer.h"
#include "Framework/Looks/Fwd.h"

// What happens to the fingers on the interface when others touch the world.
namespace Nimb::Framework {

// Marks what may have a second finger.
struct IAllowMultiTouch {
    virtual ~IAllowMultiTouch() = default;
};

// Leaves one finger to the interface. As soon as another lands beside it, all of them go to the layers behind, so that
// two fingers move the camera even if one of them began on a button.
class RedispatchPointerWhenOffLayerPointerExists : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<RedispatchPointerWhenOffLayerPointerExists>& record);

private:
    void HandleOnPressed(const TouchPointers& pressed);
    void HandleOnReleased(const TouchPointers&);
    void HandleOnFocusChanged(bool hasFocus);
    void CancelFurtherFingers() const;
    bool IsOnLayer(const TouchPointer& pointer) const { return pointer.PressLayer == _targetLayer; }

    // The whole interface, unless another is set.
    Handle<TouchLayer> _targetLayer;
    RedispatchPointerWhenOffLayerIgnoreFlag* _ignoreFlag = nullptr;
    Subscriptions _subscriptions;
};

// Keeps the fingers where they are while it is enabled.
class PreventPointerRedispatch : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;

private:
    Handle<RedispatchPointerWhenOffLayerPointerExists> _redispatch;
};

}
