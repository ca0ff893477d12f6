/*
 * Reads clips from records and keeps their events sorted by time. A clip that was read gets its
 * events sorted and a missing length filled in after all its fields are there. Events added later
 * go in where they keep that order.
 */
#include "Engine/Animation/AnimationClip.h"

#include <algorithm>

#include "Engine/Objects/EventList.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

void ClipEvent::Describe(Record<ClipEvent>& record) {
    using Self = ClipEvent;
    record.Field("time", &Self::Time);
    record.Field("function", &Self::Function);
    record.Field("argument", &Self::Argument);
}

void ClipCurve::Describe(Record<ClipCurve>& record) {
    using Self = ClipCurve;
    record.Field("path", &Self::Path);
    record.Field("component", &Self::Component);
    record.Field("field", &Self::Field);
    record.Field("values", &Self::Values);
}

AnimationClip::AnimationClip(std::string name, float length, std::vector<ClipCurve> curves)
    : Asset(std::move(name)), Length(length), _curves(std::move(curves)) {}

void AnimationClip::Describe(Record<AnimationClip>& record) {
    using Self = AnimationClip;
    record.Field("name", &Self::Name);
    record.Field("length", &Self::Length);
    record.Field("curves", &Self::_curves);
    record.Field("events", &Self::_events);
    record.AfterReading<&Self::Complete>();
}

void AnimationClip::Complete() {
    std::ranges::stable_sort(_events, {}, &ClipEvent::Time);
    // A length that was given stands, even when the keys run past it. Without one, curves lasting
    // 0.5 and 1.2 seconds give 1.2, and a clip without curves stays at 0.
    if (Length > 0) return;
    for (const ClipCurve& curve : _curves) Length = std::max(Length, curve.Values.Duration());
}

void AnimationClip::AddEvent(ClipEvent event) {
    // The new event lands behind those of the same time, so events at one moment keep the order in
    // which they were added.
    const auto place = std::ranges::upper_bound(_events, event.Time, {}, &ClipEvent::Time);
    _events.insert(place, std::move(event));
}

bool AnimationClip::HasEvent(std::string_view function) const {
    return std::ranges::find(_events, function, &ClipEvent::Function) != _events.end();
}

}
