#include "Engine/Animation/AnimationClip.h"

#include <algorithm>

#include "Engine/Objects/EventList.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

void ClipEvent::Describe(Record<ClipEvent>& record) {
    record.Field("time", &ClipEvent::Time);
    record.Field("function", &ClipEvent::Function);
    record.Field("argument", &ClipEvent::Argument);
}

void ClipCurve::Describe(Record<ClipCurve>& record) {
    record.Field("path", &ClipCurve::Path);
    record.Field("component", &ClipCurve::Component);
    record.Field("field", &ClipCurve::Field);
    record.Field("values", &ClipCurve::Values);
}

AnimationClip::AnimationClip(std::string name, float length, std::vector<ClipCurve> curves)
    : Asset(std::move(name)), Length(length), _curves(std::move(curves)) {}

void AnimationClip::Describe(Record<AnimationClip>& record) {
    record.Field("name", &AnimationClip::Name);
    record.Field("length", &AnimationClip::Length);
    record.Field("curves", &AnimationClip::_curves);
    record.Field("events", &AnimationClip::_events);
    record.AfterReading<&AnimationClip::Complete>();
}

void AnimationClip::Complete() {
    std::ranges::stable_sort(_events, {}, &ClipEvent::Time);
    if (Length > 0) return;
    for (const ClipCurve& curve : _curves) Length = std::max(Length, curve.Values.Duration());
}

void AnimationClip::AddEvent(ClipEvent event) {
    const auto place = std::ranges::upper_bound(_events, event.Time, {}, &ClipEvent::Time);
    _events.insert(place, std::move(event));
}

bool AnimationClip::HasEvent(std::string_view function) const {
    return std::ranges::find(_events, function, &ClipEvent::Function) != _events.end();
}

}
