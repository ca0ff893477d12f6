/*
 * Keeps a value in its range and shows it by moving the anchors of Fill and Knob. MoveTo turns a
 * pointer position into a place from 0 to 1 along the track and then into a value, which SetValue
 * stores, shows and reports. Show goes the other way, from value to place, and both mirror the
 * place for reversed directions.
 */
#include "Engine/Interface/Slider.h"

#include <algorithm>
#include <cmath>

#include "Engine/Interface/ScreenPoints.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {
const RegisterComponent<Slider> registeredSlider;
}

void Slider::SetValue(float value) {
    const float previous = _value;
    SetValueWithoutNotify(value);
    // Compared after clamping and rounding, so a drag within one whole step raises no event.
    if (_value != previous) OnValueChanged.Invoke(_value);
}

void Slider::SetValueWithoutNotify(float value) {
    // std::clamp needs its limits in order; a MaxValue below MinValue leaves just MinValue.
    const float within = std::clamp(value, MinValue, std::max(MinValue, MaxValue));
    _value = WholeNumbers ? std::round(within) : within;
    Show();
}

float Slider::NormalizedValue() const {
    return MaxValue > MinValue ? Clamp01((_value - MinValue) / (MaxValue - MinValue)) : 0;
}

void Slider::Show() const {
    const float place = IsReversed() ? 1 - NormalizedValue() : NormalizedValue();
    if (Fill) {
        // At a quarter, the fill spans 0 to 0.25, or 0.75 to 1 when reversed.
        Vector2 min = Vector2::Zero, max = Vector2::One;
        (IsVertical() ? (IsReversed() ? min.y : max.y) : (IsReversed() ? min.x : max.x)) = place;
        Fill->SetAnchorMin(min);
        Fill->SetAnchorMax(max);
    }
    if (Knob) {
        Vector2 min = Knob->AnchorMin(), max = Knob->AnchorMax();
        (IsVertical() ? min.y : min.x) = (IsVertical() ? max.y : max.x) = place;
        Knob->SetAnchorMin(min);
        Knob->SetAnchorMax(max);
    }
}

void Slider::MoveTo(const PointerEventData& data) {
    // The knob's anchors refer to its parent, so that is the track to measure.
    const auto* area = Knob ? dynamic_cast<RectTransform*>(Knob->Parent()) : nullptr;
    const RectTransform& track = area ? *area : Owner().GetRectTransform();
    const Rect rect = track.GetRect();
    // Held 4 right of its middle, with the finger at 54 of 100, the knob goes to 50.
    const Vector2 point = ScreenToLocalPoint(track, data.PressCamera(), data.Position) - _grip - rect.Min();
    const float length = IsVertical() ? rect.height : rect.width;
    const float place = length > 0 ? Clamp01((IsVertical() ? point.y : point.x) / length) : 0;
    SetValue(Lerp(MinValue, MaxValue, IsReversed() ? 1 - place : place));
}

void Slider::OnPointerDown(PointerEventData& data) {
    Selectable::OnPointerDown(data);
    if (!IsInteractable()) return;
    _grip = {};
    if (Knob) {
        const Vector2 onKnob = ScreenToLocalPoint(*Knob, data.PressCamera(), data.Position);
        // Held somewhere else than in its middle, the knob must not jump.
        if (Knob->GetRect().Contains(onKnob)) _grip = onKnob - Knob->GetRect().Center();
    }
    // A knob held off its middle waits for a drag; a press elsewhere brings it to the finger at
    // once.
    if (_grip == Vector2::Zero) MoveTo(data);
}

void Slider::OnDrag(PointerEventData& data) {
    if (IsInteractable()) MoveTo(data);
}

void Slider::OnEnable() {
    Selectable::OnEnable();
    Show();
}

void Slider::Describe(ComponentRecord<Slider>& record) {
    using Self = Slider;
    record.Extends<Selectable>();
    record.Fields<&Self::MinValue, &Self::MaxValue>();
    // Tied to the field and not to SetValue, so OnEnable has to call Show.
    record.Field("Value", &Self::_value);
    record.Fields<&Self::WholeNumbers, &Self::Direction, &Self::Fill, &Self::Knob, &Self::OnValueChanged>();
}

}
