/*
 * Arranges the children of an object in a row or column along _direction and fits each of them
 * across it. CalculateLayoutInput first gathers what the children wish for: sums along the
 * direction, the largest wish across it. SetLayout then divides the real size by those totals, so
 * the input of an axis must be there before its layout is set. Both passes ask WishOf, so that
 * they agree on what a child wants.
 */
#include <algorithm>

#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/LayoutStamp.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {
const RegisterComponent<HorizontalLayoutGroup> registeredHorizontalLayoutGroup;
const RegisterComponent<VerticalLayoutGroup> registeredVerticalLayoutGroup;
}

// A size that the group does not control is fixed: minimum and preferred size are both the present
// one, and nothing is flexible.
LinearLayoutGroup::Wish LinearLayoutGroup::WishOf(const RectTransform& child, Axis axis) const {
    Wish wish{};
    if (Controls(axis)) {
        wish = {MinSizeOf(child, axis), PreferredSizeOf(child, axis), FlexibleSizeOf(child, axis)};
    } else {
        wish.min = wish.preferred = Along(child.Size(), axis);
    }
    if (Expands(axis)) wish.flexible = std::max(wish.flexible, 1.0f);
    return wish;
}

void LinearLayoutGroup::CalculateLayoutInput(Axis axis) {
    const std::vector<RectTransform*> children = Children();
    Wish total{};
    for (const RectTransform* child : children) {
        const Wish wish = WishOf(*child, axis);
        if (axis == _direction) {
            total = {total.min + wish.min, total.preferred + wish.preferred, total.flexible + wish.flexible};
        } else {
            total = {std::max(total.min, wish.min), std::max(total.preferred, wish.preferred),
                     std::max(total.flexible, wish.flexible)};
        }
    }
    float extra = static_cast<float>(Padding.Sum(axis));
    // Without the check for children, size() - 1 would wrap round to a huge number.
    if (axis == _direction && !children.empty()) extra += Spacing * static_cast<float>(children.size() - 1);
    SetInput(axis, total.min + extra, total.preferred + extra, total.flexible);
}

void LinearLayoutGroup::SetLayout(Axis axis) { axis == _direction ? SetAlong(axis) : SetAcross(axis); }

// A child that keeps its own size is moved within the slot instead: 60 wide in a slot of 100, at a
// fraction of 0.5, it begins 20 after the start.
void LinearLayoutGroup::PlaceInSlot(RectTransform& child, Axis axis, float start, float size) const {
    if (Controls(axis)) return PlaceChild(child, axis, start, size);
    const float rest = size - Along(child.Size(), axis);
    PlaceChild(child, axis, start + rest * Along(AlignmentFraction(ChildAlignment), axis));
}

void LinearLayoutGroup::SetAlong(Axis axis) {
    const float size = Along(Rectangle().Size(), axis);
    const float min = MinSize(axis), preferred = PreferredSize(axis), flexible = FlexibleSize(axis);
    const float surplus = size - preferred;
    // What is left goes out by flexible size: 100 left for a total of 2 gives 50 for each unit.
    const float share = surplus > 0 && flexible > 0 ? surplus / flexible : 0;
    // Too little room is taken from all alike, down to what they need.
    const float weight = preferred > min ? Clamp01((size - min) / (preferred - min)) : 1;
    float position = static_cast<float>(Padding.Start(axis));
    // When nobody takes the surplus, the children are aligned together as one block, whose length
    // is the preferred size without the padding.
    if (surplus > 0 && flexible == 0) position = StartFor(axis, preferred - static_cast<float>(Padding.Sum(axis)));
    for (RectTransform* child : Children()) {
        const Wish wish = WishOf(*child, axis);
        const float slot = Lerp(wish.min, wish.preferred, weight) + wish.flexible * share;
        PlaceInSlot(*child, axis, position, slot);
        position += slot + Spacing;
    }
}

void LinearLayoutGroup::SetAcross(Axis axis) {
    const float room = Along(Rectangle().Size(), axis) - static_cast<float>(Padding.Sum(axis));
    for (RectTransform* child : Children()) {
        const Wish wish = WishOf(*child, axis);
        const float largest = wish.flexible > 0 ? std::max(room, wish.preferred) : wish.preferred;
        // The inner maximum keeps the upper bound from falling below the lower one, which
        // std::clamp does not allow. With a minimum of 20 and a preferred size of 60, a room of
        // 100 gives 60, or 100 when flexible; a room of 10 gives 20.
        const float size = std::clamp(room, wish.min, std::max(wish.min, largest));
        PlaceInSlot(*child, axis, StartFor(axis, size), size);
    }
}

// Sizes that the group does not control feed into WishOf, so they must count as a reason for a new
// layout.
std::size_t LinearLayoutGroup::LayoutStamp() const {
    std::size_t stamp =
        Stamp(LayoutGroup::LayoutStamp(), Spacing, ControlWidth, ControlHeight, ExpandWidth, ExpandHeight);
    if (ControlWidth && ControlHeight) return stamp;
    for (const RectTransform* child : Children()) {
        const Vector2 size = child->Size();
        // A controlled size is stamped as 0, since the group sets it itself and would otherwise
        // answer its own work with another layout.
        stamp = Stamp(stamp, ControlWidth ? 0 : size.x, ControlHeight ? 0 : size.y);
    }
    return stamp;
}

void LinearLayoutGroup::Describe(ComponentRecord<LinearLayoutGroup>& record) {
    using Self = LinearLayoutGroup;
    record.Extends<LayoutGroup>();
    record.Fields<&Self::Spacing, &Self::ControlWidth, &Self::ControlHeight, &Self::ExpandWidth, &Self::ExpandHeight>();
}

}
