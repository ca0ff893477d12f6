/*
 * Lists the fields that both layout components keep in their records, and lets a fitter resize its
 * own object, one axis at a time.
 */
#include "Engine/Interface/LayoutElement.h"

#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {
const RegisterComponent<LayoutElement> registeredLayoutElement;
const RegisterComponent<ContentSizeFitter> registeredContentSizeFitter;
}

void LayoutElement::Describe(ComponentRecord<LayoutElement>& record) {
    using Self = LayoutElement;
    record.Requires<RectTransform>();
    record.Fields<&Self::IgnoreLayout, &Self::MinWidth, &Self::MinHeight, &Self::PreferredWidth, &Self::PreferredHeight,
                  &Self::FlexibleWidth, &Self::FlexibleHeight, &Self::Priority>();
}

// Reads what the object's elements ask for, so their input for this axis must have been calculated
// before.
void ContentSizeFitter::SetLayout(Axis axis) {
    const SizeFit fit = axis == Axis::Horizontal ? HorizontalFit : VerticalFit;
    if (fit == SizeFit::Unconstrained) return;
    RectTransform& rectangle = Owner().GetRectTransform();
    const float size = fit == SizeFit::MinSize ? MinSizeOf(rectangle, axis) : PreferredSizeOf(rectangle, axis);
    const Vector2 old = rectangle.Size();
    // The other axis keeps its size: 40 by 20 with a wish of 55 across becomes 55 by 20.
    const Vector2 fitted = axis == Axis::Horizontal ? Vector2{size, old.y} : Vector2{old.x, size};
    // A size that already fits is not set again.
    if (!(fitted == old)) rectangle.SetSize(fitted);
}

void ContentSizeFitter::Describe(ComponentRecord<ContentSizeFitter>& record) {
    using Self = ContentSizeFitter;
    record.Requires<RectTransform>();
    record.Fields<&Self::HorizontalFit, &Self::VerticalFit>();
}

}
