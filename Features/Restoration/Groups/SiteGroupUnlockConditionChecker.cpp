/*
 * Answers from the level table, the player's level and the record of open groups whether land can
 * be opened, and if not, why. Nothing is stored here, so each answer follows the records as they
 * are when asked.
 */
#include "Features/Restoration/Groups/SiteGroupUnlockConditionChecker.h"

#include <algorithm>

#include "Data/Tables/Settings/GeneralSettings.h"
#include "Data/Tables/Village/SiteGroupTable.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

// Looked up by layout name at each call, as the levels belong to the layout of the village.
const SiteGroupUnlockLevelInfo& SiteGroupUnlockConditionChecker::Levels() const {
    return _siteGroups[_village.LayoutName()];
}

bool SiteGroupUnlockConditionChecker::IsUnlock(SiteGroupIndex group) const { return _unlockRecord.IsUnlocked(group); }

Level SiteGroupUnlockConditionChecker::GetUnlockLevel(SiteGroupIndex group) const { return Levels()[group]; }

bool SiteGroupUnlockConditionChecker::HasUnlockLevel(SiteGroupIndex group) const {
    return !Levels().IsLocked(group, _user.Level);
}

std::optional<SiteGroupImpossibleReason> SiteGroupUnlockConditionChecker::FindObstacle(SiteGroupIndex group) const {
    using enum SiteGroupImpossibleReason;
    // Checked first, so that the player is not told to reach a level that does not exist. With a
    // highest level of 50, land set to 60 ends here.
    if (GetUnlockLevel(group) > _settings.PlayerMaxLevel) return UnlockedAfterMaxLevel;
    if (HasUnlockLevel(group)) return std::nullopt;
    const auto next = Levels().GetNextLockedIndices(_user.Level);
    // Land among the next to open only lacks the level; land further off is reported as not
    // adjacent.
    return std::ranges::find(next, group) != next.end() ? NotEnoughHomeLevel : NotOwnAdjacentSiteGroup;
}

// Open groups are taken out at the end: if 4, 7 and 9 are found and 4 is open, 7 and 9 remain.
SiteGroupBitField SiteGroupUnlockConditionChecker::FindNext() const {
    return Levels().GetUnlockedAdjacentSiteGroupsWithExtra(_unlockRecord.GetAdjacentSiteGroupIndexes(_layout),
                                                           _user.Level) -
           _unlockRecord.Get();
}

}
