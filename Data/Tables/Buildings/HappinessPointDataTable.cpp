/*
 * Keeps the rows sorted from the highest happiness down and finds the one that a given happiness
 * has reached. The three lookups share CountAbove, whose result is both the number of rows out of
 * reach and the position of the reached row. Indexes and levels count from the lowest row up, so
 * they are mirrored against the list.
 */
#include "Data/Tables/Buildings/HappinessPointDataTable.h"

#include <algorithm>

namespace Nimb::Data {

void HappinessPointData::Describe(Record<HappinessPointData>& record) {
    using Self = HappinessPointData;
    record.Field<&Self::HappinessPoint>().With(TV::Range(1, INT32_MAX));
    record.Field<&Self::BlockPiece>().With(TV::Range(1, INT32_MAX));
}

HappinessPointDataTable::HappinessPointDataTable(std::vector<HappinessPointData> rows) : _list(std::move(rows)) {
    // CountAbove takes the first row within reach, which is the highest such row only in this
    // order.
    std::ranges::stable_sort(_list, std::greater(), &HappinessPointData::HappinessPoint);
}

const HappinessPointData& HappinessPointDataTable::operator[](int index) const {
    if (index >= 0 && index < Count()) return _list[static_cast<std::size_t>(Count() - 1 - index)];
    throw IndexOutOfRangeException("HappinessPointData " + std::to_string(index));
}

HappinessPointData HappinessPointDataTable::GetByHappinessPoint(HappinessPoint point) const {
    const auto above = CountAbove(point);
    return above ? _list[*above] : HappinessPointData();
}

HappinessPointData HappinessPointDataTable::GetNextByHappinessPoint(HappinessPoint point) const {
    const auto above = CountAbove(point);
    // With rows 100, 50 and 10, a happiness of 60 has one row above it, so this gives the row of
    // 100. From 100 on, the count of 0 is raised to 1 first, since the unsigned subtraction would
    // wrap.
    return above ? _list[std::max<std::size_t>(*above, 1) - 1] : HappinessPointData();
}

int HappinessPointDataTable::GetHappinessPointLevel(HappinessPoint point) const {
    const auto above = CountAbove(point);
    // With the same rows, 60 gives 3 - 1 - 1 = 1. Level 0 means the lowest row or none at all.
    return above ? Count() - 1 - static_cast<int>(*above) : 0;
}

std::optional<std::size_t> HappinessPointDataTable::CountAbove(HappinessPoint point) const {
    const auto reached =
        std::ranges::find_if(_list, [&](const HappinessPointData& row) { return row.HappinessPoint <= point; });
    if (reached != _list.end()) return static_cast<std::size_t>(reached - _list.begin());
    DebugLogger("HappinessPointDataTable").CaseNotHandled(point);
    return std::nullopt;
}

const RegisterTable<HappinessPointDataTable> registeredHappinessPointDataTable("HappinessPoint_Data");

}
