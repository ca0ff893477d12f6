#pragma once

#include <optional>

#include "Base/Interface/Fwd.h"
#include "Engine/Core/Observable.h"
#include "Engine/Input/PointerHandlers.h"
#include "Engine/Objects/Component.h"

// Presses of an object as streams, which are completed when it is destroyed.
namespace Nimb::Base {

// Null stays null. Throws an InvalidCastException for what no pointer has caused.
PointerEventData* AsPointer(EventData* data);

// What a stream tells that only says when.
struct Unit {};

// Tells when a finger has stayed on its object for long enough, once for each press.
class ObservableLongPointerTrigger : public Component, public IPointerDownHandler, public IPointerUpHandler {
public:
    // Also goes by while the game stands still.
    float IntervalSecond = 0.2f;

    Subject<Unit>& OnLongPointerDownAsObservable() { return _onLongPointerDown; }
    bool IsLongPressOnProgress() const { return _pressTime.has_value(); }
    // From 0 to 1, which it is without a press as well.
    float CalculateLongPressProgress() const;

    void OnPointerDown(PointerEventData&) override;
    void OnPointerUp(PointerEventData&) override { _pressTime.reset(); }
    void OnUpdate() override;
    void OnDisable() override { _pressTime.reset(); }
    void OnDestroy() override { _onLongPointerDown.Complete(); }

private:
    std::optional<double> _pressTime;
    Subject<Unit> _onLongPointerDown;
};

// All of these add what they need to the component's object.
ObservableLongPointerTrigger& GetLongPointerTrigger(const Component& component);
// The interval holds for all who listen to the object.
ObservableLongPointerTrigger& GetLongPointerTrigger(const Component& component, float intervalSecond);
Subject<Unit>& OnLongPointerDownAsObservable(const Component& component);
Subject<Unit>& OnLongPointerDownAsObservable(const Component& component, float intervalSecond);
Subject<PointerEventData*>& OnPointerDownAsObservable(const Component& component);
Subject<PointerEventData*>& OnPointerUpAsObservable(const Component& component);

}
