/*
 * Lays children out in equal cells, row after row. For each axis, CalculateLayoutInput reports the
 * size that the cells need and SetLayout places the children; both get their columns from
 * ColumnCount, so size and places agree.
 */
#include <algorithm>
#include <cmath>

#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/LayoutStamp.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<GridLayoutGroup> registeredGridLayoutGroup;

// Rounds up: 7 children in 3 columns need (7 + 2) / 3 = 3 rows.
int DivideUp(int count, int by) { return (count + by - 1) / by; }

}

// Gives at least 1, which the divisions by the column count rely on.
int GridLayoutGroup::ColumnCount(int childCount) const {
    const int fixed = std::max(1, ConstraintCount);
    if (Constraint == GridConstraint::FixedColumnCount) return fixed;
    if (Constraint == GridConstraint::FixedRowCount) return std::max(1, DivideUp(childCount, fixed));
    // One spacing is added because the last column has none after it. A width of 320 without
    // padding, cells of 100 and a spacing of 10 give 330 / 110 = 3 columns. The small addition
    // below keeps a column that fits exactly from being lost to rounding.
    const float room = Rectangle().Size().x - static_cast<float>(Padding.Sum(Axis::Horizontal)) + Spacing.x;
    return std::max(1, static_cast<int>(std::floor(room / (CellSize.x + Spacing.x) + 0.001f)));
}

void GridLayoutGroup::CalculateLayoutInput(Axis axis) {
    const int childCount = static_cast<int>(Children().size());
    const int columns = ColumnCount(childCount);
    const int count = axis == Axis::Horizontal ? std::min(columns, childCount) : DivideUp(childCount, columns);
    const float spacing = Along(Spacing, axis);
    const float content = static_cast<float>(count) * (Along(CellSize, axis) + spacing) - (count > 0 ? spacing : 0);
    const float size = content + static_cast<float>(Padding.Sum(axis));
    // Without a fixed count, the width decides about the columns and not the other way round.
    const bool isFree = axis == Axis::Horizontal && Constraint == GridConstraint::None;
    const float smallest = Along(CellSize, axis) + static_cast<float>(Padding.Sum(axis));
    SetInput(axis, isFree ? smallest : size, size, -1);
}

void GridLayoutGroup::SetLayout(Axis axis) {
    const std::vector<RectTransform*> children = Children();
    const int childCount = static_cast<int>(children.size());
    const int columns = ColumnCount(childCount);
    const int count = axis == Axis::Horizontal ? std::min(columns, childCount) : DivideUp(childCount, columns);
    const float cell = Along(CellSize, axis), spacing = Along(Spacing, axis);
    const float start = StartFor(axis, static_cast<float>(count) * (cell + spacing) - spacing);
    for (int i = 0; i < childCount; ++i) {
        // With 3 columns, child 7 lands in column 1 and row 2, both counted from 0.
        const int place = axis == Axis::Horizontal ? i % columns : i / columns;
        PlaceChild(*children[static_cast<std::size_t>(i)], axis, start + static_cast<float>(place) * (cell + spacing),
                   cell);
    }
}

// Covers all fields of this class that the layout reads. A new one that changes the layout belongs
// in here too.
std::size_t GridLayoutGroup::LayoutStamp() const {
    return Stamp(LayoutGroup::LayoutStamp(), CellSize.x, CellSize.y, Spacing.x, Spacing.y, static_cast<int>(Constraint),
                 ConstraintCount);
}

void GridLayoutGroup::Describe(ComponentRecord<GridLayoutGroup>& record) {
    using Self = GridLayoutGroup;
    record.Extends<LayoutGroup>();
    record.Fields<&Self::CellSize, &Self::Spacing, &Self::Constraint, &Self::ConstraintCount>();
}

}
