/*
 * Works out the rows and the height of a category from its item count and the measures of its
 * grid.
 */
#include "Game/Previews/Lists/CategoryPresenter.h"

namespace Nimb::Game {

int CategoryPresenter::RowCount() const {
    const int columns = ColumnCount();
    // Rounds up: 7 items in 3 columns give 9 / 3 = 3 rows.
    return columns > 0 ? (ItemCount() + columns - 1) / columns : 0;
}

float CategoryPresenter::Height() const {
    const auto rows = static_cast<float>(RowCount());
    // An empty category has no gaps, not minus one.
    return static_cast<float>(Padding().Sum(Axis::Vertical)) + rows * CellSize().y +
           std::max(rows - 1, 0.0f) * Spacing().y;
}

void CategoryPresenter::Describe(ComponentRecord<CategoryPresenter>& record) {
    using Self = CategoryPresenter;
    record.Requires<RectTransform>();
    record.Fields<&Self::_gridLayoutGroup, &Self::_alignCenter>();
}

}
