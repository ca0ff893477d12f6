/*
 * Computes the size and cell positions of a grid with one or two rows. Measuring and placing share
 * RowsFor and LengthOf, so the reported size fits the cells.
 */
#include "Game/Flows/Rewards/RewardRows.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

float RewardRows::LengthOf(Axis axis, int count) const {
    const int rows = RowsFor(count);
    // Columns are rounded up: 9 cells in 2 rows need (9 + 1) / 2 = 5. With the default sizes that
    // is 5 * 220 - 30 = 1070 wide.
    const int cells = axis == Axis::Vertical ? rows : (count + rows - 1) / rows;
    return static_cast<float>(cells) * (Along(CellSize, axis) + Along(Spacing, axis)) - Along(Spacing, axis);
}

void RewardRows::CalculateLayoutInput(Axis axis) {
    const int count = static_cast<int>(Children().size());
    // Without children LengthOf would give -30 across, so just the padding counts.
    const float size = (count > 0 ? LengthOf(axis, count) : 0) + static_cast<float>(Padding.Sum(axis));
    SetInput(axis, size, size, -1);
}

void RewardRows::SetLayout(Axis axis) {
    const std::vector<RectTransform*> children = Children();
    const int count = static_cast<int>(children.size());
    const int rows = RowsFor(count);
    const float start = StartFor(axis, LengthOf(axis, count));
    const float step = Along(CellSize, axis) + Along(Spacing, axis);
    for (int i = 0; i < count; ++i) {
        // Fills column by column: with 2 rows, cell 3 lands in column 1, row 1.
        const int place = axis == Axis::Horizontal ? i / rows : i % rows;
        PlaceChild(*children[static_cast<std::size_t>(i)], axis, start + static_cast<float>(place) * step,
                   Along(CellSize, axis));
    }
}

void RewardRows::Describe(ComponentRecord<RewardRows>& record) {
    using Self = RewardRows;
    record.Extends<LayoutGroup>();
    record.Fields<&Self::CellSize, &Self::Spacing, &Self::LongestSingleRow>();
}

namespace {
const RegisterComponent<RewardRows> registeredRewardRows;
}

}
