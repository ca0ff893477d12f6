/*
 * Fits grids to the space they have, in three independent ways. One computes the cell size from a
 * fixed number of columns and rows, one computes the number of columns or rows from the item size,
 * and one places children of differing sizes in columns. The first works only when SetGrid is
 * called, the second at start and on each change of its rectangle, and the third as part of the
 * layout pass.
 */
#include "Framework/Looks/Layouts/Grids.h"

#include <algorithm>
#include <cmath>

#include "Engine/Interface/LayoutStamp.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Framework {

namespace {

const RegisterComponent<DynamicGridLayoutGroup> registeredDynamicGridLayoutGroup;
const RegisterComponent<DynamicLoopGridResizer> registeredDynamicLoopGridResizer;
const RegisterComponent<FlexibleGridHorizontalLayoutGroup> registeredFlexibleGridHorizontalLayoutGroup;

// Takes the gaps between the cells and the padding on both sides off the room, and divides the
// rest. With room 330, spacing 10, padding 5 and 3 cells, (330 - 30) / 3 gives 100. The count must
// not be zero.
float ShareOf(float room, int spacing, int padding, int count) {
    return (room - static_cast<float>(spacing * (count - 1) + 2 * padding)) / static_cast<float>(count);
}

}

void DynamicGridLayoutGroup::SetGrid() {
    GridLayoutGroup& grid = *GetComponent<GridLayoutGroup>();
    grid.Padding = {_padding.x, _padding.x, _padding.y, _padding.y};
    grid.Spacing = {static_cast<float>(_spacing.x), static_cast<float>(_spacing.y)};
    // The parent's size is read at this moment, so a later change of it needs another call.
    const Vector2 room = parent->Size();
    grid.CellSize = {ShareOf(room.x, _spacing.x, _padding.x, _columCount),
                     ShareOf(room.y, _spacing.y, _padding.y, _rowCount)};
}

void DynamicGridLayoutGroup::Describe(ComponentRecord<DynamicGridLayoutGroup>& record) {
    using Self = DynamicGridLayoutGroup;
    record.Requires<GridLayoutGroup>();
    record.Fields<&Self::parent, &Self::_padding, &Self::_spacing, &Self::_columCount, &Self::_rowCount>();
    record.Operations<&Self::SetGrid>();
}

void DynamicLoopGridResizer::OnStart() {
    _gridView = GetComponent<GridView>();
    _scrollRect = GetComponent<ScrollRect>();
    // Kept before the first layout, because Align overwrites the padding of the grid view and
    // later counts must not depend on its results.
    const Padding& padding = _gridView->Padding;
    _originalPadding = {static_cast<float>(padding.Sum(Axis::Horizontal)),
                        static_cast<float>(padding.Sum(Axis::Vertical))};
    UpdateLayout();
}

void DynamicLoopGridResizer::OnRectangleChanged() {
    // The rectangle may change before OnStart has found the grid view.
    if (_gridView) UpdateLayout();
}

void DynamicLoopGridResizer::UpdateLayout() {
    if (_gridFixedType != GridFixedKind::ColumnCount && _gridFixedType != GridFixedKind::RowCount) {
        throw ArgumentOutOfRangeException("_gridFixedType");
    }
    _gridView->RefreshItemSize();
    const Vector2 item = _gridView->ItemSize(), gap = _gridView->ItemPadding;
    const Vector2 view = _scrollRect->ViewportRectangle().Size();
    // A row of n items has only n - 1 gaps, so one gap is added to the room. With a view of 324,
    // items of 100, gaps of 10 and no padding, 334 / 110 gives 3 items, where 324 / 110 would give
    // 2. The 4 left over become 2 on each side.
    const Vector2 room = gap + view - _originalPadding;
    const Vector2 count{std::floor(room.x / (item.x + gap.x)), std::floor(room.y / (item.y + gap.y))};
    if (_alignCenter) Align(view - (item * count + gap * (count - Vector2::One)));
    const float fixed = _gridFixedType == GridFixedKind::ColumnCount ? count.x : count.y;
    // At least one column or row remains, even if the view is smaller than an item.
    _gridView->SetFixedCount(std::max(static_cast<int>(fixed), 1));
    // The padding alone may have changed.
    _gridView->RefreshAllShownItems();
}

void DynamicLoopGridResizer::Align(Vector2 rest) {
    Padding& padding = _gridView->Padding;
    // Only the axis with the fixed count is centred; the padding along the other one stays as it
    // is.
    if (_gridFixedType == GridFixedKind::ColumnCount) {
        padding.Left = padding.Right = static_cast<int>(rest.x / 2);
    } else {
        padding.Top = padding.Bottom = static_cast<int>(rest.y / 2);
    }
}

void DynamicLoopGridResizer::Describe(ComponentRecord<DynamicLoopGridResizer>& record) {
    using Self = DynamicLoopGridResizer;
    record.Requires<GridView>();
    record.Requires<ScrollRect>();
    record.Fields<&Self::_gridFixedType, &Self::_alignCenter>();
}

void FlexibleGridHorizontalLayoutGroup::CalculateLayoutInput(Axis axis) {
    // All the work is done in the call for the vertical axis, and SetLayout does nothing.
    if (axis != Axis::Vertical) return;
    const RectTransform* previous = nullptr;
    for (RectTransform* child : Children()) {
        constexpr Vector2 upperLeft{0, 1};
        // With pivot and anchors in the upper left corner, an anchored position is the child's own
        // upper left corner, and y falls below zero on the way down. PlaceAfter counts on this.
        child->SetPivot(upperLeft);
        child->SetAnchorMin(upperLeft);
        child->SetAnchorMax(upperLeft);
        // With another alignment the children stay where they are, and only the width below is
        // adapted.
        if (ChildAlignment == Alignment::UpperLeft) child->SetAnchoredPosition(PlaceAfter(previous, *child));
        previous = child;
    }
    if (!previous) return;
    const float width = previous->AnchoredPosition().x + previous->Size().x + static_cast<float>(Padding.Right);
    Rectangle().SetSize({width, Rectangle().Size().y});
}

// Puts the child below the previous one, or at the top of a new column if it would not fit.
// Without padding, at height 100, spacing 10 and children 40 high, the first two start at 0 and
// -50. The third would end at -140, so it opens the next column.
Vector2 FlexibleGridHorizontalLayoutGroup::PlaceAfter(const RectTransform* previous, const RectTransform& child) const {
    const auto top = static_cast<float>(-Padding.Top);
    if (!previous) return {static_cast<float>(Padding.Left), top};
    const Vector2 place = previous->AnchoredPosition();
    const float below = place.y - previous->Size().y - _spacing.y;
    const float end = -Rectangle().Size().y - static_cast<float>(Padding.Bottom);
    if (below - child.Size().y >= end) return {place.x, below};
    return {place.x + previous->Size().x + _spacing.x, top};
}

std::size_t FlexibleGridHorizontalLayoutGroup::LayoutStamp() const {
    // The spacing is part of the stamp, since a change of it moves the children.
    return Stamp(LayoutGroup::LayoutStamp(), _spacing.x, _spacing.y);
}

void FlexibleGridHorizontalLayoutGroup::Describe(ComponentRecord<FlexibleGridHorizontalLayoutGroup>& record) {
    record.Extends<LayoutGroup>();
    record.Fields<&FlexibleGridHorizontalLayoutGroup::_spacing>();
}

}
