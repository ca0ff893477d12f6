#include "Engine/Interface/LayoutElement.h"

#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {
const RegisterComponent<LayoutElement> registeredLayoutElement;
const RegisterComponent<ContentSizeFitter> registeredContentSizeFitter;
}

void LayoutElement::Describe(ComponentRecord<LayoutElement>& record) {
    record.Requires<RectTransform>();
    record.Field("IgnoreLayout", &LayoutElement::IgnoreLayout);
    record.Field("MinWidth", &LayoutElement::MinWidth);
    record.Field("MinHeight", &LayoutElement::MinHeight);
    record.Field("PreferredWidth", &LayoutElement::PreferredWidth);
    record.Field("PreferredHeight", &LayoutElement::PreferredHeight);
    record.Field("FlexibleWidth", &LayoutElement::FlexibleWidth);
    record.Field("FlexibleHeight", &LayoutElement::FlexibleHeight);
    record.Field("Priority", &LayoutElement::Priority);
}

void ContentSizeFitter::SetLayout(Axis axis) {
    const SizeFit fit = axis == Axis::Horizontal ? HorizontalFit : VerticalFit;
    if (fit == SizeFit::Unconstrained) return;
    RectTransform& rectangle = Owner().GetRectTransform();
    const float size = fit == SizeFit::MinSize ? MinSizeOf(rectangle, axis) : PreferredSizeOf(rectangle, axis);
    const Vector2 old = rectangle.Size();
    const Vector2 fitted = axis == Axis::Horizontal ? Vector2{size, old.y} : Vector2{old.x, size};
    if (!(fitted == old)) rectangle.SetSize(fitted);
}

void ContentSizeFitter::Describe(ComponentRecord<ContentSizeFitter>& record) {
    record.Requires<RectTransform>();
    record.Field("HorizontalFit", &ContentSizeFitter::HorizontalFit);
    record.Field("VerticalFit", &ContentSizeFitter::VerticalFit);
}

}
