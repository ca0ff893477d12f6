#pragma once

#include <optional>

#include "Base/Geometry/Site.h"
#include "Base/Types/LevelKeys.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Data {
struct SiteGroupUnlockLevelInfo;
}

namespace Nimb::Game {

enum class SiteGroupImpossibleReason { NotOwnAdjacentSiteGroup, NotEnoughHomeLevel, UnlockedAfterMaxLevel };

// Says which land the player may free of its clouds.
class SiteGroupUnlockConditionChecker : public Object {
public:
    SiteGroupUnlockConditionChecker(const SiteGroupTable& siteGroups, const UserRecord& user,
                                    const SiteGroupUnlockRecord& unlockRecord, const VillageRecord& village,
                                    const VillageLayout& layout, const GeneralSettings& settings)
        : _siteGroups(siteGroups),
          _user(user),
          _unlockRecord(unlockRecord),
          _village(village),
          _layout(layout),
          _settings(settings) {}

    bool IsUnlock(SiteGroupIndex group) const;
    // From this level of the home on.
    Level GetUnlockLevel(SiteGroupIndex group) const;
    bool HasUnlockLevel(SiteGroupIndex group) const;
    // None when it may be unlocked now.
    std::optional<SiteGroupImpossibleReason> FindObstacle(SiteGroupIndex group) const;
    // Those beside the open land that can be unlocked, and all that the next level brings.
    SiteGroupBitField FindNext() const;

private:
    const SiteGroupUnlockLevelInfo& Levels() const;

    const SiteGroupTable& _siteGroups;
    const UserRecord& _user;
    const SiteGroupUnlockRecord& _unlockRecord;
    const VillageRecord& _village;
    const VillageLayout& _layout;
    const GeneralSettings& _settings;
};

}
