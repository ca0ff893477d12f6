/*
 * Holds what the layout groups share: choosing the children that take part, noticing changes,
 * finding where content begins and placing a child. Each placement deals with one axis and keeps
 * the child's size and position on the other.
 */
#include "Engine/Interface/LayoutGroup.h"

#include "Engine/Interface/LayoutElement.h"
#include "Engine/Interface/LayoutStamp.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

void Padding::Describe(Record<Padding>& record) {
    using Self = Padding;
    record.Fields<&Self::Left, &Self::Right, &Self::Top, &Self::Bottom>();
}

// Keeps the order of the transforms. A disabled LayoutElement cannot take its object out of the
// layout.
std::vector<RectTransform*> LayoutGroup::Children() const {
    std::vector<RectTransform*> children;
    const Transform& own = GetTransform();
    for (int i = 0; i < own.ChildCount(); ++i) {
        auto* child = dynamic_cast<RectTransform*>(&own.GetChild(i));
        if (!child || !child->Owner().IsActiveSelf()) continue;
        const auto* element = child->GetComponent<LayoutElement>();
        if (!element || !element->IsEnabled() || !element->IsIgnored()) children.push_back(child);
    }
    return children;
}

std::size_t LayoutGroup::LayoutStamp() const {
    const Vector2 size = Rectangle().Size();
    std::size_t stamp = Stamp(Padding.Left, Padding.Right, Padding.Top, Padding.Bottom,
                              static_cast<int>(ChildAlignment), size.x, size.y);
    // Chaining the children's addresses makes the stamp depend on which children there are and on
    // their order.
    for (const RectTransform* child : Children()) stamp = Stamp(stamp, child);
    return stamp;
}

// With a width of 200 and a padding of 10 left and 30 right, 160 remain. Content of 100 at a
// fraction of 0.5 begins at 10 + 60 * 0.5 = 40. Content larger than the room makes the difference
// negative and may begin before the padding.
float LayoutGroup::StartFor(Axis axis, float contentSize) const {
    const float room = Along(Rectangle().Size(), axis) - static_cast<float>(Padding.Sum(axis));
    return static_cast<float>(Padding.Start(axis)) +
           (room - contentSize) * Along(AlignmentFraction(ChildAlignment), axis);
}

void LayoutGroup::PlaceChild(RectTransform& child, Axis axis, float position) {
    PlaceChild(child, axis, position, Along(child.Size(), axis));
}

void LayoutGroup::PlaceChild(RectTransform& child, Axis axis, float position, float size) {
    // Read before the anchors change, since the size can depend on them.
    const Vector2 oldSize = child.Size();
    const Vector2 oldPosition = child.AnchoredPosition();
    const bool isHorizontal = axis == Axis::Horizontal;
    // Held at the upper left corner, places are the same whatever the size of the group.
    constexpr Vector2 corner{0, 1};
    const bool wasHeld = child.AnchorMin() == corner && child.AnchorMax() == corner;
    if (!wasHeld) {
        child.SetAnchorMin(corner);
        child.SetAnchorMax(corner);
    }
    const Vector2 newSize = isHorizontal ? Vector2{size, oldSize.y} : Vector2{oldSize.x, size};
    if (!(child.SizeDelta() == newSize)) child.SetSizeDelta(newSize);
    const Vector2 pivot = child.Pivot();
    // Positions count down from the top, while anchored ones count up, hence the minus. At
    // position 10 with size 40 and a pivot of 0.5, x becomes 30 and y becomes -30.
    const Vector2 place = isHorizontal ? Vector2{position + size * pivot.x, oldPosition.y}
                                       : Vector2{oldPosition.x, -position - size * (1 - pivot.y)};
    if (!(place == child.AnchoredPosition())) child.SetAnchoredPosition(place);
}

void LayoutGroup::Describe(ComponentRecord<LayoutGroup>& record) {
    using Self = LayoutGroup;
    record.Requires<RectTransform>();
    record.Fields<&Self::Padding, &Self::ChildAlignment>();
}

}
