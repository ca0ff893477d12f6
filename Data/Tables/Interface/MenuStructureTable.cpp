/*
 * Keeps menu entries sorted by group and then by place, so that a group is one unbroken run of
 * rows. The group list and the lookups rely on that order.
 */
#include "Data/Tables/Interface/MenuStructureTable.h"

#include <algorithm>

namespace Nimb::Data {

namespace {

// Pairs compare their first number first, so (1, 9) comes before (2, 1).
std::pair<int, int> PlaceOf(const MenuStructureRow& row) { return {row.SortMenuGroup, row.SortBy}; }

}

void MenuStructureRow::Describe(Record<MenuStructureRow>& record) {
    using Self = MenuStructureRow;
    record.Field<&Self::Key>().With(TV::Required(), TV::Key());
    record.Field<&Self::SortMenuGroup>().With(TV::Required(), TV::PositiveNum());
    record.Field<&Self::SortBy>().With(TV::PositiveNum(), TV::Required());
    record.Fields<&Self::Name>();
    record.Field<&Self::Icon>().With(TV::CataloguedSprite());
    record.Fields<&Self::HidingCondition>();
}

MenuStructureTable::MenuStructureTable(std::vector<MenuStructureRow> rows)
    : RowList(SortRows(std::move(rows), PlaceOf)) {
    for (const MenuStructureRow& row : *this) _menuGroupList.push_back(row.SortMenuGroup);
    // Removes neighbouring repeats, which is enough once the rows are sorted: 1, 1, 2, 3, 3
    // becomes 1, 2, 3.
    const auto repeated = std::ranges::unique(_menuGroupList);
    _menuGroupList.erase(repeated.begin(), repeated.end());
}

std::span<const MenuStructureRow> MenuStructureTable::GetGroup(int group) const {
    // A binary search, which needs the sorted rows. An unknown group gives an empty span.
    const auto found = std::ranges::equal_range(Rows(), group, {}, &MenuStructureRow::SortMenuGroup);
    return {found.begin(), found.end()};
}

const MenuStructureRow& MenuStructureTable::operator[](std::pair<int, int> groupAndPosition) const {
    const auto [group, position] = groupAndPosition;
    const std::span<const MenuStructureRow> rows = GetGroup(group);
    // The position counts from zero within the group and isn't SortBy: with SortBy 10 and 20,
    // position 1 is the entry with 20.
    if (position >= 0 && position < std::ssize(rows)) return rows[static_cast<std::size_t>(position)];
    throw IndexOutOfRangeException("Menu entry " + std::to_string(position) + " of group " + std::to_string(group));
}

const RegisterTable<MenuStructureTable> registeredMenuStructureTable("Menu_Structure");

}
