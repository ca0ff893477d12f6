#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

enum class MenuStructureKey {
    Announcement,
    Community_EN,
    Community_KO,
    Community_JA,
    EnterCoupon,
    Setting,
    CleanRobot,
    Guide,
    Achievement,
    CollectionBook,
};

struct MenuStructureRow {
    MenuStructureKey Key = MenuStructureKey::Announcement;
    int SortMenuGroup = 0, SortBy = 0;
    TextKey Name;
    std::string Icon;
    // Platforms, languages in upper case, and "InspectionBuild".
    std::vector<std::string> HidingCondition;

    static void Describe(Record<MenuStructureRow>& record);
};

// The entries of the main menu, by group and then by their order within it.
class MenuStructureTable : public RowList<MenuStructureRow> {
public:
    explicit MenuStructureTable(std::vector<MenuStructureRow> rows);

    // The numbers of the groups, which need not follow each other.
    const std::vector<int>& GroupIndexList() const { return _menuGroupList; }
    std::span<const MenuStructureRow> GetGroup(int group) const;
    using RowList::operator[];
    const MenuStructureRow& operator[](std::pair<int, int> groupAndPosition) const;

private:
    std::vector<int> _menuGroupList;
};

}
