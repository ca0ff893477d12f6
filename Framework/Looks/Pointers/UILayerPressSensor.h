#pragma once

#include <optional>

#include "Engine/Input/TouchLayer.h"
#include "Framework/Looks/Fwd.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Framework {

// Null when there is none.
TouchLayer* FindInterfaceLayer();

// Tells the event bus of each press on the interface, and whether a popup or a touch guide was open.
class UILayerPressSensor : public Component {
public:
    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override { _pressed.Dispose(); }
    void OnDestroy() override { _counting.Dispose(); }
    static void Describe(ComponentRecord<UILayerPressSensor>& record);

private:
    void HandleOnPressed(const TouchPointers& pressed) const;
    void HandleOnPlayEvent(PlayEventType eventType);

    // The whole interface, unless another is set.
    Handle<TouchLayer> _UILayer;
    GlobalEventBus* _globalEventBus = nullptr;
    int _openPopupCount = 0;
    int _openTouchGuideCount = 0;
    Subscription _pressed;
    Subscriptions _counting;
};

}
