#pragma once

#include "Base/Geometry/Site.h"
#include "Base/Types/LevelKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// From which level of the player on the site groups of a village can be restored.
struct SiteGroupUnlockLevelInfo {
    Base::VillageLayoutName VillageLayoutName;
    // One for each site group.
    std::vector<Level> UnlockLevels;

    // Both throw an IndexOutOfRangeException for a group that the village does not have.
    Level operator[](SiteGroupIndex index) const;
    bool IsLocked(SiteGroupIndex index, Level curLevel) const { return (*this)[index] > curLevel; }
    bool IsLocked(int index, Level curLevel) const { return IsLocked(SiteGroupIndex(index), curLevel); }

    // All that the next unlocking brings. Empty when none is locked any more.
    std::vector<SiteGroupIndex> GetNextLockedIndices(Level curLevel) const;
    // The adjacent groups that can be unlocked, and the next ones.
    SiteGroupBitField GetUnlockedAdjacentSiteGroupsWithExtra(SiteGroupBitField adjacentGroupIndexes,
                                                             Level userLevel) const;
    static void Describe(Record<SiteGroupUnlockLevelInfo>& record);
};

class SiteGroupTable
    : public UniqueKeyTable<SiteGroupTable, SiteGroupUnlockLevelInfo, &SiteGroupUnlockLevelInfo::VillageLayoutName> {
public:
    using UniqueKeyTable::UniqueKeyTable;
};

}
