#pragma once

#include "Engine/Interface/Selectable.h"
#include "Engine/Interface/ValueEvent.h"

namespace Nimb::Engine {

enum class SliderDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom };

// Chooses a number by the place of its handle.
class Slider : public Selectable, public IInitializePotentialDragHandler, public IDragHandler {
public:
    float MinValue = 0;
    float MaxValue = 1;
    bool WholeNumbers = false;
    SliderDirection Direction = SliderDirection::LeftToRight;
    // Both move by their anchors within their parents.
    Handle<RectTransform> Fill;
    Handle<RectTransform> Knob;
    ValueEvent<float> OnValueChanged;

    float Value() const { return _value; }
    void SetValue(float value);
    void SetValueWithoutNotify(float value);
    // From 0 to 1.
    float NormalizedValue() const;

    void OnPointerDown(PointerEventData& data) override;
    void OnInitializePotentialDrag(PointerEventData& data) override { data.UseDragThreshold = false; }
    void OnDrag(PointerEventData& data) override;
    void OnEnable() override;
    static void Describe(ComponentRecord<Slider>& record);

private:
    bool IsVertical() const { return Direction >= SliderDirection::BottomToTop; }
    bool IsReversed() const {
        return Direction == SliderDirection::RightToLeft || Direction == SliderDirection::TopToBottom;
    }
    void MoveTo(const PointerEventData& data);
    void Show() const;

    float _value = 0;
    // From the middle of the knob to the finger that holds it.
    Vector2 _grip;
};

}
