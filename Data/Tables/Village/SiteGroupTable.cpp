/*
 * Answers which site groups of a village the player's level opens and which come next. The
 * position of a level in UnlockLevels is the index of its group, so reordering the list changes
 * which group each level belongs to.
 */
#include "Data/Tables/Village/SiteGroupTable.h"

#include "Base/Collections/Lists.h"

namespace Nimb::Data {

void SiteGroupUnlockLevelInfo::Describe(Record<SiteGroupUnlockLevelInfo>& record) {
    using Self = SiteGroupUnlockLevelInfo;
    record.Field("Layout", &Self::VillageLayoutName);
    record.Field("UnlockLevel", &Self::UnlockLevels).With(TV::PositiveNum(), TV::Required());
}

Level SiteGroupUnlockLevelInfo::operator[](SiteGroupIndex index) const {
    if (const Level* level = TryGet(UnlockLevels, index.ToArrayIndex())) return *level;
    throw IndexOutOfRangeException(VillageLayoutName.ToString() + " has no site group " + index.ToString());
}

// Finds the lowest level above curLevel in one pass and collects its groups. With the levels 1, 5,
// 3, 3 and a player at 1, group 1 is taken first, then dropped for group 2, and group 3 joins it:
// the result is 2 and 3.
std::vector<SiteGroupIndex> SiteGroupUnlockLevelInfo::GetNextLockedIndices(Level curLevel) const {
    std::vector<SiteGroupIndex> next;
    std::optional<Level> nextLevel;
    for (int index = 0; index < Count(UnlockLevels); ++index) {
        const Level level = (*this)[SiteGroupIndex(index)];
        if (level <= curLevel || (nextLevel && level > *nextLevel)) continue;
        // A lower level than the best so far makes the groups collected for that one obsolete. An
        // equal level keeps them.
        if (level != nextLevel) next.clear();
        nextLevel = level;
        next.emplace_back(index);
    }
    return next;
}

SiteGroupBitField SiteGroupUnlockLevelInfo::GetUnlockedAdjacentSiteGroupsWithExtra(
    SiteGroupBitField adjacentGroupIndexes, Level userLevel) const {
    SiteGroupBitField groups;
    for (int index = 0; index < Count(UnlockLevels); ++index) {
        if (adjacentGroupIndexes.IsSet(SiteGroupIndex(index)) && !IsLocked(index, userLevel)) groups.Set(index);
    }
    // The next groups are added whether or not they are adjacent, although their level is still
    // too high.
    for (const SiteGroupIndex index : GetNextLockedIndices(userLevel)) groups.Set(index);
    return groups;
}

const RegisterTable<SiteGroupTable> registeredSiteGroupTable("Village_SiteGroupData");

}
