/*
 * Decides whether a site can be cleaned and, if not, names the first obstacle found.
 */
#include "World/Land/SiteCleanConditionChecker.h"

#include "Base/Records/VillageLayout.h"
#include "Model/Records/Village/SiteRecords.h"

namespace Nimb::Game {

std::optional<SiteCleanImpossibleReason> SiteCleanConditionChecker::FindObstacle(const SiteLayout& site,
                                                                                 AdjacentCheck adjacentCheck) const {
    // A locked group is reported even if the site is not adjacent either, and skipping the
    // adjacency check does not lift this one.
    if (_unlockRecord.IsLocked(site.GroupIndex)) return SiteCleanImpossibleReason::NotOwnSiteGroup;
    if (adjacentCheck == AdjacentCheck::Skipped || CheckAdjacent(site)) return std::nullopt;
    return SiteCleanImpossibleReason::NotOwnAdjacentSite;
}

bool SiteCleanConditionChecker::CheckAdjacent(const SiteLayout& site) const {
    return _cleanRecords.GetAdjacentSites(_layout).contains(site.Index);
}

}
