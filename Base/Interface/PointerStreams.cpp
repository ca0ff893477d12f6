/*
 * Turns pointer events of an object into streams. Small components are added to the object on the
 * first request and found again on later ones, so its listeners share one stream, which completes
 * when the component is destroyed. For long presses the trigger notes the time of the press and
 * compares it in each update, until the interval has passed or a release or disabling breaks the
 * press off.
 */
#include "Base/Interface/PointerStreams.h"

#include <algorithm>

#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Base {

namespace {

const RegisterComponent<ObservableLongPointerTrigger> registeredObservableLongPointerTrigger;

struct PointerDownStream : Component, IPointerDownHandler {
    // Hands on the address of the event, not a copy.
    void OnPointerDown(PointerEventData& data) override { stream.Next(&data); }
    void OnDestroy() override { stream.Complete(); }
    Subject<PointerEventData*> stream;
};

struct PointerUpStream : Component, IPointerUpHandler {
    void OnPointerUp(PointerEventData& data) override { stream.Next(&data); }
    void OnDestroy() override { stream.Complete(); }
    Subject<PointerEventData*> stream;
};

}

PointerEventData* AsPointer(EventData* data) {
    auto* pointer = dynamic_cast<PointerEventData*>(data);
    if (data && !pointer) throw InvalidCastException("No pointer has caused this event.");
    return pointer;
}

float ObservableLongPointerTrigger::CalculateLongPressProgress() const {
    if (!_pressTime) return 1;
    // 0.2 seconds into an interval of 0.25 give 0.8.
    return std::clamp(static_cast<float>(Time::UnscaledNow() - *_pressTime) / IntervalSecond, 0.0f, 1.0f);
}

void ObservableLongPointerTrigger::OnPointerDown(PointerEventData&) { _pressTime = Time::UnscaledNow(); }

void ObservableLongPointerTrigger::OnUpdate() {
    if (!_pressTime || Time::UnscaledNow() < *_pressTime + IntervalSecond) return;
    // Forgotten before telling, so that a finger that stays down is not reported again in the next
    // update, and listeners already find no press in progress.
    _pressTime.reset();
    _onLongPointerDown.Next({});
}

ObservableLongPointerTrigger& GetLongPointerTrigger(const Component& component) {
    return component.Owner().GetOrAddComponent<ObservableLongPointerTrigger>();
}

ObservableLongPointerTrigger& GetLongPointerTrigger(const Component& component, float intervalSecond) {
    ObservableLongPointerTrigger& trigger = GetLongPointerTrigger(component);
    // Also affects a press under way, since the interval is read anew in each update.
    trigger.IntervalSecond = intervalSecond;
    return trigger;
}

Subject<Unit>& OnLongPointerDownAsObservable(const Component& component) {
    return GetLongPointerTrigger(component).OnLongPointerDownAsObservable();
}
Subject<Unit>& OnLongPointerDownAsObservable(const Component& component, float intervalSecond) {
    return GetLongPointerTrigger(component, intervalSecond).OnLongPointerDownAsObservable();
}

Subject<PointerEventData*>& OnPointerDownAsObservable(const Component& component) {
    return component.Owner().GetOrAddComponent<PointerDownStream>().stream;
}
Subject<PointerEventData*>& OnPointerUpAsObservable(const Component& component) {
    return component.Owner().GetOrAddComponent<PointerUpStream>().stream;
}

}
