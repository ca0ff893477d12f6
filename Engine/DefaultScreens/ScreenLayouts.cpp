/*
 * Measures and places the parts of default screens. The layout groups and FittingBox work on one
 * axis per call, and the height of EvenRows is reckoned from its present width, so the horizontal
 * pass has to come before the vertical one. ScreenFrame and FittingColumns stand outside these
 * passes and fit themselves when their rectangle changes. The small height components place
 * nothing; they only answer how high their object wants to be.
 */
#include "Engine/DefaultScreens/ScreenLayouts.h"

#include <algorithm>
#include <cmath>

#include "Engine/Interface/Graphic.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {

// Constructing these constants does the registering; nothing below refers to them by name.
const RegisterComponent<ScreenFrame> registeredScreenFrame;
const RegisterComponent<ScreenColumns> registeredScreenColumns;
const RegisterComponent<EvenRows> registeredEvenRows;
const RegisterComponent<FittingBox> registeredFittingBox;
const RegisterComponent<ContentHeight> registeredContentHeight;
const RegisterComponent<FirmHeight> registeredFirmHeight;
const RegisterComponent<ListHeight> registeredListHeight;
const RegisterComponent<Companion> registeredCompanion;
const RegisterComponent<FoldingElement> registeredFoldingElement;
const RegisterComponent<FittingColumns> registeredFittingColumns;

// Zero for an object without a parent and for one whose parent has no rectangle.
Vector2 ParentSize(const Component& component) {
    const auto* parent = dynamic_cast<const RectTransform*>(component.GetTransform().Parent());
    return parent ? parent->Size() : Vector2::Zero;
}

// Groups are nothing to look at by themselves.
bool HasContent(const Transform& part) {
    // A graphic counts even if it has no children. An object with neither graphic nor children
    // counts as content too, unless it is a layout group, which would be an empty one. Whether the
    // part itself is active is left to the caller; only its children are asked.
    if (part.GetComponent<Graphic>()) return true;
    if (part.ChildCount() == 0) return !part.GetComponent<LayoutGroup>();
    for (int i = 0; i < part.ChildCount(); ++i) {
        if (part.GetChild(i).Owner().IsActiveSelf() && HasContent(part.GetChild(i))) return true;
    }
    return false;
}

}

void ScreenFrame::Fit() {
    const Vector2 room = ParentSize(*this);
    // Without this an upright test on an unsized parent would lead to a scale of 0 and a division
    // by it.
    if (room.x <= 0 || room.y <= 0) return;
    const float scale = IsUpright(room) ? room.x / UprightWidth : 1;
    RectTransform& rectangle = Owner().GetRectTransform();
    // Dividing by the scale makes the scaled rectangle cover the parent again. In a parent of 540
    // by 960 the scale is 0.5 and the size 1080 by 1920, which is drawn as 540 by 960.
    const Vector2 size = room / scale;
    // Every change brings us here again.
    if (rectangle.Size() == size && rectangle.LocalScale().x == scale) return;
    rectangle.SetLocalScale({scale, scale, 1});
    rectangle.SetSize(size);
}

void ScreenFrame::Describe(ComponentRecord<ScreenFrame>& record) { record.Requires<RectTransform>(); }

// Nothing is remembered here: the tree below is searched at each call, so the answer follows what
// is shown at that moment.
bool FoldingElement::IsIgnored() const { return IgnoreLayout || !HasContent(GetTransform()); }

// One that has nothing to show now leaves its room to the others.
std::vector<RectTransform*> ScreenColumns::FilledChildren() const {
    // Only the direct children of each column are looked at. A column without any counts as empty,
    // even if it draws something itself.
    std::vector<RectTransform*> children = Children();
    const auto isEmpty = [](const RectTransform* child) {
        for (int i = 0; i < child->ChildCount(); ++i) {
            if (child->GetChild(i).Owner().IsActiveSelf()) return false;
        }
        return true;
    };
    std::erase_if(children, isEmpty);
    return children;
}

void ScreenColumns::SetLayout(Axis axis) {
    const std::vector<RectTransform*> children = FilledChildren();
    if (children.empty()) return;
    const float room = Along(Rectangle().Size(), axis) - static_cast<float>(Padding.Sum(axis));
    const bool isUpright = ScreenFrame::IsUpright(Rectangle().Size());
    const float start = static_cast<float>(Padding.Start(axis));
    // True for a lone child, and on the axis across the row or column: horizontal when upright,
    // vertical otherwise. There each child gets the whole room, and only the other axis is shared
    // out below.
    if (children.size() == 1 || isUpright == (axis == Axis::Horizontal)) {
        if (children.size() == 1) return PlaceSingle(*children[0], axis, room);
        for (RectTransform* child : children) PlaceChild(*child, axis, start, room);
        return;
    }
    float shares = 0;
    // The lower bound of 0.1 gives a child without a flexible size a narrow strip and keeps the
    // sum above zero. With a room of 1000, a spacing of 20 and flexible sizes of 1 and 3, the unit
    // is 980 / 4 = 245, so the children get 245 and 735.
    for (const RectTransform* child : children) shares += std::max(FlexibleSizeOf(*child, axis), 0.1f);
    const float unit = (room - Spacing * static_cast<float>(children.size() - 1)) / shares;
    float position = start;
    for (RectTransform* child : children) {
        const float size = unit * std::max(FlexibleSizeOf(*child, axis), 0.1f);
        PlaceChild(*child, axis, position, size);
        position += size + Spacing;
    }
}

void ScreenColumns::PlaceSingle(RectTransform& child, Axis axis, float room) const {
    const float start = static_cast<float>(Padding.Start(axis));
    if (axis == Axis::Vertical) {
        return PlaceChild(child, axis, start, FitsSingleHeight ? std::min(room, PreferredSizeOf(child, axis)) : room);
    }
    // A room of 1600 gives a child of small minimum 1200, with 200 free at each side. A larger
    // minimum widens it, but never beyond the room.
    const float width = std::min(room, std::max(LargestSingleWidth, MinSizeOf(child, axis)));
    PlaceChild(child, axis, start + (room - width) / 2, width);
}

void ScreenColumns::Describe(ComponentRecord<ScreenColumns>& record) {
    using Self = ScreenColumns;
    record.Extends<LayoutGroup>();
    record.Fields<&Self::Spacing, &Self::LargestSingleWidth, &Self::FitsSingleHeight>();
}

EvenRows::Rows EvenRows::RowsFor(int childCount) const {
    const float room = Rectangle().Size().x - static_cast<float>(Padding.Sum(Axis::Horizontal));
    // The last column needs no spacing after it, so one spacing is added to the room before
    // dividing. With a room of 1000, a spacing of 20 and the smallest width of 240, that is 1020 /
    // 260, so 3 fit.
    const int most = std::max(1, static_cast<int>((room + Spacing) / (SmallestWidth + Spacing)));
    const int rowCount = std::max(1, (childCount + most - 1) / most);
    // Spreads the children over the rows they need anyway: 4 children with room for 3 in a row
    // become 2 and 2, not 3 and 1. The lower bounds of 1 keep the divisions valid for no children
    // as well.
    const int perRow = std::max(1, (childCount + rowCount - 1) / rowCount);
    return {perRow, std::min(LargestWidth, (room + Spacing) / static_cast<float>(perRow) - Spacing)};
}

void EvenRows::CalculateLayoutInput(Axis axis) {
    const std::vector<RectTransform*> children = Children();
    const int count = static_cast<int>(children.size());
    const float padding = static_cast<float>(Padding.Sum(axis));
    if (count == 0) return SetInput(axis, padding, padding, 0);
    float largest = 0;
    for (const RectTransform* child : children) largest = std::max(largest, PreferredSizeOf(*child, axis));
    if (axis == Axis::Horizontal) {
        // SmallestWidth must not exceed LargestWidth, which std::clamp requires.
        const float wished = std::clamp(largest, SmallestWidth, LargestWidth);
        const float all = (wished + Spacing) * static_cast<float>(count) - Spacing;
        // At least one column, at best all children in a single row.
        return SetInput(axis, std::min(SmallestWidth, all) + padding, all + padding, 0);
    }
    // Reads the width that the rectangle has now, as a narrower one makes more rows and so a
    // greater height.
    const int perRow = RowsFor(count).PerRow;
    const float rowCount = static_cast<float>((count + perRow - 1) / perRow);
    const float height = (largest + Spacing) * rowCount - Spacing + padding;
    SetInput(axis, height, height, 0);
}

void EvenRows::SetLayout(Axis axis) {
    const std::vector<RectTransform*> children = Children();
    const int count = static_cast<int>(children.size());
    const auto [perRow, width] = RowsFor(count);
    const float across = AlignmentFraction(ChildAlignment).x;
    const float room = Rectangle().Size().x - static_cast<float>(Padding.Sum(Axis::Horizontal));
    float height = 0;
    for (const RectTransform* child : children) height = std::max(height, PreferredSizeOf(*child, Axis::Vertical));
    for (int i = 0; i < count; ++i) {
        RectTransform& child = *children[static_cast<std::size_t>(i)];
        if (axis == Axis::Vertical) {
            const float row = static_cast<float>(i / perRow);
            PlaceChild(child, axis, static_cast<float>(Padding.Top) + row * (height + Spacing), height);
            continue;
        }
        // The last row may be shorter, and is aligned by its own width. With 5 children and 3 per
        // row, the child at index 4 finds 5 - 3 = 2 in its row.
        const int inThisRow = std::min(perRow, count - i / perRow * perRow);
        const float rowWidth = (width + Spacing) * static_cast<float>(inThisRow) - Spacing;
        const float start = static_cast<float>(Padding.Left) + (room - rowWidth) * across;
        PlaceChild(child, axis, start + (width + Spacing) * static_cast<float>(i % perRow), width);
    }
}

void EvenRows::Describe(ComponentRecord<EvenRows>& record) {
    using Self = EvenRows;
    record.Extends<LayoutGroup>();
    record.Fields<&Self::Spacing, &Self::SmallestWidth, &Self::LargestWidth>();
}

void FittingBox::SetLayout(Axis axis) {
    RectTransform& rectangle = Owner().GetRectTransform();
    // The margin is kept at both sides, hence twice.
    const Vector2 room = ParentSize(*this) - Vector2::One * Margin * 2;
    Vector2 size = rectangle.Size();
    if (axis == Axis::Horizontal) {
        size.x = std::min(Width > 0 ? Width : PreferredSizeOf(rectangle, axis), room.x);
    } else {
        size.y = std::min(PreferredSizeOf(rectangle, axis), room.y);
    }
    if (!(size == rectangle.Size())) rectangle.SetSize(size);
}

void FittingBox::Describe(ComponentRecord<FittingBox>& record) {
    using Self = FittingBox;
    record.Requires<RectTransform>();
    record.Fields<&Self::Width, &Self::Margin>();
}

// -1 means that there is nothing to ask for, as on the horizontal axis or without content.
float ContentHeight::PreferredSize(Axis axis) const {
    const auto* scroll = GetComponent<ScrollRect>();
    return axis == Axis::Vertical && scroll && scroll->Content ? PreferredSizeOf(*scroll->Content, axis) : -1;
}

void ContentHeight::Describe(ComponentRecord<ContentHeight>& record) { record.Requires<RectTransform>(); }

// Hands the preferred height of the group on as the minimum, below which a layout should not press
// it.
float FirmHeight::MinSize(Axis axis) const {
    const auto* group = GetComponent<LayoutGroup>();
    return axis == Axis::Vertical && group ? group->PreferredSize(axis) : -1;
}

void FirmHeight::Describe(ComponentRecord<FirmHeight>& record) { record.Requires<RectTransform>(); }

void ListHeight::OnLateUpdate() {
    const auto* scroll = GetComponent<ScrollRect>();
    // The last height is the lower bound, so content of 300 and then 120 leaves 300, and 900 gives
    // 640. As the result never exceeds Largest, the bounds stay in order.
    if (scroll && scroll->Content) _height = std::clamp(scroll->Content->Size().y, _height, Largest);
}

void ListHeight::Describe(ComponentRecord<ListHeight>& record) { record.Requires<RectTransform>(); }

void Companion::Describe(ComponentRecord<Companion>& record) { record.Fields<&Companion::Other>(); }

void FittingColumns::Fit() {
    auto* grid = GetComponent<GridView>();
    if (!grid || !IsActiveAndEnabled() || grid->ItemTemplates.empty()) return;
    RectTransform& cell = grid->ItemTemplates[0].Original->GetRectTransform();
    // Taken only once, because the template itself is widened below. Read again, the widened size
    // would pass for the smallest, and columns would be lost.
    if (_smallestWidth == 0) _smallestWidth = cell.Size().x;
    const float room = grid->Viewport().Size().x - static_cast<float>(grid->Padding.Sum(Axis::Horizontal));
    const float gap = grid->ItemPadding.x;
    const int count = std::max(1, static_cast<int>((room + gap) / (_smallestWidth + gap)));
    // With a room of 1000, a gap of 10 and a smallest width of 200, 4 columns fit, and 242.5 is
    // rounded down to 242 so that they do not overfill the row. A room narrower than one cell
    // still gets a cell of the smallest width.
    const float width = std::max(_smallestWidth, std::floor((room + gap) / static_cast<float>(count) - gap));
    // Spares the grid a refresh when a change of the rectangle alters neither columns nor width.
    if (count == grid->FixedCount() && width == grid->ItemSize().x) return;
    cell.SetSizeDelta({width, cell.SizeDelta().y});
    grid->RefreshItemSize();
    grid->SetFixedCount(count);
    grid->RefreshAllShownItems();
}

void FittingColumns::Describe(ComponentRecord<FittingColumns>& record) { record.Requires<RectTransform>(); }

}
