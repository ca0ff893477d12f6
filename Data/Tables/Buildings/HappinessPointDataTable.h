#pragma once

#include "Base/Types/Amounts.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// What the coin fountain supplies from a happiness of the village on.
struct HappinessPointData {
    Base::HappinessPoint HappinessPoint;
    Base::BlockPiece BlockPiece;

    static void Describe(Record<HappinessPointData>& record);
};

// Enumerates the highest happiness first, while index 0 is the lowest.
class HappinessPointDataTable {
public:
    using Row = HappinessPointData;

    explicit HappinessPointDataTable(std::vector<HappinessPointData> rows);

    int Count() const { return static_cast<int>(_list.size()); }
    auto begin() const { return _list.begin(); }
    auto end() const { return _list.end(); }
    // Throws an IndexOutOfRangeException.
    const HappinessPointData& operator[](int index) const;

    // The row that the village has reached, the one above it or else the highest, and its index. Below the lowest row,
    // all are zero, which is logged.
    HappinessPointData GetByHappinessPoint(HappinessPoint point) const;
    HappinessPointData GetNextByHappinessPoint(HappinessPoint point) const;
    int GetHappinessPointLevel(HappinessPoint point) const;

private:
    // How many rows are out of reach. Nothing when all are.
    std::optional<std::size_t> CountAbove(HappinessPoint point) const;

    std::vector<HappinessPointData> _list;
};

}
