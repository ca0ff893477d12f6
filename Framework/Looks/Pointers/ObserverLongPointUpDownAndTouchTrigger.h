#pragma once

#include <optional>

#include "Engine/Input/PointerHandlers.h"
#include "Engine/Objects/EventList.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

// Tells short touches from long ones, which are heard of when they have lasted long enough and when they end. The time
// stands still with the game's.
class ObserverLongPointUpDownAndTouchTrigger : public Component,
                                               public IPointerDownHandler,
                                               public IPointerUpHandler,
                                               public IPointerClickHandler {
public:
    enum class DownState { None, Touch, LongTouch };

    void OnPointerDown(PointerEventData&) override;
    void OnPointerUp(PointerEventData&) override;
    void OnPointerClick(PointerEventData&) override;
    void OnUpdate() override;
    void OnDisable() override { _pressTime.reset(); }
    // For those who set the object up.
    void Connect(StoredCall onTouch, StoredCall onLongPointDown, StoredCall onLongPointUp);
    static void Describe(ComponentRecord<ObserverLongPointUpDownAndTouchTrigger>& record);

private:
    float _longTouchTime = 0.2f;
    EventList _longPointDownEvent;
    EventList _longPointUpEvent;
    EventList _touchEvent;
    DownState _downState = DownState::None;
    std::optional<double> _pressTime;
};

}
