#pragma once

#include <optional>

#include "Engine/Core/Object.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// IsRestrictArea is a rule of its own, which is checked elsewhere.
enum class SiteCleanImpossibleReason { NotOwnSiteGroup, NotOwnAdjacentSite, IsRestrictArea };

// Says whether the player may clean a site of the own village.
class SiteCleanConditionChecker : public Object {
public:
    SiteCleanConditionChecker(const VillageLayout& layout, const SiteCleanRecordSet& cleanRecords,
                              const SiteGroupUnlockRecord& unlockRecord)
        : _layout(layout), _cleanRecords(cleanRecords), _unlockRecord(unlockRecord) {}

    enum class AdjacentCheck { Done, Skipped };
    // None when it may be cleaned.
    std::optional<SiteCleanImpossibleReason> FindObstacle(const SiteLayout& site, AdjacentCheck adjacentCheck) const;
    bool Check(const SiteLayout& site, AdjacentCheck adjacentCheck) const { return !FindObstacle(site, adjacentCheck); }
    // Whether it lies beside the player's land.
    bool CheckAdjacent(const SiteLayout& site) const;

private:
    const VillageLayout& _layout;
    const SiteCleanRecordSet& _cleanRecords;
    const SiteGroupUnlockRecord& _unlockRecord;
};

}
